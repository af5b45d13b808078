/*
 * Sends and collects gifts, for one friend through SendFriendAp or for all through
 * FriendApExchange. Both consult friendSendApData and hand the ids to the request methods, which
 * stamp the times and raise the day's count as soon as the request has left. The reply to a
 * collection then adds the stamina to the supplies. A timer at the end of the day resets the
 * count, works the button states out again and starts its successor.
 */
namespace Ravok.Game;

// The stamina that friends send each other once a day.
public sealed partial class FriendModel
{
    const int Day = 86400;

    public static readonly FriendSendApData friendSendApData = new();

    /// <summary>With the friend's number.</summary>
    public static Action<int>? Event_SendFriendAp;

    /// <summary>1 when friends' stamina waits.</summary>
    public static Action<int>? Event_FriendSendApRedDot;
    public static Action? Event_FriendApExchange;

    static int apReceiveRefreshTimer;

    /// <summary>
    /// Falls back to 0 when the level has no table row, and then nothing can be collected.
    /// </summary>
    public static int CurrentLevelMaxSendApTimes => TableDataMgr.GetSingleRoleLevelTableData(PlayerModel.GameData.Level)?.strengthReceiveTimes ?? 0;

    public static int SingleReceiveFriendApCount => TableDataMgr.GetConstById(Config.Define.Friend311);

    public static int TodayReceiveFriendApCount => (int)friendData.ApReceiveCount;

    public static bool IsCanReceiveFriendAp => TodayReceiveFriendApCount < CurrentLevelMaxSendApTimes;

    /// <summary>
    /// Gives 0 once the day's allowance is used up, even if gifts still wait, because they could
    /// not be collected.
    /// </summary>
    public static int GetFriendSendApRedDot() => friendSendApData.friendInfoDic.Keys.Any(friendSendApData.IsWaiting) && IsCanReceiveFriendAp ? 1 : 0;

    public static SendFriendApButtonState FindForFriendSendState(Data.PlayerData friend) => friendSendApData.FindFriendSendState(friend.UserId);

    /// <summary>
    /// Reads the stored states, not the times, so it relies on the states being worked out again
    /// after a stamp and at the end of the day.
    /// </summary>
    public static bool IsCanFriendExchange() => IsCanReceiveFriendAp && friendSendApData.friendApStateDic.Values
        .Any(state => state is SendFriendApButtonState.CanSend or SendFriendApButtonState.InReturn or SendFriendApButtonState.CanReceive);

    /// <summary>Sends to one friend and collects from him, as far as either is due. True when stamina was collected.</summary>
    public static bool SendFriendAp(Data.PlayerData friend)
    {
        uint id = friend.UserId;
        // Sending and collecting are tried independently: either may be due without the other, and
        // a failed send does not prevent the collection.
        bool sent = !friendSendApData.IsSent(id) && RequestSendFriendAp([id]);
        bool collected = friendSendApData.IsWaiting(id) && IsCanReceiveFriendAp && RequestReceiveFriendAp([id]);
        if (sent || collected) Event_SendFriendAp?.Invoke((int)id);
        TellGifts();
        Event_FriendApExchange?.Invoke();
        if (collected) TellCount();
        return collected;
    }

    /// <summary>The same with all friends. True when anything was sent or collected.</summary>
    /// <param name="receiveApCount">The stamina collected.</param>
    public static bool FriendApExchange(out int receiveApCount)
    {
        receiveApCount = 0;
        // Caps the collection. With 20 allowed and 18 received, 2 remain, so of five waiting gifts
        // the first two are collected. At 0 none are collected, but sending still goes ahead.
        int remaining = CurrentLevelMaxSendApTimes - TodayReceiveFriendApCount;
        if (remaining < 0)
        {
            Debug.LogError($"好友体力_错误,剩余领取次数为负{remaining},当前最大领取次数:{CurrentLevelMaxSendApTimes},已领取次数:{TodayReceiveFriendApCount}");
            return false;
        }

        uint[] friends = [.. friendSendApData.friendApStateDic.Keys];
        List<uint> toSend = [.. friends.Where(id => !friendSendApData.IsSent(id))], toCollect = [.. friends.Where(friendSendApData.IsWaiting).Take(remaining)];
        bool sent = toSend.Count > 0 && RequestSendFriendAp(toSend);
        // Three gifts of 5 report 15 here, when the request has left; the supplies themselves
        // change only with the reply.
        if (toCollect.Count > 0 && RequestReceiveFriendAp(toCollect)) receiveApCount = SingleReceiveFriendApCount * toCollect.Count;
        if (!sent && receiveApCount == 0) return false;
        TellCount();
        TellGifts();
        Event_FriendApExchange?.Invoke();
        return true;
    }

    /// <summary>False when the request could not leave; then nothing has changed.</summary>
    public static bool RequestSendFriendAp(List<uint> friendIdList)
    {
        Network.GiftFriendApEvent gifts = new() { DestUserId = { friendIdList } };
        // A result of 0 means that the request did not leave, so the times stay unstamped and the
        // friends can be tried again.
        if (GameNetMgr.Send((int)Cmd.FriendCmd.GiftAp, gifts, null, null, "请求赠送好友体力") == 0) return false;
        friendIdList.ForEach(friendSendApData.SetFriendInfoGiftApTime);
        return true;
    }

    /// <inheritdoc cref="RequestSendFriendAp"/>
    public static bool RequestReceiveFriendAp(List<uint> friendIdList)
    {
        Network.ReceiveFriendApEvent gifts = new() { DestUserId = { friendIdList } };
        // The number of friends travels with the request, since the reply handler needs it to work
        // out the stamina.
        if (GameNetMgr.Send((int)Cmd.FriendCmd.ReceiveAp, gifts, RequestReceiveFriendAp, friendIdList.Count, "请求领取好友赠送的体力") == 0) return false;
        friendIdList.ForEach(friendSendApData.SetFriendInfoReceiveApTime);
        // Counted before the reply arrives, so that a further collection made meanwhile already
        // sees the smaller allowance.
        AddFriendDataApReceiveCount(friendIdList.Count);
        return true;
    }

    /// <summary>A friend has sent stamina.</summary>
    public static void ReceivedFriendApResponse(int friendId, long friendSendTimeStamp)
    {
        friendSendApData.AddFriendSendApTimeStamp((uint)friendId, friendSendTimeStamp);
        TellCount();
        TellGifts();
    }

    public static void InitializeFromServer() => friendSendApData.InitForFriendSendState(friendData);

    /// <summary>
    /// Gives the new friend a state at once; FriendApExchange goes through the keys of
    /// friendApStateDic and would pass over a friend without one.
    /// </summary>
    public static void AddFriendSendApDataOnAddFriend(int friendId) => friendSendApData.SetFriendSendState((uint)friendId);

    public static void RemoveFriendSendApDataOnDeleteFriend(int friendId)
    {
        friendSendApData.RemoveFriendInfoDataOnDelete((uint)friendId);
        TellGifts();
        Event_FriendApExchange?.Invoke();
        TellCount();
    }

    public static void AddFriendDataApReceiveCount(int count) => friendData.ApReceiveCount += (uint)count;

    public static void ClearFriendSendApData()
    {
        friendSendApData.friendInfoDic.Clear();
        friendSendApData.friendApStateDic.Clear();
    }

    public static void StartApReceiveRefreshTimer() => CountAfreshAt(TimerMgr.EndOfDayTimestampSecond);

    /// <summary>
    /// Each run starts the next timer at least a day later. If midnight was 1000000 and the clock
    /// still reports that value, Math.Max picks 1086400, not a moment that has already come.
    /// </summary>
    static void CountAfreshAt(long midnight) => apReceiveRefreshTimer = TimerMgr.StartTimerWithTimestamp(midnight, _ =>
    {
        // Reset before the events below, because the red dot they carry depends on the remaining
        // allowance.
        friendData.ApReceiveCount = 0;
        // Stored states do not follow the clock by themselves. The keys are copied because the
        // loop writes to the same dictionary.
        foreach (uint friend in friendSendApData.friendApStateDic.Keys.ToArray()) friendSendApData.SetFriendSendState(friend);
        Event_DataRefresh?.Invoke();
        // What nobody collected is gone, and so is what promised it.
        TellGifts();
        TellCount();
        // The clock's own end of the day may move on later in this frame.
        CountAfreshAt(Math.Max(TimerMgr.EndOfDayTimestampSecond, midnight + Day));
    });

    static void RequestReceiveFriendAp(InteractiveData reply)
    {
        if (reply.successful) ComUtil.ModifySupplies(Data.Variable.Ap, SingleReceiveFriendApCount * (int)reply.paraml!, false);
    }

    static void TellGifts() => Event_FriendSendApRedDot?.Invoke(GetFriendSendApRedDot());
}
