namespace Ravok.Rules;

/// <summary>Makes defence bases that a thoughtful player could own and might have built. The same seed gives the same base.</summary>
/// <param name="layout">The defence board, whose ruins are the buildings that there are to mend.</param>
public sealed partial class BaseMaker(DesignTables tables, MapRawData layout)
{
    const int Obstacle = 4401, FirstBoughtId = 9001;

    /// <summary>A sentry has at most this part of its owner's power.</summary>
    const int SentryShare = 25;

    /// <summary>By about this factor power grows from one upgrade to the next.</summary>
    const float PowerPerStep = 2.2f;

    /// <param name="power">Of all the owner's creatures: see <see cref="Strength"/>.</param>
    /// <param name="style">Left out, the seed decides.</param>
    public Data.DefensiveData Make(int power, long seed, BaseStyle? style = null)
    {
        Luck luck = new(seed);
        BaseStyle habit = luck.Pick(Enum.GetValues<BaseStyle>());
        List<DefensiveUnlockTableData> areas = [.. tables.All<DefensiveUnlockTableData>().TakeWhile(area => area.monsterPower <= Math.Max(0, power))];
        List<Point> land = [.. areas.SelectMany(area => area.area.Chunk(2)).Select(cell => new Point(cell[0], cell[1]))];
        Data.DefensiveData defence = new()
        {
            GridData = new() { Size = new() { Width = (uint)layout.width, Height = (uint)layout.height }, UnlockFoggyId = (uint)areas[^1].id },
            BuildingData = new(),
            BattleArray = new(),
            Shop = new(),
        };
        foreach (Point cell in land) defence.GridData.GridMap[StoredBase.KeyOf(cell)] = new Data.Grid();

        List<StoredObject> owned = Mend([.. land], power, luck);
        owned.AddRange(Buy(defence.Shop, owned.Find(thing => thing.Kind == CombatUnitEnum.Shop)?.Row, power, luck));
        BasePlot plot = new(tables, land);
        LayOut(plot, owned, style ?? habit, luck);
        foreach (StoredObject thing in plot.Placed)
        {
            defence.GridData.GridMap[StoredBase.KeyOf(thing.Cell)] = new Data.Grid { Id = (uint)thing.Id, OnlyId = (uint)thing.OnlyId };
            defence.BuildingData.BuildingMap[(uint)thing.OnlyId] = Fill(thing, power, luck);
        }

        return defence;
    }

    List<StoredObject> Mend(HashSet<Point> land, int power, Luck luck) =>
    [
        .. from cell in layout.dataList
        where cell.HasEntity && cell.entity / 100 != Obstacle && land.Contains(new Point(cell.x, cell.y))
        select new StoredObject(Upgrade(cell.entity / 100 * 100 + 1, power, luck), cell.od, Point.zero),
    ];

    /// <summary>Most of what the shop would sell.</summary>
    List<StoredObject> Buy(Data.DefensiveShop purchases, MapObjectTableData? shop, int power, Luck luck)
    {
        List<StoredObject> bought = [];
        foreach (DefensiveShopTableData goods in tables.All<DefensiveShopTableData>())
        {
            if (shop is null || goods.unlockShopId > shop.id) continue;
            int limit = goods.buildLimit.Find(entry => entry.id == shop.level)?.count ?? 0, count = luck.Whole((limit + 1) / 2, limit);
            if (count > 0) purchases.PurchaseData[(uint)goods.id] = (uint)count;
            while (count-- > 0) bought.Add(new StoredObject(Upgrade(goods.objectId.id, power, luck), FirstBoughtId + bought.Count, Point.zero));
        }

        return bought;
    }

    /// <summary>As high as the power allows. The gold for the last step comes slowly: all have taken it only when the next is in reach.</summary>
    MapObjectTableData Upgrade(int id, int power, Luck luck)
    {
        (int before, float allowedAt) = (id, 1);
        while (Step(id) is { } step && step.monsterPower <= power) (before, id, allowedAt) = (id, step.targetItem, step.monsterPower);
        float nextAt = Step(id)?.monsterPower ?? allowedAt * PowerPerStep;
        return tables.Need<MapObjectTableData>(luck.Between(allowedAt, nextAt) <= power ? id : before);

        DefendItemUpgradeTableData? Step(int from) => tables.Get<DefendItemUpgradeTableData>(from) is { targetItem: > 0 } step ? step : null;
    }

    /// <summary>Stock for a mine, charges for a trap, a creature for a sentry tower.</summary>
    Data.Building Fill(StoredObject thing, int power, Luck luck)
    {
        Data.Building state = new() { BuildingId = (uint)thing.Id, GridIndex = StoredBase.KeyOf(thing.Cell) };
        if (tables.Get<TimeEventTableData>(thing.Id) is { resourcesOutput: (int)Data.Variable.Money, outputCount: { } full })
            state.Count = (uint)(full.max * luck.Between(0.4f, 1));
        if (tables.Get<TrapTableData>(thing.Id) is { resetCost: not null }) state.Count = (uint)luck.Whole(1, tables.Constant(Config.Define.Defense1014));
        if (thing.Kind == CombatUnitEnum.Sentry && Strength.CreaturesUpTo(tables, power / SentryShare) is { Count: > 0 } able)
            state.SentryMonster = new Data.SentryMonsterItem { Id = (uint)luck.Pick(able).id };
        return state;
    }
}
