/*
 * Puts objects on the bound board, takes them off and finds them again, keeping the scene and the
 * registration in step. An add goes to currentSceneMapLoad first and then into the registration
 * queue, which is worked off at the next frame. A removal runs the other way: registration is
 * undone at once, then the scene lets go. Objects on cells, monsters and other floating things
 * take separate paths, and the two methods that accept one of several kinds pick the path from its
 * data or its table row.
 */
namespace Ravok.Game;

// Objects come onto the board and leave it.
public sealed partial class MapMgr
{
    /// <summary>Null, and nothing else, outside the board.</summary>
    public static MapObject? AddEntity(int x, int y, int id) => AddEntity(x, y, new MapObjectGameData(id));

    /// <inheritdoc cref="AddEntity(int, int, int)"/>
    public static MapObject? AddEntity(int x, int y, MapObjectGameData data)
    {
        // On a board 10 wide, x from 0 to 9 passes and 10 does not. Without a bound scene the test
        // fails too, so the scene is not touched below.
        if (!IsInBounds(x, y))
        {
            Log.Error($"给定位置[{x},{y}]超出了地图边界请检查");
            return null;
        }

        MapObject entity = currentSceneMapLoad.AddEntity(x, y, data);
        AddMapObjectReference(entity, true);
        return entity;
    }

    public static MapObject? AddEntity(Point point, int id) => AddEntity(point.x, point.y, id);

    public static MapObject? AddEntity(Point point, MapObjectGameData data) => AddEntity(point.x, point.y, data);

    public static MapObject? AddEntity(MapGrid grid, int id) => AddEntity(grid.Data.Point, id);

    public static MapObject? AddEntity(MapGrid grid, MapObjectGameData data) => AddEntity(grid.Data.Point.x, grid.Data.Point.y, data);

    /// <summary>
    /// The cell must be on the board and hold an object; neither is tested here.
    /// </summary>
    public static void RemoveEntity(int x, int y) => RemoveEntity(mapGrid[x, y].Entity!);

    public static void RemoveEntity(MapObject mapObject)
    {
        // Comes before the scene's removal, because deregistering still reads the object's data,
        // its id among others.
        RemoveMapObjectReference(mapObject);
        currentSceneMapLoad.RemoveEntity(mapObject);
    }

    /// <summary>Whatever it is: on cells, floating or a monster.</summary>
    public static void RemoveOneMapObject(MapObject mapObject)
    {
        // Detachment is asked first, so the group only matters for things that stand on no cell.
        if (!mapObject.Data.IsDetached) RemoveEntity(mapObject);
        else if (mapObject.Data.MapObjectGroup == MapobjectGroupEnum.Monster) RemoveMonster(mapObject);
        else RemoveSkyObject(mapObject);
    }

    public static MapObject? GetEntity(Vector3 worldPos) => GetEntity(GetPoint(worldPos));

    /// <summary>
    /// Looks up the id, then the OnlyID within it; a miss at either step gives null.
    /// </summary>
    public static MapObject? GetEntity(MapObjectGameData gameData) => entityDict.GetValueOrDefault(gameData.Id)?.GetValueOrDefault(gameData.OnlyID);

    public static MapObject? GetMiracleObjectByType(int type) => GetMapObjectsByType(type, true).Find(o => o.Data.IsMiracle);

    /// <summary>Lifts an object out of its cells' order, for as long as it is dragged.</summary>
    public static void SetEntityLayer(MapObject mapobject, string sortingLayerName, int sortingOrder)
    {
        foreach (Renderer renderer in mapobject.Object.AllBelow<Renderer>())
        {
            // Renderers without a tag keep their order. The sum starts from the tag, not from the
            // present order, so repeated calls do not add up: with sortingOrder 100, tags 1 and 3
            // give 101 and 103 each time.
            if (renderer.Object.Get<SortingOrderTag>() is not { } tag) continue;
            renderer.SortingOrder = sortingOrder + tag.sortingOrder;
            renderer.SortingLayerName = sortingLayerName;
        }
    }

    /// <summary>Monsters, trophy balls and whatever else floats freely.</summary>
    public static MapObject? AddOneMapObject_Floating(int id, Vector3 pos)
    {
        MapObjectTableData? row = TableDataMgr.GetSingleMapObjectTableData(id);
        // An unknown id has no row and is refused along with things that belong on cells.
        if (row is not { detachGrid: true })
        {
            Log.Error("此方法仅针对浮空物体，无法添加格子物体");
            return null;
        }

        // Scattered by up to 2 units each way, so those added at one point seldom coincide: x = 5
        // lands between 3 and 7.
        if (row.group == (int)MapobjectGroupEnum.Monster)
            return AddMonster(pos + new Vector3(Chance.Range(-2f, 2f), Chance.Range(-2f, 2f), 0), id, MonsterSource.EggMergeInMap);
        return id == MapObjectGameData.ObjectId_TrophyBall ? AddTrophyBall(pos, id) : AddSkyObject(id, pos);
    }

    /// <summary>For developers: sweeps the open land.</summary>
    public static void RemoveAllEntity()
    {
        Network.DebugDeleteObjectEvent removed = new();
        foreach (MapGrid grid in mapGrid)
        {
            if (grid is not
                {
                    Data.state: MapGridState.Unlocked,
                    Entity: { Data: { IsPvPRewardStorage: false, IsMonsterNest: false, IsCommodityExchange: false } } entity
                }) continue;
            if (entity.Data.CanUpgrade) MuseumModel.LockTheMuseum(entity.Data.Id);
            // Recorded before the removal, while position and id can still be read from the
            // object.
            removed.ObjectList.Add(ComUtil.ConvertPointToCoordinateData(entity.StaticPos, entity.Data.Id));
            RemoveEntity(entity);
        }

        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.DebugDeleteObject, removed);
    }
}
