/*
 * Readies a pooled board object for its scene, quiets it when the scene is left and wipes it
 * before it is used again. EnableMapObject splits on IsPurified: a purified object is dressed step
 * by step from the flags of its Data and from its table row, an unpurified one gets only its click
 * and collect displays. Data must be set before enabling or disabling, as both read it unchecked.
 * ClearMapObject undoes what walks, tweens and tips have left behind and drops Data at its end.
 */
namespace Ravok.Game;

// From its pool to the board and back.
public sealed partial class MapObject
{
    /// <summary>
    /// Values of idleAnimation in the table row; another value, or no row, starts neither loop.
    /// </summary>
    const int FloatingIdle = 3, BreathingIdle = 2;

    /// <summary>Shows what its state and the scene ask for.</summary>
    public void EnableMapObject()
    {
        if (IsPurified) EnablePurifedMapObject();
        else EnableUnpurifiedMapObject();
    }

    /// <summary>The counterpart, when its scene is left.</summary>
    public void DisableMapObject()
    {
        // Data stays set here; letting go of it is left to ClearMapObject.
        CurrentStatus = StatusName.Idle;
        ResetMeshRenderer();
        CloseUpgrade();
        HideBlindBoxShowIcon();
        if (Data.IsSentryTower) RemoveSentryTowerSkeleton();
        if (Data.IsTrophyBall) ClearMapObject_TrophyBall();
        ClearCanCollectMapObject();
    }

    /// <summary>Makes it as new for the next one who takes it from its pool.</summary>
    public void ClearMapObject()
    {
        ClearLinkWallObject();
        WallBelongMapObject = null;
        IdWithoutRing = 0;
        ClearAttackVariable();
        CurrentStatus = LastStatus = StatusName.Idle;
        // Ends the walk before the scale is restored: a monster that went home is shrunk to 0 by a
        // tween on this Transform, which could otherwise go on shrinking it.
        StopMove();
        Transform.LocalScale = Vector3.One;
        Transform.LocalEuler = Vector3.Zero;
        // Floating and breathing are played on the entity, not on Transform, so StopMove does not
        // end them. Left alive, they would overwrite the scale and position set next.
        Tweens.Kill(EntityTransform);
        EntityTransform.LocalScale = Vector3.One;
        EntityTransform.LocalPosition = entityLocalPosition;
        EntityTransform.Object.Active = true;
        if (skeletonAnimation is { } body)
        {
            body.Puppet.TimeScale = 1;
            body.Puppet.ClearTracks();
        }

        if (Data is { IsTrophyBall: true }) ClearMapObject_TrophyBall();
        ClearTips();
        ClearSecondaryMiracleTip();
        ClearWidgets();
        ClearFeatures();
        ClearCanCollectMapObject();
        ClearDefence();
        StaticMapGridList.Clear();
        ResetMeshRenderer();
        // Comes last because the trophy ball check above still reads it. Null also marks a cleared
        // object: WanderByLoop ends on it.
        Data = null!;
    }

    /// <summary>Hides its life's countdown while the player holds it.</summary>
    public void FreezeMapObject() => CloseSurvivalProgressBar();

    public void UnfreezeMapObject() => UnfreezeSurvival();

    /// <summary>Once a frame for free-floating objects.</summary>
    public void UpdateMapObject()
    {
        if (Data is { IsFlyingObject: true }) UpdateFlyingObject();
    }

    void EnablePurifedMapObject()
    {
        MapObjectGameData data = Data;
        MapObjectTableData? row = data.BasicTableData;
        if (GameMgr.CurrentState is GameState.DefensiveScene or GameState.VisitOthersDefensiveScene) PlayIdleAnimation_Fighting(false, true);
        else PlayIdleAnimation();

        if (data.CanSurvical) InitSurvival();
        if (data.IsSpecialBall) InitSpecialBall();
        if (data.CanClick)
        {
            StartClickOutObjectDisplay();
            ChangeAnimaionWhenCanClickOutPut();
        }

        if (data.CanCollect)
        {
            PlayIdleAnim4Collect();
            ChangeAnimaionWhenCanCollect();
        }

        if (data.IsTrophyBall) InitTrophyBall();
        if (data.IsFlyingObject) EnableMapObject_FlyingObject();
        if (data.IsWall) InitWall();
        if (data.IsSentryTower) RefreshSentryTowerSkeleton(data.SentryTowerMountMonsterId);
        if (data.CombatUnitType == CombatUnitEnum.Trap) RefreshTrap();
        if (data.IsCanFixOutFromDefensive) RefreshFixedOutPut();
        if (data.IsCanLevelUpDefence) InitUpgradeBuildingTip();
        if (row is { initLock: true })
        {
            ShowInitLockEffect();
            InitTreasureChest();
        }

        if (data.IsGuildEntrance) RefreshUnionIcon();
        if (data.IsBlindBox) InitBlindBoxShowIcon();
        if (data.CanUpgrade) InitUpgrade();
        if (row?.terrainImage is { Length: > 0 } terrain) InitSpecialTerrain(terrain);
        if (IsFeedItemAndNeedPlayBreathAnim())
        {
            PlayBreathAnim4FeedItem();
            // The words are ignored for this kind. It shows only if FindSecondardyObjectTip finds
            // something; otherwise a tip already up is taken away.
            ShowTip(ObjectTipEnum.SecondaryMiracleTapTip, "");
        }

        if (data.IsMainMiracle) RefreshMainMiracleIdleAnime();
        if (data.IsBranchMiracle) RefreshBranchMiracheIdleAnime();
        RefreshStoreIcon();
        ShowApBubbles();
        if (GameMgr.CurrentState == GameState.FightingScene) return;
        // Floating is given the stored rest height, not the present one, so enabling again does
        // not add to an offset. Breathing is left out while the body already has a tween.
        if (row?.idleAnimation == FloatingIdle) AnimMgr.PlayFloatingAnimation(EntityTransform, entityLocalPosition.Y, 0.3f, 3);
        else if (row?.idleAnimation == BreathingIdle && !Tweens.IsTweening(EntityTransform)) AnimMgr.PlayBreathAnimation(EntityTransform, 1.15f, 1);
    }

    void EnableUnpurifiedMapObject()
    {
        if (Data.IsDetached) return;
        if (Data.CanClick)
        {
            StartClickOutObjectDisplay();
            ChangeAnimaionWhenCanClickOutPut();
        }

        if (Data.CanCollect) ChangeAnimaionWhenCanCollect();
    }
}
