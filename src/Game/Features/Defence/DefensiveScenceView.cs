namespace Ravok.Game;

/// <summary>The widgets of the defence base's main screen.</summary>
public sealed class DefensiveScenceView : BindableComponent
{
    [Authored] public Label levelText = null!;
    [Authored] public Button avatarButton = null!;
    [Authored] public Image avatarIcon = null!;

    /// <summary>Flashes when experience comes.</summary>
    [Authored] public PuppetGraphic skeletonGraphic = null!;

    [Authored] public Button guildEntranceButton = null!, chapterButton = null!, mailButton = null!, chatSwitchButton = null!;
    [Authored] public Button baseCampEntranceButton = null!, rankButton = null!;
    [Authored] public RedDot chapterRedDot = null!;
    [Authored] public RedDotComponent guildEntranceRedDot = null!, chatRedComponment = null!, baseCampEntranceRedComponment = null!;

    /// <summary>Friends have sent stamina.</summary>
    [Authored] public Image friendApTipsBg = null!;

    [Authored] public TaskMainScrollView taskMainScrollView = null!;
    [Authored] public SemicircleComponentUI semicircleComponentUI = null!;
    [Authored] public WidgetGroup topLeftDown = null!;
    [Authored] public ExpComponentBar expBar = null!;
    [Authored] public SystemMaintenanceComponent systemMaintenance = null!;

    /// <summary>The resource strip: shared by all windows, so no part of the template.</summary>
    public GameBarComponent gameBarComponent = null!;
}
