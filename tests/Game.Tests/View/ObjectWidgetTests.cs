/*
 * Checks the tips, bars, icons and effects attached to map objects on a four by four board, with
 * stress on what happens when an object or bar is reused. MapObject and SpriteSlider instances
 * come from pools, so removing one and putting down the next yields the same instance, which must
 * not carry over looks or timers. The tests change an object's data, call its refresh methods or
 * let time pass, and then look at what is active below it. Where the board itself triggers the
 * change, Settle or a wait comes first.
 */
using System.Numerics;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>What hangs over objects comes when it is true, and goes with it.</summary>
public sealed class ObjectWidgetTests : PlayTest
{
    const int FallenTree = 300101, Nest = 600401, Chest = 701001, RewardStore = 600114;

    /// <summary>
    /// The table row lists pairs of column and row, which cover the lower three rows of the board.
    /// It goes to the base constructor so that it is in place before the tables are read.
    /// </summary>
    public ObjectWidgetTests() : base((nameof(MapUnlockTableData), """[{"id":100,"area":[0,0,1,0,2,0,3,0,0,1,1,1,2,1,3,1,0,2,1,2,2,2,3,2]}]"""))
    {
        TableDataMgr.Initialize();
        VFXMgr.Initialize(PoolMgr.PoolRoot);
        MergeSceneModel.ForestProgress = 100;
        Open("____", "____", "____", "____");
    }

    /// <summary>
    /// Counts active canvases and bars below the object, so a hidden one counts as absent.
    /// </summary>
    static int Overhead(MapObject mapObject) =>
        mapObject.Object.AllBelow<Canvas>(includeInactive: false).Count + mapObject.Object.AllBelow<SpriteSlider>(includeInactive: false).Count;

    [Fact]
    public void Eggs_that_were_there_before_the_player_came_wobble_too()
    {
        MapObject egg = Put(Egg, 1, 1);
        Settle();
        // Binding again makes the manager meet an egg that is already there, as opposed to one
        // that has just been put down.
        Loader.UnbindFromMapMgr();
        Loader.BindToMapMgr();
        Vector3 rest = egg.EntityTransform.LocalPosition;
        // Ends with the first movement, or after 31 seconds without any, in which case the
        // assertion fails.
        for (float end = Clock.Time + 31; egg.EntityTransform.LocalPosition == rest && Clock.Time < end;) Loop.Advance(0.1f);
        Assert.NotEqual(rest, egg.EntityTransform.LocalPosition);
    }

    [Fact]
    public void The_next_object_bears_nothing_of_the_last_one()
    {
        MapObject first = Put(FallenTree, 1, 1);
        // Four things are hung over the ruin: the stock icon, a tip, the collecting item and the
        // ruin item. Two effects follow, so that removal has several kinds of leftovers to clear.
        first.Data.AddToStock(new Article(Pebble, 2));
        first.RefreshStoreIcon();
        first.ShowTip(ObjectTipEnum.NewMapObjectTip, "");
        Assert.True(first.MsCollectAnimationItem.Init(first) > 0);
        first.RefreshMsCollectRuinItem(false);
        Assert.Equal(4, Overhead(first));
        SceneObject light = VFXMgr.PlayAppearLighting(first)!, smoke = VFXMgr.PlaySmokeEffects(first);

        MapMgr.RemoveEntity(first);
        MapObject second = Put(FallenTree, 0, 0);
        Assert.Same(first, second);
        Assert.Equal((0, false, false), (Overhead(second), light.ActiveInHierarchy, smoke.ActiveInHierarchy));
        // Waits for anything still timed for the first object, which could otherwise act on the
        // second through the shared instance.
        Loop.Advance(5);
        Assert.False(second.ShowObjectTip);
    }

    [Fact]
    public void Strength_to_spare_points_at_the_first_ruin_alone()
    {
        // The far ruin is put down first, so being picked depends on the place on the board and
        // not on the order of creation.
        MapObject far = Put(FallenTree, 2, 2), near = Put(FallenTree, 2, 0);
        Loop.Advance(11);
        Assert.Equal((false, false), (near.ShowObjectTip, far.ShowObjectTip));
        PlayerModel.GameData.ModifySupplies_Strength(50, false);
        Loop.Advance(11);
        Assert.Equal((true, false), (near.ShowObjectTip, far.ShowObjectTip));
        // The argument works in reverse to what the method's name suggests: true hides the tips
        // and false shows them again.
        PoolMgr_ObjectTip.ChangeAllObjectTipActive(true);
        Assert.Equal(0, Overhead(near));
        PoolMgr_ObjectTip.ChangeAllObjectTipActive(false);
        Assert.Equal(1, Overhead(near));

        // The search goes on, but when the strength is spent the mark goes with the next change of the board, wherever the ruin is by then.
        Put(Pebble, 0, 2);
        Settle();
        // The mark has to stay with the ruin when it is dragged to another cell.
        Drag(near, 1, 0);
        Assert.True(near.ShowObjectTip);
        PlayerModel.GameData.ModifySupplies_Strength(-50, false);
        // Spending the strength does not remove the mark at once; a new object followed by Settle
        // makes the board check again.
        Put(Pebble, 0, 0);
        Settle();
        Assert.Equal((false, false), (near.ShowObjectTip, far.ShowObjectTip));
    }

    [Fact]
    public void A_paid_chest_stands_open_and_its_successor_is_closed()
    {
        MapObject chest = Put(Chest, 0, 0);
        Assert.Equal("MapObject_6/701001", Look());
        chest.Data.ObjectStatus = MapObjectStatus.Normal;
        // The skin follows the status when the object is enabled, not when the status is set. The
        // same instance is then reused, and its skin must be back to the closed one.
        chest.EnableMapObject();
        Assert.Equal("MapObject_6/701001_1", Look());

        MapMgr.RemoveEntity(chest);
        Assert.Same(chest, Put(Chest, 1, 1));
        Assert.Equal("MapObject_6/701001", Look());

        string Look() => chest.skeletonAnimation!.Puppet.Skin;
    }

    [Fact]
    public void A_trophy_ball_shows_one_after_the_other_what_it_holds()
    {
        MapObject ball = MapMgr.AddTrophyBall(Vector3.Zero, Pebble)!;
        ball.Data.AddToStock(new Article(Stone, 1));
        ball.RefreshShowTrophyBallIcon();
        List<string> shown = [];
        // Three looks two seconds apart, with two kinds inside: the third must show the first kind
        // again. The sprites are named after the article's id.
        for (int i = 0; i < 3; i++)
        {
            shown.Add(ball.Object.At("spriteRenderer/trophyIcon")!.Get<SpriteRenderer>()!.Sprite!.Name);
            Loop.Advance(2);
        }

        Assert.Equal([$"{Pebble}", $"{Stone}", $"{Pebble}"], shown);
    }

    [Fact]
    public void Only_who_has_never_built_a_miracle_sees_marks_on_its_parts()
    {
        MapObject[] parts = [Put(Sapling, 0, 0), Put(Sapling, 2, 0), Put(Sapling, 0, 2)];
        Settle();
        Assert.All(parts, part => Assert.Equal((true, true), Marks(part)));
        // Putting a finished tree into the museum takes away the mark, but the light stays as long
        // as the three parts are there. With one part gone, the other two lose the light as well.
        MuseumModel.TryUnlockMuseum(Put(GreatTree, 2, 2));
        foreach (MapObject part in parts) part.RefreshSecondaryMiracleLightEffectTip(true);
        Assert.All(parts, part => Assert.Equal((true, false), Marks(part)));
        MapMgr.RemoveEntity(parts[0]);
        Settle();
        Assert.All(parts, part => Assert.Equal((false, false), Marks(part)));

        static (bool Light, bool Mark) Marks(MapObject part) =>
            part.Object.GetBelow<SecondaryMiracleBlockTip>(includeInactive: false) is { } tip ? (true, tip.markIcon.Object.Active) : (false, false);
    }

    [Fact]
    public void A_bar_follows_its_new_countdown_only()
    {
        TimeFormData old = new();
        old.Init(100);
        old.StartTiming(null);
        SpriteSlider bar = PoolMgr_SpriteSlider.GetSpriteSlider();
        float full = bar.spriteRenderer.Size.X;
        // The bar goes back to the pool while its old timer still runs. If that one kept its hold,
        // the reused bar would show a value near 100 seconds.
        bar.Init(true, "UnlockedEntity", 0, 1).SetTimer(old, 100, 1);
        PoolMgr_SpriteSlider.RecycleOneSpriteSlider(bar);

        Assert.Same(bar, PoolMgr_SpriteSlider.GetSpriteSlider());
        bar.Init(true, "UnlockedEntity", 0, 1).SetTimer(TimerMgr.StartTimerWithTimeInterval(2, null), 2, 1);
        Loop.Advance(1);
        // One of two seconds is left, so the bar has half the width that was read before its first
        // use.
        Assert.Equal(full / 2, bar.spriteRenderer.Size.X, 0.1f);
        Assert.Equal("00:01", bar.timeText.Text);

        // Forty hours are one day and sixteen hours. Half a second later the text reads one day,
        // 15:59:59, so days get a field of their own.
        const int longest = 40 * 3600;
        bar.SetTimer(TimerMgr.StartTimerWithTimeInterval(longest, null), longest, 1);
        Loop.Advance(0.5f);
        Assert.Equal("01:15:59:59", bar.timeText.Text);
    }

    [Fact]
    public void A_new_monster_walks_home_and_stays_in_the_collection()
    {
        MapObject nest = Put(Nest, 0, 0);
        MapObject monster = MapMgr.AddMonster(new Vector3(4, 4, 0), Hatchling, MonsterSource.EggMergeInMap);
        // Kept before the walk, because the monster's object is removed on arrival while this data
        // has to stay in the loader's collection.
        MapObjectGameData data = monster.Data;
        monster.MoveToNest(MonsterSource.EggMergeInMap);
        Loop.Advance(1.5f);
        Vector3 home = MapMgr.GetMapObjectCenterPoint(nest);
        float left = Distance();
        // The upper bound shows that the monster has set out and the lower one that it was not
        // simply put at its nest; the next check needs it nearer still.
        Assert.True(left is > 0.5f and < 5, $"{left} units from home");
        Loop.Advance(0.5f);
        Assert.True(Distance() < left);
        // Arrival is recognised by a console line saying that the entity alone is removed and not
        // its data. The wait is limited to 40 seconds.
        for (int i = 0; i < 40 && !IsHome(); i++) Loop.Advance(1);
        Assert.True(IsHome());
        Assert.Same(data, Loader.heroDataDict[Hatchling][data.OnlyID]);

        // It may come out again at once to stroll, and as the same object.
        bool IsHome() => Console.Any(line => line.Contains("只移除实体，不移除数据"));
        float Distance() => Vector2.Distance(new(monster.Transform.Position.X, monster.Transform.Position.Y), new(home.X, home.Y));
    }

    [Fact]
    public void A_store_of_rewards_tells_when_its_lid_is_open()
    {
        MapObject store = Put(RewardStore, 1, 1);
        store.PlayPVPRewardStorageAnimation(haveReward: true);
        Assert.True(store.ShowObjectTip);
        int opened = 0;
        store.PlayPVPRewardStorageAnimation_Open(isLastReward: true, () => opened++);
        // The callback must come between 1.1 and 1.3 seconds after the start, and once.
        Loop.Advance(1.1f);
        Assert.Equal(0, opened);
        Loop.Advance(0.2f);
        Assert.Equal(1, opened);
        store.PlayPVPRewardStorageAnimation(haveReward: false);
        Assert.False(store.ShowObjectTip);
    }
}
