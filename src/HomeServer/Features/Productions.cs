/*
 * Runs the production queues of miracles. A job records only its product and the second it ends,
 * so whether it is done is a comparison with the clock, and each job begins when the one before it
 * ends. Start checks and charges an order and hands its products to Append, Finish pulls the open
 * jobs forward, and Collect takes the done ones out. They reach the queue through Jobs, which
 * files it under the type of the miracle and not under its id.
 */
using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>What smaller miracles make: one job after the other, by kind of miracle.</summary>
sealed class Productions : IFeature
{
    public void Register(CommandTable on)
    {
        on.Ask<Network.StartMiracleProductEvent>(StartMiracleProduct, Start);
        on.Report<Network.LotMiracleProductEvent>(LotMiracleProduct, Collect);
        on.Ask(UnlockProductSlot, (Player player, Network.UnlockProductSlotEvent slot) =>
        {
            player.Insist(player.Board.Has(slot.MiracleId), "use a miracle that he doesn't have");
            Data.ProductInfo jobs = Jobs(player, slot.MiracleId);
            // ExtendCount is the number of places bought so far: with a limit of 2, the counts 0
            // and 1 pass and 2 is refused.
            player.Insist(jobs.ExtendCount < player.World.Tables.Need<ItemUpgradeTableData>((int)slot.MiracleId).expandQueueLimit, "buy another place");
            // The price is looked up for the old count, which rises only afterwards, so the first
            // extra place costs the price of 0.
            player.ChargeDiamonds(Prices.ProductionSlot(player.World.Tables, (int)jobs.ExtendCount++), slot.Diamond);
            return null;
        });
        on.Ask(FinishProduct, (Player player, Network.FinishProductEvent skip) =>
        {
            // Finish runs first, as an argument, because the price depends on the seconds that it
            // saves.
            player.ChargeDiamonds(Prices.SkipProduction(player.World.Tables, Finish(player, skip.MiracleId, player.Believe(skip.Ts))), skip.Diamond);
            return null;
        });
        on.Ask<Network.GuideMiracleProductEvent>(GuideMiracleProduct, Teach);
        on.Report(ReceiveMiracleChargingReward, (Player player, Network.ReceiveMiracleChargingRewardEvent claim) =>
        {
            player.Place(claim.AddObject);
            // The objects are placed even when nothing stands at the coordinate; only the stock
            // and the time need a miracle to hold them.
            if (player.Board.At(claim.Coordinate) is not { } miracle) return;
            if (claim.Stock.Count > 0) Player.Store(miracle, new Data.MapData { Data = { claim.Stock } });
            (miracle.Extend ??= new()).LastReceiveTime = claim.ReceiveTime;
        });
    }

    static Network.ProductionQueue Start(Player player, Network.StartMiracleProductEvent start)
    {
        DesignTables tables = player.World.Tables;
        player.Insist(player.Board.Has(start.MiracleId), "use a miracle that he doesn't have");
        Data.ProductInfo jobs = Jobs(player, start.MiracleId);
        var level = tables.Need<ItemUpgradeTableData>((int)start.MiracleId);
        var recipe = tables.Need<ProductionTableData>((int)start.ProductId[0]);
        int count = start.ProductId.Count;
        // The whole order must be of one recipe, so that of the first product can price it all.
        // What unlocks the recipe must be on his board and of this miracle's type, which keeps
        // recipes of other kinds out of this queue.
        player.Insist(player.Board.Has((uint)recipe.unlockID) && TypeOf(player, (uint)recipe.unlockID) == level.miracleType
            && start.ProductId.All(product => product == recipe.id), "order this");
        // Done jobs fill their places until they are collected. With 3 places, 1 bought and 2 jobs
        // in the queue, an order of 2 fits and one of 3 doesn't.
        player.Insist(jobs.Queue.Count + count <= MiracleRules.QueuePlaces(tables, level.miracleType, level.starLevel) + jobs.ExtendCount, "order so many");
        player.Charge(recipe.consumables is { } cost ? [new(cost.id, cost.count * count)] : null, [start.Cost], start.Diamond);
        foreach (uint product in start.ProductId) Append(player, jobs, product, player.World.Now);
        return new() { Queue = { jobs.Queue } };
    }

    static void Collect(Player player, Network.LotMiracleProductEvent collection)
    {
        Data.ProductInfo jobs = Jobs(player, collection.MiracleId);
        // From the last place to the first, because RemoveAt moves up whatever lies behind: if 0
        // went first, the job of place 2 would be found in place 1.
        foreach (Network.LotProductInfo lot in collection.List.OrderByDescending(lot => lot.Index))
        {
            // A job counts as done up to ClockSlack before its end, which leaves room for a game
            // whose clock is a little ahead.
            if (jobs.Queue.ElementAtOrDefault((int)lot.Index) is not { } job || job.EndTime > player.World.Now + Player.ClockSlack)
                throw new InvalidDataException($"No job is done in place {lot.Index} of miracle {collection.MiracleId}");
            jobs.Queue.RemoveAt((int)lot.Index);
            Article output = player.World.Tables.Need<ProductionTableData>((int)job.Id).output;
            // Only supplies are credited here, up to their cap; objects are placed after the loop,
            // from the list that the game sends.
            if (Player.IsSupply((uint)output.id)) player.Change((Data.Variable)output.id, output.count, capped: true);
        }

        // Each entry lists all objects of the collection.
        if (collection.List.FirstOrDefault(lot => lot.AddObject.Count > 0) is { } placed) player.Place(placed.AddObject);
    }

    /// <summary>The tutorial's first job is free, and so is its end.</summary>
    static Google.Protobuf.IMessage? Teach(Player player, Network.GuideMiracleProductEvent lesson)
    {
        // The lesson's end names the best of its family that he has ever had.
        player.Insist(player.Board.HasFamily(TypeOf(player, lesson.MiracleId)), "use a miracle that he doesn't have");
        if (lesson.Type == Network.GuideMiracleProductEvent.Types.Type.Finish)
        {
            player.Insist(!player.Production.GuideFinish, "have the lesson's end again");
            Finish(player, lesson.MiracleId, player.Believe(lesson.Ts));
            player.Production.GuideFinish = true;
            return null;
        }

        player.Insist(!player.Production.GuildStart, "have the lesson's job again");
        // Without a recipe the flag below stays unset, so the lesson's job can still be asked for
        // later.
        if (MiracleRules.RecipeOf(player.World.Tables, (int)lesson.MiracleId) is not { } product) return null;
        Append(player, Jobs(player, lesson.MiracleId), (uint)product.id, player.Believe(lesson.Ts));
        player.Production.GuildStart = true;
        return null;
    }

    static void Append(Player player, Data.ProductInfo jobs, uint product, long now)
    {
        // A job waits for the last one in the queue, but never begins in the past. At 1000, behind
        // a job that ends at 1300, one of 600 seconds ends at 1900; behind one that ended at 800
        // it ends at 1600.
        long begin = Math.Max(now, jobs.Queue.Count > 0 ? jobs.Queue[^1].EndTime : 0);
        jobs.Queue.Add(new Data.ProductData { Id = product, EndTime = begin + Duration(player, product) });
    }

    /// <summary>Ends the job that is under way; those behind it move up.</summary>
    /// <returns>The seconds that are saved.</returns>
    static long Finish(Player player, uint miracle, long now)
    {
        // Done jobs that still wait for collection are left alone. With no open job nothing
        // changes and 0 is returned.
        List<Data.ProductData> open = [.. Jobs(player, miracle).Queue.Where(job => job.EndTime > now)];
        long saved = open.Count > 0 ? open[0].EndTime - now : 0, end = 0;
        // The first open job ends now, and each other one its full duration after the one before.
        // At 1000, ends of 1300 and 1900 with a second job of 600 seconds become 1000 and 1600,
        // and 300 seconds are saved.
        foreach (Data.ProductData job in open) job.EndTime = end = end == 0 ? now : end + Duration(player, job.Id);
        return saved;
    }

    static int Duration(Player player, uint product) => player.World.Tables.Need<ProductionTableData>((int)product).time;

    /// <summary>
    /// Miracles of one type share a queue, whatever their ids. An empty one is stored on first use,
    /// so callers get the kept object and their changes to it last.
    /// </summary>
    static Data.ProductInfo Jobs(Player player, uint miracle)
    {
        uint type = TypeOf(player, miracle);
        if (!player.Production.Production.TryGetValue(type, out Data.ProductInfo? jobs)) player.Production.Production[type] = jobs = new();
        return jobs;
    }

    static uint TypeOf(Player player, uint miracle) => (uint)player.World.Tables.Need<MapObjectTableData>((int)miracle).objectType;
}
