namespace Ravok.Game;

/// <summary>Durations as clock texts, and the way between timestamps and the calendar of a time zone.</summary>
public static class TimeUtil
{
    const int TextDaysToSeconds = 201000067, TextHoursToSeconds = 201000069, TextMinutesSeconds = 201000070, TextSeconds = 201000071;

    /// <summary>"00" to "99": countdown labels are written every frame and must not make new texts of their parts.</summary>
    public static readonly string[] Number = [.. Enumerable.Range(0, 100).Select(i => i.ToString("00"))];

    /// <summary>"0" to "99".</summary>
    public static readonly string[] Number_TrimZero = [.. Enumerable.Range(0, 100).Select(i => i.ToString())];

    const double LongestSeconds = 1e11;

    /// <summary>"hh:mm:ss", or "mm:ss" when there are no hours and they are not wanted. Days are not shown.</summary>
    public static string ConvertSecondsToDateTime_Colon(float seconds, bool trimZeroHour)
    {
        TimeSpan span = Split(seconds);
        return span.Hours == 0 && trimZeroHour
            ? $"{Number[span.Minutes]}:{Number[span.Seconds]}"
            : $"{Number[span.Hours]}:{Number[span.Minutes]}:{Number[span.Seconds]}";
    }

    /// <summary>In words, from the largest unit that is not 0.</summary>
    public static string ConvertSecondsToDateTimeString_DHMS(float seconds, bool trimZero) => InWords(seconds, trimZero, TextMinutesSeconds);

    /// <summary>As long as it is planned to be, so without a tail of zeros: "1h 30m".</summary>
    public static string InRoundWords(float seconds) => InWords(seconds, trimZero: true, TextMinutesSeconds, cutsZeros: true);

    /// <param name="minutesText">The text for minutes and seconds, which long and short forms have apart.</param>
    internal static string InWords(float seconds, bool trimZero, int minutesText, bool cutsZeros = false)
    {
        TimeSpan span = Split(seconds);
        string[] number = trimZero ? Number_TrimZero : Number;
        string d = span.Days < 100 ? number[span.Days] : span.Days.ToString(), h = number[span.Hours], m = number[span.Minutes], s = number[span.Seconds];
        (int textId, string[] parts) = span switch
        {
            { Days: > 0 } => (TextDaysToSeconds, [d, h, m, s]),
            { Hours: > 0 } => (TextHoursToSeconds, [h, m, s]),
            { Minutes: > 0 } => (minutesText, [m, s]),
            _ => (TextSeconds, (string[])[s]),
        };
        string text = L10Mgr.GetText(textId);
        for (int i = parts.Length - 1; cutsZeros && i > 0 && parts[i] == "0"; i--)
            text = text[..text.IndexOf($"{{{i}}}", StringComparison.Ordinal)].TrimEnd();
        return string.Format(text, parts);
    }

    public static DateTime ConvertTimestampToDateTime_Second(long timeStamp, TimeZoneInfo zone) =>
        TimeZoneInfo.ConvertTimeFromUtc(DateTime.UnixEpoch.AddSeconds(timeStamp), zone);

    public static DateTime ConvertTimestampToDateTime_Millsecond(long timeStamp, TimeZoneInfo zone) =>
        TimeZoneInfo.ConvertTimeFromUtc(DateTime.UnixEpoch.AddMilliseconds(timeStamp), zone);

    public static long ConverDateTimeToTimestamp_Second(DateTime dateTime, TimeZoneInfo zone) =>
        (long)(dateTime - zone.GetUtcOffset(DateTime.SpecifyKind(dateTime, DateTimeKind.Unspecified)) - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Whole seconds.</summary>
    public static long ConverDateTimeToTimestamp_Millsecond(DateTime dateTime, TimeZoneInfo zone) => ConverDateTimeToTimestamp_Second(dateTime, zone) * 1000;

    /// <summary>To the nearest millisecond; what has passed reads as no time at all.</summary>
    public static TimeSpan Split(double seconds) =>
        TimeSpan.FromMilliseconds((long)Math.Round(Math.Clamp(seconds, 0, LongestSeconds) * 1000, MidpointRounding.AwayFromZero));
}
