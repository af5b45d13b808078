using System.Reflection;
using System.Text.Json.Nodes;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Player
{
    static string lastTextMessage = "";

    [Subject("activities")]
    static JsonNode Activities() => new JsonObject
    {
        ["tabs"] = new JsonObject(Enum.GetValues<CustomizeActivityType>().Select(kind =>
            KeyValuePair.Create($"{kind}", (JsonNode?)CustomizeActivityModel.CurrentLabelItemDataList.Count(tab => tab.ActivityType == kind)))),
        ["waiting"] = CustomizeActivityModel.GetCustomizeActivityRedDotCount(),
        ["signInDays"] = HotSignInModel.totalSignInDays,
        ["signInWaits"] = HotSignInModel.RefreshHotSignInRedDot(),
        ["cardEnd"] = MonthCardModel.EndTimestamp,
        ["week"] = CustomizeActivityModel.CurrentSignActivityId,
        ["weekGifts"] = CustomizeActivityModel.DuePaidSignInGifts().Count(),
        ["threeDays"] = CustomizeActivityModel.TimedRechargeData?.ReceivedDay ?? -1,
        ["oneTimePack"] = CustomizeActivityModel.DisposablePackageData?.Id ?? 0,
        ["streak"] = ShopModel.LimitPurchaseDays,
    };

    /// <summary>Clicks the first tab of a kind in the open activity center.</summary>
    [Command("activity-tab")]
    IEnumerable<string> ChooseActivity(string kind)
    {
        int index = CustomizeActivityModel.CurrentLabelItemDataList.FindIndex(tab => $"{tab.ActivityType}" == kind);
        if (index < 0 || UIMgr.GetUI<CustomizeActivityUICtrl>(true)?.labelScrollView is not { } tabs) throw new LineFailed($"no tab {kind} is in view");
        tabs.MoveTargetToCenter(index);
        foreach (string moment in Pass(0.4f)) yield return moment;
        foreach (string moment in Click($"CustomizeActivityUI/labelScrollView/{tabs.GetItem(index)!.Name}").Concat(Pass(0.2f))) yield return moment;
    }

    /// <summary>Leaps to the last seconds of the day and lives through midnight, with whatever is open.</summary>
    [Command("next-day")]
    IEnumerable<string> NextDay()
    {
        Clock.Leap(ComUtil.GetDayEndRemianTime() - TimeSpan.FromSeconds(1));
        return Pass(2).Concat(Settle());
    }

    /// <summary>Waits for the popup of rewards and clicks it away.</summary>
    [Command("take-gifts")]
    IEnumerable<string> TakeGifts()
    {
        foreach (string moment in WaitUntil(() => IsOpen("GainNewObjectUI"), 20, "no reward was shown")) yield return moment;
        for (int clicks = 0; clicks < 20 && IsOpen("GainNewObjectUI"); clicks++)
        {
            PointerRouter.Click(Find("GainNewObjectUI/closeBtn")!);
            foreach (string moment in Pass(0.3f)) yield return moment;
        }
    }

    /// <summary>Quicker than any answer; what covers or disables the widget after the first click counts.</summary>
    [Command("click-in-one-frame")]
    static void ClickInOneFrame(string path, int times)
    {
        if (Find(path) is not { } widget || !PointerRouter.Click(widget)) throw new LineFailed(WhyNotClickable(path));
        for (int i = 1; i < times; i++) PointerRouter.Click(widget);
    }

    /// <summary>Confirms the payment sheet and takes what was bought.</summary>
    [Command("pay-and-take")]
    IEnumerable<string> PayAndTake() => WaitUntil(() => IsOpen("PaymentSheetUI"), 20, "no payment was asked for")
        .Concat(Pass(0.5f)).Concat(Click("PaymentSheetUI/confirmButton")).Concat(TakeGifts());

    /// <summary>Hurried time does not wait for the server; this does, by a request behind all that are under way.</summary>
    static IEnumerable<string> Settle()
    {
        Task answered = GameNetMgr.SendAsync((int)Cmd.AccessCmd.GetTimeRequest, null, canRepeated: true);
        foreach (string moment in WaitUntil(() => answered.IsCompleted, 20, "the server did not answer")) yield return moment;
    }

    /// <summary>From the next login on the game is one from a store, with outside accounts, on a server that sends text messages.</summary>
    [Command("pretend-store")]
    static void PretendStore()
    {
        QZEngineCallNative.Host = DispatchProxy.Create<INativeHost, HostWithAccounts>();
        HomeServer.World world = Desktop.OwnServer.World!;
        world.SendTextMessage = (_, code) => lastTextMessage = code;
        world.Change(() => world.Players.Find((uint)PlayerModel.AccountData.userId)!.Account.Channel = (uint)Data.ChannelType.Apple);
    }

    [Command("copy-text-message")]
    static void CopyTextMessage() => InputField.Focused!.Text = lastTextMessage;

    [Command("ask-for-rating")]
    static void AskForRating(int land) => CommentUsUICtrl.ShowCommentUsUI_OnIOSPlatform(TableDataMgr.GetSingleMapUnlockTableData(land)!);

    /// <summary>Lays the small form for gift codes over the window on top.</summary>
    [Command("open-code-form")]
    static void OpenCodeForm() => Scenes.Clone(ResMgr.Load<SceneObject>("ExchangeCodeSubUI")!, UIMgr.CurrentUI!.Transform).Name = "ExchangeCodeSubUI";
}

/// <summary>The desktop, but every outside login succeeds.</summary>
class HostWithAccounts : DispatchProxy
{
    readonly INativeHost desktop = QZEngineCallNative.Host;

    protected override object? Invoke(MethodInfo? method, object?[]? arguments)
    {
        if (method!.Name != nameof(INativeHost.LoginIntent)) return method.Invoke(desktop, arguments);
        Loop.Post(() => QZNativeCallEngine.Instance!.LoginIntentCallback_Successful("""{"id": "robin", "nickName": "Robin", "avatarUrl": ""}"""));
        return null;
    }
}
