/*
 * Draws one good of the points shop and reports clicks on it. Setting Data redraws the whole cell;
 * a later change of buyCount inside the same good shows only when Data is set again.
 */
namespace Ravok.Game;

/// <summary>One good in the points shop.</summary>
public sealed class RecruitmentShopUI_Item : BindableComponent
{
    const int CountSize = 21, SoldOutColor = 0;

    [Authored] public Image bgImage1 = null!, bgImage2 = null!, qualityImage = null!, iconImage = null!;
    [Authored] public Label levelText = null!, costText = null!, sellOutText = null!, leftCountText = null!;
    [Authored] public Button msgButton = null!, buyButton = null!;

    public Action<RecruitmentShopUI_Item>? Event_OnBuyButtonClick;

    public RecruitmentShopItemData Data
    {
        get;
        set
        {
            field = value;
            InitData();
        }
    } = null!;

    protected override void OnCreated()
    {
        // Both buttons raise the same event, so a click on either starts a purchase.
        msgButton.Clicked += () => Event_OnBuyButtonClick?.Invoke(this);
        buyButton.Clicked += () => Event_OnBuyButtonClick?.Invoke(this);
    }

    void InitData()
    {
        var thing = TableDataMgr.Tables.Get<MapObjectTableData>(Data.item.id);
        // A good without a row in MapObjectTableData is drawn with rarity S, and its level is
        // hidden below.
        int rarity = thing?.rarity ?? (int)RarityEnum.S, limit = Data.data.buyLimit;
        // A limit below 1 never sells out, which covers the -1 for unlimited.
        bool soldOut = limit >= 1 && Data.buyCount >= limit;
        iconImage.Sprite = SpriteAtlasUtil.GetObjectIcon(Data.item.id, false);
        qualityImage.Sprite = SpriteAtlasUtil.GetObjectRarity(rarity);
        iconImage.Material = qualityImage.Material = soldOut ? ComUtil.GreyMaterial : null;
        // A good that is sold out takes colour 0 in place of its rarity's.
        bgImage1.Color = ShopModel.vipRarity1Color[soldOut ? SoldOutColor : rarity];
        bgImage2.Color = ShopModel.vipRarity2Color[soldOut ? SoldOutColor : rarity];
        levelText.Object.Active = thing is not null;
        if (thing is not null) levelText.SetText(MonsterCard.TextLevel, thing.level);
        costText.Text = $"{Data.data.price}";
        leftCountText.Text = Till.Left(limit - Data.buyCount, CountSize);
        // With a limit of 5 and 2 bought, 3 are left. For an unlimited good the difference is
        // below zero, so the label is hidden.
        leftCountText.Object.Active = limit >= 1 && !soldOut;
        buyButton.Interactable = costText.Object.Active = !soldOut;
        sellOutText.Object.Active = soldOut;
    }
}
