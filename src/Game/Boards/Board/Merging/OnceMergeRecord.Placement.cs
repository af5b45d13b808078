namespace Ravok.Game;

// Who goes, who stays, and where the new ones stand. Nothing that the player had, and nothing that the merge gives, may be lost on a full board.
public sealed partial class OnceMergeRecord
{
    /// <summary>What found no room, and what the merged objects held: the result keeps it until the player takes it out.</summary>
    readonly List<Article> heldBack = [];

    MapObject? Keeper => newbornList.Find(output => output.Data is { IsDetached: false, IsSpecialBall: false, IsBlindBox: false });

    /// <summary>The dropped object stays first, then the furthest ones of the group.</summary>
    void Keep(int count)
    {
        for (int i = 0; i < count; i++)
        {
            int at = i == 0 ? 0 : willMergeList.Count - 1;
            mergeCrowdOutList.Add(willMergeList[at]);
            willMergeList.RemoveAt(at);
        }

        foreach (MapObject member in mergeCrowdOutList) TakeOut(member);
    }

    void Consume()
    {
        foreach (MapObject member in willMergeList)
        {
            usesStone |= member.Data.IsMSSyntheticStone;
            if (member.Data.ObjectStatus != MapObjectStatus.Lock) heldBack.AddRange(member.Data.stockDataList);
            Remove(member);
        }

        willMergeList.Clear();
    }

    /// <summary>Strangers below an ordinary merge keep their cells. A large result needs those, and a secondary merge always moves them.</summary>
    void StepAside(bool isSecondary)
    {
        foreach (MapObject stranger in willCrowdOutList)
        {
            if (!isSecondary && !existMergeMiracle)
            {
                Hide(stranger, stranger.StaticMapGridList[0]);
                continue;
            }

            TakeOut(stranger);
            mergeCrowdOutList.Add(stranger);
        }
    }

    void Place(List<Article> rolled, int results)
    {
        List<int> outputs = [.. rolled.SelectMany(article => Enumerable.Repeat(article.id, article.count))];
        // Where the result needs more room than its parts gave, what was there before comes next, and extras last.
        int first = existMergeMiracle ? results : 0;
        foreach (int id in outputs.Take(first)) Create(id);
        foreach (MapObject displaced in mergeCrowdOutList.ToArray()) PutBack(displaced);
        foreach (int id in outputs.Skip(first)) Create(id);
        HoldBack();
    }

    void Create(int id)
    {
        MapObjectTableData? row = TableDataMgr.GetSingleMapObjectTableData(id);
        MapObject? output;
        if (row is null) Log.Error($"A merge of {mergeId} gives {id}, which is no object.");
        if (row is null) return;
        if (row.detachGrid) output = MapMgr.AddOneMapObject_Floating(id, TargetPosition);
        else output = MapMgr.FindRoom(NoviceGuideMgr.PlaceOfResult ?? targetGrid.Data.Point, row) is [var anchor, ..] ? MapMgr.AddEntity(anchor, id) : null;
        if (output is null)
        {
            // An offer without room lapses: waiting, it would keep only its id and come out empty.
            if (id != MapObjectGameData.ObjectId_SpecialBall) heldBack.Add(new Article(id, 1));
            return;
        }

        AdditionalProcessingForMergeOutPuts(output);
        newbornList.Add(output);
        Hide(output, row.detachGrid ? targetGrid : output.StaticMapGridList[0]);
    }

    void PutBack(MapObject displaced)
    {
        Point before = displaced.StaticPos;
        Vector3 place = displaced.Transform.Position;
        if (MapMgr.FindRoom(targetGrid.Data.Point, displaced.Data.BasicTableData!) is [var anchor, ..]) MapMgr.PutInEntity(anchor.Data.Point, displaced);
        else if (displaced.StaticMapGridList.TrueForAll(grid => grid.Entity is null)) MapMgr.PutInEntity(before, displaced);
        else
        {
            mergeCrowdOutList.Remove(displaced);
            heldBack.Add(new Article(displaced.Data.Id, 1));
            heldBack.AddRange(displaced.Data.stockDataList);
            Remove(displaced);
            return;
        }

        mergeSendData?.MoveList.Add(new Network.MoveObject
        {
            Before = ComUtil.ConvertPointToCoordinateData(before, displaced.Data.Id),
            After = ComUtil.ConvertPointToCoordinateData(displaced.StaticPos, displaced.Data.Id),
        });
        MapMgr.GetMoveMergeCrowdDicData(before, displaced.StaticPos, displaced.Data.Id);
        if (willCrowdOutList.Count > 0 && !existMergeMiracle)
        {
            // It is in nobody's way: it can be seen on its whole way.
            displaced.Transform.Position = place;
            Await(displaced, displaced.StaticMapGridList[0]);
        }
        else
        {
            Hide(displaced, displaced.StaticMapGridList[0]);
        }
    }

    void HoldBack()
    {
        // A creature keeps nothing: then one of the things takes a freed cell and keeps the others.
        foreach (Article held in heldBack.FindAll(held => !ComUtil.IsSupplies(held.id)))
        {
            if (Keeper is not null) break;
            heldBack.Remove(held);
            if (held.count > 1) heldBack.Add(new Article(held.id, held.count - 1));
            Create(held.id);
        }

        if (heldBack.Count == 0) return;
        if (Keeper is { } keeper)
        {
            keeper.Data.AddToStock(MapMgr.MergeSameID(heldBack));
            keeper.RefreshStoreIcon();
        }
        else
        {
            Log.Error("合成不应该产生战利品求");
            MapMgr.AddTrophyBall(TargetPosition, MapMgr.MergeSameID(heldBack));
        }
    }

    /// <summary>Off its cells, though still an object of the board.</summary>
    static void TakeOut(MapObject mapObject)
    {
        if (mapObject.CurrentStatus != StatusName.Merge) MapMgr.SwitchStatus(mapObject, StatusName.Merge);
        MapMgr.TakeOutEntity(mapObject);
    }

    void Remove(MapObject mapObject)
    {
        mergeSendData?.RemoveList.Add(ComUtil.ConvertPointToCoordinateData(mapObject.StaticPos, mapObject.Data.Id));
        MapMgr.SwitchStatus(mapObject, StatusName.Idle);
        MapMgr.RemoveEntity(mapObject);
    }

    /// <summary>A special ball holds one object to buy.</summary>
    void AdditionalProcessingForMergeOutPuts(MapObject output)
    {
        if (!output.Data.IsSpecialBall) return;
        output.Data.AddToStock(new Article(TableDataMgr.GetSingleMergeEventTableData(mergeId)!.discountItem, 1));
        output.InitSpecialBall();
    }

    /// <summary>It comes out of the middle once the group is together.</summary>
    void Hide(MapObject mapObject, MapGrid cell)
    {
        mapObject.Transform.Position = TargetPosition with { Z = mapObject.Transform.Position.Z };
        mapObject.Object.Active = false;
        Await(mapObject, cell);
    }

    void Await(MapObject mapObject, MapGrid cell)
    {
        if (mapObject.CurrentStatus != StatusName.Merge) MapMgr.SwitchStatus(mapObject, StatusName.Merge);
        animationOutputDic[mapObject] = cell;
    }
}
