namespace Ravok.Game;

/// <summary>The short line in the middle of the screen that says why something did or did not happen.</summary>
public static class Toast
{
    /// <summary>Names among the values may look like markup: an empty tag behind each bracket keeps them as they were written.</summary>
    public static void Say(int textId, params object?[] values)
    {
        object?[] plain = Array.ConvertAll(values, value => value is string name ? name.Replace("<", "<<b></b>") : value);
        AnimMgr.ShowThirdLevelTip(values.Length == 0 ? L10Mgr.GetText(textId) : string.Format(L10Mgr.GetText(textId), plain));
    }
}
