/*
 * Keeps the server's message itself, so the count that the model raises is the one that the panel
 * reads.
 */
namespace Ravok.Game;

/// <summary>A bundle for money.</summary>
public sealed class RechargePackageActivityData(Data.BackstageCustomRechargeActivityData serverData)
    : BackOfficeActivityData(serverData.OnlyId, serverData.Base)
{
    public Data.BackstageCustomRechargeActivityData ActivityData { get; } = serverData;

    public override CustomizeActivityType ActivityType => CustomizeActivityType.RechargePackage;
}
