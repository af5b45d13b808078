namespace Ravok.Drive;

/// <summary>One line of a script: a command and its words; words with spaces stand in double quotes.</summary>
public sealed record Line(int Number, string Text, string Command, string[] Words)
{
    public static IEnumerable<Line> Read(string file) => Unroll([.. File.ReadLines(file).Select((text, i) => (i + 1, text.Trim()))]);

    /// <summary>The lines between "for NAME VALUE …" and its "next" come once for each value, which stands in the place of the name.</summary>
    static IEnumerable<Line> Unroll(List<(int Number, string Text)> lines)
    {
        for (int i = 0; i < lines.Count; i++)
        {
            (int number, string text) = lines[i];
            string[] words = [.. Split(text)];
            if (words is ["for", var name, .. var values])
            {
                int start = i + 1;
                for (int open = 1; open > 0;)
                {
                    if (++i == lines.Count) throw new InvalidDataException($"line {number} has no \"next\": {text}");
                    open += Split(lines[i].Text).FirstOrDefault() switch { "for" => 1, "next" => -1, _ => 0 };
                }

                foreach (string value in values)
                    foreach (Line line in Unroll([.. lines[start..i].Select(each => (each.Number, each.Text.Replace(name, value)))])) yield return line;
            }
            else if (words.Length > 0)
            {
                yield return new(number, text, words[0], words[1..]);
            }
        }
    }

    static IEnumerable<string> Split(string text)
    {
        for (int at = 0; at < text.Length;)
        {
            if (char.IsWhiteSpace(text[at]))
            {
                at++;
                continue;
            }
            if (text[at] == '#') yield break;
            bool quoted = text[at] == '"';
            int start = quoted ? at + 1 : at, end = quoted ? text.IndexOf('"', start) : start;
            if (!quoted)
                while (end < text.Length && !char.IsWhiteSpace(text[end])) end++;
            if (end < 0) end = text.Length;
            yield return text[start..end];
            at = end + 1;
        }
    }
}

/// <summary>What the game's process answers to a line.</summary>
public sealed record Answer(bool Good, string Text, DateTime Now = default, string[]? Errors = null);
