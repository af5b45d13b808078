namespace Ravok.Game;

// Mines of the defence base fill up with time; traps have a number of uses.
public sealed partial class MapObjectGameData
{
    /// <summary>A mine is full.</summary>
    public Action<MapObjectGameData>? Event_FixedOutPutTimerOver;

    /// <summary>A mine: units in store. A trap: uses left.</summary>
    public int remainCount;

    public TimeFormData fixedOutPutTimeForm = new();

    public int RemainCount => remainCount;

    public TimeFormData FixedOutPutTimeForm => fixedOutPutTimeForm;

    public bool FixedOutPutCollected { get; set; }

    public TimeEventTableData? FixedOutPutTableData => TableDataMgr.GetSingleTimeEventTableData(Id);

    /// <summary>Units of a full charge.</summary>
    public int FixedOutPutAmount => FixedOutPutTableData is { } row ? (int?)row.outputCount?.max ?? row.objectOutput?.count ?? 0 : 0;

    public int FixedOutPutCountMaxLimit => (int?)FixedOutPutTableData?.outputCount?.max ?? 0;

    public Article FixedOutPutArticle
    {
        get
        {
            TimeEventTableData? row = FixedOutPutTableData;
            Article article = row is { resourcesOutput: not 0 }
                ? new(row.resourcesOutput, (int?)row.outputCount?.max ?? 0)
                : new(row?.objectOutput?.id ?? 0, row?.objectOutput?.count ?? 0);
            if (article.id == 0) Log.Error($"{Id}的产出物品Id不存在");
            return article;
        }
    }

    /// <summary>What a full mine gives now. A gold mine that was emptied in part has only the rest.</summary>
    public Article WaitingOutPut => FixedOutPutArticle is var full && IsGoldMine && remainCount > 0 ? new(full.id, Math.Min(remainCount, full.count)) : full;

    /// <summary>Seconds until the charge is complete.</summary>
    public float FixedOutPutRemainTime
    {
        get => IsCanFixOutFromDefensive ? fixedOutPutTimeForm.RemainTime : 0;
        set
        {
            if (IsCanFixOutFromDefensive) fixedOutPutTimeForm.Init(value);
        }
    }

    public long FixedOutPutTimeStamp
    {
        get => IsCanFixOutFromDefensive ? fixedOutPutTimeForm.overTimeStamp : 0;
        set
        {
            if (IsCanFixOutFromDefensive) fixedOutPutTimeForm.overTimeStamp = value;
        }
    }

    public bool CanGainFixedOutPut => IsCanFixOutFromDefensive && fixedOutPutTimeForm.TimeArrive && FixedOutPutAmount > 0;

    /// <summary>False just when the charge is complete and something is in store.</summary>
    public bool IsHaveRemainOutput => FixedOutPutRemainTime != 0 || remainCount <= 0;

    /// <summary>0 to 1.</summary>
    public float FixedOutPutProgress => FixedOutPutTableData is { chargeTime: > 0 } row ? (row.chargeTime - FixedOutPutRemainTime) / row.chargeTime : 0;

    public void SetResourceBuildingRemainCount(int count) => remainCount = count;

    public void SetTrapRemainCount(int count) => remainCount = count;

    public void SetAddTrapRemainCount(int count) => remainCount += count;

    public void SetSubTrapRemainCount(int count) => remainCount -= count;

    /// <summary>What the mine holds by now, as the building's window tells it.</summary>
    public float ShowUIRemainCount()
    {
        if (FixedOutPutTableData is not { chargeTime: > 0 } row) return remainCount;
        float charge = row.chargeTime * 1000f;
        long left = FixedOutPutTimeStamp - TimerMgr.TimestampMillisecond;
        float elapsed = left > 0 ? charge - left : -left;
        return Math.Clamp((row.outputCount?.max ?? 0) / charge * elapsed + remainCount, 0, FixedOutPutCountMaxLimit);
    }

    /// <summary>A repaired gold mine is full at once, any other starts its first charge.</summary>
    public void OnResourceMineRepair()
    {
        if (IsGoldMine) remainCount += FixedOutPutAmount;
        else fixedOutPutTimeForm.Init(FixedOutPutTableData?.chargeTime ?? 0);
    }

    public void StartFixedOutPutTurnOnTheTimer()
    {
        if (fixedOutPutTimeForm.IsOpen) Log.Info("收取倒计时已经开启");
        else if (!IsResourceMine) return;
        else if (FixedOutPutRemainTime <= 0) Log.Info($"固定产出计时器剩余时间为{FixedOutPutRemainTime}，不开启");
        else fixedOutPutTimeForm.StartTiming(FixedOutPutChargeFinishCallback);
    }

    public void StopFixedOutPutTimer() => fixedOutPutTimeForm.StopTiming();

    void InitializeFixedOutPutData()
    {
        if (FixedOutPutTableData is null) Log.Error($"Id:{Id}对应的限时事件表数据不存在");
    }

    void FixedOutPutChargeFinishCallback(object? paraml)
    {
        remainCount = Math.Clamp(remainCount + FixedOutPutAmount, 0, FixedOutPutAmount);
        Log.Info($"金矿剩余数量{remainCount}");
        Event_FixedOutPutTimerOver?.Invoke(this);
    }
}
