/*
 * Sets up a small battle for a test and acts as its host. Defender collects units in the input,
 * and the first call that needs a running battle, such as Attacker, Hit or Run, hands that input
 * over through Begin and starts it. From then on attackers go straight into the battle, and Run
 * steps it and returns the frames. Unless a test brings other tables, each field loads its own, so
 * Teach may change rows freely.
 */
using System.Numerics;

namespace Ravok.Rules.Tests;

/// <summary>A battle with a few units of round numbers, set out by the test. It is its own scene, with a clock that the test moves.</summary>
sealed class Field : IBattleHost
{
    public const int Fighter = 500103, Shooter = 500203, Tower = 410101, Mine = 470101, Camp = 400101, Wall = 450101, Trap = 420101, Post = 460101;
    public const int Skill = 1, OtherSkill = 2;

    /// <summary>
    /// All entries are equal, so whichever is picked the power is 10.
    /// </summary>
    const string Ten = "[10,10,10,10,10,10,10,10,10,10]";

    /// <summary>
    /// The common middle of the Fighter's and Shooter's rows, without braces, as it is spliced into
    /// both objects. The doubled dollar sign lets single braces stand for themselves.
    /// </summary>
    const string Creature = $$"""
        "soldierNumber": 3, "bloodVolume": 300, "basicAttackPower": {{Ten}}, "attackPower": {{Ten}}, "bulletCd": 1, "originalAttackAnimationDuration": 0.5,
        "attackForward": 0.2, "originalSkillAnimationDuration": 0.6, "SkillForward": 0.4, "moveSpeed": 6, "attackTarget": 1, "viewRadius": 5,
        "volumeRadius": 1, "classification": 2, "wallBeatingConsumption": [3]
        """;

    /// <summary>
    /// One squad waits in reserve, so Deploy has something to send and a battle with nobody on the
    /// field yet doesn't end by that.
    /// </summary>
    readonly BattleInputData input = new() { attackerArmy = { new CombatUnitItemData { unitType = CombatUnitType.Creature, monsterId = Fighter } } };

    /// <param name="tables">The game's own in place of the round numbers.</param>
    public Field(DesignTables? tables = null)
    {
        // Tables passed in are used as they are, so a test that edits their rows changes them for
        // everyone who shares them.
        Tables = tables ?? new TestTables
        {
            [nameof(MapObjectTableData)] = $$"""
                [{"id": {{Fighter}}, "defensiveType": 32}, {"id": {{Shooter}}, "defensiveType": 32}, {"id": {{Tower}}, "defensiveType": 1},
                {"id": {{Mine}}, "defensiveType": 2}, {"id": {{Camp}}, "defensiveType": 4}, {"id": {{Wall}}, "defensiveType": 512, "level": 1},
                {"id": {{Trap}}, "defensiveType": 8}, {"id": {{Post}}, "defensiveType": 64}]
                """,
            [nameof(MonsterTableData)] = $$"""
                [{"id": {{Fighter}}, {{Creature}}, "attackDistance": 0.5},
                {"id": {{Shooter}}, {{Creature}}, "attackDistance": 4, "pvpBulletId": 1, "bulletSpeed": 12, "canFollowAim": true}]
                """,
            [nameof(TowerTableData)] = $$"""
                [{"id": {{Tower}}, "bloodVolume": 300, "volumeRadius": 0.5, "attackDistance": 5, "basicAttackPower": {{Ten}}, "attackPower": {{Ten}},
                "attackTarget": 1, "bulletCd": 0.1, "originalAnimationDuration": 0.1, "attackForward": 0.04},
                {"id": {{Mine}}, "bloodVolume": 300, "volumeRadius": 0.5}, {"id": {{Wall}}, "bloodVolume": 30, "volumeRadius": 0.5},
                {"id": {{Post}}, "bloodVolume": 300, "volumeRadius": 0.5}]
                """,
            [nameof(TrapTableData)] = $$"""
                [{"id": {{Trap}}, "triggerRange": 1.5, "attackPower": {{Ten}}, "triggerTime": 0.1, "animationTime": 0.6,
                "effectiveTime": 0.2, "volumeRadius": 2}]
                """,
            [nameof(HouseTableData)] = $$"""[{"id": {{Camp}}, "bloodVolume": 300, "volumeRadius": 0.5}]""",
            [nameof(SkillTableData)] = $$"""[{"id": {{Skill}}}, {"id": {{OtherSkill}}}]""",
            [nameof(BulletTableData)] = """[{"id": 1, "volumeRadius": 0.2}]""",
            [nameof(ConstValueTableData)] = """[{"id": 1010, "value": 15000}]""",
        }.Load();
        // The battle gets this object as its host before the constructor is done, so Tables must
        // be set by now.
        Logic = new LogicBattleSystem(Tables, this);
        Logic.ResetVariable();
    }

    public DesignTables Tables { get; }
    public LogicBattleSystem Logic { get; }
    /// <summary>
    /// Errors don't fail a test by themselves; it has to look here.
    /// </summary>
    public List<string> Errors { get; } = [];
    /// <summary>
    /// Matters only to Logic.Update. Run calls Step directly and needs no clock.
    /// </summary>
    public long Ticks { get; set; }
    public float TimeScale { get; set; } = 1;

    public static Vector2 At(int x, int y) => LogicBattleSystem.GetTheCenterPositionByGrid(x, y);

    /// <summary>Before the first attacker.</summary>
    public LogicMapObject Defender(int id, int x, int y, int gold = 0)
    {
        LogicMapObject unit = Make(id, x, y, attacker: false);
        // Goes to this unit alone and not to the table, as does the cell that Make sets.
        unit.runtimeData.maxGold = unit.runtimeData.remainGold = gold;
        input.defensiveList.Add(unit);
        return unit;
    }

    public LogicMapObject Attacker(int id, int x, int y)
    {
        LogicMapObject unit = Make(id, x, y, attacker: true);
        // Enters at once, past the deployment input, so the squad in reserve stays unused.
        Begin().AddCombatUnit(unit, newCombatUnit: true, addMapObject: true);
        return unit;
    }

    /// <summary>An attacker that only stands there.</summary>
    public LogicMapObject Dummy(int x, int y, int id = Fighter)
    {
        LogicMapObject unit = Attacker(id, x, y);
        unit.staticData.moveSpeed = 0;
        // Takes away only the ordinary blow. The skill power stays, so a dummy can still cast
        // skills that hurt.
        unit.staticData.generalPower = null;
        return unit;
    }

    /// <summary>Gives the unit one more skill, whose row the test may fill further.</summary>
    public SkillTableData Teach(LogicMapObject unit, int effect, SkillTrigger trigger, double[] values, int id = Skill)
    {
        // The row belongs to the table and not to the unit: a second call with the same id
        // overwrites the first for everybody who has that skill. Two different skills need Skill
        // and OtherSkill.
        SkillTableData row = Tables.Need<SkillTableData>(id);
        (row.skillEffect, row.triggerTime, row.skillValue, row.skillRange) = (effect, (int)trigger, [.. values], 3);
        // Builds a new list, as a unit may come without one; the skills it already has are kept in
        // front.
        unit.staticData.skillList = [.. unit.staticData.skillList ?? [], id];
        return row;
    }

    public LogicBattleSystem Begin()
    {
        // May be called as often as needed; a running battle is left alone.
        if (Logic.Calculating) return Logic;
        Logic.SetInputData(input);
        Logic.StartTimer();
        Logic.StartCompute();
        return Logic;
    }

    /// <summary>The frames of so many milliseconds, or up to the end.</summary>
    public List<BattleOutputDataPerFrame> Run(int milliseconds)
    {
        // Counts in steps of 20 ms, so 20 gives one frame and 1000 gives 50. When Step says that
        // the battle is over the loop stops, and the last frame is still in the queue.
        for (int time = 0; time < milliseconds && Begin().Step();) time += LogicBattleSystem.COMPUTE_DELTA_MILLISECOND;
        // Copied before the queue is cleared, so the next run returns only its own frames.
        List<BattleOutputDataPerFrame> frames = [.. Logic.battleFrameQueue];
        Logic.battleFrameQueue.Clear();
        return frames;
    }

    /// <summary>
    /// The victim also stands in as the attacker, so no second unit is needed. The damage lands at
    /// once, between steps, and starts the battle if none is running.
    /// </summary>
    public void Hit(LogicMapObject victim, int damage) => Begin().OnVictimBloodLoss(victim, victim, damage);

    /// <summary>Fills with the time of each blow on the unit and what it has lost by then.</summary>
    public List<(long Time, int Lost)> BlowsOn(LogicMapObject victim)
    {
        // The list is returned empty and grows as the battle runs, so ask for it before the blows
        // fall. The second number is the total loss, not the single blow.
        List<(long, int)> blows = [];
        Logic.Event_OnCombatUnitAttacked += unit =>
        {
            if (unit == victim) blows.Add((Logic.battleTimerMS, unit.staticData.maxHP - unit.runtimeData.hp));
        };
        return blows;
    }

    Vector3 IBattleHost.GetMapObjectOffset(int id) => Vector3.UnitY;

    void IBattleHost.PlayAttackingSoundEffect(int id) { }

    void IBattleHost.GameAnalysisMethod(int eventId, int value) { }

    void IBattleHost.Log(string text) { }

    void IBattleHost.LogError(string text) => Errors.Add(text);

    LogicMapObject Make(int id, int x, int y, bool attacker)
    {
        // The cell and the exact position are set together so that they agree; the unit isn't in
        // any list yet, which is up to the caller.
        LogicMapObject unit = Logic.GetOneLogicMapObject(id, attacker);
        (unit.runtimeData.bottomGrid, unit.runtimeData.calculatePos) = (new Point(x, y), At(x, y));
        return unit;
    }
}
