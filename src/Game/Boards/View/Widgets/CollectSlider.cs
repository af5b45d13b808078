namespace Ravok.Game;

/// <summary>A bar over an object that always stands at half.</summary>
public sealed class CollectSlider : Component
{
    const float PixelsPerUnit = 100;

    [Authored] public SpriteRenderer background = null!, forceground = null!;

    protected override void OnStarted()
    {
        forceground.DrawMode = SpriteDrawMode.Tiled;
        if (forceground.Sprite is { Size: var whole }) forceground.Size = new Vector2(whole.X / 2, whole.Y) / PixelsPerUnit;
    }
}
