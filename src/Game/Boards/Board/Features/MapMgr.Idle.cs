namespace Ravok.Game;

// Objects that are left alone: how they stand, where they walk, and how they die.
public sealed partial class MapMgr
{
    const float NearestWander = 4;

    public static void IdleStatusEnter(MapObject mapObject)
    {
        if (mapObject.Data.CanCollect) mapObject.PlayIdleAnim4Collect();
        else mapObject.IdleStatusEnter(false, true);
    }

    /// <summary>Nothing changes while an object stands.</summary>
    public static void IdleStatusUpdate(MapObject mapObject) { }

    /// <summary>Somewhere near, and in view.</summary>
    public static Vector3 GetWanderPosition(Vector3 currentPos)
    {
        Vector2 way = Chance.InsideUnitCircle;
        float reach = way.Length() + NearestWander;
        (Vector3 leftTop, Vector3 rightBottom) = (ScreenGestureTool.Instance.ReturnLeftUpPos, ScreenGestureTool.Instance.ReturnRightDownPos);
        return new(
            Math.Clamp(currentPos.X + way.X * reach, leftTop.X, rightBottom.X),
            Math.Clamp(currentPos.Y + way.Y * reach, rightBottom.Y, leftTop.Y), 0);
    }

    /// <summary>The object dies of age.</summary>
    public static void SurvivalTimerOverHandler(MapObjectGameData data)
    {
        if (GetMapObjectByIdAndOnlyId(data.Id, data.OnlyID) is not { } mapObject) return;
        SwitchStatus(mapObject, StatusName.Lock);
        MapObject copy = CopyMapObjectPropertiesModel.CopyMapObject(mapObject);
        Network.DieOutObjectEvent death = new() { Object = ComUtil.ConvertPointToCoordinateData(mapObject.StaticPos, data.Id) };
        RemoveEntity(mapObject);
        copy.PlayDieAnimation();
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.DieOutObject, death);
    }
}
