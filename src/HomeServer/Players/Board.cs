namespace Ravok.HomeServer;

/// <summary>
/// The cells of the village that have been opened, with the objects whose corner stands on them. Cells under forest are as the layout
/// has them and are not kept.
/// </summary>
public sealed class Board(Player player)
{
    internal const string Name = "board";

    /// <summary>Columns are this far apart in a cell's number.</summary>
    const int Column = 1000;

    static readonly KeptMany<Data.GridInfo> cells = new(Name);

    /// <summary>By their numbers, only to look at.</summary>
    public IReadOnlyDictionary<int, Data.GridInfo> Cells => cells.Of(player).All.ToDictionary(cell => (int)cell.Key, cell => cell.Value);

    public bool Has(uint id) => cells.Of(player).All.Any(cell => cell.Value.Entity?.Id == id);

    /// <summary>Whether anything of that family stands here, whatever its level.</summary>
    public bool HasFamily(uint type) => cells.Of(player).All.Any(cell =>
        cell.Value.Entity is { Id: > 0 } entity && player.World.Tables.Get<MapObjectTableData>((int)entity.Id)?.objectType == type);

    /// <summary>The object whose corner stands on the cell, to look at or to change.</summary>
    public Data.MapObjectData? At(Config.Coordinate? cell) =>
        cell is not null && cells.Of(player).Find(Number(cell)) is { Entity: { Id: > 0 } entity } ? entity : null;

    /// <summary>The named object, to change. Should another one stand there, the game's word counts and the named one takes its place.</summary>
    public Data.MapObjectData Need(Data.CoordinateData where)
    {
        if (At(where.Coordinate) is { } entity && (where.Id == 0 || entity.Id == where.Id)) return entity;
        player.World.Fault($"Player {player.Id} has no {where.Id} at {where.Coordinate}; it is added.");
        Data.MapObjectData added = player.NewObject((int)where.Id, where.Coordinate);
        Put(where.Coordinate, added);
        return added;
    }

    /// <summary>Places an object, or opens the cell when there is none.</summary>
    public void Put(Config.Coordinate cell, Data.MapObjectData? entity)
    {
        int number = Number(cell);
        if (cells.Of(player).Find(number) is { } info)
        {
            if (entity is not null && info.Entity is { Id: > 0 } old) player.World.Fault($"Player {player.Id} puts {entity.Id} over {old.Id} at {cell}.");
            info.Entity = entity;
        }
        else cells.Of(player).Put(number, new Data.GridInfo { Coordinate = cell.Clone(), Entity = entity });
    }

    /// <summary>Takes the named object off the board; null when it isn't there.</summary>
    public Data.MapObjectData? Take(Data.CoordinateData? where)
    {
        if (At(where?.Coordinate) is not { } entity || where!.Id != 0 && entity.Id != where.Id)
        {
            player.World.Fault($"Player {player.Id} has no {where?.Id} at {where?.Coordinate} to take away.");
            return null;
        }

        cells.Of(player).Find(Number(where.Coordinate))!.Entity = null;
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

    int Number(Config.Coordinate cell)
    {
        MapRawData layout = player.World.Village;
        if (cell.X >= layout.width || cell.Y >= layout.height) throw new ArgumentOutOfRangeException(nameof(cell), $"The board has no cell {cell}");
        return (int)(cell.X * Column + cell.Y);
    }
}
