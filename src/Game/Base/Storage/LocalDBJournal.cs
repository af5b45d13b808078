using System.Security.Cryptography;
using LiteDB;

namespace Ravok.Game;

/// <summary>
/// Rows that the database has yet to write, in a file beside it. Adding one takes microseconds and does not wait for the disk, yet from
/// then on the operating system has it, whatever ends the program.
/// </summary>
sealed class LocalDBJournal(string path) : IDisposable
{
    FileStream? file;

    /// <summary>The rows that an earlier run left, up to the first that is not whole.</summary>
    public List<(string Table, BsonValue Key, BsonDocument Row)> Read()
    {
        List<(string, BsonValue, BsonDocument)> rows = [];
        ReadOnlySpan<byte> rest = File.Exists(path) ? File.ReadAllBytes(path) : [];
        while (rest.Length > sizeof(int) + SHA256.HashSizeInBytes)
        {
            // A document begins with its length.
            int length = BitConverter.ToInt32(rest);
            if (length <= 0 || length > rest.Length - SHA256.HashSizeInBytes || !rest[length..].StartsWith(SHA256.HashData(rest[..length]))) break;
            BsonDocument entry = BsonSerializer.Deserialize(rest[..length].ToArray());
            rows.Add((entry["table"].AsString, entry["key"], entry["row"].AsDocument));
            rest = rest[(length + SHA256.HashSizeInBytes)..];
        }

        return rows;
    }

    public void Add(string table, BsonValue key, BsonDocument row)
    {
        byte[] entry = BsonSerializer.Serialize(new() { ["table"] = table, ["key"] = key, ["row"] = row });
        Write(journal => journal.Write([.. entry, .. SHA256.HashData(entry)]));
    }

    /// <summary>The database has them all.</summary>
    public void Clear() => Write(journal =>
    {
        if (journal.Length > 0) journal.SetLength(0);
    });

    public void Dispose() => file?.Dispose();

    void Write(Action<FileStream> change)
    {
        try
        {
            file ??= new(path, FileMode.OpenOrCreate, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete, bufferSize: 0);
            long whole = file.Seek(0, SeekOrigin.End);
            try
            {
                change(file);
            }
            catch (IOException)
            {
                // Half an entry would hide all that follow it.
                file.SetLength(whole);
                throw;
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A full disk: the database fails too, says so, and keeps the rows in memory.
        }
    }
}
