/*
 * Uploads one page of noise as a texture, works out each sprite's place and source rectangle
 * ahead, and then times only the loop that passes them to the graphics library. The library's
 * window must be open before the constructor runs, and Dispose has to come before that window
 * closes.
 */
using System.Numerics;
using Raylib_cs;
using Rect = Ravok.Engine.Rect;

namespace Ravok.Bench;

/// <summary>Frames that do nothing but hand so many sprites to the graphics library.</summary>
sealed class BareLoop : IDisposable
{
    readonly Texture2D texture;
    readonly (Vector2 Place, Rect Source)[] sprites;

    public unsafe BareLoop(int count)
    {
        // Pinned because the image only points at the managed array; once uploaded, the texture
        // needs it no longer.
        fixed (byte* data = FrameCost.Noise())
            texture = Raylib.LoadTextureFromImage(new()
            {
                Data = data,
                Width = FrameCost.Page,
                Height = FrameCost.Page,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            });
        sprites = [.. Enumerable.Range(0, count).Select(FrameCost.Sprite).Select(sprite => (sprite.Place, FrameCost.Source(sprite.Tile)))];
    }

    /// <summary>Draws one frame; the milliseconds until everything is handed over.</summary>
    public double Draw()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.DarkGreen);
        double start = ThreadClock.Milliseconds;
        // A unit is 100 pixels, counted from the window's middle with y upwards: place (1, 1) is
        // centred at (767, 275).
        foreach ((Vector2 place, Rect source) in sprites)
            Raylib.DrawTexturePro(
                texture, new(source.X, source.Y, source.Width, source.Height), new(place.X * 100 + 667,
                    375 - place.Y * 100, FrameCost.Drawn, FrameCost.Drawn), new(FrameCost.Drawn / 2, FrameCost.Drawn / 2), 0, Color.White);
        // Taken before EndDrawing, so the flush and the swap stay out of the figure.
        double cost = ThreadClock.Milliseconds - start;
        Raylib.EndDrawing();
        return cost;
    }

    public void Dispose() => Raylib.UnloadTexture(texture);
}
