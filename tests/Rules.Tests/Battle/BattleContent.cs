/*
 * Loads the real tables and map once, on first use, and shares them among the tests that ask for
 * them.
 */
using System.Runtime.CompilerServices;

namespace Ravok.Rules.Tests;

/// <summary>The game's own tables and defence board, read from the working copy.</summary>
static class BattleContent
{
    /// <summary>
    /// Must stay above Tables and Layout: static initializers run in textual order, and both build
    /// their paths from it.
    /// </summary>
    public static string Folder { get; } = Here();

    public static DesignTables Tables { get; } = LoadTables();

    public static MapRawData Layout { get; } = MapRawData.Read(File.ReadAllText(Content("maps", "Defensive_Camp")));

    static DesignTables LoadTables()
    {
        DesignTables tables = new() { Source = name => File.ReadAllText(Content("tables", name)) };
        tables.LoadAll();
        return tables;
    }

    static string Content(string kind, string name) => Path.Combine(Folder, "..", "..", "..", "content", kind, name + ".json");

    /// <summary>
    /// The compiler fills in this source file's path, so the sources must still lie there when the
    /// tests run.
    /// </summary>
    static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
