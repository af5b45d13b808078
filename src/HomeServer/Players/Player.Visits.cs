namespace Ravok.HomeServer;

// What happened while the player was away.
public sealed partial class Player
{
    static readonly Kept<Saved.Date> day = new("day");

    bool isVisiting;

    /// <summary>The second of the last login, 0 before the first; while features catch up it is still the one before.</summary>
    public long LastVisit => lastVisit.Peek(this).Timestamp;

    /// <summary>Before each request: midnight may have passed. What a game repeats before its login is complete belongs to the old day.</summary>
    internal void KeepUp()
    {
        if (isVisiting) BeginDay();
    }

    /// <summary>Brings everything up to date that moves with the clock, before the game reads it.</summary>
    internal void StartVisit()
    {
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

        isVisiting = true;
        BeginDay();
        foreach (Action<Player> catchUp in World.Moments.Visits) catchUp(this);
        lastVisit.Of(this).Timestamp = World.Now;
        Homecoming.NotePlay(World);
    }

    void BeginDay()
    {
        long today = World.Day(World.Now);
        // Who has flown west since this morning is still in the same day.
        if (day.Peek(this).Day - today is 0 or 1) return;
        day.Of(this).Day = today;
        Extend.LoginDays++;
        foreach (Action<Player> begin in World.Moments.NewDays) begin(this);
    }
}
