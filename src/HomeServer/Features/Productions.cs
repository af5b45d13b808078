using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>What smaller miracles make: one job after the other, by kind of miracle.</summary>
sealed class Productions : IFeature
{
    public void Register(CommandTable on)
    {
        on.Ask(StartMiracleProduct, (Player player, Network.StartMiracleProductEvent start) =>
        {
            Data.ProductInfo jobs = Jobs(player, start.MiracleId);
            foreach (uint product in start.ProductId) Append(player, jobs, product, player.World.Now);
            player.Pay(start.Cost);
            player.PayDiamonds(start.Diamond);
            return new Network.ProductionQueue { Queue = { jobs.Queue } };
        });
        on.Report<Network.LotMiracleProductEvent>(LotMiracleProduct, Collect);
        on.Ask(UnlockProductSlot, (Player player, Network.UnlockProductSlotEvent slot) =>
        {
            Jobs(player, slot.MiracleId).ExtendCount++;
            player.PayDiamonds(slot.Diamond);
            return null;
        });
        on.Ask(FinishProduct, (Player player, Network.FinishProductEvent skip) =>
        {
            Finish(player, skip.MiracleId, skip.Ts);
            player.PayDiamonds(skip.Diamond);
            return null;
        });
        on.Ask<Network.GuideMiracleProductEvent>(GuideMiracleProduct, Teach);
        on.Report(ReceiveMiracleChargingReward, (Player player, Network.ReceiveMiracleChargingRewardEvent claim) =>
        {
            player.Place(claim.AddObject);
            if (player.Board.At(claim.Coordinate) is not { } miracle) return;
            if (claim.Stock.Count > 0) Player.Store(miracle, new Data.MapData { Data = { claim.Stock } });
            (miracle.Extend ??= new()).LastReceiveTime = claim.ReceiveTime;
        });
    }

    static void Collect(Player player, Network.LotMiracleProductEvent collection)
    {
        Data.ProductInfo jobs = Jobs(player, collection.MiracleId);
        foreach (Network.LotProductInfo lot in collection.List.OrderByDescending(lot => lot.Index))
        {
            if (lot.Index < jobs.Queue.Count) jobs.Queue.RemoveAt((int)lot.Index);
            player.Gain(lot.Reward, capped: true);
        }

        // Each entry lists all objects of the collection.
        if (collection.List.FirstOrDefault(lot => lot.AddObject.Count > 0) is { } placed) player.Place(placed.AddObject);
    }

    /// <summary>The tutorial's first job is free, and so is its end.</summary>
    static Google.Protobuf.IMessage? Teach(Player player, Network.GuideMiracleProductEvent lesson)
    {
        if (lesson.Type == Network.GuideMiracleProductEvent.Types.Type.Finish)
        {
            Finish(player, lesson.MiracleId, lesson.Ts);
            player.Production.GuideFinish = true;
            return null;
        }

        if (MiracleRules.RecipeOf(player.World.Tables, (int)lesson.MiracleId) is not { } product) return null;
        Append(player, Jobs(player, lesson.MiracleId), (uint)product.id, lesson.Ts);
        player.Production.GuildStart = true;
        return null;
    }

    static void Append(Player player, Data.ProductInfo jobs, uint product, long now)
    {
        long begin = Math.Max(now, jobs.Queue.Count > 0 ? jobs.Queue[^1].EndTime : 0);
        jobs.Queue.Add(new Data.ProductData { Id = product, EndTime = begin + Duration(player, product) });
    }

    /// <summary>Ends the job that is under way; those behind it move up.</summary>
    static void Finish(Player player, uint miracle, long now)
    {
        long end = 0;
        foreach (Data.ProductData job in Jobs(player, miracle).Queue.Where(job => job.EndTime > now))
            job.EndTime = end = end == 0 ? now : end + Duration(player, job.Id);
    }

    static int Duration(Player player, uint product) => player.World.Tables.Need<ProductionTableData>((int)product).time;

    static Data.ProductInfo Jobs(Player player, uint miracle)
    {
        uint type = TypeOf(player, miracle);
        if (!player.Production.Production.TryGetValue(type, out Data.ProductInfo? jobs)) player.Production.Production[type] = jobs = new();
        return jobs;
    }

    static uint TypeOf(Player player, uint miracle) => (uint)player.World.Tables.Need<MapObjectTableData>((int)miracle).objectType;
}
