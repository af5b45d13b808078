/*
 * Draws one entry of the trap shop in a scroll cell and turns its three buttons into actions.
 * OnCreated wires the buttons; RefreshUI binds the cell to an entry and may later bind it to
 * another, so the handlers read the data field at the click instead of capturing an entry. The two
 * help buttons only raise Event_TipsBtnBeClicked, which the shop window answers with a bubble,
 * while the goods button opens the confirmation window.
 */
namespace Ravok.Game;

/// <summary>One trap or tower in the trap shop.</summary>
public sealed class ShopBuildingItem : APScrollViewItem
{
    const int TextRefill = 271000003, TextMoreAt = 271000005, TextOpensAt = 271000006;

    static readonly Vector2 iconSize = new(168, 142);

    [Authored] public Button goodsMessageButton = null!, tipButton = null!, detailBtn = null!;
    [Authored] public Label remainingCountText = null!, goodsNameText = null!, goodsSellOutText = null!, goodsCurrencyCountText = null!, lockGoodsText = null!;
    [Authored] public Image goodsIcon = null!, goodsCurrencyIcon = null!;
    [Authored] public SceneObject lockGoods = null!, unlockGoods = null!, deployedText = null!;

    /// <summary>The player wants a text explained at a place.</summary>
    public Action<int, Vector3>? Event_TipsBtnBeClicked;

    ShopBuildingData data = null!;

    public void RefreshUI(ShopBuildingData entry)
    {
        data = entry;
        Object.Name = $"entry_{entry.defensiveShopTableData.id}";
        goodsNameText.SetText(entry.Goods.name);
        goodsIcon.SetSpriteWithSize(SpriteAtlasUtil.GetObjectIcon(entry.Goods.id, false), iconSize);
        goodsIcon.Material = entry.isLock ? ComUtil.GreyMaterial : null;
        tipButton.Object.Active = ShopBuildingModel.IsConsumeTrapOfShop(entry.Goods.id);
        (lockGoods.Active, unlockGoods.Active) = (entry.isLock, !entry.isLock);
        lockGoodsText.SetText(TextOpensAt, entry.UnlockLevel);
        deployedText.Active = entry.remainingCount > 0;
        remainingCountText.Text = $"{entry.remainingCount}/{entry.Limit}";
        // Limit is 0 when the table has no row for the shop's level, so an entry with nothing
        // bought then counts as sold out (0 >= 0) and loses this button.
        goodsMessageButton.Object.Active = !entry.isSellOut;
        TextColorMgr.RefreshText(goodsCurrencyCountText, entry.Price);
        goodsCurrencyIcon.Sprite = SpriteAtlasUtil.GetSuppliedIcon(entry.Price.id);
        // Takes the first limit above what is bought: with 2 at level 1 and 4 at level 3, and 2
        // bought, it gives 3. If no limit is higher, it gives NoLevel and the label stays hidden.
        int more = ShopBuildingModel.GetNextShopLevelData(entry);
        goodsSellOutText.Object.Active = entry.isSellOut && more != ShopBuildingModel.NoLevel;
        goodsSellOutText.SetText(TextMoreAt, more);
    }

    protected override void OnCreated()
    {
        tipButton.Clicked += () => Event_TipsBtnBeClicked?.Invoke(TextRefill, tipButton.Transform.Position);
        detailBtn.Clicked += () => Event_TipsBtnBeClicked?.Invoke(data.Goods.describe, goodsNameText.Transform.Position);
        goodsMessageButton.Clicked += () =>
        {
            Debug.Log($"在防守场景中的商店建筑中购买了{data.Goods.id}");
            UIMgr.ShowUI<ShopBuildingTwoPageUICtrl>(data);
        };
    }
}
