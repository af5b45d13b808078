/*
 * Keeps a stack of nested clip rectangles and trims quads to the innermost one. PushClip and
 * PopClip must come in pairs and keep the current rectangle in step with the top of the stack.
 * ClipLast works on the four newest vertices: it leaves them, drops them, or cuts them side by
 * side and adds the remaining polygon again as quads.
 */
using System.Numerics;

namespace Ravok.Engine;

// Clipping cuts the quads themselves: the GPU's own clip rectangle would end the submission at every list and mask.
public sealed partial class DrawBatch
{
    readonly Stack<Rect> clips = [];
    Rect clip;
    bool clipped;

    /// <summary>
    /// Clips all that follows to a rectangle (under <see cref="Transform"/>), inside the present clip, until the matching <see cref="PopClip"/>.
    /// </summary>
    public void PushClip(Rect area)
    {
        // The corners are placed first and then boxed in, so under a rotation the clip is the
        // upright rectangle around the turned area.
        Vector2 a = Place(new(area.X, area.Y)), b = Place(new(area.XMax, area.Y)), c = Place(new(area.XMax, area.YMax)), d = Place(new(area.X, area.YMax));
        Vector2 min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        if (clipped)
        {
            min = Vector2.Max(min, new(clip.X, clip.Y));
            // The maximum never falls below the minimum, so rectangles that do not meet give an
            // empty clip: 20 to 30 inside 0 to 10 becomes 20 to 20.
            max = Vector2.Max(min, Vector2.Min(max, new(clip.XMax, clip.YMax)));
        }
        clip = new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        clips.Push(clip);
        clipped = true;
    }

    public void PopClip()
    {
        clips.Pop();
        // The stack holds rectangles already cut to their outer ones, so the top can be taken as
        // it is.
        clipped = clips.TryPeek(out clip);
    }

    /// <summary>Cuts the quad that was added last to the present clip.</summary>
    void ClipLast()
    {
        Span<BatchVertex> quad = vertices.AsSpan(vertexCount - 4, 4);
        Vector2 min = Vector2.Min(Vector2.Min(quad[0].Position, quad[1].Position), Vector2.Min(quad[2].Position, quad[3].Position));
        Vector2 max = Vector2.Max(Vector2.Max(quad[0].Position, quad[1].Position), Vector2.Max(quad[2].Position, quad[3].Position));
        if (min.X >= clip.X && min.Y >= clip.Y && max.X <= clip.XMax && max.Y <= clip.YMax) return;

        // A triangle is stored as a quad whose last corner is doubled; it is cut as three corners.
        bool triangle = quad[2].Position == quad[3].Position;
        Span<BatchVertex> from = stackalloc BatchVertex[12], to = stackalloc BatchVertex[12];
        int count = triangle ? 3 : 4;
        // The corners are copied before DropLast gives up their place in the vertex array.
        quad[..count].CopyTo(from);
        DropLast();
        if (max.X <= clip.X || max.Y <= clip.Y || min.X >= clip.XMax || min.Y >= clip.YMax) return;

        for (int side = 0; side < 4 && count > 0; side++)
        {
            count = Cut(from[..count], to, side);
            Span<BatchVertex> swap = from;
            from = to;
            to = swap;
        }
        // Splits the polygon into a fan around its first corner, two triangles to a quad. Five
        // corners give 0, 1, 2, 3 and then 0, 3, 4, 4, with the last corner doubled for the odd
        // triangle.
        for (int i = 1; i + 1 < count; i += 2)
        {
            Span<BatchVertex> next = Next();
            next[0] = from[0];
            next[1] = from[i];
            next[2] = from[i + 1];
            next[3] = from[Math.Min(i + 2, count - 1)];
        }
    }

    void DropLast()
    {
        vertexCount -= 4;
        // The last run must end where the vertices end, or it would still cover the dropped quad.
        System.Runtime.InteropServices.CollectionsMarshal.AsSpan(runs)[^1].End = vertexCount;
    }

    /// <summary>
    /// Keeps the part of a convex polygon on the inner side of one clip edge and returns its corner
    /// count. Starting from the last corner includes the closing edge.
    /// </summary>
    int Cut(ReadOnlySpan<BatchVertex> polygon, Span<BatchVertex> result, int side)
    {
        int count = 0;
        BatchVertex previous = polygon[^1];
        float before = Inside(previous.Position, side);
        foreach (BatchVertex vertex in polygon)
        {
            float now = Inside(vertex.Position, side);
            // A change of sign means that the edge crosses the border: distances of -2 and 6 put
            // the new corner at 2 / 8 = 0.25 of the way.
            if (now < 0 != before < 0) result[count++] = Between(previous, vertex, before / (before - now));
            if (now >= 0) result[count++] = vertex;
            previous = vertex;
            before = now;
        }
        return count;
    }

    /// <summary>
    /// Distance to one side of the clip, negative outside; a point on the border counts as inside.
    /// </summary>
    float Inside(Vector2 p, int side) => side switch
    {
        0 => p.X - clip.X,
        1 => clip.XMax - p.X,
        2 => p.Y - clip.Y,
        _ => clip.YMax - p.Y,
    };

    static BatchVertex Between(in BatchVertex a, in BatchVertex b, float t) => new(
        Vectors.Lerp(a.Position, b.Position, t), a.U + (b.U - a.U) * t, a.V + (b.V - a.V) * t, Mix(a.Multiply, b.Multiply, t), Mix(a.Add, b.Add, t), a.Look);

    /// <summary>
    /// Mixes each of the four bytes by itself, so none carries into its neighbour; adding 0.5
    /// rounds, and halfway from 0 to 255 gives 128.
    /// </summary>
    static uint Mix(uint a, uint b, float t)
    {
        if (a == b) return a;
        uint mixed = 0;
        for (int shift = 0; shift < 32; shift += 8)
        {
            float from = a >> shift & 255, to = b >> shift & 255;
            mixed |= (uint)(from + (to - from) * t + 0.5f) << shift;
        }
        return mixed;
    }
}
