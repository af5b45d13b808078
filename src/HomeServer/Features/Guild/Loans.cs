using static Cmd.GuildCmd;
using static Network.Status;

namespace Ravok.HomeServer;

/// <summary>Members ask for creatures and lend them. A borrowed one fights once, in an attack or on guard.</summary>
public sealed class Loans : IFeature
{
    /// <summary>Seconds by which a game's clock may be ahead when it takes a wait for over.</summary>
    const int Slack = 3;

    static readonly Kept<Saved.GuildLoans> loans = new("guild-loans");

    /// <summary>The id of the creature that the player takes into an attack; 0 for none.</summary>
    public static uint Attacker(Player player) => IsOnGuard(player) ? 0 : Held(player);

    /// <summary>The id of the creature in the player's guild post; 0 for none.</summary>
    public static uint Guard(Player player) => IsOnGuard(player) ? Held(player) : 0;

    /// <summary>Those that took part in the battle go home, whatever orders they have been given since.</summary>
    public static void Spend(Player attacker, FoughtBattle battle)
    {
        Spend(attacker, Data.PVPEventType.AttackerDonateSoldierJoin, battle.Match.AttackerDonateSoldier);
        if (attacker.World.Players.Find(battle.Match.Defender.UserId) is { } defender)
            Spend(defender, Data.PVPEventType.DefenderDonateSoldierJoin, battle.Match.DefendDonateSoldier);

        void Spend(Player borrower, Data.PVPEventType joined, uint creature)
        {
            if (battle.Playback.Process.Any(step => step.Event == joined) && creature == Held(borrower)) SendHome(borrower);
        }
    }

    public void Register(CommandTable on)
    {
        on.Ask<Network.ApplyDonateSoldierEvent>(ApplyDonateSoldier, Ask);
        on.Ask(AgreeDonateSoldier, (Player player, Network.AgreeDonateSoldierEvent loan) => new Network.CommonResponse { Code = Lend(player, loan) });
        on.Ask(DeleteDonateSoldier, player =>
        {
            SendHome(player);
            return null;
        });
        on.Ask(DonateSoldierDefend, (Player player, Network.DonateSoldierDefendEvent asked) =>
            Station(player, asked.MonsterId, Data.SoldiersUseType.Defensive));
        on.Ask(DonateSoldierCancelDefend, (Player player, Network.DonateSoldierDefendEvent asked) =>
            Station(player, asked.MonsterId, Data.SoldiersUseType.Nil));
    }

    /// <summary>To look at or to change, with the free loans brought up to date as the game does it.</summary>
    internal static Data.DonateSoldiersData StateOf(Player player)
    {
        Saved.GuildLoans record = loans.Of(player);
        Data.DonateSoldiersData state = record.State ??= new();
        bool withCard = player.Glance.Card.MonthCardEndTime > player.World.Now;
        uint plain = (uint)GuildRules.FreeLoans(player.World.Tables, false), daily = (uint)GuildRules.FreeLoans(player.World.Tables, withCard);
        // A game does the same when the player looks, and doesn't tell. The server's day begins a little earlier, and so never later.
        long now = player.World.Now + Slack, due = state.DonateTimesResetTime > 0 ? state.DonateTimesResetTime : player.World.Now;
        if (due <= now) (state.DonateTimes, state.DonateTimesResetTime) = (daily, Periods.EndAfter(now, due, GuildRules.SecondsBetweenRefills));
        else if (withCard != record.WithMonthCard) state.DonateTimes = withCard ? state.DonateTimes + daily - plain : Math.Min(state.DonateTimes, plain);
        record.WithMonthCard = withCard;
        return state;
    }

    /// <summary>The player's request, while nobody has answered it.</summary>
    internal static Data.DonateSoldiersBroadcastData? RequestOf(Player player) => loans.Peek(player).Request;

    /// <summary>Request and creature stay behind with the guild.</summary>
    internal static void GiveUp(Player player)
    {
        SendHome(player);
        loans.Of(player).Request = null;
    }

    /// <summary>Replaces the member's earlier request, and what came of it.</summary>
    internal static Data.DonateSoldiersBroadcastData Post(Player asker, uint type, int postLevel, string text)
    {
        World world = asker.World;
        SendHome(asker);
        StateOf(asker).DonateExpireTime = world.Now + world.Tables.Constant(Config.Define.Guild1403);
        Data.DonateSoldiersBroadcastData card =
            new() { Id = $"{world.NextNumber("guild-requests")}", Type = type, GuildLevel = (uint)postLevel, Content = text };
        loans.Of(asker).Request = card.Clone();
        Chats.Post(asker, new() { Channel = Data.ChatChannel.Guild, Type = Data.ChatMessageType.StartDonateSoldier, DonateSoldier = card });
        return card;
    }

    /// <summary>Answers the asker's open request, at the level that his post allows.</summary>
    internal static void HandOver(Player lender, Player asker, uint creature)
    {
        Guild guild = lender.Guild!;
        Data.DonateSoldiersBroadcastData card = RequestOf(asker)!.Clone();
        (card.DonateUser, card.Type, card.Level) = (lender.Introduce(), creature / 100, Math.Min(creature % 100, card.GuildLevel));
        loans.Of(asker).Request = null;
        Data.DonateSoldiersData held = StateOf(asker);
        (held.Type, held.Level) = (card.Type, card.Level);
        guild.Standing(lender.Id).DonateContribute++;
        guild.Tell(Network.PushGuildChangeType.DonateSoldiersResult, lender, asker.Id);
        Chats.Post(lender, new() { Channel = Data.ChatChannel.Guild, Type = Data.ChatMessageType.DonateSoldierResult, DonateSoldier = card });
    }

    static uint Held(Player player) => loans.Peek(player).State is { Level: > 0 } state ? state.Type * 100 + state.Level : 0;

    static bool IsOnGuard(Player player) => loans.Peek(player).State?.Use == Data.SoldiersUseType.Defensive;

    static void SendHome(Player player)
    {
        if (loans.Of(player).State is { } state) (state.Type, state.Level, state.Use) = (0, 0, Data.SoldiersUseType.Nil);
    }

    static Network.ApplyDonateSoldierResponse Ask(Player player, Network.ApplyDonateSoldierEvent asked)
    {
        int postLevel = (int)(player.Base.Things.Select(there => there.Thing.Id).FirstOrDefault(id => id / 100 == GuildRules.PostType) % 100);
        if (player.Guild is not { } guild) return new() { Code = GuildNotInGuild };
        if (postLevel < GuildRules.PostLevelToBorrow) return new() { Code = UnLockLevelError };
        if (player.World.Now + Slack < StateOf(player).DonateExpireTime) return new() { Code = CdtimeError };
        if (asked.Content.Length > GuildRules.LongestRequest || !GuildSettings.IsPlain(asked.Content)) return new() { Code = ContentLenError };
        if (asked.Type != 0 && !player.World.Tables.All<MonsterTableData>().Any(row => row.id == asked.Type * 100L + postLevel))
            return new() { Code = MonsterTypeInvalid };
        Data.DonateSoldiersBroadcastData card = Post(player, asked.Type, postLevel, asked.Content);
        NeighbourLoans.Asked(guild, player);
        return new() { Data = card };
    }

    static Network.Status Lend(Player lender, Network.AgreeDonateSoldierEvent loan)
    {
        World world = lender.World;
        if (lender.Guild is not { } guild) return GuildNotInGuild;
        if (guild.Members.FirstOrDefault(member => member != lender && RequestOf(member)?.Id == loan.RecordId) is not { } asker) return RecordIdInvalid;
        uint id = loan.Monster?.MonsterId ?? 0, type = RequestOf(asker)!.Type;
        if (!lender.Monsters.TryGetValue(id, out Data.MonsterItem? kind)
            || !kind.List.TryGetValue(loan.Monster!.Attribute?.OnlyId ?? 0, out Data.MonsterAttribute? creature))
            return IdError;
        if (type != 0 && type != id / 100) return MonsterTypeInvalid;
        Data.DonateSoldiersData state = StateOf(lender);
        if (world.Now + Slack < creature.DonateResetTime || loan.Diamond == 0 && state.DonateTimes == 0) return CdtimeError;
        if (loan.Diamond != 0 && loan.Diamond != world.Tables.Constant(Config.Define.Guild1443)) return DiamondNotMatch;
        if (GuildSettings.FaultOfPrice(lender, (int)loan.Diamond) is { } fault) return fault;

        if (loan.Diamond == 0) state.DonateTimes--;
        lender.PayDiamonds(loan.Diamond);
        creature.DonateResetTime = world.Now + world.Tables.Constant(Config.Define.Guild1442);
        HandOver(lender, asker, id);
        NeighbourLoans.Received(asker, lender);
        return Success;
    }

    static Network.CommonResponse Station(Player player, uint creature, Data.SoldiersUseType use)
    {
        if (creature == 0 || creature != Held(player)) return new() { Code = RecordIdInvalid };
        StateOf(player).Use = use;
        return new();
    }
}
