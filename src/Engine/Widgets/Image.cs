using System.Numerics;

namespace Ravok.Engine;

public enum ImageMode { Simple, Sliced, Tiled, Filled }

public enum FillMethod { Horizontal, Vertical, Radial90, Radial180, Radial360 }

/// <summary>A picture. Without a sprite it is a plain rectangle.</summary>
public class Image : Graphic
{
    [Authored]
    public Sprite? Sprite
    {
        get;
        set
        {
            if (ReferenceEquals(field, value)) return;
            bool resized = field.OrNull()?.Size != value.OrNull()?.Size;
            field = value;
            MarkLooks();
            if (resized) MarkLayout();
        }
    }

    [Authored] public ImageMode Mode { get; set { field = value; MarkLooks(); } }

    [Authored] public FillMethod FillMethod { get; set { field = value; MarkLooks(); } }

    /// <summary>
    /// Where a filled picture begins. Horizontal: left, right. Vertical: bottom, top. A quarter turn: the corners bottom left, top left, top
    /// right, bottom right. A half turn: the middle of bottom, left, top, right. A full turn: down, right, up, left.
    /// </summary>
    [Authored] public int FillOrigin { get; set { field = value; MarkLooks(); } }

    [Authored] public bool FillClockwise { get; set { field = value; MarkLooks(); } } = true;

    [Authored] public bool KeepAspect { get; set { field = value; MarkLooks(); } }

    /// <summary>Keeps its aspect too, but fills the rectangle and runs over two of its edges: for what lies behind a whole window.</summary>
    [Authored] public bool Cover { get; set { field = value; MarkLooks(); } }

    /// <summary>0 to 1.</summary>
    [Authored]
    public float FillAmount
    {
        get;
        set
        {
            value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (field == value) return;
            field = value;
            MarkLooks();
        }
    } = 1;

    public override Vector2 PreferredSize => Sprite.Alive() ? NativeSize(Sprite) : Vector2.Zero;

    internal override bool HasSharpEdges => true;

    protected internal override Rect PaintedArea => Cover ? DrawnArea : Rect.RawRect;

    public void SetNativeSize()
    {
        if (Sprite.Alive()) Rect.SetSize(NativeSize(Sprite));
    }

    protected internal override void Draw(DrawBatch batch, Color tint)
    {
        Rect area = DrawnArea;
        if (!Sprite.Alive())
        {
            if (Mode == ImageMode.Filled) DrawFilled(batch, Texture.White, area, new(0, 0, 1, 1), tint);
            else batch.Quad(Texture.White, area, new(0, 0, 1, 1), tint, material: Material);
            return;
        }
        if (Mode == ImageMode.Filled) DrawFilled(batch, Sprite.Texture, area, Sprite.TextureRect, tint);
        else batch.Sprite(Sprite, area, Mode switch
        {
            ImageMode.Sliced => SpriteDrawMode.Sliced,
            ImageMode.Tiled =>
            SpriteDrawMode.Tiled,
            _ => SpriteDrawMode.Simple
        }, 100 / Sprite.PixelsPerUnit, tint, material: Material);
    }

    /// <summary>The rectangle, or what has the sprite's aspect and shares its pivot.</summary>
    protected Rect DrawnArea
    {
        get
        {
            Rect area = Rect.RawRect;
            if (!(KeepAspect || Cover) || !Sprite.Alive() || Mode is ImageMode.Sliced or ImageMode.Tiled || area.Width <= 0 || area.Height <= 0) return area;
            float byWidth = area.Width / Sprite.Size.X, byHeight = area.Height / Sprite.Size.Y;
            float scale = Cover ? Math.Max(byWidth, byHeight) : Math.Min(byWidth, byHeight);
            Vector2 size = Sprite.Size * scale, pivot = Rect.Pivot;
            return new(area.X + (area.Width - size.X) * pivot.X, area.Y + (area.Height - size.Y) * pivot.Y, size.X, size.Y);
        }
    }

    static Vector2 NativeSize(Sprite sprite) => sprite.Size * 100 / sprite.PixelsPerUnit;

    void DrawFilled(DrawBatch batch, Texture texture, Rect area, Rect source, Color tint)
    {
        float amount = FillAmount;
        if (amount <= 0) return;
        if (amount >= 1)
        {
            batch.Quad(texture, area, source, tint, material: Material);
            return;
        }
        bool fromEnd = FillOrigin == 1;
        switch (FillMethod)
        {
            case FillMethod.Horizontal:
                if (fromEnd) (area.X, source.X) = (area.X + area.Width * (1 - amount), source.X + source.Width * (1 - amount));
                area.Width *= amount;
                source.Width *= amount;
                batch.Quad(texture, area, source, tint, material: Material);
                break;
            case FillMethod.Vertical:
                // The texture runs from the top.
                if (fromEnd) area.Y += area.Height * (1 - amount);
                else source.Y += source.Height * (1 - amount);
                area.Height *= amount;
                source.Height *= amount;
                batch.Quad(texture, area, source, tint, material: Material);
                break;
            default:
                DrawRadial(batch, texture, area, source, tint, amount);
                break;
        }
    }

    /// <summary>A fan around the point of turning, in the unit square; the angles are those of the square, whatever the picture's aspect.</summary>
    void DrawRadial(DrawBatch batch, Texture texture, Rect area, Rect source, Color tint, float amount)
    {
        int origin = FillOrigin & 3;
        // Centre, first direction and whole turn in degrees, counter-clockwise from the right; a clockwise fill starts at the other end.
        (Vector2 center, float from, float whole) = FillMethod switch
        {
            FillMethod.Radial90 => (origin switch { 0 => new(0, 0), 1 => new(0, 1), 2 => new(1, 1), _ => new Vector2(1, 0) }, origin * -90f, 90f),
            FillMethod.Radial180 => (origin switch { 0 => new(0.5f, 0), 1 => new(0, 0.5f), 2 => new(0.5f, 1), _ => new Vector2(1, 0.5f) }, origin * -90f, 180f),
            _ => (new Vector2(0.5f), origin * 90f - 90, 360f),
        };
        // The fill turns evenly through each half or quarter of the picture, so that equal steps cover equal areas.
        Vector2 reach = Vector2.Max(center, Vector2.One - center);
        float sweep = whole * amount, start = FillClockwise ? from + whole : from, turn = FillClockwise ? -1 : 1;

        Span<Vertex> fan = stackalloc Vertex[8];
        Span<ushort> indices = stackalloc ushort[18];
        int count = 0, used = 0;
        Add(center, fan);
        Add(ToEdge(center, reach, start), fan);
        // The corners that the fill has swept over, in the order of sweeping.
        for (float swept = 0; ;)
        {
            float next = float.MaxValue;
            Vector2 corner = default;
            for (int i = 0; i < 4; i++)
            {
                Vector2 c = new(i & 1, i >> 1), way = (c - center) / reach;
                if (way == Vector2.Zero) continue;
                float angle = (MathF.Atan2(way.Y, way.X) * 180 / MathF.PI - start) * turn % 360;
                if (angle < 0) angle += 360;
                if (angle > swept + 0.01f && angle < next) (next, corner) = (angle, c);
            }
            if (next >= sweep - 0.01f) break;
            Add(corner, fan);
            swept = next;
        }
        Add(ToEdge(center, reach, start + turn * sweep), fan);
        for (int i = 1; i + 1 < count; i++)
        {
            indices[used++] = 0;
            indices[used++] = (ushort)i;
            indices[used++] = (ushort)(i + 1);
        }
        batch.Triangles(texture, fan[..count], indices[..used], Material);

        void Add(Vector2 p, Span<Vertex> to) => to[count++] = new(
            new(area.X + p.X * area.Width, area.Y + p.Y * area.Height),
            new((source.X + p.X * source.Width) / texture.Width, (source.YMax - p.Y * source.Height) / texture.Height), tint, default);
    }

    /// <summary>Where the ray from a point of the unit square leaves it.</summary>
    static Vector2 ToEdge(Vector2 from, Vector2 reach, float degrees)
    {
        (float sin, float cos) = MathF.SinCos(degrees * MathF.PI / 180);
        Vector2 direction = new Vector2(cos, sin) * reach;
        float way = Math.Min(Way(from.X, direction.X), Way(from.Y, direction.Y));
        return Vector2.Clamp(from + direction * way, Vector2.Zero, Vector2.One);

        static float Way(float at, float direction) => direction > 1e-5f ? (1 - at) / direction : direction < -1e-5f ? -at / direction : float.MaxValue;
    }
}

/// <summary>A whole texture, or a scrolling part of it.</summary>
public sealed class RawImage : Graphic
{
    [Authored]
    public Texture? Texture
    {
        get;
        set
        {
            if (ReferenceEquals(field, value)) return;
            field = value;
            MarkLooks();
            MarkLayout();
        }
    }

    /// <summary>In texture widths and heights.</summary>
    [Authored] public Rect UvRect { get; set { if (field != value) { field = value; MarkLooks(); } } } = new(0, 0, 1, 1);

    public override Vector2 PreferredSize => Texture.Alive() ? new(Texture.Width, Texture.Height) : Vector2.Zero;

    internal override bool HasSharpEdges => true;

    protected internal override Rect PaintedArea => Rect.RawRect;

    /// <summary>A part that runs over the texture's edge goes on at the other side.</summary>
    protected internal override void Draw(DrawBatch batch, Color tint)
    {
        Rect area = Rect.RawRect;
        Texture texture = Texture.OrNull() ?? Engine.Texture.White;
        Vector2 size = new(texture.Width, texture.Height);
        for (float y = MathF.Floor(UvRect.Y); y < UvRect.YMax; y++)
            for (float x = MathF.Floor(UvRect.X); x < UvRect.XMax; x++)
            {
                float left = Math.Max(x, UvRect.X), right = Math.Min(x + 1, UvRect.XMax), bottom = Math.Max(y, UvRect.Y), top = Math.Min(y + 1, UvRect.YMax);
                if (right <= left || top <= bottom) continue;
                Rect part = new(area.X + (left - UvRect.X) / UvRect.Width * area.Width, area.Y + (bottom - UvRect.Y) / UvRect.Height * area.Height,
                    (right - left) / UvRect.Width * area.Width, (top - bottom) / UvRect.Height * area.Height);
                batch.Quad(texture, part, new((left - x) * size.X, (1 - (top - y)) * size.Y, (right - left) * size.X, (top - bottom) * size.Y),
                    tint, material: Material);
            }
    }
}
