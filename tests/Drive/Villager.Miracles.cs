/*
 * Spends goods and gold on the village's miracles, its trading post and the bag. Run calls
 * Produce, Trade and Explore as errands of a visit, with GoHome before and after each, while
 * TendVillage tries UseMergeStone when Act has found nothing to do. The errands ask the game's
 * models first and then work through windows with Enter, Press, Seek and Collect, whose false or
 * early return ends or skips a step. What one step spends is seen by the next, because stock, gold
 * and order status are read again.
 */
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.Drive;

// Miracles, and the trading post and the bag that live on their goods.
sealed partial class Villager
{
    /// <summary>Of one kind of goods he makes no more than this on stock.</summary>
    const int Plenty = 9;

    /// <summary>Fetches what is ready, and fills the queues of what he is short of.</summary>
    void Produce()
    {
        // The copy is needed because the steps in the loop let the game run, and that may change
        // the collection of objects behind Things.
        foreach (MapObject miracle in Things.Where(thing => thing.Data.IsBranchMiracle).ToList())
        {
            // Enter taps the miracle only while the board is in front, and the miracle before may
            // have left its window open. Time passes here, so Data is read only afterwards.
            GoHome();
            if (miracle.Data is not { } data) continue;
            // Without a family or a recipe there is no queue to fill. Such a miracle has at most a
            // timed gift, which is taken once the remaining time is down to zero.
            if (!BranchMiracleModle.BranchMiracleDic.TryGetValue(data.ObjectType, out BranchMiracleGameData? family) || family.TableData is not { } recipe)
            {
                if (data.GetBranchMiracleOutPutRemainTime() <= 0 && Enter(miracle, "BranchMiracleDetailUI") && Press("BranchMiracleDetailUI/receiveButton"))
                    diary.Did("take a miracle's gift");
                continue;
            }

            // Finished goods are fetched only if the bag can take them. The miracle is brought
            // into view first, since Press fails on an icon that has no point to click.
            if (family.productionTaskList.Exists(order => order.Status == ProductionStatus.UnReceive) && BagModel.CanPutInBag(recipe.output))
            {
                Show(miracle.StaticPos.x, miracle.StaticPos.y);
                if (Press(miracle.BranchMiracleOutputIconItem?.button.Object)) diary.Did("fetch goods");
            }

            // Orders in the list take up places whether they are running or finished. With 3
            // places unlocked and 1 order listed, 2 are free, and a recipe that consumes 50 then
            // needs 100 gold.
            int places = BranchMiracleModle.GetMiracleUnlockedQueueCount(data) - family.productionTaskList.Count;
            // Stock is compared before ordering, so 8 still lets him order and 9 does not. A
            // recipe without consumables compares gold with null, which is false, so gold does not
            // hold it back.
            if (places <= 0 || ComUtil.GetSuppliesValue((Data.Variable)recipe.output.id) >= Plenty || Gold < places * recipe.consumables?.count) continue;
            if (!Enter(miracle, "BranchMiracleUI") || !Press("BranchMiracleUI/makeAllBtn")) continue;
            // The result is ignored because this window need not appear; the order counts as soon
            // as the button before it was pressed.
            Press("BranchProductionTipsUI/continueBtn");
            diary.Did("order goods");
        }
    }

    void Explore()
    {
        foreach (MapObject miracle in Things.Where(thing => thing.Data.IsMainMiracle).ToList())
        {
            GoHome();
            if (miracle.Data is not { Id: var id }) continue;
            // Asked before entering, so that no window is opened for a miracle with neither
            // rewards to fetch nor a trip to start.
            if (!ExploreModel.MiracleHaveUnReceiveTaskRewards(id) && !ExploreModel.MiracleHaveCouldStartTask(id)) continue;
            if (!Enter(miracle, "MiracleExploreUI")) continue;
            if (ExploreModel.MiracleHaveUnReceiveTaskRewards(id)) Collect("receiveAllButton", "fetch explorers");
            // BackTo clears away whatever the last start left in front, and ends the loop if the
            // window can't be reached again. A trip whose start button can't be pressed is passed
            // over, and the later ones still get their turn.
            for (int trip = 0; trip < ExploreModel.TasksOf(id).Count && BackTo("MiracleExploreUI"); trip++)
            {
                if (!Press($"MiracleExploreUI/taskItem{trip}/startButton")) continue;
                Press("ExploreDetermineStartTaskUI/okButton");
                diary.Did("send explorers");
            }
        }
    }

    /// <summary>Repairs the post, fills the orders that he has the goods for, and enlarges post and bag.</summary>
    void Trade()
    {
        if (MapMgr.commodityExchange is not { Data: { } data } post) return;
        CommodityExchangeData market = CommodityExchangeModel.ExchangeData;
        if (data.IsCommodityExchangeRuinsObject)
        {
            // The repair needs the game's permission and every cost in stock. After the tap he
            // waits and returns, so orders have to wait for the next call of Trade.
            if (!MapMgr.IsCanRepairExchangeRuinsObject() || !market.upgradeCostList.All(Has) || !Touch(post)) return;
            AwaitServer();
            Pass(5);
            return;
        }

        foreach (CommodityOrderData order in market.commodityOrderList.ToList())
        {
            // Checked anew for each order, because a trade just made may have used up the goods.
            // If 7 are in stock and two orders want 5 each, the second is skipped once the first
            // has taken its share.
            if (order.OrderStatus != CommodityOrderStatus.CanExchange || !order.needCostList.TrueForAll(Has)) continue;
            if (!Enter(post, "CommodityExchangeUI") || !Seek($"CommodityExchangeUI/slot_{order.index}/exchangeButton")) continue;
            Pass(1.5f);
            // A tap alone proves nothing, so the trade counts only when the order has left the
            // state in which it could be exchanged.
            if (order.OrderStatus != CommodityOrderStatus.CanExchange) diary.Did("trade");
        }

        // Of several orders for the same goods the largest would wait for days.
        if (market.commodityOrderList.Where(order => order.OrderStatus == CommodityOrderStatus.CanExchange).GroupBy(order => order.needCostList[0].id)
                .FirstOrDefault(rivals => rivals.Count() > 1)?.MaxBy(order => order.needCostList[0].count) is { } largest
            && Enter(post, "CommodityExchangeUI") && Seek($"CommodityExchangeUI/slot_{largest.index}/refreshButton")
            && Press("CommodityRefreshUI/confirmButton")) diary.Did("turn an order down");
        if (CommodityExchangeModel.IsCanUpgrade() && Enter(post, "CommodityExchangeUI") && Press("CommodityExchangeUI/upgradeButton")
            && Press("CommodityExchangeUpgradeUI/upgradeButton")) diary.Did("enlarge the trading post");
        // The bag button belongs to the village's own window, so the trading post's windows must
        // be closed first.
        GoHome();
        if (BagModel.IsUpgradeMaterialSufficient() && Press("BaseCampUI/btnBag") && Press("BagUI/btnUpgrade") && Press("BagUpgradeUI/btnUpgrade"))
            diary.Did("enlarge the bag");
    }

    /// <summary>A whole merge stone goes on the highest thing whose next step he has never had.</summary>
    string? UseMergeStone()
    {
        if (Things.FirstOrDefault(thing => thing.Data.IsMSSyntheticStone) is not { } stone) return null;
        // The next step of a thing has the id one higher: 110103 qualifies while 110104 is still
        // locked in the museum. The stone itself is left out, and the game must accept the merge
        // at that cell.
        MapObject? best = Things.Where(thing => thing != stone && MapMgr.CanMerge(thing) && !MuseumModel.IsUnlocked(thing.Data.Id + 1)
            && MapMgr.CheckCanMergeNoShowTip(stone, MapMgr.GetMapGrid(thing.StaticPos)!)).MaxBy(thing => thing.Data.BasicTableData!.level);
        // The name given to Try is the same for all targets, so a recorded failure keeps him from
        // using any stone for 60 seconds.
        return best is null ? null : Try("use a merge stone", () => Drag(stone, best.StaticPos) && Press("ConfirmUseSyntheticStoneUI/okButton"));
    }
}
