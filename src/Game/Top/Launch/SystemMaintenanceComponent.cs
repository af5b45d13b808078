namespace Ravok.Game;

/// <summary>The alarm clock of the main screens: counts down to an announced maintenance.</summary>
public sealed class SystemMaintenanceComponent : BindableComponent
{
    const int TextBreakIn = 217000012;

    [Authored] public Button alarmClock = null!;
    [Authored] public Label maintainCountdown = null!;
    [Authored] public Transform alarmContent = null!;
    [Authored] public Label[] alarmDescribe = [];

    /// <summary>Seconds before the start from which the clock is shown.</summary>
    [Authored] public long noticeTime = 900;

    int shownSeconds = -1;

    /// <summary>At each showing of the main screen.</summary>
    public void Initialize()
    {
        alarmContent.Object.Active = false;
        Refresh();
    }

    public void Refresh()
    {
        bool running = TimerMgr.GetTimerStatus(LaunchMgr.EmergencyAnnouncementTimer) == TimerStatus.Running;
        float left = running ? TimerMgr.GetTimerData(LaunchMgr.EmergencyAnnouncementTimer)!.RemainTimeToSecond : 0;
        bool soon = running && left <= noticeTime;
        alarmClock.Object.Active = soon;
        if (!soon || (int)left == shownSeconds) return;
        shownSeconds = (int)left;
        maintainCountdown.Text = TimeUtil.ConvertSecondsToDateTime_Colon(left, true);
    }

    protected override void OnCreated() => alarmClock.Clicked += () =>
    {
        string text = string.Format(L10Mgr.GetText(TextBreakIn), maintainCountdown.Text);
        foreach (Label label in alarmDescribe) label.Text = text;
        AnimMgr.PlayDialogAnimation_All(alarmContent);
    };

    protected override void Update() => Refresh();
}
