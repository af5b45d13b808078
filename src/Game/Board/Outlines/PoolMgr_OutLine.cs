namespace Ravok.Game;

/// <summary>Hands out the outlines of cells and objects, and takes them back by what they are for.</summary>
public static class PoolMgr_OutLine
{
    static readonly List<MapObjectOutline> dragOutLine = [], mapGridOutLine = [], mergeOutLine = [], clickOutLine = [], mergeTipOutLine = [];
    static ComponentPool<MapObjectOutline>? outlinePool;

    static PoolMgr_OutLine() => StaticState.OnReset(() =>
    {
        outlinePool = null;
        foreach (List<MapObjectOutline> role in new[] { dragOutLine, mapGridOutLine, mergeOutLine, clickOutLine, mergeTipOutLine }) role.Clear();
    });

    /// <summary>Around the object in the player's hand, and around all that merge with it.</summary>
    public static MapObjectOutline GetDragOutline() => Take(dragOutLine);

    /// <summary>On cells where the object cannot go.</summary>
    public static MapObjectOutline GetMapGridOutline() => Take(mapGridOutLine);

    /// <summary>Around a group that a merge stone would complete.</summary>
    public static MapObjectOutline GetMergOutline() => Take(mergeOutLine);

    /// <summary>Around the selected object and its like.</summary>
    public static MapObjectOutline GetClickOutline() => Take(clickOutLine);

    /// <summary>Around objects that a hint points out.</summary>
    public static MapObjectOutline GetMergeTipOutLine() => Take(mergeTipOutLine);

    /// <summary>Outlines each cell of an object, or the object itself when it stands on none. Its colour tells whether it moves and merges.</summary>
    /// <param name="self">The object that the player touches, not one of its like.</param>
    public static List<MapObjectOutline> OutlineObject(MapObject mapObject, bool self, Func<MapObjectOutline> take)
    {
        List<MapObjectOutline> outlines = [];
        if (mapObject.Data.IsDetached)
        {
            MapObjectOutline below = take();
            below.Transform.SetParent(mapObject.Transform, keepWorld: false);
            below.Transform.LocalPosition = default;
            below.InitNoPostion();
            outlines.Add(below);
        }

        foreach (MapGrid grid in mapObject.StaticMapGridList)
        {
            MapObjectOutline on = take();
            on.Transform.Position = MapMgr.GetGridPostion_Center(grid.Data.Point);
            on.Init(grid.Data.state);
            on.SetSprite(self ? MapObjectOutline.SELECT_OUTLINE_SQUARE : MapObjectOutline.SELECT_OUTLINE_SQUARE_1);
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
        foreach (MapObjectOutline outline in dragOutLine)
        {
            bool marked = outline.parentMapObject == dragged || group.Contains(outline.parentMapObject!);
            outline.SetSprite(marked ? MapObjectOutline.SELECT_OUTLINE_SQUARE : MapObjectOutline.SELECT_OUTLINE_SQUARE_1);
        }
    }

    /// <summary>All but those of hints: a hint outlasts a touch elsewhere.</summary>
    public static void RecycleAllOutline()
    {
        RecycleAllDragOutLine();
        RecycleAllMapGridOutLine();
        RecycleAllMergeOutLine();
        RecycleClickOutLine();
        PoolMgr_RangeOutline.RecycleAllRangeOutline();
    }

    public static void RecycleAllDragOutLine() => GiveBack(dragOutLine);

    public static void RecycleAllMapGridOutLine() => GiveBack(mapGridOutLine);

    public static void RecycleAllMergeOutLine() => GiveBack(mergeOutLine);

    public static void RecycleClickOutLine() => GiveBack(clickOutLine);

    public static void RecycleAllMergeTipOutLine() => GiveBack(mergeTipOutLine);

    public static void RecycleClickOutLineForMapObject(MapObject mapObject)
    {
        for (int i = clickOutLine.Count - 1; i >= 0; i--)
        {
            if (clickOutLine[i].parentMapObject != mapObject) continue;
            GiveBack(clickOutLine[i]);
            clickOutLine.RemoveAt(i);
        }
    }

    public static void RecycleMergeTipOutLineForMapObject(MapObject mapObject)
    {
        if (mergeTipOutLine.Find(outline => outline.parentMapObject == mapObject) is not { } found) return;
        GiveBack(found);
        mergeTipOutLine.Remove(found);
    }

    public static void ChangeMergeTipOutLineForMapObject(MapObject mapObject, bool isActive)
    {
        if (mergeTipOutLine.Find(outline => outline.parentMapObject == mapObject) is { } found) found.Object.Active = isActive;
    }

    static Color ColorOf(MapObject mapObject)
    {
        if (!mapObject.CanDrag) return MapObjectOutline.NO_MOVE_NO_MERGE;
        MapObjectGameData data = mapObject.Data;
        bool merges = data.CanMerge && !MapMgr.IsBought(mapObject) && !(data.IsSecondaryMiracle && MapMgr.IsExitUpgradeMapObject(data.Id));
        return merges ? MapObjectOutline.CAN_MOVE_CAN_MERGE : MapObjectOutline.CAN_MOVE_NO_MERGE;
    }

    static MapObjectOutline Take(List<MapObjectOutline> role)
    {
        outlinePool ??= new(ResMgr.Load<MapObjectOutline>(nameof(MapObjectOutline))!, PoolMgr.PoolRoot);
        MapObjectOutline outline = outlinePool.GetInstance();
        role.Add(outline);
        return outline;
    }

    static void GiveBack(List<MapObjectOutline> role)
    {
        foreach (MapObjectOutline outline in role) GiveBack(outline);
        role.Clear();
    }

    static void GiveBack(MapObjectOutline outline)
    {
        outline.KillBreathAnimation();
        outline.parentMapObject = null;
        outlinePool!.RecycleInstance(outline);
    }
}
