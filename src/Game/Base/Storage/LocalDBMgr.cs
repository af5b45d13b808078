using System.Reflection;
using LiteDB;

namespace Ravok.Game;

/// <summary>
/// One document database per user, for what must survive a restart and is too large or too structured for <see cref="PlayerProfile"/>.
/// A kill in the middle of a write leaves the file as it was; on a full disk the rows wait in memory.
/// </summary>
public static class LocalDBMgr
{
    const string FileName = "local.db", JournalName = "local.next";

    static readonly string[] keyTables = ["IntTable", "LongTable", "FloatTable", "BoolTable", "StringTable"];
    static readonly BsonMapper mapper = CreateMapper();
    static readonly List<string> tables = [];
    static string? userFolder;
    static LocalDBFile? database;
    static LocalDBJournal? journal;

    /// <summary>Rows on their way to the disk, one after the other.</summary>
    static Task writing = Task.CompletedTask;

    /// <summary>How many of them there are; only the last of a burst writes the file.</summary>
    static int waiting;

    static LocalDBMgr() => StaticState.OnReset(() =>
    {
        Close();
        userFolder = null;
        tables.Clear();
    });

    public static bool IsOpen => database != null;

    static string Folder => Path.Combine(Platform.DataFolder, "DB");

    /// <summary>Prepares the database of one user; <see cref="RegisterTable{T}"/> its records, then <see cref="Enable"/> it.</summary>
    public static void InitializeDB(string fileName)
    {
        Close();
        userFolder = Path.Combine(Folder, fileName);
        Directory.CreateDirectory(userFolder);
        tables.Clear();
        tables.AddRange(keyTables);
    }

    public static void RegisterTable<T>() where T : LocalDBBase => tables.Add(typeof(T).Name);

    /// <summary>Opens the database; from now on every operation works on it.</summary>
    public static void Enable()
    {
        if (userFolder == null) throw new InvalidOperationException("No user's database has been prepared.");
        string path = Path.Combine(userFolder, FileName);
        try
        {
            database = new(path, mapper);
        }
        catch (Exception e) when (e is EndOfStreamException or not (IOException or UnauthorizedAccessException))
        {
            // A damaged file fails in any way it likes. It must not lock the player out: the server has the game, this is a cache.
            Debug.LogError($"本地数据库损坏,重新创建：{e.Message}");
            File.Move(path, path + ".broken", overwrite: true);
            database = new(path, mapper);
        }

        journal = new(Path.Combine(userFolder, JournalName));
        var unwritten = journal.Read();
        foreach ((string table, BsonValue key, BsonDocument row) in unwritten) database.Database.GetCollection(table).Upsert(key, row);
        if (unwritten.Count > 0) Save();
        else journal.Clear();
        Debug.Log("本地数据库初始化完成");
    }

    /// <summary>Closes the open database and deletes the user's folder.</summary>
    public static void DeleteDB(string fileName)
    {
        Close();
        string folder = Path.Combine(Folder, fileName);
        if (!Directory.Exists(folder)) return;
        Directory.Delete(folder, recursive: true);
        Debug.Log($"删除本地数据库：{fileName}");
    }

    public static int GetInt(string key, int defaultVal) => Read(keyTables[0], key) is { } v ? v.AsInt32 : defaultVal;

    public static void SetInt(string key, int val) => Write(keyTables[0], key, val);

    public static void DeleteInt(string key) => Delete(keyTables[0], key);

    public static long GetLong(string key, long defaultVal) => Read(keyTables[1], key) is { } v ? v.AsInt64 : defaultVal;

    public static void SetLong(string key, long val) => Write(keyTables[1], key, val);

    public static void DeleteLong(string key) => Delete(keyTables[1], key);

    public static float GetFloat(string key, float defaultVal) => Read(keyTables[2], key) is { } v ? (float)v.AsDouble : defaultVal;

    public static void SetFloat(string key, float val) => Write(keyTables[2], key, (double)val);

    public static void DeleteFloat(string key) => Delete(keyTables[2], key);

    public static bool GetBool(string key, bool defaultVal) => Read(keyTables[3], key) is { } v ? v.AsBoolean : defaultVal;

    public static void SetBool(string key, bool val) => Write(keyTables[3], key, val);

    public static void DeleteBool(string key) => Delete(keyTables[3], key);

    public static string GetString(string key, string defaultVal) => Read(keyTables[4], key) is { } v ? v.AsString : defaultVal;

    /// <summary>Does nothing while no database is open.</summary>
    public static void SetString(string key, string val)
    {
        if (IsOpen) Write(keyTables[4], key, val);
    }

    public static void DeleteString(string key) => Delete(keyTables[4], key);

    public static T? GetData<T>(int key) where T : LocalDBBase, new() => Table(typeof(T).Name).FindById(key) is { } row ? Load<T>(row) : null;

    /// <summary>Inserts the record or replaces the one with its id.</summary>
    public static void SetData<T>(T? customData) where T : LocalDBBase
    {
        if (customData == null) return;
        customData.SaveUnsuppoertedTypesField();
        Store(typeof(T).Name, customData.id, mapper.ToDocument(customData));
    }

    /// <summary>
    /// The same without waiting for the disk, which takes longer than a frame may. Until it is written everything else that asks the
    /// database waits, so nobody can tell the difference, and the journal keeps it from a kill.
    /// </summary>
    public static void SetDataSoon<T>(T customData) where T : LocalDBBase
    {
        customData.SaveUnsuppoertedTypesField();
        (int id, BsonDocument row) = (customData.id, mapper.ToDocument(customData));
        Check(typeof(T).Name);
        lock (journal!)
        {
            journal.Add(typeof(T).Name, id, row);
            Soon<T>(table => table.Upsert(id, row));
        }
    }

    public static void DeleteData<T>(int key) where T : LocalDBBase => Change(typeof(T).Name, table => table.Delete(key));

    /// <inheritdoc cref="SetDataSoon{T}"/>
    public static void DeleteDataSoon<T>(int key) where T : LocalDBBase => Soon<T>(table => table.Delete(key));

    /// <summary>Waits for everything that is still on its way to the disk.</summary>
    public static void Flush() => writing.Wait();

    /// <summary>All records, in no particular order.</summary>
    public static List<T> GetDataTable<T>() where T : LocalDBBase, new() => [.. Table(typeof(T).Name).FindAll().Select(Load<T>)];

    /// <summary>Does nothing while no database is open.</summary>
    public static void DeleteDataTable<T>() where T : LocalDBBase
    {
        if (IsOpen) Change(typeof(T).Name, table => table.DeleteAll());
    }

    public static bool HaveRecordInTable(string tableName, int key) => Table(tableName).Count("_id = @0", key) > 0;

    static void Soon<T>(Action<ILiteCollection<BsonDocument>> write)
    {
        Check(typeof(T).Name);
        LocalDBFile target = database!;
        Interlocked.Increment(ref waiting);
        writing = writing.ContinueWith(_ =>
        {
            Guard.Run(() => write(target.Database.GetCollection(typeof(T).Name)));
            if (Interlocked.Decrement(ref waiting) == 0) Guard.Run(Save);
        }, TaskScheduler.Default);
    }

    static void Change(string name, Action<ILiteCollection<BsonDocument>> write)
    {
        write(Table(name));
        Save();
    }

    static void Save()
    {
        database!.Save();
        lock (journal!)
        {
            if (waiting == 0 && !database.IsBehind) journal.Clear();
        }
    }

    static void Close()
    {
        Flush();
        if (database is { IsBehind: true }) Save();
        database?.Dispose();
        journal?.Dispose();
        (database, journal) = (null, null);
    }

    static ILiteCollection<BsonDocument> Table(string name)
    {
        Check(name);
        Flush();
        return database!.Database.GetCollection(name);
    }

    static void Check(string table)
    {
        if (database == null) throw new InvalidOperationException("The local database is not open.");
        if (!tables.Contains(table)) throw new InvalidOperationException($"No table {table} is registered in the local database.");
    }

    static BsonValue? Read(string table, string key) => Table(table).FindById(key)?["value"];

    static void Write(string table, string key, BsonValue value) => Store(table, key, new BsonDocument { ["value"] = value });

    static void Store(string name, BsonValue key, BsonDocument row) => Change(name, table => table.Upsert(key, row));

    static void Delete(string name, string key) => Change(name, table => table.Delete(key));

    static T Load<T>(BsonDocument row) where T : LocalDBBase, new()
    {
        T record = mapper.Deserialize<T>(row);
        record.LoadUnsuppoertedTypesField();
        return record;
    }

    static BsonMapper CreateMapper()
    {
        BsonMapper m = new() { IncludeFields = true, TrimWhitespace = false, EmptyStringToNull = false };
        m.ResolveMember = (_, member, mapping) =>
        {
            Type type = member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;
            if (!CanStore(type)) mapping.FieldName = null;
        };
        return m;
    }

    /// <summary>What the save and load hooks of the records take care of.</summary>
    static bool CanStore(Type type) =>
        !type.IsAssignableTo(typeof(Delegate)) && !type.IsAssignableTo(typeof(Google.Protobuf.IMessage)) &&
        !type.IsAssignableTo(typeof(EngineObject)) && type.Namespace != typeof(Vector3).Namespace && type != typeof(object);
}
