/*
 * Decides whether a task can be done and whether its button leads to the right place. TaskPath
 * combines three sources: IsReported searches the game's source for the task types it reports,
 * WaysTo lists the searches that suit a type, and Allows asks the event tables whether an object
 * permits the action. The source is scanned once, on first need, and the names found are kept in
 * reportedTypes for later tasks.
 */
using System.Text.RegularExpressions;
using static Ravok.Rules.TaskSearchType;
using TaskType = Config.TaskType;

namespace Ravok.Content;

// Every task can be finished: the game reports what it counts, and its "go" button leads to where that is done.
public sealed partial class TableCheck
{
    /// <summary>The game reads these counts itself.</summary>
    static readonly TaskType[] unreported = [TaskType.LoginGame, TaskType.CumulativeLogin];

    /// <summary>
    /// Null until IsReported first scans the source. An empty set means that the scan ran and found
    /// nothing, so it isn't repeated.
    /// </summary>
    HashSet<string>? reportedTypes;

    void TaskPath(TableDataBase row, TaskType type, TaskSearchType search, int target, int tag)
    {
        if (!IsReported(type)) Fault(row, "taskType", $"nothing in the game reports {type}");
        if (!WaysTo(type).Contains(search)) Fault(row, "searchType", $"{search} does not lead to where {type} is done");
        // The level below an object has the id one lower: target 100203 needs a row 100202.
        if (search is LowerLevel or LevelBelow && !Has<MapObjectTableData>(target - 1))
            Fault(row, "searchType", $"{search} needs a target with a level below it");
        if (search is Target or Source && type is TaskType.Have or TaskType.Get && target == 0 && tag == 0)
            Fault(row, "searchType", $"{search} has nothing to point at");
        // The target of these two types is not looked up as an object, and with neither target nor
        // tag there is nothing to look up. The checks above have run by then.
        if (type is TaskType.Level or TaskType.FinishCurrentAllTask || target == 0 && tag == 0) return;
        // A target takes precedence over a tag if both are set. For a tag one fitting object is
        // enough: a Match task passes if any object with the tag has a merge event.
        if (!All<MapObjectTableData>().Any(thing => (target != 0 ? thing.id == target : thing.targetTag.Contains(tag)) && Allows(thing, type)))
            Fault(row, target != 0 ? "targetIndex" : "targetTag", $"no such object allows {type}");
    }

    /// <summary>
    /// A type without an arm gets an empty list, so whatever search its row names is reported. A
    /// new task type needs its arm here.
    /// </summary>
    static TaskSearchType[] WaysTo(TaskType type) => type switch
    {
        TaskType.Match or TaskType.HarvestFrom or TaskType.Activate or TaskType.FeedMiracle => [Target, Source],
        TaskType.Match5Plus => [FiveMerge, Target],
        TaskType.Have or TaskType.Get => [Target, Source, LowerLevel, LevelBelow],
        TaskType.UseUniversalStone => [TaskSearchType.MergeStone],
        TaskType.CollectResourcesTimes => [GoldMine, BaseButton],
        TaskType.RepairRuins => [BaseButton],
        TaskType.UnlockBlockArea => [Forest],
        TaskType.BindAccount => [AvatarButton],
        TaskType.GetFreeGiftBox or TaskType.BuyGoods => [Shop, ShopButton],
        TaskType.GetDailyTaskReward => [DailyButton],
        TaskType.FinishCurrentAllTask => [NoviceList, OtherTasks],
        TaskType.JoinGuild => [GuildPost],
        TaskType.BattleNumber or TaskType.WinBattle or TaskType.WinThreeStars or TaskType.GetFiveStarReward or TaskType.OpenLootChest =>
            [BattleButton, BattleButtonOblique],
        TaskType.LoginGame or TaskType.CumulativeLogin or TaskType.Level => [PlayOn],
        _ => [],
    };

    /// <summary>
    /// Each of these actions needs a row under the object's own id in the matching table. Other
    /// types ask nothing of the object.
    /// </summary>
    bool Allows(MapObjectTableData thing, TaskType type) => type switch
    {
        TaskType.Match or TaskType.Match5Plus => Has<MergeEventTableData>(thing.id),
        TaskType.HarvestFrom => Has<HarvestEventTableData>(thing.id),
        TaskType.Activate => Has<TapEventTableData>(thing.id),
        TaskType.FeedMiracle => Has<ItemUpgradeTableData>(thing.id),
        _ => true,
    };

    /// <summary>Content that lies apart from the game's source is taken at its word.</summary>
    bool IsReported(TaskType type)
    {
        string source = Path.Combine(folder, "..", "src", "Game");
        if (unreported.Contains(type) || !Directory.Exists(source)) return true;
        // The first pattern takes a call up to its next semicolon, across line breaks too; the
        // second collects each type named in it. A call that chooses between TaskType.Match and
        // TaskType.Have yields both, one that passes only a variable yields none.
        reportedTypes ??=
        [
            .. from file in Directory.EnumerateFiles(source, "*.cs", SearchOption.AllDirectories)
               from Match call in Regex.Matches(File.ReadAllText(file), @"TaskMgr\.UpdateTask\([^;]*;")
               from Match kind in Regex.Matches(call.Value, @"TaskType\.(\w+)")
               select kind.Groups[1].Value,
        ];
        return reportedTypes.Contains(type.ToString());
    }
}
