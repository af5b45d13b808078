/*
 * Shows how a replayed battle went for attacker and defender, and offers to leave or to watch it
 * again. The figures come from three places: stars, destruction and the attacker's gold from the
 * current score, players and trophies from the replay's record, and the defender's loss from the
 * matching entry of the combat log if there is one. Initialize connects the buttons once, before
 * the first ShowSettlement.
 */
namespace Ravok.Game;

/// <summary>The result of a replay, for both sides.</summary>
public sealed class BattleSettlement_Replay : BindableComponent
{
    [Authored] public APAvatarComponent defenerAvatar = null!, attackerAvatar = null!;
    [Authored] public Label defenerName = null!, goldCount_defener = null!, trophyCount_defener = null!;
    [Authored] public Label attackerName = null!, goldCount_attacker = null!, trophyCount_attacker = null!, destructionRate = null!;

    /// <summary>What each side has won or lost; friendly battles have none.</summary>
    [Authored] public SceneObject plunder_defener = null!, plunder_attacker = null!;
    [Authored] public List<Image> stars = [];
    [Authored] public BattleVerdict verdict = null!;
    [Authored] public CombatUnitRow usingCreatures = null!;
    [Authored] public Button returnButton = null!, replyButton = null!;

    public void Initialize()
    {
        returnButton.Clicked += ComUtil.QuitTheFightingScene;
        replyButton.Clicked += OnSettlementReplyButtonClick;
    }

    public void ShowSettlement()
    {
        Transform.PlayUIAnimation(UIAnimationEnum.Appear);
        (BattleOutputData score, Data.BattlePlayback? record) = (BattleLooks.Score, BattleModel.CurrentReplayData);
        // Any other battle type hides both blocks, though their labels are still filled below.
        plunder_defener.Active = plunder_attacker.Active = BattleSystem.CurrentType == BattleType.Replay;
        BattleLooks.LightStars(stars, score.StarRating);
        BattleLooks.ShowPlayer(record?.Defender, defenerAvatar, defenerName);
        BattleLooks.ShowPlayer(record?.Attacker, attackerAvatar, attackerName);
        goldCount_attacker.Text = ComUtil.ConvertIntToString_K(score.lootedGold);
        // Who was at home meanwhile may have spent or collected what the attacker carries off.
        CombatRecordItemData? booked = BattleModel.combatRecord.Find(known => known.recoedData.Id == record?.Id);
        // A booked entry decides the defender's loss. If the score says 5000 and the entry 4200,
        // the attacker's label gets 5000 and the defender's -4200; without an entry it gets -5000.
        goldCount_defener.Text = ComUtil.ConvertIntToString_K(-(booked is null ? score.lootedGold : (int)booked.Plunder.Plundered));
        trophyCount_attacker.Text = BattleLooks.Signed(record?.UpdateTrophy?.AttackerUpdateTrophy);
        trophyCount_defener.Text = BattleLooks.Signed(record?.UpdateTrophy?.DefenderUpdateTrophy);
        destructionRate.Text = BattleLooks.Destroyed;
        verdict.Show();
        // The list holds used cards only, so without ignoreUsed the whole row would be grey.
        usingCreatures.Show(BattleModel.CurrentCombatArmy.FindAll(card => card.used), ignoreUsed: true);
        SoundMgr.Instance?.Play(score.StarRating < 1 ? SoundDataEnum.sfx_battle_failure : SoundDataEnum.sfx_battle_victory);
    }

    static void OnSettlementReplyButtonClick()
    {
        // The type is read before the battle is cleared, so the restart does not depend on what
        // clearing leaves of it. The player and defence data are read afterwards and must outlive
        // the clearing.
        BattleType type = BattleSystem.CurrentType;
        BattleSystem.ClearBattleSystem();
        GameMgr.InFightingScene(type, FightingSceneModel.currentPlayerData, FightingSceneModel.currentDefensiveData);
    }
}
