/*
 * Shows one paragraph in a scroll list and tells how much room it needs.
 */
namespace Ravok.Game;

/// <summary>One paragraph of an explanation.</summary>
public sealed class DoubleConfirmItem : APScrollViewItem
{
    const float Width = 480, RoomBelow = 18;

    [Authored] public Label text = null!;

    string msg = "";

    public string Msg
    {
        get => msg;
        set
        {
            msg = value;
            InitData();
        }
    }

    public void InitData() => text.Text = msg;

    /// <summary>
    /// A text 82 high asks for 480 by 100.
    /// </summary>
    public Vector2 GetSize() => new(Width, text.PreferredHeight + RoomBelow);
}
