/*
 * Turns the text of an attribute into a boxed value of a requested type. TryRead picks a reader by
 * that type, and the private readers share one convention: null means the text can't be read,
 * which TryRead reports as false. Vectors and curve keys go through Floats, while ranges and the
 * times of ramps go through Float. Nothing is kept between calls, and numbers are read with the
 * invariant culture, so a file means the same on every machine.
 */
using System.Globalization;
using System.Numerics;

namespace Ravok.Engine;

/// <summary>
/// Reads the plain values of template files: numbers, vectors ("1 2"), colours ("#ff8800"), enum members, curves ("0:0 0.5:1 1:0") and ranges ("0.2..0.5").
/// </summary>
public static class ValueText
{
    public static bool TryRead(Type type, string text, out object? value)
    {
        // The tests below compare exact types, so a float? must first become float.
        type = Nullable.GetUnderlyingType(type) ?? type;
        value = null;
        // Spaces become commas, the separator Enum.TryParse expects, so "Left Top" combines two
        // flags.
        if (type == typeof(string)) value = text;
        else if (type.IsEnum) return Enum.TryParse(type, text.Replace(' ', ','), true, out value);
        else if (type == typeof(bool)) value = bool.TryParse(text, out bool b) ? b : null;
        else if (type == typeof(Color)) value = ReadColor(text);
        else if (type == typeof(ParticleValue)) value = ReadRange(text);
        else if (type == typeof(Curve)) value = ReadCurve(text);
        else if (type == typeof(ColorRamp)) value = ReadRamp(text);
        else if (type.IsPrimitive) value = ReadNumber(type, text);
        else if (Floats(text) is { } n) value = Pack(type, n);
        return value is not null;
    }

    static object? ReadNumber(Type type, string text)
    {
        try
        {
            // Text that doesn't fit the type fails here instead of being rounded or cut: "1.5" for
            // an int, "300" for a byte.
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            return null;
        }
    }

    /// <summary>
    /// A single number fills all components of a vector, and two numbers for a Vector3 leave Z at
    /// 0. Any other type or count gives null.
    /// </summary>
    static object? Pack(Type type, float[] n) => (type.Name, n.Length) switch
    {
        (nameof(Vector2), 1) => new Vector2(n[0]),
        (nameof(Vector2), 2) => new Vector2(n[0], n[1]),
        (nameof(Vector3), 1) => new Vector3(n[0]),
        (nameof(Vector3), 2) => new Vector3(n[0], n[1], 0),
        (nameof(Vector3), 3) => new Vector3(n[0], n[1], n[2]),
        (nameof(Vector4), 1) => new Vector4(n[0]),
        (nameof(Vector4), 4) => new Vector4(n[0], n[1], n[2], n[3]),
        (nameof(Rect), 4) => new Rect(n[0], n[1], n[2], n[3]),
        _ => null,
    };

    static object? ReadColor(string text)
    {
        Color? named = text.ToLowerInvariant() switch
        {
            "white" => Color.White,
            "black" => Color.Black,
            "clear" => Color.Clear,
            "red" => Color.Red,
            "green" => Color.Green,
            "yellow" => Color.Yellow,
            _ => null,
        };
        return named ?? (Color.TryParse(text, out Color parsed) ? parsed : null);
    }

    /// <summary>Stops of time and colour: "0:#ffffff 1:#ffaa0000".</summary>
    static object? ReadRamp(string text)
    {
        (float?, object?)[] stops = [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(s => s.Split(':')).Select(s => (Float(s[0]), ReadColor(s[^1])))];
        // One unreadable time or colour rejects the whole ramp.
        return stops.Length > 0 && stops.All(s => s is (not null, not null)) ? new ColorRamp([.. stops.Select(s => (s.Item1!.Value, (Color)s.Item2!))]) : null;
    }

    static object? ReadRange(string text)
    {
        if (text.Contains(':')) return ReadCurve(text) is Curve curve ? new ParticleValue(0, 1, curve, curve) : null;
        string[] ends = text.Split("..");
        // A lone "3" is both first and last end, giving 3 to 3. The length check rejects
        // "1..2..3", whose middle would otherwise be dropped unnoticed.
        return Float(ends[0]) is { } min && Float(ends[^1]) is { } max && ends.Length <= 2 ? new ParticleValue(min, max) : null;
    }

    /// <summary>Keys of time and value; the tangents follow the neighbours unless they are written as the third and fourth number.</summary>
    static object? ReadCurve(string text)
    {
        float[]?[] keys = [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(k => Floats(k.Replace(':', ' ')))];
        if (keys.Length == 0 || keys.Any(k => k is null || k.Length is < 2 or > 4)) return null;
        return new Curve([.. keys.Select((k, i) =>
        {
            float[] before = keys[Math.Max(0, i - 1)]!, after = keys[Math.Min(keys.Length - 1, i + 1)]!;
            // For "0:0 0.5:1 1:0" the slopes are 2, 0 and -2. The first and last key stand in for
            // their missing neighbour; a lone key, or times that don't rise, gives 0 instead of a
            // division by zero.
            float slope = after[0] > before[0] ? (after[1] - before[1]) / (after[0] - before[0]) : 0;
            // A third number alone serves as both tangents.
            return new CurveKey(k![0], k[1], k.Length > 2 ? k[2] : slope, k.Length > 3 ? k[3] : k.Length > 2 ? k[2] : slope);
        })]);
    }

    /// <summary>Up to four numbers.</summary>
    static float[]? Floats(ReadOnlySpan<char> text)
    {
        Span<float> numbers = stackalloc float[4];
        int count = 0;
        foreach (Range part in text.SplitAny(' ', ','))
        {
            if (text[part].IsEmpty) continue;
            // The count is tested first, so a fifth number returns null before it could index past
            // the buffer.
            if (count == numbers.Length || !float.TryParse(text[part], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[count++])) return null;
        }
        return count == 0 ? null : numbers[..count].ToArray();
    }

    static float? Float(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float f) ? f : null;
}
