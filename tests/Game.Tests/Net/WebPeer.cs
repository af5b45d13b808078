using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Ravok.HomeServer;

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
                WebLine line = new(await listener.AcceptSocketAsync(), Serve);
                _ = Task.Run(line.Serve);
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
        }
    }

    async Task Serve(WebLine line)
    {
        try
        {
            if (await line.Read() is not { Url.AbsolutePath: var path }) return;
            byte[]? body;
            lock (answer)
            {
                Asked.Enqueue(path);
                body = answer(path);
            }

            await line.Send(body is null ? WebReply.No(500) : new(200, body, "application/octet-stream"));
        }
        catch (Exception e) when (e is SocketException or OperationCanceledException)
        {
        }
    }
}
