/*
 * Leads the player across the village, past a lit forest and the eggs, into the shop to buy one
 * more. The lesson begins when main task 3004 is finished, when the coin that task wants has been
 * missing for a while, or when a check finds no normal ruins left. A step is set up in one switch
 * and undone in FinishBuyEggGuide, which also empties the shared list of outlined eggs.
 * WayOutOfBuyEgg compares the step with the shop, the goods and the player's gold, and answers
 * whether to stay, go on or step back.
 */
using static Ravok.Rules.NoviceGuideSection;

namespace Ravok.Game;

// Two eggs lie in the village, and the third is in the shop.
public sealed partial class NoviceGuideMgr
{
    const int BuyEgg_Journey = 30000, BuyEgg_Forest = 30020, BuyEgg_Eggs = 30030, BuyEgg_Shop = 30040, BuyEgg_Buy = 30050, BuyEgg_Close = 30060;
    const int TaskMainComplete_3004 = 3004, ShopEggTableDataId = 201, TextBuyTheEggFirst = 266400002, TextTasksFirst = 266400003, TextOpenEgg = 266400004;

    /// <summary>
    /// Eggs that now wear an outline. The list is the record by which ClearBuyEggGuide hands those
    /// outlines back, so nothing may leave it before that.
    /// </summary>
    static readonly List<MapObject> eggObjectList = [];

    /// <summary>
    /// Time for which the coin has been missing without a break. One call where any condition fails
    /// sets it back to 0.
    /// </summary>
    float withoutCoin;

    public static bool IsInBuyEggNoviceGuide => IsRunning(BuyEggGuide);

    /// <summary>
    /// The table must hold row 201. Its index.id is the id by which the eggs are found on the map.
    /// </summary>
    static ShopTableData ShopEgg => TableDataMgr.GetSingleShopTableData(ShopEggTableDataId)!;

    /// <summary>
    /// Searched for anew at each use and among active items alone, so it is null while the shop or
    /// this item is not showing.
    /// </summary>
    static ShopResourceStoreItem? EggGoods => UIMgr.GetUI<ShopUICtrl>(true)?.view.resourceShop.Object.AllBelow<ShopResourceStoreItem>(includeInactive: false)
        .Find(goods => goods.shopTableData.id == ShopEggTableDataId);

    /// <summary>Until the player knows how to buy eggs, says what leads there and answers true.</summary>
    public static bool ShowNoviceGuideThirdTip()
    {
        // No data for the section counts like a finished lesson: no tip, and the caller may go
        // ahead.
        if (GetSectionData(BuyEggGuide) is null or { state: NoviceGuideState.Completed }) return false;
        Toast.Say(IsInBuyEggNoviceGuide ? TextBuyTheEggFirst
            : TaskModel.IsShowMainTaskScrollView() ? TextTasksFirst : NoviceGuideUI_ActualClickRange.TextFollowTheHand);
        return true;
    }

    /// <summary>A main task is finished; one of them brings this lesson.</summary>
    public static void TryTriggerBuyEggGuide(TaskGameData task)
    {
        // The lesson must still be locked, so that a later report of the same task can't begin it
        // twice.
        if (InVillage && task.Id == TaskMainComplete_3004 && Is(COLLECT_GUIDE_SECTION, NoviceGuideState.Completed) && Is(BuyEggGuide, NoviceGuideState.Locked))
            Begin(BuyEggGuide);
    }

    /// <summary>The shop has slid in.</summary>
    public static void TriggerBuyGuideClickShopButtonForward() => Done(BuyEgg_Shop);

    public static void TriggerBuyEggClickGoodsBuyButtonForward()
    {
        if (Guide.IsAsked(BuyEgg_Buy)) Log.Info("已经购买精灵蛋，引导前进");
        Done(BuyEgg_Buy);
    }

    /// <summary>
    /// The task that brings this lesson wants a coin to be taken. Whoever has merged, sold or fed the last one finds no other before he knows more.
    /// </summary>
    void BeginWithoutCoin()
    {
        // The task must be open and the map must hold no object with the id it asks for.
        bool isGone = Is(BuyEggGuide, NoviceGuideState.Locked) && Is(COLLECT_GUIDE_SECTION, NoviceGuideState.Completed)
            && InVillage && MapMgr.MapEnabled && GuideOverlay.IsBoardInFront()
            && TaskModel.MainTaskDataDic.GetValueOrDefault(TaskMainComplete_3004) is { Status: TaskStatus.UnLocked } task
            && MapMgr.GetMapObjectsById(task.TargetIndex, true).Count == 0;
        // Sums up the time between calls, so a coin that is gone for a moment, as during a merge,
        // does not begin the lesson.
        withoutCoin = isGone ? withoutCoin + Clock.Delta : 0;
        if (withoutCoin >= Grace) Begin(BuyEggGuide);
    }

    static void CheckBuyEggGuide()
    {
        // Before the gathering lesson is completed, this one is neither begun, resumed nor
        // finished here.
        if (!Is(COLLECT_GUIDE_SECTION, NoviceGuideState.Completed)) return;
        // A running lesson is resumed while the forest is still shut, can't be opened yet, and
        // fewer than three eggs lie on the map. If one of these fails it is finished: with two
        // eggs it may go on, with three it is over.
        if (MayBegin(BuyEggGuide) && FindMergeRuinsIsAllCollect()) Begin(BuyEggGuide);
        else if (IsInBuyEggNoviceGuide && MergeSceneModel.ForestProgress < ForestId && !CanOpenForest && !FindEggObjectCountIsEnough()) Resume(BuyEggGuide);
        else if (IsInBuyEggNoviceGuide) Finish(BuyEggGuide);
    }

    /// <summary>
    /// Also true for a map that never had such ruins.
    /// </summary>
    static bool FindMergeRuinsIsAllCollect() => MapMgr.GetMapObjectsByObjectTag((int)MapObjectTag.MergeSceneNormalRuins, true).Count == 0;

    static bool FindEggObjectCountIsEnough() => MapMgr.GetMapObjectsById(FirstMergeEggId, true).Count >= 3;

    static void UnlockBuyEggGuide(int step)
    {
        switch (step)
        {
            case BuyEgg_Journey:
                ScreenGestureTool.Instance.ScaleCamera(CloseUp, FocusTime);
                Travel(step, new(-0.3f, 14.5f, 0), FocusTime);
                break;
            case BuyEgg_Forest: HighlightForest(); break;
            case BuyEgg_Eggs: ShowNeedMergeEggObject(); break;
            case BuyEgg_Shop: Overlay(step)?.PointAt(() => BaseCampUICtrl.Instance?.view.shopButton); break;
            case BuyEgg_Buy:
                // Held still so that the goods can't slide away from under the pointer.
                // FinishBuyEggGuide lets go again after this same step.
                LetShopScroll(false);
                if (EggGoods is null) Log.Error("错误!没有找到要购买的精灵蛋的位置");
                Overlay(step)?.PointAt(() => EggGoods);
                // Since a restart it is wrapped no more.
                if (EggGoods is { ResourceShopData.unLockAnimationIsPlay: true })
                    Overlay(step)?.Object.GetBelow<NoviceGuideUI_Dialog>()?.describe.SetText(TextOpenEgg);
                break;
        }
    }

    /// <summary>
    /// Lights and outlines are cleared after any step, which does nothing where none were set.
    /// </summary>
    static void FinishBuyEggGuide(int step)
    {
        ClearBuyEggGuide();
        if (step == BuyEgg_Buy) LetShopScroll(true);
        if (step == BuyEgg_Close) MapMgr.StartFindObjectMergeTip_OnBuyEggNoviceEnd(ShopEgg.index.id);
    }

    /// <summary>
    /// The order of the arms counts. A closed shop must lead back to the shop step before the goods
    /// are looked at, because missing goods also match the next arm and would pass the purchase
    /// over. That arm goes on when the egg can't be bought: at a price of 100, 99 gold moves on and
    /// 100 stays.
    /// </summary>
    static int WayOutOfBuyEgg(int step) => step switch
    {
        BuyEgg_Shop when UIMgr.CurrentUI is ShopUICtrl => Onward,
        BuyEgg_Buy when !UIMgr.IsOpen<ShopUICtrl>() => BuyEgg_Shop,
        BuyEgg_Buy when EggGoods is not { ResourceShopData: { IsBuyLimit: false } goods } || PlayerModel.GameData.Gold < goods.price => Onward,
        BuyEgg_Close when !UIMgr.IsOpen<ShopUICtrl>() => Onward,
        _ => Stay,
    };

    /// <summary>
    /// Without a shop the assignment is skipped.
    /// </summary>
    static void LetShopScroll(bool scrolls) => UIMgr.GetUI<ShopUICtrl>(false)?.view.resourceShop.aPScrollView.ScrollRect.Vertical = scrolls;

    static void HighlightForest()
    {
        if (MergeSceneModel.ForestProgress >= ForestId) return;
        // The area is a flat row of x and y in turn: 8, 7, 9, 7 gives the cells (8, 7) and (9, 7).
        // An odd count would fail at cell[1].
        Point[] cells = [.. TableDataMgr.GetSingleMapUnlockTableData(ForestId)!.area.Chunk(2).Select(cell => new Point(cell[0], cell[1]))];
        foreach (Point cell in cells)
            if (MapMgr.GetMapGrid(cell)?.Forest is { } tree) PoolMgr_ForestHighLightTip.GetForestHighLightTip().Init(tree);
        GuideSpot lit = SpotOf(cells);
        Overlay(BuyEgg_Forest)?.Follow(() => lit);
    }

    /// <summary>The light is on the eggs wherever the player has put them.</summary>
    static void ShowNeedMergeEggObject()
    {
        // Adds to the list and relies on ClearBuyEggGuide having emptied it, or eggs would be
        // outlined twice.
        eggObjectList.AddRange(MapMgr.GetMapObjectsById(ShopEgg.index.id, true));
        eggObjectList.ForEach(MapMgr.OutlineAsHint);
        // Worked out once, when the step is shown. With no egg on the map the light falls on cell
        // (10, 7).
        GuideSpot lit = SpotOf(eggObjectList.Select(egg => egg.StaticPos).DefaultIfEmpty(new(10, 7)));
        Overlay(BuyEgg_Eggs)?.Follow(() => lit);
    }

    static void ClearBuyEggGuide()
    {
        PoolMgr_ForestHighLightTip.RecycleAllForestHighLightTip();
        // Outlines go back before the list is emptied, since afterwards nothing would tell which
        // objects had one.
        eggObjectList.ForEach(PoolMgr_OutLine.RecycleMergeTipOutLineForMapObject);
        eggObjectList.Clear();
    }
}
