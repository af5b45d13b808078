/*
 * Moves the map camera to one miracle, lays a copy of it over the shade at the same spot on the
 * screen, and slides in a panel with its state. OnShow hides the base camp screen and starts the
 * camera; when the travel time is over, the copy is placed, the panel filled and faded in. Leave,
 * reached from the buttons or from the collection event, fades out and gives back camera, gestures
 * and base camp. isStaying is true from OnShow until leaving, and transition holds the current
 * wait or fade.
 */
namespace Ravok.Game;

/// <summary>
/// Moves in on a branch miracle that gives by itself, and tells when it will. Opened with the miracle and whether it works yet.
/// </summary>
public sealed class BranchMiracleDetailUICtrl : UIBase
{
    const float FT = ComUtil.FT, Offstage = 670, CameraDepth = -10, PixelsPerUnit = 100;

    /// <summary>Of the panel's way in and out.</summary>
    [Authored] public Curve curve = new(new(0, 0), new(1, 1));

    /// <summary>The camera's half height while the window is open.</summary>
    [Authored] public float camerScale = 5;

    /// <summary>Their product leads from the miracle to the middle of the view.</summary>
    [Authored] public Vector2 offSetScale = new(1.5f, 2.5f), offSetNormal = new(1.5f, 0.75f);

    /// <summary>In frames.</summary>
    [Authored] public float bgMoveTime = 8, cameraMoveTime = 14;

    BranchMiracleDetaiView view = null!;
    MapObject miracle = null!;
    bool isUnlocked, isStaying;
    float orignalCameraScale;
    Vector3 orignalCameraPos;

    /// <summary>The wait for the camera, then the fade in or out.</summary>
    Tween? transition;

    static Camera MapCamera => ScreenGestureTool.Instance.MapCamera;

    public override void OnCreate()
    {
        view = Get<BranchMiracleDetaiView>()!;
        foreach (Button button in (ReadOnlySpan<Button>)[view.closeButton, view.okButton, view.confirmButton]) button.Clicked += Leave;
        view.receiveButton.Clicked += () => MapMgr.ReceiveBranchMiracleReward(miracle);
        view.treasureButton.Clicked += () => UIMgr.ShowUI<MiracleStageRewardUICtrl>(miracle.Data);
        view.helpButton.Clicked += () =>
        {
            UIMgr.ShowUI<BranchMiracleFeedDetailsUICtrl>(miracle);
            GameAnalysisMgr.GameAnalysisMethod(BranchMiracleUICtrl.FeedingExplained, miracle.Data.Id);
        };
        // These subscriptions last from creation to destruction, through times when the window is
        // hidden, so both handlers depend on isStaying.
        MapMgr.Event_BranchMiracleOutPutTimerOver += Event_BranchMiracleOutPutTimerOverHandler;
        MapMgr.Event_ReceiveBranchMiracleOutPut += Event_ReceiveBranchMiracleOutPutHandler;
    }

    public override void OnShow(object?[] param)
    {
        (miracle, isUnlocked, isStaying) = ((MapObject)param[0]!, (bool)param[1]!, true);
        UIMgr.HideUI<BaseCampUICtrl>();
        ShowEnterAnime();
    }

    public override void OnHide()
    {
        // Stops a wait or fade that would otherwise finish on a hidden window, also when something
        // other than Leave hid it.
        transition?.Kill();
        isStaying = false;
    }

    public void RefreshUI()
    {
        MapObjectGameData data = miracle.Data;
        view.titleText.SetText(data.BasicTableData!.name);
        view.miracleDesText.SetText(data.BasicTableData.describe);
        view.treasureButton.Object.Active = data.upgradeData is { targetItem: not 0 };
        // The star on the map is put out while the window is open; RestGestureAndBackBaseCampUI
        // lights it again.
        miracle.gradeStar?.Object.Active = false;
        (view.unLockTransform.Active, view.lockTransform.Active) = (isUnlocked, !isUnlocked);
        if (!isUnlocked) return;

        MiracleLooks.ShowGrowth(miracle, view.expAPSlider, view.expSliderText, view.gradeStar);
        bool ready = data.IsCanReveiveBranchMiracleReward();
        view.receiveTipText.Object.Active = view.receiveButton.Object.Active = ready;
        view.orderTimeText.Object.Active = view.okButton.Object.Active = !ready;
        view.orderLeftTime.Object.GetOrAdd<Countdown>().RunTo(data.BranchMiracleOutPutTimer.overTimeStamp,
            static seconds => ComUtil.ConverTimestampToCountdown(seconds));
        Article? output = data.BranchMiracleOutPutTableData?.objectOutput;
        // A null output goes with a count of 0; output! relies on the callback not running then.
        Slots.Fill(view.orderRewardList, output is null ? 0 : 1, (item, _) => item.Refresh(data.Id, output!.id, output.count));
    }

    protected override void OnDestroyed()
    {
        MapMgr.Event_BranchMiracleOutPutTimerOver -= Event_BranchMiracleOutPutTimerOverHandler;
        MapMgr.Event_ReceiveBranchMiracleOutPut -= Event_ReceiveBranchMiracleOutPutHandler;
    }

    /// <summary>
    /// Answers to any miracle's timer but redraws the one shown; PlaceCopy takes over the look it
    /// has on the map by now.
    /// </summary>
    void Event_BranchMiracleOutPutTimerOverHandler(MapObject ready)
    {
        if (!isStaying) return;
        PlaceCopy();
        RefreshUI();
    }

    void Event_ReceiveBranchMiracleOutPutHandler(MapObject emptied) => Leave();

    /// <summary>
    /// Notes the camera's size and place before moving it, because leaving returns to them.
    /// </summary>
    void ShowEnterAnime()
    {
        GestureMgr.Instance?.SetDisabled(true);
        (orignalCameraScale, orignalCameraPos) = (MapCamera.HalfHeight, MapCamera.Transform.Position);
        view.maskCanvasGroup.Alpha = view.panelCanvasGroup.Alpha = 0;
        view.background.AnchoredPosition = new(Offstage, 0);
        view.maskCanvasGroup.BlocksRaycasts = true;
        view.panelCanvasGroup.BlocksRaycasts = view.iconAnimation.Object.Active = view.miracleIcon.Object.Active = false;

        // Has to stay above 0.2, since the zoom below gets that much less time than the move.
        float travel = cameraMoveTime * FT;
        // With the default offsets the camera stops 1.5 * 1.5 = 2.25 units beyond the miracle in x
        // and 2.5 * 0.75 = 1.875 in y, which leaves the miracle off centre.
        Vector3 place = miracle.Transform.Position + new Vector3(offSetScale * offSetNormal, 0);
        ScreenGestureTool.Instance.ScaleCamera(camerScale, travel - 0.2f);
        ScreenGestureTool.Instance.MoveCamera(place with { Z = CameraDepth }, travel);
        // Not the move's own callback: another move would cancel it, and leave the player before an invisible window.
        transition?.Kill();
        transition = Tweens.Delay(travel, () =>
        {
            PlaceCopy();
            RefreshUI();
            Fade(true);
        });
    }

    /// <summary>
    /// Takes the miracle's spot from the map camera to the screen and on to the UI camera. Place
    /// and scale fit only the camera's present view, so the entrance calls this after the travel
    /// time.
    /// </summary>
    void PlaceCopy()
    {
        PuppetRenderer? body = miracle.skeletonAnimation;
        Vector3 onBoard = (body?.Transform ?? miracle.spriteRenderer?.Transform ?? miracle.Transform).Position;
        Vector3 place = UIMgr.UICamera!.ScreenToWorld(MapCamera.WorldToScreen(onBoard));
        Graphic copy = body is null ? view.miracleIcon : view.iconAnimation;
        copy.Object.Active = true;
        // Only x and y are taken over; the copy keeps its own depth in the UI.
        copy.Transform.Position = place with { Z = copy.Transform.Position.Z };
        // The view is twice HalfHeight units high, and a picture has 100 pixels to a unit. For a
        // Rect.Height of 1000, a half height of 5 gives 1000 / 10 / 100 = 1, and 2.5 gives 2.
        copy.Transform.LocalScale = new(Rect.Height / (MapCamera.HalfHeight * 2) / PixelsPerUnit);
        if (body is null)
        {
            view.miracleIcon.Sprite = SpriteAtlasUtil.GetMapObjectSprite(miracle.Data.Id);
            // The scale above counts on the picture having its native size.
            view.miracleIcon.SetNativeSize();
            UIUtil.ApplyTexturePivotToImage(view.miracleIcon);
            return;
        }

        (view.iconAnimation.Data, view.iconAnimation.StartSkin) = (body.Data, body.Puppet.Skin);
        // Joins the map's clip at the moment it has reached, so that the copy does not visibly
        // start over.
        if (body.Puppet.Current(0) is { } playing) view.iconAnimation.Puppet.Play(0, playing.Clip, true).Time = playing.Time;
    }

    /// <summary>
    /// Ends the former transition first, so that two never write the same alpha. Clicks are let
    /// through or blocked at once, not when the fade ends. The tween is returned so that Leave can
    /// hang the hiding on its end.
    /// </summary>
    Tween Fade(bool visible)
    {
        transition?.Kill();
        view.maskCanvasGroup.BlocksRaycasts = view.panelCanvasGroup.BlocksRaycasts = visible;
        return transition = Tweens.Sequence()
            .Insert(0, view.maskCanvasGroup.FadeTo(visible ? 1 : 0, 5 * FT)).Insert(0, view.panelCanvasGroup.FadeTo(visible ? 1 : 0, 8 * FT))
            .Insert(0, view.background.AnchorPosXTo(visible ? 0 : Offstage, bgMoveTime * FT).SetEase(curve));
    }

    void Leave()
    {
        // Several buttons and the collection event lead here; only the first call of a visit goes
        // on, and later ones cannot restart the fade or the camera.
        if (!isStaying) return;
        isStaying = view.iconAnimation.Object.Active = view.miracleIcon.Object.Active = false;
        Fade(false).OnComplete(() => UIMgr.HideUI(this));
        // Runs beside the fade and does not wait for it, so the camera is already on its way back
        // while the panel slides out.
        RestGestureAndBackBaseCampUI();
    }

    void RestGestureAndBackBaseCampUI()
    {
        GestureMgr.Instance?.SetDisabled(false);
        miracle.gradeStar?.Object.Active = true;
        ScreenGestureTool.Instance.ScaleCamera(orignalCameraScale, cameraMoveTime * FT - 0.1f);
        ScreenGestureTool.Instance.MoveCamera(orignalCameraPos with { Z = CameraDepth }, cameraMoveTime * FT - 0.15f);
        UIMgr.ShowUI<BaseCampUICtrl>();
    }
}
