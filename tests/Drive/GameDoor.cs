using System.Numerics;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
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
        };
        foreach (PropertyInfo number in typeof(PlayerGameData).GetProperties())
            if (number.PropertyType == typeof(int)) player[JsonNamingPolicy.CamelCase.ConvertName(number.Name)] = (int)number.GetValue(PlayerModel.GameData)!;
        return player;
    }

    public static JsonNode Cell(int x, int y) => throw new LineFailed("no board is open");

    /// <summary>Moves the camera until the cell is in view and tells where it is on the screen.</summary>
    public static Vector2 ShowCell(int x, int y) => throw new LineFailed("no board is open");

    public static Vector2 PointOfCell(int x, int y) => throw new LineFailed("no board is open");

    public static void CutConnection()
    {
        if (GameNetMgr.GameNetwork is not { client.State: SocketState.Connected } game) throw new LineFailed("there is no connection");
        game.client.Close("cut by the script");
    }

    public static void StopServer() => Desktop.OwnServer.Stop();

    public static void StartServer() => Desktop.OwnServer.Start();
}
