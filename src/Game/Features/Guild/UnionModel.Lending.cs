/*
 * Runs both sides of a loan between guild members, on the state kept in UnionData.Donate: the open
 * request, the borrowed creature and the free loans left. To borrow, TryOpenApplyDonate checks the
 * post and the running request, and ReqApplyDonate posts a new one to the chat. To lend,
 * TryOpenDonateHero offers the fitting creatures, and ReqDonateForOther picks a free or a paid
 * loan and passes it to Lend. A borrowed creature can be stationed, withdrawn, removed or
 * consumed. Local state changes only after the server has granted a request, except for the refill
 * of free loans, which happens when they are read.
 */
using static Cmd.GuildCmd;

namespace Ravok.Game;

// Members lend each other creatures: a copy fights once for the one who asked, while the original rests.
public sealed partial class UnionModel
{
    const int TextPostTooLow = 214100001, TextRequestIsOpen = 214100007, TextNoneOfThatKind = 214100009;

    /// <summary>Somebody's request, as the one who might answer it sees it.</summary>
    public sealed class DonateParam
    {
        /// <summary>
        /// Handed back with the loan and with the chat message about its result, to tie both to the
        /// request.
        /// </summary>
        public string RecordId = "";
        public Data.PlayerData? ApplyDonatePlayer;

        /// <summary>0 for any.</summary>
        public int HeroType;

        /// <summary>The highest level at which a creature is lent.</summary>
        public uint UnionBuildingLevel = 1;
        public string Content = "";
    }

    /// <summary>The id of the base's guild post, which may be a ruin. The base's data is there before its board.</summary>
    public static int PostId => Post?.Data.Id ?? DefensiveSceneModel.EntityDataDic
        .Where(kind => kind.Key / 100 == GuildRules.PostType && kind.Value.Count > 0).Select(kind => kind.Key).FirstOrDefault(GuildRules.PostType * 100);

    /// <summary>
    /// Ids are type times 100 plus level, so one that ends in 03 is level 3. Without a post, PostId
    /// ends in 00 and the level is 0.
    /// </summary>
    public static int UnionBuildingLevel => PostId % 100;

    public static bool IsCanDonate => UnionBuildingLevel >= GuildRules.PostLevelToBorrow;

    /// <summary>The second until which the player's own request is open.</summary>
    public static long DonateExpireTime => Donate?.DonateExpireTime ?? 0;

    /// <summary>
    /// The expiry second itself counts as finished. Without a guild DonateExpireTime is 0, so this
    /// is true.
    /// </summary>
    public static bool VerifyApplyDonateCDIsFinish => Now >= DonateExpireTime;

    /// <summary>
    /// A level of 0 stands for no creature, which is why giving one up sets it to 0.
    /// </summary>
    public static bool HasUnUsedDonateHero => Donate is { HeroLevel: not 0 };

    /// <summary>The borrowed creature guards the base.</summary>
    public static bool IsDonateHeroStationed => HasUnUsedDonateHero && DonateHeroUseType == Data.SoldiersUseType.Defensive;

    /// <summary>
    /// Type 12 at level 3 gives 1203; 0 without a guild or a creature.
    /// </summary>
    public static int DonateHeroId => Donate is { } own ? (int)(own.HeroType * 100 + own.HeroLevel) : 0;

    public static Data.SoldiersUseType DonateHeroUseType => Donate?.UseType ?? Data.SoldiersUseType.Nil;

    /// <summary>Free loans that are left.</summary>
    public static int DonateTimes => (int)(TryResetDonateTimes()?.DonateTimes ?? 0);

    public static int DonateTimesCfg => GuildRules.FreeLoans(TableDataMgr.Tables, MonthCardModel.HasMonthCard);

    /// <summary>
    /// The refill runs first, so an elapsed reset time is not shown. The cap keeps a full period
    /// from appearing: with a period of 86400 s, 86399 is the most that is displayed. Without a
    /// guild it shows 0.
    /// </summary>
    public static string GetDonateForOtherReduceTimeStr => TimeUtil.ConvertSecondsToDateTime_Colon(
        Math.Min((TryResetDonateTimes()?.DonateTimesResetTime ?? Now) - Now, GuildRules.SecondsBetweenRefills - 1), false);

    static UnionDonate? Donate => UnionData?.Donate;

    public static void TryOpenApplyDonate()
    {
        if (!IsCanDonate) Toast.Say(TextPostTooLow);
        else if (!VerifyApplyDonateCDIsFinish) Toast.Say(TextRequestIsOpen, TimeUtil.ConvertSecondsToDateTimeString_DHMS(DonateExpireTime - Now, true));
        else UIMgr.ShowUI<UnionDonateEditorCtrl>();
    }

    public static void ReqApplyDonate(uint heroType, string infoContent)
    {
        // ReqTime is kept in the request and used again for the expiry below, so both count from
        // the moment of asking and not from the reply.
        Network.ApplyDonateSoldierEvent request = new() { Type = heroType, ReqTime = Now, Content = infoContent };
        Ask<Network.ApplyDonateSoldierResponse>(ApplyDonateSoldier, request, "请求捐兵", reply => reply.Code, reply =>
        {
            Donate?.DonateExpireTime = request.ReqTime + Const(Config.Define.Guild1403);
            // A new request gives up the creature that is still there from an earlier one.
            TryConsumeDonateHero();
            Raise(EUnionCode.ApplyDonateOk);
            Toast.Say(TextPosted);
            ChatModel.SendDonateMessage(reply.Data);
        }, canRepeated: false);
    }

    public static void TryOpenDonateHero(DonateParam param)
    {
        List<MapObjectGameData> heroes = FilterDonateHero(param.HeroType);
        if (heroes.Count == 0) Toast.Say(TextNoneOfThatKind);
        else UIMgr.ShowUI<UnionDonateHeroCtrl>((param, heroes));
    }

    /// <summary>The player's creatures of a type, or all: the highest first, those that rest last.</summary>
    public static List<MapObjectGameData> FilterDonateHero(int heroType) =>
    [
        .. MergeSceneModel.MonsterDataDic.Where(kind => heroType == 0 || kind.Key / 100 == heroType).SelectMany(kind => kind.Value.Values)
            .OrderBy(hero => hero.DonateResetTime > Now).ThenByDescending(hero => hero.Id),
    ];

    /// <summary>
    /// Free loans go first; the player is asked to pay only when none is left. Reading DonateTimes
    /// also refills them if their reset time has passed.
    /// </summary>
    public static void ReqDonateForOther(DonateParam param, MapObjectGameData hero)
    {
        int price = Const(Config.Define.Guild1443);
        if (DonateTimes > 0) Lend(param, hero, 0);
        else Till.Ask(Till.Diamonds(price), _ => Lend(param, hero, price));
    }

    public static void ReqRemoveDonateHero() =>
        AskGuild(DeleteDonateSoldier, new Network.DeleteDonateSoldierEvent { GuildId = UnionData?.Id ?? "" }, "请求删除捐赠的士兵", guild =>
        {
            if (guild.Donate is { } own) own.HeroType = own.HeroLevel = 0;
            Raise(EUnionCode.DeleteDonateOk);
            RefreshPost();
        }, canRepeated: false);

    public static void ReqDonateHeroUnionDefend() =>
        Station(DonateSoldierDefend, "请求捐赠的士兵进驻公会建筑", Data.SoldiersUseType.Defensive, EUnionCode.DonateHeroUnionDefendOK);

    public static void ReqDonateHeroCancleDefend() =>
        Station(DonateSoldierCancelDefend, "请求捐赠的士兵撤出公会建筑", Data.SoldiersUseType.Nil, EUnionCode.DonateHeroUnionCancleDefendOK);

    public static void UpdateDonateHeroUseType(Data.SoldiersUseType useType) => Donate?.UseType = useType;

    /// <summary>The borrowed creature has fought, or was given up for a new request: it is gone.</summary>
    public static void TryConsumeDonateHero()
    {
        // Without a guild there is nothing to clear, and the post is not redrawn.
        if (Donate is not { } own) return;
        (own.HeroType, own.HeroLevel, own.UseType) = (0, 0, Data.SoldiersUseType.Nil);
        RefreshPost();
    }

    /// <summary>A month card has begun: a member may lend more often today.</summary>
    public static void TryAddDonateTimesForOther() => Donate?.DonateTimes += (uint)Const(Config.Define.MonthCard411);

    /// <summary>
    /// Caps the count instead of subtracting the bonus, as loans may have been used already: with a
    /// base of 3, 5 left become 3 and 2 stay 2.
    /// </summary>
    public static void OnMothcardExpiration() => Donate?.DonateTimes = Math.Min(Donate.DonateTimes, (uint)Const(Config.Define.Guild1441));

    /// <summary>
    /// No timer refills the free loans; whoever reads them or their reset time comes through here.
    /// The count is set, not added to, so several missed periods still give one filling. Returns
    /// null without a guild.
    /// </summary>
    static UnionDonate? TryResetDonateTimes()
    {
        if (Donate is { } own && Now >= own.DonateTimesResetTime)
            (own.DonateTimes, own.DonateTimesResetTime) =
                ((uint)DonateTimesCfg, Periods.EndAfter(Now, own.DonateTimesResetTime, GuildRules.SecondsBetweenRefills));
        return Donate;
    }

    /// <summary>
    /// Both directions send the same message and differ in the command and in the use that is
    /// stored. The use is stored before the raise and the redraw, so that both find the new one.
    /// </summary>
    static void Station(Cmd.GuildCmd command, string tag, Data.SoldiersUseType use, EUnionCode done) =>
        AskGuild(command, new Network.DonateSoldierDefendEvent { MonsterId = (uint)DonateHeroId }, tag, _ =>
        {
            UpdateDonateHeroUseType(use);
            Raise(done);
            RefreshPost();
        }, canRepeated: false);

    /// <summary>
    /// A price of 0 means a free loan. The creature is lent at no more than the level the
    /// borrower's post allows: level 8 for a limit of 5 goes out as 5, while MonsterId still names
    /// the original.
    /// </summary>
    static void Lend(DonateParam param, MapObjectGameData hero, int price)
    {
        Network.AgreeDonateSoldierEvent loan = new()
        {
            RecordId = param.RecordId,
            Monster = new() { MonsterId = (uint)hero.Id, Attribute = new() { OnlyId = (uint)hero.OnlyID } },
            Level = Math.Min((uint)hero.HeroLevel, param.UnionBuildingLevel),
            ReqTime = Now,
            Diamond = (uint)price,
        };
        AskGuild(AgreeDonateSoldier, loan, "请求为别人捐赠士兵", guild =>
        {
            // Either diamonds or one free loan is used up, not both. The count is unsigned, so the
            // check for more than 0 also keeps it from wrapping around.
            if (price > 0) Till.Pay(Till.Diamonds(price));
            else if (guild.Donate is { DonateTimes: > 0 } own) own.DonateTimes--;
            GetMemberData(SelfId)?.MemberBaseData.DonateContribute += 1;
            // Until this time FilterDonateHero sorts the creature behind those that are ready.
            hero.SetDonateResetTime(Now + Const(Config.Define.Guild1442));
            Raise(EUnionCode.DonateOk);
            // The borrower's type is taken from the id, 1205 giving 12, and Level is the capped
            // one that was sent, not that of the original.
            ChatModel.SendDonateResultMessage(new()
            {
                Id = param.RecordId,
                DonateUser = ComUtil.GetCurrentPlayerData(),
                Type = loan.Monster.MonsterId / 100,
                Level = loan.Level,
                Content = param.Content,
            });
        }, canRepeated: false);
    }
}
