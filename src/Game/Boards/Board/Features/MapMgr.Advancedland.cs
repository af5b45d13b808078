/*
 * Opens lands of two row types once their condition holds, and keeps a sign over each that is
 * still closed. CheckAdvancedland finds the rows that are due and hands them to
 * UnlockTheAdvancedland, which waits for an open gain window, then plays the animation, queues the
 * message, records the progress and refreshes the signs. AdvancedlandProgress in MergeSceneModel
 * is the shared record that keeps a land from opening twice. The signs are built once for each
 * tipRoot and afterwards only shown or hidden.
 */
namespace Ravok.Game;

// Advanced lands open out of turn: for players who have paid, or who are far enough.
public sealed partial class MapMgr
{
    const int FreeForPayers = 5, ForItsPrice = 2, AdvancedlandOpened = 10402, OpenedForFree = 10404;

    /// <summary>Signs over advanced lands, by their row.</summary>
    public static readonly Dictionary<int, AdvancedlandTipComponent> advancedlandTipDic = [];
    public static Transform? tipRoot;

    static IEnumerable<MapUnlockTableData> Advancedlands => TableDataMgr.GetAllMapUnlockTableData().Where(row => row.type is FreeForPayers or ForItsPrice);

    /// <summary>
    /// Only lets go of the signs and does not destroy them. The next refresh builds a new root.
    /// </summary>
    static void ResetAdvancedland()
    {
        advancedlandTipDic.Clear();
        tipRoot = null;
    }

    /// <summary>Opens every advanced land whose condition holds already.</summary>
    public static void CheckAdvancedland()
    {
        foreach (MapUnlockTableData row in Advancedlands)
        {
            if (MergeSceneModel.AdvancedlandProgress.Contains(row.id)) continue;
            bool isFree = row.type == FreeForPayers;
            // True means the land stays closed. A free land asks for both a paying player and
            // enough power: if the row wants 100, a payer with 99 is passed over and one with 100
            // gets in. A priced land asks only for its own purchase.
            if (isFree ? !PurchaseModel.IsPurchasedPlayer || MyMonsterModel.monsterPower < row.monsterPower : !PurchaseModel.HasPurchased(row.purchaseId))
                continue;
            GameAnalysisMgr.GameAnalysisMethod(AdvancedlandOpened, row.id);
            if (isFree) GameAnalysisMgr.GameAnalysisMethod(OpenedForFree, 1);
            UnlockTheAdvancedland(row);
        }
    }

    public static void UnlockTheAdvancedland(MapUnlockTableData row)
    {
        // Tested here too, because a call that waited for the window may come after another has
        // opened the land.
        if (MergeSceneModel.AdvancedlandProgress.Contains(row.id)) return;
        if (UIMgr.IsOpen<GainNewObjectUICtrl>())
        {
            UnlockWhenSeen(row).Forget();
            return;
        }

        Debug.Log($"解锁{row.id}号高端地");
        LookAt(row);
        Network.UnlockTerrainEvent unlock = new() { Id = (uint)row.id };
        // ClearTrees takes the message, so it has to run before the message is queued.
        PlaySealLockUnlockAnimation(row, ClearTrees(row, unlock));
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.UnlockPayTerrain, unlock);
        // Recorded before the signs are refreshed, since they read this progress to know which of
        // them to hide.
        MergeSceneModel.UnlockTheAdvancedland(row.id);
        RefreshAdvancedlandTip();
        TaskMgr.UpdateTask(Config.TaskType.UnlockBlockArea, 1);
        TaskModel.UnlockMainTask_Map(row.id);
    }

    /// <summary>What came with the purchase is shown first. Whoever leaves the village before that finds the land open when he comes back.</summary>
    static async Task UnlockWhenSeen(MapUnlockTableData row)
    {
        SceneLoaderBase village = currentSceneMapLoad;
        // The village is remembered before the wait, so that a land is not opened in another scene
        // loaded meanwhile. It opens only if the wait returns false and the board has not been
        // left.
        if (!await Wait.Until(() => !UIMgr.IsOpen<GainNewObjectUICtrl>()) && !IsBoardLeft && currentSceneMapLoad == village) UnlockTheAdvancedland(row);
    }

    /// <summary>Every closed one has its sign.</summary>
    public static void RefreshAdvancedlandTip()
    {
        if (!tipRoot.Alive())
        {
            tipRoot = new SceneObject(nameof(AdvancedlandTipComponent), currentSceneMapLoad.poolTransParent).Transform;
            AdvancedlandTipComponent template = ResMgr.Load<AdvancedlandTipComponent>(nameof(AdvancedlandTipComponent))!;
            foreach (MapUnlockTableData row in Advancedlands)
            {
                AdvancedlandTipComponent tip = advancedlandTipDic[row.id] = Scenes.Clone(template, tipRoot);
                tip.Object.Name = $"{nameof(AdvancedlandTipComponent)}_{row.id}";
                PutOverBoard(tip, TipOrder);
            }
        }

        foreach (MapUnlockTableData row in Advancedlands)
        {
            AdvancedlandTipComponent tip = advancedlandTipDic[row.id];
            tip.Show(row);
            // Show runs for open lands as well, so this line comes after it and has the last word
            // on what is visible.
            tip.Object.Active = !MergeSceneModel.AdvancedlandProgress.Contains(row.id);
        }
    }

    public static void ClearAdvancedlandTip()
    {
        // The signs stay in the dictionary, and the next refresh shows those of closed lands
        // again.
        foreach (AdvancedlandTipComponent tip in advancedlandTipDic.Values) tip.Object.Active = false;
    }
}
