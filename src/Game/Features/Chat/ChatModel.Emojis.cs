namespace Ravok.Game;

/// <summary>A row of the emoji table, and whether the player may use it.</summary>
public sealed class ChatEmoji(int id)
{
    public readonly int id = id;
    public bool isUnlock = true;
}

// Which emojis the player has.
public sealed partial class ChatModel
{
    const int UnlockedByHandbook = 2;

    public static readonly List<ChatEmoji> chatEmojis = [];

    public static void InitEmojiData()
    {
        chatEmojis.Clear();
        chatEmojis.AddRange(TableDataMgr.GetAllChatEmojiTableData().Select(row => new ChatEmoji(row.id)));
    }

    public static bool IsEmojiUnlock(int emojiId) =>
        TableDataMgr.GetSingleChatEmojiTableData(emojiId) is not { unlockType: UnlockedByHandbook } row || PlayerAvatarData.HasReached(row.unlockNumber);

    public static void RefreshChatEmojiData()
    {
        foreach (ChatEmoji emoji in chatEmojis) emoji.isUnlock = IsEmojiUnlock(emoji.id);
        chatEmojis.Sort(SortChatEmoji);
    }

    /// <summary>Open ones first, then by number.</summary>
    public static int SortChatEmoji(ChatEmoji a, ChatEmoji b) => (!a.isUnlock, a.id).CompareTo((!b.isUnlock, b.id));
}
