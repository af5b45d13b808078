namespace Ravok.Game;

/// <summary>The gift that one of the stamina shop's three rows has on offer.</summary>
public sealed class MergeAPShopItem : BindableComponent
{
    /// <summary>Its name, with how many are left of how many.</summary>
    [Authored] public int nameTextId;
    [Authored] public Label nameText = null!, apCountText = null!, buyButtonText = null!;
    [Authored] public Image costImage = null!;
    [Authored] public Button buyButton = null!, freeButton = null!;
    [Authored] public SceneObject onOffer = null!, soldOut = null!;

    MergeAPShopGiftData aPGiftData = null!;

    public void RefreshApGiftItem(MergeAPShopGiftData data)
    {
        aPGiftData = data;
        nameText.SetText(nameTextId, data.LeftBuyCount, data.MaxBuyCount);
        (onOffer.Active, soldOut.Active) = (!data.IsBuyLimit, data.IsBuyLimit);
        apCountText.Text = $"{data.CurrentTable.outputStrength}";
        costImage.Sprite = SpriteAtlasUtil.GetSuppliedIcon(data.Price.id);
        TextColorMgr.RefreshText(buyButtonText, data.Price);
        (freeButton.Object.Active, buyButton.Object.Active) = (data.Price.count == 0, data.Price.count > 0);
    }

    protected override void OnCreated()
    {
        buyButton.Clicked += () =>
        {
            StrengthPurchaseTableData asked = aPGiftData.CurrentTable;
            if (aPGiftData.aPPackageType == APPackageType.apSmallGift) Till.TopUp(aPGiftData.Price, Answer);
            else Till.Ask(aPGiftData.Price, Answer);

            // Midnight may have changed price and gift since.
            void Answer(int diamonds)
            {
                if (aPGiftData.CurrentTable == asked) Buy(diamonds);
                else Toast.Say(Till.TextOver);
            }
        };
        freeButton.Clicked += () =>
        {
            Buy(0);
            NoviceGuideMgr.FinishReceiveFreeAPGiftGuide();
        };
    }

    void Buy(int diamonds)
    {
        Article stamina = new((int)Data.Variable.Ap, aPGiftData.CurrentTable.outputStrength);
        int price = aPGiftData.Price.count;
        if (!MergeAPShopModel.Buy(aPGiftData, diamonds)) return;
        AnimMgr.PlayUIToUISuppliesTipFlyAnim(stamina, apCountText.Transform.Position, false);
        // The next one is dearer, and its button stands in the same place.
        if (aPGiftData.Price.count > price) PointerRouter.MoveOn(Object);
    }
}
