/*
 * Holds the limits and conversations of one chat channel and decides whether the player may send,
 * which conversation is current and what counts as unread. Private chat starts empty and gains a
 * group for each partner; the other channels get a single group in the constructor and keep it. A
 * sender asks CanSend first, then SendMessage starts the cooldown and stores the message. Limits
 * are read from the constants once, at construction, so the tables must be there by then.
 */
using static Config.Define;

namespace Ravok.Game;

/// <summary>One channel: its limits, its conversations and which of them is selected.</summary>
public sealed class ChatChannelGameData
{
    const int TextOpensAtLevel = 201000018;

    public readonly List<ChatGroupGameData> groupList = [];

    public Action<Data.ChatChannel>? Event_OnCountdownFinished;

    /// <summary>With the number of unread messages.</summary>
    public Action<int>? Event_OnNewMessageReceived;

    public ChatChannelGameData(Data.ChatChannel channel)
    {
        // A channel not listed below gets a maximum of 0, and ChatModel.ReceiveMessage drops what
        // arrives for such a channel.
        Func<Config.Define, int> constant = TableDataMgr.GetConstById;
        Channel = channel;
        (OpenLevel, Countdown, MaxMessageCount) = channel switch
        {
            Data.ChatChannel.World or Data.ChatChannel.Country => (constant(Chat1210), constant(Chat1211), constant(Chat1203)),
            Data.ChatChannel.Guild => (0, constant(Chat1212), constant(Chat1205)),
            Data.ChatChannel.GuildRecruit => (0, constant(Chat1212), constant(Chat1204)),
            Data.ChatChannel.PrivateChat => (0, 0, constant(Chat1206)),
            _ => (0, 0, 0),
        };
        NotificationSwitch = LocalDBMgr.GetBool(CacheKey, true);
        if (!IsPrivate) groupList.Add(CurrentGroupData = new(MaxMessageCount));
    }

    public Data.ChatChannel Channel { get; }
    public int OpenLevel { get; }

    /// <summary>Seconds between two messages of the player.</summary>
    public int Countdown { get; }
    public int CountdownTimer { get; private set; }
    public int MaxMessageCount { get; }

    /// <summary>Unread messages count for the badges.</summary>
    public bool NotificationSwitch { get; private set; }

    /// <summary>Null only in private chat without partners.</summary>
    public ChatGroupGameData? CurrentGroupData { get; private set; }

    public string CacheKey => $"ChatNotification_{Channel}";

    public float RemianCoolingTime => TimerMgr.IsRunning(CountdownTimer) ? Math.Max(0, TimerMgr.GetRemainTimeToSecond(CountdownTimer)) : 0;

    bool IsPrivate => Channel == Data.ChatChannel.PrivateChat;

    /// <summary>
    /// Affects only the badge: messages of a channel that is not heard are stored all the same.
    /// </summary>
    bool IsHeard => Channel switch
    {
        Data.ChatChannel.Guild => UnionModel.HasUnion,
        Data.ChatChannel.GuildRecruit => !UnionModel.HasUnion && ChatModel.GuildBuilding is { IsUnLocked: true },
        _ => true,
    };

    /// <summary>
    /// A level that is too low is told to the player; a running cooldown only returns false.
    /// </summary>
    public bool CanSend()
    {
        if (PlayerModel.GameData.Level >= OpenLevel) return RemianCoolingTime <= 0;
        Toast.Say(TextOpensAtLevel, OpenLevel);
        return false;
    }

    public void SendMessage(SingleChatMessage message)
    {
        // Private chat has a countdown of 0, so sending there starts no timer.
        if (Countdown > 0) CountdownTimer = TimerMgr.StartTimerWithTimeInterval(Countdown, _ => Event_OnCountdownFinished?.Invoke(Channel));
        CurrentGroupData?.AddOneMessage(message);
    }

    public void ReceiveMessage(SingleChatMessage message)
    {
        ChatGroupGameData group = IsPrivate ? GroupWith(message.sendPlayer) : groupList[0];
        // Words that are half written must not go to somebody else.
        if (!ChatModel.IsWritingPrivately || CurrentGroupData is null) CurrentGroupData = group;
        // Overrides what ChatModel has set: even with the window open, a message for a
        // conversation that is not selected counts as unread.
        if (group != CurrentGroupData) message.isRead = false;
        group.AddOneMessage(message);
    }

    /// <summary>Selects the conversation with that partner, if there is one.</summary>
    public void SelectOneGroup(int id) => CurrentGroupData = Find(id) ?? CurrentGroupData;

    public void ModifyNotificationSwitch(bool value)
    {
        NotificationSwitch = value;
        LocalDBMgr.SetBool(CacheKey, value);
    }

    public int GetRedCount() => NotificationSwitch && groupList.Sum(group => group.GetRedCount()) is > 0 and var unread && IsHeard ? unread : 0;

    internal ChatGroupGameData GroupWith(Data.PlayerData partner)
    {
        if (Find((int)partner.UserId) is { } known) return known;
        groupList.Add(new(MaxMessageCount, partner));
        return groupList[^1];
    }

    /// <summary>
    /// If the selected conversation is closed, the first one left takes its place, or null when
    /// none is left.
    /// </summary>
    internal void CloseGroup(int id)
    {
        if (Find(id) is not { } group) return;
        groupList.Remove(group);
        if (CurrentGroupData == group) CurrentGroupData = groupList.FirstOrDefault();
    }

    internal void Clear()
    {
        // Other channels lose only their messages and keep their group, because ReceiveMessage
        // relies on groupList[0]. In private chat the selection becomes null.
        if (IsPrivate) groupList.Clear();
        CurrentGroupData = groupList.FirstOrDefault();
        CurrentGroupData?.contentList.Clear();
    }

    /// <summary>
    /// Groups outside private chat have no playerData, and null equals no id, so they are never
    /// found.
    /// </summary>
    ChatGroupGameData? Find(int id) => groupList.Find(group => group.playerData?.UserId == id);
}
