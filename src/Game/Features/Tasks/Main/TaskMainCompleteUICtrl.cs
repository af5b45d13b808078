/*
 * Celebrates one finished main task: an entrance, a click, an exit, then reward icons that fly
 * off. OnShow stores the task and starts PlayInAnimation, whose end unlocks the close button; the
 * click runs PlayOutAnimation, which ends in CloseUIHandler. The playing field holds the current
 * sequence, and whoever starts another kills it first. OnHide removes the task from
 * ShowCompletedMainTaskList, whichever way the window was hidden.
 */
using static Ravok.Game.TaskModel;

namespace Ravok.Game;

/// <summary>Celebrates a main task. Its rewards are paid already; when the window closes they fly to their bars.</summary>
public sealed class TaskMainCompleteUICtrl : UIBase
{
    const int TextTitle = 207000002, TextReward = 207000003, TextGoOn = 207000004;
    const float LineSwing = 45;

    [Authored] public Transform outline = null!;
    [Authored] public Label titleText = null!, closeText = null!, taskNameText = null!, rewardText = null!;
    [Authored] public Button closeBtn = null!;
    [Authored] public PuppetGraphic titleSkeleton = null!, taskSkeleton = null!;
    [Authored] public WidgetGroup maskCanvas = null!, leftLine = null!, rightLine = null!;
    [Authored] public Image taskIcon = null!;
    [Authored] public TaskMain_RewardItem rewardItem = null!;

    readonly List<TaskMain_RewardItem> rewardList = [];
    TaskGameData gameData = null!;
    Tween? playing;
    /// <summary>
    /// Resting places of the two lines, read at creation before any swing has moved them; the
    /// entrance returns the lines to them.
    /// </summary>
    float leftX, rightX;

    public override void OnCreate()
    {
        closeBtn.Clicked += OnCloseBtnClick;
        (leftX, rightX) = (leftLine.Rect.AnchoredPosition.X, rightLine.Rect.AnchoredPosition.X);
    }

    public override void OnShow(object? param1)
    {
        gameData = (TaskGameData)param1!;
        outline.PlayUIAnimation(UIAnimationEnum.Appear).SetMaskAlphaIntervalValue(0, BannerShade);
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_mission_accomplished);
        titleText.SetText(TextTitle);
        rewardText.SetText(TextReward);
        closeText.SetText(TextGoOn);
        taskNameText.SetText(gameData.Name);
        taskIcon.Sprite = gameData.Icon;
        // A click that was meant for the board must not close it unread.
        closeBtn.Interactable = false;
        rewardItem.ShowCopies(rewardList, gameData.Reward);
        PlayInAnimation();
    }

    /// <summary>However the window went, the next task has its turn.</summary>
    public override void OnHide()
    {
        playing?.Kill();
        ShowCompletedMainTaskList.Remove(gameData);
    }

    void PlayInAnimation()
    {
        playing?.Kill();
        // The window can be shown again after an exit that left other values behind, so each
        // entrance sets its own start.
        titleText.Alpha = maskCanvas.Alpha = taskNameText.Alpha = rewardText.Alpha = leftLine.Alpha = rightLine.Alpha = 0;
        titleText.Transform.LocalScale = new(0.5f);
        rewardText.Transform.LocalScale = new(0.9f);
        titleSkeleton.PlayIn();
        taskSkeleton.PlayIn();
        // Append starts after what came before, Join runs beside the last appended step, Insert
        // starts at a fixed time. The title grows until frame 6 and settles by frame 10; the lines
        // swing out by 45 until frame 5 and are back by frame 11. The task name fades in from
        // frame 9 to 15, which is the end, so the button unlocks at frame 15.
        playing = Tweens.Sequence()
            .Append(titleText.FadeTo(1, 6 * frameTime)).Join(titleText.Transform.ScaleTo(1.1f, 6 * frameTime)).Join(rewardText.FadeTo(1, 6 * frameTime))
            .Join(leftLine.Rect.AnchorPosXTo(leftX - LineSwing, 5 * frameTime)).Join(rightLine.Rect.AnchorPosXTo(rightX + LineSwing, 5 * frameTime))
            .Append(titleText.Transform.ScaleTo(1, 4 * frameTime)).Join(rewardText.Transform.ScaleTo(1, 4 * frameTime))
            .Join(leftLine.Rect.AnchorPosXTo(leftX, 5 * frameTime)).Join(rightLine.Rect.AnchorPosXTo(rightX, 5 * frameTime))
            .Join(leftLine.FadeTo(1, 5 * frameTime)).Join(rightLine.FadeTo(1, 5 * frameTime))
            .Insert(2 * frameTime, maskCanvas.FadeTo(1, 7 * frameTime)).Insert(9 * frameTime, taskNameText.FadeTo(1, 6 * frameTime))
            .OnComplete(() => closeBtn.Interactable = true);
        // The argument rises by 2 for each reward: three rewards get 5, 7 and 9. ShowCopies has to
        // run before this, as it fills rewardList.
        for (int i = 0; i < gameData.Reward.Count; i++) rewardList[i].PlayInAnimation(5 + 2 * i);
    }

    void OnCloseBtnClick()
    {
        // Off at once, so a second click cannot start the exit over.
        closeBtn.Interactable = false;
        PlayOutAnimation(CloseUIHandler);
    }

    void PlayOutAnimation(Action callback)
    {
        playing?.Kill();
        titleText.Transform.LocalScale = Vector3.One;
        titleSkeleton.PlayOut();
        taskSkeleton.PlayOut();
        for (int i = 0; i < gameData.Reward.Count; i++) rewardList[i].PlayOutAnimation();
        // The title grows for 5 frames, then everything fades within 6, so the callback comes at
        // frame 11.
        playing = Tweens.Sequence().Append(titleText.Transform.ScaleTo(1.1f, 5 * frameTime)).Join(rewardText.Transform.ScaleTo(1.1f, 5 * frameTime))
            .Append(maskCanvas.FadeTo(0, 6 * frameTime)).Join(taskNameText.FadeTo(0, 6 * frameTime)).Join(rewardText.FadeTo(0, 6 * frameTime))
            .Join(leftLine.FadeTo(0, 6 * frameTime)).Join(rightLine.FadeTo(0, 6 * frameTime))
            .Join(titleText.Transform.ScaleTo(0.5f, 4 * frameTime)).Join(titleText.FadeTo(0, 4 * frameTime)).OnComplete(callback);
    }

    /// <summary>
    /// Runs when the exit has ended. Only supplies fly; another kind of reward just goes with the
    /// window, which loses nothing, since payment does not happen here.
    /// </summary>
    void CloseUIHandler()
    {
        // Hiding may show this very window again, with the next task.
        List<(Article Reward, Vector3 Place)> flights = [.. gameData.Reward.Select((reward, i) => (reward, rewardList[i].Transform.Position))];
        UIMgr.HideUI(this);
        foreach ((Article reward, Vector3 place) in flights)
            if (ComUtil.IsSupplies(reward.id)) AnimMgr.PlayUIToUISuppliesTipFlyAnim(reward, place, false);
    }
}
