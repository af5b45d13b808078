namespace Ravok.Game;

/// <summary>Which monsters guard which towers.</summary>
public sealed class TowerLineupModel : IModel;
