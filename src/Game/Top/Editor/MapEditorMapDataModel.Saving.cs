using System.Text.Json;

namespace Ravok.Game;

// From the board to its files.
public sealed partial class MapEditorMapDataModel
{
    /// <summary>Where the files go that are made from a layout for other servers and tools.</summary>
    public static string WorkFolder { get; set; } = "";

    /// <summary>What the last save has written.</summary>
    public MapRawData? saveEditor;

    static string gamePath => MapDataAnalyzeHelper.Folder ?? WorkFolder;
    static string loadpath => Path.Combine(WorkFolder, "datatable", "init_data");

    /// <param name="name">Of a chapter that is to lie beside the server's files instead of among the maps; else empty.</param>
    /// <exception cref="IOException">A file could not be written; the old ones are as they were.</exception>
    public void SaveEditor(EditorModeEnum mode, int level, string name)
    {
        string fileName = GetMapFileName(mode, level);
        if (fileName.Length == 0) return;
        bool village = mode == EditorModeEnum.大本营, named = name.Length > 0 && mode >= EditorModeEnum.普通关卡;
        string chapter = named ? name : fileName;
        string stem = mode switch
        {
            EditorModeEnum.大本营 => "camp",
            EditorModeEnum.防守 => "defensive_camp",
            EditorModeEnum.普通关卡 => "Normol_" + chapter,
            _ => "PVE_" + chapter,
        };

        saveEditor = ReadBoard(mode);
        Log.Info("查看格子列表的总长度" + saveEditor.dataList.Count);
        MapFiles.Replace(
            (Path.Combine(WorkFolder, "output", "MapEditor", "init_data", stem + "Line"), MapFiles.CellLines(saveEditor)),
            (Path.Combine(loadpath, stem + "_init_data"), village ? MapFiles.CampData(saveEditor) : MapFiles.FightData(saveEditor)),
            ((named ? Path.Combine(loadpath, name) : Path.Combine(gamePath, GetMapPath(mode, level))) + ".json", MapFiles.Layout(saveEditor)));
        File.Delete(Path.Combine(loadpath, stem));
        File.Delete(Path.Combine(loadpath, stem + "LS"));
    }

    /// <summary>Whether the next save would change the layout. Another program may have left something there that is none.</summary>
    public bool IsUnsaved(EditorModeEnum mode, int level)
    {
        try
        {
            return !MapFiles.Layout(ReadBoard(mode)).AsSpan().SequenceEqual(
                MapFiles.Layout(MapDataAnalyzeHelper.Find(GetMapPath(mode, level)) ?? NewMap(mode)));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            return true;
        }
    }

    /// <summary>Beyond the board that was loaded there is water. What would reach over the edge is left out.</summary>
    MapRawData ReadBoard(EditorModeEnum mode)
    {
        MapGrid[,] board = sceneLoader.mapGrids!;
        List<SentryTowerClassData> sentries = [];
        MapRawData map = Layout(mode, MapWidth, MapHeight, (x, y) =>
        {
            MapGridRawData cell = new() { x = x, y = y };
            if (x >= board.GetLength(0) || y >= board.GetLength(1)) return cell;
            MapGrid grid = board[x, y];
            cell.land = grid.Land?.Data.Id ?? 0;
            // The game floods the ground below what stands in water by itself.
            if (cell.land == sceneLoader.ObjectID_Water) cell.land = sceneLoader.ObjectID_Land;
            MapObject? forest = FitsIn(grid.Forest) ? grid.Forest : null;
            cell.clound = grid.Clound?.Data.Id ?? 0;
            cell.lockId = (forest ?? grid.Clound)?.Data.gridGroupId ?? 0;
            if (forest?.StaticPos == grid.Data.Point) cell.forest = forest!.Data.Id;
            if (grid.Entity?.StaticPos != grid.Data.Point || !FitsIn(grid.Entity)) return cell;

            MapObjectGameData entity = grid.Entity!.Data;
            (cell.entity, cell.od) = (entity.Id, 1000 + LongestSide * x + y);
            if (entity is { IsSentryTower: true, towerMonsterId: not 0 }) sentries.Add(new() { x = x, y = y, monsterId = entity.towerMonsterId });
            return cell;
        });
        map.stList = sentries;
        return map;

        static bool FitsIn(MapObject? standing) =>
            standing is not null && standing.StaticPos.x + standing.Data.Area.x <= MapWidth && standing.StaticPos.y + standing.Data.Area.y <= MapHeight;
    }
}
