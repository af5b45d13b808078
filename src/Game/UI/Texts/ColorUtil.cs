namespace Ravok.Game;

public static class ColorUtil
{
    /// <summary>Six or eight hexadecimal digits, with or without a sharp sign; black for anything else.</summary>
    public static Color ParseHexString(string hex)
    {
        if (hex.TrimStart('#').Length is 6 or 8 && Color.TryParse(hex, out Color color)) return color;
        Log.Error($"Input: {hex} is not valid hex color string");
        return Color.Black;
    }
}
