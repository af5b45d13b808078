/*
 * Builds the protocol messages that tests need for places, objects and supplies, and reads a
 * village back from a login response. The builders take plain ints and cast them to the unsigned
 * fields, so coordinates and counts must not be negative. The readers see only the response they
 * are given; to see a later change, a test has to log in again.
 */
namespace Ravok.HomeServerTests;

/// <summary>Short ways to say what stands where.</summary>
static class Words
{
    public static Config.Coordinate Cell(int x, int y) => new() { X = (uint)x, Y = (uint)y };

    /// <summary>
    /// The id comes last here but first in Thing and Move; since all are ints, the compiler does
    /// not notice a mix-up.
    /// </summary>
    public static Data.CoordinateData At(int x, int y, int id) => new() { Coordinate = Cell(x, y), Id = (uint)id };

    public static Data.CoordinateData At((int X, int Y) cell, int id) => At(cell.X, cell.Y, id);

    /// <summary>
    /// OnlyId is made from the cell, for example 103007 for (3, 7), and is therefore distinct for
    /// each cell as long as y stays below 1000.
    /// </summary>
    public static Network.ObjectInfo Thing(int id, int x, int y) =>
        new() { Coordinate = At(x, y, id), Object = new Data.MapObjectData { Id = (uint)id, OnlyId = (uint)(100_000 + x * 1000 + y) } };

    public static Data.Material Of(Data.Variable supply, int count) => new() { Variable = supply, Count = (uint)count };

    public static Network.MoveObject Move(int id, int x, int y, int toX, int toY) => new() { Before = At(x, y, id), After = At(toX, toY, id) };

    public static Network.MoveObject Move(int id, (int X, int Y) from, (int X, int Y) to) => Move(id, from.X, from.Y, to.X, to.Y);

    /// <summary>The object on the cell as a login shows it; null when it is free.</summary>
    public static Data.MapObjectData? On(this Network.GetLoginDataResponse village, int x, int y) =>
        village.Game.Camp.GridData.Grid.Values.FirstOrDefault(cell => cell.Coordinate.Equals(Cell(x, y)))?.Entity is { Id: > 0 } entity ? entity : null;

    public static Data.MapObjectData? On(this Network.GetLoginDataResponse village, (int X, int Y) cell) => village.On(cell.X, cell.Y);

    /// <summary>Where such objects stand; tests must not care how designers lay out the first land.</summary>
    public static (int X, int Y)[] Where(this Network.GetLoginDataResponse village, int id) =>
        [.. village.Game.Camp.GridData.Grid.Values.Where(cell => cell.Entity?.Id == id)
            .Select(cell => ((int)cell.Coordinate.X, (int)cell.Coordinate.Y)).Order()];

    /// <summary>
    /// Count and Overflow are separate parts of the same holding, so a test that compared Count
    /// alone would miss the gold kept in the other.
    /// </summary>
    public static long Gold(this Network.GetLoginDataResponse village) => village.Game.Material.Money.Count + village.Game.Material.Money.Overflow;

    public static long ActionPower(this Network.GetLoginDataResponse village) => village.Game.Material.Ap.Count + village.Game.Material.Ap.Overflow;
}
