/*
 * Keeps the countdown of an object's life. Setup rolls a length from the table row, a server load
 * may replace what is left, and starting or recovering the clock hands it SurvivalTimeFinish,
 * which announces the end. Nearly everything asks CanSurvivalTime first.
 */
namespace Ravok.Game;

// Some objects die of age. A special ball does so only until it is bought.
public sealed partial class MapObjectGameData
{
    /// <summary>The object's life is over.</summary>
    public static Action<MapObjectGameData>? OnSurvivalTimerOver;

    public TimeFormData? survivalTimeFormData;
    public NaturalDeathTableData? naturalDeathTableData;

    /// <summary>Seconds of a whole life.</summary>
    public float SurvivalMaxTime { get; set; }

    /// <summary>
    /// Once a special ball is Normal, reads give 0 and writes and StopSurvivalTimer do nothing, so
    /// stop the clock before changing the status. ClearSurvivalTime does not ask this.
    /// </summary>
    public bool CanSurvivalTime => CanSurvical && !(IsSpecialBall && ObjectStatus == MapObjectStatus.Normal);

    /// <summary>Seconds of life left.</summary>
    public float SurvivalRemainTime
    {
        get => CanSurvivalTime ? survivalTimeFormData!.RemainTime : 0;
        set
        {
            if (CanSurvivalTime) survivalTimeFormData!.Init(value);
        }
    }

    /// <summary>The end of the object's life, in milliseconds.</summary>
    public long SurvivalTimeStamp
    {
        get => CanSurvivalTime ? survivalTimeFormData!.overTimeStamp : 0;
        set
        {
            if (CanSurvivalTime) survivalTimeFormData!.overTimeStamp = value;
        }
    }

    public void InitSurvivalTime()
    {
        if (!CanSurvivalTime || naturalDeathTableData?.liveTime is not { } liveTime) return;
        SurvivalMaxTime = TableDataMgr.GetRandomValue(liveTime);
        survivalTimeFormData!.Init(SurvivalMaxTime);
    }

    public void StartSurvivalTurnOnTheTimer()
    {
        if (!CanSurvivalTime) return;
        if (naturalDeathTableData?.liveTime is not { } liveTime)
        {
            survivalTimeFormData!.Clear();
            return;
        }

        // Caps a life longer than the row allows: with 900 seconds left and a maximum of 600, both
        // values become 600.
        if (SurvivalRemainTime > liveTime.max) SurvivalRemainTime = SurvivalMaxTime = liveTime.max;
        survivalTimeFormData!.StartTiming(SurvivalTimeFinish);
    }

    public void RecoverSurvivalTimer()
    {
        // Unlike a start, this neither caps the time left nor clears the clock when the row has no
        // life length.
        if (CanSurvivalTime && naturalDeathTableData?.liveTime is not null) survivalTimeFormData!.RecoverTiming(SurvivalTimeFinish);
    }

    public void StopSurvivalTimer()
    {
        if (CanSurvivalTime) survivalTimeFormData!.StopTiming();
    }

    public void ClearSurvivalTime() => survivalTimeFormData?.Clear();

    void InitializeSurvivalData()
    {
        survivalTimeFormData = new();
        naturalDeathTableData = TableDataMgr.GetSingleNaturalDeathTableData(Id);
        InitSurvivalTime();
    }

    void SurvivalTimeFinish(object? paraml)
    {
        // Stopped before the event, so that handlers find the clock at rest and may start it
        // again.
        survivalTimeFormData!.StopTiming();
        OnSurvivalTimerOver?.Invoke(this);
    }
}
