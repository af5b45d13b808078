using System.Globalization;

namespace Ravok.Game;

// What the server inside this program does for its game after an accident, and how the player learns of it.
public static partial class LaunchMgr
{
    const int TextNote = 224000001, TextGoOn = 224000008, TextRestored = 217000130, TextNothingLeft = 217000131, TextFoundAgain = 217000132;

    /// <summary>Asked with what this device remembers, when that opens no village; gives the folder's own. Null on any other server.</summary>
    public static Func<int, string, (int Id, string Token)?>? HandBack { get; set; }

    /// <summary>What the player is yet to be told, in the language that he then has.</summary>
    static Func<string>? accident;

    /// <summary>The save was damaged; the village is as it was at that moment, or has begun anew.</summary>
    public static void TellOfRescue(DateTimeOffset? from) => accident = () => from is { } moment
        ? string.Format(L10Mgr.GetText(TextRestored), moment.ToLocalTime().ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture))
        : L10Mgr.GetText(TextNothingLeft);

    static bool FindOwnVillage()
    {
        PlayerAccountData account = PlayerModel.AccountData;
        // The console forgets accounts on purpose, and finds them again by itself.
        if (GameConfig.DebugUIEnable && account.token.Length == 0) return false;
        if (HandBack?.Invoke(account.userId, account.token) is not var (id, token)) return false;
        if (id != account.userId) accident ??= () => L10Mgr.GetText(TextFoundAgain);
        PlayerModel.UpdateAccountData(token, id);
        SettingModel.InitializeLocalData();
        return true;
    }

    static async Task TellOfAccident()
    {
        if (accident is null || await Wait.Until(() => MapMgr.MapEnabled && !UIMgr.IsOpen<GameSceneLoadingUI>())) return;
        UIMgr.ShowUI<CommonDialog_Middle_1Button>()?.RefreshUI(L10Mgr.GetText(TextNote), accident(), L10Mgr.GetText(TextGoOn), null);
        accident = null;
    }
}
