using System.Numerics;
using System.Text.Json.Nodes;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Player
{
    static MapEditorSceneLoader EditedBoard => MapEditorMapDataModel.instance.sceneLoader;

    /// <summary>Opens a drop-down and takes its option with these words, or with this number.</summary>
    [Command("choose")]
    IEnumerable<string> Choose(string path, string option)
    {
        foreach (string moment in Click(path)) yield return moment;
        Dropdown list = Find(path)!.Get<Dropdown>()!;
        int index = list.Options.ToList().IndexOf(option) is >= 0 and var found ? found : Whole(option);
        SceneObject row = Find($"Dropdown List/Option {index}") ?? throw new LineFailed($"{path} has no option {option}");
        if (PointerRouter.PointOf(row) is null)
            ((WidgetRect)row.Transform.Parent!).AnchoredPosition = new(0, -row.Rect.AnchoredPosition.Y - 4 * row.Rect.Height);
        foreach (string moment in Click($"Dropdown List/Option {index}")) yield return moment;
    }

    /// <summary>Clicks into a field and types in place of what stood there.</summary>
    [Command("fill-in")]
    IEnumerable<string> FillIn(string path, string text)
    {
        foreach (string moment in Click(path)) yield return moment;
        Find(path)!.Get<InputField>()!.Text = "";
        foreach (string moment in Type(text)) yield return moment;
    }

    /// <summary>Keeps a key down until "hold-key None".</summary>
    [Command("hold-key")]
    void Hold(string name) => heldKey = Enum.Parse<Key>(name);

    [Command("open-map")]
    IEnumerable<string> OpenMap(int mode) => Choose("modeDropDown", $"{mode}").Concat(Click("loadMapButton"))
        .Concat(WaitUntil(() => EditedBoard is { loadingMap: false, mapGrids: not null }, Patience, "the map was not built"));

    /// <summary>Presses the left, right or middle button on a cell of the editor, and drags to another one if that is named.</summary>
    [Command("stroke")]
    IEnumerable<string> Stroke(string button, int x, int y, int toX = -1, int toY = -1)
    {
        TileMap land = EditedBoard.tileMaps.landTileMap!;
        Vector3 from = land.Coordinate2WorldPosition(x, y, true), to = toX < 0 ? from : land.Coordinate2WorldPosition(toX, toY, true);
        ScreenGestureTool.Instance.MoveCameraInstant((from + to) / 2 + new Vector3(0, 2, 0));
        (Vector2 start, Vector2 end) = (GameDoor.PointOf(from), GameDoor.PointOf(to));
        pointer = start;
        yield return "hover";
        buttons = 1 << Array.IndexOf(["left", "right", "middle"], button);
        const int Steps = 12;
        for (int i = 0; i <= Steps; i++)
        {
            pointer = Vector2.Lerp(start, end, i / (float)Steps);
            yield return "move";
        }

        foreach (string moment in LetGo()) yield return moment;
    }

    /// <summary>Throws away the drafts of the last run.</summary>
    [Command("forget-maps")]
    static void ForgetMaps()
    {
        string drafts = MapEditorMapDataModel.WorkFolder;
        if (drafts != MapDataAnalyzeHelper.Folder) throw new LineFailed("this editor works on the real layouts: start it with --maps");
        if (Directory.Exists(drafts)) Directory.Delete(drafts, recursive: true);
    }

    [Command("expect-unchanged")]
    static void ExpectUnchanged(string map)
    {
        if (File.ReadAllText(Path.Combine(MapDataAnalyzeHelper.Folder!, map + ".json")) != Assets.Load<TextAsset>(map)!.Text)
            throw new LineFailed($"{map} is not what came with the game");
    }

    /// <summary>Another program, such as a merge, puts others in place of these words of a layout.</summary>
    [Command("garble-map")]
    static void Garble(string map, string words, string others)
    {
        string file = Path.Combine(MapDataAnalyzeHelper.Folder!, map + ".json");
        File.WriteAllText(file, File.ReadAllText(file).Replace(words, others));
    }

    /// <summary>Saves without a pause from now on, for a kill to hit.</summary>
    [Command("keep-saving")]
    static void KeepSaving() => new Thread(() =>
    {
        while (true) MapEditorMapDataModel.instance.SaveEditor(TerrainEditor.Instance.currentMode, TerrainEditor.Instance.editorLevel, "");
    })
    { IsBackground = true }.Start();

    /// <summary>The selection, and the file of the open map with its cells by "X,Y".</summary>
    [Subject("editor")]
    static JsonNode Editor()
    {
        OperationTerrainEditorUI panel = OperationTerrainEditorUI.Instance;
        Rules.MapRawData saved = MapDataAnalyzeHelper.Find(
            MapEditorMapDataModel.GetMapPath(TerrainEditor.Instance.currentMode, TerrainEditor.Instance.editorLevel))!;
        JsonObject editor = new()
        {
            ["selection"] = $"{panel.startCopyPoint}{panel.endCopyPoint}",
            ["size"] = $"{saved.width}x{saved.height}",
            ["sentries"] = string.Join(';', (saved.stList ?? []).Select(tower => $"{tower.x},{tower.y}:{tower.monsterId}")),
        };
        foreach (Rules.MapGridRawData cell in saved.dataList)
            editor[$"{cell.x},{cell.y}"] = new JsonObject
            {
                ["land"] = cell.land,
                ["entity"] = cell.entity,
                ["forest"] = cell.forest,
                ["block"] = cell.lockId,
                ["cloud"] = cell.clound,
            };
        return editor;
    }
}
