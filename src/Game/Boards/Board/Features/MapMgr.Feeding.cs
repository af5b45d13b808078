/*
 * Matches food to the miracles and nests on the board through the upgrade table, and carries out a
 * feeding from the added exp to its report. UpgradeTagertMapObject is the main path: it adds the
 * exp, then NextForm decides whether only the stars move or Grow puts a new object on the cell.
 * Both branches share itemUpgradeEvent, which the Server_ steps fill one after another.
 * Server_UpgradeAddTagertMapObject must come first because it starts a new event, and
 * Server_RequestUpgradeMapObject last because it sends the event and credits its gifts.
 */
namespace Ravok.Game;

// Miracles and nests grow when they are fed: stars fill, then the object takes its next form on the same cells.
public sealed partial class MapMgr
{
    const int Grown = 10702, TextFed = 201000079;

    /// <summary>All of them on the board.</summary>
    public static readonly List<MapObject> upgradeEntityDict = [];

    /// <summary>The feeding that is being written for the server.</summary>
    public static Network.FeedObjectUpgradeEvent itemUpgradeEvent = new();

    static void ResetFeeding()
    {
        // The list is emptied in place, while the event is replaced, so whoever still holds the
        // last feeding keeps its content.
        upgradeEntityDict.Clear();
        itemUpgradeEvent = new();
    }

    /// <summary>The next form of the object has been had once.</summary>
    public static bool IsExitUpgradeMapObject(int secondaryId) =>
        TableDataMgr.TryGetSingleMapObjectTableData(secondaryId + 1, out _) && MuseumModel.IsUnlocked(secondaryId + 1);

    /// <summary>Somebody on the board eats this; the article's count is what it feeds.</summary>
    public static (bool Can, Article? Feed) CanUpgrade(int consumeId) => FindEater(consumeId) is ({ }, var feed) ? (true, feed) : default;

    /// <summary>
    /// Null when no unlocked object on the board eats the item.
    /// </summary>
    public static MapObject? GetHightMarvelFoeBeFeed(int consumeId) => FindEater(consumeId).Eater;

    public static MapObject? FindUpgradeMapObject(MapObjectGameData data) => upgradeEntityDict.Find(o => o.Data == data);

    /// <summary>Who gets the item when the player doesn't say: the last object of the kind that eats it.</summary>
    public static MapObject? EaterOf(int food)
    {
        // Stays 0 when no row lists the food.
        int type = 0;
        // The loop doesn't stop at a match, so the last matching row decides: if rows of type 2
        // and then type 3 both list the food, type 3 wins. A row whose object isn't in the object
        // table leaves the type as it was.
        foreach (ItemUpgradeTableData row in TableDataMgr.GetAllItemUpgradeTableData())
            if (FeedOf(row, food) is not null) type = TableDataMgr.GetSingleMapObjectTableData(row.id)?.objectType ?? type;
        // Compares the type and not the id, so any unlocked form of that type may be chosen,
        // unlike in FindEater.
        return upgradeEntityDict.FindLast(eater => eater.Data.ObjectType == type && eater.IsUnLocked);
    }

    public static void UpgradeMapObject(MapObject dragMapObject)
    {
        // Without an eater nothing happens and the dragged object stays.
        if (EaterOf(dragMapObject.Data.Id) is { } fed) UpgradeMapObject(dragMapObject, fed);
    }

    /// <summary>One feeding, with everything that comes of it.</summary>
    public static void UpgradeTagertMapObject(MapObject dragMapObject, MapObject beFeededMapObject, int addExp)
    {
        Debug.Log($"dragMapObject:{dragMapObject.Object.Name}, feedMapObject:{beFeededMapObject.Object.Name}");
        // These three steps read the positions and ids of both objects, so they run before either
        // one leaves the board.
        Server_UpgradeAddTagertMapObject(beFeededMapObject);
        Server_UpgradeAddDelMapObject(beFeededMapObject, dragMapObject);
        Server_UpgradeAddExp(addExp);
        MapObjectGameData data = beFeededMapObject.Data;
        // Kept because the animations start from the exp before this feeding, while NextForm needs
        // the new total.
        long before = data.MapObjectExp;
        data.MapObjectExp += addExp;
        float time;
        Vector3 label;
        if (NextForm(data) is var (form, rest))
        {
            (MapObject grown, time) = Grow(dragMapObject, beFeededMapObject, form, rest, before);
            label = TopOf(grown);
        }
        else
        {
            // The food takes part in this animation, so it is removed only further down.
            time = AnimMgr.PlayLevelUpAnimation(dragMapObject, beFeededMapObject);
            ShowFeedGetApEffect(beFeededMapObject, time);
            label = TopOf(beFeededMapObject);
            if (beFeededMapObject.gradeStar is null)
            {
                // The stars fill from where they stood.
                data.MapObjectExp = before;
                beFeededMapObject.InitUpgrade();
                // InitUpgrade has seen the old amount; the total must be back before the refresh
                // below reads the progress.
                data.MapObjectExp = before + addExp;
            }

            beFeededMapObject.RefreshUpgrade(data.MapObjectExpStarProgress);
            RemoveOneMapObject(dragMapObject);
            // No new object stands here, so there is no stock to hand over.
            Server_RequestUpgradeMapObject(null, []);
        }

        // The label's position was taken beforehand, as the fed object may be gone when the timer
        // ends. The state is asked again because the player may have left the board by then.
        TimerMgr.StartTimerWithTimeInterval(time, _ =>
        {
            if (GameMgr.CurrentState == GameState.MergeScene) ShowFed(label, addExp);
        });
    }

    /// <summary>The remaining time of the old form goes on.</summary>
    /// <param name="lastTime">In seconds.</param>
    public static void ResetOnUpgradeBranchMiracle(MapObject newMapObject, float lastTime)
    {
        // The cast drops fractions: 12.9 seconds go on as 12. A new form without such a timer lets
        // the remaining time lapse.
        if (newMapObject.Data.IsHaveTimeEventBranchMiracle) newMapObject.Data.RestartBranchMiracleOutPutTimer((long)lastTime);
    }

    /// <summary>What a nest gives for its food flies to the bars.</summary>
    public static void ShowFeedGetApEffect(MapObject feedMapObject, float tipTime)
    {
        if (!feedMapObject.Data.IsMonsterNest) return;
        Vector3 start = feedMapObject.LogicPosition;
        // Reads the shared event, so it has to be called after the gifts are written and before
        // the next feeding replaces it.
        Network.FeedObjectUpgradeEvent feeding = itemUpgradeEvent;
        if (feeding.Ap is { Count: > 0 } ap) AnimMgr.PlayMapToUISuppliesFlyAnim(ComUtil.ConvertMaterialToArticle(ap), start, true);
        foreach (Data.Material gained in feeding.Material) AnimMgr.PlayMapToUISuppliesFlyAnim(ComUtil.ConvertMaterialToArticle(gained), start, true, tipTime);
    }

    // The steps that write the feeding for the server.

    public static void Server_UpgradeAddTagertMapObject(MapObject fed)
    {
        // Replaced even when nothing will be sent, since Grow adds gifts and ShowFeedGetApEffect
        // reads them without asking for that.
        itemUpgradeEvent = new();
        if (ComUtil.CanSendToServerForBaseCamp) itemUpgradeEvent.Coordinate = ComUtil.ConvertPointToCoordinateData(fed.StaticPos, fed.Data.Id);
    }

    public static void Server_UpgradeAddDelMapObject(MapObject fed, MapObject drag)
    {
        if (!ComUtil.CanSendToServerForBaseCamp) return;
        itemUpgradeEvent.Remove = ComUtil.ConvertPointToCoordinateData(drag.StaticPos, drag.Data.Id);
        // If the food is listed more than once, the last entry counts; if it isn't listed, Ap
        // stays unset. The strength is only noted here and credited when the feeding is sent.
        if (fed.Data.upgradeData?.consumablGetStrength?.LastOrDefault(gift => gift.id == drag.Data.Id) is { } strength)
            itemUpgradeEvent.Ap = ComUtil.ConvertArticleToMaterial((int)Data.Variable.Ap, strength.count);
    }

    public static void Server_UpgradeAddExp(int addExp)
    {
        if (ComUtil.CanSendToServerForBaseCamp) itemUpgradeEvent.Exp = (uint)addExp;
    }

    /// <summary>
    /// Called once the new form stands on its cell and has its exp.
    /// </summary>
    public static void Server_UpgradeAddNewMapObject(MapObject newMapObject)
    {
        if (ComUtil.CanSendToServerForBaseCamp) itemUpgradeEvent.ReplaceObject = ComUtil.ConverMapObjectToObjectInfo(newMapObject);
    }

    /// <summary>Sends the feeding, then takes what it gives.</summary>
    public static void Server_RequestUpgradeMapObject(MapObject? newMapObject, List<Article> oldStock)
    {
        // Leaving here also skips the strength, the supplies, the stock and the task, so nothing
        // is credited that wasn't reported.
        if (!ComUtil.CanSendToServerForBaseCamp) return;
        Network.FeedObjectUpgradeEvent feeding = itemUpgradeEvent;
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.FeedObjectUpgrade, feeding);
        if (feeding.Ap is { Count: > 0 } ap) ComUtil.ModifySupplies(ap.Variable, (int)ap.Count, false);
        foreach (Data.Material gained in feeding.Material) ComUtil.ModifySupplies(gained.Variable, (int)gained.Count, false);
        // Null when only stars have filled.
        if (newMapObject is not null)
        {
            // The stock comes from the event itself, so the object receives the same counts that
            // were reported.
            foreach ((uint id, uint count) in feeding.Stock) newMapObject.Data.AddToStock(new Article((int)id, (int)count));
            Debug.Log($"{newMapObject.Object.Name}发生了升级/长星操作，获得了库存奖励：{JsonHelper.ToJson(oldStock)}");
            if (oldStock.Count > 0)
            {
                Debug.Log($"检测到历史库存数据：{JsonHelper.ToJson(oldStock)}, 需要汇入到{newMapObject.Object.Name}的库存数据中");
                // What the old form still held joins the reward instead of vanishing with it.
                newMapObject.Data.AddToStock(oldStock);
            }

            newMapObject.RefreshStoreIcon();
        }

        // The coordinate was written before any growth, so the task counts the id of the form that
        // ate.
        TaskMgr.UpdateTask(Config.TaskType.FeedMiracle, (int)feeding.Coordinate.Id, 1);
    }

    /// <summary>
    /// Takes the first row, in table order, that lists the food and has an unlocked object of
    /// exactly its id on the board. A row without such an object doesn't end the search.
    /// </summary>
    static (MapObject? Eater, Article? Feed) FindEater(int consumeId)
    {
        foreach (ItemUpgradeTableData row in TableDataMgr.GetAllItemUpgradeTableData())
            if (FeedOf(row, consumeId) is { } feed && upgradeEntityDict.Find(eater => eater.Data.Id == row.id && eater.IsUnLocked) is { } found)
                return (found, feed);
        return default;
    }

    /// <summary>
    /// A row without a food list feeds on nothing; of several entries for one food the first is
    /// used.
    /// </summary>
    static Article? FeedOf(ItemUpgradeTableData row, int food)
    {
        foreach (Article feed in row.consumable ?? [])
            if (feed.id == food) return feed;
        return null;
    }

    /// <summary>A full object leaves its step behind; one that only passes a star keeps what it was fed.</summary>
    static (int Id, long Exp)? NextForm(MapObjectGameData data)
    {
        // No next form without an upgrade row, with target 0, without a list of steps or with just
        // one step.
        if (data is not { upgradeData: { targetItem: not 0 } row, upgradeSmallLevelList: { Count: not 1 } steps }) return null;
        // Tested before the star, so a full object takes this way: with a target of 100 and 130
        // exp, the next form starts at 30.
        if (data.MapObjectExp >= row.targetProgress) return (row.targetItem, data.MapObjectExp - row.targetProgress);
        // Adds up the steps through the current star: with steps 10, 20, 30 and starLevel 1 the
        // mark is 30, so 35 exp passes it and is kept whole.
        long star = steps.Take(row.starLevel + 1).Sum();
        return data.MapObjectExp >= star ? (row.targetItem, data.MapObjectExp) : null;
    }

    /// <summary>
    /// Swaps the fed object for its next form. Whatever the new one inherits is read first, then
    /// the old one goes, then the new one takes its cell.
    /// </summary>
    static (MapObject Grown, float Flight) Grow(MapObject food, MapObject fed, int form, long exp, long before)
    {
        MapObjectGameData data = fed.Data;
        List<Article> oldStock = [.. data.stockDataList];
        MapGrid cell = GetMapGrid(fed.StaticPos)!;
        float charge = data.GetBranchMiracleOutPutRemainTime();
        // Both originals leave the board before the animation starts, so copies play their parts.
        MapObject foodCopy = CopyMapObjectPropertiesModel.CopyMapObject(food), fedCopy = CopyMapObjectPropertiesModel.CopyMapObject(fed);
        // The new exp has already been added; the copy goes back to the amount from before the
        // feeding.
        fedCopy.Data.MapObjectExp = before;
        Debug.Log($"新奇迹的位置：{cell.Data.Point}, 坐标：{GetWorld(cell.Data.Point)}");
        // Has to go first, because the new form is placed on the same cell.
        RemoveOneMapObject(fed);
        MapObject grown = AddEntity(cell, form)!;
        ResetOnUpgradeBranchMiracle(grown, charge);
        if (grown.Data.IsMonsterNest) MyMonsterModel.MoveToGrownNest(grown);
        RemoveOneMapObject(food);
        grown.Data.MapObjectExp = exp;
        // The rewards are those of the new form's row. Supplies go to Material; other gifts are
        // summed by id, so 2 and 3 of one id make 5 in Stock.
        foreach (Article gift in grown.Data.upgradeData?.miracleLevelReward ?? [])
        {
            if (ComUtil.IsSupplies(gift.id)) itemUpgradeEvent.Material.Add(ComUtil.ConvertArticleToMaterial(gift));
            else itemUpgradeEvent.Stock[(uint)gift.id] = itemUpgradeEvent.Stock.GetValueOrDefault((uint)gift.id) + (uint)gift.count;
        }

        Server_UpgradeAddNewMapObject(grown);
        Server_RequestUpgradeMapObject(grown, oldStock);
        float flight = AnimMgr.PlayUpgradeAnimation([foodCopy, fedCopy, grown]);
        // The copy stands in for the fed object, which is already off the board; the event still
        // holds this feeding's gifts.
        ShowFeedGetApEffect(fedCopy, flight);
        RefreshShowMainMiracleExploreFinishTip(grown);
        RefreshMainMiracleIdleAnime(grown);
        // Reported only if the new form can itself be fed further.
        if (grown.Data.CanUpgrade) GameAnalysisMgr.GameAnalysisMethod(Grown, form);
        return (grown, flight);
    }

    static void ShowFed(Vector3 place, int exp) => PoolMgr_MeshTextGameLabel.GetMeshTextGameLabel().Init(string.Format(L10Mgr.GetText(TextFed), exp), place);
}
