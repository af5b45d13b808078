using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Ravok.HomeServer;

/// <summary>Lets games connect to a port of this machine.</summary>
sealed class FrameServer : IDisposable
{
    /// <summary>More than a machine has use for; a flood of connections ends here.</summary>
    const int MostConnections = 64;

    readonly World world;
    readonly CommandTable commands;
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly ConcurrentDictionary<Connection, bool> connections = [];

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

            if (connections.Count >= MostConnections)
            {
                socket.Dispose();
                continue;
            }

            Connection connection = new(world, commands, socket);
            connections[connection] = true;
            _ = Task.Run(async () =>
            {
                await connection.Serve();
                connections.TryRemove(connection, out _);
            });
        }
    }
}
