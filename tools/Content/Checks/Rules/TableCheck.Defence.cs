/*
 * Checks the tables behind the defence base and reports each broken rule as a fault. DefenceRules
 * goes through towers, map objects, base camp levels, traps, upgrades, the shop and the unlock
 * areas in turn, then obstacles and activities. Simple rules go through shared helpers such as
 * Each and Has, the others are loops that call Fault themselves. A failed check doesn't end its
 * loop, so one row can collect several faults.
 */
namespace Ravok.Content;

public sealed partial class TableCheck
{
    /// <summary>The defence base: its buildings, traps, shop and areas.</summary>
    void DefenceRules()
    {
        Fixed<TowerTableData>("410101", "the tower of the tutorial's fight");
        TypesTogether<TowerTableData>();
        foreach (TowerTableData row in All<TowerTableData>())
        {
            Powers(row, nameof(row.basicAttackPower), row.basicAttackPower);
            Powers(row, nameof(row.attackPower), row.attackPower);
            if (row.bloodVolume <= 0) Fault(row, "bloodVolume", "is above 0");
            if (row.volumeRadius <= 0) Fault(row, "volumeRadius", "is above 0");
            // The step rules below hold for rapid fire alone. Other towers leave here, whatever
            // their times are.
            if (!row.highFrequencyAttack) continue;
            if (!IsStep(row.bulletCd)) Fault(row, "bulletCd", "rapid fire goes in steps of 0.02 s");
            if (!IsStep(row.originalAnimationDuration)) Fault(row, "originalAnimationDuration", "rapid fire goes in steps of 0.02 s");
        }

        foreach (MapObjectTableData row in All<MapObjectTableData>())
        {
            // Level 0 and ruins need no row in the other tables. Below, one shared flag is enough
            // for the mask, while Basecamp and Trap are compared as whole values and match only
            // when no other flag is set.
            if (row.level == 0 || row.objectIdentification == (int)MapObjectTag.DefensiveSceneRuins) continue;
            CombatUnitEnum kind = (CombatUnitEnum)row.defensiveType;
            if ((kind & (CombatUnitEnum.Tower | CombatUnitEnum.Resource | CombatUnitEnum.Sentry | CombatUnitEnum.Leaguage | CombatUnitEnum.Shop
                    | CombatUnitEnum.Laboratory | CombatUnitEnum.Wall)) != 0 && !Has<TowerTableData>(row.id))
                Fault<TowerTableData>($"row {row.id} is missing: the building has no hit points without it");
            if (kind == CombatUnitEnum.Basecamp && !Has<HouseTableData>(row.id)) Fault<HouseTableData>($"row {row.id} is missing: a level of the base camp");
            if (kind == CombatUnitEnum.Trap && !Has<TrapTableData>(row.id)) Fault<TrapTableData>($"row {row.id} is missing: a level of a trap");
        }

        Consecutive<HouseTableData>("id", row => row.id, 400101);
        Rising<HouseTableData>("goldLimit", row => row.goldLimit);
        Rising<HouseTableData>("bloodVolume", row => row.bloodVolume);

        TypesTogether<TrapTableData>();
        foreach (TrapTableData row in All<TrapTableData>())
        {
            Powers(row, nameof(row.attackPower), row.attackPower);
            // A trap without resetCost passes, because null doesn't match the pattern.
            if (row.id > 420500 && row.resetCost is { id: not (52 or 54 or 56 or 58) }) Fault(row, "resetCost", "is paid in materials 52, 54, 56 or 58");
            if (row.id is >= 420500 and <= 421099 && !Has<SkillTableData>(row.id)) Fault<SkillTableData>($"row {row.id} is missing: the trap's own skill");
        }

        foreach (DefendItemUpgradeTableData row in All<DefendItemUpgradeTableData>())
        {
            // targetItem 0 marks the top level. Otherwise the levels form a chain: row 430201 must
            // name 430202, and that row must exist even if it is the last.
            if (row.targetItem != 0 && row.targetItem != row.id + 1) Fault(row, "targetItem", "is the next id");
            if (row.targetItem != 0 && !Has<DefendItemUpgradeTableData>(row.targetItem))
                Fault(row, "targetItem", $"{row.targetItem} has no row here, the top level needs one too");
            // Compares two yes-or-no answers: both columns are 0 or neither is. A targetItem of 0
            // with a monsterPower of 50 is reported, and so is the reverse.
            if (row.targetItem == 0 != (row.monsterPower == 0)) Fault(row, "monsterPower", "0 at the top level and only there, like targetItem");
            // Whole division cuts off the level: 450103 gives 4501 and passes, 450201 gives 4502
            // and is reported. 0 means no wall.
            if (row.wallLevel != 0 && row.wallLevel / 100 != 4501) Fault(row, "wallLevel", "is a wall, type 4501");
            if (row.id == 430101) Fault(row, "id", "the sentry tower knows one level only");
        }

        int[] shopLevels = [.. All<MapObjectTableData>().Where(row => row.objectType == 4801 && row.level > 0).Select(row => row.level)];
        foreach (DefensiveShopTableData row in All<DefensiveShopTableData>())
        {
            if (row.objectId.count != 1) Fault(row, "objectId", "one object a purchase");
            // The id of a buildLimit entry is a level of the shop. An empty list is reported once
            // for each level.
            foreach (int level in shopLevels)
                if (row.buildLimit.All(limit => limit.id != level)) Fault(row, "buildLimit", $"has no entry for level {level} of the shop");
        }

        // Stays outside the loop so that Cells gets the same dictionary for each row, with what
        // earlier areas have entered.
        var taken = new Dictionary<(int, int), int>();
        Consecutive<DefensiveUnlockTableData>("id", row => row.id, 100);
        foreach (DefensiveUnlockTableData row in All<DefensiveUnlockTableData>())
        {
            Cells(row, row.area, taken);
            if (row.barPos.Count != 2) Fault(row, "barPos", "is a cell: two numbers");
        }

        Each<RebirthBlockTableData>("id", row => row.id / 100 == 4401, "obstacles are of type 4401");
        // One obstacle within reach is enough. An empty table fails too, since Any finds nothing.
        if (!All<RebirthBlockTableData>().Any(row => row.playerLevel <= Constant(Config.Define.Defense1013)))
            Fault<RebirthBlockTableData>("no obstacle is open at the level that reaches the defence base");
        Each<CustomActivityTableData>(
            "reward", row => row.activityType != (int)Config.TableCustomActivityType.TimeRechargeReward
                || row.reward is { Count: > 0 } && row.customRewardA is { Count: > 0 } && row.customRewardB is { Count: > 0 },
            "a timed recharge fills reward, customRewardA and customRewardB");
    }

    /// <summary>
    /// Times 50, a multiple of 0.02 becomes a whole number: 0.06 gives 3 and passes, 0.03 gives 1.5
    /// and fails. The tolerance is there because such fractions have no exact binary form.
    /// </summary>
    static bool IsStep(double seconds) => Math.Abs(seconds * 50 - Math.Round(seconds * 50)) < 1e-6;
}
