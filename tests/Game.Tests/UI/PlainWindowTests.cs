/*
 * Opens a small counter window supplied by the PlainWindows asset source and clicks its button.
 * The assembly's component types and the source are registered before ShowUI needs them.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class AcornCounterUICtrl : UIBase
{
    [Authored] public Button countButton = null!;
    [Authored] public Label sumText = null!;
    /// <summary>
    /// May stay empty: the test expects null here, while the button and label above have to be
    /// filled by ShowUI.
    /// </summary>
    [Authored] public RedDotComponent? dot;

    public int Acorns;

    public override void OnCreate() => countButton.Clicked += () => sumText.Text = $"{++Acorns}";
}

public sealed class PlainWindowTests : GameTest
{
    [Fact]
    public void A_window_that_nobody_has_laid_out_opens_and_can_be_clicked()
    {
        ComponentTypes.Include(typeof(AcornCounterUICtrl).Assembly);
        Assets.AddSource(new PlainWindows());
        SceneObject camera = new("UICamera");
        UIMgr.Initialize(camera.Add<Camera>(), "UI");
        AcornCounterUICtrl window = UIMgr.ShowUI<AcornCounterUICtrl>()!;
        Loop.Step();
        Assert.True(PointerRouter.Click(window.countButton.Object));
        Assert.Equal("1", window.sumText.Text);
        Assert.Null(window.dot);
    }
}
