/*
 * Times two calls of the drag code, a hover and a drop, on a crowded map in a headless loop.
 * Measure first sets up by hand what the game needs: player data, a small stage with the managers,
 * a clock and the merge state. FillVillage then loads a map of 50 by 50 cells and crowds it, and
 * MergeFive lays out, drags and merges five equal objects once a round. The rounds share that one
 * map, so each has to clear away what the last one left.
 */
using System.Diagnostics;
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.Bench;

/// <summary>What the player's finger costs on a village where hardly a cell is free: a step to the next cell, and the drop that merges five.</summary>
static class MergeWork
{
    const int Size = 50, Rounds = 60, Pebble = 110101, TradingPost = 600300;

    const string stage = """
        <Object name="BenchStage">
          <Camera name="MapCamera" pos="0 0 -10"/>
          <Camera name="UICamera" pos="0 -10000 -10" Depth="1"/>
          <Object name="Clock" components="TimerMgr"/>
          <Object name="Gestures" components="GestureBaseMgr GestureMgr ScreenGestureTool SceneObjectGestureMgr" UICamera="/UICamera" MapCamera="/MapCamera"/>
          <Pools name="PoolMgr"/>
          <MapMgr name="MapMgr"/>
        </Object>
        """;

    public static IEnumerable<(string What, string Value, string Budget)> Measure()
    {
        ComponentTypes.Include(typeof(GameMgr).Assembly);
        Loop.StartHeadless();
        TableDataMgr.Event_OnLoadOneTableData += GameMgr.GetTableDataHandle;
        LocalDBMgr.InitializeDB("bench");
        LocalDBMgr.RegisterTable<InteractiveData>();
        LocalDBMgr.Enable();
        PlayerModel.GameData.LoadGameDataFromServer(new() { Base = new() { Level = 1 }, Game = new() { Material = new() { Money = new(), Ap = new() } } });
        // The archive made from the text serves only this one load and is disposed of right after
        // the clone is made.
        using (Assets.Add(AssetArchive.FromTexts(new Dictionary<string, string> { ["BenchStage.xml"] = stage })))
            Scenes.Clone(Assets.Load<SceneObject>("BenchStage")!);
        TimerMgr.ResetSeverTimestamp(1_700_000_000_000, 0);
        GameNetMgr.Initialize();
        GameNetMgr.UpdateCacheFlow(0, 0);
        GameMgr.CurrentState = GameState.MergeScene;
        FillVillage();

        double[] hovers = new double[Rounds], drops = new double[Rounds];
        for (int i = 0; i < Rounds; i++) (hovers[i], drops[i]) = MergeFive();
        StaticState.ResetAll();
        // Sorted for the median: index 30 of 60, the upper of the two middle values. A few slow
        // rounds hardly move it.
        Array.Sort(hovers);
        Array.Sort(drops);
        return
        [
            ("full village, a held object comes to the next cell", $"{hovers[Rounds / 2]:0.00} ms", ""),
            ("full village, five merge", $"{drops[Rounds / 2]:0.00} ms", "4 ms"),
        ];
    }

    static void FillVillage()
    {
        MergeSceneLoader loader = Scenes.Clone(Assets.Load<MergeSceneLoader>(nameof(MergeSceneLoader))!);
        loader.Initialize();
        MapGridGameData[,] cells = new MapGridGameData[Size, Size];
        for (int x = 0; x < Size; x++)
            for (int y = 0; y < Size; y++) cells[x, y] = new() { Point = new(x, y), Land = new(loader.ObjectID_Land), state = MapGridState.Unlocked };
        cells[Size / 2, Size / 2].Entity = new(TradingPost);
        loader.StartLoad(cells, [], null, null, false);
        while (loader.loadingMap) Loop.Step();
        // The loader works over several steps of the loop, so its grids and dictionaries are
        // handed over only once it reports that it is done.
        MapMgr.BindScene(loader, loader.mapGrids!, loader.entityDict, loader.heroDict, loader.skyObjectDict);
        // Starting at 10 leaves the cells 0 to 9 of row 0 free, of which MergeFive uses five. The
        // ids go round 110201, 110301 and 110401. Neighbours in a row differ, and so do those in a
        // column, as 50 steps shift the remainder by 2. None equals Pebble, so the five match
        // nothing around them. Cells that the trading post takes are skipped.
        for (int i = 10; i < Size * Size; i++)
            if (MapMgr.GetEntity(new Point(i % Size, i / Size)) is null) MapMgr.AddEntity(i % Size, i / Size, Pebble + 100 * (1 + i % 3));
        Loop.Advance(1);
    }

    static (double Hover, double Drop) MergeFive()
    {
        for (int x = 0; x < 5; x++)
        {
            // After the first round, the merge may have left something in these cells.
            if (MapMgr.GetEntity(new Point(x, 0)) is { } old) MapMgr.RemoveEntity(old);
            MapMgr.AddEntity(x, 0, Pebble);
        }

        // The game gets two seconds before the drag and two after the drop, both outside the
        // timing, so that one round's aftermath does not run into the next.
        Loop.Advance(2);
        DragObjectMgr hand = DragObjectMgr.Instance!;
        // Set directly, in place of a gesture that would pick the object up.
        hand.dragObject = MapMgr.GetEntity(new Point(4, 0));
        hand.DragStart(PlaceOf(4));
        // The pebble from cell 4 is held over cell 1 and then dropped there, where 0 to 3 hold its
        // equals: five in all. The hover has to run first, as the drop ends the drag.
        double hover = Time(() => hand.DragObject(PlaceOf(1))), drop = Time(() => hand.DragEnd(PlaceOf(1)));
        Loop.Advance(2);
        return (hover, drop);
    }

    static System.Numerics.Vector2 PlaceOf(int x)
    {
        System.Numerics.Vector3 place = MapMgr.GetGridPostion_Center(x, 0);
        return new(place.X, place.Y);
    }

    static double Time(Action action)
    {
        long start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
