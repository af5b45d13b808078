using Google.Protobuf;
using Ravok.Wire;

namespace Ravok.Game;

/// <summary>Leads the servers' pushes to the features that handle them and knows whether the player may chat.</summary>
public sealed class ChatNetModel : IModel
{
    /// <summary>The player was banned from the chat, or may speak again.</summary>
    public static Action? Event_BanChanged;

    static ChatNetModel() => StaticState.OnReset(() =>
    {
        Event_BanChanged = null;
        ChatLoginData = null;
    });

    /// <summary>The last answer to the chat login; carries the ban, if there is one.</summary>
    public static Network.ChatLoginResponse? ChatLoginData { get; set; }

    public static bool IsBanned => ChatLoginData?.Data is { } ban && TimerMgr.TimestampSecond < ban.EndTime;

    public void Initialize()
    {
        Register(GameNetMgr.GameNetwork, (int)Cmd.CustomCmd.PushTableCustomActivityResponse,
            CustomizeActivityModel.ServerPush_TableCustomizeActivityData, "服务端创建定制礼包通知");
        Register(GameNetMgr.GameNetwork, (int)Cmd.PVPCmd.PushFoughtResponse, Callback_BeAttacked, "推送被攻击结束");
        Register(GameNetMgr.GameNetwork, (int)Cmd.MessageCmd.PushAddMailResponse, MailModel.Callback_PushAddMail, "推送添加邮件");
        Register(GameNetMgr.GameNetwork, (int)Cmd.AccessCmd.EmergencyAnnouncementResponse, Callback_PushEmergencyAnnouncement, "推送紧急公告");
        Register(GameNetMgr.GameNetwork, (int)Cmd.PurchaseCmd.ActivePushRewardResponse, PurchaseModel.VerifyOrderCallBack, "推送验证订单");
        Register(GameNetMgr.GameNetwork, (int)Cmd.AccessCmd.TestSwitchNotification, Callback_PushTestTableDataSwitch, "");
        Register(GameNetMgr.GameNetwork, (int)Cmd.PVPCmd.PushFightingResponse, Callback_PushFightingResponseCallBack, "推送PVP战斗中");
        Register(GameNetMgr.GameNetwork, (int)Cmd.FriendCmd.PushFriendDataResponse, Callback_PushFriendApplyResponseCallBack, "推送好友申请");
        Register(GameNetMgr.ChatNetwork, (int)Cmd.ChatCmd.ChatNotification, ChatNotificationHandler, "推送加入聊天服通知");
        Register(GameNetMgr.ChatNetwork, (int)Cmd.ChatCmd.ChatBannedResponse, Callback_PushChatBeBannedResponseCallBack, "推送聊天被禁言");
    }

    public void InitializeGameData() { }

    public void InitializeDependentData() { }

    public void Clear() { }

    /// <summary>The chat server has let the player in.</summary>
    public static void ChatLogin(Network.ChatLoginResponse serverData)
    {
        ChatLoginData = serverData;
        ChatModel.RequestUnionChat();
    }

    static void Register(NetworkTransproter_Game network, int cmd, ServerCallback handler, string tag) =>
        network.RegisterServerPushMessage(cmd, handler, null, tag);

    /// <summary>Parses a push; the log shows what it finds in the exchange.</summary>
    static T Read<T>(InteractiveData data) where T : class, IMessage<T>, new()
    {
        T message = Messages.Parse<T>(data.responseBytes);
        data.responseData = message;
        return message;
    }

    static void Callback_BeAttacked(InteractiveData data)
    {
        // Before that the login itself brings what the attack has left.
        if (!data.successful || LaunchMgr.CurrentProgress != LaunchProgress.LaunchCompleted) return;
        Network.PushFoughtResponse fought = Read<Network.PushFoughtResponse>(data);
        if (fought.UpdateTrophy is { } trophy) ComUtil.ModifySupplies(Data.Variable.Pvppoints, trophy.DefenderUpdateTrophy, true);
        int fromMines = fought.ResourceData.Sum(left => SetRemainCount((int)left.Key, (int)left.Value)), fromStore = (int)fought.PlunderMoney - fromMines;
        if (fought.DonateSoldier != 0) UnionModel.TryConsumeDonateHero();
        // What is still on its way to the server is missing from its count. What was just spent can't be taken any more.
        int gold = GameNetMgr.Unhandled > 0 ? Math.Max(0, PlayerModel.GameData.Gold - fromStore) : (int)fought.DefenderCampGold;
        PlayerModel.SetPlayerData(Data.Variable.Money, gold, false);
        BattleModel.RequestServer_GetAllCombatRecord(
            () => ComUtil.CurrentGoldBar.OrNull()?.PlayBeAttackedAnim(fought.Player?.Nickname ?? "", (int)fought.PlunderMoney), false);
    }

    /// <summary>What the attack left in a mine or a trap. Returns the gold that the mine has lost.</summary>
    static int SetRemainCount(int onlyId, int count)
    {
        // The base may still be on its way to the screen: then only its data is there.
        MapObject? building = GameMgr.defensiveSceneLoader.OrNull()?.GetMapObjectGameDataByOnlyId(onlyId);
        if ((building?.Data ?? DefensiveSceneModel.FindData(onlyId)) is not { } data)
        {
            Debug.LogError($"战斗结束推送未找到指定Only的建筑：{onlyId}");
            return 0;
        }
        bool isTrap = data.CombatUnitType == CombatUnitEnum.Trap;
        if (!data.IsGoldMine && !isTrap) return 0;
        int lost = isTrap ? 0 : data.WaitingOutPut.count - count;
        data.remainCount = count;
        Debug.Log($"战斗结束推送找到指定Only的资源建筑：{onlyId},剩余数量{count}");
        if (!isTrap || building is null) return lost;
        building.RefreshTrap();
        if (count < 1) building.ShowTip(ObjectTipEnum.TripChargeTip, "");
        else building.HideTip();
        RedeployChecklistModel.Event_ChargeAddTrap?.Invoke(building);
        return lost;
    }

    static void ChatNotificationHandler(InteractiveData data)
    {
        if (IsBanned || !data.successful) return;
        Data.ChatBroadcastData message = Read<Data.ChatBroadcastData>(data);
        data.tag = message.Channel switch
        {
            Data.ChatChannel.World => "世界聊天通知",
            Data.ChatChannel.Country => "国家聊天通知",
            Data.ChatChannel.Guild => "公会聊天通知",
            Data.ChatChannel.GuildRecruit => "公会招募通知",
            Data.ChatChannel.PrivateChat => "私聊通知",
            _ => "未知通知"
        };
        ChatModel.ReceiveMessage(message);
    }

    static void Callback_PushEmergencyAnnouncement(InteractiveData data)
    {
        if (data.successful) LaunchMgr.ResetEmergencyAnnouncement(Read<Network.EmergencyAnnouncementResponse>(data));
    }

    /// <summary>Other design tables apply from now on: what was done under the old ones is dropped and everything loaded again.</summary>
    static void Callback_PushTestTableDataSwitch(InteractiveData data)
    {
        if (GameNetMgr.GameNetwork.client.State == SocketState.Connected)
        {
            GameNetMgr.GameNetwork.CloseConnect(DisconnectionType.TestSwitch);
            return;
        }
        Debug.Log("数据表测试开关变动，重新连接");
        GameMgr.OnGameClientManualReconnect();
    }

    /// <summary>Unlike its name says, this push carries the attacker's card and nothing around it.</summary>
    static void Callback_PushFightingResponseCallBack(InteractiveData data)
    {
        if (!data.successful) return;
        Data.PlayerData attacker = Read<Data.PlayerData>(data);
        Debug.Log($"进攻方玩家Id:{attacker.UserId},昵称{attacker.Nickname},等级{attacker.Level}");
    }

    static void Callback_PushFriendApplyResponseCallBack(InteractiveData data)
    {
        if (!data.successful) return;
        Network.PushFriendDataResponse push = Read<Network.PushFriendDataResponse>(data);
        Debug.Log($"收到好友相关推送消息，消息类型：{push.PushType}");
        switch (push.PushType)
        {
            case Network.PushFriendDataType.Apply when push.Apply?.Player is { } player:
                Debug.Log($"请求的好友id:{player.UserId}，昵称：{player.Nickname}");
                FriendModel.AddApplyPlayer(player);
                break;
            case Network.PushFriendDataType.AgreeApply when push.AddFriend is { } friend:
                FriendModel.Befriended(friend);
                break;
            case Network.PushFriendDataType.DeleteFriend:
                FriendModel.DeleteFriend((int)push.DeleteFriendId);
                ChatModel.ClosePrivateChat((int)push.DeleteFriendId);
                FriendModel.Event_DataRefresh?.Invoke();
                break;
            case Network.PushFriendDataType.GiftAp:
                FriendModel.ReceivedFriendApResponse((int)push.From, push.Ts);
                break;
        }
    }

    static void Callback_PushChatBeBannedResponseCallBack(InteractiveData data)
    {
        if (!data.successful) return;
        Data.ChatBannedData? ban = Read<Network.ChatBannedResponse>(data).Data;
        Debug.Log("收到聊天被禁言推送消息，" + MessageText.Of(ban));
        // A ban may come before the answer to the first login.
        ChatLoginData ??= new();
        ChatLoginData.Data = ban;
        Event_BanChanged?.Invoke();
    }
}
