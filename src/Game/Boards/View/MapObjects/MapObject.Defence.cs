namespace Ravok.Game;

// Towers, traps, mines and growing buildings of the defence base.
public sealed partial class MapObject
{
    const float CountdownScale = 0.007f, FloatingDepth = -6, ArrowSide = 0.25f, PixelSize = 0.01f;

    /// <summary>What a small gold mine shows as it fills, and below which share.</summary>
    static readonly (float Share, string Clip)[] goldFill = [(0.2f, SkeletonAnimation_Idle), (0.4f, SkeletonAnimation_Idle2), (0.6f, SkeletonAnimation_Idle3),
        (0.8f, SkeletonAnimation_Idle4), (1, SkeletonAnimation_Idle5)], lotteryFill = [(0.5f, SkeletonAnimation_Idle), (1, SkeletonAnimation_Idle2)];

    static readonly Vector3 overPit = new(0, -2.85f, FloatingDepth);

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

    /// <summary>Takes what the mine has ready. Hangs over it from the first time that somebody asks for it.</summary>
    public OutputReceiveItem OutputReceiveItem
    {
        get
        {
            if (outputReceiveItem is not null) return outputReceiveItem;
            outputReceiveItem = Hang(PoolMgr_OutputReceiveItem.GetOutputReceiveItem(), topTransform, new(0, 0, FloatingDepth), 1);
            outputReceiveItem.Event_OnReceiveButtonClick = Event_OnReceiveButtonClickHandler;
            return outputReceiveItem;
        }
    }

    /// <summary>Tells how long the mine still works. Hangs over it like <see cref="OutputReceiveItem"/>.</summary>
    public CollectResourcesTimerTip CollectResourcesTimerTip
    {
        get
        {
            if (collectResourcesTimerTip is not null) return collectResourcesTimerTip;
            collectResourcesTimerTip = Hang(PoolMgr_CollectResourcesTimerTip.GetCollectResourcesTimerTip(), topTransform, overPit, CountdownScale);
            InitFixedOutCollectOutCollectTipTransformI();
            return collectResourcesTimerTip;
        }
    }

    static bool AtHome => GameMgr.CurrentState == GameState.DefensiveScene;

    /// <summary>The monsters that guard the tower stroll at its foot.</summary>
    public void RefreshSentryTowerSkeleton(int id)
    {
        if (!AtHome || id == 0)
        {
            RemoveSentryTowerSkeleton();
            return;
        }

        sentryTowerMountObject ??= Hang(PoolMgr_SentryTowerMountObject.GetSentryTowerMountObject(id), topTransform, default, 1);
        sentryTowerMountObject.RefreshSkeleton(id, this);
        if (haveIdle2) Loop(SkeletonAnimation_Idle2);
    }

    /// <summary>After the data has changed.</summary>
    public void RefreshSentryTowerSkeleton()
    {
        if (sentryTowerMountObject is not null && Data.SentryTowerMountMonsterId > 0) RefreshSentryTowerSkeleton(Data.SentryTowerMountMonsterId);
        else Loop(SkeletonAnimation_Idle);
    }

    public void ReplaceSentryTowerSkeleton(int replaceId)
    {
        ReturnGuards();
        RefreshSentryTowerSkeleton(replaceId);
    }

    public void RemoveSentryTowerSkeleton()
    {
        if (sentryTowerMountObject is null) return;
        ReturnGuards();
        Loop(SkeletonAnimation_Idle);
    }

    /// <summary>The tower is lifted: its guards wait.</summary>
    public void HideWanderMonster() => sentryTowerMountObject?.HideWanderMonsters();

    public void ShowWanderMonster() => sentryTowerMountObject?.ShowWanderMonsters();

    /// <summary>Guests see only some traps, and none sees a charge in one that has gone off.</summary>
    public void RefreshTrap()
    {
        Object.Active = AtHome || Data.TrapTableData is { displayControl: true };
        bool spent = ruinMapObject is not null && Data is { TrapTableData.resetCost: not null, remainCount: <= 0 };
        EntityTransform.Object.Active = !spent;
        if (ruinMapObject is not null) ruinMapObject.Object.Active = spent;
    }

    /// <summary>A button when the mine is ready, else how far it has come.</summary>
    public void RefreshFixedOutPut()
    {
        if (AtHome && Data.IsCanFixOutFromDefensive && !extinguishing && !upgrading)
        {
            if (Data.CanGainFixedOutPut) OutputReceiveItem.Init(Data.FixedOutPutArticle.id, collected: false);
            else OutputReceiveItem.InitSpriteSlider(this, tellsTime: collectResourcesTimerTip is null);
            PoolMgr_ObjectTip.GoldMineShowUpgradeTip(this);
        }

        RefreshFixOutPutSkeletonAnimation();
    }

    /// <summary>It gives nothing more for now.</summary>
    public void CloseFixedOutPut() => HideOutputReceiveItem();

    /// <summary>As <see cref="CloseFixedOutPut"/>, and whoever listened to its button is let go.</summary>
    public void ClearFixedOutput()
    {
        Event_OnReceiveButtonClick = null;
        HideOutputReceiveItem();
    }

    public void HideOutputReceiveItem()
    {
        if (outputReceiveItem is not null) outputReceiveItem.Event_OnReceiveButtonClick = null;
        Drop(ref outputReceiveItem, PoolMgr_OutputReceiveItem.RecycleOneOutputReceiveItem);
    }

    public void ShowCollectResourcesTimerTip()
    {
        CollectResourcesTimerTip.Init(Data.FixedOutPutTimeStamp);
        outputReceiveItem?.TellTime(false);
    }

    /// <summary>Over the pit, which each kind of mine has elsewhere.</summary>
    public void InitFixedOutCollectOutCollectTipTransformI()
    {
        Vector3? place = Data switch
        {
            { ObjectType: MapObjectGameData.ObjectType_LittleGoldMine } => overPit,
            { ObjectType: MapObjectGameData.ObjectType_MiddleGoldMine } => new(0.26f, -3.2f, FloatingDepth),
            { IsDiamondMine: true } => new(0, -3.62f, FloatingDepth),
            { IsLotteryMine: true } => new(0.15f, -4.65f, FloatingDepth),
            _ => null,
        };
        if (place is null) Log.Info("非资源建筑");
        else CollectResourcesTimerTip.Transform.LocalPosition = place.Value;
    }

    public void HideCollectResourcesTimerTip()
    {
        Drop(ref collectResourcesTimerTip, PoolMgr_CollectResourcesTimerTip.RecycleCollectResourcesTimerTip);
        outputReceiveItem?.TellTime(true);
    }

    /// <summary>An arrow on what the player's monsters are strong enough to build on: green when he can pay for it.</summary>
    public void InitUpgradeBuildingTip()
    {
        if (!AtHome) return;
        DefendItemUpgradeTableData? row = Data.IsRuins ? null
            : TableDataMgr.TryGetSingleDefendItemUpgradeTableData(Data.Id, out DefendItemUpgradeTableData? found) ? found : null;
        if (row is null ? !Data.IsBaseCamp : row.monsterPower <= 0 || MyMonsterModel.monsterPower < row.monsterPower)
        {
            ClearUpgradeBuildingTip();
            return;
        }

        upgradeBuildingTip ??= Hang(PoolMgr_SpriteLabel.GetSpriteLabel(), EntityTransform, default, 1);
        upgradeBuildingTip.SetLayer("UnlockedEntity", 5);
        float width = spriteRenderer is not null ? Width : (SpriteAtlasUtil.GetMapObjectSprite(Data.Id)?.Size.X ?? 0) * PixelSize;
        bool affordable = Data.IsGoldMine || row?.resources is { } price && ComUtil.GetSuppliesValue((global::Data.Variable)price.id) >= price.count;
        upgradeBuildingTip.Init(affordable ? greenUpgradeArrow : redUpgradeArrow, AtlasDef.DefensiveScene, new(width * ArrowSide, 0, 0));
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
        beAttackedFire.Show(this, BeAttackedCallBackHandler);
    }

    /// <summary>The fire is out.</summary>
    public void BeAttackedCallBackHandler()
    {
        HideBeAttackedFire();
        Uncover();
    }

    /// <summary>Puts it out at once.</summary>
    public void HideBeAttackedFire()
    {
        extinguishing = false;
        EntityTransform.Object.Active = !upgrading;
        beAttackedFire?.Hide();
        Drop(ref beAttackedFire, PoolMgr_BeAttackedFire.RecycleOneBeAttackedFire);
    }

    /// <param name="level">The one that it leaves: the scaffolding stands around that.</param>
    public void ShowBeLevelUp(int level)
    {
        upgrading = true;
        Cover();
        beLevelUp ??= Hang(PoolMgr_BeLevelUp.GetBeLevelUp(), Transform, default, 1);
        beLevelUp.Show(this, level, BeLevelUpCallBackHandler);
    }

    /// <summary>The scaffolding comes down.</summary>
    public void BeLevelUpCallBackHandler()
    {
        HideBeLevelUp();
        Uncover();
        GoldMineLesson.Done(NoviceGuideMgr.RepairGold_250050);
    }

    /// <summary>Takes it down at once.</summary>
    public void HideBeLevelUp()
    {
        upgrading = false;
        EntityTransform.Object.Active = !extinguishing;
        beLevelUp?.Hide();
        Drop(ref beLevelUp, PoolMgr_BeLevelUp.RecycleOneBeLevelUp);
    }

    /// <summary>A sealed forest opens.</summary>
    public PuppetEntry? PlaySeallockUnlockAnimation() => skeletonAnimation?.Puppet.Play(0, SkeletonAnimation_Idle2, loop: false);

    /// <summary>Twice, so that neighbouring trees fall out of step.</summary>
    public void ResetSeallockAnimation()
    {
        PlayIdleAnimation();
        TimerMgr.StartTimerWithTimeInterval(Chance.Range(0.1f, 2f), _ =>
        {
            if (Data is not null) PlayIdleAnimation();
        }, compensation: true);
    }

    void RefreshFixOutPutSkeletonAnimation()
    {
        if (skeletonAnimation is null) return;
        if (Data.ObjectType == MapObjectGameData.ObjectType_LittleGoldMine) Fill(goldFill);
        else if (Data.IsLotteryMine) Fill(lotteryFill);
        else if (Data.IsGoldMine) KeepLooping(SkeletonAnimation_Idle);

        void Fill((float Share, string Clip)[] steps)
        {
            float progress = Data.FixedOutPutProgress;
            foreach ((float share, string clip) in steps)
            {
                if (progress > share && clip != steps[^1].Clip) continue;
                KeepLooping(clip);
                return;
            }
        }
    }

    void Event_OnReceiveButtonClickHandler() => Event_OnReceiveButtonClick?.Invoke(this);

    void ReturnGuards()
    {
        sentryTowerMountObject?.Clear();
        Drop(ref sentryTowerMountObject, PoolMgr_SentryTowerMountObject.RecycleOneSentryTowerMountObject);
    }

    void Cover()
    {
        EntityTransform.Object.Active = false;
        HideOutputReceiveItem();
    }

    void Uncover()
    {
        RefreshFixedOutPut();
        AnimMgr.PlayNewbornAnimation(this, 0);
    }

    void ClearDefence()
    {
        ReturnGuards();
        ClearFixedOutput();
        HideCollectResourcesTimerTip();
        ClearUpgradeBuildingTip();
        if (ruinMapObject is not null) ruinMapObject.Object.Active = false;
        HideBeAttackedFire();
        HideBeLevelUp();
    }
}
