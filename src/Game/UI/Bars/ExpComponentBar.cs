/*
 * Three views of the player's level and experience, all fed by the events of PlayerModel.GameData
 * and all taking their fill from ExpComponentBar.Progress. Each subscribes on creation and
 * unsubscribes on destruction, so the player data must exist before they are created. The events
 * only report changes, so Refresh or Show has to be called once to fill in the first numbers.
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
    /// Share of the level already earned: 30 of 120 gives 0.25, the cast keeping the division from
    /// being a whole-number one. Without a level row, or when it needs no experience, the bar
    /// counts as full.
    /// </summary>
    internal static float Progress => PlayerModel.GameData is { CurrentLevelTableData.needExp: > 0 and var need } player ? (float)player.Exp / need : 1;

    /// <summary>Shows the player's numbers, now and from now on.</summary>
    public void Refresh()
    {
        ComUtil.CurrentExpBar = this;
        // Removed before it is added, so that repeated calls leave one subscription and not
        // several.
        PlayerModel.GameData.Event_OnExpChanged -= Refresh;
        PlayerModel.GameData.Event_OnExpChanged += Refresh;
        Refresh(0);
    }

    /// <summary>
    /// The handler for both events. It reads the current totals and ignores the change, which is
    /// why 0 will do for a refresh by hand.
    /// </summary>
    public void Refresh(int change)
    {
        expCount.Text = PlayerModel.GameData.Level.ToString(CultureInfo.InvariantCulture);
        aPSlider.Value = Progress;
    }

    /// <summary>Experience has landed.</summary>
    public void SetSuppliesUIEffect()
    {
        BaseBarComponent.Bounce(tipButton.Transform);
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_ui_get_exp);
        // The effect plays only when no experience has landed within the last second, while the
        // bounce and the sound come each time. Landings at 0, 0.6 and 1.2 s play it once, as each
        // sets the wait back to 1.
        if (waitTime == 0) VFXMgr.PlayJinbixing(iconCenterPos);
        waitTime = 1;
    }

    protected override void OnCreated() => PlayerModel.GameData.Event_OnLevelChanged += Refresh;

    protected override void OnDestroyed()
    {
        PlayerModel.GameData.Event_OnLevelChanged -= Refresh;
        PlayerModel.GameData.Event_OnExpChanged -= Refresh;
    }

    /// <summary>
    /// Stops at exactly 0, which the comparison in SetSuppliesUIEffect relies on.
    /// </summary>
    protected override void Update() => waitTime = MathF.Max(0, waitTime - Clock.Delta);
}

/// <summary>The same as a plain filled picture.</summary>
public sealed class LevelAndExpComponent : BindableComponent
{
    [Authored] public Image expSliderImage = null!;
    [Authored] public Label levelText = null!;

    public void Show() => Refresh(0);

    protected override void OnCreated()
    {
        PlayerModel.GameData.Event_OnExpChanged += Refresh;
        PlayerModel.GameData.Event_OnLevelChanged += Refresh;
    }

    protected override void OnDestroyed()
    {
        PlayerModel.GameData.Event_OnExpChanged -= Refresh;
        PlayerModel.GameData.Event_OnLevelChanged -= Refresh;
    }

    void Refresh(int change)
    {
        levelText.Text = PlayerModel.GameData.Level.ToString(CultureInfo.InvariantCulture);
        expSliderImage.FillAmount = ExpComponentBar.Progress;
    }
}

/// <summary>The same in words and numbers.</summary>
public sealed class PlayerInfoComponent : BindableComponent
{
    [Authored] public Image? headIconImage;
    [Authored] public Label leveltext = null!, expText = null!;
    [Authored] public APSlider expSlider = null!;

    public void Show() => Refresh(0);

    protected override void OnCreated()
    {
        PlayerModel.GameData.Event_OnExpChanged += Refresh;
        PlayerModel.GameData.Event_OnLevelChanged += Refresh;
    }

    protected override void OnDestroyed()
    {
        PlayerModel.GameData.Event_OnExpChanged -= Refresh;
        PlayerModel.GameData.Event_OnLevelChanged -= Refresh;
    }

    void Refresh(int change)
    {
        int need = PlayerModel.GameData.CurrentLevelTableData?.needExp ?? 0;
        leveltext.SetText(201000004, PlayerModel.GameData.Level);
        // No target means no numbers: the text stays empty while the slider shows full.
        expText.Text = need > 0 ? $"{PlayerModel.GameData.Exp}/{need}" : "";
        expSlider.SetValueWithOutAnimation(ExpComponentBar.Progress);
    }
}
