/*
 * Times 2,000 handovers, one after another, between two scripted players and a server on a
 * temporary folder. Each lasts from the giver's report until it has settled, and the 99th
 * percentile decides whether the row holds, not the median.
 */
using System.Diagnostics;
using Ravok.HomeServer;
using Ravok.HomeServerTests;

namespace Ravok.Bench;

/// <summary>What a command that changes two players costs, from the request to its receipt.</summary>
static class SaveWork
{
    const int Commands = 2000;

    public static Row Measure()
    {
        string folder = Directory.CreateTempSubdirectory("ravok-bench-").FullName;
        double[] times = new double[Commands];
        using (VillageServer server = VillageServer.Start(new()
        {
            DataFolder = folder,
            ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"),
            GrownAccounts = true,
            MoreFeatures = [new Handovers()],
        }))
        {
            using ScriptedPlayer giver = new(() => server.Address), taker = new(() => server.Address);
            giver.Login();
            taker.Login();
            taker.Hang();
            for (int i = 0; i < Commands; i++)
            {
                long begun = Stopwatch.GetTimestamp();
                giver.Report(Handovers.Command.Hand, Handovers.To(taker.UserId, 1));
                giver.Settle();
                times[i] = Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
            }
        }

        // Leaving the block has disposed first the players and then the server, so the folder goes
        // last.
        Directory.Delete(folder, recursive: true);
        Array.Sort(times);
        // Sorted ascending, index 1000 is the median, and index 1980 leaves 19 slower commands.
        return new("a command on the home server, flushed to the disk",
            $"{times[Commands / 2]:0.00} ms, 99 in 100 within {times[Commands * 99 / 100]:0.00} ms", "2 ms", times[Commands * 99 / 100] <= 2);
    }
}
