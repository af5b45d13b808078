/*
 * Shows the icon and name of a feature, and closes after 2333 milliseconds or at a tap. OnShow
 * must come before Init: it makes the widgets transparent and creates the token source that Init's
 * timer uses. Timer and tap both end in CloseSelf, which reports the icon's position, plays the
 * way out and hides the window. Disabling or destroying the window cancels the timer.
 */
namespace Ravok.Game;

/// <summary>Presents a feature that has just opened. Closes by itself or at a tap.</summary>
public sealed class NewFeatureUnlockUICtrl : UIBase
{
    const int Title = 230000026, TapToClose = 230000027, ShowMilliseconds = 2333;
    const float HideTime = 0.1f;

    [Authored] public Transform panel = null!;
    [Authored] public Button closeButton = null!;
    [Authored] public Image imgFeatureIcon = null!;
    [Authored] public Label titleText = null!, textFeatureName = null!, textTap2Close = null!;
    [Authored] public PuppetGraphic skeletonLight = null!, skeletonRibbon = null!;
    /// <summary>
    /// Length of one animation frame in seconds; the fades below are counted in such frames.
    /// </summary>
    [Authored] public float oneFrameTime = 1 / 30f;

    /// <summary>Told where the icon stands, just before it goes.</summary>
    Action<Vector3>? beforeHideCallback;
    CancellationTokenSource cts = new();
    Sequence? fade;
    bool isCanceled, isClosing;

    public override void OnCreate()
    {
        base.OnCreate();
        closeButton.Clicked += OnClostBtnClickHandler;
        skeletonRibbon.Puppet.Event += SkeletonAnimationEventHandler;
    }

    public override void OnShow()
    {
        base.OnShow();
        // Whatever was last said would stand over the title.
        AnimMgr.HideAllThirdLevelTip();
        panel.PlayUIAnimation(UIAnimationEnum.Appear);
        // A cancelled source cannot be used again, so each showing needs a new one.
        cts = new();
        SetAlpah4Anim();
        isClosing = false;
    }

    public override void OnHide()
    {
        base.OnHide();
        imgFeatureIcon.Object.Active = skeletonLight.Object.Active = false;
    }

    public void Init(string featureName, Sprite? featureIcon, Vector3 iconPos, Action<Vector3>? beforeHidecb)
    {
        beforeHideCallback = beforeHidecb;
        Debug.Log($"显示解锁了新功能动画：{featureName}");
        titleText.SetText(Title);
        textTap2Close.SetText(TapToClose);
        textFeatureName.Text = featureName;
        imgFeatureIcon.Sprite = featureIcon;
        imgFeatureIcon.SetNativeSize();
        imgFeatureIcon.Transform.LocalPosition = iconPos;
        imgFeatureIcon.Object.Active = true;
        PlayInAnim();
        CloseLater().Forget();
    }

    /// <summary>
    /// Stops the timer, which would otherwise go on to close a window that is already hidden.
    /// </summary>
    protected override void OnDisabled() => cts.Cancel();

    protected override void OnDestroyed() => cts.Cancel();

    async Task CloseLater()
    {
        // The wait returns true when it was cancelled; then a tap or the hiding has already dealt
        // with the window.
        isCanceled = await Wait.Milliseconds(ShowMilliseconds, cts.Token);
        Debug.LogD($"新功能解锁图标cts是否取消了？：{isCanceled}");
        if (!isCanceled) CloseSelf();
    }

    void SetAlpah4Anim()
    {
        imgFeatureIcon.Object.Active = skeletonLight.Object.Active = true;
        imgFeatureIcon.Color = skeletonRibbon.Color = Color.White.WithAlpha(0);
        textTap2Close.Alpha = titleText.Alpha = textFeatureName.Alpha = 0;
    }

    void PlayInAnim()
    {
        Play("in", false);
        DoInTransparentAnim();
    }

    void DoInTransparentAnim()
    {
        // Ends the previous fade first, or two sequences would pull at the same alpha values.
        fade?.Kill();
        // At 1/30 second a frame this takes 8 + 30 + 10 = 48 frames, or 1.6 seconds, so the hint
        // to tap is readable before the window closes by itself.
        fade = FadeAll(1, 8).AppendInterval(30 * oneFrameTime).Append(textTap2Close.FadeTo(1, 10 * oneFrameTime));
    }

    void PlayLoopAnim() => Play("idle", true);

    void PlayOutAnim()
    {
        Play("out", false);
        DoOutTransparentAnim();
    }

    void DoOutTransparentAnim()
    {
        fade?.Kill();
        fade = FadeAll(0, 4);
    }

    /// <summary>
    /// Leaves out the hint to tap, which appears later than the rest. The caller keeps the sequence
    /// in fade, so that the next one can end it.
    /// </summary>
    Sequence FadeAll(float alpha, int frames)
    {
        float time = frames * oneFrameTime;
        return Tweens.Sequence().Append(titleText.FadeTo(alpha, time)).Join(imgFeatureIcon.FadeTo(alpha, time))
            .Join(skeletonRibbon.FadeTo(alpha, time)).Join(textFeatureName.FadeTo(alpha, time));
    }

    void OnClostBtnClickHandler()
    {
        // Cancelled before closing, so that the timer does not close the window a second time.
        cts.Cancel();
        Debug.Log("手动关闭，取消令牌.");
        CloseSelf();
    }

    void CloseSelf()
    {
        // A tap during the closing animation must not report the position or start the way out
        // again.
        if (isClosing) return;
        // Called while the icon is still in place, so the receiver can continue from the same
        // spot.
        beforeHideCallback?.Invoke(imgFeatureIcon.Transform.LocalPosition);
        PlayOutAnim();
        isClosing = true;
        panel.PlayUIAnimation(UIAnimationEnum.Hide, UIAnimationDirEnum.Center, HideTime, true).OnUIComplete(() =>
        {
            beforeHideCallback = null;
            UIMgr.HideUI<NewFeatureUnlockUICtrl>();
            isClosing = false;
        });
    }

    /// <summary>
    /// When the opening clip reports its end, both puppets go over to the idle loop. The ribbon
    /// alone is listened to, since both play the same clips.
    /// </summary>
    void SkeletonAnimationEventHandler(PuppetEntry entry, string name)
    {
        // The clip that leaves ends with the same event.
        if (name == "over" && !isClosing) PlayLoopAnim();
    }

    void Play(string clip, bool loop)
    {
        skeletonLight.Puppet.Play(0, clip, loop);
        skeletonRibbon.Puppet.Play(0, clip, loop);
    }
}
