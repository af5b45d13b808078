using System.Text.RegularExpressions;

namespace Ravok.Game;

/// <summary>Writes the moments in a text, given as seconds since 1970 between timestamp tags, as local date and time.</summary>
public sealed partial class QZRichText : Component
{
    Label? textComponent;

    protected override void OnCreated() => textComponent = Get<Label>();

    protected override void OnEnabled()
    {
        if (textComponent == null) return;
        textComponent.TextChanged += Convert;
        Convert(textComponent);
    }

    protected override void OnDisabled()
    {
        if (textComponent.Alive()) textComponent.TextChanged -= Convert;
    }

    static void Convert(Label label)
    {
        if (label.Text.Contains("<timestamp>")) label.Text = TimestampTag().Replace(label.Text, LocalTime);
    }

    /// <summary>A number that is no moment stays as it is written.</summary>
    static string LocalTime(Match tag) =>
        long.TryParse(tag.Groups[1].ValueSpan, out long seconds) && seconds <= DateTimeOffset.MaxValue.ToUnixTimeSeconds() - 86400
            ? TimeUtil.ConvertTimestampToDateTime_Second(seconds, TimeZoneInfo.Local).ToString("yyyy-MM-dd HH:mm")
            : tag.Value;

    [GeneratedRegex(@"<timestamp>(\d*)</timestamp>")]
    private static partial Regex TimestampTag();
}
