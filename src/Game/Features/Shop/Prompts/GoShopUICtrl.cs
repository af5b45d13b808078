/*
 * Offers the way to the gem shop; accepting closes this prompt and, if it is open, the branch
 * queue window, before the shop is shown.
 */
namespace Ravok.Game;

/// <summary>Diamonds are short: shall we go to the shop?</summary>
[Authored]
public sealed class GoShopUICtrl : UIBase
{
    public Transform panel = null!;
    public Button goShopButton = null!, closeButton = null!;

    public override void OnCreate()
    {
        closeButton.Clicked += () => this.Close(panel);
        goShopButton.Clicked += () =>
        {
            this.Close(panel);
            if (UIMgr.IsOpen<BranchExpandQueueUICtrl>()) UIMgr.HideUI<BranchExpandQueueUICtrl>();
            GemShopUI.ShowGemShopUI();
        };
    }

    public override void OnShow() => panel.Appear();
}
