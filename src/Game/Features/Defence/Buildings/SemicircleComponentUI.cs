/*
 * Shows a row of buttons for one touched object of the base and carries out what the pressed one
 * stands for. Init takes the object and a mask of flags, slides the bar in and lets each item
 * whose flag is in the mask set itself up. A pressed item raises its event, which ends in
 * ButtonClickHandler: it hides the bar, checks that the object still carries the data it had at
 * Init, then opens a window or calls a model. Gestures off the object hide the bar, and guild
 * events build it anew when the mask has changed.
 */
using static Ravok.Game.SemicircleComponentType;

namespace Ravok.Game;

/// <summary>The bar of buttons for the object of the base that was touched last.</summary>
public sealed class SemicircleComponentUI : BindableComponent
{
    const int TextOpensAtLevel = 201000018, DetailsOpened = 4009, ObstacleCleared = 12117;
    const float ButtonWidth = 144, Margins = 56, Low = 162, High = 180, PopFrom = -120, PopTo = 20, PopTime = 0.1f, ToTower = 0.5f;

    [Authored] public Image itemBackground = null!;
    [Authored] public Label nameText = null!;
    [Authored] public List<SemicircleComponentUIItem> uiItemList = [];

    public MapObject? mapObject;

    /// <summary>Objects are used again: only this tells that it is still the one that was touched.</summary>
    MapObjectGameData? touched;

    /// <summary>
    /// The mask of the last Init. GuildChanged compares with it, so that a guild event that changes
    /// no button does not slide the bar in again.
    /// </summary>
    SemicircleComponentType shown;
    Sequence? sequence;

    public void Init(MapObject mapObject, SemicircleComponentType mask)
    {
        Object.Active = true;
        (this.mapObject, touched, shown) = (mapObject, mapObject.Data, mask);
        // A trap without charges that has a reset cost takes its name from row ObjectType * 100,
        // so an ObjectType of 62 reads row 6200; everything else uses its own row.
        bool spent = touched.remainCount <= 0 && RedeployChecklistModel.GetCurSelectedTrapData(mapObject) is { trapTableData.resetCost: not null };
        nameText.SetText((spent ? TableDataMgr.GetSingleMapObjectTableData(touched.ObjectType * 100) : touched.BasicTableData)!.name);

        WidgetRect bar = (WidgetRect)Transform;
        // A slide still running from an earlier Init would go on moving the same bar, so it ends
        // before the bar is put back to -120. The new one rises to 20 and settles at 0.
        sequence?.Kill();
        bar.AnchoredPosition = new(0, PopFrom);
        sequence = Tweens.Sequence().Append(bar.AnchorPosYTo(PopTo, PopTime)).Append(bar.AnchorPosYTo(0, PopTime));
        PointerRouter.HasRisen(Object);

        foreach (SemicircleComponentUIItem item in uiItemList)
        {
            item.Object.Active = mask.HasFlag(item.type);
            if (item.Object.Active) item.Init(mapObject);
        }

        bool twoLines = (mask & (RequestAssistance | RecruitDetail)) != 0 || (mask.HasFlag(RepairRuins) && IsObstacle(touched));
        // Counts the items that the loop above left active: three buttons give 144 * 3 + 56 = 488.
        itemBackground.Rect.SetSize(new(ButtonWidth * uiItemList.Count(item => item.Object.Active) + Margins, twoLines ? High : Low));
    }

    public void Hide() => Object.Active = false;

    public static bool IsObstacle(MapObjectGameData ruin) => ruin.ObjectType == MapObjectGameData.ObjectType_ObstacleRuins;

    protected override void OnCreated()
    {
        foreach (SemicircleComponentUIItem item in uiItemList) item.Event_OnButtonClick += ButtonClickHandler;
        UnionModel.EventSys += GuildChanged;
        // What must be subscribed even without a gesture manager belongs above this return.
        if (GestureMgr.Instance is not { } gestures) return;
        gestures.Event_Drag += HideUnlessOnObject;
        gestures.Event_FingerDown += HideUnlessOnObject;
    }

    protected override void OnDestroyed() => UnionModel.EventSys -= GuildChanged;

    /// <summary>Others take the player into a guild, give him a position and send him away while he looks at the guild post's buttons.</summary>
    void GuildChanged(EUnionCode code, object? payload)
    {
        // Hide leaves mapObject and touched set, so a hidden bar has to be ruled out here, or a
        // guild event could bring it back.
        if (!Object.Active || mapObject is not { Data: { } data } building || data != touched) return;
        SemicircleComponentType buttons = MapMgr.ButtonsOf(building);
        if (buttons != shown) Init(building, buttons);
    }

    void HideUnlessOnObject(FingerMgrOperation operation, GestureEvent gesture)
    {
        if (operation != FingerMgrOperation.OperationObject) Hide();
    }

    void ButtonClickHandler(SemicircleComponentType type)
    {
        Hide();
        if (mapObject is not { Data: { } data } building || data != touched) return;
        switch (type)
        {
            case Detail:
                ShowDetails(building);
                GameAnalysisMgr.GameAnalysisMethod(DetailsOpened, data.Id);
                break;
            case RequestAssistance: UnionModel.TryOpenApplyDonate(); break;
            case RecruitDetail: UnionModel.ReqRecruit(); break;
            case LineUp:
                UIMgr.HideUI<DefensiveSceneUICtrl>();
                UIMgr.ShowUI<TowerLineupUICtrl>(building);
                ScreenGestureTool.Instance.MoveCamera(building.Transform.Position, ToTower);
                break;
            case EnterGuild when data.IsShop: UIMgr.ShowUI<ShopBuildingUICtrl>(building); break;
            case EnterGuild: DefensiveSceneUICtrl.EnterGuild(); break;
            case Upgrade: ShowUpgrade(building); break;
            case RepairRuins:
                Repair(building);
                GoldMineLesson.Done(NoviceGuideMgr.RepairGold_250030);
                break;
            case RedeployOne: RedeployChecklistModel.SingleRedeployTrail(building); break;
            case RedeployAll: UIMgr.ShowUI<RedeployChecklistUICtrl>(); break;
        }
    }

    static void ShowDetails(MapObject building)
    {
        if (building.Data.IsCanFixOutFromDefensive) UIMgr.ShowUI<ResourceBuildingMsgUICtrl>(building)?.RefreshDetailUI();
        else if (building.Data.IsBaseCamp) UIMgr.ShowUI<BaseCampMsgUICtrl>(building)?.RefreshDetailsUI();
        else if (building.Data.IsGuildEntrance) UIMgr.ShowUI<UnionSceneDetailCtrl>();
        else UIMgr.ShowUI<DefensiveBuildingMsgUICtrl>(building);
    }

    static void ShowUpgrade(MapObject building)
    {
        if (building.Data.IsCanFixOutFromDefensive) UIMgr.ShowUI<ResourceBuildingMsgUICtrl>(building)?.RefreshUpgradeUI();
        else if (building.Data.IsBaseCamp) UIMgr.ShowUI<BaseCampMsgUICtrl>(building)?.RefreshUpgradeUI();
        else UIMgr.ShowUI<DefensiveBuildingMsgUICtrl>([building, building]);
    }

    /// <summary>
    /// The ways out are tried in order: the opening guide repairs at once and asks for no level or
    /// price, ordinary ruins go to their own window, and obstacles ask for the player's level
    /// before the price. With a required level of 5, level 4 gets the message and level 5 goes on.
    /// </summary>
    static void Repair(MapObject ruin)
    {
        int level = TableDataMgr.GetConstById(Config.Define.Defense1012);
        if (NoviceGuideMgr.IsDoingGameStartGuide)
        {
            Log.Info($"起始引导期间，直接修复{ruin.MapObjectName}");
            MapMgr.RepairRuins(ruin, 0, true);
            NoviceGuideMgr.CheckGameStartGuideFinish(ruin);
        }
        else if (!IsObstacle(ruin.Data))
        {
            UIMgr.ShowUI<RepairRuinUICtrl>(ruin);
        }
        else if (PlayerModel.GameData.Level < level)
        {
            Toast.Say(TextOpensAtLevel, level);
        }
        else
        {
            ComUtil.CheckSuppliesInsufficient(MapMgr.RepairCostOf(ruin.Data), (enough, _, diamonds) =>
            {
                // This runs when the check answers, so ruinsServerRepairing is read here and not
                // at the press; a repair under way by then drops the request.
                if (!enough || MapMgr.ruinsServerRepairing) return;
                GameAnalysisMgr.GameAnalysisMethod(ObstacleCleared);
                MapMgr.RepairRuins(ruin, diamonds, true);
            });
        }
    }
}
