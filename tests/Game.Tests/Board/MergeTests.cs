/*
 * Plays merges from the drop to the report: which cells form a group, how many objects come out,
 * what stays over and what the server is told. Most tests put pebbles or eggs on an open meadow,
 * drag one onto another and let the board settle. Others stop halfway, because a merge outlives
 * the drop and must survive cancelled animations and a board that is left.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public class MergeTests : PlayTest
{
    /// <summary>
    /// Twelve cells wide, so that the longest row of the group test, eleven pebbles, fits.
    /// </summary>
    static readonly string[] meadow = [.. Enumerable.Repeat("____________", 6)];

    [Theory]
    [InlineData(3, 1, 0)]
    [InlineData(4, 1, 1)]
    [InlineData(5, 2, 0)]
    [InlineData(7, 2, 1)]
    [InlineData(12, 4, 1)]
    public void A_group_merges_and_leaves_what_is_over(int group, int outputs, int kept)
    {
        Open(meadow);
        // The dropped pebble is the last of the group, so one fewer lies in the row. It starts on
        // (5,5), too far away to belong to it before the drop.
        for (int x = 0; x < group - 1; x++) Put(Pebble, x, 2);
        MapObject dropped = Put(Pebble, 5, 5);
        Drag(dropped, 0, 2);

        // Three pebbles give one stone and five give two. So 7 goes as 3 + 3 with one over, and 12
        // as 5 + 3 + 3 = 11, which gives 2 + 1 + 1 = 4 stones with one over.
        Assert.Equal((outputs, kept), (Count(Stone), Count(Pebble)));
        Assert.Equal(kept == 1, dropped.Data is not null);   // the one in the player's hand stays
        AssertAllInPlace();
        var merge = Assert.IsType<Network.MergeObjectEvent>(Assert.Single(Sent));
        Assert.Equal((group - kept, outputs, kept), (merge.RemoveList.Count, merge.AddObject.Count, merge.MoveList.Count));
        // A kind seen for the first time brings experience of its own, which the merge event
        // leaves out, so it is added before comparing with the player's total.
        int learnt = ((int[])[Pebble, Stone]).Where(MuseumModel.IsUnlocked).Sum(id => TableDataMgr.GetSingleMapObjectTableData(id)!.handBookExp);
        Assert.Equal(PlayerModel.GameData.Exp, (int)merge.AddExp + learnt);
        Assert.All(merge.AddObject,
            added => Assert.Equal((int)added.Object.OnlyId, At((int)added.Coordinate.Coordinate.X, (int)added.Coordinate.Coordinate.Y)?.Data.OnlyID));
    }

    /// <summary>Letters are pebbles, "s" a stone, "W" a tree trunk that no one moves; the pebble "d" is dropped on the cell of "t".</summary>
    [Theory]
    [InlineData("the village wants a drop right on a pebble", false, "dpp.", 3)]
    [InlineData("one alone is no group", false, "d..p", 3)]
    [InlineData("corners do not join", false, "d.p.\n...p", 2)]
    [InlineData("two in a row below the drop", true, "d.pp", 2)]
    public void Only_neighbours_of_a_kind_form_a_group(string because, bool merges, string rows, int target)
    {
        Open(meadow);
        MapObject dropped = null!;
        string[] lines = rows.Split('\n');
        for (int y = 0; y < lines.Length; y++)
        {
            for (int x = 0; x < lines[y].Length; x++)
            {
                // Each character but '.' puts down a pebble. Here the first line is y 0, the other
                // way round from Open.
                if (lines[y][x] == '.') continue;
                MapObject pebble = Put(Pebble, x, y);
                if (lines[y][x] == 'd') dropped = pebble;
            }
        }

        // The target is a column of row 0. In "d.pp" the drop on (2,0) joins (3,0) and makes
        // three; in "dpp." the target (3,0) is empty, so the pair beside it does not count.
        Assert.True(merges == MapMgr.CheckCanMergeNoShowTip(dropped, MapMgr.GetMapGrid(target, 0)!), because);
    }

    [Fact]
    public void Strangers_below_a_merge_keep_their_cells()
    {
        Open(meadow);
        MapObject stranger = Put(Wood, 3, 3);
        Put(Sapling, 4, 3);
        Put(Pebble, 0, 0);
        MapObject dropped = Put(Pebble, 5, 0);
        Put(Pebble, 0, 1);
        Drag(dropped, 0, 0);
        Assert.Equal(new Point(3, 3), stranger.StaticPos);
        Assert.Equal(1, Count(Stone));
        AssertAllInPlace();
    }

    [Fact]
    public void Eggs_hatch()
    {
        Open(meadow);
        Put(Egg, 0, 0);
        Put(Egg, 0, 1);
        Drag(Put(Egg, 5, 5), 0, 0);
        Assert.Equal(0, Count(Egg));
        MapObject hatched = Assert.Single(MapMgr.GetMapObjectsById(Hatchling, false));
        Assert.True(hatched is { Object.Active: true, CurrentStatus: StatusName.Idle });
        // What hatches is reported as a monster, apart from the ordinary outputs.
        Assert.Single(((Network.MergeObjectEvent)Sent[0]).AddMonster);
    }

    [Fact]
    public void A_line_that_breaks_while_eggs_hatch_leaves_no_shell()
    {
        Open(meadow);
        Put(Egg, 0, 0);
        Put(Egg, 0, 1);
        MapObject held = Put(Egg, 5, 5);
        PickUp(held);
        Carry(0, 0);
        LetGo(0, 0);
        // Far enough into the hatching for the shell to be visible; the next line proves it, or
        // the final check would mean nothing.
        Loop.Advance(0.8f);
        Assert.NotNull(Shell());
        // Stops the animations before their end, so the shell must be put away by the cancelling
        // and not by a last step that never comes.
        Tweens.KillAll();
        AnimMgr.Clear();
        Assert.Null(Shell());

        static HatchingEgg? Shell() => PoolMgr.PoolRoot.Object.GetBelow<HatchingEgg>(includeInactive: false);
    }

    [Fact]
    public void Hovering_shows_the_group_and_leaving_it_lets_it_go()
    {
        Open(meadow);
        MapObject[] group = [Put(Pebble, 0, 0), Put(Pebble, 1, 0)];
        MapObject held = Put(Pebble, 5, 5);
        PickUp(held);
        Carry(0, 0);
        // The group reacts as soon as the held pebble is over it, before any time passes, and
        // falls back to idle just as promptly.
        Assert.All(group, member => Assert.Equal(StatusName.MergeAnimation, member.CurrentStatus));
        Loop.Advance(0.5f);
        Carry(3, 3);
        Assert.All(group, member => Assert.Equal(StatusName.Idle, member.CurrentStatus));
        LetGo(3, 3);
        Settle();
        Assert.Equal(held, At(3, 3));
        AssertAllInPlace();
    }

    [Fact]
    public void The_board_can_be_left_in_the_middle_of_a_merge()
    {
        Open(meadow);
        Put(Pebble, 0, 0);
        Put(Pebble, 0, 1);
        MapObject held = Put(Pebble, 5, 5);
        PickUp(held);
        Carry(0, 0);
        LetGo(0, 0);
        // Stops in the middle of the merge. Time then passes while the board is unbound, and after
        // binding again there must be exactly one stone, neither lost nor made twice.
        Loop.Advance(0.1f);
        Loader.UnbindFromMapMgr();
        Loop.Advance(0.2f);
        Loader.BindToMapMgr();
        Settle();
        Assert.Equal(1, Count(Stone));
        AssertAllInPlace();
    }
}
