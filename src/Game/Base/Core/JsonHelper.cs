using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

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
        TypeInfoResolver = JsonTypeInfoResolver.Combine(StartJson.Default, new DefaultJsonTypeInfoResolver()),
    };

    public static string ToJson<T>(T value) => JsonSerializer.Serialize(value, options);

    /// <exception cref="JsonException">The text is not the JSON form of T.</exception>
    public static T? FromJson<T>(string json) => JsonSerializer.Deserialize<T>(json, options);
}

/// <summary>What every start reads, generated at build time: to look it up by reflection takes longer than to read it.</summary>
[JsonSourceGenerationOptions(IncludeFields = true, GenerationMode = JsonSourceGenerationMode.Metadata)]
[JsonSerializable(typeof(GameConfigData))]
[JsonSerializable(typeof(PlayerAccountData))]
[JsonSerializable(typeof(DebugAccountConfig))]
sealed partial class StartJson : JsonSerializerContext;
