/*
 * Shows the price of an entry and the cells it takes, and buys it only once the player confirms.
 * OnShow keeps the entry it is given, and the handlers wired in OnCreate read it later. Confirming
 * hides the window and passes the entry to ShopBuildingModel.BuyShopBuildItem, which itself checks
 * lock, limit and room before it asks for the price.
 */
namespace Ravok.Game;

/// <summary>Asks before something of the trap shop is bought; opened with its entry.</summary>
public sealed class ShopBuildingTwoPageUICtrl : UIBase
{
    const int TextTitle = 271000007, TextTakesCells = 271000008;

    [Authored] public Transform background = null!;
    [Authored] public Label title = null!, describe = null!, suppliesValueText = null!;
    [Authored] public Image goodsIcon = null!, objectAvatar = null!;
    [Authored] public Button confirmButton = null!, closeButton = null!, btnSupplyIcon = null!, infoMark = null!;

    ShopBuildingData entry = null!;

    public override void OnCreate()
    {
        closeButton.Clicked += () => UIMgr.HideUI(this);
        btnSupplyIcon.Clicked += OnSupplyIconClickHandler;
        infoMark.Clicked += OnSupplyIconClickHandler;
        confirmButton.Clicked += () =>
        {
            UIMgr.HideUI(this);
            ShopBuildingModel.BuyShopBuildItem(entry);
        };
    }

    public override void OnShow(object? param1)
    {
        entry = (ShopBuildingData)param1!;
        background.Appear();
        string name = L10Mgr.GetText(entry.Goods.name);
        title.SetText(TextTitle, name);
        // The product of the two area figures: an area of 2 and 3 reads as 6 cells.
        describe.SetText(TextTakesCells, name, entry.Goods.area[0] * entry.Goods.area[1]);
        goodsIcon.ShowIcon(entry.Goods.id);
        suppliesValueText.Text = Till.HeldOfNeeded(entry.Price, "red");
        objectAvatar.Sprite = SpriteAtlasUtil.GetSuppliedIcon(entry.Price.id);
        infoMark.Object.Active = BagModel.IsTheSupplyBeProduced(entry.Price.id);
    }

    void OnSupplyIconClickHandler()
    {
        int supplyId = entry.Price.id;
        Debug.Log($"当前物资id: {supplyId}");
        // The same test decides whether infoMark is visible, so btnSupplyIcon is the one that can
        // lead to the item's details.
        if (BagModel.IsTheSupplyBeProduced(supplyId)) UIMgr.ShowUI<GetTrapSupplyTipUICtrl>()?.Init(supplyId);
        else BagItemDetailUICtrl.Open(supplyId);
    }
}
