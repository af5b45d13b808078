/*
 * Prints up to three reports on the computed neighbours: how they do as opponents, how a player's
 * base stands their raids, and what they cost in time and disk space. Each report works on a
 * Place, which is a village server with a temporary save and a clock that can be put forward. Time
 * passes by restarting: Start closes the running server, moves the clock and opens the same save
 * again. A World therefore serves only until the next Start, and callers have to go on with the
 * one it returns.
 */
using System.Diagnostics;
using Ravok.HomeServer;
using Ravok.HomeServerTests;
using Ravok.Rules;

namespace Ravok.Bench;

/// <summary>
/// What the neighbours are worth as opponents, and what they cost: <c>dotnet run -c Release --project bench -- neighbours [matches|raids|costs]</c>.
/// <see cref="StoredRaids"/> does the same for a village that has been played.
/// </summary>
static class NeighbourRun
{
    const int Battles = 30, BattlesADay = 10, Level = 25;

    static readonly int[] Levels = [4, 6, 9, 12, 15, 18, 22, 26, 30, 36, 46, 60];

    public static int? Run(string[] args)
    {
        // No further word runs all three reports. "raids" with a folder goes to StoredRaids alone,
        // since the pattern for Raided wants nothing after the word. Null means that the arguments
        // are meant for something else.
        if (args is not ["neighbours", .. var which] || which is not ([] or ["costs" or "matches" or "raids"] or ["raids", _])) return null;
        if (which is [] or ["costs"]) Costs();
        if (which is [] or ["matches"]) Opponents();
        if (which is [] or ["raids"]) Raided();
        if (which is ["raids", var folder]) StoredRaids.Tell(folder);
        return 0;
    }

    /// <summary>The strongest come late, so the table is made in a world that is a year old.</summary>
    static void Opponents()
    {
        using Place place = new();
        // The first start and tick give the save its beginning at today's date; the second start
        // then finds it 365 days older.
        place.Start(daysLater: 0).Tick();
        World world = place.Start(daysLater: 365);
        world.Tick();
        Console.WriteLine("\n| level | opponents | won | stars | gold kept by a base of half the power | the same | twice |\n|---|---|---|---|---|---|---|");
        foreach (int level in Levels)
        {
            (int Level, Data.DefensiveData Base)[] others = world.Change(
                () => Neighbours.Near(world, level).Take(6).Select(other => (other.Level, other.Defence)).ToArray());
            // The seed also picks the opponent: with six of them, 30 battles meet each five times.
            // The bases were copied to an array beforehand, because Attack calls this function
            // from several threads.
            BattleResult[] attacks = Attack(world, level, seed => others[seed % others.Length].Base);
            // The query is lazy, so these battles are fought only when the row is joined together
            // below. If on average 400 of 1,000 gold are looted, 60 % is kept.
            IEnumerable<string> kept =
                from share in new[] { 0.5, 1, 2 }
                let raids = Attack(world, level, seed => new BaseMaker(world.Tables, world.DefenceBase).Make((int)(Strength.AtLevel(level) * share), seed))
                select $"{100 - raids.Average(raid => 100.0 * raid.Score.lootedGold / raid.Score.maxGold):0} %";
            // A battle counts as won from one star on. The division is in whole numbers: 20 of 30
            // gives 66 %.
            Console.WriteLine($"| {level} | {others.Min(other => other.Level)} to {others.Max(other => other.Level)} "
                + $"| {attacks.Count(attack => attack.Stars > 0) * 100 / Battles} % "
                + $"| {attacks.Average(attack => attack.Stars):0.0} | {string.Join(" | ", kept)} |");
        }
    }

    /// <summary>The raids that a player suffers: on the lagging base of an account made with <c>--level</c>, and on one that is kept up.</summary>
    static void Raided()
    {
        Console.WriteLine("\n| level | lagging base: held | destroyed | base kept up: held | destroyed | neglected: held | destroyed |\n"
            + "|---|---|---|---|---|---|---|");
        foreach (int level in Levels.Where(level => level > 4))
        {
            using Place place = new(level);
            // The level is a setting of the whole server, so each level gets a world of its own.
            place.Start(daysLater: 0).Tick();
            World world = place.Start(daysLater: 365);
            world.Tick();
            using ScriptedPlayer account = new(() => place.Address);
            account.Login();
            Console.WriteLine(world.Change(() =>
            {
                Player player = world.Players.Find(account.UserId)!;
                BaseMaker maker = new(world.Tables, world.DefenceBase);
                Data.DefensiveData lagging = player.Defence, neglected = StoredRaids.Neglected(world, lagging);
                // The lagging and the neglected base are the same in each raid, while the one kept
                // up is made anew for each seed from the player's power.
                return $"| {level} | {StoredRaids.Suffer(player, _ => lagging)} "
                    + $"| {StoredRaids.Suffer(player, seed => maker.Make(player.Power, seed))} "
                    + $"| {StoredRaids.Suffer(player, _ => neglected)} |";
            }));
        }
    }

    /// <summary>Camp and mines hold the same gold each.</summary>
    static BattleResult[] Attack(World world, int level, Func<int, Data.DefensiveData> defence) =>
    [
        .. from seed in Enumerable.Range(0, Battles).AsParallel()
           let planner = new RaidPlanner(world.Tables)
           let stored = defence(seed)
           let stores = new StoredBase(world.Tables, stored).Defenders.Where(thing => thing.Kind is CombatUnitEnum.Basecamp or CombatUnitEnum.Resource)
           let setup = new BattleSetup(stored,
               planner.Army(level, Strength.AtLevel(level), seed)) { Gold = stores.ToDictionary(thing => (uint)thing.OnlyId, _ => 1000u) }
           select new OffstageBattle(world.Tables).Play(setup, planner.Plan(setup, seed)),
    ];

    static void Costs()
    {
        using Place place = new();
        World world = place.Start(daysLater: 0);
        Console.WriteLine($"founding, and the cards of all: {Time(() => world.Change(() => world.Players.ByTrophies)):0} ms (budget 100)");
        using ScriptedPlayer player = new(() => place.Address);
        player.Login();
        Console.WriteLine($"one neighbour's boards: {Time(() => world.Change(() => Neighbours.Near(world, 30).First().Defence)):0} ms");
        world.Change(() => new Raids().Settled(world.Players.Find(player.UserId)!, null!, new()));

        // Both figures include closing the server that still runs, because Start does that first.
        // It largely cancels out when the two are compared, which leaves the cost of the 30 days.
        double plain = Time(() => Return(0)), late = Time(() => Return(30));
        Console.WriteLine($"start and login: {plain:0} ms; after 30 days, with three raids: {late:0} ms (budget 300 more)");

        // The player's own battles are stood in for by copies of one a week: they leave as much behind.
        for (int week = 0; week < 52; week++)
        {
            // Each round restarts the server a week later, so the year is 52 × 7 = 364 days on top
            // of the 30 above.
            world = Return(7);
            world.Change(() =>
            {
                Player[] pair = [.. Neighbours.Near(world, Level).Take(2)];
                Data.BattlePlayback fought = Raids.Fight(pair[0], Matches.Against(pair[0], pair[1]), week).Playback;
                // Starts at 1 because the battle just fought is the first of the week's 70; 69
                // copies follow.
                for (int i = 1; i < 7 * BattlesADay; i++) Playbacks.Keep(world, fought.Clone());
            });
        }

        // Close stops the server before it reads the size, so nothing is being written any more.
        Console.WriteLine($"the save after a year with {BattlesADay} battles a day: {place.Close() / 1e6:0.0} MB (budget 20)");

        World Return(int days)
        {
            World again = place.Start(days);
            player.Login();
            return again;
        }
    }

    /// <summary>
    /// Counts only what the work does before it returns; the result itself is dropped.
    /// </summary>
    static double Time(Func<object> work)
    {
        long begun = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
    }

    /// <summary>A save, its server and its clock.</summary>
    sealed class Place(int level = Level) : TimeProvider, IDisposable
    {
        readonly string folder = Directory.CreateTempSubdirectory("ravok-bench-").FullName;
        VillageServer? server;
        /// <summary>
        /// The sum of all jumps so far. It only grows here, so the save sees no step back.
        /// </summary>
        TimeSpan ahead;

        /// <summary>
        /// Scripted players get this through a lambda, not as a fixed text, since each Start puts
        /// another server in place. Valid only while one runs.
        /// </summary>
        public string Address => server!.Address;

        /// <summary>
        /// Real time goes on beneath the jumps, so the clock also moves between two starts.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + ahead;

        public World Start(int daysLater)
        {
            // The old server has to let go of the folder before the next one opens it, and the
            // clock jumps while none is running.
            server?.Dispose();
            ahead += TimeSpan.FromDays(daysLater);
            server = VillageServer.Start(new()
            {
                DataFolder = folder,
                ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"),
                Clock = this,
                Seed = 1,
                StartLevel = level,
            });
            return server.World;
        }

        /// <summary>Gives the size of the save.</summary>
        public long Close()
        {
            // May be called twice, as when Costs closes the place and Dispose does so again: the
            // second call only reads the size. The save file has to exist, so a place must have
            // been started once.
            server?.Dispose();
            server = null;
            return new FileInfo(Path.Combine(folder, "world.db")).Length;
        }

        public void Dispose()
        {
            // The server goes first, since its files lie in the folder that is deleted next.
            Close();
            Directory.Delete(folder, recursive: true);
        }
    }
}
