namespace Ravok.Game;

// Icons, stars and bars over the object. Each comes from its pool when there is something to show, and goes back with it.
public sealed partial class MapObject
{
    const float CanvasScale = 0.01f, BoxTipScale = 0.8f, BoxTouchRadius = 0.7f, FadeOutTime = 0.5f;

    const int OverBody = 5;

    /// <summary>A number that can be read with a whole map in view.</summary>
    const float GroupLabelScale = 15;

    static readonly Vector3 overStore = new(0, 0.67f, 0), overBox = new(0, 1.28f, 0);
    static readonly Vector2 offerRoom = new(89);

    /// <summary>Its stars, once it can be fed.</summary>
    public ObjectGradeStar? gradeStar;

    /// <summary>The timer of the harvest that runs; 0 for none.</summary>
    public int collectingTimerId;

    RewardIconItem? storeRewardIconItem;
    BlindBoxTip? blindBoxShowIcon;
    SpriteSlider? survivalSlider;
    CollectAninationItem? msCollectAnimationItem;
    CollectProgressItem? msCollectItem;
    SpriteLabel? specialTerrainSpriteLabel;
    ApBubbles? apBubbles;
    MeshTextGameLabel? editorGroupLabel;
    bool hasDeadAnimation;

    /// <summary>What a branch miracle has produced.</summary>
    public RewardIconItem? BranchMiracleOutputIconItem { get; private set; }

    public bool IsCollectingAnimation { get; set; }

    public bool IsCollecting => collectingTimerId != 0;

    public bool IsMaxLv => TableDataMgr.TryGetSingleItemUpgradeTableData(Data.Id, out ItemUpgradeTableData? row) && row is { targetProgress: 0, targetItem: 0 };

    public bool NeedShowSurvivalProgressbar => Data.naturalDeathTableData is not null && Data.SurvivalRemainTime > 0;

    public bool CanShowMiracleCanCollectEffect => Data is { CanCollect: true, IsMiracle: true, collectCurrentMount: not 0 } && IsUnLocked;

    /// <summary>Its widgets are taken from their pools when somebody first asks for them.</summary>
    public RewardIconItem StoreRewardIconItem =>
        storeRewardIconItem ??= Hang(PoolMgr_RewardIconItem.GetRewardIconItem(), topInTransform, overStore, CanvasScale);

    /// <inheritdoc cref="StoreRewardIconItem"/>
    public CollectAninationItem MsCollectAnimationItem => msCollectAnimationItem ??= PoolMgr_CollectAninationItem.GetCollectAninationItem();

    /// <inheritdoc cref="StoreRewardIconItem"/>
    public CollectProgressItem MSCollectProgressBar => msCollectItem ??= PoolMgr_CollectProgressItem.GetCollectProgressItem();

    /// <inheritdoc cref="StoreRewardIconItem"/>
    public BlindBoxTip BlindBoxShowIcon
    {
        get
        {
            // A tap on the ball is one on the box.
            if (Object.Get<CircleCollider>() is null)
            {
                CircleCollider touch = Object.Add<CircleCollider>();
                (touch.Offset, touch.Radius) = (new(0, 1.45f), BoxTouchRadius);
            }

            return blindBoxShowIcon ??= Hang(PoolMgr_BlindBoxTip.GetBlindBoxTip(), bottomInTransform, overBox, BoxTipScale);
        }
    }

    /// <inheritdoc cref="StoreRewardIconItem"/>
    public ObjectGradeStar GradeStar
    {
        get
        {
            gradeStar ??= Hang(PoolMgr_ObjectGradeStar.GetObjectGradeStar(), topTransform, default, CanvasScale);
            gradeStar.Object.Active = true;
            // Of two rows of stars the one of the nearer object lies on top.
            if (gradeStar.canvas is { } canvas) canvas.SortingOrder = GetSortingLayer().Order + 1;
            return gradeStar;
        }
    }

    /// <summary>What the object holds, in a bubble over it.</summary>
    public void RefreshStoreIcon()
    {
        if (Data is not { IsTrophyBall: false, IsSpecialBall: false, IsEggNest: false, IsGoldOverFlowObject: false, IsBlindBox: false } data) return;
        if (data.HasStock) StoreRewardIconItem.RefreshIconItem(data.stockDataList, this);
        else HideStoreIcon();
    }

    /// <summary>The bubble lies over its own object, below those that stand nearer.</summary>
    public void InitStoreLayer()
    {
        if (storeRewardIconItem is null) return;
        (string layer, int order) = GetSortingLayer();
        (storeRewardIconItem.canvas.SortingLayerName, storeRewardIconItem.canvas.SortingOrder) = (layer, order + OverBody);
    }

    public void HideStoreIcon() => Drop(ref storeRewardIconItem, PoolMgr_RewardIconItem.RecycleRewardIconItem);

    public void RefreshOutputIconItem()
    {
        if (Data is { IsBranchMiracle: true, miracleProductionOutputList: { Count: > 0 } output })
        {
            BranchMiracleOutputIconItem ??= Hang(PoolMgr_RewardIconItem.GetRewardIconItem(), topInTransform, overStore, CanvasScale);
            BranchMiracleOutputIconItem.RefreshIconItem(output, this);
        }
        else if (BranchMiracleOutputIconItem is not null)
        {
            PoolMgr_RewardIconItem.RecycleRewardIconItem(BranchMiracleOutputIconItem);
            BranchMiracleOutputIconItem = null;
        }
    }

    public void InitBlindBoxShowIcon()
    {
        if (!Data.HasStock)
        {
            HideBlindBoxShowIcon();
            return;
        }

        BlindBoxShowIcon.Init(Data.stockDataList[0].id);
        MapMgr.RefreshEntityLayer(this);
    }

    public void HideBlindBoxShowIcon() => Drop(ref blindBoxShowIcon, PoolMgr_BlindBoxTip.RecycleOneBlindBoxTip);

    public void InitUpgrade() => GradeStar.InitObjectGradeStar(this, GrowthOf(0));

    /// <param name="progress">Not above 0: as far as the object has come.</param>
    /// <returns>Seconds until the stars show the new state.</returns>
    public float RefreshUpgrade(float progress = 0) => GradeStar.RefreshObjectGradeStar(this, GrowthOf(progress));

    public void CloseUpgrade()
    {
        if (gradeStar.Alive()) gradeStar.Object.Active = false;
    }

    /// <summary>What the ball offers, in its glass.</summary>
    public void InitSpecialBall()
    {
        if (Data is { IsSpecialBall: true, HasStock: true } && EntityTransform.Object.At("SpecialOfferIcon")?.Get<SpriteRenderer>() is { } offer)
            offer.SetSpriteWithSize(SpriteAtlasUtil.GetMapObjectSprite(Data.stockDataList[0].id), offerRoom);
    }

    /// <summary>It will not live for ever.</summary>
    public void InitSurvival()
    {
        UnfreezeSurvival();
        GetDieAnimationData();
    }

    public void UnfreezeSurvival()
    {
        if (NeedShowSurvivalProgressbar) LoadSpecialBallSlider();
        else CloseSurvivalProgressBar();
    }

    /// <summary>How long the object has still to live.</summary>
    public void LoadSpecialBallSlider()
    {
        if (!NeedShowSurvivalProgressbar) return;
        (string layer, int order) = GetSortingLayer();
        survivalSlider ??= Hang(PoolMgr_SpriteSlider.GetSpriteSlider(), topTransform, default, 1);
        survivalSlider.Init(true, layer, order, -1).SetTimer(Data.survivalTimeFormData!, Data.SurvivalMaxTime, -1);
    }

    public void CloseSurvivalProgressBar() => Drop(ref survivalSlider, PoolMgr_SpriteSlider.RecycleOneSpriteSlider);

    /// <summary>On a copy: the object itself has left the board.</summary>
    public void PlayDieAnimation()
    {
        GetDieAnimationData();
        if (skeletonAnimation is not null && hasDeadAnimation)
            skeletonAnimation.Puppet.Play(1, SkeletonAnimation_Die, loop: false).Complete += _ => CopyMapObjectPropertiesModel.RecycleOneMapobject(this);
        else AnimMgr.PlayDisappearAnimation(this, FadeOutTime);
    }

    /// <summary>Places that can be harvested show that they hold something.</summary>
    public void PlayIdleAnim4Collect()
    {
        if (Data.collectCurrentMount > 0 || Data.collectTableData?.count == -1) PlayIdle2Animation();
        else PlayIdleAnimation();
    }

    public void ChangeAnimaionWhenCanCollect()
    {
        if (Data is { IsMiracle: true }) VFXMgr.ShowMiracleCanCollectEffect(this, CanShowMiracleCanCollectEffect);
    }

    public void RefreshMsCollectRuinItem(bool hasAnimation)
    {
        if (!(Data.ShouldShowCollectProgressBar || Data.IsMiracle) || !Data.CanCollect || Data.collectCurrentMount <= 0)
        {
            HideMSCollectProgressBar();
            return;
        }

        // A miracle is tapped first, then harvested.
        if (Data.IsMiracle && Data.ClickOutputCurrentMount != 0) return;
        MSCollectProgressBar.Init(this, Data.collectCurrentMount, Data.CollectMaxMount, hasAnimation);
    }

    public void HideMsCollectAnimationItem() => Drop(ref msCollectAnimationItem, PoolMgr_CollectAninationItem.RecycleCollectAninationItem);

    public void HideMSCollectProgressBar() => Drop(ref msCollectItem, PoolMgr_CollectProgressItem.RecycleCollectProgressItem);

    public void ClearCollectTimer()
    {
        TimerMgr.Close(collectingTimerId);
        collectingTimerId = 0;
    }

    /// <summary>The monsters' nest shows how often it can still be tapped.</summary>
    public void ShowApBubbles()
    {
        if (Data is not { IsMonsterNest: true }) return;
        apBubbles ??= Scenes.Clone(ResMgr.Load<ApBubbles>("ApBubbles_6004")!, bottomInTransform ?? Transform);
        apBubbles.Object.Active = true;
        apBubbles.Refresh(this);
    }

    public void HideApBubbles()
    {
        if (apBubbles is not null) apBubbles.Object.Active = false;
    }

    /// <summary>In the map editor: the group that the object belongs to.</summary>
    public void SetEditorGroupLabel(int group, Color color)
    {
        editorGroupLabel ??= PoolMgr_MeshTextGameLabel.GetMeshTextGameLabel();
        // It is hidden along with the object's layer.
        editorGroupLabel.Transform.SetParent(Transform, keepWorld: true);
        editorGroupLabel.InitNoAnimation($"{group}", Transform.Position + overGround);
        editorGroupLabel.meshText.Color = color;
        editorGroupLabel.meshText.Transform.LocalScale = new(GroupLabelScale);
    }

    public void FadeEditorGroupLabel(float alpha) => editorGroupLabel?.meshText.Color = editorGroupLabel.meshText.Color.WithAlpha(alpha);

    public void HideEditorGroupLabel() => Drop(ref editorGroupLabel, PoolMgr_MeshTextGameLabel.RecycleOneMeshTextGameLabel);

    /// <summary>Some objects bring their own ground.</summary>
    public void InitSpecialTerrain(string name)
    {
        if (specialTerrainSpriteLabel is not null) return;
        specialTerrainSpriteLabel = PoolMgr_SpriteLabel.GetSpriteLabel();
        specialTerrainSpriteLabel.Transform.SetParent(Transform, keepWorld: false);
        specialTerrainSpriteLabel.Transform.LocalScale = Vector3.One;
        bool village = GameMgr.CurrentState == GameState.MergeScene;
        specialTerrainSpriteLabel.SetLayer(village ? "Shadow" : "Land", village ? 0 : 5);
        specialTerrainSpriteLabel.Init(name, AtlasDef.TerrainEditor1, MapMgr.GetMapObjectCenterPoint(this) - MapMgr.GetGridPosition_Bottom(StaticPos));
    }

    public void ClearSpecialTerrain() => Drop(ref specialTerrainSpriteLabel);

    static void Drop(ref SpriteLabel? label)
    {
        if (label is null) return;
        (label.Transform.LocalPosition, label.Transform.LocalScale) = (default, Vector3.One);
        Drop(ref label, PoolMgr_SpriteLabel.RecycleOneSpriteLabel);
    }

    static void Drop<T>(ref T? widget, Action<T> recycle) where T : Component
    {
        if (widget is not null) recycle(widget);
        widget = null;
    }

    T Hang<T>(T widget, Transform? anchor, Vector3 place, float scale) where T : Component
    {
        widget.Transform.SetParent(anchor ?? Transform, keepWorld: false);
        widget.Transform.LocalPosition = place;
        widget.Transform.LocalScale = new(scale);
        return widget;
    }

    float GrowthOf(float progress) => Data.upgradeSmallLevelList.Count == 1 ? 1 : progress > 0 ? progress : Data.MapObjectExpProgress;

    void GetDieAnimationData()
    {
        if (skeletonAnimation?.Data is not { } data || !data.HasClip(SkeletonAnimation_Die)) return;
        hasDeadAnimation = data.EventsOf(SkeletonAnimation_Die).Any(static moment => moment.Name == "die");
        if (!hasDeadAnimation) Log.Error($"{Data.Id}消亡事件未发现消亡动画");
    }

    void ClearCanCollectMapObject()
    {
        if (Data is not { CanCollect: true }) return;
        HideMsCollectAnimationItem();
        ClearCollectTimer();
        if (Data.IsMiracle) VFXMgr.ShowMiracleCanCollectEffect(this, false);
        HideMSCollectProgressBar();
    }

    /// <summary>The next object of this kind must not bear what this one did.</summary>
    void ClearWidgets()
    {
        VFXMgr.ClearAutoRecycleVFX(this);
        HideStoreIcon();
        HideBlindBoxShowIcon();
        CloseSurvivalProgressBar();
        ClearSpecialTerrain();
        HideEditorGroupLabel();
        if (BranchMiracleOutputIconItem is not null) PoolMgr_RewardIconItem.RecycleRewardIconItem(BranchMiracleOutputIconItem);
        BranchMiracleOutputIconItem = null;
        Drop(ref gradeStar, PoolMgr_ObjectGradeStar.RecycleOneObjectGradeStar);
        IsCollectingAnimation = false;
    }
}
