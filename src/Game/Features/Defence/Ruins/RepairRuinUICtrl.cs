/*
 * Turns a ruin's table row into a repair dialogue: OnShow derives the building it will become and
 * the price, then leaves either the paid or the free button visible. The paid button goes through
 * a resource check that calls OnCostChecked, the free one straight to OnFreeButtonClick; both hand
 * the ruin to MapMgr and hide the dialogue. The click handlers read the fields that OnShow sets,
 * so OnShow has to come before the first click.
 */
namespace Ravok.Game;

/// <summary>Shows what a ruin of the base will be, and repairs it. Opened with the ruin.</summary>
public sealed class RepairRuinUICtrl : UIBase
{
    const int TextRepairWalls = 213000089, RepairPaid = 10114, Upwards = 1;
    const float BubbleWidth = 300;
    static readonly Vector3 overButton = new(0, 0.2f, 0);

    [Authored] public Transform panel = null!;
    [Authored] public Button closeButton = null!, helpButton1 = null!, helpButton2 = null!, repairButton = null!, freeButton = null!;
    [Authored] public Label nameText1 = null!, nameText2 = null!, repairButtonText = null!, freeButtonText = null!;
    [Authored] public Image iconImage1 = null!, iconImage2 = null!, costImage = null!;

    MapObject mapObject = null!;
    MapObjectTableData ruin = null!, building = null!;
    Article cost = null!;

    bool IsWall => ruin.objectType == MapObjectGameData.WALL_TYPE;

    public override void OnCreate()
    {
        closeButton.Clicked += () => panel.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(UIMgr.HideUI<RepairRuinUICtrl>);
        // The lambda reads the field when clicked, so one subscription made here serves whichever
        // ruin is shown later.
        helpButton1.Clicked += () => Explain(helpButton1, ruin);
        helpButton2.Clicked += () => Explain(helpButton2, building);
        repairButton.Clicked += () => ComUtil.TryingToDoSomethingMayBeInsufficient((Data.Variable)cost.id, cost.count, OnCostChecked, null);
        freeButton.Clicked += OnFreeButtonClick;
    }

    public override void OnShow(object? param1)
    {
        mapObject = (MapObject)param1!;
        ruin = mapObject.Data.BasicTableData!;
        // The building's id is the ruin's object type times 100 plus 1: type 1234 looks up row
        // 123401. The row must exist, as its name and id are read below.
        building = TableDataMgr.GetSingleMapObjectTableData(ruin.objectType * 100 + 1)!;
        cost = MapMgr.RepairCostOf(mapObject.Data);
        panel.PlayUIAnimation(UIAnimationEnum.Appear);

        nameText1.SetText(ruin.name);
        nameText2.SetText(building.name);
        iconImage1.Sprite = SpriteAtlasUtil.GetObjectIcon(ruin.id, false);
        iconImage2.Sprite = SpriteAtlasUtil.GetObjectIcon(building.id, false);
        freeButtonText.SetText(IsWall ? TextRepairWalls : DefenceTexts.Repair);
        costImage.Sprite = SpriteAtlasUtil.GetSuppliedIcon(cost.id);
        TextColorMgr.RefreshText(repairButtonText, cost);
        // The two tests exclude each other: a count of 0 shows the free button, 1 or more the paid
        // one.
        freeButton.Object.Active = cost.count < 1;
        repairButton.Object.Active = cost.count >= 1;
    }

    /// <summary>
    /// Runs as the callback of the resource check. A shortage opens the shop and leaves this
    /// dialogue open behind it; otherwise costDiamond is passed on to the repair.
    /// </summary>
    void OnCostChecked(bool enough, int needCount, int costDiamond)
    {
        if (!enough)
        {
            UIMgr.ShowUI<GoShopUICtrl>();
            return;
        }

        GameAnalysisMgr.GameAnalysisMethod(RepairPaid, $"{ruin.id}_{PlayerModel.GameData.Level}");
        // While a repair is already under way no second one is started, but the dialogue still
        // closes.
        if (!MapMgr.ruinsServerRepairing) MapMgr.RepairRuins(mapObject, costDiamond, true);
        UIMgr.HideUI<RepairRuinUICtrl>();
    }

    void OnFreeButtonClick()
    {
        UIMgr.HideUI<RepairRuinUICtrl>();
        if (MapMgr.ruinsServerRepairing) return;
        // A wall goes to the repair of all walls, matching the text that OnShow gave the button;
        // other ruins are repaired singly at 0 diamonds.
        if (IsWall) MapMgr.RepairRuinsAllWall(mapObject);
        else MapMgr.RepairRuins(mapObject, 0, true);
    }

    static void Explain(Button button, MapObjectTableData row) =>
        PoolMgr_MessageDialogueWindow.GetDialogueWindow(button.Transform.Position + overButton, Upwards, L10Mgr.GetText(row.describe), BubbleWidth, true);
}
