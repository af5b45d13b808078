/*
 * Leads the launch from the connection to the game server up to a playable game. The steps form a
 * chain in which each answer starts the next request: connect, log in, compare the device, fetch
 * the time, fetch the save index, send what is cached, fetch the game data and load it. Enter
 * records the step, and the handlers of the answers run inside Guarded. A handler whose answer is
 * not accepted returns, and the chain does not go on from there.
 */
using System.Globalization;

namespace Ravok.Game;

// Steps 16 and 19 to 24: the game server, and everything that it knows of the player.
public static partial class LaunchMgr
{
    public static void ConnectGameServer()
    {
        Enter(LaunchProgress.ConnectingGameServer, "连接游戏服务器");
        launchUI?.ShowBackground();
        // Anything missing on the way gives an empty address, which ParseURL turns into an empty
        // host and port 0.
        string address = (IsReview ? VersionData?.Connect?.ReviewServer?.GameAddress : VersionData?.Connect?.Server?.GameAddress) ?? "";
        Debug.LogI($"{(IsReview ? "当前版本为审核版本,需要连接审核游戏服务器：" : "当前版本为正常版本,需要连接线上游戏服务器：")}{address}", Tag);
        if (GameNetMgr.GameNetwork.client.State != SocketState.Closed)
        {
            // A step has failed while connected, and the player tries again.
            GameNetMgr.GameNetwork.client.CloseSliently();
            GameNetMgr.GameNetwork.Clear();
        }

        (string host, int port) = ParseURL(address);
        GameNetMgr.GameNetwork.StartConnect(host, port);
        GameNetMgr.previousNetworkReachability = QZEngineCallNative.NetworkReachability;
    }

    public static void ConnectGameServerSuccessful(SocketBase socket, System.Net.EndPoint endPoint)
    {
        Debug.LogI("连接游戏服务器完成", Tag);
        RequestLogin();
    }

    /// <summary>What another device has changed makes this device's memory of the account worthless.</summary>
    public static void CompareDevice(bool isSameDevice)
    {
        Enter(LaunchProgress.CheckTheDevice, "检查是否是相同设备");
        if (isSameDevice)
        {
            Debug.LogI("与上一次登录设备相同,", Tag);
        }
        else
        {
            Debug.LogI("与上一次登录设备不同,清理本地缓存数据,并更新设备", Tag);
            PlayerProfile.DeleteAccountAssociation();
            // The database bears the user id as its name, so other accounts keep theirs. It has to
            // be gone before InitializeLocalDB runs below.
            LocalDBMgr.DeleteDB(PlayerModel.AccountData.userId.ToString(CultureInfo.InvariantCulture));
        }

        GameMgr.InitializeLocalDB();
        RequestTime();
    }

    public static void RequestTime()
    {
        Enter(LaunchProgress.RequestTime, "请求更新时间");
        GameNetMgr.Send((int)Cmd.AccessCmd.GetTimeRequest, null, data => Guarded(() => ResponseTime(data)), canRepeated: true);
    }

    public static void ResponseTime(InteractiveData data)
    {
        if (!IsAccepted(data)) return;
        // The request named no response type, so the bytes are parsed here and the message is put
        // into data by hand. Null bytes read as an empty message; malformed ones throw into
        // Guarded.
        Network.ServerTimeResponse time = Network.ServerTimeResponse.Parser.ParseFrom(data.responseBytes ?? []);
        data.responseData = time;
        GameMgr.ResetTime(time.Timestamp, time.Offset);
        RequestFlow();
    }

    public static void RequestFlow()
    {
        Enter(LaunchProgress.RequestFlow, "请求Flow值");
        GameNetMgr.Send<Network.GetSaveIndexResponse>((int)Cmd.GameSerCmd.GetSaveIndex, null, data => Guarded(() => ResponseFlow(data)), canRepeated: true);
    }

    public static void ResponseFlow(InteractiveData<Network.GetSaveIndexResponse> data)
    {
        if (!IsAccepted(data) || data.responseData is not { } reply) return;
        Debug.LogI("收到flow值", Tag);
        // Set before SendCacheMessage, so that the server's index is known when the cached
        // messages go out.
        GameNetMgr.UpdateCacheFlow(0, reply.SaveIndex);
        PlayerModel.GameData.UpdateOnlineDuration(reply);
        SendCacheMessage();
    }

    /// <summary>Sends again what the last session did and the server has not seen.</summary>
    public static void SendCacheMessage()
    {
        Enter(LaunchProgress.SendCacheMessage, "发送本地缓存数据");
        // Nothing follows here: the chain goes on in SendCacheMessageCompleted.
        GameNetMgr.SendAllCachedMessage();
    }

    /// <summary>Also raised while the game is being played; then it means nothing here.</summary>
    public static void SendCacheMessageCompleted()
    {
        Debug.LogI("缓存数据发送完成", Tag);
        // The type is None while no launch is under way, and then the game data must not be
        // requested again.
        if (GameMgr.LaunchType != LaunchTypeEnum.None) RequestGameData();
    }

    public static void RequestGameData()
    {
        Enter(LaunchProgress.RequestingGameData, "请求GameData");
        GameNetMgr.Send<Network.GetLoginDataResponse>((int)Cmd.GameSerCmd.GetGameInfo, null, data => Guarded(() => ResponseGameData(data)), canRepeated: true);
    }

    public static void ResponseGameData(InteractiveData<Network.GetLoginDataResponse> data)
    {
        if (!IsAccepted(data) || data.responseData is not { } reply) return;
        // Entered before the loading; if that throws, the catch below sets the progress back.
        Enter(LaunchProgress.LaunchCompleted, "启动完成");
        try
        {
            LoadGameData(reply);
        }
        catch
        {
            // Models that are half filled must neither be played nor saved.
            CurrentProgress = LaunchProgress.RequestingGameData;
            // Thrown on so that the steps below are skipped: no chat server, and no
            // LaunchCompleted on half filled models.
            throw;
        }

        // Asked before LaunchCompleted, because the launch type no longer tells how the launch
        // began once the game is being played.
        if (GameMgr.LaunchType is LaunchTypeEnum.ManualReconnection or LaunchTypeEnum.RepairData) DisconnectMgr.OnManualFinishReconnection();
        GameNetMgr.StartConnectChatServer();
        GameMgr.LaunchCompleted();
        TellOfAccident().Forget();
    }

    static void LoadGameData(Network.GetLoginDataResponse reply)
    {
        // An empty body reads as a player without anything.
        if (reply.Base == null) throw new InvalidDataException("The server has sent no player.");
        // The models are initialised without an argument, so the reply has to stand here first.
        LoginData = reply;
        ModelMgr.InitializeGameData();
        ModelMgr.InitializeDependentData();
        // A reply without Game gives an empty dictionary, not null.
        FixedRandomOutput.InitFixedOutputItemsIndex(reply.Game?.OutputIdx.ToDictionary(entry => (int)entry.Key, entry => entry.Value) ?? []);
    }
}
