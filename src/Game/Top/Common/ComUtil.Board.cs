/*
 * Builds new server records from board objects, leaving the objects themselves unchanged. The
 * methods that take a MapObject pass on its Data, and where a place is needed its StaticPos, to
 * those that do the conversion. Stocks go through AddStock, both for objects on the board and for
 * floating ones. Besides the records there are a cell's serialized id and an object's depth, where
 * the first matching kind wins: a monster gets -1.5 even if it is detached too.
 */
namespace Ravok.Game;

// Board objects as the records that the server takes.
public static partial class ComUtil
{
    /// <summary>
    /// Expects coordinates of zero or more: in an unchecked cast -1 would become 4294967295.
    /// </summary>
    public static Config.Coordinate ConvertPointToCoordinate(Point point) => new() { X = (uint)point.x, Y = (uint)point.y };

    public static Data.CoordinateData ConvertPointToCoordinateData(Point point, int id) =>
        new() { Coordinate = ConvertPointToCoordinate(point), Id = (uint)id };

    /// <summary>
    /// The optional parts are set only for what the object can do, so a missing part tells that the
    /// ability is absent. Extend is always created, which lets the experience be written into it
    /// below.
    /// </summary>
    public static Data.MapObjectData ConvertMapObjectGameDataToMapObjectData(MapObjectGameData data)
    {
        Data.MapObjectData record = new() { Id = (uint)data.Id, OnlyId = (uint)data.OnlyID, Status = (Data.MapObjectStatus)data.ObjectStatus, Extend = new() };
        // The end of life is stored as a point on the player's cumulative online time, not as time
        // left: 60 remaining at 1000 online gives 1060.
        if (data.CanSurvical) record.DieOut = new() { Time = (long)data.SurvivalRemainTime + PlayerModel.GameData.CumulativeOnlineTime };
        if (data.CanClick) record.Tap = new() { Count = data.ClickOutputCurrentMount, Time = data.ClickOutputCooldownTimeStamp / 1000 };
        if (data.CanCollect) record.Collect = new() { Count = data.collectCurrentMount };
        if (data.HasStock)
        {
            record.Stock = new();
            AddStock(record.Stock.Data, data);
        }

        if (data.upgradeData is not null) record.Extend.Exp = (uint)data.ServerMapObjectExp;
        return record;
    }

    /// <summary>
    /// The cell is passed separately from the data, so the record takes the given point and not a
    /// position of the object's own.
    /// </summary>
    public static Network.ObjectInfo ConvertObjectInfoData(MapObjectGameData data, Point point) =>
        new() { Coordinate = ConvertPointToCoordinateData(point, data.Id), Object = ConvertMapObjectGameDataToMapObjectData(data) };

    public static Network.ObjectInfo ConverMapObjectToObjectInfo(MapObject mapObject) => ConvertObjectInfoData(mapObject.Data, mapObject.StaticPos);

    /// <summary>
    /// Holds only the unique id and the stock; neither a coordinate nor the kind's Id goes into it.
    /// </summary>
    public static Data.AirStorageItem ConvertMapObjectGameDataToFloatingInfo(MapObjectGameData data)
    {
        Data.AirStorageItem record = new() { OnlyId = (uint)data.OnlyID };
        AddStock(record.List, data);
        return record;
    }

    public static Data.AirStorageItem ConvertMapObjectToFloatingInfo(MapObject mapObject) => ConvertMapObjectGameDataToFloatingInfo(mapObject.Data);

    public static Data.SingleMonster ConverMapObjectGameDataToSingleMonster(MapObjectGameData data) =>
        new() { MonsterId = (uint)data.Id, Attribute = new() { OnlyId = (uint)data.OnlyID } };

    public static Data.SingleMonster ConverMapObjectToSingleMonster(MapObject mapObject) => ConverMapObjectGameDataToSingleMonster(mapObject.Data);

    /// <summary>With the action points that the monster brings.</summary>
    public static Data.AddSingleMonster ConverMapObjectToSingleMonsterItem(MapObject mapObject) =>
        new() { Monster = ConverMapObjectToSingleMonster(mapObject), AddAp = (uint)(mapObject.Data.MonsterTableData?.giftStrength ?? 0) };

    public static Data.Grid ConverMapObjectToDataGrid(MapObject mapObject) => new() { Id = (uint)mapObject.Data.Id, OnlyId = (uint)mapObject.Data.OnlyID };

    public static Data.DefensiveGridInfo ConverMapObjectToFightGridInfo(MapObject mapObject) =>
        new() { Coordinate = ConvertPointToCoordinate(mapObject.StaticPos), Data = ConverMapObjectToDataGrid(mapObject) };

    public static int SerializePointId(Point point) => SerializePointId(point.x, point.y);

    /// <summary>How far in front of the board's cells an object stands.</summary>
    public static float GetMapObjectZDepth(MapObject mapObject) => mapObject.Data switch
    {
        { IsMonster: true } => -1.5f,
        { IsDetached: true } => -1,
        { IsTrophyBall: true } => -0.5f,
        _ => 0,
    };

    /// <summary>
    /// The record has one entry per item id while the stock list may name an item repeatedly, so
    /// counts are added: 2 and 3 of one item give 5, where plain assignment would keep only the 3.
    /// </summary>
    static void AddStock(IDictionary<uint, uint> record, MapObjectGameData data)
    {
        foreach (Article article in data.stockDataList)
            record[(uint)article.id] = record.TryGetValue((uint)article.id, out uint count) ? count + (uint)article.count : (uint)article.count;
    }
}
