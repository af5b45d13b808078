namespace Ravok.Game;

// Walls reach out to the walls beside them.
public sealed partial class MapObject
{
    const int UpAndDown = 3, LeftAndRight = 12;

    /// <summary>Of the four sides, in the order of the template: which neighbour asks for it, and whether it lies before the body.</summary>
    static readonly (int Neighbour, int Order)[] wallSides = [(1, -1), (4, 1), (8, -1), (2, 1)];

    /// <summary>The cells that a piece between two walls joins.</summary>
    readonly List<MapGrid> linkMapObject = [];

    List<SpriteRenderer> wallAroundSpriteList = [];

    /// <summary>The object whose ring this piece of wall belongs to.</summary>
    public MapObject? WallBelongMapObject { get; set; }

    public void InitWall()
    {
        SetWallPerformance();
        ReductionWallOperateColor();
    }

    /// <summary>Shows the sides that its neighbours ask for. In the middle of a straight wall it is no pillar.</summary>
    public void SetWallPerformance()
    {
        if (spriteRenderer is null) return;
        if (wallAroundSpriteList.Count == 0 && spriteRenderer.Object.Child("WallGroup") is { } group)
        {
            group.Active = true;
            wallAroundSpriteList = group.AllBelow<SpriteRenderer>();
        }

        int neighbours = MapMgr.GetWallShowValue(this);
        for (int i = 0; i < wallAroundSpriteList.Count; i++)
        {
            SpriteRenderer side = wallAroundSpriteList[i];
            side.Object.Active = (neighbours & wallSides[i].Neighbour) != 0;
            (side.SortingLayerId, side.SortingOrder) = (spriteRenderer.SortingLayerId, spriteRenderer.SortingOrder + wallSides[i].Order);
        }

        bool straight = MapMgr.GetWallNearbyWallValue(this) is UpAndDown or LeftAndRight;
        if ((straight ? SpriteAtlasUtil.GetWallLinkIcon(Data.Id) : SpriteAtlasUtil.GetMapObjectSprite(Data.Id)) is { } look) spriteRenderer.Sprite = look;
    }

    /// <summary>While it is held, or while something else covers it.</summary>
    public void HideAllAround()
    {
        foreach (SpriteRenderer side in wallAroundSpriteList) side.Object.Active = false;
    }

    public void ReductionWallOperateColor()
    {
        if (wallAroundSpriteList.Count == 0) return;
        foreach (SpriteRenderer side in wallAroundSpriteList) side.Color = Color.White;
        spriteRenderer!.Color = Color.White;
    }

    public void SetLinkWallObject(MapGrid startObject, MapGrid endObject, float apla)
    {
        if (!linkMapObject.Contains(startObject)) linkMapObject.Add(startObject);
        if (!linkMapObject.Contains(endObject)) linkMapObject.Add(endObject);
        if (Data is { IsWallLink: false }) Log.Warning($"墙连接寻找到错误的墙柱节点{StaticPos}");
        if (spriteRenderer is not null) spriteRenderer.Color = Color.White with { A = apla };
    }

    public void ClearLinkWallObject() => linkMapObject.Clear();

    /// <summary>It joins that wall to another.</summary>
    public bool IsBelongWall(MapObject wallMapObject) => linkMapObject.Exists(cell => cell.Entity == wallMapObject);
}
