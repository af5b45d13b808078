/*
 * Records where the object has been and draws a tapering band through those places. Advance ages
 * the points, drops the expired ones and adds the present place once the object has moved far
 * enough. Draw puts the object's current position in front of them and lets width and colour
 * follow age. Both rely on the first count entries being ordered from newest to oldest.
 */
using System.Numerics;

namespace Ravok.Engine;

/// <summary>A band that the object leaves behind where it moved.</summary>
public sealed class TrailRenderer : Renderer, IAnimated
{
    const int MostPoints = 128;

    readonly (Vector2 Place, float Age)[] points = new (Vector2, float)[MostPoints];
    int count;

    /// <summary>Seconds for which a piece stays.</summary>
    [Authored] public float Time = 0.4f;

    /// <summary>Units at the object and at the far end.</summary>
    [Authored] public float Width = 0.3f, EndWidth;

    /// <summary>From the object to the far end.</summary>
    [Authored] public ColorRamp Colors = new((0, Color.White), (1, Color.White.WithAlpha(0)));
    [Authored] public bool Additive;

    static readonly Material glow = new() { Name = "Glow", Shader = "Additive" };

    /// <summary>Forgets the way so far: after the object was put somewhere else.</summary>
    public void Clear()
    {
        count = 0;
        MarkBounds();
    }

    public override Rect Bounds
    {
        get
        {
            if (count == 0) return default;
            Vector3 now = Transform.Position;
            Vector2 min = new(now.X, now.Y), max = min;
            for (int i = 0; i < count; i++)
            {
                min = Vector2.Min(min, points[i].Place);
                max = Vector2.Max(max, points[i].Place);
            }
            // Places are centre lines, so the box grows by Width on each side to take in the
            // band's thickness.
            return new(min.X - Width, min.Y - Width, max.X - min.X + 2 * Width, max.Y - min.Y + 2 * Width);
        }
    }

    void IAnimated.Advance(float seconds)
    {
        // Ages rise along the array, so expired points sit at the end and shortening count removes
        // them.
        for (int i = 0; i < count; i++) points[i].Age += seconds;
        while (count > 0 && points[count - 1].Age > Time) count--;
        Vector3 now = Transform.Position;
        Vector2 place = new(now.X, now.Y);
        // A new point needs a move of more than a tenth of Width: 0.03 units at 0.3. Squares are
        // compared, hence 0.01.
        if (count == 0 || Vector2.DistanceSquared(points[0].Place, place) > Width * Width * 0.01f)
        {
            // When full, the oldest point gives way, or the shift below would run past the array.
            if (count == MostPoints) count--;
            Array.Copy(points, 0, points, 1, count++);
            points[0] = (place, 0);
        }
        MarkBounds();
    }

    protected internal override void Draw(DrawBatch batch)
    {
        if (count == 0) return;
        // One more than the stored points, for the object itself: the band stays attached between
        // two recorded places.
        Span<Ribbon.Point> ribbon = stackalloc Ribbon.Point[MostPoints + 1];
        Vector3 now = Transform.Position;
        Color tint = TintOverride;
        Vector3 scale = Transform.WorldScale;
        float width = Math.Abs(scale.Y);
        ribbon[0] = new(new(now.X, now.Y), Width * width, Colors.At(0) * tint);
        for (int i = 0; i < count; i++)
        {
            // An age of 0.1 with Time 0.4 gives 0.25, a quarter of the way from Width to EndWidth.
            float age = Math.Min(1, points[i].Age / Time);
            ribbon[i + 1] = new(points[i].Place, (Width + (EndWidth - Width) * age) * width, Colors.At(age) * tint);
        }
        Ribbon.Draw(batch, ribbon[..(count + 1)], closed: false, 1 / batch.PixelsPerUnit, Material ?? (Additive ? glow : null));
    }

    internal override void SwitchedOn()
    {
        base.SwitchedOn();
        // Old places would otherwise be joined to wherever the object is switched on again.
        count = 0;
        Animated.Particles.Add(this);
    }

    internal override void SwitchedOff()
    {
        base.SwitchedOff();
        Animated.Particles.Remove(this);
    }
}
