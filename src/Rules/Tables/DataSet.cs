using System.Diagnostics.CodeAnalysis;

namespace Ravok.Rules;

/// <summary>The rows of one table, in file order and by id.</summary>
public sealed class DataSet<T>(Action<string>? report = null) where T : TableDataBase
{
    readonly Dictionary<int, T> byId = [];
    IReadOnlyList<T> rows = [];

    /// <summary>Takes the rows over. The first of several rows with one id answers for it; nothing changes without rows.</summary>
    public void SetData(List<T>? source)
    {
        if (source is null or { Count: 0 })
        {
            report?.Invoke($"数据集{typeof(T).Name}在赋值时，源数据为空");
            return;
        }

        rows = Array.AsReadOnly(source.ToArray());
        byId.Clear();
        byId.EnsureCapacity(rows.Count);
        foreach (T row in rows)
            if (!byId.TryAdd(row.id, row)) report?.Invoke($"表{typeof(T).Name}中存在重复的id:{row.id}");
    }

    /// <summary>Every row in file order, repeated ids included. The list never changes: a reload makes a new one.</summary>
    public IReadOnlyList<T> GetAllData() => rows;

    public T? GetDataByID(int id) => byId.GetValueOrDefault(id);

    public bool TryGetDataByID(int id, [NotNullWhen(true)] out T? row) => byId.TryGetValue(id, out row);
}
