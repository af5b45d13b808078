namespace Ravok.Game;

/// <summary>The chat channels and their messages. Nobody has said anything.</summary>
public sealed class ChatModel : IModel
{
    public static Action? Event_OnChatRedDotChange;

    static ChatModel() => StaticState.OnReset(() => Event_OnChatRedDotChange = null);

    /// <summary>Unread messages, plus one for pending friend applications.</summary>
    public static int GetAllRedCount() => 0;

    public static void ReceiveMessage(Data.ChatBroadcastData message) => Event_OnChatRedDotChange?.Invoke();

    /// <summary>Fetches what the guild has said.</summary>
    public static void RequestUnionChat() { }

    public static void SendDonateMessage(Data.DonateSoldiersBroadcastData data) { }

    public static void SendDonateResultMessage(Data.DonateSoldiersBroadcastData data) { }

    public static void ClosePrivateChat(int userId) { }
}
