/*
 * Asks the server for the running activities and turns its answers into records and tabs. The
 * table request, the push and the backstage request each load what their message carries and
 * finish in SortAndTell, which orders the tabs and informs the listeners once. InitializeGameData
 * starts both requests; the backstage one is repeated after a map load and at midnight, so its
 * loading has to bear records that already exist.
 */
using static Cmd.CustomCmd;

namespace Ravok.Game;

// Activities come in two lists: those that the server starts for one player from the tables, and those of its calendar.
public sealed partial class CustomizeActivityModel
{
    const string PackageIdentifier = "ravok";

    public static async Task RequestCustomizeActivityData_Table()
    {
        var reply = await GameNetMgr.SendAsync<Network.GetTableCustomActivityDataResponse>((int)GetTableCustomActivityData, null, canRepeated: true);
        // A failed or empty reply leaves records and tabs as they were.
        if (reply is not { successful: true, responseData: { } running }) return;
        // The right side runs only while the field is null, so a repeated reply neither replaces
        // the record nor adds a second tab.
        if (running.Bind is { } bind) BindingPlatformData ??= List(new BindingPlatformActivityData(bind));
        // Unlike the binding, an offer already held is cleared and built anew from the reply, and
        // so is the gift pack below.
        if (running.TimeRecharge is { } recharge) LoadServerData_TimerRechargeData(recharge);
        if (running.MonsterArmy is { } pack) LoadServerData_MonsterPackage(pack);
        if (running.TriggerGiftPack is { } gift) LoadServerData_DisposablePackageData(gift);
        SortAndTell();
    }

    /// <summary>The server has just started an offer for the player.</summary>
    public static void ServerPush_TableCustomizeActivityData(InteractiveData interactiveData)
    {
        // Null bytes parse as an empty message, in which neither offer is set.
        var started = Network.PushTableCustomActivityResponse.Parser.ParseFrom(interactiveData.responseBytes ?? []);
        // A push only fills a gap: an offer already held keeps its record and the state in it.
        if (started.TriggerGiftPack is { } gift && DisposablePackageData == null) LoadServerData_DisposablePackageData(gift);
        if (started.TimeRecharge is { } recharge && TimedRechargeData == null) LoadServerData_TimerRechargeData(recharge);
        SortAndTell();
    }

    public static async Task RequestCustomizeActivityData_Backstage()
    {
        if (await FetchBackstage() is not { } running) return;
        if (running.Redemption != null) RedeemCodeData ??= List(new RedeemCodeActivityData());
        Reconcile(DiamondPurchaseSingleDic, running.Exchange.Select(offer => new DiamondPurchaseSingleActivityData(offer)));
        Reconcile(DiamondPurchaseMultipleDic, running.ExchangeList.Select(offer => new DiamondPurchaseMultipleActivityData(offer)));
        Reconcile(RechargePackageDic, running.RechargeData.Select(offer => new RechargePackageActivityData(offer)));
        if (running.BindPhoneNo is { } phone) BindingPhoneData ??= List(new BindingPhoneNumberData(phone));
        if (running.LotteryDraw is { } raffle) RaffleModel.LoadServerData_RaffleData(raffle);
        if (running.LimitPurchaseData is { } packs) LoadServerData_LimitedGiftPackageActiveData(packs);
        // A sign-in without a template counts as not running, just like one that is missing.
        if (running.PaidSignActivity is { Config.Template: not null } signIn) LoadServerData_PaidSignInActivityData(signIn);
        else ServerPaidSignActivity = null;
        // The count is taken only after the branch above has settled the sign-in.
        Event_RedDotCountChange?.Invoke(GetPaidSignInReddotCnt());
        SortAndTell();
    }

    /// <summary>
    /// Null stands for a failed request, on which the caller returns before it touches any record.
    /// </summary>
    static async Task<Network.GetBackstageCustomActivityDataResponse?> FetchBackstage()
    {
        Network.GetBackstageCustomActivityDataEvent who = new()
        {
            ClientVersion = QZEngineCallNative.GetAppVersion(),
            UserLevel = (uint)PlayerModel.GameData.Level,
            Tunnel = (uint)QZEngineCallNative.GetChannelId(),
            PackageIdentifier = PackageIdentifier,
            LanguageId = (uint)SettingModel.CurrentLanguage.id,
        };
        var reply = await GameNetMgr.SendAsync<Network.GetBackstageCustomActivityDataResponse>((int)GetBackstageCustomActivityData, who, canRepeated: true);
        return reply.successful ? reply.responseData : null;
    }
}
