namespace Ravok.Game;

/// <summary>Mist around what can be seen. It closes in as the camera rises.</summary>
public sealed class SeaBorderControl : Component
{
    /// <summary>The half height of a camera at the end of the curve.</summary>
    const float FullZoom = 41.5f;

    static SeaBorderControl() => StaticState.OnReset(() => instance = null);

    public static SeaBorderControl? instance { get; private set; }

    [Authored] public Curve curve = null!;

    /// <summary>Clear in the middle, so that it frames the view.</summary>
    [Authored] public Image circleImage = null!;
    [Authored] public float circleBaseValue = 3;

    float shown = float.NaN;

    /// <summary>1 where everything is in its place; more when it has drawn back.</summary>
    public float Value => curve.At(ScreenGestureTool.Instance.MapCamera.HalfHeight / FullZoom);

    protected override void OnCreated() => instance = this;

    protected override void Update()
    {
        if (Value == shown) return;
        shown = Value;
        circleImage.Transform.LocalScale = new(circleBaseValue * shown);
        // Close up only its clear middle would be in view: nothing to draw.
        circleImage.Enabled = shown != curve.At(0);
    }
}

/// <summary>One side of it.</summary>
public sealed class SeaBorder : Component
{
    const float Way = 299;

    /// <summary>Where it goes when the curve falls below 1.</summary>
    [Authored] public UIAnimationDirEnum der;

    Vector2 aPos;
    float shown = float.NaN;

    protected override void OnStarted() => aPos = Object.Rect.AnchoredPosition;

    protected override void Update()
    {
        if (SeaBorderControl.instance is not { } control || control.Value == shown) return;
        shown = control.Value;
        float off = Way - shown * Way;
        Object.Rect.AnchoredPosition = aPos + der switch
        {
            UIAnimationDirEnum.Up => new(0, off),
            UIAnimationDirEnum.Down => new(0, -off),
            UIAnimationDirEnum.Left => new(-off, 0),
            UIAnimationDirEnum.Right => new(off, 0),
            _ => default,
        };
    }
}
