/*
 * Holds the scene references for LevelGloryBuyUICtrl, which fetches this component once in
 * OnCreate and does all the work on it; the attribute on the class covers its fields.
 */
namespace Ravok.Game;

/// <summary>The widgets of the window that sells the paid track.</summary>
[Authored]
public sealed class GloryBuyView : BindableComponent
{
    public Transform outLine = null!;
    public Button closeButton = null!, buyButton = null!;
    public Label titleText = null!, des2Text = null!, buyButtonText = null!, discountText = null!;
    public Label count1Text = null!, count2Text = null!, count3Text = null!;
    public Image icon1 = null!, icon2 = null!, icon3 = null!, buySucceesMask = null!;
    public PuppetGraphic buySucceesAnimation = null!;
    public WidgetGroup buySuccesTip = null!;
}
