/*
 * Reads both bundles into memory before the clock starts, so the figure covers loading from text
 * but neither disk nor unpacking. It is the mean of 20 loads.
 */
using System.Diagnostics;
using System.IO.Compression;
using Ravok.Rules;

namespace Ravok.Bench;

/// <summary>All design tables and texts in one go, as each launch reads them.</summary>
static class TableLoading
{
    public static (string What, string Value, string Budget) Measure()
    {
        Dictionary<string, string> texts = [];
        foreach (string bundle in (string[])["tables", "texts"])
        {
            using ZipArchive archive = ZipFile.OpenRead(Path.Combine(AppContext.BaseDirectory, "content", bundle + ".zip"));
            // The key is the bare name, without folder or extension, by which Source looks texts
            // up.
            foreach (ZipArchiveEntry entry in archive.Entries) texts[Path.GetFileNameWithoutExtension(entry.Name)] = new StreamReader(entry.Open()).ReadToEnd();
        }

        // Untimed, so that compiling at run time falls mostly outside the measurement.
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
}
