using static Data.Variable;

namespace Ravok.Content;

/// <summary>
/// Plays a village the way a friendly, unhurried person does: two hours on the first evening, then a quarter of an hour a few times a day.
/// Of battles and tasks he takes only what every day gives away, and he builds no base, so a real player gets on faster.
/// </summary>
public sealed class SimulatedPlayer
{
    /// <summary>The climb that the numbers are tuned for.</summary>
    public const int GoalLevel = 20;

    /// <summary>
    /// After a day and a half of visits without a new object, land or level people stop coming back. He may wait so long only because towers,
    /// traps and ranks, which bring others something new in between, are beyond him.
    /// </summary>
    const double patience = 90 * 60;

    const int day = 86400;
    const int breather = 30;
    const int firstWood = 100501;
    const int goldMine = 470101;

    static readonly int[] visits = [8 * 3600, 12 * 3600, 17 * 3600, 21 * 3600];

    readonly SimulatedVillage village;
    readonly Dictionary<int, (int Taps, double ReadyAt)> resting = [];
    readonly Dictionary<int, int> bought = [];
    int mine = goldMine;
    double now, recovered, collected, lastNews;

    public SimulatedPlayer(SimulatedVillage village)
    {
        this.village = village;
        village.News = what =>
        {
            if (village.Level <= GoalLevel && Played - lastNews > LongestWait.Seconds) LongestWait = (Played - lastNews, what, village.Level);
            lastNews = Played;
            if (what.StartsWith("level ", StringComparison.Ordinal)) Levels.Add((village.Level, Played, now));
        };
    }

    /// <summary>Seconds at the game.</summary>
    public double Played { get; private set; }

    /// <summary>The longest time at the game without anything new, and what ended it.</summary>
    public (double Seconds, string Until, int Level) LongestWait { get; private set; }

    public bool IsHappy => village.Level >= GoalLevel && LongestWait.Seconds <= patience;

    public List<(int Level, double Played, double Since)> Levels { get; } = [];

    public void PlayDay(int number)
    {
        bought.Clear();
        if (number > 1) TakeDailyGifts(number);
        if (number == 1) Visit(7200);
        else
            foreach (int start in visits)
            {
                now = Math.Max(now, (number - 1) * day + start);
                Visit(900);
            }
    }

    /// <summary>The daily tasks, the sign-in, the lowest reward for stars, and what the shops give for nothing.</summary>
    void TakeDailyGifts(int number)
    {
        DesignTables tables = village.Tables;
        IReadOnlyList<HotSignInTableData> week = tables.All<HotSignInTableData>();
        Article[] gifts =
        [
            .. tables.All<DailyTaskTableData>().SelectMany(task => task.reward), .. week[(number - 1) % week.Count].reward,
            .. tables.All<RankTableData>()[0].starAward,
            .. tables.All<ShopTableData>().Where(row => row.price == 0 && row.unlockLevel <= village.Level).Select(row => row.index),
        ];
        foreach (Article gift in gifts) village.Add(gift.id, gift.count, "daily gifts");
        foreach (StrengthPurchaseTableData snack in tables.All<StrengthPurchaseTableData>().Where(row => row.cost == 0 && row.unlockLevel <= village.Level))
            village.Change((int)Ap, snack.outputStrength, "daily gifts");
    }

    void Visit(double seconds)
    {
        double end = now + seconds;
        Recover();
        CollectMine();
        while (now < end)
        {
            if (!Act()) now += breather;
            Recover();
        }
    }

    /// <summary>The next thing that a player would do, best first; false when only waiting is left.</summary>
    bool Act()
    {
        var tables = village.Tables;
        if (village.OpenLand() || village.UpgradeCamp()) return Spend(8);

        foreach ((int id, int count) in village.Things)
        {
            if (!village.CanMerge(id)) continue;
            village.Merge(id, count >= 5 ? 5 : 3);
            return Spend(count >= 5 ? 10 : 7);
        }

        if (BreakThrough()) return Spend(5);

        foreach (int id in village.Things.Keys)
        {
            if (id / 100 == firstWood / 100 || tables.Get<TapEventTableData>(id) is not { cost: null } row) continue;
            if (row.goldLimitRatio > 0 && village.Have((int)Money) >= village.GoldCeiling) continue;
            if (row.isDestroy)
            {
                // gold and dew grow by merging: only what cannot merge now is used up
                village.Take(id);
                for (int taps = Math.Max(1, (int)(row.clickTimes?.min ?? 1)); taps > 0; taps--) village.Tap(id);
                return Spend(4);
            }

            int stock = (int)row.clickTimes!.min * village.Things[id];
            (int left, double readyAt) = resting.GetValueOrDefault(id, (stock, 0));
            if (now < readyAt || village.FreeCells < 4) continue;
            village.Tap(id);
            resting[id] = --left > 0 ? (left, 0) : (stock, now + row.cooldown!.min);
            return Spend(4);
        }

        foreach (int id in village.Things.Keys)
            if (id % 100 > (id / 100 == firstWood / 100 ? 2 : 0) && village.Feed(id)) return Spend(5);

        if (BuyEgg()) return Spend(6);
        if (village.DrawInRaffle()) return Spend(5);

        if (village.FreeCells < 6) return Sell() && Spend(4);

        if (village.Have((int)Ap) < tables.Constant(Config.Define.Ap805)) return false;
        SimulatedVillage.Place? place = village.Places.Where(place => place.ReadyAt <= now)
            .OrderByDescending(place => place.IsLesson)
            .ThenByDescending(place => tables.Need<MapObjectTableData>(place.Id).objectIdentification == MapObjectIndex.GreatRuinIdentification)
            .ThenByDescending(place => tables.Need<HarvestEventTableData>(place.Id).exhaustionDestroy)
            .FirstOrDefault();
        if (place is null) return false;
        village.Gather(place, now);
        return Spend(6);
    }

    bool BreakThrough()
    {
        foreach (MonsterBreakthroughTableData row in village.Tables.All<MonsterBreakthroughTableData>())
        {
            if (!village.Has(row.id, row.needCreatureNumber) || row.consumeResource.Any(cost => village.Have(cost.id) < cost.count)) continue;
            foreach (Article cost in row.consumeResource) village.Change(cost.id, -cost.count, "breakthrough");
            village.Take(row.id, row.needCreatureNumber);
            village.Add(row.targetMonster, row.targetMonstereNumber);
            return true;
        }

        return false;
    }

    /// <summary>Eggs for gold, cheapest first; only small change goes while the gold is saved for the base camp.</summary>
    bool BuyEgg()
    {
        int purse = village.SavesForCamp ? village.Have((int)Money) / 20 : village.Have((int)Money);
        ShopTableData? best = null;
        int bestPrice = int.MaxValue;
        foreach (ShopTableData row in village.Tables.All<ShopTableData>())
        {
            if (row.type != 2 || row.currency != (int)Money || row.price == 0 || village.Level < row.unlockLevel) continue;
            if (village.Tables.Get<MapObjectTableData>(row.index.id) is not { group: (int)MapobjectGroupEnum.Monster }) continue;
            int times = bought.GetValueOrDefault(row.id), price = Math.Min(row.priceLimit, row.price + row.costIncrease * times);
            if (times >= row.buyLimit || price > purse || price >= bestPrice) continue;
            (best, bestPrice) = (row, price);
        }

        if (best is null) return false;
        bought[best.id] = bought.GetValueOrDefault(best.id) + 1;
        village.Change((int)Money, -bestPrice, "eggs");
        village.Add(best.index.id);
        return true;
    }

    /// <summary>Makes room: the humblest thing that may be sold goes.</summary>
    bool Sell()
    {
        foreach (int id in village.Things.Keys.OrderBy(id => id % 100))
        {
            if (village.Tables.Need<MapObjectTableData>(id) is not { canSale: true } row) continue;
            village.Take(id);
            village.Change((int)Money, row.salePrice, "sales");
            return true;
        }

        return false;
    }

    void Recover()
    {
        var row = village.Tables.Need<RoleLevelTableData>(village.Level);
        int points = (int)((now - recovered) / row.strengthRecoveryTime);
        if (points <= 0) return;
        recovered += points * (double)row.strengthRecoveryTime;
        int room = Math.Max(0, row.maxStrength - village.Have((int)Ap));
        village.Change((int)Ap, Math.Min(points, room), "rest");
    }

    /// <summary>The gold mine of the defence base, upgraded whenever power allows: its upgrades are free.</summary>
    void CollectMine()
    {
        if (village.Level < village.Tables.Constant(Config.Define.Defense1013)) return;
        while (village.Tables.Need<DefendItemUpgradeTableData>(mine) is { targetItem: > 0 } row && village.CreaturePower >= row.monsterPower)
        {
            mine = row.targetItem;
            village.News?.Invoke($"gold mine {mine % 100}");
        }

        // It holds one charge, however long he was away.
        var yield = village.Tables.Need<TimeEventTableData>(mine);
        if (now - collected < yield.chargeTime) return;
        collected = now;
        village.Change((int)Money, (int)yield.outputCount!.max, "gold mine");
    }

    bool Spend(double seconds)
    {
        now += seconds;
        Played += seconds;
        return true;
    }
}
