namespace Ravok.Game;

/// <summary>What lies on one cell of a board, layer by layer. An empty layer holds <see cref="MapObjectGameData.Null"/> or nothing.</summary>
public sealed class MapGridGameData
{
    public MapGridState state;

    public Point Point { get; set; }
    public MapObjectGameData? Forest { get; set; } = MapObjectGameData.Null;
    public MapObjectGameData? Entity { get; set; } = MapObjectGameData.Null;
    public MapObjectGameData? Land { get; set; } = MapObjectGameData.Null;
    public MapObjectGameData? Clound { get; set; } = MapObjectGameData.Null;

    public MapGridState State => state;

    public void SetState(MapGridState state) => this.state = state;

    public void ChangeState(MapGridState newState) => state = newState;

    public void UnbindLand() => Land = null;

    public void UnbindEntity() => Entity = null;

    /// <summary>Opens the cell, even below a cloud.</summary>
    public void UnbindForest()
    {
        Forest = MapObjectGameData.Null;
        state = MapGridState.Unlocked;
    }

    /// <summary>Opens the cell unless a forest covers it too.</summary>
    public void UnbindClound()
    {
        Clound = MapObjectGameData.Null;
        if (Forest == MapObjectGameData.Null) state = MapGridState.Unlocked;
    }
}
