/*
 * Keeps the data of each chat channel in a static dictionary and links server, channel data and
 * chat window through static events. InitializeDependentData has to run before messages are sent
 * or channels switched, because those paths index DataDic directly. Outgoing messages are stored
 * and shown at once, then sent; incoming ones are filtered, stored and announced. Switching,
 * receiving and closing a conversation end in OnReadCountChange, which gives the badges their new
 * numbers.
 */
using static Data.ChatChannel;

namespace Ravok.Game;

/// <summary>The chat channels and their messages. Nothing of them is kept on the device.</summary>
public sealed partial class ChatModel : IModel
{
    public const int ItemWidth = 550, ItemHeight = 60, ImageMaxWidth = 335;

    const int TextNoAnswer = 224000046;

    public static readonly Dictionary<Data.ChatChannel, ChatChannelGameData> DataDic = [];

    public static Action? Event_OnChatRedDotChange, Event_RefreshPrivateChat, Event_OnCoolingTimeEnd;
    public static Action<bool, Data.PlayerData>? Event_ResportResult;
    public static Action<SingleChatMessage>? Event_OnNewMessageReceived;

    /// <summary>
    /// A reset also drops the subscribers of these events, so whoever listens has to subscribe
    /// again afterwards.
    /// </summary>
    static ChatModel() => StaticState.OnReset(() =>
    {
        Event_OnChatRedDotChange = Event_RefreshPrivateChat = Event_OnCoolingTimeEnd = null;
        Event_ResportResult = null;
        Event_OnNewMessageReceived = null;
        CurrentChannel = World;
        DataDic.Clear();
        chatEmojis.Clear();
    });

    public static Data.ChatChannel CurrentChannel { get; private set; } = World;

    public static ChatChannelGameData CurrentChannelGameData => DataDic[CurrentChannel];

    public static ChatGroupGameData? CurrentGroupGameData => CurrentChannelGameData.CurrentGroupData;

    /// <summary>
    /// ChatChannelGameData.ReceiveMessage asks this before it lets a new message change the
    /// selected partner.
    /// </summary>
    internal static bool IsWritingPrivately => CurrentChannel == PrivateChat && UIMgr.GetUI<ChatUICtrl>(true) is { IsWriting: true };

    void IModel.Initialize()
    {
        UnionModel.EventSys += OnReciveNotify;
        MapMgr.Event_RepairRuinsFinish += RepairRuinsFinishHandler;
    }

    void IModel.InitializeDependentData()
    {
        InitializeChatConfig();
        InitEmojiData();
    }

    void IModel.Clear()
    {
        foreach (ChatChannelGameData channel in DataDic.Values) channel.Clear();
    }

    public static void InitializeChatConfig()
    {
        // Channels are made once. IModel.Clear empties them but leaves them in DataDic, so a later
        // call keeps them, with their subscribers and limits.
        if (DataDic.Count > 0) return;
        foreach (Data.ChatChannel channel in Enum.GetValues<Data.ChatChannel>())
            DataDic[channel] = new(channel) { Event_OnCountdownFinished = OnCoolingTimeEndHandler };
    }

    /// <param name="id">The partner in private chat; 0 keeps the one who is selected.</param>
    public static void SwitchChatMode(Data.ChatChannel channel, int id)
    {
        // The order matters: the current group depends on the channel and then on the partner, and
        // only the group selected in the end may be marked as read.
        CurrentChannel = channel;
        if (channel == PrivateChat) CurrentChannelGameData.SelectOneGroup(id);
        CurrentGroupGameData?.ReadAllMessage();
        OnReadCountChange();
    }

    public static void OnReadCountChange()
    {
        foreach (ChatChannelGameData channel in DataDic.Values) channel.Event_OnNewMessageReceived?.Invoke(channel.GetRedCount());
        Event_OnChatRedDotChange?.Invoke();
    }

    /// <summary>Unread messages, plus one for pending friend applications.</summary>
    public static int GetAllRedCount() => DataDic.Values.Sum(channel => channel.GetRedCount()) + FriendModel.ShowFriendApplyReddot;

    /// <summary>The channel on which the window opens.</summary>
    public static Data.ChatChannel GetPriorityDisplayChannel()
    {
        // The first channel with unread messages wins, so unread ones in World and GuildRecruit
        // open World. With none unread the current channel is the candidate. The switch then swaps
        // a guild channel that does not fit the player's membership, whichever way it was chosen.
        Data.ChatChannel[] byUrgency = [PrivateChat, Guild, World, GuildRecruit];
        return byUrgency.FirstOrDefault(channel => DataDic[channel].GetRedCount() > 0, CurrentChannel) switch
        {
            GuildRecruit when UnionModel.HasUnion => World,
            Guild when !UnionModel.HasUnion => GuildRecruit,
            var channel => channel,
        };
    }

    /// <summary>Says something in the current channel. The caller has asked <see cref="ChatChannelGameData.CanSend"/>.</summary>
    public static void TrySendChatMessage(Data.ChatMessageType type, string content)
    {
        // There is no group in private chat without partners, and then nothing is sent.
        if (CurrentGroupGameData is not { } group) return;
        // Filtered before the message is built, so the player sees the same words that are sent.
        if (type == Data.ChatMessageType.Text) content = ComUtil.FilterBlockWords(content);
        SingleChatMessage message = new SingleChatMessage().SetChatMessage(type, content);
        CurrentChannelGameData.SendMessage(message);
        Network.ChatMessageEvent said = new()
        {
            Channel = CurrentChannel,
            Type = type,
            Content = content,
            TimeStamp = message.timestamp,
            DestUserId = group.playerData?.UserId ?? 0,
        };
        // No callback is passed, so the message stays in the list whatever the server answers.
        GameNetMgr.Send((int)Cmd.ChatCmd.ChatSend, said, null, canRepeated: true);
        Event_OnNewMessageReceived?.Invoke(message);
    }

    public static void ReceiveMessage(Data.ChatBroadcastData pushed)
    {
        if (DataDic.GetValueOrDefault(pushed.Channel) is not { MaxMessageCount: > 0 } channel) return;
        // Read at once only if its channel is open on the screen. In private chat the channel may
        // still set it back to unread for another partner.
        SingleChatMessage message = new(pushed) { isRead = pushed.Channel == CurrentChannel && UIMgr.IsOpen<ChatUICtrl>() };
        if (pushed.Channel != PrivateChat && FriendModel.IsInBlackList(message.sendPlayer.UserId)) return;
        channel.ReceiveMessage(message);
        Event_OnNewMessageReceived?.Invoke(message);
        OnReadCountChange();
    }

    public static void OnCoolingTimeEndHandler(Data.ChatChannel channel)
    {
        // The event carries no channel, so the end of a cooldown elsewhere must not reach the
        // window.
        if (channel == CurrentChannel) Event_OnCoolingTimeEnd?.Invoke();
    }

    public static void StartPrivateChat(Data.PlayerData playerData)
    {
        // Makes the group if the partner is new. SwitchChatMode only selects groups that exist and
        // would otherwise keep the old partner.
        DataDic[PrivateChat].GroupWith(playerData);
        SwitchChatMode(PrivateChat, (int)playerData.UserId);
    }

    /// <summary>
    /// Selects a conversation that already exists. It leaves CurrentChannel alone, and the group
    /// must have a partner.
    /// </summary>
    public static void StartPrivateChat(ChatGroupGameData groupData)
    {
        DataDic[PrivateChat].SelectOneGroup((int)groupData.playerData!.UserId);
        groupData.ReadAllMessage();
        OnReadCountChange();
    }

    public static void ClosePrivateChat(int userId)
    {
        DataDic.GetValueOrDefault(PrivateChat)?.CloseGroup(userId);
        Event_RefreshPrivateChat?.Invoke();
        OnReadCountChange();
    }

    /// <summary>Reports a player and, once the server has heard it, blocks him.</summary>
    public static async void Server_ReportChatPlayer(Data.ReportType reportType, Data.PlayerData playerData)
    {
        // Callers cannot await this method; success reaches them through Event_ResportResult,
        // failure shows only as a toast.
        Network.ChatReportEvent report = new() { Type = reportType, UserId = playerData.UserId };
        string tag = $"举报玩家:{playerData.UserId} 举报原因:{reportType}";
        // The chat's line may be down for minutes while the game goes on: the screen must not stay covered so long.
        bool isHeard = GameNetMgr.ChatNetwork.client.State == SocketState.Connected;
        if (isHeard)
        {
            ComUtil.ShowLinkServerUI(true);
            // From here isHeard no longer means that the line is up but that the server has
            // accepted the report.
            isHeard = (await GameNetMgr.SendAsync((int)Cmd.ChatCmd.ChatReport, report, playerData, tag, canRepeated: true)).successful;
            ComUtil.HideLinkServerUI();
        }

        // A line that is down and a failed request end alike: the player is not blocked and no
        // event is raised.
        if (!isHeard)
        {
            Toast.Say(TextNoAnswer);
            return;
        }

        FriendModel.AddBlackList(playerData);
        Event_ResportResult?.Invoke(true, playerData);
    }
}
