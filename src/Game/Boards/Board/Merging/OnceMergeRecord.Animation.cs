namespace Ravok.Game;

// The group flies together, bursts, and what came of it pops to its cells.
public sealed partial class OnceMergeRecord
{
    const float EffectDelay = 0.46333f, LateEffectDelay = 0.56333f;
    const string FlightLayer = "EntityEffect";
    const int FlightOrder = 100;

    /// <summary>Pictures of the group: the board has forgotten it already.</summary>
    List<MapObject> copyWillMergeList = [];
    bool isFive;

    /// <summary>A creature is about to come out of it.</summary>
    public bool IsHatching => !useOver && Hatches;

    bool Hatches => MapMgr.IsMonsterEgg(mergeId) && newbornList.Exists(static output => output.Data is { IsMonster: true });

    void PlayAnimations()
    {
        // Nothing that stands on the board hides them on their way.
        foreach (MapObject copy in copyWillMergeList) copy.SetMapObjectSortingLayer(FlightLayer, FlightOrder);
        AnimMgr.PlayMergeAnimation(TargetPosition, copyWillMergeList, CongregateTimerCallBack);
        float opening = Hatches ? HatchingEgg.OpenTime : 0;
        AnimMgr.PlayMergeToSelfAnimation(animationOutputDic, opening, SpreadOutTimerCallBack);
        float delay = opening + (newbornList.Count == 1 && animationOutputDic.Count == 1 ? EffectDelay : LateEffectDelay);
        foreach (MapObject output in newbornList)
            if ((output.Data.IsDetached ? targetGrid : output.StaticMapGridList[0]).Land is { } land)
                AnimMgr.TweenWait(delay, () => VFXMgr.PlaySynthesis(land.Transform));
        if (isFive && newbornList.Count > 1) AnimMgr.TweenWait(delay, () => Cheer(newbornList[0]));
    }

    /// <summary>Five at once are worth more, and the player should feel it.</summary>
    void Cheer(MapObject output)
    {
        if (output.Data is null || !MapMgr.MapEnabled) return;
        PoolMgr_FiveMergeTip.GetFiveMergeTip().RefreshFiveMergeTip(output);
        if (targetGrid.Land is { } land) VFXMgr.PlayFiveMergeEffects(land.Transform);
    }

    void CongregateTimerCallBack()
    {
        if (useOver) return;
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_mergefield_merge);
        if (Hatches) AnimMgr.PlayHatchingAnimation(mergeId, copyWillMergeList[0].EntityTransform.Position, Appear);
        else Appear();
        RecycleCopies();
    }

    void Appear()
    {
        if (useOver) return;
        foreach (MapObject mapObject in animationOutputDic.Keys)
        {
            if (mapObject.Data is null) continue;
            mapObject.Transform.LocalScale = new(0.7f);
            mapObject.Object.Active = true;
        }
    }

    void SpreadOutTimerCallBack()
    {
        if (useOver) return;
        useOver = true;
        foreach (MapObject mapObject in animationOutputDic.Keys)
        {
            if (mapObject.Data is not { } data) continue;
            if (mapObject.CurrentStatus != StatusName.Idle) MapMgr.SwitchStatus(mapObject, StatusName.Idle);
            if (data.IsSecondaryMiracle && MapMgr.IsExitUpgradeMapObject(data.Id)) Invite(mapObject);
        }
    }

    /// <summary>Everything is in its place at once, on a board that is not to be seen any more.</summary>
    void Arrive()
    {
        useOver = true;
        RecycleCopies();
        foreach (MapObject mapObject in animationOutputDic.Keys)
        {
            if (mapObject.Data is null) continue;
            Tweens.Kill(mapObject.Transform);
            mapObject.Transform.LocalScale = Vector3.One;
            if (!mapObject.Data.IsDetached) MapMgr.ReturnToCell(mapObject);
            mapObject.CurrentStatus = StatusName.Idle;
            mapObject.Object.Active = true;
        }
    }

    void RecycleCopies()
    {
        foreach (MapObject copy in copyWillMergeList) CopyMapObjectPropertiesModel.RecycleMergeMapObject(copy);
        copyWillMergeList = [];
    }
}
