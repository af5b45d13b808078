/*
 * Draws one row of the mail list from the mail assigned to Data, and reports a click with the row
 * itself so that the listener can take the mail from it. Each assignment sets every marker, colour
 * and text again, so nothing of a former mail remains in the row.
 */
using System.Globalization;
using static Data.MailStatus;

namespace Ravok.Game;

/// <summary>One mail in the list.</summary>
public sealed class MailItem : APScrollViewItem
{
    const string Title_BeSelect_Color = "51768E", Title_UnSelect_Color = "7D5526";
    const string BG_BeSelect_Color = "DDEBED", BG_UnSelect_Color = "F0E2CD";
    const string TimeData_BeSelect_Color = "7795A6", TimeData_UnSelect_Color = "997A57";

    [Authored] public Image bgImage = null!;
    [Authored] public SceneObject choosedMaskObject = null!, readMaskObject = null!;
    [Authored] public SceneObject readObject = null!, unReadObject = null!, unReceiveObject = null!, unReceiveRedDot = null!;
    [Authored] public Label titleText = null!, dateText = null!;
    [Authored] public Button itemButton = null!;

    public Action<MailItem>? Event_ItemButtonClicked;

    public MailData Data
    {
        get;
        set
        {
            field = value;
            Draw(value);
        }
    } = null!;

    protected override void OnCreated() => itemButton.Clicked += () => Event_ItemButtonClicked?.Invoke(this);

    void Draw(MailData mail)
    {
        // Must come before the title is read below, because it fills in the title of a mail that
        // has a titleId.
        mail.RefreshMailData();
        choosedMaskObject.Active = mail.isSelect;
        bgImage.Color = ColorUtil.ParseHexString(mail.isSelect ? BG_BeSelect_Color : BG_UnSelect_Color);
        titleText.Color = ColorUtil.ParseHexString(mail.isSelect ? Title_BeSelect_Color : Title_UnSelect_Color);
        dateText.Color = ColorUtil.ParseHexString(mail.isSelect ? TimeData_BeSelect_Color : TimeData_UnSelect_Color);
        // An unread mail with 2 rewards shows as unclaimed with the red dot; once opened it is
        // NotReceived, which keeps the unclaimed marker and drops the dot.
        unReadObject.Active = mail is { state: NotRead, rewardList.Count: 0 };
        unReceiveObject.Active = mail is { state: NotRead, rewardList.Count: > 0 } or { state: NotReceived };
        unReceiveRedDot.Active = mail.state == NotRead;
        readObject.Active = mail.IsDone;
        readMaskObject.Active = mail.IsDone && !mail.isSelect;
        titleText.Text = mail.title ?? "";
        dateText.Text = TimeUtil.ConvertTimestampToDateTime_Second(mail.time, TimerMgr.CurrentTimeZone).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
    }
}
