/*
 * Fills one entry of an upgrade's price with box, icon and the text from Till.HeldOfNeeded, and
 * opens the material's details on a click. Both buttons share ShowDetail, which reads
 * currentSupply when clicked, so handlers added once in OnCreated follow the article that Init set
 * last.
 */
namespace Ravok.Game;

/// <summary>One material of an upgrade's price: how much there is of it and how much it takes.</summary>
public sealed class UpgradeCostItem : BindableComponent
{
    const string ShortColor = "#E3574D";

    [Authored] public Image imgQuality = null!, imgIcon = null!;
    [Authored] public Button imgInfo = null!, btnSupplyIcon = null!;
    [Authored] public Label textCount = null!;

    Article currentSupply = new();

    public void Init(Article article, string shortColor = ShortColor)
    {
        currentSupply = article;
        imgQuality.Sprite = SpriteAtlasUtil.GetObjectBox(ComUtil.GetMapObjectInfo(article.id).Rarity);
        imgIcon.Sprite = SpriteAtlasUtil.GetSuppliedIcon(article.id);
        textCount.Text = Till.HeldOfNeeded(article, shortColor);
    }

    protected override void OnCreated()
    {
        imgInfo.Clicked += ShowDetail;
        btnSupplyIcon.Clicked += ShowDetail;
    }

    void ShowDetail() => BagItemDetailUICtrl.Open(currentSupply.id);
}
