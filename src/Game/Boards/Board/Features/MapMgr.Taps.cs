/*
 * Handles taps on objects that give something each time, from the checks in ClickOutput to the
 * event for the server. ClickOutMode rolls the output with GameNetMgr.mergeSceneFlow as seed, then
 * TakeCoins or TakeOutputs hands it out and fills in the event. When an ordinary object's tap
 * count falls to zero, it either vanishes or starts a recharge, which ends in
 * Event_ClickOutputRechargeTimerOver. Wood that vanishes leaves a copy in clickCopyList, which
 * plays the last clip and is recycled by a timer.
 */
namespace Ravok.Game;

// Objects that give something for each tap, until they are empty and recharge, or vanish.
public sealed partial class MapMgr
{
    const int NestTapped = 10905, CoinTapped = 10714;
    const string VanishClip = "disappear";

    /// <summary>Copies of objects that vanish with their last tap.</summary>
    public static readonly List<MapObject> clickCopyList = [];

    public static void ClickOutput(MapObject mapobject)
    {
        MapObjectGameData data = mapobject.Data;
        if (data.IsMonsterNest && NoviceGuideMgr.ShowNoviceGuideThirdTip()) return;
        if (data.IsGoldCoinProps && PlayerModel.GameData.Gold >= PlayerModel.GameData.GoldCeiling)
        {
            GoldCoinsToCeilingUICtrl.ShowGoldCoinsToCeilingUI();
            return;
        }

        // A board without an empty cell stops the tap, unless the click row has clickOutputType
        // set. A missing row does not match the pattern and so counts as not set.
        if (currentSceneMapLoad.emptyGridList.Count == 0 && data.clickOutputdata is not { clickOutputType: true })
        {
            Toast.Say(TextNoRoom);
            return;
        }

        ClickOutMode(mapobject);
        // Data is checked again because ClickOutMode may have removed the object.
        if (mapobject.Data is not null) mapobject.ShowApBubbles();
    }

    /// <summary>One tap: its roll, where everything goes, and the report.</summary>
    public static void ClickOutMode(MapObject mapObject)
    {
        // The id is kept because the task update at the end needs it when the object may be gone.
        // One seed serves both the roll and RandSeed, so the event names the seed that was really
        // used.
        int id = mapObject.Data.Id, seed = GameNetMgr.mergeSceneFlow;
        Network.TapObjectEvent tap = new() { Coordinate = ComUtil.ConvertPointToCoordinateData(mapObject.StaticPos, id), RandSeed = seed };
        List<Article> outputs = FixedRandomOutput.GetTapEventTableData_ClickOutput(id, seed);
        Debug.Log("点击产出：" + JsonHelper.ToJson(outputs));
        // TakeCoins reads outputs[0], so coins with an empty roll take the ordinary path instead.
        if (mapObject.Data.IsGoldCoinProps && outputs.Count > 0) TakeCoins(mapObject, outputs, tap);
        else if (!TakeOutputs(mapObject, outputs, tap))
        {
            // Nothing found room, so the roll is taken back, and neither the event nor the task
            // update follows.
            FixedRandomOutput.TakeBackLastRoll();
            return;
        }

        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.TapObject, tap, tag: "点击物体");
        TaskMgr.UpdateTask(Config.TaskType.Activate, id, 1);
    }

    /// <summary>Refreshes what invites the next tap.</summary>
    /// <returns>The object has nothing more to give.</returns>
    public static bool ClickOutPutResultShow(MapObject mapObject)
    {
        // With 2 taps left the display starts and the animation is refreshed. With 0 left, a
        // destroyable object returns true before the refresh, while any other is only refreshed.
        if (mapObject.Data.ClickOutputCurrentMount > 0) mapObject.StartClickOutObjectDisplay();
        else if (mapObject.Data.ClickOutputCanDestroy) return true;
        mapObject.ChangeAnimaionWhenCanClickOutPut();
        return false;
    }

    /// <summary>Wood bursts; everything else just goes.</summary>
    public static void PlayClickMapObjectAnimation(MapObject copyMapObject)
    {
        if (copyMapObject.Data.ObjectType != MapObjectGameData.WoodType) return;
        // The clip runs on a copy because the callers remove the object itself right after this.
        MapObject copy = CopyMapObjectPropertiesModel.CopyMapObject(copyMapObject);
        clickCopyList.Add(copy);
        // Without a skeleton animation or its data the time is 0: no clip is played, but the timer
        // still runs and recycles the copy.
        float time = copy.skeletonAnimation?.Data?.DurationOf(VanishClip) ?? 0;
        if (time > 0) copy.skeletonAnimation!.Puppet.Play(0, VanishClip, loop: false);
        TimerMgr.StartTimerWithTimeInterval(time, TimerCallback, copy);
    }

    public static void TimerCallback(object? paraml)
    {
        // Remove returns false if ClearClickOutputEntity has emptied the list in the meantime, so
        // a late timer does not recycle a copy twice.
        if (paraml is MapObject copy && clickCopyList.Remove(copy)) CopyMapObjectPropertiesModel.RecycleOneMapobject(copy);
    }

    public static void ClearClickOutputEntity()
    {
        foreach (MapObject copy in clickCopyList) CopyMapObjectPropertiesModel.RecycleOneMapobject(copy);
        clickCopyList.Clear();
    }

    /// <summary>The object can be tapped again.</summary>
    public static void Event_ClickOutputRechargeTimerOver(MapObjectGameData obj)
    {
        // The object may have left the board while it recharged. The lookup then finds nothing,
        // and nothing is refilled or reported.
        if (GetMapObjectByIdAndOnlyId(obj.Id, obj.OnlyID) is not { } mapObject) return;
        // One roll sets both numbers, so a roll of 5 gives 5 taps out of 5.
        obj.ClickOutputMaxMount = obj.ClickOutputCurrentMount = TableDataMgr.GetRandomValue(obj.clickOutputdata!.clickTimes);
        mapObject.ChangeAnimaionWhenCanClickOutPut();
        Server_TapChargeFinishEvent([mapObject]);
    }

    public static void Server_TapChargeFinishEvent(List<MapObject> objectList)
    {
        // The event reports ClickOutputCurrentMount, so the objects must be refilled before this
        // is called.
        Network.TapChargeFinishEvent refill = new() { ReqTime = TimerMgr.TimestampSecond };
        foreach (MapObject charged in objectList)
        {
            refill.List.Add(new Network.TapChargeFinishData
            {
                Coordinate = ComUtil.ConvertPointToCoordinateData(charged.StaticPos, charged.Data.Id),
                ChargeTimes = (uint)charged.Data.ClickOutputCurrentMount,
            });
            if (charged.Data.IsMonsterNest) charged.ShowApBubbles();
        }

        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.TapChargeFinish, refill, tag: "点击充能完成");
    }

    /// <summary>Gold up to the ceiling; the rest waits where the coins lay.</summary>
    static void TakeCoins(MapObject coins, List<Article> outputs, Network.TapObjectEvent tap)
    {
        (int id, Point cell, Vector3 start) = (coins.Data.Id, coins.StaticPos, coins.Transform.Position);
        GameAnalysisMgr.GameAnalysisMethod(CoinTapped, id);
        tap.IsDestroy = true;
        PlayClickMapObjectAnimation(coins);
        // Id, cell and position were copied above because the coins are gone from here on. Their
        // cell can then take the overflow object.
        RemoveOneMapObject(coins);

        // Room does not go below 0, even with gold over the ceiling. With a ceiling of 1000, 950
        // gold and 80 coins, room is 50: 30 go into the overflow object and 50 are paid out.
        int amount = outputs.Sum(output => output.count), room = Math.Max(0, PlayerModel.GameData.GoldCeiling - PlayerModel.GameData.Gold);
        if (amount > room)
        {
            MapObjectGameData rest = new(MapObjectGameData.ObjectId_GoldOverFlow);
            rest.AddToStock(new Article(outputs[0].id, amount - room));
            tap.GridOutput.Add(ComUtil.ConverMapObjectToObjectInfo(AddEntity(cell.x, cell.y, rest)!));
            amount = room;
        }

        // Zero when there was no room for gold or the roll added up to nothing. The coins have
        // been removed in either case.
        if (amount == 0) return;
        Article paid = new(outputs[0].id, amount);
        tap.Reward.Add(ComUtil.ConvertArticleToMaterial(paid));
        ComUtil.ModifySupplies(paid, true);
        AnimMgr.PlayMapToUISuppliesFlyAnim(paid, start, true);
    }

    /// <summary>False when nothing found room: then nothing has happened.</summary>
    static bool TakeOutputs(MapObject mapObject, List<Article> outputs, Network.TapObjectEvent tap)
    {
        MapObjectGameData data = mapObject.Data;
        Vector3 start = mapObject.Transform.Position;
        (List<MapObject> ground, List<MapObject> floating, List<Article> left, bool anyAdded) = ComUtil.AddMapObjectsToScene(outputs, start);
        if (!anyAdded) return false;

        if (data.IsMonsterNest) GameAnalysisMgr.GameAnalysisMethod(NestTapped);
        if (data.BasicTableData!.initLock) VFXMgr.PlaytreasureChestOpenEffects(start);
        foreach (Article output in outputs)
        {
            // Passes over what is not a supply, and supplies whose id is among the leftovers.
            if (!ComUtil.IsSupplies(output.id) || left.Exists(article => article.id == output.id)) continue;
            tap.Reward.Add(ComUtil.ConvertArticleToMaterial(output));
            AnimMgr.PlayMapToUISuppliesFlyAnim(output, start, true);
        }

        foreach (MapObject placed in ground) tap.GridOutput.Add(ComUtil.ConverMapObjectToObjectInfo(placed));
        FlyToCells(ground, start);
        foreach (MapObject monster in floating) tap.AddMonster.Add(ComUtil.ConverMapObjectToSingleMonsterItem(monster));
        GainStrength(tap.AddMonster, start);
        if (left.Count > 0) tap.StockOutput = StockRecord(left);
        // Leftovers go into the object's own stock before HasStock is tested below. An object with
        // something left therefore stays on the board even after its last tap.
        foreach (Article article in left) data.AddToStock(new Article(article.id, article.count));

        data.ClickOutputCurrentMount--;
        if (data is { ClickOutputCurrentMount: < 1, ClickOutputCanDestroy: true, HasStock: false })
        {
            tap.IsDestroy = true;
            PlayClickMapObjectAnimation(mapObject);
            RemoveOneMapObject(mapObject);
            return true;
        }

        // Tests for exactly 0, so the recharge starts on the step from 1 to 0. A destroyable
        // object that was kept for its stock comes through here too.
        if (data.ClickOutputCurrentMount == 0) StartRecharge(data, tap);
        mapObject.RefreshStoreIcon();
        ClickOutPutResultShow(mapObject);
        PoolMgr_ObjectTip.HideTipOnClickObject(mapObject);
        return true;
    }

    static void StartRecharge(MapObjectGameData data, Network.TapObjectEvent tap)
    {
        // TimestampSecond and the cooldown are in seconds, the end is in milliseconds: now 1000
        // and cooldown 60 give 1060000. The event gets seconds, here 1000 and 1060. A missing
        // cooldown counts as 0; the event then carries no times, but the timer is still turned on.
        long now = TimerMgr.TimestampSecond, cooldown = (long)(data.clickOutputdata!.cooldown?.min ?? 0), end = (now + cooldown) * 1000;
        data.ClickOutputCooldownTimeStamp = end;
        Debug.Log($"点击次数充能:{now}, cooldown:{cooldown}, chargeTime * 1000:{end}, {data.ClickOutputCooldownTimeStamp}");
        if (cooldown != 0) (tap.TapTime, tap.ChargeEndTime) = (now, now + cooldown);
        data.StartClickOutputTurnOnTheTimer();
    }

    /// <summary>The action points that new monsters bring.</summary>
    static void GainStrength(IEnumerable<Data.AddSingleMonster> monsters, Vector3 start)
    {
        int strength = (int)monsters.Sum(monster => monster.AddAp);
        if (strength <= 0) return;
        Article ap = new((int)Data.Variable.Ap, strength);
        ComUtil.ModifySupplies(ap, false);
        AnimMgr.PlayMapToUISuppliesFlyAnim(ap, start, true);
    }

    static void FlyToCells(List<MapObject> placed, Vector3 start)
    {
        foreach (MapObject mapObject in placed) AnimMgr.PlayTipFlyAnimation(mapObject, start, GetWorld(mapObject.StaticPos));
    }

    /// <summary>
    /// Amounts under the same id are added up, so 2 and 3 of one id are recorded as 5. Articles
    /// with id 0 are left out.
    /// </summary>
    static Data.MapData StockRecord(List<Article> articles)
    {
        Data.MapData record = new();
        foreach (Article article in articles)
            if (article.id != 0) record.Data[(uint)article.id] = record.Data.GetValueOrDefault((uint)article.id) + (uint)article.count;
        return record;
    }
}
