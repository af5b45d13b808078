/*
 * Shows the thanks on top of the report window after ReportUICtrl calls Init. The close button
 * takes away only this panel, once its animation has completed, while the ok button hides the
 * whole report window.
 */
namespace Ravok.Game;

/// <summary>The thanks for a report.</summary>
public sealed class ReportTipCtrl : BindableComponent
{
    ReportTipView chatReportTipSubView = null!;

    public void Init(Data.PlayerData player)
    {
        Object.Active = true;
        chatReportTipSubView.frame.Appear();
    }

    protected override void OnCreated()
    {
        ReportTipView view = chatReportTipSubView = Get<ReportTipView>()!;
        view.closeButton.Clicked += () => view.frame.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(() => Object.Active = false);
        view.okButton.Clicked += UIMgr.HideUI<ReportUICtrl>;
    }
}

/// <summary>Its widgets.</summary>
[Authored]
public sealed class ReportTipView : BindableComponent
{
    public Transform frame = null!;
    public Button closeButton = null!, okButton = null!;
}
