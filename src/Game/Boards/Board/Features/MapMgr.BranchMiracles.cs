/*
 * Hands out what branch miracles yield: a timed output, and orders the player has placed. The
 * timed path checks stock and time, puts the goods on the board, keeps the rest as stock, tells
 * the server and then refreshes the miracle's look. The order path asks BranchMiracleModle which
 * finished orders find room and takes just those. When a timer ends, its handler looks the miracle
 * up in branchMiracleEntityList, so a miracle has to be in that list to be announced.
 */
namespace Ravok.Game;

// Branch miracles give something from time to time, or what the player has ordered there.
public sealed partial class MapMgr
{
    /// <summary>A branch miracle has something to give, or has given it.</summary>
    public static Action<MapObject>? Event_BranchMiracleOutPutTimerOver, Event_ReceiveBranchMiracleOutPut;

    public static readonly List<MapObject> branchMiracleEntityList = [];

    static void ResetBranchMiracles()
    {
        // Setting null drops all listeners, so they have to subscribe again after a reset.
        Event_BranchMiracleOutPutTimerOver = Event_ReceiveBranchMiracleOutPut = null;
        branchMiracleEntityList.Clear();
    }

    public static void ClickBranchMiracle(MapObject miracle)
    {
        // A locked miracle opens the detail window with false, an unlocked one with a timed event
        // opens the same window with true. Only an unlocked one without a timed event opens the
        // order window.
        if (miracle.Data.IsLockedFunction) UIMgr.ShowUI<BranchMiracleDetailUICtrl>([miracle, false]);
        else if (!miracle.Data.IsHaveTimeEventBranchMiracle) UIMgr.ShowUI<BranchMiracleUICtrl>(miracle);
        else UIMgr.ShowUI<BranchMiracleDetailUICtrl>([miracle, true]);
    }

    /// <summary>Takes the timed output; what finds no room stays with the miracle.</summary>
    public static void ReceiveBranchMiracleReward(MapObject miracle)
    {
        MapObjectGameData data = miracle.Data;
        // Leftovers of an earlier claim block the next one until they are gone.
        if (data.HasStock)
        {
            Log.Error("有库存没有释放");
            return;
        }

        if (!data.IsCanReveiveBranchMiracleReward())
        {
            Debug.Log($"时间未到,不能领取，剩余时间:{data.GetBranchMiracleOutPutRemainTime()}");
            return;
        }

        if (data.BranchMiracleOutPutTableData?.objectOutput is not { } output) return;
        OutputReturnData placed = OutputSceneObjectList([new Article(output.id, output.count)], ScreenGestureTool.Instance.MapCamera.Transform.Position, true);
        // If 5 objects are due and 3 find room, the other 2 are in notPutInList and go into the
        // stock. The server gets both lists, so that its count agrees with the board.
        data.AddToStock(placed.notPutInList);
        if (placed.notPutInList.Count > 0) miracle.RefreshStoreIcon();
        Server_RequestReceiveMiracleChargingReward(miracle.StaticPos, placed.buildMapObject, placed.notPutInList);
        // The data takes the claim before the animation, the tip and the listeners are called, so
        // that they meet the new state.
        data.ReveiveBranchMiracleOutPutReward();
        RefreshBranchMiracheIdleAnime(miracle);
        RefreshBranchMiracleReceiveTip(miracle);
        Event_ReceiveBranchMiracleOutPut?.Invoke(miracle);
        FlyToCells(placed.buildGridEntityList, GetGridPostion_Center(miracle.StaticPos));
    }

    public static void Server_RequestReceiveMiracleChargingReward(Point point, List<MapObject> addList, List<Article> stockList)
    {
        Network.ReceiveMiracleChargingRewardEvent claim =
            new() { Coordinate = ComUtil.ConvertPointToCoordinate(point), ReceiveTime = TimerMgr.TimestampMillisecond };
        foreach (MapObject placed in addList) claim.AddObject.Add(ComUtil.ConverMapObjectToObjectInfo(placed));
        // Adds up entries of the same id: 7 × 2 and 7 × 3 become 5 under key 7. A plain assignment
        // would keep only the last.
        foreach (Article kept in stockList) claim.Stock[(uint)kept.id] = claim.Stock.GetValueOrDefault((uint)kept.id) + (uint)kept.count;
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.ReceiveMiracleChargingReward, claim, tag: "支线奇迹产出");
    }

    /// <summary>Takes the finished orders that find room.</summary>
    public static void ClickBranchMiracleOutputIconItem(MapObject miracle)
    {
        if (!BranchMiracleModle.BranchMiracleDic.TryGetValue(miracle.Data.ObjectType, out BranchMiracleGameData? family)
            || family.TableData?.output is not { } output) return;
        (Dictionary<int, ProductionTaskGameData> tasks, List<MapObject> placed) = BranchMiracleModle.GetCouldReceiveOutput(family, miracle.Transform.Position);
        bool isCurrency = ComUtil.IsSupplies(output.id);
        // No task here means that nothing can be taken now. A currency then opens the window about
        // the full bag, anything else only gets a toast.
        if (tasks.Count == 0)
        {
            if (isCurrency) UIMgr.ShowUI<BagNotEnoughUICtrl>();
            else Toast.Say(TextNoRoom);
            return;
        }

        BranchMiracleModle.ReceiveProductionOutput(miracle, tasks, placed);
        if (!isCurrency)
        {
            FlyToCells(placed, GetGridPostion_Center(miracle.StaticPos));
            return;
        }

        // Each task brings its own output, and tasks without one drop out. Merging by id makes one
        // flight of 30 out of three orders of 10 in the same currency.
        List<Article> gained = [.. tasks.Values.Select(task => task.TableData?.output).OfType<Article>()];
        foreach (Article sum in MergeSameID(gained)) AnimMgr.PlayMapToUISuppliesFlyAnim(sum, TopOf(miracle), true);
    }

    public static void Event_BranchMiracleOutPutTimerOverHandler(MapObjectGameData gameData, int param)
    {
        // Ignores a param other than 0, and data whose miracle is not in the list.
        if (param != 0 || branchMiracleEntityList.Find(miracle => miracle.Data == gameData) is not { } ready) return;
        RefreshBranchMiracheIdleAnime(ready);
        RefreshBranchMiracleReceiveTip(ready);
        Event_BranchMiracleOutPutTimerOver?.Invoke(ready);
    }

    public static void RefreshBranchMiracheIdleAnime(MapObject miracle)
    {
        // The check lets callers pass in any map object; others than branch miracles are left as
        // they are.
        if (miracle.Data.IsBranchMiracle) miracle.RefreshBranchMiracheIdleAnime();
    }

    public static void RefreshBranchMiracleReceiveTip(MapObject miracle)
    {
        if (miracle.Data.IsBranchMiracle) PoolMgr_ObjectTip.RefreshBranchMiracheObjectTip(miracle);
    }

    /// <summary>
    /// Keeps the event listeners, unlike ResetBranchMiracles.
    /// </summary>
    public static void ClearBranchMiracleEntity() => branchMiracleEntityList.Clear();
}
