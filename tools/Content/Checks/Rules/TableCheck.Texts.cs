/*
 * Checks that texts are complete in every language and that the game's source uses only texts that
 * exist. TextRules sends each row of both text tables through Languages, which compares
 * placeholders with the help of Placeholders, and ends with TextsOfTheCode, which reads the source
 * line by line. Findings about rows go to Fault; those about the source are added to findings with
 * file and line.
 */
using System.Text.RegularExpressions;

namespace Ravok.Content;

public sealed partial class TableCheck
{
    /// <summary>Texts: every one in every language, with the same placeholders.</summary>
    void TextRules()
    {
        string[] languages = [.. All<LanguageTableData>().Select(row => row.name)];
        foreach (TextTableData row in All<TextTableData>()) Languages(row, row.dataDic, languages);
        foreach (LiteralTableData row in All<LiteralTableData>()) Languages(row, row.dataDic, languages);

        // Catches a Latin comma right after a Chinese letter, but not one before it. A null text
        // counts as empty here, since Languages reports what is missing.
        Each<TextTableData>(
            "dataDic", row => !row.dataDic.Values.Any(text => Regex.IsMatch(text ?? "", @"\p{IsCJKUnifiedIdeographs}[,.:;!?()]")),
            "a Chinese letter is followed by a Latin sign, which is half as wide as a Chinese one");

        Fixed<LanguageTableData>("101 102", "Chinese and English, the languages to fall back on");
        Each<LanguageTableData>("id", row => row.id is > 0 and < 65536, "fits 16 bits");
        TextsOfTheCode();
    }

    /// <summary>Text ids and Chinese wordings as they stand in the game's source.</summary>
    void TextsOfTheCode()
    {
        string source = Path.GetFullPath(Path.Combine(folder, "..", "src", "Game"));
        // Without the source next to the content there is nothing to compare, and the check ends
        // without a finding.
        if (!Directory.Exists(source)) return;

        string? chinese = Tables.Get<LanguageTableData>(101)?.name;
        HashSet<string?> wordings = [.. All<LiteralTableData>().Select(row => row.dataDic.GetValueOrDefault(chinese ?? ""))];
        // The file system promises no order, so sorting keeps the findings in the same order from
        // run to run.
        foreach (string file in Directory.EnumerateFiles(source, "*.cs", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string[] lines = File.ReadAllLines(file);
            for (int i = 0; i < lines.Length; i++)
            {
                // Any free-standing number of nine digits that begins with 2 is taken for a text
                // id, even in a comment. The largest, 299999999, still fits an int.
                foreach (Match id in Regex.Matches(lines[i], @"\b2\d{8}\b"))
                    if (!Has<TextTableData>(int.Parse(id.Value))) findings.Add(new Finding(file, i + 1, $"no text {id.Value}"));
                // Reads the string up to its first unescaped quote and unescapes it, so that \n in
                // the source equals a real line break in the table. A call whose string starts on
                // the next line is not seen.
                foreach (Match literal in Regex.Matches(lines[i], """Literal\.Of\("((?:[^"\\]|\\.)*)"""))
                    if (!wordings.Contains(Regex.Unescape(literal.Groups[1].Value)))
                        findings.Add(new Finding(file, i + 1, $"nothing translates {literal.Groups[1].Value}"));
            }
        }
    }

    void Languages(TableDataBase row, Dictionary<string, string> texts, string[] languages)
    {
        // A missing language and a blank text are treated alike.
        foreach (string language in languages)
            if (string.IsNullOrWhiteSpace(texts.GetValueOrDefault(language))) Fault(row, "dataDic", $"no text in {language}");
        foreach (string language in texts.Keys.Except(languages)) Fault(row, "dataDic", $"LanguageTableData has no language {language}");
        // "{0} of {1}" and "{1}: {0}" agree, while "{0}" alone differs from both. Null texts are
        // left out, as they were reported above.
        if (texts.Values.Where(text => text is not null).Select(Placeholders).Distinct().Count() > 1)
            Fault(row, "dataDic", "the languages have different placeholders");
    }

    /// <summary>
    /// The pattern stops before a colon or brace, so {0} and {0:N0} both give "{0". Repeats and
    /// order don't count either.
    /// </summary>
    static string Placeholders(string text) =>
        string.Join(' ', Regex.Matches(text, @"\{\w+").Select(match => match.Value).Distinct().Order(StringComparer.Ordinal));
}
