using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Ravok.HomeServer;

/// <summary>What a gate needs to know of a line.</summary>
interface ILine
{
    /// <summary>It may be ended for others who want to come.</summary>
    bool GivesWay { get; }

    /// <summary>Returns when the line has ended, and never fails.</summary>
    Task Serve();

    void Close();
}

/// <summary>Lets programs of this machine connect to the first free one of the wished ports, and serves each on a line of its own.</summary>
sealed class Gate(World world, int[] ports, Func<Socket, ILine> welcome) : IDisposable
{
    /// <summary>More than a machine has use for; a flood of connections ends here.</summary>
    const int MostLines = 128;

    const int Tries = 20;

    static readonly TimeSpan Breath = TimeSpan.FromMilliseconds(500);

    readonly TcpListener listener = Listen(ports);
    readonly ConcurrentDictionary<ILine, long> lines = [];
    long arrivals;
    volatile bool isClosed;

    public IPEndPoint Place => (IPEndPoint)listener.LocalEndpoint;

    public void Open() => _ = Task.Run(LetIn);

    public void Dispose()
    {
        isClosed = true;
        listener.Stop();
        foreach (ILine line in lines.Keys) line.Close();
    }

    /// <summary>The wished ports may still be closing after a restart. If others have taken them all, any free one will do.</summary>
    static TcpListener Listen(int[] ports)
    {
        for (int tries = 1; ; tries++)
        {
            foreach (int port in ports)
            {
                TcpListener listener = new(IPAddress.Loopback, port);
                try
                {
                    listener.Start();
                    return listener;
                }
                catch (SocketException) when (port != 0)
                {
                    listener.Dispose();
                }
            }

            if (tries == Tries || ports is []) ports = [0];
            else Thread.Sleep(50);
        }
    }

    async Task LetIn()
    {
        string trouble = "";
        while (!isClosed)
        {
            try
            {
                Socket socket = await listener.AcceptSocketAsync();
                try
                {
                    Welcome(socket);
                    trouble = "";
                }
                catch
                {
                    socket.Dispose();
                    throw;
                }
            }
            catch (SocketException e) when (e.SocketErrorCode is SocketError.ConnectionReset or SocketError.ConnectionAborted)
            {
                // He has left again.
            }
            catch (Exception e)
            {
                if (isClosed) return;
                // The process may have run out of file handles: others will connect when it has some again.
                if (e.Message != trouble) world.Log($"Nobody can connect for now: {trouble = e.Message}");
                await Task.Delay(Breath);
            }
        }
    }

    void Welcome(Socket socket)
    {
        if (lines.Count >= MostLines && !MakeRoom())
        {
            socket.Dispose();
            return;
        }

        ILine line = welcome(socket);
        lines[line] = ++arrivals;
        if (isClosed) line.Close();
        _ = Task.Run(async () =>
        {
            try
            {
                await line.Serve();
            }
            finally
            {
                lines.TryRemove(line, out _);
            }
        });
    }

    /// <summary>Whoever has been here longest goes first, so that lines on which nothing happens keep nobody out.</summary>
    bool MakeRoom()
    {
        if (lines.Where(line => line.Key.GivesWay).OrderBy(line => line.Value).FirstOrDefault().Key is not { } oldest) return false;
        lines.TryRemove(oldest, out _);
        oldest.Close();
        return true;
    }
}
