using System.Diagnostics;
using Ravok.GameTests;

namespace Ravok.Bench;

/// <summary>
/// A long random life in the village, with power cuts: <c>dotnet run --project bench -- life [operations] [seed] [grown or a level]</c>. After each
/// cut the game must be as it was.
/// </summary>
static class LifeRun
{
    const int Between = 500;

    /// <summary>Null when the arguments ask for something else.</summary>
    public static int? Run(string[] args)
    {
        if (args is not ["life", .. string[] rest] || !Words.AreNumbers(rest is [_, _, "grown"] ? rest[..2] : rest, atMost: 3)) return null;
        int operations = rest.Length > 0 ? int.Parse(rest[0]) : 10_000, seed = rest.Length > 1 ? int.Parse(rest[1]) : Random.Shared.Next();
        long start = Stopwatch.GetTimestamp();
        int level = rest is [_, _, var third] && int.TryParse(third, out int number) ? number : 1;
        using RandomVillager villager = new(seed, rest is [.., "grown"], Path.Combine(AppContext.BaseDirectory, "content"), level);
        int played = 0;
        while (played < operations && villager.Faults.Count == 0)
        {
            villager.Play(Between);
            played += Between;
            villager.Restart(isRaided: played / Between % 2 == 0);
        }

        Console.WriteLine(
            $"Seed {seed}: {played} operations in {Stopwatch.GetElapsedTime(start).TotalSeconds:0} "
            + $"s, {villager.Faults.Count} faults, digest {villager.Digest:x8}");
        Console.WriteLine(string.Join(", ", villager.Done.OrderByDescending(done => done.Value).Select(done => $"{done.Key} {done.Value}")));
        Console.WriteLine($"A tap is answered in {villager.TapTime.Half:0.00} ms, 99 in 100 within {villager.TapTime.Most:0.00} ms");
        foreach (string fault in villager.Faults.Take(40)) Console.WriteLine(fault);
        return villager.Faults.Count == 0 ? 0 : 1;
    }
}
