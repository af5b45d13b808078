/*
 * Answers heartbeats of the game and the chat with null, and requests for the time with the
 * world's clock in milliseconds, its offset and its zone.
 */
using static Cmd.AccessCmd;

namespace Ravok.HomeServer;

/// <summary>Heartbeats and the clock.</summary>
sealed class Lifeline : IFeature
{
    public static Network.ServerTimeResponse Time(World world) =>
        new() { Timestamp = world.NowMilliseconds, Offset = world.ZoneOffset, Zone = world.Options.Clock.LocalTimeZone.Id };

    public void Register(CommandTable on)
    {
        on.Greet(HeartRequest, _ => null);
        on.Greet(Cmd.ChatCmd.ChatHeart, _ => null);
        on.Greet(GetTimeRequest, Time);
    }
}
