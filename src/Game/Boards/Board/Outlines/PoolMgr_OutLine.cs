namespace Ravok.Game;

/// <summary>Hands out the outlines of cells and objects, and takes them back by what they are for.</summary>
public static partial class PoolMgr_OutLine
{
    static readonly TemplatePool<MapObjectOutline> dragOutLine = new(() => PoolMgr.PoolRoot),
        mapGridOutLine = new(dragOutLine), mergeOutLine = new(dragOutLine), clickOutLine = new(dragOutLine);
    static readonly TemplatePool<MapObjectOutline> sentryTowerOutLine = new(dragOutLine), towerOutLine = new(dragOutLine), trapOutLine = new(dragOutLine);
    static readonly TemplatePool<MapObjectOutline> mergeTipOutLine = new(dragOutLine),
        bombLine = new(dragOutLine), operationWall = new(dragOutLine), battleLine = new(dragOutLine);

    /// <summary>Marks of single cells, and the timers that end them.</summary>
    static readonly TemplatePool<MapObjectOutline> editorPool = new(dragOutLine);
    static readonly Dictionary<Point, MapObjectOutline> editorOutLine = [];
    static readonly Dictionary<Point, int> editorTimer = [];

    static PoolMgr_OutLine() => StaticState.OnReset(() =>
    {
        editorOutLine.Clear();
        editorTimer.Clear();
    });

    /// <summary>Around the object in the player's hand, and around all that merge with it.</summary>
    public static MapObjectOutline GetDragOutline() => dragOutLine.Get();

    /// <summary>On cells where the object cannot go.</summary>
    public static MapObjectOutline GetMapGridOutline() => mapGridOutLine.Get();

    /// <summary>Around a group that a merge stone would complete.</summary>
    public static MapObjectOutline GetMergOutline() => mergeOutLine.Get();

    /// <summary>Around the selected object and its like.</summary>
    public static MapObjectOutline GetClickOutline() => clickOutLine.Get();

    /// <summary>Around objects that a hint points out.</summary>
    public static MapObjectOutline GetMergeTipOutLine() => mergeTipOutLine.Get();

    /// <summary>Outlines the place of an object, or the object itself when it stands on no cell. Its colour tells whether it moves and merges.</summary>
    /// <param name="self">The object that the player touches, not one of its like.</param>
    public static List<MapObjectOutline> OutlineObject(MapObject mapObject, bool self, Func<MapObjectOutline> take)
    {
        List<MapObjectOutline> outlines = [];
        if (mapObject.Data.IsDetached)
        {
            MapObjectOutline below = take();
            below.Transform.SetParent(mapObject.Transform, keepWorld: false);
            below.Transform.LocalPosition = default;
            below.InitNoPostion(MapGridState.Locked);
            outlines.Add(below);
        }

        Point area = mapObject.Data.Area;
        bool isSquare = area.x == area.y && mapObject.StaticMapGridList.Count == area.x * area.y;
        foreach (MapGrid grid in isSquare ? mapObject.StaticMapGridList.Take(1) : mapObject.StaticMapGridList)
        {
            MapObjectOutline on = take();
            on.Transform.Position = isSquare ? MapMgr.GetMapObjectCenterPoint(mapObject) : MapMgr.GetGridPostion_Center(grid.Data.Point);
            on.Init(grid.Data.state);
            if (isSquare) on.Widen(area.x);
            on.Mark(strong: self);
            outlines.Add(on);
        }

        Color color = ColorOf(mapObject);
        foreach (MapObjectOutline outline in outlines)
        {
            outline.parentMapObject = mapObject;
            outline.SetSpriteColor(color);
        }

        return outlines;
    }

    /// <summary>The object in hand and those that a drop would merge are marked, the others only outlined.</summary>
    public static void MarkDragOutLines(MapObject dragged, List<MapObject> group)
    {
        foreach (MapObjectOutline outline in dragOutLine.Shown)
        {
            bool marked = outline.parentMapObject == dragged || group.Contains(outline.parentMapObject!);
            outline.Mark(marked);
        }
    }

    /// <summary>All but those of hints: a hint outlasts a touch elsewhere.</summary>
    public static void RecycleAllOutline()
    {
        RecycleAllDragOutLine();
        RecycleAllMapGridOutLine();
        RecycleAllMergeOutLine();
        RecycleClickOutLine();
        RecycleAllDefenceOutLine();
        PoolMgr_RangeOutline.RecycleAllRangeOutline();
    }

    public static void RecycleAllDragOutLine() => dragOutLine.RecycleAll();

    public static void RecycleAllMapGridOutLine() => mapGridOutLine.RecycleAll();

    public static void RecycleAllMergeOutLine() => mergeOutLine.RecycleAll();

    public static void RecycleClickOutLine() => clickOutLine.RecycleAll();

    public static void RecycleAllMergeTipOutLine() => mergeTipOutLine.RecycleAll();

    public static void RecycleClickOutLineForMapObject(MapObject mapObject)
    {
        while (Of(mapObject, clickOutLine) is { } outline) clickOutLine.Recycle(outline);
    }

    public static void RecycleMergeTipOutLineForMapObject(MapObject mapObject) => mergeTipOutLine.Recycle(Of(mapObject, mergeTipOutLine));

    public static void ChangeMergeTipOutLineForMapObject(MapObject mapObject, bool isActive)
    {
        if (Of(mapObject, mergeTipOutLine) is not { } found) return;
        found.Object.Active = isActive;
        if (isActive) found.PlayBreathAnimation();
    }

    static MapObjectOutline? Of(MapObject mapObject, TemplatePool<MapObjectOutline> role) =>
        role.Shown.FirstOrDefault(outline => outline.parentMapObject == mapObject);

    static Color ColorOf(MapObject mapObject)
    {
        if (!mapObject.CanDrag) return MapObjectOutline.NO_MOVE_NO_MERGE;
        MapObjectGameData data = mapObject.Data;
        bool merges = data.CanMerge && !MapMgr.IsBought(mapObject) && !(data.IsSecondaryMiracle && MapMgr.IsExitUpgradeMapObject(data.Id));
        return merges ? MapObjectOutline.CAN_MOVE_CAN_MERGE : MapObjectOutline.CAN_MOVE_NO_MERGE;
    }
}
