using System.Numerics;

namespace Ravok.Rules;

// The cheapest way from cell to cell. Only walls and the land far outside the base are in the way; buildings are not.
public sealed partial class LogicBattleSystem
{
    public const int Max_Map_Width = 50, Max_Map_Height = 50;

    const int BoundaryMargin = 4;
    const double Diagonal = 1.414, CostOutside = 10_000, CostOfRim = 10_000_000;

    readonly Node[] nodeMap = MakeNodes();
    readonly MinHeap<OpenNode> openMinHeap = new();

    /// <summary>What the last search has written on, and the next one must wipe.</summary>
    readonly List<Node> touchedNodes = new(Max_Map_Width * Max_Map_Height);

    readonly List<Node> foundPath = [];
    readonly PathMemory pathMemory = new();

    /// <summary>The corners of the cells on which walking is cheap.</summary>
    public Point boundaryMin { get; private set; }

    /// <inheritdoc cref="boundaryMin"/>
    public Point boundaryMax { get; private set; }

    /// <summary>The wall that stands on a cell.</summary>
    public LogicMapObject? GetLogicMapObject(int x, int y) => NodeAt(nodeMap, new Point(x, y))?.wall;

    public double GetTheCostOfSpace(int x, int y)
    {
        if (boundaryMin.x <= x && x <= boundaryMax.x && boundaryMin.y <= y && y <= boundaryMax.y) return 1;
        return x is 0 or Max_Map_Width || y is 0 or Max_Map_Height ? CostOfRim : CostOutside;
    }

    /// <summary>In cells of detour. A wall that is half broken is half as dear.</summary>
    public static double GetTheCostOfDestroyingTheWall(LogicMapObject attacker, LogicMapObject wall) =>
        attacker.MonsterRow!.wallBeatingConsumption[wall.Level - 1] * ((double)wall.runtimeData.hp / wall.staticData.maxHP);

    public static bool ShouldBreakWall(LogicMapObject attacker, Vector2 attackerPos, LogicMapObject victim) => !attacker.Reaches(victim, attackerPos);

    /// <summary>The cells to a unit, or for a shooter to where it can hit it; none and no cost without a way. Good until the next search.</summary>
    public (List<Node> Nodes, double Cost) GetTheTargetPath(LogicMapObject attacker, LogicMapObject victim) =>
        GetFullNodePath(attacker, victim.runtimeData.PointGrid, victim);

    /// <summary>The same to a place.</summary>
    public (List<Node> Nodes, double Cost) GetTheTargetPath(LogicMapObject attacker, Vector2 endPos) =>
        GetFullNodePath(attacker, GetThePointByCalculatePosition(endPos), null);

    static Node[] MakeNodes()
    {
        Node[] nodes = [.. from x in Enumerable.Range(0, Max_Map_Width) from y in Enumerable.Range(0, Max_Map_Height) select new Node(x, y)];
        foreach (Node node in nodes) node.neighbours = [.. Point.neighbour.Select(step => NodeAt(nodes, new Point(node.x, node.y) + step)).OfType<Node>()];
        return nodes;
    }

    static Node? NodeAt(Node[] nodes, Point cell) =>
        (uint)cell.x < Max_Map_Width && (uint)cell.y < Max_Map_Height ? nodes[cell.x * Max_Map_Height + cell.y] : null;

    void SetBoundary(List<LogicMapObject> defenders)
    {
        Point min = defenders.Count > 0 ? defenders[0].runtimeData.PointGrid : Point.zero, max = min;
        foreach (LogicMapObject unit in defenders)
        {
            Point cell = unit.runtimeData.bottomGrid;
            min = new Point(Math.Min(min.x, cell.x), Math.Min(min.y, cell.y));
            max = new Point(Math.Max(max.x, cell.x), Math.Max(max.y, cell.y));
        }

        (boundaryMin, boundaryMax) = (min - Point.one * BoundaryMargin, max + Point.one * BoundaryMargin);
        foreach (Node node in nodeMap) node.spaceCost = GetTheCostOfSpace(node.x, node.y);
        pathMemory.Forget();
        host?.Log($"设定地图边界：{boundaryMin};{boundaryMax}");
    }

    void SetWall(Point cell, LogicMapObject? wall)
    {
        NodeAt(nodeMap, cell)?.wall = wall;
        pathMemory.Forget();
    }

    void ClearWalls()
    {
        foreach (Node node in nodeMap) node.wall = null;
    }

    /// <summary>The last node of the way, or null. It is the first way that reaches the end, which need not be the cheapest.</summary>
    Node? AStartSearch(LogicMapObject attacker, Node start, Node end, LogicMapObject? victim)
    {
        foreach (Node node in touchedNodes) node.Reset();
        touchedNodes.Clear();
        touchedNodes.Add(start);
        openMinHeap.Clear();
        openMinHeap.Enqueue(new OpenNode(start));
        bool shoots = victim is not null && attacker.staticData.bulletId != 0;
        while (openMinHeap.Count > 0)
        {
            Node current = openMinHeap.Dequeue().Node;

            // A node that got cheaper stands in the heap twice; its second turn could improve nothing.
            if (current.isClosed) continue;
            (current.isClosed, current.isOpen) = (true, false);
            if (shoots && attacker.Reaches(victim!, current.center)) return current;
            OpenNeighbours(current, end, attacker, towardUnit: victim is not null);
            if (end.isOpen) return end;
        }

        return null;
    }

    /// <summary>A shooter that gets here cannot hit from the current cell, so walls cost everybody their price.</summary>
    void OpenNeighbours(Node current, Node end, LogicMapObject attacker, bool towardUnit)
    {
        foreach (Node next in current.neighbours)
        {
            if (next.isClosed) continue;
            double cost = next.x != current.x && next.y != current.y ? next.spaceCost * Diagonal : next.spaceCost;
            if (next.wall is { } wall) cost = (towardUnit ? cost : 1) + GetTheCostOfDestroyingTheWall(attacker, wall);
            double spent = current.spentCost + cost, expected = spent + (Math.Abs(next.x - end.x) + Math.Abs(next.y - end.y));
            if (!next.isOpen) touchedNodes.Add(next);
            else if (next.expectedCost <= expected) continue;
            (next.previousNode, next.isOpen) = (current, true);
            next.UpdateCost(spent, expected);
            openMinHeap.Enqueue(new OpenNode(next));
        }
    }

    (List<Node> Nodes, double Cost) GetFullNodePath(LogicMapObject attacker, Point endCell, LogicMapObject? victim)
    {
        foundPath.Clear();
        if (NodeAt(nodeMap, attacker.runtimeData.PointGrid) is not { } start || NodeAt(nodeMap, endCell) is not { } end || start == end) return (foundPath, 0);
        PathMemory.Question question = new(start, end, attacker.id, victim, victim?.runtimeData.calculatePos ?? default);
        PathMemory.Answer answer = pathMemory.Find(question) ?? pathMemory.Keep(question, AStartSearch(attacker, start, end, victim));
        foundPath.AddRange(answer.Nodes);
        return (foundPath, answer.Cost);
    }

    /// <summary>A value type, so that the heap is compiled for it and compares without a call.</summary>
    readonly record struct OpenNode(Node Node) : IComparable<OpenNode>
    {
        public int CompareTo(OpenNode other) => Node.CompareTo(other.Node);
    }
}
