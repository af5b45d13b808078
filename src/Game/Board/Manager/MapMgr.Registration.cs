namespace Ravok.Game;

// New objects wait until the operation that made them is over; then each feature learns of those it cares for.
public sealed partial class MapMgr
{
    /// <summary>Objects to register at the next frame; true for new ones.</summary>
    public static readonly Dictionary<MapObject, bool> waitingRecordReferenceMapObjectDict = new(20);

    static void ResetRegistration() => waitingRecordReferenceMapObjectDict.Clear();

    public static void AddMapObjectReference(MapObject? mapObject, bool newInstance) { }

    public static void AddMapObjectReference() { }

    public static void RemoveMapObjectReference(MapObject mapObject) { }

    public static void AddEntityClassification(MapObject? item) { }

    public static void RemoveEntityClassification(MapObject item) { }

    public static void AddEntityClassification_Purified(MapObject? item) { }

    public static void RemoveEntityClassification_Purified(MapObject item) { }

    /// <summary>The collection handbook takes note of the object.</summary>
    public static void MapObjectBecomeAvailable(MapObject mapObject) { }
}
