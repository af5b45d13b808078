/*
 * Leads the player from the village through the attack window to the army editor, where a first
 * army is filled. UnlockGuideSection_EditLineup begins the lesson once screen, level and gold
 * allow it, and UnlockEditLineupGuide prepares each step. WayOutOfEditLineup looks at the open
 * windows to decide whether a step stays, is passed over, goes back or is postponed.
 */
using static Ravok.Rules.NoviceGuideSection;

namespace Ravok.Game;

// The first army is put together.
public sealed partial class NoviceGuideMgr
{
    public const int EditLineup_40000 = 40000, EditLineup_40010 = 40010, EditLineup_40020 = 40020, EditLineup_40030 = 40030;

    /// <summary>The announcement of a new miracle comes first.</summary>
    static bool isNeedWaitUnlockEditLineupGuide;

    public static bool IsUnderBattle_EditLineupGuide => IsRunning(Battle_EditLineup);

    /// <summary>After a login only the server's armies are known, until one is looked at.</summary>
    static bool HasArmy =>
        BattleModel.clientBattleArmy.Exists(army => army.armyUnitList.Count > 0) || BattleModel.serverBattleArmy.Exists(army => army.MonsterList.Count > 0);

    /// <summary>
    /// With two creatures that are both placed, nobody is left to add, so the army counts as
    /// complete even with places free.
    /// </summary>
    static bool IsArmyComplete => BattleModel.CurrentEditingArmy is { IsFull: true } || !BattleModel.currentLineupUnit.Exists(unit => unit.remainCount > 0);

    static APScrollView? Candidates => UIMgr.GetUI<EditArmyUICtrl>(true)?.scrollView;

    /// <summary>A merge has made a miracle that will be announced.</summary>
    public static void CheckEditLineupGuide() => isNeedWaitUnlockEditLineupGuide |= Is(Battle_EditLineup, NoviceGuideState.Locked);

    /// <summary>A creature has joined the army.</summary>
    public static void UnlockedNoviceGuide_40030()
    {
        if (IsArmyComplete) Done(EditLineup_40020);
    }

    static void UnlockGuideSection_EditLineup()
    {
        if (!MayBegin(Battle_EditLineup) || isNeedWaitUnlockEditLineupGuide || UIMgr.CurrentUI is not BaseCampUICtrl screen || MapMgr.IsBoardLeft) return;
        PlayerGameData player = PlayerModel.GameData;
        if (player.Level < TableDataMgr.GetConstById(Config.Define.Level521)) return;
        // Where no price is found the comparison with null is false, and the lesson is not held
        // back.
        if (player.Gold < TableDataMgr.GetSingleRankTableDataByTrophy(player.PvpScore)?.replacementCost?.count) return;
        screen.view.chapterButton.Object.Active = true;
        Begin(Battle_EditLineup);
    }

    static void CheckTheEditLineup()
    {
        // A running lesson is begun again, not resumed, unless some army already holds a creature.
        if (!IsUnderBattle_EditLineupGuide) UnlockGuideSection_EditLineup();
        else if (HasArmy) Finish(Battle_EditLineup);
        else Begin(Battle_EditLineup);
    }

    static void UnlockEditLineupGuide(int step)
    {
        // The list is held still while a candidate is pointed at; the other steps let it scroll
        // again.
        Candidates?.ScrollRect.Horizontal = step != EditLineup_40020;
        if (step == EditLineup_40020)
            Overlay(step)?.PointAt(() => Candidates?.ItemList.FirstOrDefault(item => item.Get<LineupUnitItem>()!.Data.remainCount > 0));
    }

    /// <summary>
    /// The first match wins: at 40010 an open editor leads onward before a closed attack window can
    /// send the player back to 40000.
    /// </summary>
    static int WayOutOfEditLineup(int step) => step switch
    {
        _ when !InVillage => Postpone,
        EditLineup_40000 when UIMgr.CurrentUI is AttackUICtrl => Onward,
        EditLineup_40010 when UIMgr.CurrentUI is EditArmyUICtrl => Onward,
        EditLineup_40010 when !UIMgr.IsOpen<AttackUICtrl>() => EditLineup_40000,
        EditLineup_40020 when Candidates is null => EditLineup_40010,
        EditLineup_40020 when IsArmyComplete => Onward,
        EditLineup_40030 when Candidates is null => Onward,
        _ => Stay,
    };
}
