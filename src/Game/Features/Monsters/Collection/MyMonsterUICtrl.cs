/*
 * Drives the collection window: one scroll view of tabs for the kinds owned, one of cards for the
 * owned levels of the chosen kind. ShowKinds is the full refresh, reached from OnShow and from the
 * model's count event: it has the model list the owned kinds anew, picks a tab through Choose,
 * then fills both lists and the counters. A tab click swaps only the cards and moves the
 * highlight. The choice lives in choiceIndex, choiceTypeData and wantedType, which must change
 * together, while monsterData names the card to scroll to.
 */
using static Ravok.Game.ComUtil;

namespace Ravok.Game;

/// <summary>The collection: a tab for each kind, a card for each level that the player has. Creatures are merged here.</summary>
public sealed partial class MyMonsterUICtrl : UIBase
{
    const int TextTitle = 203000001, TextAboutPower = 203000038, RowsInView = 5;
    const float Below = -700, TipWidth = 280, TipDrop = 13;

    /// <summary>The chosen tab.</summary>
    public static int choiceIndex;

    [Authored] public MyMonsterView view = null!;
    [Authored] public ScreenAdaptationUtil screenAdaptationUtil = null!;

    /// <summary>
    /// The cards read it by index when they refresh, so a new list has to be in place before the
    /// scroll view is told its length.
    /// </summary>
    List<MyMonsterData> monsterTypeListData = [];
    /// <summary>
    /// Null while the player has no creatures.
    /// </summary>
    MyMonsterTypeData? choiceTypeData;

    /// <summary>The kind that the player looks at, also for the moment of a breakthrough in which he has none of it.</summary>
    int? wantedType;

    /// <summary>The level that the window turns to next.</summary>
    MapObjectTableData? monsterData;
    MessageDialogueWindow? messageDialogueWindow;
    Tween? bounce;

    static MyMonsterUICtrl() => StaticState.OnReset(() => choiceIndex = 0);

    /// <summary>
    /// Read through the model at each use, because ChooseMonsterType replaces the list instead of
    /// changing it.
    /// </summary>
    static List<MyMonsterTypeData> Kinds => MyMonsterModel.chooseObjectTypeList;

    public override void OnCreate()
    {
        view.quickMergeButton.Clicked += OnQuickMergeButtonClick;
        view.closeButton.Clicked += OnCloseButtonClick;
        view.monsterPowerButton.Clicked += () => Explain(view.monsterPowerButton, TextAboutPower);
        view.breakThroughButton.Clicked += () =>
            Explain(view.breakThroughButton, TableDataMgr.Tables.Need<VariableTableData>((int)Data.Variable.BreakthroughMaterial).describe);

        APScrollView tabs = view.monsterTypeAPScrollView, rows = view.monsterMsgAPScrollView;
        tabs.Initialize(true);
        // Clicks are hooked up when an item is created and data is set when it is refreshed:
        // subscribing at each refresh would make one click count several times.
        tabs.Event_OnCreateScrollViewItem += item => item.Get<MonsterTypeCtrl>()!.Event_TypeButtonClick += Event_TypeButtonClick;
        tabs.Event_OnRefreshScrollViewItem += (item, index) => item.Get<MonsterTypeCtrl>()!.Data = Kinds[index];
        rows.Initialize(true);
        rows.Event_OnCreateScrollViewItem += item =>
        {
            MonsterMsgItemCtrl row = item.Get<MonsterMsgItemCtrl>()!;
            row.Event_OnMergeButtonClick += (level, _) => Event_OnMergeButtonClick(level);
            // Also remembers the clicked level, so that the next refresh turns to its card.
            row.Event_OnMonsterMsgButtonClick += level => UIMgr.ShowUI<MonsterMsgUICtrl>(monsterData = level.monsterTbData);
        };
        rows.Event_OnRefreshScrollViewItem += (item, index) => item.Get<MonsterMsgItemCtrl>()!.Data = monsterTypeListData[index];

        MyMonsterModel.Event_MonsterCountChange += Event_MonsterCountChangeHandler;
        PlayerModel.GameData.Event_OnBreakthroughMaterialChanged += _ => ShowNumbers();
        // The height is taken once, so each safe area is added to the same base and repeated
        // changes do not pile up.
        float height = view.background.Height;
        screenAdaptationUtil.Event_AdaptationChange += safe => view.background.SetHeight(height + safe.OffsetMin.Y);
    }

    public override void OnShow()
    {
        mergeAnimation = false;
        // A level that can merge five goes first, else the one remembered. Both may be null, and
        // ShowKinds then takes the first kind.
        monsterData = MyMonsterModel.GetCanMergeMaxCountMonster() ?? monsterData;
        // A bounce left from the last opening would pull at the panel while it slides in.
        bounce?.Kill();
        view.panel.PlayUIAnimation(UIAnimationEnum.Appear, UIAnimationDirEnum.Up, 6 * FT, true)
            .SetMaskAnimationTime(5 * FT).SetMoveIntervalValue(Below, 0).SetUIEase(Ease.InBack).SetMaskEnable(true).OnUIComplete(() =>
            {
                bounce = Tweens.Sequence().Append(view.panel.AnchorPosTo(new(0, 8), 2 * FT)).Append(view.panel.AnchorPosTo(Vector2.Zero, 3 * FT));
                NoviceGuideMgr.TryTriggerMonsterFiveMergeGuide();
            });
        ShowKinds(monsterData?.objectType);
        if (choiceTypeData is not null) view.monsterTypeAPScrollView.MoveToTargetPosition(choiceIndex, true);
    }

    public override void OnHide()
    {
        TimerMgr.Close(mergeAnimeTimer);
        PoolMgr_MessageDialogueWindow.RecycleOneDialogueWindow(messageDialogueWindow);
    }

    /// <summary>Lists the levels of a kind.</summary>
    public void ShowObjecttType(int objectType)
    {
        // A kind without an entry, such as the 0 that ShowKinds passes when nothing is owned,
        // gives an empty list.
        monsterTypeListData = MyMonsterModel.allMonsterDic.TryGetValue(objectType, out var levels) ? MyMonsterModel.GetMonsterRefresh(levels) : [];
        view.monsterMsgAPScrollView.Refresh(monsterTypeListData.Count);
        int focus = monsterTypeListData.FindIndex(level => level.monsterTbData == monsterData);
        // With 8 levels and focus 6 the list scrolls there; 5 or fewer stay put, and so does a
        // list whose wanted level is not owned (focus -1).
        if (!mergeAnimation && focus >= 0 && monsterTypeListData.Count > RowsInView) view.monsterMsgAPScrollView.MoveToTargetPosition(focus, true);
        // Only after the focus has been used: from here on a refresh turns to the top card, unless
        // a click names another.
        if (monsterTypeListData is [var first, ..]) monsterData = first.monsterTbData;
    }

    void Event_MonsterCountChangeHandler()
    {
        if (UIMgr.IsOpen<MyMonsterUICtrl>()) ShowKinds(wantedType);
    }

    /// <summary>Shows everything anew, with that kind chosen if the player has it, else with the first.</summary>
    void ShowKinds(int? objectType)
    {
        // Has to come first, since the index below counts in the new list.
        MyMonsterModel.ChooseMonsterType();
        // A kind that is not owned gives -1, which becomes 0, the first tab.
        Choose(Math.Max(0, Kinds.FindIndex(kind => kind.objectType == objectType)));
        // Keeps the kind asked for even when the first tab had to stand in, so the choice returns
        // to it once the player has it again. Without a request the shown kind becomes the wanted
        // one.
        wantedType = objectType ?? choiceTypeData?.objectType;
        view.monsterTypeAPScrollView.Refresh(Kinds.Count);
        ShowObjecttType(choiceTypeData?.objectType ?? 0);
        view.emptyText.Object.Active = Kinds.Count == 0;
        view.quickMergeButton.Object.Active = MyMonsterModel.CheckCanFiveMerge();
        ShowNumbers();
    }

    void Choose(int index)
    {
        choiceIndex = index;
        choiceTypeData = Kinds.ElementAtOrDefault(index);
        // Goes through all kinds, not just the owned, so that one which has dropped out of the
        // tabs loses its mark too.
        foreach (MyMonsterTypeData kind in MyMonsterModel.objectTypeList) kind.selected = kind == choiceTypeData;
    }

    void ShowNumbers()
    {
        view.titleText.SetText(TextTitle, MyMonsterModel.monsterCount);
        view.monsterPowerText.Text = $"{MyMonsterModel.monsterPower}";
        view.breakThroughText.Text = $"{PlayerModel.GameData.BreakThroughStone}";
    }

    void Event_TypeButtonClick(MonsterTypeCtrl tab)
    {
        // The cards are about to show other levels, so a running merge animation must end.
        TimerMgr.Close(mergeAnimeTimer);
        int lastIndex = choiceIndex;
        Choose(tab.Index);
        wantedType = tab.Data.objectType;
        ShowObjecttType(tab.Data.objectType);

        List<MonsterTypeCtrl> inView = [.. view.monsterTypeAPScrollView.ItemList.Select(item => item.Get<MonsterTypeCtrl>()!)];
        foreach (MonsterTypeCtrl each in inView) each.FollowChoice();
        // A click on the chosen tab still refreshes the cards, but the highlight has nowhere to
        // go.
        if (choiceIndex == lastIndex) return;
        bool leftwards = choiceIndex < lastIndex;
        MonsterTypeCtrl? last = inView.Find(each => each.Index == lastIndex);
        // If the old tab is scrolled out of view, the highlight comes in from the edge on its
        // side, unstretched: going from 6 to 2 with 6 out of view, it starts at the last tab in
        // view.
        tab.FetchHighlight(last ?? (leftwards ? inView[^1] : inView[0]), leftwards, stretches: last is not null);
    }

    void Explain(Button counter, int textId)
    {
        // One explanation at a time: the open one returns to its pool before the next is fetched.
        PoolMgr_MessageDialogueWindow.RecycleOneDialogueWindow(messageDialogueWindow);
        // Over the rim of the counter: four lines just fit between it and the edge of the screen.
        Vector3 place = counter.Rect.ToWorld(new(0, counter.Rect.LocalRect.YMax - TipDrop, 0));
        messageDialogueWindow = PoolMgr_MessageDialogueWindow.GetDialogueWindow(place, 1, L10Mgr.GetText(textId), TipWidth, true);
    }

    void OnCloseButtonClick()
    {
        // The bounce and the slide out move the same panel. The window is hidden only when the
        // slide is complete.
        bounce?.Kill();
        view.panel.PlayUIAnimation(UIAnimationEnum.Hide, UIAnimationDirEnum.Down, 4 * FT, true).SetUIEase(Ease.InBack)
            .SetAnimationAttribute(ChangeEnum.Alpha, 1, 0.75f, 4 * FT).SetMoveIntervalValue(0, Below).OnUIComplete(UIMgr.HideUI<MyMonsterUICtrl>);
    }
}
