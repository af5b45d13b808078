namespace Ravok.Game;

/// <summary>What the gift button beside a friend offers; its picture is named after the number.</summary>
public enum SendFriendApButtonState
{
    None = 0,
    CanSend = 1,

    /// <summary>His gift waits, and the player has sent none.</summary>
    InReturn = 2,
    CanReceive = 3,
    HaveSent = 4,
    HaveReceived = 5,
}

/// <summary>When gifts went to and from each friend, and what that makes of his button.</summary>
public sealed class FriendSendApData
{
    const int Day = 86400;

    public readonly Dictionary<uint, Data.FriendInfo> friendInfoDic = [];
    public readonly Dictionary<uint, SendFriendApButtonState> friendApStateDic = [];

    public static bool IsToday(long second) => second > TimerMgr.EndOfDayTimestampSecond - Day && second < TimerMgr.EndOfDayTimestampSecond;

    public bool IsSent(uint friendId) => friendInfoDic.TryGetValue(friendId, out Data.FriendInfo? times) && IsToday(times.GiftApTime);

    public bool IsWaiting(uint friendId) =>
        friendInfoDic.TryGetValue(friendId, out Data.FriendInfo? times) && IsToday(times.GotApTime) && !IsToday(times.ReceiveApTime);

    /// <summary>Takes the server's times; a server that sends none leaves those that are held.</summary>
    public void InitForFriendSendState(Data.FriendData data)
    {
        if (data.FriendInfo.Count == 0) Debug.Log("好友体力数据为空");
        else friendInfoDic.Clear();
        foreach ((uint friendId, Data.FriendInfo times) in data.FriendInfo) friendInfoDic[friendId] = times;
        friendApStateDic.Clear();
        foreach (Data.PlayerData friend in data.FriendList) SetFriendSendState(friend.UserId);
    }

    public void RemoveFriendInfoDataOnDelete(uint friendId)
    {
        friendInfoDic.Remove(friendId);
        friendApStateDic.Remove(friendId);
    }

    public void AddFriendSendApTimeStamp(uint friendId, long second) => Stamp(friendId, times => times.GotApTime = second);

    public void SetFriendInfoGiftApTime(uint friendId) => Stamp(friendId, times => times.GiftApTime = TimerMgr.TimestampSecond);

    public void SetFriendInfoReceiveApTime(uint friendId) => Stamp(friendId, times => times.ReceiveApTime = TimerMgr.TimestampSecond);

    /// <summary>The state as it was last worked out.</summary>
    public SendFriendApButtonState FindFriendSendState(uint friendId) =>
        friendApStateDic.TryGetValue(friendId, out SendFriendApButtonState state) ? state : SetFriendSendState(friendId);

    public SendFriendApButtonState SetFriendSendState(uint friendId) => friendApStateDic[friendId] = FindForFriendSendState(friendId);

    /// <summary>The state as the times give it now.</summary>
    public SendFriendApButtonState FindForFriendSendState(uint friendId)
    {
        if (IsWaiting(friendId)) return IsSent(friendId) ? SendFriendApButtonState.CanReceive : SendFriendApButtonState.InReturn;
        if (IsToday(friendInfoDic.GetValueOrDefault(friendId)?.GotApTime ?? 0)) return SendFriendApButtonState.HaveReceived;
        return IsSent(friendId) ? SendFriendApButtonState.HaveSent : SendFriendApButtonState.CanSend;
    }

    void Stamp(uint friendId, Action<Data.FriendInfo> write)
    {
        friendInfoDic.TryAdd(friendId, new());
        write(friendInfoDic[friendId]);
        SetFriendSendState(friendId);
    }
}
