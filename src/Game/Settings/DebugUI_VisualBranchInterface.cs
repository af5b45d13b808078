namespace Ravok.Game;

/// <summary>What developers hide to take clean pictures.</summary>
public static partial class DebugUI_VisualBranchInterface
{
    /// <summary>Tips over objects, the lines that answer the player, and the amounts that rise where something was gained.</summary>
    public static bool isHideTipText;

    public static Action<bool>? Event_HideTipText;

    static DebugUI_VisualBranchInterface() => StaticState.OnReset(() =>
    {
        isHideTipText = false;
        Event_HideTipText = null;
    });

    public static void OnHideTipTextToggleChanged(bool flag)
    {
        isHideTipText = flag;
        Event_HideTipText?.Invoke(flag);
        if (flag) AnimMgr.HideAllThirdLevelTip();
        PoolMgr_ObjectTip.Debug_ChangeAllObjectTipActive(flag);
    }
}
