/*
 * Holds the widget references that BattleInfoAndMailUICtrl reaches through its view field, and has
 * no logic. The fields start as null and must be set before the controller's OnCreate, which
 * already binds the tabs, buttons and list.
 */
namespace Ravok.Game;

/// <summary>The widgets of <see cref="BattleInfoAndMailUICtrl"/>.</summary>
[Authored]
public sealed class BattleInfoAndMailView : BindableComponent
{
    public Transform outLine = null!;
    public Toggle defenseTabToggle = null!, attackTabToggle = null!, mailTabToggle = null!;
    public Button closeButton = null!, addFriendButton = null!, reportButton = null!, blockButton = null!, visitButton = null!, revengeTipBtn = null!;
    public MailInterface mailInterface = null!;
    public SceneObject recordInterface = null!, noRecord = null!, mailRed = null!, revengeArea = null!;
    public APScrollView scrollView = null!;
    public WidgetRect menuButtons = null!, menuContent = null!;
    public CommonDialog_Text goldTips = null!, revengeTips = null!;
    public Label revengeAreaText = null!;
}
