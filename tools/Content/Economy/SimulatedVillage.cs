/*
 * Keeps what a player owns in Supplies, Things and Places, and offers the moves that
 * SimulatedPlayer chooses from. Objects come in through Add, which sorts them into Places or
 * Things and passes currencies on to Change; a first find also brings experience through Learn,
 * whose level rewards go to Change again. Each draw takes a new seed from flow, so the same
 * content, luck and moves give the same village. There is no clock here: the caller passes the
 * time.
 */
using System.Text.Json;
using static Data.Variable;

namespace Ravok.Content;

/// <summary>A village without a screen: it keeps what a player owns and changes it by the game's own rules.</summary>
public sealed class SimulatedVillage : IOutputProgress
{
    const int tutorialRuin = 300101;
    const int baseCamp = 400100;
    const int specialBall = 600102;

    readonly LootBook book;
    readonly MapObjectIndex objects;
    readonly Dictionary<int, int> fixedOutputIndex = [];
    readonly Dictionary<(int X, int Y), int> layout;
    /// <summary>
    /// Ids found at any time; none is removed when the object is merged or used up.
    /// </summary>
    readonly HashSet<int> handbook = [];
    /// <summary>
    /// Feeding progress by id / 100, so objects that differ only in the last two digits share it.
    /// </summary>
    readonly Dictionary<int, int> eaten = [];
    LevelState level = new(1, 0);
    long flow;
    int cells;

    /// <param name="luck">another number, other draws</param>
    public SimulatedVillage(ContentFolder content, long luck = 0)
    {
        Tables = new TableFiles(content.Source).Tables;
        layout = Layout(Path.Combine(content.Source, "maps", "Base_Camp.json"));
        flow = luck * 1_000_000;
        book = new LootBook(Tables);
        objects = new MapObjectIndex(Tables.All<MapObjectTableData>());
        Land = Tables.All<MapUnlockTableData>()[0].id;
        // Comes after Tables and layout, which it reads. News is not set yet, so the first things
        // enter the handbook unannounced.
        Reveal(Tables.Need<MapUnlockTableData>(Land));
        // Set, not added, after the first finds: the start is exactly full stamina and 500 gold,
        // without an entry in Ledger.
        Supplies[(int)Ap] = Tables.Need<RoleLevelTableData>(1).maxStrength;
        Supplies[(int)Money] = 500;
    }

    public DesignTables Tables { get; }

    public int Level => level.Level;

    public int Land { get; private set; }

    public int CampLevel { get; private set; } = 1;

    /// <summary>Currencies by their number.</summary>
    public Dictionary<int, int> Supplies { get; } = [];

    /// <summary>What came in and went out, by currency and reason.</summary>
    public Dictionary<(int Currency, string Reason), long> Ledger { get; } = [];

    /// <summary>Things on the board and creatures, by id.</summary>
    public SortedDictionary<int, int> Things { get; } = [];

    /// <summary>Places to gather at: harvests left and when they return.</summary>
    public List<Place> Places { get; } = [];

    /// <summary>Told of every first time: an object found, a land opened, a level reached.</summary>
    public Action<string>? News { get; set; }

    public int GoldCeiling => Tables.Need<HouseTableData>(baseCamp + CampLevel).goldLimit;

    public int CreaturePower => Things.Sum(thing => Tables.Get<MonsterTableData>(thing.Key) is { } row ? row.monsterPower * thing.Value : 0);

    public int FreeCells => cells - Places.Sum(place => Size(place.Id)) - Things.Sum(thing => Size(thing.Key) * thing.Value);

    bool IOutputProgress.IsUnlocked(int objectId) => handbook.Contains(objectId);

    bool IOutputProgress.MapIsUnlock(int mapId) => Land >= mapId;

    public int Have(int currency) => Supplies.GetValueOrDefault(currency);

    /// <summary>
    /// A negative count spends. The balance is not checked here, so callers compare it with the
    /// price first. Experience goes to Learn and enters neither Supplies nor Ledger.
    /// </summary>
    public void Change(int currency, int count, string reason)
    {
        if (currency == (int)Exp)
        {
            Learn(count);
            return;
        }

        // Gold above the ceiling is lost: with 900 of 1000, a gain of 300 adds 100, also in
        // Ledger. The inner Max keeps a gain from shrinking a purse that is already over.
        if (currency == (int)Money && count > 0) count = Math.Min(count, Math.Max(0, GoldCeiling - Have(currency)));
        Supplies[currency] = Have(currency) + count;
        Ledger[(currency, reason)] = Ledger.GetValueOrDefault((currency, reason)) + count;
    }

    public void Learn(int exp)
    {
        int before = Level;
        // Stored before the rewards are given, because experience among them would come back here
        // through Change. One gain may pass several levels, so LevelRewards gets both ends.
        level = LevelRules.AddExp(Tables, level, exp);
        if (Level == before) return;
        foreach (Article reward in LevelRules.LevelRewards(Tables, before, Level)) Change(reward.id, reward.count, "new levels");
        News?.Invoke($"level {Level}");
    }

    public void Add(int id, int count = 1, string reason = "found")
    {
        if (id < 1000)
        {
            Change(id, count, reason);
            return;
        }

        if (id == specialBall) return; // sold for diamonds only
        var row = Tables.Need<MapObjectTableData>(id);
        // True only the first time, so experience and gifts come once per id, not per piece.
        if (handbook.Add(id))
        {
            News?.Invoke(row.standbyName!);
            Learn(row.handBookExp);
            foreach (Article gift in row.handBookEnergy ?? []) Change(gift.id, gift.count, "handbook");
        }

        // What can be harvested becomes one Place per piece, since each has its own harvests left
        // and waiting time; other things are only counted.
        if (Tables.Get<HarvestEventTableData>(id) is { } harvest)
            for (int i = 0; i < count; i++) Places.Add(new Place(id, harvest.count));
        else Things[id] = Things.GetValueOrDefault(id) + count;
    }

    public void Take(int id, int count = 1)
    {
        // The id must be there, or the lookup throws. Taking 3 of 5 leaves 2; taking 3 of 3
        // removes the key.
        if (Things[id] > count) Things[id] -= count;
        else Things.Remove(id);
    }

    /// <summary>
    /// Besides too few pieces, two cases refuse: a result that has a growth row and was found
    /// before, and a great ruin that was found before.
    /// </summary>
    public bool CanMerge(int id) =>
        Tables.Get<MergeEventTableData>(id) is { } row && Has(id, MergeRules.NeedCount)
        && !(Tables.Get<ItemUpgradeTableData>(row.targetId) is not null && handbook.Contains(row.targetId))
        && !(objects.GreatRuin(id / 100) is var great and > 0 && great == row.targetId && handbook.Contains(great));

    public bool Has(int id, int count = 1) => Things.GetValueOrDefault(id) >= count;

    public void Merge(int id, int count)
    {
        var row = Tables.Need<MapObjectTableData>(id);
        Take(id, count);
        foreach (Article output in Roll().MergeOutput(id, MergeRules.Outputs(count))) Add(output.id, output.count);
        bool creature = row.group == (int)MapobjectGroupEnum.Monster;
        Learn(creature ? MergeRules.MonsterExperience(Tables, row.level, count) : MergeRules.Experience(Tables, row.level, count));
        // Comes after the outputs are added, so pieces left over from this merge are converted
        // too.
        if (objects.GreatRuin(id / 100) == id + 1) ConvertScraps(id / 100);
    }

    /// <summary>For a ticket, or the diamonds that buy one.</summary>
    public bool DrawInRaffle()
    {
        (int currency, int price) = Have((int)LotteryTicket) > 0 ? ((int)LotteryTicket, 1) : ((int)Diamond, Tables.Constant(Config.Define.Lottery1703));
        if (Level < Tables.Constant(Config.Define.Lottery1706) || Have(currency) < price) return false;
        Change(currency, -price, "raffle");
        List<(MonsterTableData Monster, float Chance)> odds = RaffleOdds.Chances(Tables, 0);
        // A point on the line of all chances: with chances 1 and 3 and a point of 2.5, the first
        // leaves 1.5 and the second goes below 0 and wins. The last prize covers rounding.
        float left = new Random((int)++flow).NextSingle() * odds.Sum(prize => prize.Chance);
        Add(odds.FirstOrDefault(prize => (left -= prize.Chance) < 0, odds[^1]).Monster.id);
        return true;
    }

    public void Tap(int id)
    {
        foreach (Article output in Roll().TapEventTableData_ClickOutput(id))
            Add(output.id, output.count, Tables.Need<MapObjectTableData>(id).standbyName!);
    }

    public void Gather(Place place, double now)
    {
        var row = Tables.Need<HarvestEventTableData>(place.Id);
        Change((int)Ap, -Tables.Constant(Config.Define.Ap805), "gathering");
        (List<Article> output, int left) = Roll().NormalCollectOutput(place.Id, place.Left);
        foreach (Article article in output) Add(article.id, article.count, "gathering");
        // Until the last harvest there is no wait. Then the place either goes for good, perhaps
        // leaving another object, or fills up again and rests for chargeTime.
        if (--place.Left > 0) return;
        if (row.exhaustionDestroy)
        {
            Places.Remove(place);
            if (left > 0) Add(left);
        }
        else
        {
            place.ReadyAt = now + row.chargeTime;
            place.Left = row.count;
        }
    }

    /// <summary>Feeds one thing to the first object that eats it and can still grow.</summary>
    public bool Feed(int food)
    {
        foreach (ItemUpgradeTableData row in Tables.All<ItemUpgradeTableData>())
        {
            if (row.targetItem == 0 || Array.Find(row.consumable!, article => article.id == food) is not { } meal) continue;
            // The eater may stand in either list, depending on whether it can be harvested.
            if (!Has(row.id) && Places.Find(place => place.Id == row.id) is null) continue;

            Take(food);
            if (Array.Find(row.consumablGetStrength ?? [], article => article.id == food) is { } energy) Change((int)Ap, energy.count, "feeding the nest");
            int progress = eaten[row.id / 100] = eaten.GetValueOrDefault(row.id / 100) + meal.count;
            if (progress < row.targetProgress) return true;

            // The surplus is kept: 8 eaten plus a meal of 5 with a target of 10 leaves 3. One meal
            // brings one growth at most.
            eaten[row.id / 100] = progress - row.targetProgress;
            if (Has(row.id)) Take(row.id);
            else Places.RemoveAll(place => place.Id == row.id);
            Add(row.targetItem);
            foreach (Article reward in Tables.Get<ItemUpgradeTableData>(row.targetItem)?.miracleLevelReward ?? []) Add(reward.id, reward.count, "growth");
            return true;
        }

        return false;
    }

    /// <summary>Opens the next forest block when the creatures are strong enough.</summary>
    public bool OpenLand()
    {
        if (Tables.Get<MapUnlockTableData>(Land + 1) is not { } next || next.notPutIn || CreaturePower < next.monsterPower) return false;
        Land++;
        News?.Invoke($"land {Land}");
        Reveal(next);
        return true;
    }

    /// <summary>The creatures are strong enough for the next base camp, and only its price is missing.</summary>
    public bool SavesForCamp => Camp is { targetItem: > 0 } row && CreaturePower >= row.monsterPower;

    /// <summary>
    /// The row of the present level holds the power and price of the step to the next: 400101 at
    /// level 1.
    /// </summary>
    DefendItemUpgradeTableData Camp => Tables.Need<DefendItemUpgradeTableData>(baseCamp + CampLevel);

    public bool UpgradeCamp()
    {
        DefendItemUpgradeTableData row = Camp;
        if (!SavesForCamp || Have(row.resources!.id) < row.resources.count) return false;
        Change(row.resources.id, -row.resources.count, "base camp");
        CampLevel++;
        return true;
    }

    static Dictionary<(int X, int Y), int> Layout(string file)
    {
        using JsonDocument document = JsonDocument.Parse(File.ReadAllText(file));
        return document.RootElement.GetProperty("dataList").EnumerateArray()
            .Where(cell => cell.TryGetProperty("entity", out _))
            .ToDictionary(cell => (cell.GetProperty("x").GetInt32(), cell.GetProperty("y").GetInt32()), cell => cell.GetProperty("entity").GetInt32());
    }

    void Reveal(MapUnlockTableData block)
    {
        int[] area = block.area!;
        // The area lists x and y in turn, so [3, 4, 3, 5] is two cells; cells with nothing in
        // layout only add room.
        cells += area.Length / 2;
        for (int i = 0; i < area.Length; i += 2)
            if (layout.TryGetValue((area[i], area[i + 1]), out int id)) Add(id);
    }

    /// <summary>When a great ruin is found, what is left of its scraps turns into pieces of a miracle.</summary>
    void ConvertScraps(int type)
    {
        int into = Tables.Need<LootConvertTableData>(type).convertItem;
        // Copied first, because Take and Add change Things during the loop. The last two digits
        // stay: with a convertItem of 7001, 300103 becomes 700103.
        foreach ((int id, int count) in Things.Where(thing => thing.Key / 100 == type).ToArray())
        {
            Take(id, count);
            Add(into * 100 + id % 100, count);
        }
    }

    int Size(int id) => Tables.Need<MapObjectTableData>(id) is { detachGrid: false, area: [var width, var height] } ? width * height : 0;

    LootRoller Roll() => new(book, this, GoRandom.Random.New(flow += 2), fixedOutputIndex) { GoldCeiling = GoldCeiling, PlayerLevel = Level };

    /// <summary>
    /// A class, so that places of one id are told apart by reference when Gather removes one.
    /// </summary>
    public sealed class Place(int id, int left)
    {
        public int Id { get; } = id;

        public int Left { get; set; } = left;

        public double ReadyAt { get; set; }

        public bool IsLesson => Id == tutorialRuin;
    }
}
