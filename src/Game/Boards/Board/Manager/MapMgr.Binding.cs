/*
 * Swaps the board that the static MapMgr state describes. BindScene stores the cell grid and the
 * three object maps, sorts the objects of the entity map into the feature lists, runs the opening
 * steps of the current game state and then raises Event_OnMapBindFinished. UnbindScene goes the
 * other way: it switches the map off, empties the feature lists and hands labels, outlines, tips
 * and effects back to their pools. The opening steps read those lists, so sorting has to come
 * before them.
 */
namespace Ravok.Game;

// One board takes the other's place. What belongs to a bound board ends with it; its cells and objects stay with their scene.
public sealed partial class MapMgr
{
    /// <summary>
    /// Compared with the objects of one id on the board: two get no mark, three or more all get
    /// one.
    /// </summary>
    const int MarkedFrom = 3;

    /// <summary>
    /// Of the three maps, just entitys is sorted into feature lists here; heros and skys are only
    /// stored.
    /// </summary>
    public static void BindScene(SceneLoaderBase sceneLoader, MapGrid[,] mapGrids, EntityMap entitys, EntityMap heros, EntityMap skys)
    {
        MapEnabled = true;
        currentSceneMapLoad = sceneLoader;
        mapGrid = mapGrids;
        entityDict = entitys;
        // Must stay ahead of the switch: CheckAndRepaireWallTip walks ruinsEntityList and the
        // secondary marks walk their dictionaries, which this loop fills. Run later, they would
        // find nothing to show.
        foreach (MapObject entity in entityDict.Values.SelectMany(ofOneId => ofOneId.Values))
        {
            AddEntityClassification(entity);
            AddEntityClassification_Purified(entity);
        }

        skyObjectDict = skys;
        monsterDict = heros;
        ShowAllTerrain();
        switch (GameMgr.CurrentState)
        {
            case GameState.MergeScene: BindMergeScene(); break;
            case GameState.DefensiveScene: BindDefensiveScene(); break;
            case GameState.FightingScene: ShowWallPerformance(); break;
            case GameState.VisitOthersMergeScene:
                SetNeedHideGrassLandMapObjectObj();
                WaterBW.CreateBaseCampBW();
                WaterRippleMgr.StartWaterRipple();
                break;
        }

        GenerateMergeSceneGuildObject();
        // Raised last, so that handlers meet a finished board. SceneObjectGestureMgr, for one,
        // drops its selection and its dragged object here.
        Event_OnMapBindFinished?.Invoke();
    }

    public static void UnbindScene()
    {
        MapEnabled = false;
        showAttackRange = false;
        ResetRegistration();
        ClearFeatures();
        FishInWaterMgr.RecyleAllFishInWater();
        PoolMgr_TopTipUICtrl.RecycleAllTopTipUICtrl();
        LoopAnimationMgr.Clear();
        TipFlyMgr.ClearAllTipFly();
        MergeRecycleRecommend();
        CopyMapObjectPropertiesModel.ClearAllCopyMapObject();
        PoolMgr_ClearRuinEffect.RecycleAllClearRuinEffect();
        PoolMgr_MeshTextLabel.RecycleAllMeshTextLabel();
        PoolMgr_MeshTextGameLabel.RecycleAllMeshTextGameLabel();
        PoolMgr_SentryTowerMountObject.RecycleAllSentryTowerMountObject();
        PoolMgr_OutLine.RecycleAllOutline();
        PoolMgr_MergeTip.RecycleAllMergeTip();
        PoolMgr_ObjectTip.HideAllObjectTip();
        SoundMgr.Instance?.Clear();
        VFXMgr.ClearAllAutoRecycleVFX();
        WaterBW.RecycleBW();
        WaterRippleMgr.ClearAnimation();
        SkyEffect.ClearCloud();
        RemoveTakeOutWall();
    }

    /// <summary>
    /// Lists such as wallEntityList are emptied in one go and not through
    /// RemoveEntityClassification, so no neighbouring wall is redrawn for a board that is going
    /// away.
    /// </summary>
    static void ClearFeatures()
    {
        ClearFlyingObjectList();
        ClearClickOutputEntity();
        ClearTowerLandObjectEntity();
        ClearRuinsObjectEntity();
        ClearWallEntity();
        ClearWallLineEntity();
        ClearMSCollectObjectEntity();
        ClearSecondaryMiracleEntity();
        ClearSecondaryGreatRuinsEntity();
        ClearCommodityExchangeList();
        ClearMergeSceneGuildObject();
        ClearFixedOutPutEntity();
        ClearShowAttackRangeEntity();
        ClearWallObjectEntity();
        ClearBlindBoxEntity();
        ClearUpgradeEntity();
        ClearObjectMergeTip();
        ClearDefendForestUnlockAnime();
        ClearForest();
        ClearBranchMiracleEntity();
        ClearConvertAnimeData();
    }

    /// <summary>
    /// The repair flag goes with the list, so a repair pending on this board does not count as
    /// pending on the next.
    /// </summary>
    public static void ClearRuinsObjectEntity()
    {
        ruinsEntityList.Clear();
        ruinsServerRepairing = false;
    }

    public static void ClearWallEntity() => wallEntityList.Clear();

    public static void ClearWallLineEntity() => wallLineEntityList.Clear();

    public static void ClearMSCollectObjectEntity() => msCollectEntityList.Clear();

    public static void ClearFixedOutPutEntity() => fixedOutPutEntityList.Clear();

    public static void ClearShowAttackRangeEntity() => showAttackRangeEntityList.Clear();

    public static void ClearWallObjectEntity() => wallObjectEntityList.Clear();

    public static void ClearSecondaryMiracleEntity()
    {
        secondaryMiracleList.Clear();
        secondaryMiracleDic.Clear();
    }

    /// <summary>
    /// List and dictionary hold the same objects and must be emptied together. A piece left in the
    /// dictionary would be taken as pieces[0] when the next board is marked.
    /// </summary>
    public static void ClearSecondaryGreatRuinsEntity()
    {
        secondaryGreatRuinsList.Clear();
        secondaryGreatRuinsDic.Clear();
    }

    public static void ClearUpgradeEntity()
    {
        // The objects outlive the binding, so their stars are returned one by one before the
        // references go. CloseUpgrade runs during the enumeration and must not change
        // upgradeEntityDict, or the loop throws.
        foreach (MapObject mapObject in upgradeEntityDict)
        {
            mapObject.CloseUpgrade();
            if (mapObject.gradeStar is { } stars) PoolMgr_ObjectGradeStar.RecycleOneObjectGradeStar(stars);
            // The pool may hand this star to another object, so the old owner must let go of it.
            mapObject.gradeStar = null;
        }

        upgradeEntityDict.Clear();
    }

    static void BindMergeScene()
    {
        SetNeedHideGrassLandMapObjectObj();
        StartCheckMergeOperationOnMap();
        ShowSecondaryMiracleTipMark_OnBindMapMgrFinished();
        ShowSecondaryGreatRuinsBlockTip_OnBindMapMgrFinished();
        PoolMgr_ObjectTip.InitShowMapObjectTip(entityDict);
        WaterBW.CreateBaseCampBW();
        WaterRippleMgr.StartWaterRipple();
        FishInWaterMgr.GetAllMotionPosByMap();
    }

    static void BindDefensiveScene()
    {
        RedeployChecklistModel.GetTrapData();
        SkyEffect.Init();
        SkyEffect.CreateCloudAndMove();
        CheckOutPutRegenerateObstacle();
        // Hides the tips of unlocked wall ruins before it picks one, so after InitShowMapObjectTip
        // it would also wipe whatever that had shown on them.
        CheckAndRepaireWallTip();
        RefreshDefendForestTip();
        PoolMgr_ObjectTip.InitShowMapObjectTip(entityDict);
        RefreshAllObjectRoundWall();
        ShowBeAttackedFire();
    }

    /// <summary>Some objects bring their own ground.</summary>
    public static void SetNeedHideGrassLandMapObjectObj()
    {
        GetNeedHideGrassLandObjectType(out List<int> types);
        foreach (int type in types)
        {
            List<MapObject> objects = GetMapObjectsByType(type, true);
            // An empty result is logged and the loop moves on to the next type.
            if (objects.Count == 0) Log.Error("没有查询到交易所物品");
            foreach (MapObject mapObject in objects)
            {
                foreach (MapGrid grid in mapObject.StaticMapGridList)
                    if (grid.Land is { } land) land.Object.Active = false;
                // Once per object, after the ground under all its cells is off, so the surrounding
                // tiles are refreshed against the final state.
                currentSceneMapLoad.RefreshTheLandTilesAround(mapObject);
            }
        }
    }

    /// <summary>Three parts of a miracle that the player has never had are worth a mark.</summary>
    public static void ShowSecondaryMiracleTipMark_OnBindMapMgrFinished()
    {
        foreach (List<MapObject> parts in secondaryMiracleDic.Values)
        {
            // The first part speaks for its whole type. An emptied list has no parts[0], and a
            // type that passes the second test is skipped with its marks untouched, while the
            // great ruins below have theirs switched off.
            if (parts.Count == 0 || IsExitUpgradeMapObject(parts[0].Data.Id)) continue;
            Mark(parts[0].Data.Id, true);
        }
    }

    /// <inheritdoc cref="ShowSecondaryMiracleTipMark_OnBindMapMgrFinished"/>
    public static void ShowSecondaryGreatRuinsBlockTip_OnBindMapMgrFinished()
    {
        foreach ((int type, List<MapObject> pieces) in secondaryGreatRuinsDic)
            if (pieces.Count > 0) Mark(pieces[0].Data.Id, !IsExistGreatRuinsMapObject(pieces[0].Data.Id, type));
    }

    /// <summary>
    /// Counts what GetMapObjectsById finds, not the list that the caller walked. Below the
    /// threshold it returns before touching anything, so show = false does not clear marks there
    /// either.
    /// </summary>
    static void Mark(int id, bool show)
    {
        List<MapObject> all = GetMapObjectsById(id, true);
        if (all.Count < MarkedFrom) return;
        foreach (MapObject mapObject in all) mapObject.InitSecondaryMiracleBlockTip(show);
    }

    /// <summary>The broken wall that the player sees first asks for its repair.</summary>
    public static void CheckAndRepaireWallTip()
    {
        // While this is set, tips already showing are not hidden either.
        if (ComUtil.TOUFANG_TIP) return;
        Vector3 camera = ScreenGestureTool.Instance.MapCamera.Transform.Position;
        MapObject? nearest = null;
        float best = float.MaxValue;
        foreach (MapObject ruin in ruinsEntityList)
        {
            // Without data the comparison is against null, which never equals the wall type, so
            // such a ruin is skipped as well.
            if (ruin.Data?.ObjectType != MapObjectGameData.WALL_TYPE || !ruin.IsUnLocked) continue;
            // Each candidate loses its tip first, which leaves at most one asking at the end.
            ruin.HideTip();
            float distance = Vector3.Distance(camera, GetWorld(ruin.StaticPos));
            // On a tie the earlier ruin stays: distances 5, 3, 3 choose the second.
            if (distance >= best) continue;
            best = distance;
            nearest = ruin;
        }

        nearest?.ShowTip(ObjectTipEnum.RepairObjectTip, "");
    }
}
