using System.Text.Json;

namespace Ravok.Rules.Tests;

/// <summary>
/// Playbacks that must end as they always have, in every kind of build. Each has its last hash for an id. They bring the rows they were fought
/// with, so only a change of the rules can break them: and that breaks the players' replays too.
/// </summary>
static class StoredBattles
{
    public static IEnumerable<string> Faults()
    {
        using JsonDocument rows = JsonDocument.Parse(File.ReadAllText(Path.Combine(BattleContent.Folder, "stored-tables.json")));
        OffstageBattle stage = new(new DesignTables { Source = name => rows.RootElement.GetProperty(name).GetRawText() });
        foreach (string line in File.ReadLines(Path.Combine(BattleContent.Folder, "stored-battles.jsonl")))
        {
            Data.BattlePlayback playback = Data.BattlePlayback.Parser.ParseJson(line);
            string hash = $"{stage.Replay(playback).Hash:x16}";
            if (hash != playback.Id) yield return $"The stored battle {playback.Id} now ends with {hash}";
        }
    }
}
