/*
 * Shows a building's battle values in the shared panel, either as details or with what the next
 * level adds. Both OnShow overloads lead to Open, which lets ShowPage fill the common part, hides
 * the optional lines and then goes on to ShowTrap or ShowBuilding; these switch on the lines they
 * have values for. The next level's row is looked up by adding one to the id, and an id of 0
 * stands for no next level. CheckCost takes the place of the base panel's handling of the price
 * when the upgrade button is clicked.
 */
namespace Ravok.Game;

/// <summary>
/// A tower, trap, wall or house of the base: its values in battle. Opened with the building for details, with an array of it for the
/// upgrade.
/// </summary>
public sealed class DefensiveBuildingMsgUICtrl : BuildingPanel<DefensiveBuildingMsgUIView>
{
    const int TextNone = 213000017, TextRange = 213000018, TextOneTarget = 213000020, TextSeveralTargets = 213000021, TextTriggerRange = 213000116;
    const int TauntingTrap = 4205, HammerTrap = 4206, CharmingTrap = 4209, GuardingTrap = 4210, CalledTower = 4805;

    /// <summary>Of the damage against each kind of creature, the one that stands for all.</summary>
    const int ShownAttack = 5;

    /// <summary>Where a trap's skill names the tower that it calls up.</summary>
    const int CalledTowerValue = 2;

    public override void OnCreate()
    {
        base.OnCreate();
        view.conditionsValueText.LinkClicked += (id, _, _) => OnLinkSelection(id, view.iconTipTransform);
    }

    public override void OnShow(object? param1) => Open(param1, showUpgrade: false);

    public override void OnShow(object?[] param) => Open(param[0], showUpgrade: true);

    protected override void CheckCost(Article cost, Action<int> payable)
    {
        Data.Variable supply = (Data.Variable)cost.id;
        // A price in diamonds is answered at once, with 0 diamonds on top; another supply goes
        // through ComUtil, which gets Answer as its callback.
        if (supply == Data.Variable.Diamond) Answer(ComUtil.AreSuppliesSufficient(supply, cost.count), 0, 0);
        else ComUtil.TryingToDoSomethingMayBeInsufficient(supply, cost.count, Answer, null);

        void Answer(bool enough, int missing, int diamonds)
        {
            if (enough) payable(diamonds);
            else UIMgr.ShowUI<GoShopUICtrl>();
        }
    }

    void Open(object? building, bool showUpgrade)
    {
        PoolMgr_UIIconTip.RecycleAllUIIconTip();
        // Has to come before ShowPage, which reads the building and the upgrade row that this
        // stores.
        base.OnShow(building);
        bool withNext = ShowPage(showUpgrade) is not null;
        view.msg.Active = !showUpgrade;
        Component[] optional = [view.life, view.attack, view.charm, view.mockery, view.protect, view.rangeText, view.attackRangeText, view.typeText];
        // StatBar.Show turns its own bar on again, so a bar that gets no value below stays hidden.
        foreach (Component line in optional) line.Object.Active = false;

        MapObjectGameData data = mapObject.Data;
        view.conditionsText.Object.Active = data.CombatUnitType is CombatUnitEnum.Tower or CombatUnitEnum.Trap;
        int needed = currentUpgrdeTableData?.monsterPower ?? 0;
        view.conditionsValueText.SetText(needed > 0 ? DefenceTexts.PowerNeeded : TextNone, needed);
        if (data.TrapTableData is { } trap) ShowTrap(trap, withNext);
        else if (data.TowerTableData is { } tower) ShowBuilding(tower, data.CombatUnitType == CombatUnitEnum.Tower, withNext);
    }

    void ShowBuilding(TowerTableData now, bool shoots, bool withNext)
    {
        ShowTowerBars(now, shoots, withNext ? now.id + 1 : 0);
        if (!shoots) return;
        ShowRange(TextRange, now.attackDistance);
        // One skill with a range is enough to count as several targets, even where attackTarget is
        // 1.
        bool splashes = (now.skillId ?? []).Any(id => Skill(id) is { skillRange: not 0 });
        view.typeText.Object.Active = true;
        view.typeValueText.SetText(!splashes && now.attackTarget == 1 ? TextOneTarget : TextSeveralTargets);
    }

    void ShowTowerBars(TowerTableData now, bool shoots, int nextId)
    {
        // The id without its last two digits is the type: 480503 belongs to type 4805. Without a
        // top row the tower is its own measure, and its bars are full.
        TowerTableData top = TableDataMgr.GetTopTowerForType(now.id / 100) ?? now;
        TableDataMgr.TryGetSingleTowerTableData(nextId, out TowerTableData? next);
        view.life.Show(now.bloodVolume, next?.bloodVolume, top.bloodVolume);
        if (shoots) ShowAttack(view.attack, now.attackPower, next?.attackPower, top.attackPower);
    }

    void ShowTrap(TrapTableData now, bool withNext)
    {
        int type = now.id / 100, nextId = withNext ? now.id + 1 : 0;
        TableDataMgr.TryGetSingleTrapTableData(nextId, out TrapTableData? next);
        // The guarding trap's power goes to the protect bar, that of the other traps to the attack
        // bar.
        ShowAttack(type == GuardingTrap ? view.protect : view.attack, now.attackPower, next?.attackPower, TableDataMgr.GetTopTrapForType(type)?.attackPower);
        if (type is not (GuardingTrap or HammerTrap)) ShowRange(TextTriggerRange, now.triggerRange);

        // The simple traps have one skill for all their levels.
        if ((Skill(now.id) ?? Skill(now.skillId?.FirstOrDefault() ?? 0)) is not { } skill) return;
        view.attackRangeText.Object.Active = true;
        view.attackRangeValueText.Text = StatBar.Number(skill.skillRange);

        // Without a top skill for the type, the present one is the measure.
        SkillTableData top = TableDataMgr.GetTopSkillForType(type) ?? skill;
        if (type == CharmingTrap) view.charm.Show(skill.skillValue[0], Skill(nextId)?.skillValue[0], top.skillValue[0]);
        if (type == TauntingTrap) view.mockery.Show(skill.skillDuration, Skill(nextId)?.skillDuration, top.skillDuration);

        // A skill with too few values gives 0 here, which fails the test for a called tower.
        int called = (int)skill.skillValue.ElementAtOrDefault(CalledTowerValue);
        // The called tower grows with the trap: a next trap id ending in 04 gives 480504 as the
        // tower's next id.
        if (called / 100 == CalledTower && TableDataMgr.GetSingleTowerTableData(called) is { } tower)
            ShowTowerBars(tower, true, withNext ? CalledTower * 100 + nextId % 100 : 0);
    }

    void ShowRange(int caption, double range)
    {
        view.rangeText.Object.Active = true;
        view.rangeText.SetText(caption);
        view.rangeValueText.Text = StatBar.Number(range);
    }

    static void ShowAttack(StatBar bar, List<int>? now, List<int>? next, List<int>? top)
    {
        // A list that is missing or has five entries or fewer gives null. For the present level
        // this leaves the bar hidden; for the top level the present value takes its place.
        if (Attack(now) is { } value) bar.Show(value, Attack(next), Attack(top) ?? value);

        static int? Attack(List<int>? powers) => powers?.Count > ShownAttack ? powers[ShownAttack] : null;
    }

    static SkillTableData? Skill(int id) => TableDataMgr.TryGetSingleSkillTableData(id, out SkillTableData? row) ? row : null;
}
