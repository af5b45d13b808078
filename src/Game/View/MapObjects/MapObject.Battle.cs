/*
 * Turns a fighting unit towards its victim and shows frost and wounds as colour flashes. Each
 * flash has a tween field of its own, through which it can be stopped early. SkillTakeEffect_7 and
 * FinishSkill_7 form a pair around the puppet's time scale: the first stores and zeroes it, the
 * second puts it back.
 */
namespace Ravok.Game;

// A unit of a battle: what its states and its wounds look like.
public sealed partial class MapObject
{
    static readonly Color ice = ColorUtil.ParseHexString("6EF0FF"), wound = ColorUtil.ParseHexString("FF5153");

    float aniamtionScaleBeforeSkill7;
    Tween? frozenTween, beAttackedTween;

    public void PVP_MoveToAttackStatusEnter() => PlayMoveAnimation();

    public void PVP_AttackingStatusUpdate(MapObject? victim)
    {
        if (victim is not null) UpdateDirection(victim.Transform.Position);
    }

    /// <summary>A trap is about to go off.</summary>
    public void WarningStatusEnter() => PlayTrapTriggerAnimation();

    /// <summary>In a lesson's battle.</summary>
    public void NoviceGuide_AttackingStatusEnter(MapObject victim)
    {
        UpdateDirection(victim.LogicPosition);
        PlayAttackAnimation(Data.IsMonster ? 1 : 2, loop: false, showAttack2: false);
    }

    /// <summary>Frozen: it stands still in a light of ice.</summary>
    public void SkillTakeEffect_7()
    {
        // A second hit during the frost must stop here: it would store the time scale 0 as the one
        // to restore.
        if (frozenTween is { IsAlive: true }) return;
        if (skeletonAnimation is not null)
        {
            aniamtionScaleBeforeSkill7 = skeletonAnimation.Puppet.TimeScale;
            skeletonAnimation.Puppet.TimeScale = 0;
        }

        frozenTween = AnimMgr.PlayMapObjectFlashAnimation(this, Color.White with { A = 0.7f }, ice);
    }

    public void FinishSkill_7()
    {
        // Without a frost there is no stored time scale to put back.
        if (frozenTween is null) return;
        if (skeletonAnimation is not null) skeletonAnimation.Puppet.TimeScale = aniamtionScaleBeforeSkill7;
        frozenTween.Kill();
        frozenTween = null;
    }

    /// <summary>A red moment.</summary>
    public void PlayBeAttackedAniamtion()
    {
        // A new wound cuts off the flash of the last one, so two never colour the unit together.
        beAttackedTween?.Kill();
        beAttackedTween = AnimMgr.PlayMapObjectBeAttackedAnimation(this, Color.White, wound, () => beAttackedTween = null);
    }

    void ClearAttackVariable()
    {
        frozenTween?.Kill();
        beAttackedTween?.Kill();
        frozenTween = beAttackedTween = null;
    }
}
