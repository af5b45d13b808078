/*
 * Sets up tables, language, windows, sound, clock and one player without asking a server. Start
 * may be called for each page, because TimerMgr.Initialize ends it early once the timers are up.
 * The order matters: the table loaders are hooked before a language is read, and the clock is set
 * before the player, whose restore time is taken from it. SwitchLanguage later toggles between
 * English and Chinese.
 */
namespace Ravok.Game;

/// <summary>As much of the game as its windows need: tables, a language, and a player with something in his pockets.</summary>
static class GalleryGame
{
    public static void Start()
    {
        if (TimerMgr.Initialize) return;
        TableDataMgr.Event_OnLoadOneTableData += Text;
        TextTableMgr.Event_OnLoadOneTableData += Text;
        SettingModel.CurrentLanguage = TableDataMgr.GetSingleLanguageTableData(LanguageTableData.English);
        TextId.Bind = static (target, id) => TextExpansion.Bind(target, id);
        UIMgr.Initialize(ScreenGestureTool.Instance.UICamera, "UI");
        UIMgr.PredefindeSortingLayer<ConfirmUICtrl>("UIObject");
        UIMgr.PredefindeSortingLayer<QuitGameUICtrl>("Quit");
        GameMgr.InitializeSound();
        TimerMgr.ResetSeverTimestamp(new DateTimeOffset(Clock.UtcNow).ToUnixTimeMilliseconds(), 0);
        PlayerModel.GameData.LoadGameDataFromServer(new()
        {
            Base = new() { Nickname = "Fern", Level = 12 },
            Game = new()
            {
                Material = new()
                {
                    Exp = 400,
                    Diamond = 380,
                    Money = new() { Count = 4_200, Limit = 20_000 },
                    Ap = new() { Count = 31, RestoreTime = TimerMgr.TimestampSecond }
                }
            },
        });

        // A missing asset reads as an empty JSON list, not as null.
        static string Text(string name) => Assets.Load<TextAsset>(name)?.Text ?? "[]";
    }

    public static void SwitchLanguage()
    {
        SettingModel.CurrentLanguage = TableDataMgr.GetSingleLanguageTableData(L10Mgr.IsChinese ? LanguageTableData.English : LanguageTableData.Chinese);
        TextExpansion.ChangeTextLanguage();
    }
}
