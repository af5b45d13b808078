using Ravok.Wire;

namespace Ravok.HomeServer;

/// <summary>Where a game finds the parts of this server.</summary>
/// <param name="World">Stays the same when the others change.</param>
public sealed record ServerAddresses(string World, string Web, string Game, string Chat);

/// <summary>
/// What all handlers share: tables, clock, chance and players. Handlers run one at a time, under the world's lock; each takes
/// microseconds.
/// </summary>
public sealed partial class World : Keeper, IDisposable
{
    readonly SaveFolder folder;
    readonly Lazy<LootBook> loot;
    readonly Lazy<MapObjectIndex> objects;
    readonly Lazy<HashSet<int>> handbook;

    readonly Lazy<MapRawData> village;
    readonly Lazy<MapRawData> defence;

    long hourOfCopy;

    internal World(ServerOptions options, Moments moments)
    {
        (Options, Moments) = (options, moments);
        Random = new(options.Seed ?? FreshSeed());
        Content = new ContentText(options);
        Tables = new DesignTables { Source = Content.Table, Faulty = options.Log, Unreadable = options.Log };
        loot = new(() => new LootBook(Tables) { Fault = options.Log });
        objects = new(() => new MapObjectIndex(Tables.All<MapObjectTableData>()));
        handbook = new(() => [.. Tables.All<ItemTypeTableData>().Where(type => type.handbookType <= 4).SelectMany(type => type.allItemList)]);
        village = new(() => MapRawData.Read(Content.Map("Base_Camp")));
        defence = new(() => MapRawData.Read(Content.Map("Defensive_Camp")));
        folder = new SaveFolder(options);
        Clock = new SteadyClock(options.Clock, Homecoming.Open(folder, options));
        Ledger = new Ledger(this, folder.Database);
        Players = new Players(this);
        hourOfCopy = Hour(folder.Database.Head.Clock.Milliseconds / 1000);
    }

    public ServerOptions Options { get; }

    public ContentText Content { get; }

    public DesignTables Tables { get; }

    public LootBook Loot => loot.Value;

    public MapObjectIndex Objects => objects.Value;

    /// <summary>Objects that have a page in the handbook.</summary>
    public IReadOnlySet<int> Handbook => handbook.Value;

    /// <summary>What lies in every village before its player comes.</summary>
    public MapRawData Village => village.Value;

    /// <inheritdoc cref="Village"/>
    public MapRawData DefenceBase => defence.Value;

    public Players Players { get; }

    /// <summary>What happened to the save before this start; null when it was whole.</summary>
    public Rescue? Rescue => folder.Rescue;

    /// <summary>Chance for everything that the server alone decides.</summary>
    public Random Random { get; private set; }

    public ServerAddresses Addresses { get; set; } = new("", "", "", "");

    public Encoder Encoder { get; } = new();

    /// <summary>Nothing can be saved any more, so nothing is answered.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>Seconds since 1970, UTC. Every timer goes by this and no other clock: it never goes back.</summary>
    public long Now => NowMilliseconds / 1000;

    public long NowMilliseconds => Clock.Reading.Milliseconds;

    /// <summary>Seconds by which days begin earlier than in UTC.</summary>
    public int ZoneOffset => OffsetAt(Options.Clock.GetUtcNow());

    /// <summary>The second in which the next day begins.</summary>
    public long EndOfDay => Now + 86400 - Mod(Now + ZoneOffset, 86400);

    internal Moments Moments { get; }

    internal SteadyClock Clock { get; }

    internal override uint Owner => 0;

    internal override Ledger Ledger { get; }

    /// <summary>The number of the day in which a second lies, by the clocks of its own season.</summary>
    public long Day(long second) => (second + OffsetAt(DateTimeOffset.FromUnixTimeMilliseconds(second * 1000 - Clock.Reading.Lead))) / 86400;

    /// <summary>
    /// Whether a past moment belongs to the day of another. Games date the past by today's clocks. Where these have changed since, only what is
    /// one day in both ways counts as one, so that nobody is refused what his game offers him.
    /// </summary>
    public bool IsOneDay(long past, long now) => Day(past) == Day(now) && (past + ZoneOffset) / 86400 == (now + ZoneOffset) / 86400;

    /// <summary>A past moment as a game must be told it, lest it takes yesterday's last hour for today's first.</summary>
    public long ForGame(long past) => past >= EndOfDay - 86400 && !IsOneDay(past, Now) ? EndOfDay - 86401 : past;

    public void Log(string text) => Options.Log(text);

    /// <summary>For what should never happen: a handler that fails or is missing, a game that knows another village.</summary>
    public void Fault(string text) => (Options.Fault ?? Options.Log)(text);

    /// <summary>A whole number of the range, both ends included.</summary>
    public int Draw(Range? range) => range is null ? 0 : Random.Next((int)range.min, Math.Max((int)range.min, (int)range.max) + 1);

    /// <summary>One of the rows, more often a heavy one than a light one; null when there is none.</summary>
    public T? Pick<T>(IReadOnlyList<T> rows, Func<T, int> weight) where T : class
    {
        if (rows.Count == 0) return null;
        long left = Random.NextInt64(Math.Max(1, rows.Sum(row => (long)Math.Max(0, weight(row)))));
        return rows.FirstOrDefault(row => (left -= Math.Max(0, weight(row))) < 0) ?? rows[^1];
    }

#pragma warning disable RS0030 // All other chance comes from a seed, so that a script can repeat.
    internal static int FreshSeed() => System.Random.Shared.Next();
#pragma warning restore RS0030

    /// <summary>Does something with another chance than the world's own, so that it comes out the same each time.</summary>
    public void WithChance(Random chance, Action act)
    {
        (Random own, Random) = (Random, chance);
        try
        {
            act();
        }
        finally
        {
            Random = own;
        }
    }

    /// <summary>Runs the routines and errands that are due, and keeps a copy of the save for each hour of play.</summary>
    public void Tick()
    {
        lock (this)
        {
            if (IsClosed) return;
            if (hourOfCopy != Hour(Now)) KeepCopy();
            foreach (Moments.Routine routine in Moments.Routines)
            {
                if (Now < routine.Due) continue;
                routine.Due = Now + routine.Seconds;
                TryChange("A routine", () => routine.Act(this));
            }

            Errands.RunDue(this);
        }
    }

    /// <summary>Between transactions only.</summary>
    internal void KeepCopy()
    {
        hourOfCopy = Hour(Now);
        folder.Copy();
    }

    /// <summary>Reads what every login asks for.</summary>
    public void WarmUp()
    {
        lock (this) _ = (Village, DefenceBase, Loot, Handbook);
    }

    public void Dispose()
    {
        lock (this)
        {
            if (IsClosed) return;
            // The last minutes at the game count too, and their connections end only after the save is closed.
            foreach (Player player in Players.Online) TryChange("Counting the time at the game", () => player.Leave(player.Connection!));
            IsClosed = true;
            folder.Dispose();
        }
    }

    /// <summary>Counted like the days, so that each begins with a new one.</summary>
    long Hour(long second) => (second + ZoneOffset) / 3600;

    int OffsetAt(DateTimeOffset moment) => (int)Options.Clock.LocalTimeZone.GetUtcOffset(moment).TotalSeconds;

    static long Mod(long value, long by) => (value % by + by) % by;
}
