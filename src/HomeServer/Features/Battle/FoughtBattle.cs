namespace Ravok.HomeServer;

/// <summary>A player's attack that has ended.</summary>
/// <param name="Avenged">The record that a revenge answers; empty for a match.</param>
/// <param name="Playback">Already stored under its id.</param>
public sealed record FoughtBattle(BattleType Type, Network.MatchCommonResponse Match, string Avenged, BattleResult Result, Data.BattlePlayback Playback)
{
    /// <summary>The game has reported what the rules forbid, or more than came of it.</summary>
    public bool IsForged { get; init; }
}

/// <summary>A feature that books what comes of a battle, on both sides. All of them run in one transaction, once for each battle.</summary>
public interface IBattleSettler : IFeature
{
    /// <param name="reply">Comes with the stars; trophies, rewards and chests are added here.</param>
    void Settled(Player attacker, FoughtBattle battle, Network.RequestEndFightResponse reply);
}
