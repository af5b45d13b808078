/*
 * Lists the states that SocketServer checks before it changes sockets.
 */
namespace Ravok.Game;

public enum SocketState
{
    Closed = 0,
    Closing = 1,
    Connected = 2,
    Connecting = 3,
    Listening = 4,
}
