using System.Text.Json;

namespace Ravok.Rules;

/// <summary>A board as content/maps lays it out: the ground and everything that stands there before the player comes.</summary>
public sealed class MapRawData
{
    public int width;
    public int height;

    /// <summary>Every cell of the board, once.</summary>
    public List<MapGridRawData> dataList = [];

    /// <summary>Decorations; for the editor only, like the lists below.</summary>
    public List<DecorateClassData>? decList;

    /// <summary>Monsters on sentry towers.</summary>
    public List<SentryTowerClassData>? stList;

    public List<EntranceClassData>? entranceList;

    public List<DefensiveClassData>? defensiveList;

    /// <summary>Reads a layout; what it leaves out stays empty.</summary>
    /// <exception cref="JsonException">The text is no layout.</exception>
    public static MapRawData Read(string json)
    {
        MapRawData map = JsonSerializer.Deserialize(json, TableJson.Default.MapRawData) ?? throw new JsonException("A layout was expected");
        map.dataList ??= [];
        map.dataList.RemoveAll(cell => cell is null);
        return map;
    }
}
