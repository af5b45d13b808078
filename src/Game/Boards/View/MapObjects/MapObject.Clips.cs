/*
 * Plays the clips of the object's puppet and carries out its drag, merge and step-by-step
 * movement. GetSkeletonAttribute comes first for a body: it looks up the bones, notes which
 * optional clips exist and passes the puppet's events on. The play methods then pick a clip by
 * those flags and hand it to Play, which skips a clip that the skeleton lacks. Loop clears the
 * tracks and begins the clip anew, while KeepLooping leaves a running one alone. Without a puppet
 * the play methods do nothing.
 */
namespace Ravok.Game;

// What a puppet plays, and what each state of the object shows.
public sealed partial class MapObject
{
    const float LongestHeadStart = 10;

    /// <summary>The puppet has passed a marked moment of its clip.</summary>
    public Action<MapObject, string>? Event_OnSkeletonEventTrigger;

    /// <summary>What moves the object for a merge.</summary>
    public Sequence? mergeAnimation;

    /// <summary>
    /// Read once in GetSkeletonAttribute, so that choosing a clip needs no lookup in the skeleton.
    /// </summary>
    bool haveIdle, haveIdle2, haveAttack2;
    SecondaryMiracleTip? secondaryMiracleTip;

    /// <summary>Where weapons fire from, feet stand, effects begin and barrels point; null for bodies without.</summary>
    public PuppetBone? AttackBone { get; private set; }

    /// <inheritdoc cref="AttackBone"/>
    public PuppetBone? BottomBone { get; private set; }

    /// <inheritdoc cref="AttackBone"/>
    public PuppetBone? EffectBone { get; private set; }

    /// <inheritdoc cref="AttackBone"/>
    public PuppetBone? IkBone { get; private set; }

    /// <summary>
    /// Taken once, when the body is read, with Z set to 0; it does not follow the bone afterwards
    /// and keeps its default for a body without an "ik" bone.
    /// </summary>
    public Vector3 IkBoneInitPos { get; private set; }

    public Vector3 AttackBonePos => AttackBone?.WorldPosition ?? EntityTransform.Position;

    public Vector3 BottomBonePos => BottomBone?.WorldPosition ?? EntityTransform.Position;

    public Vector3 EffectBonePos => EffectBone?.WorldPosition ?? EntityTransform.Position;

    public void PlayIdleAnimation()
    {
        if (skeletonAnimation is null) return;
        skeletonAnimation.Puppet.SetupPose();
        Loop(SkeletonAnimation_Idle);
    }

    public void PlayIdle2Animation()
    {
        // Loop clears the tracks before Play looks for the clip, so a skeleton without this one is
        // left with nothing playing.
        if (Data is not null) Loop(SkeletonAnimation_Idle2);
    }

    /// <param name="random">Starts somewhere in the clip, so that equal towers don't move in step.</param>
    public void PlayIdleAnimation_Fighting(bool showIdle2, bool random)
    {
        if (skeletonAnimation is null || Data.CombatUnitType == CombatUnitEnum.Leaguage) return;
        bool tower = Data.CombatUnitType is CombatUnitEnum.Tower or CombatUnitEnum.Trap;
        string clip = showIdle2 && haveIdle2 ? SkeletonAnimation_Idle2 : SkeletonAnimation_Idle;
        // A unit without an idle clip keeps what it plays now; a tower or trap goes on and comes
        // to rest in its setup pose.
        if (!tower && clip == SkeletonAnimation_Idle && !haveIdle) return;
        skeletonAnimation.Puppet.SetupPose();
        Loop(clip);
        // Comes after Loop, which starts the clip at its beginning: a draw of 3.2 moves it 3.2
        // ahead.
        if (tower && random) skeletonAnimation.Puppet.Advance(Chance.Range(0, LongestHeadStart));
    }

    public void PlayMoveAnimation()
    {
        if (skeletonAnimation is not { Data: { } data }) return;
        // The scale belongs to the puppet and not to a clip, so the speed of an earlier attack
        // would carry over into the walk.
        skeletonAnimation.Puppet.TimeScale = 1;
        Play(data.HasClip(SkeletonAnimation_Move) ? SkeletonAnimation_Move : SkeletonAnimation_Idle, loop: true);
    }

    public void PlayAttackAnimation(float scale, bool loop, bool showAttack2)
    {
        if (skeletonAnimation is null) return;
        skeletonAnimation.Puppet.TimeScale = scale;
        Play(showAttack2 && haveAttack2 ? SkeletonAnimation_Attack2 : SkeletonAnimation_Attack, loop);
    }

    public void PlayTrapTriggerAnimation()
    {
        if (skeletonAnimation is null) return;
        skeletonAnimation.Puppet.TimeScale = 1;
        Play(SkeletonAnimation_Trigger, loop: true);
    }

    public void IdleStatusEnter(bool showIdle2, bool random)
    {
        if (GameMgr.CurrentState == GameState.FightingScene) PlayIdleAnimation_Fighting(showIdle2, random);
    }

    public void DragStatusEnter()
    {
        // The last drag's may still be fading.
        ClearSecondaryMiracleTip();
        // The tip shows only while the object with the next id is still locked: dragging 120 shows
        // it until 121 is unlocked.
        if (Data is { IsSecondaryMiracle: true } or { IsSecondaryGreatRuins: true } && !MuseumModel.IsUnlocked(Data.Id + 1))
            secondaryMiracleTip = PoolMgr_SecondaryMiracleTip.ShowTip(Data.Id);
        if (specialTerrainSpriteLabel is not null) specialTerrainSpriteLabel.Object.Active = false;
    }

    public void DragStatusEnd()
    {
        // The tip is let go only by the callback, so the field stays set until hiding has ended.
        secondaryMiracleTip?.Hide(ClearSecondaryMiracleTip);
        if (specialTerrainSpriteLabel is not null) specialTerrainSpriteLabel.Object.Active = true;
    }

    public void ClearSecondaryMiracleTip() => Drop(ref secondaryMiracleTip, PoolMgr_SecondaryMiracleTip.RecycleTip);

    public void LockStatusEnter() { }

    public void LockStatusQuit() { }

    public void MergeAnimationStatusEnter() { }

    public void MergeAnimationStatusQuit() { }

    public void CancelMergeMoveAnimation()
    {
        mergeAnimation?.Kill();
        mergeAnimation = null;
    }

    public void MoveToTarget(Vector2 targetPos) => MoveToTarget(targetPos, MoveSpeed);

    /// <param name="moveSpeed">Units a second.</param>
    public void MoveToTarget(Vector2 targetPos, float moveSpeed)
    {
        Vector3 here = Transform.Position;
        Vector2 way = targetPos - new Vector2(here.X, here.Y);
        // One frame's share of the way, so this has to be called each frame. At speed 6 and a
        // delta of 0.02 the step is 0.12: with 3 left it goes 0.04 of the way, with 0.1 left it
        // lands exactly on the target. Testing left first also avoids dividing by zero on arrival.
        float left = way.Length(), step = moveSpeed * Clock.Delta;
        Transform.Position = new(left <= step ? targetPos : new Vector2(here.X, here.Y) + way * (step / left), 0);
    }

    void GetSkeletonAttribute(PuppetRenderer body)
    {
        Puppet puppet = body.Puppet;
        (AttackBone, BottomBone, EffectBone, IkBone) = (puppet.Bone("attack"), puppet.Bone("bottom"), puppet.Bone("attackEffect"), puppet.Bone("ik"));
        if (IkBone is not null) IkBoneInitPos = IkBone.WorldPosition with { Z = 0 };
        if (body.Data is { } data)
            (haveIdle, haveIdle2, haveAttack2) = (data.HasClip(SkeletonAnimation_Idle),
                data.HasClip(SkeletonAnimation_Idle2), data.HasClip(SkeletonAnimation_Attack2));
        // Call this once for a puppet; a second call would add the handler again and report each
        // marked moment twice.
        puppet.Event += SkeletonAnimationEventHandle;
    }

    void SkeletonAnimationEventHandle(PuppetEntry entry, string name) => Event_OnSkeletonEventTrigger?.Invoke(this, name);

    void Loop(string clip)
    {
        if (skeletonAnimation is null) return;
        skeletonAnimation.Puppet.ClearTracks();
        Play(clip, loop: true);
    }

    /// <summary>As <see cref="Loop"/>, but a clip that runs already goes on.</summary>
    void KeepLooping(string clip)
    {
        // Looks at track 0 because Play uses that one; an empty track counts as another clip and
        // starts the loop.
        if (skeletonAnimation?.Puppet.Current(0)?.Clip != clip) Loop(clip);
    }

    void Play(string clip, bool loop)
    {
        if (skeletonAnimation is { Data: { } data } && data.HasClip(clip)) skeletonAnimation.Puppet.Play(0, clip, loop);
    }
}
