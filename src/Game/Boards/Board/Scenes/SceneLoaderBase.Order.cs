namespace Ravok.Game;

// Who is in front of whom. A tap finds what is drawn in front.
public abstract partial class SceneLoaderBase
{
    const float EntityDepth = 0.0006f;

    /// <summary>Depth from one cell to the next, for objects of equal order.</summary>
    [Authored] public float z_offset = 0.001f;

    public void EntityTileMapSetSceneObjectHandler(int x, int y, SceneObject go) => Sort(go, x, y, tileMaps.entityTileMapSorting!, EntityDepth);

    public void ForestTileMapSetSceneObjectHandler(int x, int y, SceneObject go) => Sort(go, x, y, tileMaps.forestTileMapSorting!, 0);

    public void CloundTileMapSetSceneObjectHandler(int x, int y, SceneObject go) => Sort(go, x, y, tileMaps.cloundTileMapSorting!, 0);

    /// <summary>Sorts an object by the middle between its own cell and the furthest one that it covers.</summary>
    public void SetMapObjectLayer(MapObject mapObject, int x, int y, TileMapSorting sorting)
    {
        Point furthest = Point.zero;
        foreach (MapGrid grid in mapObject.StaticMapGridList)
            if (Rank(grid.Data.Point) > Rank(furthest)) furthest = grid.Data.Point;
        int depth = (x + y + furthest.x + furthest.y + 2) * sorting.orderDelta;
        foreach (Renderer renderer in mapObject.Object.AllBelow<Renderer>())
        {
            if (renderer.Object.Get<SortingOrderTag>() is not { } tag) continue;
            renderer.SortingOrder = ((tag.sortingOrder + sorting.orderInLayer) * 2 - depth) / 2 + 1;
            renderer.SortingLayerId = tag.sortingLayer != 0 ? tag.sortingLayer : sorting.sortingLayer;
        }

        static int Rank(Point point) => point.y * 100000 + point.x;
    }

    public void SetMapObjectZPostion(MapObject mapObject, float baseZ) =>
        mapObject.Transform.Position = mapObject.Transform.Position with { Z = GetDepth(mapObject.StaticPos) + baseZ };

    /// <summary>Where an object on this cell is, from front to back.</summary>
    public float GetEntityDepth(Point point) => GetDepth(point) + EntityDepth;

    float GetDepth(Point point) => z_offset * (point.y + 2 * point.x);

    void Sort(SceneObject go, int x, int y, TileMapSorting sorting, float baseZ)
    {
        MapObject mapObject = go.Get<MapObject>()!;
        go.Get<CellVariety>()?.Choose(x, y);
        SetMapObjectLayer(mapObject, x, y, sorting);
        SetMapObjectZPostion(mapObject, baseZ);
    }
}
