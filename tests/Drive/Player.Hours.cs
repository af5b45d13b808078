/*
 * Moves the game's time on without a player at work, and tells what that time has brought. Sleep
 * leaps over the hours at once, while IdleUntil plays through them in undrawn steps.
 * UseEverythingUp sets timers and counters in the server's world only, so the running game keeps
 * its old state until it starts again. Due then gathers the game's own view of such timers into
 * one JSON object, with ThingsWithTimers reading village and base alike and Moment turning
 * milliseconds into seconds.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

// Time that passes while the player does something else.
sealed partial class Player
{
    /// <summary>Frames a second that nobody watches.</summary>
    const int IdleRate = 1;

    /// <summary>The lid is shut: the machine sleeps with the game open.</summary>
    [Command("asleep")]
    IEnumerable<string> Sleep(float hours)
    {
        // Sleep is no iterator, so the leap happens at the call itself, before the caller takes
        // the first moment of the returned sequence.
        Clock.Leap(TimeSpan.FromHours(hours));
        return Pass(2).Concat(Settle());
    }

    /// <summary>The game is left alone until a moment, told in UTC.</summary>
    [Command("idle-until")]
    static IEnumerable<string> IdleUntil(string moment)
    {
        const float step = 5;
        // The text must be in UTC, because the subtraction below compares the bare times and takes
        // no account of their kind.
        DateTime end = DateTime.Parse(moment, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind);
        // What is left is read from the clock anew at each turn, so a moment that has already
        // passed ends the command without a single step.
        for (float left; (left = (float)(end - Clock.UtcNow).TotalSeconds) > 0;)
        {
            // The last step is cut to what remains: with 12 seconds to go the loop asks for 5, 5
            // and 2.
            Loop.FastForward(MathF.Min(step, left), IdleRate, draw: false);
            yield return "idle";
        }
    }

    /// <summary>
    /// Leaves village and base as after a long evening, the last one of a month card: all that comes again is used up, and so many points of
    /// stamina are missing. The game learns of it at its next start.
    /// </summary>
    [Command("use-everything-up")]
    static void UseEverythingUp(int missing)
    {
        HomeServer.World world = Desktop.OwnServer.World!;
        world.Change(() =>
        {
            HomeServer.Player player = world.Players.Find((uint)PlayerModel.AccountData.userId)!;
            // One reading serves all the timers below, so things with equal charge times come due
            // together.
            long now = world.Now;
            foreach (Data.GridInfo cell in player.Board.Cells.Values.Where(cell => cell.Entity is { Id: > 0 }))
            {
                Data.MapObjectData thing = player.Board.At(cell.Coordinate)!;
                // A new state with only its time set replaces the old one, so nothing left to
                // harvest is carried over. Things whose table gives no count or no charge time
                // stay as they are.
                if (world.Tables.Get<Rules.HarvestEventTableData>((int)thing.Id) is { count: > 0, chargeTime: > 0 and var harvest })
                    thing.Collect = new() { Time = now + harvest };
                if (world.Tables.Get<Rules.TapEventTableData>((int)thing.Id)?.cooldown is { } cooldown) thing.Tap = new() { Time = now + (long)cooldown.min };
            }

            // Timers of the base are kept in milliseconds, unlike those of the board above: now
            // 1000 and a charge time of 60 give 1060000 here, but 1060 there.
            foreach ((uint cell, Data.Grid thing) in player.Base.Things)
                if (world.Tables.Get<Rules.TimeEventTableData>((int)thing.Id) is { } mine) player.Base.StateAt(cell).EndTime = (now + mine.chargeTime) * 1000;
            foreach (Data.MarketExchangeItem order in player.Market.Exchange) order.EndTime = now + 600;
            player.Card.MonthCardEndTime = world.EndOfDay;
            // Change takes a difference, not the new value: with a ceiling of 100, 30 missing and
            // 80 in hand it gets -10, which leaves 70.
            player.Change(Data.Variable.Ap, player.ActionPowerCeiling - missing - player.ActionPower);
            (player.Battles.FreeMatch.RemainingCount, player.Battles.StarReward.Count) = (0, 0);
        });
    }

    /// <summary>All that time brings to the player. What is ready has no moment any more.</summary>
    [Subject("due")]
    static JsonNode Due()
    {
        PlayerGameData player = PlayerModel.GameData;
        // Values that pass through Moment read 0 once ready. The times of orders, battles, month
        // card and season are given as stored, so they may lie in the past, and some are null
        // without their data.
        return new JsonObject
        {
            ["differs from the server"] = Agreement.Differences(),
            ["supplies"] = new JsonObject(Agreement.Supplies.Select(supply => KeyValuePair.Create($"{supply}", (JsonNode?)ComUtil.GetSuppliesValue(supply)))),
            ["next stamina"] = player.actionPowerTimeFormData.IsOpen ? Moment(player.actionPowerTimeFormData.overTimeStamp) : 0,
            ["village"] = ThingsWithTimers(GameMgr.mergeSceneLoader),
            ["base"] = ThingsWithTimers(GameMgr.defensiveSceneLoader),
            ["miracles"] = Miracles(),
            ["orders"] = new JsonArray([.. CommodityExchangeModel.ExchangeData.commodityOrderList.Select(slot =>
                (JsonNode)new JsonArray($"{slot.OrderStatus}", slot.refreshEndTimeStamp))]),
            ["battles"] = Pvp(),
            ["free battles again"] = BattleModel.FreeMatch?.NextRefreshTime,
            ["star reward again"] = BattleModel.RewardData?.NextRefreshTime,
            ["star reward"] = $"{BattleModel.RewardData?.Stars} stars, {BattleModel.RewardData?.Reward}",
            ["raffle"] = new JsonArray(RaffleModel.GetRemainDrawTimes(), RaffleModel.CanFreeDraw(true)),
            ["recruits"] = new JsonArray(RecruitmentSystemModel.CanFreeRecruit, Moment(RecruitmentSystemModel.FreeRefreshTime)),
            ["sign-in"] = new JsonArray(HotSignInModel.totalSignInDays, HotSignInModel.todayIsSignIn),
            ["month card"] = new JsonArray(MonthCardModel.EndTimestamp, MonthCardModel.HaveReceiveTodayReward),
            ["paid sign-in"] = CustomizeActivityModel.DuePaidSignInGifts().Count(),
            ["daily tasks"] = Tasks(TaskModel.DailyTaskDataList),
            ["novice tasks"] = Tasks(TaskModel.NoviceTaskDataDic.Values.SelectMany(day => day)),
            ["main tasks"] = Tasks(TaskModel.MainTaskDataDic.Values),
            ["tasks"] = SeeTasks(),
            ["shop"] = SeeShop(),
            ["stamina from friends"] = FriendModel.TodayReceiveFriendApCount,
            ["guild"] = Guild(),
            ["contest"] = SeeContest(),
            ["season"] = LeaderboardModel.personData?.endPersonTime,
            ["badges"] = Badges(),
        };

        // The task's id is the key, and a JsonObject refuses a repeated key, so the ids within one
        // list must differ.
        static JsonObject Tasks(IEnumerable<TaskGameData> tasks) =>
            new(tasks.Select(task => KeyValuePair.Create($"{task.Id}", (JsonNode?)$"{task.Status} {task.CurrentCount}")));
    }

    /// <summary>What calls for the player on the village's main screen, with its number.</summary>
    static JsonObject Badges() => new(
        from widget in BaseCampUICtrl.Instance!.Object.AllBelow<WidgetRect>(false)
        where widget.Object.Name.Contains("RedDot", StringComparison.Ordinal) || widget.Object.Name == nameof(BaseCampView.friendApTipsBg)
        select KeyValuePair.Create(widget.Object.Name, (JsonNode?)(widget.Object.GetBelow<Label>()?.Text ?? "")));

    /// <summary>
    /// Id and place together make the key, since two things of one kind would collide by id alone.
    /// Things not yet purified, or belonging to a wall, are left out.
    /// </summary>
    static JsonObject ThingsWithTimers(SceneLoaderBase board) => new(
        from thing in board.entityDict.Values.SelectMany(kind => kind.Values)
        where thing.IsPurified && thing.WallBelongMapObject is null
        let data = thing.Data
        let state = new JsonObject
        {
            ["harvests"] = data.CollectCurrentMount,
            ["harvest again"] = Moment(data.CollectTimeForm.overTimeStamp),
            ["taps"] = data.ClickOutputCurrentMount,
            ["tap again"] = Moment(data.ClickOutputCooldownTimeStamp),
            ["dies"] = Moment(data.SurvivalTimeStamp),
            ["holds"] = data.RemainCount + data.stockDataList.Sum(article => article.count),
            ["full"] = Moment(data.FixedOutPutTimeStamp),
            ["gift"] = Moment(data.BranchMiracleOutPutTimer.overTimeStamp),
        }
        select KeyValuePair.Create($"{data.Id} at {thing.StaticPos}", (JsonNode?)state));

    /// <summary>
    /// A moment that has come or passed gives 0, so reports don't differ by when a thing became
    /// ready. At 5000 milliseconds, 7900 gives 7 and 5000 gives 0.
    /// </summary>
    static long Moment(long millisecond) => millisecond > TimerMgr.TimestampMillisecond ? millisecond / 1000 : 0;
}
