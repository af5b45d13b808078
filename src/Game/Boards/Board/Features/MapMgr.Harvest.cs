/*
 * Runs a harvest from the tap to its report. MsCollectBehaviorHandle decides what a tap means; a
 * harvest then passes through CollectMSRuin and the ring's timer to OutputCollectItems,
 * CollectOutput and finally CollectOutMode, which rolls, places, reports and pays. Room and
 * strength are tested at several of these stages because both can change while the ring fills. The
 * roll is tied to the current flow number, so nothing may be sent between reading that number and
 * sending the harvest. Objects that stay after their last harvest rest until
 * Event_CollectTimeOverHandler refills them.
 */
namespace Ravok.Game;

// A tap on a ruin or miracle starts a harvest: a ring fills, then action points turn into what the place yields.
public sealed partial class MapMgr
{
    const int RuinHarvested = 10709, TextNoStrength = 201000083, TextRests = 221000044;

    /// <summary>
    /// CollectOutput yields only for objects in msCollectEntityList, and takes an empty list to
    /// mean that the board is being left.
    /// </summary>
    public static readonly List<MapObject> msCollectEntityList = [], currentShowProgressMapObjs = [];
    public static MapObject? lastSelectedMapObject;
    /// <summary>
    /// CollectOutput sets this row, and a new allCollectDataDic, for each harvest it lets through.
    /// </summary>
    public static HarvestEventTableData? currentCollectTbData;
    public static Dictionary<int, int> allCollectDataDic = [];

    static void ResetHarvest()
    {
        msCollectEntityList.Clear();
        currentShowProgressMapObjs.Clear();
        lastSelectedMapObject = null;
        currentCollectTbData = null;
        allCollectDataDic = [];
    }

    /// <summary>False for an object that nobody harvests.</summary>
    public static bool MsCollectBehaviorHandle(MapObject mapObject, string sourceTag)
    {
        MapObjectGameData data = mapObject.Data;
        // From here on the answer is true even if no harvest starts: the tap has been dealt with
        // by a window, a message or the release of stock.
        if (!data.CanCollect) return false;
        // Stock goes before any new harvest, so the object has to be emptied first.
        if (data.HasStock)
        {
            ClickToReleaseStock(mapObject);
        }
        else if (data.collectCurrentMount > 0 || data.collectTableData is { count: -1 })
        {
            // Reached with harvests left, or with a count of -1, which CollectOutMode never counts
            // down.
            if (HaveStrength())
            {
                CollectMSRuin(mapObject, sourceTag);
                return true;
            }

            Debug.Log($"体力不足,需要：{CollectCostApValue}, 实际有：{PlayerModel.GameData.ActionPower}");
            OfferStrength();
            PoolMgr_ObjectTip.HideGreatRuinsCollectTipOnCollectFinish();
        }
        else if (data is { CanUpgrade: true, ObjectType: MapObjectGameData.RuinsMarvel })
        {
            // Shown only when there is neither stock nor a harvest left.
            UIMgr.ShowUI<RuinMiracleMsgUICtrl>(mapObject);
        }
        else if (data is { CanUpgrade: true, IsMainMiracle: true })
        {
            UIMgr.ShowUI<MiracleExploreUICtrl>(mapObject);
        }
        else
        {
            SayThatItRests(data.CollectTimeRemainTime.Seconds);
        }

        return true;
    }

    /// <summary>Without a word whoever clicks there would take it for broken.</summary>
    static void SayThatItRests(float seconds)
    {
        // Silent when no waiting time remains.
        if (seconds > 0) Toast.Say(TextRests, TimeUtil.ConvertSecondsToDateTimeString_DHMS(seconds, true));
    }

    public static void CollectMSRuin(MapObject mapObject, string sourceTag)
    {
        Debug.Log($"【{mapObject.Object.Name}】 采集{sourceTag}");
        // Counted before the checks below, so a tap that fails for want of room or strength is
        // included.
        if (mapObject.Data.IsMergeSceneRuins) GameAnalysisMgr.GameAnalysisMethod(RuinHarvested, mapObject.Data.Id);
        // Room is asked first: on a full board a player without strength hears only about the
        // room.
        if (currentSceneMapLoad.emptyGridList.Count == 0) Toast.Say(TextNoRoom);
        else if (!HaveStrength()) OfferStrength();
        else CollectAnimationCallBackHandler(mapObject, sourceTag);
    }

    /// <summary>A tap while the ring still fills takes the harvest at once and begins the next one.</summary>
    public static void CollectAnimationCallBackHandler(MapObject mapObject, string sourceTag)
    {
        if (mapObject.IsCollecting)
        {
            Debug.Log($"【{mapObject.Object.Name}】 当前正在采集{sourceTag}，结束倒计时动画，立即产出， timerId:{mapObject.collectingTimerId}");
            mapObject.HideMsCollectAnimationItem();
            OutputCollectItems(mapObject, "立即产出");
            // The harvest may have removed the object, which leaves its Data null. Otherwise the
            // tap is judged afresh, so new stock, a used-up count or missing strength can stop the
            // next round.
            if (mapObject.Data is not null) MsCollectBehaviorHandle(mapObject, "中断重采");
            return;
        }

        mapObject.IsCollectingAnimation = true;
        float time = mapObject.MsCollectAnimationItem.Init(mapObject);
        // Copied as a number, since the timer below must compare against the object as it is now
        // and not as it will be.
        int onlyId = mapObject.Data.OnlyID;
        mapObject.collectingTimerId = TimerMgr.StartTimerWithTimeInterval(time, _ =>
        {
            // Meanwhile the object may have gone and its body serve another.
            if (mapObject.Data?.OnlyID != onlyId) return;
            // Asked again because the strength may have been spent elsewhere while the ring
            // filled.
            if (HaveStrength())
            {
                OutputCollectItems(mapObject, "动画产出");
                return;
            }

            // Without this reset the object would still count as busy after a harvest that never
            // came.
            mapObject.IsCollectingAnimation = false;
            mapObject.ClearCollectTimer();
            Debug.Log("体力不足");
            // By now the player may be on his way to another board.
            if (ComUtil.CanSendToServer) OfferStrength();
        });
    }

    public static void OutputCollectItems(MapObject mapobject, string sourceTag)
    {
        // Cleared before the output, which may take the object off the board.
        mapobject.IsCollectingAnimation = false;
        mapobject.ClearCollectTimer();
        Debug.Log($"【{mapobject.Object.Name}】 {sourceTag}计算产出");
        CollectOutput(mapobject);
        // Null Data means that the harvest used the object up, so none of the refreshes below may
        // touch it.
        if (mapobject.Data is null)
        {
            FindRuinToShowCollectProgressBar(null);
            return;
        }

        mapobject.RefreshStoreIcon();
        mapobject.RefreshMsCollectRuinItem(true);
        FindRuinToShowCollectProgressBar(mapobject);
        mapobject.ChangeAnimaionWhenCanCollect();
    }

    public static void CollectOutput(MapObject tappedMapobject)
    {
        if (msCollectEntityList.Count == 0)
        {
            Debug.Log("因场景切换，msCollectEntityList为空， 不执行本次采集操作");
        }
        else if (!msCollectEntityList.Contains(tappedMapobject))
        {
            Log.Error($"点击产出物体{tappedMapobject.Object.Name} 未在管理类中");
        }
        else if (currentSceneMapLoad.emptyGridList.Count == 0)
        {
            // The board may have filled up since the ring began.
            Toast.Say(TextNoRoom);
        }
        else
        {
            currentCollectTbData = tappedMapobject.Data.collectTableData;
            allCollectDataDic = [];
            CollectOutMode(tappedMapobject);
        }
    }

    /// <summary>The harvest itself: its roll, where everything goes, and the report.</summary>
    public static void CollectOutMode(MapObject tappedMapobject)
    {
        MapObjectGameData data = tappedMapobject.Data;
        // Stops before the roll, so neither count nor strength is used.
        if (!ComUtil.CanSendToServer)
        {
            Debug.Log("当前已离开合成场景， 本次采集不进行产出");
            return;
        }

        // Only an exact 0 stops here; a count of -1 passes.
        if (data.collectCurrentMount == 0)
        {
            Debug.Log("普通采集采集次数已耗尽。");
            return;
        }

        // Remembered now, because the guide's state is changed below and the answer is needed to
        // the end.
        bool taught = NoviceGuideMgr.IsDoingCollectGuide;
        NoviceGuideMgr.ClearCollectGuideCells();
        // Both are taken up front: the id outlives the object, and the seed must be the flow
        // number under which the harvest is sent.
        int id = data.Id, seed = GameNetMgr.mergeSceneFlow;
        HarvestEventTableData row = data.collectTableData!;
        Network.CollectObjectEvent harvest = ConstructCollectEvent(tappedMapobject);
        harvest.RandSeed = seed;
        (List<Article> outputs, int remains) = FixedRandomOutput.GetNormalCollectOutput(id, seed, data.collectCurrentMount);
        // The three positions are read while the object still stands; it may be removed before
        // they are used.
        Point home = tappedMapobject.StaticPos;
        // A detached object yields from where its picture is, others from the centre of their
        // cell.
        Vector3 start = data.IsDetached ? (tappedMapobject.topTransform ?? tappedMapobject.Transform).Position : GetGridPostion_Center(home);
        Vector3 label = tappedMapobject.LogicPosition;
        OutputReturnData? placed = taught ? NoviceGuideMgr.OutputSceneObject4CollectGuide(outputs) : OutputSceneObjectList(outputs, start, true);
        // Nothing found a place: the roll is taken back, and the method leaves before the count,
        // the strength or the server are touched.
        if (placed is null or { outputResultType: OutputResultEnum.None })
        {
            FixedRandomOutput.TakeBackLastRoll();
            return;
        }

        // A count of -1 means harvests without limit.
        if (row.count != -1) data.collectCurrentMount--;
        int left = data.collectCurrentMount;
        // Of three outputs with room for two, the third goes into stock. A detached object keeps
        // none.
        if (data.IsDetached) data.stockDataList.Clear();
        else data.AddToStock(placed.notPutInList);

        // Goes only if everything was placed; otherwise the object stays and holds the rest.
        // CollectCanDestroy is asked after the count has gone down.
        harvest.IsDestroy = placed.outputResultType == OutputResultEnum.All && data.CollectCanDestroy;
        // The lesson's tree leaves no egg: the next lesson is about buying it.
        if (harvest.IsDestroy) RemoveHarvested(tappedMapobject, home, taught ? 0 : remains, harvest);

        harvest.Cost = ComUtil.ConvertArticleToMaterial((int)Data.Variable.Ap, CollectCostApValue);
        if (data.IsTreasureChest) SoundMgr.Instance?.Play(SoundDataEnum.sfx_mergefield_open);
        foreach (MapObject output in placed.buildGridEntityList) harvest.GridOutput.Add(ComUtil.ConverMapObjectToObjectInfo(output));
        // With the object gone its outputs slide out of the place; if it stays, it throws them.
        if (harvest.IsDestroy) SlideToCells(placed.buildGridEntityList, start, data.IsDetached);
        else FlyToCells(placed.buildGridEntityList, start);
        harvest.StockOutput = StockRecord(placed.notPutInList);

        // Must be set before Rest, which reckons the end from it.
        harvest.CollectTime = TimerMgr.TimestampSecond;
        if (left == 0 && !harvest.IsDestroy) Rest(data, row.chargeTime, harvest);

        // A different number means that something was sent since the roll, so the seed no longer
        // fits the flow number.
        if (seed != GameNetMgr.mergeSceneFlow) Log.Error("客户端计算点采集产出的seed与客户端发送的flow不一致,产出会存在问题");
        Server_Request_Collect_Object(harvest, "普通采集");

        // Credits may raise the player's level, which is reported too: the harvest goes first.
        CreditHarvest(placed, start, label);
        // Works after a removal too, as data was fetched at the start.
        if (data.BasicTableData!.initLock && placed.buildMapObject.Count > 0) VFXMgr.PlaytreasureChestOpenEffects(label);
        TaskMgr.UpdateTask(Config.TaskType.HarvestFrom, id, 1);
        NoviceGuideMgr.CheckCollectGuideFinish();
        // The tip and the idle animation need an object that is still there, and the lesson does
        // without them.
        if (harvest.IsDestroy || taught) return;
        PoolMgr_ObjectTip.ShowCollectObjectTipOnCollect(tappedMapobject);
        tappedMapobject.PlayIdleAnim4Collect();
    }

    /// <param name="remains">What stands in its place afterwards; 0 for nothing.</param>
    static void RemoveHarvested(MapObject harvested, Point home, int remains, Network.CollectObjectEvent harvest)
    {
        Debug.Log($"从地图上移除{harvested.Object.Name}");
        // Read before the removal, after which the object has no Data.
        bool isRuin = harvested.Data.IsMergeSceneRuins;
        // Frees the cell for what may stand there next.
        RemoveOneMapObject(harvested);
        if (remains > 0 && AddEntity(home, remains) is { } replaced) harvest.DestroyOutput = ComUtil.ConverMapObjectToObjectInfo(replaced);
        if (isRuin) PoolMgr_ObjectTip.ShowTipOnClickOrCollectOver_ToDestroyObject();
    }

    /// <summary>After its last harvest an object that stays gives nothing until it has rested.</summary>
    static void Rest(MapObjectGameData data, int seconds, Network.CollectObjectEvent harvest)
    {
        Debug.Log("最后一次采集，无库存 ，不销毁");
        // Without a charge time no timer starts.
        if (seconds <= 0) return;
        harvest.CollectEndTime = harvest.CollectTime + seconds;
        // The report counts in seconds, the timer in milliseconds: a harvest at 1000 with 60
        // seconds of rest ends at 1060, stored as 1060000.
        data.CollectTimeForm.overTimeStamp = harvest.CollectEndTime * 1000;
        data.StartCollectTurnOnTheTimer();
    }

    static void CreditHarvest(OutputReturnData placed, Vector3 start, Vector3 label)
    {
        placed.AddNumericalInGame(false);
        foreach (Article currency in placed.increaseNumericalList)
        {
            Debug.Log("本次采集引起了物品变动，请处理" + JsonHelper.ToJson(currency));
            AnimMgr.PlayMapToUISuppliesFlyAnim(currency, start, true);
        }

        // The same amount that CollectOutMode wrote into the report as Cost, taken only after that
        // was sent.
        ComUtil.ModifySupplies(Data.Variable.Ap, -CollectCostApValue, false);
        TipFlyMgr.PlayApConsumeAnim(CollectCostApValue, label);
    }

    /// <summary>
    /// Needs the object's position and Data, so it is called before a removal; IsDestroy is settled
    /// later.
    /// </summary>
    public static Network.CollectObjectEvent ConstructCollectEvent(MapObject tappedMapobject) =>
        new() { Coordinate = ComUtil.ConvertPointToCoordinateData(tappedMapobject.StaticPos, tappedMapobject.Data.Id), IsDestroy = false };

    public static void Server_Request_Collect_Object(Network.CollectObjectEvent arg, string tag)
    {
        if (ComUtil.CanSendToServer) GameNetMgr.CacheSend((int)Cmd.GameSerCmd.CollectObject, arg, tag: tag);
    }

    /// <summary>The object may be harvested again.</summary>
    public static void Event_CollectTimeOverHandler(MapObjectGameData obj)
    {
        // Both ids must match an object on the board; if it has gone, nothing is refilled or
        // reported.
        if (GameMgr.MergeSceneLoader.GetMapObjectByIdAndOnlyId(obj.Id, obj.OnlyID) is not { } mapObject) return;
        // Refilled before the report, which sends this new count.
        obj.collectCurrentMount = obj.collectTableData!.count;
        obj.ClearCollectTime();
        Network.CollectChargeFinishEvent refill = new() { ReqTime = TimerMgr.TimestampSecond };
        refill.List.Add(new Network.CollectChargeFinishData
        {
            Coordinate = ComUtil.ConvertPointToCoordinateData(mapObject.StaticPos, obj.Id),
            ChargeTimes = obj.collectCurrentMount,
        });
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.CollectChargeFinish, refill, tag: "普通采集充能完成");
        Debug.Log($"本地恢复普通采集次数:{obj.collectCurrentMount}");
        mapObject.PlayIdleAnim4Collect();
        mapObject.ChangeAnimaionWhenCanCollect();
    }

    /// <summary>Nothing is left that could throw them.</summary>
    static void SlideToCells(List<MapObject> outputs, Vector3 start, bool fromTheAir)
    {
        const float seconds = 0.3f;
        foreach (MapObject output in outputs)
            AnimMgr.PlayMoveAnimation(output, start, GetWorld(output.StaticPos), seconds, landed =>
            {
                // Only things that come down from a detached object raise the effect, and only if
                // their first cell has land.
                if (fromTheAir && landed.StaticMapGridList is [{ Land: { } land }, ..]) VFXMgr.PlaySynthesis(land.Transform);
            });
    }

    /// <summary>
    /// Enough for one harvest at the current cost.
    /// </summary>
    static bool HaveStrength() => ComUtil.AreApSufficient(CollectCostApValue);

    static void OfferStrength()
    {
        UIMgr.ShowUI<MergeAPShopUICtrl>();
        Toast.Say(TextNoStrength);
    }
}
