namespace Ravok.HomeServer;

/// <summary>The base's shop for traps and towers. The game has set the thing down already; a trap comes with one charge.</summary>
sealed class TrapShop : IFeature
{
    public void Register(CommandTable on) => on.Ask(Cmd.DefensiveCmd.ShopPurchase, (Player player, Network.ShopPurchaseEvent purchase) =>
    {
        player.Pay(purchase.Spend);
        player.PayDiamonds(purchase.Diamond);
        // A large thing may be named once for each of its cells; the first is its lowest.
        foreach (Data.DefensiveCoordinateData placed in purchase.PurchaseData.DistinctBy(cell => cell.OnlyId))
        {
            Data.Building state = player.Base.Put(DefenceBoard.Number(placed.Data.Coordinate), placed.Data.Id, placed.OnlyId);
            if (player.World.Tables.Get<TrapTableData>((int)placed.Data.Id) is not null) state.Count = 1;
            player.Discover(placed.Data.Id);
        }

        Player.Stack((player.Defence.Shop ??= new()).PurchaseData, purchase.Id, 1);
        return null;
    });
}
