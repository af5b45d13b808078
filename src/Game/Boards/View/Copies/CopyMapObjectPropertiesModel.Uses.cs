namespace Ravok.Game;

// Copies that are remembered by what they are for, so that all of them can be taken back at once. Those of merges, sales and walks end with
// their board.
public static partial class CopyMapObjectPropertiesModel
{
    const float WalkTime = 2;

    static readonly List<MapObject> mergeMapObjectList = [], wallMapObjectList = [],
        editFormationMapObjectList = [], clickMapObjectList = [], sellOrDeleteEffectList = [];

    /// <summary>By the creature that the copy shows.</summary>
    static readonly Dictionary<MapObject, MapObject> buildingMapObjectDic = [], collecttingMapObjectDic = [];

    public static List<MapObject> GetCopyMergeMapObject(List<MapObject> mapObjects) => Copy(mapObjects, mergeMapObjectList);

    public static List<MapObject> GetCopyWallMapObject(List<MapObject> mapObjects) => Copy(mapObjects, wallMapObjectList);

    public static List<MapObject> GetCopyEditFormationMapObject(List<MapObject> mapObjects) => Copy(mapObjects, editFormationMapObjectList);

    public static MapObject GetClickMapObject(MapObject mapObject) => Copy([mapObject], clickMapObjectList)[0];

    public static MapObject GetSellOrDeleteEffectList(MapObject mapObject)
    {
        MapObject copy = Copy([mapObject], sellOrDeleteEffectList)[0];
        SellOrDeleteEffectInit(copy);
        return copy;
    }

    /// <summary>Full size and opaque, whatever faded it before: it is about to fade again.</summary>
    public static void SellOrDeleteEffectInit(MapObject copy)
    {
        copy.EntityTransform.LocalScale = Vector3.One;
        if (copy.skeletonAnimation is not null) copy.ResetMeshRenderer();
        else if (copy.spriteRenderer is { } body) body.Color = body.Color with { A = 1 };
        else copy.SetMapObjectColorAlpa(1);
    }

    /// <summary>The creature seems to walk to a building.</summary>
    public static MapObject GetCopyBuildingMapObject(MapObject copyMonster, MapObject buildObject) => Walk(copyMonster, buildObject, buildingMapObjectDic);

    /// <summary>The creature seems to walk to what it harvests.</summary>
    public static MapObject GetCopyCollecttingMapObject(MapObject copyMonster, MapObject buildObject) =>
        Walk(copyMonster, buildObject, collecttingMapObjectDic);

    /// <summary>Null takes back the copies of all merges.</summary>
    public static void RecycleMergeMapObject(MapObject? copy) => TakeBack(copy, mergeMapObjectList);

    /// <inheritdoc cref="RecycleMergeMapObject"/>
    public static void RecycleEditFormationMapObject(MapObject? copy) => TakeBack(copy, editFormationMapObjectList);

    /// <inheritdoc cref="RecycleMergeMapObject"/>
    public static void RecycleSellOrDeleteEffectList(MapObject? copy) => TakeBack(copy, sellOrDeleteEffectList);

    public static void RecycleWallMapObject(MapObject copy) => TakeBack(copy, wallMapObjectList);

    public static void RecycleAllWallMapObject() => TakeBack(null, wallMapObjectList);

    public static void RecycleClickMapObject(MapObject copy) => TakeBack(copy, clickMapObjectList);

    /// <param name="source">The creature itself; null for all.</param>
    public static void RecycleBuildingMapObject(MapObject? source) => TakeBack(source, buildingMapObjectDic);

    /// <inheritdoc cref="RecycleBuildingMapObject"/>
    public static void RecycleCollecttingMapObject(MapObject? source) => TakeBack(source, collecttingMapObjectDic);

    public static void ClearAllCopyMapObject()
    {
        RecycleBuildingMapObject(null);
        RecycleCollecttingMapObject(null);
        RecycleMergeMapObject(null);
        RecycleSellOrDeleteEffectList(null);
    }

    static List<MapObject> Copy(List<MapObject> mapObjects, List<MapObject> use)
    {
        List<MapObject> copies = mapObjects.ConvertAll(CopyMapObject);
        use.AddRange(copies);
        return copies;
    }

    static MapObject Walk(MapObject monster, MapObject goal, Dictionary<MapObject, MapObject> use)
    {
        // One picture a creature: a second walk ends the first.
        TakeBack(monster, use);
        MapObject copy = use[monster] = CopyMapObject(monster);
        copy.UpdateDirection(goal.Transform.Position);
        copy.Transform.MoveTo(goal.Transform.Position, WalkTime).OnComplete(() => TakeBack(monster, use));
        return copy;
    }

    static void TakeBack(MapObject? copy, List<MapObject> use)
    {
        if (copy is not null)
        {
            if (use.Remove(copy)) RecycleOneMapobject(copy);
            return;
        }

        foreach (MapObject each in use) RecycleOneMapobject(each);
        use.Clear();
    }

    static void TakeBack(MapObject? monster, Dictionary<MapObject, MapObject> use)
    {
        foreach (MapObject walking in monster is null ? [.. use.Keys] : (MapObject[])[monster])
        {
            if (!use.Remove(walking, out MapObject? copy)) continue;
            Tweens.Kill(copy.Transform);
            RecycleOneMapobject(copy);
        }
    }

    static void ForgetUses()
    {
        foreach (List<MapObject> use in new[] { mergeMapObjectList, wallMapObjectList, editFormationMapObjectList, clickMapObjectList, sellOrDeleteEffectList })
            use.Clear();
        buildingMapObjectDic.Clear();
        collecttingMapObjectDic.Clear();
    }
}
