/*
 * Repairs ruins and clears obstacles, changing the board before the server answers. RepairRuins
 * builds the request, then either replaces the ruin with its next level or removes it and closes
 * gaps in the walls around it. Server_RequestRepairRuins sends the request and takes the payment,
 * and RequestRuinsCallBack later hands out the finds. The methods share ruinsEntityList, which a
 * ruin must be in to be repaired, and ruinsServerRepairing, which is set while an answer is
 * awaited.
 */
namespace Ravok.Game;

// Ruined buildings are repaired and obstacles cleared. The board changes at once, and the price is paid; the finds follow with the server's answer.
public sealed partial class MapMgr
{
    const int ObstacleGone = 12105;
    const float WallRedrawDelay = 0.1f;

    /// <summary>The server has confirmed a repair or a clearing.</summary>
    public static Action<RuinParam>? Event_RepairRuinsFinish;

    /// <summary>
    /// A ruin without a row or a cost gives 0 money, so callers need no null check.
    /// </summary>
    public static Article RepairCostOf(MapObjectGameData ruin) =>
        TableDataMgr.TryGetSingleTapEventTableData(ruin.Id, out TapEventTableData? row) && row.cost is { } cost ? cost : new((int)Data.Variable.Money, 0);

    /// <param name="costDiamond">Pays for what the player lacks of the cost; he then gives all that he has of it.</param>
    public static void RepairRuins(MapObject ruin, int costDiamond, bool sendToserver)
    {
        // During the opening guide a ruin that is not yet listed is added, so that the check below
        // lets it through.
        if (NoviceGuideMgr.IsDoingGameStartGuide && !ruinsEntityList.Contains(ruin)) ruinsEntityList.Add(ruin);
        if (!ruinsEntityList.Contains(ruin)) return;

        MapObjectGameData data = ruin.Data;
        // Read before the ruin is replaced or removed, since the animation of the finds starts
        // from here once the answer comes.
        Vector3 place = ruin.Transform.Position;
        Network.RuinsEvent request = Server_RepairRuinsAddSelf(ruin, costDiamond);
        AddRuinOutputs(request, data);

        MapObject? repaired = null;
        // Ruins of defensive buildings are rebuilt; other ruins and obstacles are cleared away.
        if (data is { IsRuins: true, ObjectType: not MapObjectGameData.RUIN_NON_DEFENSIVE_BUILDING })
        {
            if (data.CombatUnitType is CombatUnitEnum.Tower or CombatUnitEnum.Trap)
                GameAnalysisMgr.GameAnalysisMethod(data.CombatUnitType == CombatUnitEnum.Tower ? TowerBuilt : TrapBuilt);
            repaired = RepairRuinsObject(ruin);
        }
        else
        {
            if (costDiamond < 1) GameAnalysisMgr.GameAnalysisMethod(ObstacleGone);
            else GameAnalysisMgr.GameAnalysisMethod(DiamondsForShortfall, "铲除杂物", costDiamond);
            PoolMgr_ClearRuinEffect.GetClearRuinEffect().PlayClearRuinEffect(ruin);
            // Copied before the removal, because the walls are worked out afterwards for just
            // these cells.
            List<MapGrid> freed = [.. ruin.StaticMapGridList];
            RemoveOneMapObject(ruin);
            OneDSRuinDeleteCheckAndAddWall(freed);
        }

        if (sendToserver) Server_RequestRepairRuins(request, new(repaired, place, repaired is null));
    }

    /// <summary>One request stands for all broken walls on open ground.</summary>
    public static void RepairRuinsAllWall(MapObject clicked)
    {
        // For the server an opening area is open all over, so it repairs the walls that trees still cover here.
        areaOpening?.Kill(complete: true);
        // FindAll makes a list of its own, so the loop holds even if a repair changes
        // ruinsEntityList.
        List<MapObject> walls = ruinsEntityList.FindAll(ruin => ruin is { Data.ObjectType: MapObjectGameData.WALL_TYPE, IsPurified: true });
        // The first wall alone sends a request, and payment is part of sending, so the others
        // merely change on the board.
        for (int i = 0; i < walls.Count; i++) RepairRuins(walls[i], 0, i == 0);
        // By then the board knows them as walls.
        TimerMgr.StartTimerWithTimeInterval(WallRedrawDelay, _ => ShowWallPerformance(), compensation: true);
    }

    public static MapObject RepairRuinsObject(MapObject ruin)
    {
        MapObjectGameData building = NextLevelData(ruin.Data);
        // Done on the new data before ReplaceBuilding puts it on the board.
        if (building.IsResourceMine) building.OnResourceMineRepair();
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_defencefield_fix_building);
        MapObject built = ReplaceBuilding(ruin, building, building.BasicTableData!.level);
        if (building.CombatUnitType == CombatUnitEnum.Trap) RedeployChecklistModel.GetTrapData();
        return built;
    }

    /// <summary>Freed cells that lie in a building's ring get its wall, the strongest where rings meet.</summary>
    public static void OneDSRuinDeleteCheckAndAddWall(List<MapGrid> cells)
    {
        // Each freed cell looks at itself and its eight neighbours. Between buildings of wall
        // level 2 and 5 it gets the wall of the second; with no such building near, it stays
        // empty.
        foreach (Point cell in cells.Select(grid => grid.Data.Point))
            if (Around(cell).Where(there => there.Data.IsExistWall).MaxBy(WallOf) is { } building) AddWall(cell, WallOf(building), building);

        // A second pass, since a wall's look may depend on neighbours that the first pass has just
        // added. The query runs as it is read, so it finds the new walls too.
        foreach (MapObject wall in cells.SelectMany(grid => Around(grid.Data.Point)).Where(there => there.Data.IsWall))
        {
            wall.SetWallPerformance();
            wall.SetMapObjectColorAlpa(1);
        }

        static IEnumerable<MapObject> Around(Point cell) => cell.Surrounded8AndSelfList.Select(GetEntity).OfType<MapObject>();
        static int WallOf(MapObject building) => TableDataMgr.GetSingleDefendItemUpgradeTableData(building.Data.Id)!.wallLevel;
    }

    public static void InitRuinsMgrData() => ruinsEntityList.Clear();

    public static MapObject? FindRuinsEntity(MapObjectGameData data) => FindByData(ruinsEntityList, data, "没有找到 计时器回调的MapObject");

    /// <summary>
    /// With diamonds, the material is all that the player holds: for a cost of 500 with 300 in
    /// hand, 300 goes in as material and the diamonds as exchange. Without them it is the full
    /// cost.
    /// </summary>
    static Network.RuinsEvent Server_RepairRuinsAddSelf(MapObject ruin, int costDiamond)
    {
        Article cost = RepairCostOf(ruin.Data);
        return new()
        {
            OnlyId = (uint)ruin.Data.OnlyID,
            Coordinate = ComUtil.ConvertPointToCoordinate(ruin.StaticPos),
            Material = ComUtil.ConvertArticleToMaterial(cost.id, costDiamond < 1 ? cost.count : ComUtil.GetSuppliesValue((Data.Variable)cost.id)),
            Exchange = (uint)Math.Max(0, costDiamond),
        };
    }

    /// <summary>Blind boxes first; the building itself is no find.</summary>
    static void AddRuinOutputs(Network.RuinsEvent request, MapObjectGameData ruin)
    {
        // False sorts before true, which puts blind boxes in front. An output without a map object
        // row is kept and comes after them.
        foreach (Article output in FixedRandomOutput.GetTapEventTableData_ClickOutput(ruin.Id, GameNetMgr.GameNetwork.Flow)
                     .Where(output => RowOf(output)?.objectType != ruin.ObjectType)
                     .OrderBy(output => RowOf(output)?.objectIdentification != (int)MapObjectTag.BlindBox))
        {
            Log.Info($"产出数量{output.id},{output.count}");
            request.Reward.Add(ComUtil.ConvertArticleToMaterial(output));
        }

        static MapObjectTableData? RowOf(Article output) => TableDataMgr.TryGetSingleMapObjectTableData(output.id, out MapObjectTableData? row) ? row : null;
    }

    static void Server_RequestRepairRuins(Network.RuinsEvent request, RuinParam ruin)
    {
        // Where sending is not allowed, nothing is paid either, though the board has already
        // changed.
        if (!ComUtil.CanSendToServerForDefensive) return;
        ruinsServerRepairing = true;
        Cmd.DefensiveCmd command = ruin.isRemove ? Cmd.DefensiveCmd.RemoveRuins : Cmd.DefensiveCmd.RepairRuins;
        GameNetMgr.Send<Network.RepairRuinsResponse>(
            (int)command, request, reply => RequestRuinsCallBack(reply, ruin), ruin, ruin.isRemove ? "移除废墟" : "修复物体", canRepeated: true);
        // Paid right after sending, without waiting for the answer.
        PayForBase([request.Material], request.Exchange);
    }

    static void RequestRuinsCallBack(InteractiveData<Network.RepairRuinsResponse> reply, RuinParam ruin)
    {
        // Cleared before the check for success, so a failed request does not leave the flag set.
        ruinsServerRepairing = false;
        if (!reply.successful) return;
        if (!ruin.isRemove) TaskMgr.UpdateTask(Config.TaskType.RepairRuins, 1);
        // Raised before the reward is looked at, so listeners also hear of a repair that brought
        // no finds.
        Event_RepairRuinsFinish?.Invoke(ruin);
        if (reply.responseData?.Reward is not { } reward) return;

        // Splits stored objects into single ones for the display: a value of 3 under one key
        // becomes three articles with a count of 1.
        List<Article> things =
            [.. (reward.AirStorage?.List ?? []).SelectMany(kind => Enumerable.Range(0, (int)kind.Value).Select(_ => new Article((int)kind.Key, 1)))];
        if (things.Count > 0) ComUtil.ShowGainNewObjectUI(things, null);
        ComUtil.ReceiveServerReward(reward);
        bool diamonds = reward.MaterialMap.ContainsKey((uint)Data.Variable.Diamond);
        SoundMgr.Instance?.Play(diamonds ? SoundDataEnum.sfx_defencefield_fix_gem : SoundDataEnum.sfx_defencefield_fix_random_item);
        AnimMgr.AddRewardDataAnimation(reward, ruin.postion);
        RefreshDefensiveBuildingUpgradeTip();
    }
}
