/*
 * Holds the colour and rectangle values that drawing code calculates with. Colour arithmetic goes
 * through a Vector4 view of the same four floats, so multiplying and blending treat alpha like the
 * other parts and clamp nothing.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Ravok.Engine;

/// <summary>A colour with parts from 0 to 1; larger values are kept and clamped only when drawn.</summary>
public record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0,
        0, 0, 0), Red = new(1, 0, 0), Green = new(0, 1, 0), Yellow = new(1, 0.92f, 0.016f);

    public readonly Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color operator *(Color a, Color b) => Of(a.Parts * b.Parts);

    public static Color Lerp(Color a, Color b, float t) => Of(a.Parts + (b.Parts - a.Parts) * t);

    /// <summary>All four in one register.</summary>
    internal readonly Vector4 Parts => Unsafe.BitCast<Color, Vector4>(this);

    /// <summary>
    /// Reinterprets the bits, as Parts does: Color must stay exactly four floats in the order R, G,
    /// B, A.
    /// </summary>
    internal static Color Of(Vector4 parts) => Unsafe.BitCast<Vector4, Color>(parts);

    /// <summary>Reads "#rgb", "#rrggbb" or "#rrggbbaa", with or without the sharp sign.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        if (text.Length > 0 && text[0] == '#') text = text[1..];
        // Callers get white along with false when the text cannot be read.
        color = White;
        if (text.Length is not (3 or 6 or 8) || !uint.TryParse(text, System.Globalization.NumberStyles.HexNumber, null, out uint v)) return false;
        // Doubles each digit: F80 becomes FF8800, as 0xF00 * 0x1100 is 0xFF0000 and 0x80 * 0x110
        // is 0x8800.
        if (text.Length == 3) v = (v & 0xF00) * 0x1100 | (v & 0xF0) * 0x110 | (v & 0xF) * 0x11;
        // Without alpha digits the colour is opaque: FF8800 becomes FF8800FF.
        if (text.Length != 8) v = v << 8 | 0xFF;
        color = new((v >> 24) / 255f, (v >> 16 & 255) / 255f, (v >> 8 & 255) / 255f, (v & 255) / 255f);
        return true;
    }
}

/// <summary>An axis-parallel rectangle, origin bottom left.</summary>
public record struct Rect(float X, float Y, float Width, float Height)
{
    public readonly float XMax => X + Width;
    public readonly float YMax => Y + Height;
    public readonly Vector2 Center => new(X + Width / 2, Y + Height / 2);
    public readonly Vector2 Size => new(Width, Height);
    /// <summary>
    /// Left and bottom edges belong to the rectangle, right and top do not, so a point on a shared
    /// edge falls into just one neighbour.
    /// </summary>
    public readonly bool Contains(Vector2 p) => p.X >= X && p.X < XMax && p.Y >= Y && p.Y < YMax;
    /// <summary>
    /// Rectangles that merely touch do not overlap.
    /// </summary>
    public readonly bool Overlaps(Rect o) => o.X < XMax && o.XMax > X && o.Y < YMax && o.YMax > Y;
}
