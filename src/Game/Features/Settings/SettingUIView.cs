/*
 * Holds the widget references that SettingUICtrl fetches in OnCreate and then fills, shows and
 * listens to. There is no logic here, and the controller uses the fields without null checks, so
 * one left unset fails there.
 */
namespace Ravok.Game;

/// <summary>The widgets of the settings.</summary>
[Authored]
public sealed class SettingUIView : BindableComponent
{
    public Transform panel = null!;
    public Label titleText = null!;
    public Button closeButton = null!;

    public APAvatarComponent playerAvatar = null!;
    public Label levelText = null!, expPrograssText = null!, playerNameText = null!, codeIdText = null!;
    public Image foreground = null!;
    public Button changePlayerNameButton = null!, quitButton = null!;

    public Label bindAccountText = null!;
    public Button facebookButton = null!, googleButton = null!, appleButton = null!;

    public Label languageDesText = null!;
    public Button languageSettingButton = null!;
    /// <summary>
    /// Only switches in this list are initialised when the window is shown.
    /// </summary>
    public List<SettingComponentItem> setComponentItemList = [];

    public Label commentButtonText = null!, contactUsButtonText = null!;
    /// <summary>
    /// logoutButton opens account deletion; quitButton above is the one that logs out.
    /// </summary>
    public Button commentButton = null!, contactUsButton = null!, repairButton = null!, logoutButton = null!;

    /// <summary>Its links lead to the agreement.</summary>
    public Label privacyAgreementEvent = null!;
}
