namespace Ravok.Game;

/// <summary>Friends, applications and the blacklist.</summary>
public sealed class FriendModel : IModel
{
    public static Action? Event_DataRefresh;

    /// <summary>1 when friends' action points wait.</summary>
    public static Action<int>? Event_FriendSendApRedDot;

    static readonly List<BlackPlayerData> blackList = [];

    static FriendModel() => StaticState.OnReset(() =>
    {
        Event_DataRefresh = null;
        Event_FriendSendApRedDot = null;
        blackList.Clear();
    });

    public static bool IsFull => false;

    public static bool FindIsFriendByUserId(uint userId) => false;

    public static int GetFriendSendApRedDot() => 0;

    public static void RequestAddFriend(int userID) { }

    public static void AddBlackList(Data.PlayerData data) { }

    public static void AddApplyPlayer(Data.PlayerData data) => Event_DataRefresh?.Invoke();

    public static void DeleteFriend(int userId)
    {
        Debug.Log("删除好友时 并没有存在在好友列表");
    }

    /// <summary>A friend has sent action points.</summary>
    public static void ReceivedFriendApResponse(int friendId, long friendSendTimeStamp) => Event_FriendSendApRedDot?.Invoke(GetFriendSendApRedDot());

    public static void SaveCacheData()
    {
        foreach (BlackPlayerData player in blackList) LocalDBMgr.SetData(player);
        Debug.Log("保存黑名单");
    }

    void IModel.Clear() => blackList.Clear();
}
