/*
 * Draws one resource in the state its data is in, and runs its unlocking and purchase. Assigning
 * ResourceShopData calls Init, which picks one of four GoodsFace looks, or none while the goods
 * are still wrapped. A click on the wrapping plays the animation and ends in Init again; a click
 * on the buy button takes the current Price through Till to ShopModel.
 */
namespace Ravok.Game;

/// <summary>One kind of resource in the shop: locked, wrapped, for sale, sold out, or still to be had for diamonds.</summary>
public sealed class ShopResourceStoreItem : BindableComponent
{
    const string UnlockAnimeName = "unlock";
    const int TextOpensAt = 220000042;
    const float GoodsAppear = 0.4f, UnlockTime = 0.7f, AdvertTime = 2;

    [Authored] public GoodsFace normalTransform = null!, soldOutTransform = null!, gemBuyTransform = null!, lockTransform = null!;
    [Authored] public Button buyButton = null!, unlockButton = null!;
    [Authored] public Label lockDesText = null!;

    /// <summary>The wrapping, and the light in which it comes off.</summary>
    [Authored] public PuppetGraphic unLockAnimeBg = null!, unLockAnime = null!;

    /// <summary>
    /// Kept so that OnDestroyed can stop callbacks that would touch a destroyed cell.
    /// </summary>
    Sequence? seq;

    public ResourceShopData ResourceShopData
    {
        get;
        set
        {
            field = value;
            Init();
        }
    } = null!;

    public ShopTableData shopTableData => ResourceShopData.tableData;

    /// <summary>
    /// The limit is tested first, so even a gift costs diamonds once its limit is reached. Null
    /// means that nothing is to be paid.
    /// </summary>
    Article? Price => ResourceShopData.IsBuyLimit ? Till.Diamonds(shopTableData.diamondPrice)
        : shopTableData.way == ResourceShopData.Gift ? null : new(shopTableData.currency, ResourceShopData.price);

    public void OnBuyButtonClick()
    {
        // Held here because the answer may come later, when the cell already shows other goods.
        ResourceShopData goods = ResourceShopData;
        if (shopTableData.way is not (ResourceShopData.Sold or ResourceShopData.Gift)) return;
        if (Price is not { } price) ShopModel.BuyResourceStore(goods, 0);
        else if (goods.IsBuyLimit) Till.Ask(price, _ => ShopModel.BuyResourceStore(goods, 0));
        else Till.TopUp(price, diamonds =>
        {
            ShopModel.BuyResourceStore(goods, diamonds);
            // The guide moves on only if no diamonds had to make up the price.
            if (diamonds == 0) NoviceGuideMgr.TriggerBuyEggClickGoodsBuyButtonForward();
        });
    }

    /// <summary>For a host that shows adverts: when one has had its time, the goods are bought as a gift is, without a question.</summary>
    public void BuyAfterAdvert()
    {
        ResourceShopData goods = ResourceShopData;
        TimerMgr.StartTimerWithTimeInterval(AdvertTime, _ => ShopModel.BuyResourceStore(goods, 0));
    }

    public void OnUnLockButtonClick()
    {
        // The flag lives in the goods and not in the cell, and is set before the animation starts.
        // A second click does nothing, and any later redraw takes the goods as unwrapped.
        if (ResourceShopData.unLockAnimationIsPlay) return;
        ResourceShopData.unLockAnimationIsPlay = true;
        SceneObject mask = ShopUICtrl.Instance!.maskImage.Object;
        mask.Active = unLockAnime.Object.Active = true;
        unLockAnimeBg.Puppet.Play(0, UnlockAnimeName, false);
        unLockAnime.Puppet.Play(0, UnlockAnimeName, false);
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_ui_unlock_index);
        // At 0.4 seconds the goods appear beneath the wrapping; at 0.7 the mask lets clicks
        // through again and Init settles the final look.
        seq = Tweens.Sequence().InsertCallback(GoodsAppear, () => normalTransform.RefreshUI(ResourceShopData, Price)).InsertCallback(UnlockTime, () =>
        {
            mask.Active = false;
            Init();
        });
    }

    protected override void OnCreated()
    {
        buyButton.Clicked += OnBuyButtonClick;
        unlockButton.Clicked += OnUnLockButtonClick;
    }

    protected override void OnDestroyed() => seq?.Kill();

    void Init()
    {
        ResourceShopData goods = ResourceShopData;
        Object.Name = $"goods_{goods.index}";
        // The order of the cases counts: a lock hides all else, then wrapping, and only unwrapped
        // goods are judged by their limit. Unwrapped goods past the limit show gemBuyTransform if
        // diamonds still buy them, else soldOutTransform.
        GoodsFace? face = goods switch
        {
            { IsUnlockGoods: false } => lockTransform,
            { unLockAnimationIsPlay: false } => null,
            { IsBuyLimit: false } => normalTransform,
            { IsCanDiamondBuyAfterSoldOut: true } => gemBuyTransform,
            _ => soldOutTransform,
        };
        // With no face chosen, all four are switched off and only the wrapping remains.
        foreach (GoodsFace other in (ReadOnlySpan<GoodsFace>)[normalTransform, soldOutTransform, gemBuyTransform, lockTransform])
            other.Object.Active = other == face;
        face?.RefreshUI(goods, Price);
        lockDesText.SetText(TextOpensAt, goods.lockLevel);
        buyButton.Interactable = face == normalTransform || face == gemBuyTransform;
        unLockAnime.Object.Active = false;
        unlockButton.Object.Active = face is null;
        if (face is null) unLockAnimeBg.Puppet.Play(0, "idle", true);
    }
}
