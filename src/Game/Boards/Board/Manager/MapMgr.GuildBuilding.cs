/*
 * Shows the one guild building of the village on screen, the player's own or a visited one, and
 * holds it in mergeSceneGuildObject. Generating picks the id by game state, takes an object from
 * the pool and hands it to PlaceGuildBuilding, which sets position, parent and sorting. Placing
 * overwrites the field without recycling what it held, so a rebuild has to clear first, as the
 * refresh does.
 */
namespace Ravok.Game;

// The guild's building stands on an islet beside the village: a decoration on no cell.
public sealed partial class MapMgr
{
    const int GUILD_BUILDING_ID = 460101, BuildingWithoutGuild = 600201;

    static readonly Point mergeSceneGuildPos = new(14, 2);

    public static MapObject? mergeSceneGuildObject;

    public static void GenerateMergeSceneGuildObject()
    {
        switch (GameMgr.CurrentState)
        {
            case GameState.MergeScene:
                MapObject own = MapObjectPool.GetOneMapObject(UnionModel.GetUnionBuildingId(), GameMgr.CurrentState);
                own.Data.EnableGameData();
                own.EnableMapObject();
                PlaceGuildBuilding(own);
                // The object is made and kept even while its handbook entry is locked; only its
                // visibility depends on the unlock.
                own.Object.Active = MuseumModel.IsUnlocked(GUILD_BUILDING_ID);
                break;
            // Without visit data, or with no guild building among the host's buildings, nothing is
            // generated.
            case GameState.VisitOthersMergeScene when VisitOthersModel.VisitFriendData is { } visited && HasGuildBuilding(visited):
                // No Ext gives 600201 directly. Ext without a guild or a building id gives 0,
                // which the next line also turns into 600201.
                int id = visited.Ext is { } ext ? (int)(ext.Guild?.BuildingId ?? 0) : BuildingWithoutGuild;
                MapObject other = MapObjectPool.GetOneMapObject(id == 0 ? BuildingWithoutGuild : id, GameMgr.CurrentState);
                other.Data.DisableGameData();
                other.DisableMapObject();
                other.PlayIdleAnimation();
                PlaceGuildBuilding(other);
                other.Object.Active = true;
                break;
        }
    }

    public static void RefreshGuildObjectByGuildLevel()
    {
        if (GameMgr.CurrentState != GameState.MergeScene) return;
        ClearMergeSceneGuildObject();
        GenerateMergeSceneGuildObject();
    }

    public static void ClearMergeSceneGuildObject()
    {
        // May be called with nothing there. The field is emptied afterwards, so a second call
        // cannot recycle the same object again.
        if (mergeSceneGuildObject is null) return;
        MapObjectPool.RecycleMapObject(mergeSceneGuildObject);
        mergeSceneGuildObject = null;
    }

    /// <summary>The player has founded, joined or left a guild.</summary>
    public static void EventSysHandler(EUnionCode code, object? tuple)
    {
        if (code is EUnionCode.CreateOk or EUnionCode.ExitOk or EUnionCode.JoinOk) RefreshGuildObjectByGuildLevel();
    }

    /// <summary>
    /// A null anywhere along the chain counts as no building, through the comparison with true.
    /// </summary>
    static bool HasGuildBuilding(Network.VisitFriendResponse visited) => visited.Defensive?.BuildingData?.BuildingMap.Values.Any(building =>
        TableDataMgr.TryGetSingleMapObjectTableData((int)building.BuildingId, out MapObjectTableData? row)
            && row.objectType == MapObjectGameData.Guild_Build) == true;

    static void PlaceGuildBuilding(MapObject building)
    {
        building.StaticPos = mergeSceneGuildPos;
        // The parent is set before the local position, which is measured from it.
        building.Transform.SetParent(currentSceneMapLoad.tileMaps.Transform, keepWorld: false);
        building.Transform.LocalPosition = currentSceneMapLoad.tileMaps.entityTileMap!.Coordinate2LocalPosition(mergeSceneGuildPos, false);
        currentSceneMapLoad.SetMapObjectLayer(building, building.StaticPos.x, building.StaticPos.y, EntitySorting);
        mergeSceneGuildObject = building;
    }
}
