/*
 * Checks the geometry a DrawBatch produces by reading its vertices back. Each test fills a batch
 * with quads or sprites under clips and transforms, then compares area, texture coordinates or
 * texture slots. Four consecutive vertices make one quad, which is why the loops step by four.
 */
using System.Numerics;
using Ravok.Engine;

namespace Ravok.EngineTests;

public class DrawBatchTests
{
    static readonly Texture texture = Texture.FromPixels(new byte[64 * 64 * 4], 64, 64);

    /// <summary>
    /// Sums the signed shoelace area of each quad, with % 4 closing the last edge. A quad wound the
    /// other way would count as negative.
    /// </summary>
    static float Area(DrawBatch batch)
    {
        float area = 0;
        for (int i = 0; i < batch.Vertices.Length; i += 4)
            for (int k = 0; k < 4; k++)
            {
                Vector2 a = batch.Vertices[i + k].Position, b = batch.Vertices[i + (k + 1) % 4].Position;
                area += (a.X * b.Y - b.X * a.Y) / 2;
            }
        return area;
    }

    /// <summary>
    /// In the last case the square turns about its own centre (5, 5) and the clip's edge y = 5 runs
    /// through it, so half of 100 stays.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 10, 10, 0, 100)]
    [InlineData(0, 0, 5, 20, 0, 50)]
    [InlineData(20, 20, 5, 5, 0, 0)]
    [InlineData(-5, -5, 10, 10, 0, 25)]
    [InlineData(-20, 5, 40, 40, 45, 50)]
    public void Clips_cut_quads_at_any_angle(float x, float y, float width, float height, float turn, float left)
    {
        DrawBatch batch = new();
        batch.PushClip(new(x, y, width, height));
        batch.Transform = Matrix3x2.CreateRotation(turn * MathF.PI / 180, new(5, 5));
        batch.Quad(texture, new Rect(0, 0, 10, 10), new(0, 0, 64, 64), Color.White);
        batch.PopClip();
        Assert.Equal(left, Area(batch), 2);
    }

    [Fact]
    public void A_cut_picture_keeps_its_place()
    {
        DrawBatch batch = new();
        batch.PushClip(new(5, 0, 100, 100));
        // Clips intersect, leaving x from 5 to 8. V runs against y, so the cut at y = 2 must read
        // 0.8.
        batch.PushClip(new(0, 2, 8, 100));
        batch.Quad(texture, new Rect(0, 0, 10, 10), new(0, 0, 64, 64), Color.White);
        foreach (BatchVertex v in batch.Vertices)
        {
            Assert.InRange(v.Position.X, 5, 8);
            Assert.Equal(v.Position.X / 10, v.U, 4);
            Assert.Equal(1 - v.Position.Y / 10, v.V, 4);
        }
    }

    [Fact]
    public void Recorded_quads_read_from_their_own_textures_after_being_appended()
    {
        Texture[] textures = [.. Enumerable.Range(0, 12).Select(_ => Texture.FromPixels(new byte[4], 1, 1))];
        DrawBatch view = new(), recorded = new();
        // A quad's x is its texture's index, so each vertex tells which texture it must read,
        // whatever slot it got.
        foreach (Texture t in textures.Reverse()) recorded.Quad(t, new Rect(Array.IndexOf(textures, t), 0, 1, 1), new(0, 0, 1, 1), Color.White);
        foreach (Texture t in textures.Take(5)) view.Quad(t, new Rect(Array.IndexOf(textures, t), 0, 1, 1), new(0, 0, 1, 1), Color.White);
        view.Transform = Matrix3x2.CreateTranslation(0, 7);
        view.Append(recorded);
        Assert.Equal(17, view.QuadCount);
        foreach (BatchRun run in view.Runs)
            for (int i = run.First; i < run.End; i += 4)
                Assert.Same(textures[(int)view.Vertices[i].Position.X], run.Textures[(int)(view.Vertices[i].Look & BatchVertex.SlotMask)]);
        Assert.Equal(7, view.Vertices[^4].Position.Y);
    }

    [Fact]
    public void Sliced_sprites_keep_their_borders_and_cover_their_area()
    {
        Sprite panel = new() { Texture = texture, TextureRect = new(0, 0, 64, 64), Density = 2, Border = new(8, 8, 8, 8) };
        DrawBatch batch = new();
        batch.Sprite(panel, new(0, 0, 100, 40), SpriteDrawMode.Sliced, 1, Color.White);
        Assert.Equal(9, batch.QuadCount);
        Assert.Equal(4000, Area(batch), 1);
        Assert.Equal(new(8, 32), batch.Vertices[1].Position);
        // 8 units at density 2 are 16 of 64 texels, hence 0.25.
        Assert.Equal(0.25f, batch.Vertices[1].U);

        batch.Clear();
        // Two borders of 8 exceed the width of 10, yet the area must stay exact.
        batch.Sprite(panel, new(0, 0, 10, 40), SpriteDrawMode.Sliced, 1, Color.White);
        Assert.Equal(400, Area(batch), 1);
        batch.Clear();
        // A tile measures 64 / 2 = 32 units, so 80 by 40 needs 3 by 2 tiles, the outer ones cut.
        batch.Sprite(panel, new(0, 0, 80, 40), SpriteDrawMode.Tiled, 1, Color.White);
        Assert.Equal((6, 3200f), (batch.QuadCount, MathF.Round(Area(batch))));
    }
}
