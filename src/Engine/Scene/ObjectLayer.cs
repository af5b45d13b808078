namespace Ravok.Engine;

/// <summary>Touch layers: what a finger on an object means. The game names them; the engine only compares numbers and masks.</summary>
public static class ObjectLayer
{
    public const int Default = 0, UI = 5, FightingUI = 6, SpriteUI = 7, HideInScene = 8,
        UIInGame = 9, MapObject = 10, Cloud = 11, Novice = 12, BoundaryLimit = 13;

    static readonly string[] names =
        ["Default", "", "", "", "", "UI", "FightingUI", "SpriteUI", "HideInScene", "UIInGame", "MapObject", "Cloud", "Novice", "BoundaryLimit"];

    /// <summary>The layer's number, or -1.</summary>
    public static int Find(string name) => name.Length == 0 ? -1 : Array.IndexOf(names, name);
}
