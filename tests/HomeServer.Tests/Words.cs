namespace Ravok.HomeServerTests;

/// <summary>Short ways to say what stands where.</summary>
static class Words
{
    public static Config.Coordinate Cell(int x, int y) => new() { X = (uint)x, Y = (uint)y };

    public static Data.CoordinateData At(int x, int y, int id) => new() { Coordinate = Cell(x, y), Id = (uint)id };

    public static Network.ObjectInfo Thing(int id, int x, int y) =>
        new() { Coordinate = At(x, y, id), Object = new Data.MapObjectData { Id = (uint)id, OnlyId = (uint)(100_000 + x * 1000 + y) } };

    public static Data.Material Of(Data.Variable supply, int count) => new() { Variable = supply, Count = (uint)count };

    public static Network.MoveObject Move(int id, int x, int y, int toX, int toY) => new() { Before = At(x, y, id), After = At(toX, toY, id) };

    /// <summary>The object on the cell as a login shows it; null when it is free.</summary>
    public static Data.MapObjectData? On(this Network.GetLoginDataResponse village, int x, int y) =>
        village.Game.Camp.GridData.Grid.Values.FirstOrDefault(cell => cell.Coordinate.Equals(Cell(x, y)))?.Entity is { Id: > 0 } entity ? entity : null;

    public static long Gold(this Network.GetLoginDataResponse village) => village.Game.Material.Money.Count + village.Game.Material.Money.Overflow;

    public static long ActionPower(this Network.GetLoginDataResponse village) => village.Game.Material.Ap.Count + village.Game.Material.Ap.Overflow;
}
