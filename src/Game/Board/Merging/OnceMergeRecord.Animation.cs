/*
 * Shows the end of a merge in two timed halves. PlayAnimations starts both: when the copies have
 * gathered, CongregateTimerCallBack recycles them and reveals the outputs; when the outputs have
 * spread out, SpreadOutTimerCallBack makes them idle and ends the record. Arrive reaches the end
 * state without waiting. Both endings set useOver, which turns later callbacks into no-ops.
 */
namespace Ravok.Game;

// The group flies together, bursts, and what came of it pops to its cells.
public sealed partial class OnceMergeRecord
{
    const float EffectDelay = 0.46333f, LateEffectDelay = 0.56333f;

    /// <summary>Pictures of the group: the board has forgotten it already.</summary>
    List<MapObject> copyWillMergeList = [];

    void PlayAnimations()
    {
        AnimMgr.PlayMergeAnimation(TargetPosition, copyWillMergeList, CongregateTimerCallBack);
        AnimMgr.PlayMergeToSelfAnimation(animationOutputDic, SpreadOutTimerCallBack);
        // One newborn that is also the only animated output gets its effect after 0.46333; one
        // newborn among two outputs waits 0.56333.
        float delay = newbornList.Count == 1 && animationOutputDic.Count == 1 ? EffectDelay : LateEffectDelay;
        // IsDetached is tested first, so the cell list of a detached output is never indexed.
        foreach (MapObject output in newbornList)
            if (!output.Data.IsDetached && output.StaticMapGridList[0].Land is { } land) AnimMgr.TweenWait(delay, () => VFXMgr.PlaySynthesis(land.Transform));
    }

    void CongregateTimerCallBack()
    {
        // After Arrive, a late callback would shrink settled outputs to 0.7 again.
        if (useOver) return;
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_mergefield_merge);
        RecycleCopies();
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
            // Switching an idle object again would overwrite its LastStatus with Idle.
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
            // A tween still running would change the scale again after it is set.
            Tweens.Kill(mapObject.Transform);
            mapObject.Transform.LocalScale = Vector3.One;
            if (!mapObject.Data.IsDetached) MapMgr.ReturnToCell(mapObject);
            mapObject.CurrentStatus = StatusName.Idle;
            mapObject.Object.Active = true;
        }
    }

    /// <summary>
    /// The list is replaced after use, so a second call recycles nothing twice.
    /// </summary>
    void RecycleCopies()
    {
        foreach (MapObject copy in copyWillMergeList) CopyMapObjectPropertiesModel.RecycleMergeMapObject(copy);
        copyWillMergeList = [];
    }
}
