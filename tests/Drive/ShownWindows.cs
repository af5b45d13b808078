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
        if (noted.Add(window.GetType())) File.WriteAllBytes(Path.Combine(Directory.CreateDirectory(Folder).FullName, window.GetType().Name), []);
    }

    public static int TellMissing()
    {
        string[] missing = [.. Classes.Where(type => !Classes.Any(shown => shown.IsAssignableTo(type) && File.Exists(Path.Combine(Folder, shown.Name))))
            .Select(type => type.Name).Order()];
        Console.WriteLine(missing.Length == 0 ? $"All {Classes.Count()} windows were shown." : $"No script has shown {string.Join(", ", missing)}");
        return missing.Length == 0 ? 0 : 1;
    }
}
