namespace Ravok.Content;

/// <summary>A fault in the content that a designer can mend; the message says where.</summary>
public sealed class ContentException(string message) : Exception(message);

/// <summary>Where content/ lies and where its archives go.</summary>
public sealed record ContentFolder(string Repository)
{
    public string Source => Path.Combine(Repository, "content");

    public string Packed => Path.Combine(Repository, "out", "content");

    public static ContentFolder Find()
    {
        foreach (string start in (ReadOnlySpan<string>)[Environment.CurrentDirectory, AppContext.BaseDirectory])
            for (DirectoryInfo? folder = new(start); folder is not null; folder = folder.Parent)
                if (File.Exists(Path.Combine(folder.FullName, "Ravok.slnx"))) return new(folder.FullName);
        throw new ContentException("No repository here: run this inside a clone.");
    }

    /// <summary>All files below a folder of content/, in a fixed order.</summary>
    public IEnumerable<string> Files(string folder, string pattern = "*")
    {
        string path = Path.Combine(Source, folder);
        return Directory.Exists(path) ? Directory.EnumerateFiles(path, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal) : [];
    }

    /// <summary>For messages and manifests: "content/art/Share/panel.svg".</summary>
    public string Relative(string file) => Path.GetRelativePath(Repository, file).Replace('\\', '/');
}
