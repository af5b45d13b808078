namespace Ravok.HomeServer;

/// <summary>
/// Undoes a handler and answers with a code. Only for the few requests whose codes the game takes in charge: after any other it
/// closes the connection.
/// </summary>
public sealed class Refusal(Network.Status status) : Exception(status.ToString())
{
    public Network.Status Status => status;
}
