/*
 * Copies server records into data that the constructor has already set up from its table row, so
 * each part is taken only where the row gave the object that ability. Village objects, defence
 * buildings and trophy balls have an entry point each, and the private helpers fill in one ability
 * at a time. Loading sets counts and end times; the countdowns are started by EnableGameData in
 * the life cycle part.
 */
using System.Globalization;

namespace Ravok.Game;

// The state as the server keeps it.
public sealed partial class MapObjectGameData
{
    /// <summary>
    /// One below ObjectCarrier_Server, so 35,000,000 already counts as a server ball and 34,999,999
    /// does not.
    /// </summary>
    const int LastClientTrophyBall = 34_999_999;

    /// <summary>Takes over what the server knows of an object of the village.</summary>
    public void LoadEntityData_MergeScene(global::Data.MapObjectData data)
    {
        OnlyID = (int)data.OnlyId;
        if (CanClick)
        {
            if (data.Tap is { } tap) InitializeClickOutputDataFromServer(tap);
            else Log.Error($"具体点击属性的物体，没有初始点击数据:{data.Id}");
        }

        if (CanCollect && data.Collect is { } collect) InitCollectDataFromServer(collect);
        if (IsHaveTimeEventBranchMiracle && data.Extend is { } extend) InitializeBranchMiracleOutPutDataFromServer(extend.LastReceiveTime);
        // Must come before the life below: while a special ball is Normal, SurvivalRemainTime
        // ignores what is written to it.
        ObjectStatus = (MapObjectStatus)data.Status;
        if (data.Stock is { } stock)
            foreach ((uint id, uint count) in stock.Data) stockDataList.Add(new((int)id, (int)count));
        // The end of life is a reading of the player's cumulative online time, not a date. With an
        // end at 5,000 and 4,400 seconds online, 600 are left.
        if (naturalDeathTableData is not null && data.DieOut is { } dieOut) SurvivalRemainTime = dieOut.Time - PlayerModel.GameData.CumulativeOnlineTime;
        if (data.Extend is not null && upgradeData is not null) MapObjectExp = data.Extend.Exp;
    }

    /// <summary>Takes over what the server knows of a building of the defence base.</summary>
    public void LoadEntityData_DefensiveScene(global::Data.Building buildData)
    {
        if (CombatUnitType == CombatUnitEnum.Trap || IsCanFixOutFromDefensive) InitializeFixedOutPutDataFromServer(buildData);
        if (!IsSentryTower || buildData.SentryMonster is not { } monster) return;
        SentryTowerMountMonsterId = (int)monster.Id;
        SentryTowerMountMonsterOnlyId = (int)monster.OnlyId;
    }

    public void LoadTrophyBallData(global::Data.AirStorageItem floatingInfo)
    {
        OnlyID = (int)floatingInfo.OnlyId;
        IsServerTrophyBall = OnlyID > LastClientTrophyBall;
        foreach ((uint id, uint count) in floatingInfo.List) AddToStock(new Article((int)id, (int)count));
    }

    /// <summary>Puts the ball where the player left it, else somewhere above the village.</summary>
    public void LoadTrophyBallPos()
    {
        // Keyed by OnlyID, so LoadTrophyBallData has to run first. Text like "(1.5, 2, -1)" gives
        // three numbers; anything else puts the ball at x -0.5 to 0.5, y 9.5 to 10, z -1.
        string[] parts = LocalDBMgr.GetString(OnlyID.ToString(CultureInfo.InvariantCulture), "").Trim('(', ')').Split(',');
        mapObjectPos = parts.Length == 3 && TryParse(parts[0], out float x) && TryParse(parts[1], out float y) && TryParse(parts[2], out float z)
            ? new(x, y, z)
            : new(Chance.Range(-0.5f, 0.5f), 10 + Chance.Range(-0.5f, 0f), -1);

        static bool TryParse(string text, out float number) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
    }

    void InitializeClickOutputDataFromServer(global::Data.TapData tap)
    {
        ClickOutputCurrentMount = tap.Count;
        // Only an empty object that recharges needs an end time and a newly rolled full charge;
        // the others keep the maximum rolled by the constructor.
        if (!ClickOutputCanRecharge || tap.Count >= 1) return;
        ClickOutputCooldownTimeStamp = tap.Time * 1000;
        ClickOutputMaxMount = Math.Max(tap.Count, TableDataMgr.GetRandomValue(clickOutputdata!.clickTimes));
    }

    void InitCollectDataFromServer(global::Data.CollectData collect)
    {
        collectTableData = TableDataMgr.GetSingleHarvestEventTableData(Id);
        collectCurrentMount = collect.Count;
        // The end time matters only when nothing is left to collect and the row both limits the
        // count and has a charge time.
        if (collectCurrentMount == 0 && collectTableData is { count: not Unlimited, chargeTime: > 0 }) CollectTimeForm.overTimeStamp = collect.Time * 1000;
    }

    void InitializeBranchMiracleOutPutDataFromServer(long lastReceiveTime)
    {
        StopBranchMiracleOutPutTimer();
        // The last receipt is in milliseconds and the charge time in seconds: 1,000,000 and 60
        // give 1,060,000. Once that moment has passed, LongPast is used instead.
        long due = lastReceiveTime + BranchMiracleOutPutTableData!.chargeTime * 1000L;
        InitBranchMiracleOutPutTimer(TimerMgr.TimestampMillisecond < due ? due : LongPast);
    }

    void InitializeFixedOutPutDataFromServer(global::Data.Building building)
    {
        FixedOutPutCollected = false;
        remainCount = (int)building.Count;
        FixedOutPutTimeStamp = building.EndTime;
    }
}
