/*
 * Builds the player's cards for a battle and keeps track of the chosen one. RefreshCombatProcess
 * runs first: it fills combatUnitDic and reinforceData from the player's own armies or from a
 * stored battle, settles the army index, and then fills CurrentCombatArmy, the list that the bar
 * and the deployment code read. After that SelectedOneArmy, ClickOneMonster and LineupOneMonster
 * move the choice. CurrentCombatUnit and the selected flag of its card have to change together,
 * which is why choices go through Select.
 */
namespace Ravok.Game;

// The cards of the battle in view, and which of them the next tap puts down.
public sealed partial class BattleModel
{
    /// <summary>The cards of each army.</summary>
    public static readonly Dictionary<int, List<CombatUnitItemData>> combatUnitDic = [];

    /// <summary>The guild's creature: the last card of whichever army is chosen.</summary>
    public static CombatUnitItemData? reinforceData;

    /// <summary>The cards on the bar.</summary>
    public static List<CombatUnitItemData> CurrentCombatArmy { get; } = [];

    /// <summary>
    /// Stays on the last played card, with selected off, when no creature is left to follow it; a
    /// deployment check then refuses that card.
    /// </summary>
    public static CombatUnitItemData? CurrentCombatUnit { get; set; }

    /// <summary>Stays from one battle to the next.</summary>
    public static int CurrentCombatArmyIndex { get; set; }

    public static void RefreshCombatProcess()
    {
        // Null means a battle fought live, and each helper below picks its source by that. Their
        // order matters: the index is chosen by looking at the new cards and the guild's creature,
        // and the bar is filled by the index.
        Data.BattlePlayback? replay = FightingSceneModel.fightingType is BattleType.Replay or BattleType.FencingReply ? CurrentReplayData : null;
        RefreshLineupUnit();
        RefreshCombatUnit(replay);
        RefreshReinforce(replay);
        RefreshCurrentCombatArmyIndex(replay);
        RefreshCurrentCombatArmy();
    }

    public static void SelectedOneArmy(int index)
    {
        CurrentCombatUnit?.selected = false;
        CurrentCombatUnit = null;
        CurrentCombatArmyIndex = index;
        RefreshCurrentCombatArmy();
    }

    public static void ClickOneMonster(CombatUnitItemData data)
    {
        Select(data);
        BattleLesson.ForwardFrom(BattleLesson.ChooseCard);
    }

    /// <summary>The chosen card has been put down. The next one is of its family if possible, and never the guild's.</summary>
    public static void LineupOneMonster()
    {
        if (CurrentCombatUnit is not { } played) return;
        (played.used, played.selected) = (true, false);
        // The played card is already marked as used, so it can't be found again here. The unit
        // type keeps the guild's creature out.
        List<CombatUnitItemData> left = CurrentCombatArmy.FindAll(card => card is { unitType: CombatUnitType.Creature, used: false });
        if ((left.Find(card => FamilyOf(card) == FamilyOf(played)) ?? left.FirstOrDefault()) is { } next) Select(next);

        static int? FamilyOf(CombatUnitItemData card) => TableDataMgr.GetSingleMapObjectTableData(card.monsterId)?.objectType;
    }

    static void Select(CombatUnitItemData card)
    {
        if (card == CurrentCombatUnit) return;
        CurrentCombatUnit?.selected = false;
        (CurrentCombatUnit = card).selected = true;
    }

    static void RefreshCombatUnit(Data.BattlePlayback? replay)
    {
        // The cards below are new objects, so a choice from the battle before would point to a
        // card that is no longer on the bar.
        CurrentCombatUnit = null;
        combatUnitDic.Clear();
        IEnumerable<(int Index, IEnumerable<int> Ids)> armies = replay is null
            ? clientBattleArmy.Select(army => (army.index, army.armyUnitList.AsEnumerable()))
            : (replay.AttackerArray?.List ?? []).Select((army, index) => (index, army.MonsterList.Select(creature => (int)creature.MonsterId)));
        foreach ((int index, IEnumerable<int> ids) in armies)
            combatUnitDic[index] = [.. ids.Select(CardOf)];

        static CombatUnitItemData CardOf(int monsterId)
        {
            CombatUnitItemData card = new();
            card.InitializeCreature(monsterId);
            return card;
        }
    }

    static void RefreshReinforce(Data.BattlePlayback? replay)
    {
        // An id of 0, or a stored battle without an attacking army, means that there is no guild
        // creature.
        int id = (int)(replay is null ? CurrentMatchData.attackerReinforce : replay.AttackerArray?.MonsterId ?? 0);
        reinforceData = id == 0 ? null : new();
        reinforceData?.InitializeReinforce(id, replay is null ? UnionModel.UnionIcon : (int)(replay.Attacker?.GuildIcon ?? 0));
    }

    /// <summary>
    /// A live battle keeps the last index as long as there is something to show for it. Otherwise
    /// the highest index with cards wins: if armies 0 and 1 have cards and the chosen army 2 is
    /// empty, the result is 1. If all are empty the index stays.
    /// </summary>
    static void RefreshCurrentCombatArmyIndex(Data.BattlePlayback? replay)
    {
        if (replay is not null)
            CurrentCombatArmyIndex = BattleSetup.Of(replay).ArmyIndex;
        else if (reinforceData is null && combatUnitDic.GetValueOrDefault(CurrentCombatArmyIndex) is null or [])
            CurrentCombatArmyIndex = combatUnitDic.Keys.Order().LastOrDefault(index => combatUnitDic[index].Count > 0, CurrentCombatArmyIndex);
    }

    static void RefreshCurrentCombatArmy()
    {
        // The list is refilled in place, so holders of it see the new army. The guild's creature
        // goes in last, behind the army's own cards.
        CurrentCombatArmy.Clear();
        CurrentCombatArmy.AddRange(combatUnitDic.GetValueOrDefault(CurrentCombatArmyIndex) ?? []);
        if (reinforceData is not null) CurrentCombatArmy.Add(reinforceData);
    }
}
