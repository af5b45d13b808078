/*
 * Turns what the game shows and knows into JSON or plain text for scripts to print and compare.
 * See chooses a subject by its words and yields a node, ValueAt follows a dotted path into that
 * node, and Compare, Expect and Tell rest on the text it returns. Print and Tell put their result
 * into answer before they yield, so it is there once their step is seen. The lookups by name serve
 * the other commands too.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Player
{
    static readonly JsonSerializerOptions plain = new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>"ShopUI/closeButton": a path from an object of that name; failing that, each word anywhere below the one before, or just the last.</summary>
    internal static SceneObject? Find(string path)
    {
        int slash = path.IndexOf('/');
        if (slash < 0) return Scenes.Find(path);
        if (Scenes.Find(path[..slash]) is not { } root) return null;
        // For "A/B/C" this seeks B below A, then C below that B. Once a name is missing the result
        // stays null for the rest. The exact path is still preferred to it, and the last name
        // alone comes after both.
        SceneObject? stepByStep = path.Split('/').Skip(1).Aggregate((SceneObject?)root, (above, name) => above?.Child(name));
        return root.At(path[(slash + 1)..]) ?? stepByStep ?? root.Child(path[(path.LastIndexOf('/') + 1)..]);
    }

    /// <summary>
    /// An object that exists but is inactive, itself or through a parent, counts as closed.
    /// </summary>
    internal static bool IsOpen(string window) => Scenes.Find(window) is { ActiveInHierarchy: true };

    /// <summary>Names of the windows in view, the lowest first.</summary>
    internal static IEnumerable<string> Windows() =>
        from canvas in Scenes.FindComponents<Canvas>()
        where canvas.RootCanvas == canvas && canvas.Get<Ravok.Game.UIBase>() is not null
        orderby canvas.SortingLayerId, canvas.SortingOrder
        select canvas.Name;

    /// <summary>
    /// A label scaled to zero in width or height is enabled yet invisible, so it is left out. Tags
    /// are removed: "&lt;b&gt;5&lt;/b&gt;" reads "5".
    /// </summary>
    internal static IEnumerable<string> ShownTexts() =>
        from label in Scenes.FindComponents<Label>()
        where label.ActiveAndEnabled && label.Transform.WorldScale is { X: not 0, Y: not 0 }
        select Markup().Replace(label.Text, "");

    /// <summary>
    /// The words must match in number as well as in content, and whatever matches no case goes to
    /// SeeMarked. The log counts errors and worse, while its lines begin at warnings and keep the
    /// last 50. Memory is shifted by 20 bits, from bytes to mebibytes: 52428800 becomes 50.
    /// </summary>
    JsonNode See(string[] what) => what switch
    {
        ["windows"] => new JsonArray([.. Windows().Select(w => JsonValue.Create(w))]),
        ["texts"] => new JsonArray([.. ShownTexts().Where(t => t.Length > 0).Select(t => JsonValue.Create(t))]),
        ["log"] => new JsonObject
        {
            ["errors"] = log.Entries.Count(e => e.Type >= LogType.Error),
            ["lines"] = new JsonArray([.. log.Entries.Where(e => e.Type >= LogType.Warning).TakeLast(50).Select(e => JsonValue.Create($"{e.Type}: {e.Text}"))]),
        },
        ["memory"] => new JsonObject { ["managed"] = GC.GetTotalMemory(forceFullCollection: true) >> 20, ["process"] = Environment.WorkingSet >> 20 },
        ["player"] => GameDoor.Player(),
        ["village"] => GameDoor.Village(),
        ["cell", var x, var y] => GameDoor.Cell(Whole(x), Whole(y)),
        _ => SeeMarked(string.Join(' ', what)),
    };

    IEnumerable<string> Print(string[] what)
    {
        answer = See(what).ToJsonString(plain);
        yield return "told";
    }

    /// <summary>
    /// "player.gold >= 100", "log.errors == 0", "cell.4.7.id == 100101", "windows.0 == ShopUI". Hurried seconds can pass before the server
    /// has answered, so an answer on its way is waited for.
    /// </summary>
    IEnumerable<string> Expect(string path, string sign, string expected)
    {
        // The value is read afresh before each step, so the loop ends as soon as the comparison
        // holds.
        for (float end = Clock.RealTime + Patience; Compare(path, sign, expected) is (false, var value);)
        {
            // With no answer outstanding a false comparison fails at once. Otherwise it may wait
            // for Patience, measured in real seconds.
            if (!GameNetMgr.AwaitsServer || Clock.RealTime > end) throw new LineFailed($"{path} is {value}");
            yield return "wait";
        }

        yield return "holds";
    }

    /// <summary>The values at some paths, in one line.</summary>
    IEnumerable<string> Tell(string[] paths)
    {
        answer = string.Join(' ', paths.Select(ValueAt));
        yield return "told";
    }

    /// <summary>
    /// A cell takes three words and other subjects one: "cell.4.7.id" sees cell 4 7 and then reads
    /// id. Min keeps a path as short as "cell.4" within its bounds. In a list a step is an index or
    /// "count". A missing step turns the value to null, and it stays null to the end.
    /// </summary>
    string ValueAt(string path)
    {
        string[] steps = path.Split('.');
        int used = steps[0] == "cell" ? 3 : 1;
        JsonNode? found = See(steps[..Math.Min(used, steps.Length)]);
        foreach (string step in steps.Skip(used))
            found = found switch
            {
                JsonArray list => step == "count" ? list.Count : int.TryParse(step, out int index) && index < list.Count ? list[index] : null,
                JsonObject record => record[step],
                _ => null,
            };
        // Strings lose their quotes, so that a window's name can be compared as it is written in
        // the script. What is missing reads "nothing", which a script can expect as well.
        return found is JsonValue v && v.GetValueKind() == JsonValueKind.String ? v.GetValue<string>() : found?.ToJsonString(plain) ?? "nothing";
    }

    (bool Holds, string Value) Compare(string path, string sign, string expected)
    {
        string value = ValueAt(path);
        // Numbers are compared as numbers only if both sides are: 100 is then above 99, though as
        // text it would come before it. Anything else is compared by character codes, so case
        // matters.
        int order = double.TryParse(value, CultureInfo.InvariantCulture, out double a) && double.TryParse(expected, CultureInfo.InvariantCulture, out double b)
            ? a.CompareTo(b) : string.CompareOrdinal(value, expected);
        return (sign switch
        {
            "==" => order == 0,
            "!=" => order != 0,
            "<" => order < 0,
            "<=" => order <= 0,
            ">" => order > 0,
            ">=" => order >= 0,
            _ => throw new LineFailed($"\"{sign}\" compares nothing"),
        }, value);
    }

    /// <summary>
    /// Matches from a &lt; to the next &gt;, so "&lt;color=red&gt;3&lt;/color&gt;" loses two tags
    /// and keeps the 3. A &lt; that is never closed stays.
    /// </summary>
    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Markup();
}
