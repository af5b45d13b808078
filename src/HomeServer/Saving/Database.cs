using System.Text;
using Microsoft.Data.Sqlite;

namespace Ravok.HomeServer;

/// <summary>A record on its way to the disk; without bytes it is removed there.</summary>
readonly record struct Row(uint Owner, string Name, long Key, byte[]? Bytes)
{
    public uint Sum => Checksum.Of(Bytes, Owner, Key, Checksum.Of(Encoding.UTF8.GetBytes(Name)));
}

/// <summary>What a save says of itself: how many commits it has seen, the clock at the last one, and all its checksums in one.</summary>
readonly record struct Head(long Commits, ClockReading Clock, long Total)
{
    public uint Sum => Checksum.Of([], Commits, Clock.Milliseconds, Clock.Lead, Total);
}

/// <summary>
/// The SQLite file with all records. Damage shows as <see cref="InvalidDataException"/>, trouble with the disk as <see cref="IOException"/>.
/// </summary>
sealed class Database : IDisposable
{
    /// <summary>Goes up when older programs would misread or spoil a save.</summary>
    public const int Version = 1;

    const string Where = "WHERE owner = ?1 AND name = ?2";

    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> prepared = [];

    Database(string source, SqliteOpenMode mode) =>
        connection = new(new SqliteConnectionStringBuilder { DataSource = source, Mode = mode, Pooling = false, DefaultTimeout = 1 }.ToString());

    public Head Head { get; private set; }

    /// <summary>Told after each commit.</summary>
    public event Action? Written;

    /// <summary>Opens a save to play on; an empty one is begun where there is no file.</summary>
    public static Database Open(string path)
    {
        bool isNew = !File.Exists(path);
        return Opened(new(path, SqliteOpenMode.ReadWriteCreate), database =>
        {
            // The only user needs no shared memory beside the file. What is deleted is overwritten, for it may be somebody's address.
            database.Run("PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA secure_delete = ON");
            if (isNew) database.Begin();
            database.Head = database.ReadHead();
        });
    }

    /// <summary>Reads every byte of a save, with its log, and changes none.</summary>
    public static Head Inspect(string path)
    {
        using Database save = Opened(new(path, SqliteOpenMode.ReadWrite), database =>
        {
            const int NoCheckpointOnClose = 1006;
            SQLitePCL.raw.sqlite3_db_config(database.connection.Handle, NoCheckpointOnClose, 1, out _);
            database.Run("PRAGMA locking_mode = EXCLUSIVE");
            database.Head = database.ReadHead();
            database.Verify();
        });
        return save.Head;
    }

    public byte[]? Read(uint owner, string name, long key) =>
        Query($"SELECT owner, name, key, bytes, sum FROM records {Where} AND key = ?3", Checked, owner, name, key) is [var row] ? row.Bytes : null;

    public List<(long Key, byte[] Bytes)> ReadAll(uint owner, string name) =>
        Query($"SELECT owner, name, key, bytes, sum FROM records {Where}", Checked, owner, name).ConvertAll(row => (row.Key, row.Bytes!));

    public List<long> Keys(uint owner, string name) => Query($"SELECT key FROM records {Where}", row => row.GetInt64(0), owner, name);

    public List<uint> Owners(string name) => Query("SELECT DISTINCT owner FROM records WHERE name = ?1", row => (uint)row.GetInt64(0), name);

    public List<Row> All() => Query("SELECT owner, name, key, bytes, sum FROM records", Checked);

    /// <summary>One commit; it is on the disk when this returns.</summary>
    public void Write(IEnumerable<Row> changes, IEnumerable<uint> erased, ClockReading clock)
    {
        long total = Head.Total;
        try
        {
            Run("BEGIN");
            foreach (Row row in changes)
            {
                Forget($"SELECT sum FROM records {Where} AND key = ?3", row.Owner, row.Name, row.Key);
                if (row.Bytes is null) Run($"DELETE FROM records {Where} AND key = ?3", row.Owner, row.Name, row.Key);
                else
                {
                    Run("INSERT INTO records VALUES (?1, ?2, ?3, ?4, ?5) ON CONFLICT DO UPDATE SET bytes = ?4, sum = ?5",
                        row.Owner, row.Name, row.Key, row.Bytes, row.Sum);
                    total += row.Sum;
                }
            }

            foreach (uint owner in erased) Forget("DELETE FROM records WHERE owner = ?1 RETURNING sum", owner);
            Head head = new(Head.Commits + 1, clock, total);
            WriteHead(head);
            Run("COMMIT");
            Head = head;
        }
        finally
        {
            // A full disk may have ended the transaction by itself.
            if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0) Run("ROLLBACK");
        }

        Written?.Invoke();

        void Forget(string sums, params object[] values) => total -= Query(sums, row => row.GetInt64(0), values).Sum();
    }

    /// <summary>Writes the whole save into a new file.</summary>
    public void CopyTo(string path) => Run("VACUUM INTO ?1", path);

    public void Dispose()
    {
        foreach (SqliteCommand command in prepared.Values) command.Dispose();
        connection.Dispose();
    }

    static Database Opened(Database database, Action<Database> prepare)
    {
        try
        {
            database.connection.Open();
            prepare(database);
            return database;
        }
        catch (Exception e)
        {
            database.Dispose();
            if (e is SqliteException fault) throw Translated(fault);
            // A flipped bit can make a number of a text, or nothing of either.
            if (e is InvalidOperationException or InvalidCastException or ArgumentException or FormatException)
                throw new InvalidDataException(e.Message, e);
            throw;
        }
    }

    void Begin()
    {
        Run("BEGIN");
        Run("CREATE TABLE records (owner INTEGER, name TEXT, key INTEGER, bytes BLOB NOT NULL, sum INTEGER NOT NULL, PRIMARY KEY (owner, name, key))");
        Run("CREATE TABLE head "
            + "(id INTEGER PRIMARY KEY, version INTEGER, stamp INTEGER, commits INTEGER, clock INTEGER, lead INTEGER, total INTEGER, sum INTEGER)");
        WriteHead(default);
        Run("COMMIT");
    }

    void WriteHead(Head head) => Run(
        "REPLACE INTO head VALUES (1, ?1, ?2, ?3, ?4, ?5, ?6, ?7)",
        Version, ~Version, head.Commits, head.Clock.Milliseconds, head.Clock.Lead, head.Total, head.Sum);

    Head ReadHead()
    {
        // The version stands there twice, once inverted: damage must not pass for the work of a newer program.
        if (Query("SELECT version, stamp FROM head", row => (row.GetInt64(0), row.GetInt64(1))) is not [(long version, long stamp)] || stamp != ~version)
            throw new InvalidDataException("The save does not say its version.");
        if (version > Version)
            throw new CannotStartException(
                "The save comes from a newer version of the game. Please update; the save has not been touched.", "存档来自更新版本的游戏。请先更新游戏；存档未被改动。");
        (Head head, long sum) = Query(
            "SELECT commits, clock, lead, total, sum FROM head",
            row => (new Head(row.GetInt64(0), new(row.GetInt64(1), row.GetInt64(2)), row.GetInt64(3)), row.GetInt64(4)))[0];
        return head.Sum == sum ? head : throw new InvalidDataException("The head of the save is damaged.");
    }

    void Verify()
    {
        if (Query("PRAGMA integrity_check(1)", row => row.GetString(0)) is not ["ok"])
            throw new InvalidDataException("The pages of the save do not fit together.");
        if (Query("SELECT owner, name, key, bytes, sum FROM records", row => (long)Checked(row).Sum).Sum() != Head.Total)
            throw new InvalidDataException("Records are missing, or are of another time.");
        // A damaged file may still be read where it can no longer be written.
        Run("BEGIN");
        WriteHead(Head);
        Run("ROLLBACK");
    }

    static Row Checked(SqliteDataReader read)
    {
        Row row = new((uint)read.GetInt64(0), read.GetString(1), read.GetInt64(2), (byte[])read.GetValue(3));
        return row.Sum == read.GetInt64(4) ? row : throw new InvalidDataException($"Record \"{row.Name}\" {row.Key} of {row.Owner} is damaged.");
    }

    void Run(string sql, params object[] values) => Query(sql, _ => true, values);

    List<T> Query<T>(string sql, Func<SqliteDataReader, T> read, params object[] values)
    {
        if (!prepared.TryGetValue(sql, out SqliteCommand? command)) prepared[sql] = command = new(sql, connection);
        command.Parameters.Clear();
        for (int i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"?{i + 1}", values[i]);
        try
        {
            using SqliteDataReader reader = command.ExecuteReader();
            List<T> rows = [];
            while (reader.Read()) rows.Add(read(reader));
            while (reader.NextResult()) reader.Read();
            return rows;
        }
        catch (SqliteException e)
        {
            throw Translated(e);
        }
    }

    static Exception Translated(SqliteException e)
    {
        const int Denied = 3, Busy = 5, NoMemory = 7, ReadOnly = 8, Disk = 10, Full = 13, CannotOpen = 14;
        return e.SqliteErrorCode is Denied or Busy or NoMemory or ReadOnly or Disk or Full or CannotOpen
            ? new IOException(e.Message, e) : new InvalidDataException(e.Message, e);
    }
}
