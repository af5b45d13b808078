using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>The game's own tables, with some of them replaced by short ones whose numbers a test can know.</summary>
static class TestTables
{
    public static void Use(params (string Name, string Json)[] replaced)
    {
        TableDataMgr.Event_OnLoadOneTableData += Source;
        TextTableMgr.Event_OnLoadOneTableData += Source;
        SettingModel.CurrentLanguage = TableDataMgr.GetSingleLanguageTableData(TableDataMgr.LanguageID_CN)!;

        string Source(string name) => Array.Find(replaced, table => table.Name == name).Json ?? Assets.Load<TextAsset>(name)!.Text;
    }

    /// <summary>Three levels of 100, 200 and 300 experience; ten action points, one more with each level, one a minute.</summary>
    public static readonly (string, string) Levels = (nameof(RoleLevelTableData), """
        [{"id":1,"needExp":100,"maxStrength":10,"strengthRecoveryTime":60},
         {"id":2,"needExp":200,"maxStrength":11,"strengthRecoveryTime":60,"reward":[{"id":3,"count":5},{"id":600102,"count":1}]},
         {"id":3,"needExp":300,"maxStrength":12,"strengthRecoveryTime":30,"reward":[{"id":1,"count":7},{"id":3,"count":6}]}]
        """);

    public static readonly (string, string) Crowns = (nameof(CrownTableData), """
        [{"id":0,"needcrownExp":10,"apvariate":0},{"id":1,"needcrownExp":20,"apvariate":2},{"id":2,"needcrownExp":0,"apvariate":3}]
        """);
}
