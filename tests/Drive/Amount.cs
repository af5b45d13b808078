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

    /// <summary>What a widget names: each number with the picture in the same text, or else with the one that stands nearest above it in the tree.</summary>
    public static List<Amount> On(SceneObject widget)
    {
        List<Amount> named = [];
        foreach (Label label in widget.AllBelow<Label>(false))
            if (label is { ActiveAndEnabled: true, Alpha: > 0 } && Number().IsMatch(Plain(label.Text))
                && Read(PictureIn(label.Text) is { Length: > 0 } inline ? inline : PictureBeside(label, widget), label.Text) is { } amount)
                named.Add(amount);
        return named;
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

    /// <summary>Empty when there are several, so that nobody could tell.</summary>
    static string PictureBeside(Label label, SceneObject widget)
    {
        for (Transform at = label.Transform; at.Object != widget; at = at.Parent!)
        {
            string[] pictures = [.. at.Parent!.Children.Where(sibling => sibling.Object.ActiveInHierarchy)
                .Select(sibling => sibling.Object.Get<Image>()?.Sprite?.Name ?? "").Where(picture => IdOf(picture) != 0)];
            if (pictures.Length > 0) return pictures is [var picture] ? picture : "";
        }

        return "";
    }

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
