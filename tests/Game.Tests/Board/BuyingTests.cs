/*
 * Checks that diamonds leave the player's account once per purchase and only for something that is
 * still there. The player starts with 100 diamonds, and each test calls the map manager or the
 * price bubble directly, then compares the balance with the events in Sent.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>Nobody pays twice, or for what has gone.</summary>
public sealed class BuyingTests : PlayTest
{
    const int SpecialBall = 600102, Chest = 701001;

    public BuyingTests()
        : base((nameof(MapUnlockTableData), """[{"id":100,"type":1,"barPos":[0,0],"area":[0,0,1,0]}, {"id":401,"type":5,"barPos":[4,0],"area":[4,0,5,0]}]"""))
    {
        GameMgr.mergeSceneLoader = Loader;
        // The last row is y 0, so the two trees stand on (4,0) and (5,0), the cells that the area
        // of land 401 lists as x and y pairs.
        Open("______", "______", "____TT");
        ComUtil.ModifySupplies(Data.Variable.Diamond, 100, false);
    }

    [Fact]
    public void A_chest_is_paid_once_however_often_the_button_is_touched()
    {
        MapObject chest = Put(Chest, 1, 1);
        for (int i = 0; i < 2; i++) MapMgr.Event_TreasureChestInteractionComplete(chest, 30, 0);
        // Two touches at a price of 30 leave 100 - 30 = 70 and a single event, so the second one
        // is ignored.
        Assert.Equal((70, 1), (PlayerModel.GameData.Diamond, Sent.Count));
    }

    [Fact]
    public void A_touch_on_the_price_does_not_close_the_offer()
    {
        MapMgr.ClickInLockObject(Put(Chest, 1, 1));
        Settle();
        BuyResourceConfirmCtrl bubble = MapMgr.buyResourceInGameCtrl!;
        // A finger on the button must leave the bubble open, or the offer would vanish before the
        // tap could pay; a finger elsewhere closes it.
        GestureBaseMgr.Instance.OnFingerDown(new() { Position = PointerRouter.PointOf(bubble.costBtn.Object)!.Value });
        Assert.True(bubble.Object.Active);
        GestureBaseMgr.Instance.OnFingerDown(new() { Position = new(1, 1) });
        Assert.False(bubble.Object.Active);
    }

    [Fact]
    public void An_offer_ends_with_its_object()
    {
        MapObject ball = Put(SpecialBall, 1, 1);
        ball.Data.AddToStock(new Article(Pebble, 1));
        MapMgr.ClickInLockObject(ball);
        BuyResourceConfirmCtrl bubble = MapMgr.buyResourceInGameCtrl!;
        MapMgr.RemoveOneMapObject(ball);
        // The same body may already hold another one.
        Put(SpecialBall, 2, 2).Data.AddToStock(new Article(Pebble, 1));
        // The agreement arrives after the ball has gone, so neither the 10 diamonds nor the pebble
        // may change hands.
        bubble.CheckComsueSuppliesHandler(true, 10, 0);
        Assert.Equal((100, 0), (PlayerModel.GameData.Diamond, Count(Pebble)));
        // The player has just agreed to the price: he is told why he gets nothing.
        Assert.Contains(L10Mgr.GetText(ObjectInfoBar.TextGone), UIMgr.UIRoot.Object.AllBelow<Label>(includeInactive: false).Select(label => label.Text));
        Settle();
        Assert.False(bubble.Object.Active);
    }

    [Fact]
    public void An_advanced_land_opens_once()
    {
        MapUnlockTableData land = TableDataMgr.GetSingleMapUnlockTableData(401)!;
        for (int i = 0; i < 2; i++) MapMgr.UnlockTheAdvancedland(land);
        // The one event lists both cells of the area; the second call reports nothing.
        Assert.Equal(2, Assert.IsType<Network.UnlockTerrainEvent>(Assert.Single(Sent)).List.Count);
        Assert.Null(MapMgr.GetMapGrid(4, 0)!.Forest);
        Assert.False(MapMgr.advancedlandTipDic[401].Object.Active);
    }
}
