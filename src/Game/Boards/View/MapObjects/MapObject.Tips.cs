/*
 * Puts a bubble from a shared pool over the object and gives it back when there is nothing more to
 * say. Callers name a kind to ShowTip, which tests the object where the kind calls for it, writes
 * the words, mostly through Say, SayIf or SayShortly, and lets Register note the kind and enter
 * the object in the pool's dictionary. The field objectTip is null while no bubble is held;
 * reading the ObjectTip property takes one, so mere checks go to the field. The tip of a new
 * object also runs a timer that later swaps it for the usual tip.
 */
using System.Globalization;

namespace Ravok.Game;

// The bubble over the object that says what can be done with it.
public sealed partial class MapObject
{
    const int TextRepair = 221000016, TextDoubleClick = 221000006, TextClick = 221000005, TextClickToGoOn = 221000012;
    const int TextGather = 266300003, TextRefill = 271000021, TextNewThing = 221000013, TextNewCreature = 221000014;
    const int TextExplorersBack = 243000039, TextOutputReady = 228000027, TextCanUpgrade = 213000175, TextPostCanBeRepaired = 270000003;
    const int TextPostCanGrow = 270000009;
    const int ShortTip = 5, MonsterTip = 3, NewTip = 3;

    static readonly Vector3 onMiracle = new(0, 2, 0), overBar = new(0, 0.45f, 0);

    ObjectTip? objectTip;
    int newObjectTipTimer;

    /// <summary>Taken from its pool when first asked for. Whoever asks wants it seen, unless a developer has switched all words off.</summary>
    public ObjectTip ObjectTip
    {
        get
        {
            objectTip ??= PoolMgr_ObjectTip.GetMapobjectTip(topTransform ?? Transform);
            // Set at each reading, so a tip that was switched off wakes when it is next used, and
            // the developer's switch takes effect then too.
            objectTip.Object.Active = !DebugUI_VisualBranchInterface.isHideTipText;
            return objectTip;
        }
    }

    /// <summary>A tip is shown over the object.</summary>
    public bool ShowObjectTip => objectTip is not null;

    public bool IsNewMapObjectTip => objectTip is { objectTipEnum: ObjectTipEnum.NewMapObjectTip };

    /// <summary>Some kinds are only shown when they are true of the object, and hide the tip else.</summary>
    /// <param name="str">The words of a <see cref="ObjectTipEnum.ObjectDragTip"/>.</param>
    public void ShowTip(ObjectTipEnum objectTipEnum, string str)
    {
        switch (objectTipEnum)
        {
            case ObjectTipEnum.ObjectDragTip:
                ObjectTip.ShowTip(this, str, SenceTipEnum.Text);
                // The drag tip leaves the top of the object for its root. The position is set
                // after the move, since keepWorld: false carries the old local offset along.
                ObjectTip.Transform.SetParent(Transform, keepWorld: false);
                ObjectTip.Transform.LocalPosition = default;
                Register(objectTipEnum);
                break;
            case ObjectTipEnum.RepairObjectTip:
                // Where the test fails the present tip stays as it is; unlike SayIf, this branch
                // hides nothing.
                if (Data.IsRuins && IsUnLocked && Data.ObjectType != MapObjectGameData.ObjectType_ObstacleRuins) Say(objectTipEnum, TextRepair);
                break;
            case ObjectTipEnum.DoubleTapObjectTip:
                SayShortly(objectTipEnum, TextDoubleClick, ShortTip);
                break;
            case ObjectTipEnum.PVPRewardClickTip:
                SayShortly(objectTipEnum, TextClick, ShortTip);
                break;
            case ObjectTipEnum.UpGradeTip:
                Say(objectTipEnum, TextClickToGoOn);
                ObjectTip.Transform.LocalPosition = new(0, -1.04f, 0);
                break;
            case ObjectTipEnum.SecondaryMiracleTapTip:
                SayIf(FindSecondardyObjectTip(), objectTipEnum, TextClick);
                break;
            case ObjectTipEnum.ClickReleaseTip:
                ClickEventShowTip();
                break;
            case ObjectTipEnum.CollectRuinsTip:
                if (Data.IsMergeSceneRuins) SayIf(!Data.HasStock, objectTipEnum, TextClick);
                break;
            case ObjectTipEnum.CollectGreatRuinsTip:
                SayIf(!Data.HasStock, objectTipEnum, TextGather);
                break;
            case ObjectTipEnum.GoldOverFlowTip:
                if (!Data.IsGoldOverFlowObject) break;
                // Data is this object's property here, so the enum needs global::. The last entry
                // wins: money entries of 10 and then 50 give "x50", and no money entry gives empty
                // words.
                Article? gold = Data.stockDataList.FindLast(article => article.id == (int)global::Data.Variable.Money);
                ObjectTip.ShowTip(this, gold is null ? "" : string.Create(CultureInfo.InvariantCulture, $"x{gold.count}"), SenceTipEnum.TextAndIcon);
                Register(objectTipEnum);
                break;
            case ObjectTipEnum.TripChargeTip:
                if (Data is { CombatUnitType: CombatUnitEnum.Trap, remainCount: 0 }
                    && RedeployChecklistModel.GetCurSelectedTrapData(this) is { trapTableData.resetCost: not null })
                    Say(objectTipEnum, TextRefill);
                break;
            case ObjectTipEnum.NewMapObjectTip:
                Say(objectTipEnum, TextNewThing, SenceTipEnum.Text);
                VFXMgr.PlayAppearLighting(this);
                // The old timer must go before its number is overwritten, or nothing could close
                // it: shown again after 2 seconds, the tip would vanish 1 second later instead of
                // 3.
                CloseNewObjectTipTimer();
                newObjectTipTimer = TimerMgr.StartTimerWithTimeInterval(NewTip, _ => OnNewMapObjectTipHideCallback(), compensation: true);
                break;
            case ObjectTipEnum.NewMonsterTip:
                if (GameMgr.CurrentState == GameState.MergeScene) SayShortly(objectTipEnum, TextNewCreature, MonsterTip);
                else HideTip();
                break;
            case ObjectTipEnum.TapObjectTip:
                Say(objectTipEnum, TextClick);
                break;
            case ObjectTipEnum.DoubleTapCollect:
                Say(objectTipEnum, TextClickToGoOn);
                break;
            case ObjectTipEnum.MainMiracleExploreTip:
                Say(objectTipEnum, TextExplorersBack);
                PutOnMiracle();
                break;
            case ObjectTipEnum.BranchMiracleRewardTip:
                if (!Data.IsHaveTimeEventBranchMiracle) break;
                bool ready = Data.IsCanReveiveBranchMiracleReward();
                SayIf(ready, objectTipEnum, TextOutputReady);
                // PutOnMiracle reads the ObjectTip property, which would fetch a new tip right
                // after SayIf had hidden the old one.
                if (ready) PutOnMiracle();
                break;
            case ObjectTipEnum.GoldMineCanUpgradeTip:
                if (!TableDataMgr.TryGetSingleDefendItemUpgradeTableData(Data.Id, out DefendItemUpgradeTableData? upgrade))
                    Log.Info($"错误,防守物品升级表不存在ID为:{Data.Id}的金币矿井");
                // A missing row leaves upgrade null and so hides the tip, as does a required power
                // below 1. With 300 required, 299 hides it and 300 shows it, unless
                // CanGainFixedOutPut is set.
                SayIf(upgrade is { monsterPower: >= 1 } && MyMonsterModel.monsterPower >= upgrade.monsterPower && !Data.CanGainFixedOutPut,
                    objectTipEnum, TextCanUpgrade);
                // Asks the field, as SayIf may just have given the tip back.
                if (objectTip is not null) objectTip.Transform.LocalPosition = overBar;
                break;
            case ObjectTipEnum.CommodityRuinsRepairTip:
                Say(objectTipEnum, TextPostCanBeRepaired);
                ObjectTip.Transform.LocalPosition = new(0.5f, 0, 0);
                break;
            case ObjectTipEnum.CommodityExchangeUpgradeTip:
                SayIf(CanUpgradeTradingPost(), objectTipEnum, TextPostCanGrow);
                break;
        }
    }

    /// <summary>A new object gets its usual tip all the same when its first seconds are over.</summary>
    public void HideTip()
    {
        if (objectTip is null) return;
        PoolMgr_ObjectTip.HideMapobjectTip(objectTip);
        // The tip now belongs to the pool again, so it must be forgotten here; the next reading of
        // ObjectTip asks the pool anew.
        objectTip = null;
    }

    public void CloseNewObjectTipTimer()
    {
        TimerMgr.Close(newObjectTipTimer);
        newObjectTipTimer = 0;
    }

    /// <summary>Smaller wood is better merged: a tip on it would lead beginners to feed it.</summary>
    const int FirstWoodToFeed = 4;

    /// <summary>The tip that answers a tap.</summary>
    public void ClickEventShowTip()
    {
        // On the defensive board a tap speaks only of unlocked ruins; for other objects the
        // present tip stays. Obstacle ruins are sent to HideTip, since ShowTip would refuse them
        // without clearing the old tip.
        if (GameMgr.CurrentState == GameState.DefensiveScene)
        {
            if (ComUtil.TOUFANG_TIP || !Data.IsRuins || !IsUnLocked) return;
            if (Data.ObjectType == MapObjectGameData.ObjectType_ObstacleRuins) HideTip();
            else ShowTip(ObjectTipEnum.RepairObjectTip, "");
            return;
        }

        bool beginner = PlayerModel.GameData.Level <= TableDataMgr.GetConstById(Config.Define.Level520);
        if (beginner && Data.ClickOutputCurrentMount > 0 && FindObjectCanShowClickTip()) ShowTip(ObjectTipEnum.TapObjectTip, "");
        else HideTip();
    }

    /// <summary>Something of its family stands on open land that it can be fed to.</summary>
    public bool FindSecondardyObjectTip() =>
        MapMgr.GetMapObjectsByType(Data.ObjectType, true).Exists(static other => TableDataMgr.TryGetSingleItemUpgradeTableData(other.Data.Id, out _));

    /// <summary>Wood and eggs explain themselves, but only on the first board after the start.</summary>
    bool FindObjectCanShowClickTip() => GameMgr.LastState == GameState.Login &&
        (Data is { ObjectType: MapObjectGameData.WoodType, BasicTableData.level: >= FirstWoodToFeed }
            || Data.IsEggNest && Data.ObjectType != MapObjectGameData.ObjectType_MysteriousEggNest);

    /// <summary>
    /// Only the first of the consumables is compared, and having exactly the price is enough: 200
    /// of 200 passes. A missing market row, or one with an empty list, gives false.
    /// </summary>
    bool CanUpgradeTradingPost() => !TableDataMgr.IsMaxCommodityExchange(Data.Id) &&
        TableDataMgr.GetSingleMarketTableData(Data.BasicTableData!.level)?.consumables is [var price, ..]
        && ComUtil.GetSuppliesValue((global::Data.Variable)price.id) >= price.count;

    void OnNewMapObjectTipHideCallback()
    {
        newObjectTipTimer = 0;
        // An object cleared while the timer ran has no Data, and the usual tip could not be chosen
        // for it.
        if (Data is null)
        {
            Log.Info("物品数据为空了,已经参与了合成");
            return;
        }

        HideTip();
        PoolMgr_ObjectTip.ShowMapObjectTip(this);
    }

    void SayIf(bool condition, ObjectTipEnum kind, int text)
    {
        // A false condition removes whatever tip is up, not just one of this kind.
        if (condition) Say(kind, text);
        else HideTip();
    }

    void SayShortly(ObjectTipEnum kind, int text, int seconds)
    {
        ObjectTip.ShowTip(this, text, SenceTipEnum.Text);
        ObjectTip.HideAfterDelay(seconds);
        VFXMgr.PlayAppearLighting(this);
        Register(kind);
    }

    void Say(ObjectTipEnum kind, int text, SenceTipEnum form = SenceTipEnum.TextAndIcon)
    {
        ObjectTip.ShowTip(this, text, form);
        Register(kind);
    }

    void Register(ObjectTipEnum kind)
    {
        // The kind is kept on the tip itself, where IsNewMapObjectTip reads it.
        ObjectTip.objectTipEnum = kind;
        PoolMgr_ObjectTip.AddObjectTipDict(this);
    }

    /// <summary>Miracles are tall: theirs hangs in the middle.</summary>
    void PutOnMiracle()
    {
        ObjectTip.Transform.SetParent(bottomTransform ?? Transform, keepWorld: false);
        ObjectTip.Transform.LocalPosition = onMiracle;
        // Say asked for text with an icon; on a miracle the words stand alone, so this has to
        // follow it.
        ObjectTip.icon.Object.Active = false;
    }

    void ClearTips()
    {
        // HideTip does not stop the timer. Left running, it could fire after the object has been
        // taken from its pool for something else and replace that one's tip.
        CloseNewObjectTipTimer();
        HideTip();
    }
}
