using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Ravok.GameTests;

/// <summary>A web server on this machine that does what a test tells it to. Each line carries one request.</summary>
sealed class WebPeer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly Func<string, byte[]?> answer;

    /// <param name="answer">What a path gets; null for a failure. One request at a time.</param>
    public WebPeer(Func<string, byte[]?> answer)
    {
        this.answer = answer;
        listener.Start();
        Address = $"http://{listener.LocalEndpoint}";
        _ = Task.Run(AcceptAll);
    }

    public string Address { get; }

    /// <summary>The paths asked for, in order.</summary>
    public ConcurrentQueue<string> Asked { get; } = new();

    public void Dispose() => listener.Stop();

    async Task AcceptAll()
    {
        try
        {
            while (true)
            {
                TcpClient caller = await listener.AcceptTcpClientAsync();
                _ = Task.Run(() => Serve(caller));
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
        }
    }

    async Task Serve(TcpClient caller)
    {
        try
        {
            using (caller)
            {
                NetworkStream line = caller.GetStream();
                if (await Path(line) is not { } path) return;
                byte[]? body;
                lock (answer)
                {
                    Asked.Enqueue(path);
                    body = answer(path);
                }

                string head = $"HTTP/1.1 {(body is null ? "500 No" : "200 OK")}\r\nConnection: close\r\nContent-Length: {body?.Length ?? 0}\r\n\r\n";
                await line.WriteAsync((byte[])[.. Encoding.ASCII.GetBytes(head), .. body ?? []]);
            }
        }
        catch (IOException)
        {
        }
    }

    /// <summary>Reads the whole request: a line that is closed with something unread on it may take the answer back.</summary>
    static async Task<string?> Path(Stream line)
    {
        const string Size = "Content-Length: ";
        StreamReader request = new(line, Encoding.Latin1);
        string? first = await request.ReadLineAsync();
        int size = 0;
        while (await request.ReadLineAsync() is { Length: > 0 } header)
            if (header.StartsWith(Size, StringComparison.OrdinalIgnoreCase)) size = int.Parse(header[Size.Length..]);
        if (size > 0) await request.ReadBlockAsync(new char[size]);
        return first?.Split(' ')[1].Split('?')[0];
    }
}
