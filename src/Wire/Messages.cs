using Google.Protobuf;

namespace Ravok.Wire;

/// <summary>What the generated message classes leave out.</summary>
public static class Messages
{
    static readonly Lazy<Dictionary<string, Type>> classes = new(() => typeof(Messages).Assembly.GetExportedTypes()
        .Where(t => t.IsAssignableTo(typeof(IMessage))).ToDictionary(t => t.FullName!));

    /// <summary>The message in these bytes; an absent body is the empty message.</summary>
    public static T Parse<T>(ReadOnlySpan<byte> body) where T : IMessage<T>, new()
    {
        if (body.IsEmpty) return new T();
        // The parser without T.Descriptor: asking for that builds every descriptor of the file on the spot.
        return ParserOf<T>.Parser.ParseFrom(body);
    }

    /// <summary>An empty message of the class with this full name ("Network.MergeObjectEvent"); null for whatever is no schema message.</summary>
    public static IMessage? Create(string className) => classes.Value.TryGetValue(className, out Type? type) ? (IMessage?)Activator.CreateInstance(type) : null;

    /// <summary>
    /// Builds the descriptors, which takes a third of a second: call it on a worker thread at start, before a log line or a JSON reply
    /// needs them.
    /// </summary>
    public static void WarmUp()
    {
        _ = Network.NetworkReflection.Descriptor;
        _ = global::Recharge.RechargeReflection.Descriptor;
    }

    static class ParserOf<T> where T : IMessage<T>, new()
    {
        public static readonly MessageParser<T> Parser = new(() => new T());
    }
}
