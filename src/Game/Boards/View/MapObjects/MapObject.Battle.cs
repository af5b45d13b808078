namespace Ravok.Game;

// A unit of a battle: what its states and its wounds look like.
public sealed partial class MapObject
{
    static readonly Color ice = ColorUtil.ParseHexString("6EF0FF"), wound = ColorUtil.ParseHexString("FFBCB6");

    /// <summary>It has not yet shown the player which target it goes for.</summary>
    public bool showLock;

    /// <summary>Strikes of the running attack that the player has seen.</summary>
    public int attackedNumber;

    /// <summary>The player sees it frozen.</summary>
    public bool skillContinues_7;

    /// <summary>How far from its place it is drawn.</summary>
    public Vector3 aside;

    /// <summary>Taken with its first wound.</summary>
    public HpBar? hpBar;

    float aniamtionScaleBeforeSkill7;
    Tween? frozenTween, beAttackedTween;
    QZAudioSource? attackingAudioSource;

    /// <summary>The unit that it shows; null outside battles.</summary>
    public LogicMapObject? LogicMapObject { get; set; }

    /// <summary>Where its body touches the ground: a creature's own place lies a little below that.</summary>
    public Vector3 Feet => EntityTransform.Position;

    public void BindLogicMapObject(LogicMapObject logicMapObject)
    {
        LogicMapObject = logicMapObject;
        showLock = Data.IsMonster && logicMapObject is { IsAttack: true, runtimeData.isSummons: false };
    }

    public void ReleaseLogicMapObject() => LogicMapObject = null;

    public void PVP_MoveToAttackStatusEnter() => PlayMoveAnimation();

    /// <summary>One strike. It is never slower than drawn, and in time for the next one.</summary>
    public void PVP_AttackingStatusEnter(MapObject? victim)
    {
        if (LogicMapObject is not { staticData: { } unit }) return;
        attackedNumber = 0;
        FaceVictim(victim);
        float speed = unit.attackTime > 0 ? MathF.Max((float)unit.attackAnimationTime / unit.attackTime, 1) : 1;
        if (skeletonAnimation is not null && LogicMapObject.CanReleaseSkill_10())
        {
            skeletonAnimation.Puppet.TimeScale = speed;
            Play("skill", loop: false);
        }
        else
        {
            int kind = (int)(victim?.LogicMapObject?.staticData.combatUnitEnum ?? CombatUnitEnum.None);
            PlayAttackAnimation(speed, loop: false, showAttack2: kind != 0 && (unit.animationPriority & kind) == kind);
        }

        FightingSystem.PlayAttackForwardSoundEffect(this);
    }

    public void PVP_AttackingStatusUpdate(MapObject? victim) => FaceVictim(victim);

    /// <summary>Rapid fire, heard until it ends.</summary>
    public void HighFrequencyAttackStatusEnter()
    {
        PlayAttackAnimation(1, loop: true, showAttack2: false);
        attackingAudioSource = FightingSystem.PlayAttackingSoundEffect(this);
    }

    /// <summary>The longer it fires at one victim, the fiercer.</summary>
    public void HighFrequencyAttackStatusUpdate(MapObject? victim)
    {
        if (victim is null || LogicMapObject is not { } unit) return;
        FaceVictim(victim);
        int hits = unit.runtimeData.attackedNumber, stage = unit.staticData.damageStackIntervalTime;
        KeepLooping(hits <= stage ? SkeletonAnimation_Attack : hits <= stage * 2 ? SkeletonAnimation_Attack2 : "attack3");
    }

    public void HighFrequencyAttackStatusQuit()
    {
        if (attackingAudioSource is not null) SoundMgr.Instance?.Stop(attackingAudioSource);
        attackingAudioSource = null;
    }

    /// <summary>A trap is about to go off.</summary>
    public void WarningStatusEnter() => PlayTrapTriggerAnimation();

    /// <summary>Between two strikes. Who strikes without a pause doesn't rest either.</summary>
    public void AttackWaitStatusEnter()
    {
        if (LogicMapObject is { staticData.attackWaitTime: > 0 }) PlayIdleAnimation_Fighting(showIdle2: true, random: false);
    }

    /// <summary>It sets out for a victim on the player's own base.</summary>
    public void BaseCamp_MoveToAttackStatusEnter(MapObject victim)
    {
        PlayMoveAnimation();
        UpdateDirection(victim.LogicPosition);
    }

    /// <summary>Once a frame, until it is there.</summary>
    public void BaseCamp_MoveToAttackStatusUpdate(MapObject victim) => NoviceGuide_MoveToAttackStatusUpdate(victim.LogicPosition);

    /// <inheritdoc cref="BaseCamp_MoveToAttackStatusUpdate"/>
    public void NoviceGuide_MoveToAttackStatusUpdate(Vector3 targetPosition)
    {
        MoveToTarget(new Vector2(targetPosition.X, targetPosition.Y), MoveSpeed);
        UpdateDirection(targetPosition);
    }

    /// <summary>In a lesson's battle.</summary>
    public void NoviceGuide_AttackingStatusEnter(MapObject victim)
    {
        UpdateDirection(victim.LogicPosition);
        PlayAttackAnimation(Data.IsMonster ? 1 : 2, loop: false, showAttack2: false);
        FightingSystem.PlayAttackForwardSoundEffect(this);
    }

    /// <summary>Frozen: it stands still in a light of ice.</summary>
    public void SkillTakeEffect_7()
    {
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
        if (frozenTween is null) return;
        if (skeletonAnimation is not null) skeletonAnimation.Puppet.TimeScale = aniamtionScaleBeforeSkill7;
        frozenTween.Kill();
        frozenTween = null;
    }

    /// <summary>A red moment, over before the next blow: its face is to be seen in the thick of it.</summary>
    public void PlayBeAttackedAniamtion()
    {
        beAttackedTween?.Kill();
        beAttackedTween = AnimMgr.PlayMapObjectBeAttackedAnimation(this, wound, Color.White, () => beAttackedTween = null);
    }

    void FaceVictim(MapObject? victim)
    {
        if (victim is not null) UpdateDirection(victim.Transform.Position);
    }

    void ClearAttackVariable()
    {
        ReleaseLogicMapObject();
        showLock = skillContinues_7 = false;
        aside = default;
        attackedNumber = 0;
        Drop(ref hpBar, FightingSystem.RecycleOneHpBar);
        frozenTween?.Kill();
        beAttackedTween?.Kill();
        frozenTween = beAttackedTween = null;
        HighFrequencyAttackStatusQuit();
    }
}
