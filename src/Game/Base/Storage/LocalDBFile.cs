using System.Numerics;
using Microsoft.Data.Sqlite;

namespace Ravok.Game;

/// <summary>
/// One table of JSON texts in a SQLite file, all of them in memory too. A change is with the operating system when <see cref="Write"/> returns, so
/// that no kill can take it back. It does not wait for the disk: a power cut may cost the last moments.
/// </summary>
sealed class LocalDBFile : IDisposable
{
    readonly SqliteConnection connection;
    readonly SqliteCommand put, remove;
    readonly Dictionary<(string Place, string Id), string> rows = [];

    /// <summary>Changes that could not be written; they go with the next.</summary>
    readonly HashSet<(string Place, string Id)> waiting = [];

    bool hasTable, isBehind;

    /// <summary>Begins an empty one where there is no file; a damaged one fails here, in any way it likes.</summary>
    /// <exception cref="IOException">The disk does not let it be read.</exception>
    public LocalDBFile(string path)
    {
        connection = new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 1 }.ToString());
        put = new("REPLACE INTO rows VALUES (?1, ?2, ?3, ?4)", connection);
        remove = new("DELETE FROM rows WHERE place = ?1 AND id = ?2", connection);
        try
        {
            connection.Open();
            Read();
        }
        catch (Exception e)
        {
            Dispose();
            const int Denied = 3, Busy = 5, ReadOnly = 8, Disk = 10, Full = 13, CannotOpen = 14;
            if (e is SqliteException { SqliteErrorCode: Denied or Busy or ReadOnly or Disk or Full or CannotOpen }) throw new IOException(e.Message, e);
            throw;
        }
    }

    public string? Find(string place, string id) => rows.GetValueOrDefault((place, id));

    public List<(string Id, string Json)> FindAll(string place) => [.. from row in rows where row.Key.Place == place select (row.Key.Id, row.Value)];

    /// <summary>Without a text the row is removed.</summary>
    public void Write(string place, string id, string? json)
    {
        if (json is not null) rows[(place, id)] = json;
        else if (!rows.Remove((place, id))) return;
        waiting.Add((place, id));
        Save();
    }

    public void Dispose()
    {
        if (waiting.Count > 0) Save();
        put.Dispose();
        remove.Dispose();
        connection.Dispose();
    }

    void Read()
    {
        // The only user needs no shared memory beside the file. The disk is waited for when the log goes into the file, so that happens seldom.
        foreach (string rule in (string[])["locking_mode = EXCLUSIVE", "synchronous = NORMAL", "wal_autocheckpoint = 4000"]) Run($"PRAGMA {rule}");
        using SqliteCommand read = new("PRAGMA quick_check(1)", connection);
        if (read.ExecuteScalar() is not "ok") throw new InvalidDataException("The pages do not fit together.");
        read.CommandText = "SELECT count(*) FROM sqlite_master";
        hasTable = read.ExecuteScalar() is > 0L;
        if (!hasTable) return;
        read.CommandText = "SELECT place, id, json, sum FROM rows";
        using SqliteDataReader row = read.ExecuteReader();
        while (row.Read())
        {
            (string place, string id, string json) = (row.GetString(0), row.GetString(1), row.GetString(2));
            if (Sum(place, id, json) != row.GetInt64(3)) throw new InvalidDataException($"Row {id} of {place} is not as it was written.");
            rows.Add((place, id), json);
        }
    }

    void Save()
    {
        try
        {
            if (!hasTable) Begin();
            foreach ((string place, string id) in waiting)
            {
                if (Find(place, id) is { } json) Run(put, place, id, json, Sum(place, id, json));
                else Run(remove, place, id);
            }

            waiting.Clear();
            isBehind = false;
        }
        catch (SqliteException e)
        {
            if (!isBehind) Log.Warning($"The local database is not saved: {e.Message}");
            isBehind = true;
        }
    }

    void Begin()
    {
        // Most rows are small, and the log takes in whole pages.
        Run("PRAGMA page_size = 1024");
        Run("PRAGMA journal_mode = WAL");
        Run("CREATE TABLE rows (place TEXT, id TEXT, json TEXT, sum INTEGER, PRIMARY KEY (place, id)) WITHOUT ROWID");
        hasTable = true;
    }

    void Run(string sql)
    {
        using SqliteCommand command = new(sql, connection);
        command.ExecuteNonQuery();
    }

    static void Run(SqliteCommand command, params ReadOnlySpan<object> values)
    {
        command.Parameters.Clear();
        for (int i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"?{i + 1}", values[i]);
        command.ExecuteNonQuery();
    }

    static uint Sum(params ReadOnlySpan<string> texts)
    {
        uint sum = ~0u;
        foreach (string text in texts)
            foreach (char letter in text) sum = BitOperations.Crc32C(sum, letter);
        return sum;
    }
}
