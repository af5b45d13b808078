/*
 * Binds one partner to the row's widgets: assigning Data repaints the row, and a click on the
 * button or the avatar hands that partner to the listener. OnCreated fetches the view, so it has
 * to run before Data is assigned or Init is called.
 */
namespace Ravok.Game;

/// <summary>One partner of the private chat.</summary>
public sealed class ChatFreindItemCtrl : BindableComponent
{
    public Action<ChatGroupGameData>? Event_OnChatAvatarClick;

    ChatFriendItemView chatFriendItemView = null!;

    public ChatGroupGameData Data
    {
        get;
        set
        {
            field = value;
            Init();
        }
    } = null!;

    public void Init()
    {
        // The mark is worked out only here, so when another partner is chosen, Init must run again
        // on both the old and the new row.
        chatFriendItemView.choiceImage.Object.Active = Data == ChatModel.DataDic[global::Data.ChatChannel.PrivateChat].CurrentGroupData;
        chatFriendItemView.aPAvatarComponent.ShowAvatar(Data.playerData!, true);
        chatFriendItemView.nameText.Text = Data.playerData!.Nickname;
        chatFriendItemView.redDot.ShowRedDotText(Data.GetRedCount());
    }

    protected override void OnCreated()
    {
        chatFriendItemView = Get<ChatFriendItemView>()!;
        chatFriendItemView.aPAvatarComponent.Event_OnAvatarClick += Choose;
        Get<Button>()!.Clicked += Choose;
    }

    void Choose() => Event_OnChatAvatarClick?.Invoke(Data);
}

/// <summary>Its widgets.</summary>
[Authored]
public sealed class ChatFriendItemView : APScrollViewItem
{
    public APAvatarComponent aPAvatarComponent = null!;
    public Label nameText = null!;
    public RedDotComponent redDot = null!;
    public Image choiceImage = null!;
}
