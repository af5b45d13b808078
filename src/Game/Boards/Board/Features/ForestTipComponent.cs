/*
 * Stands at the barPos of one table row and shows either a lock or an unlock button, by the
 * player's monster power. RefreshForestTip has to come first, because it stores the row that the
 * other methods read. After that, each change in the monster count renews the buttons and the
 * progress but not the finds. The lock opens the condition panel, a press elsewhere closes it, and
 * the unlock button passes the row to MapMgr.
 */
using System.Globalization;

namespace Ravok.Game;

/// <summary>The sign over the next block of land: what opens it, and what lies there.</summary>
public sealed class ForestTipComponent : BindableComponent
{
    const int TextWhatLiesThere = 222000012, TextNotYet = 213000157, LockTouched = 10405;
    const float ToPanel = 0.2f, TurnTime = 3, PulseTime = 1, PulseSize = 0.85f;
    static readonly Vector2 plainPanel = new(392, 128), plainPower = new(392, 95), fullPanel = new(428, 288), fullPower = new(428, 95);

    [Authored] public Button lockButton = null!, tipButton = null!, unlockButton = null!;
    [Authored] public Image lockProgress = null!, slider = null!;
    [Authored] public WidgetRect condition = null!, conditionContent = null!, actionPowerRect = null!;
    [Authored] public Label itemDescribe = null!, monsterPowerText = null!;
    [Authored] public Transform itemContent = null!, lightTrans = null!;
    [Authored] public List<Image> itemList = [];

    readonly List<int> itemIdList = new(4);
    /// <summary>
    /// Null until the first RefreshForestTip, whatever its type says. The monster event is
    /// subscribed at creation, so MonsterCountChanged has to check for that.
    /// </summary>
    MapUnlockTableData tableData = null!;

    public MapUnlockTableData TableData => tableData;

    /// <summary>
    /// With 30 of 120 power this is 0.25, with 200 of 120 it stops at 1. A row that asks for no
    /// power gives 1 and so never divides by zero.
    /// </summary>
    float Progress => tableData.monsterPower > 0 ? Math.Clamp((float)MyMonsterModel.monsterPower / tableData.monsterPower, 0, 1) : 1;

    public void RefreshForestTip(MapUnlockTableData row)
    {
        Object.Active = true;
        condition.Object.Active = false;
        tableData = row;
        Transform.Position = MapMgr.GetGridPosition_Bottom(row.barPos[0], row.barPos[1]);
        ShowFinds();
        RefreshState();
        RefreshCondition();
        PlayUnLockButtonBreathAnime();
    }

    public void RefreshState()
    {
        // Power alone is not enough: a row with notPutIn stays locked even when its progress is
        // full.
        bool ready = MyMonsterModel.monsterPower >= tableData.monsterPower && !tableData.notPutIn;
        unlockButton.Object.Active = ready;
        lockButton.Object.Active = !ready;
        if (!ready) lockProgress.FillAmount = Progress;
    }

    public void RefreshCondition()
    {
        slider.FillAmount = Progress;
        // This number is not clamped as the bar is, so "200/120" can stand beside a full bar.
        monsterPowerText.Text = string.Create(CultureInfo.InvariantCulture, $"{MyMonsterModel.monsterPower}/{tableData.monsterPower}");
    }

    public void PlayUnLockButtonBreathAnime()
    {
        Transform button = unlockButton.Transform;
        // The loops have no end of their own, so those of an earlier refresh are killed before new
        // ones start on the same transforms. Rotation and scale are reset as well, so that the
        // turn starts from 0 and the pulse runs between 1 and 0.85.
        Tweens.Kill(lightTrans);
        Tweens.Kill(button);
        lightTrans.LocalEuler = default;
        lightTrans.LocalRotateTo(new(0, 0, 360), TurnTime).SetEase(Ease.Linear).SetLoops(-1);
        button.LocalScale = Vector3.One;
        button.ScaleTo(PulseSize, PulseTime).SetLoops(-1, LoopKind.Yoyo);
    }

    protected override void OnCreated()
    {
        itemDescribe.SetText(TextWhatLiesThere);
        MyMonsterModel.Event_MonsterCountChange += MonsterCountChanged;
        lockButton.Clicked += ShowCondition;
        tipButton.Clicked += () => UIMgr.ShowUI<MonsterPowerDiaplayUICtrl>();
        unlockButton.Clicked += () => MapMgr.UnlockTheForest(tableData);
    }

    /// <summary>
    /// Without this the event would go on calling a sign that has been destroyed.
    /// </summary>
    protected override void OnDestroyed() => MyMonsterModel.Event_MonsterCountChange -= MonsterCountChanged;

    /// <returns>Whether the panel was open.</returns>
    public bool HideCondition()
    {
        // A panel under a hidden sign counts as closed: no animation plays and the answer is
        // false.
        bool open = condition.Object.ActiveInHierarchy;
        if (open) AnimMgr.PlayDialogAnimation_Hide(condition);
        return open;
    }

    /// <summary>The panel closes as soon as the player touches anything else.</summary>
    protected override void Update()
    {
        // A press on the tip button is the one that leaves the panel open.
        if (Input.PointerPressed && !((WidgetRect)tipButton.Transform).ContainsScreenPoint(Input.PointerPosition, ScreenGestureTool.Instance.MapCamera))
            HideCondition();
    }

    void MonsterCountChanged()
    {
        if (tableData is null) return;
        RefreshState();
        RefreshCondition();
    }

    void ShowCondition()
    {
        // The guide goes first: when it answers true, the panel stays shut and the touch is not
        // reported.
        if (NoviceGuideMgr.ShowNoviceGuideThirdTip()) return;
        GameAnalysisMgr.GameAnalysisMethod(LockTouched, tableData.id);
        itemDescribe.SetText(TextWhatLiesThere);
        if (tableData.notPutIn) Toast.Say(TextNotYet);
        else
        {
            condition.Object.Active = true;
            AnimMgr.PlayDialogAnimation_Show(condition);
            // The sign may stand at the edge of the view.
            ScreenGestureTool.Instance.MoveCamera(Transform.Position, ToPanel);
        }
    }

    /// <summary>Eggs, nests, ruins of miracles and merge stones are worth the trouble.</summary>
    void ShowFinds()
    {
        itemIdList.Clear();
        // The area is a flat list of x and y: [3, 4, 3, 5] means the cells (3, 4) and (3, 5). The
        // bound i + 1 leaves out a last number without a partner.
        for (int i = 0; i + 1 < tableData.area.Length; i += 2)
        {
            // Empty cells and objects without a basic row are passed over. An id is listed once,
            // so two equal eggs give one picture.
            if (MapMgr.GetEntity(new Point(tableData.area[i], tableData.area[i + 1]))?.Data is not { BasicTableData: { } row } found
                || itemIdList.Contains(found.Id)) continue;
            if ((MapObjectTag)row.objectIdentification is MapObjectTag.Egg or MapObjectTag.EggNest or MapObjectTag.MergeSceneMiracleRuins
                || found.ObjectType == MapObjectGameData.ObjectType_SyntheticStone) itemIdList.Add(found.Id);
        }

        for (int i = 0; i < itemList.Count; i++)
        {
            // With two finds and four pictures, the last two are hidden. Finds beyond the number
            // of pictures are not shown.
            itemList[i].Object.Active = i < itemIdList.Count;
            if (i < itemIdList.Count) itemList[i].Sprite = SpriteAtlasUtil.GetMapObjectSprite(itemIdList[i]);
        }

        bool any = itemIdList.Count > 0;
        itemContent.Object.Active = any;
        conditionContent.SetSize(any ? fullPanel : plainPanel);
        actionPowerRect.SetSize(any ? fullPower : plainPower);
    }
}
