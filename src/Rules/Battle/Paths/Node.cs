using System.Numerics;

namespace Ravok.Rules;

/// <summary>A cell as the search for a path sees it.</summary>
public sealed class Node(int x, int y) : IComparable<Node>
{
    public readonly int x = x, y = y;
    public readonly Vector2 center = LogicBattleSystem.GetTheCenterPositionByGrid(x, y);

    /// <summary>Of the best way here so far, and that plus a guess of the rest.</summary>
    public double spentCost, expectedCost;

    /// <summary>Its neighbours have been looked at; it has been reached and waits for that.</summary>
    public bool isClosed, isOpen;

    public Node? previousNode;

    /// <summary>What entering it costs in this battle, and the wall that stands on it.</summary>
    internal double spaceCost;

    /// <inheritdoc cref="spaceCost"/>
    internal LogicMapObject? wall;

    /// <summary>The cells around it that lie on the grid, sides first.</summary>
    internal Node[] neighbours = [];

    public void Reset()
    {
        previousNode = null;
        spentCost = expectedCost = 0;
        isClosed = isOpen = false;
    }

    public void UpdateCost(double spentCost, double expectedCost) => (this.spentCost, this.expectedCost) = (spentCost, expectedCost);

    public int CompareTo(Node? other) => expectedCost < other!.expectedCost ? -1 : expectedCost > other.expectedCost ? 1 : 0;

    public override string ToString() => $"[{x},{y}]";
}
