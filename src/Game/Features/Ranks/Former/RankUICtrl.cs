/*
 * Switches between the player and guild lists, of which one is active at a time, and refreshes a
 * list whenever it is chosen.
 */
namespace Ravok.Game;

/// <summary>The earlier leaderboards' window.</summary>
public sealed class RankUICtrl : UIBase
{
    [Authored] public Transform outline = null!;
    [Authored] public Button closeButton = null!;
    [Authored] public Toggle playerToggle = null!, guildToggle = null!;
    [Authored] public RankPanel_Player playerPanel = null!;
    [Authored] public RankPanel_Guild guildPanel = null!;

    public override void OnCreate()
    {
        closeButton.Clicked += () => this.Close(outline);
        playerToggle.Changed += on => Show(on, playerPanel, guildPanel);
        guildToggle.Changed += on => Show(on, guildPanel, playerPanel);
    }

    public override void OnShow()
    {
        outline.Appear();
        playerToggle.IsOn = true;
        // Called outright, so the players are refreshed whether or not setting the toggle raises
        // Changed.
        Show(true, playerPanel, guildPanel);
    }

    static void Show(bool chosen, RankPanel panel, RankPanel other)
    {
        // The toggle that goes off also reports a change, which must not bring its panel back.
        if (!chosen) return;
        (panel.Object.Active, other.Object.Active) = (true, false);
        panel.Refresh();
    }
}
