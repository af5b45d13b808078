/*
 * Takes the food off the board, then either puts a grown form in place of the fed object or adds
 * experience to it, and at last gives the player the reported gains. A grown form inherits the
 * stock and the timing of the old one.
 */
namespace Ravok.HomeServer;

/// <summary>Miracles and nests grow by what they are fed.</summary>
sealed class Feeding : IFeature
{
    public void Register(CommandTable on) => on.Report<Network.FeedObjectUpgradeEvent>(Cmd.GameSerCmd.FeedObjectUpgrade, Feed);

    static void Feed(Player player, Network.FeedObjectUpgradeEvent feeding)
    {
        if (feeding.Remove is { } food) player.Board.Take(food);
        // Held before the cell is emptied: its stock and clock are still needed for the grown
        // form.
        Data.MapObjectData fed = player.Board.Need(feeding.Coordinate);
        if (feeding.ReplaceObject is { Object: { } grown })
        {
            player.Board.Take(feeding.Coordinate);
            grown.Extend ??= new Data.ExtendData();
            grown.Extend.LastReceiveTime = KeepCharge(player, fed, (int)grown.Id);
            // What the report brings and what the old object held are stacked together, so nothing
            // stored is lost in the change.
            foreach ((uint id, uint count) in feeding.Stock.Concat(fed.Stock?.Data ?? []))
                Player.Stack((grown.Stock ??= new Data.MapData()).Data, id, count);
            player.Place(feeding.ReplaceObject);
        }
        else
        {
            fed.Extend ??= new Data.ExtendData();
            fed.Extend.Exp += feeding.Exp;
        }

        player.Gain(feeding.Ap);
        player.Gain(feeding.Material);
    }

    /// <summary>The next timed output comes when it would have come, though the new form may take another time for each.</summary>
    static long KeepCharge(Player player, Data.MapObjectData old, int grown)
    {
        // The clock is moved by the difference in charge time. Last output at 1,000,000 ms, 600 s
        // before and 400 s after: it becomes 1,200,000, and 400 s later is 1,600,000, as before.
        // If either form has no timed output, the result is 0.
        DesignTables tables = player.World.Tables;
        if (tables.Get<TimeEventTableData>((int)old.Id) is not { } before || tables.Get<TimeEventTableData>(grown) is not { } after) return 0;
        return (old.Extend?.LastReceiveTime ?? 0) + (before.chargeTime - after.chargeTime) * 1000L;
    }
}
