/*
 * Draws one exploration as a card and passes clicks on to a dialog, a toast or ExploreModel.
 * RefreshTaskItem stores the miracle and the task, paints the two picture layers and switches on
 * the face that matches the task's status, which then fills itself. While the task is under way,
 * Update scrolls the layers. The faces don't follow a change of status by themselves:
 * RefreshTaskItem has to be called again.
 */
namespace Ravok.Game;

/// <summary>The card of one exploration: a landscape, and on it one of four faces.</summary>
public sealed class ExploreTaskItem : BindableComponent
{
    const int TextOpensWithStars = 243000013, PlainQuality = 1;

    /// <summary>Widths of the picture in a sixtieth of a second.</summary>
    const float bgSpeed = 0.0004f, bottomSpeed = 0.002f;

    [Authored] public RawImage bgImage = null!, bottomImage = null!;
    [Authored] public Button cardButton = null!;
    [Authored] public SceneObject taskBaseData = null!;
    [Authored] public Label nameText = null!;
    [Authored] public Image taskDifficulty = null!;
    [Authored] public ExploreTaskItem_Locked lockedItem = null!;
    [Authored] public ExploreTaskItem_UnLocked unLockedItem = null!;
    [Authored] public ExploreTaskItem_InProgress inProgressItem = null!;
    [Authored] public ExploreTaskItem_UnReceived unReceivedItem = null!;

    MapObject miracleObject = null!;
    ExploreTaskGameData? gameData;

    public void RefreshTaskItem(MapObject miracle, ExploreTaskGameData task)
    {
        (miracleObject, gameData) = (miracle, task);
        ExploreTaskStatus status = task.Status;
        ShowLandscape(bgImage, "bg");
        ShowLandscape(bottomImage, "bottom");
        // A locked card answers with a toast and an unlocked one opens the choice of creatures;
        // the faces for InProgress and UnReceive have buttons of their own.
        cardButton.Interactable = status is ExploreTaskStatus.Locked or ExploreTaskStatus.Unlocked;
        taskBaseData.Active = status != ExploreTaskStatus.Locked;
        // A locked place has no row, so the name and the quality mark keep their last content
        // while taskBaseData is off.
        if (task.TableData is { } row)
        {
            nameText.SetText(row.name);
            taskDifficulty.Object.Active = row.taskQuality != PlainQuality;
            if (row.taskQuality != PlainQuality)
                taskDifficulty.Sprite =
                    SpriteAtlasUtil.LoadSprite($"explore_task_quality_{row.taskQuality}_{SettingModel.CurrentLanguage.id}", AtlasDef.Explore);
        }

        if (Shows(lockedItem, ExploreTaskStatus.Locked)) lockedItem.Refresh(task);
        if (Shows(unLockedItem, ExploreTaskStatus.Unlocked)) unLockedItem.Refresh(miracle.Data.Id, task);
        if (Shows(inProgressItem, ExploreTaskStatus.InProgress)) inProgressItem.Refresh(miracle, task);
        if (Shows(unReceivedItem, ExploreTaskStatus.UnReceive)) unReceivedItem.Refresh(miracle, task);

        // The value of the assignment is the comparison, so each call switches its face on or off
        // and also tells whether to fill it. Finished matches none of the four and leaves them all
        // off.
        bool Shows(Component face, ExploreTaskStatus when) => face.Object.Active = status == when;

        void ShowLandscape(RawImage layer, string part)
        {
            layer.Texture = ResMgr.LoadFromResource<Texture>($"{miracle.Data.ObjectType}_item_{part}");
            layer.Material = status == ExploreTaskStatus.Locked ? ComUtil.GreyMaterial : null;
            // A running task keeps its offset, or each refresh would make the scenery jump back to
            // its start.
            if (status != ExploreTaskStatus.InProgress) layer.UvRect = new(0, 0, 1, 1);
        }
    }

    protected override void OnCreated() => cardButton.Clicked += () =>
    {
        if (gameData?.Status == ExploreTaskStatus.Unlocked) UIMgr.ShowUI<ExploreChooseMonsterUICtrl>([miracleObject.Data.Id, gameData]);
        else if (gameData?.Status == ExploreTaskStatus.Locked)
            Toast.Say(TextOpensWithStars, gameData.UnlockedGrade);
    };

    protected override void Update()
    {
        if (gameData?.Status != ExploreTaskStatus.InProgress) return;
        Pass(bgImage, bgSpeed);
        Pass(bottomImage, bottomSpeed);

        // The offset falls and wraps round: from 0, a sixtieth of a second takes bgImage to
        // 0.9996, the next to 0.9992. The added 1 is needed because % keeps the sign of a negative
        // number. At 60 times 0.0004, or 0.024 widths a second, bgImage needs about 42 seconds for
        // a round, and bottomImage, five times as fast, about 8.
        static void Pass(RawImage layer, float speed) => layer.UvRect = new((layer.UvRect.X + 1 - speed * Clock.Delta / ComUtil.FT60) % 1, 0, 1, 1);
    }
}

/// <summary>The face of a place that needs more stars.</summary>
public sealed class ExploreTaskItem_Locked : BindableComponent
{
    [Authored] public List<Image> stars = [];

    public void Refresh(ExploreTaskGameData task) => MiracleLooks.ExploreStars.Show(stars, task.UnlockedGrade);
}

/// <summary>The face of an exploration whose finds wait.</summary>
public sealed class ExploreTaskItem_UnReceived : BindableComponent
{
    [Authored] public List<ExploreTaskRewardItem> rewardItems = [];
    [Authored] public Button receiveButton = null!;

    MapObject miracleObject = null!;
    ExploreTaskGameData gameData = null!;

    public void Refresh(MapObject miracle, ExploreTaskGameData task)
    {
        (miracleObject, gameData) = (miracle, task);
        Slots.Fill(rewardItems, task.TaskRealityRewardList.Count, (item, i) =>
        {
            // These are the finds really earned, not the offer; with two base rewards, index 2 is
            // the first that counts as bonus.
            item.RefreshRewardItem(task.TaskRealityRewardList[i], i >= task.BaseRewardCount, false, false);
            item.PlayerUnReceivedTaskAnim();
        });
    }

    /// <summary>
    /// The fields are read at the click, so it concerns the task last shown; one that has already
    /// been replaced in the miracle's list is turned away by ReceiveOneExploreTaskReward.
    /// </summary>
    protected override void OnCreated() => receiveButton.Clicked += () => ExploreModel.ReceiveOneExploreTaskReward(miracleObject, gameData).Forget();
}
