/*
 * Checks the help that appears when the player does nothing for a while. Two neighbours and a
 * third elsewhere bring a hand that shows the drag, three scattered ones only an outline, and both
 * are kept in the map manager's tipList.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public class MergeHintTests : PlayTest
{
    const float Patience = 6;

    [Fact]
    public void After_a_while_a_hand_shows_the_nearest_third()
    {
        Open("_____", "_____", "_____");
        MapObject[] pebbles = [Put(Pebble, 0, 0), Put(Pebble, 4, 2), Put(Pebble, 0, 2), Put(Pebble, 1, 0)];
        Put(MergeStone, 3, 0);
        Loop.Advance(Patience);
        Assert.True(MapMgr.IsExistFingerDragTip);
        // The pair (0,0) and (1,0) comes first, then the third to drag: (0,2) is nearer than
        // (4,2). The merge stone is not suggested.
        Assert.Equal([pebbles[0], pebbles[3], pebbles[2]], MapMgr.tipList);

        // Whoever takes the third one needs no hand any more, unless he lets it go again. The merge ends the hint.
        PickUp(pebbles[2]);
        Assert.Null(MapMgr.tutorialFingerDrag);
        DragObjectMgr.Instance!.CancelOperation(null);
        Settle();
        Assert.NotNull(MapMgr.tutorialFingerDrag);
        PickUp(pebbles[2]);
        Carry(0, 0);
        LetGo(0, 0);
        Assert.Empty(MapMgr.tipList);
    }

    [Fact]
    public void Three_apart_are_outlined_until_two_stand_together()
    {
        Open("_____", "_____", "_____");
        MapObject[] pebbles = [Put(Pebble, 0, 0), Put(Pebble, 4, 0), Put(Pebble, 2, 2)];
        Loop.Advance(Patience);
        Assert.Equal((3, false), (MapMgr.tipList.Count, MapMgr.IsExistFingerDragTip));
        // This puts the second pebble beside the first, which makes the pair that the hand needs.
        Drag(pebbles[1], 1, 0);
        Loop.Advance(Patience);
        Assert.True(MapMgr.IsExistFingerDragTip);
    }

    [Fact]
    public void Players_who_know_the_game_get_none()
    {
        Open("_____");
        for (int x = 0; x < 3; x++) Put(Pebble, x, 0);
        // Three in a row would surely be hinted at, so only the level can explain the empty list.
        PlayerModel.LoadServerData(new() { Base = new() { Level = (uint)TableDataMgr.GetConstById(Config.Define.Level516) }, Game = new() });
        Loop.Advance(Patience);
        Assert.Empty(MapMgr.tipList);
    }
}
