/*
 * Runs one binding attempt as a chain of callbacks: ThirdPartyLogin starts the device login, its
 * success posts the platform identity with the account token, and the server's reply decides what
 * changes locally. The models are touched only after the server reports Success; other endings
 * leave them as they were. The binding flag covers the device login, while
 * SettingModel.bondHashSet turns away a platform that is bound already.
 */
using Google.Protobuf;

namespace Ravok.Game;

/// <summary>Binds an outside account: the platform's login on the device, then the web server. It tells the player how it went.</summary>
/// <param name="bound">Called when the server has agreed.</param>
public sealed class PlatformBinding(Action bound)
{
    const int TextFailed = 224000042, TextTaken = 224000043, TextUnderWay = 224000044;
    const int TextBoundBefore = 224000045, TextNoAnswer = 224000046, TextBound = 224000048;

    /// <summary>From the login on the device until its account has been sent to the server.</summary>
    bool binding;

    public void ThirdPartyLogin(Data.PlatformType type)
    {
        if (SettingModel.bondHashSet.Contains(type))
        {
            Toast.Say(TextBoundBefore);
        }
        else if (binding)
        {
            Toast.Say(TextUnderWay);
        }
        else
        {
            // Set before LoginIntent: a callback that ran inside that call would otherwise clear
            // the flag first and leave it stuck at true.
            binding = true;
            ThirdPartyMgr.LoginIntent(type, ThirdPartyLoginSuccess, ThirdPartyLoginFailed);
        }
    }

    void ThirdPartyLoginFailed(string message)
    {
        binding = false;
        Toast.Say(TextFailed);
    }

    void ThirdPartyLoginSuccess(ThirdPartyInfo info)
    {
        WebRequestUtil.Post(LaunchMgr.WebServerAddress + LaunchMgr.Address_BindThirdParty, new Network.BindEvent
        {
            Token = PlayerModel.AccountData.token,
            Type = info.platform,
            Identity = info.platformId,
            Avatar = info.avatarUrl,
            NickName = info.nickName,
            UserId = (uint)PlayerModel.AccountData.userId,
        }.ToByteArray(), response => BindThirdPartyCompleted(info, response));
        binding = false;
    }

    void BindThirdPartyCompleted(ThirdPartyInfo info, WebRequestUtil.ResponeData response)
    {
        if (!response.succeed)
        {
            Debug.LogError($"收到绑定第三方平台错误：{response.text}");
            Toast.Say(TextNoAnswer);
            return;
        }

        Log.Info($"收到绑定第三方平台消息：{response.text}");
        // A null body parses as an empty message, so Code then holds its default value.
        Network.BindResponse.Types.Code code = Network.BindResponse.Parser.ParseFrom(response.bytes ?? []).Code;
        if (code != Network.BindResponse.Types.Code.Success)
        {
            Toast.Say(code == Network.BindResponse.Types.Code.PlatformDuplicateBind ? TextTaken : TextFailed);
            return;
        }

        // The models change before bound runs, because the settings window redraws the avatar from
        // PlayerModel in that callback.
        PlayerModel.BindThirdpartyInfo(info);
        SettingModel.BindThirdParty(info.platform);
        bound();
        Toast.Say(TextBound);
    }
}
