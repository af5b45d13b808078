using Google.Protobuf;
using static Cmd.PVPCmd;
using static Data.PVPEventType;

namespace Ravok.HomeServer;

/// <summary>A player's attack from its match to its settlement: collects his reports, and fights them again to learn how it has ended.</summary>
public sealed class RunningBattles : IFeature
{
    /// <summary>Far more than the longest battle tells.</summary>
    const int MostReports = 5000;

    static readonly Kept<Saved.RunningBattle> battle = new("running-battle");
    static readonly Kept<Network.ReportFightProcessEvent> reports = new("running-battle-reports");

    IBattleSettler[] settlers = [];

    /// <summary>After each match or revenge that has found an opponent. One who was only looked at is forgotten.</summary>
    /// <param name="avenged">The record that a revenge answers.</param>
    /// <param name="passedOver">How many opponents he has turned down before this one.</param>
    public static void Begin(Player attacker, BattleType type, Network.MatchCommonResponse match, string avenged = "", int passedOver = 0)
    {
        Data.BattleArrayData armies = attacker.Defence.BattleArray?.Clone() ?? new();
        armies.MonsterId = match.AttackerDonateSoldier;
        battle.Set(attacker, new() { Type = (int)type, Match = match.Clone(), Armies = armies, Avenged = avenged, PassedOver = passedOver });
        reports.Set(attacker, new());
    }

    /// <summary>The fight has begun. It must be settled before the next one, or a defeat could be walked away from.</summary>
    public static bool IsFighting(Player player) => battle.Peek(player).Match is not null && reports.Peek(player).List.Count > 0;

    /// <summary>How many opponents he has turned down before the one whom he is looking at; null when he looks at none that he may turn down.</summary>
    public static int? PassedOver(Player player) => battle.Peek(player) is { Type: (int)BattleType.Match } running ? running.PassedOver : null;

    public void Register(CommandTable on)
    {
        settlers = [.. Features.All.OfType<IBattleSettler>()];
        on.Ask(ReportFightProcess, (Player player, Network.ReportFightProcessEvent told) => Collect(player, told));
        on.Ask(RequestEndFight, (Player player, Network.RequestEndFightEvent end) => Prepare(player, (int)end.Time),
            (player, _, result) => Settle(player, result));
        // Nothing is at stake in a friendly battle, so a receipt is all that it needs.
        on.Ask(FriendMatchReportProcess, _ => null);
        on.Ask(FriendMatchRequestEnd, _ => null);
    }

    public void Register(Moments on) => on.Visit(SettleInterrupted);

    /// <summary>A game repeats what has no receipt yet; the numbers tell what is new.</summary>
    static IMessage? Collect(Player player, Network.ReportFightProcessEvent told)
    {
        if (battle.Peek(player).Match is null) return null;
        IList<Data.PVPItem> known = reports.Of(player).List;
        foreach (Data.PVPItem item in told.List)
            if (known.Count < MostReports && item.Flow > (known.LastOrDefault()?.Flow ?? 0)) known.Add(item);
        return null;
    }

    /// <summary>The battle of a game that was killed ends where its reports end.</summary>
    void SettleInterrupted(Player player)
    {
        if (battle.Peek(player).Match is null) return;
        IList<Data.PVPItem> known = reports.Of(player).List;
        if (known.Count == 0)
        {
            battle.Set(player, new());
            return;
        }

        Data.PVPItem quit = known[^1].Clone();
        (quit.Flow, quit.Time, quit.Event, quit.Process) = (quit.Flow + 1, quit.Time + LogicBattleSystem.COMPUTE_DELTA_MILLISECOND, AttackerQuit, null);
        if (known[^1].Event != AttackerQuit) known.Add(quit);
        Settle(player, Prepare(player, null)());
    }

    /// <summary>Copies what the fight needs, so that it can run outside the world's lock.</summary>
    /// <param name="time">How long the game says it has lasted; null when it can't say any more.</param>
    static Func<BattleResult?> Prepare(Player player, int? time)
    {
        if (battle.Peek(player).Match is not { } match) return () => null;
        Data.BattlePlayback playback = PlaybackOf(player);
        BattleSetup setup = BattleSetup.Of(playback) with { LotteryBuild = (int)match.LotteryBuild };
        (World world, uint attacker) = (player.World, player.Id);
        return () =>
        {
            BattleResult own = new OffstageBattle(world.Tables).Replay(setup, playback.Process);
            Data.PVPItem last = playback.Process.LastOrDefault() ?? new();
            if (time is null || (own.Time, own.Stars, own.Score.destructRate) == (time, (int)last.Stars, last.DestructionRate)) return own;
            world.Fault($"the battle of {attacker} ended after {time} ms with {last.Stars} stars and {last.DestructionRate:P1} in the game, "
                + $"after {own.Time} ms with {own.Stars} stars and {own.Score.destructRate:P1} here.");
            return AsReported(setup, playback.Process, last, time.Value);
        };
    }

    /// <summary>The player keeps what he has seen, though never more than there was to take.</summary>
    static BattleResult AsReported(BattleSetup setup, IEnumerable<Data.PVPItem> process, Data.PVPItem last, int time)
    {
        Dictionary<int, int> taken = setup.Gold.ToDictionary(
            held => (int)held.Key, held => (int)Math.Min(held.Value, last.PlunderMaterial.GetValueOrDefault(held.Key)));
        BattleOutputData score = new()
        {
            destructRate = float.IsFinite(last.DestructionRate) ? Math.Clamp(last.DestructionRate, 0, 1) : 0,
            maxGold = (int)setup.Gold.Values.Sum(gold => gold),
            lootedGold = taken.Values.Sum(),
            lootedLotteryTicket = setup.LotteryBuild != 0 && last.LotteryCount > 0 ? 1 : 0,
        };
        score.basecampDestructed = last.Stars > score.StarRating;
        IEnumerable<int> traps = from item in process where item is { Event: TrapTrigger, Process: not null } select (int)item.Process.OnlyId;
        return new(score, time, taken, [.. traps.Distinct()], 0);
    }

    Network.RequestEndFightResponse Settle(Player player, BattleResult? result)
    {
        Network.RequestEndFightResponse reply = new() { RewardData = new(), UpdateTrophy = new() };
        if (result is null || battle.Peek(player) is not { Match: { } match } running) return reply;
        reply.Stars = (uint)result.Stars;
        reply.UpdateTrophy = (result.Stars > 0 ? match.WinTrophy : match.LoseTrophy)?.Clone() ?? new();

        Data.BattlePlayback playback = PlaybackOf(player);
        Playbacks.Keep(player.World, playback);
        battle.Set(player, new());
        reports.Set(player, new());
        foreach (IBattleSettler settler in settlers) settler.Settled(player, new((BattleType)running.Type, match, running.Avenged, result, playback), reply);
        playback.UpdateTrophy = reply.UpdateTrophy.Clone();
        return reply;
    }

    static Data.BattlePlayback PlaybackOf(Player player)
    {
        Saved.RunningBattle running = battle.Peek(player).Clone();
        Data.BattlePlayback playback = Playbacks.Begin(player, running.Match, running.Armies);
        playback.Process.Add(reports.Peek(player).Clone().List);
        return playback;
    }
}
