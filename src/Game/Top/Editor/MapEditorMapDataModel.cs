using System.Globalization;
using System.Text.Json;

namespace Ravok.Game;

/// <summary>The map that is being edited, and the brushes for it. It brings to life the little of the game that the editor needs.</summary>
public sealed partial class MapEditorMapDataModel : Component
{
    /// <summary>Objects are numbered by their cells, a hundred to a column.</summary>
    public const int LongestSide = 100;

    const int NewMapSide = 20;

    static readonly int[] grounds = [620501, 620502];
    static readonly int[] forests = [620401, 620402, 620403, 620404, 620405, 620207, 620208];
    static readonly int[] clouds = [620301, .. Enumerable.Range(620101, 14), .. Enumerable.Range(620201, 6)];

    public static MapEditorMapDataModel instance = null!;

    /// <summary>The same records that the board's cells carry.</summary>
    public static MapGridGameData[,] MapGridDatas = new MapGridGameData[0, 0];

    /// <summary>The size that the next save writes.</summary>
    public static int MapWidth, MapHeight;

    [Authored] public MapEditorSceneLoader sceneLoader = null!;

    public readonly Dictionary<EditorGridEnum, GridOperationClass> tileMapDic = [];
    public EntityDataMap entityDataDict = [];

    static MapEditorMapDataModel() => StaticState.OnReset(() =>
    {
        instance = null!;
        MapGridDatas = new MapGridGameData[0, 0];
        MapWidth = MapHeight = 0;
    });

    public static string GetTableDataHandle(string tableName) =>
        ResMgr.Load<TextAsset>(tableName)?.Text ?? throw new FileNotFoundException($"The table {tableName} is missing from the game's assets.");

    public static string GetMapFileName(EditorModeEnum mode, int level) => mode switch
    {
        EditorModeEnum.大本营 => "Base_Camp",
        EditorModeEnum.防守 => "Defensive_Camp",
        EditorModeEnum.普通关卡 or EditorModeEnum.PVE关卡 => level.ToString(CultureInfo.InvariantCulture),
        _ => "",
    };

    /// <summary>The name with its folder: two kinds of chapter share their numbers.</summary>
    public static string GetMapPath(EditorModeEnum mode, int level) => mode switch
    {
        EditorModeEnum.普通关卡 => "NormolChapter/",
        EditorModeEnum.PVE关卡 => "PVEChapter/",
        _ => "",
    } + GetMapFileName(mode, level);

    /// <summary>The highest number of an object in the village's layout.</summary>
    public static int GetOldMaxMapGridRawDataOd() =>
        MapDataAnalyzeHelper.Find(GetMapFileName(EditorModeEnum.大本营, 0))?.dataList.Where(cell => cell.HasEntity).Max(cell => (int?)cell.od) ?? 0;

    public void SetSize(int width, int height) => (MapWidth, MapHeight) = (width, height);

    /// <summary>Begins to build the map; one that does not exist yet is all water. Answers whether it existed.</summary>
    /// <exception cref="JsonException">It is no whole layout.</exception>
    public bool LoadMapData(EditorModeEnum mode, int level)
    {
        MapRawData? saved = MapDataAnalyzeHelper.Find(GetMapPath(mode, level));
        MapRawData map = saved ?? NewMap(mode);
        var board = from x in Enumerable.Range(0, map.width) from y in Enumerable.Range(0, map.height) select (x, y);
        // A merge can take the size from one draft and the cells from another.
        if (!board.ToHashSet().SetEquals(map.dataList.Select(cell => (cell.x, cell.y))))
            throw new JsonException($"the cells do not fill {map.width} × {map.height}");
        (MapWidth, MapHeight, MapGridDatas, entityDataDict) = MapDataAnalyzeHelper.Analyze(map, forEditor: true);
        sceneLoader.StartLoad(MapGridDatas, entityDataDict, null, null, autoBind: true);
        return saved is not null;
    }

    public void Clear() => sceneLoader.Clear();

    /// <summary>How many cells have land.</summary>
    public int RefreshGridCount() => MapGridDatas.Cast<MapGridGameData>().Count(cell => cell.Land is { Id: > 0 });

    /// <summary>Shows these layers and no others.</summary>
    public void ShowTileMapList(List<EditorGridEnum> layers)
    {
        foreach (EditorGridEnum layer in tileMapDic.Keys) ShowTileMapList(layer, layers.Contains(layer));
    }

    public void ShowTileMapList(EditorGridEnum layer, bool show) => tileMapDic.GetValueOrDefault(layer)?.tileMap.Object.Active = show;

    protected override void OnCreated()
    {
        instance = this;
        GameConfig.Initialize();
        TableDataMgr.Event_OnLoadOneTableData += GetTableDataHandle;
        TextTableMgr.Event_OnLoadOneTableData += GetTableDataHandle;
        ResMgr.Initialize();
        TableDataMgr.LoadAllTableData();
        L10Mgr.Initialize();
        SettingModel.InitializeLocalData();
        TextId.Bind = static (target, id) => TextExpansion.Bind(target, id);
        GameMgr.SwitchGameState(GameState.MapEditor);

        GameTileMapCollection layers = sceneLoader.tileMaps;
        AddPalette(EditorGridEnum.地面, layers.landTileMap, Rows(grounds));
        AddPalette(EditorGridEnum.物件, layers.entityTileMap, TableDataMgr.GetAllMapObjectTableData().Where(row => !IsCreature(row) || row.putIn));
        AddPalette(EditorGridEnum.森林, layers.forestTileMap, Rows(forests));
        AddPalette(EditorGridEnum.云, layers.cloundTileMap, Rows(clouds));
        sceneLoader.Initialize();

        static IEnumerable<MapObjectTableData> Rows(int[] ids) => ids.Select(TableDataMgr.GetSingleMapObjectTableData).OfType<MapObjectTableData>();
    }

    internal static bool IsCreature(MapObjectTableData row) => row is { detachGrid: true, group: (int)MapobjectGroupEnum.Monster };

    void AddPalette(EditorGridEnum layer, TileMap? tileMap, IEnumerable<MapObjectTableData> brushes)
    {
        if (tileMap is not null) tileMapDic[layer] = new(tileMap, [.. brushes], layer);
    }

    static MapRawData NewMap(EditorModeEnum mode) => Layout(mode, NewMapSide, NewMapSide, (x, y) => new() { x = x, y = y });

    static MapRawData Layout(EditorModeEnum mode, int width, int height, Func<int, int, MapGridRawData> cell) => new()
    {
        width = width,
        height = height,
        dataList = [.. from x in Enumerable.Range(0, width) from y in Enumerable.Range(0, height) select cell(x, y)],
        decList = [],
        stList = [],
        entranceList = [],
        defensiveList = mode == EditorModeEnum.大本营 ? null : [],
    };
}
