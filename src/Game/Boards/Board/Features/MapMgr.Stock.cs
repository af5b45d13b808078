/*
 * Lets the stock of an object out onto the board and writes a record of it for the server.
 * ClickToReleaseStock lets out as much as finds room and may remove the object; OpenBlindBoxStore
 * lets out a single item. Each has its own event, releaseStockDataEvent or storeDataEvent, which
 * passes through the Server_ methods in a fixed order: a Ready step creates it, others fill it in,
 * and a Request step hands it to the network cache. When Ready leaves the event null, the filling
 * steps do nothing, so the board code needs no branch of its own.
 */
namespace Ravok.Game;

// Objects that hold others: what a tap lets out, and what the server learns of it.
public sealed partial class MapMgr
{
    const float BlindBoxFlight = 0.3f;

    /// <summary>A chest that says so by its type only.</summary>
    const int ObjectType_OldChest = 7323;

    public static readonly List<MapObject> blindBoxEntityList = [], blindBoxWaitingCallBackList = [];

    /// <summary>The releases that are being written: of stores and blind boxes, and of objects that are tapped or harvested.</summary>
    public static Network.ReleaseObjectStockEvent? storeDataEvent, releaseStockDataEvent;

    static void ResetStock()
    {
        // The copies belong to the tap code, but are dropped here with the rest. The list is only
        // cleared; ClearClickOutputEntity is what recycles them.
        clickCopyList.Clear();
        blindBoxEntityList.Clear();
        blindBoxWaitingCallBackList.Clear();
        storeDataEvent = releaseStockDataEvent = null;
    }

    /// <summary>Everything that finds room comes out; an object that is used up and empty goes.</summary>
    public static void ClickToReleaseStock(MapObject mapObject)
    {
        MapObjectGameData data = mapObject.Data;
        Point home = mapObject.StaticPos;
        // Fetched up front because LeaveRemains needs the cell after the object has been removed.
        MapGrid cell = GetMapGrid(home)!;
        Server_TapStoreReadyObjectData();
        Server_TapStoreSelfData(cell, data.Id);
        OutputReturnData released = OutputSceneObjectList(data.stockDataList, GetWorld(home), true);
        // On None the method ends before the stock is changed and before the record is handed on.
        // The next Ready step replaces that record.
        if (released.outputResultType == OutputResultEnum.None) return;

        // The stock becomes exactly what was not placed: of 5 articles with 3 placed, 2 stay for
        // the next tap.
        data.stockDataList.Clear();
        data.stockDataList.AddRange(released.notPutInList);
        foreach (MapObject placed in released.buildMapObject) Server_TapStoreAddObjectData(placed);
        FlyToCells(released.buildGridEntityList, GetGridPostion_Center(home));
        if (released.increaseNumericalList is [.., var currency] && releaseStockDataEvent is { } release)
            release.Material = ComUtil.ConvertArticleToMaterial(currency);
        if (data.CanClick && data.BasicTableData!.initLock && released.buildMapObject.Count > 0)
            VFXMgr.PlaytreasureChestOpenEffects(mapObject.Transform.Position);
        if (data.IsBlindBox || data.IsTreasureChest || data.ObjectType == ObjectType_OldChest) SoundMgr.Instance?.Play(SoundDataEnum.sfx_mergefield_open);

        bool isEmpty = released.notPutInList.Count == 0;
        // A tap destroys the object only if its stock is empty, it can be clicked, no taps are
        // left and its click row says isDestroy. With 1 tap left it stays, and a missing click row
        // fails the pattern, so it stays then too.
        bool tapDestroy = isEmpty && data is { CanClick: true, ClickOutputCurrentMount: < 1, clickOutputdata.isDestroy: true };
        bool harvestDestroy = isEmpty && data.CollectCanDestroy;
        Debug.Log($"点击后销毁:{tapDestroy}, 采集后销毁 ：{harvestDestroy}");
        if (tapDestroy || harvestDestroy)
        {
            // The harvest row and the ruin flag are read before the removal, because both are used
            // after it.
            HarvestEventTableData? harvest = data.collectTableData;
            bool isRuin = data.IsMergeSceneRuins;
            RemoveOneMapObject(mapObject);
            Server_TapStoreWhetherRemove(true);
            if (isRuin) PoolMgr_ObjectTip.ShowTipOnClickOrCollectOver_ToDestroyObject();
            // Runs after the removal, as the remains go into the same cell, and before the Request
            // step, so that DestroyOutput still gets into the record.
            if (harvestDestroy) LeaveRemains(cell, harvest!);
        }
        else
        {
            mapObject.RefreshStoreIcon();
            PoolMgr_ObjectTip.ShowClickTipOnObjectHasStock(mapObject);
        }

        // Has to come after the last filling step, since the event is handed over as it stands.
        Server_TapRequestStoreObject();
        released.AddNumericalInGame(false);
    }

    /// <summary>One thing comes out of a blind box at a time.</summary>
    public static bool OpenBlindBoxStore(MapObject mapObject)
    {
        List<Article> stock = mapObject.Data.stockDataList;
        Point home = mapObject.StaticPos;
        Server_StoreReadyObjectData();
        Server_StoreSelfData(GetMapGrid(home)!, mapObject.Data.Id);
        // An empty stock, or a first article with a count of 0, ends the opening here, and nothing
        // is handed to the network.
        if (stock is not [{ count: > 0 } next, ..]) return true;
        // A separate article with a count of 1 is offered, so the stock keeps its own count until
        // the item has found room.
        OutputReturnData released = OutputSceneObjectList([new Article(next.id, 1)], GetWorld(home), true);
        if (released.outputResultType == OutputResultEnum.None) return true;

        // A count of 3 becomes 2 and the article stays first in line. A count of 1 becomes 0 and
        // the article is dropped, so the next opening takes the one behind it.
        if (--next.count == 0) stock.RemoveAt(0);
        foreach (MapObject placed in released.buildMapObject) Server_StoreAddObjectData(placed);
        foreach (Article currency in released.increaseNumericalList) Server_StoreAddMaterial(currency);
        foreach (MapObject placed in released.buildGridEntityList)
            AnimMgr.PlayMoveAnimation(placed, GetGridPostion_Center(home), GetWorld(placed.StaticPos), BlindBoxFlight);
        Server_StoreWhetherRemove(stock.Count == 0);
        if (stock.Count == 0) RemoveOneMapObject(mapObject);
        Server_RequestStoreObject();
        released.AddNumericalInGame(true);
        return true;
    }

    public static void ClearBlindBoxEntity()
    {
        blindBoxEntityList.Clear();
        blindBoxWaitingCallBackList.Clear();
    }

    public static void InitBlindBoxMgrData() => blindBoxEntityList.Clear();

    public static MapObject? FindBlindBoxEntity(MapObjectGameData obj)
    {
        MapObject? found = blindBoxEntityList.Find(box => box.Data == obj);
        if (found is null) Log.Error("没有找到 计时器回调的MapObject");
        return found;
    }

    // The steps that write a release for the server. Elsewhere than in the village there is nothing to tell.

    public static void Server_TapStoreReadyObjectData() => releaseStockDataEvent = ComUtil.CanSendToServer ? new() : null;

    public static void Server_TapStoreSelfData(MapGrid cell, int id)
    {
        if (releaseStockDataEvent is { } release) release.Coordinate = ComUtil.ConvertPointToCoordinateData(cell.Data.Point, id);
    }

    /// <summary>
    /// With no event, the conditional access skips its argument as well, so the object is not even
    /// converted.
    /// </summary>
    public static void Server_TapStoreAddObjectData(MapObject mapObject) =>
        releaseStockDataEvent?.AddObject.Add(ComUtil.ConverMapObjectToObjectInfo(mapObject));

    public static void Server_TapStoreWhetherRemove(bool remove)
    {
        if (releaseStockDataEvent is { } release) release.RemoveObj = remove;
    }

    public static void Server_TapRequestStoreObject() => SendRelease(releaseStockDataEvent);

    public static void Server_StoreReadyObjectData() => storeDataEvent = ComUtil.CanSendToServer ? new() : null;

    public static void Server_StoreSelfData(MapGrid cell, int id)
    {
        if (storeDataEvent is { } release) release.Coordinate = ComUtil.ConvertPointToCoordinateData(cell.Data.Point, id);
    }

    public static void Server_StoreAddObjectData(MapObject mapObject) => storeDataEvent?.AddObject.Add(ComUtil.ConverMapObjectToObjectInfo(mapObject));

    public static void Server_StoreAddMaterial(Article article)
    {
        if (storeDataEvent is { } release) release.Material = ComUtil.ConvertArticleToMaterial(article);
    }

    public static void Server_StoreWhetherRemove(bool remove)
    {
        Debug.Log($"可否销毁：{remove}");
        if (storeDataEvent is { } release) release.RemoveObj = remove;
    }

    public static void Server_RequestStoreObject() => SendRelease(storeDataEvent);

    static void SendRelease(Network.ReleaseObjectStockEvent? release)
    {
        // Creating an event depends on CanSendToServer, handing it over on
        // CanSendToServerForBaseCamp. An event can therefore be filled in completely and still not
        // go out.
        if (release is not null && ComUtil.CanSendToServerForBaseCamp) GameNetMgr.CacheSend((int)Cmd.GameSerCmd.ReleaseObjectStock, release, tag: "释放库存");
    }

    /// <summary>What takes the place of an object that was harvested to the end.</summary>
    static void LeaveRemains(MapGrid cell, HarvestEventTableData harvest)
    {
        currentCollectTbData = harvest;
        // A harvest row without destroyOutput, or a roll that is not above 0, puts nothing in the
        // cell.
        if (harvest.destroyOutput is not { } remains || TableDataMgr.CalculateOutput(remains) is not (> 0 and var id)) return;
        if (AddEntity(cell, id) is { } left && releaseStockDataEvent is { } release) release.DestroyOutput = ComUtil.ConverMapObjectToObjectInfo(left);
    }
}
