/*
 * Turns a tap on a task's button into a hint. GoToShowTask either answers with the task window
 * left open, or hides that window and chooses by SearchType between a pointer on the map, a
 * pointer at a button and another window. Map searches mostly end in PointAt, which says so in a
 * toast when nothing was found. Searches in the base may need a change of scene first: they leave
 * a flag and the search type behind, and TaskTiggerMapBindFinishedHandler carries on from there.
 */
namespace Ravok.Game;

// The "go" button of a task leads to where the task can be done.
public sealed partial class TaskModel
{
    const int TextNoneOnBoard = 229000055, TextPlayOn = 229000056, TextOtherTasks = 229000057, TextNoGuildPost = 229000058, TextOpensAt = 213000043;
    const int MergeStoneId = 600504, GuildPostType = 4601;
    const float CameraTime = 0.2f;

    /// <summary>The hint for merging five is shown until the player has seen enough of it.</summary>
    public static bool IsShowMatch5PlusPanel = true;

    /// <summary>A search waits for the base to be bound.</summary>
    static bool IsTaskTiggerSwitchScene;
    /// <summary>
    /// Kept because the handler that runs after the change of scene is not given the task.
    /// </summary>
    static TaskSearchType taskSearchType;

    /// <summary>The pointer placed last.</summary>
    public static TaskSearchTip? searchTip { get; private set; }

    public static void GoToShowTask(TaskGameData task)
    {
        taskSearchType = task.SearchType;
        if (AnswersInPlace(task)) return;
        if (UIMgr.IsOpen<TaskNoviceUICtrl>()) UIMgr.HideUI<TaskNoviceUICtrl>();
        else if (UIMgr.IsOpen<TaskMainDetailUICtrl>()) UIMgr.HideUI<TaskMainDetailUICtrl>();

        switch (task.SearchType)
        {
            // The order of the cases matters: while the hint is wanted it takes the place of the
            // search, and once it is ticked away the next case searches the board.
            case TaskSearchType.FiveMerge when IsShowMatch5PlusPanel: UIMgr.ShowUI<Match5PlusTipUICtrl>(task); break;
            case TaskSearchType.Target or TaskSearchType.FiveMerge: FindScenceObjectTip(task); break;
            case TaskSearchType.Source when task.TargetIndex != 0: PointAt(LowerThan(task.TargetIndex)); break;
            case TaskSearchType.Source: PointAtPlace(task, PlacesFor(task).FirstOrDefault()); break;
            case TaskSearchType.MergeStone: PointAt(FirstOf(MergeStoneId) ?? LowerThan(MergeStoneId)); break;
            case TaskSearchType.LowerLevel: PointAt(LowerThan(task.TargetIndex)); break;
            // The level below is taken to be the id one lower: for target 1205 it looks for 1204,
            // and opens the handbook if there is none.
            case TaskSearchType.LevelBelow when FirstOf(task.TargetIndex - 1) is { } below: PointAt(below); break;
            case TaskSearchType.LevelBelow: MuseumUICtrl.ShowPageOf(task.TargetIndex); break;
            case TaskSearchType.GoldMine or TaskSearchType.GuildPost: SearchInBase(); break;
            // Without an active sign this falls through to the default, where Forest has no button
            // and nothing is shown.
            case TaskSearchType.Forest when MapMgr.ForestTip is { Object.Active: true } sign: ShowUIButtonTip(sign.lockButton, true, true, false); break;
            case TaskSearchType.Shop: UIMgr.ShowUI<ShopUICtrl>(); break;
            // From the unlock level on, the default case points at the task button instead.
            case TaskSearchType.DailyButton when PlayerModel.GameData.Level < UnlockDailyTaskLevel: Toast.Say(TextOpensAt, UnlockDailyTaskLevel); break;
            default: PointAtMainScreen(task.SearchType); break;
        }
    }

    public static void FindScenceObjectTip(TaskGameData task)
    {
        // The thing itself is preferred; failing that, one of the same type with a lower id.
        if (task.TargetIndex != 0) PointAt(FirstOf(task.TargetIndex) ?? LowerThan(task.TargetIndex));
        else PointAtPlace(task, PlacesFor(task).LastOrDefault());
    }

    public static void ShowMapObjectTip(MapObject mapObject, bool moveCarme)
    {
        // Replaces the reference only. An earlier pointer stays until its own time runs out or it
        // is cleared.
        searchTip = PoolMgr_TaskSearchTip.GetTaskSearchTip();
        searchTip.SetMapObjectTip(mapObject);
        if (moveCarme) ScreenGestureTool.Instance.MoveCamera(mapObject.LogicPosition, CameraTime);
    }

    /// <param name="defauleDirection">The pointer stands above the button; else below it.</param>
    public static void ShowUIButtonTip(Button uiBtn, bool moveCarme, bool defauleDirection, bool isOblique)
    {
        searchTip = PoolMgr_TaskSearchTip.GetTaskSearchTip();
        if (moveCarme) ScreenGestureTool.Instance.MoveCamera(uiBtn.Transform.Position, CameraTime);
        searchTip.SetUIButtonTip(uiBtn, defauleDirection);
        // Has to follow SetUIButtonTip, which resets the offset of the arrow that Tilt changes.
        if (isOblique) searchTip.Tilt();
    }

    /// <summary>Some tasks lead nowhere else: their window stays open.</summary>
    static bool AnswersInPlace(TaskGameData task)
    {
        switch (task.SearchType)
        {
            case TaskSearchType.PlayOn: Toast.Say(TextPlayOn); return true;
            case TaskSearchType.OtherTasks: Toast.Say(TextOtherTasks); return true;
            case TaskSearchType.NoviceList: UIMgr.GetUI<TaskNoviceUICtrl>(true)?.MoveToTopPosition(); return true;
            default: return false;
        }
    }

    static void PointAtMainScreen(TaskSearchType type)
    {
        if (UIMgr.GetUI<BaseCampUICtrl>(true)?.view is not { } view) return;
        Button? button = type switch
        {
            TaskSearchType.AvatarButton => view.avatarButton,
            TaskSearchType.ShopButton => view.shopButton,
            TaskSearchType.DailyButton => view.taskButton,
            TaskSearchType.BaseButton => view.defensiveEntranceButton,
            TaskSearchType.BattleButton or TaskSearchType.BattleButtonOblique => view.chapterButton,
            _ => null,
        };
        // A hidden button gets no pointer. The avatar button is the one pointed at from below.
        if (button is { Object.Active: true }) ShowUIButtonTip(button, false, type != TaskSearchType.AvatarButton, type == TaskSearchType.BattleButtonOblique);
    }

    static void SearchInBase()
    {
        // Raised before the branch, as the handler does nothing without it. In the base the
        // handler runs at once; elsewhere the search waits for the scene.
        IsTaskTiggerSwitchScene = true;
        if (InBase) TaskTiggerMapBindFinishedHandler();
        else GameMgr.InDefensiveScnene();
    }

    static void TaskTiggerMapBindFinishedHandler()
    {
        // Ignores a call when no search is waiting or the base is not the current scene. Lowering
        // the flag afterwards keeps a later call from pointing a second time.
        if (!IsTaskTiggerSwitchScene || !InBase) return;
        IsTaskTiggerSwitchScene = false;
        if (taskSearchType == TaskSearchType.GuildPost) PointAt(MapMgr.GetMapObjectsByType(GuildPostType, true).FirstOrDefault(), TextNoGuildPost);
        if (taskSearchType != TaskSearchType.GoldMine) return;
        List<MapObject> mines = [.. MapObjectGameData.ObjectType_GoldMine.SelectMany(type => MapMgr.GetMapObjectsByType(type, true))];
        // A mine with output to collect is preferred, with the pointer at its collect button;
        // otherwise the first mine is shown and the camera moves there.
        if (mines.Find(mine => mine.Data.CanGainFixedOutPut) is { } full) ShowUIButtonTip(full.OutputReceiveItem.receiveButton, false, true, false);
        else if (mines is [var first, ..]) ShowMapObjectTip(first, true);
    }

    /// <summary>What asks for no particular thing comes with playing.</summary>
    static void PointAtPlace(TaskGameData task, MapObject? place) => PointAt(place, task.TargetTag != 0 ? TextNoneOnBoard : TextPlayOn);

    /// <summary>Where the task can be done, if possible at once: a tag is borne also by parts and neighbours of what it means.</summary>
    static List<MapObject> PlacesFor(TaskGameData task)
    {
        // Without a tag, every unlocked object on the map is a candidate, and the task type alone
        // narrows the choice.
        List<MapObject> things = task.TargetTag != 0 ? MapMgr.GetMapObjectsByTaskTag(task.TargetTag)
            : [.. MapMgr.EntityDict.Values.SelectMany(ofOneId => ofOneId.Values).Where(thing => thing.IsUnLocked)];
        return task.Type switch
        {
            Config.TaskType.Match => Alike(MapMgr.MERGE_NEED_COUNT),
            Config.TaskType.Match5Plus => Alike(5),
            Config.TaskType.HarvestFrom => Prefer(things.FindAll(thing => thing.Data.CanCollect), thing => thing.Data.collectCurrentMount > 0),
            Config.TaskType.Activate => Prefer(things.FindAll(thing => thing.Data.CanClick), thing => thing.Data.ClickOutputCurrentMount > 0),
            Config.TaskType.FeedMiracle => things.FindAll(thing => thing.Data.CanUpgrade),
            _ => things,
        };

        List<MapObject> Alike(int enough)
        {
            // Keeps the kinds of which enough lie on the board: for a merge of five, six of one id
            // stay and three of another drop out. If no kind has enough, a tagged task falls back
            // to whatever can merge, while an untagged one gets an empty list and so the toast to
            // play on.
            List<MapObject> able = things.FindAll(thing => thing is { CanMerge: true, Data.IsHaveMergeEvent: true });
            List<MapObject> groups = [.. able.GroupBy(thing => thing.Data.Id).Where(kind => kind.Count() >= enough).SelectMany(kind => kind)];
            // Two eggs are not yet a merge, but they show what to look for.
            return groups.Count > 0 || task.TargetTag == 0 ? groups : able;
        }

        // Narrows to the places that are ready, but returns the full list when none is, so the
        // player still sees where to wait.
        static List<MapObject> Prefer(List<MapObject> places, Predicate<MapObject> ready) => places.FindAll(ready) is { Count: > 0 } some ? some : places;
    }

    static void PointAt(MapObject? found, int otherwise = TextNoneOnBoard)
    {
        if (found is null) Toast.Say(otherwise);
        else ShowMapObjectTip(found, true);
    }

    static MapObject? FirstOf(int id) => MapMgr.GetMapObjectsById(id, true).FirstOrDefault();

    /// <summary>
    /// Null when the id has no table row, which leads callers to the toast. Otherwise it takes the
    /// last match in the order the map gives, which need not be the highest id.
    /// </summary>
    static MapObject? LowerThan(int id) => TableDataMgr.TryGetSingleMapObjectTableData(id, out MapObjectTableData? row)
        ? MapMgr.GetMapObjectsByType(row.objectType, true).FindLast(other => other.Data.Id < id) : null;
}
