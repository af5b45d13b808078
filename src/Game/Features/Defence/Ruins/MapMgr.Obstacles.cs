/*
 * Lets obstacles grow on the base for the time that has passed. CheckOutPutRegenerateObstacle
 * turns the time since RebirthBlockTime into a number of due obstacles, limited by the player's
 * level, and FindOutPutGridForAplasticDisorder places them on random candidate cells. What has
 * grown goes to the server in one message, together with the start of the running period.
 */
namespace Ravok.Game;

// Weeds and rocks grow back with time, up to a number for each level.
public sealed partial class MapMgr
{
    const int ObstacleGrown = 12107;

    /// <summary>Where obstacles may grow. The game names no such cell, so a base that was cleared stays clear.</summary>
    public static readonly List<Point> obstacleCandidates = [];

    public static void CheckOutPutRegenerateObstacle()
    {
        long elapsed = TimerMgr.TimestampSecond - DefensiveSceneModel.RebirthBlockTime, period = TableDataMgr.GetConstById(Config.Define.Defense1006);
        long due = period == 0 ? 0 : elapsed / period;
        if (due < 1) return;
        int limit = TableDataMgr.GetSingleRoleLevelTableData(PlayerModel.GameData.Level)?.rebirthBlockLimit ?? 0;
        int room = limit - GetMapObjectsByType(MapObjectGameData.ObjectType_ObstacleRuins, true).Count;
        // Leaves before RebirthBlockTime moves, so time keeps adding up while the base is full.
        if (room <= 0) return;

        // The unfinished part of a period is kept: with a period of 600 and 1500 seconds gone, 2
        // are due and the new period began 300 seconds ago.
        long periodStart = TimerMgr.TimestampMillisecond - (elapsed - due * period) * 1000;
        DefensiveSceneModel.RebirthBlockTime = periodStart / 1000;
        FindOutPutGridForAplasticDisorder(Math.Min(due, room), periodStart);
    }

    /// <param name="timeStamp">Server time in milliseconds from which the next ones are due.</param>
    public static void FindOutPutGridForAplasticDisorder(long count, long timeStamp)
    {
        List<Point> cells = obstacleCandidates.FindAll(HasRoomForObstacle);
        List<RebirthBlockTableData> kinds = [.. TableDataMgr.GetAllRebirthBlockTableData().Where(kind => kind.playerLevel <= PlayerModel.GameData.Level)];
        if (cells.Count == 0 || kinds.Count == 0) return;

        Network.GenerateRenewableObstaclesEvent grown = new() { RefreshTime = timeStamp };
        for (; count > 0 && cells.Count > 0; count--)
        {
            Point cell = cells[Chance.Range(0, cells.Count)];
            cells.Remove(cell);
            // Weights are taken off the roll until it reaches 0 or less. With weights 3 and 5, a
            // roll of 4 leaves 1 and then -4, so the second kind grows. The roll is at most the
            // sum, so a kind is found.
            int roll = Chance.Range(0, kinds.Sum(kind => kind.weight) + 1), id = kinds.First(kind => (roll -= kind.weight) <= 0).id;
            if (id == 0) continue;

            MapObjectGameData obstacle = new(id);
            // An obstacle can cover several cells, and all of them must be empty and unlocked. A
            // failed try still uses up its cell and its turn.
            if (!IsFree(cell, obstacle.Area)) continue;
            obstacle.SetOnlyId((int)++DefensiveSceneModel.OnlyID);
            AddEntity(cell, obstacle);
            GameAnalysisMgr.GameAnalysisMethod(ObstacleGrown, id);
            grown.BlockPosition[(uint)ComUtil.SerializePointId(cell.x, cell.y)] = new() { Id = (uint)id, OnlyId = (uint)obstacle.OnlyID };
        }

        GameNetMgr.Send((int)Cmd.DefensiveCmd.GenerateRenewableObstacles, grown, null, canRepeated: true);

        static bool IsFree(Point anchor, Point area) =>
            GetMapGridsByPointAndArea(anchor, area).Count(grid => grid is { Entity: null, Data.state: MapGridState.Unlocked }) == area.x * area.y;
    }

    /// <summary>Nothing grows near a building.</summary>
    static bool HasRoomForObstacle(Point cell)
    {
        int spacing = TableDataMgr.GetConstById(Config.Define.Defense1007);
        // Looks at a square around the cell: a spacing of 1 covers 3 by 3 cells. Other obstacles
        // and objects still locked do not count.
        for (int x = -spacing; x <= spacing; x++)
            for (int y = -spacing; y <= spacing; y++)
                if (GetEntity(cell + new Point(x, y)) is { IsUnLocked: true, Data.ObjectType: not MapObjectGameData.ObjectType_ObstacleRuins }) return false;
        return true;
    }
}
