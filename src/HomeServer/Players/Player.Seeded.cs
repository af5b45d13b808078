namespace Ravok.HomeServer;

// Players without an account: what has not been saved of them is taken from a sketch.
public sealed partial class Player
{
    readonly Seed? seed;
    readonly bool isSketch;
    Player? sketch;
    Player? sketchWithBoards;

    /// <summary>Whether the computer plays this one.</summary>
    public bool IsSeeded => seed is not null;

    internal static string CardName => card.Name;

    internal static string BattlesName => battles.Name;

    /// <summary>The records that <see cref="RenewBelongings"/> drops.</summary>
    internal static string[] BelongingsNames => [material.Name, defence.Name, monsters.Name, handbook.Name];

    /// <summary>Has the seed asked again, after the commit, for all that was never changed: for players who grow with the days.</summary>
    public void Reseed() => World.AfterCommit(Forget);

    /// <summary>Drops all that was ever changed of a seeded player, with the commit.</summary>
    public void ResetToSeed()
    {
        if (!IsSeeded) throw new InvalidOperationException($"Player {Id} has no seed.");
        World.Ledger.Erase(Id);
        Reseed();
    }

    /// <summary>Supplies, base and creatures come from the seed again, after the commit.</summary>
    internal void RenewBelongings()
    {
        material.Drop(this);
        defence.Drop(this);
        monsters.Drop(this);
        handbook.Drop(this);
        Reseed();
    }

    internal override Keeper? OriginOf(string name)
    {
        if (seed is null || isSketch) return null;
        // Boards go on a sketch of their own, so that nothing which is done on the way shows in the other records.
        bool isBoard = name == Board.Name || name == land.Name || name == defence.Name || name == monsters.Name || name == handbook.Name;
        return isBoard ? sketchWithBoards ??= Sketch(seed.Fill + seed.FillBoards) : sketch ??= Sketch(seed.Fill);
    }

    Player Sketch(Action<Player> fill)
    {
        Player drawn = new(World, Id, seed, isSketch: true);
        World.WithChance(new Random((int)Id), () => fill(drawn));
        return drawn;
    }

    internal void Forget()
    {
        sketch = sketchWithBoards = null;
        Unload();
    }
}
