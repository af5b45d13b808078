namespace Ravok.Game;

// Trees and buildings are taller than their cells. Those in front of a loose thing turn clear and let taps through, else nobody would find it again.
public abstract partial class SceneLoaderBase
{
    const float ClearTree = 0.25f;

    /// <summary>A building only hints at what it hides until the pointer comes, or a full village would be one of ghosts.</summary>
    const float VeiledBuilding = 0.7f, ClearBuilding = 0.4f;

    /// <summary>Cells that the tallest building reaches behind its own.</summary>
    const int LongestShadow = 3;

    /// <summary>From a cell's lowest corner to where a small thing on it is looked at, and to where it is grasped.</summary>
    static readonly float[] middleOfAThing = [1.1f, 0.75f];

    readonly HashSet<MapObject> clearObjects = [], thingsBehind = [];
    readonly List<MapObject> veiledBuildings = [];
    MapObject? pointedAt;
    bool sightChanged;

    /// <summary>A small thing on this cell would stand behind a tree or a building.</summary>
    public bool IsOutOfSight(Point cell) => Hiding(cell).Any();

    protected override void LateUpdate()
    {
        if (mapGrids is null || loadingMap) return;
        if (sightChanged) FindWhatIsHidden();
        if (veiledBuildings.Count > 0) ClearBelowPointer();
    }

    void ClearBelowPointer()
    {
        Vector3 pointer = ScreenGestureTool.Instance.MapCamera.ScreenToWorld(new(Input.PointerPosition, 0));
        MapObject? found = null;
        foreach (MapObject building in veiledBuildings)
            if (building.Alive() && IsBelow(building, pointer)) found = building;
        if (found == pointedAt) return;
        if (pointedAt is not null) SetClear(pointedAt, VeiledBuilding);
        if (found is not null) SetClear(found, ClearBuilding);
        pointedAt = found;
    }

    static bool IsBelow(MapObject building, Vector3 point)
    {
        Vector3 way = point - building.Transform.Position;
        return building.Get<Collider>()?.Contains(new(way.X, way.Y)) == true;
    }

    void FindWhatIsHidden()
    {
        sightChanged = false;
        pointedAt = null;
        veiledBuildings.Clear();
        foreach (MapObject front in clearObjects) SetClear(front, 1);
        foreach (MapObject thing in thingsBehind) SetShowsThrough(thing, false);
        clearObjects.Clear();
        thingsBehind.Clear();
        foreach (MapGrid? cell in mapGrids!)
        {
            if (cell is not { Entity: { Data: not null } thing, Forest: null, Clound: null }) continue;
            // On the defence base buildings stand close on purpose. Of a large thing the foot counts: there a lesson's hand points.
            bool isLoose = thing.CanDrag && cell.Data.Point == thing.StaticPos && CurrentState == GameState.MergeScene;
            foreach (MapObject front in Hiding(cell.Data.Point))
            {
                bool isTree = front == FindGrid(cell.Data.Point - Point.one)?.Forest;
                if (!isTree && !isLoose) continue;
                if (clearObjects.Add(front))
                {
                    SetClear(front, isTree ? ClearTree : VeiledBuilding);
                    if (!isTree) veiledBuildings.Add(front);
                }
                if (thingsBehind.Add(thing)) SetShowsThrough(thing, true);
            }
        }
    }

    IEnumerable<MapObject> Hiding(Point cell)
    {
        // What stands half a cell to the side of a tree can be seen as it is.
        if (FindGrid(cell - Point.one)?.Forest is { } tree) yield return tree;
        // The guild's hall stands on no cell, but its roof reaches over the shore.
        if (MapMgr.mergeSceneGuildObject is { Object.Active: true } hall && hall.Transform.Parent == tileMaps.Transform && Covers(hall, cell))
            yield return hall;
        MapObject? own = FindGrid(cell)?.Entity;
        for (int x = 0; x <= LongestShadow; x++)
            for (int y = 0; y <= LongestShadow; y++)
                if (FindGrid(cell - new Point(x, y)) is { Forest: null, Entity: { Data.Area.x: > 1 } building } && building != own && Covers(building, cell))
                    yield return building;
    }

    /// <summary>By their cells: either may be in the air just now.</summary>
    bool Covers(MapObject building, Point cell)
    {
        Point way = cell - building.StaticPos;
        TileMap map = tileMaps.entityTileMap!;
        Vector2 foot = new((way.x - way.y) * map.IsoHalfWidth, (way.x + way.y) * map.IsoHalfHeight);
        return building.Get<Collider>() is { } outline && Array.Exists(middleOfAThing, height => outline.Contains(foot + new Vector2(0, height)));
    }

    static void SetClear(MapObject front, float alpha)
    {
        if (!front.Alive()) return;
        foreach (Renderer part in front.EntityTransform.Object.AllBelow<Renderer>()) part.TintOverride = Color.White with { A = alpha };
        if (front.Get<Collider>() is { } collider) collider.IsClear = alpha < 1;
    }

    static void SetShowsThrough(MapObject thing, bool shows)
    {
        if (thing.Alive() && thing.Get<Collider>() is { } collider) collider.ShowsThrough = shows;
    }

    MapGrid? FindGrid(Point cell) =>
        cell.x >= 0 && cell.y >= 0 && cell.x < mapGrids!.GetLength(0) && cell.y < mapGrids.GetLength(1) ? mapGrids[cell.x, cell.y] : null;
}
