/*
 * Binds the shared tab window to the model's main list and closes it through its outline.
 */
namespace Ravok.Game;

/// <summary>The activity center.</summary>
public sealed class CustomizeActivityUICtrl : ActivityWindow
{
    protected override List<CustomizeActivityLabelItemData> Tabs => CustomizeActivityModel.CurrentLabelItemDataList;

    protected override void OnCloseButtonClick() => this.Close(outline);
}
