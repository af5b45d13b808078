namespace Ravok.Game;

/// <summary>One message as the game keeps it.</summary>
public sealed class SingleChatMessage
{
    public Data.ChatMessageType messageType;
    public Data.PlayerData sendPlayer = new();

    /// <summary>The text, or the number of an emoji.</summary>
    public string content = "";

    /// <summary>Server time in milliseconds.</summary>
    public long timestamp;
    public bool needShowTime, isRead;

    /// <summary>Its sender has asked for a hero since.</summary>
    public bool isExpired;
    public Data.GuildBaseData? guildBaseData;
    public Data.DonateSoldiersBroadcastData? donateData;

    public SingleChatMessage()
    {
    }

    public SingleChatMessage(Data.ChatBroadcastData pushed)
    {
        (messageType, sendPlayer, content, timestamp) = (pushed.Type, pushed.PlayerData ?? new(), pushed.Content, pushed.UpdateTime);
        (guildBaseData, donateData) = (pushed.GuildData, pushed.DonateSoldier);
    }

    public bool IsSelf => sendPlayer.UserId == PlayerModel.AccountData.userId;

    /// <summary>Makes it a message that the player says now.</summary>
    public SingleChatMessage SetChatMessage(Data.ChatMessageType type, string content)
    {
        (messageType, this.content, timestamp, isRead) = (type, content, TimerMgr.TimestampMillisecond, true);
        sendPlayer = ComUtil.GetCurrentPlayerData();
        return this;
    }

    /// <summary>Makes it the player's card that asks for a hero or lends one.</summary>
    public SingleChatMessage SetDonateMessage(Data.DonateSoldiersBroadcastData data, Data.ChatMessageType type)
    {
        donateData = data;
        return SetChatMessage(type, data.Content);
    }
}
