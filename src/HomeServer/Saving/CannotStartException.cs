namespace Ravok.HomeServer;

/// <summary>The server will not run on this folder; the message tells the player why, in one line.</summary>
public sealed class CannotStartException(string message) : Exception(message);
