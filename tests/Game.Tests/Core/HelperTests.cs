/*
 * Checks the text helpers: shortened numbers, durations, random names and the vetting of typed
 * text. Many results depend on the current language, which is static, so tests set
 * SettingModel.CurrentLanguage before they compare words. Expected texts are either written out or
 * built from the same L10Mgr entries that the helpers use.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class HelperTests : GameTest
{
    public HelperTests() => TestTables.Use();

    [Fact]
    public void Numbers_are_shortened_the_way_players_read_them()
    {
        // Shortening starts at 100000. In Chinese the steps are 10 thousand and 100 million, so
        // 123456 becomes 12.3万; in English it is rounded to 123.5K.
        float[] amounts = [99_999, 12.5f, 100_000, 123_456, 1_000_000, 2_500_000, 2_000_000_000, 3_000_000_000, 1e12f];
        Assert.Equal("99999 12.5 10万 12.3万 100万 250万 20亿 30.0亿 999B+", string.Join(' ', amounts.Select(ComUtil.ConvertIntToString_K)));
        SettingModel.CurrentLanguage = TableDataMgr.GetSingleLanguageTableData(102);
        Assert.Equal("99999 12.5 100K 123.5K 1M 2.5M 2B 3.0B 999B+", string.Join(' ', amounts.Select(ComUtil.ConvertIntToString_K)));
        SettingModel.CurrentLanguage = TableDataMgr.GetSingleLanguageTableData(101);
        // This form starts at 10000 and cuts off instead of rounding: 15999 gives 15K. It uses K
        // and M even though the language is set to 101.
        Assert.Equal("-5 9999 10K 15K 999M 999B+",
            string.Join(' ', new[] { -5L, 9_999, 10_000, 15_999, 999_999_999, 1_000_000_000 }.Select(ComUtil.ConvertIntToString_K2)));
        // The units are steps of 1024: 1536 is 1.5 × 1024, and 3L << 29 is 1.5 times 2 to the
        // power of 30.
        Assert.Equal("1023B 1.50KB 1.00MB 1.50GB", string.Join(' ', new[] { 1023L, 1536, 1 << 20, 3L << 29 }.Select(ComUtil.ConvertBytesToKB)));
        // Up to 2999, 500 points make a rank with five steps of 100: 499 is the last step of the
        // first rank and 500 the first of the second. A score below 0 counts as the lowest.
        Assert.Equal("青铜1 青铜5 白银1 大师5 王者3 青铜1", string.Join(' ', new[] { 0, 499, 500, 2_999, 3_700, -1 }.Select(ComUtil.GetLittleSegmentByScore)));
    }

    [Theory]
    [InlineData(0, "00:00", "00:00:00", "00:00:00")]
    [InlineData(59.9996, "01:00", "00:01:00", "00:01:00")]
    [InlineData(3599, "59:59", "00:59:59", "00:59:59")]
    [InlineData(90000, "01:01:00:00", "201000001(1,1)", "1(220000030)")]
    [InlineData(8 * 86400, "08:00:00:00", "8(220000030)", "8(220000030)")]
    [InlineData(105 * 86400, "105:00:00:00", "105(220000030)", "105(220000030)")]
    [InlineData(-5, "00:00", "00:00:00", "00:00:00")]
    public void Durations_change_their_form_with_their_length(double seconds, string colon, string first, string second)
    {
        Assert.Equal(colon, ComUtil.ConvertSecondsToCountdown_Colon((float)seconds));
        Assert.Equal(Expected(first), ComUtil.ConverTimestampToCountdown(seconds));
        Assert.Equal(Expected(second), ComUtil.ConverTimestampToCountdown2(seconds));
    }

    [Fact]
    public void Whole_minutes_and_long_hours_have_forms_of_their_own()
    {
        Assert.Equal("00:05:00", ComUtil.ConverTimestampToCountdown4(300));
        Assert.Equal(string.Format(L10Mgr.GetText(201000070), 5, 1), ComUtil.ConverTimestampToCountdown4(301));
        // Hours are filled up to four digits and minutes to two, so 105 hours and 7 minutes give
        // "0105" and "07".
        Assert.Equal(string.Format(L10Mgr.GetText(201000074), "0105", "07"), ComUtil.ConverTimestampToCountdown5(105 * 3600 + 7 * 60));
        Assert.Equal(string.Format(L10Mgr.GetText(201000071), "0"), ComUtil.ConvertSecondsToDateTimeString_DHMS(0.5f, true));
    }

    [Theory]
    [InlineData(101, "0秒 30分 1小时30分 8小时 1小时0分1秒 1天1小时")]
    [InlineData(102, "0s 30m 1h 30m 8h 1h 0m 1s 1d 1h")]
    public void A_planned_time_ends_with_its_last_unit_that_is_not_0(int language, string words)
    {
        SettingModel.CurrentLanguage = TableDataMgr.GetSingleLanguageTableData(language);
        // A zero between two units stays, a zero at the end goes: 3601 keeps its 0 minutes, 28800
        // is just 8 hours.
        Assert.Equal(words, string.Join(' ', new[] { 0, 1800, 5400, 28800, 3601, 90000 }.Select(seconds => TimeUtil.InRoundWords(seconds))));
    }

    [Theory]
    [InlineData(101, false)]
    [InlineData(102, true)]
    public void A_newcomer_gets_a_name_that_he_can_read_and_could_have_typed(int language, bool isLatin)
    {
        SettingModel.CurrentLanguage = TableDataMgr.GetSingleLanguageTableData(language);
        // The names are random, so many are drawn to make a rare bad one likely to show.
        for (int i = 0; i < 100; i++)
        {
            string name = TableDataMgr.RandomNickName();
            Assert.True(name.All(char.IsAsciiLetter) == isLatin && EditorStringUICtrl.WeightOf(name) is > 2 and <= 14, name);
        }
    }

    [Fact]
    public void Typed_text_is_measured_in_bytes_and_vetted()
    {
        // Three Chinese characters take 9 bytes. Another would make 12, over the limit of 10, and
        // '\0' refuses it; the letter makes exactly 10 and passes.
        Assert.Equal('\0', ComUtil.OnValidateInput("种田村", 3, '庄', 10, false));
        Assert.Equal('a', ComUtil.OnValidateInput("种田村", 3, 'a', 10, false));
        Assert.Equal(('\0', '@'), (ComUtil.OnValidateInput("", 0, '@', 10, true), ComUtil.OnValidateInput("", 0, '@', 10, false)));
        string word = ComUtil.WorldBlockList[0], hidden = string.Join('.', word.ToCharArray());
        Assert.Equal(word, ComUtil.CheckWordBlock($"hey {hidden}!"));
        // The check finds the word even with dots between its letters and returns it plain, while
        // the filter only replaces the unbroken word.
        Assert.Equal(("a***b", hidden), (ComUtil.FilterBlockWords($"a{word}b"), ComUtil.FilterBlockWords(hidden)));
    }

    /// <summary>"201000001(1,1)" is that text with its values, "8(220000030)" a number before it.</summary>
    static string Expected(string form)
    {
        if (!form.Contains('(')) return form;
        string[] parts = form.TrimEnd(')').Split('(');
        // A first part of nine digits is a text key whose values follow; a shorter one is the
        // number itself, and the key stands in the brackets.
        return parts[0].Length == 9
            ? string.Format(L10Mgr.GetText(int.Parse(parts[0])), [.. parts[1].Split(',')])
            : parts[0] + L10Mgr.GetText(int.Parse(parts[1]));
    }
}
