namespace Ravok.Game;

// The guild's channel: its history, and the cards about lent heroes.
public sealed partial class ChatModel
{
    /// <summary>The guild's post in the player's base, ruined or not.</summary>
    internal static MapObject? GuildBuilding => (GameMgr.defensiveSceneLoader.OrNull() as DefensiveSceneLoader)?.Union;

    static ChatChannelGameData GuildChannel => DataDic[Data.ChatChannel.Guild];

    /// <summary>Fetches what the guild has said.</summary>
    public static void RequestUnionChat()
    {
        if (!UnionModel.HasUnion && LaunchMgr.LoginData?.Base?.GuildId is null or "") return;
        GameNetMgr.Send<Network.GetGuildChatResponse>((int)Cmd.ChatCmd.GetGuildChat, new Network.GetGuildChatEvent(), TakeHistory, canRepeated: true);
    }

    /// <summary>The player has asked for a hero.</summary>
    public static void SendDonateMessage(Data.DonateSoldiersBroadcastData data)
    {
        SingleChatMessage card = new SingleChatMessage().SetDonateMessage(data, Data.ChatMessageType.StartDonateSoldier);
        GuildChannel.SendMessage(card);
        Event_OnNewMessageReceived?.Invoke(card);
    }

    /// <summary>The player has lent one.</summary>
    public static void SendDonateResultMessage(Data.DonateSoldiersBroadcastData data)
    {
        SingleChatMessage result = new SingleChatMessage().SetDonateMessage(data, Data.ChatMessageType.DonateSoldierResult);
        GuildChannel.ReceiveMessage(result);
        Event_OnNewMessageReceived?.Invoke(result);
    }

    public static void OnReciveNotify(EUnionCode code, object? tuple)
    {
        if (code == EUnionCode.JoinOk) RequestUnionChat();
        else if (code == EUnionCode.ExitOk) DataDic.GetValueOrDefault(Data.ChatChannel.Guild)?.Clear();
        // Members have other unread messages than guests.
        if (code is EUnionCode.CreateOk or EUnionCode.JoinOk or EUnionCode.ExitOk) OnReadCountChange();
    }

    /// <summary>Recruiting cards count once the guild's post stands.</summary>
    static void RepairRuinsFinishHandler(RuinParam ruin) => OnReadCountChange();

    /// <summary>The history holds what is shown already, after a reconnection say, and so takes its place.</summary>
    static void TakeHistory(InteractiveData<Network.GetGuildChatResponse> reply)
    {
        if (!reply.successful || reply.responseData is not { } history) return;
        GuildChannel.Clear();
        foreach (Data.ChatBroadcastData said in history.List) GuildChannel.ReceiveMessage(new(said) { isRead = true });
        if (GuildChannel.groupList[0].contentList is [var first, ..]) Event_OnNewMessageReceived?.Invoke(first);
        OnReadCountChange();
    }
}
