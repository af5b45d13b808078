/*
 * Adds and removes monsters and sky objects, which float at a free position instead of being bound
 * to cells. Each kind has two dictionaries, one for the game data and one for the objects on
 * display, and the methods differ in which of them they touch. Objects come from the pool, are
 * placed under a common parent and go back to the pool on removal. Monsters are enabled as soon as
 * they are added, sky objects are not.
 */
namespace Ravok.Game;

// Monsters and whatever else belongs to no cell.
public abstract partial class SceneLoaderBase
{
    /// <summary>Where its data says.</summary>
    public virtual MapObject AddHero(MapObjectGameData data)
    {
        MapObject hero = MapObjectPool.GetOneMapObject(data, CurrentState);
        SetHero(hero, InFront(hero, data.mapObjectPos));
        return hero;
    }

    public virtual MapObject AddHero(int id, Vector3 position)
    {
        MapObject hero = MapObjectPool.GetOneMapObject(id, CurrentState);
        SetHero(hero, InFront(hero, position));
        return hero;
    }

    /// <summary>
    /// Takes the position as it is, depth included; the AddHero methods have already passed theirs
    /// through InFront.
    /// </summary>
    public void SetHero(MapObject hero, Vector3 localPosition)
    {
        heroDataDict.Put(hero.Data);
        heroDict.Put(hero);
        Release(hero, localPosition);
    }

    public virtual void RemoveHero(MapObject mapObject)
    {
        RemoveHeroGameData(mapObject.Data);
        RemoveHeroEntity(mapObject);
    }

    public virtual void RemoveHeroGameData(MapObjectGameData data) => heroDataDict.Drop(data);

    /// <summary>The player keeps the monster; it only leaves the picture.</summary>
    public virtual void RemoveHeroEntity(MapObject mapObject)
    {
        // Dropped before recycling, because the entry is found through the object's data and the
        // object belongs to the pool afterwards.
        heroDict.Drop(mapObject.Data);
        MapObjectPool.RecycleMapObject(mapObject);
    }

    /// <summary>For scenery: no list knows of it.</summary>
    public virtual MapObject AddHeroSimple(MapObjectGameData data, Vector3 position)
    {
        // As no dictionary holds it, binding and unbinding the board neither wake nor rest it. The
        // caller has to keep the reference and return it through RemoveHeroSimple.
        MapObject hero = MapObjectPool.GetOneMapObject(data, CurrentState);
        Release(hero, InFront(hero, position));
        return hero;
    }

    public virtual void RemoveHeroSimple(MapObject mapObject) => MapObjectPool.RecycleMapObject(mapObject);

    public void LoadSkyObject(MapObjectGameData data)
    {
        MapObject skyObject = MapObjectPool.GetOneMapObject(data, CurrentState);
        // Only the object is listed: the data is expected to be in its dictionary already.
        // BindToMapMgr later wakes whatever is listed here.
        skyObjectDict.Put(skyObject);
        PlaceFloating(skyObject, InFront(skyObject, data.mapObjectPos));
    }

    public MapObject AddSkyObject(MapObjectGameData data, Vector3 position) => AddSkyObject(MapObjectPool.GetOneMapObject(data, CurrentState), position);

    public MapObject AddSkyObject(int id, Vector3 position) => AddSkyObject(MapObjectPool.GetOneMapObject(id, CurrentState), position);

    /// <summary>
    /// Lists both data and object, but enables neither. On a board that is already bound, that is
    /// left to the caller.
    /// </summary>
    public MapObject AddSkyObject(MapObject skyObject, Vector3 position)
    {
        skyObjectDataDict.Put(skyObject.Data);
        skyObjectDict.Put(skyObject);
        PlaceFloating(skyObject, InFront(skyObject, position));
        return skyObject;
    }

    public void RemoveSkyObject(MapObject mapObject)
    {
        skyObjectDataDict.Drop(mapObject.Data);
        skyObjectDict.Drop(mapObject.Data);
        MapObjectPool.RecycleMapObject(mapObject);
    }

    /// <summary>
    /// Replaces only Z; x and y stay, and a depth given by the caller is lost.
    /// </summary>
    static Vector3 InFront(MapObject mapObject, Vector3 position) => position with { Z = ComUtil.GetMapObjectZDepth(mapObject) };

    /// <summary>A monster that no tap reaches and that lives from now on.</summary>
    void Release(MapObject hero, Vector3 localPosition)
    {
        // An object without a collider is fine. The monster is placed before it is enabled, so it
        // starts out at its final position.
        if (hero.Object.Get<Collider>() is { } collider) collider.Enabled = false;
        PlaceFloating(hero, localPosition);
        hero.Data.EnableGameData();
        hero.EnableMapObject();
    }

    void PlaceFloating(MapObject mapObject, Vector3 localPosition)
    {
        // The parent is set first, because the local position is measured from it.
        mapObject.Transform.SetParent(poolTransParent, keepWorld: false);
        mapObject.Transform.LocalPosition = localPosition;
    }
}
