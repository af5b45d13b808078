using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Ravok.Game;

/// <summary>
/// The JSON form of the game's own records: keys are the member names as declared, every member is written, unknown keys are skipped,
/// missing ones leave the constructor's values, enumerations travel by name.
/// </summary>
public static class JsonHelper
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new JsonStringEnumConverter() },
    };

    public static string ToJson<T>(T value) => JsonSerializer.Serialize(value, options);

    /// <exception cref="JsonException">The text is not the JSON form of T.</exception>
    public static T? FromJson<T>(string json) => JsonSerializer.Deserialize<T>(json, options);
}
