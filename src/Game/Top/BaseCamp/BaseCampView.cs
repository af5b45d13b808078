/*
 * Holds references to the main screen's widgets and leaves nearly all behaviour to BaseCampUICtrl,
 * which fetches this component in OnCreated and drives the widgets from there. The fields marked
 * Authored are expected to be filled from the template; their null! only quiets the compiler and
 * checks nothing. The resource strip is the exception: the controller assigns it in OnCreate.
 */
namespace Ravok.Game;

/// <summary>The widgets of the main screen, by corner.</summary>
public sealed class BaseCampView : BindableComponent
{
    [Authored] public WidgetRect topleft = null!;
    [Authored] public Label levelText = null!;
    [Authored] public Button avatarButton = null!;
    [Authored] public Image headIcon = null!;
    [Authored] public ExpComponentBar expBar = null!;

    /// <summary>Flashes when experience comes.</summary>
    [Authored] public PuppetGraphic skeletonWidget = null!;
    [Authored] public SystemMaintenanceComponent systemMaintenance = null!;
    /// <summary>
    /// Fades in from transparent over half a second on each showing.
    /// </summary>
    [Authored] public WidgetGroup topLeftDown = null!;
    [Authored] public Button rankButton = null!, taskButton = null!;
    [Authored] public RedDotComponent taskRedDot = null!;
    [Authored] public TaskMainScrollView mainTaskScrollView = null!;
    [Authored] public Button chatSwitchButton = null!;
    [Authored] public RedDotComponent chatRedComponment = null!;

    /// <summary>Friends have sent stamina.</summary>
    [Authored] public Image friendApTipsBg = null!;

    [Authored] public WidgetRect topRight = null!;
    [Authored] public Button monthCardButton = null!;
    [Authored] public Label monthCardText = null!;
    [Authored] public SceneObject monthCardRedDot = null!;
    /// <summary>
    /// Hidden at creation; the flight for NewbieWelfare reveals it.
    /// </summary>
    [Authored] public Button noviceTaskButton = null!;
    [Authored] public Label noviceTaskText = null!;
    [Authored] public SceneObject noviceTaskRedDot = null!;
    [Authored] public Button hotSignInButton = null!;
    [Authored] public Label hotSignInButtonText = null!;
    [Authored] public RedDotComponent hotSignInRedDot = null!;
    [Authored] public Label mergeTipText = null!;
    /// <summary>
    /// Visible only if the player's level was at or below the Level516 constant when the screen was
    /// created.
    /// </summary>
    [Authored] public SceneObject mergeTip = null!;
    /// <summary>
    /// The unlock icon lands on a child named TipFlyEndPos if there is one, otherwise on the
    /// button's own position.
    /// </summary>
    [Authored] public Button mergeContestButton = null!;
    [Authored] public Label mergeContestText = null!;
    [Authored] public RedDotComponent mergeContestRedDot = null!;

    /// <summary>Where points fly that a merge has brought, and the picture that flashes then.</summary>
    [Authored] public Transform tipFlyEndPos4MergeContestBtn = null!;
    /// <summary>
    /// Show or hide its parent rather than the button: the parent is what OnCreated switches off.
    /// </summary>
    [Authored] public Button disposablePackageButton = null!;
    [Authored] public Label disposablePackageEndText = null!;
    [Authored] public Button timedRechargeButton = null!;
    [Authored] public Label timedRechargeText = null!;
    [Authored] public RedDot timedRechargeRedDot = null!;

    [Authored] public WidgetRect bottomLeft = null!;
    [Authored] public Button chapterButton = null!;
    /// <summary>
    /// The length of the hand's click clip decides how long the hand stays, so a longer clip also
    /// delays the next pulse.
    /// </summary>
    [Authored] public PuppetGraphic handOnChapterBtn = null!, chapterBtnAnim = null!;
    /// <summary>
    /// Its Duration plus one second sets when the hand takes over.
    /// </summary>
    [Authored] public ParticleEffect quan4ChapterBtn = null!;
    [Authored] public RedDot chapterRedDot = null!;
    [Authored] public ObjectInfoBar objectInfoBar = null!;
    [Authored] public Button defensiveEntranceButton = null!;
    [Authored] public RedDotComponent defensiveEntranceRedComponment = null!;
    /// <summary>
    /// Two separate signs: the first image is the badge set by the event's kind, the other two are
    /// the bubble that RefreshDefensiveSeceneTip fills on each showing.
    /// </summary>
    [Authored] public Image defensiveEntranceRedDotImage = null!, tipsBgImage = null!, tipsIcon = null!;

    [Authored] public WidgetRect bottomRight = null!;
    [Authored] public Button recruitmentButton = null!;
    [Authored] public PuppetGraphic recruitmentButtonAnimation = null!;
    [Authored] public Label recruitmentText = null!;
    [Authored] public SceneObject recruitmentRedDot = null!;
    [Authored] public Button raffleButton = null!;
    /// <summary>
    /// Loops its idle clip, started anew with each showing.
    /// </summary>
    [Authored] public PuppetGraphic skeletonWidget4RaffleBtn = null!;
    [Authored] public Label textInRaffleBtn = null!;
    [Authored] public RedDotComponent raffleRedDot = null!;
    /// <summary>
    /// May carry a canvas, which is then sorted just above the window; without one the hand keeps
    /// its usual place in the drawing order.
    /// </summary>
    [Authored] public SceneObject handClickTip4RaffleBtn = null!;
    [Authored] public Button customizeActivityButton = null!;
    [Authored] public RedDot customizeActivityRedDot = null!;
    [Authored] public Button creatureButton = null!;
    [Authored] public RedDotComponent creatureRedDot = null!;
    [Authored] public Button mailButton = null!;
    [Authored] public RedDotComponent mailRedDot = null!;
    /// <summary>
    /// Shown or hidden on each showing, by whether the bag feature is unlocked.
    /// </summary>
    [Authored] public Button btnBag = null!;
    [Authored] public SceneObject btnBagRedDot = null!;
    [Authored] public Button shopButton = null!;
    [Authored] public RedDotComponent shopRedDot = null!;
    [Authored] public ParticleEffect quan4ShopBtn = null!;
    /// <summary>
    /// The button's Idle2 plays once at the end of a pulse, and only stopping the tip puts it back
    /// to Idle. The hand is visible for half a second before that.
    /// </summary>
    [Authored] public PuppetGraphic shopBtnAnim = null!, handOnShopBtn = null!;
    [Authored] public Button handbookButton = null!;
    [Authored] public RedDotComponent handbookRedDot = null!;
    [Authored] public Button extraActivityButton = null!;
    [Authored] public RedDotComponent redDot4ExtraActivityBtn = null!;
    [Authored] public Label textName4ExtraActivityBtn = null!;

    /// <summary>The resource strip: shared by all windows, so no part of the template.</summary>
    public GameBarComponent gameBarComponent = null!;

    /// <summary>
    /// Searched by name at each read. The child btnIcon must exist, or the read throws; renaming it
    /// in the template breaks this without a compile error.
    /// </summary>
    public Transform icon4MergeContestBtn => mergeContestButton.Object.Child("btnIcon")!.Transform;
}
