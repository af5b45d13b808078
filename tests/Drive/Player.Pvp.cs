using System.Numerics;
using System.Text.Json.Nodes;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Player
{
    [Subject("pvp")]
    static JsonNode Pvp() => new JsonObject
    {
        ["trophies"] = PlayerModel.GameData.PvpScore,
        ["free"] = BattleModel.FreeMatchCount,
        ["tickets"] = PlayerModel.GameData.FightTicket,
        ["stars"] = BattleModel.TotalStars,
        ["claims"] = BattleModel.RewardData?.Count,
        ["chests"] = BattleChestModel.battleChestList.Count,
        ["revengeChests"] = BattleModel.RevengeBoxCount,
        ["opponent"] = BattleModel.CurrentMatchData.player?.Nickname,
        ["passedOver"] = BattleModel.changeOpponentTimes,
        ["armies"] = string.Join("/", BattleModel.serverBattleArmy.Select(army => army.MonsterList.Count)),
        ["attacks"] = BattleModel.combatRecord.Count(record => record.IsAttacker),
        ["defences"] = BattleModel.combatRecord.Count(record => !record.IsAttacker),
        ["avenged"] = BattleModel.combatRecord.Count(record => !record.IsAttacker && record.recoedData.Revenge),
        ["unseen"] = BattleModel.GetUnwatchedCombatRecord().Count,
    };

    /// <summary>The free matches that are left and the day's stars, from the next login on.</summary>
    [Command("set-allowances")]
    static void SetAllowances(int freeMatches, int stars)
    {
        HomeServer.World world = Desktop.OwnServer.World!;
        world.Change(() =>
        {
            Data.UserPVPData battles = world.Players.Find((uint)PlayerModel.AccountData.userId)!.Battles;
            (battles.FreeMatch.RemainingCount, battles.StarReward.Stars) = ((uint)freeMatches, (uint)stars);
        });
    }

    /// <summary>A neighbour attacks now, although the player is there.</summary>
    [Command("be-raided")]
    static IEnumerable<string> BeRaided()
    {
        HomeServer.World world = Desktop.OwnServer.World!;
        int known = BattleModel.combatRecord.Count;
        world.Change(() => HomeServer.Raids.Suffer(world.Players.Find((uint)PlayerModel.AccountData.userId)!, world.Now));
        return WaitUntil(() => BattleModel.combatRecord.Count > known, 60, "the game has not heard of the raid");
    }

    /// <summary>Puts things into the open window about a chest's rewards, and the reward for stars into a bubble over its button.</summary>
    [Command("fill-chest-rewards")]
    static void FillChestRewards()
    {
        BattleChestRewardUIView view = UIMgr.GetUI<BattleChestRewardUICtrl>(true)?.view ?? throw new LineFailed("the window is not open");
        List<Rules.Article> rewards = [new(110302, 3), new(520101, 1)];
        foreach (Rules.Article reward in rewards)
            Scenes.Clone(ResMgr.Load<BattleChestRewardItem>(nameof(BattleChestRewardItem))!, view.rewardsParent).Init(reward);
        view.textPrice4Key.ToText(1);
        Scenes.Clone(ResMgr.Load<AttackUIRewardContentTip>(nameof(AttackUIRewardContentTip))!, view.panel)
            .ShowTip(view.btnBuyWithKey.Transform.Position + new Vector3(0, 0.4f, 0), [.. BattleModel.Rank.starAward]);
    }

    /// <summary>Shows chests with one to three stars, shut and open, in the middle of the view. No chest of the game wears them.</summary>
    [Command("show-chest-stars")]
    IEnumerable<string> ShowChestStars()
    {
        Vector3 middle = ScreenGestureTool.Instance.MapCamera.Transform.Position with { Z = 0 };
        List<SceneObject> chests = [];
        foreach (BattleChestState state in (BattleChestState[])[BattleChestState.WaitingOpen, BattleChestState.WaitingClaim])
            for (int count = 1; count <= 3; count++)
            {
                chests.Add(Scenes.Clone(ResMgr.Load<SceneObject>("BattleChestWithStars")!, null));
                chests[^1].Transform.Position = middle + new Vector3(3 * (count - 2), state == BattleChestState.WaitingOpen ? 1 : -2.5f, 0);
                BattleChestStar stars = chests[^1].GetBelow<BattleChestStar>()!;
                stars.SetStar(state, 610100 + count, count);
                stars.SetOrder("Floating", 0);
            }

        foreach (string moment in Pass(0.5f)) yield return moment;
        if (!chests.TrueForAll(chest => chest.AllBelow<BoneFollower>(false) is [var star] && star.Transform.Position.Y > chest.Transform.Position.Y + 1))
            throw new LineFailed("a chest does not wear one row of stars on its lid");
    }

    /// <summary>Presses a creature in the army window's list, for a moment or for so many seconds.</summary>
    [Command("press-candidate")]
    IEnumerable<string> PressCandidate(int index, float seconds = 0)
    {
        SceneObject? card = UIMgr.GetUI<EditArmyUICtrl>(true)?.scrollView.GetItem(index)?.Object;
        pointer = (card is null ? null : PointerRouter.PointOf(card)) ?? throw new LineFailed($"the list shows no creature {index}");
        yield return "hover";
        buttons = 1;
        yield return "press";
        for (float end = Clock.Time + seconds; Clock.Time < end;) yield return "hold";
        foreach (string moment in LetGo()) yield return moment;
    }

    /// <summary>Clicks a widget in that row of the records.</summary>
    [Command("click-record")]
    IEnumerable<string> ClickRecord(int index, string widget)
    {
        SceneObject? row = UIMgr.GetUI<BattleInfoAndMailUICtrl>(true)?.view.scrollView.GetItem(index)?.Object;
        SceneObject? button = row?.AllBelow<Button>(false).Find(one => one.Name == widget)?.Object;
        return ClickAt((button is null ? null : PointerRouter.PointOf(button)) ?? throw new LineFailed($"record {index} shows no {widget}"));
    }

    /// <summary>Fails unless the replay in view has ended as its record says.</summary>
    [Command("expect-as-recorded")]
    static void ExpectAsRecorded()
    {
        Data.BattleRecord record = BattleModel.combatRecord.Single(known => known.recoedData.Id == BattleModel.CurrentReplayData?.Id).recoedData;
        Rules.BattleOutputData seen = BattleSystem.logicBattleSystem!.OutputData;
        // The attacker may have had no room for all of his loot, or the defender no longer all of his gold.
        uint loot = Math.Max(record.Plunder.Plunder, record.Plunder.Plundered);
        if ((seen.StarRating, seen.destructRate, seen.lootedGold) != ((int)record.Stars, record.DestructionRate, (int)loot))
            throw new LineFailed($"the replay ended with {seen.StarRating} stars, {seen.destructRate} and {seen.lootedGold} gold: {record.Plunder}");
    }

    /// <summary>Opens the window about what a chest may hold, for the first thing on the board.</summary>
    [Command("open-chest-offers")]
    IEnumerable<string> OpenChestOffers(int first, int second, int third)
    {
        MapObject thing = GameMgr.mergeSceneLoader.entityDict.Values.SelectMany(ofOneId => ofOneId.Values).First();
        thing.Data.showList.AddRange([first, second, third]);
        UIMgr.ShowUI<PlunderChestSelectUICtrl>(thing);
        thing.Data.showList.Clear();
        return Pass(0.5f);
    }
}
