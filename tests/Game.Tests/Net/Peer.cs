using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Google.Protobuf;
using Ravok.Wire;

namespace Ravok.GameTests;

/// <summary>A server on this machine that does what a test tells it to.</summary>
sealed class Peer : IDisposable
{
    static readonly Encoder encoder = new();

    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly ConcurrentBag<Socket> connections = [];
    readonly Func<PackageBody, byte[]?> answer;
    volatile int callers;

    /// <summary>Without <paramref name="answer"/> every request gets an empty, successful reply.</summary>
    public Peer(Func<PackageBody, byte[]?>? answer = null)
    {
        this.answer = answer ?? (request => Reply(request));
        listener.Start();
        _ = Task.Run(AcceptAll);
    }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    /// <summary>Everybody who has come so far. A game is connected a moment before, and hears nothing that is said or cut in between.</summary>
    public int Callers => callers;

    /// <summary>In order of arrival, over all connections.</summary>
    public ConcurrentQueue<PackageBody> Requests { get; } = new();

    public static byte[] Reply(PackageBody request, IMessage? message = null, short code = 0) => Frame(request.cmd + 1, request.flow, message, code);

    public static byte[] Frame(int cmd, int flow, IMessage? message = null, short code = 0) =>
        encoder.Encode(PackageHeader.GetMsgHeader(cmd, flow, code), message);

    /// <summary>Says something to everybody unasked.</summary>
    public void Say(byte[] bytes)
    {
        foreach (Socket connection in connections)
        {
            try
            {
                connection.Send(bytes);
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException)
            {
            }
        }
    }

    public void CutAll()
    {
        while (connections.TryTake(out Socket? connection)) connection.Dispose();
    }

    public void Dispose()
    {
        listener.Stop();
        CutAll();
    }

    async Task AcceptAll()
    {
        try
        {
            while (true)
            {
                Socket connection = await listener.AcceptSocketAsync();
                connections.Add(connection);
                callers++;
                _ = Task.Run(() => Serve(connection));
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
        }
    }

    async Task Serve(Socket connection)
    {
        using Socket served = connection;
        Decoder decoder = new();
        byte[] buffer = new byte[1 << 16];
        try
        {
            while (await connection.ReceiveAsync(buffer) is > 0 and int count)
            {
                foreach (PackageBody request in decoder.Decode(buffer.AsSpan(0, count)))
                {
                    Requests.Enqueue(request);
                    if (Answer(request, out bool last) is { } bytes) await connection.SendAsync(bytes);
                    if (last) return;
                }
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
        }
    }

    byte[]? Answer(PackageBody request, out bool last)
    {
        last = false;
        try
        {
            return answer(request);
        }
        catch (Cut cut)
        {
            last = true;
            return cut.LastWords;
        }
    }
}

/// <summary>Thrown by a peer's answer: these bytes leave, then the connection breaks.</summary>
sealed class Cut(byte[] lastWords) : Exception
{
    public byte[] LastWords => lastWords;
}
