namespace Ravok.HomeServer;

// Rolls that the game makes first. Its results count; they are repeated only to learn what a report leaves out.
public sealed partial class Player : IOutputProgress
{
    /// <summary>Other reports may slip in between a roll and its own, each of which uses up a number.</summary>
    const int Slipped = 12;

    bool IOutputProgress.IsUnlocked(int objectId) => Handbook.ContainsKey((uint)objectId);

    bool IOutputProgress.MapIsUnlock(int mapId) => Land.Land >= mapId;

    /// <summary>Repeats a roll and moves on the fixed sequences that it read.</summary>
    public T? Repeat<T>(long seed, Func<LootRoller, T> roll) => RepeatUntil(seed, 1, roll, _ => true);

    /// <summary>Repeats a roll whose number is known only roughly, until what comes out is what the game got; default when it never does.</summary>
    public T? RepeatUntil<T>(long seed, Func<LootRoller, T> roll, Predicate<T> isSame) => RepeatUntil(seed, Slipped, roll, isSame);

    T? RepeatUntil<T>(long seed, int tries, Func<LootRoller, T> roll, Predicate<T> isSame)
    {
        try
        {
            return RepeatAny(seed, tries, roll, isSame);
        }
        catch (Exception e) when (e is KeyNotFoundException or InvalidDataException)
        {
            // The report stands without its roll.
            World.Fault($"A roll of player {Id} could not be repeated: {e.Message}");
            return default;
        }
    }

    T? RepeatAny<T>(long seed, int tries, Func<LootRoller, T> roll, Predicate<T> isSame)
    {
        for (; tries > 0; tries--, seed -= 2)
        {
            Dictionary<int, int> places = FixedOutputs.ToDictionary(place => (int)place.Key, place => place.Value);
            T result = roll(
                new LootRoller(World.Loot, this, GoRandom.Random.New(seed), places) { GoldCeiling = (int)Material.Money.Limit, PlayerLevel = Level });
            if (!isSame(result)) continue;
            foreach ((int id, int place) in places) FixedOutputs[(uint)id] = place;
            return result;
        }

        return default;
    }
}
