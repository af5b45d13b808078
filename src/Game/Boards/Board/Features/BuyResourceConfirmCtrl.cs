using System.Globalization;

namespace Ravok.Game;

/// <summary>The bubble over an object that must be bought: what it is, how long it stays, and its price.</summary>
public sealed class BuyResourceConfirmCtrl : BindableComponent
{
    const int BoxTouched = 10502, StatueBought = 10716;
    const string StatueKey = "石像解锁";

    /// <summary>Looks into the box; each showing has its own.</summary>
    public Action? Event_OpenBoxBtnClickHandler;

    [Authored] public Label desText = null!, timeText = null!, buyButtonText = null!;
    [Authored] public Transform timerIcon = null!;
    [Authored] public Button costBtn = null!, openBoxBtn = null!;
    [Authored] public Image costImage = null!;

    MapObject? mapObject;

    /// <summary>Bodies serve one object after another: this is the one for sale.</summary>
    MapObjectGameData? offered;
    Article costArticle = new();
    int timer, shownSecond;

    /// <param name="timer">The timer after which the offer ends; 0 for none.</param>
    /// <param name="isBox">The object can be looked into, which the handler does.</param>
    public void ShowUI(Article costItem, string desStr, int timer, MapObject param, bool isBox, Action? openBoxBtnHandler)
    {
        (costArticle, mapObject, offered, this.timer) = (costItem, param, param.Data, timer);
        if (param.Data.IsTreasureChest) GameAnalysisMgr.GameAnalysisMethod(BoxTouched, param.Data.Id);
        desText.Text = desStr;
        openBoxBtn.Object.Active = isBox;
        Event_OpenBoxBtnClickHandler = openBoxBtnHandler;
        timerIcon.Object.Active = timeText.Object.Active = TimerMgr.GetTimerStatus(timer) != TimerStatus.Closed;
        shownSecond = -1;
        costImage.Sprite = SpriteAtlasUtil.GetObjectIcon(costItem.id, false);
        buyButtonText.Text = costItem.count.ToString(CultureInfo.InvariantCulture);
        TextColorMgr.RefreshText(buyButtonText, costItem);
        ConfirmBubbles.LookAt(this);
    }

    public void OnCostBtnClick() => ComUtil.CheckSuppliesInsufficient(costArticle, CheckComsueSuppliesHandler);

    public void OnOpenBoxBtnClick()
    {
        Event_OpenBoxBtnClickHandler?.Invoke();
        RecyclySecondaryConfirmCtrl();
    }

    /// <summary>Answers the check of the player's supplies. The object's time may have ended while he was asked, and the bubble with it.</summary>
    public void CheckComsueSuppliesHandler(bool result, int costCount, int diamondCount)
    {
        if (!result) return;
        if (mapObject is not { Data: { } data } bought || data != offered)
        {
            Toast.Say(ObjectInfoBar.TextGone);
            return;
        }

        if (data.IsSpecialBall)
        {
            MapMgr.Event_SpecialBallInteractionComplete(bought);
        }
        else
        {
            bought.buyTreasureChestSeq = VFXMgr.PlayBuyTreasureChestEffects(bought, bought.EntityTransform);
            if (data.IsBlessedStatue) GameAnalysisMgr.GameAnalysisMethod(StatueBought, StatueKey, diamondCount);
            MapMgr.Event_TreasureChestInteractionComplete(bought, costCount, diamondCount);
        }

        RecyclySecondaryConfirmCtrl();
    }

    /// <summary>Closes the bubble.</summary>
    public void RecyclySecondaryConfirmCtrl()
    {
        PoolMgr_BuyResourceConfirmCtrl.RecycleOneBuyResourceConfirmCtrl(this);
        mapObject = null;
        offered = null;
        Event_OpenBoxBtnClickHandler = null;
    }

    protected override void OnCreated()
    {
        costBtn.Clicked += OnCostBtnClick;
        openBoxBtn.Clicked += OnOpenBoxBtnClick;
        ConfirmBubbles.CloseOnTouch(this, () =>
        {
            // The answer of these windows needs the bubble.
            if (!UIMgr.IsOpen<InsufficientSuppliesUICtrl>() && !UIMgr.IsOpen<UseGemTipUICtrl>()) RecyclySecondaryConfirmCtrl();
        }, RecyclySecondaryConfirmCtrl);
    }

    protected override void Update()
    {
        if (mapObject is not null && mapObject.Data != offered)
        {
            // Its time was over.
            RecyclySecondaryConfirmCtrl();
            return;
        }

        if (TimerMgr.GetTimerStatus(timer) == TimerStatus.Closed) return;
        float left = TimerMgr.GetRemainTimeToSecond(timer);
        if ((int)left == shownSecond) return;
        shownSecond = (int)left;
        timeText.Text = TimeUtil.ConvertSecondsToDateTime_Colon(left, true);
    }
}

/// <summary>Keeps the bubbles that offer something.</summary>
public static class PoolMgr_BuyResourceConfirmCtrl
{
    const float BubbleScale = 0.01f;

    static readonly TemplatePool<BuyResourceConfirmCtrl> bubbles = new(() => PoolMgr.PoolRoot);

    public static BuyResourceConfirmCtrl? Last => bubbles.Shown.LastOrDefault();

    public static BuyResourceConfirmCtrl GetBuyResourceConfirmCtrl(Vector3 position)
    {
        BuyResourceConfirmCtrl bubble = bubbles.Get();
        ConfirmBubbles.PutOverBoard(bubble);
        bubble.Transform.LocalScale = new(BubbleScale);
        bubble.Transform.Position = position;
        return bubble;
    }

    public static void RecycleOneBuyResourceConfirmCtrl(BuyResourceConfirmCtrl ctrl) => bubbles.Recycle(ctrl);

    public static void RecycleAllBuyResourceConfirmCtrl() => bubbles.RecycleAll();
}
