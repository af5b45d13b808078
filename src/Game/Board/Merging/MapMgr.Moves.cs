/*
 * Keeps what the steps of a move share: the objects that make room, those that only lean away, and
 * the two messages for the server. The state is static, so there is one set for the whole game and
 * two moves at once would mix their entries. Whatever is put there stays until it is removed, and
 * ResetMoves empties all of it together.
 */
namespace Ravok.Game;

// An object takes its new place; whoever stands there steps aside.
public sealed partial class MapMgr
{
    /// <summary>Objects that must step aside, and those that only lean away.</summary>
    public static readonly List<MapObject> moveMapObjects = [], dragOffsetList = [];

    /// <summary>
    /// Null means that no message is held, which is also the state after ResetMoves; check before
    /// filling either one.
    /// </summary>
    public static Network.MoveObjectEvent? moveSendData;
    public static Network.MoveDefensiveItemEvent? moveFightItemEvent;

    /// <summary>
    /// Lists are emptied in place because the fields are readonly, while the messages are dropped
    /// whole, so nothing collected for an earlier move can slip into a later one.
    /// </summary>
    static void ResetMoves()
    {
        moveMapObjects.Clear();
        dragOffsetList.Clear();
        moveSendData = null;
        moveFightItemEvent = null;
    }

    /// <summary>The selected object goes to the tapped cell.</summary>
    public static void MoveEnd(MapObject mapObject, MapGrid targetGrid) { }

    public static bool WhetherItCanBeMoved(MapGrid lastEffectiveArea, MapObject tagertObject, Point currentPostion) => false;

    public static bool JudgingCanSuccessMove(MapObject tagertObject, MapGrid lastEffectiveArea, MapGrid targetGrid) => false;

    public static void SetMapObjectEntityEnterGrid(MapObject targetObject, MapGrid lastEffectiveArea, List<MapObject> checkList) { }

    public static bool FindEmptyPointMove(MapGrid targetGrid, MapObject tagertObject, Point currentPostion) => false;

    /// <summary>
    /// Hands back the same instance it was given, not a copy.
    /// </summary>
    public static MapObject MoveEntityToPoint(Point point, MapObject mapObject) => mapObject;

    public static void MoveOverCheckMerge(MapObject mapobject, Vector3 startPostion) { }

    public static void MoveOverCallBack(MapObject mapobject) { }

    public static void DragTagertLeftOffset(MapObject tagertObject, MapGrid mapGrid) { }

    public static void DragTagertLeftOffsetToNormol() { }

    public static void DragEndChangePosition() { }

    public static void CancelMoveAnimation() { }

    public static void CheckMapObjectBeSqueezedOut(MapObject movedObj) { }

    public static void OnClickMoveRefreshALL(MapObject clickMapObject) { }

    // The message that tells the server.

    public static void Server_MoveReadyObjectData() { }

    public static void Server_MoveAddObjectData(Point beforePoint, Point afterPoint, int id) { }

    public static void Server_RequestMoveObject() { }
}
