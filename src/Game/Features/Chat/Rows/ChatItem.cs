namespace Ravok.Game;

/// <summary>One message in a list: on the left when it is somebody else's, on the right when it is the player's.</summary>
public sealed class ChatItem : APScrollViewItem
{
    [Authored] public ChatItemLeftElement chatItemLeftElement = null!;
    [Authored] public ChatItemRightElement chatItemRightElement = null!;

    SingleChatMessage data = new();

    public SingleChatMessage Data
    {
        get => data;
        set
        {
            data = value;
            RefreshItem();
        }
    }

    ChatItemBaseElement Current => data.IsSelf ? chatItemRightElement : chatItemLeftElement;

    public void RefreshItem()
    {
        chatItemLeftElement.Object.Active = !data.IsSelf;
        chatItemRightElement.Object.Active = data.IsSelf;
        Rect.SetSize(Current.GetSizeAndRefreshElement(data, true));
    }

    public Vector2 GetSize() => Current.GetSizeAndRefreshElement(data, false);

    /// <summary>The room that a row needs for this message.</summary>
    public Vector2 Measure(SingleChatMessage message)
    {
        data = message;
        return GetSize();
    }
}
