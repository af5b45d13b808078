using System.Numerics;

namespace Ravok.Engine;

/// <summary>
/// A widget's rectangle, hung between two anchors in its parent's. Every read gives the final value of this very moment, on inactive objects too.
/// </summary>
public sealed class WidgetRect : Transform
{
    public Vector2 AnchorMin { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector2 AnchorMax { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector2 Pivot { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Pivot point relative to the anchors.</summary>
    public Vector2 AnchoredPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Size beyond that of the anchors' span.</summary>
    public Vector2 SizeDelta { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Distance of the lower left corner from the lower anchor.</summary>
    public Vector2 OffsetMin { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public Vector2 OffsetMax { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public float Width => LocalRect.Width;

    public float Height => LocalRect.Height;

    /// <summary>The rectangle around the pivot, in the widget's own space.</summary>
    public Rect LocalRect => throw new NotImplementedException();

    /// <summary>Sets the width or height and leaves the anchors alone.</summary>
    public void SetWidth(float width) => throw new NotImplementedException();
    public void SetHeight(float height) => throw new NotImplementedException();
    public void SetSize(Vector2 size) => throw new NotImplementedException();

    /// <summary>Changes the anchors and keeps the widget where it stands.</summary>
    public void SetAnchorsKeepingPlace(Vector2 min, Vector2 max) => throw new NotImplementedException();

    /// <summary>Bounds of the whole tree below, in this widget's space.</summary>
    public Rect TreeBounds() => throw new NotImplementedException();

    /// <summary>World corners: bottom left, top left, top right, bottom right.</summary>
    public void GetWorldCorners(Span<Vector3> corners) => throw new NotImplementedException();

    /// <summary>Whether a screen point lies inside, seen by the camera.</summary>
    public bool ContainsScreenPoint(Vector2 screen, Camera? camera) => throw new NotImplementedException();

    public bool ScreenToLocal(Vector2 screen, Camera? camera, out Vector2 local) => throw new NotImplementedException();

    public bool ScreenToWorld(Vector2 screen, Camera? camera, out Vector3 world) => throw new NotImplementedException();

    /// <summary>Lays out this widget's tree now.</summary>
    public void RebuildLayout() => throw new NotImplementedException();
}
