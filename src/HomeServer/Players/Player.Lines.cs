using Google.Protobuf;

namespace Ravok.HomeServer;

// The player's connections, and the time spent on them.
public sealed partial class Player
{
    static readonly Kept<Saved.Moment> seen = new("seen");

    long onlineSince;

    /// <summary>The connection on which the player plays now.</summary>
    public Connection? Connection { get; private set; }

    /// <summary>The connection on which the player chats now.</summary>
    public Connection? ChatConnection { get; private set; }

    public bool IsOnline => Connection is not null;

    /// <summary>The clock by which objects die: it stands still while the player is away.</summary>
    public uint OnlineSeconds => index.Peek(this).CumulativeOnlineTime + (Connection is null ? 0 : (uint)(World.Now - onlineSince));

    /// <summary>Tells the player's game something that it didn't ask for, after the commit and before the answer; nothing when it is away.</summary>
    public void Push(Enum command, IMessage? message = null) => Connection?.Push(Convert.ToInt32(command), message);

    /// <summary>The same on the chat connection.</summary>
    public void PushChat(Enum command, IMessage? message = null) => ChatConnection?.Push(Convert.ToInt32(command), message);

    /// <summary>The player plays here now; an older connection has been lost or taken over.</summary>
    internal void Enter(Connection connection)
    {
        if (Connection == connection) return;
        if (Connection is { } old)
        {
            Leave(old);
            old.Close();
        }
        Connection = connection;
        onlineSince = World.Now;
    }

    /// <inheritdoc cref="Enter"/>
    internal void EnterChat(Connection connection)
    {
        if (ChatConnection != connection) ChatConnection?.Close();
        ChatConnection = connection;
    }

    internal void Leave(Connection connection)
    {
        if (ChatConnection == connection) ChatConnection = null;
        if (Connection != connection) return;
        CountOnlineTime();
        (Connection, isVisiting) = (null, false);
    }

    internal void CountOnlineTime()
    {
        long before = onlineSince, now = World.Now;
        if (Connection is null || IsDeleted || now == before) return;
        index.Of(this).CumulativeOnlineTime += (uint)(now - before);
        seen.Of(this).Time = onlineSince = now;
        World.AfterUndo(() => onlineSince = before);
    }
}
