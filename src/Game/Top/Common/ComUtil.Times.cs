using System.Globalization;
using static Ravok.Game.TimeUtil;

namespace Ravok.Game;

// Durations and moments as players read them. Seconds throughout; moments are on the server's clock.
public static partial class ComUtil
{
    const int TextDaysHours = 201000001, TextHoursMinutes = 201000002, TextMinutesSeconds = 201000003;
    const int TextJustNow = 201000007, TextMinutesAgo = 201000008, TextHoursAgo = 201000009, TextDaysAgo = 201000010;
    const int TextShortMinutesSeconds = 201000070, TextSeconds = 201000071, TextShortHoursMinutes = 201000074, TextDays = 220000030;
    const int MostDaysShown = 99;

    /// <summary>"05:09", "01:05:09", "02:01:05:09".</summary>
    public static string ConvertSecondsToCountdown_Colon(float seconds)
    {
        TimeSpan t = Split(seconds);
        string minutes = $"{Number[t.Minutes]}:{Number[t.Seconds]}";
        return t switch
        {
            { Days: 0, Hours: 0 } => minutes,
            { Days: 0 } => $"{Number[t.Hours]}:{minutes}",
            _ => $"{t.Days:00}:{Number[t.Hours]}:{minutes}",
        };
    }

    /// <summary>How long ago a moment was.</summary>
    public static string ConverTimestampToTimeString(double targetTimestamp)
    {
        TimeSpan t = Split(TimerMgr.TimestampSecond - targetTimestamp);
        return t switch
        {
            { Days: > 0 } => Format(TextDaysAgo, Math.Min(t.Days, MostDaysShown)),
            { Hours: > 0 } => Format(TextHoursAgo, t.Hours),
            { Minutes: > 0 } => Format(TextMinutesAgo, t.Minutes),
            _ => L10Mgr.GetText(TextJustNow),
        };
    }

    /// <summary>Days alone above a week, then days and hours, then a clock.</summary>
    public static string ConverTimestampToCountdown(double seconds)
    {
        TimeSpan t = Split(seconds);
        return t.Days switch
        {
            > 7 => t.Days + L10Mgr.GetText(TextDays),
            > 0 => Format(TextDaysHours, t.Days, t.Hours),
            _ => ConvertSecondsToDateTime_Colon((float)seconds, false),
        };
    }

    /// <summary>Days alone, or a clock.</summary>
    public static string ConverTimestampToCountdown2(double seconds)
    {
        int days = Split(seconds).Days;
        return days > 0 ? days + L10Mgr.GetText(TextDays) : ConvertSecondsToDateTime_Colon((float)seconds, false);
    }

    /// <summary>The two largest units in words.</summary>
    public static string ConverTimestampToCountdown3(int seconds)
    {
        TimeSpan t = Split(seconds);
        return t switch
        {
            { Days: > 0 } => Format(TextDaysHours, t.Days, t.Hours),
            { Hours: > 0 } => Format(TextHoursMinutes, t.Hours, t.Minutes),
            { Minutes: 0 } => Format(TextSeconds, t.Seconds),
            _ => Format(TextMinutesSeconds, t.Minutes, t.Seconds),
        };
    }

    /// <summary>Days alone, then the two largest units in short words; whole minutes as a clock.</summary>
    public static string ConverTimestampToCountdown4(double seconds)
    {
        TimeSpan t = Split(seconds);
        return t switch
        {
            { Days: > 0 } => t.Days + L10Mgr.GetText(TextDays),
            { Hours: > 0 } => Format(TextShortHoursMinutes, t.Hours, t.Minutes),
            { Seconds: 0 } => ConvertSecondsToDateTime_Colon((float)seconds, false),
            _ => Format(TextShortMinutesSeconds, t.Minutes, t.Seconds),
        };
    }

    /// <summary>All hours and the minutes, two digits each.</summary>
    public static string ConverTimestampToCountdown5(double seconds)
    {
        TimeSpan t = Split(seconds);
        int hours = (int)t.TotalHours;
        return string.Format(L10Mgr.GetText(TextShortHoursMinutes), hours < 100 ? Number[hours] : $"{hours:0000}", Number[t.Minutes]);
    }

    /// <summary>In words, from the largest unit that is not 0.</summary>
    public static string ConvertSecondsToDateTimeString_DHMS(float seconds, bool trimZero) => InWords(seconds, trimZero, TextMinutesSeconds);

    /// <summary>A chat message's time: the clock of the player's device, or the days since.</summary>
    public static string ConverChatTimeToTimeString(double targetTimestamp)
    {
        int days = Split(TimerMgr.TimestampSecond - targetTimestamp).Days;
        if (days > 0) return Format(TextDaysAgo, days);
        DateTime sent = DateTime.UnixEpoch.AddSeconds(targetTimestamp).ToLocalTime();
        return sent.ToString("HH:mm", CultureInfo.InvariantCulture);
    }

    public static TimeSpan GetDayEndRemianTime() => TimeSpan.FromMilliseconds(TimerMgr.EndOfDayTimestampMillsecond - TimerMgr.TimestampMillisecond);

    static string Format(int textId, params ReadOnlySpan<object?> values) => string.Format(L10Mgr.GetText(textId), values);
}
