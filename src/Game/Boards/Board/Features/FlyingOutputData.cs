using System.Text.Json.Serialization;

namespace Ravok.Game;

/// <summary>When the next objects of one kind drift across the village, and what they are. Its id is the row of the table of flights.</summary>
public sealed class FlyingOutputData : LocalDBBase
{
    public List<Article> outputList = [];

    /// <summary>The timer of the next flight; 0 for none.</summary>
    public int flyingObjectTimer;

    /// <summary>Seconds from the last roll to the next flight, and when that is, server time in seconds.</summary>
    public long intervalTime, flyingObjectTime;

    /// <summary>Milliseconds that were left when the village was last seen.</summary>
    public long remainingTime;
    public float windSpeed;

    /// <summary>How many the player has caught today.</summary>
    public int clickCount;

    [JsonIgnore] public FlyingOutputTableData? tableData;

    /// <summary>For the database.</summary>
    public FlyingOutputData()
    {
    }

    public FlyingOutputData(FlyingOutputTableData row)
    {
        id = row.id;
        tableData = row;
        RefreshFlyingOutputData();
    }

    /// <summary>After so many they come less often, or more.</summary>
    public int ClickChangeCount => tableData?.tapCount ?? 0;

    public int MaxClickCount => tableData?.tapCountMax ?? 0;

    public bool CouldClickFlyingObject => clickCount < MaxClickCount;

    /// <summary>Rolls the next flight.</summary>
    public void RefreshFlyingOutputData()
    {
        outputList = TableDataMgr.CalculateOutput(tableData!.output, tableData.outputCount);
        intervalTime = TableDataMgr.GetRandomValue(ClickChangeCount < clickCount ? tableData.changeOutputInterval : tableData.outputInterval);
        flyingObjectTime = TimerMgr.TimestampSecond + intervalTime;
        windSpeed = TableDataMgr.GetRandomValueFloat(tableData.windOutputSpeed);
    }
}
