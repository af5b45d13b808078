/*
 * Routes a tap on a board object to the one feature that should answer it. ClickInPeriodTimeLiftUp
 * plays the sound and chooses by game state; in the merge scene, ClickMergeScenceObject deals with
 * locked objects first, then drifting ones, then asks the handlers in turn until one returns true,
 * and leaves the rest to ClickBuilding. The order matters, because a handler that returns true
 * keeps the later ones from seeing the tap. The confirm bubbles opened on the way are remembered
 * in two static fields.
 */
namespace Ravok.Game;

// What a tap on an object does: the first feature that answers it wins.
public sealed partial class MapMgr
{
    const int TextGuildClosed = 208000048, TextGoldIsFull = 213000140;
    const float BubblePop = 0.02f;

    /// <summary>The bubbles that ask before something is bought or used.</summary>
    public static BuyResourceConfirmCtrl? buyResourceInGameCtrl;

    /// <inheritdoc cref="buyResourceInGameCtrl"/>
    public static FreeResourceConfirmCtrl? freeResourceConfirmCtrl;

    /// <summary>
    /// Drops the references only; it does not close a bubble that is still shown.
    /// </summary>
    static void ResetClicks()
    {
        buyResourceInGameCtrl = null;
        freeResourceConfirmCtrl = null;
    }

    public static void ClickInPeriodTimeLiftUp(MapObject mapObject)
    {
        // The first matching arm wins, so in the defence, fighting and visiting scenes the kind of
        // object makes no difference to the sound.
        SoundMgr.Instance?.Play(GameMgr.CurrentState switch
        {
            GameState.DefensiveScene or GameState.FightingScene or GameState.VisitOthersDefensiveScene => SoundDataEnum.sfx_defencefield_tap,
            _ when mapObject.Data.IsTrophyBall => SoundDataEnum.sfx_mergefield_tap_bubble,
            _ when mapObject.Data.ObjectType == MapObjectGameData.WoodType => SoundDataEnum.sfx_mergefield_heal_ball,
            _ => SoundDataEnum.sfx_mergefield_tap,
        });
        if (GameMgr.CurrentState == GameState.MergeScene)
        {
            InterruptMergeOperationTipOnClickObj(mapObject);
            ClickMergeScenceObject(mapObject);
        }
        else if (GameMgr.CurrentState == GameState.DefensiveScene)
        {
            ClickDefenceSceneObject(mapObject);
        }
    }

    /// <summary>A hint that the player touches has done its work.</summary>
    public static void InterruptMergeOperationTipOnClickObj(MapObject mapObject)
    {
        // While hints are wanted, touching an object outside the hinted group leaves the hint
        // running; when they are not, any touch ends it.
        if (!IsNeedShowMergeTip || FindMapObjectIsInTipList(mapObject)) InterruptMergeOperationTip();
    }

    public static void ClickMergeScenceObject(MapObject mapObject)
    {
        MapObjectGameData data = mapObject.Data;
        AnimMgr.PlayClickAnimation(mapObject.EntityTransform, 1);
        // Runs ahead of the branches below, so locked and drifting objects get it too.
        if (data.CanUpgrade) mapObject.InitUpgrade();
        if (data.ObjectStatus == MapObjectStatus.Lock) ClickInLockObject(mapObject);
        else if (data.IsFlyingObject) ClickDriftingObject(mapObject);
        else if (!ClickBehaviorHandle(mapObject) && !MsCollectBehaviorHandle(mapObject, "点击采集") && !ClickStoreObject(mapObject)) ClickBuilding(mapObject);
    }

    // Each of these answers whether the tap was meant for it.

    public static bool ClickInLockObject(MapObject mapObject)
    {
        MapObjectGameData data = mapObject.Data;
        Vector3 place = TopOf(mapObject);
        // The tap counts as answered even when the object has no price; there is just no bubble.
        if (PriceOf(data) is not { } price) return true;
        BuyResourceConfirmCtrl bubble = PoolMgr_BuyResourceConfirmCtrl.GetBuyResourceConfirmCtrl(place);
        buyResourceInGameCtrl = bubble;
        // A special ball gets no callback for opening a chest window. For other objects the
        // callback opens that window and hands it the same price that the bubble shows.
        bool opens = !data.IsSpecialBall;
        bubble.ShowUI(price, L10Mgr.GetText(data.BasicTableData!.describe), data.survivalTimeFormData?.needTimer ?? 0, mapObject, opens,
            opens ? () => UIMgr.ShowUI<OpenTreasureChestUICtrl>(mapObject)?.RefreshUnFreeBtnClickEvent(price) : null);
        PopIn(bubble, place);
        return true;
    }

    public static bool ClickBehaviorHandle(MapObject mapObject)
    {
        MapObjectGameData data = mapObject.Data;
        // Stock goes first: an object that holds some releases it before any new output is made,
        // and CanCollect alone is enough for that.
        if ((data.CanClick || data.CanCollect) && data.HasStock)
        {
            ClickToReleaseStock(mapObject);
            return true;
        }

        // With no output left the tap passes on to the later handlers, and may end in
        // ClickBuilding with the message that the object rests.
        if (!data.CanClick || data.ClickOutputCurrentMount <= 0) return false;
        bool isChest = data.ObjectType is >= MapObjectGameData.ObjecyType_MysteriousTreasureChest and <= MapObjectGameData.ObjectType_BlessedStatue;
        // Objects within the chest range of types skip the bubble and give their output at once,
        // even when ShowTip is set.
        if (!isChest && data.ShowTip)
        {
            FreeResourceConfirmCtrl bubble = freeResourceConfirmCtrl = PoolMgr_FreeResourceConfirmCtrl.GetFreeResourceConfirmCtrl(mapObject);
            bubble.Transform.Position = TopOf(mapObject);
            bubble.ShowUI(mapObject);
            PopIn(bubble, TopOf(mapObject));
            return true;
        }

        if (data.IsBlessedStatue) ComUtil.CurrentLotteryTicketBar?.Show();
        ClickOutput(mapObject);
        return true;
    }

    public static bool ClickInSpecificObject(MapObject mapObject)
    {
        if (!mapObject.Data.IsBlindBox) return false;
        UIMgr.ShowUI<PlunderChestSelectUICtrl>(mapObject);
        return true;
    }

    public static bool ClickSecondaryMiracle(MapObject mapObject)
    {
        MapObjectGameData data = mapObject.Data;
        if (!data.IsSecondaryMiracle) return false;
        // The window needs at least MERGE_NEED_COUNT unlocked objects of this id and
        // IsExitHighMarvel to be false. The answer is true either way, since it only tells that
        // this is a secondary miracle.
        if (GetMapObjectsById(data.Id, true).Count >= MERGE_NEED_COUNT && !IsExitHighMarvel()) UIMgr.ShowUI<MergeOneMiracleUICtrl>(data.Id);
        return true;
    }

    public static void ClickMergeSceneGuildObject()
    {
        if (!MuseumModel.IsUnlocked(GUILD_BUILDING_ID)) Toast.Say(TextGuildClosed);
        else if (UnionModel.HasUnion) UIMgr.ShowUI<UnionInfoPreviewCtrl>(UnionModel.UnionData);
        else UIMgr.ShowUI<UnionCreateCtrl>();
    }

    /// <summary>Takes what drifts by, if the board has room for what is in it.</summary>
    public static void ClickFlyingObject(MapObject mapObject)
    {
        MapObjectGameData data = mapObject.Data;
        List<Article> outputs = TableDataMgr.GetTapEventTableData_ClickOutput(data.Id);
        // Checked before anything is created or sent, so a refusal leaves the drifting object and
        // its contents as they were.
        if (!CheckArticlesCanPlace(outputs))
        {
            Toast.Say(TextNoRoom);
            return;
        }

        Network.TapFlyObjectEvent tap = new() { OnlyId = (uint)data.FlyingOutputTableDataId, ObjectId = (uint)data.Id, OperateTime = TimerMgr.TimestampSecond };
        (List<MapObject> ground, List<MapObject> floating, List<Article> left, _) = ComUtil.AddMapObjectsToScene(outputs, mapObject.Transform.Position);
        // Only supplies that were not left over are reported as reward and shown flying to the UI.
        foreach (Article supply in outputs.Where(output => ComUtil.IsSupplies(output.id) && !left.Exists(article => article.id == output.id)))
        {
            tap.Reward.Add(ComUtil.ConvertArticleToMaterial(supply));
            AnimMgr.PlayMapToUISuppliesFlyAnim(supply, mapObject.Transform.Position, true);
        }

        foreach (MapObject created in ground.Concat(floating)) tap.AddOutput.Add(ComUtil.ConverMapObjectToObjectInfo(created));
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.TapFlyObject, tap);
        MergeSceneModel.ClickFlyWillow(data.FlyingOutputTableDataId);
        flyingObjectList.Remove(mapObject);
        // Comes last, since the object's position is needed above for placing the outputs and
        // starting the flights.
        RemoveSkyObject(mapObject);
    }

    /// <summary>A bought object may be used from now on.</summary>
    public static void UnlockSpecialOver(MapObject mapObject)
    {
        // From here on ClickMergeScenceObject no longer takes the object for a locked one, so a
        // tap reaches the ordinary handlers.
        mapObject.Data.ObjectStatus = MapObjectStatus.Normal;
        mapObject.Data.ClearSurvivalTime();
        mapObject.CloseSurvivalProgressBar();
    }

    public static void RefreshShowMainMiracleExploreFinishTip(MapObject mainMiracle) => PoolMgr_ObjectTip.RefreshShowMainMiracleExploreFinishTip(mainMiracle);

    static void ClickDriftingObject(MapObject mapObject)
    {
        // The limit is asked for by table row, not by object; once it is reached the object keeps
        // drifting and only a tip appears.
        if (MergeSceneModel.CouldClickFlyWillow(mapObject.Data.FlyingOutputTableDataId)) ClickFlyingObject(mapObject);
        else AnimMgr.ShowThirdLevelTip(Literal.Of("点击飞絮次数已到达上限"));
    }

    static void ClickBuilding(MapObject mapObject)
    {
        MapObjectGameData data = mapObject.Data;
        if (data.IsMainMiracle) UIMgr.ShowUI<MiracleExploreUICtrl>(mapObject);
        else if (data.IsBranchMiracle) ClickBranchMiracle(mapObject);
        else if (data.IsCommodityExchange) ClickCommdoityExchange(mapObject);
        else if (data.IsMergeSceneGuild) ClickMergeSceneGuildObject();
        else if (!ClickInSpecificObject(mapObject))
        {
            if (data.IsMonsterNest) UIMgr.ShowUI<MonsterNestInfoUICtrl>(mapObject);
            else if (data.CanClick) SayThatItRests(data.ClickOutputCooldownRemainTime);
            // Only a secondary miracle gets past the first test. It is upgraded when both upgrade
            // checks agree, even if the call has just opened the merge window.
            if (!ClickSecondaryMiracle(mapObject) || !IsExitUpgradeMapObject(data.Id) || !CanUpgrade(data.Id).Can) return;
            TaskMgr.UpdateTask(Config.TaskType.Activate, data.Id, 1);
            UpgradeMapObject(mapObject);
        }
    }

    /// <summary>A special ball costs what is in it. Null when the object is not for sale.</summary>
    static Article? PriceOf(MapObjectGameData data)
    {
        // Other objects take their price from the tap event table; a missing row or cost gives
        // null.
        if (!data.IsSpecialBall) return TableDataMgr.GetSingleTapEventTableData(data.Id)?.cost is { } cost ? new(cost.id, cost.count) : null;
        // Only the first stock entry sets the price: if its row has a discountPrice of 30, the
        // ball costs 30 diamonds. An empty or missing stock list, or an entry without a row, gives
        // null.
        return data.stockDataList is [var inside, ..] && TableDataMgr.GetSingleMapObjectTableData(inside.id) is { discountPrice: var price }
            ? new((int)Data.Variable.Diamond, price)
            : null;
    }

    /// <summary>
    /// Objects without a topTransform use their own position.
    /// </summary>
    static Vector3 TopOf(MapObject mapObject) => (mapObject.topTransform ?? mapObject.Transform).Position;

    static void PopIn(Component bubble, Vector3 place)
    {
        bubble.Transform.Position = place;
        AnimMgr.PlayUIAppearAnimation(bubble.Transform, BubblePop);
    }
}
