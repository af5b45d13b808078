/*
 * Moves a unit by one simulation step, toward the next point of its path or, when none is left,
 * toward its main target, which must then be set.
 */
using System.Numerics;

namespace Ravok.Rules;

// One step of walking.
public sealed partial class LogicMapObject
{
    /// <summary>
    /// A path point within this distance counts as reached: the unit is put exactly on it and the
    /// point leaves the queue.
    /// </summary>
    const float Arrived = 0.1f;

    /// <summary>Along its path, and straight at its target once the path is used up.</summary>
    public void MoveToPosition(LogicOnceAttackRelate attackRelate)
    {
        if (!attackRelate.pathList.TryPeek(out Vector2 goal)) goal = attackRelate.mainTarget!.runtimeData.calculatePos;
        else if (BattleMath.Distance(runtimeData.calculatePos, goal) <= Arrived) runtimeData.calculatePos = attackRelate.pathList.Dequeue();
        MoveToPosition(goal);
    }

    public void MoveToPosition(Vector2 targetPos)
    {
        Vector2 from = runtimeData.calculatePos;
        float step = (float)(staticData.moveSpeed * LogicBattleSystem.COMPUTE_DELTA_SECOND);
        runtimeData.calculatePos = BattleMath.Normalise(targetPos - from) * step + from;
        // Only a defender that has entered another cell sets off a recalculation; steps within a
        // cell do not.
        if (!IsAttack && LogicBattleSystem.GetThePointByCalculatePosition(from) != runtimeData.PointGrid) Battle.RecalculateThePathWhileMoving(this);
    }
}
