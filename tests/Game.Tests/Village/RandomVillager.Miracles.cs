/*
 * Sends out explorers and orders goods at the village's miracles, choosing the action by chance
 * and by the state the game shows. Explore and Produce first get their building from Miracle,
 * which returns a standing one or makes room for a new one, and answer with a short text that
 * names what was done or why nothing was. Their requests go through Twice, which steps the game
 * until both answers are in. Offer changes the server's side to prepare a certain trip, and
 * SeeMiracles writes trips, orders and stocks down as named values.
 */
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.GameTests;

// Explorations and production. What he asks for he asks for twice, as a double click does.
sealed partial class RandomVillager
{
    /// <summary>
    /// Rows of the map object table, used only through Miracle. Since that goes by object type, a
    /// standing miracle of the same type with another id serves as well.
    /// </summary>
    const int WorldTree = 200105, HerbHut = 210204;

    /// <summary>The village's miracle of that family; when there is none, he clears a place and puts one there.</summary>
    public MapObject? Miracle(int id, bool another = false)
    {
        MapObjectTableData row = TableDataMgr.GetSingleMapObjectTableData(id)!;
        // The object found may have another id than the one asked for, so Explore takes the id
        // from the object and not from the constant.
        if (!another && MapMgr.GetMiracleObjectByType(row.objectType) is { } standing) return standing;
        List<MapGrid> room = [];
        // Each round without a place removes one thing, the nearest to (8, 8) counted along both
        // axes: one at (10, 5) counts 2 + 3 = 5 and goes after one at (8, 4), which counts 4. The
        // loop ends with a place found, or with null when nothing draggable and not upgradable is
        // left within reach.
        while (!MapMgr.GetCanBePlaceGrids(new(8, 8), row, room))
        {
            IEnumerable<MapObject> clutter = Reachable().Where(thing => thing is { CanDrag: true, Data.CanUpgrade: false });
            if (clutter.MinBy(thing => Math.Abs(thing.StaticPos.x - 8) + Math.Abs(thing.StaticPos.y - 8)) is not { } nearest) return null;
            // The message takes position and id from the thing while it still stands; only then
            // does the game remove it and the server hear of it.
            Network.DebugDeleteObjectEvent cleared = new() { ObjectList = { ComUtil.ConvertPointToCoordinateData(nearest.StaticPos, nearest.Data.Id) } };
            MapMgr.RemoveOneMapObject(nearest);
            GameNetMgr.CacheSend((int)Cmd.GameSerCmd.DebugDeleteObject, cleared);
        }

        // The object has to exist in the game first, since the message to the server is built from
        // it.
        MapObject miracle = MapMgr.AddEntity(room[0], id)!;
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.DebugAddObject,
            new Network.DebugAddObjectEvent { ObjectList = { ComUtil.ConverMapObjectToObjectInfo(miracle) } });
        Step();
        Settle();
        return miracle;
    }

    /// <summary>Begins anew, and finds this trip in place of the family's first.</summary>
    public void Offer(int trip)
    {
        // Only the server's data is changed here, so the restart has to come afterwards for the
        // game to load the new id. The family must already have an entry with at least one task,
        // as the first task is overwritten and none is added.
        server.World.Change(() =>
        {
            HomeServer.Player player = server.World.Players.Find((uint)PlayerModel.AccountData.userId)!;
            player.Explorer.ExplorerTask[(uint)MiracleRules.MiracleTypeOf(trip)].Tasks[0].Id = (uint)trip;
        });
        PullThePlug();
    }

    /// <summary>Lets time go by a second a frame, and the answers come.</summary>
    public void Linger(int seconds)
    {
        Settle();
        Pass(seconds, frame: 1);
        Settle();
    }

    [Operation(4)]
    string Explore()
    {
        if (Miracle(WorldTree) is not { } miracle) return "no room to explore from";
        int id = miracle.Data.Id;
        // Finds that wait are fetched before a trip is chosen. Otherwise one unlocked trip is
        // drawn, and its status decides whether to call home, wait or send.
        if (ExploreModel.MiracleHaveUnReceiveTaskRewards(id)) return Twice("fetch finds", () => ExploreModel.ReceiveAllExploreTaskReward(miracle));
        List<ExploreTaskGameData> tasks = ExploreModel.TasksOf(id).FindAll(task => task.Status != ExploreTaskStatus.Locked);
        if (tasks.Count == 0) return "nothing to explore";
        ExploreTaskGameData trip = tasks[chance.Next(tasks.Count)];
        if (trip.Status == ExploreTaskStatus.InProgress)
        {
            // Two draws out of three try to call the explorers home, and that needs one diamond
            // more than the price. If it is not there, he waits as in the third case.
            if (chance.Next(3) > 0 && CanPay(ExploreModel.RefreshFinishTaskCostDiamond(trip) + 1))
                return Twice("call home", () => ExploreModel.ReceiveOneExploreTaskReward(miracle, trip));
            // Waits half an hour at most, a second a frame. A trip with 2400 seconds to go is
            // still under way afterwards, with about 600 left for a later turn.
            Linger((int)Math.Min(trip.FinishTime - TimerMgr.TimestampSecond, 1800));
            return "wait for explorers";
        }

        // The automatic choice may find fewer creatures than the trip needs; then nothing is sent.
        List<ExploreTaskMonsterData> party = ExploreModel.AutoEditDispatchMonsters(trip).Monsters;
        return party.Count < trip.TaskNumbers
            ? "nobody to send" : Twice("explore", () => ExploreModel.StartExploreTask(id, trip, party, ExploreModel.StartedQuickly, false));
    }

    [Operation(4)]
    string Produce()
    {
        if (Miracle(HerbHut) is not { } miracle) return "no room to produce in";
        BranchMiracleGameData family = BranchMiracleModle.BranchMiracleDic[miracle.Data.ObjectType];
        List<ProductionTaskGameData> queue = family.productionTaskList;
        int free = BranchMiracleModle.GetMiracleUnlockedQueueCount(miracle.Data) - queue.Count;
        int price = Prices.ProductionSlot(TableDataMgr.Tables, family.ExpandQueueCount);
        // A case whose condition fails hands the draw on to the next. A draw of 1 with no finished
        // order but one running hurries that one; with neither, it leaves the switch and places an
        // order, as 6 and 7 do at once.
        switch (chance.Next(8))
        {
            case < 3 when queue.Exists(order => order.Status == ProductionStatus.UnReceive):
                MapMgr.ClickBranchMiracleOutputIconItem(miracle);
                return "collect orders";
            case < 5 when queue.Find(order => order.Status == ProductionStatus.InProduction) is { } running
                && CanPay(BranchMiracleModle.RefreshFinishTaskCostDiamond(running) + 1):
                return Twice("hurry order", () => BranchMiracleModle.SkipProductionWaitTime(running));
            case 5 when CanPay(price):
                return Twice("buy place", () => BranchMiracleModle.PurchaseProductionSlot(miracle.Data, price));
        }

        // With 3 free places this orders 1 to 3. The lower bound of 0 keeps Next from getting a
        // negative limit, and a full queue then gives a count of 1, which the check on free turns
        // away below.
        int count = chance.Next(Math.Max(0, free)) + 1;
        Article cost = new(family.TableData!.consumables!.id, family.TableData.consumables.count * count);
        if (free <= 0 || !ComUtil.AreSuppliesSufficient((Data.Variable)cost.id, cost.count)) return "nothing to order";
        return Twice("order", () => BranchMiracleModle.AddAllProductionTask(miracle, count, cost, 0));
    }

    [Sight]
    static void SeeMiracles(Dictionary<string, Value> seen)
    {
        foreach (ExploreTaskGameData trip in ExploreModel.ExploreTaskDic.Values.SelectMany(family => family.TaskList).Where(task => task.TaskId != 0))
        {
            string finds = string.Join(' ', trip.TaskRealityRewardList.Select(find => $"{find.id}x{find.count}"));
            // Creatures are sorted by key, so that the text does not depend on the order in which
            // the dictionary holds them.
            seen[$"exploration {trip.TaskId}"] =
                new($"until {trip.FinishTime} with {string.Concat(trip.ExploreMonsterDic.OrderBy(kind => kind.Key))} for {finds}");
        }

        foreach ((int type, BranchMiracleGameData family) in BranchMiracleModle.BranchMiracleDic)
        {
            if (family.ExpandQueueCount > 0) seen[$"places of {type}"] = family.ExpandQueueCount;
            // Orders are named by their place in the queue; the same recipe ordered twice gives
            // two entries, where its id alone would let one overwrite the other.
            foreach ((int place, ProductionTaskGameData order) in family.productionTaskList.Index())
                seen[$"order {place} of {type}"] = new($"{order.TableData.id} until {order.EndTime}");
        }

        foreach (ProductionTableData recipe in TableDataMgr.GetAllProductionTableData())
            seen[$"goods {recipe.output.id}"] = ComUtil.GetSuppliesValue((Data.Variable)recipe.output.id);
    }

    static bool CanPay(int diamonds) => ComUtil.AreSuppliesSufficient(Data.Variable.Diamond, diamonds);

    string Twice(string what, Func<Task> ask)
    {
        // Both requests start before either is waited for, so the second is made while the first
        // may still be open.
        Task both = Task.WhenAll(ask(), ask());
        Until(() => both.IsCompleted);
        // Both are done by now, so this does not block; it is here to throw what a failed request
        // has thrown.
        both.GetAwaiter().GetResult();
        return what;
    }
}
