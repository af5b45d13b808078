namespace Ravok.Game;

// Trophy balls, and boxes that must be bought.
public sealed partial class MapMgr
{
    /// <summary>What the next trophy ball holds.</summary>
    public static readonly List<Article> trophyBallItemList = [];

    /// <summary>The purchase that is being written for the server.</summary>
    public static Network.UnlockCommonPayBoxEvent? unLockDataEvent;

    static void ResetChests()
    {
        trophyBallItemList.Clear();
        unLockDataEvent = null;
    }

    public static bool ClickTrophyBall(MapObject mapObject) => false;

    public static MapObject? AddTrophyBall(Vector3 position, Article article) => null;

    public static MapObject? AddTrophyBall(Vector3 position, List<Article> articles) => null;

    public static MapObject? AddTrophyBall(Vector3 position, int id) => null;

    /// <summary>With the contents that wait for it.</summary>
    public static MapObject? AddTrophyBall(Vector3 position) => null;

    public static MapObject? AddTrophyBall(Data.AirStorageItem record, Vector3 position) => null;

    /// <summary>Into the village, wherever the player is.</summary>
    public static MapObject? AddTrophyBall_MergeScene(List<Article> rewardlist) => null;

    /// <inheritdoc cref="AddTrophyBall_MergeScene(List{Article})"/>
    public static MapObject? AddTrophyBall_MergeScene(Data.AirStorageItem record, Vector3 position) => null;

    public static void Event_SpecialBallInteractionComplete(MapObject mapObject) { }

    public static void Event_TreasureChestInteractionComplete(MapObject mapObject, int costCount, int diamondCount) { }

    public static bool CheckArticlesCanPlace(Article article) => false;

    public static bool CheckArticlesCanPlace(List<Article> articles) => false;

    public static void Server_UnlockCommonPayBox(MapObject mapObject, int costVariavle, int costCount, int costDiamond) { }

    public static void Server_RequestUnlockObject(int cmd, string tag, MapObject? addObjext) { }
}
