namespace Ravok.HomeServer;

/// <summary>The last good copies of the save, each named after its number of commits: the newest, and the last one of each day before.</summary>
sealed class Copies(string folder, Action<string> log)
{
    const int Newest = 5, Days = 5;
    const string Prefix = "world-";

    public long NewestCommits => All().Select(copy => copy.Commits).FirstOrDefault();

    /// <summary>The newest first.</summary>
    public IEnumerable<string> NewerThan(long commits) => All().Where(copy => copy.Commits > commits).Select(copy => copy.Path);

    /// <summary>A copy that cannot be made is only logged: the save itself is whole.</summary>
    public bool Add(Database save)
    {
        if (save.Head.Commits <= NewestCommits) return true;
        string draft = Path.Combine(folder, "draft");
        try
        {
            Directory.CreateDirectory(folder);
            File.Delete(draft);
            save.CopyTo(draft);
            File.Move(draft, Path.Combine(folder, $"{Prefix}{save.Head.Commits}.db"));
            string[] copies = [.. All().Select(copy => copy.Path)];
            foreach (string old in copies.Skip(Newest).Except(copies.GroupBy(path => File.GetLastWriteTime(path).Date).Take(Days).Select(day => day.First())))
                File.Delete(old);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            log($"No copy of the save could be made: {e.Message}");
            if (File.Exists(draft)) File.Delete(draft);
            return false;
        }
    }

    /// <summary>A damaged copy stays, and no longer counts.</summary>
    public void Reject(string copy) => File.Move(copy, copy + ".damaged", overwrite: true);

    List<(long Commits, string Path)> All() => !Directory.Exists(folder) ? [] :
    [
        .. from path in Directory.GetFiles(folder, Prefix + "*.db")
           let commits = long.TryParse(Path.GetFileNameWithoutExtension(path)[Prefix.Length..], out long number) ? number : 0
           where commits > 0
           orderby commits descending
           select (commits, path),
    ];
}
