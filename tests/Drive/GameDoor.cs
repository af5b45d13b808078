using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

/// <summary>What the scripted player knows of this game beyond its windows: the player's numbers, the board's cells, the servers.</summary>
static class GameDoor
{
    /// <summary>All of the player's numbers by name ("gold", "level", …), where he is and how far the launch has come.</summary>
    public static JsonNode Player()
    {
        JsonObject player = new()
        {
            ["id"] = PlayerModel.AccountData.userId,
            ["name"] = PlayerModel.AccountData.nickName,
            ["state"] = GameMgr.CurrentState.ToString(),
            ["launch"] = LaunchMgr.CurrentProgress.ToString(),
            ["date"] = ActivityUtil.DateOf(TimerMgr.TimestampMillisecond).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture),
        };
        foreach (PropertyInfo number in typeof(PlayerGameData).GetProperties())
            if (number.PropertyType == typeof(int)) player[JsonNamingPolicy.CamelCase.ConvertName(number.Name)] = (int)number.GetValue(PlayerModel.GameData)!;
        return player;
    }

    /// <summary>How far the village has grown.</summary>
    public static JsonNode Village() => new JsonObject
    {
        ["forest"] = MergeSceneModel.ForestProgress,
        ["advancedLands"] = MergeSceneModel.AdvancedlandProgress.Count,
        ["creatures"] = MergeSceneModel.MonsterDataDic.Values.Sum(ofOneId => ofOneId.Count),
        ["power"] = MyMonsterModel.monsterPower,
        ["free"] = MapMgr.currentSceneMapLoad.emptyGridList.Count,
        ["things"] = new JsonArray([.. MapMgr.EntityDict.Values.SelectMany(ofOneId => ofOneId.Values).Where(thing => thing.IsUnLocked)
            .Select(thing => $"{thing.Data.Id} at {thing.StaticPos}").Order(StringComparer.Ordinal).Select(thing => JsonValue.Create(thing))]),
    };

    /// <summary>What lies on a cell of the board in view, layer by layer, and what the object on it still holds.</summary>
    public static JsonNode Cell(int x, int y)
    {
        MapGridGameData cell = GridAt(x, y).Data;
        Vector2 point = PointOfCell(x, y);
        JsonObject found = new()
        {
            ["left"] = (int)point.X,
            ["top"] = Devices.Window.Height - (int)point.Y,
            ["state"] = cell.state.ToString(),
            ["land"] = cell.Land?.Id ?? 0,
            ["entity"] = cell.Entity?.Id
                ?? 0,
            ["forest"] = cell.Forest?.Id ?? 0,
            ["cloud"] = cell.Clound?.Id ?? 0
        };
        if (cell.Entity is not { Id: > 0 } entity) return found;
        found["onlyId"] = entity.OnlyID;
        found["status"] = entity.ObjectStatus.ToString();
        found["taps"] = entity.ClickOutputCurrentMount;
        found["harvests"] = entity.CollectCurrentMount;
        found["stock"] = new JsonObject(entity.stockDataList.Select(a => KeyValuePair.Create(a.id.ToString(), (JsonNode?)a.count)));
        return found;
    }

    /// <summary>Moves the camera until the cell is in view and tells where it is on the screen.</summary>
    public static Vector2 ShowCell(int x, int y)
    {
        GridAt(x, y);
        LookAt(MapMgr.GetGridPostion_Center(x, y));
        return PointOfCell(x, y);
    }

    /// <summary>Never beyond the edge: from there the camera would drift back under the hands.</summary>
    public static void LookAt(Vector3 place) => ScreenGestureTool.Instance.MoveCameraInstant(place);

    public static Vector2 PointOfCell(int x, int y) => PointOf(MapMgr.GetGridPostion_Center(x, y));

    /// <summary>Where a place of the board is on the screen.</summary>
    public static Vector2 PointOf(Vector3 place)
    {
        Vector3 point = ScreenGestureTool.Instance.MapCamera.WorldToScreen(place);
        return new(point.X, point.Y);
    }

    /// <summary>What stands on the cell at this point of the screen.</summary>
    public static MapObject? ThingAt(Vector2 point) => MapMgr.GetMapGrid(ScreenGestureTool.Instance.MapCamera.ScreenToWorld(new(point, 0)))?.Entity;

    static MapGrid GridAt(int x, int y) => !MapMgr.MapEnabled ? throw new LineFailed("no board is open")
        : MapMgr.GetMapGrid(x, y) ?? throw new LineFailed($"the board has no cell {x} {y}");

    public static void CutConnection()
    {
        if (GameNetMgr.GameNetwork is not { client.State: SocketState.Connected } game) throw new LineFailed("there is no connection");
        game.client.Close("cut by the script");
    }

    public static void StopServer() => Desktop.OwnServer.Stop();

    public static void StartServer() => Desktop.OwnServer.Start();
}
