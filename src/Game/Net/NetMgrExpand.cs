namespace Ravok.Game;

/// <summary>What commands and response codes are called in the log.</summary>
public static class NetMgrExpand
{
    public static void Initialize() => throw new NotImplementedException();

    public static string GetCmdDescription(int cmd) => throw new NotImplementedException();

    public static (string content, string description) GetRespondCodeDescription(int responseCode) => throw new NotImplementedException();
}
