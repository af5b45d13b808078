using static Cmd.GameSerCmd;
using static Ravok.HomeServerTests.Words;

namespace Ravok.HomeServerTests;

/// <summary>Somebody who plays against a home server and keeps what it has not acknowledged.</summary>
interface ISoakPlayer
{
    /// <summary>The whole road from the version check to the village.</summary>
    Network.GetLoginDataResponse Login();

    void Report(Enum command, Google.Protobuf.IMessage message);

    /// <summary>Keeps the report like any other, but only so many of its bytes get out before the line breaks.</summary>
    void ReportInPart(Enum command, Google.Protobuf.IMessage message, int bytes);

    /// <summary>Waits until everything reported has its receipt.</summary>
    void Settle();

    /// <summary>The line breaks.</summary>
    void Hang();
}

/// <summary>Play with faults in it, for as long as one likes.</summary>
interface ISoak
{
    /// <summary>What was not as it should be; the run ends with the first.</summary>
    List<string> Differences { get; }

    /// <summary>How much has been played.</summary>
    string Tally { get; }

    /// <summary>Some play, and one fault.</summary>
    void Fault();
}

/// <summary>
/// Plays at random and breaks lines and servers at random. After each login the village has to be as the player last saw it: with
/// everything that was done, whether the server had answered or not.
/// </summary>
sealed class Soak : ISoak
{
    const int Pebble = 110101;
    const int Quarry = 110107;
    const Data.Variable Clay = (Data.Variable)51;
    const uint Errand = 1;

    readonly ISoakPlayer player;
    readonly ScriptedPlayer friend;
    readonly Action breakServer;
    readonly Random chance;
    readonly Dictionary<(int X, int Y), Data.MapObjectData> board = [];
    readonly List<(int X, int Y)> free = [];
    uint lastNumber = 500_000;
    uint clay;
    uint progress;
    (int Own, int Friend) diamonds;

    /// <param name="player">Somebody new.</param>
    /// <param name="friend">Somebody else, to whom he hands diamonds; the server needs <see cref="Handovers"/>.</param>
    /// <param name="breakServer">Ends the server and returns when another runs.</param>
    /// <param name="seed">The same for the same course.</param>
    public Soak(ISoakPlayer player, ScriptedPlayer friend, Action breakServer, int seed)
    {
        (this.player, this.friend, this.breakServer, chance) = (player, friend, breakServer, new Random(seed));
        Network.GetLoginDataResponse village = player.Login();
        diamonds = (village.Game.Material.Diamond, friend.Login().Game.Material.Diamond);
        player.Report(RefreshDailyTask, new Network.RefreshDailyTaskEvent { TaskItem = { { Errand, new Data.TaskItem() } } });
        // Cells of the first land that are free.
        for (int x = 4; x < 7; x++)
        {
            for (int y = 4; y < 7; y++)
                if (village.On(x, y) is null) free.Add((x, y));
        }
    }

    public List<string> Differences { get; } = [];

    public string Tally => $"{Reports} reports";

    int Reports { get; set; }

    /// <summary>Some play, one fault, one login and a look at the village.</summary>
    public void Fault()
    {
        for (int steps = chance.Next(12); steps > 0; steps--) Play(player.Report);
        switch (chance.Next(6))
        {
            case 0:
                player.Hang();
                break;
            case 1:
                player.Settle();
                player.Hang();
                break;
            case 2:
            case 3:
                Play((command, message) => player.ReportInPart(command, message, chance.Next(60)));
                break;
            case 4:
                breakServer();
                break;
            default:
                // The server ends somewhere among these.
                Task breaking = Task.Run(breakServer);
                while (!breaking.IsCompleted && Reports % 400 != 0) Play(player.Report);
                Play(player.Report);
                breaking.Wait();
                break;
        }

        Compare(player.Login());
    }

    void Play(Action<Enum, Google.Protobuf.IMessage> report)
    {
        Reports++;
        (int X, int Y)[] taken = [.. board.Keys];
        (int X, int Y)[] three = taken.GroupBy(cell => board[cell].Id).FirstOrDefault(same => same.Count() > 2 && same.Key < Quarry)?.Take(3).ToArray() ?? [];
        int kind = chance.Next(13);
        if (kind >= 10) Hand(report);
        else if (free.Count > 1 && kind < 3 || taken.Length == 0) Add(report);
        else if (three.Length == 3 && kind < 5) Merge(report, three);
        else if (kind == 5) Count(report);
        else if (kind == 6) Remove(report, taken[chance.Next(taken.Length)]);
        else if (taken.FirstOrDefault(cell => board[cell].Tap?.Count > 0) is { X: > 0 } quarry && kind < 9) Tap(report, quarry);
        else Drag(report, taken[chance.Next(taken.Length)]);
    }

    void Add(Action<Enum, Google.Protobuf.IMessage> report)
    {
        Network.ObjectInfo added = New(chance.Next(4) == 0 ? Quarry : Pebble + chance.Next(3), TakeFree());
        if (added.Object.Id == Quarry) added.Object.Tap = new Data.TapData { Count = 3 };
        Put(added);
        report(DebugAddObject, new Network.DebugAddObjectEvent { ObjectList = { added } });
    }

    void Merge(Action<Enum, Google.Protobuf.IMessage> report, (int X, int Y)[] cells)
    {
        int id = (int)board[cells[0]].Id;
        Network.MergeObjectEvent merge = new() { RemoveList = { cells.Select(cell => At(cell.X, cell.Y, id)) }, Reward = { Of(Clay, 2) } };
        foreach ((int X, int Y) cell in cells) Clear(cell);
        free.Remove(cells[2]);
        merge.AddObject.Add(New(id + 1, cells[2]));
        Put(merge.AddObject[0]);
        clay += 2;
        report(MergeObject, merge);
    }

    void Tap(Action<Enum, Google.Protobuf.IMessage> report, (int X, int Y) cell)
    {
        Data.MapObjectData quarry = board[cell];
        quarry.Tap.Count--;
        quarry.Stock ??= new Data.MapData();
        quarry.Stock.Data[Pebble] = quarry.Stock.Data.GetValueOrDefault((uint)Pebble) + 1;
        clay++;
        report(TapObject, new Network.TapObjectEvent
        {
            Coordinate = At(cell.X, cell.Y, Quarry),
            StockOutput = new Data.MapData { Data = { { Pebble, 1 } } },
            Reward = { Of(Clay, 1) },
        });
    }

    void Drag(Action<Enum, Google.Protobuf.IMessage> report, (int X, int Y) from)
    {
        Data.MapObjectData moved = board[from];
        (int X, int Y) to = free.Count > 0 && chance.Next(2) == 0 ? free[chance.Next(free.Count)] : board.Keys.ElementAt(chance.Next(board.Count));
        if (to == from) return;
        Network.MoveObjectEvent moves = new() { MoveList = { Move((int)moved.Id, from.X, from.Y, to.X, to.Y) } };
        if (board.TryGetValue(to, out Data.MapObjectData? other))
        {
            moves.MoveList.Add(Move((int)other.Id, to.X, to.Y, from.X, from.Y));
            board[from] = other;
        }
        else
        {
            Clear(from);
            free.Remove(to);
        }

        board[to] = moved;
        report(MoveObject, moves);
    }

    void Remove(Action<Enum, Google.Protobuf.IMessage> report, (int X, int Y) cell)
    {
        report(DeleteObject, new Network.DeleteObjectEvent { ObjectList = { At(cell.X, cell.Y, (int)board[cell].Id) } });
        Clear(cell);
    }

    void Count(Action<Enum, Google.Protobuf.IMessage> report)
    {
        progress++;
        report(UpdateDailyTask, new Network.UpdateTaskEvent { Id = Errand, AddCount = 1 });
    }

    void Hand(Action<Enum, Google.Protobuf.IMessage> report)
    {
        int amount = chance.Next(10, 16);
        if (amount != Handovers.Unlucky) diamonds = (diamonds.Own - amount, diamonds.Friend + amount);
        report(Handovers.Command.Hand, Handovers.To(friend.UserId, (uint)amount));
    }

    void Compare(Network.GetLoginDataResponse village)
    {
        (int, int) both = (village.Game.Material.Diamond, friend.Login().Game.Material.Diamond);
        if (both != diamonds) Differences.Add($"Diamonds of both: the player counts {diamonds}, the server {both}");
        foreach ((int X, int Y) cell in free.Concat(board.Keys))
        {
            Data.MapObjectData? seen = board.GetValueOrDefault(cell), kept = village.On(cell.X, cell.Y);
            if (Tell(seen) != Tell(kept)) Differences.Add($"{cell}: the player saw {Tell(seen)}, the server has {Tell(kept)}");
        }

        uint held = village.Game.Material.Warehouse.GetValueOrDefault((uint)Clay);
        if (held != clay) Differences.Add($"Clay: the player saw {clay}, the server has {held}");
        uint counted = village.Game.Task.DailyTask.TaskItem[Errand].Progress;
        if (counted != progress) Differences.Add($"Task: the player saw {progress}, the server has {counted}");

        static string Tell(Data.MapObjectData? entity) =>
            entity is null
                ? "nothing"
                : $"{entity.Id}/{entity.OnlyId} with {entity.Stock?.Data.Values.Sum(count => count) ?? 0} and {entity.Tap?.Count ?? 0} taps";
    }

    Network.ObjectInfo New(int id, (int X, int Y) cell)
    {
        Network.ObjectInfo thing = Thing(id, cell.X, cell.Y);
        thing.Object.OnlyId = ++lastNumber;
        return thing;
    }

    void Put(Network.ObjectInfo thing) => board[((int)thing.Coordinate.Coordinate.X, (int)thing.Coordinate.Coordinate.Y)] = thing.Object.Clone();

    (int X, int Y) TakeFree()
    {
        (int X, int Y) cell = free[chance.Next(free.Count)];
        free.Remove(cell);
        return cell;
    }

    void Clear((int X, int Y) cell)
    {
        board.Remove(cell);
        free.Add(cell);
    }
}
