namespace Ravok.Game;

// A great ruin makes the scraps of its kind useless: wherever they lie, they become parts of the miracle that follows.
public sealed partial class MapMgr
{
    const int TextBoardChanges = 213000114;
    const float NearView = 5, WideView = 7, ZoomTime = 0.2f, ToRuin = 0.21f;

    /// <summary>Scraps that the merge itself has moved, and who stands for the converted ones in its animation.</summary>
    public static readonly List<MapObject> mergeLeftList = [], mergeCrowdList = [];

    /// <summary>Where a merge moved objects from, and where to.</summary>
    public static readonly Dictionary<Point, Point> moveMergeCrowdDic = [];

    public static readonly Dictionary<MapObject, MapGrid?> animationOutputDic = [];
    public static readonly List<RuinsConvertToMiracleData> convertToMiracleList = [];
    public static bool isPlayingConvertAnime;

    /// <summary>The merge that converts, as the server will learn of it.</summary>
    public static Network.MergeObjectEvent? mergeObject;

    static Network.ReplaceScrapOfGrid replacedScrap = new();

    static Network.MergeBigRuinsScrapData? Scraps => ComUtil.CanSendToServer ? mergeObject?.ScrapData : null;

    static void ResetRuinsConversion()
    {
        mergeLeftList.Clear();
        mergeCrowdList.Clear();
        moveMergeCrowdDic.Clear();
        animationOutputDic.Clear();
        convertToMiracleList.Clear();
        isPlayingConvertAnime = false;
        mergeObject = null;
    }

    public static void Server_MergeObjectAddMergeBigRuinsScrapData(Network.MergeObjectEvent mergeObjectEvent)
    {
        mergeObject = mergeObjectEvent;
        if (ComUtil.CanSendToServer) mergeObjectEvent.ScrapData = new();
    }

    /// <summary>Converts every scrap that the player still has; the list takes those that stand for the moved ones.</summary>
    public static void ConvertRuinsMiracleMapObject(int mergeId, List<MapObject> mergeCrowdOutList)
    {
        int type = TypeOf(mergeId);
        mergeCrowdList.Clear();
        List<MapObject> balls = GetMapObjectsById(MapObjectGameData.ObjectId_TrophyBall, true), ruins = GetMapObjectsByType(type, true);
        // Whatever it is: any place of harvest, and any merge without room, keeps things for later.
        List<MapObject> holders =
            [.. EntityDict.Values.SelectMany(ofOneId => ofOneId.Values).Where(entity => entity is { IsUnLocked: true, Data.HasStock: true })];

        ConvertMethod_OnTrophyBall(type, balls);
        ConvertMethod_OnMapGrid(type, ruins);
        ConvertMethod_OnHaveStockMapObject(type, holders);
        ConvertMethod_OnBattleChest(type, BattleChestModel.battleChestList);
        ConvertMethodMergeCrowd_OnMerge(mergeId);
        if (TableDataMgr.CheckIsGreatMiracle(type, mergeId + 1)) UIMgr.ShowUI<GainGreatRuinsMiracleUICtrl>(mergeId + 1);
        mergeCrowdOutList.Clear();
        mergeCrowdOutList.AddRange(mergeCrowdList);
        moveMergeCrowdDic.Clear();
    }

    /// <summary>The merge's animation goes on with what the moved scraps have become.</summary>
    public static void ConvertRuinsMiracleDataReplace(Dictionary<MapObject, MapGrid?> dic)
    {
        animationOutputDic.Clear();
        foreach ((MapObject moving, MapGrid? cell) in dic)
            animationOutputDic[mergeCrowdList.Find(standIn => standIn.StaticPos == cell?.Data.Point) ?? moving] = cell;
        dic.Clear();
        foreach ((MapObject moving, MapGrid? cell) in animationOutputDic) dic.Add(moving, cell);
    }

    public static void GetMoveMergeCrowdDicData(Point before, Point after, int moveMergeId)
    {
        if (IsScrapBelowGreatRuin(moveMergeId)) moveMergeCrowdDic.TryAdd(before, after);
        else moveMergeCrowdDic.Clear();
    }

    /// <summary>Whether this merge has moved the object, and from where.</summary>
    public static (bool Found, Point Before) FindObjIsInMergeCrowdOutList(MapObject mapObject)
    {
        foreach ((Point before, Point after) in moveMergeCrowdDic)
            if (after == mapObject.StaticPos) return (true, before);
        return (false, Point.zero);
    }

    public static void ConvertMethod_OnTrophyBall(int objectType, List<MapObject> balls)
    {
        foreach (MapObject ball in balls)
        {
            Dictionary<uint, uint> changes = ConvertArticles(objectType, ball.Data.stockDataList);
            if (changes.Count == 0) continue;
            ball.RefreshTrophyBallData();
            ball.RefreshShowTrophyBallIcon();
            Server_MergeAddReplaceScrapOfAirStorage(ball.Data.OnlyID, changes);
        }
    }

    public static void ConvertMethod_OnHaveStockMapObject(int objectType, List<MapObject> holders)
    {
        foreach (MapObject holder in holders)
        {
            // Some of them were scraps themselves.
            if (holder.Data is not { } data || ConvertArticles(objectType, data.stockDataList) is not { Count: > 0 } changes) continue;
            if (data.IsBlindBox) holder.InitBlindBoxShowIcon();
            else holder.RefreshStoreIcon();
            Server_MergeAddReplaceScrapOfStock(holder, changes);
        }
    }

    public static void ConvertMethod_OnBattleChest(int objectType, List<BattleChest> chests)
    {
        foreach (BattleChest chest in chests)
            if (chest.selectedReward is null && ConvertArticles(objectType, chest.waitingSelectedReward) is { Count: > 0 } changes)
                Server_MergeAddReplacePlunderBox(chest.uniqueId, changes);
    }

    public static void ConvertMethod_OnMapGrid(int objectType, List<MapObject> ruinsMiracle)
    {
        mergeLeftList.Clear();
        foreach (MapObject scrap in ruinsMiracle)
        {
            int converted = ConvertedId(objectType, scrap.Data.Id);
            if (converted == 0) continue;
            (bool moved, Point before) = FindObjIsInMergeCrowdOutList(scrap);
            if (moved)
            {
                mergeLeftList.Add(scrap);
                Server_MergeAddBeforeReplaceScrapOfMergeCrowd(before, scrap.Data.Id);
                Server_MergeAddAfterReplaceScrapOfMergeCrowd(scrap.StaticPos, ConvertedData(objectType, converted, scrap.Data));
                continue;
            }

            Server_MergeAddBeforeReplaceScrapOfGrid(scrap);
            (_, MapObject part) = Convert(objectType, converted, scrap);
            Server_MergeAddAfterReplaceScrapOfGrid(part.StaticPos, part.Data);
            mergeCrowdList.Add(part);
        }
    }

    /// <summary>Scraps that the merge has moved: their pictures fly in its animation.</summary>
    public static void ConvertMethodMergeCrowd_OnMerge(int mergeId)
    {
        int type = TypeOf(mergeId);
        foreach (MapObject scrap in mergeLeftList)
            if (ConvertedId(type, scrap.Data.Id) is > 0 and var converted) mergeCrowdList.Add(Convert(type, converted, scrap).Copy);
        mergeLeftList.Clear();
    }

    public static void AddBeforeConvertMapObjectToDic(Point point, MapObject beforeObj, MapObject afterObj)
    {
        if (convertToMiracleList.Exists(known => known.convertPoint == point))
        {
            Log.Error($"添加重复位置:{point}处的低等级废墟物品到转换管理类");
            return;
        }

        RuinsConvertToMiracleData conversion = new();
        conversion.AddConvertPointData(point);
        conversion.AddConvertBeforeObjData(beforeObj);
        conversion.AddConvertAfterObjData(afterObj);
        convertToMiracleList.Add(conversion);
    }

    /// <summary>The player has seen the new ruin's window: now he sees it, and what becomes of its scraps.</summary>
    public static void MoveCameraToGreatRuins(int miracleId)
    {
        if (GetMapObjectsById(miracleId, true) is [var ruin, ..])
        {
            ScreenGestureTool view = ScreenGestureTool.Instance;
            if (view.MapCamera.HalfHeight <= NearView) view.ScaleCamera(WideView, ZoomTime);
            view.MoveCamera(ruin.LogicPosition, ToRuin);
        }

        // By the clock and not on arrival: another move would cancel that, and the parts would stay hidden.
        isPlayingConvertAnime = convertToMiracleList.Count > 0;
        AnimMgr.TweenWait(ToRuin, PlayeConvertAnimeOnCloseGainGreatRuinsMiracleUI);
    }

    public static void PlayeConvertAnimeOnCloseGainGreatRuinsMiracleUI()
    {
        float wait = 0;
        foreach (RuinsConvertToMiracleData conversion in convertToMiracleList)
        {
            if (GetEntity(conversion.convertPoint) is null)
            {
                // A merge or a drop before the window came may have taken it away.
                Log.Info($"错误，要转换的位置处没有物品{conversion.convertPoint}");
                continue;
            }

            conversion.PlayConvertAnime(0.2f, 0.3f, 0.85f, 0.1f);
            isPlayingConvertAnime = true;
            wait = conversion.animeDuration + 0.05f;
        }

        AnimMgr.TweenWait(wait, ClearConvertAnimeData);
    }

    public static void ClearConvertAnimeData()
    {
        isPlayingConvertAnime = false;
        RuinsConvertToMiracleData[] conversions = [.. convertToMiracleList];
        convertToMiracleList.Clear();
        foreach (RuinsConvertToMiracleData conversion in conversions) conversion.ClearData();
    }

    /// <summary>The board may not be touched while it changes.</summary>
    public static bool ShowClickTipOnConvertAnimePlaying()
    {
        if (isPlayingConvertAnime) Toast.Say(TextBoardChanges);
        return isPlayingConvertAnime;
    }

    // What the server learns of the conversion, in the merge's own report.

    public static void Server_MergeAddReplaceScrapOfAirStorage(int onlyId, Dictionary<uint, uint> changes) =>
        Scraps?.AirStorageList.Add(new Network.ReplaceScrapOfAirStorage { OnlyId = (uint)onlyId, Data = { changes } });

    public static void Server_MergeAddReplaceScrapOfStock(MapObject holder, Dictionary<uint, uint> changes) =>
        Scraps?.ObjectStock.Add(new Network.ReplaceScrapOfStock
        {
            Grid = ComUtil.ConvertPointToCoordinateData(holder.StaticPos, holder.Data.Id),
            Data = { changes }
        });

    public static void Server_MergeAddReplacePlunderBox(int uniqueId, Dictionary<uint, uint> changes) =>
        Scraps?.PlunderBoxStock.Add(new Network.ReplacePlunderBox { Id = (uint)uniqueId, Data = { changes } });

    // A scrap on a cell is reported in two steps: what it was, while it still stands there, and what it has become.

    public static void Server_MergeAddBeforeReplaceScrapOfGrid(MapObject ruins) =>
        Server_MergeAddBeforeReplaceScrapOfMergeCrowd(ruins.StaticPos, ruins.Data.Id);

    public static void Server_MergeAddAfterReplaceScrapOfGrid(Point point, MapObjectGameData data) => Server_MergeAddAfterReplaceScrapOfMergeCrowd(point, data);

    /// <summary>As <see cref="Server_MergeAddBeforeReplaceScrapOfGrid"/>, for a scrap that the merge itself has moved.</summary>
    /// <param name="point">Where it stood before the merge.</param>
    public static void Server_MergeAddBeforeReplaceScrapOfMergeCrowd(Point point, int id) =>
        replacedScrap = new() { Before = ComUtil.ConvertPointToCoordinateData(point, id) };

    public static void Server_MergeAddAfterReplaceScrapOfMergeCrowd(Point point, MapObjectGameData data)
    {
        replacedScrap.After = ComUtil.ConvertObjectInfoData(data, point);
        Scraps?.GridList.Add(replacedScrap);
    }

    /// <summary>The part of the same level; 0 for what is no scrap or has no such part.</summary>
    static int ConvertedId(int type, int id)
    {
        if (TableDataMgr.GetSingleMapObjectTableData(id) is not { } scrap || scrap.objectType != type
            || id >= TableDataMgr.GetFirstRuinsMiracleObjectByType(type)) return 0;
        if (TableDataMgr.GetSingleLootConvertTableData(type) is not { } row) return 0;
        foreach (MapObjectTableData part in TableDataMgr.GetObjectsByType(row.convertItem))
            if (part.level == scrap.level) return part.id;
        return 0;
    }

    static Dictionary<uint, uint> ConvertArticles(int type, List<Article> articles)
    {
        Dictionary<uint, uint> changes = [];
        foreach (Article article in articles)
        {
            if (ConvertedId(type, article.id) is not (> 0 and var converted)) continue;
            changes[(uint)article.id] = (uint)converted;
            article.id = converted;
        }

        return changes;
    }

    /// <summary>The part keeps the scrap's number, and what it held.</summary>
    static MapObjectGameData ConvertedData(int type, int converted, MapObjectGameData scrap)
    {
        MapObjectGameData data = new(converted);
        data.SetOnlyId(scrap.OnlyID);
        foreach (Article held in scrap.stockDataList) data.AddToStock(new Article(held.id, held.count));
        ConvertArticles(type, data.stockDataList);
        return data;
    }

    static (MapObject Copy, MapObject Part) Convert(int type, int converted, MapObject scrap)
    {
        MapObjectGameData data = ConvertedData(type, converted, scrap.Data);
        Point cell = scrap.StaticPos;
        MapObject copy = CopyMapObjectPropertiesModel.GetSellOrDeleteEffectList(scrap);
        RemoveOneMapObject(scrap);
        MapObject part = AddEntity(cell.x, cell.y, data)!;
        AddBeforeConvertMapObjectToDic(cell, copy, part);
        return (copy, part);
    }
}
