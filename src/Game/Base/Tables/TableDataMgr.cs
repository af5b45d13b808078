namespace Ravok.Game;

/// <summary>The game's door to its design tables.</summary>
public static partial class TableDataMgr
{
    static DesignTables tables = New();

    static TableDataMgr() => StaticState.OnReset(() =>
    {
        tables = New();
        objects = new MapObjectIndex([]);
        outputs = null;
    });

    /// <summary>The tables themselves, for the rules that game and home server share.</summary>
    public static DesignTables Tables => tables;

    /// <summary>Turns a table's name into its JSON text. All handlers are called, the last one's text is used.</summary>
    public static event Func<string, string>? Event_OnLoadOneTableData
    {
        add => tables.Source += value;
        remove => tables.Source -= value;
    }

    public static void LoadAllTableData() => tables.LoadAll();

    public static void UnloadAllTableData() => tables.Unload();

    public static void ReloadAllTableData()
    {
        UnloadAllTableData();
        LoadAllTableData();
    }

    static DataSet<T> Of<T>() where T : TableDataBase => tables.Of<T>();

    static DesignTables New() => new() { Unreadable = Log.Error, Faulty = text => Debug.LogE(text, "DataSet:SetData") };
}
