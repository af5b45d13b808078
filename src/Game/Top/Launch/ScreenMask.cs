namespace Ravok.Game;

/// <summary>A line over everything that tells support which player, program and launch step it looks at.</summary>
public sealed class ScreenMask : BindableComponent
{
    [Authored] public Label gameInfo = null!;

    public void RefreshGameInfo(LaunchProgress progress) => gameInfo.Text =
        $"{PlayerModel.AccountData.userId}_{QZEngineCallNative.GetAppVersion()}_{GameConfig.Config.buildTimestamp}_{(int)progress}";

    protected override void OnCreated() => LaunchMgr.Event_OnLaunchProgressChanged += RefreshGameInfo;

    protected override void OnDestroyed() => LaunchMgr.Event_OnLaunchProgressChanged -= RefreshGameInfo;
}
