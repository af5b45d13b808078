using System.Net;
using System.Net.Sockets;

namespace Ravok.Game;

/// <summary>
/// The connecting side. Look-up and connect run on worker threads; <paramref name="handOver"/> leads the finished connection to the
/// thread that its <see cref="SocketBase.Connected"/> handlers expect.
/// </summary>
public sealed class SocketClient(int connectTimeout = 30_000, Action<Action>? handOver = null) : SocketBase
{
    /// <summary>
    /// Starts a connect and returns at once. Either <see cref="SocketBase.Connected"/> or <see cref="SocketBase.Disconnected"/> follows.
    /// A host name's addresses are tried in turn.
    /// </summary>
    public void Connect(EndPoint endPoint)
    {
        if (State == SocketState.Connected) return;
        Socket? connection = null;
        try
        {
            connection = endPoint is IPEndPoint
                ? new Socket(endPoint.AddressFamily, SocketType.Stream, ProtocolType.Tcp)
                : new Socket(SocketType.Stream, ProtocolType.Tcp);
            connection.NoDelay = true;
            if (!Enter(SocketState.Closed, SocketState.Connecting, connection)) throw new InvalidOperationException($"Cannot connect socket is {State}");
            _ = Task.Run(() => Establish(connection, endPoint));
        }
        catch (Exception e)
        {
            connection?.Dispose();
            OnErrorReceived("Connect", e);
            Close("Connect Exception");
        }
    }

    async Task Establish(Socket connection, EndPoint endPoint)
    {
        using CancellationTokenSource timeout = new(connectTimeout);
        try
        {
            await connection.ConnectAsync(endPoint, timeout.Token).ConfigureAwait(false);
            if (handOver == null) Complete(connection);
            else handOver(() => Complete(connection));
        }
        catch (OperationCanceledException) when (Current == connection)
        {
            OnErrorReceived("Connect", new TimeoutException("Timeout"));
            Close("Connect Timeout");
        }
        catch (Exception e) when (Current == connection)
        {
            Fail(e);
        }
        catch (Exception)
        {
            // Closed meanwhile; whoever closed it has told why.
        }
    }

    void Complete(Socket connection)
    {
        if (Current != connection) return;
        try
        {
            if (!Enter(SocketState.Connecting, SocketState.Connected, connection)) throw new InvalidOperationException($"Cannot connect socket is {State}");
            OnConnected(connection);
            Receive(connection);
        }
        catch (Exception e)
        {
            Fail(e);
        }
    }

    void Fail(Exception e)
    {
        Close("Socket Connect Exception");
        OnErrorReceived("Socket Connect", e);
    }
}
