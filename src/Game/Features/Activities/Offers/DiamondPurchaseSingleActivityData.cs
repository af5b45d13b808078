/*
 * Holds the single offer whose BuyCount the model raises; a missing item is replaced by a new one,
 * so Content is never null.
 */
namespace Ravok.Game;

/// <summary>One bundle for diamonds.</summary>
public sealed class DiamondPurchaseSingleActivityData(Data.BackstageCustomExchangeActivityData serverData)
    : BackOfficeActivityData(serverData.OnlyId, serverData.Base)
{
    public Data.ExchangeActivityItem Content { get; } = serverData.Item ?? new();

    public override CustomizeActivityType ActivityType => CustomizeActivityType.DiamondPurchaseSingle;
}
