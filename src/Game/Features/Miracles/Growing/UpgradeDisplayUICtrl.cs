/*
 * Explains growth in one of two variants, picked by the object type behind the table id it is
 * opened with. OnShow sets title, text and animated figure for both cases, so a reopened window
 * keeps nothing of the other variant.
 */
namespace Ravok.Game;

/// <summary>Shows what feeding makes of a ruined home or a miracle; opened with its table id.</summary>
public sealed class UpgradeDisplayUICtrl : MiracleDialog
{
    const int TextHomeTitle = 228000021, TextHome = 228000022, TextMiracleTitle = 228000012, TextMiracle = 228000013;

    [Authored] public Transform panel = null!;
    [Authored] public PuppetGraphic highMiracle = null!, ruinsHome = null!;
    [Authored] public Label titleText = null!, describeText = null!;
    [Authored] public Button okButton = null!;

    protected override Transform Frame => panel;

    public override void OnCreate() => okButton.Clicked += CloseAtOnce;

    public override void OnShow(object? param1)
    {
        Appear();
        // TypeOf answers 0 for an id without a table row instead of failing.
        bool isHome = MiracleLooks.TypeOf((int)param1!) == MapObjectGameData.RuinsMarvel;
        titleText.SetText(isHome ? TextHomeTitle : TextMiracleTitle);
        describeText.SetText(isHome ? TextHome : TextMiracle);
        (ruinsHome.Object.Active, highMiracle.Object.Active) = (isHome, !isHome);
        (isHome ? ruinsHome : highMiracle).Puppet.Play(0, "idle", true);
    }
}
