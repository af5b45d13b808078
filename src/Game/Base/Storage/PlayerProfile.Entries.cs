using System.Text.Json;

namespace Ravok.Game;

// One pair of operations for each value that a feature keeps here.
public static partial class PlayerProfile
{
    const string FullFireHonorAnimDay = "FullFireHonorAnimDay";
    const string MailRewardTime = "MergeContestGetMailRewardTime";
    const string StageRewardTime = "MergeContestGetStageRewardTime";

    static PlayerProfile() => StaticState.OnReset(() => Server = "");

    /// <summary>How many merge-contest mail rewards were handled; 0 marks the first.</summary>
    public static int MergeContestGetMailRewardTime
    {
        get => LoadIntValue(MailRewardTime, 0);
        set => SaveIntValue(MailRewardTime, value);
    }

    /// <summary>How many merge-contest stage rewards were handled; 0 marks the first.</summary>
    public static int MergeContestGetStageRewardTime
    {
        get => LoadIntValue(StageRewardTime, 0);
        set => SaveIntValue(StageRewardTime, value);
    }

    /// <summary>The address of the server on which the game plays; empty for its own. Each has an account here, and sees no other's token.</summary>
    public static string Server { get; set; } = "";

    static string AccountKey => KeyAt(nameof(NoAccountKey.PlayerAccountData), LoadStringValue(WorldKey) is { Length: > 0 } world ? world : Server);

    /// <summary>Which world the server at this address kept when it was last asked.</summary>
    static string WorldKey => KeyAt("World", Server);

    /// <summary>
    /// The server has said which world it keeps. The account there is kept under that name, because the next start may bring another address;
    /// one from before is still kept under the address. True when the account is now another one than before.
    /// </summary>
    public static bool EnterWorld(string name)
    {
        if (Server == "" || name == "" || LoadStringValue(WorldKey) == name) return false;
        string oldKey = AccountKey;
        bool isKnown = HasKey(WorldKey);
        SaveStringValue(WorldKey, name);
        if (isKnown || HasKey(AccountKey) || !HasKey(oldKey)) return true;
        SaveStringValue(AccountKey, LoadStringValue(oldKey));
        DeleteKey(oldKey);
        return false;
    }

    static string KeyAt(string name, string place) => name + (place == "" ? "" : "_" + place.Replace("@", "%40"));

    public static void SaveAccountData() => SaveStringValue(AccountKey, JsonHelper.ToJson(PlayerModel.AccountData));

    /// <summary>An empty record, that is a new player, when nothing readable is stored.</summary>
    public static PlayerAccountData LoadAccountData()
    {
        string text = LoadStringValue(AccountKey);
        if (text.Length == 0)
        {
            Debug.Log("获取账号数据为空");
            return new();
        }

        try
        {
            return JsonHelper.FromJson<PlayerAccountData>(text) ?? new();
        }
        catch (JsonException e)
        {
            // The path and place alone: the message could quote the record, which holds the token.
            Debug.Log($"获取的账号数据在反序列化时出现异常：{e.Path} {e.LineNumber}:{e.BytePositionInLine}");
            return new();
        }
    }

    public static void DeleteAccountData() => DeleteKey(AccountKey);

    public static void SaveVersion(string version) => SaveStringValue(nameof(NoAccountKey.Version), version);

    public static string LoadVersion() => LoadStringValue(nameof(NoAccountKey.Version));

    public static void SaveAccountConfig(DebugAccountConfig data) => SaveStringValue(nameof(NoAccountKey.DebugAccountConfig), JsonHelper.ToJson(data));

    /// <summary>The default record when nothing is stored; what cannot be read is deleted.</summary>
    public static DebugAccountConfig LoadAccountConfig()
    {
        string text = LoadStringValue(nameof(NoAccountKey.DebugAccountConfig));
        if (text.Length == 0) return new();
        try
        {
            return JsonHelper.FromJson<DebugAccountConfig>(text) ?? new();
        }
        catch (JsonException)
        {
            DeleteKey(nameof(NoAccountKey.DebugAccountConfig));
            return new();
        }
    }

    public static void SaveRecruitmentNotificationTip(bool value) => SaveBoolValue(nameof(NoAccountKey.RecruitmentNotificationTip), value);

    public static bool LoadRecruitmentNotificationTip() => LoadBoolValue(nameof(NoAccountKey.RecruitmentNotificationTip), false);

    /// <summary>Server time in seconds at which the account's base was last shown burning after an attack.</summary>
    public static void SaveBeAttackTipData(long value) => SaveLongValue(GetHaveAccountKey(HaveAccountKey.BeAttackTip), value);

    public static long LoadBeAttackTipData() => LoadLongValue(GetHaveAccountKey(HaveAccountKey.BeAttackTip), 0);

    public static void SaveFullFireHonorMaxCompleteDay(int day) => SaveIntValue(FullFireHonorAnimDay, day);

    public static int LoadFullFireHonorMaxCompleteDay() => LoadIntValue(FullFireHonorAnimDay, 0);

    public static void SaveGuideValueAnlysis(string key, int value) => SaveIntValue(key, value);

    public static int LoadGuideValueAnlysis(string key) => LoadIntValue(key, 0);

    public static void SaveSettingData() => SaveIntValue(GetHaveAccountKey(HaveAccountKey.SettingData), SettingModel.SerializeSetting());

    /// <summary>The packed settings; 0 when none were saved.</summary>
    public static int GetSettingData() => LoadIntValue(GetHaveAccountKey(HaveAccountKey.SettingData), 0);

    public static void SaveGuildRecruitTime(long value) => SaveLongValue(GetHaveAccountKey(HaveAccountKey.InitGuildRecruitTime), value);

    public static long LoadGuildRecruitTime() => LoadLongValue(GetHaveAccountKey(HaveAccountKey.InitGuildRecruitTime), 0);

    /// <summary>The language row chosen as the filter of recommended guilds.</summary>
    public static void SaveGuildCommendCountry(int value) => SaveIntValue(GetHaveAccountKey(HaveAccountKey.InitGuildRecommendTime), value);

    public static int LoadGuildRecommendCountry() => LoadIntValue(GetHaveAccountKey(HaveAccountKey.InitGuildRecommendTime), 0);

    public static void SaveMailData(string value) => SaveStringValue(GetHaveAccountKey(HaveAccountKey.MailCacheData), value);

    public static string LoadMailData() => LoadStringValue(GetHaveAccountKey(HaveAccountKey.MailCacheData));

    /// <summary>The defence battles that the player has watched.</summary>
    public static void SaveCombatRecord() =>
        SaveStringValue(GetHaveAccountKey(HaveAccountKey.CombatRecord), JsonHelper.ToJson(BattleModel.watchedCombatRecord));

    public static List<string> LoadCombatRecord()
    {
        string text = LoadStringValue(GetHaveAccountKey(HaveAccountKey.CombatRecord));
        if (text.Length == 0) return [];
        try
        {
            return JsonHelper.FromJson<List<string>>(text) ?? [];
        }
        catch (JsonException e)
        {
            Debug.LogError($"从缓存中读取战斗记录数据时异常：{e}");
            return [];
        }
    }

    public static void SaveCustomizeActivityRedDotCheckData(string value) =>
        SaveStringValue(GetHaveAccountKey(HaveAccountKey.CustomizeActivityRedDotCheck), value);

    public static string LoadCustomizeActivityRedDotCheckData() => LoadStringValue(GetHaveAccountKey(HaveAccountKey.CustomizeActivityRedDotCheck));

    public static void DeletCustomizeActivityRedDotCheckData() => DeleteKey(GetHaveAccountKey(HaveAccountKey.CustomizeActivityRedDotCheck));

    /// <summary>The once-only analytics events that have been sent.</summary>
    public static void SaveFirstGameAnlysis(List<int> valueList) =>
        SaveStringValue(GetHaveAccountKey(HaveAccountKey.GameAnlysis), JsonHelper.ToJson(valueList));

    public static List<int> LoadFirstGameAnlysis()
    {
        string text = LoadStringValue(GetHaveAccountKey(HaveAccountKey.GameAnlysis));
        if (text.Length == 0) return [];
        try
        {
            return JsonHelper.FromJson<List<int>>(text) ?? [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    public static void SaveGuildTaskGuildRankTime(string value) => SaveStringValue(GetHaveAccountKey(HaveAccountKey.GuildTaskGuildRank), value);

    public static string LoadGuildTaskGuildRankTime() => LoadStringValue(GetHaveAccountKey(HaveAccountKey.GuildTaskGuildRank));

    public static void SaveAll()
    {
        SaveSettingData();
        // Between two logins the list is empty, and would make every old attack news again.
        if (BattleModel.watchedCombatRecord.Count > 0) SaveCombatRecord();
        Preferences.Save();
    }
}
