/*
 * Decides which tip an object on the board bears and keeps it in step with play. DefaultTip picks
 * the kind from the object's present state, and ShowMapObjectTip shows that kind or hides the tip
 * when there is none. Binding a board, opening land, collecting, clicking and a change of action
 * power lead back to these two. Ruins and great miracles are handled by searches of their own,
 * which run beside the per-object choice. Most entry points check the game state first, because
 * the tips belong to the merge and defensive scenes.
 */
namespace Ravok.Game;

// The tip that an object bears by itself, and what play changes about it.
public static partial class PoolMgr_ObjectTip
{
    /// <summary>
    /// Up to and including this level OnClickMapObjectHideTip leaves tips alone; from level 11 on
    /// it hides the common ones.
    /// </summary>
    const int LearnedLevel = 10;

    static bool OnOwnBoard => GameMgr.CurrentState is GameState.MergeScene or GameState.DefensiveScene;

    /// <summary>Every object of a board that has just been bound gets the tip of its kind.</summary>
    public static void InitShowMapObjectTip(EntityMap entityDict)
    {
        foreach (Dictionary<int, MapObject> ofOneId in entityDict.Values)
            foreach (MapObject mapObject in ofOneId.Values) ShowMapObjectTip(mapObject);
        // The defensive scene gets the per-object tips above, but none of the searches for ruins.
        if (GameMgr.CurrentState != GameState.MergeScene) return;
        FindFirstRuinsShowCollectTip();
        StartFindGreatRuinsCollectTip();
        InitializeGreatRuinsCollectTip();
    }

    public static void ShowMapObjectTip(MapObject mapObject)
    {
        // The && terms bind together before the ||: return without data, or when a new-object tip
        // is up on a purified, attached object that is no wall. That tip is thus not replaced by
        // the default one.
        if (mapObject is not { Data: { } data } || mapObject.IsNewMapObjectTip && OnOwnBoard && mapObject.IsPurified && !data.IsDetached && !data.IsWall)
            return;
        if (DefaultTip(mapObject, data) is { } kind) mapObject.ShowTip(kind, "");
        else mapObject.HideTip();
    }

    /// <summary>How much gold still lies there.</summary>
    public static void ShowGoldOveeFlowObjectTip(MapObject mapObject)
    {
        if (mapObject.Data.IsGoldOverFlowObject) mapObject.ShowTip(ObjectTipEnum.GoldOverFlowTip, "");
    }

    /// <summary>Whether the trading post can grow now.</summary>
    public static void RefreshCommodityExchangeObjectTip(MapObject commodity)
    {
        if (commodity.Data.IsCommodityExchangeObject) commodity.ShowTip(ObjectTipEnum.CommodityExchangeUpgradeTip, "");
        else Log.Error($"错误,物品提示_对象{commodity.Data.Id}不是交易所物品");
    }

    public static void GoldMineShowUpgradeTip(MapObject goldMine)
    {
        if (GameMgr.CurrentState == GameState.DefensiveScene && goldMine.Data.IsGoldMine) goldMine.ShowTip(ObjectTipEnum.GoldMineCanUpgradeTip, "");
    }

    public static void RefreshShowMainMiracleExploreFinishTip(MapObject mainMiracle)
    {
        if (GameMgr.CurrentState != GameState.MergeScene || !mainMiracle.Data.IsMainMiracle) return;
        // Stock comes first: with something to collect the tip is hidden even if rewards wait,
        // which agrees with DefaultTip.
        if (mainMiracle.Data.HasStock || !ExploreModel.MiracleHaveUnReceiveTaskRewards(mainMiracle.Data.Id)) mainMiracle.HideTip();
        else mainMiracle.ShowTip(ObjectTipEnum.MainMiracleExploreTip, "");
    }

    public static void RefreshBranchMiracheObjectTip(MapObject branchMiracle)
    {
        if (GameMgr.CurrentState != GameState.MergeScene || !branchMiracle.Data.IsHaveTimeEventBranchMiracle) return;
        if (branchMiracle.Data.HasStock) branchMiracle.HideTip();
        else branchMiracle.ShowTip(ObjectTipEnum.BranchMiracleRewardTip, "");
    }

    /// <summary>A piece of the defence base opened: its ruins ask for their repair.</summary>
    public static void FindDefensiveSceneBuildingRuinsReapirTip(DefensiveUnlockTableData data)
    {
        if (GameMgr.CurrentState != GameState.DefensiveScene) return;
        // The list is flat, x then y: 3, 4, 3, 5 means the cells (3, 4) and (3, 5). The bound i +
        // 1 drops an odd last number, and cells without an object are passed over.
        for (int i = 0; i + 1 < data.area.Count; i += 2)
            MapMgr.GetEntity(new Point(data.area[i], data.area[i + 1]))?.ShowTip(ObjectTipEnum.RepairObjectTip, "");
    }

    /// <summary>A block of land opened: its objects get their tips.</summary>
    public static void FindObjectShowObjectTip(int unLockId)
    {
        FindFirstRuinsShowCollectTip();
        if (TableDataMgr.TryGetSingleMapUnlockTableData(unLockId, out MapUnlockTableData? block))
        {
            // Becomes true once any object in the block is a merge scene ruin; only then is the
            // great ruins tip hidden before the search below starts again.
            bool ruins = false;
            for (int i = 0; i + 1 < block.area.Length; i += 2)
            {
                if (MapMgr.GetEntity(new Point(block.area[i], block.area[i + 1])) is not { } mapObject) continue;
                ShowMapObjectTip(mapObject);
                ruins |= mapObject.Data.IsMergeSceneRuins;
            }

            if (ruins) HideGreatRuinsCollectTipOnCollectFinish();
        }

        StartFindGreatRuinsCollectTip();
    }

    public static void ShowCollectObjectTipOnCollect(MapObject mapObject)
    {
        if (!OnOwnBoard)
        {
            mapObject.HideTip();
            return;
        }

        // From here on the object is purified, attached and collectable; anything else keeps the
        // tip it has.
        if (!mapObject.IsPurified || mapObject.Data is not { IsDetached: false, CanCollect: true } data) return;
        HideMergeRuinsCollectTipOnCollectFinish();
        HideGreatRuinsCollectTipOnCollectFinish();
        if (data.IsMergeSceneRuins) FindFirstRuinsShowCollectTip();
        else if (TableDataMgr.CheckIsGreatMiracle(data.ObjectType, data.Id)) StartFindGreatRuinsCollectTip();
        else ShowMapObjectTip(mapObject);
    }

    public static void ShowClickTipOnObjectHasStock(MapObject mapObject)
    {
        // Away from the two boards the tip goes. On them only ruins and great miracles start a
        // search; other kinds stay untouched.
        if (!OnOwnBoard) mapObject.HideTip();
        else if (!mapObject.IsPurified || mapObject.Data.IsDetached) return;
        else if (mapObject.Data.IsMergeSceneRuins) FindFirstRuinsShowCollectTip();
        else if (TableDataMgr.CheckIsGreatMiracle(mapObject.Data.ObjectType, mapObject.Data.Id)) StartFindGreatRuinsCollectTip();
    }

    /// <summary>An object has been used up.</summary>
    public static void ShowTipOnClickOrCollectOver_ToDestroyObject()
    {
        FindFirstRuinsShowCollectTip();
        StartFindGreatRuinsCollectTip();
    }

    public static void ShowObjectTip_OnActionPowerChanged(int changeValue)
    {
        foreach (Dictionary<int, MapObject> ofOneId in MapMgr.entityDict.Values)
        {
            foreach (MapObject mapObject in ofOneId.Values)
            {
                // The break ends only the inner loop, so the remaining objects under this id are
                // skipped and the next id is still looked at.
                if (mapObject.Data is not { CanCollect: true, IsMergeSceneRuins: false } data || TableDataMgr.CheckIsGreatMiracle(data.ObjectType, data.Id))
                    break;
                ShowMapObjectTip(mapObject);
            }
        }

        if (PlayerModel.GameData.Level > RuinsTipLevel) CloseMergeRuinsCollectTipOpenTimer();
        if (PlayerModel.GameData.Level > GreatRuinsTipLevel) CloseFindGreatRuinsCollectTipTimer();
    }

    /// <summary>Coins and eggs have been understood once they are moved.</summary>
    public static void HideTipOnMoveObject(MapObject mapObject, MapGrid targetGird)
    {
        // Putting an object back on its own cell doesn't count as a move, so its tip stays.
        if ((mapObject.Data.IsGoldCoinProps || IsOrdinaryNest(mapObject.Data)) && targetGird.Data.Point != mapObject.LogicPoint) mapObject.HideTip();
    }

    public static void HideTipOnClickObject(MapObject? mapObject)
    {
        if (mapObject is not { Data: { } data }) return;
        if (IsOrdinaryNest(data)) mapObject.HideTip();
        else ShowMapObjectTip(mapObject);
    }

    /// <summary>Who has played for a while needs no word on common things.</summary>
    public static void OnClickMapObjectHideTip(MapObject clickMapObject)
    {
        if (PlayerModel.GameData.Level <= LearnedLevel || clickMapObject.Data is not { } data) return;
        // These kinds tell of a state that lasts beyond a click, such as rewards or an upgrade, so
        // their tips survive it at any level.
        bool telling = data.IsGoldOverFlowObject || data.IsPvPRewardStorage || data.IsRuins || data.IsGoldMine || data.IsMainMiracle || data.IsBranchMiracle ||
            data.IsCommodityExchange || data.CombatUnitType == CombatUnitEnum.Trap || IsGreatRuins(data.BasicTableData);
        if (!telling) clickMapObject.HideTip();
    }

    /// <summary>
    /// The first match wins, so the order is the priority. A clickable gold overflow object, for
    /// example, gets ClickReleaseTip, since CanClick is asked first. Null means no tip.
    /// </summary>
    static ObjectTipEnum? DefaultTip(MapObject mapObject, MapObjectGameData data)
    {
        if (!OnOwnBoard) return null;
        // Detached or unpurified objects never reach the checks below; among them only monsters
        // get a tip.
        if (data.IsDetached || !mapObject.IsPurified) return data.IsMonster ? ObjectTipEnum.NewMonsterTip : null;
        // Stock silences every kind but gold overflow, so the miracle checks below see only
        // objects without stock.
        if (data.IsWall || data.HasStock && !data.IsGoldOverFlowObject) return null;
        if (data.IsMainMiracle) return ExploreModel.MiracleHaveUnReceiveTaskRewards(data.Id) ? ObjectTipEnum.MainMiracleExploreTip : null;
        if (data.IsBranchMiracle) return ObjectTipEnum.BranchMiracleRewardTip;
        if (data.IsCommodityExchangeObject) return ObjectTipEnum.CommodityExchangeUpgradeTip;
        if (data.IsSecondaryMiracle) return ObjectTipEnum.SecondaryMiracleTapTip;
        if (data.CanClick) return ObjectTipEnum.ClickReleaseTip;
        if (data.IsGoldOverFlowObject) return ObjectTipEnum.GoldOverFlowTip;
        if (data.IsGoldMine) return ObjectTipEnum.GoldMineCanUpgradeTip;
        return data.CombatUnitType == CombatUnitEnum.Trap ? ObjectTipEnum.TripChargeTip : null;
    }

    static bool IsOrdinaryNest(MapObjectGameData data) => data.IsEggNest && data.ObjectType != MapObjectGameData.ObjectType_MysteriousEggNest;
}
