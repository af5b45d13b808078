using System.Globalization;

namespace Ravok.Game;

/// <summary>The level with a picture that fills on the way to the next one.</summary>
public sealed class LevelAndExpComponent : PlayerLevelWidget
{
    [Authored] public Image expSliderImage = null!;
    [Authored] public Label levelText = null!;

    public override void Show()
    {
        levelText.Text = PlayerModel.GameData.Level.ToString(CultureInfo.InvariantCulture);
        expSliderImage.FillAmount = Progress;
    }
}
