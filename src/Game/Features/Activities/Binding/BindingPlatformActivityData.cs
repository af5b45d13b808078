/*
 * Describes the tab for binding an outside account. One bound account on any platform is enough
 * for Bound, and the red dot follows it, so the dot marks the claiming stage, not the invitation
 * to bind.
 */
namespace Ravok.Game;

/// <summary>The gift for binding an outside account.</summary>
public sealed class BindingPlatformActivityData : CustomizeActivityLabelItemData
{
    const int TextTitle = 225000031;

    public BindingPlatformActivityData(Network.TableCustomActivityItem serverData) : base(TextTitle) => Id = (int)serverData.Id;

    public CustomActivityTableData? TableData => TableDataMgr.GetSingleCustomActivityTableData(Id);

    public bool Bound => SettingModel.bondHashSet.Count > 0;

    public override CustomizeActivityType ActivityType => CustomizeActivityType.BindingPlatform;

    public override bool ShowRedDot() => Bound;
}
