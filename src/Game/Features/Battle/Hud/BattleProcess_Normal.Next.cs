/*
 * Runs the paid change of opponent: OnNextButtonClick checks the price, AskForNext sends the
 * request and Callback_Match applies the answer. While a request is open, interacting is true,
 * which blocks a second one and keeps the reconnoiter phase on hold. Supplies are taken from the
 * player only after an answer with a new opponent has been accepted.
 */
using static Network.MatchCommonResponse.Types;

namespace Ravok.Game;

// Another opponent, for a price. From the press to the answer the battle can't begin, or the answer would wipe it out.
public sealed partial class BattleProcess_Normal
{
    const int TextOpponentBusy = 213000161, TextRestart = 201000046, TextTooFewDiamonds = 201000058, OpponentChanged = 12303;

    [Authored] public Button nextButton = null!;
    [Authored] public Image nextConsumeSupplies = null!;
    [Authored] public Label nextConsume = null!;

    Article changeOpponentCost = null!;
    bool interacting;

    void RefreshChangeCost()
    {
        // The price is kept, so the click charges the same amount that the label shows.
        changeOpponentCost = BattleModel.CalcChangeOpponentCostByTimes();
        nextConsumeSupplies.Sprite = SpriteAtlasUtil.GetSuppliedIcon(changeOpponentCost.id);
        TextColorMgr.RefreshText(nextConsume, changeOpponentCost);
    }

    void OnNextButtonClick()
    {
        if (interacting || BattleSystem.CurrentProgress != BattleProgress.Reconnoiter) return;
        (var supply, int price) = ((Data.Variable)changeOpponentCost.id, changeOpponentCost.count);
        if (ComUtil.AreSuppliesSufficient(supply, price))
        {
            AskForNext(supply, price, 0);
            GameAnalysisMgr.GameAnalysisMethod(OpponentChanged);
            return;
        }

        // The phase is held while the player decides, although interacting is still false because
        // nothing has been sent.
        BattleSystem.HoldReconnoiter(true);
        ComUtil.TryingToDoSomethingMayBeInsufficient(supply, price, (enough, lacking, diamonds) =>
        {
            Log.Info($"本次刷新匹配需要消耗：{supply} x {price}, 你当前拥有：{ComUtil.GetSuppliesValue(supply)}, "
                + $"钻石替换结果为：{enough},{lacking},{diamonds}");
            // The diamonds replace what is lacking: at a price of 100 with 30 lacking, 70 of the
            // supply are sent along with the diamonds.
            if (enough) AskForNext(supply, price - lacking, diamonds);
            else Toast.Say(TextTooFewDiamonds);
            // If AskForNext has sent a request, interacting is true and the hold stays until the
            // answer; otherwise it is released here.
            BattleSystem.HoldReconnoiter(interacting);
        }, () => BattleSystem.HoldReconnoiter(interacting));
    }

    void AskForNext(Data.Variable supply, int count, int diamonds)
    {
        // Checked again because this may run from the dialogue's callback, some time after the
        // click.
        if (interacting || BattleSystem.CurrentProgress != BattleProgress.Reconnoiter) return;
        BattleSystem.HoldReconnoiter(interacting = true);
        Network.PVPMatchEvent request = new()
        {
            Type = Network.PVPMatchType.Refresh,
            Spend = new() { Variable = supply, Count = (uint)count },
            Exchange = (uint)diamonds,
            Version = TableDataMgr.GetTableDataVersion(),
        };
        GameNetMgr.Send<Network.MatchCommonResponse>(
            (int)Cmd.PVPCmd.Match, request, reply => Callback_Match(reply, supply, count, diamonds), canRepeated: true);
    }

    void Callback_Match(InteractiveData<Network.MatchCommonResponse> reply, Data.Variable supply, int count, int diamonds)
    {
        // Released before the answer is examined, so a failed request also lets the phase go on.
        BattleSystem.HoldReconnoiter(interacting = false);
        if (!reply.successful || reply.responseData is not { } match || BattleSystem.CurrentProgress != BattleProgress.Reconnoiter) return;
        if (match is not { Code: Code.Success, Defensive: not null, Defender: not null })
        {
            // Nothing has been charged or cleared at this point, so the current opponent stays.
            Toast.Say(match.Code == Code.MatchVersionInvalid ? TextRestart : TextOpponentBusy);
            return;
        }

        BattleModel.changeOpponentTimes++;
        // The old battle is cleared before the new match data is stored and the scene is entered.
        BattleSystem.ClearBattleSystem();
        BattleModel.MatchPlayer(match);
        ComUtil.ModifySupplies(supply, -count, ceilingJudge: true);
        if (diamonds != 0) ComUtil.ModifySupplies(Data.Variable.Diamond, -diamonds, ceilingJudge: true);
        GameMgr.InFightingScene(BattleType.Match, match.Defender, match.Defensive);
    }
}
