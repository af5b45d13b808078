using System.Net;

namespace Ravok.Game;

/// <summary>One TCP connection that carries raw bytes: sends arrays in order, hands every received chunk upward, reports each closing once.</summary>
public abstract class SocketBase
{
    public Action<SocketBase, EndPoint>? Connected;
    public Action<SocketBase, string>? Disconnected;
    public Action<SocketBase, SocketState>? StateChanged;
    public Action<SocketBase, byte[]>? DataArrived;
    public Action<SocketBase, string, Exception>? ErrorReceived;

    public SocketState State => throw new NotImplementedException();

    public void Send(byte[]? data) => throw new NotImplementedException();

    public void Close(string reason) => throw new NotImplementedException();
}

/// <summary>The connecting side.</summary>
public sealed class SocketClient : SocketBase;
