using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>Objects that are sold, thrown away or at the end of their life.</summary>
sealed class Removals : IFeature
{
    public void Register(CommandTable on)
    {
        on.Report(DeleteObject, (Player player, Network.DeleteObjectEvent delete) =>
        {
            foreach (Data.CoordinateData deleted in delete.ObjectList) player.Board.Take(deleted);
        });
        on.Report(DieOutObject, (Player player, Network.DieOutObjectEvent death) => player.Board.Take(death.Object));
        on.Report(SaleObject, (Player player, Network.SaleObjectEvent sale) =>
        {
            player.Board.Take(sale.SaleObject);
            MapObjectTableData sold = player.World.Tables.Need<MapObjectTableData>((int)sale.SaleObject.Id);
            // The game has cut the price at its ceiling already; the gold here may differ for a moment, while an answer is on its way.
            player.Change(Data.Variable.Money, sale.Price is { } credited
                ? (int)Math.Min(credited.Count, sold.salePrice)
                : Prices.Sale(sold.salePrice, player.Gold, (int)player.Material.Money.Limit));
        });
    }
}
