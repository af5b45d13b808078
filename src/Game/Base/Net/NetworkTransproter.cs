using System.Net;
using System.Net.Sockets;
using Ravok.Wire;

namespace Ravok.Game;

/// <summary>A named connection to one server.</summary>
public class NetworkTransproter
{
    public readonly string name;
    public readonly SocketClient client = new(handOver: ThreadUtil.QueueActionToMainThread);

    /// <summary>Developers' switch: the second request from now on closes the connection instead of going out.</summary>
    public bool nextStepManualDisconnect;

    protected readonly Encoder encoder = new();
    protected readonly Decoder decoder = new();
    string host = "";
    int count;

    public NetworkTransproter(string name)
    {
        this.name = name;
        decoder.WrongMagic += WrongMagicHandler;
        client.ErrorReceived += ClientErrorReceivedHandler;
        client.Disconnected += ClientDisconnectedHandler;
        client.Connected += ClientConnectedHandler;
        client.DataArrived += ClientDataArrivedHandler;
    }

    /// <summary>Looks the host up and connects, without keeping the caller waiting; the end is the socket's Connected event or a disconnection.</summary>
    public virtual void StartConnect(string host, int port)
    {
        this.host = host;
        try
        {
            client.Connect(IPAddress.TryParse(host, out IPAddress? address) ? new IPEndPoint(address, port) : new DnsEndPoint(host, port));
        }
        catch (ArgumentException e)
        {
            LogUnresolved();
            ClientDisconnectedHandler(client, e.Message);
        }
    }

    /// <summary>Does nothing while there is no connection.</summary>
    public virtual void CloseContent(string reason)
    {
        if (client.State is SocketState.Connected or SocketState.Connecting) client.Close(reason);
    }

    /// <summary>Drops the bytes without a word while there is no connection.</summary>
    public virtual void Send(byte[] bytes)
    {
        if (client.State != SocketState.Connected) return;
        if (nextStepManualDisconnect && count++ == 1)
        {
            count = 0;
            nextStepManualDisconnect = false;
            CloseContent(nameof(DisconnectionType.Test_NextStepManualDisconnected));
            return;
        }
        client.Send(bytes);
    }

    /// <summary>Runs on the receiving thread.</summary>
    protected virtual void WrongMagicHandler(char[] magic)
    {
        Log.Info(string.Join(',', magic));
        Log.Error("校验码 'Q''Z'验证失败");
    }

    protected virtual void ClientErrorReceivedHandler(SocketBase socket, string message, Exception exception)
    {
        if (exception is SocketException { SocketErrorCode: SocketError.HostNotFound or SocketError.NoData or SocketError.TryAgain or SocketError.NoRecovery })
            LogUnresolved();
    }

    protected virtual void ClientDisconnectedHandler(SocketBase socket, string reason) { }

    protected virtual void ClientConnectedHandler(SocketBase socket, EndPoint endPoint) { }

    protected virtual void ClientDataArrivedHandler(SocketBase socket, byte[] bytes) { }

    void LogUnresolved() => Debug.LogError($"域名{host}解析出错");
}
