/*
 * Holds the friend data, the search result and the current page as static state shared by the
 * whole class. InitializeGameData and a reconnection ask the server for the data, and
 * GetFriendListHander replaces friendData, sorts the friends and rebuilds the gift states. Later
 * answers and notifications change the lists through the add, remove and delete methods. Listeners
 * learn of it through static events: one carries the red dot count, another asks the open page to
 * redraw. Clear ends the session, saving the blacklist before emptying it.
 */
namespace Ravok.Game;

/// <summary>The pages of the friends' window.</summary>
public enum FriendUIWindowsEnum
{
    MyFriend = 0,
    SearchFriend = 1,
    ApplyFriend = 2,
    BlackList = 3,
}

/// <summary>Friends, applications, gifts of stamina and the blacklist.</summary>
public sealed partial class FriendModel : IModel
{
    public const int TextListFull = 204000023;

    const int TextBefriended = 204000025;

    public static Action? Event_DataRefresh;

    /// <summary>With <see cref="GetFriendRedDotCount"/>.</summary>
    public static Action<int>? Event_Apply_ReceiveAp_CountChange;

    public static FriendUIWindowsEnum friendUIWindowsType;
    public static Data.FriendData friendData = new();
    public static Network.SearchUserResponse searchUserData = new();

    static readonly Debug friendDebug = new(nameof(FriendModel));

    /// <summary>
    /// Static fields outlive a session, so the reset covers those of the whole class. The read-only
    /// collections are emptied in place because they cannot be replaced.
    /// </summary>
    static FriendModel() => StaticState.OnReset(() =>
    {
        Event_DataRefresh = Event_FriendApExchange = null;
        Event_Apply_ReceiveAp_CountChange = Event_SendFriendAp = Event_FriendSendApRedDot = null;
        (friendUIWindowsType, friendData, searchUserData, apReceiveRefreshTimer) = (FriendUIWindowsEnum.MyFriend, new(), new(), 0);
        blackDataList.Clear();
        ClearServerRquestDic();
        ClearFriendSendApData();
    });

    public static int applyCount => friendData.ApplicationList.Count;

    public static bool RefuseAnyApply => friendData.RefuseApply;

    /// <summary>
    /// Caps the number at 1: no applications give 0, five give 1.
    /// </summary>
    public static int ShowFriendApplyReddot => Math.Min(1, applyCount);

    public static int MostFriends => TableDataMgr.GetConstById(Config.Define.Friend301);

    /// <summary>
    /// The limit itself counts as full: with a limit of 50, the fiftieth friend is accepted and the
    /// next is not.
    /// </summary>
    public static bool IsFull => friendData.FriendList.Count >= MostFriends;

    void IModel.Initialize() => MapMgr.Event_OnMapBindFinished += OnMapLoadFinishHandler;

    void IModel.InitializeGameData()
    {
        OnManualReconnection();
        StartApReceiveRefreshTimer();
    }

    void IModel.InitializeDependentData() => LoadCacheData();

    void IModel.Clear()
    {
        ClearFriendSendApData();
        TimerMgr.Stop(ref apReceiveRefreshTimer);
        // Reads blackDataList, so it has to run before the list is cleared.
        SaveCacheData();
        // A next login that breaks off early clears again, and would write them into its own account's database.
        blackDataList.Clear();
    }

    /// <summary>
    /// Applications count singly and waiting gifts add at most 1, so three applications and several
    /// gifts give 4.
    /// </summary>
    public static int GetFriendRedDotCount() => applyCount + GetFriendSendApRedDot();

    public static void RefreshFriendReddot() => ChatModel.OnReadCountChange();

    public static Data.PlayerData? GetPlayerData(int userId) => friendData.FriendList.FirstOrDefault(friend => friend.UserId == userId);

    public static bool FindIsFriendByUserId(uint userId) => GetPlayerData((int)userId) is not null;

    /// <summary>Starts afresh from what the server knows.</summary>
    public static void OnManualReconnection()
    {
        LoadGameDataFromServer(null);
        // The load above does not go through SendOnce, so clearing the keys after it loses
        // nothing.
        ClearServerRquestDic();
    }

    public static void LoadGameDataFromServer(Action<bool>? callBack) =>
        GameNetMgr.Send<Network.GetFriendDataResponse>((int)Cmd.FriendCmd.GetFriendData, null, GetFriendListHander, callBack, "请求好友数据", true);

    public static void AddFriend(Data.PlayerData player)
    {
        // Fullness is tested first, so a full list shows the toast even for somebody already in
        // it. Otherwise a known friend is skipped, and the same news arriving twice adds one
        // entry.
        if (IsFull) Toast.Say(TextListFull);
        else if (!FindIsFriendByUserId(player.UserId))
        {
            friendData.FriendList.Add(player);
            AddFriendSendApDataOnAddFriend((int)player.UserId);
        }
    }

    /// <summary>Somebody has said yes to the player.</summary>
    public static void Befriended(Data.PlayerData friend)
    {
        AddFriend(friend);
        // The two may have asked each other.
        RemoveApplyPlayer((int)friend.UserId);
        Toast.Say(TextBefriended, OthersWords.Plain(friend.Nickname));
        RefreshFriendReddot();
        CheckingAndRefreshing(FriendUIWindowsEnum.MyFriend, FriendUIWindowsEnum.ApplyFriend);
    }

    public static void DeleteFriend(int userId)
    {
        // An unknown id is only logged; chat, gifts and events stay untouched.
        if (GetPlayerData(userId) is not { } friend)
        {
            friendDebug.E("删除好友时 并没有存在在好友列表");
            return;
        }

        // Removed before the gift data, whose removal raises events, so their listeners already
        // see the shorter list.
        friendData.FriendList.Remove(friend);
        ChatModel.ClosePrivateChat(userId);
        RemoveFriendSendApDataOnDeleteFriend(userId);
    }

    public static void AddApplyPlayer(Data.PlayerData player)
    {
        friendData.ApplicationList.Add(new Data.FriendApplicationItem { Player = player, Timestamp = TimerMgr.TimestampSecond });
        TellCount();
        RefreshFriendReddot();
        CheckingAndRefreshing(FriendUIWindowsEnum.ApplyFriend);
    }

    public static void RemoveApplyPlayer(int userId)
    {
        if (friendData.ApplicationList.FirstOrDefault(item => item.Player?.UserId == userId) is { } application) friendData.ApplicationList.Remove(application);
        // Told even when no application matched, as happens when a new friend had never applied.
        TellCount();
    }

    public static void RemoveAllApplyPlayer()
    {
        friendData.ApplicationList.Clear();
        TellCount();
    }

    /// <summary>The same news, for a server that sends them through the chat.</summary>
    public static void NotificationHandler(Data.ChatBroadcastData message)
    {
        if (message.PlayerData is not { } player) return;
        // An application refreshes its own page in AddApplyPlayer and then leaves by the last
        // return below. While applications are refused it is dropped.
        if (message.Type == Data.ChatMessageType.FriendApplication && !RefuseAnyApply) AddApplyPlayer(player);
        if (message.Type == Data.ChatMessageType.AddFriend) AddFriend(player);
        else if (message.Type == Data.ChatMessageType.DeleteFriend) DeleteFriend((int)player.UserId);
        else return;
        CheckingAndRefreshing(friendUIWindowsType);
    }

    static void GetFriendListHander(InteractiveData<Network.GetFriendDataResponse> reply)
    {
        // A failed reply keeps the data already held, but the callback below still runs and learns
        // of the result.
        if (reply.successful)
        {
            if (reply.responseData?.Data is null) friendDebug.D("好友数据获取成功，但好友数据为Null");
            friendData = reply.responseData?.Data ?? new();
            // Copied into an array first, because the list it reads is cleared next.
            Data.PlayerData[] byLastVisit = [.. friendData.FriendList.OrderByDescending(friend => friend.OfflineTime)];
            friendData.FriendList.Clear();
            // Online friends come first, by rising OfflineTime, then the others by falling
            // OfflineTime. With A 10 and B 20 online, C 5 and D 15 offline, the sorted array is B,
            // D, A, C and the list becomes A, B, D, C.
            friendData.FriendList.Add([.. byLastVisit.Where(friend => friend.IsOnline).Reverse(), .. byLastVisit.Where(friend => !friend.IsOnline)]);
            // Needs the new friendData in place, and has to come before the counts below, which
            // read the gift times it fills in.
            InitializeFromServer();
            TellCount();
            TellGifts();
            RefreshFriendReddot();
        }

        (reply.paraml as Action<bool>)?.Invoke(reply.responseCode == 0);
    }

    static void OnMapLoadFinishHandler()
    {
        if (GameMgr.CurrentState is GameState.MergeScene or GameState.FightingScene) TellCount();
    }

    static void TellCount() => Event_Apply_ReceiveAp_CountChange?.Invoke(GetFriendRedDotCount());

    static void CheckingAndRefreshing(params ReadOnlySpan<FriendUIWindowsEnum> pages)
    {
        // Raises the event only for the page that is showing in an open window; the callers pass
        // different pages, so one call redraws at most once.
        foreach (FriendUIWindowsEnum page in pages)
            if (page == friendUIWindowsType && UIMgr.IsOpen<FriendUICtrl>()) Event_DataRefresh?.Invoke();
    }
}
