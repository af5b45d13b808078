using System.Globalization;
using static Cmd.PVPCmd;

namespace Ravok.HomeServer;

/// <summary>Each player's latest attacks and defences, and their replays.</summary>
sealed class BattleRecords : IFeature
{
    /// <summary>Of each kind, so that a busy attacker doesn't lose the raids that he has yet to avenge.</summary>
    const int Most = 30;

    static readonly KeptMany<Data.BattleRecord> attacks = new("attack-records"), defences = new("defence-records");

    /// <summary>Of the tables: a battle comes out the same only under the same.</summary>
    public static string Version(World world) => world.Tables.Need<VersionTableData>(1).version.ToString(CultureInfo.InvariantCulture);

    public static Data.BattleRecord Of(World world, FoughtBattle battle, long finishedAt) => new()
    {
        Id = battle.Playback.Id,
        Attacker = battle.Playback.Attacker.Clone(),
        Defender = battle.Match.Defender.Clone(),
        FinishTimestamp = finishedAt,
        // A list shows one face for each card; the rest is in the playback.
        Process =
        {
            from item in battle.Playback.Process.Where(item => item is { Event: < Data.PVPEventType.AttackerQuit, Process: not null })
                .DistinctBy(item => item.Time)
            select new Data.PVPItem { Time = item.Time, Event = item.Event, Process = new() { Id = item.Process.Id } },
        },
        Result = battle.Result.Stars > 0 ? Data.AttackResultType.Win : Data.AttackResultType.Fail,
        Stars = (uint)battle.Result.Stars,
        DestructionRate = battle.Result.Score.destructRate,
        UpdateTrophy = (battle.Result.Stars > 0 ? battle.Match.WinTrophy : battle.Match.LoseTrophy)?.Clone() ?? new(),
        // A revenge settles the matter.
        Revenge = battle.Type == BattleType.Revenge,
        Version = Version(world),
        Cheat = battle.IsForged,
        Plunder = Plunder.Taken(world, battle),
    };

    public static void Add(Player player, Data.BattleRecord record)
    {
        // Nobody would ever read them.
        if (player.IsSeeded) return;
        Shelf<Data.BattleRecord> shelf = (record.Attacker.UserId == player.Id ? attacks : defences).Of(player);
        shelf.Put(long.Parse(record.Id, CultureInfo.InvariantCulture), record.Clone());
        shelf.KeepNewest(Most);
    }

    public static Data.BattleRecord? Find(Player player, string id) =>
        long.TryParse(id, CultureInfo.InvariantCulture, out long key) ? defences.Of(player).Find(key) ?? attacks.Of(player).Find(key) : null;

    public void Register(CommandTable on)
    {
        on.Look(ExhibitFightHistory, (Player player, Network.ExhibitFightHistoryEvent known) => new Network.ExhibitFightHistoryResponse
        {
            Histories = { Since(player, attacks, known.AttackLatestTimestamp), Since(player, defences, known.DefenseLatestTimestamp) },
        });
        on.Ask(GetFightHistory, (Player player, Network.GetFightHistoryEvent asked) => Find(player, asked.HistoryId) is null ? null : Replay(player, asked));
        on.Ask<Network.GetFightHistoryEvent>(DebugGetFightHistory, Replay);
    }

    static Network.GetFightHistoryResponse Replay(Player player, Network.GetFightHistoryEvent asked)
    {
        Players players = player.World.Players;
        return Playbacks.Find(player.World, asked.HistoryId) is not { } fought ? new()
            : new() { History = new(fought) { Attacker = players.Renamed(fought.Attacker), Defender = players.Renamed(fought.Defender) } };
    }

    /// <summary>Two battles may end in one second; a game drops what it has already.</summary>
    static IEnumerable<Data.BattleRecord> Since(Player player, KeptMany<Data.BattleRecord> records, long second) =>
        from entry in records.Of(player).All
        where entry.Value.FinishTimestamp >= second
        let players = player.World.Players
        select new Data.BattleRecord(entry.Value) { Attacker = players.Renamed(entry.Value.Attacker), Defender = players.Renamed(entry.Value.Defender) };
}
