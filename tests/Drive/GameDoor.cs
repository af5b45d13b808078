using System.Numerics;
using System.Text.Json.Nodes;

namespace Ravok.Drive;

/// <summary>What the scripted player knows of this game beyond its windows: the player's numbers, the board's cells, the servers.</summary>
static class GameDoor
{
    public static JsonNode Player() => throw new LineFailed("no player has logged in");

    public static JsonNode Cell(int x, int y) => throw new LineFailed("no board is open");

    /// <summary>Moves the camera until the cell is in view and tells where it is on the screen.</summary>
    public static Vector2 ShowCell(int x, int y) => throw new LineFailed("no board is open");

    public static Vector2 PointOfCell(int x, int y) => throw new LineFailed("no board is open");

    public static void CutConnection() => throw new LineFailed("there is no connection");

    public static void StopServer() => Desktop.OwnServer.Stop();

    public static void StartServer() => Desktop.OwnServer.Start();
}
