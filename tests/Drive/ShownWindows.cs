using Ravok.Game;

namespace Ravok.Drive;

/// <summary>Which windows the scripts have shown, so that one which nobody opens is missed.</summary>
static class ShownWindows
{
    const string Folder = "out/drive/shown";

    static readonly HashSet<Type> noted = [];

    public static IEnumerable<Type> Classes => typeof(UIBase).Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(UIBase)));

    public static void Note(UIBase window)
    {
        if (!noted.Add(window.GetType())) return;
        // Another script may note the same window at this moment, which Windows would refuse to one of the two.
        string path = Path.Combine(Directory.CreateDirectory(Folder).FullName, window.GetType().Name);
        File.OpenHandle(path, FileMode.OpenOrCreate, FileAccess.Write, FileShare.ReadWrite).Dispose();
    }

    public static int TellMissing()
    {
        string[] missing = [.. Classes.Where(type => !Classes.Any(shown => shown.IsAssignableTo(type) && File.Exists(Path.Combine(Folder, shown.Name))))
            .Select(type => type.Name).Order()];
        Console.WriteLine(missing.Length == 0 ? $"All {Classes.Count()} windows were shown." : $"No script has shown {string.Join(", ", missing)}");
        return missing.Length == 0 ? 0 : 1;
    }
}
