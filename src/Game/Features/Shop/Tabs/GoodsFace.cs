namespace Ravok.Game;

/// <summary>One of the looks of a resource's cell. It shows as much of the goods as it has widgets for.</summary>
[Authored]
public sealed class GoodsFace : BindableComponent
{
    const float IconSize = 100;
    const int CountSize = 22;

    public Image itemIcon = null!;
    public Label? itemNameText, remainCountText, itemCountText, freeText, buyButtonText;
    public Image? costImage;

    /// <param name="price">Null for a gift.</param>
    public void RefreshUI(ResourceShopData goods, Article? price)
    {
        Object.Active = true;
        itemIcon.SetSpriteWithSize(SpriteAtlasUtil.GetObjectIcon(goods.article.id, false), IconSize, IconSize);
        itemNameText?.SetText(ComUtil.GetMapObjectInfo(goods.article.id).NameById);
        itemCountText?.Text = goods.article.count > 1 ? $"x{goods.article.count}" : "";
        remainCountText?.Text = goods is { IsExistBuyLimit: true, IsBuyLimit: false } ? Till.Left(goods.tableData.buyLimit - goods.buyCount, CountSize) : "";
        freeText?.Object.Active = price is null;
        if (buyButtonText is null || costImage is null) return;
        buyButtonText.Object.Active = costImage.Object.Active = price is not null;
        if (price is null) return;
        TextColorMgr.RefreshText(buyButtonText, price);
        costImage.Sprite = SpriteAtlasUtil.GetSuppliedIcon(price.id);
    }
}
