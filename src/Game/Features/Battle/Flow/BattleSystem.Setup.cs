/*
 * Prepares the simulation for the battle in view. InitLogicBattleSystem gathers names, trophies,
 * loot and the defender's reinforcement from the match or the stored battle and hands them over
 * with the base. PrepareCombatMapObject comes after it, since it walks the list of defenders in
 * the simulation's input and links each to its object on the map. The simulation is kept from
 * battle to battle and replaced only when the tables change.
 */
using System.Numerics;

namespace Ravok.Game;

// From the bound board and the match, or a stored battle, to the simulation's input.
public sealed partial class BattleSystem
{
    /// <summary>Creatures that stand on the sentry towers until the real ones come down.</summary>
    static readonly List<MapObject> sentinelCreatureList = [];

    static Data.BattlePlayback? Playback => IsReplay ? BattleModel.CurrentReplayData : null;

    static void InitLogicBattleSystem()
    {
        // Newer tables may have come with the last login.
        if (simulation?.Tables != TableDataMgr.Tables) simulation = NewSimulation();
        // The simulation needs to know where the land lies to convert between places of the scene
        // and its own coordinates.
        Vector3 land = MapMgr.currentSceneMapLoad.tileMaps.landTileMap!.Transform.Position;
        BattleInputData input = new() { battleType = CurrentType, mapPosition = new(land.X, land.Y) };
        ClientMatchData match = BattleModel.CurrentMatchData;
        if ((Playback?.Attacker ?? match.player) is { } other)
            (input.defenderName, input.defenderAvatar, input.defenderLevel) = (other.Nickname, other.Avatar, (int)other.Level);

        if (Playback is { } playback)
        {
            // Parts missing from a stored battle count as 0, here and for the trophies.
            input.defensiveReinforce = (int)(playback.DefensiveData?.BattleArray?.MonsterId ?? 0);
            (input.vectoryTrophy, input.defeatTrophy) = (playback.UpdateTrophy?.AttackerUpdateTrophy ?? 0, playback.UpdateTrophy?.DefenderUpdateTrophy ?? 0);
            // SetUp comes before Replay, which feeds the recorded events into the battle just set
            // up. The army is taken here too; a live battle takes it when the first card is
            // played.
            simulation.SetUp(input, FightingSceneModel.Base, playback.PlunderableMap, 0);
            simulation.Replay(playback.Process);
            TakeArmy();
        }
        else
        {
            input.defensiveReinforce = (int)match.defenerReinforce;
            (input.vectoryTrophy, input.defeatTrophy) = (match.winTrophy?.AttackerUpdateTrophy ?? 0, match.loseTrophy?.AttackerUpdateTrophy ?? 0);
            simulation.SetUp(input, FightingSceneModel.Base, match.plunderableGold, (int)match.lotteryBuild);
        }
    }

    static LogicBattleSystem NewSimulation()
    {
        LogicBattleSystem logic = new(TableDataMgr.Tables, new BattleHost());
        // Subscribed once for each simulation. Doing this for each battle would make the handlers
        // run several times for one event.
        logic.Event_OnDefensiveReinforceAppear += HandleDefensiveReinforce;
        logic.Event_OnCombatUnitAttacked += HandleCombatUnitAttacked;
        logic.Event_OnCombatUnitDestoryed += HandleCombatUnitDead;
        logic.Event_OnGenerateStar += HandleGenerateStar;
        logic.Event_OnCombatUnitGoldChanged += HandleCombatUnitGoldChanged;
        return logic;
    }

    static void TakeArmy()
    {
        // Emptied first, since a replay takes its army here and again in StartBattle. The order
        // must remain that of the bar, because Deploy names a card by its index there.
        logicBattleSystem.InputData.attackerArmy.Clear();
        logicBattleSystem.InputData.attackerArmy.AddRange(BattleModel.CurrentCombatArmy);
    }

    /// <summary>Each defender is shown by the object on its cell.</summary>
    static void PrepareCombatMapObject()
    {
        Data.PlayerData defender = FightingSceneModel.currentPlayerData;
        foreach (LogicMapObject unit in logicBattleSystem.InputData.defensiveList)
        {
            // A unit without an object on its cell stays in the simulation but is not shown.
            if (MapMgr.GetEntity(unit.runtimeData.bottomGrid) is not { } view) continue;
            Enlist(view, unit);
            SwitchStatus(view, StatusName.Idle);
            if (unit.Kind == CombatUnitEnum.Leaguage)
                view.RefreshUnionIcon(defender.GuildId.Length > 0, logicBattleSystem.InputData.defensiveReinforce != 0, (int)defender.GuildIcon);
            // Only units whose sentinelCreatureId has a row in the monster table get a guard.
            if (TableDataMgr.Tables.Get<MonsterTableData>(unit.runtimeData.sentinelCreatureId) is not { } row) continue;
            // Puts the guard at 70 % of the way from the feet to the top: with feet at a height of
            // 1 and the top at 3, it stands at 2.4.
            MapObject guard = AddCreature(row.id, Vectors.Lerp(view.Feet, TopOf(view), 0.7f));
            ShowSide(guard, attacker: false);
            // StartBattle hides the guards through this list.
            sentinelCreatureList.Add(guard);
        }
    }
}
