using System.Diagnostics;
using System.Globalization;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>
/// The tests' own program, which some of them start to kill it: "write FOLDER" counts up in preferences and database, telling each number
/// that is safe; "die FOLDER" hands over three records and kills itself at once.
/// </summary>
static class Program
{
    public static GameConfigData Config => new() { buildType = GamePackageType.Release, preferencesKey = "MIRAPO52", preferencesVector = "TEVOSALU" };

    static int Main(string[] args)
    {
        if (args is not [var job and ("write" or "die"), var folder]) return 2;
        Loop.StartHeadless();
        Platform.DataFolder = folder;
        GameConfig.Config = Config;
        OpenDatabase();
        if (job == "die")
        {
            for (int id = 1; id <= 3; id++) LocalDBMgr.SetData(new SceneCameraData { id = id, cameraSize = id });
            Process.GetCurrentProcess().Kill();
        }

        // Long values, so that the kill has something to cut in half.
        string padding = new('x', 20_000);
        for (int i = PlayerProfile.LoadIntValue("count", 0) + 1; ; i++)
        {
            PlayerProfile.SaveStringValue("text", i.ToString(CultureInfo.InvariantCulture) + padding);
            PlayerProfile.SaveIntValue("count", i);
            LocalDBMgr.SetString("text", i.ToString(CultureInfo.InvariantCulture) + padding);
            LocalDBMgr.SetData(new SceneCameraData { id = 0, cameraPos = new(i, -i, 0), cameraSize = i });
            Console.WriteLine(i);
        }
    }

    public static void OpenDatabase()
    {
        LocalDBMgr.InitializeDB("7");
        LocalDBMgr.RegisterTable<SceneCameraData>();
        LocalDBMgr.Enable();
    }
}
