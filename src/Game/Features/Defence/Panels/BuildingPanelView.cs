namespace Ravok.Game;

/// <summary>The widgets that all panels about buildings have.</summary>
public abstract class BuildingPanelView : BindableComponent
{
    [Authored] public Transform panel = null!;
    [Authored] public Label titleText = null!, budlingDesText = null!;
    [Authored] public Image budlingIcon = null!;
    [Authored] public StatBar life = null!;
    [Authored] public UpgradeNeeds needs = null!;
    [Authored] public Button closeButton = null!, okButton = null!, upgradeButton = null!;
    [Authored] public Image upgradeCostIcon = null!;
    [Authored] public Label upgradeCostCount = null!;

    /// <summary>Stands on the button where there is nothing to pay.</summary>
    [Authored] public Label upgradeButtonText = null!;
}

/// <summary>The widgets of the base camp's panel.</summary>
public sealed class BaseCampMsgUIView : BuildingPanelView
{
    /// <summary>The gold that the camp can hold.</summary>
    [Authored] public StatBar volume = null!;
}

/// <summary>The widgets of a mine's panel.</summary>
public sealed class ResourceBuildingMsgUIView : BuildingPanelView
{
    [Authored] public StatBar output = null!, stock = null!;
    [Authored] public Image outputIconImage = null!;
    [Authored] public SceneObject detailContnet = null!;
    [Authored] public Label detailCountdownText = null!;
}

/// <summary>The widgets of the panel for towers, traps and all other buildings.</summary>
public sealed class DefensiveBuildingMsgUIView : BuildingPanelView
{
    [Authored] public StatBar attack = null!, charm = null!, mockery = null!, protect = null!;

    /// <summary>The lines of the page of details; each value stands inside its caption.</summary>
    [Authored] public SceneObject msg = null!;

    [Authored] public Label rangeText = null!, rangeValueText = null!, attackRangeText = null!, attackRangeValueText = null!;
    [Authored] public Label typeText = null!, typeValueText = null!, conditionsText = null!, conditionsValueText = null!;
    [Authored] public Transform iconTipTransform = null!;
}
