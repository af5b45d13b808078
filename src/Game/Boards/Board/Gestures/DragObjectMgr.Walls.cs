namespace Ravok.Game;

// A wall in hand shows how it would join the walls near the cell below it.
public sealed partial class DragObjectMgr
{
    const int LinkAlongX = 450200, LinkAlongY = 450300, LevelsOfType = 100;

    /// <summary>Cells whose walls the preview looks past.</summary>
    readonly List<MapGrid> ignoreList = [];

    /// <summary>Shows a piece on every free cell between the cell and the next walls.</summary>
    /// <param name="id">The wall's.</param>
    public static void LinkWallNode(int id, MapGrid mapObjectGrid, List<MapGrid>? ignoreList)
    {
        PoolMgr_WallLinkForDrag.RecycleAllWallLinkForDrag();
        if (mapObjectGrid.Data.state != MapGridState.Unlocked) return;
        WallLinkFind search = new(mapObjectGrid, MapMgr.WALL_CHECK_DISCTANCE, ignoreList, WallLinkDerEnum.Null);
        (Dictionary<int, List<Point>> paths, Dictionary<int, MapGrid> walls) = search.FindNextWallNode(mapObjectGrid, id % LevelsOfType, false);
        foreach ((int key, List<Point> path) in paths)
        {
            bool alongX = walls[key].Data.Point.y == mapObjectGrid.Data.Point.y;
            foreach (Point point in path)
            {
                WallLinkForDrag piece = PoolMgr_WallLinkForDrag.GetWallLinkForDrag();
                piece.mapObject.spriteRenderer!.Sprite = SpriteAtlasUtil.GetMapObjectSprite((alongX ? LinkAlongX : LinkAlongY) + key % LevelsOfType);
                piece.Transform.Position = MapMgr.GetWorld(point);
                piece.mapObject.SetLinkWallObjectForUI(mapObjectGrid, walls[key], alongX ? WallLinkDerEnum.Horizontal : WallLinkDerEnum.Vertical);
            }
        }
    }
}
