namespace Ravok.Game;

// The merge stone stands in for a missing member, once the player has agreed.
public sealed partial class MapMgr
{
    public static void Event_UseSyntheticStoneCallBackHandler(bool confirmUse, ConfirmUseSyntheticStoneUI ui, List<MapObject> judgeMergeObjectList)
    {
        MapObject stone = ui.dragObject;
        if (stone.Data is null) return;
        if (IsBoardLeft)
        {
            // A change of scene closed the window. Nobody could be told of a move or a merge now.
            FlyBack(stone, stone.Transform.Position, atOnce: true);
            return;
        }

        // The board has not stood still behind the window: the group must be found again, and so must room for its result.
        bool merges = confirmUse && CheckCanMergeNoShowTip(stone, ui.targetGrid);
        if (merges && ResultFindsRoom(stone, ui.targetGrid))
        {
            Merge(stone, ui.targetGrid, CheckTheSizeChangedAfterMerge(KindOfGroup(stone)));
            TaskMgr.UpdateTask(Config.TaskType.UseUniversalStone, 1);
        }
        else
        {
            if (merges) Toast.Say(TextNoRoom);
            SetMapObjectEntityEnterGrid(stone, ui.lastCanPlaceGrid, []);
        }
    }
}
