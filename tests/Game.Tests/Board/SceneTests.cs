/*
 * Checks the life of a board around play: loading over several frames, binding it to MapMgr and
 * unbinding it, covering and uncovering cells, numbering objects and announcing them. Loading and
 * binding are separate steps. Several boards may be loaded, but MapMgr works with the one that is
 * bound, so the old board is unbound before the next is bound. Much of the work is done by the
 * running loop, so tests advance it by a frame or wait with StepUntil before they look.
 */
using System.Numerics;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class SceneTests : BoardTest
{
    const int FallenTree = 300101, TrophyBall = 600601;

    [Fact]
    public void A_board_is_built_as_fast_as_the_machine_takes_it()
    {
        List<SceneLoaderBase> finished = [];
        SceneLoaderBase.Event_CreateMapFinished += finished.Add;
        Loader.StartLoad(Cells([.. Enumerable.Repeat(new string('_', 30), 10)]), [], null, null, autoBind: true);
        Frame();
        // The board has 30 × 10 = 300 cells. The first frame builds 85 and the second another 90,
        // which makes the 175 below.
        Assert.Equal((85, 300), (Loader.LoadedCount, Loader.TotalLoadCount));
        Frame();
        Loader.Stop();
        // A whole second passes to show that a stopped load doesn't go on by itself.
        Loop.Advance(1);
        Assert.Equal(175, Loader.LoadedCount);
        Loader.Clear();
        Assert.Null(Loader.mapGrids);

        Open("__", "__");
        // The load that was stopped must not have announced itself as finished; only the second
        // one has.
        Assert.Same(Loader, Assert.Single(finished));
    }

    [Fact]
    public void A_map_is_built_to_its_end_though_its_next_size_is_already_known()
    {
        MapEditorSceneLoader editor = new SceneObject("Editor").Add<MapEditorSceneLoader>();
        editor.tileMaps = new();
        (MapEditorMapDataModel.MapWidth, MapEditorMapDataModel.MapHeight) = (3, 2);
        editor.StartLoad(Cells("...", "..."), [], null, null, autoBind: false);
        (MapEditorMapDataModel.MapWidth, MapEditorMapDataModel.MapHeight) = (5, 9);
        StepUntil(() => !editor.loadingMap, "the map is loaded");
        Assert.Equal(6, editor.LoadedCount);
    }

    [Fact]
    public void What_the_tables_no_longer_know_keeps_nobody_from_the_village()
    {
        MapGridGameData[,] cells = Cells("__");
        cells[0, 0].Entity = new(999999);
        cells[1, 0].Entity = new(FallenTree);
        Dictionary<int, Dictionary<int, MapObjectGameData>> sky = [];
        sky.Put(new MapObjectGameData(999999));
        Loader.StartLoad(cells, [], null, sky, false);
        StepUntil(() => !Loader.loadingMap, "the board is loaded");
        // Entries with unknown ids create nothing, on the board or in the sky, but still count as
        // loaded, so that the progress reaches its total.
        Assert.Equal(Loader.TotalLoadCount, Loader.LoadedCount);
        Assert.Equal((true, false), (Loader.mapGrids![0, 0].Entity is null, Loader.mapGrids[1, 0].Entity is null));
        Assert.Equal(MapGridState.Locked, Loader.mapGrids[0, 0].Data.State);
    }

    [Fact]
    public void Of_two_loaded_boards_one_is_in_view_and_each_keeps_its_objects_and_its_camera()
    {
        DefensiveSceneLoader camp = NewLoader<DefensiveSceneLoader>();
        MapGridGameData[,] village = Cells("___", "___", "___");
        village[0, 0].Entity = new(FallenTree);
        Load(Loader, village);
        Load(camp, Cells("_____"));
        // A board that is loaded but not bound is parked 600 units up, out of view.
        Assert.Equal(600, Loader.Transform.LocalPosition.Y);
        Loader.BindToMapMgr();
        Camera camera = ScreenGestureTool.Instance.MapCamera;
        (camera.Transform.Position, camera.HalfHeight) = (new(3, 4, -10), 6.5f);
        // The tree was stored at (0,0) and covers 2 by 2 cells, so (1,1) finds it as well.
        MapObject tree = MapMgr.GetEntity(new Point(1, 1))!;

        Exchange(Loader, camp, GameState.DefensiveScene);
        Assert.Equal((5, 1), (MapMgr.MapGrids.GetLength(0), MapMgr.MapGrids.GetLength(1)));
        Assert.NotEqual(6.5f, camera.HalfHeight);
        // The tree has gone up with its board. The tolerance of 10 leaves room for its own place
        // on it.
        Assert.Equal(600, tree.Transform.Position.Y, 10f);

        Exchange(camp, Loader, GameState.MergeScene);
        // Binding the village again brings back the view set by hand above, and the tree is the
        // same instance, not a new one.
        Assert.Equal((new Vector3(3, 4, -10), 6.5f), (camera.Transform.Position, camera.HalfHeight));
        Assert.Same(tree, MapMgr.GetEntity(new Point(0, 1)));

        // The connection is lost while clouds still close over the village: its view is remembered, and for no other board.
        GameMgr.CurrentState = GameState.DefensiveScene;
        LocalDBMgr.DeleteDataTable<SceneCameraData>();
        // The state already names the other scene while the village is still bound. What counts is
        // the bound board, so one view is stored, under the village's id.
        foreach (IManualDisconnected loader in new IManualDisconnected[] { Loader, camp }) loader.OnManualStarReconnection();
        Assert.Equal([(int)GameState.MergeScene], LocalDBMgr.GetDataTable<SceneCameraData>().Select(view => view.id));

        static void Exchange(SceneLoaderBase left, SceneLoaderBase entered, GameState state)
        {
            GameMgr.CurrentState = state;
            left.UnbindFromMapMgr();
            Assert.False(MapMgr.MapEnabled);
            entered.BindToMapMgr();
        }
    }

    [Fact]
    public void Nothing_is_allocated_while_nothing_happens()
    {
        Open([.. Enumerable.Repeat(new string('_', 20), 20)]);
        for (int i = 0; i < 20; i++) MapMgr.AddEntity(i, i, Wood);
        // Until the main screen has come to rest, and waves and fish have all come.
        Loop.Advance(8.2f);
        // The count is per thread, so work on other threads doesn't disturb it. It is read before
        // the assertion runs and can allocate anything itself.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Loop.Advance(1);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Trees_and_clouds_hide_what_they_cover_until_they_are_gone()
    {
        MapGridGameData[,] cells = Cells("B_");
        cells[0, 0].Entity = new(Wood);
        Load(Loader, cells);
        Loader.BindToMapMgr();
        MapGrid grid = MapMgr.MapGrids[0, 0];
        // B puts both a cloud and a tree on the cell. The cloud hides the tree, and either of them
        // hides the wood.
        Assert.Equal((false, false), (grid.Forest!.Object.Active, grid.Entity!.Object.Active));
        Loader.RemoveClound(0, 0);
        Assert.Equal((true, false), (grid.Forest.Object.Active, grid.Entity.Object.Active));
        Loader.RemoveForest(grid);
        Assert.True(grid.Entity.Object.Active);
        Assert.Equal(MapGridState.Unlocked, grid.Data.State);
        // The only empty cell is (1,0), because the uncovered one holds the wood.
        Assert.Single(Loader.emptyGridList);
    }

    [Fact]
    public void Objects_are_known_by_ids_that_never_repeat()
    {
        MapObjectGameData old = new(Wood);
        old.SetOnlyId(10000005);
        // Makes a stored id known, so that numbering goes on after it: 10000005 leads to 10000006.
        // The other scene counts separately and starts at 10000001.
        MapObjectPool.HandleOnlyId(old, GameState.MergeScene);
        Assert.Equal((10000006, 10000001), (Next(Wood, GameState.MergeScene), Next(Wood, GameState.DefensiveScene)));
        // Land, trees and trophy balls each number from a start of their own, while the two ids
        // further down share one sequence and get 1 and 2 at its end.
        Assert.Equal((170000001, 180000001, 30000001),
            (Next(Grass, GameState.MergeScene), Next(Tree, GameState.MergeScene), Next(TrophyBall, GameState.MergeScene)));
        Assert.Equal((2000000001, 2000000002), (Next(450101, GameState.MergeScene), Next(601301, GameState.MergeScene)));

        static int Next(int id, GameState state) => MapObjectPool.GetOneMapObjectGameData(id, state).OnlyID;
    }

    [Fact]
    public void New_objects_are_registered_once_and_with_the_next_frame()
    {
        Open("___", "___");
        List<(MapObject, bool)> added = [];
        MapMgr.Event_AddMapObjectReference_InGame += (mapObject, isNew) =>
        {
            added.Add((mapObject, isNew));
            // Adds just once, since each new object calls this listener again. The object added
            // here must wait for the following frame.
            if (added.Count == 1) MapMgr.AddEntity(2, 1, Wood);
        };
        MapObject first = MapMgr.AddEntity(0, 0, Wood)!, gone = MapMgr.AddEntity(1, 0, Wood)!;
        // The object is already waiting, so this second call neither doubles it nor turns its
        // isNew into false.
        MapMgr.AddMapObjectReference(first, false);
        // Removed before the frame comes, so it is never announced.
        MapMgr.RemoveEntity(gone);
        Assert.Empty(added);
        Frame();
        Assert.Equal([(first, true)], added);
        Frame();
        Assert.Equal(2, added.Count);
    }

    [Fact]
    public void A_listener_that_fails_costs_the_others_nothing()
    {
        Open("___");
        List<MapObject> added = [];
        MapObject first = MapMgr.AddEntity(0, 0, Wood)!, second = MapMgr.AddEntity(1, 0, Wood)!;
        MapMgr.Event_AddMapObjectReference_InGame += (mapObject, _) =>
        {
            added.Add(mapObject);
            if (mapObject == first) throw new InvalidOperationException("It does not like wood.");
        };
        // More frames than needed: the second object must still be announced, and the first must
        // not be tried again after its failure.
        for (int i = 0; i < 3; i++) Frame();
        Assert.Equal([first, second], added);
    }

    [Fact]
    public void States_change_only_on_a_bound_board_and_only_to_those_that_exist()
    {
        MapObject early = MapObjectPool.GetOneMapObject(Wood, GameState.MergeScene);
        // No board is bound yet, so the switch is ignored and the object stays Idle.
        MapMgr.SwitchStatus(early, StatusName.Drag);
        Assert.Equal(StatusName.Idle, early.CurrentStatus);
        Open("__");
        MapObject wood = MapMgr.AddEntity(0, 0, Wood)!;
        MapMgr.SwitchStatus(wood, StatusName.Merge);
        // This object has no Nascent state, so the request changes neither the current nor the
        // last status.
        MapMgr.SwitchStatus(wood, StatusName.Nascent);
        Assert.Equal((StatusName.Merge, StatusName.Idle), (wood.CurrentStatus, wood.LastStatus));
        Assert.False(wood.CanMerge || wood.IsCanBeSelected);
        // Removal sets the status back to Idle, even in the middle of a merge.
        MapMgr.RemoveEntity(wood);
        Assert.Equal(StatusName.Idle, wood.CurrentStatus);
    }

    /// <summary>
    /// One sixtieth of a second, enough for a single step of the loop.
    /// </summary>
    static void Frame() => Loop.Advance(1 / 60f);
}
