namespace Ravok.Drive;

/// <summary>One line of a script: a command and its words; words with spaces stand in double quotes.</summary>
public sealed record Line(int Number, string Text, string Command, string[] Words)
{
    public static IEnumerable<Line> Read(string file)
    {
        int number = 0;
        foreach (string text in File.ReadLines(file))
        {
            number++;
            string[] words = [.. Split(text)];
            if (words.Length > 0) yield return new(number, text.Trim(), words[0], words[1..]);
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
