/*
 * Covers how closed land opens: by forest blocks in their order, by advanced land that a purchase
 * unlocks, and by the signs that offer both. ForestProgress holds the id of the last opened block,
 * and monster power decides whether the next one may open. State and report change at once while
 * the trees vanish over time, so tests look both before and after advancing the loop.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>Land opens block by block.</summary>
public sealed class LandTests : PlayTest
{
    const int FallenTree = 300101, Boat = 300401, Coin = 100602;

    /// <summary>
    /// Areas are x and y pairs: block 101 covers (4,4), (4,5), (5,4) and (5,5). The rows of type 1
    /// form the forest sequence; 401 has another type and is opened separately.
    /// </summary>
    public LandTests() : base((nameof(MapUnlockTableData), """
    [{"id":100,"type":1,"barPos":[0,0],"area":[0,0,1,0]},
     {"id":101,"type":1,"monsterPower":10,"barPos":[4,4],"area":[4,4,4,5,5,4,5,5]},
     {"id":102,"type":1,"monsterPower":20,"notPutIn":true,"barPos":[0,5],"area":[0,5]},
     {"id":401,"type":5,"monsterPower":10,"barPos":[1,5],"area":[1,5]}]
    """)) => GameMgr.mergeSceneLoader = Loader;

    [Fact]
    public void Trees_go_one_by_one_and_what_lay_under_them_is_reported_once()
    {
        // Seven rows put y 6 first, so the trees stand on y 5 and y 4, just where block 101 lies.
        Open("_______", "____TT_", "____TT_", "_______", "_______", "_______", "_______");
        MergeSceneModel.ForestProgress = 100;
        MapObject found = Put(FallenTree, 4, 4);
        Assert.False(found.IsUnLocked);
        MapMgr.UnlockTheForest(TableDataMgr.GetSingleMapUnlockTableData(101)!);
        // Nothing has advanced yet: the find is free and the progress counted, but the board may
        // not be switched until the trees are gone.
        Assert.Equal((true, 101, false), (found.IsUnLocked, MergeSceneModel.ForestProgress, MapMgr.CanSwitch));
        var unlock = Assert.IsType<Network.UnlockTerrainEvent>(Assert.Single(Sent));
        // The report follows the order of the area, so the fallen tree on (4,4) comes first and
        // the three empty cells give 0.
        Assert.Equal([(uint)FallenTree, 0, 0, 0], unlock.List.Select(cell => cell.Coordinate.Id));
        Assert.Equal(found.Data.OnlyID, (int)unlock.List[0].Object.OnlyId);
        Loop.Advance(4);
        Assert.True(MapMgr.CanSwitch);
        Assert.Empty(MapMgr.remainingUnclearForest);
    }

    [Fact]
    public void Whoever_leaves_meanwhile_finds_the_land_clear()
    {
        Open("_______", "____TT_", "____TT_", "_______", "_______", "_______", "_______");
        MergeSceneModel.ForestProgress = 100;
        MapMgr.UnlockTheForest(TableDataMgr.GetSingleMapUnlockTableData(101)!);
        // Leaving has to finish the clearing itself, because the trees no longer get their time on
        // a bound board.
        Loader.UnbindFromMapMgr();
        Assert.True(MapMgr.CanSwitch);
        Assert.Empty(MapMgr.remainingUnclearForest);
        Loop.Advance(4);
        Loader.BindToMapMgr();
        Assert.All([new Point(4, 4), new Point(5, 5)], cell => Assert.Null(MapMgr.GetMapGrid(cell)!.Forest));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void A_tap_on_a_sign_does_not_reach_what_stands_behind_it(bool behindSign, int coinsLeft)
    {
        Open("____", "____", "____", "____");
        MapObject coin = Put(Coin, 1, 1);
        Settle();
        if (behindSign)
        {
            Transform sign = Scenes.Clone(Assets.Load<SceneObject>(nameof(AdvancedlandTipComponent))!, PoolMgr.ObjectCanvas).Transform;
            // The sign is laid right over the coin, so the same touch hits both and the sign has
            // to win. Without it the tap collects the coin.
            sign.Position = MapMgr.GetWorld(coin.StaticPos);
        }

        Loop.Advance(0.5f);
        GestureBaseMgr.Instance.OnFingerDown(Touch(coin));
        GestureBaseMgr.Instance.OnFingerUp(Touch(coin));
        Settle();
        Assert.Equal(coinsLeft, Count(Coin));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(6, true)]
    public void Land_that_is_free_for_payers_opens_with_a_purchase_but_not_with_a_free_gift(int price, bool opens)
    {
        Open("_______", "____TT_", "____TT_", "_______", "_______", "_______", "_______");
        // Exactly the power that row 401 asks for, so only the purchase is left to decide.
        MyMonsterModel.monsterPower = 10;
        Scenes.Clone(Assets.Load<SceneObject>(nameof(AdvancedlandTipComponent))!, PoolMgr.ObjectCanvas).Get<AdvancedlandTipComponent>()!
            .Show(TableDataMgr.GetSingleMapUnlockTableData(401)!);
        // The event carries a code, not an amount: 0 stands for the free gift and must leave the
        // land closed.
        PurchaseModel.Event_PurchaseComplete!(new() { PurchaseCodeId = (uint)price });
        Assert.Equal(opens, MergeSceneModel.AdvancedlandProgress.Contains(401));
    }

    [Fact]
    public void Grass_that_gives_way_to_water_is_out_of_sight()
    {
        Open("____", "____", "____", "____");
        Put(Boat, 2, 2);
        Assert.Equal(Pond, MapMgr.GetMapGrid(2, 2)!.Land!.Data.Id);
        // The replaced grass has lost its data, so a body without data that is still active would
        // be drawn over the water.
        Assert.DoesNotContain(Scenes.FindComponents<MapObject>(), thing => thing is { Data: null, Object.ActiveInHierarchy: true });
    }

    [Fact]
    public void Trees_on_closed_land_answer_a_tap()
    {
        Open("_______", "____TT_", "____TT_", "_______", "_______", "_______", "_______");
        MapObject tree = MapMgr.GetMapGrid(4, 5)!.Forest!;
        GestureBaseMgr.Instance.OnFingerDown(Touch(tree));
        GestureBaseMgr.Instance.OnTap(Touch(tree));
        // The tree has no state that a tap would change; a running tween is the sign that it
        // answered.
        Assert.True(Tweens.IsTweening(tree.EntityTransform));
    }

    [Fact]
    public void The_sign_offers_the_next_block_to_the_strong()
    {
        Open("_______", "____TT_", "____TT_", "_______", "_______", "_______", "_______");
        MergeSceneModel.ForestProgress = 100;
        MyMonsterModel.monsterPower = 5;
        MapMgr.RefreshForestTip();
        ForestTipComponent sign = MapMgr.ForestTip!;
        // Power 5 of the 10 that block 101 needs fills the bar to 5 / 10 = 0.5.
        Assert.Equal((true, false, 0.5f, "5/10"),
            (sign.lockButton.Object.Active, sign.unlockButton.Object.Active, sign.lockProgress.FillAmount, sign.monsterPowerText.Text));
        MyMonsterModel.monsterPower = 10;
        // Setting the field alone changes nothing on the sign; the event makes it look again.
        MyMonsterModel.Event_MonsterCountChange!();
        Assert.True(sign.unlockButton.Object.Active);

        // Land that is not there yet stays closed, whoever asks.
        MergeSceneModel.ForestProgress = 101;
        // Block 102 asks for 20, so 99 would be enough; it is notPutIn that keeps it closed.
        MyMonsterModel.monsterPower = 99;
        MapMgr.RefreshForestTip();
        Assert.False(sign.unlockButton.Object.Active);
        // 102 is the last block of type 1, so nothing is left to offer and the sign goes.
        MergeSceneModel.ForestProgress = 102;
        MapMgr.RefreshForestTip();
        Assert.Equal((false, true), (sign.Object.Active, MapMgr.IsUnLockAllForest));
    }
}
