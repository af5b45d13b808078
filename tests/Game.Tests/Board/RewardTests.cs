/*
 * Checks what happens to items given to the player through ComUtil: gold goes to the account,
 * other items go to free cells, and what can't be placed comes back as a list. The constructor
 * leaves eight open cells and 900 gold under a limit of 1000, and the expected numbers follow from
 * that.
 */
using System.Numerics;
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.GameTests;

/// <summary>Where items go that the game gives away.</summary>
public sealed class RewardTests : BoardTest
{
    const int Gold = (int)Data.Variable.Money, Unknown = 999999;

    public RewardTests()
    {
        Open(
            "______",
            "__TTTT",
            "TTTTTT");
        PlayerModel.GameData.LoadGameDataFromServer(
            new() { Base = new() { Level = 1 }, Game = new() { Material = new() { Money = new() { Count = 900, Limit = 1000 } } } });
    }

    [Fact]
    public void What_finds_no_room_is_handed_back_and_gold_may_pass_its_ceiling()
    {
        Vector3 place = MapMgr.GetGridPostion_Center(0, 2);
        (List<MapObject> ground, _, List<Article> left, bool added) = ComUtil.AddMapObjectsToScene([new(Gold, 500), new(Wood, 10), new(Wood, 1)], place);
        // Eight of the ten pieces of wood fill the board, so 2 and the separate 1 come back
        // unmerged. Gold becomes 900 + 500 = 1400, past the limit.
        Assert.Equal((8, true, 1400), (ground.Count, added, PlayerModel.GameData.Gold));
        Assert.Equal([(Wood, 2), (Wood, 1)], left.Select(a => (a.id, a.count)));

        // What was handed back may be tried again as it is.
        (_, _, left, added) = ComUtil.AddMapObjectsToScene(left, place);
        Assert.Equal((2, false), (left.Count, added));
    }

    [Fact]
    public void An_unknown_item_stops_the_rest()
    {
        (List<MapObject> ground, _, List<Article> left, _) = ComUtil.AddMapObjectsToScene([new(Wood, 1), new(Unknown, 1), new(Wood, 1)], default);
        // Seven cells are still free, yet the wood after the unknown id comes back along with it.
        Assert.Equal((1, 2), (ground.Count, left.Count));
    }

    [Fact]
    public void Gold_stops_at_its_ceiling_when_the_game_gives_it_away()
    {
        // This call keeps to the limit: 900 + 500 ends at 1000.
        ComUtil.AddMapObjects([new(Gold, 500)], default, ignoreTrophy: true);
        Assert.Equal(1000, PlayerModel.GameData.Gold);
    }
}
