/*
 * Turns the server's creature pack and its table row into a tab, with the price and rewards as
 * articles.
 */
namespace Ravok.Game;

/// <summary>Creatures on offer until the player has been online for a certain time.</summary>
public sealed class MonsterPackageActivityData : CustomizeActivityLabelItemData
{
    const int TextTitle = 225000015;

    public MonsterPackageActivityData(Data.MonsterArmyActivityData serverData, CustomActivityTableData row) : base(TextTitle)
    {
        Id = (int)serverData.Id;
        TableData = row;
        Spend = ComUtil.ConvertMaterialToArticle(serverData.Spend ?? new());
        BuyCount = (int)serverData.BuyCount;
        RewardList = ActivityUtil.Articles(serverData.Reward);
        // Duration is a limit on total online time, so the time already spent is taken off: with
        // 3600 allowed, 600 spent and the clock at 1000000, the pack ends at 1003000, in seconds.
        EndTimestamp = (long)serverData.Duration + TimerMgr.TimestampSecond - PlayerModel.GameData.CumulativeOnlineTime;
    }

    public CustomActivityTableData TableData { get; }

    public Article Spend { get; }

    public List<Article> RewardList { get; }

    public int BuyCount { get; set; }

    public override CustomizeActivityType ActivityType => CustomizeActivityType.MonsterPackage;
}
