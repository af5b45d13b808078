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

    static CopyMapObjectPropertiesModel() => StaticState.OnReset(() =>
    {
        mapObjectPool.Clear();
        entityTemplateDic.Clear();
        ForgetUses();
    });

    /// <summary>A copy that stands where the object stands.</summary>
    public static MapObject CopyMapObject(MapObject mapObject)
    {
        if (mapObject.Data.IsLand)
        {
            MapObject tile = GetOneLandMapobject(mapObject);
            CopyPropertiesModel.CopyLandTransForm(mapObject.Object, tile.Object);
            return tile;
        }

        MapObject copy = GetOneMapobject(mapObject);
        CopyPropertiesModel.CopyPlace(mapObject.Transform, copy.Transform);
        return copy;
    }

    /// <summary>What has left the board meanwhile is passed over.</summary>
    public static List<MapObject> CopyMapObject(List<MapObject> mapObjects) =>
        mapObjects.FindAll(static mapObject => mapObject.Data is not null).ConvertAll(CopyMapObject);

    /// <summary>A picture of any kind of object in the place of something else.</summary>
    public static MapObject CopyMapObject(int mapobjectId, SceneObject place)
    {
        MapObject copy = GetOneMapobject(mapobjectId);
        CopyPropertiesModel.CopyTransForm(place, copy.Object);
        return copy;
    }

    /// <summary>A copy that lies as deep as the object, wherever it stands.</summary>
    public static MapObject GetOneMapobject(MapObject mapObject)
    {
        MapObject copy = GetOneMapobject(mapObject.Data.Id);
        copy.StaticPos = mapObject.StaticPos;
        // Eggs that are gone, walls' sides, an open lid: every picture of the copy is as its counterpart.
        foreach ((Renderer from, Renderer to) in CopyPropertiesModel.Counterparts(mapObject.Object, copy.Object))
        {
            (to.SortingLayerId, to.SortingOrder) = (from.SortingLayerId, from.SortingOrder);
            if (to is PuppetRenderer puppet && from is PuppetRenderer dressed) puppet.Puppet.Skin = dressed.Puppet.Skin;
            if (to is not SpriteRenderer sprite || from is not SpriteRenderer shown) continue;
            sprite.Sprite = shown.Sprite;
            if (to.Transform == copy.EntityTransform) continue;
            to.Object.Active = from.Object.Active;
            to.Transform.LocalScale = from.Transform.LocalScale;
        }

        if (copy.Data.IsWall) copy.SetWallPerformance();
        return copy;
    }

    /// <summary>A copy of a tile as its template has it: what lies around gives the original its edges.</summary>
    public static MapObject GetOneLandMapobject(MapObject mapObject) => GetOneMapobject(mapObject.Data.Id);

    public static MapObject GetOneMapobject(int id)
    {
        if (!mapObjectPool.TryGetValue(id, out ComponentPool<MapObject>? pool))
            mapObjectPool.Add(id, pool = new(ResMgr.Load<MapObject>($"{id}")!, PoolMgr.PoolRoot));
        MapObject copy = pool.GetInstance();
        copy.BindData(new MapObjectGameData(id));
        copy.IsCopyMapObject = true;
        foreach (Collider collider in copy.Object.AllBelow<Collider>()) collider.Enabled = false;
        // The last user may have left it half transparent.
        if (copy.spriteRenderer is { } body) body.Color = Color.White;
        copy.PlayIdleAnimation();
        if (!entityTemplateDic.TryGetValue(id, out List<MapObject>? used)) entityTemplateDic.Add(id, used = []);
        used.Add(copy);
        return copy;
    }

    public static void RecycleLandMapobject(MapObject copy) => RecycleOneMapobject(copy);

    public static void RecycleOneMapobject(MapObject copy)
    {
        if (copy.Data is not { Id: var id } || !mapObjectPool.ContainsKey(id)) Debug.LogD("还未获取 池子就开始回收了");
        else if (!entityTemplateDic.TryGetValue(id, out List<MapObject>? used)) Debug.LogD("此实体已经 回收或者并不是Copy 出来的实体");
        else if (!used.Contains(copy)) Debug.LogD("此实体并不是Copy出来的实体 请确定回收实体");
        else RecycleOneMapobjectNoJuge(copy);
    }

    /// <summary>For whoever can't know whether the copy is still out.</summary>
    public static void RecycleOneMapobjectNoJuge(MapObject copy)
    {
        if (copy.Data is not { Id: var id } || !entityTemplateDic.TryGetValue(id, out List<MapObject>? used) || !used.Remove(copy)) return;
        if (used.Count == 0) entityTemplateDic.Remove(id);
        copy.ClearMapObject();
        mapObjectPool[id].RecycleInstance(copy);
    }
}
