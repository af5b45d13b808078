/*
 * Runs the editor's modes, drag keys, status texts and saving for the map on screen. InitData
 * starts a map in preview; from then on the toggles set flags in operationIndex, and their
 * handlers move one another so that copy and cut come with Editor and preview drops them all.
 * Update reads the keys each frame, refreshes the texts and ends in ShowMsg, which places the
 * highlight. The stroke handlers hooked up in OnStarted act on the mode, brushStyle and
 * addOrDelete kept here.
 */
using static Ravok.Game.CurrentOperationEnum;

namespace Ravok.Game;

/// <summary>The tools around an open map: its modes, what lies under the pointer, and saving.</summary>
public sealed partial class OperationTerrainEditorUI : Component
{
    const int LeftButton = 0, RightButton = 1, MiddleButton = 2;

    public static OperationTerrainEditorUI Instance = null!;

    [Authored] public Toggle IsEditorToggle = null!, PreviewSetToggle = null!, IsCopySetToggle = null!, IsCutSetToggle = null!;
    [Authored] public Button saveButton = null!;
    [Authored] public Dropdown fillModeDropDown = null!;

    /// <summary>The cell under the pointer, the map and the mode, the chosen group.</summary>
    [Authored] public Label desText = null!, uPText = null!, groupText = null!;

    /// <summary>What only editing needs.</summary>
    [Authored] public SceneObject noPreviewSceneObject = null!, R_USceneObject = null!;

    /// <summary>
    /// A set of flags: copying is Editor together with EditorCopy. IsOpen tests for one flag and
    /// ignores the others.
    /// </summary>
    public CurrentOperationEnum operationIndex = Preview;
    public BrushStyle brushStyle;

    /// <summary>Strokes paint; else they erase.</summary>
    bool addOrDelete = true;

    /// <summary>Cells with land.</summary>
    int addGridCount;

    static OperationTerrainEditorUI() => StaticState.OnReset(() =>
    {
        Instance = null!;
        forestExitCount = 0;
    });

    /// <summary>Drags move the map.</summary>
    public bool CanDrag { get; private set; }

    /// <summary>A press paints nothing.</summary>
    public bool CanDragDecorate { get; private set; }

    /// <summary>Drags show where the selection would go.</summary>
    public bool CanCopyObject { get; private set; }

    static MapEditorMapDataModel Model => MapEditorMapDataModel.instance;
    static MapEditorSceneLoader Board => Model.sceneLoader;
    static MapUtil Lines => MapUtil.Instance!;
    static bool IsOverWidget => FingerEditorMgr.ReturnIsTouchOnCanvas(isDragging: false);

    /// <summary>A board that is still being built can be neither edited nor saved.</summary>
    public static bool IsBoardWhole => Board is { loadingMap: false, mapGrids: not null };

    public bool IsOpen(CurrentOperationEnum operation) => operationIndex.HasFlag(operation);

    /// <summary>Every map is first looked at, with all its layers.</summary>
    public void InitData(GridOperationClass operation)
    {
        currentOperation = operation;
        // Must come while the towers still stand, so it runs here, and TerrainEditor clears the
        // model only after InitData.
        ForgetSentries();
        RefreshatlasDropDown();
        SetBrushStyle(BrushStyle.None, offered: true);
        IsEditorToggle.IsOn = IsCopySetToggle.IsOn = IsCutSetToggle.IsOn = false;
        PreviewSetToggle.IsOn = addOrDelete = true;
        CanDrag = false;
        gridDropDown.Value = (int)EditorGridEnum.云;
        // Called outright, so the layer is applied without relying on the dropdown to report a
        // change. PreviewStateEnter below is called for the same reason.
        ValueChange((int)EditorGridEnum.云);
        PreviewStateEnter(true);
        addGridCount = Model.RefreshGridCount();
    }

    protected override void OnCreated()
    {
        Instance = this;
        IsEditorToggle.Changed += OnIsEditorToggleClick;
        PreviewSetToggle.Changed += OnPreviewSetToggleClick;
        IsCopySetToggle.Changed += on => SwitchSelecting(EditorCopy, on, IsCutSetToggle);
        IsCutSetToggle.Changed += on => SwitchSelecting(EditorCut, on, IsCopySetToggle);
        fillModeDropDown.SetOptions([Literal.Of("画笔"), Literal.Of("框选填充")]);
        // The index follows the order of the options above: 0 is the freehand brush, 1 the box.
        fillModeDropDown.Changed += index => brushStyle = index == 0 ? BrushStyle.None : BrushStyle.BoxUp;
        saveButton.Clicked += OnSaveButtonClick;
        CreateLayers();
        CreateSeallockHelper();
    }

    protected override void OnStarted()
    {
        FingerEditorMgr.Instance.Event_Drag += Event_Drag;
        FingerEditorMgr.Instance.Event_FingerDown += Event_FingerDown;
    }

    protected override void Update()
    {
        // Cut and copy are tested before Editor, because Editor is set along with them and would
        // hide their texts.
        uPText.Text = TerrainEditor.Instance.desText + (IsOpen(EditorCut) ? Literal.Of("编辑模式(剪贴)")
            : IsOpen(EditorCopy) ? Literal.Of("编辑模式(复制)")
            : IsOpen(Editor) ? Literal.Of("编辑模式{0}", addGridCount)
            : Literal.Of("观察模式{0}", addGridCount));
        groupText.Text = currentEditorGridEnum != EditorGridEnum.森林 ? ""
            : Literal.Of("\n组:<color=#AC7CFF><size=25>{0}</size></color>\n", groupIndex)
                + Literal.Of("数量:<color=#FFFF00><size=25>{0}</size></color>", forestExitCount);
        if (IsOpen(Preview)) Lines.DisableDraw();
        else Lines.EnableDraw();

        CanDrag = Follow(Key.G, CanDrag);
        // Also over a panel: else the map would stay in the hand for good.
        if (Input.MouseWentUp(MiddleButton)) CanDrag = false;
        if (IsOpen(Editor))
        {
            CanDragDecorate = Follow(Key.F, CanDragDecorate);
            CanCopyObject = Follow(Key.H, CanCopyObject);
            // Over a panel an editing frame ends here: no map drag begins and the highlight stays
            // where it was.
            if (IsOverWidget) return;
        }

        // ReadBrushButtons also sets addOrDelete, so it is asked only while editing. A held brush
        // button keeps the middle button from starting a map drag.
        if (!(IsOpen(Editor) && ReadBrushButtons()) && Input.MouseWentDown(MiddleButton)) CanDrag = true;
        ShowMsg();

        // Only the release of the key ends the state; a key that is merely up leaves it alone. So
        // a drag begun with the middle button, with G untouched, lasts until that button goes up.
        static bool Follow(Key key, bool before) => Input.IsHeld(key) || (before && !Input.WentUp(key));
    }

    /// <summary>Answers whether one of the two is held.</summary>
    bool ReadBrushButtons()
    {
        if (!Input.MouseHeld(LeftButton) && !Input.MouseHeld(RightButton)) return false;
        // With both buttons held the left one wins, and the stroke paints.
        addOrDelete = Input.MouseHeld(LeftButton);
        return true;
    }

    void OnIsEditorToggleClick(bool on)
    {
        Switch(Editor, on);
        if (!on) IsCopySetToggle.IsOn = false;
        // Editor and preview are kept opposite. Cut is not named here because the preview handler
        // turns it off.
        PreviewSetToggle.IsOn = !on;
        if (on) SetBrushStyle(BrushStyle.None, offered: true);
    }

    void OnPreviewSetToggleClick(bool on)
    {
        if (on)
        {
            IsCopySetToggle.IsOn = IsEditorToggle.IsOn = IsCutSetToggle.IsOn = false;
            // Assigned whole rather than switched, so no editing flag survives, whatever the
            // toggles above have done.
            operationIndex = Preview;
            SetBrushStyle(BrushStyle.None, offered: false);
        }
        else
        {
            Switch(Preview, false);
            IsEditorToggle.IsOn = true;
        }

        PreviewStateEnter(on);
    }

    void SwitchSelecting(CurrentOperationEnum kind, bool on, Toggle otherKind)
    {
        Switch(kind, on);
        // An outline left from the previous mode would otherwise stay on the board.
        Lines.ClearLineList();
        if (on)
        {
            otherKind.IsOn = PreviewSetToggle.IsOn = false;
            IsEditorToggle.IsOn = true;
            // Must come last: the handlers for leaving the other kind and for entering Editor both
            // set the freehand brush and offer the dropdown again.
            SetBrushStyle(BrushStyle.BoxUp, offered: false);
        }
        else if (IsOpen(Editor))
        {
            // Back to freehand only if editing goes on; when preview ended the selecting, its own
            // handler sets the brush and hides the dropdown.
            SetBrushStyle(BrushStyle.None, offered: true);
        }
    }

    /// <summary>
    /// Touches one flag and keeps the rest: Editor with EditorCopy, less EditorCopy, leaves Editor.
    /// </summary>
    void Switch(CurrentOperationEnum operation, bool on) => operationIndex = on ? operationIndex | operation : operationIndex & ~operation;

    void SetBrushStyle(BrushStyle style, bool offered)
    {
        fillModeDropDown.Value = (int)(brushStyle = style);
        fillModeDropDown.Object.Active = offered;
    }

    void PreviewStateEnter(bool preview) => noPreviewSceneObject.Active = R_USceneObject.Active = !preview;

    void ShowMsg()
    {
        if (currentOperation is null) return;
        Point at = PointerCell;
        Highlight(at);
        // Checked before the cell data is read, since the arrays can be indexed only on a finished
        // board and within its bounds. The highlight above follows the pointer regardless.
        if (!IsBoardWhole || !currentOperation.tileMap.IsInBounds(at))
        {
            desText.Text = "";
            return;
        }

        MapGridGameData cell = MapEditorMapDataModel.MapGridDatas[at.x, at.y];
        string none = Literal.Of("没有");
        // A missing object and one with id 0 both read as none.
        desText.Text = Literal.Of("\n坐标: {0},{1}", at.x, at.y)
            + Literal.Of("\n草地: {0}", cell.Land is { Id: > 0 } land ? land.Id : none)
            + Literal.Of("\n物体: {0}", cell.Entity is { Id: > 0 } entity ? $"{entity.Id}:{entity.BasicTableData?.standbyName}" : none)
            + (cell.Forest is { Id: > 0 } forest ? Literal.Of("\n森林: {0} 所属组{1}", forest.Id, forest.gridGroupId) : Literal.Of("\n森林: {0}", none));
    }

    /// <summary>Outlines the cells that the brush would cover.</summary>
    void Highlight(Point cell)
    {
        Lines.tran!.Position = currentOperation!.tileMap.Coordinate2WorldPosition(cell, false);
        // Takes the brush's area only while painting and only if it has exactly two numbers;
        // otherwise one cell is marked.
        Lines.DrawGridHightLight(IsPainting && GetCurrentBrushIndex(choiceIndex) is { area: [_, _] area } ? area : [1, 1]);
    }

    void OnSaveButtonClick()
    {
        if (!IsBoardWhole) return;
        TerrainEditor screen = TerrainEditor.Instance;
        // Only failures of the disk or of access rights become a message; other exceptions pass on
        // to the caller.
        try
        {
            Model.SaveEditor(screen.currentMode, screen.editorLevel, screen.editorName);
            Say(Literal.Of("保存成功"));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error(e.Message);
            Say(Literal.Of("保存失败：{0}", e.Message));
        }
    }

    static void Say(string tip) => TerrainEditor.Instance.SetTipText(tip);
}
