/*
 * Shows a main task's progress, rewards and help, and leads the player to its target. OnShow
 * stores the task and RefreshUI draws it once; progress made while the window is open does not
 * redraw it. The scroll rows read museumObjectDataList and taskGameData as they are drawn, so both
 * are set before the scroll view is refreshed.
 */
namespace Ravok.Game;

/// <summary>What a main task asks for and pays, with a description or the chain of its target, and the way there.</summary>
public sealed class TaskMainDetailUICtrl : UIBase
{
    const int TextTitle = 207000005, TextGo = 207000006, WentToTarget = 11303;
    const int HelpByWords = 1, HelpByChain = 2;

    [Authored] public Transform outline = null!;
    [Authored] public Label titleText = null!, taskCount = null!, taskName = null!, goButtonText = null!, desText = null!;
    [Authored] public Button closeBtn = null!, goButton = null!;
    [Authored] public Image taskIcon = null!;
    [Authored] public TaskMain_RewardItem rewardItem = null!;
    [Authored] public APScrollView scrollView = null!;

    readonly List<TaskMain_RewardItem> rewardList = [];
    List<MuseumUI_ObjectData> museumObjectDataList = [];
    TaskGameData taskGameData = null!;

    public override void OnCreate()
    {
        closeBtn.Clicked += OnCloseBtnClick;
        goButton.Clicked += OnGoBtnClick;
        scrollView.Initialize(false);
        scrollView.Event_OnRefreshScrollViewItem += (row, index) =>
            row.Get<TaskMain_HandBookItem>()!.RefreshHandBookItem(museumObjectDataList[index], taskGameData.TargetIndex);
    }

    public override void OnShow(object? param1)
    {
        taskGameData = (TaskGameData)param1!;
        outline.PlayUIAnimation(UIAnimationEnum.Appear).SetMaskClickCallBack(OnCloseBtnClick);
        titleText.SetText(TextTitle);
        goButtonText.SetText(TextGo);
        RefreshUI();
    }

    void RefreshUI()
    {
        taskIcon.Sprite = taskGameData.Icon;
        taskCount.Text = taskGameData.ProgressText;
        taskName.SetText(taskGameData.Name);
        rewardItem.ShowCopies(rewardList, taskGameData.Reward);
        desText.SetText(taskGameData.Describe);
        // The two kinds of help exclude each other, and a HelpType other than 1 or 2 hides both.
        desText.Object.Active = taskGameData.HelpType == HelpByWords;
        scrollView.Object.Active = taskGameData.HelpType == HelpByChain;
        if (!scrollView.Object.Active) return;
        // A target without a chain gives an empty list, so no rows of an earlier task remain.
        museumObjectDataList = MuseumModel.GetTypeOf(taskGameData.TargetIndex)?.itemDataList ?? [];
        scrollView.Refresh(museumObjectDataList.Count);
        // FindIndex gives -1 if the target is not in the chain; the pattern then fails and the
        // list is not moved.
        if (museumObjectDataList.FindIndex(entry => entry.ItemId == taskGameData.TargetIndex) is >= 0 and var target) scrollView.MoveTargetToCenter(target);
    }

    /// <summary>
    /// Does not hide this window itself, unlike the daily row, which hides its window before the
    /// same call.
    /// </summary>
    void OnGoBtnClick()
    {
        TaskModel.GoToShowTask(taskGameData);
        GameAnalysisMgr.GameAnalysisMethod(WentToTarget, taskGameData.Id);
    }

    void OnCloseBtnClick() => UIMgr.HideUI(this);
}
