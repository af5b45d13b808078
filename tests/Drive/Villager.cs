using System.Numerics;
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.Drive;

/// <summary>
/// Plays the village as a sensible person would: looks at what lies open, does the best next thing with the mouse, and waits when nothing can
/// be done. He knows no numbers by heart, so he gets on with whatever the tables say.
/// </summary>
sealed partial class Villager(Player hands)
{
    /// <summary>Seconds: to find the next thing to do, to wait for a change, and to give up.</summary>
    const float Thought = 2.5f, Breather = 20, Despair = 45 * 60;
    const int PointerRate = 30, WaitingRate = 10, IdleRate = 4, Silver = 4, Jug = 5;

    /// <summary>Free cells: below the one he clears up, from the other on he lets things lie until there are five.</summary>
    const int Tight = 4, Roomy = 40;

    /// <summary>Harvests in a row.</summary>
    const int Burst = 5;

    /// <summary>The families of things that merge into gardens and workshops.</summary>
    const int FirstChain = 1101, LastChain = 1114;

    /// <summary>Where he tries to touch an object of one cell, from its middle outwards.</summary>
    static readonly Vector3[] aroundMiddle =
        [.. from x in Enumerable.Range(-5, 11) from y in Enumerable.Range(-5, 15) orderby x * x + y * y select new Vector3(x, y, 0) * 0.15f];

    readonly Diary diary = new();

    /// <summary>What did not work, and until when he leaves it alone.</summary>
    readonly Dictionary<string, float> failures = [];

    /// <summary>When he last gathered at a kind of place.</summary>
    readonly Dictionary<int, float> gathered = [];

    string reason = "";

    static bool IsTired => PlayerModel.GameData.ActionPower < MapMgr.CollectCostApValue;

    static int Room => MapMgr.currentSceneMapLoad.emptyGridList.Count;

    public IEnumerable<string> PlayUntil(Func<bool> goal, float seconds)
    {
        diary.Begin();
        float end = Clock.RealTime + seconds, lastDeed = Clock.RealTime;
        while (!goal())
        {
            if (Clock.RealTime > end) throw new LineFailed($"not within {seconds / 60:0} minutes: {WhatIsMissing()}\n{diary.Tell()}");
            if (Clock.RealTime - lastDeed > Despair) throw new LineFailed($"nothing to do for {Despair / 60:0} minutes: {WhatIsMissing()}\n{diary.Tell()}");
            string? deed = Act();
            if (deed is not null)
            {
                lastDeed = Clock.RealTime;
                diary.Did(deed);
            }
            else
            {
                Pass(Breather);
                diary.Waited(Breather, WhatIsMissing());
            }

            diary.Look();
            yield return "live";

            // Whoever has got there looks up at once.
            if (deed is not null && !goal()) Pass(Thought);
        }
    }

    public string TellDiary()
    {
        string unseen = string.Join(", ", Things.Where(thing => PartInView(thing) is null).Select(thing => $"{NameOf(thing.Data)} at {thing.StaticPos}"));
        return unseen.Length > 0 ? $"{diary.Tell()}\n  out of sight behind others: {unseen}" : diary.Tell();
    }

    /// <summary>The best thing to do now; null when only waiting is left.</summary>
    string? Act() =>
        FollowGuide() ?? CloseWindow() ?? LeaveBase() ?? OpenForest() ?? TakeGivenLand() ?? CatchDrifting() ?? FollowTask()
            ?? Merge() ?? Empty() ?? Tap(gardens: false) ?? TakeSmallChange() ?? Feed() ?? Gather() ?? Tap(gardens: true) ?? MakeRoom();

    static IEnumerable<MapObject> Things => MapMgr.EntityDict.Values.SelectMany(ofOneId => ofOneId.Values).Where(thing => thing.CanOperation);

    string? CloseWindow()
    {
        if (UIMgr.CurrentUI is not { } window || window is BaseCampUICtrl or DefensiveSceneUICtrl) return null;
        string name = window.Name;
        SceneObject? button = ((string[])["okButton", "closeButton", "closeBtn", "confirmButton"])
            .Select(window.Object.Child).FirstOrDefault(b => b is { ActiveInHierarchy: true });
        if (button is not null && PointerRouter.PointOf(button) is { } point) Play(hands.ClickAt(point));
        else Play(hands.ClickAt(new(8, 400)));
        Pass(1);
        return $"close {name}";
    }

    string? OpenForest()
    {
        if (!MapMgr.CanSwitch || MapMgr.ForestTip is not { Object.Active: true, unlockButton.Object.Active: true } sign) return null;
        int block = sign.TableData.id;
        return Try($"open forest {block}", () =>
        {
            Show(sign.TableData.barPos[0], sign.TableData.barPos[1]);
            if (PointerRouter.PointOf(sign.unlockButton.Object) is { } point) Play(hands.ClickAt(point));
            Pass(4);
            return MergeSceneModel.ForestProgress >= block;
        });
    }

    /// <summary>Advanced land that costs nothing any more.</summary>
    string? TakeGivenLand()
    {
        foreach ((int land, AdvancedlandTipComponent sign) in MapMgr.advancedlandTipDic.ToList())
        {
            if (!MapMgr.CanSwitch || !sign.Object.Active || !sign.unlockState.Object.Active) continue;
            if (TableDataMgr.GetSingleMapUnlockTableData(land) is not { purchaseId: 0 } row || PlayerModel.GameData.Level < row.freeUnlockLevel) continue;
            string? taken = Try($"open land {land}", () =>
            {
                Show(row.barPos[0], row.barPos[1]);
                if (PointerRouter.PointOf(sign.unlockButton.Object) is { } point) Play(hands.ClickAt(point));
                Pass(1);
                if (UIMgr.GetUI<BuyHighAreaUICtrl>(true) is { } offer && PointerRouter.PointOf(offer.getButton.Object) is { } yes) Play(hands.ClickAt(yes));
                Pass(4);
                return MergeSceneModel.AdvancedlandProgress.Contains(land);
            });
            if (taken is not null) return taken;
        }

        return null;
    }

    string? CatchDrifting()
    {
        if (Room == 0) return null;
        foreach (MapObject drifting in MapMgr.SkyObjectDict.Values.SelectMany(ofOneId => ofOneId.Values).ToList())
            if (drifting is { Object.Active: true, Data: { IsSpecialBall: false } data } && PartInView(drifting) is not null
                && Try($"catch {NameOf(data)}", () => Touch(drifting) && drifting.Data != data) is { } caught) return caught;
        return null;
    }

    /// <summary>What waits inside an object because there was no room.</summary>
    string? Empty() => Room == 0 ? null : First(Things.Where(thing => thing.Data is { HasStock: true } data && data.ObjectStatus != MapObjectStatus.Lock
        && !(data.IsGoldOverFlowObject && PlayerModel.GameData.IsGoldReacheUpperLimit)), "empty", 1);

    /// <summary>Nests and chests; the small gifts of gardens and workshops can wait until the stamina is spent.</summary>
    string? Tap(bool gardens) => Room < Tight ? null : First(Things.Where(thing => IsReady(thing) && !IsSmallChange(thing)
        && thing.Data.ObjectType is >= FirstChain and <= LastChain == gardens), "tap", 1);

    /// <summary>Great ruins first, for the parts of miracles; then ruins, which give room; then the place that he has left alone longest.</summary>
    string? Gather()
    {
        if (Room < Tight || IsTired) return null;
        IEnumerable<MapObject> places = MapMgr.msCollectEntityList
            .Where(place => place is { CanOperation: true, Data: { CanCollect: true, collectCurrentMount: not 0 } })
            .OrderByDescending(place => IsGreatRuin(place.Data)).ThenByDescending(place => place.Data.collectTableData!.exhaustionDestroy)
            .ThenBy(place => gathered.GetValueOrDefault(place.Data.Id));
        return places.ToList().Select(GatherAt).FirstOrDefault(deed => deed is not null);
    }

    /// <summary>A tap while the ring fills takes the harvest at once, so with room to spare he taps several times.</summary>
    string? GatherAt(MapObject place)
    {
        MapObjectGameData data = place.Data;
        return Try($"gather at {NameOf(data)}", () =>
        {
            (int, bool) before = (data.collectCurrentMount, data.HasStock);
            int affordable = PlayerModel.GameData.ActionPower / MapMgr.CollectCostApValue;
            for (int taps = Math.Min(Math.Min(Room < Roomy ? 1 : Burst, affordable), data.collectCurrentMount); taps > 0 && place.Data == data; taps--)
            {
                if (!IsOnBoard || !Touch(place)) break;
                Pass(0.4f);
            }

            for (int waits = 0; waits < 6 && place.Data == data && place.IsCollecting; waits++) Pass(0.5f);
            Pass(0.6f);
            gathered[data.Id] = Diary.Now;
            return place.Data != data || (data.collectCurrentMount, data.HasStock) != before;
        });
    }

    static bool IsGreatRuin(MapObjectGameData data) => TableDataMgr.TryGetSingleLootConvertTableData(data.ObjectType, out _);

    /// <summary>Wood and the like feeds nests and miracles; small pieces only where they are in the way.</summary>
    string? Feed(bool anything = false, Predicate<MapObject>? only = null)
    {
        foreach (MapObject food in Things.Where(thing => thing.CanDrag && (anything || thing.Data.BasicTableData!.level > 2))
            .OrderBy(thing => thing.Data.Id % 100).ToList())
        {
            if (MapMgr.GetHightMarvelFoeBeFeed(food.Data.Id) is not { } eater || only?.Invoke(eater) == false) continue;
            if (!anything && IsWanted(food.Data)) continue;
            string name = $"feed {NameOf(eater.Data)}";
            MapObjectGameData data = food.Data;
            if (Try(name, () => Drag(food, eater.StaticPos) && food.Data != data) is { } fed) return fed;
        }

        return null;
    }

    /// <summary>Dew when he is tired, pouches and coins from silver on; anything of it where it is in the way.</summary>
    string? TakeSmallChange() => First(Things.Where(thing => IsReady(thing) && IsSmallChange(thing) && (Room < Tight
        || (thing.Data.IsGoldCoinProps ? !thing.Data.IsHaveMergeEvent || thing.Data.BasicTableData!.level >= Silver : IsTired && IsTimeFor(thing.Data))))
        .OrderBy(thing => thing.Data.Id % 100), "take", 1);

    /// <summary>A jug of dew is more than a visit uses, so nobody opens one on his way out.</summary>
    bool IsTimeFor(MapObjectGameData dew) => dew.BasicTableData!.level < Jug || leaving - Diary.Now > 5 * 60;

    string? MakeRoom()
    {
        if (Room >= Tight) return null;
        return Feed(anything: true) ?? Sell();
    }

    /// <summary>The humblest thing goes, of which there are fewest.</summary>
    string? Sell()
    {
        foreach (var kind in Things.Where(thing => thing.Data.BasicTableData is { canSale: true })
            .GroupBy(thing => thing.Data.Id).OrderBy(kind => kind.Key % 100).ThenBy(kind => kind.Count()).ToList())
        {
            MapObject sold = kind.First();
            MapObjectGameData data = sold.Data;
            string? done = Try($"sell {NameOf(data)}", () =>
            {
                if (!Touch(sold) || Scenes.Find("sellButton") is not { } button || PointerRouter.PointOf(button) is not { } point) return false;
                Play(hands.ClickAt(point));
                Pass(0.5f);
                if (Scenes.Find("okButton") is { } sure && PointerRouter.PointOf(sure) is { } yes) Play(hands.ClickAt(yes));
                Pass(0.5f);
                return sold.Data != data;
            });
            if (done is not null) return done;
        }

        return null;
    }

    /// <summary>Gold and dew: gone after one tap, and worth more after a merge.</summary>
    static bool IsSmallChange(MapObject thing) => thing.Data is { clickOutputdata.clickOutputType: true };

    static bool IsReady(MapObject thing) =>
        thing.Data is { CanClick: true, ClickOutputCurrentMount: > 0, HasStock: false, ObjectType: not MapObjectGameData.WoodType } data
        && data.ObjectStatus != MapObjectStatus.Lock && !(data.IsGoldCoinProps && PlayerModel.GameData.IsGoldReacheUpperLimit);

    /// <summary>Taps the first that answers. An answer changes the object's data, or what it still holds.</summary>
    string? First(IEnumerable<MapObject> candidates, string verb, float wait)
    {
        foreach (MapObject thing in candidates.ToList())
        {
            MapObjectGameData data = thing.Data;
            string done = $"{verb} {NameOf(data)}";
            (int, int, int) before = StateOf(data);
            if (Try(done, () =>
            {
                if (!Touch(thing)) return false;
                if (MapMgr.freeResourceConfirmCtrl is { Object.Active: true } bubble)
                {
                    Pass(0.5f);
                    if (PointerRouter.PointOf(bubble.openResourceBtn.Object) is { } yes) Play(hands.ClickAt(yes));
                }

                Pass(wait);
                return thing.Data != data || StateOf(data) != before;
            }) is not null) return done;
        }

        return null;

        static (int, int, int) StateOf(MapObjectGameData data) =>
            (data.ClickOutputCurrentMount, data.collectCurrentMount, data.stockDataList.Sum(article => article.count));
    }

    /// <summary>Nobody goes on knocking at a closed door.</summary>
    string? Try(string what, Func<bool> deed)
    {
        if (!IsOnBoard || failures.TryGetValue(what, out float until) && Clock.RealTime < until) return null;
        reason = "no answer";
        if (deed()) return what;
        // A window that has come in between is no fault of the thing's.
        if (!IsOnBoard) return null;
        failures[what] = Clock.RealTime + 60;
        diary.Failed($"{what}: {reason}");
        return null;
    }

    bool Fail(string why)
    {
        reason = why;
        return false;
    }

    static string NameOf(MapObjectGameData data) => data.BasicTableData?.standbyName ?? $"{data.Id}";

    static string WhatIsMissing()
    {
        PlayerGameData player = PlayerModel.GameData;
        List<string> missing = [];
        if (IsTired) missing.Add("no stamina");
        if (Room < Tight) missing.Add($"{Room} free cells");
        if (!MapMgr.msCollectEntityList.Exists(place => place is { CanOperation: true, Data.collectCurrentMount: not 0 })) missing.Add("nothing to gather");
        if (TableDataMgr.TryGetSingleMapUnlockTableData(MergeSceneModel.GetCurrentLockedForest(), out MapUnlockTableData? next))
            missing.Add($"creature power {MyMonsterModel.monsterPower} of {next.monsterPower}");
        return string.Join(", ", missing);
    }

    bool Touch(MapObject thing)
    {
        LookAt(thing.LogicPosition, thing.LogicPosition);
        if (thing.Data is null || PartInView(thing) is not { } place) return Fail("it is hidden behind others");
        if (isVisiting && !IsInView(place)) return Fail("it lies under a window");
        Play(hands.ClickAt(GameDoor.PointOf(place)));
        return true;
    }

    /// <summary>From afar one drag goes a long way; only from close by does the board's edge come out from under the buttons.</summary>
    void LookAt(Vector3 from, Vector3 to)
    {
        const int notches = 12;
        foreach (int turn in isVisiting ? (int[])[0, -notches, notches] : [0])
        {
            if (turn != 0)
            {
                Play(hands.Hover(new(8, 400)).Concat(hands.Wheel(turn)));
                Pass(0.6f);
            }

            GameDoor.LookAt((from + to) / 2);
            Pass(1f / PointerRate);
            if (!IsOnBoard || IsInView(from) && IsInView(to)) return;
        }

        if (!isVisiting) return;
        Play(hands.Wheel(-notches));
        Pass(0.6f);
    }

    /// <summary>Where the object can be touched: some stand half behind others. Null when nothing of it shows.</summary>
    static Vector3? PartInView(MapObject thing)
    {
        Vector3 middle = thing.LogicPosition;
        foreach (Vector3 offset in aroundMiddle)
        {
            Vector3 place = middle + offset * thing.Data.Area.x;
            if (Picking.First(new(place.X, place.Y))?.Object == thing.Object) return place;
        }

        return null;
    }

    static void Show(int x, int y)
    {
        GameDoor.ShowCell(x, y);
        Pass(1f / PointerRate);
    }

    /// <summary>Frames that nobody watches pass faster; the game gets the same events in them.</summary>
    static void Play(IEnumerable<string> moments, int rate = PointerRate)
    {
        foreach (string _ in moments) Loop.FastForward(1f / rate, rate, draw: false, yields: !isVisiting);
    }

    static void Pass(float seconds) => Loop.FastForward(seconds, seconds < 0.2f ? PointerRate : WaitingRate, draw: false, yields: !isVisiting);
}
