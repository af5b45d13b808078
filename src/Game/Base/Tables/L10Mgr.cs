namespace Ravok.Game;

/// <summary>Every text that a player reads, in the language chosen.</summary>
public static class L10Mgr
{
    static readonly List<LanguageTableData> languages = [];

    static L10Mgr() => StaticState.OnReset(languages.Clear);

    /// <summary>The languages on offer: those that the first text row has a text for.</summary>
    public static IReadOnlyList<LanguageTableData> effectiveList => languages;

    public static bool IsChinese => Speaks(TableDataMgr.LanguageID_CN);

    public static bool Speaks(int languageId) => SettingModel.CurrentLanguage.id == languageId;

    public static void Initialize()
    {
        TextTableMgr.LoadAllTableData();
        languages.Clear();
        if (TextTableMgr.GetAllTextTableData().FirstOrDefault() is not { } first) return;
        foreach ((string name, string text) in first.dataDic)
            if (!string.IsNullOrEmpty(text)) languages.Add(TableDataMgr.GetSingleLanguageTableDataByLanguage(name));
    }

    /// <summary>After a resource update, which may have brought new languages.</summary>
    public static void Reinitialize() => Initialize();

    /// <summary>The language that suits the device: a new player's first one.</summary>
    public static LanguageTableData GetDeviceLanguageData() =>
        TableDataMgr.GetSingleLanguageTableDataByDeviceLanguage(QZEngineCallNative.GetDeviceLanguage());

    /// <summary>The text as it stands, placeholders and all.</summary>
    public static string GetText(int id) =>
        TextTableMgr.GetSingleTextTableData(id) is { } row ? In(row.dataDic) : $"文本表中不包含此ID：{id}";

    /// <summary>Signs that code puts beside a text, as the current language writes them.</summary>
    public static string Signs(string latin) => !IsChinese ? latin
        : latin.Replace(", ", "、").Replace(':', '：').Replace('.', '·').Replace('(', '（').Replace(')', '）');

    /// <summary>The current language's text; a row without one answers in English, so that nobody meets a blank.</summary>
    internal static string In(Dictionary<string, string> texts) =>
        texts.TryGetValue(SettingModel.CurrentLanguage.name, out string? text) ? text ?? ""
        : texts.GetValueOrDefault(TableDataMgr.GetSingleLanguageTableData(TableDataMgr.LanGuageID_EN)?.name ?? "") ?? "";
}
