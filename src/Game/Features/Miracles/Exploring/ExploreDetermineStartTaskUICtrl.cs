/*
 * Holds the task and the callback that RefreshUI hands over until a button is clicked: close and
 * cancel only dismiss the dialog, while ok also strips the bonus from the task's offer and calls
 * back.
 */
namespace Ravok.Game;

/// <summary>Asks whether to set out although nobody earns the bonus.</summary>
public sealed class ExploreDetermineStartTaskUICtrl : MiracleDialog
{
    [Authored] public Transform panel = null!;
    [Authored] public Button closeButton = null!, cancelButton = null!, okButton = null!;
    [Authored] public List<ExploreTaskRewardItem> rewardItems = [];

    ExploreTaskGameData? gameData;
    Action? callBack;

    protected override Transform Frame => panel;

    public override void OnCreate()
    {
        closeButton.Clicked += Close;
        cancelButton.Clicked += Close;
        okButton.Clicked += () =>
        {
            // Stays off until the next OnShow, so that one showing gives at most one callback.
            okButton.Interactable = false;
            Close();
            // Comes before the callback, which thus finds TaskAllRewardList cut down to the row's
            // rewards.
            gameData?.RemoveExtraReward();
            callBack?.Invoke();
        };
    }

    public override void OnShow()
    {
        Appear();
        okButton.Interactable = true;
    }

    public void RefreshUI(ExploreTaskGameData task, Action callback)
    {
        (gameData, callBack) = (task, callback);
        ExploreTaskRewardItem.ShowOffer(rewardItems, task, true);
    }
}
