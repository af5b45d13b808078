using Google.Protobuf;

namespace Ravok.Game;

// Operations that the client applies at once and that must reach the server whatever happens to the connection.
public static partial class GameNetMgr
{
    /// <summary>Every replayed operation has been answered.</summary>
    public static Action? Event_AllLocallyMessagesReceivedReply;

    /// <summary>The flow of the next operation of the merge scene; also the seed of the rolls that belong to it.</summary>
    public static int mergeSceneFlow;

    /// <summary>
    /// Sends an operation that has already been applied here and keeps a copy until the server has acknowledged it. Returns its flow, -1
    /// when it was refused.
    /// </summary>
    public static int CacheSend(int cmd, IMessage? message, ServerCallback? callback = null, object? paraml = null, string tag = "", bool canRepeated = true) => throw new NotImplementedException();

    /// <summary>Continues both flows after what the server has applied.</summary>
    public static void UpdateCacheFlow(int defensiveFlow, int mergeFlow) => throw new NotImplementedException();

    /// <summary>Sends again what the server has not applied yet.</summary>
    public static void SendAllCachedMessage() => throw new NotImplementedException();

    /// <summary>Forgets every stored operation.</summary>
    public static void ClearLocallyMessage() => throw new NotImplementedException();
}
