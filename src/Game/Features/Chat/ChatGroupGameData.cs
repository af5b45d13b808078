namespace Ravok.Game;

/// <summary>One conversation, oldest message first.</summary>
/// <param name="partner">In private chat only.</param>
public sealed class ChatGroupGameData(int maxMessageCount, Data.PlayerData? partner = null)
{
    /// <summary>After a pause of so many milliseconds a message tells its time.</summary>
    const long Pause = 300_000;

    public readonly Data.PlayerData? playerData = partner;
    public readonly List<SingleChatMessage> contentList = new(maxMessageCount);

    public int MaxMessageCount => maxMessageCount;

    public void AddOneMessage(SingleChatMessage message)
    {
        if (message.messageType == Data.ChatMessageType.DonateSoldierResult)
        {
            Answer(message);
            return;
        }

        if (message.messageType == Data.ChatMessageType.StartDonateSoldier)
            foreach (SingleChatMessage older in contentList.Where(older => older.sendPlayer.UserId == message.sendPlayer.UserId)) older.isExpired = true;
        message.needShowTime = contentList.Count == 0 || message.timestamp - contentList[^1].timestamp >= Pause;
        contentList.Add(message);
        if (contentList.Count > MaxMessageCount) contentList.RemoveAt(0);
    }

    public void ReadAllMessage() => contentList.ForEach(message => message.isRead = true);

    public int GetRedCount() => contentList.Count(message => !message.isRead);

    /// <summary>A lent hero turns the card that asked for it into the answer.</summary>
    void Answer(SingleChatMessage result)
    {
        SingleChatMessage? request = contentList.Find(card =>
            card is { messageType: Data.ChatMessageType.StartDonateSoldier, donateData: { } asked } && asked.Id == result.donateData?.Id);
        if (request is not null) (request.messageType, request.donateData) = (result.messageType, result.donateData);
    }
}
