using System.Globalization;

namespace Ravok.HomeServer;

/// <summary>The world's battles as they can be watched again. Both sides' records name the same one.</summary>
public static class Playbacks
{
    /// <summary>Months of battles, and at some 13 kB each still a small save.</summary>
    const int Most = 800;

    static readonly KeptMany<Data.BattlePlayback> playbacks = new("playbacks");

    /// <summary>Who meets whom, before the first step.</summary>
    public static Data.BattlePlayback Begin(Player attacker, Network.MatchCommonResponse match, Data.BattleArrayData armies)
    {
        Data.DefensiveData defence = match.Defensive?.Clone() ?? new();
        defence.BattleArray = new() { MonsterId = match.DefendDonateSoldier };
        return new()
        {
            Attacker = attacker.Introduce(),
            Defender = match.Defender?.Clone(),
            AttackerArray = armies,
            DefensiveData = defence,
            PlunderableMap = { match.PlunderableMap },
        };
    }

    /// <summary>Gives the playback its id and stores it; the oldest ones make room.</summary>
    public static string Keep(World world, Data.BattlePlayback playback)
    {
        long key = world.NextNumber("playbacks");
        playback.Id = key.ToString(CultureInfo.InvariantCulture);
        playbacks.Of(world).Put(key, playback);
        playbacks.Of(world).KeepNewest(Most);
        return playback.Id;
    }

    public static Data.BattlePlayback? Find(World world, string id) =>
        long.TryParse(id, CultureInfo.InvariantCulture, out long key) ? playbacks.Of(world).Find(key) : null;
}
