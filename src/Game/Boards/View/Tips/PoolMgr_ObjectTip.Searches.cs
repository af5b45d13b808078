/*
 * Hangs a harvest tip on the merge board after a wait of ten seconds. JudgeHideRuinsCollectTip
 * picks the course: no ordinary ruin on open land starts the wait for great ruins, a ruin with
 * strength and room starts the wait for that ruin, and otherwise both kinds of tip are taken away.
 * When a wait ends the board is looked at afresh, and a look that shows nothing starts the same
 * wait again. Each start closes the earlier wait of its kind, so calling it often puts the look
 * off.
 */
namespace Ravok.Game;

// Now and then a player who has strength to spare is shown a place to harvest: a ruin first, the great ruins when there is none.
public static partial class PoolMgr_ObjectTip
{
    /// <summary>Seconds between two searches.</summary>
    const float CheckPeriod = 10, CheckPeriod_GreatRuins = 10;

    static int timer, timer_GreatRuinsCollect;

    /// <summary>Table ids.</summary>
    static readonly List<int> greatRuinsList = [];
    /// <summary>
    /// One list for all looks: GreatRuinsOnBoard empties and refills it, so a caller must be done
    /// with it before the next call.
    /// </summary>
    static readonly List<MapObject> greatRuinsFound = [];

    /// <summary>The last level that is still shown around.</summary>
    static int RuinsTipLevel => TableDataMgr.GetConstById(Config.Define.Level520);

    static int GreatRuinsTipLevel => TableDataMgr.GetConstById(Config.Define.Level527);

    static bool CanAffordHarvest => PlayerModel.GameData.ActionPower >= TableDataMgr.GetConstById(Config.Define.Ap805);

    static bool HasRoom => MapMgr.currentSceneMapLoad.emptyGridList.Count > 0;

    public static bool IsNeedShowCollectRuinsTip => HasRoom && CanAffordHarvest && !NoviceGuideMgr.IsUnderBattle_EditLineupGuide;

    /// <summary>The next look for great ruins is due within seconds.</summary>
    public static bool IsCheckingGreatRuinsCollectTip => TimerMgr.GetTimerStatus(timer_GreatRuinsCollect) != TimerStatus.Closed;

    public static void FindFirstRuinsShowCollectTip()
    {
        CloseMergeRuinsCollectTipOpenTimer();
        if (GameMgr.CurrentState != GameState.MergeScene) return;
        // The limit itself still counts: with a limit of 8, level 8 goes on and level 9 stops. The
        // callback below comes back through these tests, so a fruitless search ends here once the
        // player has left the board.
        if (PlayerModel.GameData.Level > RuinsTipLevel || NoviceGuideMgr.Instance?.FindIsInForcedGuide() == true) return;
        timer = TimerMgr.StartTimerWithTimeInterval(CheckPeriod, static _ =>
        {
            if (!FindMegreRuinsTip()) FindFirstRuinsShowCollectTip();
        }, compensation: true);
    }

    public static void StartFindGreatRuinsCollectTip()
    {
        CloseFindGreatRuinsCollectTipTimer();
        if (GameMgr.CurrentState != GameState.MergeScene || PlayerModel.GameData.Level > GreatRuinsTipLevel) return;
        timer_GreatRuinsCollect = TimerMgr.StartTimerWithTimeInterval(CheckPeriod_GreatRuins, static _ =>
        {
            if (!FindGreatRuinsCollectTip()) StartFindGreatRuinsCollectTip();
        }, compensation: true);
    }

    public static void InitializeGreatRuinsCollectTip()
    {
        greatRuinsList.Clear();
        foreach (MapObjectTableData row in TableDataMgr.GetAllMapObjectTableData())
            if (IsGreatRuins(row)) greatRuinsList.Add(row.id);
    }

    /// <summary>A ruin that can be harvested stands on open land.</summary>
    public static bool FindIsExistMergeRuinsInUnLockEntity() => FirstRuin() is not null;

    /// <summary>Shown while there is room for a harvest and strength enough.</summary>
    /// <param name="isRemoveObject">A cell is about to become free.</param>
    public static void JudgeHideRuinsCollectTip(bool isRemoveObject)
    {
        if (GameMgr.CurrentState != GameState.MergeScene) return;
        if (!FindIsExistMergeRuinsInUnLockEntity())
        {
            StartFindGreatRuinsCollectTip();
        }
        else if (CanAffordHarvest && (HasRoom || isRemoveObject))
        {
            // This only starts the wait. A cell about to become free must be in emptyGridList when
            // the wait ends, or the look shows nothing.
            FindFirstRuinsShowCollectTip();
        }
        else
        {
            // Waits that still run are left alone, as their looks test strength and room again.
            HideMergeRuinsCollectTipOnCollectFinish();
            HideGreatRuinsCollectTipOnCollectFinish();
        }
    }

    public static void HideGreatRuinsCollectTipOnCollectFinish()
    {
        foreach (MapObject ruins in GreatRuinsOnBoard()) ruins.HideTip();
    }

    /// <summary>Wherever the ruin has been dragged since.</summary>
    static void HideMergeRuinsCollectTipOnCollectFinish(MapObject? except = null)
    {
        // Backwards, so that a tip that leaves Shown while its ruin hides it does not shift those
        // still to be visited.
        for (int i = objectTipPool.Shown.Count - 1; i >= 0; i--)
            if (objectTipPool.Shown[i] is { objectTipEnum: ObjectTipEnum.CollectRuinsTip, tagert: { } ruin } && ruin != except) ruin.HideTip();
    }

    static bool FindMegreRuinsTip()
    {
        if (!IsNeedShowCollectRuinsTip || FirstRuin() is not { } ruin) return false;
        // Other ruins lose their tip first, so that the mark stands over one ruin at a time.
        HideMergeRuinsCollectTipOnCollectFinish(except: ruin);
        ruin.ShowTip(ObjectTipEnum.CollectRuinsTip, "");
        return true;
    }

    static bool FindGreatRuinsCollectTip()
    {
        // A ruin may have come onto open land during the wait, and it goes before the great ones.
        if (!CanAffordHarvest || !HasRoom || FindIsExistMergeRuinsInUnLockEntity()) return false;
        List<MapObject> found = GreatRuinsOnBoard();
        foreach (MapObject ruins in found) ruins.ShowTip(ObjectTipEnum.CollectGreatRuinsTip, "");
        return found.Count > 0;
    }

    /// <summary>In the order in which the land was opened.</summary>
    static MapObject? FirstRuin()
    {
        if (GameMgr.CurrentState != GameState.MergeScene) return null;
        int locked = MergeSceneModel.GetCurrentLockedForest();
        foreach (MapUnlockTableData block in TableDataMgr.GetAllMapUnlockTableData())
        {
            // Relies on rows in rising order of id, as the first locked block ends the search:
            // with 5 locked, blocks 1 to 4 are looked at.
            if (block.id >= locked) return null;
            // The area is a flat row of coordinate pairs: 3, 4, 3, 5 means the cells (3, 4) and
            // (3, 5). A last number without a partner is passed over.
            for (int i = 0; i + 1 < block.area.Length; i += 2)
                if (MapMgr.GetEntity(
                    new Point(block.area[i], block.area[i + 1])) is { Data: { CanCollect: true, IsMergeSceneRuins: true }, IsPurified: true } ruin) return ruin;
        }

        return null;
    }

    /// <summary>The first of each kind.</summary>
    static List<MapObject> GreatRuinsOnBoard()
    {
        greatRuinsFound.Clear();
        // Filled at first need, and again after a reset has emptied it.
        if (greatRuinsList.Count == 0) InitializeGreatRuinsCollectTip();
        foreach (int id in greatRuinsList)
        {
            // Most boards have none, and this runs again and again.
            if (MapMgr.EntityDict.GetValueOrDefault(id) is not { Count: > 0 } ofOneId) continue;
            foreach (MapObject ruins in ofOneId.Values)
            {
                if (!ruins.IsPurified) continue;
                greatRuinsFound.Add(ruins);
                break;
            }
        }

        return greatRuinsFound;
    }

    static void CloseMergeRuinsCollectTipOpenTimer()
    {
        TimerMgr.Close(timer);
        timer = 0;
    }

    static void CloseFindGreatRuinsCollectTipTimer()
    {
        TimerMgr.Close(timer_GreatRuinsCollect);
        timer_GreatRuinsCollect = 0;
    }

    static bool IsGreatRuins(MapObjectTableData? row) => row?.objectIdentification == (int)Config.ObjectIdentification.GreatRuin;
}
