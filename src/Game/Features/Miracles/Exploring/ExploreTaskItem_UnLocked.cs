/*
 * Shows a task whose creatures have not been sent yet and starts it from one button. Refresh binds
 * the card to a miracle and a task and undoes what an earlier departure left behind. A click lets
 * ExploreModel pick the creatures, then shows a toast, asks for confirmation or calls SetOut
 * directly. SetOut fades the card while the request runs and finally has the exploration window
 * redraw its cards.
 */
namespace Ravok.Game;

/// <summary>The face of an exploration that waits for creatures; its button sends the weakest who can do it.</summary>
public sealed class ExploreTaskItem_UnLocked : BindableComponent
{
    internal const int TextNeedsCreatures = 243000015;
    const float frameTime = MiracleLooks.FrameTime;

    [Authored] public ExploreTaskTerms terms = null!;
    [Authored] public List<Image> monsterSlots = [];
    [Authored] public List<ExploreTaskRewardItem> rewardItems = [];
    [Authored] public Button startButton = null!;
    [Authored] public WidgetGroup termsGroup = null!, slotsGroup = null!, startGroup = null!;

    int miracleId;
    ExploreTaskGameData gameData = null!;
    Sequence? leaving;

    public void Refresh(int miracleId, ExploreTaskGameData task)
    {
        (this.miracleId, gameData) = (miracleId, task);
        // A fade still running from the last departure would go on lowering the alphas that are
        // set to 1 below.
        leaving?.Kill();
        startButton.Interactable = true;
        termsGroup.Alpha = slotsGroup.Alpha = startGroup.Alpha = 1;
        // Comes before terms.Refresh, which prints the task's ExploreTime and TimeProportion.
        task.RefreshExploreTime(miracleId);
        terms.Refresh(task);
        Slots.Fill(monsterSlots, task.TaskNumbers);
        ExploreTaskRewardItem.ShowOffer(rewardItems, task, false);
        // Has to follow ShowOffer, which sets each item's type and switches its tag animation off.
        foreach (ExploreTaskRewardItem item in rewardItems)
            if (item is { Object.Active: true, type: ExploreTaskRewardType.Extra }) item.PlayInUnlockedTaskAnim();
    }

    protected override void OnCreated() => startButton.Clicked += OnStartButtonClick;

    protected override void OnDisabled() => leaving?.Kill();

    void OnStartButtonClick()
    {
        // The confirmation's callback may run much later; the local keeps it on the task for which
        // the creatures were picked, even if gameData has changed.
        ExploreTaskGameData task = gameData;
        (List<ExploreTaskMonsterData> monsters, bool earnsBonus) = ExploreModel.AutoEditDispatchMonsters(task);
        if (monsters.Count < task.TaskNumbers)
        {
            Toast.Say(TextNeedsCreatures, task.TaskNumbers);
        }
        else if (task.ExtraTableData is not null && !earnsBonus)
        {
            // There are enough creatures but they miss the bonus, so SetOut waits for the
            // callback.
            UIMgr.ShowUI<ExploreDetermineStartTaskUICtrl>()?.RefreshUI(task, () => SetOut(task, monsters).Forget());
        }
        else
        {
            Debug.Log($"【探险】点击开始按钮，开始探险任务{task.TaskId}");
            SetOut(task, monsters).Forget();
        }
    }

    /// <summary>The card turns when it has faded and the server has answered, whichever takes longer.</summary>
    async Task SetOut(ExploreTaskGameData task, List<ExploreTaskMonsterData> monsters)
    {
        startButton.Interactable = false;
        foreach (ExploreTaskRewardItem item in rewardItems)
            if (item.playerExtraAnimation) item.PlayOutUnlockedTaskAnim();
        // Slots and terms fade during frames 0 to 7 and the button during 2 to 14, so the whole
        // sequence lasts 14 frames.
        leaving = Tweens.Sequence()
            .Insert(0, slotsGroup.FadeTo(0, 7 * frameTime)).Insert(0, termsGroup.FadeTo(0, 7 * frameTime))
            .Insert(2 * frameTime, startGroup.FadeTo(0, 12 * frameTime));
        Task faded = leaving.Ended;
        await ExploreModel.StartExploreTask(miracleId, task, monsters, ExploreModel.StartedQuickly, false);
        await faded;
        // The card can be destroyed or hidden during the two waits.
        if (Object.Alive() && Object.ActiveInHierarchy) UIMgr.GetUI<MiracleExploreUICtrl>(true)?.RfreshUI();
    }
}
