/*
 * Holds the widgets that LaunchUICtrl fetches in OnCreate and then fills, wires and shows; there
 * is no logic here. Nothing in the class assigns the fields: null! only quiets the compiler, so a
 * widget left unset fails when LaunchUICtrl first uses it.
 */
namespace Ravok.Game;

/// <summary>The widgets of the launch screen, panel by panel.</summary>
[Authored]
public sealed class LaunchView : BindableComponent
{
    /// <summary>
    /// One mask shared by the panels; RefreshUI moves it among its siblings.
    /// </summary>
    public Image mask = null!;

    /// <summary>
    /// This half and forceUpdate exclude each other: ShowUpdateView turns on exactly one.
    /// </summary>
    public SceneObject versionControl = null!, nonMandatoryUpdate = null!;
    public Label nonMandatoryTitle = null!, nonMandatoryContent = null!;
    public Button updateVersionButton = null!;
    public Label updateVersionButtonText = null!;
    public Button notUpdateVersionButton = null!;
    public Label notUpdateVersionButtonText = null!;
    public SceneObject forceUpdate = null!;
    public Label forceTitle = null!, forceContent = null!;
    public Button forceUpdateButton = null!;
    public Label forceUpdateButtonText = null!;

    public SceneObject emergencyBulletin = null!;
    public Label ebTitle = null!, ebContent = null!;
    public Button ebConfirmButton = null!;
    public Label ebConfirmButtonText = null!;

    /// <summary>
    /// The question in auTipUI and the bar in auDownloadUI take turns within this panel.
    /// </summary>
    public SceneObject assetUpdate = null!, auTipUI = null!;
    public Label auTitle = null!, auContent = null!;
    public Button updateAssetButton = null!;
    public Label updateAssetText = null!;
    public SceneObject auDownloadUI = null!;
    /// <summary>
    /// Its value is a fraction from 0 to 1, which LaunchUICtrl multiplies by the total size.
    /// </summary>
    public APSlider downloadSlider = null!;
    public Label downloadDes = null!, downloadProgress = null!;

    public SceneObject normalAnnoucement = null!;
    public Label normalAnnouncementTitle = null!;
    public Button closeNormalAnnouncementButton = null!;
    public APScrollView scrollView = null!;
    public Label normalAnnouncementContent = null!;

    /// <summary>
    /// Stays on while bindAccount is open above it.
    /// </summary>
    public SceneObject enterGame = null!;
    public Button bindButton = null!;
    public Label bindText = null!;
    public Button startGameButton = null!;
    public Label startGameText = null!;
    public Button appleLoginButton = null!, weChatLoginButton = null!, settingButton = null!, announcementButton = null!, accountButton = null!;
    public Toggle privacyAgreementToggle = null!;

    /// <summary>Its links lead to the agreement.</summary>
    public Label privacyAgreementEvent = null!;

    /// <summary>
    /// Opened by bindButton only, never by the Show methods that the chain calls.
    /// </summary>
    public SceneObject bindAccount = null!;
    public Label bindTitle = null!;
    public Button closeBindButton = null!;
    public Label bindDes = null!, friendDes = null!, cloudDes = null!, progressDes = null!;
    public Button googleButton = null!;
    public Label googleText = null!;
    public Button facebookButton = null!;
    public Label facebookText = null!;
    public Button appleButton = null!;
    public Label appleText = null!;

    public Button m_AgeTipBtn = null!;

    /// <summary>How far the chain is and what it is doing, while nothing else is shown.</summary>
    public SceneObject progress = null!;
    /// <summary>
    /// Shows the current step divided by LaunchCompleted.
    /// </summary>
    public APSlider progressSlider = null!;
    public Label progressText = null!;
}
