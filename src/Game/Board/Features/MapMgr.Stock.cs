/*
 * Keeps the objects that hold others: blind boxes on the board, those that wait for a callback,
 * the contents of the next trophy ball, and the events being put together for the server. The
 * state is static, and ResetStock clears it as a whole. Two narrower clean-ups touch only the
 * blind boxes.
 */
namespace Ravok.Game;

// Objects that hold others: chests, blind boxes, trophy balls.
public sealed partial class MapMgr
{
    public static readonly List<MapObject> blindBoxEntityList = [], blindBoxWaitingCallBackList = [];

    /// <summary>What the next trophy ball holds.</summary>
    public static readonly List<Article> trophyBallItemList = [];

    public static Network.ReleaseObjectStockEvent? storeDataEvent, releaseStockDataEvent;
    public static Network.UnlockCommonPayBoxEvent? unLockDataEvent;

    static void ResetStock()
    {
        // This list is declared with the taps but emptied here, so its reset depends on this
        // method being run.
        clickCopyList.Clear();
        blindBoxEntityList.Clear();
        blindBoxWaitingCallBackList.Clear();
        trophyBallItemList.Clear();
        storeDataEvent = releaseStockDataEvent = null;
        unLockDataEvent = null;
    }

    public static void ClickToReleaseStock(MapObject mapObject) { }

    public static bool OpenBlindBoxStore(MapObject mapObject) => true;

    /// <summary>
    /// Empties both lists, so no box is left waiting after its entity has been forgotten.
    /// </summary>
    public static void ClearBlindBoxEntity()
    {
        blindBoxEntityList.Clear();
        blindBoxWaitingCallBackList.Clear();
    }

    /// <summary>
    /// Empties only the entity list; boxes that wait for a callback stay listed, unlike in
    /// ClearBlindBoxEntity.
    /// </summary>
    public static void InitBlindBoxMgrData() => blindBoxEntityList.Clear();

    /// <summary>
    /// Searches in list order for the entity that carries this data, and gives null when none does.
    /// </summary>
    public static MapObject? FindBlindBoxEntity(MapObjectGameData obj) => blindBoxEntityList.Find(o => o.Data == obj);

    // The messages that tell the server: of a released stock, and of a blind box.

    public static void Server_TapStoreReadyObjectData() { }

    public static void Server_TapStoreSelfData(MapGrid cell, int id) { }

    public static void Server_TapStoreAddObjectData(MapObject mapObject) { }

    public static void Server_TapStoreWhetherRemove(bool remove) { }

    public static void Server_TapRequestStoreObject() { }

    public static void Server_StoreReadyObjectData() { }

    public static void Server_StoreSelfData(MapGrid cell, int id) { }

    public static void Server_StoreAddObjectData(MapObject mapObject) { }

    public static void Server_StoreAddMaterial(Article article) { }

    public static void Server_StoreWhetherRemove(bool remove) { }

    public static void Server_RequestStoreObject() { }
}
