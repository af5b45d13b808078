namespace Ravok.Content;

/// <summary>
/// Checks the design tables against each other: what columns refer to is read from their attributes, everything else stands in the rules.
/// </summary>
public sealed partial class TableCheck
{
    readonly string folder;
    readonly TableFiles files;
    readonly List<Finding> findings;

    TableCheck(string folder)
    {
        this.folder = folder;
        files = new TableFiles(folder);
        findings = files.Findings;
        Objects = new MapObjectIndex(All<MapObjectTableData>());
    }

    DesignTables Tables => files.Tables;

    MapObjectIndex Objects { get; }

    /// <summary>Everything wrong with the tables and texts of a content folder.</summary>
    public static IReadOnlyList<Finding> Run(string folder)
    {
        var check = new TableCheck(folder);
        check.Columns();
        check.BoardRules();
        check.MapRules();
        check.OutputRules();
        check.MonsterRules();
        check.DefenceRules();
        check.GrowthRules();
        check.PlayerRules();
        check.TaskRules();
        check.TutorialRules();
        check.ShopRules();
        check.ActivityRules();
        check.SocialRules();
        check.TextRules();
        return check.findings;
    }

    IReadOnlyList<T> All<T>() where T : TableDataBase => Tables.All<T>();

    bool Has<T>(int id) where T : TableDataBase => Tables.Get<T>(id) is not null;

    int Constant(Config.Define define) => Tables.Get<ConstValueTableData>((int)define)?.value ?? 0;

    void Fault(TableDataBase row, string column, string text) =>
        findings.Add(new Finding(files.FileOf(row), files.LineOf(row), $"row {row.id}, {column}: {text}"));

    /// <summary>Speaks of the table as a whole; that it has no rows was said already.</summary>
    void Fault<T>(string text) where T : TableDataBase
    {
        if (All<T>().Count > 0) findings.Add(new Finding(files.FileOf(typeof(T)), 0, text));
    }

    /// <summary>Reports every row that fails the test.</summary>
    void Each<T>(string column, Func<T, bool> good, string otherwise) where T : TableDataBase
    {
        foreach (T row in All<T>())
            if (!good(row)) Fault(row, column, otherwise);
    }

    /// <summary>Reports ids that the code names and the table lacks.</summary>
    void Fixed<T>(string ids, string reason) where T : TableDataBase
    {
        foreach (int id in Numbers(ids))
            if (!Has<T>(id)) Fault<T>($"row {id} is missing: {reason}");
    }

    /// <summary>Reports rows whose value isn't the one before plus one.</summary>
    void Consecutive<T>(string column, Func<T, int> value, int? first = null, Func<T, bool>? of = null) where T : TableDataBase
    {
        int? expected = first;
        foreach (T row in All<T>())
        {
            if (of?.Invoke(row) == false) continue;
            if (expected is { } next && value(row) != next) Fault(row, column, $"{next} should come here, values run without gaps");
            expected = value(row) + 1;
        }
    }

    /// <summary>Reports rows whose value is below the one before, or equal to it if values must rise.</summary>
    void Rising<T>(string column, Func<T, double> value, bool mayStay = false) where T : TableDataBase
    {
        double? before = null;
        foreach (T row in All<T>())
        {
            if (value(row) < before || !mayStay && value(row) == before) Fault(row, column, mayStay ? "falls" : "has to rise from row to row");
            before = value(row);
        }
    }

    /// <summary>Reports bands that leave a gap, overlap or start late.</summary>
    void Bands<T>(string column, Func<T, Range> band, int from) where T : TableDataBase
    {
        float next = from;
        foreach (T row in All<T>())
        {
            if (band(row).min != next) Fault(row, column, $"should start at {next}, bands neither overlap nor leave gaps");
            if (band(row).max < band(row).min) Fault(row, column, "ends before it starts");
            next = band(row).max + 1;
        }
    }

    /// <summary>Reports types whose rows are torn apart or out of order, in tables whose ids are type * 100 + level.</summary>
    void TypesTogether<T>() where T : TableDataBase
    {
        var done = new HashSet<int>();
        T? before = null;
        foreach (T row in All<T>())
        {
            if (before?.id / 100 != row.id / 100)
            {
                if (!done.Add(row.id / 100)) Fault(row, "id", "the rows of a type stand together");
            }
            else if (row.id <= before?.id)
            {
                Fault(row, "id", "the levels of a type ascend");
            }

            before = row;
        }
    }

    /// <summary>Numbers and from-to pairs, separated by spaces.</summary>
    static IEnumerable<int> Numbers(string ids) =>
        from part in ids.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        let ends = part.Split('-')
        from id in Enumerable.Range(int.Parse(ends[0]), int.Parse(ends[^1]) - int.Parse(ends[0]) + 1)
        select id;
}
