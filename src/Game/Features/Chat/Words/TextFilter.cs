/*
 * Judges messages against a history of recent ones and a set of advertising rules. Init loads the
 * history from disk and must run before the checks can know earlier sessions; RecordChatMessage
 * adds to both memory and file. The rules arrive through the download callback, and until then
 * only line breaks and exact repetitions are refused. Messages are compared by their Chinese
 * characters alone.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using F23.StringSimilarity;
using ToolGood.Words.Pinyin;

namespace Ravok.Game;

/// <summary>Tells whether a message is fit to send: one line, no repetition, no advertisement. The chat does not ask it.</summary>
public static partial class TextFilter
{
    const string chatLimitInfoFile = "chatLimit.dat", LogName = "聊天过滤";

    /// <summary>The Chinese characters of recent messages, with the millisecond at which they were sent.</summary>
    static readonly Dictionary<string, long> chatLimitInfoDict = [];
    static readonly MetricLCS similarityDetector = new();

    static AdRule? adRule;

    static TextFilter() => StaticState.OnReset(() =>
    {
        chatLimitInfoDict.Clear();
        adRule = null;
    });

    static string chatHistoryFile => Path.Combine(Platform.DataFolder, chatLimitInfoFile);

    public static void Init()
    {
        chatLimitInfoDict.Clear();
        if (!File.Exists(chatHistoryFile)) return;
        // Reduced texts hold no commas, so the second field is the time. Broken or old lines are
        // skipped, and of equal texts the last one wins; writing the rest back keeps the file from
        // growing without end.
        foreach (string[] fields in File.ReadAllLines(chatHistoryFile).Select(line => line.Split(',')))
            if (fields.Length >= 2 && long.TryParse(fields[1], CultureInfo.InvariantCulture, out long time) && IsRecent(time))
                chatLimitInfoDict[fields[0]] = time;
        File.WriteAllText(chatHistoryFile, string.Concat(chatLimitInfoDict.Select(entry => Line(entry.Key, entry.Value))));
    }

    public static void RecordChatMessage(string msg)
    {
        string reduced = Reduced(msg);
        // The assignment inside the call gives the dictionary and the file the same time.
        File.AppendAllText(chatHistoryFile, Line(reduced, chatLimitInfoDict[reduced] = TimerMgr.TimestampMillisecond));
    }

    /// <summary>
    /// The checks stop at the first refusal; the last two log their reason.
    /// </summary>
    public static bool IsValidMessage(string msg) => !IsNewLineMessage(msg) && !IsRepeatMessage(msg) && !IsAdMessage(msg);

    public static string ClampLength(string text, int maxLength) => text.Length > maxLength ? text[..maxLength] : text;

    public static string FilterBlockWords(string str) =>
        TableDataMgr.GetAllWordBlockListTableData().Aggregate(str, (text, row) => text.Replace(row.content, "***", StringComparison.Ordinal));

    public static void Callback_DownloadMessageFilterRule(HttpReply response)
    {
        // A failed download leaves the rules as they were.
        if (!response.Success)
        {
            Debug.LogError($"下载聊天过滤信息失败：错误：{response.Status} --消息内容：{response.Text}");
            return;
        }

        Debug.Log("下载聊天过滤信息成功；消息内容：" + response.Text, LogName);
        adRule = JsonHelper.FromJson<AdRule>(response.Text);
    }

    static bool IsNewLineMessage(string msg) => newLineRegex().IsMatch(msg);

    static bool IsRepeatMessage(string msg)
    {
        string reduced = Reduced(msg);
        if (chatLimitInfoDict.TryGetValue(reduced, out long time) && IsRecent(time)) return Refuse("发送失败（重复）：" + msg);
        // Likeness is 1 minus the distance, which rests on the longest common subsequence: four of
        // five characters in the same order give 4/5 = 0.8, refused at a threshold of 0.7.
        return adRule is { } rule
            && chatLimitInfoDict.Keys.FirstOrDefault(said => rule.similarityThreshold <= 1 - similarityDetector.Distance(said, reduced)) is { } like
            && Refuse($"发送失败(与历史记录过于相似({like})):{reduced}");
    }

    static bool IsAdMessage(string msg)
    {
        if (adRule is null) return false;
        string pinyin = WordsHelper.GetPinyin(msg).ToLowerInvariant();
        if (adRule.singleRule?.Find(rule => rule.Matches(msg, pinyin)) is { } single) return Refuse($"发送失败（包含广告词:{single.matchedWord}）:{msg}");
        if (adRule.combineRule is not { rules: { } rules } combined) return false;
        // Every rule is tried, so that the log can name all the matched words. With minMatchCount
        // 2, one matching rule passes and two are refused.
        List<SingleRule> matching = rules.FindAll(rule => rule.Matches(msg, pinyin));
        return matching.Count >= combined.minMatchCount && Refuse($"发送失败(包含广告词:{string.Concat(matching.Select(rule => rule.matchedWord + "，"))}):{msg}");
    }

    /// <summary>
    /// Returns true, meaning "refused", so that callers can log and answer in one expression.
    /// </summary>
    static bool Refuse(string why)
    {
        Debug.Log(why, LogName);
        return true;
    }

    /// <summary>
    /// Subtracting as double keeps an extreme time read from the file from overflowing. Times ahead
    /// of the clock count by their distance as well.
    /// </summary>
    static bool IsRecent(long time) => Math.Abs((double)TimerMgr.TimestampMillisecond - time) < ComUtil.CHAT_REPEAT_MSG_CHECK_RANGE;

    /// <summary>
    /// "你好, ok 123!" becomes "你好".
    /// </summary>
    static string Reduced(string msg) => removeNotChineseCharacterRegex().Replace(msg, "");

    static string Line(string reduced, long time) => string.Create(CultureInfo.InvariantCulture, $"{reduced},{time}\n");

    [GeneratedRegex("[^一-龥]")]
    private static partial Regex removeNotChineseCharacterRegex();

    /// <summary>
    /// Tabs, vertical tabs and form feeds count as line breaks too.
    /// </summary>
    [GeneratedRegex(@"[\f\n\r\t\v\x85]")]
    private static partial Regex newLineRegex();
}
