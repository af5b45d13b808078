/*
 * Brings the player's board and currencies in line with what the game reports about gathering.
 * Harvest repeats the roll from the reported seed, uses up a charge, stores or places what came
 * out and books the cost; Refill sets the charges anew. Both find the place by its coordinate on
 * the board.
 */
using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>Places that are gathered from for action points.</summary>
sealed class Harvests : IFeature
{
    public void Register(CommandTable on)
    {
        on.Report<Network.CollectObjectEvent>(CollectObject, Harvest);
        on.Report<Network.CollectChargeFinishEvent>(CollectChargeFinish, Refill);
    }

    static void Harvest(Player player, Network.CollectObjectEvent harvest)
    {
        Data.MapObjectData place = player.Board.Need(harvest.Coordinate);
        place.Collect ??= new Data.CollectData();
        // Must come before the charge is used up, because the roll depends on the count: with 3
        // left it rolls with 3, then 2 are stored.
        List<Article>? output = player.Repeat(harvest.RandSeed, roller => roller.NormalCollectOutput((int)place.Id, place.Collect.Count).Output);
        if (place.Collect.Count > 0) place.Collect.Count--;
        place.Collect.Time = Player.Seconds(harvest.CollectEndTime);
        // What lay there before was cleared away first, or there would have been no harvest.
        place.Stock = null;
        Player.Store(place, harvest.StockOutput);
        if (harvest.IsDestroy) player.Board.Take(harvest.Coordinate);
        player.Place(harvest.DestroyOutput);
        player.Place(harvest.GridOutput);
        // Currencies stand in no report.
        foreach (Article article in output ?? [])
            if (CreditedSupplies.Has(article.id)) player.Change((Data.Variable)article.id, article.count);
        // The cap keeps the cast from overflowing into a negative number, which would turn the
        // cost into a gain.
        if (harvest.Cost is { } cost) player.Change(cost.Variable, -(int)Math.Min(cost.Count, int.MaxValue), at: Player.Seconds(harvest.CollectTime));
    }

    static void Refill(Player player, Network.CollectChargeFinishEvent refill)
    {
        // Replaces the whole record, so the time of the last harvest goes too.
        foreach (Network.CollectChargeFinishData charged in refill.List)
            player.Board.Need(charged.Coordinate).Collect = new Data.CollectData { Count = charged.ChargeTimes };
    }
}
