namespace Ravok.Game;

/// <summary>Requests to the web API. The callback runs once, on the main thread.</summary>
public static class WebRequestUtil
{
    public delegate void RequestCallback(ResponeData data);

    /// <summary>What became of a request.</summary>
    public sealed class ResponeData
    {
        /// <summary>Status 200 and nothing else.</summary>
        public bool succeed;

        /// <summary>The body as text; after a failure, what went wrong.</summary>
        public string? text;
        public byte[]? bytes;
    }

    /// <summary>Names and values go into the address as they are.</summary>
    public static void Get(string url, IReadOnlyList<KeyValuePair<string, object>>? paramList, RequestCallback? callback) => throw new NotImplementedException();

    public static void Post(string url, string text, RequestCallback? callback) => throw new NotImplementedException();

    public static void Post(string url, byte[]? bytes, RequestCallback? callback) => throw new NotImplementedException();

    public static void Post(string url, byte[]? bytes, IReadOnlyDictionary<string, string> headers, RequestCallback? callback) => throw new NotImplementedException();
}
