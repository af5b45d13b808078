namespace Ravok.HomeServer;

/// <summary>
/// Undoes a handler and answers with a code. The game takes a few requests' codes in charge; after any other it closes the
/// connection and logs in again. Never for a report.
/// </summary>
public sealed class Refusal(Network.Status status) : Exception(status.ToString())
{
    public Network.Status Status => status;
}
