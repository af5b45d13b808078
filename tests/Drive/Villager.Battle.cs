/*
 * Fights the villager's battles through the game's own windows. Raid goes from the base camp to
 * the attack window, edits the army and calls Fight until its count, or the free matches and
 * tickets, run out; then it collects rewards and opens chests. Fight chooses an opponent by
 * LooksTooStrong, has Deploy place the cards, and on success leaves the attack window in front for
 * the next round. When Fight returns false, the raid ends there, rewards and chests included.
 */
using System.Numerics;
using Ravok.Engine;
using Ravok.Game;
using Ravok.GameTests;
using Ravok.Rules;

namespace Ravok.Drive;

sealed partial class Villager
{
    /// <summary>Two battles a round, and a third while he has tickets; never one for diamonds.</summary>
    void Raid()
    {
        if (Matches() == 0 || !Press("BaseCampUI/chapterButton")) return;
        if (Press("AttackUI/editorButton"))
        {
            Press("EditArmyUI/quickEditButton");
            Press("EditArmyUI/closeButton");
        }

        // The limit is set once, before the first fight: two tickets allow three battles, one
        // ticket two. Matches is asked again before each.
        for (int left = PlayerModel.GameData.FightTicket > 1 ? 3 : 2; left > 0 && Matches() > 0 && BackTo("AttackUI"); left--)
            if (!Fight()) return;
        Collect("btnClaim", "take the stars' reward");
        while (Room >= Tight && BattleChestModel.First is { } chest && OpenChest(chest)) diary.Did("open a battle chest");

        static int Matches() => BattleModel.FreeMatchCount + PlayerModel.GameData.FightTicket;
    }

    /// <summary>From the attack window and back to it.</summary>
    bool Fight()
    {
        const int mostPassedOver = 2;
        if (!Press("AttackUI/matchButton")) return false;
        Press("BattleTicketCostConfirmUI/btnConfirm");
        // Two opponents at most are passed over; the third is fought however strong it looks.
        for (int passed = 0; ; passed++)
        {
            if (!Await(() => StagedBattle.IsShown, 20)) return false;
            Pass(2);
            if (passed == mostPassedOver || !LooksTooStrong() || !Press("BattleUI/nextButton")) break;
            diary.Did("pass an opponent over");
            Pass(1);
        }

        Deploy();
        // One press fewer than there are speeds: three speeds take two presses.
        for (int faster = 1; faster < BattleSystem.BattleTimeScale.Length; faster++) Press("BattleUI/fastforwardButton");
        if (!Await(() => BattleSystem.CurrentProgress == BattleProgress.Completed, 400)) throw new LineFailed("the battle did not end");
        diary.Did(BattleSystem.logicBattleSystem?.OutputData.StarRating > 0 ? VisitRecord.Victory : VisitRecord.Defeat);
        // The confirm button is pressed again each second until the battle window has gone.
        if (!Await(() => Press("BattleUI/confimButton") && UIMgr.CurrentUI is not BattleUICtrl || UIMgr.CurrentUI is AttackUICtrl, 60)) return false;
        if (!Await(() => UIMgr.CurrentUI is AttackUICtrl, 20)) return false;
        Pass(1);
        return true;
    }

    /// <summary>He weighs the health of his army against that of the towers, while he has the gold to be choosy.</summary>
    static bool LooksTooStrong()
    {
        const float fairOdds = 1.65f, choosy = 1000;
        int army = BattleModel.CurrentCombatArmy.Select(card => TableDataMgr.GetSingleMonsterTableData(card.monsterId)!)
            .Sum(row => row.bloodVolume * row.soldierNumber);
        int towers = FightingSceneModel.Base.Defenders.Where(thing => thing.Kind == CombatUnitEnum.Tower)
            .Sum(tower => TableDataMgr.GetSingleTowerTableData(tower.Id)!.bloodVolume);
        // Towers with 10000 health in all put off an army below 16500, but only while he has more
        // than 1000 gold.
        return Gold > choosy && army < towers * fairOdds;
    }

    /// <summary>As the neighbours attack: along a weak side, the sturdy ones first.</summary>
    void Deploy()
    {
        List<CombatUnitItemData> cards = [.. BattleModel.CurrentCombatArmy];
        // A step's Card is an index into this order, so cards, setup and formation must keep the
        // same one.
        BattleSetup setup = new(BattleModel.CurrentMatchData.map!, [.. cards.Select(card => card.monsterId)]);
        foreach (Deployment step in new RaidPlanner(TableDataMgr.Tables).Plan(setup, BattleModel.combatRecord.Count))
        {
            if (!Player.IsFighting) return;
            if (!cards[step.Card].selected) Press(UIMgr.GetUI<BattleUICtrl>(true)!.GetArmyFormation()[step.Card].masterButton.Object);
            Vector3 place = StagedBattle.PlaceOf(step);
            GameDoor.LookAt(place);
            Play(hands.ClickAt(IsInView(place) ? GameDoor.PointOf(place) : Player.FreeGround()));
        }

        // Whoever could not go down where he should goes wherever he can.
        for (int left = cards.Count(card => !card.used); left > 0 && Player.IsFighting; left--) Play(hands.ClickAt(Player.FreeGround()));
    }

    /// <summary>Eggs, if it offers some.</summary>
    bool OpenChest(BattleChest chest)
    {
        if (UIMgr.CurrentUI is not AttackUICtrl && !(BackTo("BaseCampUI") && Press("BaseCampUI/chapterButton"))) return false;
        if (!Press("AttackUI/btnOpenChest")) return false;
        // Without an egg the index is -1, no card is picked, and the OK button is tried all the
        // same.
        Press($"BattleChestRewardSelectUI/card{chest.waitingSelectedReward.FindIndex(offer => MapMgr.IsMonsterEgg(offer.id))}");
        if (!Press("BattleChestRewardSelectUI/btnOk")) return false;
        Pass(1);
        // An unchanged first chest counts as failure, or Raid would try it for ever.
        return BattleChestModel.First != chest;
    }

    static bool Await(Func<bool> condition, float seconds)
    {
        // The condition is tested before any waiting and again after each pass, so it may itself
        // press buttons.
        for (float end = Clock.RealTime + seconds; !condition(); Pass(1))
        {
            if (Clock.RealTime > end) return false;
            AwaitServer();
        }

        return true;
    }
}
