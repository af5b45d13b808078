namespace Ravok.HomeServer;

/// <summary>The server will not run on this folder; the message tells the player why, in one line and both languages.</summary>
public sealed class CannotStartException(string english, string chinese) : Exception(english)
{
    public string Chinese { get; } = chinese;
}
