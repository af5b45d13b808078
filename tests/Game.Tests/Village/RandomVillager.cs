using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using Ravok.Engine;
using Ravok.Game;
using Ravok.HomeServer;
using Ravok.Rules;

namespace Ravok.GameTests;

/// <summary>
/// Somebody who plays the village at random, with the whole game and its home server, and pulls the plug now and then. Whatever he then
/// finds changed is a fault: the server learned something else than what happened.
/// </summary>
sealed class RandomVillager : IDisposable
{
    const int Patience = 60, LineLength = 300;
    const string Soon = "soon";

    readonly string folder = Directory.CreateTempSubdirectory("ravok-village-").FullName;
    readonly Random chance;
    readonly VillageServer server;
    readonly GameTime time = new();
    readonly List<string> faults = [];
    readonly List<float> tapTimes = [];

    /// <summary>What the game last told the server.</summary>
    readonly Queue<string> reports = [];
    readonly Dictionary<string, int> done = [];
    readonly float pace;

    /// <param name="grown">Begins in a village that has been played for long.</param>
    /// <param name="pace">Seconds of game time for one operation.</param>
    public RandomVillager(int seed, bool grown, string content, float pace = 0.36f)
    {
        (chance, this.pace) = (new Random(seed), pace);
        Loop.StartHeadless(seed: seed);
        server = VillageServer.Start(new ServerOptions
        {
            DataFolder = Path.Combine(folder, "server"), ContentFolder = content, GrownAccounts = grown, Clock = time, Log = Complain,
        });
        Start();
        Until(() => LaunchMgr.CurrentProgress == LaunchProgress.RegisterAccount);
        PointerRouter.Click(Scenes.Find("privacyAgreementToggle")!);
        PointerRouter.Click(Scenes.Find("startGameButton")!);
        Until(IsHome);
    }

    /// <summary>What is wrong so far: differences after restarts, errors of the game, objects that the server did not know.</summary>
    public IReadOnlyList<string> Faults
    {
        get
        {
            lock (faults) return [.. faults];
        }
    }

    /// <summary>Milliseconds until the game had answered a tap, on the board and in its report: half of them took no longer, and 99 in 100.</summary>
    public (float Half, float Most) TapTime => tapTimes.Order().ToList() is { Count: > 0 } sorted ? (sorted[sorted.Count / 2], sorted[sorted.Count * 99 / 100]) : default;

    /// <summary>How often he did what.</summary>
    public IReadOnlyDictionary<string, int> Done => done;

    public void Play(int operations)
    {
        for (int i = 0; i < operations; i++)
        {
            string what = Operate();
            done[what] = done.GetValueOrDefault(what) + 1;
            for (float left = pace; left > 0; left -= 0.04f) Loop.Step(0.04f);
            if (i % 50 == 0) CloseWindows();
            if (i % 10 == 0) CompareSupplies(what);
        }
    }

    /// <summary>Finds a difference while it is still known what made it.</summary>
    void CompareSupplies(string what)
    {
        Until(() => LocalDBMgr.GetDataTable<InteractiveData>().Count == 0);
        Task<InteractiveData<Network.GetMaterialResponse>> asked = GameNetMgr.SendAsync<Network.GetMaterialResponse>((int)Cmd.GameSerCmd.GetMaterial, null);
        Until(() => asked.IsCompleted);
        if (asked.Result.responseData?.Material is not { } server) return;
        PlayerGameData own = PlayerModel.GameData;
        (long, int, int) there = ((long)server.Money.Count + server.Money.Overflow, (int)server.Diamond, (int)server.Exp), here = (own.Gold, own.Diamond, own.Exp);
        if (there != here) Complain($"After {what}: the server counts gold, diamonds and experience {there}, the game {here}");
    }

    /// <summary>Ends the game as a power cut does, starts it again and compares.</summary>
    public void Restart()
    {
        Dictionary<string, Value> before = Look();
        DateTime now = Clock.UtcNow;
        time.Stop();
        string data = Platform.DataFolder;
        GameNetMgr.GameNetwork.client.CloseSliently();
        Loop.StartHeadless(seed: chance.Next());
        Clock.SetFakeUtcNow(now);
        time.GoOn();
        Platform.DataFolder = data;
        Start();
        Until(IsHome);
        Dictionary<string, Value> after = Look();
        foreach (string name in before.Keys.Union(after.Keys).Order(StringComparer.Ordinal))
        {
            Value old = before.GetValueOrDefault(name), found = after.GetValueOrDefault(name);
            if (!old.IsLike(found)) Complain($"{name}: {old} became {found}");
        }
    }

    public void Dispose()
    {
        Log.Received -= Listen;
        GameNetMgr.GameNetwork?.client.CloseSliently();
        StaticState.ResetAll();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    string Operate() => chance.Next(100) switch
    {
        < 30 => Merge(),
        < 42 => Move(),
        < 66 => Tap("tap", Reachable()),
        < 82 => Tap("harvest", MapMgr.msCollectEntityList.Where(place => place.CanOperation)),
        < 86 => Tap("open ball", MapMgr.SkyObjectDict.Values.SelectMany(ofOneId => ofOneId.Values).Where(ball => ball.Data.IsTrophyBall)),
        < 91 => Feed(),
        < 96 => Sell(),
        < 97 => chance.Next(2) == 0 ? Unlock() : Buy(),
        < 98 => Rest(),
        < 99 => chance.Next(2) == 0 ? Surprise() : Present(),
        _ => Gift(),
    };

    static IEnumerable<MapObject> Reachable() => MapMgr.EntityDict.Values.SelectMany(ofOneId => ofOneId.Values).Where(entity => entity.CanOperation);

    string Merge()
    {
        var groups = Reachable().Where(entity => entity is { CanDrag: true, CanMerge: true, Data.IsMSSyntheticStone: false }).GroupBy(entity => entity.Data.Id).Where(group => group.Count() >= 3).ToList();
        if (groups.Count == 0) return "nothing to merge";
        List<MapObject> group = [.. groups[chance.Next(groups.Count)]];
        int size = group.Count >= 5 && chance.Next(2) == 0 ? 5 : 3;
        MapObject first = group[chance.Next(group.Count)];
        group.Remove(first);
        foreach (MapObject next in group.OrderBy(other => Distance(other, first)).Take(size - 2))
        {
            // Beside the first, whoever stands there.
            Point[] around = [.. first.StaticPos.Surrounded4List];
            if (next.Data is not null && first.Data is not null && Distance(next, first) > 1) Drag(next, around[chance.Next(around.Length)]);
        }

        if (first.Data is null || group.Find(other => other.Data is not null && Distance(other, first) > 1) is not { } last) return "merge gone";
        Drag(last, first.StaticPos);
        return size == 5 ? "merge 5" : "merge 3";
    }

    string Move()
    {
        if (Pick(Reachable().Where(entity => entity.CanDrag)) is not { } moved) return "nothing to move";
        MapGrid[,] cells = MapMgr.MapGrids;
        Drag(moved, cells[chance.Next(cells.GetLength(0)), chance.Next(cells.GetLength(1))].Data.Point);
        return "move";
    }

    string Tap(string name, IEnumerable<MapObject> candidates)
    {
        if (Pick(candidates) is not { } tapped) return $"nothing to {name}";
        long begun = Stopwatch.GetTimestamp();
        MapMgr.ClickInPeriodTimeLiftUp(tapped);
        tapTimes.Add((float)Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
        if (MapMgr.freeResourceConfirmCtrl is { Object.Active: true } bubble && PointerRouter.Click(bubble.openResourceBtn.Object)) return $"{name}, confirmed";
        return name;
    }

    string Feed()
    {
        if (Pick(Reachable().Where(entity => MapMgr.CanUpgrade(entity.Data.Id).Can)) is not { } food) return "nothing to feed";
        MapMgr.UpgradeMapObject(food);
        return "feed";
    }

    string Sell()
    {
        if (Pick(Reachable().Where(entity => entity.Data is { BasicTableData.canSale: true, HasStock: false })) is not { } sold) return "nothing to sell";
        Vector3 place = MapMgr.GetGridPostion_Center(sold.StaticPos);
        GestureBaseMgr.Instance.OnFingerDown(Touch(place, sold, GesturePhase.None));
        GestureBaseMgr.Instance.OnFingerUp(Touch(place, sold, GesturePhase.None));
        for (int i = 0; i < 10; i++) Loop.Step(0.05f);
        if (Scenes.Find("sellButton") is not { } button || !PointerRouter.Click(button)) return "nobody buys";
        for (int i = 0; i < 10; i++) Loop.Step(0.05f);
        return Scenes.Find("okButton") is { } sure && PointerRouter.Click(sure) ? "sell, sure" : "sell";
    }

    string Buy()
    {
        if (Pick(Reachable().Where(entity => entity.Data.ObjectStatus == MapObjectStatus.Lock)) is not { } locked) return "nothing to buy";
        MapObjectGameData data = locked.Data;
        if (data.IsSpecialBall)
        {
            if (data.stockDataList is not [var content, ..] || !ComUtil.AreSuppliesSufficient(Data.Variable.Diamond, TableDataMgr.GetSingleMapObjectTableData(content.id)!.discountPrice)) return "too dear";
            MapMgr.Event_SpecialBallInteractionComplete(locked);
            return "buy ball";
        }

        if (data.clickOutputdata?.cost is not { } cost || !ComUtil.AreSuppliesSufficient((Data.Variable)cost.id, cost.count)) return "too dear";
        MapMgr.Event_TreasureChestInteractionComplete(locked, cost.count, 0);
        return "buy chest";
    }

    static string Unlock()
    {
        (int id, bool can) = MergeSceneModel.CurrentForestCanUnlock();
        if (!can || !MapMgr.CanSwitch) return "land stays closed";
        MapMgr.UnlockTheForest(TableDataMgr.GetSingleMapUnlockTableData(id)!);
        return "unlock";
    }

    /// <summary>Time for recharges.</summary>
    string Rest()
    {
        for (int i = chance.Next(300); i > 0; i--) Loop.Step(0.2f);
        return "rest";
    }

    /// <summary>Some of anything that can stand in a village, so that nothing stays untried.</summary>
    string Surprise()
    {
        List<MapObjectTableData> rows = [.. TableDataMgr.GetAllMapObjectTableData().Where(row => row is { detachGrid: false, canDrag: true, defensiveType: 0 } && row.objectType is < 4000 or > 5000 and < 6000 or > 7000)];
        MapObjectTableData kind = rows[chance.Next(rows.Count)];
        Network.DebugAddObjectEvent added = new();
        List<MapGrid> room = [];
        for (int i = chance.Next(1, 6); i > 0 && MapMgr.GetCanBePlaceGrids(new(8, 8), kind, room); i--)
            added.ObjectList.Add(ComUtil.ConverMapObjectToObjectInfo(MapMgr.AddEntity(room[0], kind.id)!));
        if (added.ObjectList.Count == 0) return "no room for a surprise";
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.DebugAddObject, added);
        return "surprise";
    }

    /// <summary>A ball with a bit of everything: things, a supply, a creature.</summary>
    string Present()
    {
        Article[] all = [new(110101, 2), new((int)Data.Variable.Money, 7), new(520302, 1), new(110201, chance.Next(1, 40)), new((int)Data.Variable.Diamond, 1)];
        chance.Shuffle(all);
        if (MapMgr.AddTrophyBall(ScreenGestureTool.Instance.MapCamera.Transform.Position, [.. all.Take(chance.Next(1, 5))]) is not { } ball) return "no ball";
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.GetCommentReward, new Network.GetCommentRewardEvent { AirStorage = ComUtil.ConvertMapObjectToFloatingInfo(ball) });
        return "present";
    }

    static string Gift()
    {
        if (PlayerModel.GameData.ActionPower > 20) return "strong enough";
        GameNetMgr.Send((int)Cmd.GameSerCmd.DebugUpdateMaterial, new Network.DebugUpdateMaterialEvent { Add = ComUtil.ConvertArticleToMaterial((int)Data.Variable.Ap, 50) }, null);
        ComUtil.ModifySupplies(Data.Variable.Ap, 50, false);
        return "gift";
    }

    MapObject? Pick(IEnumerable<MapObject> candidates)
    {
        List<MapObject> all = [.. candidates];
        return all.Count > 0 ? all[chance.Next(all.Count)] : null;
    }

    static int Distance(MapObject a, MapObject b) => Math.Abs(a.StaticPos.x - b.StaticPos.x) + Math.Abs(a.StaticPos.y - b.StaticPos.y);

    static void Drag(MapObject held, Point to)
    {
        if (!held.CanOperation) return;
        GestureBaseMgr finger = GestureBaseMgr.Instance;
        Vector3 from = MapMgr.GetGridPostion_Center(held.StaticPos), end = MapMgr.GetGridPostion_Center(to);
        finger.OnFingerDown(Touch(from, held, GesturePhase.None));
        finger.OnFingerDrag(Touch(from, held, GesturePhase.Started));
        finger.OnFingerDrag(Touch(end, null, GesturePhase.Updated));
        finger.OnFingerDrag(Touch(end, null, GesturePhase.Ended));
        finger.OnFingerUp(Touch(end, null, GesturePhase.None));
        for (int i = 0; i < 8; i++) Loop.Step(0.05f);
    }

    static GestureEvent Touch(Vector3 place, MapObject? below, GesturePhase phase)
    {
        Vector3 screen = ScreenGestureTool.Instance.MapCamera.WorldToScreen(place);
        return new() { Position = new(screen.X, screen.Y), Selection = below?.Object, Phase = phase };
    }

    static void CloseWindows()
    {
        while (UIMgr.CurrentUI is { } window and not BaseCampUICtrl) UIMgr.HideUI(window);
    }

    /// <summary>Everything that the player owns.</summary>
    static Dictionary<string, Value> Look()
    {
        Dictionary<string, Value> seen = [];
        foreach (MapObject entity in MapMgr.EntityDict.Values.SelectMany(ofOneId => ofOneId.Values).Where(entity => entity.IsPurified))
        {
            string cell = $"cell {entity.StaticPos}";
            MapObjectGameData data = entity.Data;
            seen[cell] = new($"{data.Id}#{data.OnlyID} {data.ObjectStatus}");
            Stock(cell, data);
            if (data.CanClick) seen[$"{cell} taps"] = data.ClickOutputCurrentMount > 0 ? data.ClickOutputCurrentMount : Ends(data.ClickOutputCooldownTimeStamp);
            if (data.CanCollect) seen[$"{cell} harvests"] = data.collectCurrentMount != 0 ? data.collectCurrentMount : Ends(data.CollectTimeForm.overTimeStamp);
            if (data.upgradeData is not null) seen[$"{cell} fed"] = (int)data.MapObjectExp;
            if (data.CanSurvivalTime) seen[$"{cell} life"] = Ends(data.SurvivalTimeStamp);
            if (data.IsHaveTimeEventBranchMiracle) seen[$"{cell} output"] = Ends(data.BranchMiracleOutPutTimer.overTimeStamp);
        }

        foreach (MapGrid grid in MapMgr.MapGrids) seen[$"land {grid.Data.Point}"] = new(grid.Data.state.ToString());
        foreach (MapObject ball in MapMgr.SkyObjectDict.GetValueOrDefault(MapObjectGameData.ObjectId_TrophyBall)?.Values.ToList() ?? []) Stock($"ball {ball.Data.OnlyID}", ball.Data);
        foreach ((int id, Dictionary<int, MapObjectGameData> ofOneId) in MergeSceneModel.MonsterDataDic)
            foreach (int onlyId in ofOneId.Keys) seen[$"monster {id}#{onlyId}"] = 1;
        foreach (PropertyInfo number in typeof(PlayerGameData).GetProperties())
            if (number.PropertyType == typeof(int) && number.Name is not (nameof(PlayerGameData.CumulativeOnlineTime) or nameof(PlayerGameData.ActionPower)))
                seen[number.Name] = (int)number.GetValue(PlayerModel.GameData)!;
        seen[nameof(PlayerGameData.ActionPower)] = new("", PlayerModel.GameData.ActionPower, 1);
        foreach ((int cycle, int next) in FixedRandomOutput.FixedOutputIndex) seen[$"fixed cycle {cycle}"] = next;
        seen["forest"] = MergeSceneModel.ForestProgress;
        return seen;

        // What is over during the restart has another state then.
        static Value Ends(long end) => end < TimerMgr.TimestampMillisecond + Patience * 1000 ? new(Soon) : new("ends at", end / 1000 % 1_000_000, 5);

        void Stock(string holder, MapObjectGameData data)
        {
            foreach (var kind in data.stockDataList.GroupBy(article => article.id)) seen[$"{holder} holds {kind.Key}"] = kind.Sum(article => article.count);
        }
    }

    void Start()
    {
        Log.Received -= Listen;
        Log.Received += Listen;
        LaunchMgr.SetWebServer(server.Address);
        Scenes.Load("Main");
    }

    static bool IsHome() => GameMgr.CurrentState == GameState.MergeScene && MapMgr.MapEnabled && MapMgr.currentSceneMapLoad?.CurrentState == GameState.MergeScene && !UIMgr.IsOpen<GameSceneLoadingUI>();

    void Until(Func<bool> condition)
    {
        if (!Loop.StepUntil(condition, Patience)) throw new TimeoutException($"Still at {LaunchMgr.CurrentProgress}, in {UIMgr.CurrentUI?.Name}\n{string.Join("\n", Faults)}");
    }

    void Listen(string text, string stack, LogType type)
    {
        if (text.Contains("发送了"))
            lock (faults)
            {
                reports.Enqueue(text.Length > LineLength ? text[..LineLength] : text);
                if (reports.Count > 3) reports.Dequeue();
            }
        if (type is LogType.Error or LogType.Exception) Complain($"{text}\n{stack}");
    }

    void Complain(string text)
    {
        lock (faults) faults.Add($"{text}\n    after {string.Join("\n    ", reports)}");
    }

    /// <summary>A state, or a number that may differ a little.</summary>
    readonly record struct Value(string Text, float Number = 0, float Slack = 0)
    {
        public static implicit operator Value(int number) => new(number.ToString(CultureInfo.InvariantCulture));

        public bool IsLike(Value other) => Text == Soon || other.Text == Soon || Text == other.Text && Math.Abs(Number - other.Number) <= Slack;

        public override string ToString() => Text is null ? "nothing" : Slack > 0 ? $"{Text} {Number:0.0}" : Text;
    }

    /// <summary>The server lives in the game's time, which stands still while the game starts again.</summary>
    sealed class GameTime : TimeProvider
    {
        long stopped;

        public void Stop() => Volatile.Write(ref stopped, Clock.UtcNow.Ticks);

        public void GoOn() => Volatile.Write(ref stopped, 0);

        public override DateTimeOffset GetUtcNow() => Volatile.Read(ref stopped) is > 0 and var ticks ? new(ticks, TimeSpan.Zero) : new(Clock.UtcNow);
    }
}
