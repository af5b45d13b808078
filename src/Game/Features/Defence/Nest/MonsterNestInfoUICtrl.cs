/*
 * Fills the nest's window and keeps its cooldown running. OnShow remembers the nest it is given,
 * writes the level, rewards and progress once through ShowNestInfo, and leaves the rest to Update,
 * which follows the cooldown. The two detail buttons pass the same nest on to their own windows.
 */
namespace Ravok.Game;

/// <summary>The widgets of the nest's window.</summary>
public sealed class MonsterNestInfoUIView : BindableComponent
{
    [Authored] public Transform panel = null!;
    [Authored] public Button closeButton = null!, btnLvCompare = null!, btnFeedDetail = null!;
    [Authored] public Image nestIcon = null!;
    [Authored] public Label levelText = null!, recoveryRateValue = null!, expSliderValueText = null!, textRefreshTime = null!;
    [Authored] public NestRewards rewards = null!;
    [Authored] public APSlider expAPSlider = null!;
    [Authored] public ObjectGradeStar objectGradeStar = null!;
    [Authored] public SceneObject claimed = null!, unClaimed = null!;
}

/// <summary>The creatures' nest: its level, what it gives and when, and how far it is from the next level. Opened with the nest.</summary>
public sealed class MonsterNestInfoUICtrl : UIBase
{
    const int TextTopLevel = 202000021, TextLevel = 202000029;

    MonsterNestInfoUIView view = null!;
    MapObject? nestMapObject;
    int shownSeconds;

    public override void OnCreate()
    {
        view = Get<MonsterNestInfoUIView>()!;
        view.closeButton.Clicked += UIMgr.HideUI<MonsterNestInfoUICtrl>;
        // The nest is read when the button is pressed, so the window that opens gets the one shown
        // at that time, not the null of creation.
        view.btnLvCompare.Clicked += () => UIMgr.ShowUI<MonsterNestLvDiffInfoUICtrl>(nestMapObject);
        view.btnFeedDetail.Clicked += () => UIMgr.ShowUI<BranchMiracleFeedDetailsUICtrl>(nestMapObject);
    }

    public override void OnShow(object? param1)
    {
        view.panel.PlayUIAnimation(UIAnimationEnum.Appear);
        // Opened without a nest, the window returns to the last one. If there has been none,
        // nothing is filled in.
        nestMapObject = param1 as MapObject ?? nestMapObject;
        if (nestMapObject is null) return;
        Log.Info(nestMapObject.Object.Name);
        ShowNestInfo(nestMapObject);
        // No running cooldown yields -1, so the Update called next writes the texts at once and
        // nothing from the previous nest stays visible.
        shownSeconds = -1;
        Update();
    }

    protected override void Update()
    {
        // Rounding up keeps the nest claimed until the cooldown is really over: 0.2 seconds still
        // reads as 1. Without a nest the result is 0, which shows it as unclaimed.
        int left = (int)MathF.Ceiling(nestMapObject?.Data?.ClickOutputCooldownRemainTime ?? 0);
        if (left == shownSeconds) return;
        shownSeconds = left;
        view.claimed.Active = left > 0;
        view.unClaimed.Active = left <= 0;
        view.textRefreshTime.Text = ComUtil.ConvertSecondsToCountdown_Colon(left);
    }

    void ShowNestInfo(MapObject nest)
    {
        MapObjectGameData data = nest.Data;
        TapEventTableData gives = TableDataMgr.GetSingleTapEventTableData(data.Id)!;
        view.nestIcon.Sprite = SpriteAtlasUtil.GetMapObjectSprite(data.Id);
        view.levelText.SetText(TextLevel, data.BasicTableData!.level);
        view.recoveryRateValue.Text = NestRewards.RestTime(gives);
        // The counts are shown as they are; the comparison window passes a function here that
        // colours them.
        view.rewards.Show(gives, count => count);

        // Without a next level there is no target to measure against, so the bar is full and the
        // text names the top level instead of a fraction.
        float progress = data.nextLvUpgradeData is null ? 1 : data.MapObjectExpProgress;
        view.expSliderValueText.Text = data.nextLvUpgradeData is null
            ? L10Mgr.GetText(TextTopLevel) : $"{data.MapObjectExp} / {data.upgradeData!.targetProgress}";
        view.expAPSlider.SetValueWithOutAnimation(progress);
        view.objectGradeStar.InitObjectGradeStar(nest, progress);
    }
}
