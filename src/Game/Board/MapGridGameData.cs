namespace Ravok.Game;

/// <summary>What lies on one cell of a board.</summary>
public sealed partial class MapGridGameData;
