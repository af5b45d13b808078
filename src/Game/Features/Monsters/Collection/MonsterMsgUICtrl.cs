/*
 * Shows the details of one creature level and lets the player step through the others. OnShow and
 * both arrows end in RefreshMsg, which stores the level, fills the texts and figure, and then
 * calls ShowBars and ShowHabits. Bars compare the level with the top row of its type. The arrows
 * are shown by asking MyMonsterModel for a neighbour, and ShowAlone hides them after the window is
 * shown.
 */
namespace Ravok.Game;

/// <summary>All about one level of a creature; shown with its <see cref="MapObjectTableData"/>. Arrows lead to the others that the player has.</summary>
public sealed class MonsterMsgUICtrl : UIBase
{
    const int TextRanged = 203000016, TextMelee = 203000017, TextTowers = 203000019, TextMines = 203000021, TextNearest = 203000022, TextCreatures = 203000035;
    const int DamageSkill = 1, CountedSkill = 4, ShownAttack = 5;
    const float DamageBarFactor = 594, WideSpacing = 24, TightSpacing = 0;

    /// <summary>
    /// Maps target bits to texts. The order here is the order in which the texts are joined,
    /// whatever the values of the bits.
    /// </summary>
    static readonly (CombatUnitEnum Target, int Text)[] priorities =
    [
        (CombatUnitEnum.Tower, TextTowers), (CombatUnitEnum.Resource, TextMines), (CombatUnitEnum.Basecamp, TextNearest),
        (CombatUnitEnum.Sentry, TextNearest), (CombatUnitEnum.Hero, TextCreatures),
    ];

    [Authored] public MonsterMsgView view = null!;

    MapObjectTableData mapObjectTableData = null!;

    /// <summary>One creature, without the arrows.</summary>
    public static void ShowAlone(int monsterId) =>
        UIMgr.ShowUI<MonsterMsgUICtrl>(TableDataMgr.GetSingleMapObjectTableData(monsterId))?.DisableDirectionButton();

    public override void OnCreate()
    {
        view.backButton.Clicked += Close;
        // Without a neighbour the current level is drawn again, so a click never leaves the window
        // empty.
        view.leftButton.Clicked += () => RefreshMsg(MyMonsterModel.GetLastMonsterMsg(mapObjectTableData) ?? mapObjectTableData);
        view.rightButton.Clicked += () => RefreshMsg(MyMonsterModel.GetNextMonsterMsg(mapObjectTableData) ?? mapObjectTableData);
    }

    public override void OnShow(object? param1)
    {
        view.panel.PlayUIAnimation(UIAnimationEnum.Appear);
        RefreshMsg((MapObjectTableData)param1!);
    }

    /// <summary>
    /// Handles the call with an argument array; only its first element is used, and it must be
    /// there.
    /// </summary>
    public override void OnShow(object?[] param) => OnShow(param[0]);

    /// <summary>
    /// Works only after RefreshMsg, which sets the same two arrows itself and would bring them
    /// back.
    /// </summary>
    public void DisableDirectionButton() => view.leftButton.Object.Active = view.rightButton.Object.Active = false;

    void RefreshMsg(MapObjectTableData level)
    {
        mapObjectTableData = level;
        var own = TableDataMgr.Tables.Need<MonsterTableData>(level.id);
        view.qualityImage.Sprite = SpriteAtlasUtil.GetObjectRarity2(level.rarity);
        view.attackTypeImage.Sprite = SpriteAtlasUtil.GetMonsterClassfication(level.id);
        view.nameText.Text = $"{L10Mgr.GetText(level.name)} {string.Format(L10Mgr.GetText(MonsterCard.TextLevel), own.grade)}";
        view.desText.Text = own.talentdescribe == 0 ? "" : L10Mgr.GetText(own.talentdescribe);
        view.skeletonGraphic.ShowMonster(level.id);
        // The yardstick is the row with the highest id among those of the same object type.
        ShowBars(own, TableDataMgr.Tables.Need<MonsterTableData>(TableDataMgr.GetObjectsByType(level.objectType).Max(row => row.id)));
        ShowHabits(own);
        view.rightButton.Object.Active = MyMonsterModel.GetNextMonsterMsg(level) is not null;
        view.leftButton.Object.Active = MyMonsterModel.GetLastMonsterMsg(level) is not null;
    }

    void ShowBars(MonsterTableData own, MonsterTableData top)
    {
        int attack = AttackOf(own), topAttack = AttackOf(top);
        view.bar1.Init(Share(own.bloodVolume, top.bloodVolume), own.bloodVolume);
        view.bar2.Init(Share(own.monsterPower, top.monsterPower), own.monsterPower);
        view.bar4.Init(Share(attack, topAttack), attack);

        // Null means that the level has no such skill, and its bar is then hidden.
        List<double>? blast = ValuesOf(own, DamageSkill), counted = ValuesOf(own, CountedSkill);
        view.bar5.Object.Active = blast is not null;
        view.bar6.Object.Active = counted is not null;
        // The number is the skill's first value times the attack, cut to a whole number: 1.5 with
        // an attack of 201 gives 301.
        if (blast is not null) view.bar5.Init(DamageBarFactor * Share(attack, topAttack), (int)((float)blast[0] * attack));
        if (counted is not null) view.bar6.Init(1, (int)counted[0]);
        // The lines stand further apart when neither skill bar is there to take up room.
        view.upLayOut.Spacing = blast is null && counted is null ? WideSpacing : TightSpacing;
    }

    void ShowHabits(MonsterTableData own)
    {
        view.attackStyleValueText.SetText(own.pvpBulletId != 0 ? TextRanged : TextMelee);
        // attackPriority is a bit mask. With the Tower and Resource bits set, the towers text is
        // followed directly by the mines text.
        string targets = string.Concat(priorities.Where(first => (own.attackPriority & (int)first.Target) != 0).Select(first => L10Mgr.GetText(first.Text)));
        // A mask that matches no entry falls back to the nearest-target text.
        view.attackProrityValueText.Text = targets.Length > 0 ? targets : L10Mgr.GetText(TextNearest);
        view.speedValueText.Text = $"{own.moveSpeed}";
        view.commandStyleValueText.Text = $"{own.soldierNumber}";
    }

    /// <summary>
    /// Reads the entry at index 5; a missing or shorter list gives 0.
    /// </summary>
    static int AttackOf(MonsterTableData monster) => monster.attackPower?.ElementAtOrDefault(ShownAttack) ?? 0;

    /// <summary>
    /// 300 against a top of 400 gives 0.75. A top of zero or less gives a full bar and avoids the
    /// division.
    /// </summary>
    static float Share(int own, int top) => top > 0 ? (float)own / top : 1;

    /// <summary>
    /// Looks through the skills in their listed order and takes the last one with the wanted
    /// effect. Null if the creature has no skill list or none matches.
    /// </summary>
    static List<double>? ValuesOf(MonsterTableData monster, int effect) =>
        monster.skillId?.Select(TableDataMgr.Tables.Need<SkillTableData>).LastOrDefault(skill => skill.skillEffect == effect)?.skillValue;

    /// <summary>
    /// The window is hidden only when its closing animation has ended.
    /// </summary>
    void Close() => view.panel.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(UIMgr.HideUI<MonsterMsgUICtrl>);
}
