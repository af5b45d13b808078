namespace Ravok.Game;

/// <summary>The exchange market.</summary>
public sealed class CommodityExchangeModel : IModel
{
    /// <summary>The board repairs the post at once; it is paid for when the server agrees.</summary>
    public static void RepairCommodityExchangeRuins(MapObject commdoityRuins, List<Article> costList)
    {
        Network.RepairMarketEvent repair = new() { List = { ComUtil.ConverMapObjectToObjectInfo(commdoityRuins) } };
        foreach (Article cost in costList) repair.Cost.Add(ComUtil.ConvertArticleToMaterial(cost));
        MapMgr.RepairCommodityExchangeRuins(commdoityRuins);
        GameNetMgr.Send((int)Cmd.GameSerCmd.RepairMarket, repair, reply =>
        {
            if (!reply.successful) return;
            foreach (Article cost in costList) ComUtil.ModifySupplies((Data.Variable)cost.id, -cost.count, false);
        });
    }
}

/// <summary>The market's orders; opened with the trading post.</summary>
public sealed partial class CommodityExchangeUICtrl : UIBase;

/// <summary>What the ruined trading post needs; opened with it.</summary>
public sealed partial class CommodityExchangeRepairUICtrl : UIBase;
