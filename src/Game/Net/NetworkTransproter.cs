namespace Ravok.Game;

/// <summary>A named connection to one server.</summary>
public class NetworkTransproter(string name)
{
    public readonly string name = name;
    public readonly SocketClient client = new();

    /// <summary>Developers' switch: the second request from now on closes the connection instead of going out.</summary>
    public bool nextStepManualDisconnect;

    /// <summary>Looks the host up and connects, without keeping the caller waiting; the end is the socket's Connected event or a disconnection.</summary>
    public virtual void StartConnect(string host, int port) => throw new NotImplementedException();

    public virtual void CloseContent(string reason) => throw new NotImplementedException();
}
