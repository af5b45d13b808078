/*
 * Shows one title in the colours of a chosen or an unchosen row and passes a press on to its
 * listener. The item does not remember the choice: Refresh compares the given index with its own,
 * so a change of choice needs a Refresh of both the old and the new row.
 */
namespace Ravok.Game;

/// <summary>The title of one announcement in the list of the launch screen.</summary>
public sealed class AnnouncementItem : APScrollViewItem
{
    static readonly Color Background_Selected = ColorUtil.ParseHexString("DDEBED"), Background_Unselected = ColorUtil.ParseHexString("F0E2CD");
    static readonly Color Describe_Selected = ColorUtil.ParseHexString("567B92"), Describe_Unselected = ColorUtil.ParseHexString("835C2F");

    [Authored] public Button button = null!;
    [Authored] public Image background = null!;
    [Authored] public Label content = null!;

    public Action<AnnouncementItem>? Event_OnItemClick;

    public void Refresh(int selectedIndex, string text)
    {
        bool selected = selectedIndex == Index;
        content.Text = text;
        content.Color = selected ? Describe_Selected : Describe_Unselected;
        background.Color = selected ? Background_Selected : Background_Unselected;
    }

    /// <summary>
    /// The event is read at each press, so a listener may be set after creation.
    /// </summary>
    protected override void OnCreated() => button.Clicked += () => Event_OnItemClick?.Invoke(this);
}
