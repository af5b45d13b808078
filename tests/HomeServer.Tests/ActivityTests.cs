/*
 * Plays through the timed offers, purchases, codes and account bindings as a client meets them, on
 * a server whose clock the tests push forward. Game commands go through ScriptedPlayer.Ask, while
 * codes, phone and account binding use web requests. PassDays moves the clock and logs in again,
 * after which Calendar and Offers show what is running. Buy and Reward return what the player was
 * given, and a null from Reward means that the claim was refused.
 */
using System.Net;
using Google.Protobuf;
using Ravok.HomeServer;
using Ravok.Rules;
using Recharge;
using static Cmd.CustomCmd;
using CodeAnswer = Network.UseRedemptionCodeResponse.Types.Code;
using PhoneAnswer = Network.PhoneResponse.Types.Code;

namespace Ravok.HomeServerTests;

/// <summary>
/// xUnit creates a new instance for each test, so each has its own server, clock and player.
/// </summary>
public sealed class ActivityTests : IDisposable
{
    const uint Diamond = (uint)Data.Variable.Diamond;

    readonly Home home = new(options => options with { StartLevel = 8 });
    readonly ScriptedPlayer player;

    public ActivityTests()
    {
        player = home.NewPlayer();
        player.Login();
        // The login and this request make today day 1 of the sign-in week; the test of the paid
        // row finds itself on day 3 after two more days.
        Calendar();
    }

    /// <summary>
    /// The player goes first, while the server it is connected to still exists.
    /// </summary>
    public void Dispose()
    {
        player.Dispose();
        home.Dispose();
    }

    [Fact]
    public void Every_kind_comes_up_in_any_two_weeks_even_years_later()
    {
        Offers();
        // More than eight years in one leap, with no login in between.
        PassDays(3000);
        HashSet<string> seen = [];
        for (int day = 0; day < 14; day++, PassDays(1))
        {
            Network.GetBackstageCustomActivityDataResponse running = Calendar();
            // A field counts as seen when it holds a message or a list that is not empty. Going
            // through the descriptor gives the names without listing the fields here; plain
            // numbers and texts are passed over.
            foreach (IMessage list in new IMessage[] { running, Offers() })
                seen.UnionWith(list.Descriptor.Fields.InFieldNumberOrder()
                    .Where(field => field.Accessor.GetValue(list) is IMessage or System.Collections.IList { Count: > 0 }).Select(field => field.Name));
            Data.BackstageCustomActivityBaseData week = running.PaidSignActivity.Config.Base;
            // Even after the leap, the week on offer must be the one that contains the present
            // moment.
            Assert.InRange(home.World.NowMilliseconds, week.StartTime, week.EndTime);
        }

        // Superset takes the required names first: all of them must have been seen, and others may
        // be.
        Assert.Superset(new HashSet<string> { "exchange", "exchangeList", "rechargeData", "timeRecharge", "monsterArmy", "triggerGiftPack" }, seen);
        Assert.DoesNotContain("bind", seen);
        Assert.DoesNotContain("bindPhoneNo", seen);
    }

    [Fact]
    public void A_bundle_costs_the_servers_price_and_only_while_it_is_on_sale()
    {
        Data.BackstageCustomExchangeActivityData basket = Calendar().Exchange.Single();
        int price = (int)basket.Item.Spend;
        // The order claims a price of one diamond. The server must charge its own, as the balance
        // checks below show.
        Network.BuyExchangeActivityEvent order = new() { OnlyId = basket.OnlyId, Spend = Words.Of(Data.Variable.Diamond, 1) };
        // One diamond short of the price, so the purchase must be refused.
        SetDiamonds(price - 1);
        Assert.Null(Reward(BuyExchangeActivity, order));
        SetDiamonds(10 * price);
        // The price comes back as a negative amount. At a price of 100 and a limit of 2, each
        // purchase reports -100, and 800 of the 1000 diamonds are left.
        for (int i = 0; i < basket.Item.MaxBuyCount; i++) Assert.Equal(-price, Reward(BuyExchangeActivity, order)!.MaterialMap[Diamond]);
        Assert.Null(Reward(BuyExchangeActivity, order));
        Assert.Empty(Calendar().Exchange);
        Assert.Equal((10 - basket.Item.MaxBuyCount) * price, player.Login().Game.Material.Diamond);

        PassDays(14);
        // Two weeks later a bundle is on sale again with its count at zero, but the old OnlyId no
        // longer buys anything.
        Assert.Null(Reward(BuyExchangeActivity, order));
        Assert.Equal(0u, Calendar().Exchange.Single().Item.BuyCount);
    }

    [Fact]
    public void A_paid_row_makes_up_for_missed_days_once()
    {
        PassDays(2);
        Data.BackstagePaidSignActivityData week = Calendar().PaidSignActivity.Config;
        Network.ReceivedPaidSignActivityRewardEvent claim = new() { ActIdentify = week.Identify };
        Assert.NotNull(Reward(ReceivedPaidSignActivityReward, claim));
        // Without payment there is one row, and it gives today's reward alone; days 1 and 2 are
        // lost to it.
        Assert.Equal("1: 3", Taken());
        Assert.Null(Reward(ReceivedPaidSignActivityReward, claim));

        // The payment adds a second row and opens the missed days in both, so the same claim
        // succeeds again on the same day.
        Buy(RechargeItemType.BackstageAdvancePaidSignActivity, (uint)week.Identify, week.Template.AdvancedRechargeCode);
        Assert.NotNull(Reward(ReceivedPaidSignActivityReward, claim));
        Assert.Equal("1: 1 2 3, 2: 1 2 3", Taken());
        // Day 8 belongs to a new week. The claim still carries the old week's Identify and is
        // refused, and the new week starts with nothing taken.
        PassDays(5);
        Assert.Null(Reward(ReceivedPaidSignActivityReward, claim));
        Assert.Equal("1: ", Taken());

        // Writes each row as its number and the days taken, sorted so that the order in which they
        // were claimed does not matter.
        string Taken() => string.Join(", ", Calendar().PaidSignActivity.Item.Data.Select(row => $"{row.Key}: {string.Join(' ', row.Value.Receive.Order())}"));
    }

    [Fact]
    public void Three_days_begin_with_a_payment_and_then_wait_for_the_player()
    {
        uint id = Offers().TimeRecharge.Id, choice = (uint)home.Tables.Need<CustomActivityTableData>((int)id).reward![1].id;
        // Asks for all three days at once, so the server has to decide which of them are due.
        Data.RewardData? Claim(uint creature) =>
            Reward(ReceivedTimeRechargeReward, new Network.ReceivedTimeRechargeRewardEvent { Id = id, Day = { 1, 2, 3 }, ReceivedMonsterId = creature });

        Assert.Null(Claim(choice));
        Buy(RechargeItemType.Shop, 601, 60101);
        // Paid for by now, but this creature is not the one taken from the table, and the refusal
        // must not use up the claim that follows.
        Assert.Null(Claim(550511));
        Assert.Equal([choice], Claim(choice)!.AirStorage.List.Keys);
        Assert.Null(Claim(choice));
        PassDays(40);
        // Forty days without a claim change nothing: one day is received and the rest still waits.
        Assert.Equal(1u, Offers().TimeRecharge.ReceivedCount);
        // The second claim pays out, but does not bring the chosen creature again.
        Assert.DoesNotContain(choice, Claim(choice)!.AirStorage.List.Keys);
        PassDays(40);
        Assert.Null(Offers().TimeRecharge);
    }

    [Fact]
    public void Days_in_a_row_bring_their_gift_once_a_day_until_one_is_missed()
    {
        int Diamonds(uint pack, uint product) => Buy(RechargeItemType.BackstageLimitPurchase, pack, product).MaterialMap[Diamond];
        // Single makes the test fail if the table lists diamonds for a pack more than once, or not
        // at all.
        int InPack(int pack) => home.Tables.Need<LimitedPurchaseTableData>(pack).rewards!.Single(content => content.id == Diamond).count;
        int firstDay = home.Tables.Need<RechargeSignInRewardTableData>(1).reward![0].count;

        Assert.Equal(InPack(301) + firstDay, Diamonds(301, 30101));
        // The second pack of the same day brings its own content without another daily gift.
        Assert.Equal(InPack(302), Diamonds(302, 30201));
        PassDays(1);
        Assert.Equal(0u, Calendar().LimitPurchaseData.Data[301].BuyCount);
        Diamonds(301, 30101);
        Assert.Equal(2u, Calendar().LimitPurchaseData.ContinuousBuyDays);
        // Two days on, one whole day has gone by without a purchase, which ends the row. The next
        // purchase earns the gift of day one again.
        PassDays(2);
        Assert.Equal(0u, Calendar().LimitPurchaseData.ContinuousBuyDays);
        Assert.Equal(InPack(301) + firstDay, Diamonds(301, 30101));
    }

    [Fact]
    public void Month_cards_add_up_and_pay_once_a_day()
    {
        bool Claim() => player.Ask<Network.GetMonthCardRewardResponse>(Cmd.GameSerCmd.GetMonthCardReward).Reward is not null;
        Assert.False(Claim());
        Buy(RechargeItemType.Shop, 102, 10201);
        Buy(RechargeItemType.Shop, 102, 10201);
        Assert.Equal([true, false], [Claim(), Claim()]);
        // Two cards of 30 days make 60, the day of purchase included. This is the 60th day and
        // still pays; the next one does not.
        PassDays(59);
        Assert.True(Claim());
        PassDays(1);
        Assert.False(Claim());
        Assert.Equal(0, player.Login().Base.MonthCardEndTime);
    }

    [Fact]
    public void The_month_cards_room_for_stamina_fills_at_once_and_keeps_its_content_when_the_card_is_over()
    {
        const int room = 20, days = 30;
        long full = player.Login().ActionPower();
        Buy(RechargeItemType.Shop, 102, 10201);
        home.Clock.Ahead += TimeSpan.FromHours(8);
        long ceiling = player.Login().ActionPower();
        // The crown can raise the ceiling as well, so its share is taken off to leave the card's
        // 20 points.
        Assert.Equal(room, ceiling - full - CrownRoom());

        // The last evening, with five points to come before midnight.
        home.Clock.Ahead += TimeSpan.FromSeconds(home.World.EndOfDay - home.World.Now) + TimeSpan.FromDays(days - 1) - TimeSpan.FromHours(1);
        player.Login();
        player.Ask<Network.DebugUpdateMaterialEvent>(Cmd.GameSerCmd.DebugUpdateMaterial,
            new Network.DebugUpdateMaterialEvent { Deduct = Words.Of(Data.Variable.Ap, 5) });
        // Two hours past midnight the card is over, yet the points that were due before then have
        // come in. Stamina stands at the card's ceiling, and no restore time is running.
        home.Clock.Ahead += TimeSpan.FromHours(3);
        Network.GetLoginDataResponse morning = player.Login();
        Assert.Equal((0, ceiling, 0), (morning.Base.MonthCardEndTime, morning.ActionPower(), morning.Game.Material.Ap.RestoreTime));

        int CrownRoom() => home.World.Change(() =>
            LevelRules.CrownActionPower(home.World.Tables, (int)home.World.Players.Find(player.UserId)!.Material.Crown.Level));
    }

    [Fact]
    public void An_offer_that_begins_during_a_visit_is_pushed()
    {
        Assert.Null(Offers().TriggerGiftPack);
        // The clock is moved directly, because PassDays would log in again and so begin a new
        // visit.
        home.Clock.Ahead += TimeSpan.FromDays(14);
        // The push arrives in its own time, so the test keeps asking for up to thirty seconds and
        // looks through what has come in.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Calendar();
            return player.Pushed<Network.PushTableCustomActivityResponse>(PushTableCustomActivityResponse).Any(push => push.TriggerGiftPack is not null);
        }, TimeSpan.FromSeconds(30)));
    }

    [Fact]
    public void Codes_need_the_players_token_and_work_once_in_their_time()
    {
        const string path = "/api/v1/tool/use-redemption-code";
        CodeAnswer Redeem(string code) =>
            Network.UseRedemptionCodeResponse.Parser.ParseFrom(Post(path, player.Token, new Network.UseRedemptionCodeEvent { Code = code })).Code;

        // Post throws on any status that is not a success, and the exception carries the status to
        // compare.
        Assert.Equal(HttpStatusCode.Forbidden, Assert.Throws<HttpRequestException>(() => Post(path, "stolen")).StatusCode);
        // The calls run from left to right. The second is refused as already used, which shows
        // that case and a leading space make no difference.
        Assert.Equal([CodeAnswer.Success, CodeAnswer.RedemptionCodeReceived, CodeAnswer.RedemptionCodeNotExist],
            [Redeem(" welcome"), Redeem("WELCOME"), Redeem("")]);
        Assert.Equal([CodeAnswer.Success, CodeAnswer.RedemptionCodeNotTimeRange], [Redeem("STROLL"), Redeem("LANTERN")]);
        PassDays(14);
        // Two weeks later STROLL works a second time, while WELCOME stays used up.
        Assert.Equal([CodeAnswer.Success, CodeAnswer.RedemptionCodeReceived], [Redeem("STROLL"), Redeem("WELCOME")]);
    }

    [Fact]
    public void A_phone_code_is_really_sent_or_refused_and_cannot_be_guessed()
    {
        PhoneAnswer Ask(string what) =>
            Network.PhoneResponse.Parser.ParseJson(new StreamReader(Post($"/phone/{what}&userId={player.UserId}", player.Token)).ReadToEnd()).Code;
        const string send = "send?phone=13800138000";

        // No sender is set yet, so the server has to admit that nothing was sent.
        Assert.Equal(PhoneAnswer.SendError, Ask(send));
        string code = "";
        // Stands in for the text message and keeps the digits, which the test could not learn
        // otherwise.
        home.World.SendTextMessage = (_, digits) => code = digits;
        Assert.Equal([PhoneAnswer.ArgsError, PhoneAnswer.SendCodeSuccess], [Ask("send?phone=1,800138000"), Ask(send)]);
        for (int guess = 0; guess < 5; guess++) Assert.Equal(PhoneAnswer.ArgsError, Ask($"bind?code={guess}"));
        // After five wrong guesses even the right code is refused.
        Assert.Equal(PhoneAnswer.ArgsError, Ask($"bind?code={code}"));
        PassDays(1);
        // Has to run before the next line, since it puts the new digits into the variable from
        // which the requests there are built.
        Ask(send);
        Assert.Equal([PhoneAnswer.BindSuccess, PhoneAnswer.UserAlreadyBind], [Ask($"bind?code={code}"), Ask($"bind?code={code}")]);
    }

    [Fact]
    public void An_outside_account_is_bound_and_thanked_for_once()
    {
        using ScriptedPlayer other = home.NewPlayer();
        other.Login();
        Network.BindResponse.Types.Code Bind(ScriptedPlayer who) => ScriptedPlayer.Post<Network.BindResponse>(home.Address + "/api/v1/account/bind",
            new Network.BindEvent { UserId = who.UserId, Token = who.Token, Type = Data.PlatformType.Google, Identity = "robin" }).Code;
        bool Thanked() => Reward(ReceivedBindActivityReward, new Network.ReceivedBindActivityRewardEvent()) is not null;

        Assert.False(Thanked());
        // Both players offer the same outside identity. It goes to the first, and the second is
        // turned away.
        Assert.Equal([Network.BindResponse.Types.Code.Success, Network.BindResponse.Types.Code.PlatformDuplicateBind], [Bind(player), Bind(other)]);
        Assert.Equal([true, false], [Thanked(), Thanked()]);
    }

    Network.GetBackstageCustomActivityDataResponse Calendar() => player.Ask<Network.GetBackstageCustomActivityDataResponse>(GetBackstageCustomActivityData);

    Network.GetTableCustomActivityDataResponse Offers() => player.Ask<Network.GetTableCustomActivityDataResponse>(GetTableCustomActivityData);

    Data.RewardData? Reward(Enum command, IMessage request) => player.Ask<Network.CommonRewardResponse>(command, request).Reward;

    /// <summary>
    /// Writes straight into the world, without a command from the player.
    /// </summary>
    void SetDiamonds(int count) => home.World.Change(() => home.World.Players.Find(player.UserId)!.Material.Diamond = count);

    void PassDays(int days)
    {
        home.Clock.Ahead += TimeSpan.FromDays(days);
        player.Login();
    }

    /// <summary>
    /// A purchase takes two steps: the server first gives the order a number, then hands out the
    /// goods against a receipt made for that number. The meaning of value depends on the kind, such
    /// as a pack or the Identify of a week.
    /// </summary>
    Data.RewardData Buy(RechargeItemType kind, uint value, uint product)
    {
        CreateOrderEvent wish = new() { Order = new() { Type = kind, Value = value, PurchaseCodeId = product } };
        long order = player.Ask<CreateOrderResponse>(Cmd.PurchaseCmd.CreateOrder, wish).OrderId;
        return player.Ask<VerificationResponse>(Cmd.PurchaseCmd.VerifyOrder,
            new VerificationEvent { OrderId = order, Receipt = DesktopReceipt.Of(order) }).Reward;
    }

    /// <summary>
    /// The token travels in the header and not in the body, so a test can send a wrong one with an
    /// otherwise normal request. Without a message the body is empty.
    /// </summary>
    Stream Post(string path, string token, IMessage? body = null)
    {
        HttpRequestMessage request = new(HttpMethod.Post, home.Address + path) { Content = new ByteArrayContent(body?.ToByteArray() ?? []) };
        request.Headers.Authorization = new("Bearer", token);
        return ScriptedPlayer.Web.Send(request).EnsureSuccessStatusCode().Content.ReadAsStream();
    }
}
