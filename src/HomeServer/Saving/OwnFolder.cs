namespace Ravok.HomeServer;

/// <summary>Folders that other users of the machine can neither read nor change.</summary>
public static class OwnFolder
{
    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    /// <summary>By one of these a folder shows that it is a game's; an update may lie there before the first start.</summary>
    static readonly string[] signs = ["lock", "server/world.db", "server/copies", "server/players", "updates/Desktop"];

    /// <summary>Where to play when this folder is chosen. One with other things in it stays as it is, and the game gets its own there.</summary>
    public static string In(string chosen)
    {
        if (!Directory.Exists(chosen) || !Directory.EnumerateFileSystemEntries(chosen).Any() || signs.Any(sign => Path.Exists(Path.Combine(chosen, sign))))
            return chosen;
        RefuseShared(chosen);
        return Path.Combine(chosen, "Ravok");
    }

    /// <summary>Throws for a folder that is meant for everybody, such as the one for temporary files: somebody else could get in the way there.</summary>
    static void RefuseShared(string path)
    {
        if (!OperatingSystem.IsWindows() && File.GetUnixFileMode(path).HasFlag(UnixFileMode.StickyBit))
            throw new IOException("It is shared by all users; please choose a folder of its own.");
    }

    /// <summary>Makes the folder, or closes one that is there. On Windows a user's data folder is closed to others as it is.</summary>
    public static void Make(string path)
    {
        Directory.CreateDirectory(path);
        if (OperatingSystem.IsWindows()) return;
        RefuseShared(path);
        try
        {
            if (File.GetUnixFileMode(path) != OwnerOnly) File.SetUnixFileMode(path, OwnerOnly);
        }
        catch (UnauthorizedAccessException)
        {
            // Some disks, such as memory sticks, know no owners.
        }
    }
}
