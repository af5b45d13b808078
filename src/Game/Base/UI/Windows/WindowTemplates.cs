namespace Ravok.Game;

/// <summary>
/// Builds the windows' templates before they are needed, one at each call, so that a first opening finds its own ready. Only the template is
/// built: no code of the window runs, and its texts get their language when it opens.
/// </summary>
public static class WindowTemplates
{
    const string OpenedBefore = "opened-windows";

    static Queue<string>? waiting;

    static WindowTemplates() => StaticState.OnReset(() => waiting = null);

    /// <summary>After an update every template may look different.</summary>
    public static void StartAnew() => waiting = null;

    /// <summary>False when all are built.</summary>
    public static bool BuildNext()
    {
        waiting ??= new(InOrder());
        while (waiting.TryDequeue(out string? name))
            if (ResMgr.Have(name)) return ResMgr.Load<SceneObject>(name) != null;
        return false;
    }

    /// <summary>What the player opens is built first the next time.</summary>
    internal static void NoteOpened(string window)
    {
        string[] opened = Opened();
        if (!opened.Contains(window)) Preferences.SetString(OpenedBefore, string.Join(' ', opened.Append(window)));
    }

    static string[] Opened() => Preferences.GetString(OpenedBefore).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>A small one pays for the code that all share.</summary>
    static IEnumerable<string> InOrder()
    {
        string[] windows = [.. typeof(UIBase).Assembly.GetTypes().Where(IsWindow).Select(UIMgr.NameOf)];
        return Opened().Prepend(UIMgr.GetUIName<ConfirmUICtrl>()).Concat(windows).Concat(PartsOf(windows)).Distinct();
    }

    /// <summary>The pages and rows that windows fetch by name: they lie beside them. Families, such as the creatures, are too many.</summary>
    static IEnumerable<string> PartsOf(string[] windows)
    {
        AssetEntry[] templates =
            [.. Assets.Archives.SelectMany(archive => archive.Entries).Where(entry => entry is { Kind: AssetKind.Template, Values: null })];
        HashSet<string> folders = [.. templates.IntersectBy(windows, entry => entry.Name).Select(entry => entry.Folder)];
        return templates.Where(entry => folders.Contains(entry.Folder)).Select(entry => entry.Name);
    }

    static bool IsWindow(Type type) => !type.IsAbstract && type.IsSubclassOf(typeof(UIBase));
}
