/*
 * Runs the contact window: links to three web pages and a form that posts feedback to the game's
 * server. OnCreate fetches the ContactUsUIView, writes its texts, connects its buttons and filters
 * and removes the rows of pages without an address. The form opens over the window for a player
 * who is logged in. Submitting checks the fields, sends the request and hides the form, and
 * ReuqestTokenCompleted later tells the player how it went.
 */
using System.Text;
using Google.Protobuf;

namespace Ravok.Game;

/// <summary>Ways to reach the people behind the game: three pages on the web and a letter.</summary>
public sealed class ContactUsUICtrl : UIBase
{
    const int TextLogInFirst = 210000094, TextFillIn = 210000075, TextThanks = 210000076, TextNotSent = 210000097;
    const string WEB_SERVICE_CONTACT_US = "/api/v1/tool/feedback";
    /// <summary>
    /// How much the panel shrinks for each missing page, in the units of its height.
    /// </summary>
    const float RowHeight = 94;
    /// <summary>
    /// The most that the subject, the address and the message may hold, as handed to the input
    /// filters below.
    /// </summary>
    const int TITLE_MAX_LIMIT = 25, EMAIL_MAX_LIMIT = 254, MSG_MAX_LIMIT = 300;
    const int TextTitle = 210000055, TextNews = 210000056, TextLatest = 210000057, TextViews = 210000058, TextSupport = 210000059;
    const int TextOpen = 210000060, TextWrite = 210000061, TextFormTitle = 210000062, TextYourEmail = 210000063, TextSubject = 210000064;
    const int TextMessage = 210000065, TextSend = 210000066;

    ContactUsUIView view = null!;

    public override void OnCreate()
    {
        // Must come first, since the rest of the class reaches its widgets through this field.
        view = Object.Get<ContactUsUIView>()!;
        view.titleText.SetText(TextTitle);
        view.contactFackeBookDesText.SetText(TextNews);
        view.contactTwitterDesText.SetText(TextLatest);
        view.contactInstagramDesText.SetText(TextViews);
        view.contactEmailDesText.SetText(TextSupport);
        foreach (Label label in (Label[])[view.ContactFackeBookButtonText, view.contactTwitterButtonText, view.contactInstagramDesButtonText])
            label.SetText(TextOpen);
        view.contactEmailButtonText.SetText(TextWrite);
        view.sendEmailTitleText.SetText(TextFormTitle);
        view.yourEmailDesText.SetText(TextYourEmail);
        view.titleDesText.SetText(TextSubject);
        view.msgDesText.SetText(TextMessage);
        view.SubMitButtonText.SetText(TextSend);

        view.contactFackeBookButton.Clicked += OnContactFackeBookButtonClick;
        view.contactTwitterButton.Clicked += OnContactTwitterButtonClick;
        view.contactInstagramDesButton.Clicked += OnContactInstagramDesButtonClick;
        // Uses the same configured address that the click handler opens, so a row that stays
        // visible has something to open.
        ShowPage(view.contactFackeBookButton, GameConfig.Config.contactPages.facebook);
        ShowPage(view.contactTwitterButton, GameConfig.Config.contactPages.twitter);
        ShowPage(view.contactInstagramDesButton, GameConfig.Config.contactPages.instagram);
        view.contactEmailButton.Clicked += OnContactEmailButtonClick;
        view.subMitButton.Clicked += OnSubMitButtonClick;
        view.closeEditorEmailButton.Clicked += OnCloseEditorEmailButtonClick;
        view.closeButton.Clicked += OnCloseButtonClick;
        // The filters are asked about single characters as they are added, and return the
        // character to take.
        view.titleInputField.Filter = OnTitleValidateInput;
        view.yourEmailInputField.Filter = OnEmailValidateInput;
        view.msgInputField.Filter = ONMsgValidateInput;
    }

    public override void OnShow() => view.panel.PlayUIAnimation(UIAnimationEnum.Appear);

    // A page without an address has no row, and the window is as high as its rows.
    void ShowPage(Button button, string address)
    {
        if (address.Length > 0) return;
        // The button's parent is the row, so hiding it takes the description away with the button.
        // With two addresses missing, two rows go and the panel becomes 188 lower. Each call
        // shrinks the panel again, so it belongs in OnCreate and not in OnShow.
        button.Transform.Parent!.Object.Active = false;
        WidgetRect panel = view.panel.Object.Get<WidgetRect>()!;
        panel.SetHeight(panel.Height - RowHeight);
    }

    static char OnTitleValidateInput(string text, int charIndex, char addedChar) => ComUtil.OnValidateInput(text, charIndex, addedChar, TITLE_MAX_LIMIT, true);

    static char OnEmailValidateInput(string text, int charIndex, char addedChar) => ComUtil.OnValidateInput(text, charIndex, addedChar, EMAIL_MAX_LIMIT, false);

    static char ONMsgValidateInput(string text, int charIndex, char addedChar) => ComUtil.OnValidateInput(text, charIndex, addedChar, MSG_MAX_LIMIT, true);

    static void OnContactFackeBookButtonClick() => QZEngineCallNative.OpenNativeBrowser(GameConfig.Config.contactPages.facebook);

    static void OnContactTwitterButtonClick() => QZEngineCallNative.OpenNativeBrowser(GameConfig.Config.contactPages.twitter);

    static void OnContactInstagramDesButtonClick() => QZEngineCallNative.OpenNativeBrowser(GameConfig.Config.contactPages.instagram);

    void OnContactEmailButtonClick()
    {
        // A userId of 0 means that nobody is logged in. The request carries this id, so the form
        // stays shut until there is one.
        if (PlayerModel.AccountData.userId == 0) Toast.Say(TextLogInFirst);
        else view.editorEmailPanel.PlayUIAnimation(UIAnimationEnum.Appear);
    }

    void OnSubMitButtonClick()
    {
        // The address and the message are required; a letter without a subject is accepted.
        if (view.yourEmailInputField.Text.Length == 0 || view.msgInputField.Text.Length == 0)
        {
            Toast.Say(TextFillIn);
            return;
        }

        // The request copies the fields while it is being built, so the form can be hidden right
        // after. It does not wait for the answer, which arrives as a toast.
        Request();
        OnCloseEditorEmailButtonClick();
    }

    /// <summary>
    /// The message is turned into protobuf bytes before it is posted. Besides the three fields it
    /// carries the platform, the app version, the device model and the time in seconds.
    /// </summary>
    void Request() => ActivityUtil.Post(WEB_SERVICE_CONTACT_US, new Network.FeedbackRequest
    {
        UserId = (uint)PlayerModel.AccountData.userId,
        Data = new()
        {
            Title = view.titleInputField.Text,
            Content = view.msgInputField.Text,
            ContactDetails = view.yourEmailInputField.Text,
            Type = ThirdPartyMgr.currentThirdPartInfo.platform,
            Version = QZEngineCallNative.GetAppVersion(),
            Device = Platform.DeviceModel,
            Time = TimerMgr.TimestampSecond,
        },
    }.ToByteArray(), ReuqestTokenCompleted);

    void ReuqestTokenCompleted(WebRequestUtil.ResponeData response)
    {
        if (!response.succeed)
        {
            // A failed request may have no bytes; the empty array keeps GetString from throwing on
            // null.
            Debug.LogError($"发送邮件错误：{Encoding.UTF8.GetString(response.bytes ?? [])}--返回内容：{response.text}");
            Toast.Say(TextNotSent);
            // The fields are not cleared here, so this handler leaves the text in place for
            // another try.
            return;
        }

        Toast.Say(TextThanks);
        // OnSubMitButtonClick has already hidden the form, so this matters for one that was
        // reopened while the request was running.
        OnCloseEditorEmailButtonClick();
    }

    /// <summary>
    /// Hides the form and leaves the contact window open behind it.
    /// </summary>
    void OnCloseEditorEmailButtonClick() => view.editorEmailPanel.PlayUIAnimation(UIAnimationEnum.Hide);

    /// <summary>
    /// HideUI waits for the end of the animation; called directly, it would cut the animation off.
    /// </summary>
    void OnCloseButtonClick() => view.panel.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(UIMgr.HideUI<ContactUsUICtrl>);
}
