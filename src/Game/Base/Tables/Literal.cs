namespace Ravok.Game;

/// <summary>
/// Texts that the code holds in Chinese. They stand as they are while the game speaks Chinese; any other language takes them from
/// the rows without an id in content/texts.
/// </summary>
public static class Literal
{
    static IReadOnlyList<LiteralTableData>? source;
    static Dictionary<string, LiteralTableData> byWording = [];

    static Literal() => StaticState.OnReset(() => source = null);

    /// <summary>The text in the player's language, placeholders and all.</summary>
    public static string Of(string chinese)
    {
        if (L10Mgr.IsChinese) return chinese;
        return Rows().TryGetValue(chinese, out LiteralTableData? row) ? L10Mgr.In(row.dataDic) : chinese;
    }

    public static string Of(string chinese, params object?[] values) => string.Format(Of(chinese), values);

    static Dictionary<string, LiteralTableData> Rows()
    {
        IReadOnlyList<LiteralTableData> rows = TextTableMgr.GetAllLiteralTableData();
        if (rows == source) return byWording;

        string chinese = TableDataMgr.GetSingleLanguageTableData(TableDataMgr.LanguageID_CN)!.name;
        byWording = rows.ToDictionary(row => row.dataDic[chinese]);
        source = rows;
        return byWording;
    }
}
