using System.Globalization;

namespace Ravok.HomeServer;

/// <summary>The save was damaged or gone at the start.</summary>
/// <param name="From">When the world that took its place was saved; null when nothing was left and it has begun anew.</param>
public sealed record Rescue(DateTimeOffset? From);

/// <summary>The folder with the save and its copies. It finds the newest state that is whole, and destroys nothing that is not.</summary>
sealed class SaveFolder : IDisposable
{
    const string Log = "-wal";

    readonly ServerOptions options;
    readonly string path;
    readonly Witness witness;
    readonly Copies copies;

    public SaveFolder(ServerOptions options)
    {
        this.options = options;
        path = Path.Combine(options.DataFolder, "world.db");
        copies = new(Path.Combine(options.DataFolder, "copies"), options.Log);
        try
        {
            OwnFolder.Make(options.DataFolder);
            witness = new(Path.Combine(options.DataFolder, "commits"));
            Rescue = Mend();
            Database = Database.Open(path);
        }
        catch (Exception e)
        {
            witness?.Dispose();
            if (e is IOException or UnauthorizedAccessException)
                throw new CannotStartException(
                    $"The save in {options.DataFolder} cannot be opened: {e.Message}", $"无法打开 {options.DataFolder} 中的存档：{e.Message}");
            throw;
        }

        Database.Written += () => witness.Note(Database.Head.Commits);
    }

    public Database Database { get; }

    public Rescue? Rescue { get; }

    string DraftPath => path + ".new";

    /// <summary>Keeps the present state as a last good copy, unless there is one of it. False when that fails.</summary>
    public bool Copy() => copies.Add(Database);

    public void Dispose()
    {
        Copy();
        Database.Dispose();
        witness.Dispose();
    }

    /// <summary>Leaves a whole save in its place.</summary>
    Rescue? Mend()
    {
        Head? found = File.Exists(path) ? Inspect(path) : null;
        long known = Math.Max(witness.Commits, copies.NewestCommits);
        if (found?.Commits >= known) return null;

        // A save that is whole but behind has lost the end of its log.
        bool hadSave = known > 0 || File.Exists(path);
        SetAside();
        foreach (string copy in copies.NewerThan(found?.Commits ?? 0))
        {
            File.Copy(copy, Draft());
            if (Inspect(DraftPath) is { } head) return Rescued(PutInPlace(head));
            copies.Reject(copy);
        }

        if (found is { Commits: > 0 } behind) return Rescued(behind);
        Head begun = PutInPlace(Begin());
        return hadSave ? Rescued(begun) : null;
    }

    Head Begin()
    {
        using Database fresh = Database.Open(Draft());
        VillageFile.TakeOver(options.DataFolder, fresh);
        copies.Add(fresh);
        return fresh.Head;
    }

    Head? Inspect(string file)
    {
        try
        {
            return Database.Inspect(file);
        }
        catch (InvalidDataException e)
        {
            options.Log($"{Path.GetFileName(file)} is damaged: {e.Message}");
            return null;
        }
    }

    /// <summary>What is there stays for whoever can mend it.</summary>
    void SetAside()
    {
        string[] files = [.. ((string[])[path, path + Log]).Where(File.Exists)];
        if (files.Length == 0) return;
        string stamp = options.Clock.GetUtcNow().ToString("yyyyMMdd-HHmmss-fff", CultureInfo.InvariantCulture);
        string folder = Directory.CreateDirectory(Path.Combine(options.DataFolder, "damaged", stamp)).FullName;
        foreach (string file in files) File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
    }

    /// <summary>A free name beside the save: only what is complete gets the save's own.</summary>
    string Draft()
    {
        File.Delete(DraftPath + Log);
        File.Delete(DraftPath);
        return DraftPath;
    }

    Head PutInPlace(Head draft)
    {
        using (FileStream file = File.OpenWrite(DraftPath)) file.Flush(flushToDisk: true);
        File.Delete(path + Log);
        File.Move(DraftPath, path, overwrite: true);
        return draft;
    }

    Rescue Rescued(Head head)
    {
        witness.Note(head.Commits);
        return new(head.Commits == 0 ? null : DateTimeOffset.FromUnixTimeMilliseconds(head.Clock.Milliseconds - head.Clock.Lead));
    }
}
