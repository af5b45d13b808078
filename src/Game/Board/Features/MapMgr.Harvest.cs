/*
 * Keeps the state for harvesting ruins and miracles: the objects concerned, the last selected one,
 * the current table row and the collected data by number. All of it is static, so one set serves
 * the whole of MapMgr, and ResetHarvest puts it back to its starting values together.
 */
namespace Ravok.Game;

// Ruins and miracles that are harvested for action points.
public sealed partial class MapMgr
{
    public static readonly List<MapObject> msCollectEntityList = [], currentShowProgressMapObjs = [];
    public static MapObject? lastSelectedMapObject;
    public static HarvestEventTableData? currentCollectTbData;
    public static Dictionary<int, int> allCollectDataDic = [];

    /// <summary>
    /// A new field of this part must be reset here too, or its value outlives the reset.
    /// </summary>
    static void ResetHarvest()
    {
        msCollectEntityList.Clear();
        currentShowProgressMapObjs.Clear();
        lastSelectedMapObject = null;
        currentCollectTbData = null;
        // Replaced, not cleared as the lists are: whoever still holds the old dictionary keeps its
        // entries and does not see new ones.
        allCollectDataDic = [];
    }

    public static bool MsCollectBehaviorHandle(MapObject mapObject, string sourceTag) => false;

    public static void CollectMSRuin(MapObject mapObject, string sourceTag) { }

    public static void CollectAnimationCallBackHandler(MapObject mapObject, string sourceTag) { }

    public static void OutputCollectItems(MapObject mapobject, string sourceTag) { }

    public static void CollectOutput(MapObject tappedMapobject) { }

    public static void CollectOutMode(MapObject tappedMapobject) { }

    /// <summary>The object may be harvested again.</summary>
    public static void Event_CollectTimeOverHandler(MapObjectGameData obj) { }

    public static void BindMapMgrFinishedHandler(SceneLoaderBase loaderBase) { }

    public static void FindRuinToShowCollectProgressBar(MapObject? mapObj) { }

    public static void Event_PressObjectHandler(Vector2 pos, MapObject? pressedMapObject) { }

    public static void Event_ClickObjectHandler(Vector2 pos, MapObject? clickMapObject) { }

    public static bool IsThereCanCollectRuins() => false;
}
