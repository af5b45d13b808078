namespace Ravok.HomeServer;

/// <summary>
/// How players are made who have no account. Both steps fill a sketch that is never saved, with the world's chance seeded by the player's
/// number. The player's records are copies of the sketch's until a handler changes one; only that one is saved, and counts from then on.
/// </summary>
/// <param name="Has">Whether there is such a player; numbers below <see cref="Players.FirstAccount"/> are free for them.</param>
/// <param name="Fill">Name, level, trophies, supplies: cheap, for it runs for everybody in a list.</param>
/// <param name="FillBoards">Follows when village, land, base, creatures or handbook are first asked for; only these five are taken from it.</param>
public sealed record Seed(Func<World, uint, bool> Has, Action<Player> Fill, Action<Player> FillBoards);
