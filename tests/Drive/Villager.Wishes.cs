/*
 * Lists what is left undone at the end of a visit, with the hours for which it may go on being
 * asked. Visit reads Wishes out once, after the last round and while isVisiting is still true, so
 * OpenTasks includes the daily and first week's tasks, and hands the list to the chronicle. Market
 * and base have iterators of their own, which Wishes appends.
 */
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.Drive;

// What windows ask of him when he leaves, and he has not done.
sealed partial class Villager
{
    /// <summary>Hours for which something may be asked: what can't be done at all, a day's task, and a goal to work towards.</summary>
    const int Never = 0, SameDay = 8, Days = 4 * 24;

    static IEnumerable<Wish> Wishes()
    {
        foreach (TaskGameData task in OpenTasks)
        {
            // The local date is part of the text, so the same daily task on another day counts as
            // a different wish.
            yield return TaskModel.DailyTaskDataList.Contains(task)
                ? new($"daily task {task.Id} on {Engine.Clock.UtcNow.ToLocalTime():MM-dd}", SameDay)
                : new($"task {task.Id}", Days);
        }

        if (TableDataMgr.TryGetSingleMapUnlockTableData(MergeSceneModel.GetCurrentLockedForest(), out MapUnlockTableData? block))
            yield return new($"block {block.id}", Days);
        // Only rows whose creatures he already has are considered, with one wish for each cost
        // that he can't pay.
        foreach (MonsterBreakthroughTableData row in RipeBreakthroughs)
            foreach (Article cost in row.consumeResource.Where(cost => !Has(cost)))
                yield return new($"{cost.count} {(Data.Variable)cost.id} for breakthrough {row.id}", Days, (Data.Variable)cost.id);
        // A trip that needs 5 creatures when he has 4 can't be started at all, hence Never.
        foreach (ExploreTaskGameData trip in ExploreModel.ExploreTaskDic.Values.SelectMany(family => family.TaskList))
            if (trip.Status == ExploreTaskStatus.Unlocked && trip.TaskNumbers > MyMonsterModel.monsterCount) yield return new($"trip {trip.TaskId}", Never);
        foreach (Wish wish in WishesOfMarket().Concat(WishesOfBase())) yield return wish;
    }

    static IEnumerable<Wish> WishesOfMarket()
    {
        CommodityExchangeData market = CommodityExchangeModel.ExchangeData;
        if (MapMgr.IsCanRepairExchangeRuinsObject() && market.CurrentLevel == 0) yield return new("the repair of the trading post", Days);
        // Orders that he could fill are not wishes. Missing goods get days if some miracle makes
        // them, and otherwise count as impossible.
        foreach (CommodityOrderData order in market.commodityOrderList.Where(order => order.OrderStatus == CommodityOrderStatus.CanExchange))
            foreach (Article goods in order.needCostList.Where(goods => !Has(goods)))
                yield return new($"order {order.index} of {goods.count} {(Data.Variable)goods.id}", CanMake(goods.id) ? Days : Never);
    }

    static IEnumerable<Wish> WishesOfBase()
    {
        foreach (MapObjectGameData building in Chronicle.Buildings)
        {
            // Base camp and ruins are named at any price. Other buildings are named only if the
            // price exceeds what he can hold: 5000 gold under a ceiling of 4000, but not 3000.
            if (PriceOfNext(building) is { } price && (building.IsBaseCamp || building.IsRuins || price > PlayerModel.GameData.GoldCeiling))
                yield return new($"{price} gold for {building.Id}", Days);
            // An empty trap is a wish only if he lacks the goods to reset it and no miracle makes
            // them.
            if (building is { remainCount: 0, TrapTableData.resetCost: { } cost } && !Has(cost) && !CanMake(cost.id))
                yield return new($"{(Data.Variable)cost.id} for a trap", Days);
        }
    }

    /// <summary>
    /// A family without table data compares null with the id, which is false, so it counts as
    /// making nothing.
    /// </summary>
    static bool CanMake(int goods) => BranchMiracleModle.BranchMiracleDic.Values.Any(family => family.TableData?.output.id == goods);
}
