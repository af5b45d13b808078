using System.Numerics;

namespace Ravok.Game;

// Towers whose puppet has the bone "ik" turn their barrels to the target.
public sealed partial class BattleSystem
{
    const int SpecialIk_4102 = 4102, SpecialIk_4103 = 4103, SpecialIk_4805 = 4805;

    static readonly Dictionary<MapObject, Aim> updateAttackingWaitIk = [];

    static void StartAiming(MapObject view)
    {
        if (view is not { IkBone: { } bone, skeletonAnimation.Puppet: { } puppet }) return;
        if (!updateAttackingWaitIk.TryGetValue(view, out Aim? aim))
            puppet.WorldUpdated += (updateAttackingWaitIk[view] = aim = new(view, bone, puppet)).UpdateWorldHandler;
        aim.Tracks = true;
    }

    static void StopAiming(MapObject view)
    {
        if (updateAttackingWaitIk.Remove(view, out Aim? aim)) aim.Puppet.WorldUpdated -= aim.UpdateWorldHandler;
    }

    /// <summary>Overrules one tower's clip after each pose.</summary>
    sealed record Aim(MapObject View, PuppetBone Bone, Puppet Puppet)
    {
        const float Steepest = 90, Flattest = 45, Lever = 10;

        Vector2? last;

        /// <summary>It follows its target; it keeps its last aim when it has none.</summary>
        public bool Tracks { get; set; }

        /// <inheritdoc cref="Tracks"/>
        public bool Holds { get; set; }

        public void UpdateWorldHandler()
        {
            LogicMapObject? target = Tracks ? GetOnceAttackRelateByAttacker(View)?.mainTarget : null;
            if (target is not null)
            {
                Vector3 place = new(target.runtimeData.ActualPosition, 0);
                Vector2 aim = View.Data.ObjectType == SpecialIk_4103 ? SpecialTreatment_4103(place) : SpecialTreatment_4102(place);
                last = aim * new Vector2(Puppet.ScaleX, Puppet.ScaleY);
            }

            if ((target is not null || Holds) && last is { } kept) Bone.LocalPosition = kept;
        }

        /// <summary>A thrower: the nearer the target, the steeper.</summary>
        Vector2 SpecialTreatment_4102(Vector3 target)
        {
            float way = View.EntityTransform.Position.X - target.X;
            float reach = (float)View.LogicMapObject!.staticData.maxAttackDistance * LogicBattleSystem.gridWidth;
            float rise = float.Lerp(Steepest, Flattest, Math.Clamp(MathF.Abs(way) / reach, 0, 1));
            (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(way > 0 ? 180 - rise : rise));
            return new Vector2(cos, sin) * Lever;
        }

        Vector2 SpecialTreatment_4103(Vector3 target)
        {
            Vector3 local = View.EntityTransform.ToLocal(target);
            return new(local.X, local.Y);
        }
    }
}
