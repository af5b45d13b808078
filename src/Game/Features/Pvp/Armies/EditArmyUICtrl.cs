/*
 * Lets the player choose one of his armies by tab, add creatures from the scrolling row below,
 * remove them by their slots, or have the army filled by one press. The army itself lives in
 * BattleModel.CurrentEditingArmy; this window changes it through BattleModel and then redraws from
 * it, so slots and row hold no state of their own that could drift. ShowTeam must have run before
 * a handler touches the army, since it is what selects one. Each change goes through Store, which
 * leaves saving to the closing of the window while the lesson is running.
 */
using System.Numerics;

namespace Ravok.Game;

/// <summary>The player puts his three armies together.</summary>
public sealed class EditArmyUICtrl : UIBase
{
    const int TargetMonster = 520102, TextOpensAt = 213000043, StepAddCreatures = 40020;
    const int EventArmyEdited = 12114, EventCreatureAdded = 13501, EventHelp = 13502, EventLessonArmy = 20059;

    static readonly Color Color_Selected = ColorUtil.ParseHexString("DBCDB6"), Color_Unselected = ColorUtil.ParseHexString("B29976");

    [Authored] public Transform animationTransform = null!, explainPanel = null!, monsterExplain = null!, monsterExplainPanel = null!;
    [Authored] public Button closeButton = null!, helpButton = null!, quickEditButton = null!;
    [Authored] public Button monsterExplainCloseButton = null!, monsterExplainCloseBtn = null!;
    [Authored] public List<Button> teamButtons = [];
    [Authored] public Transform slots = null!;
    [Authored] public ArmyUnitItem assistArmy = null!;
    [Authored] public APScrollView scrollView = null!;
    [Authored] public Label explainText = null!, armyCountText = null!;
    [Authored] public Image mask = null!;
    [Authored] public ArmyCard sample = null!;
    [Authored] public SceneObject nobodyLeft = null!;

    /// <summary>
    /// Built once in OnCreate, in the order of the army's places: entry 0 shows the first creature.
    /// It covers the places that are still locked too.
    /// </summary>
    public readonly List<ArmyUnitItem> currentArmyList = [];

    /// <summary>
    /// Survives hiding, so the window reopens on the tab that was last looked at.
    /// </summary>
    int currentTeam;

    public override void OnCreate()
    {
        closeButton.Clicked += OnCloseButtonClick;
        quickEditButton.Clicked += OnQuickEditButtonClick;
        helpButton.Clicked += ShowHelp;
        monsterExplainCloseButton.Clicked += HideHelp;
        monsterExplainCloseBtn.Clicked += HideHelp;
        monsterExplainPanel.SetUIAnimation(mask);
        sample.Show(TargetMonster);
        foreach ((int team, Button tab) in teamButtons.Index()) tab.Clicked += () => ShowTeam(team);

        // The highest battleField of all levels gives the number of slots, so a player who gains
        // levels later needs no new ones. Locked places are told apart in RefreshArmy.
        for (int left = TableDataMgr.GetAllRoleLevelTableData().Max(row => row.battleField); left > 0; left--)
        {
            ArmyUnitItem slot = Scenes.Clone(ResMgr.Load<ArmyUnitItem>(nameof(ArmyUnitItem))!, slots);
            slot.Object.Name = $"slot{currentArmyList.Count}";
            slot.Event_OnDeleteButtonClick += DeleteButtonClickHandler;
            slot.Event_OnLockedButtonClick += LockedButtonClickHandler;
            currentArmyList.Add(slot);
        }

        // The handlers are attached before Initialize, so that items it creates are wired from the
        // start. The index is a position in currentLineupUnit, which RefreshLineup renews before
        // it refreshes the view.
        scrollView.Event_OnCreateScrollViewItem += item => item.Get<LineupUnitItem>()!.Event_OnItemClick += LineupUnitItemClickHandler;
        scrollView.Event_OnRefreshScrollViewItem += (item, index) => item.Get<LineupUnitItem>()!.Refresh(BattleModel.currentLineupUnit[index]);
        scrollView.Initialize(true);
    }

    public override void OnShow()
    {
        animationTransform.Appear();
        // A lesson that was broken off has left it locked.
        scrollView.ScrollRect.Horizontal = true;
        BattleModel.RefreshLineupUnit();
        ShowTeam(currentTeam);
        RefreshAssistArmy();
        // The help may still have been open, or halfway through its closing animation, when the
        // window was last hidden.
        monsterExplain.Object.Active = false;
    }

    /// <summary>The level from which an army has this slot.</summary>
    static int UnlockLevel(int slot) => TableDataMgr.GetAllRoleLevelTableData().FirstOrDefault(row => row.battleField > slot)?.id ?? 0;

    static void TellAdded(int monsterId)
    {
        GameAnalysisMgr.GameAnalysisMethod(EventArmyEdited, BattleModel.CurrentEditingArmy!.index);
        GameAnalysisMgr.GameAnalysisMethod(EventCreatureAdded, monsterId);
    }

    /// <summary>
    /// The army is selected before anything is drawn, because Redraw reads CurrentEditingArmy. The
    /// explanation goes as well, as it points at a slot of the army shown before.
    /// </summary>
    void ShowTeam(int team)
    {
        BattleModel.EditTheArmy(currentTeam = team);
        foreach ((int index, Button tab) in teamButtons.Index()) tab.Object.Get<Image>()!.Color = index == team ? Color_Selected : Color_Unselected;
        explainPanel.Object.Active = false;
        Redraw(force: true);
    }

    void Redraw(bool force)
    {
        RefreshArmy();
        RefreshLineup(force);
    }

    /// <summary>
    /// An army lists just the places taken, so slots past its end get id 0. With ids 7 and 9, slots
    /// 0 and 1 show them, slot 2 gets 0, and the count before the slash is 2.
    /// </summary>
    void RefreshArmy()
    {
        List<int> ids = BattleModel.CurrentEditingArmy!.armyUnitList;
        foreach ((int index, ArmyUnitItem slot) in currentArmyList.Index()) slot.Refresh(index, ids.ElementAtOrDefault(index), UnlockLevel(index));
        armyCountText.Text = $"{ids.Count}/{BattleModel.ArmySize}";
    }

    void RefreshLineup(bool force)
    {
        BattleModel.RefreshCurrentLineupUnit(force);
        scrollView.Refresh(BattleModel.currentLineupUnit.Count, true);
        nobodyLeft.Active = BattleModel.currentLineupUnit.Count == 0;
    }

    void RefreshAssistArmy()
    {
        assistArmy.Object.Active = UnionModel.IsCanDonate && UnionModel.HasUnUsedDonateHero;
        if (assistArmy.Object.Active) assistArmy.RefreshAssist_Union(UnionModel.DonateHeroId, UnionModel.IsDonateHeroStationed);
    }

    /// <summary>
    /// Without an army, with a full one, or with no creature of this id left over, the click does
    /// nothing. The checks come first so that neither a report nor a save follows a refused click.
    /// </summary>
    void LineupUnitItemClickHandler(LineupUnitItem item)
    {
        if (BattleModel.CurrentEditingArmy is not { IsFull: false } || item.Data.remainCount < 1) return;
        TellAdded(item.Data.id);
        BattleModel.AddOneUnitToTheArmy(item.Data);
        Store();
        Redraw(force: false);
        TellLesson();
    }

    /// <summary>However the game ends before the window is closed, the army stays. A lesson that is broken off asks for a new one.</summary>
    static void Store()
    {
        if (!NoviceGuideMgr.IsUnderBattle_EditLineupGuide) BattleModel.StoreLineup();
    }

    static void TellLesson()
    {
        bool isAsked = NoviceGuideMgr.GetSectionData(NoviceGuideSection.Battle_EditLineup)?.currentIndex == StepAddCreatures;
        if (isAsked && NoviceGuideMgr.FindHaveGuideOnCurrentTime()) NoviceGuideMgr.UnlockedNoviceGuide_40030();
    }

    /// <summary>
    /// The slot's index is its place in the army. Everything is redrawn afterwards because the
    /// creatures behind the removed one may now belong to other slots.
    /// </summary>
    void DeleteButtonClickHandler(ArmyUnitItem slot)
    {
        BattleModel.RemoveOneUnitToTheArmy(slot.Index);
        Store();
        Redraw(force: false);
    }

    /// <summary>
    /// Emptying comes first: QuickAddUnitToTheArmy appends to the army and counts only its own
    /// picks against ArmySize, so creatures left in would make the army too large.
    /// </summary>
    void OnQuickEditButtonClick()
    {
        BattleModel.QuickRemoveUnitToTheArmy();
        List<LineupUnitItemData> picked = BattleModel.QuickAddUnitToTheArmy();
        Store();
        Redraw(force: true);
        if (!BattleModel.CurrentEditingArmy!.IsFull) picked.ForEach(unit => TellAdded(unit.id));
        // The lesson waits for a click on a creature, and with a full army none would count.
        TellLesson();
    }

    /// <summary>
    /// The panel is shared by all slots, so it is moved 0.2 above the lock that was clicked and its
    /// text is written anew with that slot's level.
    /// </summary>
    void LockedButtonClickHandler(ArmyUnitItem slot)
    {
        explainPanel.Object.Active = true;
        explainPanel.Position = slot.lockedButton.Transform.Position + new Vector3(0, 0.2f, 0);
        explainText.SetText(TextOpensAt, UnlockLevel(slot.Index));
        AnimMgr.PlayDialogAnimation_All(explainPanel);
    }

    void ShowHelp()
    {
        monsterExplain.Object.Active = true;
        monsterExplainPanel.PlayUIAnimation(UIAnimationEnum.Appear);
        GameAnalysisMgr.GameAnalysisMethod(EventHelp);
    }

    /// <summary>
    /// The panel is switched off when the animation has ended; doing it at once would cut the
    /// animation short.
    /// </summary>
    void HideHelp() => monsterExplainPanel.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(() => monsterExplain.Object.Active = false);

    void OnCloseButtonClick()
    {
        // During the lesson the final army is reported per creature: ids 7, 7, 9 give one event
        // for 7 with count 2 and one for 9 with count 1. The save below makes up for those that
        // Store skipped.
        if (NoviceGuideMgr.IsUnderBattle_EditLineupGuide)
            foreach ((int id, int count) in BattleModel.CurrentEditingArmy!.armyUnitList.CountBy(id => id))
                GameAnalysisMgr.GameAnalysisMethod(EventLessonArmy, $"生物Id:{id},数量:{count}");
        BattleModel.StoreLineup();
        UIMgr.HideUI(this);
    }
}
