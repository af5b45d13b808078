namespace Ravok.Game;

/// <summary>The kinds of map. The names are what the editor offers.</summary>
public enum EditorModeEnum
{
    /// <summary>The village.</summary>
    大本营 = 0,

    /// <summary>The base.</summary>
    防守 = 1,

    /// <summary>A chapter, by its number.</summary>
    普通关卡 = 2,

    /// <summary>A chapter against the computer, by its number.</summary>
    PVE关卡 = 3,
}

/// <summary>The layers of a map, from below: ground, objects, forest, clouds. The names are what the editor offers.</summary>
public enum EditorGridEnum
{
    地面 = 0,
    物件 = 1,
    森林 = 2,
    云 = 3,
}

/// <summary>What strokes do. Copying and cutting are kinds of editing, and have its bit too.</summary>
[Flags]
public enum CurrentOperationEnum
{
    Editor = 1,
    EditorCopy = 2,
    Preview = 4,
    EditorCut = 8,
}

/// <summary>Whether a stroke paints the cells that it passes, or the box between its ends.</summary>
public enum BrushStyle
{
    None = 0,
    BoxUp = 1,
}
