using System.Numerics;

namespace Ravok.Rules;

/// <summary>Whom a unit is after, and its way there.</summary>
public sealed class LogicOnceAttackRelate
{
    public LogicMapObject attacker = null!;

    /// <summary>Null only for a trap that goes off by itself.</summary>
    public LogicMapObject? mainTarget;

    public readonly Queue<Vector2> pathList = new(32);

    /// <summary>Others that the same shot hits.</summary>
    public readonly List<LogicMapObject> secondaryTagret = new(4);

    public void Clear()
    {
        attacker = null!;
        mainTarget = null;
        pathList.Clear();
        secondaryTagret.Clear();
    }
}
