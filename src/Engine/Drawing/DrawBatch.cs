using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Ravok.Engine;

/// <summary>Where renderers and widgets put their quads and triangles; groups what can be drawn together into one submission.</summary>
/// <remarks>Everything is kept as quads, so that one fixed index list serves all; a triangle is a quad whose last corners coincide.</remarks>
public sealed partial class DrawBatch
{
    /// <summary>How many textures one submission reads from.</summary>
    internal const int TextureSlots = 8;

    BatchVertex[] vertices = new BatchVertex[256];
    int vertexCount;
    readonly List<BatchRun> runs = [];
    Matrix3x2 transform = Matrix3x2.Identity;

    // The texture that was used last, with what its vertices carry: most quads in a row share it.
    Texture? lastTexture;
    Material? lastMaterial;
    uint lastLook;
    Color materialMultiply, materialAdd;

    /// <summary>
    /// Applied to every position that is added: from the drawer's own space to the batch's, which for a camera is the world seen from
    /// its position. Far from the origin a float is too coarse for sharp text.
    /// </summary>
    public Matrix3x2 Transform { get => transform; set => transform = value; }

    /// <summary>The world position that is the zero point of this batch: the camera's.</summary>
    public Vector2 Origin { get; internal set; }

    /// <summary>Screen pixels for one unit of the batch's own space, at the time of recording.</summary>
    public float PixelsPerUnit { get; set; } = 1;

    /// <summary>Half the view in screen pixels; glyphs keep to the pixel grid that it gives.</summary>
    internal Vector2 PixelCenter { get; set; }

    /// <summary>Whether this batch is what a camera sees, and not a recording.</summary>
    internal bool IsView { get; set; }

    public int QuadCount => vertexCount / 4;

    internal ReadOnlySpan<BatchVertex> Vertices => vertices.AsSpan(0, vertexCount);

    internal List<BatchRun> Runs => runs;

    /// <summary>Forgets everything and keeps the memory.</summary>
    public void Clear()
    {
        vertexCount = 0;
        runs.Clear();
        clips.Clear();
        clipped = false;
        lastTexture = null;
        transform = Matrix3x2.Identity;
    }

    /// <summary>An axis-parallel piece of a texture; <paramref name="textureRect"/> in pixels from the top left.</summary>
    public void Quad(Texture texture, in Rect area, in Rect textureRect, in Color multiply, in Color add = default, Material? material = null)
    {
        Span<Vector2> corners = [new(area.X, area.Y), new(area.XMax, area.Y), new(area.XMax, area.YMax), new(area.X, area.YMax)];
        Quad(texture, corners, textureRect, multiply, add, material);
    }

    /// <summary>A textured quad, corners bottom left, bottom right, top right, top left.</summary>
    public void Quad(Texture texture, ReadOnlySpan<Vector2> corners, in Rect textureRect, in Color multiply, in Color add = default,
        Material? material = null)
    {
        if (material is { IsHole: true })
        {
            Hole(corners, multiply, material);
            return;
        }
        uint look = Use(texture, material);
        uint m = material is null ? Pack(multiply.Parts) : Pack(multiply.Parts * materialMultiply.Parts);
        uint a = material is null ? Pack(add.Parts) : Pack(Sum(add.Parts, materialAdd.Parts));
        float u0 = textureRect.X * texture.TexelWidth, u1 = textureRect.XMax * texture.TexelWidth;
        float v0 = textureRect.Y * texture.TexelHeight, v1 = textureRect.YMax * texture.TexelHeight;
        Span<BatchVertex> quad = Next();
        quad[0] = new(Place(corners[0]), u0, v1, m, a, look);
        quad[1] = new(Place(corners[1]), u1, v1, m, a, look);
        quad[2] = new(Place(corners[2]), u1, v0, m, a, look);
        quad[3] = new(Place(corners[3]), u0, v0, m, a, look);
        if (clipped) ClipLast();
    }

    /// <summary>A quad drawn for exactly this many screen pixels: it is moved to the nearest place on the pixel grid.</summary>
    internal void Glyph(Texture texture, in Rect area, in Rect textureRect, uint multiply)
    {
        uint look = Use(texture, null) | BatchVertex.OnGrid;
        float u0 = textureRect.X * texture.TexelWidth, u1 = textureRect.XMax * texture.TexelWidth;
        float v0 = textureRect.Y * texture.TexelHeight, v1 = textureRect.YMax * texture.TexelHeight;
        Span<BatchVertex> quad = Next();
        quad[0] = new(Place(new(area.X, area.Y)), u0, v1, multiply, 0, look);
        quad[1] = new(Place(new(area.XMax, area.Y)), u1, v1, multiply, 0, look);
        quad[2] = new(Place(new(area.XMax, area.YMax)), u1, v0, multiply, 0, look);
        quad[3] = new(Place(new(area.X, area.YMax)), u0, v0, multiply, 0, look);
        if (IsView && transform.M12 == 0 && transform.M21 == 0) SnapToGrid(quad);
        if (clipped) ClipLast();
    }

    public void Triangles(Texture? texture, ReadOnlySpan<Vertex> points, ReadOnlySpan<ushort> indices, Material? material = null)
    {
        uint look = Use(texture ?? Texture.White, material);
        for (int i = 0; i + 2 < indices.Length; i += 3)
        {
            Span<BatchVertex> quad = Next();
            for (int k = 0; k < 3; k++)
            {
                ref readonly Vertex v = ref points[indices[i + k]];
                Vector4 multiply = v.Multiply.Parts, add = v.Add.Parts;
                if (material is not null)
                {
                    multiply *= materialMultiply.Parts;
                    add = Sum(add, materialAdd.Parts);
                }
                quad[k] = new(Place(v.Position), v.Uv.X, v.Uv.Y, Pack(multiply), Pack(add), look);
            }
            quad[3] = quad[2];
            if (clipped) ClipLast();
        }
    }

    /// <summary>Adds all that another batch has recorded, through <see cref="Transform"/>: a canvas keeps its quads while nothing on it changes.</summary>
    public void Append(DrawBatch recorded)
    {
        float scale = transform.M11 * PixelsPerUnit / recorded.PixelsPerUnit;
        bool onGrid = IsView && transform.M12 == 0 && transform.M21 == 0 && MathF.Abs(scale - 1) < 0.002f;
        Span<uint> slots = stackalloc uint[TextureSlots];
        foreach (ref readonly BatchRun run in CollectionsMarshal.AsSpan(recorded.runs))
        {
            // A run of ours that lacks room for all of its textures ends first, or the slots found so far would go stale.
            if (!HasRoomFor(run)) StartRun();
            for (int i = 0; i < run.TextureCount; i++) slots[i] = SlotOf(run.Textures[i]!);
            for (int i = run.First; i < run.End; i += 4)
            {
                Span<BatchVertex> quad = Next();
                recorded.vertices.AsSpan(i, 4).CopyTo(quad);
                uint look = quad[0].Look & ~BatchVertex.SlotMask | slots[(int)(quad[0].Look & BatchVertex.SlotMask)];
                for (int k = 0; k < 4; k++)
                {
                    quad[k].Position = Place(quad[k].Position);
                    quad[k].Look = look;
                }
                if (onGrid && (look & BatchVertex.OnGrid) != 0) SnapToGrid(quad);
                if (clipped) ClipLast();
            }
        }
        lastTexture = null;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    Vector2 Place(Vector2 p) => Vector2.Transform(p, transform);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    Span<BatchVertex> Next()
    {
        if (vertexCount + 4 > vertices.Length) Array.Resize(ref vertices, vertices.Length * 2);
        Span<BatchVertex> quad = vertices.AsSpan(vertexCount, 4);
        vertexCount += 4;
        CollectionsMarshal.AsSpan(runs)[^1].End = vertexCount;
        return quad;
    }

    void SnapToGrid(Span<BatchVertex> quad)
    {
        // The odd bias keeps glyphs of one line together when their common place falls on the middle between two pixels.
        const float bias = 0.507f;
        Vector2 pixel = quad[0].Position * PixelsPerUnit + PixelCenter;
        Vector2 move = new Vector2(MathF.Floor(pixel.X + bias) - pixel.X, MathF.Floor(pixel.Y + bias) - pixel.Y) / PixelsPerUnit;
        for (int k = 0; k < 4; k++) quad[k].Position += move;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    uint Use(Texture texture, Material? material) =>
        ReferenceEquals(texture, lastTexture) && ReferenceEquals(material, lastMaterial) ? lastLook : ChangeTo(texture, material);

    uint ChangeTo(Texture texture, Material? material)
    {
        if (runs.Count == 0) StartRun();
        uint look = SlotOf(texture);
        if (material is not null)
        {
            look |= material.Look;
            materialMultiply = material.Multiply;
            materialAdd = material.Add;
        }
        lastTexture = texture;
        lastMaterial = material;
        return lastLook = look;
    }

    uint SlotOf(Texture texture)
    {
        ref BatchRun run = ref CollectionsMarshal.AsSpan(runs)[^1];
        for (int i = 0; i < run.TextureCount; i++)
            if (ReferenceEquals(run.Textures[i], texture)) return (uint)i;
        if (run.TextureCount == TextureSlots)
        {
            StartRun();
            run = ref CollectionsMarshal.AsSpan(runs)[^1];
        }
        run.Textures[run.TextureCount] = texture;
        return (uint)run.TextureCount++;
    }

    bool HasRoomFor(in BatchRun other)
    {
        if (runs.Count == 0) return false;
        ref BatchRun run = ref CollectionsMarshal.AsSpan(runs)[^1];
        int missing = 0;
        for (int i = 0; i < other.TextureCount; i++)
        {
            bool found = false;
            for (int k = 0; k < run.TextureCount && !found; k++) found = ReferenceEquals(run.Textures[k], other.Textures[i]);
            if (!found) missing++;
        }
        return run.TextureCount + missing <= TextureSlots;
    }

    void StartRun() => runs.Add(new() { First = vertexCount, End = vertexCount });

    static Vector4 Sum(Vector4 a, Vector4 b) => (a + b) * new Vector4(1, 1, 1, 0);

    /// <summary>Four bytes, red first, each clamped.</summary>
    internal static uint Pack(Color color) => Pack(color.Parts);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static uint Pack(Vector4 color)
    {
        Vector4 scaled = Vector4.MinNative(Vector4.MaxNative(color, Vector4.Zero), Vector4.One) * 255 + new Vector4(0.5f);
        Vector128<byte> whole = Vector128.ConvertToInt32Native(scaled.AsVector128()).AsByte();
        return Vector128.Shuffle(whole, Vector128.Create(0x0C080400).AsByte()).AsUInt32().ToScalar();
    }
}

/// <summary>Texture coordinates run from 0 to 1 from the top left.</summary>
public record struct Vertex(Vector2 Position, Vector2 Uv, Color Multiply, Color Add);

/// <summary>What the GPU gets for a corner.</summary>
[StructLayout(LayoutKind.Sequential)]
struct BatchVertex(Vector2 position, float u, float v, uint multiply, uint add, uint look)
{
    internal const uint SlotMask = 0xFF, KindMask = 0xFF00, Gray = 1 << 8, Silhouette = 2 << 8, Glow = 3 << 8, Lifted = 4 << 8, OnGrid = 1 << 16;

    public Vector2 Position = position;
    public float U = u, V = v;
    public uint Multiply = multiply, Add = add;

    /// <summary>Texture slot, kind of surface, and whether the quad keeps to the pixel grid: a byte each.</summary>
    public uint Look = look;
}

/// <summary>Quads that read from the same few textures.</summary>
struct BatchRun
{
    public int First, End, TextureCount;
    public TextureSet Textures;

    [InlineArray(DrawBatch.TextureSlots)]
    public struct TextureSet
    {
        Texture? first;
    }
}
