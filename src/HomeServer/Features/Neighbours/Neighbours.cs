namespace Ravok.HomeServer;

/// <summary>The players whom the computer plays. Each is a <see cref="Player"/> like any other; this is where features find them.</summary>
public static class Neighbours
{
    public const int Count = 200;
    public const uint FirstId = 9_000_001;

    /// <summary>Scripts meet the same people each time.</summary>
    const int DevelopersSeed = 1;

    internal static readonly Kept<Saved.Neighbourhood> Hood = new("neighbourhood");

    /// <summary>In the order of their numbers, which says nothing about their strength.</summary>
    public static IReadOnlyList<Player> All(World world) => [.. Enumerable.Range(0, Count).Select(index => world.Players.Find(FirstId + (uint)index)!)];

    /// <summary>The neighbours from the one most like a player of this level to the least; among equals the trophies decide.</summary>
    public static IEnumerable<Player> Near(World world, int level, int trophies = 0) =>
        All(world).OrderBy(other => Math.Abs(other.Level - level)).ThenBy(other => Math.Abs(other.Trophies - trophies));

    /// <summary>The same chance whenever this world is asked with the same words and numbers.</summary>
    public static Random Chance(World world, string purpose, params ReadOnlySpan<long> numbers) => new((int)(Dice.Mix(Of(world).Seed, purpose, numbers) >> 33));

    /// <summary>A short line for an occasion of the lines' table, in the listener's language; null when the table has none.</summary>
    /// <param name="values">For {0} and so on.</param>
    public static string? Line(Player listener, string occasion, params object[] values)
    {
        World world = listener.World;
        List<NeighbourLineTableData> fitting = [.. world.Tables.All<NeighbourLineTableData>().Where(line => line.occasion == occasion)];
        return world.Pick(fitting, _ => 1) is { } drawn ? string.Format(drawn.words[listener.Language.name], values) : null;
    }

    internal static bool Has(uint id) => id is >= FirstId and < FirstId + Count;

    /// <summary>Whoever asks first founds the neighbourhood.</summary>
    internal static Saved.Neighbourhood Of(World world)
    {
        if (Hood.Peek(world).Founded != 0) return Hood.Peek(world);
        int seed = world.Options.Seed ?? (world.Options.ForDevelopers ? DevelopersSeed : World.FreshSeed());
        world.Change(() =>
        {
            Hood.Set(world, new() { Seed = seed, Founded = world.Now, Lived = world.Now });
            world.AfterUndo(() =>
            {
                foreach (Player neighbour in All(world)) neighbour.Forget();
            });
        });
        return Hood.Peek(world);
    }
}
