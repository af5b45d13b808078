/*
 * Collects the cell changes of one operation and sends them together. Server_MoveReadyObjectData
 * starts an empty message, Server_MoveAddObjectData appends a before and after pair for each
 * object, and Server_RequestMoveObject sends the result. The calls must come in that order,
 * because adding writes into a message that only the first call creates.
 */
namespace Ravok.Game;

// One message for each operation of the player, with every object that changed its cell, the moved one first. Visits and battles tell nobody.
public sealed partial class MapMgr
{
    const int BaseRearranged = 12121;

    public static Network.MoveObjectEvent? moveSendData;
    public static Network.MoveDefensiveItemEvent? moveFightItemEvent;

    public static void Server_MoveReadyObjectData()
    {
        if (ComUtil.CanSendToServer) moveSendData = new();
        if (ComUtil.CanSendToServerForDefensive) moveFightItemEvent = new();
    }

    public static void Server_MoveAddObjectData(Point beforePoint, Point afterPoint, int id)
    {
        Data.CoordinateData before = ComUtil.ConvertPointToCoordinateData(beforePoint, id), after = ComUtil.ConvertPointToCoordinateData(afterPoint, id);
        // A pair goes into one message only: the defensive one gets it just when the first
        // condition is false.
        if (ComUtil.CanSendToServer) moveSendData!.MoveList.Add(new Network.MoveObject { Before = before, After = after });
        else if (ComUtil.CanSendToServerForDefensive) moveFightItemEvent!.MoveCoordinates.Add([before, after]);
    }

    public static void Server_RequestMoveObject()
    {
        if (ComUtil.CanSendToServerForBaseCamp) GameNetMgr.CacheSend((int)Cmd.GameSerCmd.MoveObject, moveSendData, tag: "移动合成场景物体");
        if (!ComUtil.CanSendToServerForDefensive) return;
        GameAnalysisMgr.GameAnalysisMethod(BaseRearranged, PlayerModel.GameData.Level);
        GameNetMgr.Send((int)Cmd.DefensiveCmd.MoveDefensiveItem, moveFightItemEvent, null, canRepeated: true);
    }
}
