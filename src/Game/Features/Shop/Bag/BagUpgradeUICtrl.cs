/*
 * Compares the present capacity with the next, lists what the upgrade takes and starts it. A click
 * goes to Till.TopUp, whose callback brings the number of diamonds needed and so decides between
 * the two upgrade calls of BagModel. Once the server has agreed, Upgraded closes the window,
 * announces the level and runs the callback from SetCallback, with which BagUICtrl redraws itself.
 */
namespace Ravok.Game;

/// <summary>What the next bag holds and costs.</summary>
public sealed class BagUpgradeUICtrl : UIBase
{
    const int TextUpgraded = 269100009;

    [Authored] public Transform panel = null!, costParent = null!;
    [Authored] public Button btnClose = null!, btnUpgrade = null!;
    [Authored] public Label textBeforeCapacity = null!, textAfterCapacity = null!;

    Action? upgradeSucessCallback;

    public override void OnCreate()
    {
        btnClose.Clicked += () => this.Close(panel, BagUICtrl.CloseTime);
        btnUpgrade.Clicked += OnUpgradeClick;
        PlayerModel.GameData.Event_OnCommonMaterialChanged += (_, _) => ShowUpgradeInfo();
    }

    public override void OnShow()
    {
        panel.Appear();
        // Has to come before ShowUpgradeInfo, which returns early while the button is off.
        btnUpgrade.Interactable = true;
        ShowUpgradeInfo();
    }

    public void SetCallback(Action? cb) => upgradeSucessCallback = cb;

    void ShowUpgradeInfo()
    {
        // While it is being paid for, the dialog keeps showing what was bought.
        if (!Object.Active || !btnUpgrade.Interactable || BagModel.IsBagMaxLevel) return;
        textBeforeCapacity.Text = $"{BagModel.BagCapacityMax}";
        textAfterCapacity.Text = $"{TableDataMgr.GetSingleBackpackTableData(BagModel.bagLevel + 1)!.capacity}";
        // Without this, each redraw would add another set of entries below the old ones.
        costParent.ClearChildren();
        foreach (Article cost in BagModel.UpgradeCost) Scenes.Clone(ResMgr.Load<UpgradeCostItem>(nameof(UpgradeCostItem))!, costParent).Init(cost);
    }

    void OnUpgradeClick()
    {
        Debug.Log("升级背包");
        Till.TopUp(BagModel.UpgradeCost, (_, diamonds) =>
        {
            Debug.Log(diamonds == 0 ? "材料充足，消耗材料升级" : $"升级资源不足时，尝试使用钻石替代，需要的钻石数：{diamonds}");
            // Stops a second click and also makes ShowUpgradeInfo hold still until the next
            // OnShow.
            btnUpgrade.Interactable = false;
            if (diamonds == 0) BagModel.UpgradeBag(Upgraded);
            else BagModel.UpgradeBagWithDiamond(diamonds, Upgraded);
        });
    }

    void Upgraded()
    {
        this.Close(panel, BagUICtrl.CloseTime);
        // bagLevel has already been raised here, so the message names the new level.
        Toast.Say(TextUpgraded, BagModel.bagLevel);
        upgradeSucessCallback?.Invoke();
    }
}
