/*
 * Shows the post's present and next look with the upgrade's cost, and starts the upgrade. OnShow
 * keeps the post; the button lets Till.TopUp deal with the cost list, and its callback closes both
 * trading post windows before handing the post and the amounts to the model.
 */
namespace Ravok.Game;

/// <summary>What the trading post's next level costs; opened with the post.</summary>
public sealed class CommodityExchangeUpgradeUICtrl : UIBase
{
    [Authored] public Transform panel = null!;
    [Authored] public Image nowIcon = null!, nextIcon = null!;
    [Authored] public UpgradeCostItem cost = null!;
    [Authored] public Button upgradeButton = null!, closeButton = null!;

    MapObject? exchangeObject;

    static CommodityExchangeData Market => CommodityExchangeModel.ExchangeData;

    public override void OnCreate()
    {
        closeButton.Clicked += () => UIMgr.HideUI(this);
        upgradeButton.Clicked += () => Till.TopUp(Market.upgradeCostList, (inKind, diamonds) =>
        {
            // OnHide clears the field, so an answer that comes after closing upgrades nothing. The
            // local post keeps the object when HideUI below clears the field.
            if (exchangeObject is not { } post) return;
            UIMgr.HideUI(this);
            UIMgr.HideUI<CommodityExchangeUICtrl>();
            CommodityExchangeModel.UpgradeCommodityExchangeObject(post, inKind, diamonds);
        });
    }

    public override void OnShow(object? param1)
    {
        exchangeObject = (MapObject?)param1;
        panel.Appear();
        nowIcon.Sprite = SpriteAtlasUtil.GetMapObjectSprite(Market.tradingTableData!.marketId);
        nextIcon.Sprite = SpriteAtlasUtil.GetMapObjectSprite(Market.tradingTableData.marketId + 1);
        cost.Init(Market.upgradeCostList[0], CommodityCostItem.ShortColor);
    }

    public override void OnHide() => exchangeObject = null;
}
