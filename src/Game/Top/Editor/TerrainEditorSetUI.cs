/*
 * Offers the current width and height for editing and reports the confirmed pair through
 * Event_SetMapOver. Confirming leaves the panel open, because the listener takes a second
 * confirmation as the order to reload.
 */
namespace Ravok.Game;

/// <summary>Asks for a map's new size.</summary>
public sealed class TerrainEditorSetUI : Component
{
    [Authored] public InputField widthInputField = null!, hightInputField = null!;
    [Authored] public Button enterSetButton = null!, closeButton = null!;

    /// <summary>Width and height.</summary>
    public Action<int, int>? Event_SetMapOver;

    public void Show(int width, int height)
    {
        (widthInputField.Text, hightInputField.Text) = ($"{width}", $"{height}");
        Object.Active = true;
    }

    protected override void OnCreated()
    {
        enterSetButton.Clicked += OnEnterSetButtonClick;
        closeButton.Clicked += () => Object.Active = false;
    }

    void OnEnterSetButtonClick()
    {
        // Both texts must be whole numbers or nothing is reported; the permitted range is left to
        // the listener.
        if (int.TryParse(widthInputField.Text, out int width) && int.TryParse(hightInputField.Text, out int height)) Event_SetMapOver?.Invoke(width, height);
    }
}
