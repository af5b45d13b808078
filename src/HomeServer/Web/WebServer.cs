using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Ravok.HomeServer;

/// <summary>
/// The web API, and the assets that games download. The framework's own listener would do, but when it is closed it answers whatever it has
/// half read with "200 OK", and a game takes that for a yes.
/// </summary>
sealed class WebServer : IDisposable
{
    public const string UpdatePath = "/updates";

    const int Tries = 20;

    readonly World world;
    readonly WebPages pages;
    readonly TcpListener listener;
    readonly ConcurrentDictionary<WebLine, bool> lines = [];

    public WebServer(World world, WebPages pages, int port)
    {
        this.world = world;
        this.pages = pages;
        listener = Listen(port);
        Address = $"http://{listener.LocalEndpoint}";
    }

    public string Address { get; }

    public void Start() => _ = Task.Run(AcceptAll);

    public void Dispose()
    {
        listener.Stop();
        foreach (WebLine line in lines.Keys) line.Dispose();
    }

    /// <summary>A port asked for by number may still be closing after a restart.</summary>
    static TcpListener Listen(int port)
    {
        for (int tries = 1; ; tries++)
        {
            TcpListener listener = new(IPAddress.Loopback, port);
            try
            {
                listener.Start();
                return listener;
            }
            catch (SocketException) when (port != 0 && tries < Tries)
            {
                listener.Dispose();
                Thread.Sleep(50);
            }
        }
    }

    async Task AcceptAll()
    {
        while (true)
        {
            try
            {
                WebLine line = new(await listener.AcceptSocketAsync());
                lines[line] = true;
                _ = Task.Run(() => Serve(line));
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException or InvalidOperationException)
            {
                if (e is not SocketException { SocketErrorCode: SocketError.ConnectionReset or SocketError.ConnectionAborted }) return;
            }
        }
    }

    async Task Serve(WebLine line)
    {
        try
        {
            using (line) await Answer(line);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException or OperationCanceledException)
        {
            // The game has hung up, or the server ends.
        }
        catch (Exception e)
        {
            world.Log($"A web request broke: {e}");
        }
        finally
        {
            lines.TryRemove(line, out _);
        }
    }

    async Task Answer(WebLine line)
    {
        if (await line.Read() is not { } asked) await line.Send(WebReply.Unreadable);
        // Browsers name the page that makes them ask, and this server has no pages. Nor has it another name than this machine's.
        else if (asked.Origin is not null || !asked.Url.IsLoopback) await line.Send(WebReply.Refused);
        else if (!asked.Url.AbsolutePath.StartsWith(UpdatePath + "/")) await line.Send(pages.Answer(world, asked));
        else if (FileOf(asked.Url.AbsolutePath[UpdatePath.Length..]) is { } file) await line.SendFile(file);
        else await line.Send(WebReply.Missing);
    }

    /// <summary>Nothing outside the folder can be asked for.</summary>
    string? FileOf(string path)
    {
        if (world.Content.Updates is not { } updates) return null;
        string folder = Path.GetFullPath(updates) + Path.DirectorySeparatorChar;
        string file = Path.GetFullPath(Path.Join(folder, Uri.UnescapeDataString(path)));
        return file.StartsWith(folder, StringComparison.Ordinal) && File.Exists(file) ? file : null;
    }
}
