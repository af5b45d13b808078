using UnitsByClass = System.Collections.Generic.Dictionary<Ravok.Rules.MonsterClassification, System.Collections.Generic.List<Ravok.Game.LineupUnitItemData>>;

namespace Ravok.Game;

// An army at one press: the strongest of each class in turn.
public sealed partial class BattleModel
{
    public const int MONSTER_CLASSIFICATION_COUNT = 4;

    /// <summary>Fills the army being edited, which the caller has emptied.</summary>
    /// <returns>The picks in the army's order.</returns>
    public static List<LineupUnitItemData> QuickAddUnitToTheArmy()
    {
        UnitsByClass byClass = lineupUnitTypeDic.Values
            .GroupBy(family => ClassOf(family[0]))
            .ToDictionary(families => families.Key, families => families.SelectMany(family => family).OrderByDescending(unit => unit.CombatPower).ToList());
        List<LineupUnitItemData> picked = [];
        while (picked.Count < ArmySize && !IsNoHaveUnitCanLineUp(byClass))
        {
            FindMonsterUpUnit(picked.Count, Math.Min(ArmySize, picked.Count + MONSTER_CLASSIFICATION_COUNT), out List<LineupUnitItemData> round, ref byClass);
            picked.AddRange(round);
        }

        picked = [.. picked.OrderBy(ClassOf)];
        CurrentEditingArmy!.armyUnitList.AddRange(picked.Select(unit => unit.id));
        return picked;
    }

    /// <summary>One round, from the tanks on; a class that has nobody left is passed over.</summary>
    public static void FindMonsterUpUnit(int startIndex, int endIndex, out List<LineupUnitItemData> lineupUnitList, ref UnitsByClass unitDic)
    {
        lineupUnitList = [];
        MonsterClassification turn = MonsterClassification.Tank;
        for (; lineupUnitList.Count < endIndex - startIndex && !IsNoHaveUnitCanLineUp(unitDic); GetNextMonsterUnit(ref turn))
        {
            if (unitDic.GetValueOrDefault(turn)?.Find(unit => unit.remainCount > 0) is not { } strongest) continue;
            strongest.remainCount--;
            lineupUnitList.Add(strongest);
        }
    }

    /// <summary>Creatures of a class that no round comes to don't count, or a round would never end.</summary>
    public static bool IsNoHaveUnitCanLineUp(UnitsByClass unitDic) =>
        !unitDic.Any(units => Enum.IsDefined(units.Key) && units.Value.Exists(unit => unit.remainCount > 0));

    public static void GetNextMonsterUnit(ref MonsterClassification currentAdd)
    {
        if (Enum.IsDefined(currentAdd)) currentAdd = (MonsterClassification)((int)currentAdd % MONSTER_CLASSIFICATION_COUNT + 1);
    }

    static MonsterClassification ClassOf(LineupUnitItemData unit) => (MonsterClassification)TableDataMgr.GetSingleMonsterTableData(unit.id)!.classification;
}
