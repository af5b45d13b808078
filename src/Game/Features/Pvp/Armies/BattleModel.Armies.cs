namespace Ravok.Game;

// The armies as the server has them, and the copy that the player edits.
public sealed partial class BattleModel
{
    public const int ArmyCount = 3;
    const int TextArmiesEmpty = 213000062;

    public static Action? Event_OnLineupChanged;
    public static readonly List<ArmyItemData> clientBattleArmy = [];
    public static readonly List<Data.BattleArrayInfo> serverBattleArmy = [];

    /// <summary>What the army window offers: of each family the highest that is left.</summary>
    public static readonly List<LineupUnitItemData> currentLineupUnit = [];

    static readonly GenericPool<LineupUnitItemData> lineupUnitPool = new();
    static readonly Dictionary<int, List<LineupUnitItemData>> lineupUnitTypeDic = [];
    static readonly Dictionary<int, LineupUnitItemData> lineupUnitIdDic = [];

    public static ArmyItemData? CurrentEditingArmy { get; private set; }

    /// <summary>How many creatures an army holds at the player's level.</summary>
    public static int ArmySize => ArmySizeAt(Level);

    static IEnumerable<(int Id, int Count)> OwnedCreatures =>
        MergeSceneModel.MonsterDataDic.Where(kind => kind.Value.Count > 0).Select(kind => (kind.Key, kind.Value.Count));

    public static void LoadLineupData(Network.GetLoginDataResponse login)
    {
        ClearLineup();
        for (int index = 0; index < ArmyCount; index++)
        {
            serverBattleArmy.Add(login.Defensive?.BattleArray?.List.ElementAtOrDefault(index) ?? new());
            clientBattleArmy.Add(new() { index = index });
        }
    }

    public static void ClearLineup()
    {
        ClearCandidates();
        clientBattleArmy.Clear();
        serverBattleArmy.Clear();
    }

    public static void ClearProcess()
    {
        (CurrentCombatUnit, CurrentEditingArmy) = (null, null);
        currentLineupUnit.Clear();
    }

    /// <summary>Starts again from the server's armies, without the creatures that the player no longer has.</summary>
    public static void RefreshLineupUnit()
    {
        ClearCandidates();
        foreach ((int id, int count) in OwnedCreatures)
        {
            LineupUnitItemData unit = lineupUnitIdDic[id] = lineupUnitPool.GetInstance();
            (unit.id, unit.count, unit.remainCount) = (id, count, count);
            int family = TableDataMgr.GetSingleMapObjectTableData(id)!.objectType;
            lineupUnitTypeDic.TryAdd(family, []);
            lineupUnitTypeDic[family].Add(unit);
        }

        foreach (List<LineupUnitItemData> family in lineupUnitTypeDic.Values) family.Sort((a, b) => b.id - a.id);
        CurrentEditingArmy = null;
        foreach ((ArmyItemData army, Data.BattleArrayInfo stored) in clientBattleArmy.Zip(serverBattleArmy))
        {
            army.Clear();
            foreach (int id in IdsOf(stored))
                if (army.armyUnitList.Count(placed => placed == id) < lineupUnitIdDic.GetValueOrDefault(id)?.count) army.armyUnitList.Add(id);
        }
    }

    /// <param name="force">Counts anew what is left beside the army being edited.</param>
    public static void RefreshCurrentLineupUnit(bool force)
    {
        if (force)
        {
            foreach (LineupUnitItemData unit in lineupUnitIdDic.Values) unit.Reset();
            foreach (int id in CurrentEditingArmy?.armyUnitList ?? []) lineupUnitIdDic.GetValueOrDefault(id)?.remainCount -= 1;
        }

        currentLineupUnit.Clear();
        currentLineupUnit.AddRange(lineupUnitTypeDic.Values.Select(family => family.Find(unit => unit.remainCount > 0)).OfType<LineupUnitItemData>());
        currentLineupUnit.Sort((a, b) => CompareCreature(b.id, a.id));
    }

    public static void EditTheArmy(int armyIndex) => CurrentEditingArmy = clientBattleArmy[armyIndex];

    public static void AddOneUnitToTheArmy(LineupUnitItemData unit)
    {
        unit.remainCount--;
        CurrentEditingArmy!.armyUnitList.Add(unit.id);
    }

    public static void RemoveOneUnitToTheArmy(int index)
    {
        if (CurrentEditingArmy?.armyUnitList is not { } ids || index >= ids.Count) return;
        lineupUnitIdDic.GetValueOrDefault(ids[index])?.remainCount += 1;
        ids.RemoveAt(index);
    }

    public static void QuickRemoveUnitToTheArmy()
    {
        while (CurrentEditingArmy is { armyUnitList.Count: > 0 }) RemoveOneUnitToTheArmy(0);
    }

    /// <summary>Whether the edited armies differ from the server's, and the request that would store them.</summary>
    public static (bool Changed, Network.UpdateBattleArrayEvent Update) CheckTheLineupIsSame()
    {
        Network.UpdateBattleArrayEvent update = new() { Data = new() };
        foreach (ArmyItemData army in clientBattleArmy)
            update.Data.List.Add(new Data.BattleArrayInfo { MonsterList = { army.armyUnitList.Select(Creature) } });
        return (clientBattleArmy.Zip(serverBattleArmy).Any(pair => !pair.First.armyUnitList.SequenceEqual(IdsOf(pair.Second))), update);

        static Data.SingleMonster Creature(int id) => new() { MonsterId = (uint)id };
    }

    /// <summary>These are the server's armies from now on.</summary>
    public static void ModifyTheLineup(Network.UpdateBattleArrayEvent serverData)
    {
        serverBattleArmy.Clear();
        serverBattleArmy.AddRange(serverData.Data.List);
        foreach ((ArmyItemData army, Data.BattleArrayInfo stored) in clientBattleArmy.Zip(serverBattleArmy)) army.armyUnitList = [.. IdsOf(stored)];
        Event_OnLineupChanged?.Invoke();
    }

    /// <summary>Sends the edited armies if they differ, and goes on when the server has them.</summary>
    public static void StoreLineup(Action? stored = null)
    {
        (bool changed, Network.UpdateBattleArrayEvent update) = CheckTheLineupIsSame();
        if (!changed)
        {
            stored?.Invoke();
            return;
        }

        GameNetMgr.Send((int)Cmd.DefensiveCmd.UpdateBattleArray, update, reply =>
        {
            if (reply.successful) stored?.Invoke();
        }, canRepeated: true);
        // Not with the answer: by then he may be at work on them again. Should the server refuse, the next login has its armies.
        ModifyTheLineup(update);
    }

    /// <summary>Before every attack: is there an army, and does the server know it as it is?</summary>
    public static void CheckCanCambat(Action<bool> callback)
    {
        RefreshLineupUnit();
        if (clientBattleArmy.Exists(army => !army.IsEmpty))
        {
            StoreLineup(() => callback(true));
            return;
        }

        Toast.Say(TextArmiesEmpty);
        callback(false);
    }

    /// <summary>1 while each army has room for a creature that it lacks.</summary>
    public static int CheckLineupHasFull()
    {
        int owned = OwnedCreatures.Sum(kind => kind.Count);
        return serverBattleArmy.Count > 0 && serverBattleArmy.Select(Present).All(present => present != ArmySize && present < owned) ? 1 : 0;

        static int Present(Data.BattleArrayInfo army) =>
            IdsOf(army).CountBy(id => id).Sum(kind => Math.Min(kind.Value, MergeSceneModel.MonsterDataDic.GetValueOrDefault(kind.Key)?.Count ?? 0));
    }

    /// <summary>Above 0 when a comes first: the rarer, then the higher, then tanks before the others.</summary>
    public static int CompareCreature(int a, int b) => Compare(a, b, row => (row.quality, row.grade, -row.classification, row.id));

    /// <summary>The same with the class first.</summary>
    public static int CompareCreature_Guide(int a, int b) => Compare(a, b, row => (-row.classification, row.quality, row.grade, row.id));

    static int Compare(int a, int b, Func<MonsterTableData, (int, int, int, int)> order) =>
        order(TableDataMgr.GetSingleMonsterTableData(a)!).CompareTo(order(TableDataMgr.GetSingleMonsterTableData(b)!));

    static int ArmySizeAt(int level) => TableDataMgr.GetSingleRoleLevelTableData(level)?.battleField ?? 0;

    static IEnumerable<int> IdsOf(Data.BattleArrayInfo army) => army.MonsterList.Select(creature => (int)creature.MonsterId);

    static void ClearCandidates()
    {
        foreach (LineupUnitItemData unit in lineupUnitIdDic.Values) unit.Clear();
        lineupUnitPool.RecycleAllInstance();
        lineupUnitIdDic.Clear();
        lineupUnitTypeDic.Clear();
    }
}
