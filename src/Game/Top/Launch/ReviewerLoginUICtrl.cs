/*
 * Posts the typed account and password to the web server and, on a good answer, stores token and
 * user id in PlayerModel and connects to the game server. That skips the login event of
 * LaunchUICtrl, from which this window is opened.
 */
using Google.Protobuf;

namespace Ravok.Game;

/// <summary>Login with an account name and a password, for the people who review a store build.</summary>
public sealed class ReviewerLoginUICtrl : UIBase
{
    [Authored] public Transform outline = null!;
    [Authored] public Button closeBtn = null!, satrtGameBtn = null!;
    [Authored] public InputField accountInput = null!, passwordInput = null!;

    public override void OnCreate()
    {
        closeBtn.Clicked += UIMgr.HideUI<ReviewerLoginUICtrl>;
        satrtGameBtn.Clicked += OnStartGameButtonClick;
    }

    public override void OnShow() => outline.PlayUIAnimation(UIAnimationEnum.Appear);

    void OnStartGameButtonClick()
    {
        if (accountInput.Text.Length == 0 || passwordInput.Text.Length == 0)
        {
            AnimMgr.ShowThirdLevelTip(Literal.Of("请输入正确的信息"));
            return;
        }

        Network.DebugAccountLoginEvent request = new() { Account = accountInput.Text, Password = passwordInput.Text };
        WebRequestUtil.Post(LaunchMgr.WebServerAddress + LaunchMgr.Address_Account_Login, request.ToByteArray(), LaunchMgr.ForThisRun(LoginCompleted));
    }

    static void LoginCompleted(WebRequestUtil.ResponeData data)
    {
        // A failed request, an unreadable answer, a user id of 0 and an empty token all end here;
        // the window stays open for another try.
        if (!data.succeed || LaunchMgr.Read(Network.DebugAccountLoginResponse.Parser, data.bytes) is not { UserId: not 0, Token.Length: > 0 } reply)
        {
            Debug.LogError($"审核人员账号登录请求token失败：{(data.succeed ? "" : data.text)}");
            AnimMgr.ShowThirdLevelTip(Literal.Of("请求失败"));
            return;
        }

        // Old account data goes first, and the new is in place before the connection starts.
        PlayerModel.ResetAccountData();
        PlayerModel.UpdateAccountData(reply.Token, (int)reply.UserId);
        LaunchMgr.ConnectGameServer();
        UIMgr.HideUI<ReviewerLoginUICtrl>();
    }
}
