namespace Ravok.Game;

/// <summary>The player's rank and the season.</summary>
public sealed class RankModel : IModel;
