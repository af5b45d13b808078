/*
 * Draws one tab from the record given to Refresh and reports touches through
 * Event_OnLabelButtonClick. The record stays in Data, because the listener reads it from the item
 * only at the click.
 */
namespace Ravok.Game;

/// <summary>The tab of an activity: its title, the time that is left, a dot when something waits.</summary>
public class CustomizeActivityLabelItem : BindableComponent
{
    static readonly Vector2 TitleAboveTime = new(-2, 14), TitleAlone = new(-2, 1.4f);

    [Authored] public Button labelButton = null!;
    [Authored] public Image noChoiceImage = null!, choiceImage = null!, redDot = null!;
    [Authored] public Label choiceText = null!, timeText = null!;

    public Action<CustomizeActivityLabelItem>? Event_OnLabelButtonClick;

    public CustomizeActivityLabelItemData? Data { get; private set; }

    public void Refresh(CustomizeActivityLabelItemData data, bool selected)
    {
        Data = data;
        noChoiceImage.Object.Active = !selected;
        choiceImage.Object.Active = selected;
        Paint(selected);
        choiceText.Text = data.GetTitle();
        // An end of 0, or one that has passed, hides the countdown, and the title then sits at
        // height 1.4 instead of 14.
        bool timed = timeText.Object.Active = TimerMgr.TimestampMillisecond < data.EndTimestamp;
        choiceText.Rect.AnchoredPosition = timed ? TitleAboveTime : TitleAlone;
        if (timed) timeText.Get<Countdown>()!.RunTo(data.EndTimestamp, seconds => ComUtil.ConverTimestampToCountdown2(seconds));
        redDot.Object.Active = data.ShowRedDot();
    }

    /// <summary>
    /// Runs at each Refresh with either state, so a colour set for one state must be set for the
    /// other too.
    /// </summary>
    protected virtual void Paint(bool selected)
    {
        choiceText.Color = ColorUtil.ParseHexString(selected ? "855434" : "404C88");
        timeText.Color = ColorUtil.ParseHexString(selected ? "FFFFFF" : "FFE229");
    }

    protected override void OnCreated() => labelButton.Clicked += () => Event_OnLabelButtonClick?.Invoke(this);
}
