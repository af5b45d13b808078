using System.Text;
using Google.Protobuf;

namespace Ravok.Game;

/// <summary>The forms in which the editor writes a map, and the writing itself.</summary>
public static class MapFiles
{
    const int FirstDefenceBlock = 100;
    const string Unfinished = ".saving";

    /// <summary>What the game reads: a cell a line and without its zeros, so that a change can be read in a diff.</summary>
    public static byte[] Layout(MapRawData map)
    {
        IEnumerable<string> cells = map.dataList.Select(cell => Record(", ", ": ", [("x", cell.x), ("y", cell.y), .. Set(cell)]));
        IEnumerable<string> sentries = (map.stList ?? []).Select(tower => Record(", ", ": ", ("x", tower.x), ("y", tower.y), ("monsterId", tower.monsterId)));
        return Encoding.UTF8.GetBytes(
            $"{{\"width\": {map.width}, \"height\": {map.height}, \"dataList\": [\n{string.Join(",\n", cells)}\n], \"decList\": [], "
            + $"\"stList\": [{string.Join(", ", sentries)}], \"entranceList\": [], \"defensiveList\": {(map.defensiveList is null ? "null" : "[]")}}}\n");

        static IEnumerable<(string, int)> Set(MapGridRawData cell) => new (string Name, int Value)[]
        {
            ("land", cell.land), ("entity", cell.entity), ("od", cell.od), ("forest", cell.forest), ("lockId", cell.lockId), ("clound", cell.clound),
        }.Where(member => member.Value != 0);
    }

    /// <summary>Every cell with all its members, for tools that read line by line.</summary>
    public static byte[] CellLines(MapRawData map) => Encoding.UTF8.GetBytes(string.Concat(map.dataList.Select(cell => Record(
        ",", ":", ("x", cell.x), ("y", cell.y), ("land", cell.land), ("entity", cell.entity), ("forest", cell.forest), ("clound", cell.clound),
        ("od", cell.od), ("lockId", cell.lockId)) + Environment.NewLine)));

    /// <summary>A new player's village, for a server that does not read layouts.</summary>
    public static byte[] CampData(MapRawData map)
    {
        Data.CampData camp = new() { MapSize = SizeOf(map), GridData = new() };
        foreach (MapGridRawData cell in map.dataList)
            camp.GridData.Grid[KeyOf(cell)] = new()
            {
                Coordinate = ComUtil.ConvertPointToCoordinate(new(cell.x, cell.y)),
                Entity = new() { Id = (uint)cell.entity, OnlyId = (uint)cell.od },
            };
        return camp.ToByteArray();
    }

    /// <summary>The same for the base and for chapters.</summary>
    public static byte[] FightData(MapRawData map)
    {
        Data.DefensiveData defence = new() { GridData = new() { Size = SizeOf(map), UnlockFoggyId = FirstDefenceBlock } };
        foreach (MapGridRawData cell in map.dataList)
            defence.GridData.GridMap[KeyOf(cell)] = cell.HasEntity ? new() { Id = (uint)cell.entity, OnlyId = (uint)cell.od } : new();
        return defence.ToByteArray();
    }

    /// <summary>No file takes its place before all of them are on the disk: whatever ends the program, none is ever half written.</summary>
    public static void Replace(params (string Path, byte[] Bytes)[] files)
    {
        foreach ((string path, byte[] bytes) in files)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            using FileStream file = File.Create(path + Unfinished);
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }

        foreach ((string path, _) in files) File.Move(path + Unfinished, path, overwrite: true);
        foreach ((string path, _) in files) Log.Info("创建文件 = " + path);
    }

    static string Record(string comma, string colon, params (string Name, int Value)[] members) =>
        $"{{{string.Join(comma, members.Select(member => $"\"{member.Name}\"{colon}{member.Value}"))}}}";

    static Data.MapSize SizeOf(MapRawData map) => new() { Width = (uint)map.width, Height = (uint)map.height };

    static uint KeyOf(MapGridRawData cell) => (uint)(cell.x * 1000 + cell.y);
}
