/*
 * Sets up walkers, texts and finds in Refresh, renews the price and the dots in Update, and stops
 * the entrance in OnDisabled. The field gameData steers all this: Refresh leaves a task it already
 * holds alone, and Update rests while the field is null. PlayStart runs only for a task whose flag
 * StartExploreTask has set and no card has used up yet.
 */
namespace Ravok.Game;

/// <summary>The face of an exploration under way: its creatures walk, and a button calls them home for diamonds.</summary>
public sealed class ExploreTaskItem_InProgress : BindableComponent
{
    internal const int TextExploring = 243000004;
    const float frameTime = MiracleLooks.FrameTime, DotTime = 0.3f;

    /// <summary>From this far to the right of their places they walk in.</summary>
    const float Entrance = 820;

    static readonly string[] dots = ["", ".", ". .", ". . ."];

    [Authored] public Label stateText = null!, timeText = null!, skipButtonText = null!;
    [Authored] public Button skipButton = null!;
    [Authored] public WidgetGroup infoGroup = null!;
    [Authored] public List<ExploreTaskRewardItem> rewardItems = [];

    /// <summary>Each holds the puppet of one creature.</summary>
    [Authored] public List<Transform> monsterSlots = [];

    MapObject miracleObject = null!;
    ExploreTaskGameData? gameData;
    Sequence? entering;
    int costDiamond = -1, shownDots;
    float sinceDot;

    public void Refresh(MapObject miracle, ExploreTaskGameData task)
    {
        miracleObject = miracle;
        // Another card's news must not make these stumble.
        if (task == gameData) return;
        gameData = task;
        // An entrance still running would go on writing over the alpha, the scale and the
        // positions set below.
        entering?.Kill();
        (infoGroup.Alpha, skipButton.Transform.LocalScale) = (1, Vector3.One);
        ShowState();
        MiracleLooks.CountDown(timeText, task.FinishTime);
        MiracleLooks.ShowDiamonds(skipButtonText, ExploreModel.RefreshFinishTaskCostDiamond(task), ref costDiamond);
        Slots.Fill(rewardItems, task.TaskRealityRewardList.Count, (item, i) => item.RefreshUnBgRewardItem(task.TaskRealityRewardList[i]));

        // One entry per creature: counts of 2 for id 7 and 1 for id 9 become 7, 7, 9, and each
        // entry gets its own slot.
        List<int> monsters = [.. task.ExploreMonsterDic.SelectMany(kind => Enumerable.Repeat(kind.Key, kind.Value))];
        List<PuppetGraphic> walkers = [];
        Slots.Fill(monsterSlots, monsters.Count, (slot, i) =>
        {
            PuppetGraphic walker = slot.Object.GetBelow<PuppetGraphic>()!;
            walker.Data = ComUtil.GetMapObjectSkeleton(monsters[i]);
            walker.Rect.AnchoredPosition = Vector2.Zero;
            walker.Puppet.Play(0, "move", true);
            // A random start keeps creatures of the same kind from walking in step.
            walker.Puppet.Advance(Chance.Range(0, 30));
            walkers.Add(walker);
        });
        if (task.IsPlayStartTaskAnim) PlayStart(walkers);
        // Cleared on the task and not on the card, so that the entrance isn't repeated when the
        // task is shown again later.
        task.IsPlayStartTaskAnim = false;
    }

    protected override void OnCreated() => skipButton.Clicked += () => UIMgr.ShowUI<ExploreHarvestTaskNowUICtrl>([miracleObject, gameData]);

    protected override void OnDisabled()
    {
        entering?.Kill();
        // Without this, Refresh would return early for the same task once the face is back on, and
        // leave the walkers where the killed entrance dropped them.
        gameData = null;
    }

    protected override void Update()
    {
        if (gameData is null) return;
        MiracleLooks.ShowDiamonds(skipButtonText, ExploreModel.RefreshFinishTaskCostDiamond(gameData), ref costDiamond);
        // What stands below runs once in 0.3 seconds, so the four steps of the dots take 1.2; work
        // for every frame belongs above.
        if ((sinceDot += Clock.Delta) < DotTime) return;
        (sinceDot, shownDots) = (0, (shownDots + 1) % dots.Length);
        ShowState();
    }

    void ShowState() => stateText.Text = L10Mgr.GetText(TextExploring) + L10Mgr.Signs(dots[shownDots]);

    void PlayStart(List<PuppetGraphic> walkers)
    {
        Transform button = skipButton.Transform;
        (infoGroup.Alpha, button.LocalScale) = (0, Vector3.Zero);
        entering = Tweens.Sequence();
        for (int i = 0; i < walkers.Count; i++)
        {
            walkers[i].Rect.AnchoredPosition = new(Entrance, 0);
            entering.Insert(5 * i * frameTime, walkers[i].Rect.AnchorPosXTo(0, 20 * frameTime));
        }

        // Counted in units of frameTime, three walkers set off at 0, 5 and 10 and stop at 20, 25
        // and 30. Here arrived is 5 times 3, or 15, so the texts and the button begin to appear
        // while the last one is still walking. The button's three beats follow one another without
        // overlap, from 15 to 30.
        float arrived = 5 * (walkers.Count * (walkers.Count - 1) / 2) * frameTime, beat = 5 * frameTime;
        entering.Insert(arrived, infoGroup.FadeTo(1, 11 * frameTime)).Insert(arrived, button.ScaleTo(1.1f, beat))
            .Insert(arrived + beat, button.ScaleTo(0.94f, beat)).Insert(arrived + 2 * beat, button.ScaleTo(1, beat));
    }
}
