/*
 * Lists heaps of gold priced in diamonds and sells the one clicked. InitShop has to run once
 * before RefreshUI, as it prepares the scroll view and the callback that hands each cell its row
 * of dataList; DiamondForGoldItem then draws the row and asks through Till before buying. The
 * shop's success event runs RefreshUI again.
 */
namespace Ravok.Game;

/// <summary>Gold for diamonds. The server has no such goods, so the shop keeps this panel and its tab switched off.</summary>
public sealed class DiamondForGoldShopUI : BindableComponent
{
    [Authored] public APScrollView scrollView = null!;

    List<ResourceShopData> dataList = [];

    public void InitShop()
    {
        ShopModel.Event_BuyResourceSuccess += RefreshUI;
        scrollView.Initialize(true);
        scrollView.Event_OnRefreshScrollViewItem += (cell, index) => cell.Get<DiamondForGoldItem>()!.InitData(dataList[index]);
    }

    public void RefreshUI()
    {
        // Must be replaced before Refresh, since the cell callback reads dataList by index.
        dataList = [.. ShopModel.diamondForGoldDataList.OrderBy(goods => goods.index)];
        scrollView.Refresh(dataList.Count);
    }
}

/// <summary>One heap of gold.</summary>
public sealed class DiamondForGoldItem : APScrollViewItem
{
    const int FirstRow = 101, TextFirstHeap = 220100001;

    [Authored] public Image itemIcon = null!, costIcon = null!;
    [Authored] public Label nameText = null!, goldCountText = null!, priceText = null!;
    [Authored] public Button buyButton = null!;

    ResourceShopData diamondForGoldData = null!;

    public void InitData(ResourceShopData goods)
    {
        diamondForGoldData = goods;
        // Row 101 is grade 1; index 103 gives icon_gold_grade_3 and, below, text 220100003.
        itemIcon.Sprite = SpriteAtlasUtil.LoadSprite($"icon_gold_grade_{goods.index - FirstRow + 1}", AtlasDef.Shop);
        nameText.SetText(TextFirstHeap + goods.index - FirstRow);
        goldCountText.Text = $"{MixedTextUtil.GetMixTextString_Supplies((Data.Variable)goods.article.id)}x{goods.article.count}";
        TextColorMgr.RefreshText(priceText, (Data.Variable)goods.tableData.currency, goods.price);
        costIcon.Sprite = SpriteAtlasUtil.GetSuppliedIcon(goods.tableData.currency);
    }

    protected override void OnCreated() => buyButton.Clicked += () =>
    {
        // Kept in a local because InitData may give this cell another row while the question is
        // open.
        ResourceShopData goods = diamondForGoldData;
        Till.Ask(Till.Diamonds(goods.price), _ => ShopModel.BuyDiamondForGoldStore(goods));
    };
}
