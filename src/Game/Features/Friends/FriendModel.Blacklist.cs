/*
 * Keeps the blocked players in blackDataList and mirrors them in the local database. LoadCacheData
 * replaces the list with the stored records, oldest block first, and AddBlackList appends, which
 * keeps that order.
 */
namespace Ravok.Game;

// Blocked players. The server knows nothing of them.
public sealed partial class FriendModel
{
    const int TextBlocked = 208000051, TextBlockedAlready = 208000052;

    public static readonly List<BlackPlayerData> blackDataList = [];

    public static bool IsInBlackList(uint userId) => blackDataList.Exists(blocked => blocked.userID == userId);

    public static void AddBlackList(Data.PlayerData data)
    {
        bool known = IsInBlackList(data.UserId);
        // Blocking somebody twice keeps the first record, with its name, level and time as they
        // were then.
        if (!known) blackDataList.Add(new((int)data.UserId, data.Nickname, (int)data.Level, data.Avatar, (int)data.CurrentAvatar, TimerMgr.TimestampSecond));
        Toast.Say(known ? TextBlockedAlready : TextBlocked);
        SaveCacheData();
    }

    public static void RemoveBlackList(int userId)
    {
        if (blackDataList.Find(blocked => blocked.userID == userId) is not { } record) return;
        blackDataList.Remove(record);
        // Saving writes only the records still in the list, so a removed one has to be deleted
        // from the database here.
        DeleteCacheData(record);
        Event_DataRefresh?.Invoke();
    }

    public static void LoadCacheData()
    {
        blackDataList.Clear();
        blackDataList.AddRange(LocalDBMgr.GetDataTable<BlackPlayerData>().OrderBy(blocked => blocked.blackTime));
    }

    public static void SaveCacheData()
    {
        foreach (BlackPlayerData blocked in blackDataList) LocalDBMgr.SetData(blocked);
        Debug.Log("保存黑名单");
    }

    public static void DeleteCacheData(BlackPlayerData record) => LocalDBMgr.DeleteData<BlackPlayerData>(record.id);
}
