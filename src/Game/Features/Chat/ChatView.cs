/*
 * Holds the references to the chat window's widgets and has no logic of its own. ChatUICtrl
 * fetches it in OnCreate and does the wiring. The null! only quiets the compiler, so the fields
 * have to be filled before that.
 */
namespace Ravok.Game;

/// <summary>The widgets of the chat window.</summary>
[Authored]
public sealed class ChatView : BindableComponent
{
    public WidgetRect panel = null!, panelbg = null!, bgImage = null!;

    /// <summary>The input row.</summary>
    public SceneObject up = null!;
    /// <summary>
    /// noTalking appears when the channel cannot be used or has no messages yet. noPrivateMsg is
    /// switched off during a ban, when limit is shown.
    /// </summary>
    public SceneObject talking = null!, noTalking = null!, noPrivateMsg = null!;
    public Label noPrivateText1 = null!, waringText = null!;
    public ChatLimitItemCtrl limit = null!;

    public Button areaButton = null!, guildButton = null!, friendButton = null!;
    public RedDotComponent countryButtonRedTip = null!, allianceButtonRedTip = null!, friendButtonButtonRedTip = null!, friendEntranceRedDot = null!;

    /// <summary>
    /// They belong to World, Guild, GuildRecruit and PrivateChat in this order, as
    /// ChatUICtrl.ListOf pairs them; the layout leaves only the current one active.
    /// </summary>
    public APScrollView chatPanelAPScrolView = null!, guildChatPanelAPScrollView = null!, guildPanelAPScrollView = null!, privateChatScrollView = null!;
    public APScrollView friendScrollView = null!, chatExpressionScrollView = null!;

    /// <summary>Hidden: it only measures.</summary>
    public ChatItem theChatItem = null!;
    public Transform upTransform = null!, downTransform = null!;

    public InputField inputField = null!;
    public Button sendMsgButton = null!, expressionButton = null!, assistanceButton = null!, friendShipWarButton = null!, skipButton = null!;
    public Image sendMsgButtonContentImage = null!, sendMsgIcon = null!, expressionButtonContentImage = null!;
    public Transform chatExpressionParent = null!;

    public Button chatSwitchButton = null!, setButton = null!, friendEntranceButton = null!, guildEntranceButton = null!;
    public SceneObject guildEntrance = null!;
    public Label guildNameText = null!;
    public Image guildIcon = null!;
}
