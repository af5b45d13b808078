/*
 * Lets the player choose a guard for one tower and previews it by writing the monster's id into
 * the tower's data before anything is confirmed. Show fills the list through TowerLineupModel, a
 * click changes the choice and the preview, OK hands the choice to the model, and closing puts the
 * old id back. OnCreate wires the list, tabs and buttons and must run once before Show. The items
 * are drawn from the static TowerLineupModel.lineupUIList, which each change of tab refills.
 */
namespace Ravok.Game;

/// <summary>The creatures that could guard a tower. A choice shows on the tower at once, and counts when it is confirmed.</summary>
public sealed class LineupSubinterface : BindableComponent
{
    [Authored] public APScrollView scrollView = null!;
    [Authored] public Button okButton = null!, closeButton = null!;

    /// <summary>Stands in place of an empty list.</summary>
    [Authored] public SceneObject nobodyFree = null!;

    /// <summary>Tabs that narrow the list to one rarity.</summary>
    [Authored] public List<MonsterCamp> camps = [];

    /// <summary>The choice was confirmed; it was given up.</summary>
    public Action? Event_OnAdjustmentButtonClick, Event_OnReturnButtonClick;

    /// <summary>Null once the player has decided: the panel may still be touched while it slides away.</summary>
    MapObject? selectedTowerMapObject;

    /// <summary>
    /// The id on the tower when the panel opened, 0 for none; closing restores it.
    /// </summary>
    int oldMonsterID;
    /// <summary>
    /// The guard at opening, kept so that the model can clear its islineUp when the choice is
    /// confirmed.
    /// </summary>
    LineupSingleMonsterData? oldChoiceSingleMonster;
    RarityEnum selectedCamp;

    public LineupSingleMonsterData? CurrentChoiceSingleMonster { get; private set; }

    public void OnCreate()
    {
        scrollView.Initialize(true);
        // Subscribed when an item is created, not when it is refreshed; otherwise a reused item
        // would report one click several times.
        scrollView.Event_OnCreateScrollViewItem += item => item.Get<BattleMonster>()!.Event_OnLineupMonsterClick += OnLineupMonsterClickHandle;
        scrollView.Event_OnRefreshScrollViewItem += RefreshScrollViewItemHandle;
        okButton.Clicked += OnOkButtonClick;
        closeButton.Clicked += OnCloseButtonClick;
        foreach (MonsterCamp tab in camps)
        {
            tab.Initialize(tab.camp);
            tab.Event_OnMonsterCampClick += OnMonsterCampClickHandel;
        }
    }

    public void Show(MapObject towerMapObject)
    {
        selectedTowerMapObject = towerMapObject;
        oldMonsterID = towerMapObject.Data.SentryTowerMountMonsterId;
        // Opening without a rarity searches every kind, so the present guard is found whatever its
        // rarity. Later changes of tab ignore this result, and the choice outlives them.
        CurrentChoiceSingleMonster = oldChoiceSingleMonster = List(RarityEnum.None, towerMapObject);
        RefreshItems();
    }

    public void OnMonsterCampClickHandel(RarityEnum camp)
    {
        if (camp == selectedCamp || selectedTowerMapObject is not { } tower) return;
        List(camp, tower);
        RefreshItems();
    }

    LineupSingleMonsterData? List(RarityEnum camp, MapObject tower)
    {
        selectedCamp = camp;
        foreach (MonsterCamp tab in camps) tab.Refresh(tab.camp == camp);
        LineupSingleMonsterData? guard = TowerLineupModel.GetLineupList(camp, tower);
        // Highest Priority first, which is rarity times 100 plus level: rarity 3 at level 2 gives
        // 302 and stands before rarity 2 at level 9 with 209.
        TowerLineupModel.lineupUIList.Sort((a, b) => b.Priority - a.Priority);
        return guard;
    }

    void RefreshItems()
    {
        nobodyFree.Active = TowerLineupModel.lineupUIList.Count == 0;
        scrollView.Refresh(TowerLineupModel.lineupUIList.Count, true);
    }

    void RefreshScrollViewItemHandle(SceneObject item, int index)
    {
        LineupSingleMonsterData offered = TowerLineupModel.lineupUIList[index];
        // Must be set before Data, whose setter draws the item at once from this flag.
        offered.islineUIUp = IsChosen(offered);
        item.Get<BattleMonster>()!.Data = offered;
    }

    /// <summary>
    /// Compares ids, not single creatures, so another of the same id counts as chosen too. With no
    /// choice the right side is null and nothing matches.
    /// </summary>
    bool IsChosen(LineupSingleMonsterData monster) => monster.mapObjGameData.Id == CurrentChoiceSingleMonster?.mapObjGameData.Id;

    /// <summary>A second click on the chosen one empties the tower.</summary>
    void OnLineupMonsterClickHandle(BattleMonster item)
    {
        if (selectedTowerMapObject is not { } tower) return;
        CurrentChoiceSingleMonster = IsChosen(item.Data) ? null : item.Data;
        Preview(tower, CurrentChoiceSingleMonster?.mapObjGameData.Id ?? 0);
        // Comes after the preview, because the items subtract the towers that show a creature at
        // this moment.
        RefreshItems();
    }

    void OnOkButtonClick()
    {
        if (selectedTowerMapObject is not { } tower) return;
        selectedTowerMapObject = null;
        // A choice replaces the old guard and is reported as posted; no choice only releases the
        // old guard, which then needs its own message, hence sendServer.
        if (CurrentChoiceSingleMonster is { } choice) TowerLineupModel.LineUpMonsterToTower(choice, tower, oldChoiceSingleMonster);
        else TowerLineupModel.NextBattleMonsterToTower(tower, oldChoiceSingleMonster, sendServer: true);
        ShowRange(tower);
        Event_OnAdjustmentButtonClick?.Invoke();
    }

    void OnCloseButtonClick()
    {
        if (selectedTowerMapObject is not { } tower) return;
        selectedTowerMapObject = null;
        Log.Info($"上阵取消， oldMonsterID：{oldMonsterID}");
        // Clicks changed only the id and the figure on the tower, not the model's assignments, so
        // putting these two back undoes the whole choice.
        Preview(tower, oldMonsterID);
        Event_OnReturnButtonClick?.Invoke();
    }

    static void Preview(MapObject tower, int monsterId)
    {
        tower.Data.SentryTowerMountMonsterId = monsterId;
        if (monsterId == 0) tower.RemoveSentryTowerSkeleton();
        else tower.ReplaceSentryTowerSkeleton(monsterId);
        ShowRange(tower);
    }

    static void ShowRange(MapObject tower)
    {
        // Old outlines go first, so the range of an earlier choice does not linger; an empty tower
        // gets none.
        PoolMgr_OutLine.RecycleAllOutline();
        if (tower.Data.SentryTowerMountMonsterId != 0) PoolMgr_RangeOutline.GetDefenceRangeOutLine(tower);
    }
}
