using System.Numerics;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>What hangs over objects comes when it is true, and goes with it.</summary>
public sealed class ObjectWidgetTests : PlayTest
{
    const int FallenTree = 300101, Nest = 600401;

    public ObjectWidgetTests() : base((nameof(MapUnlockTableData), """[{"id":100,"area":[0,0,1,0,2,0,3,0,0,1,1,1,2,1,3,1,0,2,1,2,2,2,3,2]}]"""))
    {
        TableDataMgr.Initialize();
        VFXMgr.Initialize(PoolMgr.PoolRoot);
        MergeSceneModel.ForestProgress = 100;
        Open("____", "____", "____", "____");
    }

    static int Overhead(MapObject mapObject) => mapObject.Object.AllBelow<Canvas>(includeInactive: false).Count + mapObject.Object.AllBelow<SpriteSlider>(includeInactive: false).Count;

    [Fact]
    public void The_next_object_bears_nothing_of_the_last_one()
    {
        MapObject first = Put(FallenTree, 1, 1);
        first.Data.AddToStock(new Article(Pebble, 2));
        first.RefreshStoreIcon();
        first.ShowTip(ObjectTipEnum.NewMapObjectTip, "");
        Assert.True(first.ShowMsCollectAnimationItem() > 0);
        first.RefreshMsCollectRuinItem(false);
        Assert.Equal(4, Overhead(first));

        MapMgr.RemoveEntity(first);
        MapObject second = Put(FallenTree, 0, 0);
        Assert.Same(first, second);
        Assert.Equal(0, Overhead(second));
        Loop.Advance(5);
        Assert.False(second.ShowObjectTip);
    }

    [Fact]
    public void Strength_to_spare_points_at_the_first_ruin_alone()
    {
        MapObject far = Put(FallenTree, 2, 2), near = Put(FallenTree, 2, 0);
        Loop.Advance(11);
        Assert.Equal((false, false), (near.ShowObjectTip, far.ShowObjectTip));
        PlayerModel.GameData.ModifySupplies_Strength(50, false);
        Loop.Advance(11);
        Assert.Equal((true, false), (near.ShowObjectTip, far.ShowObjectTip));
        PoolMgr_ObjectTip.ChangeAllObjectTipActive(true);
        Assert.False(near.ObjectTip.Object.Active);
        PoolMgr_ObjectTip.ChangeAllObjectTipActive(false);
        Assert.True(near.ObjectTip.Object.Active);
    }

    [Fact]
    public void A_bar_follows_its_new_countdown_only()
    {
        TimeFormData old = new();
        old.Init(100);
        old.StartTiming(null, false);
        SpriteSlider bar = PoolMgr_SpriteSlider.GetSpriteSlider();
        float full = bar.spriteRenderer.Size.X;
        bar.Init(true, "UnlockedEntity", 0, 1).SetTimer(old, 100, 1);
        PoolMgr_SpriteSlider.RecycleOneSpriteSlider(bar);

        Assert.Same(bar, PoolMgr_SpriteSlider.GetSpriteSlider());
        bar.Init(true, "UnlockedEntity", 0, 1).SetTimer(TimerMgr.StartTimerWithTimeInterval(2, null), 2, 1);
        Loop.Advance(1);
        Assert.Equal(full / 2, bar.spriteRenderer.Size.X, 0.1f);
        Assert.Equal("00:01", bar.timeText.Text);
    }

    [Fact]
    public void A_new_monster_walks_home_and_stays_in_the_collection()
    {
        MapObject nest = Put(Nest, 0, 0);
        MapObject monster = MapMgr.AddMonster(new Vector3(4, 4, 0), Hatchling, MonsterSource.EggMergeInMap);
        MapObjectGameData data = monster.Data;
        monster.MoveToNest(MonsterSource.EggMergeInMap);
        Loop.Advance(1.5f);
        Vector3 home = MapMgr.GetMapObjectCenterPoint(nest);
        float left = Distance();
        Assert.True(left is > 0.5f and < 5, $"{left} units from home");
        Loop.Advance(0.5f);
        Assert.True(Distance() < left);
        for (int i = 0; i < 40 && !IsHome(); i++) Loop.Advance(1);
        Assert.True(IsHome());
        Assert.Same(data, Loader.heroDataDict[Hatchling][data.OnlyID]);

        // It may come out again at once to stroll, and as the same object.
        bool IsHome() => Console.Any(line => line.Contains("只移除实体，不移除数据"));
        float Distance() => Vector2.Distance(new(monster.Transform.Position.X, monster.Transform.Position.Y), new(home.X, home.Y));
    }
}
