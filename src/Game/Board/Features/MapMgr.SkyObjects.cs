namespace Ravok.Game;

// Objects that float over the board, and those that drift across it.
public sealed partial class MapMgr
{
    public static readonly List<MapObject> flyingObjectList = [];

    static void ResetSkyObjects() => flyingObjectList.Clear();

    public static MapObject AddSkyObject(int id, Vector3 position) => throw new NotImplementedException();

    public static void RemoveSkyObject(MapObject mapObject) { }

    public static MapObject AddFlyingObject(Vector3 position, int id, int outputTableId, float windSpeed) => throw new NotImplementedException();

    public static void ClearFlyingObjectList() { }
}
