/*
 * Carries one HTTP exchange over a raw socket. Serve runs the delegate it was given, which calls
 * Read once and then either Send or SendFile, and closes the socket however that ends. Read
 * returns null for a request it won't take, while a lost peer or a spent time limit surfaces as an
 * exception that the delegate has to handle.
 */
using System.Net.Sockets;
using System.Text;

namespace Ravok.HomeServer;

/// <summary>One request and its answer; then the line ends.</summary>
sealed class WebLine(Socket socket, Func<WebLine, Task> serve) : ILine
{
    const int LargestHead = 1 << 14;
    const int LargestBody = 1 << 18;

    /// <summary>
    /// TimeToAsk spans the whole request, head and body together, so sending it in small pieces
    /// gains no time.
    /// </summary>
    static readonly TimeSpan TimeToAsk = TimeSpan.FromSeconds(15), TimeToListen = TimeSpan.FromMinutes(10), LastWords = TimeSpan.FromSeconds(2);

    public bool GivesWay => true;

    public async Task Serve()
    {
        try
        {
            await serve(this);
        }
        finally
        {
            Close();
        }
    }

    public void Close() => socket.Dispose();

    /// <summary>Null when it can't be read, or is larger than anything a game sends.</summary>
    public async Task<WebRequest?> Read()
    {
        using CancellationTokenSource patience = new(TimeToAsk);
        byte[] head = new byte[LargestHead];
        int length = 0, end;
        // Searches from the start each time, since the blank line may arrive split over two
        // receives.
        while ((end = head.AsSpan(0, length).IndexOf("\r\n\r\n"u8)) < 0)
        {
            if (length == head.Length) return null;
            length += await Receive(head.AsMemory(length), patience.Token);
        }

        string[] lines = Encoding.Latin1.GetString(head, 0, end).Split("\r\n");
        if (lines[0].Split(' ') is not [var method, ['/', ..] target, _]) return null;
        // The Host header becomes part of the URL, so the loopback check in WebServer judges the
        // name that the client used.
        if (!Uri.TryCreate($"http://{Header(lines, "Host")}{target}", UriKind.Absolute, out Uri? url)) return null;
        if (Header(lines, "Transfer-Encoding") is not null) return null;
        if (!int.TryParse(Header(lines, "Content-Length") ?? "0", out int size) || size is < 0 or > LargestBody) return null;

        byte[] body = new byte[size];
        // The last receive of the head may already hold some of the body: with length 120, end 96
        // and size 50, 20 bytes are copied here and 30 are still to come. Anything beyond size is
        // dropped.
        int filled = Math.Min(size, length - end - 4);
        head.AsSpan(end + 4, filled).CopyTo(body);
        while (filled < size) filled += await Receive(body.AsMemory(filled), patience.Token);
        return new(method, url, body, Header(lines, "Authorization"), Header(lines, "Origin"));
    }

    public async Task Send(WebReply reply)
    {
        byte[] answer = [.. Head(reply.Status, reply.Type, reply.Body.Length), .. reply.Body];
        using CancellationTokenSource patience = new(TimeToListen);
        for (int sent = 0; sent < answer.Length;) sent += await socket.SendAsync(answer.AsMemory(sent), patience.Token);
        await HangUp();
    }

    public async Task SendFile(string path)
    {
        using CancellationTokenSource patience = new(TimeToListen);
        byte[] head = Head(200, "application/octet-stream", new FileInfo(path).Length);
        await socket.SendFileAsync(path, head, default, TransmitFileOptions.UseDefaultWorkerThread, patience.Token);
        await HangUp();
    }

    static byte[] Head(int status, string type, long length) => Encoding.Latin1.GetBytes(
        $"HTTP/1.1 {status} {(status == 200 ? "OK" : "No")}\r\nContent-Type: {type}\r\nContent-Length: {length}\r\nConnection: close\r\n\r\n");

    static string? Header(string[] lines, string name) =>
        lines.Skip(1).FirstOrDefault(line => line.StartsWith(name + ":", StringComparison.OrdinalIgnoreCase))?[(name.Length + 1)..].Trim();

    /// <summary>
    /// A receive of 0 bytes means that the peer has finished sending; without the exception the
    /// loops in Read would spin on it.
    /// </summary>
    async Task<int> Receive(Memory<byte> room, CancellationToken patience) =>
        await socket.ReceiveAsync(room, patience) is > 0 and int count ? count : throw new SocketException((int)SocketError.ConnectionReset);

    /// <summary>Whoever closes a line with something unread on it may take the answer back that is still on its way.</summary>
    async Task HangUp()
    {
        // Ends only the sending side, then discards input until the peer closes too; after
        // LastWords the wait is cancelled with an exception.
        socket.Shutdown(SocketShutdown.Send);
        using CancellationTokenSource patience = new(LastWords);
        byte[] rest = new byte[1 << 13];
        while (await socket.ReceiveAsync(rest, patience.Token) > 0) { }
    }
}
