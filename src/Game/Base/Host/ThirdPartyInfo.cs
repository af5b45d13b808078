namespace Ravok.Game;

/// <summary>The account of an outside platform with which the player logged in.</summary>
public sealed class ThirdPartyInfo
{
    public Data.PlatformType platform;
    public string nickName = "";
    public string avatarUrl = "";
    public string platformId = "";
}
