namespace Ravok.Game;

// Which areas are open, and what waits for the player in the base.
public sealed partial class DefensiveSceneModel
{
    const int TextMorePower = 202000001, AreaOpened = 12103;

    public static void UnlockTheDefensiveland(int id) => defensiveForestProgressList.Add(id);

    /// <summary>The areas that are still closed, in the order in which they open.</summary>
    public static List<int> GetCurrentDefensiveForest() => [.. LockedAreas.Select(area => area.id)];

    /// <summary>The player's creatures are strong enough for a closed area.</summary>
    public static bool FightDefSceneHaveUnlockSeallock() => LockedAreas.Any(area => area.monsterPower <= MyMonsterModel.monsterPower);

    /// <summary>Tells what the closed area at that place of the world asks for.</summary>
    public static void CheckDefensiveForestMapObject(Vector3 postion)
    {
        Point cell = MapMgr.currentSceneMapLoad.tileMaps.forestTileMap!.WorldPosition2Coordinate(postion);
        foreach (DefensiveUnlockTableData area in LockedAreas)
            if (CellsOf(area).Contains(cell)) Toast.Say(TextMorePower, area.monsterPower);
    }

    public static void UnlockBlockEvent_Server(int id)
    {
        GameNetMgr.Send((int)Cmd.DefensiveCmd.UnlockDefensiveTerrain, new Network.UnlockDefensiveTerrainEvent { FoggyId = (uint)id }, null, canRepeated: true);
        GameAnalysisMgr.GameAnalysisMethod(AreaOpened);
    }

    /// <summary>Whether a mine can be emptied, and what the last such kind of mine gives.</summary>
    public static (bool Found, int Article) FindHaveResourceMineCanGain()
    {
        (bool, int) found = (false, 0);
        foreach (TimeEventTableData row in TableDataMgr.GetAllTimeEventTableData())
            if (OnOpenGround(row.id).Find(mine => mine.Data.CanGainFixedOutPut) is { } full) found = (true, full.Data.FixedOutPutArticle.id);
        return found;
    }

    public static bool FindHaveBuildCanUpgrade()
    {
        foreach (DefendItemUpgradeTableData row in TableDataMgr.GetAllDefendItemUpgradeTableData())
        {
            if (!MapMgr.HasPowerFor(row) || OnOpenGround(row.id) is not [var building, ..]) continue;
            if (building.Data.IsGoldMine || row.resources is not { } cost || ComUtil.GetSuppliesValue((Data.Variable)cost.id) >= cost.count) return true;
        }

        return false;
    }

    public static IEnumerable<Point> CellsOf(DefensiveUnlockTableData area) => area.area.Chunk(2).Select(cell => new Point(cell[0], cell[^1]));

    static void Event_FixedOutPutRefreshTimerOverHandler(int outPutId) => Event_FixedOutPutCollectTip?.Invoke(outPutId);

    static IEnumerable<DefensiveUnlockTableData> LockedAreas =>
        TableDataMgr.GetAllDefensiveUnlockTableData().Where(area => !defensiveForestProgressList.Contains(area.id));

    static List<MapObject> OnOpenGround(int id) => GameMgr.defensiveSceneLoader?.GetMapObjectsById(id, true) ?? [];
}
