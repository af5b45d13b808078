namespace Ravok.Game;

// Advanced lands open out of turn: for players who have paid, or who are far enough.
public sealed partial class MapMgr
{
    /// <summary>Signs over advanced lands, by their row.</summary>
    public static readonly Dictionary<int, AdvancedlandTipComponent> advancedlandTipDic = [];
    public static Transform? tipRoot;

    static void ResetAdvancedland()
    {
        advancedlandTipDic.Clear();
        tipRoot = null;
    }

    /// <summary>Opens every advanced land whose condition holds already.</summary>
    public static void CheckAdvancedland() { }

    public static void UnlockTheAdvancedland(MapUnlockTableData row) { }

    public static void RefreshAdvancedlandTip() { }

    public static void ClearAdvancedlandTip() { }
}
