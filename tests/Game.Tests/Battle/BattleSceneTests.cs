/*
 * Plays whole battles with a random player and compares what the running game, the server and a
 * replay make of them. RandomVillager holds the game and its world and gathers disagreements in
 * Faults instead of throwing, so tests must look there. Attack starts a battle, PlayDueCards plays
 * the cards whose time has come, and Linger or FightOut lets time pass; cards therefore have to be
 * played between the waits. Restart stands for a game that was killed and started again. Every
 * test has its own player, which Dispose ends.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using Ravok.Engine;
using Ravok.Game;
using Ravok.HomeServer;
using Ravok.Rules;

namespace Ravok.GameTests;

/// <summary>Battles through the whole game and its home server. A hundred of them: <c>bench -- battle-scene</c>.</summary>
public sealed class BattleSceneTests : IDisposable
{
    readonly RandomVillager player = new(3, false, Content(), level: 12);

    public void Dispose() => player.Dispose();

    [Fact]
    public void Live_run_server_and_replay_end_alike_where_numbers_have_commas()
    {
        // The invariant culture is read-only, so a clone gets the swapped separators. Any number
        // written or read by the current culture would now differ, such as 0,5 for 0.5, and the
        // three results would drift apart.
        CultureInfo before = CultureInfo.CurrentCulture, commas = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        (commas.NumberFormat.NumberDecimalSeparator, commas.NumberFormat.NumberGroupSeparator) = (",", ".");
        CultureInfo.CurrentCulture = commas;
        try
        {
            foreach (int seed in (int[])[1, 2, 5]) player.FightThreeTimes(seed);
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }

        Assert.True(player.Faults.Count == 0, string.Join("\n", player.Faults.Take(3)));
    }

    [Fact]
    public void A_battle_whose_game_was_killed_is_fought_to_its_end_once_and_one_only_looked_at_never()
    {
        player.Attack(6, 12, seed: 1);
        player.Restart();
        // No card was played before the restart, so the attack leaves no playback behind, and the
        // next battle can be the one stored under 1.
        Assert.Null(player.World.Change(() => Playbacks.Find(player.World, "1")));

        StagedBattle battle = player.Attack(6, 12, seed: 1);
        // The battle goes on until something is destroyed, so the restart interrupts it with a
        // score that the finished battle can be compared to.
        while (BattleSystem.logicBattleSystem.OutputData.destructRate == 0)
        {
            battle.PlayDueCards();
            player.Linger(0.1f);
        }

        float seen = BattleSystem.logicBattleSystem.OutputData.destructRate;
        player.Restart();
        // The second restart must find the battle already settled; finishing it again would bring
        // a second mail or a playback with another id.
        player.Restart();
        Data.BattlePlayback playback = StagedBattle.LastPlayback(player.World);
        Assert.Equal("1", playback.Id);
        Assert.DoesNotContain(playback.Process, item => item.Event == Data.PVPEventType.AttackerQuit);
        // The stored battle goes beyond the moment of the restart and holds no quit event, so it
        // was fought on and not given up.
        Assert.True(new OffstageBattle(player.World.Tables).Replay(playback).Score.destructRate > seen);
        MailModel.GetMailDataList(null);
        Assert.Single(MailModel.mailDataList, mail => mail.titleId == 209200003);
    }

    [Fact]
    public void While_the_computer_sleeps_a_battle_waits_and_stamina_returns()
    {
        player.Have(Data.Variable.Ap, 5);
        StagedBattle battle = player.Attack(6, 12, seed: 1);
        player.Sleep(hours: 9);
        // Nine hours of sleep do not use up the time for looking round, because no battle time
        // passes while the computer sleeps.
        Assert.Equal(BattleProgress.Reconnoiter, BattleSystem.CurrentProgress);
        battle.PlayDueCards();
        player.Linger(1f);
        long fought = BattleSystem.logicBattleSystem.battleTimerMS;
        player.Sleep(hours: 9);
        // The battle clock may move by one second at most across nine hours, whereas stamina
        // follows real time and is full at the end.
        Assert.InRange(BattleSystem.logicBattleSystem.battleTimerMS, fought, fought + 1000);
        player.Linger(1f);
        Assert.Equal(PlayerModel.GameData.ActionPowerCeiling, PlayerModel.GameData.ActionPower);
        Assert.Empty(player.Faults);
    }

    [Fact]
    public void A_game_that_fights_by_other_numbers_gets_what_the_server_finds_and_the_log_gets_an_error()
    {
        StagedBattle battle = player.Attack(34, 14, seed: 2);
        // Only the running game's defenders are changed: without power and with 1 hp they lose,
        // which gives the player stars. The server replays the battle from its own tables and
        // finds none.
        foreach (LogicMapObject unit in BattleSystem.logicBattleSystem.Defenders) unit.staticData.generalPower = unit.staticData.skillPower = new int[10];
        foreach (LogicMapObject unit in BattleSystem.logicBattleSystem.Defenders) unit.runtimeData.hp = 1;
        player.FightOut(() =>
        {
            battle.PlayDueCards();
            return 0.5f;
        });

        Assert.True(BattleSystem.logicBattleSystem.OutputData.StarRating > 0);
        Data.BattlePlayback playback = StagedBattle.LastPlayback(player.World);
        Assert.Equal(0, new OffstageBattle(player.World.Tables).Replay(playback).Stars);
        // The server's result decides, so the attacker loses trophies despite the stars on the
        // screen.
        Assert.True(playback.UpdateTrophy.AttackerUpdateTrophy < 0);
        Assert.Contains(player.Faults, fault => fault.Contains("stars and"));
        Assert.Contains(player.Faults, fault => fault.Contains("other numbers"));
    }

    [Fact]
    public void Towers_turn_their_weapons_to_their_targets()
    {
        StagedBattle battle = player.Attack(30, 30, seed: 1);
        Dictionary<(int Type, bool Right), (int Shots, int Towards)> seen = [];
        player.FightOut(() =>
        {
            battle.PlayDueCards();
            foreach (MapObject tower in BattleSystem.UnitViews.Where(view => view is { IkBone: not null, attackedNumber: > 0 }))
            {
                // Without a target the difference is null and the tower is skipped. Targets less
                // than 6 to the side are skipped too, as left and right say little there.
                if (BattleSystem.GetTargetByAttacker(tower)?.Feet.X - tower.Feet.X is not { } way || MathF.Abs(way) < 6) continue;
                (int shots, int towards) = seen.GetValueOrDefault((tower.Data.ObjectType, way > 0));
                // Counts a look every 0.1 seconds, not single shots. The comparison is true when
                // muzzle and target are on the same side, so left with left counts as well as
                // right with right.
                seen[(tower.Data.ObjectType, way > 0)] = (shots + 1, towards + (BattleSystem.MuzzleOf(tower).X > tower.Feet.X == way > 0 ? 1 : 0));
            }

            return 0.1f;
        });

        // Guards against an empty success: the assertion on all entries would also pass if these
        // towers had never fired.
        Assert.Superset(new HashSet<int> { 4101, 4102, 4103 }, seen.Keys.Select(key => key.Type).ToHashSet());
        Assert.Contains(seen.Keys, key => key.Right);
        // A weapon needs a moment to swing round, and a thrower's arm goes back before it throws.
        Assert.All(seen, kind => Assert.True(kind.Value.Towards > kind.Value.Shots / 2, $"{kind}"));
    }

    [Fact]
    public void A_card_in_the_hand_is_played_only_by_the_hand_and_only_where_the_player_sees_it()
    {
        player.Attack(6, 12, seed: 1);
        NoWindow window = (NoWindow)Devices.Window;
        Vector2 left = new(-300, 200), below = new(600, -300);
        Carry(0, new(40, 300));
        window.IsFocused = false;
        // The window lost its focus with the button down, so the release that follows must not
        // play the card.
        Assert.Equal(0, LetGo());
        window.IsFocused = true;
        player.Linger();
        Carry(1, below);
        Assert.Equal(0, LetGo());
        Carry(2, left);
        Assert.Equal(1, LetGo());
        Vector3 landed = ScreenGestureTool.Instance.MapCamera.WorldToScreen(BattleSystem.UnitViews.First().Transform.Position);
        Assert.InRange(landed.X, -50, 100);

        void Carry(int card, Vector2 to)
        {
            Vector3 from = UIMgr.UICamera!.WorldToScreen(UIMgr.GetUI<BattleUICtrl>(true)!.GetArmyFormation()[card].masterButton.Transform.Position);
            (window.Next.Pointer, window.Next.Buttons) = (new(from.X, from.Y), 1);
            player.Linger(0.04f);
            // The pointer first moves 60 up from the card and only then to its goal, each in
            // frames of its own, so that the game sees press, drag and arrival one after the
            // other.
            window.Next.Pointer = new(from.X, from.Y + 60);
            player.Linger(0.04f);
            window.Next.Pointer = to;
            player.Linger(0.04f);
        }

        int LetGo()
        {
            window.Next.Buttons = 0;
            player.Linger(0.2f);
            // Counts all cards used so far in the battle, so the expected 0, 0, 1 means that only
            // the third release played one.
            return BattleModel.CurrentCombatArmy.Count(card => card.used);
        }
    }

    [Fact]
    public void The_next_card_is_of_the_same_family_and_never_the_guilds()
    {
        BattleModel.combatUnitDic[0] =
            [.. new[] { 520102, 520202, 520103, 530302 }.Select(id => new CombatUnitItemData { unitType = CombatUnitType.Creature, monsterId = id })];
        // The guild's card has the number closest to the family in hand, which makes it the
        // tempting wrong choice; it must not appear in the order played.
        BattleModel.reinforceData = new() { unitType = CombatUnitType.Reinforce, monsterId = 520104 };
        BattleModel.SelectedOneArmy(0);
        BattleModel.ClickOneMonster(BattleModel.CurrentCombatArmy[0]);
        List<int> played = [];
        // Each round notes the current card and lines up the next, until the current one is no
        // longer selected. From 520102 the order goes to 520103, though 520202 lies before it in
        // the hand.
        for (; BattleModel.CurrentCombatUnit!.selected; BattleModel.LineupOneMonster()) played.Add(BattleModel.CurrentCombatUnit.monsterId);
        Assert.Equal([520102, 520103, 520202, 530302], played);
    }

    /// <summary>
    /// The compiler fills in this source file's own path, so the content folder is found from the
    /// source tree, three folders above this one, wherever the tests are run from.
    /// </summary>
    static string Content([CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, "..", "..", "..", "content");
}
