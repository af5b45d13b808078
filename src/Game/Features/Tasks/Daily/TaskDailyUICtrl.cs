/*
 * Lists the day's tasks, draws the progress towards the final chest and lets the chest be claimed.
 * The window keeps no task state: RefreshUI reads TaskModel afresh when the window is shown, when
 * a row has handled a claim, and when TaskModel reports progress or a new day. RefreshFinalReward
 * draws the chest alone and starts or stops its breathing tween.
 */
using static Ravok.Game.TaskModel;

namespace Ravok.Game;

/// <summary>The tasks of the day, and the chest for doing them all.</summary>
public sealed class TaskDailyUICtrl : UIBase
{
    const int TextTitle = 229000001, TextRule = 229000010;
    const float BreathStrength = 1.15f;

    [Authored] public Transform outline = null!;
    [Authored] public Label titleText = null!, taskSliderCountText = null!, describeText = null!;
    [Authored] public Countdown refreshTimeText = null!;
    [Authored] public Button closeBtn = null!, finalRewredBtn = null!;
    [Authored] public Image finalRewardIcon = null!;
    [Authored] public SceneObject finalLightImg = null!;
    [Authored] public APSlider slider = null!;
    [Authored] public APScrollView scrollView = null!;
    [Authored] public CommonDialog_Image rewardTips = null!;

    Tween? tween;

    public override void OnCreate()
    {
        closeBtn.Clicked += OnCloseBtnClick;
        finalRewredBtn.Clicked += OnFinalRewardBtnClick;
        scrollView.Initialize(false);
        scrollView.Event_OnCreateScrollViewItem += row => row.Get<TaskDaily_Item>()!.Event_ReceiveDailyTaskRewardHandler += RefreshUI;
        scrollView.Event_OnRefreshScrollViewItem += (row, index) =>
        {
            // ClearDaily empties the list without refreshing this scroll view, so an index can lie
            // past the end; such a row is left as it is.
            if (index < DailyTaskDataList.Count) row.Get<TaskDaily_Item>()!.RefreshTaskDailyItem(DailyTaskDataList[index]);
        };
    }

    public override void OnShow()
    {
        outline.PlayUIAnimation(UIAnimationEnum.Appear).SetMaskClickCallBack(OnCloseBtnClick);
        titleText.SetText(TextTitle);
        describeText.SetText(TextRule);
        RefreshUI();
        if (DailyTaskDataList.Count > 0) scrollView.MoveToTargetPosition(0, true);
    }

    public override void OnHide() => StopBreathing();

    public void RefreshUI()
    {
        scrollView.Refresh(DailyTaskDataList.Count);
        // The stored time counts seconds; times 1000 it is in milliseconds.
        refreshTimeText.RunTo(nextRefreshDailyDataTime * 1000, seconds => ComUtil.ConverTimestampToCountdown(seconds));
        rewardTips.Object.Active = false;
        RefreshFinalReward();
    }

    protected override void Update()
    {
        if (Input.PointerPressed && rewardTips.Object.Active && !ComUtil.JudgeClickTheSpecifiedPosition(rewardTips.background.Rect))
            rewardTips.Object.Active = false;
    }

    void RefreshFinalReward()
    {
        bool waits = CouldReceiveFinialReward && !HaveReceiveFinialReward;
        // The button stays usable before the chest is earned, because a click then shows what is
        // inside; only a claimed chest turns it off.
        finalLightImg.Active = finalRewredBtn.Interactable = !HaveReceiveFinialReward;
        // The divisor is at least 1, since 0 / 0 as a float is NaN: an empty list gives 0, and 2
        // of 5 gives 0.4.
        slider.SetValueWithOutAnimation(CompletedDailyTaskCount / (float)Math.Max(1, TaskDailyTotalCount));
        taskSliderCountText.Text = $"{CompletedDailyTaskCount}/{TaskDailyTotalCount}";
        string chest = waits ? "task_daily_unreceived" : HaveReceiveFinialReward ? "task_daily_received" : "task_daily_uncompleted";
        finalRewardIcon.Sprite = SpriteAtlasUtil.LoadSprite(chest, AtlasDef.Task);
        finalRewardIcon.SetNativeSize();
        // Refreshes come often while the chest waits; ??= keeps the running tween, where a second
        // one would animate the same transform and leave the first out of reach.
        if (waits) tween ??= AnimMgr.PlayBreathAnimation(finalRewardIcon.Transform, BreathStrength, 1);
        else StopBreathing();
    }

    void StopBreathing()
    {
        tween?.Kill();
        tween = null;
        // A killed tween can stop in mid-breath, so the scale is put back by hand.
        finalRewardIcon.Transform.LocalScale = Vector3.One;
    }

    void OnFinalRewardBtnClick()
    {
        // An unearned chest only shows its contents. For an earned one, ReceiveReward_DailyFinal
        // decides whether this click is the one that pays, and the gain window opens only then.
        if (!CouldReceiveFinialReward) rewardTips.Show(FinalRewartList);
        else if (ReceiveReward_DailyFinal()) ComUtil.ShowGainNewObjectUI(FinalRewartList, null);
        RefreshFinalReward();
    }

    void OnCloseBtnClick() => outline.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(() => UIMgr.HideUI(this));
}
