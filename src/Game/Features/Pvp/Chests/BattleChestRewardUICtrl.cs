/*
 * Runs the window that shows a chest's contents, while the view holds its widgets. The key bar is
 * shown and hidden along with it.
 */
namespace Ravok.Game;

/// <summary>What is in a battle chest, to look at or to buy with a key or diamonds.</summary>
public sealed class BattleChestRewardUICtrl : UIBase
{
    [Authored] public BattleChestRewardUIView view = null!;

    /// <summary>Gets <see cref="useDiamondReplace"/>.</summary>
    public Action<bool>? onClosedCallback;
    public bool useDiamondReplace;

    public override void OnCreate()
    {
        foreach (Button button in (Button[])[view.btnOk, view.btnCancel, view.closeButton]) button.Clicked += Close;
    }

    public override void OnShow()
    {
        view.panel.Appear();
        // Each opening starts with the key offer and no time; the view's Init4 methods can change
        // that afterwards.
        view.textRemainTime.Text = "";
        (view.btnBuyWithKey.Object.Active, view.btnBuyWithDiamond.Object.Active) = (true, false);
        ComUtil.CurrentFightTicketBar.OrNull()?.ShowKeyBar();
    }

    public override void OnHide() => ComUtil.CurrentFightTicketBar.OrNull()?.HideKeyBar(false);

    void Close()
    {
        this.Close(view.panel);
        // Hiding and the callback wait until the panel's closing has completed.
        view.panel.OnUIComplete(() =>
        {
            UIMgr.HideUI(this);
            onClosedCallback?.Invoke(useDiamondReplace);
        });
    }
}
