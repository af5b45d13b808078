namespace Ravok.Game;

/// <summary>A chest won in battle.</summary>
public sealed class BattleChest
{
    public int uniqueId;

    /// <summary>The row of its box.</summary>
    public int boxId;

    /// <summary>Offered for a choice.</summary>
    public List<Article> waitingSelectedReward = [];

    /// <summary>Null until the player has chosen.</summary>
    public Article? selectedReward;

    public BlindBoxTableData? blindBoxTableData;
}

/// <summary>The player's battle chests.</summary>
public sealed class BattleChestModel : IModel
{
    public static readonly List<BattleChest> battleChestList = [];

    static BattleChestModel() => StaticState.OnReset(battleChestList.Clear);

    void IModel.Clear() => battleChestList.Clear();
}
