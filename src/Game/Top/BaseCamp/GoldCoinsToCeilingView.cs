namespace Ravok.Game;

/// <summary>The widgets of the window about a full gold store.</summary>
public sealed class GoldCoinsToCeilingView : BindableComponent
{
    [Authored] public Transform panel = null!;
    [Authored] public Label titleText = null!, littleTipText = null!;

    /// <summary>The next base camp.</summary>
    [Authored] public Image icon = null!;
    [Authored] public Label iconDescribe = null!, upgradeLevelText = null!;

    /// <summary>The back bar shows the next level, the front bar the present one.</summary>
    [Authored] public Image healthIcon = null!, healthBackground = null!, healthForeground = null!;
    [Authored] public Label healthCurrentText = null!, healthNextText = null!;
    [Authored] public Image goldIcon = null!, goldBackground = null!, goldForeground = null!;
    [Authored] public Label goldCurrentText = null!, goldNextText = null!;
    [Authored] public Button closeButton = null!, upgradeButton = null!;
    [Authored] public Label upgradeTipTitle = null!, upgradeTipText = null!, currentText = null!, valueText = null!, upgradButtonText = null!;
}
