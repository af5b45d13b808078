using System.Diagnostics;
using System.Runtime.CompilerServices;
using Ravok.Rules;

namespace Ravok.Bench;

/// <summary>All design tables and texts in one go, as each launch reads them.</summary>
static class TableLoading
{
    public static (string What, string Value, string Budget) Measure()
    {
        Dictionary<string, string> texts = [];
        foreach (string folder in (string[])["tables", "texts"])
            foreach (string file in Directory.EnumerateFiles(Path.Combine(Content(), folder), "*.json"))
                texts[Path.GetFileNameWithoutExtension(file)] = File.ReadAllText(file);

        for (int i = 0; i < 20; i++) Load();
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < 20; i++) Load();
        return ("all tables and texts, warm", $"{Stopwatch.GetElapsedTime(start).TotalMilliseconds / 20:0.0} ms", "300 ms");

        void Load()
        {
            var tables = new DesignTables { Source = name => texts[name] };
            tables.LoadAll();
            tables.Of<TextTableData>();
        }
    }

    static string Content([CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, "..", "content");
}
