using System.Numerics;

namespace Ravok.Rules;

// From a chain of cells to the few points that a creature walks: up to the first wall, straight where it can, ending within reach.
public sealed partial class LogicBattleSystem
{
    /// <summary>A creature stops a little nearer than it must.</summary>
    const double ShareOfReach = 0.95f;

    /// <summary>Degrees around the target by which creatures spread out.</summary>
    static readonly float[] Spread = [4, -4, 8, -8, 12, -12, 16, -16, 20];

    readonly List<Vector2> positionList = [], tempAttackPositionList = [];

    /// <summary>Whether the endless line through two points has corners of the cell on both its sides.</summary>
    public static bool PassThrough(Vector2 p1, Vector2 p2, int x, int y)
    {
        Vector2 center = GetTheCenterPositionByGrid(x, y);
        float right = Side(center.X + halfGridWidth, center.Y), left = Side(center.X - halfGridWidth, center.Y);
        float bottom = Side(center.X, center.Y - halfGridHeight), top = Side(center.X, center.Y + halfGridHeight);
        return (right < 0 || left < 0 || bottom < 0 || top < 0) && (right > 0 || left > 0 || bottom > 0 || top > 0);

        float Side(float atX, float atY) => p1.X * p2.Y + ((p1.Y - p2.Y) * atX + (p2.X - p1.X) * atY) - p1.Y * p2.X;
    }

    /// <summary>The victim, or a wall on the way to it, and the points to walk. They are good until the next search.</summary>
    public (LogicMapObject Target, List<Vector2> Path) GetThePathToTheTarget(LogicMapObject attacker, LogicMapObject victim)
    {
        positionList.Clear();
        if (attacker.Reaches(victim) || GetTheTargetPath(attacker, victim).Nodes is not { Count: > 0 } nodes) return (victim, positionList);
        return (ShapePath(attacker, victim, nodes, endAtWall: false), positionList);
    }

    /// <summary>A defending creature has entered another cell: whoever walks towards it plans again.</summary>
    public void RecalculateThePathWhileMoving(LogicMapObject victim)
    {
        foreach (LogicOnceAttackRelate relate in GetLogicAttackRelateByVictim(victim))
            if (relate.attacker.runtimeData.currentStatus == StatusName.MoveToAttack) PursueAgain(relate.attacker, victim);
    }

    /// <summary>Cuts the nodes off behind the first wall, and tells which that is.</summary>
    static LogicMapObject? CutAtWall(List<Node> nodes)
    {
        int first = nodes.FindIndex(static node => node.wall is not null);
        if (first < 0) return null;
        nodes.RemoveRange(first + 1, nodes.Count - first - 1);
        return nodes[first].wall;
    }

    /// <summary>The first wall on the way becomes the target, unless the attacker can shoot over it.</summary>
    static LogicMapObject CorrectionTheTargetPath(LogicMapObject attacker, LogicMapObject target, List<Node> nodes)
    {
        if (CutAtWall(nodes) is not { } wall) return target;
        Vector2 before = nodes.Count > 1 ? nodes[^2].center : attacker.runtimeData.calculatePos;
        return attacker.staticData.bulletId <= 0 || ShouldBreakWall(attacker, before, target) ? wall : target;
    }

    void PursueAgain(LogicMapObject attacker, LogicMapObject victim)
    {
        (LogicMapObject target, List<Vector2> path) = GetThePathToTheTarget(attacker, victim);
        Pursue(attacker, target, path);
    }

    void Pursue(LogicMapObject attacker, LogicMapObject target, List<Vector2> path)
    {
        Queue<Vector2> ahead = RecordMainAttackRelate(attacker, target).pathList;
        ahead.Clear();
        foreach (Vector2 point in path) ahead.Enqueue(point);
    }

    /// <summary>Fills the list of points, and tells what the attacker has to strike first.</summary>
    /// <param name="endAtWall">When that is a wall, the points lead to it and not on to the target.</param>
    LogicMapObject ShapePath(LogicMapObject attacker, LogicMapObject target, List<Node> nodes, bool endAtWall)
    {
        Vector2 start = attacker.runtimeData.calculatePos;
        LogicMapObject first = CorrectionTheTargetPath(attacker, target, nodes);
        ConvertNodeListToPositionList(nodes, start, (endAtWall ? first : target).runtimeData.calculatePos);
        OptimizeTheTargetPath();
        if (first.Kind == CombatUnitEnum.Wall) return first;
        if (CalculateTheAttackPosition(attacker, target) is not { } stand)
        {
            host?.LogError("路径与目标圆没有交点");
            return target;
        }

        nodes = GetTheTargetPath(attacker, stand).Nodes;
        first = CutAtWall(nodes) ?? target;
        ConvertNodeListToPositionList(nodes, start, stand);
        OptimizeTheTargetPath();
        return first;
    }

    /// <summary>The first and the last cell are stood for by the two places themselves.</summary>
    void ConvertNodeListToPositionList(List<Node> nodes, Vector2 startPos, Vector2 endPos)
    {
        positionList.Clear();
        positionList.Add(startPos);
        if (nodes.Count > 1)
        {
            AddCorner(nodes[0], nodes[1]);
            for (int i = 1; i < nodes.Count - 1; i++) positionList.Add(nodes[i].center);
            AddCorner(nodes[^2], nodes[^1]);
        }

        positionList.Add(endPos);

        void AddCorner(Node from, Node to)
        {
            if (from.x != to.x && from.y != to.y) positionList.Add(new Vector2(to.center.X, from.center.Y + (to.center.Y - from.center.Y) * 0.5f));
        }
    }

    /// <summary>Each point that stays leads to the last one before the first that a wall hides from it.</summary>
    void OptimizeTheTargetPath()
    {
        for (int from = 0; from < positionList.Count; from++)
        {
            int hidden = from + 1;
            while (hidden < positionList.Count && !IsWallBetween(positionList[from], positionList[hidden])) hidden++;
            if (hidden - from > 2) positionList.RemoveRange(from + 1, hidden - from - 2);
        }
    }

    bool IsWallBetween(Vector2 a, Vector2 b)
    {
        (Point from, Point to) = (GetThePointByCalculatePosition(a), GetThePointByCalculatePosition(b));
        (int firstY, int lastY) = (Math.Max(0, Math.Min(from.y, to.y)), Math.Min(Max_Map_Height - 1, Math.Max(from.y, to.y)));
        for (int x = Math.Max(0, Math.Min(from.x, to.x)), lastX = Math.Min(Max_Map_Width - 1, Math.Max(from.x, to.x)); x <= lastX; x++)
            for (int y = firstY; y <= lastY; y++)
                if (nodeMap[x * Max_Map_Height + y].wall is not null && PassThrough(a, b, x, y)) return true;
        return false;
    }

    /// <summary>One of up to ten places around where the points come within reach of the victim, by one draw.</summary>
    Vector2? CalculateTheAttackPosition(LogicMapObject attacker, LogicMapObject victim)
    {
        double reach = (attacker.staticData.maxAttackDistance + victim.staticData.volumeRadius) * gridWidth * ShareOfReach;
        Vector2 middle = victim.runtimeData.calculatePos;
        int inside = positionList.Count - 1;
        while (inside > 0 && !(IsOutside(positionList[inside - 1]) && !IsOutside(positionList[inside]))) inside--;
        if (inside <= 0) return null;

        (Vector2 a, Vector2 b) = (positionList[inside - 1], positionList[inside]);
        Vector2 foot = a + BattleMath.Distance(middle, a) * BattleMath.Cos(BattleMath.SignedAngle(middle - a, b - a)) * BattleMath.Normalise(b - a);
        Vector2 entry = foot + ((float)reach - BattleMath.Distance(foot, middle)) * BattleMath.Normalise(a - b);
        float bearing = BattleMath.SignedAngle(Vector2.UnitX, entry - middle);
        tempAttackPositionList.Clear();
        tempAttackPositionList.Add(entry);
        foreach (float turn in Spread)
        {
            Vector2 place = middle + BattleMath.Direction(bearing + turn) * (float)reach;
            if (NodeAt(nodeMap, GetThePointByCalculatePosition(place))?.wall is null) tempAttackPositionList.Add(place);
        }

        return tempAttackPositionList[clientRandom.Next(0, tempAttackPositionList.Count - 1)];

        bool IsOutside(Vector2 point) => reach < BattleMath.Distance(middle, point);
    }
}
