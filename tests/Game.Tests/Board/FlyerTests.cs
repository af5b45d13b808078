/*
 * Follows a flying object through a tap, which pays the player and is reported, and through a
 * drag, after which it must still fly on and vanish by itself.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>What drifts across the village.</summary>
public sealed class FlyerTests() : PlayTest((nameof(TapEventTableData), """
    [{"id":601301,"clickTimes":{"min":1,"max":1},"isDestroy":true,"outputCountA":{"min":3,"max":3},"outputA":[{"id":1,"weights":1}]}]
    """))
{
    const int Meteor = 601301;

    [Fact]
    public void The_server_is_told_of_the_currencies_that_a_flyer_gives()
    {
        Open("___");
        MapMgr.ClickFlyingObject(MapMgr.AddFlyingObject(default, Meteor, 2, 1));
        // Without this check the next one would also hold if the flyer gave nothing and reported
        // nothing.
        Assert.NotEqual(0, PlayerModel.GameData.Gold);
        Assert.Equal(PlayerModel.GameData.Gold, Sent.OfType<Network.TapFlyObjectEvent>().Single().Reward.Sum(paid => paid.Count));
    }

    [Fact]
    public void A_flyer_that_has_left_the_village_is_gone_also_after_a_drag()
    {
        Open("___");
        MapObject flyer = MapMgr.AddFlyingObject(MapMgr.GetGridPostion_Center(0, 0), Meteor, 2, 1);
        PickUp(flyer);
        Carry(2, 0);
        LetGo(2, 0);
        Loop.Advance(1);
        // One second after being let go the flyer is still listed and nothing was sent; given 120
        // more, it has left the list.
        Assert.Equal([flyer], MapMgr.flyingObjectList);
        Assert.Empty(Sent);
        Loop.Advance(120);
        Assert.Empty(MapMgr.flyingObjectList);
    }
}
