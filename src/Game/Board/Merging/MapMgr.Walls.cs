namespace Ravok.Game;

// Walls join the walls beside them; a moved one leaves its neighbours and finds new ones.
public sealed partial class MapMgr
{
    public static readonly List<MapObject> wallEntityList = [], wallLineEntityList = [], findWallList = [];

    /// <summary>Objects with a ring of wall around them.</summary>
    public static readonly List<MapObject> wallObjectEntityList = [];

    /// <summary>Copies of walls that a drag shows.</summary>
    public static readonly List<MapObject> willRefreshWallList = [];

    /// <summary>Cells that gain or lose wall by the current move; nothing else may go to the latter.</summary>
    public static readonly List<MapGrid> addWallMapGridList = [];

    /// <inheritdoc cref="addWallMapGridList"/>
    public static readonly Dictionary<MapGrid, Network.ObjectInfo> removeWallMapGridDic = [];

    static void ResetWalls()
    {
        foreach (List<MapObject> list in new[] { wallEntityList, wallLineEntityList, findWallList, wallObjectEntityList, willRefreshWallList }) list.Clear();
        addWallMapGridList.Clear();
        removeWallMapGridDic.Clear();
    }

    public static List<MapObject> LinkWallNode(MapObject mapObject, bool action, float alpa, List<MapGrid>? ignoreList) => [];

    public static void RefreshSurrounding(MapObject wallObject) { }

    public static void RefreshAllObjectRoundWall() { }

    public static void RemoveTakeOutWall() { }
}
