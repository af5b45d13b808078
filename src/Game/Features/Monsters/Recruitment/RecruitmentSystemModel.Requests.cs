/*
 * Sends the recruitment requests and puts the answers into the model's static state. All go
 * through Ask, which hands on successful answers only. A new set of cards goes to
 * InitRecruitmentDataForServer before callbacks and events run, so listeners find it in place. A
 * draw goes through Receive, which books the cost and the gains, and GetRecruitMonsterInfo then
 * reads what Receive stored.
 */
using static Cmd.RecruitCmd;
using static Data.Variable;

namespace Ravok.Game;

// What recruitment asks the server. Failed requests are passed over.
public sealed partial class RecruitmentSystemModel
{
    const int RateChosen = 13906, RecruitedAtLevel = 10130, RarityRecruited = 13902;
    const float Scatter = 2;

    /// <summary>Calls back once there are cards.</summary>
    public static void RequestGetRecruitData(Action? callback) => Ask<Network.GetRecruitDataResponse>(GetRecruitData, null, reply =>
    {
        Data.RecruitLotteryData? pool = reply.Data?.Lottery;
        // Missing cards, or cards whose free refresh time has passed, count as stale. The red dot
        // hears the result either way, but the callback runs only for cards that are still good.
        needRefresh = pool is null || pool.FreeRefreshTime < TimerMgr.TimestampMillisecond;
        needRefreshRecruitmentReddotEvent?.Invoke(needRefresh);
        if (needRefresh)
        {
            Log.Info(pool is null ? "返回的招募数据为空，不做处理。等待玩家点击召唤按钮后再刷新" : "超时需要刷新");
            return;
        }

        InitRecruitmentDataForServer(pool!);
        callback?.Invoke();
    });

    /// <summary>New cards: for so many diamonds, or with 0 because their time has come.</summary>
    public static void RequestRefresh(int diamondCons, Action? callback)
    {
        bool free = diamondCons < 1;
        Log.Info(free ? "计时自动刷新" : "钻石刷新");
        // Diamonds and count change as the request goes out, not when the answer comes.
        if (!free) ComUtil.ModifySupplies(Diamond, -diamondCons, true);
        dailyRefreshCount++;
        Ask<Network.RecruitRefreshResponse>(RecruitRefresh, new Network.RecruitRefreshEvent { IsFree = free, Diamond = free ? 0 : (uint)diamondCons }, reply =>
        {
            // An answer without cards ends here, with neither callback nor events.
            if (reply.Data?.Lottery is not { } pool) return;
            Log.Info($"收到了招募刷新数据：{reply}");
            InitRecruitmentDataForServer(pool);
            callback?.Invoke();
            Event_Refersh?.Invoke(true);
            needRefreshRecruitmentReddotEvent?.Invoke(false);
        });
        Event_DailyRefreshCountChanged?.Invoke();
    }

    /// <summary>One draw. The caller marks the card that was won.</summary>
    public static void ReqeustRecruitment(bool isFree, int diamond, Action<Network.RecruitLotteryResponse> callback)
    {
        // The chosen rate is sent only while recruitment hasn't started; later draws send 0. Spend
        // stays null for a draw that costs no diamonds.
        Network.RecruitLotteryEvent draw = new()
        {
            IsFree = isFree,
            SelectRate = RecruitmentNotStarted ? (uint)curSelectRate : 0,
            Spend = diamond > 0 ? ComUtil.ConvertArticleToMaterial((int)Diamond, diamond) : null,
        };
        Ask<Network.RecruitLotteryResponse>(RecruitLottery, draw, reply =>
        {
            // Comes before the callback, which can then read the gains from GetRecruitMonsterInfo.
            // The callback also runs when no creature came.
            if (reply.Monster.Count > 0) Receive(reply, diamond);
            callback(reply);
        });
        // Reported when the draw is sent, whatever the answer. The rate is counted from 0 here, so
        // rate 1 goes out as 0.
        GameAnalysisMgr.GameAnalysisMethod(RateChosen, curSelectRate - 1);
        GameAnalysisMgr.GameAnalysisMethod(RecruitedAtLevel, PlayerModel.GameData.Level);
    }

    public static void ReqeustGiveUpRecruitment() => Ask<Network.RecruitGiveUpResponse>(RecruitGiveUp, null, reply =>
    {
        if (reply.Lottery is null) return;
        InitRecruitmentDataForServer(reply.Lottery);
        Event_Refersh?.Invoke(true);
    });

    /// <summary>Which card was won; -1 for a kind that is not on offer.</summary>
    public static int RecruitmentReward(int type)
    {
        // Drawn cards are passed over, so two cards of one kind can be won in turn: with kinds 4,
        // 7, 4 and the first one drawn, a 4 gives index 2. This relies on the caller marking each
        // card.
        int index = availableDrawList.FindIndex(card => card.type == type && !card.alreayDraw);
        if (index < 0) Log.Error("致命错误：抽取到了不该获取的生物");
        return index;
    }

    /// <summary>The creatures of the last draw, and the stamina that has come with them.</summary>
    public static List<Article>? GetRecruitMonsterInfo()
    {
        if (respRecruitmentData?.Monster is not [var first, ..] won) return null;
        // The creatures become one Article with the id of the first and the count of all, so three
        // give a single entry with 3.
        List<Article> gained = [new((int)first.Monster.MonsterId, won.Count)];
        if (gainedStamina > 0) gained.Add(new((int)Ap, gainedStamina));
        return gained;
    }

    static void Receive(Network.RecruitLotteryResponse reply, int diamond)
    {
        showWelfareMinimumValue++;
        respRecruitmentData = reply;
        Log.Info($"招募返回数据：{reply}");
        freeRecruitAvailableTimeStamp = reply.Lottery?.FreeLotteryTime ?? 0;
        TaskMgr.UpdateTask(Config.TaskType.Recruit, 1);
        // A paid draw is charged here, once creatures have arrived; a free one passes 0 and skips
        // this.
        if (diamond > 0) ComUtil.ModifySupplies(Diamond, -diamond, true);
        foreach (Data.AddSingleMonster added in reply.Monster)
        {
            // Each creature lands at random within 2 units of the camera's position, so several
            // don't share one spot.
            Vector3 somewhere = new(ScreenGestureTool.MapCameraPos + Chance.InsideUnitCircle * Scatter, 0);
            MapObjectGameData monster = MapMgr.AddMonster(somewhere, added, MonsterSource.Recruitment);
            // Rarity is reported as its distance from C, so C itself goes out as 0.
            GameAnalysisMgr.GameAnalysisMethod(RarityRecruited, monster.BasicTableData!.rarity - (int)RarityEnum.C);
        }

        int stamina = (int)reply.Monster.Sum(added => added.AddAp);
        Log.Info($"招募获生物：{reply.Monster.Count}, 获得体力：{stamina}");
        int before = PlayerModel.GameData.ActionPower;
        ComUtil.ModifySupplies(Ap, stamina, true);
        // Takes the real change, not the sum sent: if the balance goes from 90 to 100, 10 is kept
        // even when 20 were sent.
        gainedStamina = PlayerModel.GameData.ActionPower - before;
    }

    static void Ask<T>(Cmd.RecruitCmd command, Google.Protobuf.IMessage? request, Action<T> answered) where T : class, Google.Protobuf.IMessage<T>, new() =>
        GameNetMgr.Send<T>((int)command, request, reply =>
        {
            // A successful answer without a body becomes an empty message, so handlers can read
            // its fields without testing the message for null.
            if (reply.successful) answered(reply.responseData ?? new T());
        }, canRepeated: true);
}
