using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>The bag of materials, and purchases that go straight into it.</summary>
sealed class Bags : IFeature
{
    public void Register(CommandTable on)
    {
        on.Ask(UpgradeWarehouse, (Player player, Network.UpgradeWarehouseEvent upgrade) =>
        {
            List<Article>? price = player.World.Tables.Get<BackpackTableData>((int)player.Material.WarehouseLevel)?.consumables;
            player.Insist(price is { Count: > 0 }, "enlarge his bag");
            player.Charge(price, upgrade.Cost.Select(part => new Data.Material { Variable = (Data.Variable)part.Key, Count = part.Value }));
            player.Material.WarehouseLevel++;
            return null;
        });
        on.Ask(SaleWarehouse, (Player player, Network.SaleWarehouseEvent sale) =>
        {
            long worth = sale.Sale.Sum(sold => sold.Count * player.World.Tables.Need<VariableTableData>((int)sold.Variable).goldPrice);
            player.Insist(sale.Get is [{ Variable: Data.Variable.Money } gold] && gold.Count <= worth, "ask this much for his goods");
            player.Charge(null, sale.Sale);
            player.Gain(sale.Get, capped: true);
            return null;
        });
        on.Ask(BuyLotteryTicket, (Player player, Network.BuyLotteryTicketEvent purchase) =>
        {
            int price = player.World.Tables.Constant(Config.Define.Lottery1703);
            player.Insist(purchase.Add is { Variable: Data.Variable.LotteryTicket } tickets && tickets.Count <= int.MaxValue / price, "buy this as a ticket");
            player.Charge([new((int)Data.Variable.Diamond, (int)purchase.Add.Count * price)], [purchase.Spend]);
            player.Gain(purchase.Add);
            return null;
        });
        on.Look(GetMaterial, player => new Network.GetMaterialResponse { Material = player.Material });
    }
}
