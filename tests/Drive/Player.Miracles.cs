using System.Text.Json.Nodes;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.Drive;

sealed partial class Player
{
    /// <summary>Makes room for a scene: takes away what stands on the open cells of a rectangle, all but nest and trading post.</summary>
    [Command("clear-cells")]
    static void ClearCells(int x, int y, int x2, int y2)
    {
        const int Nest = MapObjectGameData.ObjectType_BiologicalNest, TradingPost = 6003;
        Network.DebugDeleteObjectEvent report = new();
        foreach (MapGrid cell in MapMgr.MapGrids)
        {
            Point at = cell.Data.Point;
            if (at.x < x || at.x > x2 || at.y < y || at.y > y2) continue;
            if (cell.Entity is not { IsPurified: true, Data.ObjectType: not (Nest or TradingPost) } thing) continue;
            report.ObjectList.Add(ComUtil.ConvertPointToCoordinateData(thing.StaticPos, thing.Data.Id));
            MapMgr.RemoveOneMapObject(thing);
        }

        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.DebugDeleteObject, report);
    }

    /// <summary>Leaves no open cell of the village free.</summary>
    [Command("crowd-board")]
    static void CrowdBoard(int id)
    {
        Network.DebugAddObjectEvent report = new();
        List<MapGrid> room = [];
        while (MapMgr.GetCanBePlaceGrids(new Point(0, 0), TableDataMgr.GetSingleMapObjectTableData(id)!, room))
        {
            report.ObjectList.Add(ComUtil.ConverMapObjectToObjectInfo(MapMgr.AddEntity(room[0], id)!));
            room.Clear();
        }

        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.DebugAddObject, report);
    }

    /// <summary>What a new miracle brings, as the window about it says; only a merge does so by itself.</summary>
    internal static void BringGifts(int id)
    {
        foreach (Article gift in TableDataMgr.GetSingleItemUpgradeTableData(id)?.miracleLevelReward ?? [])
            if (ComUtil.IsSupplies(gift.id)) Hold($"{(Data.Variable)gift.id}", ComUtil.GetSuppliesValue((Data.Variable)gift.id) + gift.count);
    }

    /// <summary>An object appears on a cell, as from the developer's console; it may hold one thing for later.</summary>
    [Command("put")]
    IEnumerable<string> Put(int id, int x, int y, int holding = 0)
    {
        MapObject thing = MapMgr.AddEntity(MapMgr.GetMapGrid(x, y)!, id) ?? throw new LineFailed($"no room at {x} {y}");
        if (holding != 0) thing.Data.AddToStock(new Article(holding, 1));
        thing.RefreshStoreIcon();
        BringGifts(id);
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.DebugAddObject,
            new Network.DebugAddObjectEvent { ObjectList = { ComUtil.ConverMapObjectToObjectInfo(thing) } });
        return Pass(0.1f);
    }

    /// <summary>
    /// Closes what first appearances and new levels have opened over the main screen, and takes strolling creatures out of the way of clicks.
    /// </summary>
    [Command("back-to-board")]
    IEnumerable<string> BackToBoard()
    {
        foreach (string moment in Pass(1)) yield return moment;
        while (UIMgr.CurrentUI is { } window and not (BaseCampUICtrl or DefensiveSceneUICtrl))
        {
            UIMgr.HideUI(window);
            foreach (string moment in Pass(0.7f)) yield return moment;
        }

        foreach (MapObject creature in MapMgr.SkyObjectDict.Values.SelectMany(ofOneId => ofOneId.Values).Where(thing => thing.Data.IsMonster))
        {
            creature.StopMove();
            creature.LogicPosition = MapMgr.GetGridPostion_Center(1, 18);
        }
    }

    /// <summary>Clicks the creature at that place in the choice for an exploration.</summary>
    [Command("choose-explorer")]
    static void ChooseExplorer(int index)
    {
        APScrollViewItem? item = UIMgr.GetUI<ExploreChooseMonsterUICtrl>(true)?.scrollView.GetItem(index);
        if (item is null || !Engine.PointerRouter.Click(item.Object)) throw new LineFailed($"the list has no creature {index}");
    }

    /// <summary>Presses the bubble with the finished orders over the miracle on that cell.</summary>
    [Command("collect-orders")]
    IEnumerable<string> CollectOrders(int x, int y)
    {
        GameDoor.ShowCell(x, y);
        foreach (string moment in Pass(0.2f)) yield return moment;
        if (MapMgr.GetEntity(new Point(x, y))?.BranchMiracleOutputIconItem is not { } bubble || !Engine.PointerRouter.Click(bubble.button.Object))
            throw new LineFailed("the miracle shows no bubble");
    }

    /// <summary>A journey of the camera, which cancels the one that is under way.</summary>
    [Command("call-camera")]
    static void CallCamera(int x, int y) => ScreenGestureTool.Instance.MoveCamera(MapMgr.GetGridPostion_Center(x, y), 0.2f);

    /// <summary>No miracle of the tables is locked; this is what one would show.</summary>
    [Command("open-locked-miracle")]
    IEnumerable<string> OpenLockedMiracle(int x, int y)
    {
        UIMgr.ShowUI<BranchMiracleDetailUICtrl>([MapMgr.GetEntity(new Point(x, y)), false]);
        return Pass(1);
    }

    /// <summary>States are letters in a row: (l)ocked, (o)pen, (w)aiting, (r)unning, (d)one.</summary>
    [Subject("miracles")]
    static JsonNode Miracles()
    {
        List<ExploreTaskGameData> trips = [.. ExploreModel.ExploreTaskDic.Values.SelectMany(family => family.TaskList)];
        List<ProductionTaskGameData> orders = [.. BranchMiracleModle.BranchMiracleDic.Values.SelectMany(family => family.productionTaskList)];
        List<MapObject> things = [.. MapMgr.EntityDict.Values.SelectMany(ofOneId => ofOneId.Values).Where(thing => thing.IsPurified)];
        return new JsonObject
        {
            ["trips"] = string.Concat(trips.Select(trip => "lordd"[(int)trip.Status])),
            ["tripEnds"] = string.Join(' ', trips.Select(trip => $"{trip.TaskId}:{trip.FinishTime}")),
            ["away"] = ExploreModel.GetCurrentExploreMonsterList().Count(creature => creature.Explore),
            ["orders"] = string.Concat(orders.Select(order => "wrd"[(int)order.Status])),
            ["orderEnds"] = string.Join(' ', orders.Where(order => order.Status != ProductionStatus.UnReceive).Select(order => order.EndTime)),
            ["bought"] = BranchMiracleModle.BranchMiracleDic.Values.Sum(family => family.ExpandQueueCount),
            ["goods"] =
                TableDataMgr.GetAllProductionTableData().Select(recipe => recipe.output.id).Distinct().Sum(id => ComUtil.GetSuppliesValue((Data.Variable)id)),
            ["hidden"] = things.Count(thing => !thing.Object.Active),
            ["held"] = string.Join(' ', things.SelectMany(thing => thing.Data.stockDataList).Select(held => held.id).Order()),
        };
    }
}
