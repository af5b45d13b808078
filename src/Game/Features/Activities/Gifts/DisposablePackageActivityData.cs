namespace Ravok.Game;

/// <summary>A pack that can be bought once: one creature of the player's choice, and three extras.</summary>
public sealed class DisposablePackageActivityData
{
    public readonly CustomActivityTableData tableData;
    public int endTimer;

    public DisposablePackageActivityData(Data.TimeRechargeActivityData serverData, CustomActivityTableData row)
    {
        (Id, EndTimeStamp, tableData) = ((int)serverData.Id, serverData.EndTime, row);
        AutoShow = LocalDBMgr.GetBool(Key, true);
    }

    public int Id { get; }

    /// <summary>Server time in milliseconds; 0 without an end.</summary>
    public long EndTimeStamp { get; }

    /// <summary>The player has not seen this offer on this device yet.</summary>
    public bool AutoShow { get; private set; }

    /// <summary>-1 until he has chosen.</summary>
    public int SelectIndex { get; private set; } = -1;

    string Key => $"AutoShowDPA{PlayerModel.AccountData.userId}{Id}";

    public static int MonthCardDays(CustomActivityTableData row) =>
        TableDataMgr.TryGetSinglePurchaseTableData(row.customRewardC, out PurchaseTableData? card) ? card.continueDays : 0;

    public void CheckAutoShow()
    {
        if (AutoShow) LocalDBMgr.SetBool(Key, AutoShow = false);
    }

    public void ChangeSelectIndex(int index) => SelectIndex = index;

    public void Clear() => TimerMgr.Close(endTimer);
}
