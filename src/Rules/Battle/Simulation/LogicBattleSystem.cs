namespace Ravok.Rules;

/// <summary>
/// One attack on a stored base, in steps of 20 ms. The same base, tables and input frames give the same battle everywhere. Two of these share
/// nothing but the tables; each belongs to one thread at a time and can be cleared for the next battle.
/// </summary>
public sealed partial class LogicBattleSystem
{
    public const int MAX_BATTLE_TIME = 180_000;
    public const int COMPUTE_DELTA_MILLISECOND = 20;
    public const long COMPUTE_DELTA_TICKS = 200_000, TICKS_TO_MILLISECOND = 10_000, SECOND_TO_DETLA = 10_000_000;
    public const double COMPUTE_DELTA_SECOND = 0.02f;

    /// <summary>Milliseconds between the soldiers that leave a tower or the guild post.</summary>
    public const int Lineup_Interval = 120;

    const int MostStars = 3;

    /// <summary>Finished steps, oldest first. Whoever takes one out hands it to <see cref="RecycleBattleFrameData"/>.</summary>
    public readonly Queue<BattleOutputDataPerFrame> battleFrameQueue = new();

    readonly IBattleHost? host;
    readonly List<BattleInputDataPerFrame> inputDatasFrame = [];
    readonly BattlePool<BattleOutputDataPerFrame> outputDataFramePool = new(() => new BattleOutputDataPerFrame());
    BattleOutputDataPerFrame currentFrameOutputData = new();
    SimpleRandom clientRandom = new(0);

    /// <summary>The host's clock at the last update; null while the timer stands.</summary>
    long? previousElapsedTicks;

    /// <summary>Ticks of real time that are owed, and ticks of battle time that have passed.</summary>
    long battleComputeTimer, battleTimer;

    /// <param name="host">The scene that shows it; without one it is driven by <see cref="Step"/> alone.</param>
    public LogicBattleSystem(DesignTables tables, IBattleHost? host = null)
    {
        (Tables, this.host) = (tables, host);
        logicMapObjectPool = new(() => new LogicMapObject { Battle = this });
        if (host is not null) Instance = this;
    }

    public event Action? Event_OnDefensiveReinforceAppear;

    /// <summary>A unit was hit; a unit has died.</summary>
    public event Action<LogicMapObject>? Event_OnCombatUnitAttacked, Event_OnCombatUnitDestoryed;

    /// <summary>A building and the gold that was just taken from it, which may be none.</summary>
    public event Action<LogicMapObject, int>? Event_OnCombatUnitGoldChanged;

    /// <summary>The stars before and after each death of a defender, changed or not.</summary>
    public event Action<int, int>? Event_OnGenerateStar;

    /// <summary>The simulation that was last made for a scene on this thread.</summary>
    [field: ThreadStatic]
    public static LogicBattleSystem? Instance { get; private set; }

    public DesignTables Tables { get; }
    public BattleInputData InputData { get; private set; } = new();
    public BattleOutputData OutputData { get; private set; } = new();

    /// <summary>The fight has begun.</summary>
    public bool Calculating { get; private set; }

    /// <summary>The time of the next step, or of the running one.</summary>
    public long battleTimerMS => battleTimer / TICKS_TO_MILLISECOND;

    public void SetInputData(BattleInputData inputData)
    {
        InputData = inputData;
        clientRandom = new SimpleRandom(0);
        OutputData = new BattleOutputData { maxGold = inputData.defensiveMaxGold };
        foreach (LogicMapObject unit in inputData.defensiveList)
        {
            AddDefender(unit, newCombatUnit: true, addMapObject: false);
            if (unit.Kind == CombatUnitEnum.Wall) SetWall(unit.runtimeData.PointGrid, unit);
            if (unit.Kind is CombatUnitEnum.Trap or CombatUnitEnum.Wall) continue;
            OutputData.maxHp += unit.staticData.maxHP;
            OutputData.maxGold += unit.runtimeData.maxGold;
            OutputData.maxLotteryTicket += unit.runtimeData.maxLotteryTicket;
        }

        SetBoundary(inputData.defensiveList);
    }

    public void AddInputDataPerFrame(BattleInputDataPerFrame frameData) => inputDatasFrame.Add(frameData);

    public void StartTimer() => previousElapsedTicks = host?.Ticks;

    /// <summary>The fight begins: the creatures on the sentry towers come down.</summary>
    public void StartCompute()
    {
        Calculating = true;
        foreach (LogicMapObject tower in defenderList)
            if (Tables.Get<MonsterTableData>(tower.runtimeData.sentinelCreatureId) is { } creature) SendOut(creature, tower, battleTimerMS);
    }

    /// <summary>Runs the steps that real time owes. Each 20 ms buy as many steps as the speed says.</summary>
    public void Update()
    {
        if (host is null || previousElapsedTicks is not { } before) return;
        long now = host.Ticks;
        battleComputeTimer += now - before;
        previousElapsedTicks = now;
        for (; battleComputeTimer > COMPUTE_DELTA_TICKS; battleComputeTimer -= COMPUTE_DELTA_TICKS)
            for (int steps = 0; steps < host.TimeScale; steps++)
                if (!Step()) return;
    }

    /// <summary>One step, which leaves one frame in the queue. False when it has found the battle over.</summary>
    public bool Step()
    {
        currentFrameOutputData = outputDataFramePool.Take();
        QueueRecordedInput();
        ProcessTheInputDataForEachFrame();
        bool over = CheckTheBattleCanBeOver();
        if (over)
        {
            BattleEnd();
        }
        else
        {
            MapObjectCompute();
            BulletCompute();
            SkillCompute();
            battleTimer += COMPUTE_DELTA_TICKS;
        }

        battleFrameQueue.Enqueue(currentFrameOutputData);
        return !over;
    }

    public void RecycleBattleFrameData(BattleOutputDataPerFrame frame)
    {
        frame.Clear();
        outputDataFramePool.Return(frame);
    }

    public bool IsTheOffensiveTeamDied() => activeAttackerList.Count == 0 && AllCombatUnitHaveBeenDispatched();

    public bool IsTheDefensiveTeamDied() => activeDefenderList.TrueForAll(static unit => !IsBuilding(unit));

    public bool AllCombatUnitHaveBeenDispatched() => InputData.attackerArmy.Count > 0 && InputData.attackerArmy.TrueForAll(static card => card.used);

    public void ResetVariable()
    {
        previousElapsedTicks = null;
        battleComputeTimer = battleTimer = 0;
        (attackerIndex, defenderIndex) = (ATTACKER_INDEX_OFFSET, 0);
        Calculating = false;
    }

    /// <summary>Ready for the next battle. The score stays until that one is set up.</summary>
    public void Clear()
    {
        ResetVariable();
        inputDatasFrame.Clear();
        recorded.Clear();
        ClearLogicMapObject();
        ClearOnceAttackRelate();
        ClearBullet();
        ClearSkill();
        ClearBattleFrameData();
    }

    /// <summary>The soldiers of a defending creature leave a building one after the other.</summary>
    void SendOut(MonsterTableData creature, LogicMapObject building, long firstTime)
    {
        for (int i = 0; i < creature.soldierNumber; i++)
        {
            LogicMapObject soldier = GetOneLogicMapObject(creature.id, attacker: false);
            soldier.runtimeData.calculatePos = building.runtimeData.calculatePos;
            AddInputDataPerFrame(new BattleInputDataPerFrame { time = firstTime + i * Lineup_Interval, addDefender = { soldier } });
        }
    }

    void ProcessTheInputDataForEachFrame()
    {
        for (int i = 0; i < inputDatasFrame.Count; i++)
        {
            BattleInputDataPerFrame frame = inputDatasFrame[i];
            if (frame.time != battleTimerMS) continue;
            inputDatasFrame.RemoveAt(i--);
            OutputData.isEnd = frame.isEnd;
            foreach (LogicMapObject unit in frame.addAttack)
            {
                AddCombatUnit(unit, newCombatUnit: true, addMapObject: true);
                if (InputData.attackerArmy.ElementAtOrDefault(unit.runtimeData.attackIndex) is { } card) card.used = true;
            }

            foreach (LogicMapObject unit in frame.addDefender) AddCombatUnit(unit, newCombatUnit: true, addMapObject: true);
        }
    }

    bool CheckTheBattleCanBeOver()
    {
        if (OutputData.isEnd || battleTimerMS >= MAX_BATTLE_TIME || OutputData.StarRating >= MostStars) return true;
        if (!IsTheOffensiveTeamDied() && !IsTheDefensiveTeamDied()) return false;
        if (!CheckHaveSkill()) return true;
        ResetAllCombatUnit();
        return false;
    }

    bool CheckHaveSkill() => logicSkillList.Exists(static skill => skill.isAlive && !skill.tableData.settlement);

    void BattleEnd()
    {
        currentFrameOutputData.isEnd = true;
        ResetAllCombatUnit();
        host?.Log("战斗结束");
    }

    void ResetAllCombatUnit()
    {
        foreach (LogicMapObject unit in activeAttackerList) Rest(unit);
        foreach (LogicMapObject unit in activeDefenderList) Rest(unit);

        void Rest(LogicMapObject unit)
        {
            if (unit.runtimeData is { currentStatus: not StatusName.Idle, hp: > 0 }) SwitchStatus(unit, StatusName.Idle);
        }
    }

    void ClearBattleFrameData()
    {
        while (battleFrameQueue.TryDequeue(out BattleOutputDataPerFrame? frame)) RecycleBattleFrameData(frame);
    }
}
