namespace Ravok.Game;

/// <summary>Tells that the month card has ended, and leads to its window.</summary>
public sealed class MonthCardTimeOutUICtrl : UIBase
{
    const float OneLine = 40;

    static readonly Vector2 shortString = new(166, 78.8f), longString = new(166, 108.2f);

    [Authored] public Transform panel = null!;
    [Authored] public Label timeOutMessageTitle = null!;
    [Authored] public Button okButton = null!, purchaseButton = null!;

    /// <summary>The player has been told before: his "OK" then leads nowhere.</summary>
    public bool hasShowTimeOutUI;

    public override void OnCreate()
    {
        okButton.Clicked += () => Close(toCard: !hasShowTimeOutUI);
        purchaseButton.Clicked += () => Close(toCard: true);
    }

    public override void OnShow()
    {
        panel.PlayUIAnimation(UIAnimationEnum.Appear);
        timeOutMessageTitle.Rect.AnchoredPosition = timeOutMessageTitle.PreferredSize.Y < OneLine ? shortString : longString;
    }

    static void Close(bool toCard)
    {
        UIMgr.HideUI<MonthCardTimeOutUICtrl>();
        if (toCard) UIMgr.ShowUI<MonthCardUICtrl>();
    }
}
