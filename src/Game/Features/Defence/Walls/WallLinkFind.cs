namespace Ravok.Game;

/// <summary>Looks from a cell along the rows of the board for the next walls. Each search is an object of its own.</summary>
/// <param name="findMapGrid">Where the search begins: pieces that join this cell are looked through.</param>
/// <param name="lenght">How many cells away it ends.</param>
/// <param name="ignoreList">Cells whose objects it looks through.</param>
public sealed class WallLinkFind(MapGrid findMapGrid, int lenght, List<MapGrid>? ignoreList, WallLinkDerEnum wallLinkDerEnum)
{
    /// <summary>A found wall is known by its direction and, added to that, the lower of its level and the one asked for.</summary>
    const int North = 100, South = 200, West = 300, East = 400;

    /// <summary>The free cells on the way to each wall.</summary>
    readonly Dictionary<int, List<Point>> allPointPathDic = [];
    readonly Dictionary<int, MapGrid> findGrid = [];
    List<Point> wallPathList = [];
    bool wallLinkFind;

    /// <param name="wallLinkFind">From a piece between walls: every such piece is looked through. Else only those of the first cell.</param>
    public (Dictionary<int, List<Point>> Paths, Dictionary<int, MapGrid> Walls) FindNextWallNode(MapGrid grid, int wallLevel, bool wallLinkFind)
    {
        this.wallLinkFind = wallLinkFind;
        allPointPathDic.Clear();
        if (wallLinkDerEnum != WallLinkDerEnum.Horizontal)
        {
            Search(North, Point.zero.Up);
            Search(South, Point.zero.Down);
        }

        if (wallLinkDerEnum != WallLinkDerEnum.Vertical)
        {
            Search(West, Point.zero.Left);
            Search(East, Point.zero.Right);
        }

        return (allPointPathDic, findGrid);

        void Search(int direction, Point step)
        {
            wallPathList = [];
            if (FindWallPoint(grid.Data.Point, step, lenght) is not { Entity: { } wall } found) return;
            int key = direction + Math.Min(wall.Data.BasicTableData!.level, wallLevel);
            allPointPathDic[key] = wallPathList;
            findGrid[key] = found;
        }
    }

    /// <summary>The first wall that way; null when there is none, or something else stands before it.</summary>
    /// <param name="derPoint">One step.</param>
    public MapGrid? FindWallPoint(Point point, Point derPoint, int extendedValue)
    {
        for (int i = 0; i < extendedValue; i++)
        {
            point += derPoint;
            if (MapMgr.GetMapGrid(point) is not { Data.state: MapGridState.Unlocked } cell) return null;
            bool passes = cell.Entity is not { } there || ignoreList?.Contains(cell) == true
                || (there.Data.IsWallLink && (wallLinkFind || there.linkMapObject.Contains(findMapGrid)));
            if (!passes) return cell.Entity!.Data.IsWall ? cell : null;
            wallPathList.Add(point);
        }

        return null;
    }

    /// <summary>As <see cref="FindWallPoint"/>, whatever covers the cells and whomever the pieces on them join.</summary>
    public MapGrid? DeleteWallLinePoint(Point point, Point derPoint, int extendedValue)
    {
        for (int i = 0; i < extendedValue; i++)
        {
            point += derPoint;
            if (MapMgr.GetMapGrid(point) is not { } cell) return null;
            if (cell.Entity is { Data.IsWallLink: false } there) return there.Data.IsWall ? cell : null;
            wallPathList.Add(point);
        }

        return null;
    }
}
