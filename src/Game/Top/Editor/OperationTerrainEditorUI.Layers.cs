/*
 * Chooses the layer that strokes edit, the layers that are seen and the brushes on offer.
 * CreateLayers wires the widgets and must run before the list is first filled. Choosing a layer
 * runs ValueChange, which sets the toggles, then SetInitTileData, which takes that layer's palette
 * and lists it; for forests it also fills the group list. The rows, the search and the chosen
 * brush all go through Brushes and choiceIndex, so the two must change together.
 */
namespace Ravok.Game;

// The layer that is edited, the layers that are seen, and the list of brushes.
public sealed partial class OperationTerrainEditorUI
{
    const float GroupJourney = 0.2f;

    /// <summary>Cells of the chosen group when it was chosen.</summary>
    public static int forestExitCount;

    [Authored] public Dropdown gridDropDown = null!, groupDropDown = null!, atlasDropDown = null!;
    [Authored] public Toggle showTerrainToggle = null!, showOjectToggle = null!, showForestToggle = null!, showColundToggle = null!;
    [Authored] public Button hideAPWrapContentButton = null!, searchButton = null!;
    [Authored] public InputField searchInputField = null!;
    [Authored] public SceneObject searchSceneObject = null!;
    [Authored] public APScrollView grassAPWrapContent = null!;

    readonly List<MapObjectTableData> searchTileList = [];
    GridOperationClass? currentOperation;
    EditorGridEnum currentEditorGridEnum = EditorGridEnum.云;
    List<int> groupChoceList = [];
    int choiceIndex, groupIndex = 101;

    /// <summary>
    /// An empty searchTileList stands for the layer's whole palette, which needs currentOperation
    /// to be set.
    /// </summary>
    List<MapObjectTableData> Brushes => searchTileList.Count > 0 ? searchTileList : currentOperation!.predefList;

    (EditorGridEnum Layer, Toggle Toggle)[] ShowToggles =>
    [
        (EditorGridEnum.地面, showTerrainToggle), (EditorGridEnum.物件, showOjectToggle),
        (EditorGridEnum.森林, showForestToggle), (EditorGridEnum.云, showColundToggle),
    ];

    /// <summary>
    /// An index outside the list, negative ones included, gives null.
    /// </summary>
    public MapObjectTableData? GetCurrentBrushIndex(int currentChoiceIndex) => Brushes.ElementAtOrDefault(currentChoiceIndex);

    void CreateLayers()
    {
        gridDropDown.SetOptions(Enum.GetNames<EditorGridEnum>().Select(name => Literal.Of(name)));
        gridDropDown.Changed += ValueChange;
        groupDropDown.Changed += GroupDropValueChange;
        atlasDropDown.Changed += AtlasValueChange;
        foreach ((EditorGridEnum layer, Toggle toggle) in ShowToggles) toggle.Changed += show => Model.ShowTileMapList(layer, show);
        searchButton.Clicked += OnSearchButtonClick;
        searchInputField.EditEnded += text =>
        {
            // The end of typing alone starts no search; Enter must be held at that moment.
            if (Input.IsHeld(Key.Enter)) OnSearchButtonClick();
        };
        hideAPWrapContentButton.Clicked += OnHideAPWrapContentButtonClick;
        // Assigned, not added, so a row has a single listener.
        grassAPWrapContent.Event_OnCreateScrollViewItem += item => item.Get<GrassEditorTile>()!.Event_ChoiceOneTitle = Event_ChoiceOneTitle;
        grassAPWrapContent.Event_OnRefreshScrollViewItem += (item, index) =>
        {
            GrassEditorTile tile = item.Get<GrassEditorTile>()!;
            tile.Data = Brushes[index];
            // A row can be filled again for another index, so its mark is set anew each time.
            tile.ChoiceThis(index == choiceIndex);
        };
    }

    void OnHideAPWrapContentButtonClick()
    {
        SceneObject list = grassAPWrapContent.Transform.Parent!.Object;
        list.Active = !list.Active;
    }

    static void AtlasValueChange(int index) => TerrainEditor.Instance.customAtlasSet.RefreshChildrenCustomTile(index);

    void RefreshatlasDropDown()
    {
        atlasDropDown.SetOptions(TerrainEditor.Instance.customAtlasSet.atlasFormationList.Select(formation => formation.atlasName));
        atlasDropDown.Value = 0;
        // Called outright, so that the first atlas is applied whether or not setting the value
        // raises Changed.
        AtlasValueChange(0);
    }

    /// <summary>A layer is seen with those below it.</summary>
    void ValueChange(int gridIndex)
    {
        currentEditorGridEnum = (EditorGridEnum)gridIndex;
        searchSceneObject.Active = currentEditorGridEnum == EditorGridEnum.物件;
        groupDropDown.Object.Active = currentEditorGridEnum == EditorGridEnum.森林;
        // Relies on the enum's values running from below: 森林 is 2, so 0, 1 and 2 are shown and 云,
        // 3, is hidden.
        ShowTileMap([.. Enum.GetValues<EditorGridEnum>().Where(layer => layer <= currentEditorGridEnum)]);
        SetInitTileData(currentEditorGridEnum);
    }

    void ShowTileMap(List<EditorGridEnum> layers)
    {
        foreach ((EditorGridEnum layer, Toggle toggle) in ShowToggles) toggle.IsOn = layers.Contains(layer);
        Model.ShowTileMapList(layers);
    }

    void SetInitTileData(EditorGridEnum layer)
    {
        // The old finds go first, or Brushes would still offer them on the new layer.
        searchTileList.Clear();
        searchInputField.Text = "";
        // AddPalette leaves out a layer that has no tile map.
        if (!Model.tileMapDic.TryGetValue(layer, out GridOperationClass? operation))
        {
            Log.Info("并未发现此TileMap");
            return;
        }

        currentOperation = operation;
        ListBrushes(operation.predefList.Count);
        if (layer == EditorGridEnum.森林) SetDropDown();
    }

    void SetDropDown()
    {
        // The village takes its groups from one unlock table, the other modes from the other. The
        // dropdown gets its options in the same order, so its index is also the index in
        // groupChoceList.
        groupChoceList = TerrainEditor.Instance.currentMode == EditorModeEnum.大本营
            ? [.. TableDataMgr.GetAllMapUnlockTableData().Select(row => row.id)]
            : [.. TableDataMgr.GetAllDefensiveUnlockTableData().Select(row => row.id)];
        groupDropDown.ClearOptions();
        groupDropDown.AddOptions(groupChoceList.Select(id => $"{id}"));
        GroupDropValueChange(0);
    }

    void GroupDropValueChange(int index)
    {
        groupIndex = groupChoceList[index];
        (forestExitCount, MapObject? forest) = Board.RefreshForestGroup(groupIndex);
        // The camera goes to the forest on the group's last cell; for a group without forests it
        // stays where it is.
        if (forest is not null) ScreenGestureTool.Instance.MoveCamera(forest.Transform.Position, GroupJourney);
    }

    void OnSearchButtonClick()
    {
        searchTileList.Clear();
        string text = searchInputField.Text;
        List<MapObjectTableData> all = currentOperation!.predefList;
        // Empty text lists the whole palette again. Otherwise part of an id or of a name is
        // enough: 2050 finds 620501. Letter case counts.
        if (text.Length == 0) Say(Literal.Of("输入了空字符串"));
        else searchTileList.AddRange(all.Where(row => $"{row.id}".Contains(text) || row.standbyName?.Contains(text) == true));
        ListBrushes(text.Length == 0 ? all.Count : searchTileList.Count);
    }

    /// <summary>From the top, with the first one chosen.</summary>
    void ListBrushes(int count)
    {
        // Reset before the rows are filled, since filling reads it to mark the chosen one. The
        // list is then emptied, moved to its top and filled with the new count.
        choiceIndex = 0;
        if (!grassAPWrapContent.IsInitailized) grassAPWrapContent.Initialize(forceRefresh: true);
        grassAPWrapContent.Refresh(0);
        grassAPWrapContent.Content.AnchoredPosition = default;
        grassAPWrapContent.Refresh(count, forceUpdateData: true);
    }

    void Event_ChoiceOneTitle(GrassEditorTile chosen)
    {
        choiceIndex = chosen.Index;
        // Repaints the rows in ItemList; a row that is filled later takes its mark from
        // choiceIndex.
        foreach (GrassEditorTile tile in grassAPWrapContent.ItemList.Cast<GrassEditorTile>()) tile.ChoiceThis(tile == chosen);
    }
}
