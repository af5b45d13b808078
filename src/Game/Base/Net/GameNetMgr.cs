using Google.Protobuf;

namespace Ravok.Game;

/// <summary>The one place through which every feature talks to the servers. Main thread only.</summary>
public static partial class GameNetMgr
{
    const int FirstChatCmd = 0x14000;
    const int LastChatCmd = 0x14FFF;
    const int FramesBetweenReachabilityTests = 32;

    static SocketState beforeBackgroundState;
    static DateTime beforeBackgroundTime;
    static bool shouldShowDisconnectUI = true;

    static GameNetMgr() => StaticState.OnReset(() =>
    {
        GameNetwork?.client.CloseSliently();
        ChatNetwork?.client.CloseSliently();
        GameNetwork = ChatNetwork = null!;
        previousNetworkReachability = NetworkReachability.NotReachable;
        beforeBackgroundState = SocketState.Closed;
        beforeBackgroundTime = default;
        shouldShowDisconnectUI = true;
        Event_AllLocallyMessagesReceivedReply = null;
        mergeSceneFlow = defensiveSceneFlow = interruptedFlow = 0;
        sendingLocallyMessage = false;
        cacheSendDataDic.Clear();
        ResetChatReconnection();
    });

    /// <summary>The connection to the game server; made by <see cref="Initialize"/>.</summary>
    public static NetworkTransproter_Game GameNetwork { get; private set; } = null!;

    /// <summary>The connection to the chat server; made by <see cref="Initialize"/>.</summary>
    public static NetworkTransproter_Game ChatNetwork { get; private set; } = null!;

    /// <summary>The reachability seen last; the launch chain sets it when it starts the game connection.</summary>
    public static NetworkReachability previousNetworkReachability;

    /// <summary>Requests and reports whose answers the game has not handled yet.</summary>
    internal static int Unhandled => GameNetwork.Unhandled + cacheSendDataDic.Count;

    /// <summary>Something is on its way that the next frame might or might not find, as the machine pleases.</summary>
    internal static bool AwaitsServer => GameNetwork is not null && (Awaits(GameNetwork, Unhandled) || Awaits(ChatNetwork, ChatNetwork.Unhandled));

    public static void Initialize()
    {
        GameNetwork = new("游戏服", (int)Cmd.AccessCmd.HeartRequest);
        GameNetwork.Event_OnUnknowPackageReceived += UnknowPackageReceivedHandler;
        GameNetwork.Event_OnUnknowInteractiveDataTrigger += UnknowInteractiveDataTriggerHandler;
        GameNetwork.Event_OnClientDisconnected += GameClientDisconnectedHandler;
        ChatNetwork = new("聊天服", (int)Cmd.ChatCmd.ChatHeart);
        ChatNetwork.client.Connected += ChatClientConnectedHandler;
        ChatNetwork.Event_OnClientDisconnected += ChatClientDisconnectedHandler;
    }

    /// <summary>Once a frame.</summary>
    public static void Update()
    {
        UpdateGameClient();
        UpdateChatClient();
    }

    /// <summary>The application goes to the background or comes back.</summary>
    public static void OnApplicationPause(bool paused)
    {
        if (paused) Pause();
        else Resume();
    }

    /// <summary>The flow of the request; 0 when it was refused because the same command still waits for its reply.</summary>
    public static int Send(int cmd, IMessage? message, ServerCallback? callback, object? paraml = null, string tag = "", bool canRepeated = false) =>
        NetworkOf(cmd).Send(cmd, message, callback, paraml, tag, canRepeated)?.flow ?? 0;

    /// <inheritdoc cref="Send"/>
    public static int Send<T>(int cmd, IMessage? message, ServerCallback<T>? callback, object? paraml = null,
        string tag = "", bool canRepeated = false) where T : class, IMessage<T>, new() =>
        NetworkOf(cmd).Send(cmd, message, callback, paraml, tag, canRepeated)?.flow ?? 0;

    /// <summary>
    /// The answered exchange. It is unsuccessful when the request was refused, rejected or forgotten by a disconnection; it never throws.
    /// </summary>
    public static async Task<InteractiveData> SendAsync(int cmd, IMessage? message, object? paraml = null, string tag = "", bool canRepeated = false)
    {
        InteractiveData? answered = null;
        int flow = Send(cmd, message, data => answered = data, paraml, tag, canRepeated);
        await Answered(cmd, flow, () => answered != null);
        return answered ?? InteractiveData.GetInteractiveData(0, cmd, message, null, paraml, tag);
    }

    /// <inheritdoc cref="SendAsync"/>
    public static async Task<InteractiveData<T>> SendAsync<T>(int cmd, IMessage? message,
        object? paraml = null, string tag = "", bool canRepeated = false) where T : class, IMessage<T>, new()
    {
        InteractiveData<T>? answered = null;
        int flow = Send<T>(cmd, message, data => answered = data, paraml, tag, canRepeated);
        await Answered(cmd, flow, () => answered != null);
        return answered ?? InteractiveData.GetInteractiveData<T>(0, cmd, message, null, paraml, tag);
    }

    static Task Answered(int cmd, int flow, Func<bool> answered)
    {
        if (flow == 0) return Task.CompletedTask;
        NetworkTransproter_Game network = NetworkOf(cmd);
        int forgotten = network.Forgotten;
        return Wait.Until(() => answered() || network.Forgotten != forgotten);
    }

    static bool Awaits(NetworkTransproter_Game line, int unhandled) =>
        line.client.State == SocketState.Connecting ? !ThreadUtil.HasWork : line.client.State == SocketState.Connected && line.Arrived < unhandled;

    static bool IsChatCmd(int cmd) => cmd is >= FirstChatCmd and <= LastChatCmd;

    static NetworkTransproter_Game NetworkOf(int cmd) => IsChatCmd(cmd) ? ChatNetwork : GameNetwork;

    static void UpdateGameClient()
    {
        if (GameNetwork == null) return;
        GameNetwork.Update();
        if (GameNetwork.client.State != SocketState.Connected || Clock.FrameCount % FramesBetweenReachabilityTests != 0) return;
        NetworkReachability now = QZEngineCallNative.NetworkReachability;
        if (now == previousNetworkReachability) return;
        previousNetworkReachability = now;
        GameNetwork.CloseConnect(
            GameMgr.LaunchType == LaunchTypeEnum.None ? DisconnectionType.NetworkConnectionChanged : DisconnectionType.NetworkConnectionChanged_Expection);
    }

    static void Pause()
    {
        if (GameNetwork == null) return;
        beforeBackgroundState = GameNetwork.client.State;
        beforeBackgroundTime = Clock.UtcNow;
        if (beforeBackgroundState != SocketState.Connected) return;
        TimerMgr.Pause();
        GameMgr.SaveAllData();
    }

    static void Resume()
    {
        double away = (Clock.UtcNow - beforeBackgroundTime).TotalSeconds;
        if (away <= 0)
        {
            // Timers and rewards hang on a clock that somebody has turned back.
            GameMgr.RestartTheGame();
            return;
        }
        if (GameNetwork == null || beforeBackgroundState != SocketState.Connected) return;
        beforeBackgroundState = SocketState.Closed;
        if (GameNetwork.client.State != SocketState.Connected) shouldShowDisconnectUI = false;
        else TimerMgr.Continue();
    }

    static void GameClientDisconnectedHandler(DisconnectionType type, int code)
    {
        ChatNetwork.CloseConnect(DisconnectionType.GameServerDisconnected);
        ResetChatReconnection();

        // After a rejected operation, or under other tables, what was applied here is not worth repeating.
        bool rollback = type is DisconnectionType.TestSwitch or DisconnectionType.Test_MaulDisconnectRollback or DisconnectionType.ServerReplyError;
        // Frames go on behind a minimised window, where nobody would answer a dialog. Only once, and not where the server meant it.
        bool unseen = beforeBackgroundState == SocketState.Connected && type != DisconnectionType.ServerReplyError;
        bool showUI = shouldShowDisconnectUI && !unseen && type != DisconnectionType.Logout;
        beforeBackgroundState = SocketState.Closed;
        shouldShowDisconnectUI = true;
        ClearGame(clearLocal: rollback);
        // The next player's database is no place for this one's last moves.
        if (type == DisconnectionType.Logout) interruptedFlow = 0;
        GameMgr.OnGameClientManualDisconnent(type, code, rollback, showUI);
    }
}
