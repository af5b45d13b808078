namespace Ravok.Game;

// Where things are, and where they may be.
public sealed partial class MapMgr
{
    /// <summary>The result of <see cref="SpiralOrder"/>: read it before the next call.</summary>
    public static readonly List<MapGrid> placedGridList = [];

    public static bool IsInBounds(int x, int y) => IsInBounds(x, y, currentSceneMapLoad.Width, currentSceneMapLoad.Height);

    public static bool IsInBounds(Point point) => IsInBounds(point.x, point.y);

    public static bool IsInBounds(Point point, int width, int height) => IsInBounds(point.x, point.y, width, height);

    public static bool IsInBounds(int x, int y, int width, int height) => x >= 0 && y >= 0 && x < width && y < height;

    /// <summary>Whether the far corner of a footprint is on the board.</summary>
    public static bool CheckAreaIntheBoundary(Point point, Point area) => IsInBounds(point + area - Point.one);

    /// <summary>The lowest corner of the cell's diamond, in the world.</summary>
    public static Vector3 GetGridPosition_Bottom(int x, int y) => GetGridPosition_Bottom(new Point(x, y));

    /// <inheritdoc cref="GetGridPosition_Bottom(int, int)"/>
    public static Vector3 GetGridPosition_Bottom(Point point) => LandTile.Coordinate2WorldPosition(point, false);

    /// <inheritdoc cref="GetGridPosition_Bottom(int, int)"/>
    public static Vector3 GetWorld(Point point) => GetGridPosition_Bottom(point);

    public static Vector3 GetGridPostion_Center(int x, int y) => GetGridPostion_Center(new Point(x, y));

    public static Vector3 GetGridPostion_Center(Point point) => GetGridPosition_Bottom(point) + new Vector3(0, LandTile.IsoHeight * 0.5f, 0);

    /// <summary>The middle of the object's footprint, in the world.</summary>
    public static Vector3 GetMapObjectCenterPoint(MapObject mapObject) => GetGridPostion_Center(mapObject.StaticPos);

    /// <summary>Whether an object of the row may stand there, whoever stands there now. The list takes its cells.</summary>
    public static bool IsLegalMovement(Point point, MapObjectTableData tableData, List<MapGrid> list) => false;

    /// <summary>Tries the cells beside the last legal one, on the way to the pointer.</summary>
    public static bool IsLegalMovementOptimization(Point inputPoint, Point stayChange, MapObjectTableData tableData, List<MapGrid> list) => false;

    /// <summary>Cells where the footprint may find room, the nearest first.</summary>
    public static List<MapGrid> SpiralOrder(Point point, int[] area, int width, int height, int calculateRadius) => placedGridList;

    /// <summary>Room for a new object, beside others of its kind if there are any.</summary>
    public static bool GetCanBePlaceGrids_SameType(Point point, MapObjectTableData tableData, List<MapGrid>? ignoreList, List<MapGrid> resultList) => false;
}
