namespace Ravok.Game;

/// <summary>Traps that wait for new supplies.</summary>
public sealed partial class RedeployChecklistModel : IModel
{
    /// <summary>Lists the traps of the board that has just been bound.</summary>
    public static void GetTrapData() { }

    /// <summary>Null for a trap that is not on the list.</summary>
    public static RedeployCheckData? GetCurSelectedTrapData(MapObject mapObject) => null;
}

/// <summary>A trap that can be filled again.</summary>
public sealed class RedeployCheckData
{
    public TrapTableData trapTableData = null!;

    /// <summary>Charges left.</summary>
    public int residue;
}
