/*
 * Plays a client that keeps reporting operations while its line is cut or its program restarted.
 * Start sets up the loop, the local store and the networking; Login repeats TryLogin until the
 * stored operations are answered and the village has arrived. Report and ReportInPart add
 * operations, Settle waits for their answers, and Hang breaks things off, after which Login has to
 * come again. The networking, the store and the data folder are static, so one process carries one
 * such player at a time.
 */
using System.Net.Http;
using Google.Protobuf;
using Ravok.Engine;
using Ravok.Game;
using Ravok.HomeServerTests;
using Ravok.Wire;

namespace Ravok.Bench;

/// <summary>
/// The game's networking and its store of unanswered operations, without the game. When the line breaks, it sometimes is the program that
/// died: then only what is on the disk goes on.
/// </summary>
sealed class GamePlayer : ISoakPlayer
{
    static readonly HttpClient web = new();

    /// <summary>
    /// Asked at each login, so an address that has changed in between is taken up.
    /// </summary>
    readonly Func<string> address;
    readonly Random chance;
    /// <summary>
    /// Requested once and kept here in memory, so even after Hang the same account logs in.
    /// </summary>
    Network.GenerateTokenResponse? account;
    int replays;

    public GamePlayer(Func<string> address, int seed)
    {
        (this.address, chance) = (address, new Random(seed));
        Start(null);
    }

    static NetworkTransproter_Game Line => GameNetMgr.GameNetwork;

    public Network.GetLoginDataResponse Login()
    {
        // Only a null is tried again, without limit; an exception from the web requests reaches
        // the caller.
        while (true)
            if (TryLogin() is { } village) return village;
    }

    public void Report(Enum command, IMessage message)
    {
        GameNetMgr.CacheSend(Convert.ToInt32(command), message);
        // Steps the loop in about one call of three, so that several reports can pile up between
        // two steps.
        if (chance.Next(3) == 0) Loop.Step();
    }

    public void ReportInPart(Enum command, IMessage message, int bytes)
    {
        byte[] frame = new Encoder().Encode(PackageHeader.GetMsgHeader(Convert.ToInt32(command), GameNetMgr.mergeSceneFlow), message);
        // Of a frame of 40 bytes, 10 sends a piece, 100 the whole and 0 nothing. Even a whole
        // frame gets no answer, as the line closes at once; the operation is then reported afresh.
        if (bytes > 0) Line.client.Send(frame[..Math.Min(bytes, frame.Length)]);
        Line.client.Close("cut");
        Report(command, message);
    }

    /// <summary>
    /// Also ends when the line breaks, without telling which of the two happened.
    /// </summary>
    public void Settle() => Loop.StepUntil(() => Line.client.State != SocketState.Connected || LocalDBMgr.GetDataTable<InteractiveData>().Count == 0);

    public void Hang()
    {
        if (chance.Next(2) == 0) Line.client.Close("cut");
        else Start(Platform.DataFolder);
    }

    void Start(string? dataFolder)
    {
        Loop.StartHeadless();
        // Set before the database opens, so that a restart finds the operations stored by the run
        // before. Null leaves the folder as it is.
        if (dataFolder != null) Platform.DataFolder = dataFolder;
        new SceneObject("Manager").Add<ThreadUtil>();
        LocalDBMgr.InitializeDB("soak");
        LocalDBMgr.RegisterTable<InteractiveData>();
        LocalDBMgr.Enable();
        GameNetMgr.Initialize();
        GameNetMgr.Event_AllLocallyMessagesReceivedReply += () => replays++;
        Loop.BeforeUpdate += GameNetMgr.Update;
    }

    /// <summary>As the launch chain does it; null when the line breaks on the way.</summary>
    Network.GetLoginDataResponse? TryLogin()
    {
        Line.client.Close("leave");
        // Steps until the flow number is back at 0, so the new connection does not begin amid the
        // old count.
        Loop.StepUntil(() => GameNetMgr.mergeSceneFlow == 0);
        Network.GetVersionControlResponse version = Network.GetVersionControlResponse.Parser.ParseJson(
            web.GetStringAsync(address() + "/api/v1/tool/checkVersion/?version=1&format=json").Result);
        account ??= ScriptedPlayer.Post<Network.GenerateTokenResponse>(version.Connect.Server.WebAddress + LaunchMgr.Address_GenerateToken,
            new Network.GenerateTokenEvent { Nickname = "Soak" });
        (string host, int port) = LaunchMgr.ParseURL(version.Connect.Server.GameAddress);
        GameNetMgr.previousNetworkReachability = QZEngineCallNative.NetworkReachability;
        Line.StartConnect(host, port);
        // Leaves the connecting state whether or not it worked; after a failure the first Ask
        // returns null.
        Loop.StepUntil(() => Line.client.State != SocketState.Connecting);
        if (Ask<Network.TokenLoginResponse>(Cmd.LoginCmd.TokenLoginRequest,
            new Network.TokenLoginEvent { UserId = account.UserId, Token = account.Token, Identity = "||||device|" }) == null) return null;
        if (Ask<Network.GetSaveIndexResponse>(Cmd.GameSerCmd.GetSaveIndex) is not { } index) return null;
        // Noted before sending, as the event may come during the steps below. Only a higher count
        // proves that the stored operations were answered, and only then is the village asked for.
        int before = replays;
        GameNetMgr.UpdateCacheFlow(0, index.SaveIndex);
        GameNetMgr.SendAllCachedMessage();
        Loop.StepUntil(() => replays > before || Line.client.State != SocketState.Connected);
        return replays > before ? Ask<Network.GetLoginDataResponse>(Cmd.GameSerCmd.GetGameInfo) : null;
    }

    /// <summary>
    /// Null when the line is down, the wait gives up or the answer is unsuccessful. The result is
    /// read only once the task is complete; blocking on it sooner would halt the loop that this
    /// thread has to step.
    /// </summary>
    static T? Ask<T>(Enum command, IMessage? message = null) where T : class, IMessage<T>, new()
    {
        if (Line.client.State != SocketState.Connected) return null;
        Task<InteractiveData<T>> asked = GameNetMgr.SendAsync<T>(Convert.ToInt32(command), message);
        return Loop.StepUntil(() => asked.IsCompleted) && asked.Result.successful ? asked.Result.responseData : null;
    }
}
