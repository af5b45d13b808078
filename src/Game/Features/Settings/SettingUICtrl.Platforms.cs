using Google.Protobuf;

namespace Ravok.Game;

// The account can be bound to one of an outside platform, where the platforms' own logins exist.
public sealed partial class SettingUICtrl
{
    /// <summary>From the login on the device until its account has been sent to the server.</summary>
    bool binding;
    ThirdPartyInfo currentThirdPartyInfo = new();

    void RefreshPlatform() => RefreshPlatform(false, false, false);

    void RefreshPlatform(bool facebook, bool google, bool apple)
    {
        view.bindAccountText.Object.Active = facebook || google || apple;
        view.facebookButton.Object.Active = facebook;
        view.googleButton.Object.Active = google;
        view.appleButton.Object.Active = apple;
    }

    void OnFackbookButtonClick() => ThirdPartyLogin(Data.PlatformType.Facebook);

    void OnGoogleButtonClick() => ThirdPartyLogin(Data.PlatformType.Google);

    void OnAppleButtonClick() => ThirdPartyLogin(Data.PlatformType.Apple);

    void ThirdPartyLogin(Data.PlatformType type)
    {
        if (SettingModel.bondHashSet.Contains(type))
        {
            Say(224000045);
        }
        else if (binding)
        {
            Say(224000044);
        }
        else
        {
            binding = true;
            ThirdPartyMgr.LoginIntent(type, ThirdPartyLoginSuccess, message => ThirdPartyLoginFailed(type, message));
        }
    }

    void ThirdPartyLoginFailed(Data.PlatformType type, string message)
    {
        binding = false;
        Say(224000042);
    }

    void ThirdPartyLoginSuccess(ThirdPartyInfo info)
    {
        currentThirdPartyInfo = info;
        WebRequestUtil.Post(LaunchMgr.WebServerAddress + LaunchMgr.Address_BindThirdParty, new Network.BindEvent
        {
            Token = PlayerModel.AccountData.token,
            Type = info.platform,
            Identity = info.platformId,
            Avatar = info.avatarUrl,
            NickName = info.nickName,
            UserId = (uint)PlayerModel.AccountData.userId,
        }.ToByteArray(), BindThirdPartyCompleted);
        binding = false;
    }

    void BindThirdPartyCompleted(WebRequestUtil.ResponeData response)
    {
        binding = false;
        if (!response.succeed)
        {
            Debug.LogError($"收到绑定第三方平台错误：{response.text}");
            Say(224000046);
            return;
        }

        switch (Network.BindResponse.Parser.ParseFrom(response.bytes ?? []).Code)
        {
            case Network.BindResponse.Types.Code.Success:
                PlayerModel.BindThirdpartyInfo(currentThirdPartyInfo);
                SettingModel.BindThirdParty(currentThirdPartyInfo.platform);
                RefreshPlatform();
                RefreshAvatar();
                Say(224000048);
                break;
            case Network.BindResponse.Types.Code.PlatformDuplicateBind:
                Say(224000043);
                break;
        }
    }

    static void Say(int textId) => AnimMgr.ShowThirdLevelTip(L10Mgr.GetText(textId));
}
