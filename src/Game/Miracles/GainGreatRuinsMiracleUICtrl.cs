namespace Ravok.Game;

/// <summary>Shows the first great ruin of its kind; opened with its table id.</summary>
public sealed partial class GainGreatRuinsMiracleUICtrl : UIBase
{
    [Authored] public Button closeButton = null!;

    int newId;

    public override void OnCreate() => closeButton.Clicked += () =>
    {
        UIMgr.HideUI(this);
        MapMgr.MoveCameraToGreatRuins(newId);
    };

    public override void OnShow(object? param) => newId = param as int? ?? 0;
}
