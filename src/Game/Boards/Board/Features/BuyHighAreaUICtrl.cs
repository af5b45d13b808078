/*
 * Fills a window from the land's row each time it is shown and lets the player take the land in
 * one of two ways. ShowPrice picks the way: a purchase row brings up the price and the buy button,
 * a missing one the level condition and the get button. Buy only starts the purchase, and
 * AdvancedlandTipComponent unlocks the land when the order completes; Get unlocks it at once or
 * leads to the gem shop. Get and the close button both go through Close, which stops the looping
 * graphics before the window is hidden.
 */
using System.Globalization;

namespace Ravok.Game;

/// <summary>Offers an advanced land: for its price, or as a gift. Opened with its row.</summary>
public sealed class BuyHighAreaUICtrl : UIBase
{
    const int TextTitle = 222000005, TextValue = 222000020, TextWhenFree = 222000006, TextOpen = 222000001, TextToShop = 222000007, TextCrown = 222000021;
    const int OpenedForFree = 10404, Buying = 19, CrownExp = 6;

    [Authored] public Transform outline = null!;
    [Authored] public Label titleText = null!, discountText = null!, discountDesText = null!, describe = null!, currentPriceText = null!, getButtonText = null!;
    [Authored] public Label textCrownExpField = null!, textCrownExpCount = null!, text4CrownTip = null!;
    [Authored] public Button closeButton = null!, buyButton = null!, getButton = null!, imgCrown = null!;
    [Authored] public Image content = null!;
    [Authored] public PuppetGraphic? starSkeleton, ribbonSkeleton_1, ribbonSkeleton_2, discountSkeleton;

    /// <summary>What belongs to a price, and what to crown points.</summary>
    [Authored] public Transform priceGroup = null!, crownGroup = null!, crownTip = null!;

    MapUnlockTableData tableData = null!;
    bool isShowingCrownTip;

    /// <summary>
    /// Either condition is enough. It is worked out at each use, so a level gained while the window
    /// is open counts when Get runs, though the button keeps the text ShowPrice gave it.
    /// </summary>
    bool IsFree => PlayerModel.GameData.Level >= tableData.freeUnlockLevel || PurchaseModel.IsPurchasedPlayer;

    public override void OnCreate()
    {
        closeButton.Clicked += () => Close(null);
        buyButton.Clicked += Buy;
        getButton.Clicked += Get;
        imgCrown.Clicked += () => crownTip.Object.Active = isShowingCrownTip = !isShowingCrownTip;
    }

    public override void OnShow(object? param)
    {
        tableData = (MapUnlockTableData)param!;
        outline.PlayUIAnimation(UIAnimationEnum.Appear);
        Loop(starSkeleton, "xingxing");
        Loop(ribbonSkeleton_1, "deng");
        Loop(ribbonSkeleton_2, "deng");
        Loop(discountSkeleton, "tubiao");
        titleText.SetText(TextTitle);
        discountDesText.SetText(TextValue);
        content.Sprite = SpriteAtlasUtil.LoadSprite($"advanceland_{tableData.id}", AtlasDef.HighArea);
        ShowPrice();
        SetCrownInfo(tableData.purchaseId);
    }

    void ShowPrice()
    {
        PurchaseTableData? price = TableDataMgr.TryGetSinglePurchaseTableData(tableData.purchaseId, out PurchaseTableData? row) ? row : null;
        priceGroup.Object.Active = buyButton.Object.Active = price is not null;
        describe.Object.Active = getButton.Object.Active = price is null;
        if (price is not null)
        {
            // The row holds the discount as a fraction: 0.8 is shown as 80%, without decimals.
            discountText.Text = string.Create(CultureInfo.InvariantCulture, $"<color=#FFE229><size=34>{price.discount * 100:0}</size></color>%");
            currentPriceText.SetText(price.priceText);
            return;
        }

        describe.Text = string.Format(L10Mgr.GetText(TextWhenFree), tableData.freeUnlockLevel);
        getButtonText.SetText(IsFree ? TextOpen : TextToShop);
    }

    void SetCrownInfo(int purchaseId)
    {
        crownTip.Object.Active = isShowingCrownTip = false;
        Debug.Log($"purchaseId:{purchaseId}");
        // With a purchase id of 0 there is no purchase row to take crown points from, so the whole
        // group stays hidden.
        crownGroup.Object.Active = purchaseId != 0;
        if (purchaseId == 0) return;
        textCrownExpCount.Text = $" +{TableDataMgr.GetSinglePurchaseTableData(purchaseId)?.crownExp}";
        textCrownExpField.SetText(TextCrown);
        if (TableDataMgr.GetSingleVariableTableData(CrownExp) is { } crown) text4CrownTip.SetText(crown.describe);
        ((WidgetRect)crownGroup).RebuildLayout();
    }

    void Get()
    {
        if (!IsFree)
        {
            Close(GemShopUI.ShowGemShopUI);
            return;
        }

        GameAnalysisMgr.GameAnalysisMethod(OpenedForFree, 2);
        Close(null);
        MapMgr.UnlockTheAdvancedland(tableData);
    }

    void Buy()
    {
        // The events of neighbouring lands lie three apart: 402, 403 and 404 report 19, 22 and 25,
        // and other lands report nothing.
        if (tableData.id is >= 402 and <= 404 and var land) GameAnalysisMgr.GameAnalysisMethod(Buying + 3 * (land - 402));
        // The buy button is active only when ShowPrice found this same row, which is why the
        // lookup is taken to succeed.
        PurchaseTableData row = TableDataMgr.GetSinglePurchaseTableData(tableData.purchaseId)!;
        PurchaseModel.Purchase(Recharge.RechargeItemType.Shop, row.id, row.productId, 0);
    }

    void Close(Action? then)
    {
        foreach (PuppetGraphic? graphic in (PuppetGraphic?[])[starSkeleton, ribbonSkeleton_1, ribbonSkeleton_2, discountSkeleton])
        {
            if (graphic is null) continue;
            graphic.Object.Active = false;
            graphic.Puppet.ClearTracks();
        }

        // The follow-up waits for the hide animation, so the gem shop opens only after this window
        // has been hidden.
        outline.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(() =>
        {
            UIMgr.HideUI(this);
            then?.Invoke();
        });
    }

    static void Loop(PuppetGraphic? graphic, string clip)
    {
        if (graphic is null) return;
        graphic.Object.Active = true;
        graphic.Puppet.Play(0, clip, loop: true);
    }
}
