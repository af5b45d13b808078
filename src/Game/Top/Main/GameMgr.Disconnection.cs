namespace Ravok.Game;

// A broken connection is never mended in place: the game freezes, and the launch chain leads back into it.
public sealed partial class GameMgr
{
    const int EventDisconnected = 10303;

    /// <summary>The game connection was lost or closed.</summary>
    /// <param name="code">The server's response code for an error reply, else the cause's own value.</param>
    /// <param name="rollback">What the server has not confirmed is undone: the caches must not keep it.</param>
    public static void OnGameClientManualDisconnent(DisconnectionType type, int code, bool rollback, bool shouldShowDisconnectUI)
    {
        Debug.Log($"触发手动断线：数据是否回滚{rollback}");
        GameAnalysisMgr.GameAnalysisMethod(EventDisconnected);
        if (!rollback) Guard.Run(SaveAllData);
        GestureMgr.Instance?.SetDisabled(true);
        DisconnectMgr.OnManualDisconnected();
        TimerMgr.Close();
        Clock.TimeScale = 0;
        // What flies or speaks over the windows would stand still over the dialog. Its callbacks end with the tweens.
        TipFlyMgr.ClearAllTipFly();
        PoolMgr_MeshTextLabel.RecycleAllMeshTextLabel();
        PoolMgr_MessageDialogueWindow.RecycleAllDialogueWindow();
        Tweens.KillAll();
        AnimMgr.Clear();
        FrameTaskUtil.DoStopAllFrameTasks();
        Wait.CancelAll();
        LaunchType = LaunchTypeEnum.ManualReconnection;
        if (shouldShowDisconnectUI) UIMgr.ShowUI<ManualDisconnectUICtrl>()?.RefreshUI(type, code);
        else if (type == DisconnectionType.Logout) LogoutAccount();
        else OnGameClientManualReconnect();
    }

    /// <summary>Forgets the login and runs the launch chain again.</summary>
    public static void OnGameClientManualReconnect()
    {
        Debug.Log("客户端开始手动重连");
        DisconnectMgr.OnManualStarReconnection();
        Relaunch();
    }

    /// <summary>The same without the account: the player chooses how to log in.</summary>
    public static void LogoutAccount()
    {
        foreach (Data.PlatformType platform in SettingModel.bondHashSet) ThirdPartyMgr.Logout(platform);
        DisconnectMgr.OnManualStarReconnection();
        PlayerProfile.DeleteAccountData();
        LogoutMgr.Logout();
        Relaunch();
    }

    /// <summary>The end of a reconnection that kept the player in his scene.</summary>
    public static void OnGameClientAutoReconnectCompleted()
    {
        Debug.Log("客户端自动重连完成");
        LaunchType = LaunchTypeEnum.None;
        UIMgr.HideUI<AutoDisconnectUICtrl>();
        Clock.TimeScale = 1;
        TimerMgr.Continue();
        Tweens.ResumeAll();
    }

    /// <summary>Loads everything from the server again, over the connection that stands.</summary>
    public static void RepairData()
    {
        DisconnectMgr.OnManualDisconnected();
        TimerMgr.Close();
        Tweens.KillAll();
        AnimMgr.Clear();
        LaunchType = LaunchTypeEnum.RepairData;
        // Boards are built only on the way from the launch screen, and from empty models.
        DisconnectMgr.OnManualStarReconnection();
        Relaunch();
    }

    static void Relaunch()
    {
        ModelMgr.Clear();
        UIMgr.HideAllUI();
        Clock.TimeScale = 1;
        InLoginScene();
    }
}
