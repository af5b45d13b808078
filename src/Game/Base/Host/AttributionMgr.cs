using System.Globalization;

namespace Ravok.Game;

/// <summary>Tells a service for install and event attribution what happened; off until one is attached and the build names its app.</summary>
public static class AttributionMgr
{
    const string Currency = "CNY";

    static AttributionMgr() => StaticState.OnReset(() => Sdk = null);

    /// <summary>The service of the device this build is for; none on a desktop.</summary>
    public static IAttributionSdk? Sdk { get; set; }

    /// <summary>Once the player has agreed to the privacy permissions.</summary>
    public static void Start()
    {
        AttributionApp app = GetAttributionParams();
        if (app.appToken != "") Sdk?.Start(app, GameConfig.IsRelease);
    }

    public static void SendAttributionEventRepeat(string eventName) => Sdk?.Track(new(eventName));

    public static void PayEventSend(GameAnlysisTableData tableData, float value, long orderId)
    {
        string token = GameAnalysisMgr.GetAttributionEventName(tableData);
        if (token != "") Sdk?.Track(new(token, value, Currency, orderId.ToString(CultureInfo.InvariantCulture)));
    }

    /// <summary>The app of this build's distribution channel; with an empty token outside the channels that have one.</summary>
    public static AttributionApp GetAttributionParams() =>
        GameConfig.Config.attributionApps.GetValueOrDefault(GroupOf(QZEngineCallNative.GetChannelId()), new AttributionApp());

    internal static AttributionGroup GroupOf(int channelId) => (Data.ChannelType)channelId switch
    {
        Data.ChannelType.Apple or Data.ChannelType.ByteDance or Data.ChannelType.TapTap => AttributionGroup.A,
        Data.ChannelType.Gdt => AttributionGroup.B,
        Data.ChannelType.Ks => AttributionGroup.C,
        >= Data.ChannelType.HuaWei and <= Data.ChannelType.Mi => AttributionGroup.D,
        _ => AttributionGroup.None
    };
}

/// <summary>Distribution channels that share an app at the attribution service, named like the columns of their event tokens.</summary>
public enum AttributionGroup
{
    None,
    A,
    B,
    C,
    D,
}

/// <summary>An app at the attribution service and its secret.</summary>
public sealed class AttributionApp
{
    public string appToken = "";
    public long secretId;
    public long info1;
    public long info2;
    public long info3;
    public long info4;
}

/// <summary>An event as the attribution service takes it; purchases carry their revenue.</summary>
public sealed record AttributionEvent(string Token, float Revenue = 0, string Currency = "", string TransactionId = "");

public interface IAttributionSdk
{
    void Start(AttributionApp app, bool production);
    void Track(AttributionEvent e);
}
