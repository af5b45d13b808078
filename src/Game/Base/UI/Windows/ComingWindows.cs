namespace Ravok.Game;

/// <summary>Buttons that lead to a window without a template stay hidden, whatever the player's level.</summary>
public static class ComingWindows
{
    public static bool IsBuilt<T>() where T : UIBase => Assets.Have(AssetKind.Template, UIMgr.GetUIName<T>());
}
