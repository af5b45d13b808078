namespace Ravok.Game;

/// <summary>
/// Pictures of board objects for animations: the object itself may already be gone. They come from pools of their own, have no collider and
/// nothing of the object's state.
/// </summary>
public static partial class CopyMapObjectPropertiesModel
{
    static readonly Dictionary<int, ComponentPool<MapObject>> mapObjectPool = [];

    /// <summary>Copies in use, by table id.</summary>
    static readonly Dictionary<int, List<MapObject>> entityTemplateDic = [];
    static readonly List<MapObject> mergeMapObjectList = [];

    static CopyMapObjectPropertiesModel() => StaticState.OnReset(() =>
    {
        mapObjectPool.Clear();
        entityTemplateDic.Clear();
        mergeMapObjectList.Clear();
    });

    /// <summary>A copy that stands where the object stands.</summary>
    public static MapObject CopyMapObject(MapObject mapObject)
    {
        MapObject copy = GetOneMapobject(mapObject);
        (Transform from, Transform to) = (mapObject.Transform, copy.Transform);
        (to.Position, to.LocalEuler, to.LocalScale) = (from.Position, from.LocalEuler, from.LocalScale);
        return copy;
    }

    /// <summary>A copy that lies as deep as the object, wherever it stands.</summary>
    public static MapObject GetOneMapobject(MapObject mapObject)
    {
        MapObject copy = GetOneMapobject(mapObject.Data.Id);
        copy.StaticPos = mapObject.StaticPos;
        CopyLook(mapObject, copy);
        return copy;
    }

    /// <summary>Eggs that are gone, walls' sides, an open lid: every picture of the copy is as its counterpart. What hangs on the object for a while has none.</summary>
    static void CopyLook(MapObject source, MapObject copy)
    {
        List<Renderer> pictures = source.Object.AllBelow<Renderer>();
        int next = 0;
        foreach (Renderer to in copy.Object.AllBelow<Renderer>())
        {
            int found = pictures.FindIndex(next, from => from.Object.Name == to.Object.Name);
            if (found < 0) continue;
            Renderer from = pictures[found];
            next = found + 1;
            (to.SortingLayerId, to.SortingOrder) = (from.SortingLayerId, from.SortingOrder);
            if (to is PuppetRenderer puppet && from is PuppetRenderer dressed) puppet.Puppet.Skin = dressed.Puppet.Skin;
            if (to is not SpriteRenderer sprite || from is not SpriteRenderer shown) continue;
            sprite.Sprite = shown.Sprite;
            if (to.Transform != copy.EntityTransform) to.Object.Active = from.Object.Active;
        }
    }

    public static MapObject GetOneMapobject(int id)
    {
        if (!mapObjectPool.TryGetValue(id, out ComponentPool<MapObject>? pool)) mapObjectPool.Add(id, pool = new(ResMgr.Load<MapObject>($"{id}")!, PoolMgr.PoolRoot));
        MapObject copy = pool.GetInstance();
        copy.BindData(new MapObjectGameData(id));
        copy.IsCopyMapObject = true;
        if (copy.Object.Get<Collider>() is { } collider) collider.Enabled = false;
        copy.PlayIdleAnimation();
        if (!entityTemplateDic.TryGetValue(id, out List<MapObject>? used)) entityTemplateDic.Add(id, used = []);
        used.Add(copy);
        return copy;
    }

    public static void RecycleOneMapobject(MapObject copy)
    {
        if (copy.Data is not { Id: var id } || !mapObjectPool.TryGetValue(id, out ComponentPool<MapObject>? pool)) Debug.LogD("还未获取 池子就开始回收了");
        else if (!entityTemplateDic.TryGetValue(id, out List<MapObject>? used)) Debug.LogD("此实体已经 回收或者并不是Copy 出来的实体");
        else if (!used.Remove(copy)) Debug.LogD("此实体并不是Copy出来的实体 请确定回收实体");
        else
        {
            if (used.Count == 0) entityTemplateDic.Remove(id);
            copy.ClearMapObject();
            pool.RecycleInstance(copy);
        }
    }

    public static List<MapObject> GetCopyMergeMapObject(List<MapObject> mapObjects)
    {
        List<MapObject> copies = mapObjects.ConvertAll(CopyMapObject);
        mergeMapObjectList.AddRange(copies);
        return copies;
    }

    /// <summary>Null takes back the copies of all merges.</summary>
    public static void RecycleMergeMapObject(MapObject? copy)
    {
        if (copy is null)
        {
            foreach (MapObject each in mergeMapObjectList) RecycleOneMapobject(each);
            mergeMapObjectList.Clear();
        }
        else if (mergeMapObjectList.Remove(copy))
        {
            RecycleOneMapobject(copy);
        }
    }

    public static void ClearAllCopyMapObject() => RecycleMergeMapObject(null);
}
