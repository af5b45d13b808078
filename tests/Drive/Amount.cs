using System.Globalization;
using System.Text.RegularExpressions;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

/// <summary>So much of a supply, creature or thing, as a picture and a number tell the player.</summary>
/// <param name="Least">"120K" may stand for a little less or more.</param>
readonly partial record struct Amount(int Id, long Least, long Most)
{
    /// <summary>By the names of their pictures, of which they have one among the letters of a text and one of its own.</summary>
    static readonly Dictionary<string, int> supplies = Enum.GetValues<Data.Variable>()
        .SelectMany(supply => new[] { string.Format(SpriteAtlasUtil.Supplies_Name, (int)supply), PictureIn(MixedTextUtil.GetMixTextString_Supplies(supply)) }
            .Distinct().Select(picture => (picture, (int)supply)))
        .ToDictionary();

    /// <summary>The only number on a widget and the only picture that goes with one, in a text or side by side; null when there are more.</summary>
    public static Amount? On(SceneObject widget)
    {
        string[] numbers = [.. widget.AllBelow<Label>(false).Where(label => label is { ActiveAndEnabled: true, Alpha: > 0 })
            .Select(label => label.Text).Where(text => Number().IsMatch(Plain(text)))];
        string[] pictures = [.. widget.AllBelow<Image>(false).Where(image => image.ActiveAndEnabled).Select(image => image.Sprite?.Name ?? "")
            .Concat(numbers.Select(PictureIn)).Where(picture => IdOf(picture) != 0)];
        return numbers is [var number] && pictures is [var picture] ? Read(picture, number) : null;
    }

    public static Amount? Read(string picture, string text)
    {
        if (IdOf(picture) is not (not 0 and var id) || Number().Match(Plain(text)) is not { Success: true } match) return null;
        string number = match.Groups[1].Value;
        decimal unit = match.Groups[2].Value switch { "K" => 1_000, "万" => 10_000, "M" => 1_000_000, "亿" => 100_000_000, "B" => 1_000_000_000, _ => 1 };
        decimal count = decimal.Parse(number, CultureInfo.InvariantCulture) * unit, rounded = unit == 1 ? 0 : number.Contains('.') ? unit / 10 : unit;
        return new(id, (long)(count - rounded), (long)(count + rounded));
    }

    public override string ToString() => $"{(Least == Most ? $"{Least}" : $"{Least} to {Most}")} {ComUtil.GetMapObjectInfo(Id).Name}";

    static string Plain(string text) => Markup().Replace(text, "").Trim();

    static string PictureIn(string text) => Inline().Match(text).Groups[1].Value;

    static int IdOf(string picture) =>
        supplies.TryGetValue(picture, out int supply) ? supply : int.TryParse(picture, NumberStyles.None, CultureInfo.InvariantCulture, out int id) ? id : 0;

    [GeneratedRegex("<sprite name=\"([^\"]*)\">")]
    private static partial Regex Inline();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Markup();

    [GeneratedRegex(@"^[x+]?(\d+(?:\.\d+)?)(K|M|B|万|亿)?$")]
    private static partial Regex Number();
}
