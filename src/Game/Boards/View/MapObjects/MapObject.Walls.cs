namespace Ravok.Game;

// Walls reach out to the walls beside them.
public sealed partial class MapObject
{
    const int UpAndDown = 3, LeftAndRight = 12;
    const float InHand = 0.5f;

    /// <summary>Of the four sides, in the order of the template: which neighbour asks for it, and whether it lies before the body.</summary>
    static readonly (int Neighbour, int Order)[] wallSides = [(1, -1), (4, 1), (8, -1), (2, 1)];

    /// <summary>The cells that a piece between two walls joins.</summary>
    public readonly List<MapGrid> linkMapObject = [];

    List<SpriteRenderer> wallAroundSpriteList = [];

    /// <summary>The neighbours that its sides answer.</summary>
    int wallArroundValue;

    /// <summary>The object whose ring this piece of wall belongs to.</summary>
    public MapObject? WallBelongMapObject { get; set; }

    /// <summary>What a wall without a building is, while the ring beside it lends it its strength; 0 for all others.</summary>
    public int IdWithoutRing { get; set; }

    public void InitWall()
    {
        SetWallPerformance();
        ReductionWallOperateColor();
    }

    /// <summary>Shows the sides that its neighbours ask for. In the middle of a straight wall it is no pillar.</summary>
    public void SetWallPerformance() => SetWallPerformance(MapMgr.GetWallShowValue(this));

    /// <param name="value">Neighbours: up 1, down 2, left 4, right 8.</param>
    public void SetWallPerformance(int value)
    {
        wallArroundValue = value;
        if (spriteRenderer is null) return;
        if (wallAroundSpriteList.Count == 0 && spriteRenderer.Object.Child("WallGroup") is { } group)
        {
            group.Active = true;
            wallAroundSpriteList = group.AllBelow<SpriteRenderer>();
        }

        for (int i = 0; i < wallAroundSpriteList.Count; i++)
        {
            SpriteRenderer side = wallAroundSpriteList[i];
            side.Object.Active = (wallArroundValue & wallSides[i].Neighbour) != 0;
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

    /// <param name="sides">Up 1, down 2, left 4, right 8.</param>
    public void HideAround(int sides)
    {
        for (int i = 0; i < wallAroundSpriteList.Count; i++)
            if ((wallSides[i].Neighbour & sides) != 0) wallAroundSpriteList[i].Object.Active = false;
    }

    /// <summary>Half transparent while the player does something with it.</summary>
    public void SetWallOperateColor() => SetWallColor(Color.White with { A = InHand });

    public void ReductionWallOperateColor() => SetWallColor(Color.White);

    public void SetLinkWallObject(MapGrid startObject, MapGrid endObject, float apla)
    {
        if (!linkMapObject.Contains(startObject)) linkMapObject.Add(startObject);
        if (!linkMapObject.Contains(endObject)) linkMapObject.Add(endObject);
        if (Data is { IsWallLink: true })
            Data.WallLinkDer = (int)(Data.ObjectType == MapObjectGameData.ISWALLLINK_TYPE_Y ? WallLinkDerEnum.Vertical : WallLinkDerEnum.Horizontal);
        else if (Data is not null) Log.Warning($"墙连接寻找到错误的墙柱节点{StaticPos}");
        if (spriteRenderer is not null) spriteRenderer.Color = Color.White with { A = apla };
    }

    /// <summary>Shows where a piece would stand if the player let go of the wall now. It joins nothing yet.</summary>
    public void SetLinkWallObjectForUI(MapGrid startObject, MapGrid endObject, WallLinkDerEnum wallLinkDerEnum)
    {
        if (spriteRenderer is not null) spriteRenderer.Color = Color.White with { A = InHand };
    }

    public void ClearLinkWallObject() => linkMapObject.Clear();

    /// <summary>It joins that wall to another.</summary>
    public bool IsBelongWall(MapObject wallMapObject) => linkMapObject.Exists(cell => cell.Entity == wallMapObject);

    void SetWallColor(Color color)
    {
        if (wallAroundSpriteList.Count == 0) return;
        foreach (SpriteRenderer side in wallAroundSpriteList) side.Color = color;
        spriteRenderer!.Color = color;
    }
}
