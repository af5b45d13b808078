namespace Ravok.Game;

/// <summary>The tab of the daily, weekly and monthly packs.</summary>
public sealed class LimitedGiftPackageActiveData() : CustomizeActivityLabelItemData(TextTitle)
{
    const int TextTitle = 220000002;

    public override CustomizeActivityType ActivityType => CustomizeActivityType.LimitedPackage;
}
