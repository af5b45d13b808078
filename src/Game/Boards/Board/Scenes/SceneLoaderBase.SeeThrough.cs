namespace Ravok.Game;

// Trees are taller than their cells. Those in front of something let it shine through, else nobody would find it again.
public abstract partial class SceneLoaderBase
{
    const float SeeThrough = 0.6f;

    /// <summary>After something came to the cell or left it: the cell's own tree and the one before it.</summary>
    void RefreshTreesAround(MapGrid cell)
    {
        Point point = cell.Data.Point;
        RefreshTree(point.x, point.y);
        RefreshTree(point.x - 1, point.y - 1);
    }

    void RefreshTree(int x, int y)
    {
        if (FindGrid(x, y)?.Forest is not { } tree) return;
        // What stands half a cell to the side can be seen as it is.
        bool hides = FindGrid(x + 1, y + 1) is { Entity: not null, Forest: null, Clound: null };
        float alpha = hides ? SeeThrough : 1;
        if (tree.spriteRenderer is not { } view || view.Color.A != alpha) tree.SetMapObjectColorAlpa(alpha);
    }

    MapGrid? FindGrid(int x, int y) => x >= 0 && y >= 0 && x < mapGrids!.GetLength(0) && y < mapGrids.GetLength(1) ? mapGrids[x, y] : null;
}
