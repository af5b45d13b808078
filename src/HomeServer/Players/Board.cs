using Google.Protobuf;

namespace Ravok.HomeServer;

/// <summary>
/// The cells of the village that have been opened, with the objects whose corner stands on them. Cells under forest are as the layout
/// has them and are not kept.
/// </summary>
public sealed class Board(Player player) : IPart
{
    /// <summary>Cells are saved as parts of their own, from this number on.</summary>
    const int FirstPart = 1000;

    /// <summary>Columns are this far apart in a cell's number.</summary>
    const int Column = 1000;

    readonly Dictionary<int, Data.GridInfo> cells = [];
    readonly HashSet<int> touched = [];

    public IReadOnlyDictionary<int, Data.GridInfo> Cells => cells;

    /// <summary>The object whose corner stands on the cell, to look at or to change.</summary>
    public Data.MapObjectData? At(Config.Coordinate? cell)
    {
        if (cell is null || !cells.TryGetValue(Number(cell), out Data.GridInfo? info) || info.Entity is not { Id: > 0 } entity) return null;
        touched.Add(Number(cell));
        return entity;
    }

    /// <summary>The named object, to change. Should another one stand there, the game's word counts and the named one takes its place.</summary>
    public Data.MapObjectData Need(Data.CoordinateData where)
    {
        if (At(where.Coordinate) is { } entity && (where.Id == 0 || entity.Id == where.Id)) return entity;
        player.World.Log($"Player {player.Id} has no {where.Id} at {where.Coordinate}; it is added.");
        Data.MapObjectData added = player.NewObject((int)where.Id, where.Coordinate);
        Put(where.Coordinate, added);
        return added;
    }

    /// <summary>Places an object, or opens the cell when there is none.</summary>
    public void Put(Config.Coordinate cell, Data.MapObjectData? entity)
    {
        int number = Number(cell);
        if (cells.TryGetValue(number, out Data.GridInfo? info))
        {
            if (entity is not null && info.Entity is { Id: > 0 } old) player.World.Log($"Player {player.Id} puts {entity.Id} over {old.Id} at {cell}.");
            info.Entity = entity;
        }
        else cells[number] = new Data.GridInfo { Coordinate = cell.Clone(), Entity = entity };
        touched.Add(number);
    }

    /// <summary>Takes the named object off the board; null when it isn't there.</summary>
    public Data.MapObjectData? Take(Data.CoordinateData? where)
    {
        if (At(where?.Coordinate) is not { } entity || where!.Id != 0 && entity.Id != where.Id)
        {
            player.World.Log($"Player {player.Id} has no {where?.Id} at {where?.Coordinate} to take away.");
            return null;
        }

        cells[Number(where.Coordinate)].Entity = null;
        return entity;
    }

    /// <summary>Moves of one moment: objects may change places, so all are lifted before any is set down.</summary>
    public void Move(IReadOnlyList<Network.MoveObject> moves)
    {
        List<(Config.Coordinate To, Data.MapObjectData Entity)> lifted = [];
        foreach (Network.MoveObject move in moves)
        {
            Data.MapObjectData entity = Need(move.Before);
            Take(move.Before);
            lifted.Add((move.After.Coordinate, entity));
        }

        foreach ((Config.Coordinate to, Data.MapObjectData entity) in lifted) Put(to, entity);
    }

    void IPart.Collect(List<KeyValuePair<int, byte[]>> changes)
    {
        foreach (int number in touched) changes.Add(new(FirstPart + number, cells[number].ToByteArray()));
        touched.Clear();
    }

    void IPart.Load(IReadOnlyDictionary<int, byte[]> saved)
    {
        touched.Clear();
        cells.Clear();
        foreach ((int part, byte[] bytes) in saved)
            if (part >= FirstPart) cells[part - FirstPart] = Wire.Messages.Parse<Data.GridInfo>(bytes);
    }

    int Number(Config.Coordinate cell)
    {
        MapRawData layout = player.World.Village;
        if (cell.X >= layout.width || cell.Y >= layout.height) throw new ArgumentOutOfRangeException(nameof(cell), $"The board has no cell {cell}");
        return (int)(cell.X * Column + cell.Y);
    }
}
