/*
 * Shows the state of defence buildings through pooled helpers that hang on the object: guards,
 * output item, countdown, upgrade arrow, fire and level-up light. Each helper has a nullable
 * field; the first need takes one from its pool, later calls reuse it, and returning it empties
 * the field, so returning twice does nothing. Fire and level-up light take the same path: Cover
 * hides the body and the output item, and the effect's callback gives the effect back and calls
 * Uncover. ClearDefence returns whatever still hangs.
 */
namespace Ravok.Game;

// Towers, traps, mines and growing buildings of the defence base.
public sealed partial class MapObject
{
    const int GoldMineLesson = 250050;
    const float CountdownScale = 0.007f, FloatingDepth = -6, ArrowSide = 0.25f, PixelSize = 0.01f;

    /// <summary>What a small gold mine shows as it fills, and below which share.</summary>
    static readonly (float Share, string Clip)[] goldFill = [(0.2f, "idle"), (0.4f, "idle2"), (0.6f, "idle3"), (0.8f, "idle4"), (1, "idle5")], lotteryFill = [(0.5f, "idle"), (1, "idle2")];

    /// <summary>The used-up look of a trap.</summary>
    [Authored] public SpriteRenderer? ruinMapObject;

    /// <summary>The object's receive button was pressed.</summary>
    public Action<MapObject>? Event_OnReceiveButtonClick;

    /// <summary>The fire, or the light of a new level, covers the body.</summary>
    public bool extinguishing, upgrading;

    SentryTowerMountObject? sentryTowerMountObject;
    OutputReceiveItem? outputReceiveItem;
    CollectResourcesTimerTip? collectResourcesTimerTip;
    SpriteLabel? upgradeBuildingTip;
    BeAttackedFire? beAttackedFire;
    BeLevelUp? beLevelUp;

    /// <summary>How far a monster sees, in units.</summary>
    public float ViewRadius => (float)(Data.MonsterTableData?.viewRadius ?? 0);

    static bool AtHome => GameMgr.CurrentState == GameState.DefensiveScene;

    /// <summary>The monsters that guard the tower stroll at its foot.</summary>
    public void RefreshSentryTowerSkeleton(int id)
    {
        // Id 0 means no guards, and away from the home base none are shown; either case also takes
        // away guards that already stand there.
        if (!AtHome || id == 0)
        {
            RemoveSentryTowerSkeleton();
            return;
        }

        sentryTowerMountObject ??= Hang(PoolMgr_SentryTowerMountObject.GetSentryTowerMountObject(id), topTransform, default, 1);
        sentryTowerMountObject.RefreshSkeleton(id, this);
        if (haveIdle2) Loop("idle2");
    }

    public void ReplaceSentryTowerSkeleton(int replaceId)
    {
        // Giving the old holder back first makes the refresh fetch one for the new id; a refresh
        // alone would keep the present holder and only pass it the id.
        ReturnGuards();
        RefreshSentryTowerSkeleton(replaceId);
    }

    public void RemoveSentryTowerSkeleton()
    {
        // A tower without guards keeps its running animation; idle is set again only after some
        // were really taken away.
        if (sentryTowerMountObject is null) return;
        ReturnGuards();
        Loop("idle");
    }

    /// <summary>The tower is lifted: its guards wait.</summary>
    public void HideWanderMonster() => sentryTowerMountObject?.HideWanderMonsters();

    public void ShowWanderMonster() => sentryTowerMountObject?.ShowWanderMonsters();

    /// <summary>Guests see only some traps, and none sees a charge in one that has gone off.</summary>
    public void RefreshTrap()
    {
        Object.Active = AtHome || Data.TrapTableData is { displayControl: true };
        // Needs all three: a ruin picture, a reset cost and no charge left. A trap with 0 charges
        // but no reset cost keeps its normal body.
        bool spent = ruinMapObject is not null && Data is { TrapTableData.resetCost: not null, remainCount: <= 0 };
        EntityTransform.Object.Active = !spent;
        if (ruinMapObject is not null) ruinMapObject.Object.Active = spent;
    }

    /// <summary>A button when the mine is ready, else how far it has come.</summary>
    public void RefreshFixedOutPut()
    {
        // A refresh that comes while fire or light covers the building must not bring the button
        // back early.
        if (AtHome && Data.IsCanFixOutFromDefensive && !extinguishing && !upgrading)
        {
            if (outputReceiveItem is null)
            {
                outputReceiveItem = Hang(PoolMgr_OutputReceiveItem.GetOutputReceiveItem(), topTransform, new(0, 0, FloatingDepth), 1);
                // Set once, when the item is hung. The event is read at each press, so listeners
                // added later are heard too.
                outputReceiveItem.Event_OnReceiveButtonClick = () => Event_OnReceiveButtonClick?.Invoke(this);
            }

            if (Data.CanGainFixedOutPut) outputReceiveItem.Init(Data.FixedOutPutArticle.id, collected: false);
            else outputReceiveItem.InitSpriteSlider(this);
            PoolMgr_ObjectTip.GoldMineShowUpgradeTip(this);
        }

        // Stands outside the condition, so the body shows its fill to guests as well.
        RefreshFixOutPutSkeletonAnimation();
    }

    public void HideOutputReceiveItem()
    {
        if (outputReceiveItem is null) return;
        // The item goes back to a shared pool and may serve another object next, so its presses
        // must no longer reach this one.
        outputReceiveItem.Event_OnReceiveButtonClick = null;
        PoolMgr_OutputReceiveItem.RecycleOneOutputReceiveItem(outputReceiveItem);
        outputReceiveItem = null;
    }

    public void ShowCollectResourcesTimerTip()
    {
        Vector3? place = Data switch
        {
            { ObjectType: MapObjectGameData.ObjectType_LittleGoldMine } => new(0, -2.85f, FloatingDepth),
            { ObjectType: MapObjectGameData.ObjectType_MiddleGoldMine } => new(0.26f, -3.2f, FloatingDepth),
            { IsDiamondMine: true } => new(0, -3.62f, FloatingDepth),
            { IsLotteryMine: true } => new(0.15f, -4.65f, FloatingDepth),
            _ => null,
        };
        // Other kinds are only logged; their countdown still hangs, at the small gold mine's
        // place.
        if (place is null) Log.Info("非资源建筑");
        collectResourcesTimerTip ??= Hang(PoolMgr_CollectResourcesTimerTip.GetCollectResourcesTimerTip(), topTransform, place ?? new(0, -2.85f, FloatingDepth), CountdownScale);
        // Runs on every call, while the place above counts only when the countdown is first hung.
        collectResourcesTimerTip.Init(Data.FixedOutPutTimeStamp);
    }

    public void HideCollectResourcesTimerTip()
    {
        if (collectResourcesTimerTip is null) return;
        PoolMgr_CollectResourcesTimerTip.RecycleCollectResourcesTimerTip(collectResourcesTimerTip);
        collectResourcesTimerTip = null;
    }

    /// <summary>An arrow on what the player's monsters are strong enough to build on: green when he can pay for it.</summary>
    public void InitUpgradeBuildingTip()
    {
        if (!AtHome) return;
        DefendItemUpgradeTableData? row = Data.IsRuins ? null : TableDataMgr.TryGetSingleDefendItemUpgradeTableData(Data.Id, out DefendItemUpgradeTableData? found) ? found : null;
        // Without a table row only the base camp gets an arrow. With one, the required power must
        // be above 0 and reached: for 100, a player with 99 gets none and one with 100 does.
        if (row is null ? !Data.IsBaseCamp : row.monsterPower <= 0 || MyMonsterModel.monsterPower < row.monsterPower)
        {
            ClearUpgradeBuildingTip();
            return;
        }

        upgradeBuildingTip ??= Hang(PoolMgr_SpriteLabel.GetSpriteLabel(), EntityTransform, default, 1);
        upgradeBuildingTip.SetLayer("UnlockedEntity", 5);
        // Without a renderer of its own, the width comes from the atlas sprite: 200 wide makes 2
        // units, which puts the arrow 0.5 to the side. A missing sprite gives 0 and leaves it in
        // the middle.
        float width = spriteRenderer is not null ? Width : (SpriteAtlasUtil.GetMapObjectSprite(Data.Id)?.Size.X ?? 0) * PixelSize;
        // A gold mine counts as affordable whatever the supplies; anything else needs a row with a
        // price that the supplies cover, so a missing price gives the red arrow.
        bool affordable = Data.IsGoldMine || row?.resources is { } price && ComUtil.GetSuppliesValue((global::Data.Variable)price.id) >= price.count;
        upgradeBuildingTip.Init(affordable ? "icon_upgrade_arrow" : "icon_upgrade_red_arrow", AtlasDef.DefensiveScene, new(width * ArrowSide, 0, 0));
        MapMgr.RefreshEntityLayer(this);
    }

    public void RefreshUpgradeBuildingTip() => InitUpgradeBuildingTip();

    public void ClearUpgradeBuildingTip() => Drop(ref upgradeBuildingTip);

    /// <summary>The base was attacked: the building burns for a moment, then stands again.</summary>
    public void ShowBeAttackedFire()
    {
        extinguishing = true;
        Cover();
        beAttackedFire ??= Hang(PoolMgr_BeAttackedFire.GetBeAttackedFire(), Transform, default, 1);
        beAttackedFire.Show(this, () =>
        {
            // Must be cleared before Uncover, whose refresh hangs no output item while the flag is
            // set.
            extinguishing = false;
            PoolMgr_BeAttackedFire.RecycleOneBeAttackedFire(beAttackedFire!);
            beAttackedFire = null;
            Uncover();
        });
    }

    /// <param name="level">The one that it reaches.</param>
    public void ShowBeLevelUp(int level)
    {
        upgrading = true;
        Cover();
        beLevelUp ??= Hang(PoolMgr_BeLevelUp.GetBeLevelUp(), Transform, default, 1);
        beLevelUp.Show(this, level, () =>
        {
            PoolMgr_BeLevelUp.RecycleOneBeLevelUp(beLevelUp!);
            beLevelUp = null;
            // Cleared before Uncover for the same reason as after a fire.
            upgrading = false;
            Uncover();
            // Moves the lesson on only if it waits at this very step; level-ups at other times
            // leave it alone.
            if (NoviceGuideMgr.GetSectionData(NoviceGuideSection.RepairGoldMine)?.currentIndex == GoldMineLesson) NoviceGuideMgr.Forward(NoviceGuideSection.RepairGoldMine);
        });
    }

    /// <summary>A sealed forest opens.</summary>
    public PuppetEntry? PlaySeallockUnlockAnimation() => skeletonAnimation?.Puppet.Play(0, "idle2", loop: false);

    /// <summary>Twice, so that neighbouring trees fall out of step.</summary>
    public void ResetSeallockAnimation()
    {
        PlayIdleAnimation();
        TimerMgr.StartTimerWithTimeInterval(Chance.Range(0.1f, 2f), _ =>
        {
            // The object may have been cleared during the wait of 0.1 to 2 seconds, and then has
            // no data to animate.
            if (Data is not null) PlayIdleAnimation();
        }, compensation: true);
    }

    void RefreshFixOutPutSkeletonAnimation()
    {
        if (skeletonAnimation is null) return;
        // The small gold mine is tested first, since only it has five fill looks; other gold mines
        // fall through to a plain idle.
        if (Data.ObjectType == MapObjectGameData.ObjectType_LittleGoldMine) Fill(goldFill);
        else if (Data.IsLotteryMine) Fill(lotteryFill);
        else if (Data.IsGoldMine) KeepLooping("idle");

        void Fill((float Share, string Clip)[] steps)
        {
            float progress = Data.FixedOutPutProgress;
            foreach ((float share, string clip) in steps)
            {
                // Picks the first step whose share is not below the progress: 0.4 still gives
                // idle2, 0.45 gives idle3. The last step takes everything above, even beyond 1. It
                // is known by its clip name, which must therefore differ from the others.
                if (progress > share && clip != steps[^1].Clip) continue;
                KeepLooping(clip);
                return;
            }
        }
    }

    void ReturnGuards()
    {
        if (sentryTowerMountObject is null) return;
        sentryTowerMountObject.Clear();
        PoolMgr_SentryTowerMountObject.RecycleOneSentryTowerMountObject(sentryTowerMountObject);
        sentryTowerMountObject = null;
    }

    void Cover()
    {
        EntityTransform.Object.Active = false;
        HideOutputReceiveItem();
    }

    void Uncover()
    {
        EntityTransform.Object.Active = true;
        // Brings back the output item that Cover returned, with the state the mine has reached by
        // now.
        RefreshFixedOutPut();
        AnimMgr.PlayNewbornAnimation(this, 0);
    }

    void ClearDefence()
    {
        ReturnGuards();
        HideOutputReceiveItem();
        HideCollectResourcesTimerTip();
        ClearUpgradeBuildingTip();
        if (ruinMapObject is not null) ruinMapObject.Object.Active = false;
        if (beAttackedFire is not null)
        {
            // Hidden before it is returned, because here the effect may be cut off before its
            // callback has run.
            beAttackedFire.Hide();
            PoolMgr_BeAttackedFire.RecycleOneBeAttackedFire(beAttackedFire);
            beAttackedFire = null;
        }

        if (beLevelUp is null) return;
        beLevelUp.Hide();
        PoolMgr_BeLevelUp.RecycleOneBeLevelUp(beLevelUp);
        beLevelUp = null;
    }
}
