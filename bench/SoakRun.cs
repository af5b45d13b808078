/*
 * Plays both sides of the run. As the parent it starts its own program again with "serve", lets a
 * soak cause faults against that server, and ends with 0 if no differences were found, otherwise
 * with 1. The soak gets a callback that kills the server and starts another on the same folder, so
 * the next one has only what was saved to go on with.
 */
using System.Diagnostics;
using Ravok.HomeServer;
using Ravok.HomeServerTests;
using Ravok.Rules.Tests;

namespace Ravok.Bench;

/// <summary>
/// A long run of faults against a home server in a process of its own, which is killed without warning:
/// <c>dotnet run --project bench -- soak [faults] [seed]</c>. With <c>soak-game</c> the game's own networking and storage play, and with
/// <c>soak-raids</c> two players raid each other.
/// </summary>
static class SoakRun
{
    const string Serve = "serve", Raids = "soak-raids";

    /// <summary>With mines, towers and traps.</summary>
    const int RaidersLevel = 14;

    /// <summary>Null when the arguments ask for something else.</summary>
    public static int? Run(string[] args)
    {
        switch (args)
        {
            case [Serve, string folder, string level]:
                using (VillageServer server = Start(folder, int.Parse(level)))
                {
                    // Spawn takes the first line of standard output for the address, so nothing
                    // may be printed there earlier.
                    Console.WriteLine(server.Address);
                    // Ends with whoever started it.
                    Console.In.ReadToEnd();
                }

                return 0;
            // For example, "soak 50 7" causes 50 faults with seed 7, "soak 50" draws a seed, and
            // "soak" alone causes 1,000.
            case ["soak" or "soak-game" or Raids, .. string[] numbers] when Words.AreNumbers(numbers, atMost: 2):
                return Faults(args[0], numbers.Length > 0 ? int.Parse(numbers[0]) : 1000,
                    numbers.Length > 1 ? int.Parse(numbers[1]) : Random.Shared.Next());
            default:
                return null;
        }
    }

    static int Faults(string kind, int faults, int seed)
    {
        string folder = Directory.CreateTempSubdirectory("ravok-soak-").FullName;
        int level = kind == Raids ? RaidersLevel : 1;
        (Process process, string address) = Spawn(folder, level);
        int kills = 0;
        try
        {
            using ScriptedPlayer scripted = new(() => address), friend = new(() => address);
            // The players get a delegate instead of a string because each new server may have
            // another address; it reads the variable that Kill assigns.
            ISoak soak = kind == Raids ? new Feud(BattleContent.Tables, scripted, friend, Kill, seed)
                : new Soak(kind == "soak-game" ? new GamePlayer(() => address, seed) : scripted, friend, Kill, seed);
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < faults && soak.Differences.Count == 0; i++) soak.Fault();
            Console.WriteLine($"Seed {seed}: {faults} faults, {kills} of them killed servers, {soak.Tally}, " +
                $"{Stopwatch.GetElapsedTime(start).TotalSeconds:0} s, {soak.Differences.Count} differences, " +
                $"{new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories).Sum(file => file.Length) / 1024} KiB saved");
            soak.Differences.ForEach(Console.WriteLine);
            return soak.Differences.Count == 0 ? 0 : 1;
        }
        finally
        {
            // This is the server that the last Kill has started, if there was one. It has to be
            // gone before its folder is deleted.
            process.Kill();
            process.WaitForExit();
            Directory.Delete(folder, recursive: true);
        }

        void Kill()
        {
            kills++;
            process.Kill();
            // Without this wait, the old and the new server could have the same folder open at
            // once.
            process.WaitForExit();
            process.Dispose();
            (process, address) = Spawn(folder, level);
        }
    }

    static (Process Process, string Address) Spawn(string folder, int level)
    {
        // The child reads its standard input to the end. That pipe closes when this process ends,
        // however it ends, so no server is left behind.
        ProcessStartInfo start = new(Environment.ProcessPath!, [Serve, folder, $"{level}"]) { RedirectStandardInput = true, RedirectStandardOutput = true };
        Process process = Process.Start(start)!;
        // Blocks until the address arrives; null means that the output closed without one.
        return (process, process.StandardOutput.ReadLine() ?? throw new InvalidOperationException("The server did not start"));
    }

    static VillageServer Start(string folder, int level) => VillageServer.Start(new ServerOptions
    {
        DataFolder = folder,
        ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"),
        StartLevel = level,
        ForDevelopers = true,
        MoreFeatures = [new Handovers(), new Windfall()],
        Log = text =>
        {
            // Standard error is not redirected by Spawn, so messages reach the console and cannot
            // be taken for the address.
            if (!text.Contains(Handovers.Excuse)) Console.Error.WriteLine(text);
        },
    });
}
