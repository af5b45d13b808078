namespace Ravok.Game;

// Objects that are left alone.
public sealed partial class MapMgr
{
    public static void IdleStatusEnter(MapObject mapObject) { }

    public static void IdleStatusUpdate(MapObject mapObject) { }

    /// <summary>The object dies of age.</summary>
    public static void SurvivalTimerOverHandler(MapObjectGameData data) { }
}
