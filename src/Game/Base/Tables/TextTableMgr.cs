using System.Diagnostics.CodeAnalysis;

namespace Ravok.Game;

/// <summary>The game's door to the table of localised texts.</summary>
public static class TextTableMgr
{
    static DesignTables texts = New();

    static TextTableMgr() => StaticState.OnReset(() => texts = New());

    /// <summary>Turns the table's name into its JSON text. All handlers are called, the last one's text is used.</summary>
    public static event Func<string, string>? Event_OnLoadOneTableData
    {
        add => texts.Source += value;
        remove => texts.Source -= value;
    }

    public static void LoadAllTableData() => texts.Of<TextTableData>();

    public static void UnloadAllTableData() => texts.Unload();

    public static void ReloadAllTableData()
    {
        UnloadAllTableData();
        LoadAllTableData();
    }

    public static bool TryGetSingleTextTableData(int id, [NotNullWhen(true)] out TextTableData? row) =>
        texts.Of<TextTableData>().TryGetDataByID(id, out row);

    public static TextTableData? GetSingleTextTableData(int id) => texts.Get<TextTableData>(id);

    public static IReadOnlyList<TextTableData> GetAllTextTableData() => texts.All<TextTableData>();

    /// <summary>The translations of texts that the code holds; see <see cref="Literal"/>.</summary>
    public static IReadOnlyList<LiteralTableData> GetAllLiteralTableData() => texts.All<LiteralTableData>();

    static DesignTables New() => new() { Unreadable = Log.Error, Faulty = text => Debug.LogE(text, "DataSet:SetData") };
}
