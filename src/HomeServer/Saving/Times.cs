using System.Collections;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Ravok.HomeServer;

/// <summary>Finds the times in any message: a field of 64 bits says by its name whether it holds one, in seconds or in milliseconds.</summary>
static class Times
{
    const long DaySeconds = 86400, SmallestInMilliseconds = 100_000_000_000;

    static readonly HashSet<string> others = ["applicants", "founded", "lived", "notBefore", "quietUntil", "reporters", "ts"];

    /// <summary>What a field holds: for a map that is its values.</summary>
    public static FieldType HeldBy(FieldDescriptor field) => field.IsMap ? field.MessageType.FindFieldByNumber(2).FieldType : field.FieldType;

    /// <summary>Whether a field of 64 bits holds times.</summary>
    public static bool IsTime(FieldDescriptor field) => field.Name.Contains("time", StringComparison.OrdinalIgnoreCase) || others.Contains(field.Name);

    /// <summary>Puts the times that lie after a second earlier by so many days; what is past by then stays as it is.</summary>
    public static void MoveBack(IMessage message, long days, long after)
    {
        foreach (FieldDescriptor field in message.Descriptor.Fields.InDeclarationOrder())
        {
            switch (field.Accessor.GetValue(message), HeldBy(field))
            {
                case (IDictionary entries, FieldType.Message): MoveAll(entries.Values); break;
                case (IDictionary entries, FieldType.Int64) when IsTime(field):
                    foreach (object key in entries.Keys.Cast<object>().ToArray()) entries[key] = Earlier((long)entries[key]!);
                    break;
                case (IList many, FieldType.Message): MoveAll(many); break;
                case (IMessage one, _): MoveBack(one, days, after); break;
                case (long time, _) when IsTime(field): field.Accessor.SetValue(message, Earlier(time)); break;
                case (long day, _) when message is Saved.Date: field.Accessor.SetValue(message, day > after / DaySeconds + 1 ? day - days : day); break;
                case (long first, _) when message is Saved.Calendar && first != 0: field.Accessor.SetValue(message, first - days); break;
            }
        }

        void MoveAll(IEnumerable messages)
        {
            foreach (IMessage each in messages) MoveBack(each, days, after);
        }

        long Earlier(long time)
        {
            long unit = time > SmallestInMilliseconds ? 1000 : 1;
            return time / unit > after ? time - days * DaySeconds * unit : time;
        }
    }
}
