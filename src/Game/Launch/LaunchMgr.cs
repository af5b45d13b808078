namespace Ravok.Game;

/// <summary>The one road from start-up to the first scene, and back there after a reconnection or a logout: a chain of 24 steps.</summary>
public static partial class LaunchMgr
{
    /// <summary>Raised at every write of the current step, also when the step is the same.</summary>
    public static Action<LaunchProgress>? Event_OnLaunchProgressChanged;

    public static readonly ServerPreset[] Web_Server_List = new ServerPreset[3];
    public static readonly ServerPreset[] Asset_Server_List = new ServerPreset[7];

    static LaunchProgress currentProgress;

    /// <summary>Base address of the web API; every web request is this plus a path.</summary>
    public static string WebServerAddress { get; set; } = "";

    /// <summary>Written host:port.</summary>
    public static string GameServerAddress { get; set; } = "";

    /// <summary>Written host:port.</summary>
    public static string ChatServerAddress { get; set; } = "";

    public static Network.GetAnnouncementResponse? AnnouncementData { get; set; }

    /// <summary>The version reply of this launch; null until it has come.</summary>
    public static Network.GetVersionControlResponse? VersionData { get; set; }

    /// <summary>The game-data reply; every model reads its share of it.</summary>
    public static Network.GetLoginDataResponse? LoginData { get; set; }

    /// <summary>The timer that ends when an announced maintenance starts.</summary>
    public static int EmergencyAnnouncementTimer { get; set; }

    public static LaunchProgress CurrentProgress
    {
        get => currentProgress;
        set
        {
            currentProgress = value;
            Event_OnLaunchProgressChanged?.Invoke(value);
        }
    }
}
