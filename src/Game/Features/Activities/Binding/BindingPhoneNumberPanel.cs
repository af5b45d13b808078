/*
 * Binds a phone number in two steps, each a request to the web server: one asks for a code to be
 * sent, the other hands in the code the player typed. Both go through Ask, which adds the user id
 * and parses the JSON answer, and each handler then switches on the answer's code. The send button
 * is locked for a cooldown meanwhile, and Refresh clears the form and unlocks it.
 */
using static Network.PhoneResponse.Types;

namespace Ravok.Game;

/// <summary>Binds a phone number by a code that the web server sends to it.</summary>
public sealed class BindingPhoneNumberPanel : CustomizeActivityPanel
{
    const int TextSendCode = 239000005, TextTooSoon = 239000008, TextIncomplete = 239000009, TextWrongCode = 239000010;
    const int TextNoNumber = 239000012, TextBound = 239000013, TextSent = 239000014;
    const int CooldownMilliseconds = 60_000;

    [Authored] public InputField numberInputField = null!, checkCodeInputField = null!;
    [Authored] public Button btnSendCode = null!, btnBinding = null!;
    [Authored] public Countdown textOnBtnSendCode = null!;
    [Authored] public RewardSlot[] rewardList = [];

    public override void Refresh(CustomizeActivityLabelItemData labelData)
    {
        base.Refresh(labelData);
        numberInputField.Text = checkCodeInputField.Text = "";
        EnableBtnSendCode(true);
        RewardSlot.Show(rewardList, ((BindingPhoneNumberData)labelData).rewardList);
    }

    protected override void OnCreated()
    {
        btnSendCode.Clicked += OnBtnSendCodeClickHandler;
        btnBinding.Clicked += OnBtnBindingClickHandler;
    }

    /// <summary>
    /// The value is escaped because it is typed by the player and goes into the query string, where
    /// a character such as &amp; would otherwise start a new parameter. The body stays null.
    /// </summary>
    static void Ask(string path, string name, string value, Action<Network.PhoneResponse> answered) =>
        ActivityUtil.Post($"{path}?userId={PlayerModel.AccountData.userId}&{name}={Uri.EscapeDataString(value)}", null, response =>
        {
            // A failed request ends here without calling the handler, so the player sees no
            // message from it, and a send button that was locked stays so until its countdown
            // ends.
            if (!response.succeed) return;
            Log.Info(response.text ?? "");
            answered(Network.PhoneResponse.Parser.ParseJson(response.text));
        });

    static void SayTooSoon()
    {
        Log.Info("绑定时间未超过三个月");
        Toast.Say(TextTooSoon);
    }

    void EnableBtnSendCode(bool enable)
    {
        btnSendCode.Interactable = enable;
        btnSendCode.Get<Image>()!.Material = enable ? null : ComUtil.GreyMaterial;
        // A countdown that is still running is stopped first, since it shares the label with the
        // plain button text and would unlock the button at its own end.
        textOnBtnSendCode.Stop();
        // The end is an absolute time in milliseconds: now plus 60,000, so the button comes back
        // after one minute, when the countdown calls this method again with true.
        if (enable) textOnBtnSendCode.Get<Label>()!.Text = L10Mgr.GetText(TextSendCode);
        else textOnBtnSendCode.RunTo(TimerMgr.TimestampMillisecond + CooldownMilliseconds, ActivityUtil.InWords, () => EnableBtnSendCode(true));
    }

    void OnBtnSendCodeClickHandler()
    {
        string number = numberInputField.Text;
        if (!PhoneNumbers.IsValid(number))
        {
            // An empty field and a malformed number get different texts, though both fail the same
            // check.
            Toast.Say(number == "" ? TextIncomplete : TextNoNumber);
            return;
        }

        // Locked before the request goes out, so a second click cannot ask for another code while
        // the answer is pending.
        EnableBtnSendCode(false);
        Ask("/phone/send", "phone", number, answer =>
        {
            switch (answer.Code)
            {
                case Code.SendCodeSuccess:
                    Log.Info("验证码已发送");
                    Toast.Say(TextSent);
                    break;
                case Code.TimeIntervalError:
                    SayTooSoon();
                    // This refusal lifts the cooldown at once; after success or any other error it
                    // runs to its end.
                    EnableBtnSendCode(true);
                    break;
                default:
                    Log.Error($"验证码发送出错：{answer.Code}, phoneNumber:{number}");
                    break;
            }
        });
    }

    void OnBtnBindingClickHandler()
    {
        string number = numberInputField.Text;
        if (number == "" || checkCodeInputField.Text == "")
        {
            Toast.Say(TextIncomplete);
            return;
        }

        Log.Info($"输入的号码为：{number}");
        // The request carries the user id and the code; the number is only checked for being
        // filled in and written to the log.
        Ask("/phone/bind", "code", checkCodeInputField.Text, answer =>
        {
            switch (answer.Code)
            {
                case Code.BindSuccess:
                    Log.Info("手机号绑定成功");
                    Toast.Say(TextBound);
                    // The result is ignored: the binding is recorded in the model even when the
                    // answer holds no reward.
                    ActivityUtil.Receive(answer.Reward);
                    CustomizeActivityModel.BindPhoneNumber();
                    break;
                // The player reads the same text for both codes; only ServerError is logged as
                // well.
                case Code.ArgsError or Code.ServerError:
                    Toast.Say(TextWrongCode);
                    if (answer.Code == Code.ServerError) Log.Error($"{answer.Code}: the code entered for {number} does not exist; shown as a wrong one.");
                    break;
                case Code.TimeIntervalError:
                    SayTooSoon();
                    break;
                default:
                    Log.Warning($"手机号绑定出错：{number}");
                    break;
            }
        });
    }
}
