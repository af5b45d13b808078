using LiteDB;

namespace Ravok.Game;

/// <summary>
/// A small database that lives in memory and goes to its file as a whole. The engine itself never meets the disk: when a write of its own
/// fails, it waits for ever.
/// </summary>
sealed class LocalDBFile : IDisposable
{
    const int PageSize = 8192;

    readonly string path;
    readonly MemoryStream pages = new();

    /// <summary>Begins an empty one where there is no file; a damaged one fails here, in any way it likes.</summary>
    public LocalDBFile(string path, BsonMapper mapper)
    {
        this.path = path;
        if (File.Exists(path)) pages.Write(SealedFile.Read(path));
        if (pages.Length % PageSize != 0) throw new InvalidDataException("The file ends in the middle of a page.");
        pages.Position = 0;
        Database = new(pages, mapper);
        try
        {
            foreach (string table in Database.GetCollectionNames().ToList()) Try(Database.GetCollection(table));
        }
        catch
        {
            Database.Dispose();
            throw;
        }
    }

    public LiteDatabase Database { get; }

    /// <summary>The last attempt to save has failed; what it held is still in memory, and goes with the next.</summary>
    public bool IsBehind { get; private set; }

    public void Save()
    {
        Database.Checkpoint();
        try
        {
            SealedFile.Write(path, pages.GetBuffer().AsSpan(0, (int)pages.Length));
            IsBehind = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (!IsBehind) Log.Warning($"The local database is not saved: {e.Message}");
            IsBehind = true;
        }
    }

    public void Dispose() => Database.Dispose();

    /// <summary>Reads every row and writes one, which finds the damage of a file without a seal now and not in the middle of the game.</summary>
    void Try(ILiteCollection<BsonDocument> table)
    {
        _ = table.FindAll().Count();
        Database.BeginTrans();
        table.Insert(new BsonDocument());
        Database.Rollback();
    }
}
