/*
 * Sends a text to the configured service on a worker thread and reports the outcome twice, first
 * to the caller's callback and then to Event_TranslateFinish. Ask makes the request and reads the
 * answer; Fail logs a problem and turns it into a result, so a refused request or an unreadable
 * answer reaches the listeners as success = false with the reason as text.
 */
using System.Text.Json;

namespace Ravok.Game;

/// <summary>Translates through a web service whose address stands in the preference "translator"; there is none by default.</summary>
public static class Translator
{
    public const string AddressPreference = "translator";

    /// <summary>Success, the source, and the translation or what went wrong. Raised on a worker thread, like the callback.</summary>
    public static Action<bool, string, string>? Event_TranslateFinish;

    static readonly Dictionary<string, string> headers = new()
    {
        ["Accept"] = "text/html,application/xhtml+xml,application/xml;q=0.9,image/webp,image/apng,*/*;q=0.8",
        ["Accept-Encoding"] = "gzip, deflate",
        ["Accept-Language"] = "en-US,en;q=0.9,zh-CN;q=0.8,zh;q=0.7,zh-TW;q=0.6,ko;q=0.5,ja;q=0.4",
        ["User-Agent"] = "Mozilla/5.0 (Windows NT 6.1; Win64; x64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/63.0.3239.132 Safari/537.36",
    };

    static Translator() => StaticState.OnReset(() => Event_TranslateFinish = null);

    public static void Translate(string? sourceText, string targetLanguageCode, Action<bool, string, string>? callback)
    {
        // An empty text ends here, and neither the callback nor the event is raised.
        if (string.IsNullOrEmpty(sourceText)) return;
        // The slash at the end is cut because the path added below begins with one.
        string address = Preferences.GetString(AddressPreference).TrimEnd('/');
        string query = $"client=gtx&sl=auto&tl={Uri.EscapeDataString(targetLanguageCode)}&dt=t&q={Uri.EscapeDataString(sourceText)}";
        Task.Run(async () =>
        {
            (bool success, string result) = address == "" ? (false, "No translation service is set.") : await Ask($"{address}/translate_a/single?{query}");
            if (success) Debug.Log($"翻译完成：{sourceText} --> {result}");
            callback?.Invoke(success, sourceText, result);
            Event_TranslateFinish?.Invoke(success, sourceText, result);
        }).Forget();
    }

    static async Task<(bool Success, string Result)> Ask(string url)
    {
        HttpReply reply = await Http.Send(HttpMethod.Get, url, null, headers);
        // Status 0 means that there is no status to report, so the error text is used.
        if (!reply.Success) return Fail(url, reply.Status == 0 ? reply.Error : $"Status {reply.Status}");
        try
        {
            using JsonDocument answer = JsonDocument.Parse(reply.Body);
            // The first element of the answer is a list of segments, each opening with its
            // translated piece: [[["Good "],["day"]]] becomes "Good day" before CheckChatMsg.
            return (true, ComUtil.CheckChatMsg(string.Concat(answer.RootElement[0].EnumerateArray().Select(segment => segment[0].GetString()))));
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or IndexOutOfRangeException)
        {
            // Covers both an answer that is not JSON and JSON of another shape.
            return Fail(url, e.Message);
        }
    }

    static (bool, string) Fail(string url, string error)
    {
        Debug.Log("翻译URL：" + url);
        Debug.Log("自动翻译出错：" + error);
        return (false, error);
    }
}
