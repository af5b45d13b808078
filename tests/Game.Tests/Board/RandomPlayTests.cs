/*
 * Plays 500 random turns on a small board and checks that the reports sent meanwhile lead to the
 * same board the player sees. The dictionary told plays the server's part: it maps a cell to the
 * id standing there and changes through Follow, which reads the reports and then deletes them.
 * Gifts and removals made directly through MapMgr are entered in told by hand, after Follow has
 * caught up. At the end the real board and told must match cell by cell.
 */
using Google.Protobuf;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public class RandomPlayTests : PlayTest
{
    /// <summary>
    /// Repeated ids raise their chance: a Pebble comes up three times in nine, an Egg once.
    /// </summary>
    static readonly int[] kinds = [Pebble, Pebble, Pebble, Wood, Wood, 110201, Egg, Sapling, MergeStone];

    /// <summary>A player in a hurry drags while earlier merges are still in the air. In the end the reports describe the very board that he sees.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_server_can_follow_whatever_the_player_does(int seed)
    {
        // The seed fixes the sequence of choices, so a failing case can be run again with the same
        // one.
        Random chance = new(seed);
        Open("T_______", "________", "________", "____.___", "________", "_______C");
        Dictionary<(uint, uint), uint> told = [];
        int merges = 0;
        // Counted so that the test can't pass on a run in which hardly anything merged.
        MapMgr.OneMergeCompleteCallBack += _ => merges++;
        for (int turn = 0; turn < 500; turn++)
        {
            // Gifts stop at three free cells, which leaves some room for moves.
            if (chance.Next(2) == 0 && Loader.emptyGridList.Where(grid => grid.Data.state == MapGridState.Unlocked).ToList() is { Count: > 3 } empty)
            {
                MapObject gift = MapMgr.AddEntity(empty[chance.Next(empty.Count)], kinds[chance.Next(kinds.Length)])!;
                // Earlier reports go in first. One of them may have vacated this very cell, and
                // taking it away after the gift is entered would meet the wrong id.
                Follow(told);
                told[((uint)gift.StaticPos.x, (uint)gift.StaticPos.y)] = (uint)gift.Data.Id;
            }

            List<MapObject> free = [.. MapMgr.EntityDict.Values.SelectMany(ofOneId => ofOneId.Values)
                .Where(o => o is { CanOperation: true, Object.Active: true })];
            if (free.Count == 0) continue;
            MapObject held = free[chance.Next(free.Count)];
            // Keeps the board from filling up. The object goes without a drag, so told must first
            // be current and then lose the same cell.
            if (free.Count > 30)
            {
                Follow(told);
                told.Remove(((uint)held.StaticPos.x, (uint)held.StaticPos.y));
                MapMgr.RemoveEntity(held);
                continue;
            }

            // Mostly he knows what he wants.
            Point target = free.Find(o => o != held && o.Data.Id == held.Data.Id)?.StaticPos ?? new(chance.Next(8), chance.Next(6));
            PickUp(held);
            // One to three stops on the way, up to one cell beyond each edge of the 8 by 6 board,
            // with a little time passing at each.
            for (int step = chance.Next(1, 4); step > 0; step--)
            {
                Carry(chance.Next(-1, 9), chance.Next(-1, 7));
                Loop.Advance(chance.NextSingle() * 0.2f);
            }

            Carry(target.x, target.y);
            // One drag in ten is cancelled in mid-air instead of ending with a release.
            if (chance.Next(10) == 0) DragObjectMgr.Instance!.CancelOperation(null);
            else LetGo(target.x, target.y);
            // Letting go may open a question about the merge stone. It is answered yes or no at
            // random, and a window still open after that is closed so that it can't block the next
            // turn.
            if (UIMgr.GetUI<ConfirmUseSyntheticStoneUI>(true) is { } window)
                PointerRouter.Click((chance.Next(2) == 0 ? window.okButton : window.cancelButton).Object);
            if (UIMgr.IsOpen<ConfirmUseSyntheticStoneUI>()) UIMgr.HideUI<ConfirmUseSyntheticStoneUI>();
            if (UIMgr.IsOpen<GainNewMiracleUICtrl>()) UIMgr.HideUI<GainNewMiracleUICtrl>();
            // At most 0.6 seconds, less than the two that Settle allows, so the next turn can
            // begin while objects are still moving.
            Loop.Advance(chance.NextSingle() * 0.6f);
        }

        Settle();
        Assert.True(merges > 25, $"only {merges} merges");
        AssertAllInPlace();
        Follow(told);
        // Both sides are sorted, as dictionaries promise no order.
        Assert.Equal(
            MapMgr.EntityDict.Values.SelectMany(ofOneId => ofOneId.Values).Select(o => ((uint)o.StaticPos.x, (uint)o.StaticPos.y, (uint)o.Data.Id)).Order(),
            told.Select(one => (one.Key.Item1, one.Key.Item2, one.Value)).Order());
        // Catches failures that were only written to the console and never reached the test.
        Assert.DoesNotContain(Console, line => line.StartsWith("Exception"));
    }

    /// <summary>As the server reads the reports: whatever leaves its cell does so before anything is set down.</summary>
    static void Follow(Dictionary<(uint, uint), uint> told)
    {
        foreach (IMessage report in Sent)
        {
            if (report is Network.MoveObjectEvent move) Move(move.MoveList);
            if (report is not Network.MergeObjectEvent merge) continue;
            // Within a merge the removed objects leave first, then the rest move, and the new ones
            // come last, since they may land on cells just vacated.
            foreach (Data.CoordinateData gone in merge.RemoveList) Take(gone);
            Move(merge.MoveList);
            foreach (Network.ObjectInfo added in merge.AddObject) Put(added.Coordinate);
        }

        // Reports already followed must not be applied a second time at the next call.
        LocalDBMgr.DeleteDataTable<InteractiveData>();

        void Move(IEnumerable<Network.MoveObject> moves)
        {
            // Two passes are needed when objects trade places: with A going from 1 to 2 and B from
            // 2 to 1, setting A down before B has left would find cell 2 taken.
            foreach (Network.MoveObject one in moves) Take(one.Before);
            foreach (Network.MoveObject one in moves) Put(one.After);
        }

        // The id must match too, so a report that names the right cell but the wrong object fails.
        void Take(Data.CoordinateData where) =>
            Assert.True(told.Remove((where.Coordinate.X, where.Coordinate.Y), out uint id) && id == where.Id, $"{where} was not there");

        void Put(Data.CoordinateData where) => Assert.True(told.TryAdd((where.Coordinate.X, where.Coordinate.Y), where.Id), $"{where} is taken");
    }
}
