/*
 * Checks the form of a name and an identity number and posts them with the launch's token request
 * to the web server. RefreshUI has to follow the showing of the window, as it brings the callback.
 * VerificationCompleted reads the answer: a success stores the account, calls back and hides the
 * window, while a failure leaves it open for another try.
 */
using Google.Protobuf;
using Code = Network.GenerateTokenResponse.Types.Code;

namespace Ravok.Game;

/// <summary>Registers the player with his real name, where the law asks for it. Closes only after the server has agreed.</summary>
public sealed class IDCardVerificationUICtrl : UIBase
{
    const int NumberLength = 18;
    const int EventAsked = 31;

    [Authored] public Transform outline = null!;

    /// <summary>Its links lead to the rules.</summary>
    [Authored] public Label desTextEvent = null!;
    [Authored] public InputField nameInput = null!, idCardInput = null!;
    [Authored] public Button okBtn = null!;

    /// <summary>Whether the account is new.</summary>
    public Action<bool>? Callback_VerificationSuccessful;

    public override void OnCreate()
    {
        // The id of a link is itself what the browser opens.
        desTextEvent.LinkClicked += (id, _, _) => QZEngineCallNative.OpenNativeBrowser(id);
        okBtn.Clicked += OnOkButtonClick;
    }

    public override void OnShow() => outline.PlayUIAnimation(UIAnimationEnum.Appear);

    public void RefreshUI(Action<bool> callback)
    {
        GameAnalysisMgr.GameAnalysisMethod(EventAsked);
        Callback_VerificationSuccessful = callback;
    }

    void OnOkButtonClick()
    {
        // Checks the form only: a name wholly of characters from U+4E00 to U+9FA5, and a number of
        // exactly 18 characters. The test for an empty name is needed, because All is true for an
        // empty string.
        if (nameInput.Text.Length == 0 || !nameInput.Text.All(c => c is >= '\u4E00' and <= '\u9FA5') || idCardInput.Text.Length != NumberLength)
        {
            AnimMgr.ShowThirdLevelTip(Literal.Of("请输入正确信息"));
            return;
        }

        Network.RealNameAuthEvent request = new() { Event = LaunchMgr.CreateTokenRequest(), Name = nameInput.Text, IdNumber = idCardInput.Text };
        WebRequestUtil.Post(LaunchMgr.WebServerAddress + LaunchMgr.Address_RealNameAuth, request.ToByteArray(), LaunchMgr.ForThisRun(VerificationCompleted));
    }

    void VerificationCompleted(WebRequestUtil.ResponeData data)
    {
        // Three failures share one tip: no answer, bytes that do not parse, and a success for user
        // 0, as an empty body would read.
        if (!data.succeed || LaunchMgr.Read(Network.GenerateTokenResponse.Parser, data.bytes) is not { } reply || reply is { Code: Code.Success, UserId: 0 })
        {
            AnimMgr.ShowThirdLevelTip(Literal.Of("请求失败"));
            return;
        }

        // Depends on the flag alone, whatever the code says.
        if (reply.IsRegister) GameAnalysisMgr.GameAnalysisMethod(LaunchMgr.EventRegistered);
        switch (reply.Code)
        {
            case Code.RealNameAuthMinority:
                AnimMgr.ShowThirdLevelTip(Literal.Of("本游戏禁止未满18周岁的未成年人使用"));
                break;
            case Code.RealNameAuthErr:
                AnimMgr.ShowThirdLevelTip(Literal.Of("姓名或身份证号错误"));
                break;
            case Code.Success:
                // Stored before the callback, which goes on to connect and log in with this token
                // and user id.
                PlayerModel.UpdateAccountData(reply.Token, (int)reply.UserId, reply.RegisterVersion, reply.DateOfBirth);
                Callback_VerificationSuccessful?.Invoke(reply.IsRegister);
                UIMgr.HideUI<IDCardVerificationUICtrl>();
                break;
        }
    }
}
