/*
 * Holds the references to the recruitment window's widgets, which RecruitmentUICtrl reads, fills
 * and wires to its handlers; it has no logic of its own.
 */
namespace Ravok.Game;

/// <summary>The widgets of the recruitment.</summary>
[Authored]
public sealed class RecruitmentView : BindableComponent
{
    /// <summary>All that needs cards.</summary>
    public SceneObject table = null!;
    /// <summary>
    /// The last two share one handler, but only refreshTipButton is locked between the first and
    /// the last draw.
    /// </summary>
    public Button tipButton = null!, backButton = null!, shopButton = null!, desButton = null!, refreshTipButton = null!, refreshButton = null!;
    public Button rate1Button = null!, rate2Button = null!, rate3Button = null!;
    public Button recruitmentButton = null!, buyAgainButton = null!, giveUpButton = null!, freeRecruitmentButton = null!;
    public Label recruitmentButtonText = null!, buyAgainButtonText = null!, recruitmentCountProgressSliderText = null!, tipText = null!;
    public Countdown refreshTipTimerText = null!, textFreeCallRemainTime = null!;
    public Image rateMoveMask = null!, refreshButtonImage = null!, recruitmentCountProgressSliderValue = null!, animationLightAnimation = null!;
    /// <summary>
    /// animationEffect is moved onto each card that the light visits.
    /// </summary>
    public Transform rateMoveTrans = null!, tipTrans = null!, animationEffect = null!;
    public Toggle notificationToggle = null!;
    public SceneObject rateGroupSceneObject = null!, animationMaskSceneObject = null!, get1Of3TipText = null!, redDot4FreeRecruit = null!;
    public SceneObject textFreeCallCenter = null!, textFreeCallUp = null!;
    public PuppetGraphic getRewardEffectSceneObject = null!;
    /// <summary>
    /// Must keep the order of availableDrawList: cards are paired by position, and the index of the
    /// reward picks the winner here.
    /// </summary>
    public List<RecruitmentUI_Item> itemList = [];
}
