namespace Ravok.Game;

/// <summary>The second activity window, which holds the paid sign-in.</summary>
public sealed class CustomizeActivityExtraUICtrl : ActivityWindow
{
    protected override List<CustomizeActivityLabelItemData> Tabs => CustomizeActivityModel.CurrentLabelItemDataListExtra;

    protected override void OnCloseButtonClick() => UIMgr.HideUI<CustomizeActivityExtraUICtrl>();
}
