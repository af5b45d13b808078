namespace Ravok.Game;

/// <summary>The game can only go on after a restart.</summary>
public sealed class RestartGameUICtrl : UIBase
{
    [Authored] public Transform outline = null!;
    [Authored] public Label titleText = null!, describe = null!, confirmButtonText = null!;
    [Authored] public Button confirmButton = null!;

    public override bool EscapeAsksToQuit => true;

    public override void OnCreate()
    {
        titleText.SetText(224000038);
        describe.SetText(224000039);
        confirmButtonText.SetText(224000040);
        confirmButton.Clicked += GameMgr.Quit;
    }

    public override void OnShow() => outline.PlayUIAnimation(UIAnimationEnum.Appear);
}
