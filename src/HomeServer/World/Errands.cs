using Google.Protobuf;

namespace Ravok.HomeServer;

/// <summary>A kind of thing that neighbours do a little later; the message says what it is about. The name stands in saves.</summary>
public sealed record Errand<T>(string Name) where T : class, IMessage<T>, new();

/// <summary>What the neighbours have yet to do, in the order in which it is due.</summary>
static class Errands
{
    const int Soonest = 5, Latest = 40;

    /// <summary>A key is the second, and below it a number for those of the same second.</summary>
    const int OrderBits = 20;

    static readonly KeptMany<Saved.Errand> waiting = new("errands");

    public static string Name => waiting.Name;

    /// <summary>The key of the same errand, so many days earlier.</summary>
    public static long Earlier(long key, long days) => key - (days * Weeks.Day << OrderBits);

    public static void Add(Player neighbour, string kind, IMessage about, int? seconds)
    {
        World world = neighbour.World;
        long key = (world.Now + Math.Max(1, seconds ?? world.Random.Next(Soonest, Latest + 1))) << OrderBits;
        while (waiting.Of(world).Contains(key)) key++;
        waiting.Of(world).Put(key, new() { Kind = kind, Neighbour = neighbour.Id, About = about.ToByteString() });
    }

    /// <summary>Each in a transaction of its own. One that fails is given up, or it would fail every second.</summary>
    public static void RunDue(World world)
    {
        Shelf<Saved.Errand> shelf = waiting.Of(world);
        if (shelf.Count == 0) return;
        foreach (long key in shelf.Keys.TakeWhile(key => key >> OrderBits <= world.Now))
        {
            world.TryChange("A neighbour's errand", () =>
            {
                Saved.Errand errand = shelf.Find(key)!;
                shelf.Remove(key);
                if (world.Players.Find(errand.Neighbour) is { } neighbour) world.Moments.Errands[errand.Kind](neighbour, errand.About.ToByteArray());
            });
            if (shelf.Contains(key)) world.TryChange("Giving up an errand", () => shelf.Remove(key));
        }
    }
}
