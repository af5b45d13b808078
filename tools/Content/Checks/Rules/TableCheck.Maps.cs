/*
 * Checks the two board files against the tables that divide them into blocks. MapRules has Layout
 * read and test each board by itself, then compares the two through WayRules and looks at the home
 * board once more. Layout passes over the cells once, filling sets that show doubles and overlaps,
 * and judges edges and gaps after that. Problems go to findings through MapFault, and a null from
 * Layout means that the file couldn't be read.
 */
using System.Text.Json;

namespace Ravok.Content;

public sealed partial class TableCheck
{
    /// <summary>The boards: every cell once, everything on it known and with room to stand.</summary>
    void MapRules()
    {
        MapRawData? home = Layout<MapUnlockTableData>("Base_Camp", row => row.area, endsWithBlocks: true);
        MapRawData? defence = Layout<DefensiveUnlockTableData>("Defensive_Camp", row => row.area, endsWithBlocks: false);
        // The failed read is already reported, and all that follows needs the home board. The
        // defence board has had its own checks by now.
        if (home is null) return;
        if (defence is not null) WayRules(home, defence);

        // The code takes the first nest of the board without a test.
        if (!home.dataList.Any(cell => cell is { forest: 0, clound: 0, lockId: 0 } && Tables.Get<MapObjectTableData>(cell.entity)?.objectType == MonsterNest))
            MapFault("Base_Camp", "no monster nest stands open from the start");

        // Holds the cells the file lists, not those its width and height promise, so a block over
        // a gap in the list is reported as well.
        HashSet<(int, int)> cells = [.. home.dataList.Select(cell => (cell.x, cell.y))];
        foreach (MapUnlockTableData block in All<MapUnlockTableData>())
            for (int i = 0; i + 1 < block.area.Length; i += 2)
                if (!cells.Contains((block.area[i], block.area[i + 1]))) Fault(block, "area", $"({block.area[i]}, {block.area[i + 1]}) lies off the board");
    }

    /// <summary>
    /// An odd last number doesn't throw: Chunk leaves it alone in its pair and it serves as both x
    /// and y, so 3, 4, 7 gives (3, 4) and (7, 7).
    /// </summary>
    static IEnumerable<(int X, int Y)> CellsOf(IReadOnlyList<int> area) => area.Chunk(2).Select(cell => (cell[0], cell[^1]));

    /// <param name="area">The cells of a row of the table that divides this board.</param>
    /// <param name="endsWithBlocks">Around the base lies open grass, where attackers land.</param>
    MapRawData? Layout<TBlock>(string name, Func<TBlock, IReadOnlyList<int>> area, bool endsWithBlocks) where TBlock : TableDataBase
    {
        MapRawData map;
        try
        {
            map = MapRawData.Read(File.ReadAllText(Path.Combine(folder, "maps", name + ".json")));
        }
        catch (Exception e) when (e is IOException or JsonException)
        {
            MapFault(name, e.Message);
            return null;
        }

        if (map.height > 100) MapFault(name, "is higher than 100 cells: objects would share their numbers");
        // The first block of the table is open from the start, so its cells carry lockId 0 in the
        // file instead of its id.
        int open = All<TBlock>().FirstOrDefault()?.id ?? 0;
        Dictionary<(int, int), int> blocks = [];
        // If two blocks claim a cell, TryAdd keeps the earlier one.
        foreach (TBlock block in All<TBlock>())
            foreach ((int, int) cell in CellsOf(area(block))) blocks.TryAdd(cell, block.id);
        var listed = new HashSet<(int, int)>();
        var numbers = new HashSet<(int, int)>();
        var standing = new Dictionary<(int, int), int>();
        foreach (MapGridRawData cell in map.dataList)
        {
            string place = $"({cell.x}, {cell.y})";
            if (cell.x < 0 || cell.x >= map.width || cell.y < 0 || cell.y >= map.height) MapFault(name, $"{place} lies off the board");
            if (!listed.Add((cell.x, cell.y))) MapFault(name, $"{place} is listed twice");
            foreach (int id in (int[])[cell.land, cell.entity, cell.forest, cell.clound])
                if (id != 0 && !Has<MapObjectTableData>(id)) MapFault(name, $"{place} holds {id}, which is no map object");
            int block = blocks.GetValueOrDefault((cell.x, cell.y));
            // An unknown block is tested first so that it gets one message, not two. With 100 as
            // the first block, a cell of 100 must say 0, a cell of 101 must say 101, and a cell of
            // no block 0.
            if (cell.lockId != 0 && !Has<TBlock>(cell.lockId))
                MapFault(name, $"{place} belongs to block {cell.lockId}, which is not in {typeof(TBlock).Name}");
            else if (cell.lockId != (block == open ? 0 : block))
                MapFault(name, $"{place} belongs to block {cell.lockId}, and in {typeof(TBlock).Name} to {block}");
            if (block == 0 && cell.land != 0 && endsWithBlocks) MapFault(name, $"{place} is land outside every block of {typeof(TBlock).Name}");
            if (!cell.HasEntity) continue;

            if (block == 0) MapFault(name, $"{place}: {cell.entity} stands outside every block of {typeof(TBlock).Name}");
            if (!numbers.Add((cell.entity, cell.od))) MapFault(name, $"{place}: another {cell.entity} has number {cell.od} too");
            // Objects that are detached from the grid, or have no area of two numbers, take up no
            // cells.
            if (Tables.Get<MapObjectTableData>(cell.entity) is not { detachGrid: false, area: [var width, var height] }) continue;
            // An object spreads from its cell towards higher x and y: 2 by 2 at (3, 4) ends at (4,
            // 5). That is why the edge test below looks at the upper limits alone.
            for (int x = cell.x; x < cell.x + width; x++)
                for (int y = cell.y; y < cell.y + height; y++)
                    if (!standing.TryAdd((x, y), cell.entity)) MapFault(name, $"({x}, {y}): {cell.entity} stands on {standing[(x, y)]}");
        }

        foreach ((int x, int y) in standing.Keys)
            if (x >= map.width || y >= map.height) MapFault(name, $"{standing[(x, y)]} reaches over the edge at ({x}, {y})");
        // A set counts a doubled cell once, so a double can't hide a missing cell.
        if (listed.Count != map.width * map.height) MapFault(name, $"lists {listed.Count} of {map.width * map.height} cells");
        return map;
    }

    void MapFault(string map, string text) => findings.Add(new Finding(Path.Combine(folder, "maps", map + ".json"), 0, text));
}
