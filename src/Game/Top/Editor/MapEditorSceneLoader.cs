/*
 * Builds the editor's board from a layout and changes it cell by cell. Initialize gives each
 * unlock group a colour, and BindToMapMgr then dresses the loaded board with group numbers,
 * terrain pictures and tower monsters. Afterwards GridOperationClass calls the Editor methods for
 * strokes. Land, entities, forests and clouds are added only where their layer is empty, so a cell
 * must be erased before it can take another object of that layer.
 */
namespace Ravok.Game;

/// <summary>The editor's board. Nothing lives on it; forests bear the number of the block that they belong to.</summary>
public sealed class MapEditorSceneLoader : SceneLoaderBase
{
    /// <summary>Blocks that follow each other get hues far apart.</summary>
    const float HueStep = 0.372f, Saturation = 0.4f, Dimmed = 0.5f;

    const string SpriteLabelName = "SpriteLabel(Clone)";

    public readonly Dictionary<int, Color> wastelandColorDict = [];

    public override GameState CurrentState => GameState.MapEditor;
    /// <summary>
    /// This is the size that the next save writes; after SetSize it can differ from the dimensions
    /// of mapGrids.
    /// </summary>
    public override int Width => MapEditorMapDataModel.MapWidth;
    public override int Height => MapEditorMapDataModel.MapHeight;

    public override void Initialize()
    {
        base.Initialize();
        SetColor();
    }

    /// <summary>Unlike the game's boards it keeps the layout's own ground, so that saving changes nothing.</summary>
    public override MapObject LoadLand(MapGridGameData cell) => AddLand(cell.Point.x, cell.Point.y, cell.Land!.Id);

    public override void BindToMapMgr()
    {
        MapMgr.currentSceneMapLoad = this;
        Transform.LocalPosition = BindPosition;
        foreach (MapGrid grid in mapGrids!)
        {
            if (grid.Forest is { } forest) ShowGroup(forest);
            if (grid.Entity is not { } entity) continue;
            ShowTerrain(entity);
            // Only a monster that the table knows is handed to the UI.
            if (entity.Data.IsSentryTower && TableDataMgr.TryGetSingleMonsterTableData(entity.Data.towerMonsterId, out _))
                OperationTerrainEditorUI.Instance.SetSentryTowerMonster(entity.Data.towerMonsterId, entity);
        }

        // Group 0 matches no numbered forest, so all numbers start out dimmed.
        RefreshForestGroup(0);
        foreach (Transform standing in tileMaps.entityTileMap!.Transform.Children) standing.Object.Child(SpriteLabelName)?.Active = false;
    }

    public void EditorAddLand(int x, int y, int id)
    {
        // A cell that has land keeps it, whatever the id, and its shore is not shaped again.
        if (mapGrids![x, y].Land is not null) return;
        AddLand(x, y, id);
        ShapeShore(new(x, y));
    }

    public void EditorRemoveLand(int x, int y)
    {
        if (mapGrids![x, y].Land is null) return;
        RemoveLand(x, y);
        ShapeShore(new(x, y));
    }

    public void EditorAddEntity(int x, int y, int id)
    {
        if (mapGrids![x, y].Entity is null) ShowTerrain(AddEntity(x, y, id));
    }

    public void EditorRemoveEntity(int x, int y)
    {
        if (mapGrids![x, y].Entity is not { } entity) return;
        // The monster is taken off while the tower still stands, because the call needs the
        // entity.
        if (entity.Data.IsSentryTower) OperationTerrainEditorUI.Instance.SetSentryTowerMonster(0, entity);
        RemoveEntity(x, y);
    }

    /// <summary>Answers how many cells the group has now.</summary>
    public int EditorAddForest(int x, int y, int id, int group)
    {
        // A cell that already has a forest keeps it and its group; the answer still counts the
        // group asked for.
        if (mapGrids![x, y].Forest is null)
        {
            MapObject forest = AddForest(x, y, id);
            forest.Data.gridGroupId = group;
            ShowGroup(forest);
        }

        return RefreshForestGroup(group).Count;
    }

    public void EditorRemoveForest(int x, int y)
    {
        if (mapGrids![x, y].Forest is not { } forest) return;
        // Label and group are cleared before the forest leaves the cell; only then is what it
        // covered shown again.
        forest.HideEditorGroupLabel();
        forest.Data.gridGroupId = 0;
        RemoveForest(x, y);
        ShowAllLayers(mapGrids[x, y]);
    }

    public void EditorAddClound(int x, int y, int id)
    {
        if (mapGrids![x, y].Clound is null) AddClound(x, y, id);
    }

    public void EditorRemoveClound(int x, int y)
    {
        RemoveClound(x, y);
        ShowAllLayers(mapGrids![x, y]);
    }

    /// <summary>Lets one group's numbers stand out. Answers its cells' count and the forest on the last of them.</summary>
    public (int Count, MapObject? Forest) RefreshForestGroup(int group)
    {
        (int count, MapObject? last) = (0, null);
        // Before a map is loaded there are no grids, and the answer is 0 and null. The array runs
        // through y within x, so the last forest is the one at the highest x, then the highest y.
        foreach (MapGrid grid in mapGrids ?? new MapGrid[0, 0])
        {
            // Group 0 means no group: such forests are neither faded nor counted.
            if (grid.Forest is not { Data.gridGroupId: not 0 and var own } forest) continue;
            forest.FadeEditorGroupLabel(own == group ? 1 : Dimmed);
            if (own == group) (count, last) = (count + 1, forest);
        }

        return (count, last);
    }

    void SetColor()
    {
        IEnumerable<int> village = TableDataMgr.GetAllMapUnlockTableData().Select(row => row.id);
        // Union gives an id found in both tables one colour. The count is read before the entry is
        // added, so the hues run 0, 0.372, 0.744, then 1.116 wrapped to 0.116.
        foreach (int group in village.Union(TableDataMgr.GetAllDefensiveUnlockTableData().Select(row => row.id)))
            wastelandColorDict[group] = Pastel(wastelandColorDict.Count * HueStep % 1);
    }

    static Color Pastel(float hue)
    {
        // Turns a hue from 0 to 1 into RGB at full brightness. For hue 0 the turns are 5, 3 and 1,
        // which give red 1, green 0.6 and blue 0.6.
        return new(Channel(5), Channel(3), Channel(1), Dimmed);

        float Channel(int sixths)
        {
            float turn = (sixths + hue * 6) % 6;
            return 1 - Saturation * Math.Clamp(MathF.Min(turn, 4 - turn), 0, 1);
        }
    }

    /// <summary>
    /// A group that neither table lists has no colour of its own and is shown in red.
    /// </summary>
    void ShowGroup(MapObject forest) =>
        forest.SetEditorGroupLabel(forest.Data.gridGroupId, wastelandColorDict.GetValueOrDefault(forest.Data.gridGroupId, Color.Red));

    static void ShowTerrain(MapObject entity)
    {
        if (entity.Data.BasicTableData?.terrainImage is { Length: > 0 } picture) entity.InitSpecialTerrain(picture);
    }

    /// <summary>The game hides what is covered; here the designer says which layers are seen.</summary>
    static void ShowAllLayers(MapGrid grid)
    {
        grid.Entity?.Object.Active = true;
        grid.Forest?.Object.Active = true;
    }

    /// <summary>
    /// Call it after the land has changed, since the neighbours' tiles are refreshed too. Cells
    /// over the edge are skipped: in a corner 4 of the 9 remain.
    /// </summary>
    void ShapeShore(Point cell)
    {
        foreach (Point near in cell.Surrounded8AndSelfList)
            if (tileMaps.landTileMap!.IsInBounds(near)) RefreshTheLandTile(mapGrids![near.x, near.y]);
    }
}
