namespace Ravok.Game;

public enum GamePackageType
{
    Dev = 1,
    Internal = 2,
    Release = 3,
    Material = 4,
    External = 5,
}

/// <summary>What the build decides about the game: the text asset "gameConfig".</summary>
public sealed class GameConfigData
{
    /// <summary>Only shown, never parsed.</summary>
    public string buildTimestamp = "";
    public GamePackageType buildType;

    /// <summary>Key and start vector of the encrypted preferences, 8 ASCII characters each. What one pair wrote only that pair reads.</summary>
    public string preferencesKey = "";
    public string preferencesVector = "";

    /// <summary>Up to three lines of publisher, approval and operator below the loading picture.</summary>
    public string[] loadingNotices = [];

    public LogUploadConfig logUpload = new();
    public ContactPages contactPages = new();

    /// <summary>Address of the picture that a developer's pretended login brings.</summary>
    public string developerAvatar = "";

    /// <summary>The analytics service's key; without one it stays off.</summary>
    public string analyticsKey = "";

    /// <summary>This game's apps at the attribution service, by distribution channel.</summary>
    public Dictionary<AttributionGroup, AttributionApp> attributionApps = [];
}

/// <summary>Where log files go that a player sends in.</summary>
public sealed class LogUploadConfig
{
    /// <summary>A folder, seen from the game's data folder.</summary>
    public string endpoint = "Uploads";
    public string bucket = "logs";
}

/// <summary>The game's pages on the web.</summary>
public sealed class ContactPages
{
    public string facebook = "";
    public string twitter = "";
    public string instagram = "";
}

/// <summary>The build configuration of this run.</summary>
public static class GameConfig
{
    const string AssetName = "gameConfig";

    static GameConfig() => StaticState.OnReset(() =>
    {
        Config = new();
        AskedBuildType = null;
        LogOutputEnable = LogViewerEnable = DebugUIEnable = false;
    });

    public static GameConfigData Config { get; set; } = new();

    /// <summary>What the program was started as, in place of what it was built as.</summary>
    public static GamePackageType? AskedBuildType { get; set; }

    /// <summary>The log goes into a file instead of the console.</summary>
    public static bool LogOutputEnable { get; set; }
    public static bool LogViewerEnable { get; set; }
    public static bool DebugUIEnable { get; set; }

    public static bool IsDev => Config.buildType == GamePackageType.Dev;
    public static bool Internaltest => Config.buildType == GamePackageType.Internal;
    public static bool IsRelease => Config.buildType == GamePackageType.Release;
    public static bool IsAdCreatives => Config.buildType == GamePackageType.Material;
    public static bool IsExperience => Config.buildType == GamePackageType.External;

    /// <summary>Reads the configuration that came with the program, never one from a downloaded archive.</summary>
    public static void Initialize()
    {
        string text = Assets.Load<TextAsset>(AssetName)?.Text
            ?? throw new InvalidOperationException($"The program has no build configuration \"{AssetName}\".");
        Config = JsonHelper.FromJson<GameConfigData>(text) ?? new();
        Config.buildType = AskedBuildType ?? Config.buildType;
        Log.Info($"读取本地游戏配置：{Config.buildTimestamp} {Config.buildType}");
        LogOutputEnable = false;
        LogViewerEnable = Config.buildType is not (GamePackageType.Release or GamePackageType.Material or GamePackageType.External);
        DebugUIEnable = !IsRelease;
    }
}
