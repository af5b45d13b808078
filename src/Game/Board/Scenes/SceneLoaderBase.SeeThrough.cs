namespace Ravok.Game;

// Trees are taller than their cells. Those in front of something let it shine through, else nobody would find it again.
public abstract partial class SceneLoaderBase
{
    const float SeeThrough = 0.6f;

    static readonly (int X, int Y)[] behind = [(1, 0), (0, 1), (1, 1)];

    /// <summary>After something came to the cell or left it: the cell's own tree and those before it.</summary>
    void RefreshTreesAround(MapGrid cell)
    {
        Point point = cell.Data.Point;
        RefreshTree(point.x, point.y);
        foreach ((int x, int y) in behind) RefreshTree(point.x - x, point.y - y);
    }

    void RefreshTree(int x, int y)
    {
        if (FindGrid(x, y)?.Forest is not { } tree) return;
        bool hides = Array.Exists(behind, step => FindGrid(x + step.X, y + step.Y) is { Entity: not null, Forest: null, Clound: null });
        float alpha = hides ? SeeThrough : 1;
        if (tree.spriteRenderer is not { } view || view.Color.A != alpha) tree.SetMapObjectColorAlpa(alpha);
    }

    MapGrid? FindGrid(int x, int y) => x >= 0 && y >= 0 && x < mapGrids!.GetLength(0) && y < mapGrids.GetLength(1) ? mapGrids[x, y] : null;
}
