using System.Runtime.InteropServices;

namespace Ravok.Engine;

/// <summary>
/// Halves of a picture, each made of the one before, down to a single pixel. They are made beside the game while a file is decoded: a driver
/// would do it in the middle of a frame, and one without a GPU takes long.
/// </summary>
static class Mipmaps
{
    /// <summary>Puts all halves behind the picture's own pixels; four bytes a pixel, premultiplied.</summary>
    public static void Fill(Span<byte> all, int width, int height)
    {
        Span<uint> from = MemoryMarshal.Cast<byte, uint>(all);
        while (width > 1 || height > 1)
        {
            int nextWidth = Math.Max(1, width / 2), nextHeight = Math.Max(1, height / 2);
            Span<uint> to = from[(width * height)..];
            for (int y = 0; y < nextHeight; y++)
            {
                ReadOnlySpan<uint> upper = from.Slice(2 * y * width, width), lower = from.Slice(Math.Min(2 * y + 1, height - 1) * width, width);
                Span<uint> row = to.Slice(y * nextWidth, nextWidth);
                for (int x = 0; x < row.Length; x++)
                {
                    int left = 2 * x, right = Math.Min(left + 1, width - 1);
                    row[x] = Mean(upper[left], upper[right], lower[left], lower[right]);
                }
            }
            from = to;
            (width, height) = (nextWidth, nextHeight);
        }
    }

    public static int Count(int width, int height) => 1 + System.Numerics.BitOperations.Log2((uint)Math.Max(width, height));

    /// <summary>Bytes of a picture and its halves.</summary>
    public static int Length(int width, int height)
    {
        int pixels = width * height;
        while (width > 1 || height > 1)
        {
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            pixels += width * height;
        }
        return pixels * 4;
    }

    /// <summary>Two of the four bytes at a time, with room between them for the sums.</summary>
    static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint even = 0x00FF00FF, half = 0x00020002;
        uint low = (a & even) + (b & even) + (c & even) + (d & even) + half;
        uint high = (a >> 8 & even) + (b >> 8 & even) + (c >> 8 & even) + (d >> 8 & even) + half;
        return low >> 2 & even | (high >> 2 & even) << 8;
    }
}
