namespace Ravok.Game;

/// <summary>The folder of downloaded assets: the update fills it, the resource manager reads it.</summary>
static class DownloadFolder
{
    public const string Directory_AssetBundle = "AssetBundle";

    public static string Path => System.IO.Path.Combine(Platform.DataFolder, Directory_AssetBundle);

    /// <summary>Where a file named by a list from outside belongs; null when that would be outside the folder.</summary>
    public static string? Resolve(string fileName)
    {
        string root = System.IO.Path.GetFullPath(Path) + System.IO.Path.DirectorySeparatorChar;
        try
        {
            string path = System.IO.Path.GetFullPath(fileName, root);
            return path.StartsWith(root, StringComparison.Ordinal) && path.Length > root.Length ? path : null;
        }
        catch (ArgumentException)
        {
            return null;
        }
    }
}
