/*
 * Exposes the server's list of bundles as it came; the position in ContentList identifies a bundle
 * in the panel, the order and the purchase count.
 */
namespace Ravok.Game;

/// <summary>A list of bundles for diamonds.</summary>
public sealed class DiamondPurchaseMultipleActivityData(Data.BackstageCustomExchangeListActivityData serverData)
    : BackOfficeActivityData(serverData.OnlyId, serverData.Base)
{
    public IReadOnlyList<Data.ExchangeActivityItem> ContentList { get; } = serverData.List;

    public override CustomizeActivityType ActivityType => CustomizeActivityType.DiamondPurchaseMultiple;
}
