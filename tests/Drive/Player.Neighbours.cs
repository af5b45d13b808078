using Ravok.Desktop;
using Ravok.Engine;
using Ravok.Game;
using Ravok.HomeServer;

namespace Ravok.Drive;

sealed partial class Player
{
    /// <summary>Village, creatures and base become those of a neighbour of that level. It shows with the next start.</summary>
    [Command("live-as-neighbour")]
    static void LiveAsNeighbour(int level, int which = 0) => OwnServer.World!.Change(() =>
    {
        World world = OwnServer.World!;
        HomeServer.Player own = world.Players.Online[0], other = Neighbours.Near(world, level).ElementAt(which);
        foreach (Data.GridInfo cell in own.Board.Cells.Values) own.Board.Put(cell.Coordinate, null);
        foreach (Data.GridInfo cell in other.Board.Cells.Values) own.Board.Put(cell.Coordinate, cell.Entity?.Clone());
        own.Land.AdvancedLand.Clear();
        own.Land.MergeFrom(other.Land);
        own.Monsters.Clear();
        foreach ((uint id, Data.MonsterItem kind) in other.Monsters) own.Monsters[id] = kind.Clone();
        foreach (int id in world.Handbook) own.Handbook[(uint)id] = true;
        own.Defence = other.Defence.Clone();
    });

    /// <summary>Shows so many units from the middle to the upper edge, however far the player could zoom out.</summary>
    [Command("overlook")]
    static void Overlook(int x, int y, float size)
    {
        GameDoor.ShowCell(x, y);
        ScreenGestureTool.Instance.MapCamera.HalfHeight = size;
    }

    /// <summary>Lets the time pass within which neighbours answer. The server looks at its clock by real seconds, so it is told to.</summary>
    [Command("await-neighbours")]
    IEnumerable<string> AwaitNeighbours()
    {
        foreach (string moment in Pass(41)) yield return moment;
        OwnServer.World!.Tick();
        foreach (string moment in Pass(2).Concat(Settle())) yield return moment;
    }
}
