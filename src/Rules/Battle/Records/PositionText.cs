using System.Globalization;
using System.Numerics;

namespace Ravok.Rules;

/// <summary>Places of the battle as reports hold them: seven digits and a point, in every country.</summary>
public static class PositionText
{
    public static Data.Position Write(Vector2 place) => new() { X = Write(place.X), Y = Write(place.Y) };

    /// <summary>Null when the text is no place.</summary>
    public static Vector2? Read(Data.Position? text) => Read(text?.X) is { } x && Read(text?.Y) is { } y ? new Vector2(x, y) : null;

    static string Write(float number) => number.ToString("G7", CultureInfo.InvariantCulture);

    static float? Read(string? text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number) ? number : null;
}
