/*
 * Shows a text that rises and fades through RisingText, whose timer then returns it to the pool.
 */
namespace Ravok.Game;

/// <summary>An amount that rises over the windows and fades.</summary>
public sealed class MeshTextLabel : Component
{
    const float Way = 20;

    [Authored] public Label meshText = null!;

    readonly RisingText rising = new();

    /// <param name="position">On the tip canvas.</param>
    public void Init(string text, Vector3 position)
    {
        Clear();
        meshText.Text = text;
        meshText.Color = RisingText.Yellow;
        WidgetRect rect = Object.Rect;
        rect.AnchoredPosition = new(position.X, position.Y);
        // From y 100 it rises to 120 in 0.8 seconds, fades from 0.6 to 1.4 and is recycled at 1.5.
        rising.Start(rect.AnchorPosYTo(position.Y + Way, RisingText.RiseTime),
            meshText.FadeTo(0, RisingText.FadeTime), () => PoolMgr_MeshTextLabel.RecycleOneMeshTextLabel(this));
    }

    public void Clear() => rising.Stop();
}
