/*
 * Checks the parts of the game that talk to the platform: restarting, attribution events, outside
 * logins and device identities. A Host proxy takes the place of the native host, notes calls and
 * returns prepared answers, while the test class itself is the attribution SDK and collects events
 * in tracked. Each test installs its Host first, since the game reaches it through a static
 * property; the constructor has by then set the table rows and the SDK.
 */
using System.Reflection;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public class HostTests : GameTest, IAttributionSdk
{
    readonly List<string> tracked = [];

    public HostTests()
    {
        // Row 2 has one token per channel group and counts only the first time; rows 15 and 28
        // have just the first token, so tests that use them must answer with channel 1.
        TestTables.Use((nameof(GameAnlysisTableData), """
            [{"id":2,"firstTime":true,"adjustA":"a2","adjustB":"b2","adjustC":"c2","adjustD":"d2"},
             {"id":15,"adjustA":"a15"},{"id":28,"adjustA":"a28"}]
            """));
        AttributionMgr.Sdk = this;
        GameConfig.Initialize();
    }

    void IAttributionSdk.Start(AttributionApp app, bool production) => tracked.Add($"start {app.appToken}");

    /// <summary>
    /// An event without revenue is noted by its token alone, so a payment can be told from a plain
    /// event in the list.
    /// </summary>
    void IAttributionSdk.Track(AttributionEvent e) => tracked.Add(e.Revenue == 0 ? e.Token : $"{e.Token} {e.Revenue} {e.Currency} {e.TransactionId}");

    /// <summary>A host that answers with what it is told to and notes what it is asked.</summary>
    class Host : DispatchProxy
    {
        public readonly Dictionary<string, object> Answers = [];
        public readonly List<string> Calls = [];

        public static Host Use()
        {
            // Create returns an object that derives from Host and implements INativeHost at once.
            // The compiler sees no relation between the two types, so the cast back goes through
            // object.
            QZEngineCallNative.Host = Create<INativeHost, Host>();
            return (Host)(object)QZEngineCallNative.Host;
        }

        protected override object? Invoke(MethodInfo? method, object?[]? args)
        {
            Calls.Add($"{method!.Name}({string.Join(", ", args!)})");
            if (Answers.TryGetValue(method.Name, out object? answer)) return answer;
            // A method without a prepared answer still has to return something its caller can
            // unbox: an empty string, the default of a value type, or null for void and reference
            // types.
            return method.ReturnType == typeof(string) ? ""
                : method.ReturnType.IsValueType && method.ReturnType != typeof(void) ? Activator.CreateInstance(method.ReturnType) : null;
        }
    }

    [Fact]
    public void The_game_restarts_without_ever_having_met_a_server()
    {
        Host host = Host.Use();
        // With game time frozen the restart must still come, after 0.9 but within 1.1 seconds.
        Clock.TimeScale = 0;
        GameMgr.RestartTheGame();
        Loop.FastForward(0.9f);
        Assert.DoesNotContain("Restart()", host.Calls);
        Loop.FastForward(0.2f);
        Assert.Contains("Restart()", host.Calls);
    }

    [Theory]
    [InlineData(1, "a2")]
    [InlineData(13, "b2")]
    [InlineData(12, "c2")]
    [InlineData(22, "d2")]
    [InlineData(99, null)]
    public void Events_bear_the_name_of_the_distribution_channel_and_some_count_only_once(int channel, string? token)
    {
        Host.Use().Answers["GetChannelID"] = channel;
        GameAnalysisMgr.Initialize();
        GameAnalysisMgr.GameAnalysisMethod(2);
        GameAnalysisMgr.GameAnalysisMethod(2);
        // A second Initialize must not forget that row 2 has been counted: three requests for it
        // leave one token. Number 7777 has no row and leaves nothing.
        GameAnalysisMgr.Initialize();
        GameAnalysisMgr.GameAnalysisMethod(2);
        GameAnalysisMgr.GameAnalysisMethod(7777);
        Assert.Equal(token == null ? [] : [token], tracked);
    }

    [Fact]
    public void Levels_are_reported_once_however_often_the_game_relaunched()
    {
        Host.Use().Answers["GetChannelID"] = 1;
        GameAnalysisMgr.Initialize();
        // Initialized twice on purpose: a second subscription to the level event would put a15 in
        // the list again.
        GameAnalysisMgr.Initialize();
        PlayerModel.GameData.LoadGameDataFromServer(new() { Base = new() { Level = 20 } });
        PlayerModel.GameData.Event_OnLevelChanged!(1);
        PlayerModel.GameData.LoadGameDataFromServer(new() { Base = new() { Level = 19 } });
        PlayerModel.GameData.Event_OnLevelChanged!(1);
        AttributionMgr.PayEventSend(TableDataMgr.GetSingleGameAnlysisTableData(28)!, 6, 123);
        Assert.Equal(["a15", "a28 6 CNY 123"], tracked);
    }

    [Fact]
    public void Outside_logins_always_end_and_the_latest_caller_hears_of_it()
    {
        Host host = Host.Use();
        List<string> heard = [];
        ThirdPartyMgr.LoginIntent(Data.PlatformType.Google, _ => heard.Add("first"), _ => heard.Add("first failed"));
        ThirdPartyMgr.LoginIntent(Data.PlatformType.Qq, i => heard.Add($"{i.platform} {i.platformId} {i.nickName}"), _ => heard.Add("failed"));
        // Both calls reach the host, though the second one replaces the callbacks of the first.
        Assert.Equal(["LoginIntent(3)", "LoginIntent(22)"], host.Calls);

        QZNativeCallEngine game = new SceneObject("QZNativeCallEngine").Add<QZNativeCallEngine>();
        game.LoginIntentCallback_Successful("""{"id":"7","nickName":"Li","avatarUrl":""}""");
        // An answer without an id and one that cannot be parsed both end in the failure callback,
        // so the caller is not left waiting.
        game.LoginIntentCallback_Successful("{}");
        game.LoginIntentCallback_Successful("no JSON");
        ThirdPartyMgr.LoginSilently(Data.PlatformType.Facebook, null, _ => heard.Add("not without asking"));
        Assert.Equal(["Qq 7 Li", "failed", "failed", "not without asking"], heard);
    }

    [Fact]
    public void Identities_are_written_as_the_servers_know_them()
    {
        Host host = Host.Use();
        host.Answers["GetAAID"] = "A";
        Assert.Equal($"|||A|{Platform.DeviceId}|", QZEngineCallNative.GetEquipmentTag());
        // A usable identifier is told with a prefix: x becomes OAID_x.
        foreach ((string given, string told) in new[] { ("", ""), ("00000000-0000-0000-0000-000000000000", ""), ("x", "OAID_x") })
        {
            host.Answers["GetOAID"] = given;
            Assert.Equal(told, QZEngineCallNative.GetAdvertisingIdentifier());
        }
    }
}
