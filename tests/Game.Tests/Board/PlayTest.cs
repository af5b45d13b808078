/*
 * Lets tests play as a player does, by sending finger gestures to GestureBaseMgr rather than
 * calling MapMgr. A drag must run in the order PickUp, Carry, LetGo, and Settle then gives the
 * board time to finish; Drag does all of it. Touch turns board places into screen positions for
 * the gestures. Sent reads back what was recorded for the server, and AssertAllInPlace checks that
 * objects and grids agree with each other.
 */
using System.Numerics;
using Google.Protobuf;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>A board with a player's finger on it, and a record of what the server is told.</summary>
public abstract class PlayTest : BoardTest
{
    protected const int Pebble = 110101, Stone = 110102, Egg = 520301, Hatchling = 520302, Sapling = 210103, GreatTree = 210104, MergeStone = 600504;

    protected PlayTest(params (string, string)[] tables) : base(tables)
    {
        // Configuration and player data come before GameNetMgr starts, and the step at the end
        // lets the loop run once before a test begins.
        GameConfig.Config = Program.Config;
        PlayerModel.LoadServerData(
            new() { Base = new() { Level = 5 }, Game = new() { Material = new() { Money = new() { Limit = 1000 }, Ap = new(), Crown = new() } } });
        GameNetMgr.Initialize();
        GameNetMgr.UpdateCacheFlow(0, 100);
        Loop.Step();
    }

    /// <summary>Everything reported since the start, oldest first.</summary>
    protected static IReadOnlyList<IMessage> Sent => [.. LocalDBMgr.GetDataTable<InteractiveData>().OrderBy(row => row.id).Select(row => row.sendData!)];

    /// <summary>
    /// The cell must be on the board and free: AddEntity gives null outside it and throws on a
    /// taken cell.
    /// </summary>
    protected static MapObject Put(int id, int x, int y) => MapMgr.AddEntity(x, y, id)!;

    protected static MapObject? At(int x, int y) => MapMgr.GetEntity(new Point(x, y));

    protected static int Count(int id) => MapMgr.GetMapObjectsById(id, false).Count;

    /// <summary>The board rests again after an operation.</summary>
    protected static void Settle() => Loop.Advance(2);

    /// <summary>
    /// A drag starts only after a finger has gone down, so both events are sent, at the same place
    /// and with the object as selection.
    /// </summary>
    protected static void PickUp(MapObject mapObject)
    {
        GestureBaseMgr.Instance.OnFingerDown(Touch(Middle(mapObject), mapObject));
        GestureBaseMgr.Instance.OnFingerDrag(Touch(Middle(mapObject), mapObject, GesturePhase.Started));
    }

    /// <summary>
    /// Nothing is named as selection here or in LetGo, so the position alone tells where the object
    /// is taken.
    /// </summary>
    protected static void Carry(int x, int y) => GestureBaseMgr.Instance.OnFingerDrag(Touch(MapMgr.GetGridPostion_Center(x, y), null, GesturePhase.Updated));

    protected static void LetGo(int x, int y, bool isBrokenOff = false) =>
        GestureBaseMgr.Instance.OnFingerDrag(Touch(MapMgr.GetGridPostion_Center(x, y), null, GesturePhase.Ended) with { IsBrokenOff = isBrokenOff });

    protected static void Drag(MapObject mapObject, int x, int y)
    {
        PickUp(mapObject);
        Carry(x, y);
        LetGo(x, y);
        Settle();
    }

    /// <summary>Every object stands on its own cells and nowhere else, can be seen, and can be touched.</summary>
    protected static void AssertAllInPlace()
    {
        // Remembers the cells claimed so far. Add returns false for a cell seen before, which
        // exposes two objects that overlap.
        HashSet<MapGrid> taken = [];
        foreach (MapObject mapObject in MapMgr.EntityDict.Values.SelectMany(ofOneId => ofOneId.Values))
        {
            string name = $"{mapObject.Data.Id} at {mapObject.StaticPos}";
            Assert.True(mapObject.StaticMapGridList.Count == mapObject.Data.Area.x * mapObject.Data.Area.y,
                $"{name} covers {mapObject.StaticMapGridList.Count} cells");
            Assert.All(mapObject.StaticMapGridList, grid => Assert.True(grid.Entity == mapObject && taken.Add(grid), $"{name} is not on its cells"));
            Assert.True(mapObject is { CurrentStatus: StatusName.Idle, Object.Active: true }, $"{name} is {mapObject.CurrentStatus}");
            // Only x and y are compared; a difference in depth is let through.
            Vector3 away = mapObject.Transform.Position - MapMgr.GetWorld(mapObject.StaticPos);
            Assert.True(new Vector2(away.X, away.Y).Length() < 0.001f, $"{name} is drawn {away} away");
            // Parts of a miracle that exists already breathe.
            Assert.True(mapObject.Data.IsSecondaryMiracle || Vector3.Distance(mapObject.Transform.LocalScale, Vector3.One) < 0.001f,
                $"{name} is drawn at scale {mapObject.Transform.LocalScale}");
        }

        // The reverse check: a grid that still names an object which no longer claims it would
        // pass the loop above but fails here.
        foreach (MapGrid grid in MapMgr.MapGrids) Assert.Equal(grid.Entity is not null, taken.Contains(grid));
    }

    protected static GestureEvent Touch(MapObject touched) => Touch(Middle(touched), touched);

    /// <summary>
    /// This is the centre of the cell at StaticPos, which for an object of several cells is not the
    /// middle of the whole.
    /// </summary>
    static Vector3 Middle(MapObject mapObject) => MapMgr.GetGridPostion_Center(mapObject.StaticPos);

    static GestureEvent Touch(Vector3 place, MapObject? below, GesturePhase phase = GesturePhase.None)
    {
        // Gestures carry screen positions, so the place goes through the map camera as it stands
        // at this moment.
        Vector3 screen = ScreenGestureTool.Instance.MapCamera.WorldToScreen(place);
        return new() { Position = new(screen.X, screen.Y), Selection = below?.Object, Phase = phase };
    }
}
