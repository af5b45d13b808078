/*
 * Lists the goods for recruitment points and sells them. A click in a cell comes to
 * EventOnBuyButtonClick, which checks the limit and the points, then calls Buy directly or opens
 * RecruitmentShopBuyTipUICtrl, which calls CanPay and Buy itself. Stock and points belong to the
 * model, and its score event redraws the window.
 */
using Model = Ravok.Game.RecruitmentSystemModel;

namespace Ravok.Game;

/// <summary>The shop for the points that recruiting earns.</summary>
public sealed class RecruitmentShopUICtrl : UIBase
{
    const int TextAllBought = 233000027, TextTooFewPoints = 233000028;

    [Authored] public Transform outLine = null!;
    [Authored] public Button closeButton = null!;
    [Authored] public Label ScoreCountText = null!;
    [Authored] public Countdown refreshTimeText = null!;
    [Authored] public List<RecruitmentShopUI_Item> shopList = [];

    public override void OnCreate()
    {
        Model.Event_ShopScoreChange += RefreshUI;
        closeButton.Clicked += UIMgr.HideUI<RecruitmentShopUICtrl>;
        foreach (RecruitmentShopUI_Item cell in shopList) cell.Event_OnBuyButtonClick += EventOnBuyButtonClick;
    }

    public override void OnShow()
    {
        outLine.PlayUIAnimation(UIAnimationEnum.Appear);
        // Comes before the refresh time and the goods are read, so that both are shown as stocking
        // leaves them.
        Model.StockShop();
        refreshTimeText.RunTo(Model.ShopRefreshTime, static seconds => ComUtil.ConverTimestampToCountdown2(seconds));
        RefreshUI();
    }

    /// <summary>Says so when the points do not suffice.</summary>
    public static bool CanPay(RecruitmentShopItemData good)
    {
        // Points equal to the price suffice. The toast is part of the check, so callers need no
        // message of their own.
        if (Model.shopScore < good.data.price) Toast.Say(TextTooFewPoints);
        return Model.shopScore >= good.data.price;
    }

    /// <summary>The good comes into the village in a trophy ball.</summary>
    public static void Buy(RecruitmentShopItemData good)
    {
        // Nothing is checked here: the caller must already have tested the limit and the points.
        MapMgr.AddTrophyBall(new(ScreenGestureTool.MapCameraPos, 0), new Article(good.item.id, good.item.count));
        ComUtil.ShowGainNewObjectUI(good.item, null);
        Model.BuyShopItem(good);
    }

    void RefreshUI()
    {
        ScoreCountText.Text = $"{Model.shopScore}";
        foreach ((int i, RecruitmentShopUI_Item cell) in shopList.Index())
        {
            // The number of cells is fixed. With 6 cells and 4 goods the last two are hidden;
            // goods beyond the cells aren't shown.
            cell.Object.Active = i < Model.shopList.Count;
            if (cell.Object.Active) cell.Data = Model.shopList[i];
        }
    }

    static void EventOnBuyButtonClick(RecruitmentShopUI_Item cell)
    {
        RecruitmentShopItemData good = cell.Data;
        // A limit of 3 refuses the fourth purchase, while -1 skips the test.
        if (good.data.buyLimit != RecruitmentShopItemData.Unlimited && good.buyCount >= good.data.buyLimit)
        {
            Toast.Say(TextAllBought);
        }
        else if (CanPay(good))
        {
            if (RecruitmentShopBuyTipUICtrl.toggleState) Buy(good);
            else UIMgr.ShowUI<RecruitmentShopBuyTipUICtrl>(good);
        }
    }
}
