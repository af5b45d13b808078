using System.Globalization;
using System.Text.Json;

namespace Ravok.Game;

/// <summary>
/// Receives what the hosting program answers and reports; it calls these methods by name, with one text, on the scene object of the same
/// name. A payload that makes no sense is logged and ignored.
/// </summary>
public sealed class QZNativeCallEngine : Component
{
    const string PurchaseTag = "支付";

    static QZNativeCallEngine() => StaticState.OnReset(() => Instance = null);

    public static QZNativeCallEngine? Instance { get; private set; }

    protected override void OnCreated() => Instance = this;

    public void LoginIntentCallback_Successful(string payload)
    {
        Log.Info("第三方显式登录成功：" + payload);
        ThirdPartyMgr.LoginSuccessful(payload);
    }

    public void LoginIntentCallback_Failed(string reason)
    {
        Log.Info("第三方显式登录失败：" + reason);
        ThirdPartyMgr.LoginFailed(reason);
    }

    public void CheckPermissionFinished(string _) => LaunchMgr.CheckUserPermissionsFinished();

    public void CheckUnfinishedOrders_Callback(string payload)
    {
        Debug.LogI("查询未完成交易：" + payload, PurchaseTag);
        foreach (string order in payload.Split('|', StringSplitOptions.RemoveEmptyEntries))
            if (Read(order, "orderId") is [var id] && long.TryParse(id, CultureInfo.InvariantCulture, out long orderId)) PurchaseModel.RestoreOrder(orderId);
    }

    public void PurchaseSuccessful(string payload)
    {
        if (Read(payload, "userId", "orderId", "receipt") is not [var userId, var orderId, var receipt]) return;
        Debug.LogI($"支付成功:{userId} {orderId}", PurchaseTag);
        PurchaseModel.VerifyOrder(userId, orderId, receipt);
    }

    public void PurchaseFailed(string? reason)
    {
        Debug.LogI(reason ?? "", PurchaseTag);
        PurchaseModel.PurchaseFailed(reason ?? "");
    }

    public void EndPurchase(string _) => PurchaseModel.CompletePurchase();

    public void QuitApplication(string _) => Loop.Quit();

    public void LogMessage(string text) => Log.Info("原生端发送日志：" + text);

    public void TipMessage(string text) => AnimMgr.ShowThirdLevelTip("原生端发送提示：" + text);

    public void ShareSuccees(string postId) => Log.Info("平台分享成功");

    public void ShareFailed(string _) => Log.Info("平台分享失败");

    public void OnAdsLoaded(string _) { }
    public void OnAdsFailedToLoad(string _) { }
    public void OnAdsShow(string _) { }
    public void OnAdsShowed(string _) { }
    public void OnAdsFailedToShow(string _) { }
    public void OnAdsClosed(string _) { }

    /// <summary>The texts of these members of a JSON object; null, and a line in the log that does not quote the payload, when one is missing.</summary>
    internal static string[]? Read(string payload, params ReadOnlySpan<string> members)
    {
        try
        {
            using JsonDocument json = JsonDocument.Parse(payload);
            string[] texts = new string[members.Length];
            for (int i = 0; i < texts.Length; i++) texts[i] = json.RootElement.GetProperty(members[i]).ToString();
            return texts;
        }
        catch (Exception e) when (e is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            Log.Error($"原生端发送的内容无法解析，缺少{string.Join(',', members!)}");
            return null;
        }
    }
}
