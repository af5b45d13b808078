namespace Ravok.Game;

/// <summary>Which features have opened for the player.</summary>
public sealed class GameFeatureModel : IModel;
