using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Ravok.HomeServer;

/// <summary>Lets games connect to a port of this machine.</summary>
sealed class FrameServer : IDisposable
{
    /// <summary>More than a machine has use for; a flood of connections ends here.</summary>
    const int MostConnections = 128;

    readonly World world;
    readonly CommandTable commands;
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly ConcurrentDictionary<Connection, long> connections = [];
    long arrivals;

    public FrameServer(World world, CommandTable commands)
    {
        this.world = world;
        this.commands = commands;
        listener.Start();
        _ = Task.Run(AcceptAll);
    }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public void Dispose()
    {
        listener.Stop();
        foreach (Connection connection in connections.Keys) connection.Close();
    }

    /// <summary>Whoever has been there longest without a login gives way, so that silent lines keep nobody out.</summary>
    bool MakeRoom()
    {
        if (connections.Where(line => line.Key.Player is null).OrderBy(line => line.Value).FirstOrDefault().Key is not { } silent) return false;
        connections.TryRemove(silent, out _);
        silent.Close();
        return true;
    }

    async Task AcceptAll()
    {
        while (true)
        {
            Socket socket;
            try
            {
                socket = await listener.AcceptSocketAsync();
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException or InvalidOperationException)
            {
                if (e is SocketException { SocketErrorCode: SocketError.ConnectionReset or SocketError.ConnectionAborted }) continue;
                return;
            }

            if (connections.Count >= MostConnections && !MakeRoom())
            {
                socket.Dispose();
                continue;
            }

            Connection connection = new(world, commands, socket);
            connections[connection] = ++arrivals;
            _ = Task.Run(async () =>
            {
                // Whoever comes finds done what was due while nobody played.
                world.Tick();
                await connection.Serve();
                connections.TryRemove(connection, out _);
            });
        }
    }
}
