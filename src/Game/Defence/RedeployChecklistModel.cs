namespace Ravok.Game;

/// <summary>The traps that wait to be set again after an attack.</summary>
public sealed class RedeployChecklistModel : IModel;
