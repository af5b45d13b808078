using System.Text;
using System.Xml;

namespace Ravok.Engine;

/// <summary>One element of a template file.</summary>
public sealed class TemplateNode(string type, string file, int line)
{
    public string Type => type;
    public string File => file;
    public int Line => line;

    public List<(string Name, string Value)> Attributes { get; } = [];
    public List<TemplateNode> Children { get; } = [];

    /// <summary>An attribute's value, or null.</summary>
    public string? this[string attribute]
    {
        get
        {
            foreach ((string name, string value) in Attributes)
                if (name == attribute) return value;
            return null;
        }
    }

    /// <summary>Reads a file's root element; throws an <see cref="XmlException"/> with the place of the fault.</summary>
    public static TemplateNode Parse(string text, string file)
    {
        using XmlReader reader = XmlReader.Create(new StringReader(text),
            new() { IgnoreComments = true, IgnoreWhitespace = true, IgnoreProcessingInstructions = true });
        var place = (IXmlLineInfo)reader;
        Stack<TemplateNode> open = new();
        TemplateNode? root = null;
        while (reader.Read())
        {
            if (reader.NodeType == XmlNodeType.EndElement) open.Pop();
            if (reader.NodeType != XmlNodeType.Element) continue;
            TemplateNode node = new(reader.Name, file, place.LineNumber);
            bool empty = reader.IsEmptyElement;
            while (reader.MoveToNextAttribute()) node.Attributes.Add((reader.Name, reader.Value));
            if (open.TryPeek(out TemplateNode? parent)) parent.Children.Add(node);
            root ??= node;
            if (!empty) open.Push(node);
        }
        return root!;
    }

    /// <summary>
    /// A copy with every {placeholder} filled in. Attributes that become empty are left out, and so are elements whose "if" names nothing:
    /// "{x}" holds when x is neither empty nor false, "!{x}" when it is.
    /// </summary>
    public TemplateNode? Filled(IReadOnlyDictionary<string, string> values)
    {
        TemplateNode copy = new(type, file, line);
        foreach ((string name, string pattern) in Attributes)
        {
            string value = Fill(pattern, values);
            if (name == "if")
            {
                bool not = value.StartsWith('!');
                if ((value.AsSpan(not ? 1 : 0) is "" or "false" or "0") != not) return null;
            }
            else if (value.Length > 0 || pattern.Length == 0) copy.Attributes.Add((name, value));
        }
        foreach (TemplateNode child in Children)
            if (child.Filled(values) is { } filled) copy.Children.Add(filled);
        return copy;
    }

    /// <summary>Placeholders without a value stay as they are: a text may hold "{0}".</summary>
    public static string Fill(string pattern, IReadOnlyDictionary<string, string> values)
    {
        if (!pattern.Contains('{')) return pattern;
        StringBuilder text = new();
        for (int at = 0; at < pattern.Length;)
        {
            int open = pattern.IndexOf('{', at), close = open < 0 ? -1 : pattern.IndexOf('}', open);
            if (close < 0)
            {
                text.Append(pattern, at, pattern.Length - at);
                break;
            }
            text.Append(pattern, at, open - at);
            text.Append(values.TryGetValue(pattern[(open + 1)..close], out string? value) ? value : pattern[open..(close + 1)]);
            at = close + 1;
        }
        return text.ToString();
    }

    /// <summary>The names of all placeholders in the element and below.</summary>
    public void Placeholders(ISet<string> into)
    {
        foreach ((_, string value) in Attributes)
            for (int open = value.IndexOf('{'); open >= 0; open = value.IndexOf('{', open + 1))
                if (value.IndexOf('}', open) is > 0 and var close) into.Add(value[(open + 1)..close]);
        foreach (TemplateNode child in Children) child.Placeholders(into);
    }
}
