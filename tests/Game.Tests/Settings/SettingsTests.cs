/*
 * Drives the windows for name, switches and language, and the model of pictures, as a player
 * would. LogIn fills the player and the setting model from a made-up login. What the game wants to
 * tell the server ends up in a local table, which Sent reads back, so the tests can compare both
 * the game's state and the messages. The setting travels as one number, with the switches above
 * bit 16 and the language's id below.
 */
using Google.Protobuf;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>What players choose for themselves, through the real windows.</summary>
public sealed class SettingsTests : UITest
{
    const int Chinese = 101, English = 102;

    readonly IModel model = new SettingModel();

    public SettingsTests()
    {
        GameConfig.Config = Program.Config;
        GameNetMgr.Initialize();
        GameNetMgr.UpdateCacheFlow(0, 100);
        L10Mgr.Initialize();
        // The model has to be initialized before LogIn, which hands it the data.
        model.Initialize();
        LogIn();
    }

    /// <summary>
    /// The ids give the order in which the messages were written.
    /// </summary>
    static List<IMessage> Sent => [.. LocalDBMgr.GetDataTable<InteractiveData>().OrderBy(row => row.id).Select(row => row.sendData!)];

    /// <summary>
    /// There is room for 14 signs, and a Chinese one counts as two: seven fit, eight make 16.
    /// Spaces at the ends go before counting, and angle brackets and slashes are dropped. A hyphen
    /// doesn't hide a bad word.
    /// </summary>
    [Theory]
    [InlineData("  Mira Moss", "Mira Moss")]
    [InlineData("木叶村的小村民", "木叶村的小村民")]
    [InlineData("木叶村的小村民们", null)]
    [InlineData("Fourteen signs   ", "Fourteen signs")]
    [InlineData("Fifteen letters", null)]
    [InlineData("bull-shit", null)]
    [InlineData("<b>Mo</b>", "bMob")]
    [InlineData("", null)]
    public void A_name_is_taken_when_it_fits_and_offends_nobody(string typed, string? taken)
    {
        Rename(typed);
        Assert.Equal(taken ?? "Old", PlayerModel.AccountData.nickName);
        // A refused name leaves the window open for another try.
        Assert.Equal(taken == null, UIMgr.IsOpen<EditorStringUICtrl>());
    }

    [Fact]
    public void Only_the_first_name_is_free()
    {
        // Spares the question before diamonds are spent, which would otherwise stop the second
        // renaming.
        ComUtil.USEGEM_TIP = true;
        Rename("First");
        Assert.Equal(100, PlayerModel.GameData.Diamond);
        Rename("Second");
        Assert.Equal(0, PlayerModel.GameData.Diamond);
        // The 100 diamonds are gone, so this one changes nothing and sends nothing.
        Rename("Third");
        Assert.Equal("Second", PlayerModel.AccountData.nickName);
        Assert.Equal([("First", 0u), ("Second", 100u)], Sent.Cast<Network.UpdateNicknameEvent>().Select(sent => (sent.Nickname, sent.Diamond)));
    }

    [Fact]
    public void Switches_and_language_are_told_to_the_server_and_known_after_the_next_login()
    {
        SettingUICtrl settings = UIMgr.ShowUI<SettingUICtrl>()!;
        Loop.Advance(1);
        SettingComponentItem sound = settings.Object.AllBelow<SettingComponentItem>().Single(item => item.setChangeEnum == SwitchSettingEnum.Sound);
        Click(sound.switchButton.switchButton);

        Click(settings.Get<SettingUIView>()!.languageSettingButton);
        Loop.Advance(1);
        ChooseCountryUICtrl chooser = UIMgr.GetUI<ChooseCountryUICtrl>(true)!;
        Click(chooser.Object.AllBelow<CountryItem>().Single(item => item.CurrentLanguageData?.id == Chinese).choiceLanguageButton);
        Click(chooser.confirmButton);
        Assert.Equal("音效", sound.desText.Text);

        uint[] told = [.. Sent.Cast<Network.UpdateGameSettingEvent>().Select(sent => sent.Switch)];
        // Each message carries the whole setting and not just the change. 7 is all three switches
        // on; without the sound's bit it is 5, and the language follows in the second message.
        Assert.Equal([5u << 16 | English, 5u << 16 | Chinese], told);
        // Puts the defaults back, so that what is found afterwards can only come from the login.
        SettingModel.InitializeDefaultSetting();
        LogIn(told[^1]);
        Assert.Equal((true, false, true, Chinese), (SettingModel.SwitchDic[SwitchSettingEnum.Music],
            SettingModel.SwitchDic[SwitchSettingEnum.Sound], SettingModel.SwitchDic[SwitchSettingEnum.FrameRate], SettingModel.CurrentLanguage.id));
    }

    [Fact]
    public void A_creature_met_for_the_first_time_opens_its_picture()
    {
        PlayerAvatarData locked = SettingModel.avatarDatas.First(data => !data.isUnlocked);
        int place = SettingModel.avatarDatas.IndexOf(locked);
        // Locked pictures stand together at the end of the list.
        Assert.All(SettingModel.avatarDatas.Skip(place), data => Assert.False(data.isUnlocked));
        // A neighbouring creature must not open the picture.
        MuseumModel.Event_NewItemMuseumUnlock!(locked.unlockedId - 1);
        Assert.False(locked.isUnlocked);
        MuseumModel.Event_NewItemMuseumUnlock!(locked.unlockedId);
        Assert.True(locked.isUnlocked);

        SettingModel.Sever_ChangedPlayerAvatar(locked);
        // Choosing a picture has to take the mark from the one before, or Single would find two.
        Assert.Equal(locked, SettingModel.avatarDatas.Single(data => data.isSelected));
        Assert.Equal((uint)locked.avatarId, Assert.IsType<Network.UpdateAvatarEvent>(Sent.Single()).CurrentAvatarId);
    }

    void LogIn(uint chosen = 7u << 16 | English)
    {
        Network.GetLoginDataResponse login = new()
        {
            Base = new() { Level = 5, Nickname = "Old", CurrentAvatar = 1 },
            Game = new() { Setting = new() { Switch = chosen }, Material = new() { Diamond = 100, Ap = new(), Money = new() } },
        };
        // The model's two calls below take no arguments, so the login has to be in place before
        // them.
        LaunchMgr.LoginData = login;
        PlayerModel.LoadServerData(login);
        model.InitializeGameData();
        model.InitializeDependentData();
    }

    static void Rename(string name)
    {
        EditorStringUICtrl editor = UIMgr.ShowUI<EditorStringUICtrl>()!;
        Loop.Advance(1);
        // Strokes go to the field that has the focus.
        editor.changeNameInputField.Focus();
        foreach (char c in name)
        {
            // One stroke for each step of the loop, as from a keyboard, so that the field treats
            // every sign as it comes.
            Window.Next.Strokes.Add(new(Key.None, $"{c}"));
            Loop.Advance(0.02f);
        }

        Click(editor.changeNameBtn);
        Loop.Advance(1);
    }
}
