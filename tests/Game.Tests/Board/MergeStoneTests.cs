/*
 * Drops a merge stone on a pair of pebbles, where a window asks before the stone is used up.
 * Agreeing merges all three, while refusing or closing the window leaves them unmerged, and the
 * events show which it was.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public class MergeStoneTests : PlayTest
{
    [Theory]
    [InlineData("okButton", true)]
    [InlineData("cancelButton", false)]
    [InlineData(null, false)]
    public void The_stone_stands_in_for_the_third_when_the_player_agrees(string? button, bool merges)
    {
        Open("_____", "_____");
        Put(Pebble, 0, 0);
        Put(Pebble, 1, 0);
        MapObject stone = Put(MergeStone, 4, 1);
        PickUp(stone);
        Carry(0, 0);
        LetGo(0, 0);
        ConfirmUseSyntheticStoneUI window = UIMgr.GetUI<ConfirmUseSyntheticStoneUI>(true)!;
        Loop.Advance(1);
        // Hiding the window without a button must count as a refusal, or the dropped stone would
        // be left without a cell.
        if (button is null) UIMgr.HideUI<ConfirmUseSyntheticStoneUI>();
        else Assert.True(PointerRouter.Click((button == "okButton" ? window.okButton : window.cancelButton).Object));
        Settle();

        Assert.Equal((merges ? 1 : 0, merges ? 0 : 2, merges ? 0 : 1), (Count(Stone), Count(Pebble), Count(MergeStone)));
        AssertAllInPlace();
        // A refusal is still reported, as a move, since the stone was dropped.
        Assert.IsType(merges ? typeof(Network.MergeObjectEvent) : typeof(Network.MoveObjectEvent), Assert.Single(Sent));
    }

    [Fact]
    public void A_player_who_leaves_without_an_answer_keeps_the_stone_where_it_was()
    {
        Open("_____", "_____");
        Put(Pebble, 0, 0);
        Put(Pebble, 1, 0);
        MapObject stone = Put(MergeStone, 4, 1);
        PickUp(stone);
        Carry(0, 0);
        LetGo(0, 0);
        // Clouds close over the village for a while before another board takes its place.
        GameMgr.CurrentState = GameState.DefensiveScene;
        UIMgr.HideAllUI();
        Settle();
        Assert.Equal(stone, At(4, 1));
        AssertAllInPlace();
        // Unlike a refusal, leaving puts the stone back on (4,1) and reports nothing.
        Assert.Empty(Sent);
    }
}
