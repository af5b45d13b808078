/*
 * Holds references and no behaviour: GainGreatRuinsMiracleUICtrl fetches it once and writes texts,
 * pictures and fades through it. The icon groups appear from left to right, and the text groups
 * follow in the same order.
 */
namespace Ravok.Game;

/// <summary>The widgets of the window that announces a great ruin.</summary>
public sealed class GainGreatRuinsMiracleView : BindableComponent
{
    /// <summary>
    /// Fades out on closing; the entrance sets it to 1 at once and fades the title and the six
    /// smaller groups instead.
    /// </summary>
    [Authored] public WidgetGroup contentCanvasGroup = null!;
    [Authored] public Label titleText = null!;

    /// <summary>What it gives.</summary>
    [Authored] public WidgetGroup leftIconCanvas = null!, collectTextBgCanvas = null!;
    [Authored] public Image ruinsMiracleIcon = null!, collectTextBg = null!;
    [Authored] public Transform outPutTransform = null!;
    [Authored] public Label collectTitleText = null!, collectText = null!;

    /// <summary>What makes it special.</summary>
    [Authored] public WidgetGroup middleIconCanvas = null!, desTextBgCanvas = null!;
    [Authored] public Image desIcon = null!, desIcon2 = null!;
    [Authored] public Label desTitleText = null!, desText = null!;

    /// <summary>What becomes of the smaller ruins.</summary>
    [Authored] public WidgetGroup rightIconCanvas = null!, tipTextBgCanvas = null!;
    [Authored] public Image tipIcon = null!, tipIcon2 = null!;
    [Authored] public Label tipTitleText = null!, tipText = null!;

    /// <summary>
    /// The panel's light paces the window through its completed clips; the top one only accompanies
    /// the entrance.
    /// </summary>
    [Authored] public PuppetGraphic panelSkeletonGraphic = null!, topSkeletonGraphic = null!;
    [Authored] public Button closeButton = null!;
    [Authored] public Label closeButtonText = null!;
}
