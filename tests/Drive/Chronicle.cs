using System.Text.Json;
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.Drive;

/// <summary>Something that a window asks for, and the hours for which it may go on asking.</summary>
/// <param name="SavesFor">The currency that he lays by for it, if any.</param>
sealed record Wish(string What, int Hours, Data.Variable? SavesFor = null);

/// <summary>One visit: where it left the player, and what he had for the first time, did, and could not do.</summary>
sealed record VisitRecord(DateTime Began, int Minutes, int Level, int Block, int Power, int Trophies, List<string> News, Dictionary<string, Flow> Purse,
    Dictionary<string, int> Deeds, List<Wish> Wishes)
{
    public const string Victory = "win a battle", Defeat = "lose a battle", Held = "throw back a raid", Overrun = "suffer a raid";

    public override string ToString() =>
        $"visit {Began:MM-dd HH:mm}, {Minutes} min: level {Level}, block {Block}, power {Power}, trophies {Trophies}, {News.Count} new, "
        + string.Join(", ", Purse.Select(currency => $"{currency.Key} {currency.Value.Left} (+{currency.Value.Earned} -{currency.Value.Spent})"));
}

/// <summary>All visits of an account. It lies in the data folder, since each visit is another process.</summary>
static class Chronicle
{
    static string Book => Path.Combine(Platform.DataFolder, "visits.jsonl");

    /// <summary>What stands on the open land of the base, whichever board is in view.</summary>
    public static IEnumerable<MapObjectGameData> Buildings =>
        GameMgr.defensiveSceneLoader.OrNull()?.entityDict.Values.SelectMany(ofOneId => ofOneId.Values).Where(thing => thing.IsPurified && thing.IsUnLocked)
            .Select(thing => thing.Data) ?? [];

    public static List<VisitRecord> Read() => File.Exists(Book) ? [.. File.ReadLines(Book).Select(line => JsonSerializer.Deserialize<VisitRecord>(line)!)] : [];

    public static void Add(DateTime began, Purse purse, IReadOnlyDictionary<string, int> deeds, List<Wish> wishes)
    {
        PlayerGameData player = PlayerModel.GameData;
        List<string> news = [.. Milestones().Except(Read().SelectMany(visit => visit.News))];
        VisitRecord visit = new(began.ToLocalTime(), (int)Math.Round((Clock.UtcNow - began).TotalMinutes), player.Level, MergeSceneModel.ForestProgress,
            MyMonsterModel.monsterPower, player.PvpScore, news, purse.Flows, new(deeds), wishes);
        File.AppendAllLines(Book, [JsonSerializer.Serialize(visit)]);
    }

    /// <summary>What a player calls new when he first has it: a level, land, a rank, an entry of the handbook, a building or its next level.</summary>
    static IEnumerable<string> Milestones()
    {
        yield return $"level {PlayerModel.GameData.Level}";
        yield return $"block {MergeSceneModel.ForestProgress}";
        yield return $"area {DefensiveSceneModel.defensiveForestProgressList.DefaultIfEmpty().Max()} of the base";
        foreach (RankTableData rank in TableDataMgr.GetAllRankTableData().Where(rank => rank.needTrophy!.min <= PlayerModel.GameData.PvpScore))
            yield return $"rank {rank.id}";
        IEnumerable<int> buildings = Buildings.Where(building => building is { IsRuins: false, IsWall: false }).Select(building => building.Id);
        foreach (int id in TableDataMgr.GetAllMapObjectTableData().Select(row => row.id).Where(MuseumModel.IsUnlocked).Union(buildings))
            yield return $"{TableDataMgr.GetSingleMapObjectTableData(id)!.standbyName} {id}";
    }
}
