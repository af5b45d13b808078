namespace Ravok.Game;

// While an object hovers over a cell the board shows what a drop would do: the group leans together, strangers lean away.
public sealed partial class MapMgr
{
    const float DRAG_OFFSET_TIME = 0.2f, MOVE_OFFSET = 0.3f, MOVE_RATE = 0.4f, LargeMemberLean = 0.8f;

    /// <summary>From this size on a label counts the group.</summary>
    const int CountedGroup = 6;

    public static void DragStartChangePosition(MapObject tagertObject, MapGrid targetMapGrid)
    {
        if (!CheckCanMerge(tagertObject, targetMapGrid))
        {
            if (tagertObject.Data.IsDetached || GameMgr.CurrentState == GameState.DefensiveScene) return;
            if (targetMapGrid.Entity is { Data.CanUpgrade: true } fed && fed != tagertObject && CanUpgrade(tagertObject.Data.Id).Can) return;
            DragTagertLeftOffset(tagertObject, targetMapGrid);
            return;
        }

        if (tagertObject.Data.IsMSSyntheticStone)
        {
            // The stone has no drag outlines on those it could merge with: only now it is known who they are.
            foreach (MapObject member in JudgeMergeList)
                if (member != tagertObject) PoolMgr_OutLine.OutlineObject(member, true, PoolMgr_OutLine.GetMergOutline);
        }

        PrepareMergeAnimation(tagertObject, targetMapGrid);
    }

    public static void PrepareMergeAnimation(MapObject tagertMapObject, MapGrid grid)
    {
        Point target = grid.Data.Point;
        Vector3 place = GetWorld(target);
        foreach (MapObject member in JudgeMergeList.Skip(1))
        {
            if (member == tagertMapObject) continue;
            Tweens.Kill(member.Transform);
            Vector3 home = member.Data.IsDetached ? member.Transform.Position : HomeOf(member);
            AnimMgr.InSituMovement(member.Transform, home, target, member.StaticPos, place, member.Data.Area == new Point(2, 2) ? LargeMemberLean : MOVE_RATE);
            if (member.CurrentStatus != StatusName.MergeAnimation) SwitchStatus(member, StatusName.MergeAnimation);
        }

        foreach (MapObject aside in resetPosList) aside.Transform.MoveTo(HomeOf(aside) - new Vector3(MOVE_OFFSET, 0, 0), DRAG_OFFSET_TIME);
        if (JudgeMergeList.Count >= CountedGroup) ShowMergeTip(tagertMapObject, place);
    }
}
