/*
 * Checks that battles are sound and repeatable, and measures how fast the simulation runs. Run
 * picks the stored battles, the balance tables or the random battles; AreSound plays the random
 * ones in order on one stage and then replays them on several threads, gathering faults for Tell.
 * MeasureSpeed is the way in for the budgets: it times replays of ordinary battles and has
 * MeasureLargest look at single steps through Steps. An OffstageBattle carries the state of its
 * battle, so each thread needs its own.
 */
using System.Collections.Concurrent;
using Ravok.Rules;
using Ravok.Rules.Tests;
using static Ravok.Rules.Tests.BattleContent;

namespace Ravok.Bench;

/// <summary>
/// The simulation under load: <c>dotnet run -c Release --project bench -- battle [battles]</c>. Ends with 0 when every random battle is sound
/// and repeats itself, all that the tables hold has occurred, and the stored battles keep their hashes.
/// </summary>
static class BattleRun
{
    /// <summary>Null when the arguments ask for something else.</summary>
    public static int? Run(string[] args)
    {
        if (args is not ["battle", .. string[] rest] || rest is not (["stored"] or ["balance"]) && !Words.AreNumbers(rest, atMost: 1)) return null;
        if (rest is ["stored"]) return Tell([.. StoredBattles.Faults()]) ? 0 : 1;
        // "balance" skips the check and prints only the tables; otherwise a fault ends the run
        // with 1 before any table appears. Without a number, 1000 battles are fought.
        if (rest is not ["balance"] && !AreSound(rest.Length > 0 ? int.Parse(rest[0]) : 1000)) return 1;
        BattleBalance.Print();
        return 0;
    }

    public static IEnumerable<Row> MeasureSpeed()
    {
        const int count = 100;
        OffstageBattle stage = new(Tables);
        // ToList plays the battles here, before the clock starts, so that planning and first
        // playing are not counted.
        var battles = Enumerable.Range(0, count).Select(RandomBattle.Make).Select(made => (made.Setup, Result: stage.Play(made.Setup, made.Plan))).ToList();
        double start = ThreadClock.Milliseconds, fought = battles.Sum(battle => (double)stage.Replay(battle.Setup, battle.Result.Process).Time);
        // Battle milliseconds over thread milliseconds: 6,000,000 ms of battle replayed in 300 ms
        // make 20,000 × real time.
        double speed = fought / (ThreadClock.Milliseconds - start);
        (double slowest, long allocated) = MeasureLargest(stage);
        return
        [
            new("battle simulation on one core", $"{speed:N0} × real time", "10,000 ×", speed >= 10_000),
            new("slowest step of the largest battles", $"{slowest:0.00} ms", "0.5 ms", slowest <= 0.5),
            new("allocated in their steps without a new unit", $"{allocated} B", "0 B", allocated == 0),
        ];
    }

    static bool AreSound(int count)
    {
        // AsOrdered keeps each battle at the index of its seed, by which the later passes and the
        // messages find it.
        RandomBattle[] battles = [.. Enumerable.Range(0, count).AsParallel().AsOrdered().Select(RandomBattle.Make)];
        (OffstageBattle stage, BattleCensus census, ConcurrentQueue<string> faults) = (new(Tables), new(), new(StoredBattles.Faults()));
        var first = new (BattleResult Result, List<ulong> Hashes)[count];
        for (int seed = 0; seed < count; seed++)
        {
            (BattleSetup setup, List<Deployment> plan) = battles[seed];
            // Records the result and the hashes for the second pass, while the census notes what
            // occurs.
            Try(seed, () => first[seed].Hashes =
                RandomBattle.Hashes(stage, () => first[seed].Result = stage.Play(setup, plan), frame => census.Watch(stage.Logic, frame)));
        }

        // The second pass needs a result for each seed, and a battle that threw has left none. A
        // fault among the stored battles skips it too.
        if (faults.IsEmpty)
        {
            using ThreadLocal<OffstageBattle> stages = new(() => new OffstageBattle(Tables));
            Parallel.For(0, count, seed => Try(seed, () =>
            {
                List<ulong> again = RandomBattle.Hashes(stages.Value!, () => stages.Value!.Replay(battles[seed].Setup, first[seed].Result.Process));
                if (RandomBattle.Difference(first[seed].Hashes, again) is { } where) faults.Enqueue($"Battle {seed} on another thread: {where}");
                IReadOnlyList<Data.PVPItem> reports = first[seed].Result.Process;
                // Given the attacker's own reports, the judge has to arrive at the same sequence,
                // item by item.
                if (!stages.Value!.Judge(battles[seed].Setup, reports).Process.SequenceEqual(reports))
                    faults.Enqueue($"Battle {seed} would be settled otherwise");
            }));
        }

        foreach (string missing in census.MissingRules.Concat(census.MissingRows(Tables))) faults.Enqueue($"Never occurred: {missing}");
        return Tell([.. faults]);

        // Turns an exception into a fault of its seed, so that the other battles still run. The
        // second pass calls this from several threads at once, hence the concurrent queue.
        void Try(int seed, Action fight)
        {
            try { fight(); }
            catch (Exception fault) { faults.Enqueue($"Battle {seed}: {fault}"); }
        }
    }

    /// <summary>True when there is nothing to tell.</summary>
    static bool Tell(List<string> faults)
    {
        foreach (string fault in faults.Take(40)) Console.WriteLine(fault);
        Console.WriteLine($"{faults.Count} faults");
        return faults.Count == 0;
    }

    /// <summary>The fullest base of each style against the most soldiers that an army can have, all of whom have to walk up to what they hit.</summary>
    static (double Slowest, long Allocated) MeasureLargest(OffstageBattle stage)
    {
        const int runs = 5, grade = 7;
        // Of all monsters of that grade, the one with the most soldiers; the army then holds as
        // many of it as the highest battleField allows.
        int swarm = Tables.All<MonsterTableData>().Where(row => row.grade == grade).MaxBy(row => row.soldierNumber)!.id;
        int[] army = [.. Enumerable.Repeat(swarm, Tables.All<RoleLevelTableData>().Max(row => row.battleField))];
        (double slowest, long allocated) = (0, 0);
        foreach (BaseStyle style in Enum.GetValues<BaseStyle>())
        {
            BattleSetup setup = new(new BaseMaker(Tables, Layout).Make(1_000_000, 1, style), army) { AttackerReinforce = swarm, DefenderReinforce = swarm };
            IReadOnlyList<Data.PVPItem> process = stage.Play(setup, new RaidPlanner(Tables).Plan(setup, 1)).Process;

            // The least of several runs is what the step itself needs, without what the machine and growing pools have added.
            List<(double Time, long Bytes)>[] all = [.. Enumerable.Range(0, runs).Select(_ => Steps(stage, setup, process))];
            // Step 0 is left out: Steps begins with time and bytes at zero, so its first entry
            // holds the thread's totals up to then and not the cost of a step. The other indices
            // fit all runs because each replays the same process.
            IEnumerable<int> steps = Enumerable.Range(1, all[0].Count - 1);
            // A step that took 0.3, 0.2 and 0.9 ms counts as 0.2; the dearest step of all styles
            // is kept, whereas the bytes are added up.
            slowest = Math.Max(slowest, steps.Max(step => all.Min(run => run[step].Time)));
            allocated += steps.Sum(step => all.Min(run => run[step].Bytes));
        }

        return (slowest, allocated);
    }

    static List<(double Time, long Bytes)> Steps(OffstageBattle stage, BattleSetup setup, IReadOnlyList<Data.PVPItem> process)
    {
        List<(double, long)> steps = new(LogicBattleSystem.MAX_BATTLE_TIME / LogicBattleSystem.COMPUTE_DELTA_MILLISECOND + 1);
        (double time, long bytes, bool reinforced) = (0, 0, false);
        // Measures from the end of the previous call to the beginning of this one. The marks are
        // read again after the entry is added, which keeps the bookkeeping itself out of the next
        // step.
        stage.Stepped = frame =>
        {
            // Units also arrive when the defender's reinforcement is used, seen by its flag
            // differing from the step before. Such steps enter with 0 bytes but with their full
            // time.
            bool newUnits = frame.addAttackerUnits.Count + frame.addDefenderUnits.Count > 0 || reinforced != stage.Logic.OutputData.defensiveUsedReinforce;
            steps.Add((ThreadClock.Milliseconds - time, newUnits ? 0 : GC.GetAllocatedBytesForCurrentThread() - bytes));
            (time, bytes, reinforced) = (ThreadClock.Milliseconds, GC.GetAllocatedBytesForCurrentThread(), stage.Logic.OutputData.defensiveUsedReinforce);
        };
        stage.Replay(setup, process);
        // The stage is used again for the next style, whose first playing must not be recorded
        // here.
        stage.Stepped = null;
        return steps;
    }
}
