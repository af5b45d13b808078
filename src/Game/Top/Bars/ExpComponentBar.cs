/*
 * Shows level and progress, holding back experience that is still flying to the bar. Expect and
 * Receive change the amount held back, and Refresh(int) redraws from the player's data without it.
 * The parameterless Refresh must run once before changes of experience reach the bar; changes of
 * level are heard from creation on.
 */
using System.Globalization;

namespace Ravok.Game;

/// <summary>The player's level and the way to the next one.</summary>
public sealed class ExpComponentBar : BindableComponent
{
    [Authored] public Label expCount = null!;
    [Authored] public Image icon = null!;
    [Authored] public Button tipButton = null!;
    [Authored] public APSlider aPSlider = null!;
    [Authored] public Transform iconCenterPos = null!;

    float waitTime;
    /// <summary>
    /// Experience the player already has but the bar doesn't show yet; never below zero.
    /// </summary>
    int onTheWay;

    /// <summary>Shows the player's numbers, now and from now on.</summary>
    public void Refresh()
    {
        ComUtil.CurrentExpBar = this;
        onTheWay = 0;
        // Removing the handler before adding it keeps one subscription however often this runs.
        PlayerModel.GameData.Event_OnExpChanged -= Refresh;
        PlayerModel.GameData.Event_OnExpChanged += Refresh;
        Refresh(0);
    }

    /// <summary>
    /// The argument only fits the events' signature; the numbers come from the player's data.
    /// </summary>
    public void Refresh(int change)
    {
        expCount.Text = PlayerModel.GameData.Level.ToString(CultureInfo.InvariantCulture);
        aPSlider.Value = PlayerLevelWidget.ProgressWithout(onTheWay);
    }

    /// <inheritdoc cref="BaseBarComponent.Expect"/>
    public void Expect(int amount)
    {
        // Expect(30) holds back 30, and Receive(50) then ends at 0, not -20.
        onTheWay = Math.Max(0, onTheWay + amount);
        Refresh(0);
    }

    public void Receive(int amount) => Expect(-amount);

    /// <summary>Experience has landed.</summary>
    public void SetSuppliesUIEffect()
    {
        BaseBarComponent.Bounce(tipButton.Transform);
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_ui_get_exp);
        // Each landing sets the pause anew, so a steady stream sparkles once, until a full second
        // passes without one.
        if (waitTime == 0) VFXMgr.PlayJinbixing(iconCenterPos);
        waitTime = 1;
    }

    protected override void OnCreated() => PlayerModel.GameData.Event_OnLevelChanged += Refresh;

    protected override void OnDestroyed()
    {
        PlayerModel.GameData.Event_OnLevelChanged -= Refresh;
        PlayerModel.GameData.Event_OnExpChanged -= Refresh;
    }

    protected override void Update() => waitTime = MathF.Max(0, waitTime - Clock.Delta);
}
