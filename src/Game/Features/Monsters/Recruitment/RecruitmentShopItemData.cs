namespace Ravok.Game;

/// <summary>One good of the points shop, and how often it was bought.</summary>
public sealed class RecruitmentShopItemData(RecruitPointsShopTableData row)
{
    public const int Unlimited = -1;

    public readonly RecruitPointsShopTableData data = row;
    public readonly Article item = row.item!;
    public int buyCount;
}
