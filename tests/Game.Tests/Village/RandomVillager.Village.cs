/*
 * Plays the village by weighted chance: Operate draws a marked method, which picks its object with
 * the seeded chance, acts on it through gestures or direct calls to the map, and returns a short
 * text under which Play counts the outcome. Objects come from the game's static tables, so a
 * picked one may be gone once frames have passed. Whatever is put into the village by hand must
 * reach the server too, because SeeVillage notes the state before and after a restart, and Restart
 * reports each difference as a fault.
 */
using System.Diagnostics;
using System.Numerics;
using System.Reflection;
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.GameTests;

// What he does in the village, and what he owns there.
sealed partial class RandomVillager
{
    /// <summary>
    /// Lazy: every pass over it reads the map anew, so the callers copy the result before they let
    /// a frame pass.
    /// </summary>
    static IEnumerable<MapObject> Reachable() => MapMgr.EntityDict.Values.SelectMany(ofOneId => ofOneId.Values).Where(entity => entity.CanOperation);

    /// <summary>
    /// Gathers pieces of one kind around a first one and drops a last one on top of it. These two
    /// are not among those carried beside it, hence size - 2: three pieces for a merge of five, one
    /// for a merge of three.
    /// </summary>
    [Operation(60)]
    string Merge()
    {
        var groups = Reachable().Where(entity => entity is { CanDrag: true, CanMerge: true, Data.IsMSSyntheticStone: false })
            .GroupBy(entity => entity.Data.Id).Where(group => group.Count() >= 3).ToList();
        if (groups.Count == 0) return "nothing to merge";
        List<MapObject> group = [.. groups[chance.Next(groups.Count)]];
        int size = group.Count >= 5 && chance.Next(2) == 0 ? 5 : 3;
        MapObject first = group[chance.Next(group.Count)];
        group.Remove(first);
        // The sort is done once, before the first drag, so later moves do not change who comes.
        // Each drag lets frames pass in which a piece may lose its Data, so both ends are checked
        // again every time.
        foreach (MapObject next in group.OrderBy(other => Distance(other, first)).Take(size - 2))
        {
            // Beside the first, whoever stands there.
            Point[] around = [.. first.StaticPos.Surrounded4List];
            if (next.Data is not null && first.Data is not null && Distance(next, first) > 1) Drag(next, around[chance.Next(around.Length)]);
        }

        // Pieces already beside the first are passed over. If none stands farther off, or the
        // first itself is gone, nothing is left to drop.
        if (first.Data is null || group.Find(other => other.Data is not null && Distance(other, first) > 1) is not { } last) return "merge gone";
        Drag(last, first.StaticPos);
        return size == 5 ? "merge 5" : "merge 3";
    }

    [Operation(24)]
    string Move()
    {
        if (Pick(Reachable().Where(entity => entity.CanDrag)) is not { } moved) return "nothing to move";
        MapGrid[,] cells = MapMgr.MapGrids;
        // Any cell of the map may come up, whatever stands on it, so the text tells of the attempt
        // and not of its success.
        Drag(moved, cells[chance.Next(cells.GetLength(0)), chance.Next(cells.GetLength(1))].Data.Point);
        return "move";
    }

    [Operation(48)]
    string TapAny() => Tap("tap", Reachable());

    [Operation(32)]
    string Harvest() => Tap("harvest", MapMgr.msCollectEntityList.Where(place => place.CanOperation));

    [Operation(8)]
    string OpenBall() => Tap("open ball", MapMgr.SkyObjectDict.Values.SelectMany(ofOneId => ofOneId.Values).Where(ball => ball.Data.IsTrophyBall));

    /// <summary>
    /// Shared by the three tapping operations; the name becomes the text that is counted, such as
    /// "harvest, confirmed" when a bubble asked first and its button was clicked.
    /// </summary>
    string Tap(string name, IEnumerable<MapObject> candidates)
    {
        if (Pick(candidates) is not { } tapped) return $"nothing to {name}";
        // Real time, not the game's, and only around the tap itself: the choice before it and the
        // confirmation after it stay out of TapTime.
        long begun = Stopwatch.GetTimestamp();
        MapMgr.ClickInPeriodTimeLiftUp(tapped);
        tapTimes.Add((float)Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
        if (MapMgr.freeResourceConfirmCtrl is { Object.Active: true } bubble && PointerRouter.Click(bubble.openResourceBtn.Object)) return $"{name}, confirmed";
        return name;
    }

    [Operation(10)]
    string Feed()
    {
        if (Pick(Reachable().Where(entity => MapMgr.CanUpgrade(entity.Data.Id).Can)) is not { } food) return "nothing to feed";
        MapMgr.UpgradeMapObject(food);
        return "feed";
    }

    [Operation(10)]
    string Sell()
    {
        if (Pick(Reachable().Where(entity => entity.Data is { BasicTableData.canSale: true, HasStock: false })) is not { } sold) return "nothing to sell";
        Vector3 place = MapMgr.GetGridPostion_Center(sold.StaticPos);
        // Down and up at one place, with no drag between them, make a tap. The half second after
        // it gives the sell button time to appear before it is looked for.
        GestureBaseMgr.Instance.OnFingerDown(Touch(place, sold, GesturePhase.None));
        GestureBaseMgr.Instance.OnFingerUp(Touch(place, sold, GesturePhase.None));
        Pass(0.5f);
        if (Scenes.Find("sellButton") is not { } button || !PointerRouter.Click(button)) return "nobody buys";
        Pass(0.5f);
        // Not every sale asks again, so a missing okButton still counts as a sale.
        return Scenes.Find("okButton") is { } sure && PointerRouter.Click(sure) ? "sell, sure" : "sell";
    }

    [Operation(1)]
    string Buy()
    {
        if (Pick(Reachable().Where(entity => entity.Data.ObjectStatus == MapObjectStatus.Lock)) is not { } locked) return "nothing to buy";
        MapObjectGameData data = locked.Data;
        if (data.IsSpecialBall)
        {
            // The price of a ball is that of the first thing in it, paid in diamonds; a ball with
            // nothing in it therefore ends here as well.
            if (data.stockDataList is not [var content, ..] || !ComUtil.AreSuppliesSufficient(Data.Variable.Diamond,
                TableDataMgr.GetSingleMapObjectTableData(content.id)!.discountPrice)) return "too dear";
            MapMgr.Event_SpecialBallInteractionComplete(locked);
            return "buy ball";
        }

        // A chest names its own currency and amount. Without a cost it is left alone, under the
        // same text as one that he cannot pay.
        if (data.clickOutputdata?.cost is not { } cost || !ComUtil.AreSuppliesSufficient((Data.Variable)cost.id, cost.count)) return "too dear";
        MapMgr.Event_TreasureChestInteractionComplete(locked, cost.count, 0);
        return "buy chest";
    }

    [Operation(1)]
    static string Unlock()
    {
        (int id, bool can) = MergeSceneModel.CurrentForestCanUnlock();
        if (!can || !MapMgr.CanSwitch) return "land stays closed";
        MapMgr.UnlockTheForest(TableDataMgr.GetSingleMapUnlockTableData(id)!);
        return "unlock";
    }

    /// <summary>Time for recharges.</summary>
    [Operation(2)]
    string Rest()
    {
        // From 0 to 59 seconds in coarse frames of 0.2, about 295 of them at most; at 0 no frame
        // runs.
        Pass(chance.Next(60), 0.2f);
        return "rest";
    }

    /// <summary>Some of anything that can stand in a village, so that nothing stays untried.</summary>
    [Operation(1)]
    string Surprise()
    {
        // In the pattern "and" binds before "or": types 4000 to 5000 and 6000 to 7000 are left
        // out, ends included, so 5500 passes and 4500 does not.
        List<MapObjectTableData> rows = [.. TableDataMgr.GetAllMapObjectTableData()
            .Where(row => row is { detachGrid: false, canDrag: true, defensiveType: 0 } && row.objectType is < 4000 or > 5000 and < 6000 or > 7000)];
        MapObjectTableData kind = rows[chance.Next(rows.Count)];
        Network.DebugAddObjectEvent added = new();
        List<MapGrid> room = [];
        // One to five pieces of the same kind, fewer if the room runs out. Each is placed before
        // the next search, so that search meets a map with the earlier ones on it.
        for (int i = chance.Next(1, 6); i > 0 && MapMgr.GetCanBePlaceGrids(new(8, 8), kind, room); i--)
            added.ObjectList.Add(ComUtil.ConverMapObjectToObjectInfo(MapMgr.AddEntity(room[0], kind.id)!));
        if (added.ObjectList.Count == 0) return "no room for a surprise";
        // One message tells the server of all the pieces; without it they would be missing after
        // the next restart.
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.DebugAddObject, added);
        return "surprise";
    }

    /// <summary>A ball with a bit of everything: things, a supply, a creature.</summary>
    [Operation(1)]
    string Present()
    {
        Article[] all = [new(110101, 2), new((int)Data.Variable.Money, 7), new(520302, 1), new(110201, chance.Next(1, 40)), new((int)Data.Variable.Diamond, 1)];
        chance.Shuffle(all);
        if (MapMgr.AddTrophyBall(ScreenGestureTool.Instance.MapCamera.Transform.Position, [.. all.Take(chance.Next(1, 5))]) is not { } ball) return "no ball";
        // The ball is written straight into the server's world instead of being sent, so all
        // earlier messages are answered first.
        Settle();
        server.World.Change(() => server.World.Players.Find((uint)PlayerModel.AccountData.userId)!.AddBall(ComUtil.ConvertMapObjectToFloatingInfo(ball)));
        return "present";
    }

    /// <summary>
    /// Keeps him from running out of strength: at 20 or less, server and game each add the same 50.
    /// The two amounts must stay equal, as SeeVillage allows a difference of only 1.
    /// </summary>
    [Operation(2)]
    static string Gift()
    {
        if (PlayerModel.GameData.ActionPower > 20) return "strong enough";
        GameNetMgr.Send((int)Cmd.GameSerCmd.DebugUpdateMaterial,
            new Network.DebugUpdateMaterialEvent { Add = ComUtil.ConvertArticleToMaterial((int)Data.Variable.Ap, 50) }, null);
        ComUtil.ModifySupplies(Data.Variable.Ap, 50, false);
        return "gift";
    }

    /// <summary>
    /// Copies the candidates so that their filters run once, and draws no random number when there
    /// are none.
    /// </summary>
    MapObject? Pick(IEnumerable<MapObject> candidates)
    {
        List<MapObject> all = [.. candidates];
        return all.Count > 0 ? all[chance.Next(all.Count)] : null;
    }

    /// <summary>
    /// Steps along the grid: 1 means a shared edge, while a diagonal neighbour is at 2 and so
    /// counts as apart in Merge.
    /// </summary>
    static int Distance(MapObject a, MapObject b) => Math.Abs(a.StaticPos.x - b.StaticPos.x) + Math.Abs(a.StaticPos.y - b.StaticPos.y);

    /// <summary>
    /// Plays a whole drag, then lets ten frames of 0.04 seconds pass for the game to deal with the
    /// drop. Something that cannot be operated by now is left alone, and no time passes.
    /// </summary>
    void Drag(MapObject held, Point to)
    {
        if (!held.CanOperation) return;
        GestureBaseMgr finger = GestureBaseMgr.Instance;
        Vector3 from = MapMgr.GetGridPostion_Center(held.StaticPos), end = MapMgr.GetGridPostion_Center(to);
        finger.OnFingerDown(Touch(from, held, GesturePhase.None));
        // A finger near the edge of the screen or beyond it would scroll the map, and with it the cell that it is over.
        LookAt(from);
        finger.OnFingerDrag(Touch(from, held, GesturePhase.Started));
        // The camera must move before the next touch is made, because Touch works out the screen
        // position from where the camera stands at that moment.
        LookAt(end);
        finger.OnFingerDrag(Touch(end, null, GesturePhase.Updated));
        finger.OnFingerDrag(Touch(end, null, GesturePhase.Ended));
        finger.OnFingerUp(Touch(end, null, GesturePhase.None));
        Pass(0.4f);
    }

    /// <summary>
    /// Keeps the camera's own Z, so that it only slides over the map.
    /// </summary>
    static void LookAt(Vector3 place)
    {
        Transform camera = ScreenGestureTool.Instance.MapCamera.Transform;
        camera.Position = place with { Z = camera.Position.Z };
    }

    static GestureEvent Touch(Vector3 place, MapObject? below, GesturePhase phase)
    {
        Vector3 screen = ScreenGestureTool.Instance.MapCamera.WorldToScreen(place);
        return new() { Position = new(screen.X, screen.Y), Selection = below?.Object, Phase = phase };
    }

    /// <summary>
    /// Notes the village under names that stay the same across a restart: cells by their place,
    /// balls and monsters by their ids. A name found on one side only is compared with an empty
    /// Value.
    /// </summary>
    [Sight]
    static void SeeVillage(Dictionary<string, Value> seen)
    {
        foreach (MapObject entity in MapMgr.EntityDict.Values.SelectMany(ofOneId => ofOneId.Values).Where(entity => entity.IsPurified))
        {
            string cell = $"cell {entity.StaticPos}";
            MapObjectGameData data = entity.Data;
            seen[cell] = new($"{data.Id}#{data.OnlyID} {data.ObjectStatus}");
            Stock(cell, data);
            // While taps are left their number counts, afterwards the end of the cooldown. Ends
            // turns anything due within 60 seconds into "soon", which matches every state.
            if (data.CanClick) seen[$"{cell} taps"] = data.ClickOutputCurrentMount > 0 ? data.ClickOutputCurrentMount : Ends(data.ClickOutputCooldownTimeStamp);
            if (data.CanCollect) seen[$"{cell} harvests"] = data.collectCurrentMount != 0 ? data.collectCurrentMount : Ends(data.CollectTimeForm.overTimeStamp);
            if (data.upgradeData is not null) seen[$"{cell} fed"] = (int)data.MapObjectExp;
            if (data.CanSurvivalTime) seen[$"{cell} life"] = Ends(data.SurvivalTimeStamp);
            if (data.IsHaveTimeEventBranchMiracle) seen[$"{cell} output"] = Ends(data.BranchMiracleOutPutTimer.overTimeStamp);
        }

        foreach (MapGrid grid in MapMgr.MapGrids) seen[$"land {grid.Data.Point}"] = new(grid.Data.state.ToString());
        foreach (MapObject ball in MapMgr.SkyObjectDict.GetValueOrDefault(MapObjectGameData.ObjectId_TrophyBall)?.Values.ToList() ?? [])
            Stock($"ball {ball.Data.OnlyID}", ball.Data);
        // The 1 only says that the creature exists.
        foreach ((int id, Dictionary<int, MapObjectGameData> ofOneId) in MergeSceneModel.MonsterDataDic)
            foreach (int onlyId in ofOneId.Keys) seen[$"monster {id}#{onlyId}"] = 1;
        // Reflection takes in every whole number of the player, so a new property is compared
        // without a change here. The two left out would not match exactly; strength follows below
        // with a slack of 1, so 40 is like 41 but not 42.
        foreach (PropertyInfo number in typeof(PlayerGameData).GetProperties())
            if (number.PropertyType == typeof(int) && number.Name is not (nameof(PlayerGameData.CumulativeOnlineTime) or nameof(PlayerGameData.ActionPower)))
                seen[number.Name] = (int)number.GetValue(PlayerModel.GameData)!;
        seen[nameof(PlayerGameData.ActionPower)] = new("", PlayerModel.GameData.ActionPower, 1);
        foreach ((int cycle, int next) in FixedRandomOutput.FixedOutputIndex) seen[$"fixed cycle {cycle}"] = next;
        seen["forest"] = MergeSceneModel.ForestProgress;

        void Stock(string holder, MapObjectGameData data)
        {
            // Summed by id, so two stacks of 2 and 3 are noted as 5, however they are split or
            // ordered.
            foreach (var kind in data.stockDataList.GroupBy(article => article.id)) seen[$"{holder} holds {kind.Key}"] = kind.Sum(article => article.count);
        }
    }
}
