/*
 * Builds a six by six defence board in the constructor and checks how buildings on it look. The
 * tests put buildings down, call the refresh, show and hide methods of MapObject directly, and
 * then read the scene tree below the building: names of active sprites, number of guards, active
 * bars and buttons. Loop moves time on where an animation or countdown has to end. The
 * constructor's order matters to all of them, since objects can be put down after a loader is
 * loaded and bound to MapMgr.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>Buildings of the defence base show their neighbours, their guards and their state.</summary>
public sealed class CampLooksTests : PlayTest
{
    const int Wall = 450104, Sentry = 430101, Soldier = 520202, Mine = 470103;

    public CampLooksTests()
    {
        TableDataMgr.Initialize();
        VFXMgr.Initialize(PoolMgr.PoolRoot);
        GameMgr.CurrentState = GameState.DefensiveScene;
        DefensiveSceneLoader camp = NewLoader<DefensiveSceneLoader>();
        Load(camp, Cells("______", "______", "______", "______", "______", "______"));
        camp.BindToMapMgr();
    }

    /// <summary>
    /// Reads the names of the active sprites below WallGroup, so a wall without a visible link
    /// gives an empty string.
    /// </summary>
    static string SidesOf(MapObject wall) =>
        string.Join(" ", wall.spriteRenderer!.Object.Child("WallGroup")!.AllBelow<SpriteRenderer>(includeInactive: false).Select(side => side.Name));

    [Fact]
    public void Walls_reach_out_to_their_neighbours_and_are_pillars_only_at_ends_and_corners()
    {
        // Three walls in a row and one above the last. A link is drawn by its left or lower wall
        // alone: (1,1) and (2,1) show "right", (3,1) shows "up", and (3,2) shows nothing although
        // it has a neighbour below.
        MapObject[] walls = [Put(Wall, 1, 1), Put(Wall, 2, 1), Put(Wall, 3, 1), Put(Wall, 3, 2)];
        foreach (MapObject wall in walls) wall.InitWall();
        Assert.Equal(["right", "right", "up", ""], walls.Select(SidesOf));
        // Just (2,1) has neighbours on two opposite sides and takes the link icon; the two ends
        // and the corner at (3,1) keep another sprite.
        Assert.Equal([false, true, false, false], walls.Select(wall => wall.spriteRenderer!.Sprite == SpriteAtlasUtil.GetWallLinkIcon(Wall)));
        // One that is about to move counts as gone already.
        DragObjectMgr.Instance!.dragEndObject = walls[3];
        walls[2].InitWall();
        Assert.Equal("", SidesOf(walls[2]));
        DragObjectMgr.Instance.dragEndObject = null;

        MapMgr.RemoveEntity(walls[1]);
        // A removed wall has no Data, which is how the gap is left out here and below.
        foreach (MapObject wall in walls.Where(wall => wall.Data is not null)) wall.InitWall();
        Assert.Equal(["", "up", ""], walls.Where(wall => wall.Data is not null).Select(SidesOf));
    }

    [Fact]
    public void Guards_come_with_their_tower_and_leave_with_it()
    {
        int soldiers = TableDataMgr.GetSingleMonsterTableData(Soldier)!.soldierNumber;
        MapObject tower = Put(Sentry, 2, 2);
        tower.RefreshSentryTowerSkeleton(Soldier);
        // The second call with the same soldier must not add a second set of guards.
        tower.RefreshSentryTowerSkeleton(Soldier);
        Assert.Equal(soldiers, Guards());
        tower.ReplaceSentryTowerSkeleton(Soldier + 1);
        Assert.Equal(TableDataMgr.GetSingleMonsterTableData(Soldier + 1)!.soldierNumber, Guards());
        tower.HideWanderMonster();
        Assert.Equal(0, Guards());
        tower.ShowWanderMonster();
        MapMgr.RemoveEntity(tower);
        Assert.Equal(0, Guards());
        // This count is not narrowed to active objects, so guards merely hidden below the tower
        // would be noticed; one is subtracted for the tower itself.
        Assert.Equal(0, tower.Object.AllBelow<MapObject>().Count - 1);

        int Guards() => tower.Object.AllBelow<MapObject>(includeInactive: false).Count(guard => guard != tower);
    }

    [Fact]
    public void A_mine_has_a_bar_until_it_has_a_button()
    {
        MapObject mine = Put(Mine, 1, 1);
        mine.Data.FixedOutPutRemainTime = 100;
        mine.RefreshFixedOutPut();
        OutputReceiveItem mark = mine.Object.AllBelow<OutputReceiveItem>().Single();
        Assert.Equal((false, true), (mark.receiveButton.Object.Active, mark.spriteSlider.Object.Active));
        // A timestamp one millisecond in the past means that the output is due, so the next
        // refresh swaps the bar for the button.
        mine.Data.FixedOutPutTimeStamp = TimerMgr.TimestampMillisecond - 1;
        mine.RefreshFixedOutPut();
        Assert.Equal((true, false), (mark.receiveButton.Object.Active, mark.spriteSlider.Object.Active));

        mine.ShowBeLevelUp(4);
        Assert.False(mine.EntityTransform.Object.Active);
        Loop.Advance(2.5f);
        Assert.True(mine.EntityTransform.Object.Active);
        Assert.Single(mine.Object.AllBelow<OutputReceiveItem>());
    }

    [Fact]
    public void A_building_stands_there_again_when_its_fire_or_its_scaffolding_is_taken_away_early()
    {
        MapObject mine = Put(Mine, 1, 1);
        mine.ShowBeAttackedFire();
        mine.ShowBeLevelUp(4);
        Loop.Advance(0.5f);
        Assert.False(mine.EntityTransform.Object.Active);
        // Fire and scaffolding overlap here. Taking the fire away must not bring the building back
        // while the scaffolding, half a second old, still covers it.
        mine.HideBeAttackedFire();
        Assert.False(mine.EntityTransform.Object.Active);
        mine.HideBeLevelUp();
        Assert.True(mine.EntityTransform.Object.Active);
        Assert.Empty(mine.Object.AllBelow<SpriteSlider>(includeInactive: false));
    }

    [Fact]
    public void A_touched_mine_tells_its_time_until_the_next_touch_and_says_when_it_is_ready()
    {
        MapObject mine = Put(Mine, 1, 1);
        Loop.Step();
        mine.Data.FixedOutPutRemainTime = 3;
        mine.Data.StartFixedOutPutTurnOnTheTimer();
        mine.RefreshFixedOutPut();
        MapMgr.ClickFixedOutPutObject(mine);
        Assert.Single(mine.Object.AllBelow<CollectResourcesTimerTip>());
        // The finger comes down on the mine itself, and even that closes the tip.
        GestureBaseMgr.Instance.OnFingerDown(Touch(mine));
        Assert.Empty(mine.Object.AllBelow<CollectResourcesTimerTip>());

        int ready = 0;
        MapMgr.Event_FixedOutPutRefreshTimerOver += article => ready = article;
        // Four seconds outlast the countdown of three. The event hands over the article's id, and
        // the button appears without another call to RefreshFixedOutPut.
        Loop.Advance(4);
        Assert.Equal(mine.Data.FixedOutPutArticle.id, ready);
        Assert.True(mine.Object.AllBelow<OutputReceiveItem>().Single().receiveButton.Object.Active);
    }
}
