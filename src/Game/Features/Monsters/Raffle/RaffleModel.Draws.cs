/*
 * Sends draws and ticket purchases to the server and applies the answers. The three public draw
 * methods choose raffle, type and price, and all end in Draw, where a price of 0 tickets marks a
 * free draw. After a good reply Draw takes the tickets, passes on the reward, moves the raffle's
 * counters and calls back last, so the callback meets the new state. A purchase only reports
 * success and leaves the stock to its callback.
 */
using static Data.Variable;

namespace Ravok.Game;

// Draws and tickets. Nothing changes before the server has answered, and a failed request calls nobody back.
public sealed partial class RaffleModel
{
    /// <summary>Always in the everyday raffle.</summary>
    public static void SendRaffleDrawFreeReq(Action<Data.AddSingleMonster> callback) => Draw(null, Data.LotteryType.Single, 0, won =>
    {
        // Needs the counters that the server sent earlier. The next time is reckoned here from the
        // moment of the reply, and StartTimer4FreeDraw then replaces the old timer with one for
        // it.
        serverLotteryDrawData!.NextFreeTime = TimerMgr.TimestampSecond + FreeDrawCD;
        Log.Info($"下次免费抽奖时间：{serverLotteryDrawData.NextFreeTime}");
        StartTimer4FreeDraw();
        callback(won[0]);
    });

    public static void SendRaffleDrawX1Req(Action<Data.AddSingleMonster> callback) =>
        Draw(selectedRaffleCfg, Data.LotteryType.Single, DrawX1Cost, won => callback(won[0]));

    public static void SendRaffleDrawX10Req(Action<List<Data.AddSingleMonster>> callback) =>
        Draw(selectedRaffleCfg, Data.LotteryType.Ten, DrawX10Cost, callback);

    /// <summary>The caller changes the supplies.</summary>
    public static void SendBuyTicketReq(int count, int diamondCost, Action successCallback)
    {
        Network.BuyLotteryTicketEvent purchase = new()
        {
            Add = ComUtil.ConvertArticleToMaterial((int)LotteryTicket, count),
            Spend = ComUtil.ConvertArticleToMaterial((int)Diamond, diamondCost),
        };
        GameNetMgr.Send((int)Cmd.GameSerCmd.BuyLotteryTicket, purchase, reply =>
        {
            if (reply.successful) successCallback();
        }, canRepeated: true);
    }

    /// <summary>
    /// The raffle is fixed at the call, so the right counters move even if another tab is chosen
    /// before the reply. Null stands for the everyday raffle, both in the request and in
    /// CountersOf.
    /// </summary>
    static void Draw(RaffleConfigData? raffle, Data.LotteryType type, int tickets, Action<List<Data.AddSingleMonster>> callback)
    {
        Data.Material? cost = tickets > 0 ? ComUtil.ConvertArticleToMaterial((int)LotteryTicket, tickets) : null;
        long time = type == Data.LotteryType.Single ? TimerMgr.TimestampSecond : 0;
        bool featured = raffle?.type == RaffleType.Special;
        Google.Protobuf.IMessage request = featured
            ? new Network.LotteryDrawActivityEvent { Type = type, LotteryTime = time, Cost = cost, MonsterType = (uint)raffle!.raffleHeroType }
            : new Network.LotteryDrawEvent { Type = type, LotteryTime = time, Cost = cost };
        var command = featured ? Cmd.LotteryDrawCmd.LotteryDrawActivity : Cmd.LotteryDrawCmd.LotteryDraw;
        GameNetMgr.Send<Network.LotteryDrawResponse>((int)command, request, reply =>
        {
            // A successful reply without a creature ends here too, so the single draws can read
            // won[0] without a check.
            if (!reply.successful || reply.responseData?.Reward is not { Monster.Count: > 0 } reward) return;
            if (tickets > 0) ComUtil.ModifySupplies(LotteryTicket, -tickets, true);
            ComUtil.ReceiveServerReward(reward);
            RefreshDrawTimes(raffle, reward.Monster.Count, tickets == 0);
            callback([.. reward.Monster]);
        }, canRepeated: true);
    }

    static void RefreshDrawTimes(RaffleConfigData? raffle, int times, bool isFreeDraw)
    {
        if (CountersOf(raffle) is not { } counters) return;
        // One step for each creature, so a draw of ten is counted as ten single ones, with the
        // limit that belongs to the raffle's type.
        for (int i = 0; i < times; i++) RaffleOdds.Count(counters, RaffleOdds.GuaranteeLimit(TableDataMgr.Tables, raffle?.type == RaffleType.Special));
        Log.Info($"玩家抽奖池生物类型：{raffle?.raffleHeroType ?? 0}； 该类型总抽奖次数：{counters.Num}, 今日剩余抽奖次数：{counters.LeftCount}, "
            + $"保底值：{counters.BaseNum}， 是否免费抽奖：{isFreeDraw}");
    }
}
