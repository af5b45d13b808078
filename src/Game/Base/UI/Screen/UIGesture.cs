namespace Ravok.Game;

/// <summary>A large picture in a frame, to be dragged, and zoomed with two fingers or the wheel.</summary>
public sealed class UIGesture : Component, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>Below this the picture has come to rest.</summary>
    const float Rest = 1e-4f;

    [Authored] public WidgetRect dragTransform = null!;
    [Authored] public bool useInertia = true;

    /// <summary>The larger, the sooner the picture comes to rest.</summary>
    [Authored] public float intertiaValue = 5;

    /// <summary>Corners of the area that the picture's middle may move in.</summary>
    [Authored] public WidgetRect leftBottom = null!, rightTop = null!;
    [Authored] public bool canDrag = true;
    [Authored] public Transform scaleTransform = null!;
    [Authored] public Range scaleRange = new(1, 2);

    /// <summary>Pixels between the fingers for a zoom by one.</summary>
    [Authored] public float speed = 800;

    Vector3 lastPosition, offset, boundaryLeftBottom, boundaryRightTop;
    bool shouldMoveAfterDrag, start;
    float lastDistance, shownDistance;

    public bool Draging { get; private set; }

    public void OnBeginDrag(PointerEvent e)
    {
        Draging = true;
        dragTransform.ScreenToWorld(e.Position, null, out lastPosition);
    }

    public void OnDrag(PointerEvent e)
    {
        if (!canDrag || !dragTransform.ScreenToWorld(e.Position, null, out Vector3 now)) return;
        offset = now - lastPosition;
        lastPosition = now;
        SetPosition(offset);
    }

    public void OnEndDrag(PointerEvent e)
    {
        Draging = false;
        shouldMoveAfterDrag = true;
    }

    /// <summary>The larger the picture, the further it may move.</summary>
    public void UpdateBoundary()
    {
        float scale = scaleTransform.LocalScale.X;
        Vector3 low = leftBottom.Position, high = rightTop.Position, more = Vector3.Abs(high - low) * (scale - 1) / (scale > 1 ? 4 : 3);
        boundaryLeftBottom = low - more;
        boundaryRightTop = high + more;
    }

    public void SetPosition(Vector3 offset)
    {
        Vector3 place = dragTransform.Position + offset;
        dragTransform.Position = new(Between(place.X, boundaryLeftBottom.X, boundaryRightTop.X),
            Between(place.Y, boundaryLeftBottom.Y, boundaryRightTop.Y), place.Z);

        static float Between(float value, float low, float high) => MathF.Max(low, MathF.Min(value, high));
    }

    /// <summary>The share of the way that is left behind in a time.</summary>
    public static float SpringLerp(float strength, float deltaTime) => 1 - MathF.Pow(1 - strength * 0.001f, MathF.Round(MathF.Min(deltaTime, 1) * 1000));

    protected override void OnStarted() => UpdateBoundary();

    protected override void LateUpdate()
    {
        if (!canDrag) return;
        if (useInertia && !Draging && shouldMoveAfterDrag)
        {
            offset = Vectors.Lerp(offset, Vector3.Zero, SpringLerp(intertiaValue, Clock.Delta)) with { Z = 0 };
            SetPosition(offset);
            shouldMoveAfterDrag = offset.LengthSquared() > Rest * Rest;
        }

        Zoom();
    }

    void Zoom()
    {
        if (Input.TouchCount == 2)
        {
            float distance = Vector2.Distance(Input.Touch(0), Input.Touch(1));
            if (!start) lastDistance = distance;
            else if (distance != shownDistance) SetScale(scaleTransform.LocalScale.X + (distance - lastDistance) / speed);
            shownDistance = distance;
            start = true;
        }
        else
        {
            start = false;
        }

        if (Input.Wheel != 0 && Rect.ContainsScreenPoint(Input.PointerPosition, null)) SetScale(scaleTransform.LocalScale.X + Input.Wheel);
    }

    void SetScale(float scale)
    {
        scale = Math.Clamp(scale, scaleRange.min, scaleRange.max);
        if (scale == scaleTransform.LocalScale.X) return;
        scaleTransform.LocalScale = new(scale);
        UpdateBoundary();
        SetPosition(Vector3.Zero);
    }
}
