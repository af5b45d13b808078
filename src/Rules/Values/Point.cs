/*
 * Integer board coordinates as a value type, with the arithmetic and neighbour lookups built on
 * them. The direction constants are unit steps; Up to DownRight add one to this cell, and the
 * Surrounded collections gather the results. Equality in each form comes down to operator ==,
 * which reads the same two fields as GetHashCode. No board size is known here, so neighbours of an
 * edge cell can lie outside the board and callers must check bounds.
 */
using System.Numerics;

namespace Ravok.Rules;

/// <summary>A cell of a board: x is the column, y the row, counted upwards.</summary>
public struct Point(int x, int y) : IEquatable<Point>
{
    public static readonly Point zero = new(0, 0), one = new(1, 1);
    /// <summary>
    /// Static fields initialise in textual order and neighbour copies these values, so they must
    /// stay above it; otherwise it would hold (0, 0) steps.
    /// </summary>
    public static readonly Point north = new(0, 1), south = new(0, -1), west = new(-1, 0), east = new(1, 0);
    public static readonly Point northEast = new(1, 1), northWest = new(-1, 1), southEast = new(1, -1), southWest = new(-1, -1);

    /// <summary>The steps to the eight cells around one, sides first.</summary>
    public static readonly Point[] neighbour = [south, east, north, west, southEast, northEast, northWest, southWest];

    public int x = x;
    public int y = y;

    public Point(Point other) : this(other.x, other.y) { }

    /// <summary>The cell that holds the place.</summary>
    public Point(Vector2 place) : this((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y)) { }

    /// <inheritdoc cref="Point(Vector2)"/>
    public Point(Vector3 place) : this((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y)) { }

    public readonly Point Up => this + north;
    public readonly Point Down => this + south;
    public readonly Point Left => this + west;
    public readonly Point Right => this + east;
    public readonly Point UpLeft => this + northWest;
    public readonly Point UpRight => this + northEast;
    public readonly Point DownLeft => this + southWest;
    public readonly Point DownRight => this + southEast;

    /// <summary>
    /// Builds a new array on each read, so keep the result when looping.
    /// </summary>
    public readonly Point[] Surrounded => [Left, Up, Right, Down];
    public readonly Point[] SurroundedIncludeSelf => [Left, Up, Right, Down, this];
    public readonly List<Point> Surrounded4List => [Left, Right, Up, Down];
    /// <summary>
    /// Same direction order as neighbour, so index i here is this cell plus neighbour[i].
    /// </summary>
    public readonly List<Point> Surrounded8List => [Down, Right, Up, Left, DownRight, UpRight, UpLeft, DownLeft];
    public readonly List<Point> Surrounded8AndSelfList => [this, Down, Right, Up, Left, DownRight, UpRight, UpLeft, DownLeft];

    public static Point operator +(Point a, Point b) => new(a.x + b.x, a.y + b.y);
    public static Point operator -(Point a, Point b) => new(a.x - b.x, a.y - b.y);
    public static Point operator *(Point a, int factor) => new(a.x * factor, a.y * factor);
    public static bool operator ==(Point a, Point b) => a.x == b.x && a.y == b.y;
    public static bool operator !=(Point a, Point b) => !(a == b);

    /// <summary>
    /// Rounds down rather than towards zero: (-0.5, 2.9) becomes [-1,2].
    /// </summary>
    public static explicit operator Point(Vector2 place) => new(place);
    public static explicit operator Point(Vector3 place) => new(place);
    public static explicit operator Vector2(Point point) => new(point.x, point.y);
    public static explicit operator Vector3(Point point) => new(point.x, point.y, 0);

    /// <summary>One column or one row further, whatever the other coordinate.</summary>
    public readonly bool CheckAdjacent(Point point) => Math.Abs(point.x - x) == 1 || Math.Abs(point.y - y) == 1;

    public readonly bool Equals(Point other) => this == other;

    public override readonly bool Equals(object? obj) => obj is Point other && this == other;

    /// <summary>
    /// Distinct cells may collide, as [0,100000] and [1,0] both give 100000; Equals then tells them
    /// apart. Large x wraps instead of throwing.
    /// </summary>
    public override readonly int GetHashCode() => unchecked(x * 100000 + y);

    public override readonly string ToString() => $"[{x},{y}]";
}
