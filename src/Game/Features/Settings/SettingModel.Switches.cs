namespace Ravok.Game;

[Flags]
public enum SwitchSettingEnum
{
    Music = 1,
    Sound = 2,
    FrameRate = 4,
}

// The three switches and the language travel as one number: the language's row below, the switches that are on above it.
public sealed partial class SettingModel : IModel
{
    const int LanguageBits = 16;

    public static Action? Event_ChangeLanguage;

    /// <summary>In the order of the enumeration.</summary>
    public static readonly Dictionary<SwitchSettingEnum, bool> SwitchDic = [];

    /// <summary>The outside platforms that the account is bound to.</summary>
    public static readonly HashSet<Data.PlatformType> bondHashSet = [];

    public static bool isReceiveCommentReward;

    void IModel.InitializeGameData() => InitializeServerData(LaunchMgr.LoginData);

    void IModel.Clear()
    {
        bondHashSet.Clear();
        SwitchDic.Clear();
        CurrentLanguage = null;
        avatarDatas.Clear();
    }

    /// <summary>Before any server contact: what this device remembers of the account's settings, or the defaults.</summary>
    public static void InitializeLocalData()
    {
        Take(PlayerProfile.GetSettingData());
        RefeshGameSetting();
        TextExpansion.ChangeTextLanguage();
    }

    /// <summary>What the account has chosen, on whatever device, goes before what this one remembers.</summary>
    public static void InitializeServerData(Network.GetLoginDataResponse? loginData)
    {
        if (loginData?.Game?.Setting is { } setting) Take((int)setting.Switch);
        RefeshGameSetting();
        PlayerProfile.SaveSettingData();
        GameNetMgr.Send((int)Cmd.LoginCmd.GetBindPlatformDataRequest, null, Callback_GetThirdPartyList, canRepeated: true);
        GetReceiveCommentRewardData();
    }

    public static void GetReceiveCommentRewardData() => isReceiveCommentReward = LaunchMgr.LoginData?.Game?.Extend?.ReceiveCommentReward ?? false;

    public static void InitializeDefaultSetting()
    {
        SwitchDic.Clear();
        foreach (SwitchSettingEnum name in Enum.GetValues<SwitchSettingEnum>()) SwitchDic[name] = true;
        CurrentLanguage = L10Mgr.GetDeviceLanguageData();
    }

    public static void DeserializeSetting(int packed)
    {
        int on = packed >> LanguageBits;
        SwitchDic.Clear();
        foreach (SwitchSettingEnum name in Enum.GetValues<SwitchSettingEnum>()) SwitchDic[name] = (on & (int)name) != 0;
        CurrentLanguage = TableDataMgr.GetSingleLanguageTableData(packed & (1 << LanguageBits) - 1) ?? L10Mgr.GetDeviceLanguageData();
    }

    public static int SerializeSetting()
    {
        int on = 0;
        foreach ((SwitchSettingEnum name, bool value) in SwitchDic)
            if (value) on += (int)name;
        return CurrentLanguage.id | on << LanguageBits;
    }

    /// <summary>Applies the switches.</summary>
    public static void RefeshGameSetting()
    {
        Clock.TargetFrameRate = IsOn(SwitchSettingEnum.FrameRate) ? 60 : 30;
        if (SoundMgr.Instance is not { } sound) return;
        sound.SetTheBackgroundMusicSwitch(IsOn(SwitchSettingEnum.Music));
        sound.SetTheSoundEffectSwitch(IsOn(SwitchSettingEnum.Sound));
        if (IsOn(SwitchSettingEnum.Music))
            sound.Play(GameMgr.CurrentState == GameState.DefensiveScene ? SoundDataEnum.sfx_bgm_defence : SoundDataEnum.sfx_bgm_main);
    }

    /// <summary>The switch's place among the others, from 0; their number when it is none of them.</summary>
    public static int GetIndexOfSwitchSetting(SwitchSettingEnum name) => SwitchDic.Keys.TakeWhile(known => known != name).Count();

    /// <summary>The device remembers the change for its next start; the caller tells the server.</summary>
    public static void UpdateSwitch(SwitchSettingEnum name, bool on)
    {
        SwitchDic[name] = on;
        RefeshGameSetting();
        PlayerProfile.SaveSettingData();
    }

    /// <inheritdoc cref="UpdateSwitch"/>
    public static void SettingLanguage(LanguageTableData language)
    {
        CurrentLanguage = language;
        TextExpansion.ChangeTextLanguage();
        PlayerProfile.SaveSettingData();
        Event_ChangeLanguage?.Invoke();
    }

    /// <summary>Tells the server what is chosen now.</summary>
    public static void SendSetting() =>
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.UpdateGameSetting, new Network.UpdateGameSettingEvent { Switch = (uint)SerializeSetting() });

    static bool IsOn(SwitchSettingEnum name) => SwitchDic.GetValueOrDefault(name);

    static void Take(int packed)
    {
        if (packed == 0) InitializeDefaultSetting();
        else DeserializeSetting(packed);
    }

    static void Callback_GetThirdPartyList(InteractiveData data)
    {
        if (!data.successful) return;
        ulong bound = Network.GetBindPlatTypeDataResponse.Parser.ParseFrom(data.responseBytes ?? []).Data;
        foreach (Data.PlatformType platform in Enum.GetValues<Data.PlatformType>())
            if ((bound >> ((int)platform % 64) & 1) != 0) bondHashSet.Add(platform);
    }
}
