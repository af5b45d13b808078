/*
 * Three short-lived battle markers that start with one call (Refresh, Show or Initialize) and hand
 * themselves back to BattleSystem when their time is up. The locking marker is timed by its
 * tweens, the flag and the ripple by a timer counted up in Update. The starting call resets what
 * the last showing left behind.
 */
using System.Numerics;

namespace Ravok.Game;

/// <summary>Closes in on the building that a new attacker goes for.</summary>
public sealed class BattleComponent_Locking : Component
{
    [Authored] public SpriteRenderer circle = null!, locking = null!;

    Sequence? circleSequeue, lockingSequeue;

    public void Refresh()
    {
        // Sequences left from an earlier showing must die first, or two sets would drive the same
        // scales and colours.
        Clear();
        circle.Transform.LocalScale = locking.Transform.LocalScale = new(1.2f);
        circle.Color = locking.Color = Color.White with { A = 0 };
        circleSequeue = Tweens.Sequence().Append(circle.FadeTo(1, 0.5f)).Join(circle.Transform.ScaleTo(0.9f, 0.5f)).AppendInterval(0.433f)
            .Append(circle.Transform.ScaleTo(1.2f, 0.167f)).Append(circle.Transform.ScaleTo(1.5f, 0.2f)).Join(circle.FadeTo(0, 0.2f));
        lockingSequeue = Tweens.Sequence().AppendInterval(0.167f).Append(locking.Transform.ScaleTo(0.9f, 0.167f)).Join(locking.FadeTo(1, 0.167f))
            .Append(locking.Transform.ScaleTo(0.7f, 0.3f)).AppendInterval(0.3f)
            .Append(locking.Transform.ScaleTo(1.27f, 0.367f)).Join(locking.FadeTo(0, 0.367f));
        // This sequence runs 0.167 + 0.167 + 0.3 + 0.3 + 0.367 = 1.301 s and the circle's 1.3 s,
        // so recycling at its end cuts neither short.
        lockingSequeue.OnComplete(() => BattleSystem.RecycleBattleLocking(this));
    }

    public void Clear()
    {
        circleSequeue?.Kill();
        lockingSequeue?.Kill();
        circleSequeue = lockingSequeue = null;
    }

    protected override void OnDisabled() => Clear();
}

/// <summary>Stands for a while where a card was put down.</summary>
public sealed class BattleComponent_Flag : Component
{
    const float StayTime = 5;

    [Authored] public SpriteRenderer creature = null!, reinfoce = null!;

    float time;

    /// <summary>
    /// The root is moved back by the creature sprite's local position so that the sprite lands on
    /// the point: a sprite at (0, 0.5, 0) shown at (3, 2, 0) puts the root at (3, 1.5, 0).
    /// </summary>
    public void Show(CombatUnitItemData data, Vector3 position)
    {
        (time, Transform.Position) = (0, position - creature.Transform.LocalPosition);
        creature.Object.Active = data.unitType == CombatUnitType.Creature;
        reinfoce.Object.Active = !creature.Object.Active;
    }

    protected override void Update()
    {
        if ((time += Clock.Delta) >= StayTime) BattleSystem.RecycleBattleFlag(this);
    }
}

/// <summary>The ripple that answers a card that was put down.</summary>
public sealed class BattleComponent_Feedback : Component
{
    const float StayTime = 0.4f;

    [Authored] public PuppetRenderer skeleton = null!;

    float timer;

    public void Initialize(Vector3 position)
    {
        (timer, Transform.Position) = (0, position);
        // The clip loops, so it is the timer that ends the ripple, not the clip.
        skeleton.Puppet.Restart("fankui", loop: true);
    }

    protected override void Update()
    {
        if ((timer += Clock.Delta) >= StayTime) BattleSystem.RecycleBattleFeed(this);
    }
}
