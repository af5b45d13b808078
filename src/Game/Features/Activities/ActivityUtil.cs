using Google.Protobuf;

namespace Ravok.Game;

/// <summary>What the windows of all activities write and ask in the same way.</summary>
static class ActivityUtil
{
    const int TextBought = 246000002;

    public static string Bought(uint count, uint most) => $"{L10Mgr.GetText(TextBought)}{count}/{most}";

    public static string InWords(long seconds) => ComUtil.ConverTimestampToCountdown3((int)seconds);

    public static string AsClock(long seconds) => ComUtil.ConverTimestampToCountdown(seconds);

    public static Sprite? Frame(string name) => SpriteAtlasUtil.LoadSprite(name, AtlasDef.CustomMadeActivity);

    public static List<Article> Articles(IEnumerable<Config.Item> items) => [.. items.Select(ComUtil.ConvertConfigItemToArticle)];

    /// <summary>The label stays as it is when there is no such product.</summary>
    public static void ShowPrice(this Label label, int productId)
    {
        if (TableDataMgr.TryGetSingleProductIdTableData(productId, out ProductIdTableData? product)) label.SetText(product.priceText);
    }

    /// <summary>The start of the day in which a millisecond lies, by the server's calendar.</summary>
    public static DateTime DateOf(long millisecond) => TimeUtil.ConvertTimestampToDateTime_Millsecond(millisecond, TimerMgr.CurrentTimeZone).Date;

    /// <summary>The midnights that have passed since a millisecond.</summary>
    public static int DaysSince(long millisecond) => (DateOf(TimerMgr.TimestampMillisecond) - DateOf(millisecond)).Days;

    /// <summary>
    /// Buys or claims, and hands the reward over. False when nothing was granted: the same request is still under way, the line broke, or the
    /// server answered without a reward because the offer is over.
    /// </summary>
    /// <param name="shown">What the popup lists instead of the server's reward.</param>
    public static async Task<bool> RequestReward(Cmd.CustomCmd command, IMessage request, List<Article>? shown = null)
    {
        InteractiveData<Network.CommonRewardResponse> reply = await GameNetMgr.SendAsync<Network.CommonRewardResponse>((int)command, request);
        if (!reply.successful) return false;
        if (Receive(reply.responseData?.Reward, shown)) return true;
        // Its end may have come while the player was asked about the price.
        Toast.Say(Till.TextOver);
        return false;
    }

    /// <summary>Hands over and shows what the server has granted; false when that is nothing.</summary>
    public static bool Receive(Data.RewardData? reward, List<Article>? shown = null)
    {
        if (reward == null) return false;
        ComUtil.ReceiveServerReward(reward);
        if (shown != null) ComUtil.ShowGainNewObjectUI(shown, null);
        else ComUtil.ShowGainNewObjectUI(reward, null);
        return true;
    }

    /// <summary>Posts to the web server in the player's name.</summary>
    public static void Post(string path, byte[]? body, WebRequestUtil.RequestCallback answered)
    {
        Dictionary<string, string> headers = new() { ["Authorization"] = "Bearer " + PlayerModel.AccountData.token };
        WebRequestUtil.Post(LaunchMgr.WebServerAddress + path, body, headers, answered);
    }
}
