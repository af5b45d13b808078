namespace Ravok.Game;

/// <summary>The account on this device. Its JSON keys are the names of the fields, in this order.</summary>
public sealed class PlayerAccountData
{
    /// <summary>0 while the device has no account.</summary>
    public int userId;
    public string token = "";
    public string equipmentId = "";

    /// <summary>A <see cref="Data.PlatformType"/>; 0 for a guest.</summary>
    public int platformType;
    public string platformId = "";
    public string registerVerion = "";
    public string nickName = "";
    public string avatarUrl = "";
    public string birthday = "";

    /// <summary>The built-in avatar; 0 while the picture of an outside account is shown.</summary>
    public int avatarId;
}

/// <summary>The JSON form of a token request.</summary>
public sealed class RequestTokenData
{
    public int platform_type;
    public string? platform_identity;
    public int tunnel;
    public string? version;
    public string? device;
    public int equipment_type;
    public string? equipment_identity;
    public string? country;
    public string? url;
    public string? nickname;
    public int user_id;
}
