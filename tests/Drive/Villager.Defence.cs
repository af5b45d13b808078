using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.Drive;

sealed partial class Villager
{
    /// <summary>While the camp waits for nothing but gold, he saves most of it.</summary>
    static int SpareGold => PriceOfCamp is null ? Gold : Gold / 4;

    /// <summary>Null unless the next camp waits for nothing but gold.</summary>
    static int? PriceOfCamp => Chronicle.Buildings.Where(building => building.IsBaseCamp).Select(PriceOfNext).FirstOrDefault();

    /// <summary>Empties the mines, opens land, builds, and sees to guards, traps and the guild.</summary>
    void TendBase()
    {
        if (!Press("BaseCampUI/defensiveEntranceButton")) return;
        for (int waits = 0; waits < 600 && (FollowGuide() is not null || UIMgr.CurrentUI is not DefensiveSceneUICtrl && StepBack() is not null); waits++)
            Pass(0.5f);
        Pass(2);
        if (!BackTo("DefensiveSceneUI")) return;

        foreach (MapObject mine in Things.Where(thing => thing.Data is { IsResourceMine: true, CanGainFixedOutPut: true }).ToList())
        {
            Show(mine.StaticPos.x, mine.StaticPos.y);
            Pass(0.3f);
            if (Press(mine.OutputReceiveItem.receiveButton.Object)) diary.Did("empty a mine");
            BackTo("DefensiveSceneUI");
        }

        foreach (Action chore in (Action[])[JoinGuild, AskGuild, WidenBase, Build, DrawIn, PostGuards, BuyTrap, RefillTrap])
            if (BackTo("DefensiveSceneUI")) chore();
        diary.Look();
    }

    void WidenBase()
    {
        if (DefensiveSceneModel.GetCurrentDefensiveForest() is not [int next, ..]) return;
        DefensiveUnlockTableData area = TableDataMgr.GetSingleDefensiveUnlockTableData(next)!;
        if (area.monsterPower > MyMonsterModel.monsterPower) return;
        Show(area.barPos[0], area.barPos[1]);
        if (!Press("FightSeallockTipComponent/unLockStateButton")) return;
        diary.Did("widen the base");
        Pass(4);
    }

    /// <summary>
    /// The camp as soon as he can pay for it; then ruins, mines and towers for half of his gold, and the cheapest of the rest, as far as they leave
    /// him most of it.
    /// </summary>
    void Build()
    {
        const int mostAtOnce = 12;
        int built = 0;
        foreach (MapObject building in Things.Where(thing => PriceOfNext(thing.Data) is not null)
            .OrderBy(thing => !thing.Data.IsBaseCamp).ThenBy(thing => !IsUrgent(thing.Data)).ThenBy(thing => !IsTower(thing.Data))
            .ThenBy(thing => PriceOfNext(thing.Data)).ToList())
        {
            if (built == mostAtOnce || !BackTo("DefensiveSceneUI")) return;
            if (building.Data is not { } data || PriceOfNext(data) > BudgetFor(data)) continue;
            int id = data.Id;
            if (!Choose(building, data.IsRuins ? "repair" : "upgrade")) continue;
            string window = UIMgr.CurrentUI!.Name;
            if (!IsOnBoard && !((string[])["freeButton", "repairButton", "upgradeButton"]).Any(button => Press($"{window}/{button}"))) continue;
            Pass(1.5f);
            if (building.Data?.Id == id) continue;
            diary.Did("build in the base");
            built++;
        }

        // Half-way to the next camp he saves for nothing else.
        static int BudgetFor(MapObjectGameData building) =>
            building.IsBaseCamp ? Gold : PriceOfCamp <= 2 * Gold ? 0 : IsUrgent(building) || IsTower(building) ? Gold / 2 : SpareGold / 3;

        static bool IsUrgent(MapObjectGameData building) => building.IsRuins || building.IsResourceMine;
    }

    static bool IsTower(MapObjectGameData building) => building is { IsRuins: false, CombatUnitType: CombatUnitEnum.Tower };

    /// <summary>Towers that stand alone fall one by one: those farthest out go beside the camp.</summary>
    void DrawIn()
    {
        const int mostAtOnce = 3;
        if (Things.FirstOrDefault(thing => thing.Data.IsBaseCamp) is not { } camp) return;
        List<MapGrid> room = [];
        foreach (MapObject tower in Things.Where(thing => thing.CanDrag && IsTower(thing.Data))
            .OrderByDescending(thing => Distance(thing.StaticPos, camp.StaticPos)).Take(mostAtOnce).ToList())
        {
            if (!MapMgr.GetCanBePlaceGrids(camp.StaticPos, tower.Data.BasicTableData!, room)) return;
            Point place = room[0].Data.Point, home = tower.StaticPos;
            if (Distance(place, camp.StaticPos) + 1 >= Distance(home, camp.StaticPos) || !Drag(tower, place)) continue;
            Pass(1);
            if (tower.StaticPos != home) diary.Did("move a tower");
        }
    }

    /// <summary>The gold for its repair or its next level; null when it has none, or his creatures are too weak for it.</summary>
    static int? PriceOfNext(MapObjectGameData building) => building.IsWall ? null
        : building.IsRuins ? MapMgr.RepairCostOf(building).count
        : TableDataMgr.TryGetSingleDefendItemUpgradeTableData(building.Id, out DefendItemUpgradeTableData? row)
            && row is { targetItem: not 0, resources: { } price } && row.monsterPower <= MyMonsterModel.monsterPower ? price.count : null;

    void PostGuards()
    {
        if (!Choose(Things.FirstOrDefault(thing => thing.Data is { IsSentryTower: true, IsRuins: false, SentryTowerMountMonsterId: 0 }), "guard")) return;
        APScrollView? list = UIMgr.GetUI<TowerLineupUICtrl>(true)?.lineupSubinterface.scrollView;
        int guards = Guards();
        if (Press((list?.GetItem(guards) as BattleMonster)?.objectBox.Object) && Press("TowerLineupUI/okButton") && Guards() > guards)
            diary.Did("post a guard");

        static int Guards() => Things.Count(thing => thing.Data.SentryTowerMountMonsterId > 0);
    }

    /// <summary>One a visit, from small change, and a kind that he hasn't got before any other.</summary>
    void BuyTrap()
    {
        if (Things.FirstOrDefault(thing => thing.Data is { IsShop: true, IsRuins: false }) is not { } shop) return;
        int level = shop.Data.BasicTableData!.level;
        ShopBuildingData? wanted = ShopBuildingModel.dataList.Where(entry => entry.Price.count <= SpareGold / 5
            && entry.remainingCount < entry.defensiveShopTableData.buildLimit.Find(limit => limit.id == level)?.count).MinBy(entry => entry.remainingCount);
        if (wanted is null || !Choose(shop, "enter") || !Seek($"ShopBuildingUI/entry_{wanted.defensiveShopTableData.id}/goodsMessageButton")) return;
        if (Press("ShopBuildingTwoPageUI/confirmButton")) diary.Did("buy a trap");
    }

    /// <summary>One that has gone off, if he has its material.</summary>
    void RefillTrap()
    {
        if (Choose(Things.FirstOrDefault(thing => thing.Data is { remainCount: 0, TrapTableData.resetCost: { } cost } && Has(cost)), "refill"))
            diary.Did("refill a trap");
    }

    /// <summary>Taps a building, then a button of the bar that comes up.</summary>
    bool Choose(MapObject? building, string button)
    {
        if (building is null || !Touch(building)) return false;
        Pass(0.5f);
        return Press($"DefensiveSceneUI/{button}");
    }

    string? LeaveBase()
    {
        if (UIMgr.CurrentUI is not DefensiveSceneUICtrl) return null;
        // With something chosen, the bar of its actions lies over the way home.
        if (!Press("DefensiveSceneUI/baseCampEntranceButton")) Play(hands.ClickAt(new(8, 400)));
        Pass(2);
        return "go home";
    }
}
