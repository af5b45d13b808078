/*
 * Lets the player put together the party for an exploration task. OnShow takes the task and the
 * current monsters, clicks or the auto button change selectedList, and ShowChoice then redraws
 * what depends on it. selectedList is what counts; each monster's Selected flag is derived from
 * it. The start button checks the party's size and the extra condition before SetOut closes the
 * dialog and starts the task.
 */
namespace Ravok.Game;

/// <summary>Lets the player say who goes on an exploration; opened with the miracle's table id and the task.</summary>
public sealed class ExploreChooseMonsterUICtrl : MiracleDialog
{
    const int TextChoose = 243000017, TextGo = 243000019, TextEnough = 243000040, TextIsAway = 243000041;

    [Authored] public Transform panel = null!;
    [Authored] public Label titleText = null!, nameText = null!, describeText = null!, startButtonText = null!;
    [Authored] public Button closeButton = null!, autoButton = null!, startButton = null!, tipButton = null!;
    [Authored] public ExploreTaskTerms terms = null!;
    [Authored] public List<ExploreTaskRewardItem> taskRewardItems = [];
    [Authored] public APScrollView scrollView = null!;

    readonly List<ExploreTaskMonsterData> selectedList = [];
    List<ExploreTaskMonsterData> monsterDatas = [];
    /// <summary>
    /// The first chosen monster that meets the extra condition. It is null both when none does and
    /// when the task has no condition, so ExtraTableData has to be checked as well.
    /// </summary>
    ExploreTaskMonsterData? extraMonster;
    ExploreTaskGameData taskData = null!;
    int miracleId;

    protected override Transform Frame => panel;

    public override void OnCreate()
    {
        closeButton.Clicked += Close;
        tipButton.Clicked += () => UIMgr.ShowUI<MiracleFeedDetailsUICtrl>(miracleId);
        startButton.Clicked += OnStartButtonClick;
        autoButton.Clicked += () =>
        {
            ExploreModel.CompleteChoice(taskData, monsterDatas, selectedList);
            // Needed after any change of selectedList, since the flags, the count on the button
            // and the extra reward are worked out from it.
            ShowChoice();
        };
        scrollView.Event_OnCreateScrollViewItem += item => item.Get<ExploreTaskMonsterItem>()!.Event_OnMonsterClick += OnExploreTaskMonsterItemClick;
        scrollView.Event_OnRefreshScrollViewItem += (item, i) =>
            item.Get<ExploreTaskMonsterItem>()!.Refresh(monsterDatas[i], selectedList.Count, taskData.TaskNumbers);
        scrollView.Initialize(true);
    }

    public override void OnShow(object?[] param)
    {
        (miracleId, taskData) = ((int)param[0]!, (ExploreTaskGameData)param[1]!);
        Appear();
        // SetOut leaves the button switched off, so it has to be turned on again when the dialog
        // is shown anew.
        startButton.Interactable = true;
        titleText.SetText(MiracleExploreUICtrl.TextTitle, MiracleLooks.NameOf(miracleId));
        nameText.SetText(taskData.TableData!.name);
        describeText.SetText(TextChoose, taskData.TaskNumbers);
        terms.Refresh(taskData);
        ExploreTaskRewardItem.ShowOffer(taskRewardItems, taskData, false);
        selectedList.Clear();
        monsterDatas = [.. ExploreModel.GetCurrentExploreMonsterList().OrderDescending()];
        ShowChoice();
        scrollView.ScrollRect.NormalizedPosition = new(0, 1);
    }

    public void OnExploreTaskMonsterItemClick(ExploreTaskMonsterData monster)
    {
        // A chosen monster passes this check, so it can be taken out of a full party. With 3 of 3
        // chosen, a click on another one reports the full party, even if that monster is away.
        if (!monster.Selected && selectedList.Count >= taskData.TaskNumbers)
        {
            Toast.Say(TextEnough);
        }
        else if (monster.Explore)
        {
            Toast.Say(TextIsAway);
        }
        else
        {
            // Remove returns false if the monster was not chosen, which makes this a toggle.
            if (!selectedList.Remove(monster)) selectedList.Add(monster);
            ShowChoice();
        }
    }

    void ShowChoice()
    {
        // The flags are set before the refresh, because that is when the cells are handed their
        // monsters.
        foreach (ExploreTaskMonsterData monster in monsterDatas) monster.Selected = selectedList.Contains(monster);
        scrollView.Refresh(monsterDatas.Count, true);
        startButtonText.SetText(TextGo, selectedList.Count, taskData.TaskNumbers);
        RefreshExtraReward();
    }

    void RefreshExtraReward()
    {
        extraMonster = taskData.ExtraTableData is { } condition
            ? selectedList.Find(monster => ExploreModel.JudgeConditionAreMet(condition, monster.TableData)) : null;
        foreach (ExploreTaskRewardItem item in taskRewardItems) item.RefreshRewardItemGrey(extraMonster is null);
    }

    void OnStartButtonClick()
    {
        // With 2 of 3 chosen only the message appears. With 3 the party leaves at once if there is
        // no extra condition or someone meets it; otherwise a second dialog is given SetOut to
        // call.
        if (selectedList.Count < taskData.TaskNumbers)
            Toast.Say(ExploreTaskItem_UnLocked.TextNeedsCreatures, taskData.TaskNumbers);
        else if (taskData.ExtraTableData is null || extraMonster is not null) SetOut();
        else UIMgr.ShowUI<ExploreDetermineStartTaskUICtrl>()?.RefreshUI(taskData, SetOut);
    }

    void SetOut()
    {
        // Switched off first, so that another click cannot start the same task twice.
        startButton.Interactable = false;
        Close();
        ExploreModel.StartExploreTask(miracleId, taskData, selectedList, ExploreModel.StartedByChoice, true).Forget();
    }
}
