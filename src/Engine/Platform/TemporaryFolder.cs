/*
 * Makes a new, uniquely named folder at each call and remembers its path, so that a handler at
 * process exit can delete it with all it holds.
 */
namespace Ravok.Engine;

/// <summary>Folders that are gone when the process ends.</summary>
static class TemporaryFolder
{
    static readonly List<string> made = [];

    static TemporaryFolder() => AppDomain.CurrentDomain.ProcessExit += static (_, _) =>
    {
        foreach (string folder in made)
        {
            try
            {
                // A folder that can't be deleted is left behind, and the loop goes on.
                Directory.Delete(folder, recursive: true);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
            }
        }
    };

    public static string New()
    {
        string folder = Directory.CreateTempSubdirectory("ravok-").FullName;
        made.Add(folder);
        return folder;
    }
}
