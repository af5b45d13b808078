using System.Net;
using System.Net.Sockets;

namespace Ravok.Game;

/// <summary>
/// One TCP connection that carries raw bytes: sends arrays whole and in order, hands every received chunk upward, reports each closing
/// once, with its first reason. Nothing here throws to its caller: failures come as events. An object serves one connection after another.
/// </summary>
public abstract class SocketBase
{
    const int BufferLength = 8192;

    readonly Lock gate = new();
    readonly Queue<byte[]> sendBuffer = new();
    volatile Socket? socket;

    // The sending role: true while one loop owns the way to the wire. Guarded by sendBuffer, like the queue.
    bool isSending;

    public uint KeepAliveInactivity { get; set; } = 500;
    public uint KeepAliveInterval { get; set; } = 100;

    /// <summary>A connection stands. What a handler does here comes before the first received byte.</summary>
    public event Action<SocketBase, EndPoint>? Connected;

    /// <summary>A closing has finished. Runs on the thread that caused it.</summary>
    public event Action<SocketBase, string>? Disconnected;
    public event Action<SocketBase, SocketState>? StateChanged;

    /// <summary>One received chunk; one call at a time, in stream order, on a worker thread.</summary>
    public event Action<SocketBase, byte[]>? DataArrived;

    /// <summary>The step that failed, and why.</summary>
    public event Action<SocketBase, string, Exception>? ErrorReceived;

    public SocketState State { get; private set; }

    /// <summary>-1 without a connection.</summary>
    public int LocalPort
    {
        get
        {
            try
            {
                return socket?.LocalEndPoint is IPEndPoint end ? end.Port : -1;
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException)
            {
                return -1;
            }
        }
    }

    public static string[] LocalIP => [.. Dns.GetHostAddresses(Dns.GetHostName()).Select(a => a.ToString())];

    protected Socket? Current => socket;

    public void Send(byte[]? data)
    {
        if (data is not { Length: > 0 })
        {
            OnErrorReceived("Send", new ArgumentException(data == null ? "data cannot be null" : "data cannot be empty"));
            return;
        }
        lock (sendBuffer)
        {
            sendBuffer.Enqueue(data);
            if (isSending) return;
            isSending = true;
        }
        _ = SendQueued(socket);
    }

    public void Close(string reason)
    {
        if (!Leave(out SocketState before)) return;
        try
        {
            Announce(before, SocketState.Closing);
            EmptyQueue();
            OnChangeState(SocketState.Closed);
            Disconnected?.Invoke(this, reason);
        }
        catch (Exception e)
        {
            OnErrorReceived("Close Cleanup", e);
        }
    }

    /// <summary>Closes without telling anybody.</summary>
    public void CloseSliently()
    {
        if (!Leave(out _)) return;
        EmptyQueue();
        State = SocketState.Closed;
    }

    protected void OnErrorReceived(string function, Exception error) => ErrorReceived?.Invoke(this, function, error);

    protected void OnConnected(Socket connection) => Connected?.Invoke(this, connection.RemoteEndPoint!);

    protected void OnChangeState(SocketState newState)
    {
        SocketState before;
        lock (gate)
        {
            before = State;
            State = newState;
        }
        Announce(before, newState);
    }

    /// <summary>Takes the connection over if the object is still in the state in which the caller left it.</summary>
    protected bool Enter(SocketState expected, SocketState newState, Socket? connection)
    {
        lock (gate)
        {
            if (State != expected) return false;
            State = newState;
            socket = connection;
        }
        Announce(expected, newState);
        return true;
    }

    /// <summary>Receives on a worker thread until the connection ends.</summary>
    protected void Receive(Socket connection) => _ = Task.Run(() => ReceiveAll(connection));

    protected void SetKeepAlive()
    {
        try
        {
            // The system counts in seconds.
            socket?.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
            socket?.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveTime, (int)Math.Max(1, KeepAliveInactivity / 1000));
            socket?.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveInterval, (int)Math.Max(1, KeepAliveInterval / 1000));
        }
        catch (Exception e)
        {
            OnErrorReceived("Keep Alive", e);
        }
    }

    /// <summary>Claims the closing, so that of two threads that close at once only one goes on; drops the system's socket in any case.</summary>
    bool Leave(out SocketState before)
    {
        Socket? dropped;
        bool mine;
        lock (gate)
        {
            dropped = socket;
            socket = null;
            before = State;
            mine = before is SocketState.Connected or SocketState.Connecting or SocketState.Listening;
            if (mine) State = SocketState.Closing;
        }
        try
        {
            dropped?.Dispose();
        }
        catch (Exception e)
        {
            OnErrorReceived("Close", e);
        }
        return mine;
    }

    void Announce(SocketState before, SocketState now)
    {
        Debug.Log($"Socket原来的状态：{before}，现在的状态：{now}");
        StateChanged?.Invoke(this, now);
    }

    void EmptyQueue()
    {
        lock (sendBuffer)
        {
            sendBuffer.Clear();
            isSending = false;
        }
    }

    async Task SendQueued(Socket? connection)
    {
        try
        {
            if (connection == null) throw new SocketException((int)SocketError.NotConnected);
            while (true)
            {
                ReadOnlyMemory<byte> rest;
                lock (sendBuffer)
                {
                    // A closing has freed the role already; it may belong to the next connection by now.
                    if (socket != connection) return;
                    if (!sendBuffer.TryDequeue(out byte[]? next))
                    {
                        isSending = false;
                        return;
                    }
                    rest = next;
                }
                while (!rest.IsEmpty) rest = rest[await connection.SendAsync(rest).ConfigureAwait(false)..];
            }
        }
        catch (Exception e)
        {
            if (socket != connection) return;
            if (e is SocketException { SocketErrorCode: SocketError.ConnectionReset })
            {
                Close("Remote Socket Closed");
                return;
            }
            Close("Socket Send Exception");
            if (connection == null) EmptyQueue();
            OnErrorReceived(connection == null ? "Sending" : "Socket Send", e);
        }
    }

    async Task ReceiveAll(Socket connection)
    {
        // Not shared with the next connection: this one's last receive may end after that one's first.
        byte[] byteBuffer = new byte[BufferLength];
        try
        {
            while (socket == connection)
            {
                int count = await connection.ReceiveAsync(byteBuffer.AsMemory()).ConfigureAwait(false);
                if (socket != connection) return;
                if (count < 1)
                {
                    Close("Receive 0 byte data");
                    return;
                }
                DataArrived?.Invoke(this, byteBuffer[..count]);
            }
        }
        catch (Exception e)
        {
            // The end of a receive whose connection was closed on this side is no news.
            if (socket != connection) return;
            if (e is SocketException failure) Debug.Log($"socket exception：errorCode:{failure.SocketErrorCode}；errorMessage:{failure.Message}");
            Close("Socket Receive Exception");
            OnErrorReceived("Socket Receive", e);
        }
    }
}
