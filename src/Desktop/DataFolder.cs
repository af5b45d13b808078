using Ravok.Engine;
using Ravok.HomeServer;

namespace Ravok.Desktop;

/// <summary>The folder with the saves: its owner's alone, and one game's at a time.</summary>
static class DataFolder
{
    /// <summary>What Linux, macOS and Windows say of a file that somebody else holds.</summary>
    static readonly int[] Held = [11, 35, unchecked((int)0x80070020)];

    /// <summary>By one of these a folder shows that it is a game's; an update may lie there before the first start.</summary>
    static readonly string[] own = ["lock", "server", "updates"];

    /// <summary>Holds the folder until the result is disposed. The system lets go for a game that is killed, so no lock stays behind.</summary>
    public static IDisposable Claim(string? chosen)
    {
        try
        {
            if (chosen is not null) Platform.DataFolder = Within(chosen);
            OwnFolder.Make(Platform.DataFolder);
            return File.OpenHandle(Path.Combine(Platform.DataFolder, "lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException e) when (Held.Contains(e.HResult))
        {
            throw new CannotStartException($"The game is already running with the saves in {Platform.DataFolder}.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new CannotStartException($"The folder for the saves{(chosen is null ? "" : $", {chosen},")} cannot be used: {e.Message}");
        }
    }

    /// <summary>A folder with other things in it stays as it is, and the game gets one of its own there.</summary>
    static string Within(string chosen)
    {
        bool isOthers = Directory.Exists(chosen) && Directory.EnumerateFileSystemEntries(chosen).Any() && !own.Any(name => Path.Exists(Path.Combine(chosen, name)));
        if (!isOthers) return chosen;
        OwnFolder.RefuseShared(chosen);
        return Path.Combine(chosen, "Ravok");
    }
}
