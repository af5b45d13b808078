namespace Ravok.Game;

/// <summary>Draws what lies in its tile map from back to front: the further a cell is up the board, the earlier.</summary>
public sealed class TileMapSorting : Component
{
    [Authored] public int sortingLayer;
    [Authored] public int orderInLayer;

    /// <summary>Orders between one row of cells and the next.</summary>
    [Authored] public int orderDelta = 100;

    protected override void OnCreated() => Object.Get<TileMap>()!.OnSetSceneObject += OnTileMapSetSceneObject;

    public void OnTileMapSetSceneObject(int x, int y, SceneObject obj)
    {
        CheckSoringOrderTag(obj);
        ReOrder(x, y, obj);
    }

    /// <summary>Keeps the order in which a template's own pictures lie, before the board changes it for the first time.</summary>
    public void CheckSoringOrderTag(SceneObject obj)
    {
        foreach (Renderer renderer in obj.AllBelow<Renderer>())
        {
            if (renderer.Object.Get<SortingOrderTag>() is not null || renderer.Object.Get<SortingOrderTagImmune>() is not null) continue;
            SortingOrderTag tag = renderer.Object.Add<SortingOrderTag>();
            tag.sortingOrder = renderer.SortingOrder;
            tag.zOrder = renderer.Transform.LocalPosition.Z;
            tag.sortingLayer = sortingLayer;
        }
    }

    public void ReOrder(int x, int y, SceneObject obj)
    {
        foreach (Renderer renderer in obj.AllBelow<Renderer>())
        {
            if (renderer.Object.Get<SortingOrderTag>() is not { } tag) continue;
            renderer.SortingOrder = tag.sortingOrder + orderInLayer - (x + y + 1) * orderDelta;
            renderer.SortingLayerId = tag.sortingLayer;
        }
    }
}
