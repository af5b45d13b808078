namespace Ravok.Game;

/// <summary>One reward of a chapter, as it is stored.</summary>
public sealed class ChapterSettlementRewardItem(int id, int count, bool isTask)
{
    public bool isTask = isTask;
    public int id = id, count = count;
}
