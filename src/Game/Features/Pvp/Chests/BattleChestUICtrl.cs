/*
 * Plays the panel's appearance when shown and, on the close button, closes it over the time that
 * BattleChestRewardSelectUI.CloseSeconds sets.
 */
namespace Ravok.Game;

/// <summary>Tells what battle chests are.</summary>
public sealed class BattleChestUICtrl : UIBase
{
    [Authored] public Transform panel = null!;
    [Authored] public Button closeButton = null!;

    public override void OnCreate() => closeButton.Clicked += () => this.Close(panel, BattleChestRewardSelectUI.CloseSeconds);

    public override void OnShow() => panel.Appear();
}
