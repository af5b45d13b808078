using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>The bag of materials, and purchases that go straight into it.</summary>
sealed class Bags : IFeature
{
    public void Register(CommandTable on)
    {
        on.Ask(UpgradeWarehouse, (Player player, Network.UpgradeWarehouseEvent upgrade) =>
        {
            foreach ((uint supply, uint count) in upgrade.Cost) player.Pay(new Data.Material { Variable = (Data.Variable)supply, Count = count });
            player.Material.WarehouseLevel++;
            return null;
        });
        on.Ask(SaleWarehouse, (Player player, Network.SaleWarehouseEvent sale) =>
        {
            player.Pay(sale.Sale);
            player.Gain(sale.Get, capped: true);
            return null;
        });
        on.Ask(BuyLotteryTicket, (Player player, Network.BuyLotteryTicketEvent purchase) =>
        {
            player.Pay(purchase.Spend);
            player.Gain(purchase.Add);
            return null;
        });
        on.Ask(GetMaterial, player => new Network.GetMaterialResponse { Material = player.Material });
    }
}
