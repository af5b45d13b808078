namespace Ravok.Game;

/// <summary>A chest won in battle.</summary>
public sealed class BattleChest
{
    public int uniqueId;

    /// <summary>The object that it becomes on the board.</summary>
    public int boxId;

    /// <summary>Offered for a choice.</summary>
    public List<Article> waitingSelectedReward = [];

    /// <summary>Null until the player has chosen.</summary>
    public Article? selectedReward;

    public BlindBoxTableData? blindBoxTableData;

    public int Star => boxId % 100;

    public int ChestType => boxId / 100;

    public int ColorIndex => ChestType % 100 - 1;

    public static BattleChest Of(int uniqueId, Data.PlunderBox box) => new()
    {
        uniqueId = uniqueId,
        boxId = (int)box.Id,
        waitingSelectedReward = [.. (box.ShowList ?? new()).Data.Select(offer => new Article((int)offer.Key, (int)offer.Value))],
        blindBoxTableData = TableDataMgr.GetSingleBlindBoxTableData((int)box.Id),
    };
}
