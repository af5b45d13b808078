/*
 * Empties the base's mines and starts them again, along one of two routes. For materials, a tap
 * gathers the ready mines with the same output, restarts them at once and then tells the server,
 * whose answer brings the reward. For gold, only the tapped cell is sent, and the answer decides
 * which mines were emptied, how much each gave and what is left in it. Both routes work on
 * fixedOutPutEntityList, block the screen while the request is under way, and end in
 * CountCollection.
 */
namespace Ravok.Game;

// Full mines are emptied through the server, all of one kind with one tap.
public sealed partial class MapMgr
{
    const int TextGoldStoreFull = 213000140, MineEmptied = 12113, MinesFilled = 12120, FillReportStep = 5;
    const string CollectTag = "收取防守场景固定产出";

    /// <summary>A mine is ready; carries what it gives.</summary>
    public static Action<int>? Event_FixedOutPutRefreshTimerOver;

    public static readonly List<MapObject> fixedOutPutEntityList = [], showCollectTipList = [];

    /// <summary>The next touch ends the countdowns that the last one has shown.</summary>
    public static void HideFixedOutPutObjectTip()
    {
        // Each tip is hidden before the list is cleared, since the list is what tells which mines
        // show one.
        foreach (MapObject mine in showCollectTipList) mine.HideCollectResourcesTimerTip();
        showCollectTipList.Clear();
    }

    /// <summary>A mine is ready.</summary>
    public static void Event_FixedOutPutTimerOverHandler(MapObjectGameData data)
    {
        // A mine that is not found on the board is passed over, and the event is not raised for it
        // either.
        if (GetMapObjectByIdAndOnlyId(data.Id, data.OnlyID) is not { } mine) return;
        mine.RefreshFixedOutPut();
        Event_FixedOutPutRefreshTimerOver?.Invoke(data.FixedOutPutArticle.id);
    }

    public static void Event_OnReceiveButtonClickHandler(MapObject mapObject)
    {
        if (mapObject.Data.CanGainFixedOutPut) GainFixedOutPut(mapObject);
    }

    public static void GainFixedOutPut(MapObject mine)
    {
        // A tap counts only for a resource mine registered in the list, and only while the base is
        // the current scene.
        if (!mine.Data.IsResourceMine || !fixedOutPutEntityList.Contains(mine) || GameMgr.CurrentState != GameState.DefensiveScene) return;
        if (mine.Data.IsGoldMine)
        {
            // The lesson moves on before the gold limit is checked, so a player with a full store
            // can't get stuck at this step.
            GoldMineLesson.Done(NoviceGuideMgr.RepairGold_250060);
            // At the gold limit no request is sent. The notice about it is held back during the
            // lesson so as not to interrupt it.
            if (!PlayerModel.GameData.IsGoldReacheUpperLimit) Server_CollectGoldEvent(mine);
            else if (!GoldMineLesson.IsRunning) GoldCoinsToCeilingUICtrl.ShowGoldCoinsToCeilingUI();
            return;
        }

        int id = mine.Data.FixedOutPutArticle.id;
        // One tap takes in each ready mine with the same output id; mines with another output or
        // still filling are left alone.
        List<MapObject> full = fixedOutPutEntityList.FindAll(other => other.Data.CanGainFixedOutPut && other.Data.FixedOutPutArticle.id == id);
        PoolMgr_MeshTextLabel.RecycleAllMeshTextLabel();
        GainFixedOutPutFinish(new(id, full.Sum(other => other.Data.FixedOutPutAmount)), full);
        Server_CollectMaterialsEvent(mine, full);
    }

    /// <summary>Shows the output and lets the mines work again. It is credited with the server's answer.</summary>
    public static void GainFixedOutPutFinish(Article output, List<MapObject> buildings)
    {
        // With nothing to give, the mines are not restarted either.
        if (output.count < 1) return;
        if (!ComUtil.IsSupplies(output.id)) ComUtil.ShowGainNewObjectUI(output, null);
        foreach (MapObject mine in buildings)
        {
            if (ComUtil.IsSupplies(output.id)) AnimMgr.PlayMapToUISuppliesFlyAnim(mine.Data.FixedOutPutArticle, mine.topInTransform!.Position, true);
            // The full charge time must be set before the timer starts, as the timer runs on what
            // remains.
            mine.Data.FixedOutPutRemainTime = mine.Data.FixedOutPutTableData!.chargeTime;
            mine.Data.StartFixedOutPutTurnOnTheTimer();
            mine.RefreshFixedOutPut();
        }
    }

    /// <summary>How full the mines were, in steps of a twentieth; 0 for more than they hold.</summary>
    public static float FillReport(int collected, int capacity)
    {
        // The whole percentage is rounded up to a multiple of 5: 33 of 200 is 16 percent, which
        // becomes 20 and returns 0.2. The long factor keeps the product from overflowing an int. A
        // capacity of zero gives 0, and 101 of 100 becomes 105 and so also 0.
        long percent = capacity > 0 ? (collected * 100L / capacity + FillReportStep - 1) / FillReportStep * FillReportStep : 0;
        return percent > 100 ? 0 : percent / 100f;
    }

    static void Server_CollectMaterialsEvent(MapObject tapped, List<MapObject> buildings)
    {
        Network.CollectMaterialsEvent request = new();
        foreach (MapObjectGameData mine in buildings.Select(building => building.Data))
        {
            // The charge time is in seconds and the server's time in milliseconds, hence the
            // factor; its long type avoids an int overflow.
            request.List.Add(new Network.CollectMaterialItem
            {
                OnlyId = (uint)mine.OnlyID,
                NextTime = TimerMgr.TimestampMillisecond + mine.FixedOutPutTableData!.chargeTime * 1000L,
                Losses = new() { Id = (uint)mine.FixedOutPutArticle.id, Count = (uint)mine.FixedOutPutArticle.count },
            });
        }

        GameAnalysisMgr.GameAnalysisMethod(MineEmptied, tapped.Data.Id);
        ComUtil.ShowLinkServerUI(true);
        GameNetMgr.Send<Network.CommonRewardResponse>((int)Cmd.DefensiveCmd.CollectMaterials, request, CollectMaterialsEventCallBack, null, CollectTag, true);
    }

    static void CollectMaterialsEventCallBack(InteractiveData<Network.CommonRewardResponse> reply)
    {
        ComUtil.HideLinkServerUI();
        if (!reply.successful) return;
        // The mines were restarted before the request, so only the reward and the count wait for
        // the answer.
        if (reply.responseData?.Reward is { } reward) ComUtil.ReceiveServerReward(reward, new(0, 10, 0));
        CountCollection();
    }

    static void Server_CollectGoldEvent(MapObject tapped)
    {
        ComUtil.ShowLinkServerUI(true);
        Network.CollectGoldEvent request = new() { Coordinate = ComUtil.ConvertPointToCoordinate(tapped.StaticPos) };
        // The tapped mine's position travels with the request and comes back as paraml, where the
        // callback casts it to Vector3; the two types must agree.
        GameNetMgr.Send<Network.CollectGoldResponse>((int)Cmd.DefensiveCmd.CollectGold, request, CollectGoldResponseCallBack, tapped.topTransform!.Position,
            CollectTag, true);
    }

    static void CollectGoldResponseCallBack(InteractiveData<Network.CollectGoldResponse> reply)
    {
        ComUtil.HideLinkServerUI();
        if (!reply.successful) return;
        // A missing list is treated as an empty one, which the player is told as a full gold
        // store.
        IList<Network.CollectGoldResponseEvent> emptied = reply.responseData?.List ?? [];
        if (emptied.Count == 0) Toast.Say(TextGoldStoreFull);

        int total = emptied.Sum(mine => (int)mine.Count);
        // The whole sum is credited once here. The flights started per mine below only show it.
        ComUtil.ModifySupplies(Data.Variable.Money, total, false);
        PoolMgr_MeshTextLabel.RecycleAllMeshTextLabel();
        foreach (Network.CollectGoldResponseEvent mine in emptied) ShowGoldTaken(mine);
        AnimMgr.PlayMapToUISuppliesFlyAnim(new((int)Data.Variable.Money, 1), (Vector3)reply.paraml!, false);

        RefreshDefensiveBuildingUpgradeTip();
        CountCollection();
        GameAnalysisMgr.GameAnalysisMethod(MinesFilled, FillReport(total, fixedOutPutEntityList.Sum(mine => mine.Data.FixedOutPutCountMaxLimit)));
    }

    static void ShowGoldTaken(Network.CollectGoldResponseEvent taken)
    {
        Point cell = new((int)taken.Coordinate.X, (int)taken.Coordinate.Y);
        // The answer names mines by cell, not by id. A cell without a gold mine in the list is
        // skipped, though its gold is already in the total.
        if (fixedOutPutEntityList.Find(mine => mine.Data.IsGoldMine && mine.StaticPos == cell) is not { Data: var data } emptied) return;
        // The old timer is stopped before its end time is replaced, so it can't fire for the
        // previous filling.
        data.StopFixedOutPutTimer();
        data.FixedOutPutTimeStamp = taken.NextTime;
        data.remainCount = (int)taken.Last;
        data.FixedOutPutCollected = taken.Last > 0;
        // Only an emptied mine starts to fill again. With 40 left over, remainCount is 40, the
        // collected flag is set and the timer stays stopped.
        if (taken.Last == 0) data.StartFixedOutPutTurnOnTheTimer();
        emptied.RefreshFixedOutPut();
        AnimMgr.PlayMapToUISuppliesFlyAnim(new((int)Data.Variable.Money, (int)taken.Count), emptied.topInTransform!.Position, true);
    }

    static void CountCollection()
    {
        TaskMgr.UpdateTask(Config.TaskType.CollectResourcesTimes, 1);
        GameAnalysisMgr.GameAnalysisMethod(MineEmptied);
    }
}
