/*
 * Runs the raffles on counters kept for each player: one set for the everyday raffle and one for
 * each featured kind. Draw checks the daily count and the free time or the tickets, takes the
 * payment, and only then pulls creatures out of Draws and grants them. CountersOf is the way to
 * the counters, because it also renews them when a day has ended. ThisWeek decides which kind is
 * featured, both for Announce and for the check on a featured draw.
 */
using Config;
using static Cmd.LotteryDrawCmd;

namespace Ravok.HomeServer;

/// <summary>The everyday raffle, and one that favours another legend every week. A draw that the player has no right to gets an empty answer.</summary>
sealed class Raffles : IBackOfficeActivity
{
    /// <summary>Seconds by which a game's clock may be ahead.</summary>
    public const int ClockSlack = 5;

    /// <summary>
    /// Pick wants whole weights, so the fractional chances are scaled up before the cast: 0.5
    /// becomes 5,000,000.
    /// </summary>
    const int Ten = 10, WeightOfCertainty = 10_000_000;

    static readonly Kept<global::Server.LotteryDrawSaveData> standing = new("raffles");

    public void Register(CommandTable on)
    {
        on.Ask(LotteryDraw, (Player player, Network.LotteryDrawEvent draw) => Draw(player, 0, draw.Type, draw.Cost is null));
        // Only this week's kind can be drawn, and never for free. If the table favours no kind,
        // the comparison with null fails and the answer stays empty.
        on.Ask(LotteryDrawActivity, (Player player, Network.LotteryDrawActivityEvent draw) =>
            draw.MonsterType == ThisWeek(player.World)?.MonsterType ? Draw(player, draw.MonsterType, draw.Type, false) : null);
    }

    public void Announce(Player player, Network.GetBackstageCustomActivityDataResponse list)
    {
        // Copies go into the answer, so that later draws don't change it.
        list.LotteryDraw = new() { Data = CountersOf(player, 0).Clone() };
        if (ThisWeek(player.World) is not { } featured) return;
        list.LotteryDraw.Activity.Add(featured);
        list.LotteryDraw.Up[featured.MonsterType] = CountersOf(player, featured.MonsterType).Clone();
    }

    /// <summary>One draw after the other, each counted as it is taken.</summary>
    internal static IEnumerable<MonsterTableData> Draws(World world, Data.LotteryDrawData counters, uint featuredKind)
    {
        Dictionary<MonsterTableData, float> chances = RaffleOdds.Chances(world.Tables, (int)featuredKind).ToDictionary();
        List<MonsterTableData> all = [.. chances.Keys], legends = all.FindAll(creature => creature.quality == (int)RarityEnum.S);
        uint limit = RaffleOdds.GuaranteeLimit(world.Tables, featuredKind != 0);
        while (true)
        {
            // Count stands first in the condition so that it runs for each draw, even when there
            // are no legends to guarantee.
            bool certain = RaffleOdds.Count(counters, limit) && legends.Count > 0;
            // The sequence has no end and is lazy: counters move only when the caller takes a
            // creature. Limit it with Take, and don't enumerate it twice, or the draws count
            // twice.
            yield return world.Pick(certain ? legends : all, creature => (int)(chances[creature] * WeightOfCertainty))!;
        }
    }

    static Network.LotteryDrawResponse? Draw(Player player, uint featuredKind, Data.LotteryType type, bool isFree)
    {
        World world = player.World;
        Data.LotteryDrawData counters = CountersOf(player, featuredKind);
        int times = type == Data.LotteryType.Ten ? Ten : 1;
        // With 9 draws left, ten at once are refused but a single one is allowed.
        if (counters.LeftCount < times) return null;
        if (isFree)
        {
            // Only a single draw can be free. At second 1000 a free time of 1005 is accepted and
            // 1006 is not.
            if (times > 1 || counters.NextFreeTime > world.Now + ClockSlack) return null;
            counters.NextFreeTime = world.Now + world.Tables.Constant(Define.Lottery1702);
        }
        else
        {
            int cost = world.Tables.Constant(times > 1 ? Define.Lottery1705 : Define.Lottery1704);
            // The price comes from the tables, not from the request. A player without an entry for
            // tickets has 0.
            if (player.Material.Warehouse.GetValueOrDefault((uint)Data.Variable.LotteryTicket) < cost) return null;
            player.Change(Data.Variable.LotteryTicket, -cost);
        }

        // The draws happen here, while the list is filled: each creature is drawn, counted and
        // granted before the next.
        return new() { Reward = new() { Monster = { Draws(world, counters, featuredKind).Take(times).Select(creature => player.GrantMonster(creature)) } } };
    }

    /// <summary>As of today. A legend's count goes on when its week comes again.</summary>
    static Data.LotteryDrawData CountersOf(Player player, uint featuredKind)
    {
        World world = player.World;
        global::Server.LotteryDrawSaveData saved = standing.Of(player);
        // A moment that has passed, not 0: only that lights the badge on the game's button.
        Data.LotteryDrawData fresh = new() { NextFreeTime = 1, BaseNum = RaffleOdds.GuaranteeLimit(world.Tables, featuredKind != 0) };
        // TryAdd leaves counters from an earlier week as they are.
        if (featuredKind != 0) saved.Up.TryAdd(featuredKind, fresh);
        Data.LotteryDrawData counters = featuredKind != 0 ? saved.Up[featuredKind] : saved.Data ??= fresh;
        // New counters have a ResetTime of 0, so they get their first daily count here too.
        if (counters.ResetTime <= world.Now) (counters.LeftCount, counters.ResetTime) = (RaffleOdds.DAILY_DRAW_TIME_MAX, world.EndOfDay);
        return counters;
    }

    /// <summary>The kinds that the table lets raffles favour take turns, from Monday to Monday.</summary>
    static Data.BackstageLotteryActivityData? ThisWeek(World world)
    {
        int[] kinds = [.. world.Tables.All<LotteryTableData>().SelectMany(row => row.upList ?? [])];
        // Without this the remainder below would divide by zero.
        if (kinds.Length == 0) return null;
        long week = world.Week();
        // The week's number picks the kind: with 3 kinds, week 100 gives index 1 and week 101
        // index 2.
        return new()
        {
            Id = (uint)week,
            MonsterType = (uint)kinds[week % kinds.Length],
            Base = new()
            {
                Status = true,
                StartTime = world.StartOfWeeks(Weeks.DaysOfWeek) * 1000,
                EndTime = world.EndOfWeek() * 1000,
                Describe =
                {
                    new Data.LanguageData { LanguageId = LanguageTableData.Chinese, Title = "本周传说" },
                    new Data.LanguageData { LanguageId = LanguageTableData.English, Title = "Legend of the Week" },
                },
            },
        };
    }
}
