namespace Ravok.Game;

// A tap on an object that holds others lets them out.
public sealed partial class MapMgr
{
    public static bool ClickStoreObject(MapObject mapObject)
    {
        MapObjectGameData data = mapObject.Data;
        if (!data.HasStock && !data.IsGoldOverFlowObject) return false;
        if (data.IsBlindBox) OpenBlindBoxStore(mapObject);
        else if (data.IsTrophyBall) ClickTrophyBall(mapObject);
        else if (!data.IsGoldOverFlowObject) ReleaseStore(mapObject, goesWhenEmpty: IsMereContainer(data));
        else if (PlayerModel.GameData.Gold < PlayerModel.GameData.GoldCeiling) PayOutOverflow(mapObject);
        else Toast.Say(TextGoldIsFull);
        if (mapObject.Data is null) return true;
        mapObject.RefreshStoreIcon();
        RefreshShowMainMiracleExploreFinishTip(mapObject);
        return true;
    }

    /// <summary>Before an object is fed, sold or deleted: what is inside must not go with it.</summary>
    /// <returns>False when some of it finds no room.</returns>
    public static bool LetOutWhatWaits(MapObject mapObject)
    {
        MapObjectGameData data = mapObject.Data;
        if (!data.HasStock || data.ObjectStatus == MapObjectStatus.Lock) return true;
        int held = data.stockDataList.Sum(article => article.count);
        ReleaseStore(mapObject, goesWhenEmpty: false);
        mapObject.RefreshStoreIcon();
        // That nothing at all found room has been said.
        if (data.HasStock && data.stockDataList.Sum(article => article.count) < held) Toast.Say(TextNoRoom);
        return !data.HasStock;
    }

    static void ReleaseStore(MapObject mapObject, bool goesWhenEmpty)
    {
        MapObjectGameData data = mapObject.Data;
        Point home = mapObject.StaticPos;
        OutputReturnData released = OutputSceneObjectList(data.stockDataList, GetWorld(home), true);
        if (released.outputResultType == OutputResultEnum.None) return;
        Server_StoreReadyObjectData();
        Server_StoreSelfData(GetMapGrid(home)!, data.Id);
        data.stockDataList.Clear();
        data.stockDataList.AddRange(released.notPutInList);
        foreach (MapObject placed in released.buildMapObject)
        {
            Server_StoreAddObjectData(placed);
            if (!placed.Data.IsDetached) AnimMgr.PlayTipFlyAnimation(placed, GetGridPostion_Center(home), GetWorld(placed.StaticPos));
        }

        foreach (Article currency in released.increaseNumericalList) Server_StoreAddMaterial(currency);
        bool isSpent = !data.HasStock && goesWhenEmpty;
        Server_StoreWhetherRemove(isSpent);
        if (isSpent) RemoveOneMapObject(mapObject);
        Server_RequestStoreObject();
        // What is tapped or harvested gives more than the treasury holds, here as at the server.
        released.AddNumericalInGame(data is { clickOutputdata: null, collectTableData: null });
    }

    /// <summary>Once empty it is good for nothing else. What came out of a merge, or goes into one, is.</summary>
    static bool IsMereContainer(MapObjectGameData data) => data is { IsMiracle: false, IsCommodityExchangeObject: false, CanMerge: false, CanUpgrade: false }
        && TableDataMgr.GetSingleMergeEventTableData(data.Id - 1)?.targetId != data.Id;

    /// <summary>As much gold as the player can take.</summary>
    static void PayOutOverflow(MapObject mapObject)
    {
        MapObjectGameData data = mapObject.Data;
        Server_StoreReadyObjectData();
        Server_StoreSelfData(GetMapGrid(mapObject.StaticPos)!, data.Id);
        foreach (Article gold in data.stockDataList.FindAll(article => article.id == (int)Data.Variable.Money))
        {
            Article paid = new(gold.id, Math.Min(gold.count, PlayerModel.GameData.GoldCeiling - PlayerModel.GameData.Gold));
            gold.count -= paid.count;
            AnimMgr.PlayMapToUISuppliesFlyAnim(paid, GetGridPostion_Center(mapObject.StaticPos), true);
            Server_StoreAddMaterial(paid);
            ComUtil.ModifySupplies(paid, true);
            if (gold.count == 0) data.stockDataList.Remove(gold);
            else mapObject.ShowTip(ObjectTipEnum.GoldOverFlowTip, "");
        }

        bool isSpent = !data.HasStock;
        Server_StoreWhetherRemove(isSpent);
        if (isSpent) RemoveOneMapObject(mapObject);
        Server_RequestStoreObject();
    }
}
