/*
 * Turns an icon without end while the window is shown; OnShow kills the running tween before it
 * starts another, so two never turn the icon together.
 */
namespace Ravok.Game;

/// <summary>A turning sign while the game reconnects by itself.</summary>
public sealed class AutoDisconnectUICtrl : UIBase
{
    [Authored] public Image iconWifi = null!;

    Tween? tween;

    public override bool EscapeAsksToQuit => true;

    public override void OnShow()
    {
        tween?.Kill();
        // Unscaled, so it turns on while game time stands still.
        tween = iconWifi.Transform.RotateBy(new(0, 0, -360), 1).SetEase(Ease.Linear).SetLoops(-1).SetUnscaled();
    }

    public override void OnHide() => tween?.Kill();

    protected override void Update()
    {
        if (Input.WentDown(Key.Space)) OnShow();
    }
}
