using System.Net.Sockets;

namespace Ravok.HomeServer;

/// <summary>
/// The web API, and the assets that games download. The framework's own listener would do, but when it is closed it answers whatever it has
/// half read with "200 OK", and a game takes that for a yes.
/// </summary>
sealed class WebServer(World world, WebPages pages)
{
    public const string UpdatePath = "/updates";

    public ILine Welcome(Socket socket) => new WebLine(socket, Serve);

    async Task Serve(WebLine line)
    {
        try
        {
            await Answer(line);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException or OperationCanceledException)
        {
            // The game has hung up, or the server ends.
        }
        catch (Exception e)
        {
            world.Log($"A web request broke: {e}");
        }
    }

    async Task Answer(WebLine line)
    {
        if (await line.Read() is not { } asked) await line.Send(WebReply.Unreadable);
        // Browsers name the page that makes them ask, and this server has no pages. Nor has it another name than this machine's.
        else if (asked.Origin is not null || !asked.Url.IsLoopback) await line.Send(WebReply.Refused);
        else if (!asked.Url.AbsolutePath.StartsWith(UpdatePath + "/")) await line.Send(pages.Answer(world, asked));
        else if (FileOf(Uri.UnescapeDataString(asked.Url.AbsolutePath[UpdatePath.Length..])) is { } file) await line.SendFile(file);
        else await line.Send(WebReply.Missing);
    }

    /// <summary>Nothing outside the folder can be asked for.</summary>
    string? FileOf(string path)
    {
        if (world.Content.Updates is not { } updates || path.Contains('\0')) return null;
        string folder = Path.GetFullPath(updates) + Path.DirectorySeparatorChar;
        string file = Path.GetFullPath(Path.Join(folder, path));
        return file.StartsWith(folder, StringComparison.Ordinal) && File.Exists(file) ? file : null;
    }
}
