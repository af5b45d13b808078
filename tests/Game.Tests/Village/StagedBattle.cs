using System.Numerics;
using Ravok.Game;
using Ravok.HomeServer;
using Ravok.Rules;

namespace Ravok.GameTests;

/// <summary>A battle between a base and an army of chosen levels, begun on the server and in the game as a match would begin it.</summary>
sealed class StagedBattle
{
    const uint Opponent = 9_000_001, GoldInEach = 400;

    readonly Network.MatchCommonResponse match;
    readonly BattleSetup setup;

    /// <param name="army">Takes the place of the army that the level would have.</param>
    public StagedBattle(World world, int baseLevel, int armyLevel, int seed, BattleType type = BattleType.Match, List<int>? army = null)
    {
        RaidPlanner planner = new(world.Tables);
        Data.DefensiveData defence = new BaseMaker(world.Tables, world.DefenceBase).Make(Strength.AtLevel(baseLevel), seed);
        match = new()
        {
            Defensive = defence,
            WinTrophy = new() { AttackerUpdateTrophy = 24, DefenderUpdateTrophy = -12 },
            LoseTrophy = new() { AttackerUpdateTrophy = -8, DefenderUpdateTrophy = 8 },
        };
        foreach (StoredObject rich in new StoredBase(world.Tables, defence).Defenders
            .Where(thing => thing.Kind is CombatUnitEnum.Basecamp or CombatUnitEnum.Resource))
        {
            match.PlunderableMap[(uint)rich.OnlyId] = GoldInEach;
            match.LotteryBuild = (uint)rich.OnlyId;
        }

        setup = new(defence, army ?? planner.Army(armyLevel, Strength.AtLevel(armyLevel), seed));
        // Every second battle has a creature of the guild on either side.
        if (seed % 2 == 0 && type == BattleType.Match)
            (match.AttackerDonateSoldier, match.DefendDonateSoldier) = ((uint)setup.Army[0], (uint)setup.Army[^1]);
        setup = setup with { AttackerReinforce = (int)match.AttackerDonateSoldier };
        Plan = [.. planner.Plan(setup, seed).OrderBy(card => card.Time)];
        world.Change(() =>
        {
            HomeServer.Player attacker = world.Players.Find((uint)PlayerModel.AccountData.userId)!;
            match.Defender = world.Players.Find(Opponent)!.Introduce();
            if (type != BattleType.Match) return;
            // He has the army's creatures and level for this one moment.
            (Data.BattleArrayData? own, uint level) = (attacker.Defence.BattleArray, attacker.Card.Level);
            KeyValuePair<uint, Data.MonsterItem>[] creatures = [.. attacker.Monsters];
            Data.BattleArrayInfo cards = new() { MonsterList = { setup.Army.Select(id => new Data.SingleMonster { MonsterId = (uint)id }) } };
            attacker.Defence.BattleArray = new() { List = { cards } };
            attacker.Card.Level = (uint)world.Tables.All<RoleLevelTableData>().Max(row => row.id);
            attacker.Monsters.Clear();
            foreach ((int id, int count) in setup.Army.CountBy(id => id))
                attacker.Monsters[(uint)id] = new() { List = { Enumerable.Range(1, count).ToDictionary(n => (uint)n, _ => new Data.MonsterAttribute()) } };
            RunningBattles.Begin(attacker, BattleType.Match, match);
            (attacker.Defence.BattleArray, attacker.Card.Level) = (own, level);
            attacker.Monsters.Clear();
            foreach ((uint id, Data.MonsterItem kind) in creatures) attacker.Monsters[id] = kind;
        });
        BattleSystem.ClearBattleSystem();
        if (type == BattleType.Match) BattleModel.MatchPlayer(match);
        else BattleModel.MatchPlayer(new Network.GetFriendFightTerrainResponse { Defender = match.Defender, Defensive = defence }, $"{seed}");
        GameMgr.InFightingScene(type, match.Defender, defence);
    }

    /// <summary>Where and when a sensible player would put the cards down.</summary>
    public List<Deployment> Plan { get; }

    public static bool IsShown => BattleSystem.CurrentProgress != BattleProgress.None && !UIMgr.IsOpen<GameSceneLoadingUI>();

    public static Vector3 PlaceOf(Deployment card) => new(LogicBattleSystem.ConvertCalculatePositionToActualPosition(card.Place), 0);

    /// <summary>The battle that the server has settled last.</summary>
    public static Data.BattlePlayback LastPlayback(World world) => world.Change(() =>
    {
        int id = 1;
        while (Playbacks.Find(world, $"{id + 1}") is not null) id++;
        return Playbacks.Find(world, $"{id}")!.Clone();
    });

    public static void Watch(Data.BattlePlayback playback, BattleType type = BattleType.Replay)
    {
        BattleSystem.ClearBattleSystem();
        BattleModel.CurrentReplayData = playback;
        GameMgr.InFightingScene(type, playback.Defender, playback.DefensiveData);
    }

    /// <summary>Once the base is shown: the army takes the place of the player's first one.</summary>
    public void DealCards()
    {
        BattleModel.combatUnitDic[0] = [.. setup.Cards().Take(setup.Army.Count)];
        BattleModel.SelectedOneArmy(0);
        UIMgr.GetUI<BattleUICtrl>(true)!.ShowReconnoiter();
    }

    /// <summary>Puts down the cards of the plan whose time has come.</summary>
    public void PlayDueCards() => PlayDueCards(Plan);

    /// <inheritdoc cref="PlayDueCards()"/>
    public static void PlayDueCards(IEnumerable<Deployment> plan)
    {
        foreach (Deployment due in plan)
        {
            if (BattleModel.CurrentCombatArmy[due.Card] is not { used: false } card) continue;
            if (BattleSystem.logicBattleSystem.Calculating && due.Time > BattleSystem.logicBattleSystem.battleTimerMS) return;
            BattleModel.ClickOneMonster(card);
            BattleSystem.GoIntoBattleCombatUnit(PlaceOf(due));
        }
    }
}
