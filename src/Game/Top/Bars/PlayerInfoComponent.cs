/*
 * Writes the player's level, experience and progress into two labels and a slider each time
 * PlayerLevelWidget calls Show.
 */
namespace Ravok.Game;

/// <summary>The level in words and the experience in numbers.</summary>
public sealed class PlayerInfoComponent : PlayerLevelWidget
{
    [Authored] public Image? headIconImage;
    [Authored] public Label leveltext = null!, expText = null!;
    [Authored] public APSlider expSlider = null!;

    public override void Show()
    {
        int need = PlayerModel.GameData.CurrentLevelTableData?.needExp ?? 0;
        leveltext.SetText(RewardLooks.TextLevel, PlayerModel.GameData.Level);
        // Without level data or a positive need the text is empty, while Progress is 1 and fills
        // the slider.
        expText.Text = need > 0 ? $"{PlayerModel.GameData.Exp}/{need}" : "";
        expSlider.SetValueWithOutAnimation(Progress);
    }
}
