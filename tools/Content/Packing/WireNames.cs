/*
 * Builds the bundle "wire" from two text tables, one of command names and one of status codes. The
 * words come by reflection from the compiled enums, while the .proto paths are only handed to the
 * bundle as its sources.
 */
using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;

namespace Ravok.Content;

/// <summary>What the log calls commands and response codes: the words of their names in the wire's schemas, a line "id|words" each.</summary>
static partial class WireNames
{
    public static Bundle Bundle(ContentFolder content) =>
        new("wire", [.. Schemas.Select(name => Path.Combine(content.Repository, "src/Wire/protos", name))], to =>
    {
        Add(to, "cmd_config", typeof(Cmd.AccessCmd).Assembly.GetTypes().Where(type => type.IsEnum && type.Namespace == nameof(Cmd)));
        Add(to, "responseCode_config", [typeof(Network.Status)]);
    });

    static string[] Schemas => ["cmd.proto", "network.proto"];

    static void Add(BundleWriter to, string name, IEnumerable<Type> enums)
    {
        StringBuilder lines = new();
        // An enum's members are its public static fields; the instance field that holds the value
        // is left out by the flags.
        foreach (FieldInfo member in enums.SelectMany(type => type.GetFields(BindingFlags.Public | BindingFlags.Static)))
            lines.Append(CultureInfo.InvariantCulture,
                $"{Convert.ToInt32(member.GetRawConstantValue(), CultureInfo.InvariantCulture)}|{WordStart().Replace(member.Name, " ")}\n");
        to.Add(new() { Name = name, Kind = AssetKind.Text, Files = [name + ".txt"] });
        to.File(name + ".txt", Encoding.UTF8.GetBytes(lines.ToString()));
    }

    /// <summary>
    /// Matches places, not characters, so nothing is lost: "HTTPServerError2" becomes "HTTP Server
    /// Error 2".
    /// </summary>
    [GeneratedRegex("(?<=[a-z])(?=[A-Z0-9])|(?<=[A-Z])(?=[A-Z][a-z])")]
    private static partial Regex WordStart();
}
