namespace Ravok.HomeServer;

// Objects and creatures: how they come into a player's hands.
public sealed partial class Player
{
    /// <summary>Trophy balls that the server makes count from here, so that the game's own never meet them.</summary>
    const uint FirstServerBall = 35_000_000;

    /// <summary>Creatures are numbered from here.</summary>
    public const uint FirstMonster = 20_000_000;

    /// <summary>By kind of creature, then by its own number.</summary>
    public IDictionary<uint, Data.MonsterItem> Monsters => monsters.Of(this).List;

    /// <summary>Everything the player has ever had; true once the page was opened and its gift taken.</summary>
    public IDictionary<uint, bool> Handbook => handbook.Of(this).SignData_;

    /// <summary>Sets down what the game has set down. Creatures walk about, everything else stands on its cell.</summary>
    public void Place(Network.ObjectInfo? placed)
    {
        if (placed?.Object is not { Id: > 0 } entity) return;
        if (World.Tables.Get<MapObjectTableData>((int)entity.Id) is not { } row) throw new InvalidDataException($"There is no object {entity.Id}");
        if (row.detachGrid) AddMonster(entity.Id, entity.OnlyId);
        else
        {
            // The game takes the tap count of some from a fixed sequence as they appear.
            if (World.Tables.Get<TapEventTableData>((int)entity.Id) is { fixedClickTimes: true })
                Repeat(0, roller => roller.GetFixedOutputTableDataResult((int)entity.Id));
            Board.Put(placed.Coordinate.Coordinate, Tidy(entity));
            Discover(entity.Id);
        }
    }

    public void Place(IEnumerable<Network.ObjectInfo> placed)
    {
        foreach (Network.ObjectInfo info in placed) Place(info);
    }

    /// <summary>Creatures that the game has created, with the action points that they brought.</summary>
    public void Add(IEnumerable<Data.AddSingleMonster> added)
    {
        foreach (Data.AddSingleMonster one in added)
        {
            AddMonster(one.Monster.MonsterId, one.Monster.Attribute.OnlyId);
            Change(Data.Variable.Ap, (int)Math.Min(one.AddAp, int.MaxValue));
        }
    }

    public void AddMonster(uint id, uint onlyId)
    {
        if (World.Tables.Get<MonsterTableData>((int)id) is null) return;
        if (!Monsters.TryGetValue(id, out Data.MonsterItem? kind)) Monsters[id] = kind = new Data.MonsterItem();
        kind.List[onlyId] = new Data.MonsterAttribute { OnlyId = onlyId };
        Discover(id);
    }

    public void RemoveMonster(uint id, uint onlyId)
    {
        Base.Dismiss(onlyId);
        if (!Monsters.TryGetValue(id, out Data.MonsterItem? kind) || !kind.List.Remove(onlyId))
            World.Fault($"Player {Id} has no creature {id} with number {onlyId} to lose.");
        else if (kind.List.Count == 0) Monsters.Remove(id);
    }

    /// <summary>What the game granted by itself, wherever it found room for it.</summary>
    public void Gain(Network.ClientAddRewardData? reward)
    {
        if (reward is null) return;
        Gain(reward.Material);
        Place(reward.Object);
        Add(reward.Monster);
        AddBall(reward.AirStorage);
    }

    /// <summary>Whether something is on offer that the handbook lets appear with one object and disappear with another.</summary>
    public bool IsOffered(int from, int until) => (from == 0 || Handbook.ContainsKey((uint)from)) && (until == 0 || !Handbook.ContainsKey((uint)until));

    /// <summary>A purchase in any of the village's shops.</summary>
    public void PayAndPlace(Network.ShopBuyItemEvent purchase)
    {
        Pay(purchase.Supplies);
        PayDiamonds(purchase.DiamondReplaceCount);
        Gain(purchase.Add, capped: true);
        Place(purchase.Object);
        if (purchase.MonsterItem is { } creature) Add([creature]);
    }

    /// <summary>A trophy ball, or more for one that floats already.</summary>
    public void AddBall(Data.AirStorageItem? added)
    {
        if (added is not { List.Count: > 0 }) return;
        if (!Balls.TryGetValue(added.OnlyId, out Data.AirStorageItem? ball)) Balls[added.OnlyId] = ball = new Data.AirStorageItem { OnlyId = added.OnlyId };
        foreach ((uint id, uint count) in added.List) Stack(ball.List, id, count);
    }

    /// <summary>Grants a reward of the server's own; the game is told where everything went.</summary>
    public Data.RewardData Grant(IEnumerable<Article> articles)
    {
        Data.RewardData reward = new();
        Data.AirStorageItem ball = new() { OnlyId = Math.Max(FirstServerBall, Balls.Keys.DefaultIfEmpty().Max() + 1) };
        foreach (Article article in articles)
        {
            if (article.count <= 0) continue;
            if (IsSupply((uint)article.id))
            {
                reward.MaterialMap.TryGetValue((uint)article.id, out int sum);
                reward.MaterialMap[(uint)article.id] = sum + article.count;
                Change((Data.Variable)article.id, article.count);
            }
            else Stack(ball.List, (uint)article.id, (uint)article.count);
        }

        if (ball.List.Count > 0)
        {
            AddBall(ball);
            reward.AirStorage = ball;
        }

        return reward;
    }

    /// <summary>A first time fills a page of the handbook and teaches something.</summary>
    public void Discover(uint id)
    {
        if (!World.Handbook.Contains((int)id) || !Handbook.TryAdd(id, false)) return;
        Change(Data.Variable.Exp, World.Tables.Need<MapObjectTableData>((int)id).handBookExp);
        // The bag comes with the first thing that fills it.
        if (Material.WarehouseLevel == 0 && World.Tables.Get<BackpackTableData>(1)?.unlockID?.Contains((int)id) == true) Material.WarehouseLevel = 1;
    }

    /// <summary>An object as the tables describe it, fresh.</summary>
    public Data.MapObjectData NewObject(int id, Config.Coordinate cell, uint onlyId = 0)
    {
        DesignTables tables = World.Tables;
        var row = tables.Need<MapObjectTableData>(id);
        Data.MapObjectData entity = new()
        {
            Id = (uint)id,
            OnlyId = onlyId,
            Status = row.initLock ? Data.MapObjectStatus.Locked : Data.MapObjectStatus.Normal,
            Extend = new Data.ExtendData(),
        };
        if (tables.Get<TapEventTableData>(id) is { } tap) entity.Tap = new Data.TapData { Count = World.Draw(tap.clickTimes) };
        if (tables.Get<HarvestEventTableData>(id) is { } harvest)
        {
            MapRuinsTableData? place = row.objectIdentification == (int)Config.ObjectIdentification.MergeSceneRuins
                ? tables.Get<MapRuinsTableData>((int)(cell.X * 1000 + cell.Y)) : null;
            entity.Collect = new Data.CollectData { Count = place?.item ?? harvest.count };
        }

        return Tidy(entity);
    }

    public static void Stack(IDictionary<uint, uint> stock, uint id, uint count) => stock[id] = stock.TryGetValue(id, out uint held) ? held + count : count;

    /// <summary>What found no room stays with the object that gave it.</summary>
    public static void Store(Data.MapObjectData holder, Data.MapData? leftovers)
    {
        foreach ((uint id, uint count) in leftovers?.Data ?? []) Stack((holder.Stock ??= new Data.MapData()).Data, id, count);
    }

    /// <summary>Fills in what games leave out and brings times to one unit.</summary>
    Data.MapObjectData Tidy(Data.MapObjectData entity)
    {
        int id = (int)entity.Id;
        entity.Extend ??= new Data.ExtendData();
        if (entity.Tap is { } tap) tap.Time = Seconds(tap.Time);
        if (entity.DieOut is null && World.Tables.Get<NaturalDeathTableData>(id) is { } life)
            entity.DieOut = new Data.DieOutData { Time = OnlineSeconds + World.Draw(life.liveTime) };
        // A fresh miracle starts to charge when it is placed.
        if (entity.Extend.LastReceiveTime == 0 && World.Tables.Get<TimeEventTableData>(id) is not null) entity.Extend.LastReceiveTime = World.NowMilliseconds;
        return entity;
    }

    /// <summary>Some games count in milliseconds.</summary>
    public static long Seconds(long time) => time > 100_000_000_000 ? time / 1000 : time;
}
