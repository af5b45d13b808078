namespace Ravok.Game;

// Objects that grow when they are fed.
public sealed partial class MapMgr
{
    /// <summary>All of them on the board.</summary>
    public static readonly List<MapObject> upgradeEntityDict = [];
    public static Network.FeedObjectUpgradeEvent itemUpgradeEvent = new();

    static void ResetFeeding()
    {
        upgradeEntityDict.Clear();
        itemUpgradeEvent = new();
    }

    /// <summary>The next form of the object has been had once.</summary>
    public static bool IsExitUpgradeMapObject(int secondaryId) => TableDataMgr.TryGetSingleMapObjectTableData(secondaryId + 1, out _) && MuseumModel.IsUnlocked(secondaryId + 1);

    /// <summary>Somebody on the board eats this; the article's count is what it feeds.</summary>
    public static (bool Can, Article? Feed) CanUpgrade(int consumeId) => default;

    public static MapObject? GetHightMarvelFoeBeFeed(int consumeId) => null;

    public static MapObject? FindUpgradeMapObject(MapObjectGameData data) => upgradeEntityDict.Find(o => o.Data == data);

    public static void UpgradeMapObject(MapObject dragMapObject) { }

    public static void UpgradeTagertMapObject(MapObject dragMapObject, MapObject beFeededMapObject, int addExp) { }
}
