/*
 * Shows one treasure in a card and sells it. InitData stores the treasure and redraws the card
 * from it, both when the list fills a cell and in the middle of a flip. Flip only moves the card;
 * its caller must swap the contents while the card is edge-on.
 */
namespace Ravok.Game;

/// <summary>One treasure in the shop.</summary>
public sealed class TreasureShopItem : APScrollViewItem
{
    const float IconMaxSize = 88;
    const int CountSize = 19;

    [Authored] public Transform card = null!;
    [Authored] public SceneObject normalTransform = null!, soldOutTransform = null!;
    [Authored] public Image background = null!, qualityIcon = null!, itemIcon = null!, costImage = null!;
    [Authored] public Label nameText = null!, remainCountText = null!, levelText = null!, priceText = null!, freeText = null!;
    [Authored] public PuppetGraphic flash = null!;
    [Authored] public Button buyButton = null!;

    TreasureShopData treasureShopData = null!;

    Article Price => new(treasureShopData.data.currency, treasureShopData.data.price);

    public void InitData(TreasureShopData treasure)
    {
        treasureShopData = treasure;
        Object.Name = $"treasure_{treasure.position}";
        ObjectInfo item = ComUtil.GetMapObjectInfo(treasure.data.items);
        nameText.SetText(item.NameById);
        background.Sprite = SpriteAtlasUtil.GetObjectBox(item.Rarity);
        itemIcon.SetSpriteWithSize(SpriteAtlasUtil.GetObjectIcon(item, false), IconMaxSize, IconMaxSize);
        // Cells are filled again with other treasures, so the grey must be taken off as well as
        // put on.
        itemIcon.Material = background.Material = treasure.IsSoldOut ? ComUtil.GreyMaterial : null;
        // Supplies show neither level nor rarity mark; both are still filled in below, but stay
        // hidden.
        levelText.Object.Active = qualityIcon.Object.Active = !item.IsSupplies;
        levelText.SetText(RewardLooks.TextLevel, item.Level);
        qualityIcon.Sprite = SpriteAtlasUtil.GetObjectRarity(item.Rarity);
        // With a maximum of 3 and 1 bought, 2 are left.
        remainCountText.Text = Till.Left(treasure.maxCount - treasure.purchasedCount, CountSize);
        costImage.Sprite = SpriteAtlasUtil.GetSuppliedIcon(Price.id);
        TextColorMgr.RefreshText(priceText, Price);
        // A price of 0 swaps the cost and its icon for the free text.
        costImage.Object.Active = priceText.Object.Active = Price.count > 0;
        freeText.Object.Active = Price.count == 0;
        normalTransform.Active = buyButton.Interactable = !treasure.IsSoldOut;
        soldOutTransform.Active = treasure.IsSoldOut;
    }

    /// <summary>Edge-on after so many seconds, then flat again.</summary>
    public void Flip(float seconds)
    {
        flash.Puppet.Play(0, "unlock", false);
        // Closing takes the whole time and opening half of it: 0.32 seconds and then 0.16.
        Tweens.Sequence().Append(card.ScaleXTo(0, seconds).SetEase(Ease.InQuad)).Append(card.ScaleXTo(1, seconds / 2));
    }

    protected override void OnCreated() => buyButton.Clicked += () =>
    {
        // Held before asking, because a refresh may put another treasure in this cell before the
        // player answers.
        TreasureShopData treasure = treasureShopData;
        Till.Ask(Price, diamonds => ShopModel.BuyTreasureStore(treasure, diamonds));
    };
}
