using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Ravok.Game;

/// <summary>
/// One database per user, for what must survive a restart and is too large or too structured for <see cref="PlayerProfile"/>. Reading never meets
/// the disk. A kill loses nothing that was written; on a full disk the rows wait in memory.
/// </summary>
public static class LocalDBMgr
{
    const string FileName = "local.db";

    static readonly string[] keyTables = ["IntTable", "LongTable", "FloatTable", "BoolTable", "StringTable"];
    static readonly JsonSerializerOptions json = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { LeaveOutWhatCannotBeStored } },
    };

    static readonly List<string> tables = [];
    static string? userFolder;
    static LocalDBFile? database;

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
            database = new(path);
        }
        catch (Exception e) when (e is not (IOException or UnauthorizedAccessException))
        {
            // A damaged file fails in any way it likes. It must not lock the player out: the server has the game, this is a cache.
            var former = FormerLocalDB.Read(path);
            if (former is null) Debug.LogError($"本地数据库损坏,重新创建：{e.Message}");
            File.Move(path, path + ".broken", overwrite: true);
            // The log of the old file would be taken for one of the new.
            File.Delete(path + "-wal");
            database = new(path);
            foreach ((string place, string id, string row) in former ?? []) database.Write(place, id, row);
        }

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

    public static int GetInt(string key, int defaultVal) => Read(keyTables[0], key, defaultVal);

    public static void SetInt(string key, int val) => Write(keyTables[0], key, val);

    public static void DeleteInt(string key) => Delete(keyTables[0], key);

    public static long GetLong(string key, long defaultVal) => Read(keyTables[1], key, defaultVal);

    public static void SetLong(string key, long val) => Write(keyTables[1], key, val);

    public static void DeleteLong(string key) => Delete(keyTables[1], key);

    public static float GetFloat(string key, float defaultVal) => Read(keyTables[2], key, defaultVal);

    public static void SetFloat(string key, float val) => Write(keyTables[2], key, val);

    public static void DeleteFloat(string key) => Delete(keyTables[2], key);

    public static bool GetBool(string key, bool defaultVal) => Read(keyTables[3], key, defaultVal);

    public static void SetBool(string key, bool val) => Write(keyTables[3], key, val);

    public static void DeleteBool(string key) => Delete(keyTables[3], key);

    public static string GetString(string key, string defaultVal) => Read(keyTables[4], key, defaultVal);

    /// <summary>Does nothing while no database is open.</summary>
    public static void SetString(string key, string val)
    {
        if (IsOpen) Write(keyTables[4], key, val);
    }

    public static void DeleteString(string key) => Delete(keyTables[4], key);

    public static T? GetData<T>(int key) where T : LocalDBBase => Find(typeof(T).Name, IdOf(key)) is { } row ? Load<T>(key, row) : null;

    /// <summary>Inserts the record or replaces the one with its id.</summary>
    public static void SetData<T>(T? customData) where T : LocalDBBase
    {
        if (customData == null) return;
        customData.SaveUnsuppoertedTypesField();
        Write(typeof(T).Name, IdOf(customData.id), customData);
    }

    public static void DeleteData<T>(int key) where T : LocalDBBase => Delete(typeof(T).Name, IdOf(key));

    /// <summary>All records, in no particular order.</summary>
    public static List<T> GetDataTable<T>() where T : LocalDBBase =>
        Opened(typeof(T).Name).FindAll(typeof(T).Name).ConvertAll(row => Load<T>(int.Parse(row.Id, CultureInfo.InvariantCulture), row.Json));

    /// <summary>Does nothing while no database is open.</summary>
    public static void DeleteDataTable<T>() where T : LocalDBBase
    {
        if (!IsOpen) return;
        foreach ((string id, _) in Opened(typeof(T).Name).FindAll(typeof(T).Name)) Delete(typeof(T).Name, id);
    }

    public static bool HaveRecordInTable(string tableName, int key) => Find(tableName, IdOf(key)) != null;

    static void Close()
    {
        database?.Dispose();
        database = null;
    }

    static LocalDBFile Opened(string table)
    {
        if (database == null) throw new InvalidOperationException("The local database is not open.");
        return tables.Contains(table) ? database : throw new InvalidOperationException($"No table {table} is registered in the local database.");
    }

    static string IdOf(int key) => key.ToString(CultureInfo.InvariantCulture);

    static string? Find(string table, string id) => Opened(table).Find(table, id);

    static T Read<T>(string table, string id, T defaultVal) => Find(table, id) is { } row ? JsonSerializer.Deserialize<T>(row, json)! : defaultVal;

    static void Write<T>(string table, string id, T value) => Opened(table).Write(table, id, JsonSerializer.Serialize(value, json));

    static void Delete(string table, string id) => Opened(table).Write(table, id, null);

    static T Load<T>(int id, string row) where T : LocalDBBase
    {
        T record = JsonSerializer.Deserialize<T>(row, json)!;
        record.id = id;
        record.LoadUnsuppoertedTypesField();
        return record;
    }

    /// <summary>The save and load hooks of the records take care of it.</summary>
    static void LeaveOutWhatCannotBeStored(JsonTypeInfo record)
    {
        for (int i = record.Properties.Count - 1; i >= 0; i--)
            if (!CanStore(record.Properties[i].PropertyType)) record.Properties.RemoveAt(i);
    }

    static bool CanStore(Type type) =>
        !type.IsAssignableTo(typeof(Delegate)) && !type.IsAssignableTo(typeof(Google.Protobuf.IMessage)) &&
        !type.IsAssignableTo(typeof(EngineObject)) && type.Namespace != typeof(Vector3).Namespace && type != typeof(object);
}
