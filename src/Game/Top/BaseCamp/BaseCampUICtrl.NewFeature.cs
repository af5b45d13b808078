/*
 * Announces a newly opened feature and then hands the player its button. ShowNewFeatureUnlockUI
 * picks a handler, which awaits ShowNewFeatureUnlockAnim before it clears the feature's
 * first-unlock flag. That method waits for the level-up tip to go, opens the popup, waits until it
 * is closed and lets PlayFlyAnim carry the icon over. Popup and flight share the field
 * img4NewFeatureAnim, which the popup's callback fills, so announcements have to run one after the
 * other.
 */
namespace Ravok.Game;

// Celebrates a feature that a new level has opened: its icon flies from the popup to its button.
public sealed partial class BaseCampUICtrl
{
    const string FlyEnd = "TipFlyEndPos";
    /// <summary>
    /// FlyTime counts in seconds, since PlayFlyAnim multiplies it by 1000 for its wait in
    /// milliseconds.
    /// </summary>
    const float FlyTime = 0.75f, FlyScale = 0.35f, IconLife = 5, IconRest = 0.02f;
    const int TextMergeContest = 230000002;

    static readonly Vector3 iconPosition = new(0, -76, 0);

    /// <summary>On its way from the popup to the button.</summary>
    Image? img4NewFeatureAnim;

    /// <summary>Ends when the button has taken its place. Features without a window are not announced.</summary>
    public Task ShowNewFeatureUnlockUI(UnlockNewFeature feature) => feature switch
    {
        UnlockNewFeature.SignIn => OnSignInUnlockHandler(),
        UnlockNewFeature.NewbieWelfare => OnNewbieWelfareUnlockHandler(),
        UnlockNewFeature.MergeContest => OnMergeContestUnlockHandler(),
        UnlockNewFeature.Raffle => OnRaffleUnlockHandler(),
        _ => Task.CompletedTask,
    };

    // For developers: each lets one feature's icon fly in, whatever the player's level.

    public void TestBtn1() => OnMergeContestUnlockHandler().Forget();

    public void TestBtn2() => OnNewbieWelfareUnlockHandler().Forget();

    public void TestBtn3() => OnSignInUnlockHandler().Forget();

    public void TestBtn5() => OnRaffleUnlockHandler().Forget();

    async Task OnSignInUnlockHandler()
    {
        await ShowNewFeatureUnlockAnim(view.hotSignInButton, L10Mgr.GetText(TextSignIn), IconOf("new_feature_icon_daily_hotsign_in"), iconPosition);
        // Falls only after the flight, so the feature still counts as newly opened for as long as
        // the announcement runs.
        GameFeatureModel.IsSignInFirstUnlock = false;
    }

    async Task OnNewbieWelfareUnlockHandler()
    {
        await ShowNewFeatureUnlockAnim(view.noviceTaskButton, L10Mgr.GetText(TextFirstWeek), IconOf("new_feature_icon_novice_task"), iconPosition);
        GameFeatureModel.IsNewbieWelfareFirstUnlock = false;
    }

    async Task OnMergeContestUnlockHandler()
    {
        await ShowNewFeatureUnlockAnim(view.mergeContestButton, L10Mgr.GetText(TextMergeContest), IconOf("new_feature_icon_merge_contest"), iconPosition);
        MergeContestModel.isNeedShowNewFeatureRedDotMind = true;
        MergeContestModel.ShowNewFeatureRedDotMind();
        GameFeatureModel.IsMergeContestFirstUnlock = false;
    }

    async Task OnRaffleUnlockHandler()
    {
        await ShowNewFeatureUnlockAnim(view.raffleButton, L10Mgr.GetText(TextRaffle), IconOf("new_feature_icon_raffle"), iconPosition);
        RaffleModel.isNeedShowNewFeatureRedDotMind = true;
        RaffleModel.RefreshRaffleRedDotMind();
        GameFeatureModel.IsRaffleFirstUnlock = false;
        // By now the button is opaque, so the hand, if a free draw waits, has something to point
        // at.
        CheckIsShowRaffleBtnClickTip();
    }

    async Task ShowNewFeatureUnlockAnim(Button featureBtn, string featureName, Sprite? featureIcon, Vector3 iconPos)
    {
        if (await Wait.Until(() => !LevelUpTip.isShowing)) return;
        WidgetGroup group = featureBtn.Object.GetOrAdd<WidgetGroup>();
        featureBtn.Object.Active = true;
        // Active but transparent from here until the flight ends, so that the icon seems to turn
        // into the button.
        group.Alpha = 0;
        UIMgr.ShowUI<NewFeatureUnlockUICtrl>()?.Init(featureName, featureIcon, iconPos,
            place => img4NewFeatureAnim = CreateImg4NewFeatureAnim(featureIcon, place));
        await Wait.Until(() => !UIMgr.IsOpen<NewFeatureUnlockUICtrl>());
        await PlayFlyAnim(featureBtn);
        group.Alpha = 1;
    }

    Image CreateImg4NewFeatureAnim(Sprite? featureIcon, Vector3 localPos)
    {
        SceneObject icon = new("mergeContestCupIcon4Anim", Transform, widget: true) { Layer = Object.Layer };
        Image image = icon.Add<Image>();
        image.Sprite = featureIcon;
        image.RaycastTarget = false;
        image.SetNativeSize();
        image.Rect.Pivot = new(0.5f, 0);
        image.Transform.LocalPosition = localPos;
        image.Transform.LocalScale = Vector3.One;
        Debug.LogD($"创建用于新功能解锁动画的图片:{featureIcon?.Name}");
        // The clock starts when the image is made, not at take-off: with 5 s of life and 0.75 s of
        // flight, the popup has to close within 4.25 s for the icon to be seen all the way.
        Scenes.Destroy(icon, IconLife);
        return image;
    }

    async Task PlayFlyAnim(Button featureBtn)
    {
        if (!img4NewFeatureAnim.Alive()) return;
        Image icon = img4NewFeatureAnim;
        Vector3 target = (featureBtn.Object.Child(FlyEnd)?.Transform ?? featureBtn.Transform).Position;
        icon.Rect.Pivot = new(0.5f, 0.5f);
        // Moving the pivot from the lower edge to the centre drops the picture by half its height;
        // this lifts it back. An icon 100 high goes up by 50.
        icon.Rect.AnchoredPosition += new Vector2(0, icon.Rect.Size.Y / 2);
        // One tween for each axis, each with its own curve, bends the path.
        icon.Transform.MoveXTo(target.X, FlyTime).SetEase(TipFlyMgr.X_Curve);
        icon.Transform.MoveYTo(target.Y, FlyTime).SetEase(TipFlyMgr.Y_Curve);
        icon.Transform.ScaleTo(FlyScale, FlyTime).SetEase(Ease.Linear).OnComplete(() => Scenes.Destroy(icon.Object, IconRest));
        // 750 ms, as long as the tweens, so the caller reveals the button just as the icon lands.
        await Wait.Milliseconds((int)(FlyTime * 1000));
    }

    static Sprite? IconOf(string name) => CanvasSpriteAtlasMgr.LoadSprite(name, AtlasDef.BaseCamp);
}
