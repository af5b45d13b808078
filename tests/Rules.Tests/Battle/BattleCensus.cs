/*
 * Gathers what battles have shown and checks that their numbers stay sound. Watch is to be called
 * with each frame: it adds the skills, bullets and states of the frame to the sets, and at the
 * last frame also the units and the final score. The sets are never emptied, so one census can sum
 * up many battles. The two Missing lists compare them with the code's classes and enums and with
 * the table rows, so they tell something only after the battles have run.
 */
namespace Ravok.Rules.Tests;

/// <summary>Watches battles: what has occurred in them, and whether all numbers stay numbers.</summary>
sealed class BattleCensus
{
    /// <summary>
    /// Holds exact runtime types of skills and bullets alike, so a derived class doesn't count for
    /// its base.
    /// </summary>
    readonly HashSet<Type> classes = [];
    readonly HashSet<StatusName> states = [];
    /// <summary>
    /// Table ids for units and bullets; triggers are kept as the plain numbers of the skill rows,
    /// hence the cast in MissingRules.
    /// </summary>
    readonly HashSet<int> units = [], bullets = [], triggers = [];

    /// <summary>Skill effects, triggers, states and kinds of bullets that never came.</summary>
    public IEnumerable<string> MissingRules =>
    [
        .. from type in typeof(LogicSkillBase).Assembly.GetTypes()
        where !type.IsAbstract && (type.IsAssignableTo(typeof(LogicSkillBase)) || type.IsAssignableTo(typeof(LogicBulletBase))) && !classes.Contains(type)
        select type.Name,
        .. from trigger in Enum.GetValues<SkillTrigger>() where !triggers.Contains((int)trigger) select $"trigger {trigger}",
        .. from state in Enum.GetValues<StatusName>() where state <= StatusName.HighFrequencyAttack && !states.Contains(state) select $"state {state}",
    ];

    /// <summary>Creatures, buildings, traps, walls and bullets of the tables that never came.</summary>
    public IEnumerable<string> MissingRows(DesignTables tables) =>
    [
        .. from row in tables.All<MapObjectTableData>() where row.defensiveType != 0 && !units.Contains(row.id) select $"unit {row.id}",
        .. from row in tables.All<BulletTableData>() where !bullets.Contains(row.id) select $"bullet {row.id}",
    ];

    /// <exception cref="InvalidOperationException">Something is no longer sound.</exception>
    public void Watch(LogicBattleSystem logic, BattleOutputDataPerFrame frame)
    {
        // Only a reported change counts, not the state in which a unit happens to be.
        foreach ((_, _, StatusName state) in frame.statusChangedUnits) states.Add(state);
        foreach (LogicSkillBase skill in frame.addSkills)
        {
            classes.Add(skill.GetType());
            triggers.Add(skill.tableData.triggerTime);
        }

        foreach (LogicBulletBase bullet in frame.addBullets)
        {
            classes.Add(bullet.GetType());
            bullets.Add(bullet.tableData.id);
            // Checked as the bullet appears, since a target that isn't finite or an overlong
            // flight would otherwise show only as a battle that drags on.
            Demand(float.IsFinite(bullet.targetPosition.Length()) && bullet.totalTime is >= 0 and < 10_000, "a bullet has no end");
        }

        // Units are recorded and checked only past this point, so a battle that is cut short adds
        // none to the census.
        if (!frame.isEnd) return;

        // What has once become no number stays so: the end tells.
        foreach (LogicMapObject unit in logic.Attackers.Concat(logic.Defenders))
        {
            units.Add(unit.id);
            Demand(float.IsFinite(unit.runtimeData.calculatePos.Length()), $"{unit.name} is nowhere");
            // Zero is allowed: the dead have no hit points and emptied buildings no gold.
            Demand(unit.runtimeData is { hp: >= 0, shield: >= 0, remainGold: >= 0 }, $"{unit.name} has less than nothing");
        }

        BattleOutputData score = logic.OutputData;
        Demand(score.destructRate is >= 0 and <= 1, $"{score.destructRate} of the base has fallen");
        // The loot is kept twice, as a total and by building, and the two must agree.
        Demand(score.lootedGold == logic.GetPlunderedMaterial().Values.Sum() && score.DefenderRemainGold >= 0, "the gold doesn't add up");
    }

    /// <summary>
    /// Throws at the first fault, so later checks of that frame don't run. The text is built before
    /// the call, even when the condition holds.
    /// </summary>
    static void Demand(bool holds, string fault)
    {
        if (!holds) throw new InvalidOperationException(fault);
    }
}
