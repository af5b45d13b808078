namespace Ravok.Engine;

/// <summary>Draw layers, back to front. Inside a layer the order decides, then depth, then hierarchy.</summary>
public static class SortingLayer
{
    static readonly string[] names =
    [
        "Default", "Land", "Shadow", "Decoration", "LockedEntity", "UnlockedEntity", "EntityEffect", "Floating",
        "FloatingEffect", "FloatingCanvas", "UI", "UIObject", "NoviceGuide", "UITip", "UIEffect", "Quit",
    ];

    public static string NameOf(int id) => names[id];

    /// <summary>The layer's id; an unknown name is the lowest layer.</summary>
    public static int IdOf(string name) => Math.Max(0, Array.IndexOf(names, name));
}
