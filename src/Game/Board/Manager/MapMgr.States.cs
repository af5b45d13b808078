namespace Ravok.Game;

// What an object is doing. One instance of each state serves all objects.
public sealed partial class MapMgr
{
    public static readonly Dictionary<StatusName, IStatus> StatusMachineDic = [];

    public static void SwitchStatus(MapObject item, StatusName newStatus)
    {
        item.LastStatus = item.CurrentStatus;
        item.CurrentStatus = newStatus;
    }
}
