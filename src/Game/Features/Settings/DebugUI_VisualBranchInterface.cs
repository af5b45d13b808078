namespace Ravok.Game;

/// <summary>What developers hide to take clean pictures.</summary>
public static partial class DebugUI_VisualBranchInterface
{
    /// <summary>Tips over objects, the lines that answer the player, and the amounts that rise where something was gained.</summary>
    public static bool isHideTipText;

    public static Action<bool>? Event_HideTipText;

    /// <summary>Whether columns of light may stand on new creatures.</summary>
    public static Action<bool>? Event_HideLightEffect;

    static DebugUI_VisualBranchInterface() => StaticState.OnReset(() =>
    {
        isHideTipText = false;
        Event_HideTipText = Event_HideLightEffect = null;
    });

    public static void OnHideTipTextToggleChanged(bool flag)
    {
        isHideTipText = flag;
        Event_HideTipText?.Invoke(flag);
        if (flag) AnimMgr.HideAllThirdLevelTip();
        PoolMgr_ObjectTip.Debug_ChangeAllObjectTipActive(flag);
    }

    public static void OnLightColumnEffectToggleChanged(bool flag) => Event_HideLightEffect?.Invoke(flag);
}
