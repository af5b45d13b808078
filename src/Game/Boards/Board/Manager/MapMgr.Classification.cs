/*
 * Keeps the per-feature lists in step with the objects on the board. AddEntityClassification tests
 * an object against each feature flag and passes it to the matching add method, and
 * RemoveEntityClassification tests the same flags to take it out again. Most of these methods go
 * through Join and Leave, which guard against double entries and log absent ones; some also set
 * handlers, start visuals or refresh neighbours. Because both directions read the flags afresh, an
 * object whose flags changed in between would stay in its old list. The two Purified methods do
 * the same for egg animations.
 */
namespace Ravok.Game;

// One list a feature, of the objects that it must be able to reach.
public sealed partial class MapMgr
{
    /// <summary>An object joins the lists of its kind.</summary>
    public static void AddEntityClassification(MapObject? item)
    {
        // The tests below are independent and not alternatives, so one object can land in several
        // lists. An object without data joins none.
        if (item?.Data is not { } data) return;
        if (data.IsWall) AddWallEntityToList(item);
        if (data.IsWallLink) AddWallLineEntityToList(item);
        if (data.IsShowAttackRange) AddShowAttackRangeEntityToList(item);
        if (data.IsCanFixOutFromDefensive) AddFixedOutPutEntityToList(item);
        if (data.IsBranchMiracle) AddBranchMiracleToList(item);
        if (data.IsRuins) AddRuinsEntityToList(item);
        if (data.IsSecondaryMiracle) AddSecondaryMiracleToList(item);
        if (data.IsSecondaryGreatRuins) AddSecondaryGreatRuinsToList(item);
        if (data.IsCommodityExchange) AddCommodityExchangeToList(item);
        if (data.CanUpgrade) AddUpgradeEntityToList(item);
        if (data.IsBlindBox) AddBlindBoxEntityToList(item);
        if (data.CanCollect) AddMSCollectEntityToList(item);
        if (data.IsExistWall) AddWallObjectEntityToList(item);
    }

    /// <summary>
    /// Unlike the add method it reads Data unchecked, so call it while the object still has its
    /// data.
    /// </summary>
    public static void RemoveEntityClassification(MapObject item)
    {
        MapObjectGameData data = item.Data;
        if (data.IsSecondaryMiracle) RemoveSecondaryMiracleToList(item);
        if (data.IsSecondaryGreatRuins) RemoveSecondaryGreatRuinsToList(item);
        if (data.IsCommodityExchange) RemoveCommodityExchangeToList(item);
        if (data.CanUpgrade) RemoveUpgradeEntityToList(item);
        if (item.ShowObjectTip) item.HideTip();
        if (data.IsWall) RemoveWallEntityToList(item);
        if (data.IsWallLink) RemoveWallLineEntityToList(item);
        if (data.IsShowAttackRange) RemoveShowAttackRangeEntityToList(item);
        if (data.IsCanFixOutFromDefensive) RemoveFixedOutPutEntityToList(item);
        if (data.IsBranchMiracle) RemoveBranchMiracleToList(item);
        if (data.IsRuins) RemoveRuinsEntityToList(item);
        if (data.IsBlindBox) RemoveBlindBoxEntityToList(item);
        if (data.CanCollect) RemoveMSCollectEntityToList(item);
        if (data.IsExistWall) RemoveWallObjectEntityToList(item);
    }

    /// <summary>What an object does only once every cell below it is open.</summary>
    public static void AddEntityClassification_Purified(MapObject? item)
    {
        // An object that is not purified yet is passed over, so this has to be called again once
        // its cells are open.
        if (item is not { Data: { } data, IsPurified: true }) return;
        if (data.IsEgg) LoopAnimationMgr.Add(item);
    }

    /// <summary>
    /// Call it while IsPurified still holds, or the egg stays in the animation list.
    /// </summary>
    public static void RemoveEntityClassification_Purified(MapObject item)
    {
        if (item is { Data.IsEgg: true, IsPurified: true }) LoopAnimationMgr.Remove(item);
    }

    public static void AddWallEntityToList(MapObject mapObject)
    {
        Join(wallEntityList, mapObject, "添加重复物体进入防御塔管理类");
        // Runs even if the wall was already listed, since Join only logs that.
        mapObject.InitWall();
    }

    public static void RemoveWallEntityToList(MapObject mapObject)
    {
        // A wall missing from the list passes silently; the error is for an absent object that is
        // no wall either.
        if (!wallEntityList.Remove(mapObject) && !mapObject.Data.IsWall) Log.Error("移除防御塔管理类中不存在的点击物体");
        // The four neighbours redraw themselves because one of their links may be gone. StaticPos
        // must still name the cell that the wall leaves.
        foreach (Point point in mapObject.StaticPos.Surrounded4List)
            if (GetEntity(point) is { Data.IsWall: true } neighbour) neighbour.SetWallPerformance();
    }

    public static void AddWallLineEntityToList(MapObject mapObject) => Join(wallLineEntityList, mapObject, "添加重复物体进入墙链接管理类");

    public static void RemoveWallLineEntityToList(MapObject mapObject) => Leave(wallLineEntityList, mapObject, "移除墙链接管理类中不存在的点击物体");

    public static void AddShowAttackRangeEntityToList(MapObject mapObject) => Join(showAttackRangeEntityList, mapObject, "添加重复物体进入展示攻击范围的物体管理类");

    public static void RemoveShowAttackRangeEntityToList(MapObject mapObject) => Leave(showAttackRangeEntityList, mapObject, "移除展示攻击范围的物体管理类中不存在");

    public static void AddFixedOutPutEntityToList(MapObject mapObject)
    {
        fixedOutPutEntityList.Add(mapObject);
        // Assigned and not added with +=, so joining again does not make a handler run twice, but
        // any handler set before is replaced.
        mapObject.Data.Event_FixedOutPutTimerOver = Event_FixedOutPutTimerOverHandler;
        mapObject.Event_OnReceiveButtonClick = Event_OnReceiveButtonClickHandler;
    }

    public static void RemoveFixedOutPutEntityToList(MapObject mapObject) => fixedOutPutEntityList.Remove(mapObject);

    public static void AddBranchMiracleToList(MapObject mapObject)
    {
        Join(branchMiracleEntityList, mapObject, "添加重复物体进入支线奇迹管理类");
        mapObject.Data.Event_BranchMiracleOutPutTimerOver = Event_BranchMiracleOutPutTimerOverHandler;
    }

    public static void RemoveBranchMiracleToList(MapObject mapObject)
    {
        if (!branchMiracleEntityList.Remove(mapObject)) Log.Info("移除支线奇迹管理类中不存在的物体" + mapObject.Object.Name);
        // The output data is cleared whether or not the object was listed.
        mapObject.Data.ClearBranchMiracleData();
    }

    public static void AddRuinsEntityToList(MapObject mapObject) => Join(ruinsEntityList, mapObject, "重复废墟物体加入管理类");

    public static void RemoveRuinsEntityToList(MapObject mapObject) => Leave(ruinsEntityList, mapObject, "移除废墟管理类中不存在的物体");

    public static void AddSecondaryMiracleToList(MapObject mapObject)
    {
        Join(secondaryMiracleList, mapObject, "添加重复物体进入次奇迹管理类");
        AddSecondaryMiracleToDic(mapObject);
    }

    public static void RemoveSecondaryMiracleToList(MapObject mapObject)
    {
        string message = "移除次奇迹管理类中不存在的物体" + mapObject.Object.Name;
        if (!secondaryMiracleList.Remove(mapObject)) Log.Info(message);
        // A type without a list gives null, which is not true, and so ends in the error branch.
        // The refresh comes after the removal and therefore sees only the parts that remain.
        if (secondaryMiracleDic.GetValueOrDefault(mapObject.Data.ObjectType)?.Remove(mapObject) == true)
            RefreshSecondaryMiracleTipOnRemoveOneObject(mapObject.Data.ObjectType);
        else Log.Error(message);
    }

    public static void AddSecondaryGreatRuinsToList(MapObject mapObject)
    {
        const string Twice = "添加重复物体进入次级废墟管理类";
        Join(secondaryGreatRuinsList, mapObject, Twice);
        // The new list is stored and kept in pieces by the same expression. The first piece of a
        // type creates an empty list and makes it 1 long; the second finds that list and makes it
        // 2.
        if (!secondaryGreatRuinsDic.TryGetValue(mapObject.Data.ObjectType, out List<MapObject>? pieces))
            secondaryGreatRuinsDic.Add(mapObject.Data.ObjectType, pieces = []);
        if (pieces.Contains(mapObject)) Log.Error(Twice);
        else pieces.Add(mapObject);
    }

    public static void RemoveSecondaryGreatRuinsToList(MapObject mapObject)
    {
        string message = "移除次级废墟管理类中不存在的物体" + mapObject.Object.Name;
        if (!secondaryGreatRuinsList.Remove(mapObject)) Log.Info(message);
        // Despite its name, the refresh follows any removal that comes through here, not just a
        // sale.
        if (secondaryGreatRuinsDic.GetValueOrDefault(mapObject.Data.ObjectType)?.Remove(mapObject) == true)
            RefreshSecondaryGreatRuinsTipOnSellOneObject(mapObject.Data.ObjectType);
        else Log.Error(message);
    }

    /// <summary>
    /// The exchange is a single reference and no list, so leaving means clearing it.
    /// </summary>
    public static void RemoveCommodityExchangeToList(MapObject mapObject) => commodityExchange = null;

    /// <summary>
    /// upgradeEntityDict is a plain list in spite of its name. The explore tip is set up even for
    /// an object that was already in it.
    /// </summary>
    public static void AddUpgradeEntityToList(MapObject mapObject)
    {
        Join(upgradeEntityDict, mapObject, "添加重复物体进入物品升级管理类");
        InitializeMainMiracleCanExlporeTip(mapObject);
    }

    public static void RemoveUpgradeEntityToList(MapObject mapObject)
    {
        // Comes first and without a condition, so the upgrade display closes even if the object
        // was never listed.
        mapObject.CloseUpgrade();
        if (!upgradeEntityDict.Remove(mapObject)) Log.Info("移除物品升级管理类中不存在的点击物体" + mapObject.Object.Name);
    }

    public static void AddBlindBoxEntityToList(MapObject mapObject) => Join(blindBoxEntityList, mapObject, "重复盲盒物体加入管理类");

    public static void RemoveBlindBoxEntityToList(MapObject mapObject) => Leave(blindBoxEntityList, mapObject, "移除盲盒管理类中不存在的点击物体");

    public static void AddMSCollectEntityToList(MapObject mapObject) => Join(msCollectEntityList, mapObject, "重复采集物体加入管理类");

    public static void RemoveMSCollectEntityToList(MapObject mapObject) => Leave(msCollectEntityList, mapObject, "移除采集管理类中不存在的物体");

    public static void AddWallObjectEntityToList(MapObject mapObject) => Join(wallObjectEntityList, mapObject, "添加重复物体进入有墙包围的物体管理类");

    public static void RemoveWallObjectEntityToList(MapObject mapObject) => Leave(wallObjectEntityList, mapObject, "移除有墙包围的物体管理类中不存在的点击物体");

    /// <summary>
    /// Keeps each object once, in order of arrival: adding the same one twice leaves one entry and
    /// a log line. It reports nothing back, so whatever a caller does next happens for a repeated
    /// object too.
    /// </summary>
    static void Join(List<MapObject> list, MapObject mapObject, string twice)
    {
        if (list.Contains(mapObject)) Log.Info(twice);
        else list.Add(mapObject);
    }

    /// <summary>
    /// One removal is enough because Join lets no object in twice. An absent object is logged as an
    /// error but throws nothing, so the remaining removals of RemoveEntityClassification still run.
    /// </summary>
    static void Leave(List<MapObject> list, MapObject mapObject, string absent)
    {
        if (!list.Remove(mapObject)) Log.Error(absent);
    }
}
