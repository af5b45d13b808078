using System.Globalization;
using static Cmd.GameSerCmd;

namespace Ravok.Game;

// What the server is asked for. Nothing changes before it has agreed.
public sealed partial class ExploreModel
{
    /// <summary>Where a start came from, for the statistics.</summary>
    public const int StartedByChoice = 1, StartedQuickly = 2;

    const int Started = 14301, StartedOfQuality1 = 14302, BonusOfQuality2 = 14305, Skipped = 14307, SkipPaid = 14308;

    /// <summary>Miracles whose tasks are yet to be asked for, the first being under way: the network takes one request of a kind at a time.</summary>
    static readonly List<int> unlocksDue = [];

    /// <summary>A main miracle has come onto the board, or gained a star: tasks open.</summary>
    public static void UnlockedExploreTask(int miracleId)
    {
        if (unlocksDue.Contains(miracleId)) return;
        unlocksDue.Add(miracleId);
        if (unlocksDue.Count == 1) AskForUnlocks().Forget();
    }

    /// <summary>Back in the village: asks again for miracles whose request never got through.</summary>
    public static void UnlockMissingExploreTasks()
    {
        foreach (MapObject miracle in MapMgr.GetMapObjectsByObjectTag((int)MapObjectTag.MainMiracle, true))
        {
            int id = miracle.Data.Id;
            if (TasksOf(id).Count(task => task.Status != ExploreTaskStatus.Locked) < TaskCountAt(MiracleLooks.StarsOf(id))) UnlockedExploreTask(id);
        }
    }

    public static async Task StartExploreTask(int miracleId, ExploreTaskGameData task, List<ExploreTaskMonsterData> monsters, int analysisId,
        bool isNeedRefreshUI)
    {
        if (task.Status != ExploreTaskStatus.Unlocked) return;
        List<ExploreTaskMonsterData> sent = [.. monsters];
        Network.DispatchExploreEvent request =
            new() { Id = (uint)miracleId, TaskId = (uint)task.TaskId, Monsters = { sent.Select(monster => (uint)monster.MonsterId) } };
        InteractiveData<Network.DispatchExploreResponse> reply = await GameNetMgr.SendAsync<Network.DispatchExploreResponse>((int)DispatchExplore, request);
        if (reply is not { successful: true, responseData.FinishTime: > 0 and var finishTime }) return;

        DispatchMonster(sent);
        task.StartExploreTask(miracleId, sent, finishTime);
        if (isNeedRefreshUI) Event_TaskChangedStateHandler?.Invoke();
        MapMgr.RefreshMainMiracleCanExlporeTip();
        MapMgr.RefreshMainMiracleIdleAnime(miracleId);

        int quality = task.TableData!.taskQuality;
        GameAnalysisMgr.GameAnalysisMethod(Started, analysisId);
        if (quality is >= 1 and <= 3) GameAnalysisMgr.GameAnalysisMethod(StartedOfQuality1 + quality - 1, miracleId);
        if (quality is 2 or 3 && task.couldReceiveExtraReward) GameAnalysisMgr.GameAnalysisMethod(BonusOfQuality2 + quality - 2, miracleId);
    }

    /// <summary>Fetches one task's finds; before its end that costs diamonds, which the caller has made sure of.</summary>
    public static async Task ReceiveOneExploreTaskReward(MapObject miracle, ExploreTaskGameData task)
    {
        int id = miracle.Data.Id;
        long now = TimerMgr.TimestampSecond;
        if (task.Status is not (ExploreTaskStatus.InProgress or ExploreTaskStatus.UnReceive) || !TasksOf(id).Contains(task)) return;
        int price = Prices.SkipExploration(TableDataMgr.Tables, task.FinishTime - now);
        if (!await Collect(miracle, [task], price, now) || price == 0) return;
        GameAnalysisMgr.GameAnalysisMethod(Skipped, id);
        GameAnalysisMgr.GameAnalysisMethod(SkipPaid, id.ToString(CultureInfo.InvariantCulture), price);
    }

    public static async Task ReceiveAllExploreTaskReward(MapObject miracle)
    {
        List<ExploreTaskGameData> tasks = TasksOf(miracle.Data.Id).FindAll(task => task.Status == ExploreTaskStatus.UnReceive);
        foreach (ExploreTaskGameData task in tasks) task.FinishExploreTask();
        if (await Collect(miracle, tasks, 0, TimerMgr.TimestampSecond)) return;
        foreach (ExploreTaskGameData task in tasks) task.Status = ExploreTaskStatus.UnReceive;
        Event_TaskChangedStateHandler?.Invoke();
    }

    /// <summary>A task's finds as the server is told of them, and apart: supplies, and objects for the miracle's stock.</summary>
    public static (Network.FinishExplorerInfo Info, List<Article> Supplies, List<Article> Objects) ReceiveTaskReward(ExploreTaskGameData task)
    {
        List<Article> supplies = [], objects = [];
        foreach (Article reward in task.TaskRealityRewardList) (ComUtil.IsSupplies(reward.id) ? supplies : objects).Add(new(reward.id, reward.count));
        Network.FinishExplorerInfo info = new() { TaskId = (uint)task.TaskId, Reward = { supplies.Select(ComUtil.ConvertArticleToMaterial) } };
        foreach (Article sum in MapMgr.MergeSameID(objects)) (info.StockOutput ??= new()).Data[(uint)sum.id] = (uint)sum.count;
        return (info, supplies, objects);
    }

    static async Task AskForUnlocks()
    {
        while (unlocksDue is [var miracleId, ..])
        {
            Network.UnlockExploreTaskEvent request = new() { Id = (uint)miracleId };
            InteractiveData<Network.UnlockExploreTaskResponse> reply =
                await GameNetMgr.SendAsync<Network.UnlockExploreTaskResponse>((int)UnlockExploreTask, request);
            // The login has ended meanwhile.
            if (!unlocksDue.Remove(miracleId)) return;
            if (reply.successful) Unlock(miracleId, reply.responseData?.Data ?? []);
        }
    }

    static void Unlock(int miracleId, IEnumerable<Data.ExplorerTask> opened)
    {
        int type = MiracleLooks.TypeOf(miracleId), star = MiracleLooks.StarsOf(miracleId);
        if (!ExploreTaskDic.TryGetValue(type, out ExploreGameData? family)) ExploreTaskDic[type] = family = new(type);
        family.TaskList.RemoveAll(task => task.Status == ExploreTaskStatus.Locked && task.UnlockedGrade <= star);
        family.TaskList.AddRange(ExploreGameData.Read(opened));
        family.TaskList.Sort(RefreshExploreTaskListOrder);
        MapMgr.RefreshMainMiracleCanExlporeTip();
        // Somebody was quicker than the reply, and looks at an empty list.
        if (UIMgr.IsOpen<MiracleExploreUICtrl>()) Event_TaskChangedStateHandler?.Invoke();
    }

    /// <returns>Whether the server has agreed.</returns>
    static async Task<bool> Collect(MapObject miracle, List<ExploreTaskGameData> tasks, int price, long now)
    {
        MapObjectGameData data = miracle.Data;
        var finds = tasks.ConvertAll(ReceiveTaskReward);
        Network.FinishExploreEvent request = new()
        {
            Id = (uint)data.Id,
            UseDiamond = (uint)price,
            Ts = now,
            ExplorerInfo = { finds.Select(find => find.Info) },
            Coordinate = ComUtil.ConvertPointToCoordinateData(miracle.StaticPos, data.Id),
        };
        InteractiveData<Network.FinishExploreResponse> reply = await GameNetMgr.SendAsync<Network.FinishExploreResponse>((int)FinishExplore, request);
        // A server that could not do it answers with nothing; one that did names a successor for each task.
        if (reply is not { successful: true, responseData.Tasks: { Count: > 0 } successors }) return false;

        if (price > 0) ComUtil.ModifySupplies(Data.Variable.Diamond, -price, true);
        foreach (Article supply in finds.SelectMany(find => find.Supplies)) ComUtil.ModifySupplies(supply, false);
        // There may be two of a kind; the one that was asked may have grown meanwhile.
        if (finds.Exists(find => find.Objects.Count > 0) && (miracle.Data == data ? miracle : MainMiracleOf(data.ObjectType)) is { } holder)
        {
            holder.Data.AddToStock(finds.SelectMany(find => find.Objects));
            holder.RefreshStoreIcon();
        }

        List<Article> all = [.. tasks.SelectMany(task => task.TaskRealityRewardList).Select(reward => new Article(reward.id, reward.count))];
        ComUtil.ShowGainNewObjectUI(tasks.Count > 1 ? MapMgr.MergeSameID(all) : all, null);
        if (tasks[0].Status == ExploreTaskStatus.Finished) Debug.Log($"一键领取探险任务奖励，已完成的任务数量：{tasks.Count}，新添加的任务数量：{successors.Count}");
        Replace(TasksOf(data.Id), tasks, ExploreGameData.Read(successors));
        Event_TaskChangedStateHandler?.Invoke();
        RefreshMarks(data.ObjectType);
        return true;
    }

    /// <summary>Each new task takes the place of an old one, so that no card moves; any further ones come before the last.</summary>
    static void Replace(List<ExploreTaskGameData> list, List<ExploreTaskGameData> old, List<ExploreTaskGameData> successors)
    {
        int place = 0;
        for (int i = 0; i < old.Count; i++)
        {
            old[i].StopTimer();
            place = list.IndexOf(old[i]);
            if (i < successors.Count) list[place] = successors[i];
            else list.RemoveAt(place);
        }

        foreach (ExploreTaskGameData further in successors.Skip(old.Count)) list.Insert(place, further);
    }
}
