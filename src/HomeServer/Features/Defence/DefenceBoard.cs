namespace Ravok.HomeServer;

/// <summary>
/// A player's defence base: what stands on the opened cells, and what each building holds. Rings of wall are the game's own doing and are
/// not kept.
/// </summary>
public sealed class DefenceBoard(Player player)
{
    public const int WallType = 4501, SentryTower = 430101;
    const uint Column = 1000;

    IDictionary<uint, Data.Grid> Cells => player.Defence.GridData.GridMap;

    IDictionary<uint, Data.Building> Buildings => (player.Defence.BuildingData ??= new()).BuildingMap;

    /// <summary>Everything that stands, by the number of its lowest cell.</summary>
    public List<(uint Cell, Data.Grid Thing)> Things =>
        [.. Cells.Where(cell => cell.Value.Id > 0).OrderBy(cell => cell.Key).Select(cell => (cell.Key, cell.Value))];

    public static uint Number(Config.Coordinate cell) => cell.X * Column + cell.Y;

    public static uint Number(int x, int y) => (uint)(x * Column + y);

    public static Config.Coordinate Coordinate(uint cell) => new() { X = cell / Column, Y = cell % Column };

    /// <summary>What has its lowest cell there.</summary>
    public Data.Grid? At(uint cell) => Cells.TryGetValue(cell, out Data.Grid? thing) && thing.Id > 0 ? thing : null;

    /// <summary>The cell of the building with that number.</summary>
    public uint? Find(uint onlyId) =>
        Cells.Where(cell => cell.Value is { Id: > 0 } thing && thing.OnlyId == onlyId).Select(cell => (uint?)cell.Key).FirstOrDefault();

    /// <summary>Charges, clock and guard of what stands on the cell, to look at or to change.</summary>
    public Data.Building StateAt(uint cell)
    {
        Data.Grid thing = At(cell) ?? throw new InvalidDataException($"Nothing stands on cell {cell} of the base");
        if (!Buildings.TryGetValue(thing.OnlyId, out Data.Building? state)) Buildings[thing.OnlyId] = state = new Data.Building();
        (state.BuildingId, state.GridIndex) = (thing.Id, cell);
        return state;
    }

    /// <summary>Sets something down, or replaces it by another level of itself, which keeps what it holds. A single wall in its way is lost.</summary>
    public Data.Building Put(uint cell, uint id, uint onlyId)
    {
        int[] area = player.World.Tables.Need<MapObjectTableData>((int)id).area;
        for (uint x = 0; x < area[0]; x++)
            for (uint y = 0; y < area[1]; y++)
                if (At(cell + x * Column + y) is { } wall && wall.Id / 100 == WallType && wall.OnlyId != onlyId) Remove(cell + x * Column + y);

        Cells[cell] = new Data.Grid { Id = id, OnlyId = onlyId };
        if (player.World.Tables.Get<HouseTableData>((int)id) is { } camp)
        {
            int gold = player.Gold;
            player.Material.Money.Limit = (uint)camp.goldLimit;
            player.Gold = gold;
        }

        return StateAt(cell);
    }

    /// <summary>Frees the cell; what stood there keeps its state until it is put down again.</summary>
    public Data.Grid? Lift(uint cell)
    {
        if (At(cell) is not { } thing) return null;
        // An empty entry, or the game would show what the layout has there.
        Cells[cell] = new Data.Grid();
        return thing;
    }

    public void Remove(uint cell)
    {
        if (Lift(cell) is { } thing) Buildings.Remove(thing.OnlyId);
    }

    /// <summary>Opens an area, and answers with the ids of what the layout has hidden there.</summary>
    public List<uint> Open(DefensiveUnlockTableData area)
    {
        HashSet<uint> cells = [.. area.area.Chunk(2).Select(point => Number(point[0], point[1]))];
        List<uint> found = [];
        foreach (MapGridRawData cell in player.World.DefenceBase.dataList)
        {
            uint number = Number(cell.x, cell.y);
            if (cell.entity <= 0 || !cells.Contains(number) || Cells.ContainsKey(number)) continue;
            Put(number, (uint)cell.entity, (uint)cell.od);
            found.Add((uint)cell.entity);
        }

        player.Defence.GridData.UnlockFoggyId = (uint)area.id;
        return found;
    }

    /// <summary>
    /// A copy with an entry for every opened cell. Where there is none, a battle sees forest, and the game what its layout has there today.
    /// </summary>
    public Data.DefensiveData WithOpenCells()
    {
        Data.DefensiveData copy = player.Defence.Clone();
        foreach (DefensiveUnlockTableData area in player.World.Tables.All<DefensiveUnlockTableData>().Where(area => area.id <= copy.GridData.UnlockFoggyId))
            foreach (int[] cell in area.area.Chunk(2))
                copy.GridData.GridMap.TryAdd(Number(cell[0], cell[1]), new Data.Grid());
        return copy;
    }

    /// <summary>A creature that is gone, or goes elsewhere, guards no tower.</summary>
    public void Dismiss(uint monsterOnlyId)
    {
        foreach (Data.Building tower in Buildings.Values)
            if (tower.SentryMonster?.OnlyId == monsterOnlyId) tower.SentryMonster = null;
    }
}
