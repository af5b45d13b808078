namespace Ravok.Game;

// A building rises by a level: the next level's object takes its place and its number at once, and the server is told.
public sealed partial class MapMgr
{
    const int CampBuilt = 10704, TowerBuilt = 10705, TrapBuilt = 10706, DiamondsForShortfall = 10716;

    /// <summary>There is a next level, and the player's creatures are strong enough for it.</summary>
    public static bool HasPowerFor(DefendItemUpgradeTableData? row) => row is { monsterPower: > 0 } && MyMonsterModel.monsterPower >= row.monsterPower;

    /// <param name="costDiamond">Pays for what the player lacks of the cost; he then gives all that he has of it.</param>
    public static void RequestUpgradeDefenceEntity(MapObject mapObject, int costDiamond)
    {
        if (NextLevelOf(mapObject) is not { } row) return;
        Article cost = new(row.resources?.id ?? (int)Data.Variable.Money, row.resources?.count ?? 0);
        if (costDiamond > 0)
        {
            cost.count = ComUtil.GetSuppliesValue((Data.Variable)cost.id);
            GameAnalysisMgr.GameAnalysisMethod(DiamondsForShortfall, "防守建筑升级", costDiamond);
        }

        UpgradeAndPay(mapObject, cost, costDiamond);
    }

    /// <summary>Gold mines rise for nothing.</summary>
    public static void RequestUpgradeDefensiveGoldEntity(MapObject mapObject)
    {
        if (NextLevelOf(mapObject) is not null) UpgradeAndPay(mapObject, new((int)Data.Variable.Money, 0), 0);
    }

    public static void Server_RequestUpgradeDefenceEntity(MapObject mapObject, Article cost, int costDiamond)
    {
        if (!ComUtil.CanSendToServerForDefensive) return;
        Network.UpgradeBuildingEvent upgrade = new()
        {
            OnlyId = (uint)mapObject.Data.OnlyID,
            Spend = ComUtil.ConvertArticleToMaterial(cost.id, mapObject.Data.IsGoldMine ? 0 : cost.count),
            Exchange = (uint)costDiamond,
        };
        GameNetMgr.Send((int)Cmd.DefensiveCmd.UpgradeBuilding, upgrade, null, tag: "升级建筑", canRepeated: true);
        PayForBase([upgrade.Spend], upgrade.Exchange);
    }

    /// <summary>Takes from the player what a request of the base names as its price.</summary>
    public static void PayForBase(IEnumerable<Data.Material> spend, uint diamonds)
    {
        foreach (Data.Material cost in spend)
            if (cost.Count > 0) ComUtil.ModifySupplies(cost.Variable, -(int)cost.Count, true);
        if (diamonds > 0) ComUtil.ModifySupplies(Data.Variable.Diamond, -(int)diamonds, true);
    }

    public static void UpgradeDefenceMapObject(MapObject mapObject)
    {
        MapObjectGameData old = mapObject.Data, next = NextLevelData(old);
        bool isTrap = old.CombatUnitType == CombatUnitEnum.Trap;
        GameAnalysisMgr.GameAnalysisMethod(isTrap ? TrapBuilt : TowerBuilt);
        next.FixedOutPutTimeStamp = old.FixedOutPutTimeStamp;
        // A gold mine keeps what the camp had no room for.
        if (isTrap || (old.IsGoldMine && old.remainCount < old.FixedOutPutAmount)) next.remainCount = old.remainCount;

        ReplaceBuilding(mapObject, next, old.BasicTableData!.level);
        RedeployChecklistModel.GetTrapData();
        Event_BuildShopLevelUp?.Invoke(next.Id);
        RefreshDefensiveBuildingUpgradeTip();
    }

    public static void UpgradeBaseCampObject(MapObject mapObject)
    {
        MapObjectGameData next = NextLevelData(mapObject.Data);
        GameAnalysisMgr.GameAnalysisMethod(CampBuilt, next.Id);
        ReplaceBuilding(mapObject, next, mapObject.Data.BasicTableData!.level);
        Event_BaseCampLevelUp?.Invoke(next.Id);
        RefreshDefensiveBuildingUpgradeTip();
    }

    /// <summary>The arrows follow what the player can afford.</summary>
    public static void RefreshDefensiveBuildingUpgradeTip()
    {
        foreach (Dictionary<int, MapObject> ofOneId in (GameMgr.defensiveSceneLoader?.entityDict ?? []).Values)
            foreach (MapObject building in ofOneId.Values)
                if (building is { IsPurified: true, Data.IsCanLevelUpDefence: true }) building.RefreshUpgradeBuildingTip();
    }

    static DefendItemUpgradeTableData? NextLevelOf(MapObject building) =>
        building.Data is { IsRuins: false } data && TableDataMgr.TryGetSingleDefendItemUpgradeTableData(data.Id, out DefendItemUpgradeTableData? row)
        && row.targetItem != 0 && row.targetItem != data.Id ? row : null;

    static void UpgradeAndPay(MapObject building, Article cost, int costDiamond)
    {
        Server_RequestUpgradeDefenceEntity(building, cost, costDiamond);
        if (building.Data.IsBaseCamp) UpgradeBaseCampObject(building);
        else UpgradeDefenceMapObject(building);
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_defencefield_building_upgrade);
    }

    static MapObjectGameData NextLevelData(MapObjectGameData old)
    {
        MapObjectGameData next = new(old.Id + 1);
        next.SetOnlyId(old.OnlyID);
        return next;
    }

    /// <param name="shownLevel">What stands inside the scaffolding.</param>
    static MapObject ReplaceBuilding(MapObject old, MapObjectGameData next, int shownLevel)
    {
        Point place = old.StaticPos;
        List<MapObject> walls = GetWallBelongList(old);
        RemoveOneMapObject(old);
        MapObject built = AddEntity(place, next)!;
        SetWallBelongList(walls, built);
        built.ShowBeLevelUp(shownLevel);
        if (next.IsExistWall && DragObjectMgr.Instance.OrNull()?.dragObject is null) RefreshSingleObjectRoundWall(built, 1);
        return built;
    }
}
