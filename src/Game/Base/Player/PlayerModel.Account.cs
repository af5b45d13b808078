namespace Ravok.Game;

public sealed partial class PlayerModel
{
    /// <summary>Takes over the stored account; the empty one when nothing readable is stored.</summary>
    public static void InitializeAccountData()
    {
        PlayerAccountData stored = PlayerProfile.LoadAccountData();
        AccountData.userId = stored.userId;
        AccountData.token = stored.token;
        AccountData.equipmentId = stored.equipmentId;
        AccountData.platformType = stored.platformType;
        AccountData.platformId = stored.platformId;
        AccountData.registerVerion = stored.registerVerion;
        AccountData.nickName = stored.nickName;
        AccountData.avatarUrl = stored.avatarUrl;
        AccountData.birthday = stored.birthday;
        AccountData.avatarId = stored.avatarId;
    }

    /// <summary>After a login with an outside platform's account.</summary>
    public static void UpdateAccountData(ThirdPartyInfo infor)
    {
        TakePlatform(infor);
        PlayerProfile.SaveAccountData();
    }

    /// <summary>After a reviewer's or developer's login.</summary>
    public static void UpdateAccountData(string tocken, int userId)
    {
        TakeToken(tocken, userId);
        PlayerProfile.SaveAccountData();
    }

    /// <summary>After a token was issued or renewed.</summary>
    public static void UpdateAccountData(string tocken, int userId, string registerVersion, string birthday)
    {
        TakeToken(tocken, userId);
        AccountData.registerVerion = registerVersion;
        AccountData.birthday = birthday;
        PlayerProfile.SaveAccountData();
    }

    public static void UpdateAccountData(int userId)
    {
        AccountData.userId = userId;
        PlayerProfile.SaveAccountData();
    }

    /// <summary>The player has bound an outside platform's account to this one.</summary>
    public static void BindThirdpartyInfo(ThirdPartyInfo infor)
    {
        TakePlatform(infor);
        Event_OnAvatarUrlChanged?.Invoke();
        Event_OnNickNameChanged?.Invoke();
        PlayerProfile.SaveAccountData();
    }

    /// <summary>The next save carries it.</summary>
    public static void ModifyName(string name)
    {
        GameData.ModifyName(name);
        AccountData.nickName = name;
        Event_OnNickNameChanged?.Invoke();
    }

    /// <summary>The next save carries it.</summary>
    public static void RefreshPlayerAvatarId(int avatarId) => AccountData.avatarId = avatarId;

    /// <summary>Before a switch to another account. The date of birth stays: it is the player's, not the account's.</summary>
    public static void ResetAccountData()
    {
        AccountData.userId = AccountData.avatarId = AccountData.platformType = 0;
        AccountData.token = AccountData.equipmentId = AccountData.platformId = AccountData.registerVerion = "";
        AccountData.nickName = AccountData.avatarUrl = "";
    }

    static void TakePlatform(ThirdPartyInfo infor)
    {
        AccountData.platformType = (int)infor.platform;
        AccountData.platformId = infor.platformId;
        AccountData.nickName = infor.nickName;
        AccountData.avatarUrl = infor.avatarUrl;
    }

    static void TakeToken(string tocken, int userId)
    {
        AccountData.token = tocken;
        AccountData.userId = userId;
        if (AccountData.equipmentId.Length == 0) AccountData.equipmentId = QZEngineCallNative.GetEquipmentTag();
    }
}
