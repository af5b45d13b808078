/*
 * Sends production actions to the server and, once one is accepted, applies the same change to the
 * family held in BranchMiracleDic. The asynchronous methods share one path: check the local state,
 * send, stop on a refusal, then alter the queue or the lesson flag and pay where there is a price.
 * Ordering, buying a place and the guided start end by raising Event_TaskChangedStateHandler,
 * which makes listening windows redraw. ReceiveProductionOutput needs GetCouldReceiveOutput to
 * have handed over the goods first. A queue may change during an await, so ordering and early
 * finishing look at it again afterwards.
 */
using static Cmd.GameSerCmd;
using Lesson = Network.GuideMiracleProductEvent.Types.Type;

namespace Ravok.Game;

// What the server is asked for changes nothing before it has agreed; a collection is done at once, and only reported. Callers make sure of the price.
public sealed partial class BranchMiracleModle
{
    public static Task AddAProductionTask(MapObject mapObject, Article? costArticle, int costDiamond) =>
        AddAllProductionTask(mapObject, 1, costArticle, costDiamond);

    /// <param name="costDiamond">For what the player lacks of the recipe's cost.</param>
    public static async Task AddAllProductionTask(MapObject mapObject, int productionCount, Article? costArticle, int costDiamond)
    {
        // A family without a recipe cannot take orders, and nothing is sent then.
        if (BranchMiracleDic.GetValueOrDefault(mapObject.Data.ObjectType) is not { TableData: { } recipe } family) return;
        // The number of orders travels as repeats of the recipe's id: three orders of recipe 7
        // send [7, 7, 7].
        Network.StartMiracleProductEvent request =
            new() { MiracleId = (uint)mapObject.Data.Id, ProductId = { Enumerable.Repeat((uint)recipe.id, productionCount) } };
        // Without an article the order is free: costDiamond is then neither sent nor paid.
        if (costArticle is not null) (request.Cost, request.Diamond) = (ComUtil.ConvertArticleToMaterial(costArticle), (uint)costDiamond);
        // A copy, because the list itself can lose collected orders during the await. With before
        // = [A, B] and A collected meanwhile, a reply of [A, B, C] loses index 0 and leaves [B,
        // C]. This relies on the reply holding the earlier orders first and in the same places;
        // going from the end keeps the lower indexes valid.
        ProductionTaskGameData[] before = [.. family.productionTaskList];
        InteractiveData<Network.ProductionQueue> reply = await GameNetMgr.SendAsync<Network.ProductionQueue>((int)StartMiracleProduct, request);
        // An accepted reply with an empty queue is treated like a refusal: nothing is paid or
        // changed.
        if (reply is not { successful: true, responseData: { Queue.Count: > 0 } queue }) return;

        // What was collected meanwhile is still in the reply, and would be paid again.
        for (int i = before.Length - 1; i >= 0; i--)
            if (!family.productionTaskList.Contains(before[i])) queue.Queue.RemoveAt(i);
        family.RefreshProductionList(queue);
        if (costArticle is not null)
        {
            ComUtil.ModifySupplies((Data.Variable)costArticle.id, -costArticle.count, true);
            PayDiamonds(costDiamond);
        }

        Changed(family);
        // Written only after the server has agreed, so a refused first order will warn again. Once
        // set, it keeps IsShowProductionTipsUI false.
        if (IsShowProductionTipsUI(recipe)) isProductedTrapMaterial = true;
    }

    /// <summary>Reports what <see cref="GetCouldReceiveOutput"/> has given the player, and frees its places.</summary>
    public static void ReceiveProductionOutput(MapObject miracle, Dictionary<int, ProductionTaskGameData> outputDic, List<MapObject> mapObjectList)
    {
        // The indexer throws for a family that is not in the dictionary, so the caller must come
        // with one that is.
        BranchMiracleGameData family = BranchMiracleDic[miracle.Data.ObjectType];
        Network.LotMiracleProductEvent report = new() { MiracleId = (uint)miracle.Data.Id, Ts = TimerMgr.TimestampSecond };
        foreach ((int index, ProductionTaskGameData task) in outputDic)
        {
            Article output = task.TableData.output;
            // The index is the place at the time of collecting. Orders from places 0 and 2 are
            // reported as 0 and 2, although removing the first has by then moved the second to
            // place 1.
            Network.LotProductInfo lot = new() { Index = (uint)index };
            if (ComUtil.IsSupplies(output.id)) lot.Reward.Add(ComUtil.ConvertArticleToMaterial(output));
            else lot.AddObject.Add(mapObjectList.Select(ComUtil.ConverMapObjectToObjectInfo));
            report.List.Add(lot);
            // Removed by object and not by index, since the keys no longer match the shrinking
            // list.
            family.productionTaskList.Remove(task);
            miracle.Data.ReceiveMiracleProductionOutput(output);
        }

        GameNetMgr.CacheSend((int)LotMiracleProduct, report, canRepeated: false);
        Event_TaskChangedStateHandler?.Invoke();
        miracle.RefreshOutputIconItem();
    }

    public static async Task PurchaseProductionSlot(MapObjectGameData data, int costDiamond)
    {
        if (BranchMiracleDic.GetValueOrDefault(data.ObjectType) is not { CounldExpandQueue: true } family) return;
        Network.UnlockProductSlotEvent request = new() { MiracleId = (uint)data.Id, Diamond = (uint)costDiamond };
        if (!(await GameNetMgr.SendAsync((int)UnlockProductSlot, request)).successful) return;
        // This and the new place both come before the event, so that a window redrawn by it finds
        // them.
        IsPlayUnlockQueueAnim = true;
        family.AddProductionQueueCount();
        PayDiamonds(costDiamond);
        Event_TaskChangedStateHandler?.Invoke();
    }

    public static async Task SkipProductionWaitTime(ProductionTaskGameData data)
    {
        // One reading of the clock serves the price, the check and the request, so that the three
        // agree.
        long now = TimerMgr.TimestampSecond;
        int price = Prices.SkipProduction(TableDataMgr.Tables, data.EndTime - now);
        if (!StillRuns(data, now)) return;
        Network.FinishProductEvent request = new() { MiracleId = HighestId(data), Diamond = (uint)price, Ts = now };
        if (!(await GameNetMgr.SendAsync((int)FinishProduct, request)).successful) return;
        // The sum that was sent is taken even if the order has ended by itself meanwhile; EndEarly
        // then does nothing.
        PayDiamonds(price);
        EndEarly(data, now);
    }

    public static async Task GuideSatrtProductionEvent(MapObject mapObject)
    {
        BranchMiracleGameData family = BranchMiracleDic[mapObject.Data.ObjectType];
        long now = TimerMgr.TimestampSecond;
        if (!await Teach((uint)mapObject.Data.Id, Lesson.Start, now)) return;
        // Cleared only on success, so that a refusal leaves the free start to be tried again.
        IsGuideStartProduction = false;
        family.GuideStartProduction(now);
        Changed(family);
    }

    public static async Task GuideFinishProductionEvent(ProductionTaskGameData data)
    {
        long now = TimerMgr.TimestampSecond;
        // An order that has already ended stops here without a request, and the free finish is
        // kept.
        if (!StillRuns(data, now) || !await Teach(HighestId(data), Lesson.Finish, now)) return;
        IsGuideFinishProduction = false;
        EndEarly(data, now);
    }

    static async Task<bool> Teach(uint miracleId, Lesson step, long now) =>
        (await GameNetMgr.SendAsync((int)GuideMiracleProduct,
            new Network.GuideMiracleProductEvent { MiracleId = miracleId, Type = step, Ts = now })).successful;

    /// <summary>The server ends whatever runs: asked too late, it would end the next order for this one's price.</summary>
    static bool StillRuns(ProductionTaskGameData task, long now) => now < task.EndTime && RunningTask(task.MiracleType)?.EndTime == task.EndTime;

    /// <summary>
    /// Looks the running order up anew and matches it by EndTime, because the queue may have been
    /// rebuilt during the await and the caller's object may no longer be in it.
    /// </summary>
    static void EndEarly(ProductionTaskGameData task, long now)
    {
        // It may have ended by itself while the server was asked.
        if (RunningTask(task.MiracleType) is not { } running || running.EndTime != task.EndTime) return;
        BranchMiracleDic[task.MiracleType].RefreshProductionList(now);
        running.RefreshEndTime(now);
        running.SkipProductionTask();
    }

    /// <summary>An order knows only its family.</summary>
    static uint HighestId(ProductionTaskGameData task) => (uint)MuseumModel.GetMuseumTypeHighUnlockId(task.MiracleType);

    static void PayDiamonds(int price)
    {
        if (price > 0) ComUtil.ModifySupplies(Data.Variable.Diamond, -price, true);
    }

    static void Changed(BranchMiracleGameData family)
    {
        ShowOutput(family.MiracleType);
        Event_TaskChangedStateHandler?.Invoke();
    }
}
