/*
 * Checks monsters, the make-up of their kinds, and the skills and bullets that monsters and towers
 * share. MonsterRules first takes each monster alone, then groups them by kind to find missing
 * levels, then turns to the skills. The skill loop asks LogicSkillBase how many numbers an effect
 * takes before it reads any of them. Powers is also called by the rules of the defence base.
 */
namespace Ravok.Content;

public sealed partial class TableCheck
{
    /// <summary>Monsters, their skills and bullets.</summary>
    void MonsterRules()
    {
        Fixed<MonsterTableData>("520102 520202", "the army's help and the tutorial show this monster");
        int wallLevels = Objects.OfType(4501).Count(row => row.level > 0);
        foreach (MonsterTableData row in All<MonsterTableData>())
        {
            Powers(row, nameof(row.basicAttackPower), row.basicAttackPower);
            Powers(row, nameof(row.attackPower), row.attackPower);
            // More entries than wall levels are accepted, fewer are not.
            if (row.wallBeatingConsumption.Count < wallLevels) Fault(row, "wallBeatingConsumption", $"has an entry for each of {wallLevels} wall levels");
            if (row.bloodVolume <= 0) Fault(row, "bloodVolume", "is above 0");
            if (row.moveSpeed <= 0) Fault(row, "moveSpeed", "is above 0");
            // The remaining rules compare the monster with its map object, so without one there is
            // nothing to test.
            if (Tables.Get<MapObjectTableData>(row.id) is not { } item) continue;
            if (item.group != (int)MapobjectGroupEnum.Monster) Fault(item, "group", "a monster has group 5");
            // Equal answers are right: below the top a monster has a merge or a breakthrough row,
            // at the top it has neither. What gets past this line is wrong in one of two ways, and
            // IsTop picks the message.
            if (!IsTop(row.id) == (Has<MergeEventTableData>(row.id) || Has<MonsterBreakthroughTableData>(row.id))) continue;
            Fault(row, "id", IsTop(row.id) ? "the top level neither merges nor breaks through" : "has neither a merge nor a breakthrough row");
        }

        foreach (IGrouping<int, MonsterTableData> kind in All<MonsterTableData>().GroupBy(row => row.id / 100))
        {
            // level 1 of a kind is its egg, if it has one; the fourth creature of a kind is its picture
            int first = Objects.OfType(kind.Key).Any(row => row.level == 1 && row.objectIdentification == (int)MapObjectTag.Egg) ? 2 : 1;
            // The count stretches the range, so a gap shows: rows 1, 2, 3 and 5 are four, levels 1
            // to 4 are expected, and 4 is missing. With an egg and five rows, levels 2 to 6 are
            // expected.
            for (int level = first; level < first + Math.Max(4, kind.Count()); level++)
                if (kind.All(row => row.id != kind.Key * 100 + level))
                    Fault(kind.First(), "id", $"level {level} of the kind is missing: there are four at least, without gaps");
        }

        Each<MonsterBreakthroughTableData>("needCreatureNumber", row => row.needCreatureNumber >= 3, "is 3 at least");

        const string harmless = "a bullet that doesn't follow its target harms only through a skill with trigger 4";
        // True if one of the given skills triggers when the bullet lands. A null list counts as no
        // skills.
        bool Bursts(List<int>? skills) =>
            All<SkillTableData>().Any(row => row.triggerTime == (int)SkillTrigger.BulletLands && skills?.Contains(row.id) == true);

        TypesTogether<SkillTableData>();
        // These rules name the effect they are for in their first condition, and rows with another
        // effect pass at once.
        Each<SkillTableData>("skillDuration", row => row.skillEffect != 12 || row.skillDuration > 0, "a decoy stays for a while");
        Each<SkillTableData>("disappearControl", row => row.skillEffect != 3 || !row.disappearControl, "a splitting skill outlives its owner");
        Each<SkillTableData>(
            "canRepeatTrigger", row => row.skillEffect != 3 || row.triggerTime != 1 || !row.canRepeatTrigger, "splitting at death would never end");
        Each<SkillTableData>("skillDelayTime", row => row.skillEffect != 2 || row.skillDelayTime > 0, "the fallen must be seen to fall before they get up");
        Each<MonsterTableData>("canFollowAim", row => row.pvpBulletId == 0 || row.canFollowAim || Bursts(row.skillId), harmless);
        Each<TowerTableData>("canFollowAim", row => row.bulletId == 0 || row.canFollowAim || Bursts(row.skillId), harmless);
        foreach (SkillTableData row in All<SkillTableData>())
        {
            if (LogicSkillBase.Make(row.skillEffect) is not { } skill)
            {
                Fault(row, "skillEffect", $"there is no LogicSkill_{row.skillEffect}");
                continue;
            }

            // Must stay ahead of the lookups below, which read up to skillValue[2]. It guards them
            // as long as ValueCount covers the highest index read for that effect.
            if (row.skillValue.Count < skill.ValueCount)
            {
                Fault(row, "skillValue", $"effect {row.skillEffect} takes {skill.ValueCount} numbers");
                continue;
            }

            // The place of the called object's id depends on the effect: second for 4, third for
            // 11, first for 12. Other effects give null and skip the test.
            int? unit = row.skillEffect switch { 4 => (int)row.skillValue[1], 11 => (int)row.skillValue[2], 12 => (int)row.skillValue[0], _ => null };
            if (unit is { } called && !Has<MapObjectTableData>(called)) Fault(row, "skillValue", $"calls {called}, which is no object");
            if (row.skillEffect == 10 && !Has<BulletTableData>((int)row.skillValue[2])) Fault(row, "skillValue", $"no bullet {row.skillValue[2]}");
        }
    }

    void Powers(TableDataBase row, string column, List<int>? powers)
    {
        // Null and empty both pass. A list of nine is reported, as is one of eleven.
        if (powers is { Count: not (0 or 10) }) Fault(row, column, "is empty or has a value for each of ten target kinds");
    }
}
