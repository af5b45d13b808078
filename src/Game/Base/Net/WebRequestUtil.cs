/*
 * Sends GET and POST requests through an interchangeable IRequester and turns each HttpReply into
 * a ResponeData for the caller's callback. The static methods only complete the address and
 * forward to requester, which ChangeRequestTool swaps and a reset restores. Both requesters send
 * through Http, but differ in the content type of plain bytes, in which statuses count as success
 * and in their failure texts. A failure reaches the callback as an ordinary answer, so callers
 * must test succeed before they use the text as a body.
 */
using System.Globalization;
using System.Text;

namespace Ravok.Game;

/// <summary>Requests to the web API: sent at once, answered once on the main thread, never repeated.</summary>
public static partial class WebRequestUtil
{
    public delegate void RequestCallback(ResponeData data);

    public enum RequestTool
    {
        EngineWebRequest = 0,
        HttpClient = 1,
    }

    /// <summary>What became of a request.</summary>
    public sealed class ResponeData
    {
        /// <summary>
        /// Stays false unless a finish handler sets it: failures fill in the text alone, which also
        /// leaves bytes null.
        /// </summary>
        public bool succeed;

        /// <summary>The body as text; after a failure, what went wrong.</summary>
        public string? text;
        public byte[]? bytes;
    }

    /// <summary>
    /// Read anew at each call, so a swap affects later requests only; those under way keep the
    /// finish handler they were sent with.
    /// </summary>
    static IRequester requester = new RequesterHttpClient();

    /// <summary>
    /// Registers the restore once, when the class is first used; a tool chosen by ChangeRequestTool
    /// therefore lasts only until the next reset.
    /// </summary>
    static WebRequestUtil() => StaticState.OnReset(() => requester = new RequesterHttpClient());

    public static void ChangeRequestTool(RequestTool tool)
    {
        switch (tool)
        {
            case RequestTool.HttpClient:
                requester = new RequesterHttpClient();
                break;
            case RequestTool.EngineWebRequest:
                requester = new RequesterEngineWebRequest();
                break;
            // An unknown value leaves the current requester in place.
            default:
                Debug.LogError($"未处理的RequestTool：{tool}");
                break;
        }
    }

    /// <summary>Names and values go into the address as they are.</summary>
    public static void Get(string url, IReadOnlyList<KeyValuePair<string, object>>? paramList, RequestCallback? callback)
    {
        // The pairs id = 5 and rate = 1.5 turn /list into /list?id=5&rate=1.5; the invariant
        // culture keeps the decimal point where a local one might write a comma. A null or empty
        // list leaves the address as it came. The address must not have a query of its own, since
        // the question mark is added regardless.
        if (paramList is { Count: > 0 })
            url += "?" + string.Join('&', paramList.Select(p => string.Create(CultureInfo.InvariantCulture, $"{p.Key}={p.Value}")));
        requester.Get(url, paramList, callback);
    }

    public static void Post(string url, string text, RequestCallback? callback) => requester.Post(url, text, callback);

    public static void Post(string url, byte[]? bytes, RequestCallback? callback) => requester.Post(url, bytes, callback);

    public static void Post(string url, byte[]? bytes, IReadOnlyDictionary<string, string> headers, RequestCallback? callback) =>
        requester.Post(url, bytes, headers, callback);

    /// <summary>A way to carry out the requests.</summary>
    public interface IRequester
    {
        /// <summary>The address holds the parameters already.</summary>
        void Get(string url, IReadOnlyList<KeyValuePair<string, object>>? paramList, RequestCallback? callback);
        void Post(string url, string text, RequestCallback? callback);
        void Post(string url, byte[]? bytes, RequestCallback? callback);
        void Post(string url, string text, IReadOnlyDictionary<string, string> headers, RequestCallback? callback);
        void Post(string url, byte[]? bytes, IReadOnlyDictionary<string, string> headers, RequestCallback? callback);
    }

    /// <summary>The requester in use: only status 200 is a success, and bytes travel without a content type unless headers are given.</summary>
    public sealed class RequesterHttpClient : IRequester
    {
        public void Get(string url, IReadOnlyList<KeyValuePair<string, object>>? paramList, RequestCallback? callback)
        {
            Debug.Log($"{nameof(RequesterHttpClient)} Get请求：{url}");
            Http.Get(url, reply => HandleRequestFinish(reply, callback));
        }

        /// <summary>
        /// Goes through the overload with headers, so that text gets the JSON content type even
        /// when the caller names none.
        /// </summary>
        public void Post(string url, string text, RequestCallback? callback) => Post(url, text, noHeaders, callback);

        /// <summary>
        /// Calls Http directly and so bypasses WithContentType, which would label the bytes as
        /// JSON; null becomes an empty body.
        /// </summary>
        public void Post(string url, byte[]? bytes, RequestCallback? callback) => Http.Post(url, bytes ?? [], reply => HandleRequestFinish(reply, callback));

        public void Post(string url, string text, IReadOnlyDictionary<string, string> headers, RequestCallback? callback)
        {
            Debug.Log($"{nameof(RequesterHttpClient)} Post请求：{url}");
            Http.Post(url, Encoding.UTF8.GetBytes(text), reply => HandleRequestFinish(reply, callback), WithContentType(headers));
        }

        public void Post(string url, byte[]? bytes, IReadOnlyDictionary<string, string> headers, RequestCallback? callback)
        {
            Debug.Log($"<color=cyan>{nameof(RequesterHttpClient)} Post请求：{url}</color>");
            Http.Post(url, bytes ?? [], reply => HandleRequestFinish(reply, callback), WithContentType(headers));
        }

        static void HandleRequestFinish(HttpReply reply, RequestCallback? callback)
        {
            if (callback == null) return;
            if (!reply.Success)
            {
                // Status 0 is reported as a request that could not be sent, with Error as the
                // reason; any other status is shown with the body that came back.
                string failure = reply.Status == 0 ? $"请求发送失败！State：{reply.Error}" : $"请求发送成功，但返回失败！StatusCode：{reply.Status} Text：{reply.Text}";
                Debug.Log($"<color=cyan>{failure}</color>");
                callback(new() { text = failure });
                return;
            }
            callback(new() { succeed = true, text = reply.Text, bytes = reply.Body });
        }
    }

    /// <summary>The requester that sends everything as JSON and takes every status below 400 for a success.</summary>
    public sealed class RequesterEngineWebRequest : IRequester
    {
        public void Get(string url, IReadOnlyList<KeyValuePair<string, object>>? paramList, RequestCallback? callback)
        {
            Debug.Log($"{nameof(RequesterEngineWebRequest)} Get请求：{url}");
            Http.Get(url, reply => HandleRequestFinish(reply, callback));
        }

        public void Post(string url, string text, RequestCallback? callback) => Post(url, text, noHeaders, callback);

        public void Post(string url, byte[]? bytes, RequestCallback? callback) => Post(url, bytes, noHeaders, callback);

        public void Post(string url, string text, IReadOnlyDictionary<string, string> headers, RequestCallback? callback) =>
            Post(url, Encoding.UTF8.GetBytes(text), headers, callback);

        public void Post(string url, byte[]? bytes, IReadOnlyDictionary<string, string> headers, RequestCallback? callback)
        {
            // Without the body: it may carry an account's secrets.
            Debug.Log($"{nameof(RequesterEngineWebRequest)} Post请求：{url}");
            Http.Post(url, bytes ?? [], reply => HandleRequestFinish(reply, callback), WithContentType(headers));
        }

        static void HandleRequestFinish(HttpReply reply, RequestCallback? callback)
        {
            if (callback == null) return;
            // Tests the number and not reply.Success: a 304 that arrives here passes with its
            // body, while 199 and 400 fail.
            if (reply.Status is >= 200 and < 400)
            {
                callback(new() { succeed = true, text = reply.Text, bytes = reply.Body });
                return;
            }
            // Only the status number goes into the text; the body of the reply is dropped, unlike
            // in RequesterHttpClient.
            string failure = reply.Status == 0 ? $"请求发送失败！Error：{reply.Error}" : $"请求发送成功，但返回失败！Result：ProtocolError Error：{reply.Status}";
            Debug.Log(failure);
            callback(new() { text = failure });
        }
    }

    /// <summary>
    /// Shared by the overloads without headers; it stays empty because WithContentType copies
    /// before it adds.
    /// </summary>
    static readonly Dictionary<string, string> noHeaders = [];

    static Dictionary<string, string> WithContentType(IReadOnlyDictionary<string, string> headers)
    {
        // Ignoring case lets a caller's content-type count as Content-Type, so TryAdd leaves
        // text/plain alone there, while empty headers gain the JSON type. Two names that differ
        // only in case make this constructor throw.
        Dictionary<string, string> all = new(headers, StringComparer.OrdinalIgnoreCase);
        all.TryAdd("Content-Type", "application/json;charset=utf-8");
        return all;
    }
}
