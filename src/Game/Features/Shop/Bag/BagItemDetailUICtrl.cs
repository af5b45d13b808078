/*
 * Shows one material's name, description and icon, with a button that leads to its producer and
 * one that leads to the sale. Open builds a fresh record with the amount held now, shows the
 * window and hands the record to Init; the handlers from OnCreate read it when clicked. Both
 * action buttons close this window before they go on, and Close also runs the callback given to
 * Init, if there is one.
 */
namespace Ravok.Game;

/// <summary>What a material is, where it is made, and the way to sell it.</summary>
public sealed class BagItemDetailUICtrl : UIBase
{
    internal const float IconSize = 115;

    const int TextWhereToMake = 269100004, TextOk = 269100005;

    [Authored] public Transform panel = null!;
    [Authored] public Button btnClose = null!, btnGet = null!, btnSell = null!;
    [Authored] public Label textTitle = null!, textDesc = null!, textOnBtnGet = null!;
    [Authored] public Image imgIcon = null!;

    BagItemData bagItemData = null!;
    Action? closeCallback;

    /// <summary>For a material, with what the player has of it.</summary>
    public static void Open(int supplyId) => UIMgr.ShowUI<BagItemDetailUICtrl>()?.Init(new(supplyId, BagModel.GetCountById(supplyId)), null);

    public override void OnCreate()
    {
        btnClose.Clicked += Close;
        btnGet.Clicked += () =>
        {
            Close();
            // For other materials the button only closes the window, which is why Init labels it
            // with TextOk.
            if (!bagItemData.IsProductionSupplies) return;
            BagModel.ToGetSupplies(bagItemData);
            if (UIMgr.IsOpen<CommodityExchangeUICtrl>()) UIMgr.HideUI<CommodityExchangeUICtrl>();
        };
        btnSell.Clicked += () =>
        {
            Debug.Log("去售卖");
            Close();
            UIMgr.ShowUI<BagItemSellUICtrl>()?.Init(bagItemData);
        };
    }

    public override void OnShow() => panel.Appear();

    public void Init(BagItemData bagItemData, Action? closeCb)
    {
        (this.bagItemData, closeCallback) = (bagItemData, closeCb);
        textTitle.SetText(bagItemData.tbData!.name);
        textDesc.SetText(bagItemData.tbData.describe);
        imgIcon.SetSpriteWithSize(SpriteAtlasUtil.GetSuppliedIcon(bagItemData.Id), IconSize, IconSize);
        // Needs a row marked for sale, an amount above 0 and an open bag; with the bag closed the
        // window only informs.
        btnSell.Object.Active = bagItemData.CanSell && UIMgr.IsOpen<BagUICtrl>();
        textOnBtnGet.SetText(bagItemData.IsProductionSupplies ? TextWhereToMake : TextOk);
    }

    void Close()
    {
        this.Close(panel, BagUICtrl.CloseTime);
        closeCallback?.Invoke();
    }
}
