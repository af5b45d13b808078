using System.Globalization;

namespace Ravok.Game;

// Numbers and sizes as players read them.
public static partial class ComUtil
{
    const float K = 1_000, M = 1_000_000, B = 1_000_000_000, T = 1_000_000_000_000, Wan = 10_000, Yi = 100_000_000;
    const string TooMuch = "999B+";

    static readonly string[] pvpTiers = ["青铜", "白银", "黄金", "铂金", "钻石", "大师"];

    /// <summary>Shortened from 100,000 on: "150K", "2M", "2.5M", "999B+"; for Chinese readers "15万", "2.5亿".</summary>
    public static string ConvertIntToString_K(float count) => count switch
    {
        < 100 * K => count.ToString(CultureInfo.InvariantCulture),
        < T when L10Mgr.IsChinese => count < Yi ? Shorten(count, Wan, "万") : Shorten(count, Yi, "亿"),
        < M => Shorten(count, K, "K"),
        < B => Shorten(count, M, "M"),
        < T => Shorten(count, B, "B"),
        _ => TooMuch,
    };

    /// <summary>Shortened from 10,000 on, without decimals.</summary>
    public static string ConvertIntToString_K2(long count) => count switch
    {
        < 10_000 => count.ToString(CultureInfo.InvariantCulture),
        < 1_000_000 => $"{count / 1_000}K",
        < 1_000_000_000 => $"{count / 1_000_000}M",
        _ => TooMuch,
    };

    public static string ConvertBytesToKB(long size) => size switch
    {
        >= 1 << 30 => string.Create(CultureInfo.InvariantCulture, $"{(float)size / (1 << 30):0.00}GB"),
        >= 1 << 20 => string.Create(CultureInfo.InvariantCulture, $"{(float)size / (1 << 20):0.00}MB"),
        >= 1 << 10 => string.Create(CultureInfo.InvariantCulture, $"{(float)size / (1 << 10):0.00}KB"),
        _ => $"{size}B",
    };

    /// <summary>The rank that a trophy score stands for, with its step.</summary>
    public static string GetLittleSegmentByScore(int Score)
    {
        int tier = Score / 500;
        return Literal.Of(tier >= 0 && tier < pvpTiers.Length ? pvpTiers[tier] : "王者") + (Score % 500 / 100 + 1).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Experience for merging so many objects of a level.</summary>
    public static int GetMergeExp(int level, int count) => MergeRules.Experience(TableDataMgr.Tables, level, count);

    /// <inheritdoc cref="GetMergeExp"/>
    public static int GetMonsterMergeExp(int level, int count) => MergeRules.MonsterExperience(TableDataMgr.Tables, level, count);

    /// <summary>Diamonds for a wait of so many seconds.</summary>
    public static int GetDiamondCountByTime(float second) => Prices.Wait(TableDataMgr.Tables, second);

    static string Shorten(float count, float unit, string label)
    {
        // Beyond 32 bits a whole multiple is no longer told apart.
        bool whole = count <= int.MaxValue && (int)count % (int)unit == 0;
        return (count / unit).ToString(whole ? "0" : "0.0", CultureInfo.InvariantCulture) + label;
    }
}
