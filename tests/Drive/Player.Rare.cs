/*
 * Sets off rare events either by calling the game's own handler directly or by letting the home
 * server push a message to the player. The commands give back no steps to wait on, so a script has
 * to let time pass itself before it looks at the outcome.
 */
using Google.Protobuf;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

// What the home server never brings about: other servers' answers, a broken game, and messages that nothing sends yet.
sealed partial class Player
{
    /// <summary>
    /// The request itself counts as succeeded; the refusal is in the code inside the bytes, where
    /// ResponeData carries its message.
    /// </summary>
    [Command("be-asked-for-real-name")]
    static void BeAskedForRealName() => LaunchMgr.GenerateTokenCompleted(new WebRequestUtil.ResponeData
    {
        succeed = true,
        bytes = new Network.GenerateTokenResponse { Code = Network.GenerateTokenResponse.Types.Code.NeedRealNameAuth }.ToByteArray(),
    });

    /// <summary>
    /// The version must be replaced before the check is started, and VersionData must be loaded by
    /// then.
    /// </summary>
    [Command("meet-other-tables")]
    static void MeetOtherTables(string version)
    {
        LaunchMgr.VersionData!.ConfigVersion.Version = version;
        LaunchMgr.CheckTheDataVersion();
    }

    /// <summary>
    /// The start is counted from the game's present time, so 60 announces a maintenance in one
    /// minute.
    /// </summary>
    [Command("announce-maintenance")]
    static void AnnounceMaintenance(int seconds, string words) => PushFromServer(Cmd.AccessCmd.EmergencyAnnouncementResponse,
        new Network.EmergencyAnnouncementResponse { Announcement = new() { Content = words, StartTime = TimerMgr.TimestampSecond + seconds } });

    [Command("switch-test-tables")]
    static void SwitchTestTables() => PushFromServer(Cmd.AccessCmd.TestSwitchNotification, null);

    /// <summary>
    /// The player is found by the account's id inside Change, so he must be known to the world. A
    /// null message is for commands that have no content.
    /// </summary>
    static void PushFromServer(Enum command, IMessage? message) =>
        Desktop.OwnServer.World!.Change(() => Desktop.OwnServer.World!.Players.Find((uint)PlayerModel.AccountData.userId)!.Push(command, message));

    [Command("end-auto-reconnection")]
    static void EndAutoReconnection() => GameMgr.OnGameClientAutoReconnectCompleted();

    [Command("repair-data")]
    static void RepairData() => GameMgr.RepairData();

    [Command("log-exception")]
    static void LogException(string words) => Log.Exception(new InvalidOperationException(words));

    /// <summary>
    /// The banner comes from a pool and not through UIMgr.ShowUI, so it is placed beside the
    /// current window, under the same parent, and noted as shown by hand. Some window must be open
    /// for that.
    /// </summary>
    [Command("show-banner")]
    static void ShowBanner(int text)
    {
        TopTipUICtrl banner = PoolMgr_TopTipUICtrl.GetTopTipUICtrl();
        banner.Transform.SetParent(UIMgr.CurrentUI!.Transform.Parent, false);
        banner.Init(L10Mgr.GetText(text));
        ShownWindows.Note(banner);
    }

    [Command("ask-twice")]
    static void AskTwice(int title, int question, int answer, int thanks) => UIMgr.ShowUI<DoubleConfirmTipUICtrl>()!
        .Init(L10Mgr.GetText(title), L10Mgr.GetText(question), L10Mgr.GetText(answer))
        .Event_OkButtonClick = () => Toast.Say(thanks);
}
