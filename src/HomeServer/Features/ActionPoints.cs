/*
 * Carries the game's reports about action points into the player's records: points recovered, the
 * clock restarted, gifts bought and the gift shop renewed.
 */
using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>Action points: their clock and their shop.</summary>
sealed class ActionPoints : IFeature
{
    public void Register(CommandTable on)
    {
        // The count is capped before the cast, which could otherwise overflow. A report without
        // output adds 0 points but still brings its restore time.
        on.Report(RestoreAp, (Player player, Network.RestoreApEvent tick) =>
            player.Recover((int)Math.Min(tick.Output?.Count ?? 0, int.MaxValue), tick.RestoreTime));
        // The level itself came with the experience.
        on.Report(UpgradeLevelRestoreAp, (Player player, Network.UpgradeLevelRestoreApEvent restart) => player.Material.Ap.RestoreTime = restart.RestoreTime);
        on.Report(BuyApGift, (Player player, Network.BuyApGiftEvent purchase) =>
        {
            player.Pay(purchase.Cost);
            player.PayDiamonds(purchase.Diamond);
            player.Gain(purchase.Output);
            uint package = (uint)player.World.Tables.Need<StrengthPurchaseTableData>((int)purchase.Id).packageType;
            // Purchases are listed by package type, and the first of a type creates its list.
            // Buying the same gift again is paid for again but listed once.
            if (!player.Shop.Ap.ApGift.TryGetValue(package, out Data.ApGiftData? bought)) player.Shop.Ap.ApGift[package] = bought = new();
            if (!bought.PurchasedList.Contains(purchase.Id)) bought.PurchasedList.Add(purchase.Id);
        });
        // The whole shop record is replaced, so the lists of purchases start empty again.
        on.Report(RefreshApGift, (Player player, Network.RefreshApGiftEvent _) =>
            player.Shop.Ap = new Data.ApShopData { RefreshTime = player.World.EndOfDay });
    }
}
