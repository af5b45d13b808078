/*
 * Runs the state machine that all board objects share. AwakeStatusMachine registers one instance
 * per state under its name, and SwitchStatus, the way from one state to another, runs StatusQuit
 * of the old and StatusEnter of the new. While a board is bound and no fight is on, Update has
 * UpdateStatusMachine tick the sky objects. The enter and quit helpers pair Freeze with Unfreeze
 * around states in which an object must not age.
 */
namespace Ravok.Game;

// What an object is doing. One instance of each state serves all objects.
public sealed partial class MapMgr
{
    public static readonly Dictionary<StatusName, IStatus> StatusMachineDic = [];

    /// <summary>Leaves one state and enters the other, even when they are the same.</summary>
    public static void SwitchStatus(MapObject item, StatusName newStatus)
    {
        if (!MapEnabled)
        {
            Log.Error("地图加载阶段不允许进行状态的切换!!");
            return;
        }

        // Looked up before anything changes, so an unregistered name leaves the object in its old
        // state.
        if (!StatusMachineDic.TryGetValue(newStatus, out IStatus? next))
        {
            Log.Error($"要切换的状态未注册，请先注册该状态！状态名：{newStatus}");
            return;
        }

        // StatusQuit still sees the old state as current and StatusEnter sees the new one. From
        // Idle to Drag, quit finds both fields at Idle; enter finds LastStatus Idle and
        // CurrentStatus Drag.
        item.LastStatus = item.CurrentStatus;
        StatusMachineDic[item.CurrentStatus].StatusQuit(item);
        item.CurrentStatus = newStatus;
        next.StatusEnter(item);
    }

    static void AwakeStatusMachine()
    {
        // The dictionary is static and outlives a manager; without clearing, Add would throw on
        // the first name when the next one registers.
        StatusMachineDic.Clear();
        foreach (IStatus status in new IStatus[]
        {
            new IdleStatus(), new BuildingStatus(), new DragStatus(), new MoveToAttackStatus(), new AttackingStatus(), new AttackWaitStatus(),
            new LockStatus(), new MergeStatus(), new MergeAnimationStatus(), new DeadStatus(),
        }) StatusMachineDic.Add(status.Name, status);
    }

    static void UpdateStatusMachine()
    {
        foreach (Dictionary<int, MapObject> ofOneId in skyObjectDict.Values)
        {
            foreach (MapObject skyObject in ofOneId.Values)
            {
                StatusMachineDic[skyObject.CurrentStatus].StatusUpdate(skyObject);
                skyObject.UpdateMapObject();
            }
        }
    }

    public static void DragStatusEnter(MapObject mapObject)
    {
        Freeze(mapObject);
        mapObject.DragStatusEnter();
    }

    public static void DragStatusQuit(MapObject mapObject)
    {
        Unfreeze(mapObject);
        mapObject.DragStatusEnd();
    }

    public static void LockStatusEnter(MapObject mapObject)
    {
        Freeze(mapObject);
        mapObject.LockStatusEnter();
    }

    public static void LockStatusQuit(MapObject mapObject)
    {
        Unfreeze(mapObject);
        mapObject.LockStatusQuit();
    }

    public static void MergeStatusEnter(MapObject mapObject) => Freeze(mapObject);

    public static void MergeStatusQuit(MapObject mapObject) => Unfreeze(mapObject);

    public static void MergeAnimationStatusEnter(MapObject mapObject)
    {
        Freeze(mapObject);
        mapObject.MergeAnimationStatusEnter();
    }

    public static void MergeAnimationStatusQuit(MapObject mapObject)
    {
        Unfreeze(mapObject);
        mapObject.MergeAnimationStatusQuit();
    }

    /// <summary>Nothing ages while it is in the player's hand or on the move.</summary>
    static void Freeze(MapObject mapObject)
    {
        // Without data, or before it is purified, an object is left alone. Unfreeze makes the same
        // test, so that the calls stay paired.
        if (mapObject.Data is not { } data || !mapObject.IsPurified) return;
        data.FreezeGameData();
        mapObject.FreezeMapObject();
    }

    static void Unfreeze(MapObject mapObject)
    {
        if (mapObject.Data is not { } data || !mapObject.IsPurified) return;
        data.UnfreezeGameData();
        mapObject.UnfreezeMapObject();
    }
}
