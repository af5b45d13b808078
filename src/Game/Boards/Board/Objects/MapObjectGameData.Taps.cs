namespace Ravok.Game;

// What taps bring out of the object, and the time until it can be tapped again.
public sealed partial class MapObjectGameData
{
    /// <summary>The object may be tapped again; the board refills its taps.</summary>
    public static Action<MapObjectGameData>? ClickOutputRechargeOverEvent;

    public TimeFormData? clickOutputTimeForm;

    public bool ClickOutputCanRecharge { get; private set; }

    /// <summary>Taps of a full charge.</summary>
    public int ClickOutputMaxMount { get; set; }

    /// <summary>Taps left.</summary>
    public int ClickOutputCurrentMount { get; set; }

    /// <summary>Goes with its last tap.</summary>
    public bool ClickOutputCanDestroy { get; private set; }

    public TapEventTableData? clickOutputdata;

    /// <summary>The end of the recharge; writes are lost on an object without taps.</summary>
    public long ClickOutputCooldownTimeStamp
    {
        get => clickOutputTimeForm?.overTimeStamp ?? 0;
        set
        {
            if (clickOutputTimeForm is not null) clickOutputTimeForm.overTimeStamp = value;
        }
    }

    /// <summary>Seconds until the object may be tapped again.</summary>
    public float ClickOutputCooldownRemainTime
    {
        get => clickOutputTimeForm?.RemainTime ?? 0;
        set => clickOutputTimeForm?.Init(value);
    }

    public bool ShowTip => clickOutputdata is { secondTip: true };

    public void StartClickOutputTurnOnTheTimer()
    {
        if (!ClickOutputCanRecharge || clickOutputdata?.cooldown is not { } cooldown || ClickOutputCurrentMount >= 1) return;
        if (ClickOutputCooldownRemainTime <= 0)
        {
            clickOutputTimeForm!.Clear();
            RecoverClickOutputimer();
            return;
        }

        // A clock that ran wrong must not leave the object empty for days.
        ClickOutputCooldownRemainTime = Math.Min(ClickOutputCooldownRemainTime, cooldown.max);
        Log.Info($"{Id}开始点击充能计时器：{ClickOutputCooldownRemainTime}");
        clickOutputTimeForm!.StartTiming(ClickOutputTimeOver);
    }

    public void RestartClickEvent() => StartClickOutputTurnOnTheTimer();

    public void RecoverClickOutputimer()
    {
        if (!ClickOutputCanRecharge || ClickOutputCurrentMount >= ClickOutputMaxMount) return;
        Log.Info($"{Id}恢复点击充能计时器");
        clickOutputTimeForm!.RecoverTiming(ClickOutputTimeOver);
    }

    public void StopClickOutTimer()
    {
        if (ClickOutputCanRecharge) clickOutputTimeForm!.StopTiming();
    }

    public void ClearClickOutputTime() => clickOutputTimeForm?.Clear();

    /// <summary>Objects whose number of taps follows a fixed cycle take its next entry.</summary>
    public void RefreshClickOutputCurrentCount()
    {
        if (clickOutputdata is { fixedClickTimes: true }) ClickOutputCurrentMount = FixedRandomOutput.GetFixedOutputTableData_Output(Id, true);
    }

    void InitializeClickOutputData()
    {
        clickOutputTimeForm = new();
        clickOutputdata = TableDataMgr.GetSingleTapEventTableData(Id);
        if (clickOutputdata is null) return;
        ClickOutputMaxMount = ClickOutputCurrentMount = TableDataMgr.GetRandomValue(clickOutputdata.clickTimes);
        ClickOutputCanDestroy = clickOutputdata.isDestroy;
        ClickOutputCanRecharge = clickOutputdata.cooldown is not null;
    }

    void ClickOutputTimeOver(object? paraml)
    {
        if (ClickOutputCanRecharge) ClickOutputRechargeOverEvent?.Invoke(this);
    }
}
