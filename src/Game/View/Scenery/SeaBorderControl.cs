namespace Ravok.Game;

/// <summary>Mist around what can be seen: the further the camera zooms out, the more of it comes in.</summary>
public sealed class SeaBorderControl : Component
{
    /// <summary>The half height of a camera to which the curve's end belongs.</summary>
    const float FullZoom = 41.5f;

    static SeaBorderControl() => StaticState.OnReset(() => instance = null);

    public static SeaBorderControl? instance { get; private set; }

    [Authored] public Curve curve = null!;

    /// <summary>0 close up, 1 from afar.</summary>
    public float Share => Math.Clamp(curve.At(ScreenGestureTool.Instance.MapCamera.HalfHeight / FullZoom), 0, 1);

    protected override void OnCreated() => instance = this;
}

/// <summary>One side of it.</summary>
public sealed class SeaBorder : Component
{
    const float Hidden = 299;

    [Authored] public UIAnimationDirEnum der;

    Vector2 aPos;
    float shown = float.NaN;

    protected override void OnStarted() => aPos = Object.Rect.AnchoredPosition;

    protected override void Update()
    {
        if (SeaBorderControl.instance is not { } control || control.Share == shown) return;
        shown = control.Share;
        float out_ = Hidden * (1 - shown);
        Object.Rect.AnchoredPosition = aPos + der switch
        {
            UIAnimationDirEnum.Up => new(0, out_),
            UIAnimationDirEnum.Down => new(0, -out_),
            UIAnimationDirEnum.Left => new(-out_, 0),
            UIAnimationDirEnum.Right => new(out_, 0),
            _ => default,
        };
    }
}
