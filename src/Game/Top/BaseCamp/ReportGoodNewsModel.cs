/*
 * Compares the saved ReportGoodNewsData with the state after a login to decide whether there is
 * news to report. InitializeGameData loads the record and works out the gain in action points.
 * CheckOpenReportGoodNewsUI then counts waiting explorations and full mines, opens the window if
 * one of the three subjects has news, and saves the present state as the next record. The counts
 * live in static fields that the Get methods fill, so the IsFinish properties are only as fresh as
 * the last count.
 */
namespace Ravok.Game;

/// <summary>Finds out what happened while the player was away.</summary>
public sealed class ReportGoodNewsModel : IModel
{
    static readonly List<MapObjectGameData> chargeMineList = [];
    static ReportGoodNewsData reportGoodNewsData = new();
    static int finishExploreTaskCount;

    static ReportGoodNewsModel() => StaticState.OnReset(() =>
    {
        chargeMineList.Clear();
        reportGoodNewsData = new();
        finishExploreTaskCount = OfflineRestoredAp = 0;
    });

    /// <summary>Action points that rest has brought.</summary>
    public static int OfflineRestoredAp { get; private set; }

    /// <summary>
    /// Only a count above the recorded one is news: with 2 recorded, 3 waiting now counts and 2
    /// does not.
    /// </summary>
    public static bool IsFinishExploreTask => finishExploreTaskCount >= 1 && reportGoodNewsData.FinishTaskCount < finishExploreTaskCount;

    /// <summary>Somebody is on his way, or has come back with gifts.</summary>
    public static bool AnyoneExplores => ExploreModel.ExploreTaskDic.Values.Any(miracle =>
        miracle.TaskList.Exists(task => task.Status is ExploreTaskStatus.InProgress or ExploreTaskStatus.UnReceive));

    public static bool IsFinishChargeMine => chargeMineList.Count >= 1 && reportGoodNewsData.FinishMineCharge < chargeMineList.Count;

    /// <summary>
    /// A gain alone is not enough, the points must also have reached the ceiling: 5 gained at 40 of
    /// 50 is no news.
    /// </summary>
    public static bool IsFinistRestoredAp => OfflineRestoredAp >= 1 && PlayerModel.GameData.ActionPower >= PlayerModel.GameData.ActionPowerCeiling;

    public void Initialize() => PlayerModel.GameData.Event_OnActionPowerChanged += Event_OnActionPowerChangedHandler;

    public void InitializeGameData()
    {
        // Stays zero when there is no record, as the method then leaves before the subtraction.
        OfflineRestoredAp = 0;
        ReportGoodNewsData? known = LocalDBMgr.GetData<ReportGoodNewsData>(0);
        reportGoodNewsData = known ?? new();
        if (known is null) return;
        int now = PlayerModel.GameData.ActionPower;
        // With 30 on record and 50 now the gain is 20; it turns negative if the record held more.
        OfflineRestoredAp = now - known.OfflineAp;
        Debug.Log($"玩家上次下线时体力为{known.OfflineAp}，此次上线后体力为{now},离线过程中体力增长了{OfflineRestoredAp}");
    }

    /// <summary>Right after a login: opens the report when there is news.</summary>
    public static bool CheckOpenReportGoodNewsUI()
    {
        if (NoviceGuideMgr.GetSectionData(NoviceGuideSection.RepairGoldMine)?.state != NoviceGuideState.Completed || GameMgr.LastState != GameState.Login)
            return false;
        (int tasks, List<Article> rewards) = GetFinishMircaleTask();
        // Called for the list it fills, which IsFinishChargeMine reads below.
        GetFinishChargeMine();
        // Without a record there is nothing to compare with.
        if (LocalDBMgr.GetData<ReportGoodNewsData>(0) is null || !IsFinishExploreTask && !IsFinishChargeMine && !IsFinistRestoredAp) return false;
        // The window gets a copy of the mines, because the save on the next line counts again and
        // clears the shared list.
        UIMgr.ShowUI<ReportGoodNewsUICtrl>()?.RefreshUI(tasks, rewards, [.. chargeMineList]);
        SaveReportGoodNewsData();
        return true;
    }

    /// <summary>Explorations of main miracles whose rewards wait, and the rewards in one sum an item.</summary>
    public static (int Count, List<Article> Rewards) GetFinishMircaleTask()
    {
        finishExploreTaskCount = 0;
        List<Article> rewards = [];
        foreach (int type in TableDataMgr.GetAllUnlockedMiracleType(MapObjectTag.MainMiracle))
        {
            if (!ExploreModel.ExploreTaskDic.TryGetValue(type, out ExploreGameData? explorations)) continue;
            foreach (ExploreTaskGameData task in explorations.TaskList)
            {
                if (task.Status != ExploreTaskStatus.UnReceive) continue;
                finishExploreTaskCount++;
                foreach (Article reward in task.TaskRealityRewardList)
                {
                    int known = rewards.FindIndex(r => r.id == reward.id);
                    // The sum goes into a new Article, so the task's own reward keeps its count: 3
                    // and 2 of one item become a single entry of 5.
                    if (known < 0) rewards.Add(reward);
                    else rewards[known] = new(reward.id, rewards[known].count + reward.count);
                }
            }
        }

        return (finishExploreTaskCount, rewards);
    }

    /// <summary>How many mines are full.</summary>
    public static int GetFinishChargeMine()
    {
        chargeMineList.Clear();
        foreach (int id in TableDataMgr.GetAllMineMapObjectId())
            if (DefensiveSceneModel.EntityDataDic.TryGetValue(id, out Dictionary<int, MapObjectGameData>? mines))
                chargeMineList.AddRange(mines.Values.Where(mine => mine.FixedOutPutRemainTime == 0));
        return chargeMineList.Count;
    }

    public static void SaveReportGoodNewsData()
    {
        reportGoodNewsData.SaveReportGoodNewsData();
        LocalDBMgr.SetData(reportGoodNewsData);
    }

    /// <summary>
    /// Writes the record at each change of action points, so OfflineAp follows the latest value;
    /// the counts of explorations and mines stay as last saved.
    /// </summary>
    static void Event_OnActionPowerChangedHandler(int count)
    {
        reportGoodNewsData.RefreshApData();
        LocalDBMgr.SetData(reportGoodNewsData);
    }
}
