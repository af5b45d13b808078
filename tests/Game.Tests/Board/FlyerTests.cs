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
        Assert.NotEqual(0, PlayerModel.GameData.Gold);
        Assert.Equal(PlayerModel.GameData.Gold, Sent.OfType<Network.TapFlyObjectEvent>().Single().Reward.Sum(paid => paid.Count));
    }
}
