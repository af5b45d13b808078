using System.Globalization;
using System.Text.RegularExpressions;

namespace Ravok.Game;

public static partial class ColorUtil
{
    /// <summary>The first six or eight hexadecimal digits in a row; black when there are none.</summary>
    public static Color ParseHexString(string hex)
    {
        Match match = HexColor().Match(hex);
        if (match.Success) return new(Part(1), Part(2), Part(3), match.Groups[4].Success ? Part(4) : 1);
        Log.Error($"Input: {hex} is not valid hex color string");
        return Color.Black;

        float Part(int group) => int.Parse(match.Groups[group].ValueSpan, NumberStyles.HexNumber) / 255f;
    }

    [GeneratedRegex("#?([0-9a-fA-F]{2})([0-9a-fA-F]{2})([0-9a-fA-F]{2})([0-9a-fA-F]{2})?")]
    private static partial Regex HexColor();
}
