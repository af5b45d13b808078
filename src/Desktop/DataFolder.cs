using Ravok.Engine;
using Ravok.HomeServer;

namespace Ravok.Desktop;

/// <summary>The folder with the saves: its owner's alone, and one game's at a time.</summary>
static class DataFolder
{
    /// <summary>What Linux, macOS and Windows say of a file that somebody else holds.</summary>
    static readonly int[] Held = [11, 35, unchecked((int)0x80070020)];

    /// <summary>Holds the folder until the result is disposed. The system lets go for a game that is killed, so no lock stays behind.</summary>
    public static IDisposable Claim(string? chosen)
    {
        try
        {
            if (chosen is not null) Platform.DataFolder = OwnFolder.In(chosen);
            OwnFolder.Make(Platform.DataFolder);
            return File.OpenHandle(Path.Combine(Platform.DataFolder, "lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException e) when (Held.Contains(e.HResult))
        {
            throw new CannotStartException(
                $"The game is already running with the saves in {Platform.DataFolder}.", $"游戏已经在运行，正在使用 {Platform.DataFolder} 中的存档。");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new CannotStartException(
                $"The folder for the saves{(chosen is null ? "" : $", {chosen},")} cannot be used: {e.Message}",
                $"无法使用存档文件夹{(chosen is null ? "" : $" {chosen} ")}：{e.Message}");
        }
    }
}
