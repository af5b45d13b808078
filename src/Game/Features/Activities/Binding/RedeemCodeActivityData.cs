/*
 * Describes the gift code tab, which needs only a fixed title and type.
 */
namespace Ravok.Game;

/// <summary>The tab for gift codes.</summary>
public sealed class RedeemCodeActivityData() : CustomizeActivityLabelItemData(TextTitle)
{
    const int TextTitle = 210000068;

    public override CustomizeActivityType ActivityType => CustomizeActivityType.ExchangeCode;
}
