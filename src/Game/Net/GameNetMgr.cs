using Google.Protobuf;

namespace Ravok.Game;

/// <summary>The one place through which every feature talks to the servers. Main thread only.</summary>
public static partial class GameNetMgr
{
    /// <summary>The connection to the game server; made by <see cref="Initialize"/>.</summary>
    public static NetworkTransproter_Game GameNetwork { get; private set; } = null!;

    /// <summary>The connection to the chat server; made by <see cref="Initialize"/>.</summary>
    public static NetworkTransproter_Game ChatNetwork { get; private set; } = null!;

    /// <summary>The reachability seen last; the launch chain sets it when it starts the game connection.</summary>
    public static NetworkReachability previousNetworkReachability;

    public static void Initialize() => throw new NotImplementedException();

    public static void Update() => throw new NotImplementedException();

    /// <summary>The application goes to the background or comes back.</summary>
    public static void OnApplicationPause(bool paused) => throw new NotImplementedException();

    /// <summary>The flow of the request; 0 when it was refused because the same command still waits for its reply.</summary>
    public static int Send(int cmd, IMessage? message, ServerCallback? callback, object? paraml = null, string tag = "", bool canRepeated = false) => throw new NotImplementedException();

    /// <inheritdoc cref="Send"/>
    public static int Send<T>(int cmd, IMessage? message, ServerCallback<T>? callback, object? paraml = null, string tag = "", bool canRepeated = false) where T : class, IMessage<T>, new() => throw new NotImplementedException();

    /// <summary>
    /// The answered exchange. It is unsuccessful when the request was refused, rejected or forgotten by a disconnection; it never throws.
    /// </summary>
    public static Task<InteractiveData> SendAsync(int cmd, IMessage? message, object? paraml = null, string tag = "", bool canRepeated = false) => throw new NotImplementedException();

    /// <inheritdoc cref="SendAsync"/>
    public static Task<InteractiveData<T>> SendAsync<T>(int cmd, IMessage? message, object? paraml = null, string tag = "", bool canRepeated = false) where T : class, IMessage<T>, new() => throw new NotImplementedException();

    public static void StartConnectChatServer() => throw new NotImplementedException();
}
