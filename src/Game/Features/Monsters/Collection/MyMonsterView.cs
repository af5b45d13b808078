/*
 * Holds the widgets that MyMonsterUICtrl fills and listens to; it has no logic, and the fields
 * must be bound before that window's OnCreate uses them.
 */
namespace Ravok.Game;

/// <summary>The widgets of the collection.</summary>
[Authored]
public sealed class MyMonsterView : BindableComponent
{
    public WidgetRect panel = null!, background = null!;
    public Label titleText = null!, monsterPowerText = null!, breakThroughText = null!, emptyText = null!;
    public Button closeButton = null!, monsterPowerButton = null!, breakThroughButton = null!, quickMergeButton = null!;
    public APScrollView monsterTypeAPScrollView = null!, monsterMsgAPScrollView = null!;
}
