namespace Ravok.Game;

/// <summary>Shows a piece that would stand between two walls if the player let go of one of them now.</summary>
public sealed class WallLinkForDrag : BindableComponent
{
    [Authored] public MapObject mapObject = null!;
}

/// <summary>Hands out pictures of pieces between walls.</summary>
public static class PoolMgr_WallLinkForDrag
{
    static readonly TemplatePool<WallLinkForDrag> wallLinkForDragList = new(() => PoolMgr.PoolRoot);

    public static ComponentPool<WallLinkForDrag> WallLinkForDragPool => wallLinkForDragList.Pool;

    public static WallLinkForDrag GetWallLinkForDrag() => wallLinkForDragList.Get();

    public static void RecycleOneWallLinkForDrag(WallLinkForDrag wallLinkForDrag) => wallLinkForDragList.Recycle(wallLinkForDrag);

    public static void RecycleAllWallLinkForDrag() => wallLinkForDragList.RecycleAll();
}
