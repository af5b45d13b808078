/*
 * Throws the key along an arc, lets it rest, then sends a ticket to the bar while the key itself
 * plays its vanishing clip. Show starts it, Update moves it until it has dropped far enough, and a
 * delay leads to FlyToBar. The end of "disappear" switches the object off.
 */
using System.Numerics;

namespace Ravok.Game;

/// <summary>The ticket that jumps out of a fallen building and flies to its bar.</summary>
public sealed class BattleComponent_Key : Component
{
    /// <summary>The throw: its speed, angle and fall; how far below its start the key comes to lie, and for how long.</summary>
    const float v = 8, startAngle = 70, g = 10, Drop = 2, RestTime = 0.5f;

    [Authored] public PuppetRenderer skeleton = null!;
    [Authored] public TrailRenderer trail = null!;

    Vector3 startPosition;
    float t;
    bool moving;

    public void Show(Vector3 startPosition)
    {
        ComUtil.CurrentFightTicketBar?.ShowKeyBar();
        Object.Active = true;
        (this.startPosition, skeleton.Transform.Position, moving, t) = (startPosition, startPosition, true, 0);
        skeleton.Puppet.Restart("idle", loop: true);
        // Cleared after the move, so that no streak is drawn from the key's last place.
        trail.Clear();
    }

    protected override void OnCreated() => skeleton.Puppet.Complete += AnimationCompletedHandler;

    /// <summary>
    /// The delay has this object as its target, so switching off during the rest also cancels the
    /// flight.
    /// </summary>
    protected override void OnDisabled() => Tweens.Kill(this);

    protected override void Update()
    {
        if (!moving) return;
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(startAngle));
        // The place follows from t alone, not from the last frame. Its height is about 7.52t -
        // 10t², so it peaks near 1.41 at 0.38 seconds and passes -2 at about 0.96, some 2.6 to the
        // left.
        Vector3 way = new(-v * cos * t, v * sin * t - g * t * t, 0);
        skeleton.Transform.Position = startPosition + way;
        t += Clock.Delta;
        moving = way.Y >= -Drop;
        if (!moving) Tweens.Delay(RestTime, FlyToBar).SetTarget(this);
    }

    void FlyToBar()
    {
        // The map and the UI have cameras of their own, so the place goes through screen
        // coordinates.
        Vector3 screen = ScreenGestureTool.Instance.MapCamera.WorldToScreen(skeleton.Transform.Position);
        AnimMgr.PlayUIToUISuppliesTipFlyAnim(new Article { id = (int)Data.Variable.FightTicket, count = 1 }, UIMgr.UICamera!.ScreenToWorld(screen), false);
        skeleton.Puppet.Restart("disappear");
    }

    void AnimationCompletedHandler(PuppetEntry entry)
    {
        if (entry.Clip == "disappear") Object.Active = false;
    }
}
