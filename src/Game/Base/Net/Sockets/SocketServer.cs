/*
 * Listens for TCP peers and then turns from listener into the connection with one of them. Listen
 * binds a socket and starts AcceptAll in the background, which hands each peer to
 * ConnectionRequested; a handler passes the one it wants to Accept. Enter guards both moves by the
 * state it expects, and Current tells AcceptAll whether its listener is still the one in use.
 */
using System.Net;
using System.Net.Sockets;

namespace Ravok.Game;

/// <summary>The listening side: waits for peers and becomes the connection to the one that it accepts.</summary>
public sealed class SocketServer : SocketBase
{
    /// <summary>A peer has come; a handler that wants it calls <see cref="Accept"/>.</summary>
    public event Action<SocketServer, Socket>? ConnectionRequested;

    /// <summary>Port 0 takes any free one: <see cref="SocketBase.LocalPort"/> tells which.</summary>
    public void Listen(int port)
    {
        try
        {
            CloseSliently();
            Socket listener = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
            listener.Bind(new IPEndPoint(IPAddress.Any, port));
            listener.Listen(1);
            // Enter refuses unless the state is still Closed, so a listener that comes too late is
            // disposed and gets no accept loop.
            if (Enter(SocketState.Closed, SocketState.Listening, listener)) _ = Task.Run(() => AcceptAll(listener));
            else listener.Dispose();
        }
        catch (Exception e)
        {
            OnErrorReceived("Listen", e);
        }
    }

    public void Accept(Socket client)
    {
        try
        {
            Socket? listener = Current;
            if (!Enter(SocketState.Listening, SocketState.Connected, client)) throw new InvalidOperationException($"Cannot accept socket is {State}");
            listener?.Dispose();
            OnConnected(client);
            Receive(client);
        }
        catch (Exception e)
        {
            OnErrorReceived("Accept", e);
        }
    }

    async Task AcceptAll(Socket listener)
    {
        try
        {
            while (State == SocketState.Listening && Current == listener)
            {
                Socket peer = await listener.AcceptAsync().ConfigureAwait(false);
                if (ConnectionRequested == null) peer.Dispose();
                else ConnectionRequested(this, peer);
            }
        }
        catch (Exception e)
        {
            // Accept puts the client into Current before it disposes the listener, so the pending
            // AcceptAsync fails with another socket in Current and the loop ends without an error
            // report.
            if (Current != listener) return;
            if (e is SocketException) Close("Listen Socket Exception");
            OnErrorReceived("Listen Socket", e);
        }
    }
}
