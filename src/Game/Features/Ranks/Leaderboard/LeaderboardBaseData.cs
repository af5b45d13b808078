using System.Globalization;

namespace Ravok.Game;

public enum LeaderboardEnum
{
    Self = 0,
    Alliance = 1,
}

/// <summary>A leaderboard's order, and how far each row has moved since the player last looked.</summary>
public abstract class LeaderboardBaseData<T> where T : class
{
    public List<string> lastList = [], currentList = [], rankChangeList = [];

    /// <summary>Places upwards, by row.</summary>
    public readonly Dictionary<T, int> sortDic = new(ReferenceEqualityComparer.Instance);

    /// <summary>For a board that the player has never seen.</summary>
    public List<string> InitBaseData(List<string> currentList, List<T> dataList) => InitBaseData([.. this.currentList], currentList, dataList, []);

    /// <summary>While the order stays the same, so do its arrows. A new row comes from just below the end.</summary>
    public virtual List<string> InitBaseData(List<string> lastList, List<string> currentList, List<T> dataList, List<string> rankChangeList)
    {
        (this.lastList, this.currentList) = (lastList, currentList);
        bool unchanged = rankChangeList.Count == currentList.Count && currentList.SequenceEqual(lastList);
        sortDic.Clear();
        for (int i = 0; i < currentList.Count; i++)
            sortDic[dataList[i]] = unchanged && int.TryParse(rankChangeList[i], CultureInfo.InvariantCulture, out int kept) ? kept
                : (lastList.IndexOf(currentList[i]) is >= 0 and var before ? before : currentList.Count) - i;
        return this.rankChangeList = [.. dataList.Select(row => sortDic[row].ToString(CultureInfo.InvariantCulture))];
    }

    public int? ChangeOf(T row) => sortDic.TryGetValue(row, out int places) ? places : null;
}

/// <summary>The guilds, in the server's order.</summary>
public sealed class GuildLeaderboardData : LeaderboardBaseData<Network.GuildRankItem>
{
    public List<Network.GuildRankItem> rankingGuildList = [];

    public override List<string> InitBaseData(List<string> lastList, List<string> currentList,
        List<Network.GuildRankItem> dataList, List<string> rankChangeList) =>
        base.InitBaseData(lastList, currentList, rankingGuildList = dataList, rankChangeList);
}
