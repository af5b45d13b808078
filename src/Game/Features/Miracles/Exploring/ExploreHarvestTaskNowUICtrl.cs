/*
 * Shows the offer and the current price of a running exploration, and ends it when ok is clicked
 * and the diamonds suffice. OnShow takes the miracle and the task in that order, and Update renews
 * the price that the click reads. If the time runs out first, ExploreModel hides the dialog,
 * provided it is the current one.
 */
namespace Ravok.Game;

/// <summary>Asks whether to end an exploration now, for diamonds; opened with the miracle and the task.</summary>
public sealed class ExploreHarvestTaskNowUICtrl : MiracleDialog
{
    [Authored] public Transform panel = null!;
    [Authored] public Button closeButton = null!, cancelButton = null!, okButton = null!;
    [Authored] public Label timeText = null!, okButtonText = null!;
    [Authored] public List<ExploreTaskRewardItem> rewardItems = [];

    MapObject miracleObject = null!;
    ExploreTaskGameData? gameData;
    int costDiamond = -1;

    protected override Transform Frame => panel;

    public override void OnCreate()
    {
        closeButton.Clicked += Close;
        cancelButton.Clicked += Close;
        okButton.Clicked += () => ConsumeSuppliesUtil.Check(Data.Variable.Diamond, costDiamond, (enough, _, _) =>
        {
            if (!enough) return;
            Close();
            // The diamonds go in Collect, after the server has agreed, at a price worked out anew
            // from the time left.
            ExploreModel.ReceiveOneExploreTaskReward(miracleObject, gameData!).Forget();
        }, false);
    }

    public override void OnShow(object?[] param)
    {
        (miracleObject, gameData) = ((MapObject)param[0]!, (ExploreTaskGameData)param[1]!);
        Appear();
        // The last argument is also true for a task without a bonus condition, as
        // CheckHaveExtraMonster is then false.
        ExploreTaskRewardItem.ShowOffer(rewardItems, gameData, !gameData.CheckHaveExtraMonster());
        MiracleLooks.CountDown(timeText, gameData.FinishTime);
        Update();
    }

    protected override void Update()
    {
        if (gameData is not null) MiracleLooks.ShowDiamonds(okButtonText, ExploreModel.RefreshFinishTaskCostDiamond(gameData), ref costDiamond);
    }
}
