namespace Ravok.Game;

/// <summary>Hands out the outlines of cells and objects, and takes them back by what they are for.</summary>
public static partial class PoolMgr_OutLine
{
    public static void RecycleAllOutline() { }

    public static void RecycleAllDragOutLine() { }

    public static void RecycleAllMapGridOutLine() { }

    public static void RecycleAllMergeOutLine() { }

    public static void RecycleClickOutLine() { }

    public static void RecycleClickOutLineForMapObject(MapObject mapObject) { }

    public static void RecycleMergeTipOutLineForMapObject(MapObject mapObject) { }

    public static void RecycleAllMergeTipOutLine() { }

    public static void ChangeMergeTipOutLineForMapObject(MapObject mapObject, bool isActive) { }
}
