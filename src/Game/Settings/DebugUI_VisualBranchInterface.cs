namespace Ravok.Game;

/// <summary>What developers hide to take clean pictures.</summary>
public static partial class DebugUI_VisualBranchInterface
{
    /// <summary>The amounts that rise where something was gained.</summary>
    public static bool isHideTipText;

    static DebugUI_VisualBranchInterface() => StaticState.OnReset(() => isHideTipText = false);
}
