namespace Ravok.HomeServer;

// What happened while the player was away.
public sealed partial class Player
{
    /// <summary>Brings everything up to date that moves with the clock, before the game reads it.</summary>
    internal void StartVisit()
    {
        long today = World.Day(World.Now);
        if (Extend.LoginDays == 0 || World.Day(lastVisit.Value.Timestamp) != today) Extend.LoginDays++;
        lastVisit.Value.Timestamp = World.Now;
        Extend.CumulativeOnlineTime = OnlineSeconds;
        Rest();
        // Every sequence that a roll may read has a place, those of newer tables too.
        foreach (FixedoutputTableData row in World.Tables.All<FixedoutputTableData>()) FixedOutputs.TryAdd((uint)row.id, 0);
        if (Shop.Ap.RefreshTime <= World.Now)
        {
            Shop.Ap.ApGift.Clear();
            Shop.Ap.RefreshTime = World.EndOfDay;
        }

        if (Shop.Resources is { } shop && shop.RefreshTime <= World.Now) ResourceShop.StartDay(this);
        if (Shop.Rand is null) TreasureShop.Draw(this, isPaid: false);

        if (Flights.RefreshTime <= World.Now)
        {
            Flights.Data.Clear();
            Flights.RefreshTime = World.EndOfDay;
        }
    }
}
