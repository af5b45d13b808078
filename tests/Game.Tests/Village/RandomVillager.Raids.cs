using System.Globalization;
using Ravok.Engine;
using Ravok.Game;
using Ravok.HomeServer;
using Ravok.Rules;

namespace Ravok.GameTests;

// Somebody else plays on the same server: he comes whatever the villager is doing, and is attacked by him in the real scene.
sealed partial class RandomVillager
{
    const int RivalLevel = 12, Soldier = 550603;
    const string MineGold = " gold", TrapCharges = " charges", Record = "record ";

    HomeServer.Player? rival;

    /// <summary>His base as the rival has found it. By the time he has fought, much of it may have changed.</summary>
    Network.MatchCommonResponse? scouted;

    /// <summary>Known from the first visit on, also while the game has yet to log in.</summary>
    HomeServer.Player Self => field ??= server.World.Players.Find((uint)PlayerModel.AccountData.userId)!;

    /// <summary>With a base, and gold to take.</summary>
    HomeServer.Player Rival => rival ??= server.World.Change(() =>
    {
        World world = server.World;
        HomeServer.Player made = world.Players.Create();
        made.Card.Level = RivalLevel;
        made.Defence = new BaseMaker(world.Tables, world.DefenceBase).Make(Strength.AtLevel(RivalLevel), 1);
        made.Material.Money.Limit = int.MaxValue;
        made.Gold = 50_000;
        return made;
    });

    /// <summary>The rival looks for a weak side, or attacks if he has done that.</summary>
    [Operation(6)]
    string SufferRaid()
    {
        if (!isServerSlow) AwaitAnswers();
        if (scouted is null)
        {
            scouted = server.World.Change(() => Matches.Against(Rival, Self));
            return "be scouted";
        }

        return BeRaided().Stars > 0 ? "be raided" : "throw a raid back";
    }

    Data.BattleRecord BeRaided()
    {
        Data.BattleRecord record = server.World.Change(() =>
            Settlements.Book(Rival, Raids.Fight(Rival, scouted ?? Matches.Against(Rival, Self), chance.Next()), server.World.Now));
        scouted = null;
        // So that the next frame finds it, however busy the machine is.
        if (Self.IsOnline) Await(() => GameNetMgr.GameNetwork.Pushed > 0);
        return record;
    }

    /// <summary>He earns something or spends all that he has, and the server has settled a raid before it hears of that.</summary>
    public void TradeWhileRaided(int earned)
    {
        AwaitAnswers();
        int gold = earned > 0 ? earned : -PlayerModel.GameData.Gold;
        Data.Material change = ComUtil.ConvertArticleToMaterial((int)Data.Variable.Money, Math.Abs(gold));
        lock (server.World)
        {
            isServerSlow = true;
            ComUtil.ModifySupplies(Data.Variable.Money, gold, false);
            GameNetMgr.CacheSend((int)Cmd.GameSerCmd.DebugUpdateMaterial,
                gold > 0 ? new Network.DebugUpdateMaterialEvent { Add = change } : new Network.DebugUpdateMaterialEvent { Deduct = change });
            while (!SufferRaid().Contains("raid")) { }
            Step();
            isServerSlow = false;
        }

        CompareSupplies("a raid");
    }

    /// <summary>He attacks the rival, whomever a match finds, or avenges a raid. Now and then he is raided himself while he fights.</summary>
    [Operation(2)]
    string March()
    {
        if (!MapMgr.CanSwitch) return "no way to a battle";
        GiveCreatures(Soldier, chance.Next(4));
        FillArmy();
        bool? isReady = null;
        BattleModel.CheckCanCambat(hasArmy => isReady = hasArmy);
        Until(() => isReady is not null);
        if (isReady == false) return "no army";
        (string name, Action begin) = chance.Next(3) switch
        {
            0 => ("match", FindMatch),
            1 => ("revenge", AvengeRaid),
            _ => ("raid", (Action)RaidRival),
        };
        begin();
        for (int patience = 200; patience > 0 && !StagedBattle.IsShown; patience--) Step();
        if (!StagedBattle.IsShown)
        {
            CloseWindows();
            return $"no {name}";
        }

        for (int turns = chance.Next(3); turns > 0 && Scenes.Find("nextButton") is { } next; turns--)
        {
            Article price = BattleModel.CalcChangeOpponentCostByTimes();
            if (!ComUtil.AreSuppliesSufficient((Data.Variable)price.id, price.count) || !PointerRouter.Click(next)) break;
            Pass(0.2f);
            Until(() => StagedBattle.IsShown);
        }

        BattleSetup setup = new(BattleModel.CurrentMatchData.map!, [.. BattleModel.CurrentCombatArmy.Select(card => card.monsterId)]);
        List<Deployment> plan = [.. new RaidPlanner(TableDataMgr.Tables).Plan(setup, chance.Next()).OrderBy(card => card.Time)];
        FightOut(() =>
        {
            StagedBattle.PlayDueCards(plan);
            if (chance.Next(500) == 0) SufferRaid();
            return 0.15f;
        });
        string outcome = BattleSystem.logicBattleSystem.OutputData.StarRating > 0 ? $"{name} won" : $"{name} lost";
        CompareSupplies(outcome);
        GoHome();
        return outcome;
    }

    void FindMatch()
    {
        UIMgr.ShowUI<AttackUICtrl>(AttackUIType.PVP);
        Pass(1);
        foreach (string button in (string[])["matchButton", "btnConfirm"])
            if (Scenes.Find(button) is { } shown && PointerRouter.Click(shown)) Pass(0.2f);
    }

    void AvengeRaid()
    {
        UIMgr.ShowUI<BattleInfoAndMailUICtrl>(BattleInfoAndMailEnum.Defense);
        Pass(1);
        if (Scenes.Find("revengeButton") is { } button) PointerRouter.Click(button);
    }

    void RaidRival() => GameNetMgr.Send<Network.MatchCommonResponse>(
        (int)Cmd.PVPCmd.OrientationMatch, new Network.OrientationMatchEvent { DefenderId = Rival.Id }, reply =>
        {
            BattleModel.MatchPlayer(reply.responseData!);
            GameMgr.InFightingScene(BattleType.Match, reply.responseData!.Defender, reply.responseData.Defensive);
        });

    /// <summary>What was taken while he was away is no difference, as long as the record says the same.</summary>
    void Expect(Data.BattleRecord raid, Dictionary<string, Value> before, Dictionary<string, Value> after)
    {
        before[nameof(PlayerGameData.Gold)] = Number(before, nameof(PlayerGameData.Gold)) - (int)raid.Plunder.LoseFromCamp;
        before[nameof(PlayerGameData.PvpScore)] = before["trophies"] = Math.Max(0, Number(before, "trophies") + raid.UpdateTrophy.DefenderUpdateTrophy);
        // The newest one has pushed the oldest out of sight.
        foreach (string name in before.Keys.Union(after.Keys).Where(name => name.StartsWith(Record)).ToList())
        {
            before.Remove(name);
            after.Remove(name);
        }

        int taken = 0;
        foreach (string name in before.Keys.Where(name => name.EndsWith(MineGold) || name.EndsWith(TrapCharges)).ToList())
        {
            int less = Number(before, name) - Number(after, name);
            if (name.EndsWith(MineGold)) taken += less;
            else if (less is not (0 or 1)) continue;
            before[name] = after[name];
        }

        if (taken != raid.Plunder.LoseFromMine) Complain($"The mines have lost {taken} gold: {raid}");

        static int Number(Dictionary<string, Value> seen, string name) => int.Parse(seen[name].Text, CultureInfo.InvariantCulture);
    }

    /// <summary>What raids can take from the mines, as game and server see it.</summary>
    void CompareMines(string what)
    {
        foreach (MapObjectGameData mine in BaseObjects.Select(thing => thing.Data).Where(data => data is { IsGoldMine: true, CanGainFixedOutPut: true }))
        {
            uint held = server.World.Change(() => Self.Defence.BuildingData.BuildingMap.GetValueOrDefault((uint)mine.OnlyID)?.Count ?? 0);
            if ((held == 0 ? mine.FixedOutPutAmount : (int)held) != mine.WaitingOutPut.count)
                Complain($"After {what}: mine {mine.OnlyID} holds {mine.WaitingOutPut.count} in the game, {held} on the server");
        }
    }

    [Sight]
    void SeeBattles(Dictionary<string, Value> seen)
    {
        // The game asks for its own attacks only when somebody wants to read of them.
        bool isTold = false;
        BattleModel.RequestServer_GetAllCombatRecord(() => isTold = true, isLoading: false);
        Until(() => isTold);
        seen["revenge chests"] = BattleModel.RevengeBoxCount;
        seen["battle stars"] = BattleModel.TotalStars;
        foreach (CombatRecordItemData battle in BattleModel.combatRecord.OrderByDescending(battle => long.Parse(battle.recoedData.Id)).Take(9))
            seen[$"{Record}{battle.recoedData.Id}"] = new($"{battle.recoedData.Stars} stars, avenged: {battle.recoedData.Revenge}");
        foreach (BattleChest chest in BattleChestModel.battleChestList) seen[$"battle chest {chest.uniqueId}"] = chest.boxId;
        foreach (MapObject mine in BaseObjects.Where(thing => thing.Data is { IsGoldMine: true, CanGainFixedOutPut: true }))
            seen[$"base {mine.StaticPos}{MineGold}"] = mine.Data.WaitingOutPut.count;
    }
}
