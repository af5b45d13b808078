namespace Ravok.Game;

/// <summary>One battle in the list of reports.</summary>
public sealed class CombatRecordItemData
{
    public Data.BattleRecord recoedData = new();
}
