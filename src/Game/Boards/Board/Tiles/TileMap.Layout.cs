using static Ravok.Game.HexOrientation;
using static Ravok.Game.Layout;

namespace Ravok.Game;

/// <summary>How a tile map lays its cells out.</summary>
public enum Layout
{
    CartesianCoordinate = 0,

    /// <summary>Diamonds: x runs to the upper right, y to the upper left.</summary>
    IsometricDiamond = 1,
    IsometricDiamondFreestyle = 2,
    IsometricStaggered = 3,
    Hexagonal = 4,
}

public enum HexOrientation
{
    PointySideUp = 0,
    FlatSideUp = 1,
}

// From cells to places and back. The anchor of a diamond is its lowest corner.
public sealed partial class TileMap
{
    const float HexInnerRadius = 0.8660254f;

    [Authored] public int mapWidth = 25, mapHeight = 25;

    /// <summary>The edge of a square cell.</summary>
    [Authored] public float gridSize = 1;

    /// <summary>The angles of the two axes in the free layout of diamonds.</summary>
    [Authored] public float xRotation = 30, yRotation = 60;

    /// <summary>Width and height of a diamond.</summary>
    [Authored] public float isoWidth = 3, isoHeight = 1.5f;

    [Authored] public float outerRadius = 0.5f;
    [Authored] public HexOrientation orientation = PointySideUp;
    [Authored] public Layout mapLayout = IsometricDiamond;

    /// <summary>Cells lie in the plane of x and y, else in that of x and z.</summary>
    [Authored] public bool is2DMode = true;

    /// <summary>Objects go to the middle of their cell instead of its anchor.</summary>
    [Authored] public bool placeInGridCenter;

    float sinX, cosX, sinY, cosY;

    public int MapLength => mapWidth * mapHeight;
    public int MapWidth => mapWidth;
    public int MapHeight => mapHeight;
    public float GridSize => gridSize;
    public float IsoWidth => isoWidth;
    public float IsoHeight => isoHeight;
    public float IsoHalfWidth => isoWidth / 2;
    public float IsoHalfHeight => isoHeight / 2;
    public float XRotation => xRotation;
    public float YRotation => yRotation;
    public float OuterRadius => outerRadius;
    public float InnerRadius => outerRadius * HexInnerRadius;
    public HexOrientation Orientation => orientation;
    public Layout MapLayout => mapLayout;
    public float FreestyleWidth => cosX * isoWidth + sinY * isoHeight;
    public float FreestyleHeight => cosY * isoHeight + sinX * isoWidth;
    public Vector2 FreestylePivot => new(sinY * isoHeight / FreestyleWidth, 0);

    /// <summary>From the middle of a hexagon to its corners.</summary>
    public Vector3[] HexCornersOffset
    {
        get
        {
            float r = InnerRadius, outer = outerRadius;
            return orientation == PointySideUp
                ? [Place(-r, -outer / 2), Place(0, -outer), Place(r, -outer / 2), Place(r, outer / 2), Place(0, outer), Place(-r, outer / 2)]
                : [Place(-outer / 2, -r), Place(outer / 2, -r), Place(outer, 0), Place(outer / 2, r), Place(-outer / 2, r), Place(-outer, 0)];
        }
    }

    public void ResizeGrid(float gridSize) => this.gridSize = gridSize;

    public void ResizeHexGrid(float outerRadius) => this.outerRadius = outerRadius;

    public void ResizeHexOrientation(HexOrientation orientation) => this.orientation = orientation;

    public void ResizeIso(float isoWidth, float isoHeight) => (this.isoWidth, this.isoHeight) = (isoWidth, isoHeight);

    public void ChangeFreestyleRotation(float xRotation, float yRotation)
    {
        (this.xRotation, this.yRotation) = (xRotation, yRotation);
        MeasureLayout();
    }

    public void ChangeMode(bool is2DMode) => this.is2DMode = is2DMode;

    public void ChangeLayout(Layout layout) => mapLayout = layout;

    /// <summary>In the map's own space.</summary>
    public Vector3 Coordinate2LocalPosition(float x, float y, bool isGridCenter)
    {
        float w = IsoHalfWidth, h = IsoHalfHeight, r = InnerRadius;
        Vector3 anchor = mapLayout switch
        {
            CartesianCoordinate => Place(gridSize * x, gridSize * y),
            IsometricDiamond => Place(w * (x - y), h * (x + y)),
            IsometricDiamondFreestyle => Place(isoWidth * x * cosX - isoHeight * y * sinY, isoWidth * x * sinX + isoHeight * y * cosY),
            IsometricStaggered => Place(isoWidth * x + MathF.Abs(y % 2) * w, h * y),
            Hexagonal when orientation == PointySideUp => Place(2 * r * x + r * (y % 2), 1.5f * outerRadius * y),
            Hexagonal => Place(1.5f * outerRadius * x, 2 * r * y + r * (x % 2)),
            _ => Vector3.Zero,
        };
        return isGridCenter ? anchor + GetGridCenterOffset() : anchor;
    }

    public Vector3 Coordinate2LocalPosition(Point point, bool isGridCenter) => Coordinate2LocalPosition(point.x, point.y, isGridCenter);

    public Vector3 Coordinate2WorldPosition(float x, float y, bool isGridCenter) => Transform.ToWorld(Coordinate2LocalPosition(x, y, isGridCenter));

    public Vector3 Coordinate2WorldPosition(Point point, bool isGridCenter) => Coordinate2WorldPosition(point.x, point.y, isGridCenter);

    /// <summary>From a cell's anchor to its middle.</summary>
    public Vector3 GetGridCenterOffset() => mapLayout switch
    {
        CartesianCoordinate => Place(gridSize / 2, gridSize / 2),
        IsometricDiamond or IsometricStaggered => Place(0, IsoHalfHeight),
        IsometricDiamondFreestyle => Place((isoWidth * cosX - isoHeight * sinY) / 2, (isoWidth * sinX + isoHeight * cosY) / 2),
        _ => Vector3.Zero,
    };

    public Point WorldPosition2Coordinate(Vector3 worldPosition) => new(World2CoordinateFloat(worldPosition));

    /// <summary>With fractions where the layout has straight axes, else the whole coordinates of the cell.</summary>
    public Vector2 World2CoordinateFloat(Vector3 worldPosition)
    {
        Vector3 local = Transform.ToLocal(worldPosition);
        float p = local.X, q = is2DMode ? local.Y : local.Z;
        switch (mapLayout)
        {
            case CartesianCoordinate: return new(p / gridSize, q / gridSize);
            case IsometricDiamond: return new(p / isoWidth + q / isoHeight, q / isoHeight - p / isoWidth);
            case IsometricDiamondFreestyle:
                float d = cosY * cosX + sinY * sinX;
                return new((p * cosY + q * sinY) / d / isoWidth, (q * cosX - p * sinX) / d / isoHeight);
            case IsometricStaggered: return StaggeredCell(p, q);
            case Hexagonal: return HexagonalCell(p, q);
            default: return Vector2.Zero;
        }
    }

    /// <summary>Half diamonds form a grid of rectangles; the slope tells on which side of a rectangle's diagonal the place lies.</summary>
    Vector2 StaggeredCell(float p, float q)
    {
        int i = (int)MathF.Floor(p / IsoHalfWidth), j = (int)MathF.Floor(q / IsoHalfHeight);
        float diagonal = isoHeight / isoWidth;
        bool evenRow = j % 2 == 0;
        if (i % 2 == 0)
        {
            float slope = Slope(i / 2, j);
            return new(i / 2, evenRow ? slope >= diagonal ? j : j - 1 : slope <= diagonal ? j - 1 : j);
        }

        if (evenRow) return Slope((i + 1) / 2, j) > diagonal ? new((i + 1) / 2, j) : new(i / 2, j - 1);
        return Slope((i - 1) / 2, j) > diagonal ? new((i - 1) / 2, j) : new((i + 1) / 2, j - 1);

        float Slope(int x, int y)
        {
            float anchorX = isoWidth * x + Math.Abs(y % 2) * IsoHalfWidth, anchorY = IsoHalfHeight * y;
            return MathF.Abs((q - anchorY) / (p - anchorX));
        }
    }

    /// <summary>Rounds in cube coordinates, whose sum is always 0.</summary>
    Vector2 HexagonalCell(float p, float q)
    {
        bool pointy = orientation == PointySideUp;
        float a = pointy ? p / (2 * InnerRadius) : p / (3 * outerRadius), b = pointy ? q / (3 * outerRadius) : q / (2 * InnerRadius);
        Vector3 cube = pointy ? new(a - b, -a - b, 2 * b) : new(2 * a, -b - a, b - a);
        Vector3 whole = new(MathF.Round(cube.X), MathF.Round(cube.Y), MathF.Round(cube.Z)), error = Vector3.Abs(whole - cube);
        if (whole.X + whole.Y + whole.Z != 0)
        {
            // The coordinate that was rounded most follows from the others.
            if (error.X > error.Y && error.X > error.Z) whole.X = -whole.Y - whole.Z;
            else if (error.Z > error.Y) whole.Z = -whole.X - whole.Y;
        }

        return pointy ? new(whole.X + (int)whole.Z / 2, whole.Z) : new(whole.X, whole.Z + (int)whole.X / 2);
    }

    Vector3 Place(float u, float v) => is2DMode ? new(u, v, 0) : new(u, 0, v);

    void MeasureLayout()
    {
        (sinX, cosX) = MathF.SinCos(xRotation * MathF.PI / 180);
        (sinY, cosY) = MathF.SinCos(yRotation * MathF.PI / 180);
    }
}
