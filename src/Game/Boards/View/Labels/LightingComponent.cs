/*
 * Tints an image of rays in the chosen colour, fades it in and sets it turning; a later Init can
 * change the colour.
 */
namespace Ravok.Game;

public enum LightingColor { Orange, Blue, Violet }

/// <summary>Rays of light that turn behind a widget.</summary>
public sealed class LightingComponent : Component
{
    const float FadeTime = 0.16f, TurnTime = 8.57f;

    [Authored] public Image lightingImage = null!;
    [Authored] public WidgetGroup canvasGroup = null!;

    Tween? tweener;

    public LightingColor lightingColor { get; private set; }

    public void Init(LightingColor color)
    {
        lightingColor = color;
        lightingImage.Color = ColorUtil.ParseHexString(color switch { LightingColor.Orange => "f0ff00", LightingColor.Violet => "ffe7ff", _ => "11ebff" });
        // Rays that still turn keep their tween and only take the new colour at full alpha; a
        // second tween would turn the same transform.
        if (tweener is { IsAlive: true })
        {
            canvasGroup.Alpha = 1;
            return;
        }

        canvasGroup.Alpha = 0;
        canvasGroup.FadeTo(1, FadeTime);
        tweener = AnimMgr.PlayRotateAnimation(lightingImage.Transform, new(0, 0, 360), TurnTime, -1);
    }
}
