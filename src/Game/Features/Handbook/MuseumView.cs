/*
 * Holds references to the handbook's panel, labels, buttons and three scroll views; it has no
 * behaviour of its own.
 */
namespace Ravok.Game;

/// <summary>The widgets of the handbook.</summary>
public sealed class MuseumView : BindableComponent
{
    [Authored] public WidgetRect panel = null!, background = null!;
    [Authored] public Label titleText = null!, locationButtonText = null!;
    [Authored] public Button closeButton = null!, backButton = null!, locationButton = null!;
    [Authored] public APScrollView museumTabAPScrollView = null!, museumTypeAPScrollView = null!, museumItemAPScrollView = null!;
}
