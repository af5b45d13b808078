using Ravok.Engine;
using Ravok.Game;
using Ravok.GameTests;
using Ravok.Rules;

namespace Ravok.Drive;

sealed partial class Villager
{
    /// <summary>One battle a round, with his strongest creatures, while it costs no diamonds.</summary>
    void Raid()
    {
        if (BattleModel.FreeMatchCount + PlayerModel.GameData.FightTicket == 0 || !Press("BaseCampUI/chapterButton")) return;
        if (Press("AttackUI/editorButton"))
        {
            Press("EditArmyUI/quickEditButton");
            Press("EditArmyUI/closeButton");
        }

        if (!BackTo("AttackUI") || !Press("AttackUI/matchButton")) return;
        Press("BattleTicketCostConfirmUI/btnConfirm");
        if (!Await(() => StagedBattle.IsShown, 20)) return;
        Pass(2);
        foreach ((int index, CombatUnitItemData card) in BattleModel.CurrentCombatArmy.Index().ToList())
        {
            if (card.used || !Player.IsFighting) continue;
            Play(hands.ClickAt(Player.FreeGround()));
            if (card.used) continue;
            Play(hands.ClickAt(Player.PointOfCard(index)));
            Play(hands.ClickAt(Player.FreeGround()));
        }

        if (!Await(() => BattleSystem.CurrentProgress == BattleProgress.Completed, 400)) throw new LineFailed("the battle did not end");
        diary.Did($"fight for {BattleSystem.logicBattleSystem?.OutputData.StarRating} stars");
        Pass(6);
        if (!Await(() => Press("BattleUI/confimButton") && UIMgr.CurrentUI is not BattleUICtrl || UIMgr.CurrentUI is AttackUICtrl, 60)) return;
        if (!Await(() => UIMgr.CurrentUI is AttackUICtrl, 20)) return;
        Pass(1);
        Collect("btnClaim", "take the stars' reward");
        if (Room < Tight || !Press("AttackUI/btnOpenChest") || !Press("BattleChestRewardSelectUI/card1")) return;
        Pass(2);
        if (Press("BattleChestRewardSelectUI/btnOk")) diary.Did("open a battle chest");
    }

    static bool Await(Func<bool> condition, float seconds)
    {
        for (float end = Clock.RealTime + seconds; !condition(); Pass(1))
        {
            if (Clock.RealTime > end) return false;
            AwaitServer();
        }

        return true;
    }
}
