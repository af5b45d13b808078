/*
 * Holds the window's widgets and the few displays that take more than one of them: the sign-up
 * buttons, the button that jumps to the player's row, and the opening banner. MergeContestUICtrl
 * decides when each is shown. The banner is a sequence kept in a field, so that a new call can
 * stop the one still running.
 */
namespace Ravok.Game;

/// <summary>The widgets of the contest's window.</summary>
public sealed class MergeContestUIView : BindableComponent
{
    /// <summary>
    /// Times in seconds, with 30 frames to the second: the banner stays for about 64 frames and
    /// leaves in about 17, 2.7 seconds together.
    /// </summary>
    const float Frame = 1 / 30f, StartStays = 2.133f, StartLeaves = 0.567f;

    [Authored] public Transform panel = null!;
    [Authored] public SceneObject restDay = null!, activityDay = null!, waiingtGroupPanel = null!;
    [Authored] public Button closeButton = null!, btnRestDayRewardTip = null!, btnActivityDayRewardTip = null!, btnRefresh = null!;
    [Authored] public Button buttonSignUp = null!, buttonCancelSignUp = null!, btnJump2MyRank = null!, btnActivityStartAnim = null!;
    [Authored] public Label textRestDayRemainTimeValue = null!, textSignedUpTip = null!, textUnSignupTip = null!, textActivityStart = null!;
    [Authored] public Label textActivityDayName = null!, textActivityDayRemainTimeField = null!, textActivityDayRemainTimeValue = null!;
    [Authored] public Label textRankingRefreshTime = null!, textSettlementCountdown = null!;
    [Authored] public APScrollView rankAPScrollView = null!;
    [Authored] public WidgetGroup activityStartAnim = null!;
    [Authored] public PuppetGraphic skeleton4ActivityStart = null!;
    [Authored] public ParticleEffect particleSystemHuodong = null!;
    [Authored] public Canvas canvasOnSkeleton4ActivityStart = null!;
    [Authored] public CircleImage myAvatar = null!;
    [Authored] public Image btnIcon = null!;
    [Authored] public MergeContestStageReward stageReward = null!;

    Sequence? start;

    public void SetSignUpState(bool signedUp)
    {
        buttonSignUp.Object.Active = !signedUp;
        buttonCancelSignUp.Object.Active = textSignedUpTip.Object.Active = signedUp;
    }

    public void ShowJump2MyRankBtn(bool show, bool upsideDown)
    {
        // The list calls this for each row it lays out, so the avatar is set only when the button
        // goes from hidden to shown. The test must precede the line that switches the button.
        if (show && !btnJump2MyRank.Object.Active) RankRow.ShowOwnAvatar(myAvatar);
        btnJump2MyRank.Object.Active = show;
        btnIcon.Rect.AnchoredPosition = new(0, upsideDown ? 5 : 0);
        btnIcon.Transform.LocalEuler = new(0, 0, upsideDown ? 180 : 0);
        // Turned over, the button sits at 260 instead of 36, and its icon is rotated by 180
        // degrees.
        btnJump2MyRank.Rect.AnchoredPosition = new(7, upsideDown ? 260 : 36);
    }

    /// <summary>The banner that opens the scoring phase; it leaves by itself.</summary>
    public void ShowActivityStartAnim(bool show)
    {
        // An earlier run still has its closing callback ahead, which would hide the banner just
        // shown.
        start?.Kill();
        activityStartAnim.Object.Active = show;
        if (!show) return;
        SetActivityStartAnimLayer();
        start = PlayActivityStartAnim().AppendCallback(() => activityStartAnim.Object.Active = false);
    }

    /// <summary>For whoever works on the banner's look.</summary>
    public void Test() => ShowActivityStartAnim(true);

    /// <summary>
    /// Both layers are placed from the window's current order at each showing. With the window at
    /// 10, the particles get 11 and the figure 12, so the figure is drawn over them.
    /// </summary>
    void SetActivityStartAnimLayer()
    {
        Canvas window = Object.Get<Canvas>()!;
        (particleSystemHuodong.SortingLayerName, particleSystemHuodong.SortingOrder) = (window.SortingLayerName, window.SortingOrder + 1);
        (canvasOnSkeleton4ActivityStart.SortingLayerName, canvasOnSkeleton4ActivityStart.SortingOrder) = (window.SortingLayerName, window.SortingOrder + 2);
    }

    Sequence PlayActivityStartAnim()
    {
        skeleton4ActivityStart.Puppet.Play(0, "in", false);
        // The fade-in starts only after five frames, and an earlier run that was stopped may have
        // left the text visible.
        textActivityStart.Alpha = 0;
        // The text fades in from 0.17 to 0.27 seconds. At 2.133 the figure starts to leave, and
        // four frames later the text fades until 2.7, where the caller's appended callback hides
        // the banner.
        return Tweens.Sequence()
            .Insert(5 * Frame, textActivityStart.FadeTo(1, 3 * Frame))
            .InsertCallback(StartStays, () => skeleton4ActivityStart.Puppet.Play(0, "out", false))
            .Insert(StartStays + 4 * Frame, textActivityStart.FadeTo(0, StartLeaves - 4 * Frame));
    }
}
