/*
 * Fills the settings window from PlayerModel and SettingModel and sends its buttons on to other
 * windows, native calls or the models. OnCreate must run first, since it fetches the view that the
 * rest draws on and attaches the handlers. OnShow then redraws everything that may have changed
 * since the last showing. Between showings, PlayerModel's events refresh the name, level and
 * experience, and outside code calls RefreshAvatar after a new picture is chosen.
 */
namespace Ravok.Game;

/// <summary>What the player can choose: name, picture, sound, language.</summary>
public sealed partial class SettingUICtrl : UIBase
{
    const int LanguageName = 210000089;
    const int TextTitle = 210000001, TextRateUs = 210000011, TextContact = 210000010, TextLinkAccount = 210000004, TextUserId = 210000002;
    const int TextLogOutTitle = 210000082, TextLogOutQuestion = 210000083, TextLogOut = 210000085, TextStay = 210000084;

    SettingUIView view = null!;

    public override void OnCreate()
    {
        view = Object.Get<SettingUIView>()!;
        view.titleText.SetText(TextTitle);
        view.languageDesText.SetText(LanguageName);
        view.commentButtonText.SetText(TextRateUs);
        view.contactUsButtonText.SetText(TextContact);
        view.bindAccountText.SetText(TextLinkAccount);

        view.closeButton.Clicked += OnCloseButtonClick;
        view.changePlayerNameButton.Clicked += OnChagePlayerNameButtonClick;
        view.languageSettingButton.Clicked += OnLanguageSettingButtonClick;
        view.facebookButton.Clicked += OnFackbookButtonClick;
        view.googleButton.Clicked += OnGoogleButtonClick;
        view.appleButton.Clicked += OnAppleButtonClick;
        view.commentButton.Clicked += OnCommentButtonClick;
        view.contactUsButton.Clicked += OnContactUsButtonClick;
        view.repairButton.Clicked += OnRepairButtonClick;
        view.quitButton.Clicked += OnQuitButtonClick;
        view.logoutButton.Clicked += OnLogoutButtonClick;
        view.playerAvatar.Event_OnAvatarClick += Event_OnAvatarClickHandler;
        view.privacyAgreementEvent.LinkClicked += OnPrivacyAgreementLinkSelection;
        PlayerModel.Event_OnSuppliesChanged += Event_OnSuppliesChanged;
        PlayerModel.Event_OnNickNameChanged += Event_OnNickNameChangedHandler;
    }

    public override void OnShow()
    {
        view.codeIdText.SetText(TextUserId, PlayerModel.AccountData.userId);
        // Called directly to fill name, level and experience, which otherwise wait for the next
        // event.
        Event_OnSuppliesChanged();
        view.panel.PlayUIAnimation(UIAnimationEnum.Appear);
        RefreshPlatform();
        RefreshAvatar();
        foreach (SettingComponentItem item in view.setComponentItemList) item.Init();
        // The next login gets a new PlatformBinding, so one that never reported back in an earlier
        // showing can't block it.
        binding = null;

        // Nobody finds his way back to an account that is known on this device alone.
        view.quitButton.Object.Active = SettingModel.bondHashSet.Count > 0;
    }

    public void RefreshAvatar()
    {
        PlayerAccountData account = PlayerModel.AccountData;
        view.playerAvatar.ShowAvatar(account.avatarUrl, account.avatarId, PlayerModel.GameData.Level, true);
    }

    /// <summary>
    /// The window is hidden only when the animation completes; hiding it at once would cut the
    /// animation off.
    /// </summary>
    void OnCloseButtonClick() => view.panel.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(UIMgr.HideUI<SettingUICtrl>);

    static void OnChagePlayerNameButtonClick() => UIMgr.ShowUI<EditorStringUICtrl>();

    static void OnLanguageSettingButtonClick() =>
        UIMgr.ShowUI<ChooseCountryUICtrl>()?.RerefreshUI(L10Mgr.effectiveList, SettingModel.CurrentLanguage, language =>
    {
        // Choosing the current language again changes nothing and sends nothing. Otherwise
        // SettingLanguage must come before SendSetting, which packs whatever language is current
        // at that moment.
        if (language.id == SettingModel.CurrentLanguage.id) return;
        SettingModel.SettingLanguage(language);
        SettingModel.SendSetting();
    });

    static void OnCommentButtonClick() => QZEngineCallNative.GotoRate();

    static void OnContactUsButtonClick() => UIMgr.ShowUI<ContactUsUICtrl>();

    /// <summary>
    /// Language is left out of the offer; this window has its own button for it.
    /// </summary>
    static void OnRepairButtonClick() =>
        UIMgr.ShowUI<RepairUICtrl>(RepairUICtrl.RepairTypeEnum.ClearCache | RepairUICtrl.RepairTypeEnum.ReportLog | RepairUICtrl.RepairTypeEnum.ContactUs);

    static void OnQuitButtonClick()
    {
        if (UIMgr.ShowUI<ConfirmUICtrl>() is not { } question) return;
        question.SetTitle(L10Mgr.GetText(TextLogOutTitle)).SetDes(L10Mgr.GetText(TextLogOutQuestion))
            .SetOkAndCancelButtonText(L10Mgr.GetText(TextLogOut), L10Mgr.GetText(TextStay), "button_red");
        question.Event_ConfirmUIResponse += (ok, _) =>
        {
            // Only the connection is closed here, with Logout as the reason. Any other answer
            // leaves the player logged in.
            if (ok) GameNetMgr.GameNetwork.CloseConnect(DisconnectionType.Logout);
        };
    }

    /// <summary>
    /// Despite the name, this leads to the window that deletes the account; logging out is behind
    /// quitButton.
    /// </summary>
    static void OnLogoutButtonClick() => UIMgr.ShowUI<LogoutAccountUICtrl>();

    static void Event_OnAvatarClickHandler() => UIMgr.ShowUI<SettingAvatarUICtrl>();

    static void OnPrivacyAgreementLinkSelection(string linkID, string linkText, int linkIndex) => QZEngineCallNative.OpenNativeBrowser(linkID);

    void Event_OnSuppliesChanged()
    {
        PlayerGameData player = PlayerModel.GameData;
        Event_OnNickNameChangedHandler();
        view.levelText.ToText(player.Level);
        // A level without table data counts as needing 0, like one whose row says 0. Then the text
        // is empty and the bar full, which also avoids dividing by zero. With 30 of 120 the text
        // is 30/120 and the bar is filled to 0.25.
        int needed = player.CurrentLevelTableData?.needExp ?? 0;
        view.expPrograssText.Text = needed == 0 ? "" : $"{player.Exp}/{needed}";
        view.foreground.FillAmount = needed == 0 ? 1 : (float)player.Exp / needed;
    }

    void Event_OnNickNameChangedHandler() => view.playerNameText.Text = PlayerModel.AccountData.nickName;
}
