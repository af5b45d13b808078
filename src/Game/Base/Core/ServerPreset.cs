namespace Ravok.Game;

/// <summary>A server that the developers' console offers: its label and its base address.</summary>
public record struct ServerPreset(string name, string server);

/// <summary>The developers' console's choices, which the launch chain of other builds than Release follows.</summary>
public sealed class DebugAccountConfig
{
    /// <summary>Index into <see cref="LaunchMgr.Web_Server_List"/>.</summary>
    public int gameServer;

    /// <summary>Index into <see cref="LaunchMgr.Asset_Server_List"/>.</summary>
    public int resourceServer;

    /// <summary>Skips a started emergency announcement.</summary>
    public bool accountmentToggle;
}
