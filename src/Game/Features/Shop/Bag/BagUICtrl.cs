/*
 * Shows the bag as a scrolling list of cells with its capacity, level and upgrade button. OnCreate
 * wires the widgets once; opening the window, switching a toggle, a change of common materials and
 * a finished upgrade all lead to RefreshBagItems, which redraws from BagModel. Cells are filled by
 * index from currentShowList, so that list has to be set before the scroll view is refreshed.
 */
namespace Ravok.Game;

/// <summary>The bag of materials.</summary>
public sealed class BagUICtrl : UIBase
{
    /// <summary>The bag's windows go quicker than others.</summary>
    internal const float CloseTime = 0.1f;

    const int TextBag = 269000001, TextLevel = 269100014, TextLargest = 269100015, TextComingSoon = 228000020;

    BagUIView view = null!;
    List<BagItemData> currentShowList = [];

    public override void OnCreate()
    {
        view = Object.Get<BagUIView>()!;
        view.closeButton.Clicked += () => this.Close(view.panel, CloseTime);
        view.btnShowConsume.Changed += _ => RefreshBagItems();
        view.btnShowFactoryMaterial.Changed += _ => RefreshBagItems();
        view.btnShowEquipnment.Clicked += () => Toast.Say(TextComingSoon);
        view.btnUpgrade.Clicked += () => UIMgr.ShowUI<BagUpgradeUICtrl>()?.SetCallback(RefreshBagItems);
        view.bagAPScrollView.Initialize(false);
        view.bagAPScrollView.Event_OnRefreshScrollViewItem += (cell, index) => cell.Get<BagItem>()!.Init(index, currentShowList[index]);
        PlayerModel.GameData.Event_OnCommonMaterialChanged += (_, _) => RefreshBagItems();
    }

    public override void OnShow()
    {
        view.panel.Appear();
        view.btnShowConsume.IsOn = true;
        // Called directly as well, so that the redraw doesn't depend on the toggle having changed.
        RefreshBagItems();
    }

    public void RefreshBagItems()
    {
        // Material changes are still reported while the window is hidden; OnShow catches up on
        // them.
        if (!Object.Active) return;
        currentShowList = view.btnShowFactoryMaterial.IsOn ? BagModel.ProducedItemList : BagModel.showInBagItemList;
        view.bagAPScrollView.Refresh(currentShowList.Count);
        view.textTip.Object.Active = currentShowList.Count == 0;
        view.textCapacity.Text = $"{BagModel.GetBagUsedCapacity()}/{BagModel.BagCapacityMax}";
        // The cast avoids whole-number division, Math.Max avoids dividing by 0, and Math.Min stops
        // an overfull bag at 1: 30 of 40 gives 0.75, 50 of 40 gives 1.
        view.capacityBar.SetValueWithOutAnimation(Math.Min(1, BagModel.GetBagUsedCapacity() / (float)Math.Max(1, BagModel.BagCapacityMax)));
        view.titleText.Text = string.Format(L10Mgr.GetText(BagModel.IsBagMaxLevel ? TextLargest : TextLevel), BagModel.bagLevel) + L10Mgr.GetText(TextBag);
        view.btnUpgrade.Object.Active = !BagModel.IsBagMaxLevel;
        view.btnUpgradeRedDot.Active = BagModel.IsUpgradeMaterialSufficient();
    }
}

/// <summary>The widgets of the bag.</summary>
[Authored]
public sealed class BagUIView : BindableComponent
{
    public Transform panel = null!;
    public Button closeButton = null!, btnShowEquipnment = null!, btnUpgrade = null!;
    public Toggle btnShowConsume = null!, btnShowFactoryMaterial = null!;
    public Label titleText = null!, textTip = null!, textCapacity = null!;
    public APScrollView bagAPScrollView = null!;
    public APSlider capacityBar = null!;
    public SceneObject btnUpgradeRedDot = null!;
}
