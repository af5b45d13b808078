/*
 * Builds one shared 64 by 64 texture in code, opaque white in the middle and clear at the rim.
 */
namespace Ravok.Engine;

/// <summary>A white dot that fades towards its edge, for particles without a picture.</summary>
static class SoftDot
{
    const int Size = 64;

    public static readonly Texture Texture = Make();

    public static readonly Rect Area = new(0, 0, Size, Size);

    static Texture Make()
    {
        byte[] pixels = new byte[Size * Size * 4];
        for (int y = 0; y < Size; y++)
            for (int x = 0; x < Size; x++)
            {
                float dx = (x + 0.5f) / Size * 2 - 1, dy = (y + 0.5f) / Size * 2 - 1, rest = Math.Max(0, 1 - MathF.Sqrt(dx * dx + dy * dy));
                int at = (y * Size + x) * 4;
                pixels[at] = pixels[at + 1] = pixels[at + 2] = 255;
                // Only alpha carries the fade: a rest of 0.5 gives 0.5 * 1.4 = 0.7, stored as 178.
                // The cap keeps the brighter middle within a byte.
                pixels[at + 3] = (byte)(255 * Math.Min(1, rest * rest * (3 - 2 * rest) * 1.4f));
            }
        return Texture.FromPixels(pixels, Size, Size);
    }
}
