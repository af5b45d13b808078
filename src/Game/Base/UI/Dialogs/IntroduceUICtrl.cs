/*
 * Shows one long text as the single entry of a scroll view. SetText stores the text and refreshes
 * the list, whose handlers size the entry and fill its row.
 */
namespace Ravok.Game;

/// <summary>A longer explanation to scroll through.</summary>
public sealed class IntroduceUICtrl : UIBase
{
    [Authored] public Transform panel = null!;
    [Authored] public Label doubleConfimTitle = null!;
    [Authored] public APScrollView msgAPScrollView = null!;

    /// <summary>Out of sight; measures the text.</summary>
    [Authored] public DoubleConfirmItem item = null!;
    [Authored] public Button closeButton = null!;

    string des = "";

    public override void OnCreate()
    {
        closeButton.Clicked += Close;
        msgAPScrollView.Initialize(true);
        msgAPScrollView.Event_OnCalculateItemSize = _ =>
        {
            // The text goes in before the size is asked for, because the height comes from the
            // label's preferred height.
            item.Msg = des;
            return item.GetSize();
        };
        msgAPScrollView.Event_OnRefreshScrollViewItem += (row, _) =>
        {
            DoubleConfirmItem shown = row.Get<DoubleConfirmItem>()!;
            shown.Msg = des;
            // Gives the row the size its own text needs, by the same rule as the measured entry.
            shown.Rect.SetSize(shown.GetSize());
        };
    }

    public override void OnShow() => panel.PlayUIAnimation(UIAnimationEnum.Appear).SetMaskClickCallBack(Close);

    public void SetText(string title, string des)
    {
        // Stored before Refresh, because both handlers read it from the field.
        this.des = des;
        doubleConfimTitle.Text = title;
        msgAPScrollView.Refresh(1, true);
    }

    void Close() => panel.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(UIMgr.HideUI<IntroduceUICtrl>);
}
