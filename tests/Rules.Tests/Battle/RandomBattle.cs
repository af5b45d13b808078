/*
 * Builds a repeatable battle from a seed and compares two runs of one step by step. Make takes its
 * draws from one Random in a fixed order, so adding, dropping or moving a draw changes the battles
 * that follow from each seed. Hashes records the state after each step of a fight on a given
 * stage, and Difference turns two such records into the time at which they part.
 */
using System.Numerics;
using static Ravok.Rules.Tests.BattleContent;

namespace Ravok.Rules.Tests;

/// <summary>A battle that nobody would plan: any creatures against buildings of any level, put down anywhere, the board's rim included.</summary>
sealed record RandomBattle(BattleSetup Setup, List<Deployment> Plan)
{
    public static RandomBattle Make(int seed)
    {
        Random random = new(seed);
        // Both come from the seed: at level 49 the grade starts from 8 plus 1 to 5 and is cut to
        // 11, at level 1 it is at least 2.
        int level = random.Next(1, 50), grade = Math.Clamp(level / 6 + random.Next(1, 6), 2, 11);
        Data.DefensiveData defence = new BaseMaker(Tables, Layout).Make(Strength.AtLevel(level), seed);
        Dictionary<uint, uint> gold = [];
        foreach (Data.Grid cell in defence.GridData.GridMap.Values.Where(cell => cell.Id != 0))
        {
            // Integer division drops the last two digits, so 410104 can become 410101 to 410110.
            uint other = cell.Id / 100 * 100 + (uint)random.Next(1, 11);
            // The new id is drawn even when it isn't used; it counts only for one cell in four and
            // only if the tables have its row.
            if (random.Next(4) == 0 && Tables.Get<MapObjectTableData>((int)other) is not null) cell.Id = other;
            if (defence.BuildingData.BuildingMap[cell.OnlyId].SentryMonster is { } sentry) sentry.Id = (uint)AnyCreature();
            // The nested draw favours small amounts: the bound is a power of two from 1 to 2^24,
            // and a bound of 1 gives 0.
            if (cell.Id / 100 is 4001 or 4101 or 4701 or 4702) gold[cell.OnlyId] = (uint)random.Next(1 << random.Next(25));
        }

        BattleSetup setup = new(defence, [.. Enumerable.Range(0, random.Next(1, 21)).Select(_ => AnyCreature())])
        {
            // Zero about half the time; AnyCreature still takes its draws then.
            AttackerReinforce = random.Next(2) * AnyCreature(),
            DefenderReinforce = random.Next(2) * AnyCreature(),
            Gold = gold,
            LotteryBuild = (int)gold.Keys.First(),
        };
        List<Deployment> plan = new RaidPlanner(Tables).Plan(setup, seed);
        // Odd seeds keep the planner's raid; even ones scatter it.
        for (int i = 0; i < plan.Count; i++)
            if (seed % 2 == 0) plan[i] = plan[i] with { Time = random.Next(30_000), Place = AnyPlace() };
        return new RandomBattle(setup, plan);

        int AnyCreature() => Tables.All<MonsterTableData>()[random.Next(Tables.All<MonsterTableData>().Count)].id / 100 * 100
            + Math.Clamp(grade + random.Next(-1, 2), 2, 11);

        Vector2 AnyPlace() => LogicBattleSystem.GetTheCenterPositionByGrid(AnyLine(Layout.width), AnyLine(Layout.height))
            + new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * LogicBattleSystem.halfGridWidth;

        // A quarter of the draws take the first deploy line and a quarter the last line, so the
        // rim comes up often.
        int AnyLine(int lines) => random.Next(4) switch { 0 => StoredBase.FirstDeployCell, 1 => lines - 1, _ => random.Next(lines) };
    }

    /// <summary>The hash after each step of whatever is fought.</summary>
    public static List<ulong> Hashes(OffstageBattle stage, Action fight, Action<BattleOutputDataPerFrame>? watch = null)
    {
        List<ulong> hashes = [];
        // Plain assignment drops a handler left on a reused stage; the hash is taken before watch
        // runs.
        stage.Stepped = _ => hashes.Add(stage.Logic.StateHash());
        stage.Stepped += watch;
        fight();
        stage.Stepped = null;
        return hashes;
    }

    /// <summary>Null when two runs have gone the same way.</summary>
    public static string? Difference(List<ulong> one, List<ulong> other) => one.SequenceEqual(other)
        ? null
        : $"the runs part at {one.Zip(other).TakeWhile(pair => pair.First == pair.Second).Count() * LogicBattleSystem.COMPUTE_DELTA_MILLISECOND} ms";
}
