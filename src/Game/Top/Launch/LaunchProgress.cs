namespace Ravok.Game;

/// <summary>The steps of the launch chain; the value is the number that logs and the information label show.</summary>
public enum LaunchProgress
{
    VerifyLocalResources = 1,
    RequestVersionController = 2,
    ShowVersionController = 3,
    ShowEmergencyAnnouncement = 4,
    CheckResourceForUpdates = 5,
    DownloadResource = 6,
    UpateResourceFinished = 7,
    CheckDataVersion = 8,
    RequestNormalAnnouncement = 9,
    ShowNormalAnnouncement = 10,
    LoginPreparation = 11,
    RegisterAccount = 12,
    CheckPermissions = 13,
    ThirdPartyLogin = 14,
    GenerateToken = 15,
    ConnectingGameServer = 16,
    RequestingLogin = 17,
    RegenerateToken = 18,
    CheckTheDevice = 19,
    RequestTime = 20,
    RequestFlow = 21,
    SendCacheMessage = 22,
    RequestingGameData = 23,
    LaunchCompleted = 24,
}
