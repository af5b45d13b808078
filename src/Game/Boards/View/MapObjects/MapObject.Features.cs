/*
 * Keeps the look of village objects in step with their data: egg nests, trophy balls, chests,
 * statues, miracles, the guild's building, the reward store and things that fly past. A refresh
 * method reads Data and the game's state, then sets a clip, skin, sprite or effect. Borrowed
 * effects and tips stay in fields, so that a repeated refresh reuses them, and Drop hands them
 * back and empties the field. A bought chest stays closed from SetIsFirstBuyTreasureChest until
 * OpenBoughtTreasureChest, and EnableMapObject_FlyingObject must choose a goal before
 * UpdateFlyingObject steers to it. ClearFeatures returns the effects and tips, while
 * ClearMapObject_TrophyBall ends the icon timer.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Ravok.Game;

// How single kinds of objects of the village look as their state changes.
public sealed partial class MapObject
{
    /// <summary>The ending of a chest's open picture.</summary>
    const string OpenLid = "_1";
    const string FirstChest = "701";
    /// <summary>
    /// The last level that still gets the hint, so level 10 sees it and level 11 does not.
    /// </summary>
    const int BeginnerLevel = 10;
    /// <summary>
    /// In turn: the wait between two icons of a trophy ball, the factor from wind speed to units a
    /// second, and how far past the view's edge a flight may end.
    /// </summary>
    const float TrophyIconTime = 2, WindUnits = 3, BeyondView = 5;

    /// <summary>From an object's lowest corner to the middle of its ground, for each cell of its width.</summary>
    const float GroundMiddle = 0.75f;

    static readonly Vector3 onBody = new(-0.07f, -0.6f, 0), overGround = new(0, 0.75f, 0);

    /// <summary>The effect of a chest's first purchase while it runs.</summary>
    public Sequence? buyTreasureChestSeq;

    /// <summary>
    /// Null until the nest is first shown, and empty when the body has no "EggGroup"; entry 0 is
    /// the group itself and the eggs follow.
    /// </summary>
    List<Transform>? dragonEggList;
    SceneObject? clickEffect, limitedTimePaidWaitOpen, buyTreasureChestEffect, treasureChestIdleEffect, trailEffectObj;
    SpriteLabel? mainMiracleCanExlporeTip;
    SecondaryMiracleBlockTip? miracleBlockTip;
    Tween? breathAnim4FeedItem;
    /// <summary>
    /// Where a flying object is heading, chosen once in EnableMapObject_FlyingObject.
    /// </summary>
    Vector3 endPosition;
    /// <summary>
    /// The index is that of the icon to show next; a timer of 0 means that none runs.
    /// </summary>
    int trophyIconIndex, trophyIconShowTimer;

    /// <summary>The chest keeps its closed look until the light of its purchase has shown it.</summary>
    bool isFirstBuyTreasureChest;

    /// <summary>One egg in the nest for each tap left; the last one stays longest.</summary>
    public void StartClickOutObjectDisplay()
    {
        if (!Data.IsEggNest) return;
        if (dragonEggList is null) InitDragonNest();
        for (int i = 0; i < dragonEggList.Count; i++)
        {
            // The first entry holds the eggs: without it none would be seen.
            bool egg = i > 0;
            // Counts from the end of the list. With a group and three eggs the count is 4; at two
            // taps left, entry 1 gives 2 and is hidden, while entries 2 and 3 give 1 and 0 and
            // stay.
            dragonEggList[i].Object.Active = !egg || dragonEggList.Count - 1 - i < Data.ClickOutputCurrentMount;
        }
    }

    /// <summary>Finds the eggs in the nest.</summary>
    [MemberNotNull(nameof(dragonEggList))]
    public void InitDragonNest() => dragonEggList = EntityTransform.Object.Child("EggGroup") is { } group ? [group.Transform, .. group.Transform.Children] : [];

    /// <summary>Invites a tap while there is one left.</summary>
    public void ChangeAnimaionWhenCanClickOutPut()
    {
        // With no data at all the pattern fails too, so an emptied object loses its effect here.
        if (Data is not { CanClick: true, ClickOutputCurrentMount: > 0, clickOutputdata.showEffect: true } || !IsUnLocked)
        {
            if (clickEffect is null) return;
            // Logged before the drop, because it reads the position of the effect.
            Log.Info(
                $"已回收{(Data is { CanClick: true, ClickOutputCurrentMount: > 0 } && IsUnLocked ? 1 : 2)}:"
                + $"{MapObjectName}的可点击特效， 位置：{clickEffect.Transform.Position}");
            Drop(ref clickEffect);
            return;
        }

        // An effect that is already there keeps the size and sorting it was given at its start.
        if (clickEffect is not null) return;
        clickEffect = VFXMgr.PlayClickEffect();
        clickEffect.Transform.SetParent(Transform, keepWorld: false);
        clickEffect.Transform.LocalPosition = new(0, GroundMiddle * Data.Area.x, 0);
        // Chosen by width plus height: 1x1 gives 2 and half size, 3x3 gives 6 and one and a half,
        // and 2x2 with 4 keeps full size like other sums.
        clickEffect.Transform.LocalScale = new((Data.Area.x + Data.Area.y) switch
        {
            6 => 1.5f,
            2 => 0.5f,
            _ => 1,
        });
        (string layer, int order) = GetSortingLayer();
        clickEffect.Get<SkeletonVFX_ClickEffect>()!.Init(layer, order);
        Log.Info($"给{MapObjectName},位置:{LogicPosition}添加可点击特效，位置：{clickEffect.Transform.Position}，本地位置：{clickEffect.Transform.LocalPosition}");
    }

    public void InitTrophyBall()
    {
        // Has to come before the icon is refreshed, since the icon copies the object's sorting.
        SetMapObjectSortingLayer("Floating", Data.OnlyID);
        RefreshShowTrophyBallIcon();
    }

    /// <summary>Shows one after the other what the ball holds.</summary>
    public void RefreshShowTrophyBallIcon()
    {
        // Ends the pending turn first, so that a call from outside does not leave two chains of
        // timers changing the icon.
        TimerMgr.Close(trophyIconShowTimer);
        trophyIconShowTimer = 0;
        if (Data is not { HasStock: true } || EntityTransform.Object.At("trophyIcon")?.Get<SpriteRenderer>() is not { } icon) return;
        // The stock may have shrunk since the index was stored: 4 with three entries left shows
        // entry 1.
        int shown = trophyIconIndex % Data.stockDataList.Count;
        icon.Sprite = SpriteAtlasUtil.GetObjectIcon(Data.stockDataList[shown].id, false);
        icon.ScaleSprite(50, 50, 750, 6);
        (icon.SortingLayerName, icon.SortingOrder) = GetSortingLayer();
        trophyIconIndex = (shown + 1) % Data.stockDataList.Count;
        // A single entry has nothing to alternate with, so no timer is started. Otherwise the
        // callback enters this method again, which closes the old timer and starts the next.
        if (Data.stockDataList.Count > 1)
            trophyIconShowTimer = TimerMgr.StartTimerWithTimeInterval(TrophyIconTime, _ => RefreshShowTrophyBallIcon(), compensation: true);
    }

    public void RefreshTrophyBallData() => trophyIconIndex = 0;

    public void ClearMapObject_TrophyBall()
    {
        trophyIconIndex = 0;
        TimerMgr.Close(trophyIconShowTimer);
        trophyIconShowTimer = 0;
    }

    /// <summary>Remembers where the ball floats.</summary>
    public void SaveTrophyBallCacheData()
    {
        // Stored under the object's OnlyID as text such as "(1.5, 2, 0)". The invariant culture
        // keeps the decimal point, as a decimal comma would mix with the commas between the
        // numbers.
        Vector3 place = Transform.LocalPosition;
        LocalDBMgr.SetString(Data.OnlyID.ToString(CultureInfo.InvariantCulture),
            string.Create(CultureInfo.InvariantCulture, $"({place.X}, {place.Y}, {place.Z})"));
    }

    /// <summary>What waits to be opened glimmers.</summary>
    public void ShowInitLockEffect()
    {
        // A locked object does not glimmer, and one that becomes locked gives its effect back.
        if (Data.ObjectStatus == MapObjectStatus.Lock)
        {
            Drop(ref limitedTimePaidWaitOpen);
            return;
        }

        // Compares the leading digits of the id, so 701 matches and so does 70112.
        if (Data.IsBlessedStatue || Data.Id.ToString(CultureInfo.InvariantCulture).StartsWith(FirstChest, StringComparison.Ordinal)) return;
        limitedTimePaidWaitOpen ??= VFXMgr.PlayTreasureChestWaitEffects(EntityTransform);
        (string layer, int order) = GetSortingLayer();
        // Set on each call, also for an effect kept from before, because the object's own order
        // may have changed; one higher draws it just in front of the body.
        foreach (Renderer part in limitedTimePaidWaitOpen.AllBelow<Renderer>()) (part.SortingLayerName, part.SortingOrder) = (layer, order + 1);
    }

    /// <summary>Closed while it waits to be bought, then open.</summary>
    public void InitTreasureChest()
    {
        bool locked = Data.ObjectStatus == MapObjectStatus.Lock;
        // The purchase has already lifted the lock, but the lid must wait for
        // OpenBoughtTreasureChest. A locked chest goes on, so it can still be shown closed.
        if (!locked && isFirstBuyTreasureChest) return;
        if (Data.IsTreasureChest && skeletonAnimation is not null)
        {
            Loop(locked ? SkeletonAnimation_Idle : SkeletonAnimation_Idle2);
            // The ending is stripped before it is added again, so repeated calls don't pile it up:
            // "red" and "red_1" both give "red" when locked and "red_1" when open.
            string skin = skeletonAnimation.Puppet.Skin, closed = skin.EndsWith(OpenLid, StringComparison.Ordinal) ? skin[..^OpenLid.Length] : skin;
            skeletonAnimation.Puppet.Skin = locked ? closed : closed + OpenLid;
        }
        else if (Data.IsBlessedStatue && spriteRenderer is not null)
        {
            // An unlocked statue takes its wall link icon; a locked one, or one without such an
            // icon, falls back to the ordinary sprite.
            spriteRenderer.Sprite = (locked ? null : SpriteAtlasUtil.GetWallLinkIcon(Data.Id)) ?? SpriteAtlasUtil.GetMapObjectSprite(Data.Id);
        }

        // Depends on the lock alone; an effect put in by SetTreasureChestIdleEffect is kept, since
        // the field is no longer empty.
        if (locked) Drop(ref treasureChestIdleEffect);
        else treasureChestIdleEffect ??= VFXMgr.PlayNotFreeChestIdleEffects(this);
    }

    /// <summary>
    /// Call this before InitTreasureChest sees the chest unlocked, or the lid opens at once. The
    /// object takes charge of the effect and returns it in RecycleBuyTreasureChestEffect or
    /// RecycleTreasureChestEffect.
    /// </summary>
    public void SetIsFirstBuyTreasureChest(SceneObject effect)
    {
        buyTreasureChestEffect = effect;
        isFirstBuyTreasureChest = true;
    }

    /// <summary>Another glimmer than the usual one over an open chest; it goes back with the chest.</summary>
    public void SetTreasureChestIdleEffect(SceneObject effect)
    {
        // Given the effect it already holds, it must not recycle it, or it would go on using one
        // that has been handed back.
        if (treasureChestIdleEffect != effect) Drop(ref treasureChestIdleEffect);
        treasureChestIdleEffect = effect;
    }

    public void OpenBoughtTreasureChest()
    {
        if (!isFirstBuyTreasureChest || Data is null) return;
        // Cleared before the refresh, as InitTreasureChest would otherwise return early and leave
        // the chest closed.
        isFirstBuyTreasureChest = false;
        InitTreasureChest();
    }

    public void RecycleBuyTreasureChestEffect() => Drop(ref buyTreasureChestEffect);

    public void RecycleTreasureChestEffect()
    {
        // The sequence is stopped before the effects go back, so that it no longer runs while they
        // are returned. Resetting the flag keeps the next chest shown by this object from staying
        // closed.
        buyTreasureChestSeq?.Kill();
        buyTreasureChestSeq = null;
        isFirstBuyTreasureChest = false;
        Drop(ref buyTreasureChestEffect);
        Drop(ref treasureChestIdleEffect);
    }

    /// <summary>What a main miracle plays: it stirs while monsters explore, and until their finds are fetched.</summary>
    public string MainIdleAnime() =>
        MapMgr.IsAtHome && (Data.IsStartExploreMask() || Data.IsExistExploreReward()) ? SkeletonAnimation_Idle2 : SkeletonAnimation_Idle;

    /// <summary>
    /// Uses KeepLooping, so a refresh that changes nothing doesn't throw the clip back to its
    /// start.
    /// </summary>
    public void RefreshMainMiracleIdleAnime() => KeepLooping(MainIdleAnime());

    public void RefreshBranchMiracheIdleAnime()
    {
        bool ready = Data.IsCanReveiveBranchMiracleReward();
        // The task is looked up only for a branch miracle that has production output at all.
        bool producing = Data.IsHaveProductionOutputBranchMiracle && BranchMiracleModle.IsHaveInProductionTask(Data);
        KeepLooping(MapMgr.IsAtHome && (ready || producing) ? SkeletonAnimation_Idle2 : SkeletonAnimation_Idle);
    }

    /// <summary>A mark while monsters could be sent exploring.</summary>
    public void InitMainMiracleCanExlporeTip(bool canExplore)
    {
        if (!canExplore || !MapMgr.IsAtHome)
        {
            ClearMainMiracleCanExlporeTip();
            return;
        }

        mainMiracleCanExlporeTip ??= Hang(PoolMgr_SpriteLabel.GetSpriteLabel(), EntityTransform, default, 0.8f);
        mainMiracleCanExlporeTip.SetLayer("EntityEffect", 5);
        mainMiracleCanExlporeTip.Init("miracle_explore_mark_icon", AtlasDef.BaseCamp, onBody);
    }

    public void RefreshMainMiracleCanExlporeTip(bool isShow) => InitMainMiracleCanExlporeTip(isShow);

    public void ClearMainMiracleCanExlporeTip() => Drop(ref mainMiracleCanExlporeTip);

    public void InitSecondaryMiracleBlockTip(bool isShow) => RefreshSecondaryMiracleLightEffectTip(isShow);

    /// <summary>Light over parts that make something new together.</summary>
    public void RefreshSecondaryMiracleLightEffectTip(bool isShow)
    {
        // Borrowed even when it is to be hidden; isShow only switches its parts on and off, and
        // the tip goes back in RecycleSecondaryMiracleLightEffectTip.
        miracleBlockTip ??= PoolMgr_SecondaryMiracleBlockTip.GetSecondaryMiracleBlockTip();
        miracleBlockTip.secondaryMiracleBlockTip.Active = isShow;
        miracleBlockTip.InitBlockTip(this);
        miracleBlockTip.Object.Active = isShow;
        miracleBlockTip.Transform.SetParent(topTransform ?? Transform, keepWorld: false);
        // Set in world space after the parent, so the tip sits 0.75 above the object's own origin
        // wherever topTransform is.
        miracleBlockTip.Transform.Position = Transform.ToWorld(overGround);
        // The mark needs more than the light does: it stays off while MapMgr.IsExitHighMarvel
        // answers true.
        RefreshTipMark(isShow && !MapMgr.IsExitHighMarvel());
    }

    public void ClearSecondaryMiracleLightEffectTip() => RecycleSecondaryMiracleLightEffectTip();

    public void RecycleSecondaryMiracleLightEffectTip() => Drop(ref miracleBlockTip, PoolMgr_SecondaryMiracleBlockTip.RecycleSecondaryMiracleBlockTip);

    /// <summary>It can be fed to something the player knows.</summary>
    public bool IsFeedItemAndNeedPlayBreathAnim() => Data.IsSecondaryMiracle && MapMgr.IsAtHome && MapMgr.IsExitUpgradeMapObject(Data.Id);

    public void PlayBreathAnim4FeedItem()
    {
        // A breath still under way is left to finish, so repeated calls don't run two tweens on
        // the same scale.
        if (breathAnim4FeedItem is not { IsPlaying: true }) breathAnim4FeedItem = AnimMgr.PlayBreathAnimation(Transform, 1.15f, 1);
    }

    /// <summary>Shows the guild of the board's owner.</summary>
    public void RefreshUnionIcon()
    {
        // On a visit the sign comes from the visited player's data, with icon 0 when there is no
        // guild, and reinforcements are never shown; anywhere else the player's own guild counts.
        if (GameMgr.CurrentState is GameState.VisitOthersDefensiveScene or GameState.VisitOthersMergeScene)
        {
            global::Data.GuildBaseData? guild = VisitOthersModel.VisitFriendData?.Ext?.Guild;
            RefreshUnionIcon(guild is not null, false, (int)(guild?.Icon ?? 0));
        }
        else
        {
            RefreshUnionIcon(UnionModel.HasUnion, UnionModel.IsDonateHeroStationed, UnionModel.UnionIcon);
        }
    }

    /// <summary>The guild's building flies its sign, and shows the monsters that wait for orders.</summary>
    public void RefreshUnionIcon(bool haveUnion, bool haveReinforce, int icon)
    {
        // The last owner's sign goes too.
        if (skeletonAnimation is not null) skeletonAnimation.Puppet.Skin = haveUnion ? string.Create(CultureInfo.InvariantCulture, $"skin_{icon}") : "";
        // Three looks: Idle3 with a guild and reinforcements, Idle2 with a guild alone, and the
        // plain idle without one, whatever haveReinforce says.
        if (haveUnion) Loop(haveReinforce ? SkeletonAnimation_Idle3 : SkeletonAnimation_Idle2);
        else PlayIdleAnimation();
    }

    /// <summary>The store of the battles' rewards is filled or empty; a beginner is told to tap it.</summary>
    public void PlayPVPRewardStorageAnimation(bool haveReward)
    {
        // Loop clears the tracks but doesn't reset the pose, so this is done here to keep the last
        // clip's pose out of the new one.
        skeletonAnimation?.Puppet.SetupPose();
        Loop(haveReward ? HaveRewardAnimationName : NonHaveRewardAnimationName);
        if (!haveReward) HideTip();
        else if (PlayerModel.GameData.Level <= BeginnerLevel) ShowTip(ObjectTipEnum.PVPRewardClickTip, "");
    }

    /// <param name="callback">The lid is open.</param>
    public void PlayPVPRewardStorageAnimation_Open(bool isLastReward, Action callback)
    {
        // Needs a puppet and throws without one, unlike the other play methods.
        Puppet puppet = skeletonAnimation!.Puppet;
        puppet.ClearTracks();
        puppet.SetupPose();
        PuppetEntry opening = puppet.Play(0, isLastReward ? OPENRewardAnimationName2 : OPENRewardAnimationName, loop: false);
        // The wait is the end time of the clip that was just started, which is why the puppet is
        // played directly here: Play returns no entry.
        TimerMgr.StartTimerWithTimeInterval(opening.End, _ => callback(), compensation: true);
    }

    /// <summary>
    /// Makes one frame's step, so call it each frame; a wind speed of 0.5 gives 1.5 units a second.
    /// </summary>
    public void UpdateFlyingObject() => MoveToTarget(new Vector2(endPosition.X, endPosition.Y), Data.WindSpeed * WindUnits);

    /// <summary>Dust where a thrown object comes down.</summary>
    public void AddAndPlayLandingEffect()
    {
        // Only a 1x1 object gets the small dust, and other sizes share the 2x2 one. It recycles
        // itself, so no field keeps it.
        SceneObject dust = VFXMgr.GetVFXInstance(Data.Area == Point.one ? "ReleaseEffect_1x1" : "ReleaseEffect_2x2", autoRecycle: true);
        dust.Transform.SetParent(Transform, keepWorld: false);
        // The shadow marks the ground below a body that may still be in the air; without a shadow
        // the logical position serves.
        dust.Transform.Position = shadowTransform?.Position ?? LogicPosition;
    }

    public void AddTrailEffect() => AddTrail("ReleaseItem_Trail");

    public void AddFeedTrailEffect() => AddTrail("ReleaseItem_FeedTrail");

    public void RemoveTrailEffect() => Drop(ref trailEffectObj);

    /// <summary>
    /// Returning the effect and emptying the field belong together: a filled field would pass for a
    /// live effect in the ??= and null checks, and would be handed back a second time.
    /// </summary>
    static void Drop(ref SceneObject? effect)
    {
        VFXMgr.RecycleVFXInstance(effect);
        effect = null;
    }

    void AddTrail(string name)
    {
        // There is one field for both kinds of trail, so the old one has to go back before the new
        // one takes its place.
        RemoveTrailEffect();
        trailEffectObj = VFXMgr.GetVFXInstance(name, false);
        trailEffectObj.Transform.SetParent(Transform, keepWorld: false);
        trailEffectObj.Transform.LocalScale = Vector3.One;
        // Starts at the body's offset within the object and not at the object's origin, so the
        // trail follows what is seen to move.
        trailEffectObj.Transform.LocalPosition = entityLocalPosition;
    }

    /// <summary>It crosses the view and leaves it at the lower right.</summary>
    void EnableMapObject_FlyingObject()
    {
        Rect view = ScreenGestureTool.Instance.ViewRange;
        // With the view's right edge at 12 and its Y at -7, the goal lies between 12 and 17 across
        // and between -12 and -7 down. It is fixed at this moment and doesn't follow later changes
        // of the view.
        endPosition = new(view.XMax + Chance.Range(0, BeyondView), view.Y - Chance.Range(0, BeyondView), 0);
    }

    void RefreshTipMark(bool isShow)
    {
        if (miracleBlockTip is not null) miracleBlockTip.markIcon.Object.Active = isShow;
    }

    void ClearFeatures()
    {
        Drop(ref clickEffect);
        Drop(ref limitedTimePaidWaitOpen);
        RecycleSecondaryMiracleLightEffectTip();
        Drop(ref trailEffectObj);
        ClearMainMiracleCanExlporeTip();
        // Also stops a purchase sequence that is still running and clears the flag that holds the
        // lid shut.
        RecycleTreasureChestEffect();
        breathAnim4FeedItem = null;
    }
}
