/*
 * Lets the player pick an army and a card, and redraws both from BattleModel after each click. The
 * tabs and the card row only raise events; the handlers here change BattleModel first and then
 * refresh, so the views hold no choice of their own. Initialize must run before clicks can have an
 * effect, and ShowReconnoiter and ShowProcess switch the tabs on and off with the phase.
 */
namespace Ravok.Game;

/// <summary>The bar of cards and, until the fight begins, the tabs of the three armies.</summary>
public sealed class BattleComponent_ArmyFormation : BindableComponent
{
    const int TextEmptyArmy = 213000065, ArmyChosen = 12306;

    [Authored] public CombatUnitRow combatUnit = null!;
    [Authored] public SceneObject armyFormation = null!;
    [Authored] public List<ArmyFormation> armyFormationList = [];

    /// <summary>
    /// Call it once: a second call would subscribe the handlers again, and each click would run
    /// them twice.
    /// </summary>
    public void Initialize()
    {
        foreach (ArmyFormation tab in armyFormationList) tab.Event_OnSelectedButtonClick += SelectedArmyFormationHandler;
        combatUnit.Event_OnMasterClick += MasterClickHandler;
    }

    public void ShowReconnoiter()
    {
        Object.Active = armyFormation.Active = true;
        RefreshArmyFormation();
        RefreshCombatUnit();
    }

    public void ShowProcess() => armyFormation.Active = false;

    public void RefreshArmyFormation()
    {
        // RefreshUI also unselects its tab, so the chosen one is selected after the loop. An index
        // outside the list leaves all tabs unselected.
        for (int i = 0; i < armyFormationList.Count; i++) armyFormationList[i].RefreshUI(i);
        armyFormationList.ElementAtOrDefault(BattleModel.CurrentCombatArmyIndex)?.Select();
    }

    public void RefreshCombatUnit() => combatUnit.Show(BattleModel.CurrentCombatArmy, ignoreUsed: false);

    /// <summary>Where a card is seen; zero for one that is not on the bar.</summary>
    public System.Numerics.Vector3 GetTheCombatUnitPosition(CombatUnitItemData data) =>
        combatUnit.combatUnitList.Find(item => item.data == data)?.masterButton.Transform.Position ?? default;

    void SelectedArmyFormationHandler(ArmyFormation army)
    {
        // An army that is missing or has no units is refused, unless reinforceData is set.
        if (BattleModel.reinforceData is null && BattleModel.combatUnitDic.GetValueOrDefault(army.Index) is null or [])
        {
            Toast.Say(TextEmptyArmy);
            return;
        }

        BattleModel.SelectedOneArmy(army.Index);
        RefreshArmyFormation();
        RefreshCombatUnit();
        // Reported counting from one, so the first tab sends 1.
        GameAnalysisMgr.GameAnalysisMethod(ArmyChosen, army.Index + 1);
    }

    void MasterClickHandler(CombatUnitItemData data)
    {
        BattleModel.ClickOneMonster(data);
        RefreshCombatUnit();
    }
}

/// <summary>The tab of one army.</summary>
public sealed class ArmyFormation : BindableComponent
{
    const int TextFirstArmy = 213000039;
    static readonly Color Color_Selected = ColorUtil.ParseHexString("DBCDB6"), Color_Unselected = ColorUtil.ParseHexString("B29976");

    [Authored] public Button selectedButton = null!;
    [Authored] public Image selectedImage = null!;
    [Authored] public Label selectedText = null!;

    public Action<ArmyFormation>? Event_OnSelectedButtonClick;

    public int Index { get; private set; }

    public void RefreshUI(int id)
    {
        Index = id;
        // The names have consecutive text ids: tab 2 shows 213000039 + 2 = 213000041.
        selectedText.SetText(TextFirstArmy + id);
        Unselect();
    }

    public void Select() => selectedImage.Color = Color_Selected;

    public void Unselect() => selectedImage.Color = Color_Unselected;

    /// <summary>
    /// The event is read at the click, so handlers added after creation are called too.
    /// </summary>
    protected override void OnCreated() => selectedButton.Clicked += () => Event_OnSelectedButtonClick?.Invoke(this);
}
