/*
 * Takes payment for locked chests and special balls, and tests whether goods fit on the board. A
 * purchase goes in two steps through the shared unLockDataEvent: Server_UnlockCommonPayBox writes
 * it, then Server_RequestUnlockObject adds a placed object, if there is one, and queues it. The
 * steps have to stay in this order, because the second sends whatever was written last.
 * CheckArticlesCanPlace only looks for room and places nothing itself.
 */
using static Data.Variable;

namespace Ravok.Game;

// Boxes that must be bought before they open.
public sealed partial class MapMgr
{
    const int SpecialBallBought = 10602, ChestBought = 10503, FirstChestBought = 10504, ChestBuyerLevel = 10505, BeginnerLevel = 9;
    const string ChestsBought = "Buy701TreasureChestCount";

    /// <summary>The purchase that is being written for the server.</summary>
    public static Network.UnlockCommonPayBoxEvent? unLockDataEvent;

    static void ResetChests()
    {
        trophyBallItemList.Clear();
        unLockDataEvent = null;
    }

    /// <summary>The ball makes way for what is in it.</summary>
    public static void Event_SpecialBallInteractionComplete(MapObject mapObject)
    {
        buyResourceInGameCtrl = null;
        // Only the first entry of the stock counts. With an empty stock or an unknown id nothing
        // is paid and the ball stays.
        if (mapObject.Data.stockDataList is not [var content, ..] || TableDataMgr.GetSingleMapObjectTableData(content.id) is not { } row) return;
        // Asked before anything is charged or removed, so a full board costs the player nothing.
        if (!CheckArticlesCanPlace(new Article(content.id, 1)))
        {
            Toast.Say(TextNoRoom);
            return;
        }

        Point cell = mapObject.StaticPos;
        // Written while the ball still stands, since the message takes its cell and id. The ball
        // then goes before its content is placed, which frees its cell.
        Server_UnlockCommonPayBox(mapObject, (int)Diamond, row.discountPrice, 0);
        RemoveOneMapObject(mapObject);
        // Something large may find room only beside the ball's cell.
        MapObject bought = AddEntity(FindRoom(cell, row)?[0].Data.Point ?? cell, content.id)!;
        ComUtil.ModifySupplies(Diamond, -row.discountPrice, false);
        Server_RequestUnlockObject((int)Cmd.GameSerCmd.UnlockSpecialBox, "限时付费物品解锁", bought);
        VFXMgr.PlayAppearLighting(bought);
        GameAnalysisMgr.GameAnalysisMethod(SpecialBallBought);
    }

    public static void Event_TreasureChestInteractionComplete(MapObject mapObject, int costCount, int diamondCount)
    {
        buyResourceInGameCtrl = null;
        MapObjectGameData data = mapObject.Data;
        // A second tap while the window closes pays nothing.
        if (data.ObjectStatus != MapObjectStatus.Lock) return;
        var currency = (Data.Variable)(data.clickOutputdata?.cost?.id ?? 0);
        // Both parts of the price go into one message: with 80 and 5, the player pays 80 of the
        // chest's currency and 5 diamonds.
        Server_UnlockCommonPayBox(mapObject, (int)currency, costCount, diamondCount);
        if (costCount > 0) ComUtil.ModifySupplies(currency, -costCount, false);
        if (diamondCount > 0) ComUtil.ModifySupplies(Diamond, -diamondCount, false);
        // No object is sent along, as nothing new is put on the board here.
        Server_RequestUnlockObject((int)Cmd.GameSerCmd.UnlockPayBox, "解锁宝箱", null);
        if (data.IsSpecialBall)
        {
            UnlockSpecialOver(mapObject);
        }
        else
        {
            // Leaving the locked state is what makes the check at the top turn a second call away.
            data.ObjectStatus = MapObjectStatus.Normal;
            mapObject.EnableMapObject();
        }

        int level = PlayerModel.GameData.Level;
        GameAnalysisMgr.GameAnalysisMethod(ChestBought, data.Id);
        GameAnalysisMgr.GameAnalysisMethod(ChestBuyerLevel, level);
        // Read before the flag is set below. Level 9 still counts as a beginner, level 10 does
        // not; a first purchase at level 10 sets the flag but is not reported as a first one.
        if (LocalDBMgr.GetInt(ChestsBought, 0) == 0 && level <= BeginnerLevel) GameAnalysisMgr.GameAnalysisMethod(FirstChestBought, data.Id);
        LocalDBMgr.SetInt(ChestsBought, 1);
    }

    /// <inheritdoc cref="CheckArticlesCanPlace(List{Article})"/>
    public static bool CheckArticlesCanPlace(Article article) => CheckArticlesCanPlace([article]);

    /// <summary>Whether all of it finds room at once.</summary>
    public static bool CheckArticlesCanPlace(List<Article> articles)
    {
        Point middle = GetPoint(ScreenGestureTool.Instance.MapCamera.Transform.Position);
        // Cells promised to earlier goods. FindRoom is given them, so that two objects are not
        // both counted into the same free cell.
        List<MapGrid> taken = [];
        foreach (Article article in articles)
        {
            // Supplies take no cell, so they fit even on a full board.
            if (ComUtil.IsSupplies(article.id)) continue;
            if (!TableDataMgr.TryGetSingleMapObjectTableData(article.id, out MapObjectTableData? row))
            {
                // An unknown id is logged and passed over; it does not make the answer false.
                Debug.LogError($"检测放置物体时出现了既不是物资又不是MapObject的物品：{article.id}");
                continue;
            }

            if (row.detachGrid) continue;
            for (int i = 0; i < article.count; i++)
            {
                if (FindRoom(middle, row, taken) is not { } room) return false;
                taken.AddRange(room);
            }
        }

        return true;
    }

    public static void Server_UnlockCommonPayBox(MapObject mapObject, int costVariavle, int costCount, int costDiamond)
    {
        // Nothing is written when nothing may be sent. Server_RequestUnlockObject asks the same
        // question before it uses the event.
        if (!ComUtil.CanSendToServer) return;
        unLockDataEvent = new()
        {
            Coordinate = ComUtil.ConvertPointToCoordinateData(mapObject.StaticPos, mapObject.Data.Id),
            Spend = ComUtil.ConvertArticleToMaterial(costVariavle, costCount),
            DiamondReplaceCount = (uint)costDiamond,
        };
    }

    public static void Server_RequestUnlockObject(int cmd, string tag, MapObject? addObjext)
    {
        if (!ComUtil.CanSendToServer || unLockDataEvent is not { } purchase) return;
        if (addObjext is not null) purchase.AddObject = ComUtil.ConverMapObjectToObjectInfo(addObjext);
        GameNetMgr.CacheSend(cmd, purchase, tag: tag);
    }
}
