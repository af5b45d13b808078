namespace Ravok.Game;

/// <summary>Objects or their data by table id, then by instance id.</summary>
public static class EntityMaps
{
    public static void Put<T>(this Dictionary<int, Dictionary<int, T>> map, int id, int onlyId, T value)
    {
        if (!map.TryGetValue(id, out Dictionary<int, T>? ofOneId)) map.Add(id, ofOneId = []);
        ofOneId[onlyId] = value;
    }

    public static void Put(this EntityMap map, MapObject mapObject) => map.Put(mapObject.Data.Id, mapObject.Data.OnlyID, mapObject);

    public static void Put(this EntityDataMap map, MapObjectGameData data) => map.Put(data.Id, data.OnlyID, data);

    /// <summary>Does nothing when it is not there.</summary>
    public static void Drop<T>(this Dictionary<int, Dictionary<int, T>> map, MapObjectGameData data) => map.GetValueOrDefault(data.Id)?.Remove(data.OnlyID);
}
