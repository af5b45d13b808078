/*
 * Fills two labels from the ban that came with the chat login, and leaves them as they are when
 * there is none.
 */
using System.Globalization;

namespace Ravok.Game;

/// <summary>Tells a banned player why, and until when.</summary>
public sealed class ChatLimitItemCtrl : BindableComponent
{
    const int TextReason = 208000018, TextFirstReason = 208000006;

    [Authored] public Label desText2 = null!, dateTimeText2 = null!;

    public void Init()
    {
        if (ChatNetModel.ChatLoginData?.Data is not { } ban) return;
        // Reason texts are numbered by ban type: type 2 gives 208000008.
        desText2.SetText(TextReason, L10Mgr.GetText(TextFirstReason + (int)ban.Type));
        DateTime end = TimeUtil.ConvertTimestampToDateTime_Second(ban.EndTime, TimerMgr.CurrentTimeZone);
        dateTimeText2.Text = end.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
    }
}
