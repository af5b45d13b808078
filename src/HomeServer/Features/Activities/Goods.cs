namespace Ravok.HomeServer;

/// <summary>What the sellers of all activities do alike.</summary>
static class Goods
{
    public static IEnumerable<Config.Item> Items(IEnumerable<Article>? articles) =>
        from article in articles ?? [] select new Config.Item { Id = (uint)article.id, Count = (uint)article.count };

    public static Article CrownPoints(int count) => new((int)Data.Variable.CrownExp, count);

    /// <summary>
    /// Takes the price and grants the goods; null when the player lacks the diamonds. Games never take such a price themselves: it stands in
    /// the reward, below zero.
    /// </summary>
    public static Network.CommonRewardResponse? SellForDiamonds(Player player, IEnumerable<Article> goods, int diamonds)
    {
        const uint diamond = (uint)Data.Variable.Diamond;
        if (player.Material.Diamond < diamonds) return null;
        player.PayDiamonds((uint)diamonds);
        Data.RewardData reward = player.Grant(goods);
        reward.MaterialMap[diamond] = reward.MaterialMap.GetValueOrDefault(diamond) - diamonds;
        return new() { Reward = reward };
    }
}
