/*
 * Turns a protobuf message into bounded, masked log text by walking its descriptor. Write goes
 * through the fields, WriteValue picks the form of a value, and WriteAll handles lists and maps;
 * nested messages come back to Write, so masking by field name applies at every depth. They share
 * one StringWriter, whose length tells each level when to stop. HoldsSecrets applies the same name
 * test to a type alone, without a message.
 */
using System.Collections;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Ravok.Game;

/// <summary>What a message says, for the log: its JSON form with secrets masked, cut off after a while.</summary>
static class MessageText
{
    const int Longest = 2000;
    const string Mask = "\"***\"";

    static readonly string[] secrets = ["token", "password", "receipt", "secret", "session", "idnum"];

    public static string Of(IMessage? message)
    {
        if (message == null) return "";
        StringWriter text = new();
        Write(text, message);
        if (text.GetStringBuilder().Length > Longest)
        {
            // Text of 2001 characters or more becomes its first 2000 plus the ellipsis.
            text.GetStringBuilder().Length = Longest;
            text.Write('…');
        }
        return text.ToString();
    }

    /// <summary>A message of this type can carry something that no log may hold.</summary>
    public static bool HoldsSecrets(MessageDescriptor type) => HoldsSecrets(type, []);

    /// <summary>
    /// A type already in seen yields false, which ends the recursion for message types that contain
    /// themselves.
    /// </summary>
    static bool HoldsSecrets(MessageDescriptor type, HashSet<MessageDescriptor> seen) =>
        seen.Add(type) && type.Fields.InDeclarationOrder().Any(f => IsSecret(f) || f.FieldType == FieldType.Message && HoldsSecrets(f.MessageType, seen));

    static bool IsSecret(FieldDescriptor field) =>
        field.FieldType == FieldType.String && secrets.Any(s => field.Name.Contains(s, StringComparison.OrdinalIgnoreCase));

    static void Write(StringWriter text, IMessage message)
    {
        text.Write('{');
        bool first = true;
        foreach (FieldDescriptor field in message.Descriptor.Fields.InDeclarationOrder())
        {
            // Stopping here leaves the brace open, which never shows: the text is already over the
            // limit, so Of cuts it.
            if (text.GetStringBuilder().Length > Longest) return;
            object? value = field.Accessor.GetValue(message);
            // Runs before the masking, so an empty secret is left out and a mask means that
            // something was set.
            if (IsDefault(value)) continue;
            if (!first) text.Write(',');
            first = false;
            text.Write($"\"{field.Name}\":");
            // A repeated string field gets one mask for the whole list.
            if (IsSecret(field)) text.Write(Mask);
            else WriteValue(text, value);
        }
        text.Write('}');
    }

    static void WriteValue(StringWriter text, object? value)
    {
        switch (value)
        {
            case IMessage message:
                // Not left to JsonFormatter, which would print nested secrets unmasked.
                Write(text, message);
                break;
            case IDictionary map:
                WriteAll(text, '{', map.GetEnumerator(), '}');   // as a sequence it would give pairs of a type of its own
                break;
            case IList list:
                WriteAll(text, '[', list.GetEnumerator(), ']');
                break;
            default:
                JsonFormatter.Default.WriteValue(text, value);
                break;
        }
    }

    static void WriteAll(StringWriter text, char open, IEnumerator values, char close)
    {
        text.Write(open);
        bool first = true;
        while (values.MoveNext())
        {
            if (text.GetStringBuilder().Length > Longest) return;
            if (!first) text.Write(',');
            first = false;
            if (values.Current is DictionaryEntry entry)
            {
                text.Write($"\"{entry.Key}\":");
                WriteValue(text, entry.Value);
            }
            else WriteValue(text, values.Current);
        }
        text.Write(close);
    }

    static bool IsDefault(object? value) => value switch
    {
        null => true,
        string s => s.Length == 0,
        ICollection c => c.Count == 0,
        ByteString b => b.IsEmpty,
        IMessage => false,
        Enum e => Convert.ToInt32(e) == 0,
        bool b => !b,
        IConvertible number => number.ToDouble(null) == 0,
        _ => false
    };
}
