/*
 * Books what the game reports as released from objects on the board, from balls and from battle
 * chests. Release and ReleaseBall first reduce the holder's stock through TakeOut or by removing
 * entries, credit currencies by what that stock held, and then place the reported objects. A chest
 * is removed before its contents are placed, so a second claim on it only logs a fault.
 */
using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>What objects and trophy balls hold and let go. Reports name what was set down; the currencies are counted here.</summary>
sealed class Stocks : IFeature
{
    const uint GoldOverflow = 600115;

    public void Register(CommandTable on)
    {
        on.Report<Network.ReleaseObjectStockEvent>(ReleaseObjectStock, Release);
        on.Report<Network.UpdateFloatingEvent>(UpdateFloating, ReleaseBall);
        on.Report(ReceivePlunderBox, (Player player, Network.ReceivePlunderBoxEvent claim) =>
        {
            if (player.Chests.Remove(claim.Id)) player.Place(claim.AddObject);
            else player.World.Fault($"Player {player.Id} has no battle chest {claim.Id}.");
        });
    }

    static void Release(Player player, Network.ReleaseObjectStockEvent release)
    {
        Data.MapObjectData holder = player.Board.Need(release.Coordinate);
        // A holder without stock gets an empty one here, so no currency can be credited from it.
        IDictionary<uint, uint> stock = holder.Stock?.Data ?? [];
        foreach (Network.ObjectInfo placed in release.AddObject) TakeOut(stock, placed.Object.Id, 1);
        DesignTables tables = player.World.Tables;
        if (holder.Id == GoldOverflow || tables.Need<MapObjectTableData>((int)holder.Id).objectIdentification == (int)Config.ObjectIdentification.BlindBox)
        {
            // These let go bit by bit, one currency at most.
            if (release.Material is { } paid && TakeOut(stock, (uint)paid.Variable, paid.Count)) player.Gain(paid, capped: true);
        }
        else if (release.AddObject.Count > 0 || release.Material is not null)
        {
            // Only holders found in neither the tap nor the harvest table have their gain capped.
            bool capped = tables.Get<TapEventTableData>((int)holder.Id) is null && tables.Get<HarvestEventTableData>((int)holder.Id) is null;
            // The whole held count is credited, whatever amount the report names. The keys are
            // copied first because the loop removes entries.
            foreach (uint id in stock.Keys.Where(id => CreditedSupplies.Has((int)id)).ToArray())
                if (stock.Remove(id, out uint count)) player.Gain(new Data.Material { Variable = (Data.Variable)id, Count = count }, capped);
        }

        if (stock.Count == 0) holder.Stock = null;
        // The holder leaves before anything is placed, so its own cell is free for the output.
        if (release.RemoveObj) player.Board.Take(release.Coordinate);
        player.Place(release.DestroyOutput);
        player.Place(release.AddObject);
    }

    /// <summary>A ball is emptied in order, up to the first thing that finds no room.</summary>
    static void ReleaseBall(Player player, Network.UpdateFloatingEvent release)
    {
        if (player.Balls.TryGetValue(release.OnlyId, out Data.AirStorageItem? ball))
        {
            // Objects and monsters are counted together by id, to be matched against the ball's
            // entries.
            Dictionary<uint, uint> placed = [];
            foreach (Network.ObjectInfo info in release.AddObject) Player.Stack(placed, info.Object.Id, 1);
            foreach (Data.AddSingleMonster added in release.AddMonster) Player.Stack(placed, added.Monster.MonsterId, 1);
            foreach ((uint id, uint count) in ball.List.ToArray())
            {
                // Supplies need no room, so they are credited in full and never stop the loop.
                if (Player.IsSupply(id))
                {
                    ball.List.Remove(id);
                    player.Gain(new Data.Material { Variable = (Data.Variable)id, Count = count });
                    continue;
                }

                // With 3 held and 2 reported, 2 are taken, 1 stays and the loop ends; later
                // entries remain in the ball, supplies included.
                uint set = Math.Min(placed.GetValueOrDefault(id), count);
                TakeOut(ball.List, id, set);
                if (set < count) break;
            }

            if (release.Delete) player.Balls.Remove(release.OnlyId);
        }

        player.Place(release.AddObject);
        player.Add(release.AddMonster);
    }

    /// <summary>
    /// Takes all or nothing: from 5 held, 2 leaves 3, 5 removes the entry, and 6 returns false and
    /// changes nothing. Removing used-up entries lets Release recognise an empty stock by its
    /// count.
    /// </summary>
    static bool TakeOut(IDictionary<uint, uint> stock, uint id, uint count)
    {
        if (!stock.TryGetValue(id, out uint held) || held < count) return false;
        if (held == count) stock.Remove(id);
        else stock[id] = held - count;
        return true;
    }
}
