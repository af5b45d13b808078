namespace Ravok.HomeServer;

/// <summary>What features do at the moments of a player's life. Each runs inside a transaction; features come in the order of their names.</summary>
public sealed class Moments
{
    internal List<Action<Player, int>> Growths { get; } = [];

    internal List<Action<Player>> NewDays { get; } = [];

    internal List<Action<Player>> Visits { get; } = [];

    internal List<Action<Player>> Deletions { get; } = [];

    internal List<Seed> Seeds { get; } = [];

    internal List<Routine> Routines { get; } = [];

    internal Dictionary<string, Action<Player, byte[]>> Errands { get; } = [];

    /// <summary>Makes a new account look as if it had been played up to a level; village, creatures and supplies are there by then.</summary>
    public void Grow(Action<Player, int> fill) => Growths.Add(fill);

    /// <summary>Once a day, however many have passed: at the day's first login, or before the first request after midnight.</summary>
    public void NewDay(Action<Player> begin) => NewDays.Add(begin);

    /// <summary>At each login, after <see cref="NewDay"/> and before the game reads anything: what happened while the player was away.</summary>
    public void Visit(Action<Player> catchUp) => Visits.Add(catchUp);

    /// <summary>An account is about to be deleted. Its own records go by themselves; what others keep of it is removed here.</summary>
    public void Deletion(Action<Player> forget) => Deletions.Add(forget);

    /// <summary>Players who exist without an account.</summary>
    public void Seeded(Seed seed) => Seeds.Add(seed);

    /// <summary>Again and again while the server runs, by the world's clock; turns that were missed are not made up for.</summary>
    public void Every(int seconds, Action<World> act) => Routines.Add(new(seconds, act));

    /// <summary>What a neighbour does when an errand of <see cref="Player.Later"/> is due. Much may have changed since: look again.</summary>
    public void Errand<T>(Errand<T> kind, Action<Player, T> act) where T : class, Google.Protobuf.IMessage<T>, new() =>
        Errands.Add(kind.Name, (neighbour, about) => act(neighbour, Wire.Messages.Parse<T>(about)));

    internal sealed record Routine(int Seconds, Action<World> Act)
    {
        public long Due { get; set; }
    }
}
