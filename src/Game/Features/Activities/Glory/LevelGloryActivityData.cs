namespace Ravok.Game;

/// <summary>Up to which level the player has taken the gifts of each track.</summary>
public sealed class LevelGloryActivityData() : CustomizeActivityLabelItemData(TextTitle)
{
    /// <summary>The row of the purchase table that opens the paid track.</summary>
    public const int PurchaseId = 901;
    const int TextTitle = 225000008;

    public bool Activated { get; set; }

    public int NormalReceivedLevel { get; set; }

    public int AdvancedReceivedLevel { get; set; }

    public override CustomizeActivityType ActivityType => CustomizeActivityType.LevelGlory;

    /// <summary>The levels that wait on the longer of the open tracks.</summary>
    public override int GetRedDot()
    {
        if (TableDataMgr.GetAllLevelGloryRewardTableData() is not [var first, ..] rows) return 0;
        int received = Activated ? Math.Min(NormalReceivedLevel, AdvancedReceivedLevel) : NormalReceivedLevel;
        return Math.Max(0, Math.Min(rows[^1].unlockLevel, PlayerModel.GameData.Level) - Math.Max(received, first.unlockLevel - 1));
    }
}
