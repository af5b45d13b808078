/*
 * Covers objects whose contents or kind change while they stand on the board. Trophy balls and
 * miracles hand out only what fits and keep the rest in stock, a repaired ruin becomes another
 * object with the same number, and a dying one frees its cell. Each test compares the board with
 * the events that were sent.
 */
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>Objects that hold something keep it until there is room, and objects that change keep their place and number.</summary>
public sealed class HoldingTests : PlayTest
{
    const int TimedMiracle = 210405, MiracleGift = 100103, PostRuin = 600300;

    public HoldingTests() => GameMgr.mergeSceneLoader = Loader;

    [Fact]
    public void A_trophy_ball_keeps_what_finds_no_room()
    {
        Open("__", "__");
        Put(Pebble, 0, 0);
        Put(Stone, 1, 0);
        Put(Egg, 0, 1);
        // Three of four cells are taken. The diamonds need no cell, one wood fills the last one,
        // and the other wood stays in the ball.
        MapObject ball = MapMgr.AddTrophyBall(default, [new((int)Data.Variable.Diamond, 5), new(Wood, 2)])!;
        Assert.True(MapMgr.ClickTrophyBall(ball));
        Assert.Equal((5, 1, (Wood, 1)), (PlayerModel.GameData.Diamond, Count(Wood), ball.Data.stockDataList.Select(held => (held.id, held.count)).Single()));
        // With the board full a second tap gives nothing, returns false and sends no further
        // event.
        Assert.False(MapMgr.ClickTrophyBall(ball));
        var release = Assert.IsType<Network.UpdateFloatingEvent>(Assert.Single(Sent));
        Assert.Equal((false, 1), (release.Delete, release.AddObject.Count));
    }

    [Fact]
    public void A_miracle_keeps_the_part_of_its_gift_that_finds_no_room()
    {
        Open("________", "________", "________", "________");
        MapObject miracle = Put(TimedMiracle, 0, 0);
        // Fills all free cells but one. The list is copied first, so that changes to it while
        // objects are added cannot disturb the loop.
        foreach (MapGrid free in Loader.emptyGridList.Skip(1).ToList()) MapMgr.AddEntity(free, Pebble);
        Settle();
        // The charging time has not run out yet, so this call must do nothing.
        MapMgr.ReceiveBranchMiracleReward(miracle);
        Assert.Empty(Sent);
        miracle.Data.RestartBranchMiracleOutPutTimer(1);
        Settle();
        // Events sent up to here are counted and skipped, so that only the claim itself is
        // examined.
        int reports = Sent.Count;
        for (int i = 0; i < 2; i++) MapMgr.ReceiveBranchMiracleReward(miracle);
        // One gift takes the last cell and one stays in stock; the second call neither places nor
        // reports anything.
        Assert.Equal((1, 1), (Count(MiracleGift), miracle.Data.stockDataList.Single().count));
        var claim = Assert.IsType<Network.ReceiveMiracleChargingRewardEvent>(Assert.Single(Sent.Skip(reports)));
        Assert.Equal((1, 1u), (claim.AddObject.Count, claim.Stock[MiracleGift]));
        Assert.False(miracle.Data.IsCanReveiveBranchMiracleReward());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_repaired_trading_post_stands_there_whether_or_not_the_player_waits(bool leaves)
    {
        Open("________", "________", "________", "________", "________");
        MapObject ruin = Put(PostRuin, 1, 1);
        int number = ruin.Data.OnlyID;
        MapMgr.RepairCommodityExchangeRuins(ruin);
        MapObject post = At(1, 1)!;
        // The new body stays hidden while the repair is shown, though its number and cell are
        // already final.
        Assert.Equal((PostRuin + 1, number, false), (post.Data.Id, post.Data.OnlyID, post.Object.Active));
        // Leaving must end the show at once: the post becomes visible and no animated copy
        // remains.
        if (leaves) Loader.UnbindFromMapMgr();
        else Settle();
        Assert.True(post.Object.Active);
        Assert.Empty(MapMgr.animeCopyObjectList);
    }

    [Fact]
    public void Death_takes_an_object_at_once_and_is_reported()
    {
        Open("____", "____");
        MapObject old = Put(Pebble, 1, 1);
        MapMgr.SurvivalTimerOverHandler(old.Data);
        // Checked before time moves on, because the cell must not wait for an animation.
        Assert.Null(At(1, 1));
        Assert.Equal((uint)Pebble, Assert.IsType<Network.DieOutObjectEvent>(Assert.Single(Sent)).Object.Id);
        Settle();
        AssertAllInPlace();
    }
}
