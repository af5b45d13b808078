namespace Ravok.Game;

// How often the object can still be harvested, and the time until it can be again.
public sealed partial class MapObjectGameData
{
    const int Unlimited = -1;

    /// <summary>The object may be harvested again; the board refills it.</summary>
    public static Action<MapObjectGameData>? Event_CollectTimeOver;

    /// <summary>Harvests left; -1 when they never end.</summary>
    public int collectCurrentMount;

    TimeFormData? collectTimeForm;

    public HarvestEventTableData? collectTableData;

    /// <summary>Harvests of a full charge.</summary>
    public int CollectMaxMount { get; set; }

    /// <inheritdoc cref="collectCurrentMount"/>
    public int CollectCurrentMount { get => collectCurrentMount; set => collectCurrentMount = value; }

    public TimeFormData CollectTimeForm => collectTimeForm ??= new();

    /// <summary>Used up, and not to be refilled.</summary>
    public bool CollectCanDestroy => collectTableData is { exhaustionDestroy: true, count: not Unlimited } && collectCurrentMount < 1;

    public bool ShouldShowCollectProgressBar => IsMergeSceneRuins;

    /// <summary>Seconds left of the recharge, and its end in milliseconds.</summary>
    public (float Seconds, long End) CollectTimeRemainTime => (CollectTimeForm.RemainTime, CollectTimeForm.overTimeStamp);

    public void InitCollectData()
    {
        collectTableData = TableDataMgr.GetSingleHarvestEventTableData(Id);
        collectCurrentMount = CollectMaxMount = collectTableData?.count ?? 0;
    }

    /// <summary>A ruin of the village may hold more or less depending on where it stands.</summary>
    public void InitCollectData(Point point)
    {
        if (TableDataMgr.TryGetSingleHarvestEventTableData(Id, out collectTableData))
            CollectMaxMount = collectCurrentMount = GetNormalCollectOriginTimes(point);
    }

    public int GetNormalCollectOriginTimes(Point point) =>
        IsMergeSceneRuins && TableDataMgr.TryGetSingleMapRuinsTableData(ComUtil.SerializePointId(point.x, point.y), out MapRuinsTableData? ruin)
            ? ruin.item
            : TableDataMgr.GetSingleHarvestEventTableData(Id)?.count ?? 0;

    public void StartCollectTurnOnTheTimer()
    {
        if (collectCurrentMount != 0 || collectTableData is not { count: not Unlimited, chargeTime: >= 1 } || CollectTimeForm.overTimeStamp < 1) return;
        Log.Info($"timerId:{CollectTimeForm.needTimer}- 普通 采集剩余时间秒：{CollectTimeForm.RemainTime}， 普通 采集充能结束时间：{CollectTimeForm.overTimeStamp}");
        if (CollectTimeForm.RemainTime <= 0)
        {
            MapMgr.Event_CollectTimeOverHandler(this);
            return;
        }

        CollectTimeForm.StartTiming(CollectRechargeTimeOver);
    }

    public void StopCollectTimer() => collectTimeForm?.StopTiming();

    public void ClearCollectTime() => collectTimeForm?.Clear();

    void CollectRechargeTimeOver(object? paraml)
    {
        Log.Info("普通采集充能完成");
        Event_CollectTimeOver?.Invoke(this);
    }
}
