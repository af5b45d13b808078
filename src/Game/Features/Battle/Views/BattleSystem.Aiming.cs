using System.Numerics;

namespace Ravok.Game;

// Towers whose puppet has the bone "ik" turn their weapon to the target. Throwers and turrets lob; the others point straight at it.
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

    /// <summary>Overrules one tower's clip after each pose. Without a target the weapon stays as it is.</summary>
    sealed record Aim(MapObject View, PuppetBone Bone, Puppet Puppet)
    {
        const float Steepest = 90, Flattest = 45, Lever = 10, PixelsOfUnit = 100;

        /// <summary>Seconds in which the weapon makes most of its way to a new target.</summary>
        const float SwingTime = 0.08f;

        Vector2 place = Bone.LocalPosition;

        public bool Tracks { get; set; }

        public void UpdateWorldHandler()
        {
            if (Tracks && GetOnceAttackRelateByAttacker(View)?.mainTarget is { } target)
            {
                Vector3 hit = HitPointOf(target);
                Vector2 aim = View.Data.ObjectType is SpecialIk_4102 or SpecialIk_4805 ? SpecialTreatment_4102(hit) : SpecialTreatment_4103(hit);
                place = Vectors.Lerp(place, aim * PixelsOfUnit, Math.Min(1, Clock.Delta * Puppet.TimeScale / SwingTime));
            }

            Hold();
        }

        /// <summary>A new clip puts the bone back to its rest.</summary>
        public void Hold() => Bone.LocalPosition = place;

        Vector3 HitPointOf(LogicMapObject target) => new Vector3(target.runtimeData.ActualPosition, 0)
            + BattleHost.BodyHeight * (float)(TableDataMgr.Tables.Get<BulletTableData>(View.LogicMapObject!.staticData.bulletId)?.hitPointOffset ?? 0);

        /// <summary>The nearer the target, the steeper.</summary>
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
