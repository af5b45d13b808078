/*
 * Takes a map from the choosing of mode and level through loading and resizing to closing.
 * OnLoadMapButtonClick clears the screen with InitUI and goes on to Load, which fills the model,
 * shows the editing tools and fits the camera. Leaving and reloading first ask MayLeaveMap, which
 * holds back unsaved work until a second press. The size panel reports to Event_SetMapOver, where
 * setWidthAndHight tells a new size from a request to reload.
 */
using System.Text.Json;

namespace Ravok.Game;

/// <summary>The editor's screen: chooses a map, opens and closes it, and shows every message of the editor.</summary>
public sealed class TerrainEditor : Component
{
    const float TipRest = 1, TipFlight = 1.2f, TipHeight = 300;

    /// <summary>World units of water that the camera may show around the map: the panels cover some.</summary>
    const float Surroundings = 40;

    const float NearestView = 3, WidestView = 45;

    /// <summary>Seconds: a warning can be answered only after a double click would be over, and only while it is remembered.</summary>
    const float DoubleClickTime = 0.5f, AnswerTime = 5;

    public static TerrainEditor Instance = null!;

    [Authored] public Dropdown modeDropDown = null!;
    [Authored] public InputField inputFieldLevel = null!;
    [Authored] public Button loadMapButton = null!, setButton = null!, exitButton = null!, closeTipButton = null!;

    /// <summary>What is shown while no map is open.</summary>
    [Authored] public SceneObject L_U = null!;
    [Authored] public TerrainEditorSetUI terrainEditorSetUI = null!;
    [Authored] public OperationTerrainEditorUI operationTerrainEditorUI = null!;
    [Authored] public WidgetGroup tipImage = null!;
    [Authored] public Label tipText = null!;

    public EditorModeEnum currentMode;
    public int editorLevel;
    public string editorName = "", desText = "";

    /// <summary>The size panel has been opened and not yet confirmed.</summary>
    bool setWidthAndHight;
    Sequence? mySequence;

    /// <summary>When the designer was told that he would lose his work.</summary>
    float warnedAt = float.NegativeInfinity;

    static TerrainEditor() => StaticState.OnReset(() => Instance = null!);

    public CustomAtlasSet customAtlasSet => CustomAtlasSet.Instance!;

    static MapEditorMapDataModel Model => MapEditorMapDataModel.instance;

    bool IsChapter => currentMode is EditorModeEnum.普通关卡 or EditorModeEnum.PVE关卡;

    public void SetTipText(string str)
    {
        // A running tip is stopped first; its last step would otherwise hide the new message too
        // early.
        mySequence?.Kill();
        tipText.Text = str;
        tipImage.Object.Active = true;
        tipImage.Alpha = 1;
        WidgetRect banner = tipImage.Object.Rect;
        // The previous tip may have left the banner raised.
        banner.AnchoredPosition = default;
        // Rests for 1 second, then rises and fades at the same time for 1.2, so the banner is
        // hidden after 2.2 seconds.
        mySequence = Tweens.Sequence().AppendInterval(TipRest).Append(banner.AnchorPosYTo(TipHeight, TipFlight)).Join(tipImage.FadeTo(0, TipFlight))
            .AppendCallback(OnCloseTipButtonClick);
    }

    public string DesText() => currentMode switch
    {
        EditorModeEnum.大本营 => Literal.Of("当前正在编辑大本营{0}\n", inputFieldLevel.Text),
        EditorModeEnum.防守 => Literal.Of("当前正在防守{0}\n", inputFieldLevel.Text),
        EditorModeEnum.普通关卡 => Literal.Of("当前正在普通关卡{0}\n", inputFieldLevel.Text),
        EditorModeEnum.PVE关卡 => Literal.Of("当前正在PVE关卡{0}\n", inputFieldLevel.Text),
        _ => "",
    };

    protected override void OnCreated() => Instance = this;

    protected override void OnStarted()
    {
        modeDropDown.SetOptions(Enum.GetNames<EditorModeEnum>().Select(name => Literal.Of(name)));
        modeDropDown.Changed += valueChange;
        // Called outright so that the mode and the level field agree before the designer has
        // chosen anything.
        valueChange(0);
        loadMapButton.Clicked += OnLoadMapButtonClick;
        setButton.Clicked += OnSetButtonClick;
        exitButton.Clicked += OnExitButtonClick;
        closeTipButton.Clicked += OnCloseTipButtonClick;
        terrainEditorSetUI.Event_SetMapOver += Event_SetMapOver;
        ShowEditing(false);
        OnCloseTipButtonClick();
        customAtlasSet.LoadAllCanvasSpriteAtlas();
        // Gives the loop the same check that the exit button uses.
        Loop.MayClose = MayLeaveMap;
    }

    void valueChange(int mode)
    {
        // The option's index is taken as the enum's value, so the values must run from 0 without
        // gaps, in the order in which the names are listed.
        currentMode = (EditorModeEnum)mode;
        inputFieldLevel.Object.Active = IsChapter;
    }

    void OnLoadMapButtonClick()
    {
        InitUI();
        if (IsChapter && inputFieldLevel.Text.Length == 0) SetTipText(Literal.Of("关卡不能为空"));
        else if (IsChapter && !int.TryParse(inputFieldLevel.Text, out editorLevel)) SetTipText(Literal.Of("关卡只能为数字"));
        else Load();
    }

    void Load()
    {
        try
        {
            // A false answer is no failure: the map opens as a new one. The exceptions caught
            // below return before the editing tools are shown, so the choosing screen stays.
            if (!Model.LoadMapData(currentMode, editorLevel)) SetTipText(Literal.Of("这是一张新地图"));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Error(e.Message);
            SetTipText(Literal.Of("读取失败：{0}", e.Message));
            return;
        }

        desText = DesText();
        ShowEditing(true);
        operationTerrainEditorUI.InitData(Model.tileMapDic[EditorGridEnum.云]);
        (int width, int height) = (MapEditorMapDataModel.MapWidth, MapEditorMapDataModel.MapHeight);
        MapUtil.Instance!.DrawMapGridLine(width, height);

        TileMap land = Model.sceneLoader.tileMaps.landTileMap!;
        float side = width + height;
        // The map is a diamond that reaches height half-widths to the left and width to the right.
        // For 20 by 10 cells with halves of 1 and 0.5, x runs from -50 to 60 and y from -20 to 35.
        Rect range = new(
            -height * land.IsoHalfWidth - Surroundings, -Surroundings / 2,
            side * land.IsoHalfWidth + 2 * Surroundings, side * land.IsoHalfHeight + Surroundings);
        ScreenGestureTool.Instance.Init(NearestView, range, WidestView);
        ScreenGestureTool.Instance.MoveCameraInstant(new(range.Center, 0));
    }

    void InitUI()
    {
        // A warning given for the map that is closing must not count as one for the next.
        warnedAt = float.NegativeInfinity;
        OnCloseTipButtonClick();
        ShowEditing(false);
        operationTerrainEditorUI.ClearSeallockEditHelperData();
        // Runs before Model.Clear, so that creatures and window leave the towers while these are
        // still on the board.
        operationTerrainEditorUI.InitData(Model.tileMapDic[EditorGridEnum.云]);
        Model.Clear();
    }

    void ShowEditing(bool editing)
    {
        L_U.Active = !editing;
        operationTerrainEditorUI.Object.Active = setButton.Object.Active = exitButton.Object.Active = MapUtil.Instance!.Object.Active = editing;
        terrainEditorSetUI.Object.Active = false;
    }

    /// <summary>Work that is not saved goes only when the designer presses again after the warning.</summary>
    bool MayLeaveMap()
    {
        // Without a finished board or unsaved changes there is nothing to ask.
        if (!OperationTerrainEditorUI.IsBoardWhole || !Model.IsUnsaved(currentMode, editorLevel)) return true;
        float since = Clock.RealTime - warnedAt;
        // After a warning at second 10, a press at 10.3 only repeats the message, one at 12
        // leaves, and one at 16 warns afresh. The repeat at 10.3 does not move the time of the
        // warning.
        if (since is > DoubleClickTime and < AnswerTime) return true;
        if (since >= AnswerTime) warnedAt = Clock.RealTime;
        SetTipText(Literal.Of("还没有保存，再按一次就放弃改动"));
        return false;
    }

    void OnExitButtonClick()
    {
        if (MayLeaveMap()) InitUI();
    }

    void OnCloseTipButtonClick() => tipImage.Object.Active = false;

    void OnSetButtonClick()
    {
        // Makes the next confirmation set the size, even if an earlier one was still waiting to
        // reload.
        setWidthAndHight = true;
        terrainEditorSetUI.Show(MapEditorMapDataModel.MapWidth, MapEditorMapDataModel.MapHeight);
    }

    /// <summary>The first confirmation sets the size for saving; the next one loads the map again, as it was saved.</summary>
    void Event_SetMapOver(int x, int y)
    {
        if (!setWidthAndHight)
        {
            // Asked first, because SetSize may have been followed by no save. Mode and level stay
            // as they are, and the numbers in the panel are not used.
            if (!MayLeaveMap()) return;
            InitUI();
            Load();
        }
        else if (x is < 1 or > MapEditorMapDataModel.LongestSide || y is < 1 or > MapEditorMapDataModel.LongestSide)
        {
            // The flag stays set, so the corrected numbers are again taken as a size and not as
            // the call to reload.
            SetTipText(Literal.Of("宽和高只能是1到{0}", MapEditorMapDataModel.LongestSide));
        }
        else
        {
            // A warning that another button has shown is no answer to this one.
            (setWidthAndHight, warnedAt) = (false, float.NegativeInfinity);
            Model.SetSize(x, y);
            SetTipText(Literal.Of("请保存，然后再次确认以重新加载"));
        }
    }
}
