namespace Ravok.Game;

// Objects that give something for each tap.
public sealed partial class MapMgr
{
    /// <summary>Copies of objects that vanish with their last tap.</summary>
    public static readonly List<MapObject> clickCopyList = [];

    public static void ClickOutput(MapObject mapobject) { }

    public static void ClickOutMode(MapObject mapObject) { }

    public static bool ClickOutPutResultShow(MapObject mapObject) => false;

    public static void Event_ClickOutputRechargeTimerOver(MapObjectGameData obj) { }

    public static void ClearClickOutputEntity() => clickCopyList.Clear();
}
