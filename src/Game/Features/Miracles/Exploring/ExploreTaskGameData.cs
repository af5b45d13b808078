namespace Ravok.Game;

public enum ExploreTaskStatus
{
    Locked = 0,
    Unlocked = 1,
    InProgress = 2,
    UnReceive = 3,

    /// <summary>Its rewards have been asked for.</summary>
    Finished = 4,
}

/// <summary>One exploration of a miracle, or the place for one that a further star opens.</summary>
public sealed class ExploreTaskGameData
{
    /// <summary>0 for a locked place, which has no row either.</summary>
    public readonly int TaskId;
    public readonly ExploreTaskTableData? TableData;

    /// <summary>What earns the bonus; 0 when there is none.</summary>
    public readonly int ConditionId;
    public readonly ExploreTaskFactorTableData? ExtraTableData;
    public readonly int extraRewardCount;

    /// <summary>The stars that open a locked place.</summary>
    public readonly int UnlockedGrade;

    /// <summary>Who is out: how many of each table id.</summary>
    public readonly Dictionary<int, int> ExploreMonsterDic = [];

    /// <summary>What is offered: the row's rewards, then the bonus.</summary>
    public readonly List<Article> TaskAllRewardList = [];

    /// <summary>What the creatures who went will bring.</summary>
    public List<Article> TaskRealityRewardList = [];

    public ExploreTaskStatus Status;

    /// <summary>Server time in seconds; 0 until it has begun.</summary>
    public long FinishTime;

    /// <summary>Seconds that it takes at the miracle's stars.</summary>
    public long ExploreTime;
    public float TimeProportion = 1;
    public int ExploreTimer;
    public bool IsPlayStartTaskAnim, couldReceiveExtraReward;

    public ExploreTaskGameData(int unlockedGrade) => UnlockedGrade = unlockedGrade;

    public ExploreTaskGameData(Data.ExplorerTask task)
    {
        (TaskId, ConditionId, extraRewardCount, FinishTime) = ((int)task.Id, (int)task.ConditionId, (int)task.ExtraRewardCount, task.FinishTime);
        TableData = TableDataMgr.GetSingleExploreTaskTableData(TaskId);
        if (ConditionId != 0) ExtraTableData = TableDataMgr.GetSingleExploreTaskFactorTableData(ConditionId);
        Status = FinishTime == 0 ? ExploreTaskStatus.Unlocked
            : TimerMgr.TimestampSecond < FinishTime ? ExploreTaskStatus.InProgress : ExploreTaskStatus.UnReceive;
        CountMonsters(task.Monsters.Select(id => (int)id));
        TaskAllRewardList.AddRange(Rewards(ExtraTableData is not null));
        if (Status == ExploreTaskStatus.InProgress) StartTimer();
        if (Status != ExploreTaskStatus.Unlocked) InitTaskRealityReward();
    }

    /// <summary>Creatures that it takes.</summary>
    public int TaskNumbers => TableData?.taskNumbers ?? 0;

    /// <summary>In both lists of rewards, what stands behind these is the bonus.</summary>
    public int BaseRewardCount => TableData?.baseReward.Count ?? 0;

    public void InitTaskRealityReward()
    {
        couldReceiveExtraReward = CheckHaveExtraMonster();
        TaskRealityRewardList = Rewards(couldReceiveExtraReward);
    }

    public bool CheckHaveExtraMonster() => ExtraTableData is { } condition && ExploreMonsterDic.Keys.Any(id =>
        TableDataMgr.TryGetSingleMonsterTableData(id, out MonsterTableData? creature) && ExploreModel.JudgeConditionAreMet(condition, creature));

    public void RefreshExploreTime(int miracleId)
    {
        TimeProportion = ExploreModel.TimeScaleAt(MiracleLooks.StarsOf(miracleId)) ?? TimeProportion;
        if (TableData is not null) ExploreTime = MiracleRules.ExploreSeconds(TableData, TimeProportion);
    }

    /// <summary>The server has sent them off.</summary>
    public void StartExploreTask(int miracleId, List<ExploreTaskMonsterData> monsters, long finishTime)
    {
        (Status, IsPlayStartTaskAnim, FinishTime) = (ExploreTaskStatus.InProgress, true, finishTime);
        CountMonsters(monsters.Select(monster => monster.MonsterId));
        RefreshExploreTime(miracleId);
        InitTaskRealityReward();
        if (TimerMgr.TimestampSecond < finishTime) StartTimer();
        else ExploreTimeEndHandler();
    }

    public void ExploreTimeEndHandler()
    {
        (ExploreTimer, Status) = (0, ExploreTaskStatus.UnReceive);
        ExploreModel.ExploreTaskTimeEndHandler(TaskId);
    }

    public void FinishExploreTask() => Status = ExploreTaskStatus.Finished;

    public void RemoveExtraReward() => TaskAllRewardList.RemoveRange(BaseRewardCount, TaskAllRewardList.Count - BaseRewardCount);

    /// <summary>It has left its list: its end concerns nobody any more.</summary>
    public void StopTimer()
    {
        TimerMgr.Close(ExploreTimer);
        ExploreTimer = 0;
    }

    void StartTimer() => ExploreTimer = TimerMgr.StartTimerWithTimestamp(FinishTime, _ => ExploreTimeEndHandler());

    void CountMonsters(IEnumerable<int> ids)
    {
        ExploreMonsterDic.Clear();
        foreach (int id in ids) ExploreMonsterDic[id] = ExploreMonsterDic.GetValueOrDefault(id) + 1;
    }

    List<Article> Rewards(bool withBonus) => TableData is null ? [] : MiracleRules.Finds(TableData, withBonus ? extraRewardCount : null);
}
