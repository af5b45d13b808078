using Google.Protobuf;
using static Cmd.PVPCmd;

namespace Ravok.HomeServer;

/// <summary>A player's attack from its match to its settlement: collects his reports, and fights them again to learn how it has ended.</summary>
public sealed class RunningBattles : IFeature
{
    /// <summary>Bytes; far more than the longest battle tells.</summary>
    const int LongestReport = 1 << 20;
    const int TextLetterTitle = 209200003, TextLetter = 209200004;

    static readonly Kept<Saved.RunningBattle> battle = new("running-battle");
    static readonly Kept<Network.ReportFightProcessEvent> reports = new("running-battle-reports");

    IBattleSettler[] settlers = [];

    /// <summary>After each match or revenge that has found an opponent. One who was only looked at is forgotten.</summary>
    /// <param name="avenged">The record that a revenge answers.</param>
    /// <param name="passedOver">How many opponents he has turned down before this one.</param>
    public static void Begin(Player attacker, BattleType type, Network.MatchCommonResponse match, string avenged = "", int passedOver = 0)
    {
        Data.BattleArrayData armies = Armies.Ready(attacker);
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
            (player, _, fought) => Settle(player, fought));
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
            if (item.Flow > (known.LastOrDefault()?.Flow ?? 0)) known.Add(item);
        player.Insist(reports.Peek(player).CalculateSize() <= LongestReport, "report more than a battle can hold");
        return null;
    }

    /// <summary>When the line breaks or the game ends, the creatures in the battle fight on to its end. A letter tells the player how it went.</summary>
    void SettleInterrupted(Player player)
    {
        if (!IsFighting(player))
        {
            if (battle.Peek(player).Match is not null) battle.Set(player, new());
            return;
        }

        Network.RequestEndFightResponse reply = Settle(player, Prepare(player, null)());
        if (reply.Stars > 0) Tasks.CountVictory(player, (int)reply.Stars);
        Mailboxes.Send(player, Data.MailType.Normal, TextLetterTitle, TextLetter, null,
            reply.Stars, reply.UpdateTrophy.AttackerUpdateTrophy, reply.RewardData.MaterialMap.GetValueOrDefault((uint)Data.Variable.Money));
    }

    /// <summary>Copies what the fight needs, so that it can run outside the world's lock. What comes of it is the server's own word.</summary>
    /// <param name="time">How long the game says it has lasted; null when it can't say any more.</param>
    static Func<FoughtBattle?> Prepare(Player player, int? time)
    {
        Saved.RunningBattle running = battle.Peek(player).Clone();
        if (running.Match is not { } match) return () => null;
        Data.BattlePlayback playback = Playbacks.Begin(player, match, running.Armies);
        playback.Process.Add(reports.Peek(player).Clone().List);
        (World world, uint attacker) = (player.World, player.Id);
        return () =>
        {
            BattleSetup setup = BattleSetup.Of(playback) with { LotteryBuild = (int)match.LotteryBuild };
            BattleResult own = new OffstageBattle(world.Tables).Judge(setup, playback.Process);
            Data.PVPItem last = playback.Process.LastOrDefault() ?? new();
            if (own.Refused > 0) world.Fault($"the battle of {attacker} was reported with {own.Refused} soldiers that the rules forbid.");
            if (time is not null && (own.Time, own.Stars, own.Score.destructRate) != (time, (int)last.Stars, last.DestructionRate))
                world.Fault($"the battle of {attacker} ended after {time} ms with {last.Stars} stars and {last.DestructionRate:P1} in the game, "
                    + $"after {own.Time} ms with {own.Stars} stars and {own.Score.destructRate:P1} here.");
            playback.Process.Clear();
            playback.Process.Add(own.Process);
            return new((BattleType)running.Type, match, running.Avenged, own, playback)
            {
                IsForged = own.Refused > 0 || last.Stars > own.Stars || last.DestructionRate > own.Score.destructRate,
            };
        };
    }

    Network.RequestEndFightResponse Settle(Player player, FoughtBattle? fought)
    {
        Network.RequestEndFightResponse reply = new() { RewardData = new(), UpdateTrophy = new() };
        // Who ends it on two lines at once may have begun another by now.
        if (fought is null || !fought.Match.Equals(battle.Peek(player).Match)) return reply;
        reply.Stars = (uint)fought.Result.Stars;

        Playbacks.Keep(player.World, fought.Playback);
        battle.Set(player, new());
        reports.Set(player, new());
        foreach (IBattleSettler settler in settlers) settler.Settled(player, fought, reply);
        return reply;
    }
}
