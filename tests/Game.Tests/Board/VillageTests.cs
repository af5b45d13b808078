/*
 * Checks what MergeSceneModel makes of the map layout, the unlock table and the camp data in the
 * login answer. The constructor sets up the table and a camp of 40 by 40 cells; each test changes
 * that camp first and then calls InitializeGameData, which builds the static dictionaries that the
 * tests read. Some tests go on to load these into the scene loader, bind it and act on the board.
 * Calling Clear and InitializeGameData again plays a return to the village and shows what outlasts
 * it.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>The village as it comes out of the layout and the server's data.</summary>
public sealed class VillageTests : BoardTest
{
    const int TradingPostRuin = 600300, FallenTree = 300101;

    readonly IModel model = new MergeSceneModel();

    public VillageTests()
    {
        // Each area is a flat list of x, y pairs: [7,7,8,7] means the cells (7, 7) and (8, 7).
        TestTables.Use((nameof(MapUnlockTableData), """
            [{"id":100,"area":[7,7,8,7]}, {"id":101,"area":[12,7,12,8]}, {"id":102,"area":[8,11]}, {"id":103,"area":[14,12]}, {"id":104,"area":[3,10]},
             {"id":401,"type":2,"area":[5,25,6,25]}]
            """));
        LocalDBMgr.RegisterTable<FlyingOutputData>();
        LaunchMgr.LoginData =
            new() { Game = new() { Camp = new() { MapSize = new() { Width = 40, Height = 40 }, GridData = new() { UnlockProgress = new() { Land = 100 } } } } };
    }

    /// <summary>
    /// Reads through the static login data, so a change made here is what the next
    /// InitializeGameData sees.
    /// </summary>
    static Data.CampData Camp => LaunchMgr.LoginData!.Game.Camp;

    [Fact]
    public void What_the_server_lists_is_the_truth()
    {
        // Both cells are listed as empty. (9, 7) does become empty, but the trading post ruin on
        // (9, 3) stays.
        List(9, 3, 0);
        List(9, 7, 0);
        List(7, 7, FallenTree, new() { Id = FallenTree, OnlyId = 77, Status = Data.MapObjectStatus.Normal, Collect = new() { Count = 2 } });
        model.InitializeGameData();
        Assert.Equal(TradingPostRuin, MergeSceneModel.MapGridDatas[9, 3].Entity!.Id);
        Assert.Equal(0, MergeSceneModel.MapGridDatas[9, 7].Entity!.Id);
        Assert.Equal(2, MergeSceneModel.EntityDataDic[FallenTree][77].CollectCurrentMount);

        // A size that differs from the layout's 40 by 40 sets the server's list aside: (9, 7) gets
        // its thing from the layout back, the fallen tree is gone, and the console names both
        // sizes.
        Camp.MapSize.Width = 41;
        model.Clear();
        model.InitializeGameData();
        Assert.NotEqual(0, MergeSceneModel.MapGridDatas[9, 7].Entity!.Id);
        Assert.Empty(MergeSceneModel.EntityDataDic);
        Assert.Contains(Console, line => line.Contains("服务器:[41,40]、客户端:[40,40]"));
    }

    [Fact]
    public void Open_blocks_are_bare_and_the_next_three_show_their_trees()
    {
        // Ordinary land is open up to block 100, while block 401 of type 2 is opened by being
        // listed by itself.
        Camp.GridData.UnlockProgress.AdvancedLand.Add(401);
        foreach (MapUnlockTableData row in TableDataMgr.GetAllMapUnlockTableData())
            for (int i = 0; i < row.area.Length; i += 2) List(row.area[i], row.area[i + 1], 0);
        model.InitializeGameData();
        // With 100 open, 101 to 103 show trees and 104 still lies under clouds. The first block
        // with trees, 101, is the current one, and (0, 0) is in no block and gives 0.
        Assert.Equal("open, trees, trees, trees, clouds, open",
            string.Join(", ", TableDataMgr.GetAllMapUnlockTableData().Select(row => Look(MergeSceneModel.MapGridDatas[row.area[0], row.area[1]]))));
        Assert.Equal((101, 103, 0), (MergeSceneModel.GetCurrentLockedForest(), MergeSceneModel.GetForest(14, 12), MergeSceneModel.GetForest(0, 0)));

        static string Look(MapGridGameData cell) =>
            cell.Clound != MapObjectGameData.Null ? "clouds"
                : cell.Forest != MapObjectGameData.Null ? "trees" : cell.State == MapGridState.Unlocked ? "open" : "locked";
    }

    [Fact]
    public void Clouds_wobble_where_the_finger_comes_up_after_a_drag_too()
    {
        GameMgr.mergeSceneLoader = Loader;
        List(3, 10, 0);
        model.InitializeGameData();
        // The cloud's scene object is needed as the target of the gestures, so the board is loaded
        // and bound before they start.
        Load(Loader, MergeSceneModel.MapGridDatas);
        Loader.BindToMapMgr();
        SceneObject cloud = MapMgr.GetMapGrid(3, 10)!.Clound!.Object;
        GestureBaseMgr.Instance.OnFingerDown(new() { Selection = cloud });
        foreach (GesturePhase phase in (GesturePhase[])[GesturePhase.Started, GesturePhase.Ended])
            GestureBaseMgr.Instance.OnFingerDrag(new() { Selection = cloud, Phase = phase });
        GestureBaseMgr.Instance.OnFingerUp(new() { Selection = cloud });
        // Cell (3, 10) is the area of block 104, so that is the id expected even though a drag
        // came between finger down and finger up.
        Assert.Equal(104, MapMgr.clickedCloundId);
    }

    [Fact]
    public void Trophy_balls_float_where_the_player_left_them()
    {
        Camp.AirStorage = new() { Data = { [1] = new() { OnlyId = 35000000, List = { [Wood] = 2 } }, [2] = new() { OnlyId = 30000003 } } };
        model.InitializeGameData();
        Load(Loader, MergeSceneModel.MapGridDatas);
        Loader.Clear();
        model.InitializeGameData();
        // The sky objects are handed over only in this call, after the loader was cleared. Loading
        // takes several steps, so the test waits until the map is enabled before it looks for the
        // ball.
        Loader.StartLoad(MergeSceneModel.MapGridDatas, MergeSceneModel.EntityDataDic, null, MergeSceneModel.SkyObjectDataDic, true);
        StepUntil(() => MapMgr.MapEnabled, "the village is bound");
        MapObject ball = MapMgr.SkyObjectDict[MapObjectGameData.ObjectId_TrophyBall][35000000];
        Assert.Equal((true, 2), (ball.Data.IsServerTrophyBall, Assert.Single(ball.Data.stockDataList).count));
        // Only the object in the scene is moved. The camp data here holds no position, so the one
        // found after unbinding, clearing and initializing must have been kept on the client.
        ball.Transform.LocalPosition = new(1.5f, -2.25f, -1);
        Loader.UnbindFromMapMgr();
        model.Clear();
        model.InitializeGameData();
        Assert.Equal(new(1.5f, -2.25f, -1), MergeSceneModel.SkyObjectDataDic[MapObjectGameData.ObjectId_TrophyBall][35000000].mapObjectPos);
    }

    [Fact]
    public void Flights_wait_while_the_player_is_elsewhere_and_start_over_with_each_day()
    {
        TestTables.Use((nameof(FlyingOutputTableData), """
            [{"id":1,"outputScenario":1,"output":[{"id":601301,"weights":1}],"outputInterval":{"min":100,"max":100},"outputCount":{"min":1,"max":1},
              "windOutputSpeed":{"min":1,"max":1},"tapCount":5,"changeOutputInterval":{"min":200,"max":200},"tapCountMax":7},
             {"id":2,"outputScenario":2,"output":[],"outputInterval":{"min":1,"max":1},"outputCount":{"min":1,
              "max":1},"windOutputSpeed":{"min":1,"max":1},"tapCount":1,"changeOutputInterval":{"min":1,"max":1},"tapCountMax":1}]
            """));
        LaunchMgr.LoginData!.Base = new() { Level = 60 };
        PlayerModel.GameData.LoadGameDataFromServer(LaunchMgr.LoginData);
        TimerMgr.EndOfDayTimestampMillsecond = TimerMgr.TimestampMillisecond + 3_600_000;
        // Flight 1 has been tapped 6 times, and the counts hold until 1000 seconds from now.
        Camp.FlyObject = new() { Data = { [1] = 6, [9] = 1 }, RefreshTime = TimerMgr.TimestampSecond + 1000 };
        GameMgr.CurrentState = GameState.DefensiveScene;
        model.InitializeGameData();
        // One flight remains: key 9 has no row in the table, and row 2, with another
        // outputScenario and no output, gives none.
        FlyingOutputData flights = Assert.Single(MergeSceneModel.FlyingDataDic.Values);
        // 6 taps have passed tapCount 5, so the wait is changeOutputInterval's 200 and no longer
        // 100.
        Assert.Equal(200, flights.intervalTime);

        MergeSceneModel.RefreshFlyWillowData();
        Loop.Advance(50);
        MergeSceneModel.SaveFlyWillowCacheData();
        Loop.Advance(500);
        // 50 of the 200 seconds ran before the save, which leaves 150. The 500 after it do not
        // count, and the remaining time is kept in milliseconds.
        Assert.Equal(150, flights.remainingTime / 1000f, 1f);
        model.Clear();
        model.InitializeGameData();
        flights = MergeSceneModel.FlyingDataDic[1];
        MergeSceneModel.RefreshFlyWillowData();
        Assert.Equal(150, TimerMgr.GetRemainTimeToSecond(flights.flyingObjectTimer), 2f);

        // This is the seventh tap and reaches tapCountMax, so no further one is allowed.
        MergeSceneModel.ClickFlyWillow(1);
        Assert.False(MergeSceneModel.CouldClickFlyWillow(1));
        MergeSceneModel.SaveFlyWillowCacheData();
        // 50 + 500 + 460 = 1010 seconds have now passed, more than the 1000 until RefreshTime, so
        // the taps start again from nothing.
        Loop.Advance(460);
        Assert.True(MergeSceneModel.CouldClickFlyWillow(1));

        // The village was left in the last second of a wait.
        flights.remainingTime = 400;
        MergeSceneModel.RefreshFlyWillowData();
        Assert.Equal(TimerStatus.Running, TimerMgr.GetTimerStatus(flights.flyingObjectTimer));
    }

    static void List(int x, int y, int id, Data.MapObjectData? entity = null) =>
        Camp.GridData.Grid[(uint)(x * 1000 + y)] = new() { Coordinate = new() { X = (uint)x, Y = (uint)y }, Entity = entity ?? new() { Id = (uint)id } };
}
