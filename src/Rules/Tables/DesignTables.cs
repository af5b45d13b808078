namespace Ravok.Rules;

/// <summary>
/// The design tables of one game or server: each is read when it is first asked for and kept until <see cref="Unload"/>. Once loaded,
/// any number of threads may read.
/// </summary>
public sealed class DesignTables
{
    object?[] sets = new object?[TableKinds.All.Count];

    /// <summary>Turns a table's name into its JSON text; with several handlers the last one's text counts. Nothing loads without one.</summary>
    public Func<string, string>? Source { get; set; }

    /// <summary>Told of a table that read as no rows.</summary>
    public Action<string>? Unreadable { get; set; }

    /// <summary>Told of repeated ids and empty tables.</summary>
    public Action<string>? Faulty { get; set; }

    public DataSet<T> Of<T>() where T : TableDataBase
    {
        int place = Place<T>.Number;
        if (place < sets.Length && sets[place] is DataSet<T> set) return set;
        return Source is null ? Place<T>.Nothing : Keep(TableKind<T>.Read(Source(typeof(T).Name)));
    }

    public T? Get<T>(int id) where T : TableDataBase => Of<T>().GetDataByID(id);

    /// <summary>For ids that the tables themselves promise: fails with the table's name when the row is missing.</summary>
    public T Need<T>(int id) where T : TableDataBase =>
        Of<T>().GetDataByID(id) ?? throw new KeyNotFoundException($"{typeof(T).Name} has no row {id}");

    public IReadOnlyList<T> All<T>() where T : TableDataBase => Of<T>().GetAllData();

    /// <summary>The value of a design constant.</summary>
    public int Constant(Config.Define constant) => Need<ConstValueTableData>((int)constant).value;

    /// <summary>Loads every design table that isn't loaded yet. The source is asked on this thread; all cores read what it says.</summary>
    public void LoadAll()
    {
        List<Task<Action>> reading = [];
        foreach (TableKind kind in TableKinds.All)
            if (kind.Prepare(this) is { } read) reading.Add(Task.Run(read));
        foreach (Task<Action> table in reading) table.GetAwaiter().GetResult()();
    }

    public void Unload() => Array.Clear(sets);

    internal bool Has<T>() where T : TableDataBase => Place<T>.Number < sets.Length && sets[Place<T>.Number] is not null;

    internal DataSet<T> Keep<T>(List<T>? rows) where T : TableDataBase
    {
        if (rows is null or { Count: 0 }) Unreadable?.Invoke($"反序列化{typeof(T).Name}.json文件不成功");

        var set = new DataSet<T>(Faulty);
        int place = Place<T>.Number;
        // Filled first: a battle on another thread may ask for it at any moment.
        set.SetData(rows);
        if (place >= sets.Length) Array.Resize(ref sets, place + 1);
        Volatile.Write(ref sets[place], set);
        return set;
    }

    static class Place
    {
        static int next = -1;

        public static int Next() => Interlocked.Increment(ref next);
    }

    /// <summary>Gives each row type a place in the array, so that a lookup costs no search for its table.</summary>
    static class Place<T> where T : TableDataBase
    {
        public static readonly int Number = Place.Next();
        public static readonly DataSet<T> Nothing = new();
    }
}
