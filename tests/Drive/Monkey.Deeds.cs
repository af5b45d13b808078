/*
 * Picks the monkey's next deed and builds the hand movements for it. Choose tries the urgent cases
 * first and then rolls dice; a helper that finds nothing possible returns null, and the choice
 * falls through to the next one. Do, in the main part of the class, then plays the deed's moments
 * frame by frame. Some deeds change the game while they are being chosen and come back with no
 * moments. Handle leaves a snapshot of widgets in beforeTap for a later Choose, and Press and
 * Handle report through Touch what bores him.
 */
using System.Numerics;
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.Drive;

// What he may do. A deed that is not possible just now is null.
sealed partial class Monkey
{
    /// <summary>Among these kinds of object are those of which a village has exactly one.</summary>
    const int FirstSpecialType = 6000, MergeStoneType = 6005, LastSpecialType = 6099;

    /// <summary>No player gets past it without having had it, and the bag comes with it.</summary>
    const int FirstMiracleLevel = 4;

    static readonly string[] scribbles = ["a", "Mira", "12", "-1", "<color=red>x", "你好", "{0}", "   ", "ravok rules the world and all that is in it"];
    static readonly string[] doorlessWindows =
        ["BattleChestUI", "BattleChestRewardUI", "FriendlyMatchUI", "MonthCardGetUI", "MonthCardTimeOutUI", "RankUI", "RecruitmentUI", "RequestAssistanceUI"];

    /// <summary>
    /// Enter stands here twice, so it comes up in two of eight draws.
    /// </summary>
    static readonly Key[] keys = [Key.Enter, Key.Enter, Key.Backspace, Key.Space, Key.Tab, Key.Left, Key.Home, Key.Delete];

    /// <summary>The widgets that were there before he tapped an object; the others are what the object offers.</summary>
    HashSet<SceneObject>? beforeTap;

    /// <summary>
    /// The middle of the window stands for the whole board: if a widget lies over that point, the
    /// board counts as covered. A missing GestureMgr fails the pattern too.
    /// </summary>
    static bool IsBoardInFront => IsConnected && MapMgr.MapEnabled && !MapMgr.IsBoardLeft && GestureMgr.Instance is { DisableDrag: false }
        && !PointerRouter.IsOver(new Vector2(Devices.Window.Width, Devices.Window.Height) / 2, ~0);

    /// <summary>
    /// The order matters, since a deed returned early hides all that follows. It also leaves
    /// beforeTap alone, so the offer of a tapped object survives until a choice gets as far as
    /// reading it.
    /// </summary>
    Deed Choose()
    {
        if (finalWindows.Any(Player.IsOpen)) return Escape();
        // With a text field in focus he types in 4 of 9 cases, presses a key in 2 of 9, and
        // otherwise goes on as if there were none.
        if (InputField.Focused is not null && chance.Next(3) > 0) return chance.Next(3) > 0 ? Scribble() : AnyKey();
        if (chance.Next(3) > 0 && FollowHand() is { } obedient) return obedient;
        (HashSet<SceneObject>? before, beforeTap) = (beforeTap, null);
        // Only widgets that were missing before the tap qualify. The snapshot is already cleared
        // here, so the offer gets a single chance.
        if (before is not null && chance.Next(5) > 0 && Press(widget => !before.Contains(widget)) is { } offered) return offered;
        if (IsBoardInFront && chance.Next(10) < (IsOnOwnBoard ? 8 : 3) && OnBoard() is { } onBoard) return onBoard;
        // He leaves a window the sooner, the better he knows it.
        if (chance.Next(100) < Math.Min(30, lastBoredom * 3) && UIMgr.CurrentUI is not BaseCampUICtrl) return Escape();
        // Out of 1000. Without a connection, rolls 0 and 1 fall to the next arm and become an
        // escape. From 170 up, 83 in 100, he presses a widget, or clicks blindly if none can be
        // pressed.
        return chance.Next(1000) switch
        {
            < 2 when IsConnected => new("cut the line", "", Player.At(GameDoor.CutConnection)),
            < 30 => Escape(),
            < 40 => AnyKey(),
            < 60 => new("wheel", "", hands.Wheel(chance.Next(-3, 4))),
            < 120 => Drag("drag", Anywhere(), Anywhere()),
            < 170 => ClickAnywhere(),
            _ => Press(_ => true) ?? ClickAnywhere(),
        };
    }

    /// <summary>
    /// A newcomer rolls from 9 up and so never reaches the first three arms, which give things or
    /// open windows. A failed guard passes the roll down: with a guide showing, 3 becomes supplies
    /// and 8 becomes playing well; away from his own board both end in Handle.
    /// </summary>
    Deed? OnBoard() => (isNewcomer ? chance.Next(9, 100) : chance.Next(100), IsOnOwnBoard && GameMgr.CurrentState == GameState.MergeScene) switch
    {
        ( < 5, true) when !NoviceGuideMgr.FindHaveGuideOnCurrentTime() => FindThings(),
        ( < 7, true) => FindSupplies(),
        ( < 9, true) when !NoviceGuideMgr.FindHaveGuideOnCurrentTime() => OpenDoorless(),
        ( < 22, true) => new("play well", "", Player.At(PlayWell)),
        ( < 85, _) => Handle(),
        ( < 92, _) => Drag("drag", Anywhere(), Anywhere()),
        _ => ClickAnywhere(),
    };

    /// <summary>Miracles, chests and eggs would take him weeks, so a few of a kind just appear.</summary>
    Deed? FindThings()
    {
        // Types 5999 and 6005 pass, 6000 and 6099 do not. Levels above FirstMiracleLevel wait
        // until the bag is unlocked.
        IEnumerable<MapObjectTableData> rows = TableDataMgr.GetAllMapObjectTableData()
            .Where(row => row is { detachGrid: false, canDrag: true, defensiveType: 0, objectType: < FirstSpecialType or MergeStoneType or > LastSpecialType })
            .Where(row => row.level <= FirstMiracleLevel || BagModel.IsBagFeatureUnlock);
        // Grouping by type keeps a type with many rows from crowding out one with few. First
        // throws if the filters leave no row.
        MapObjectTableData kind = memory.ByCuriosity(rows, row => $"find {row.objectType}", chance).First();
        memory.Touched($"find {kind.objectType}", "");
        Network.DebugAddObjectEvent report = new();
        List<MapGrid> room = [];
        // Asks for one to three objects and stops early when the board has no room.
        for (int i = chance.Next(1, 4); i > 0 && MapMgr.GetCanBePlaceGrids(new(8, 8), kind, room); i--)
        {
            report.ObjectList.Add(ComUtil.ConverMapObjectToObjectInfo(MapMgr.AddEntity(room[0], kind.id)!));
            Player.BringGifts(kind.id);
        }

        // With no room at all the deed is impossible, and Choose looks for another. The type has
        // grown more boring all the same.
        if (report.ObjectList.Count == 0) return null;
        // The objects are already on the board, so the server must hear of them, or Compare would
        // find game and server apart.
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.DebugAddObject, report);
        return new("find", $"{report.ObjectList.Count} of {kind.id}", []);
    }

    /// <summary>He is rich or poor by turns, to meet both sides of every price.</summary>
    Deed FindSupplies()
    {
        int wealth = chance.GetItems([1, 3, 30, 300], 1)[0];
        // The switch binds tighter than the product. At wealth 300 money ends anywhere from 0 to
        // 299,999; at wealth 1 it stays below 1000, diamonds below 10, and supplies without a
        // factor are 0.
        foreach (Data.Variable supply in Agreement.Supplies.Except([Data.Variable.Exp, Data.Variable.CrownExp, Data.Variable.Pvppoints]))
            Player.Hold($"{supply}", chance.Next(wealth * supply switch { Data.Variable.Money => 1000, Data.Variable.Diamond => 10, _ => 1 }));
        return new("hold", $"up to {wealth} of everything", []);
    }

    Deed OpenDoorless()
    {
        string window = doorlessWindows[chance.Next(doorlessWindows.Length)];
        return new("open", window, hands.Open(window, []));
    }

    /// <summary>Chance alone would hardly ever merge, and so never get anywhere.</summary>
    void PlayWell()
    {
        // Act may have left a lag on the line; it stays off until Act draws a new one.
        turns?.Lag = 0;
        villager.Obey();
    }

    /// <summary>Taps an object of the board, or drags it: onto its like, or just somewhere.</summary>
    Deed? Handle()
    {
        List<MapObject> things = [.. MapMgr.EntityDict.Values.Concat(MapMgr.SkyObjectDict.Values).Concat(MapMgr.currentSceneMapLoad.heroDict.Values)
            .SelectMany(kind => kind.Values).Where(thing => thing is { Object.Active: true, Data: not null })];
        // Nine times in ten he ignores what is still unpurified and bound to the grid. The likes
        // searched for below come from this same reduced list.
        if (chance.Next(10) > 0) things.RemoveAll(thing => thing.Data.BasicTableData is { detachGrid: false } && !thing.IsPurified);
        if (memory.ByCuriosity(things, KindOf, chance).FirstOrDefault() is not { } chosen) return null;
        Touch(KindOf(chosen));
        // Must come before PointOf, which is asked for the place on the screen only once the view
        // is on the object.
        GameDoor.LookAt(chosen.LogicPosition);
        beforeTap = [.. Widgets()];
        string what = $"{chosen.Data.Id} at {chosen.StaticPos}";
        Vector2 point = GameDoor.PointOf(chosen.LogicPosition);
        MapObject? like = things.Where(other => other != chosen && other.Data.Id == chosen.Data.Id)
            .MinBy(other => Vector3.Distance(other.LogicPosition, chosen.LogicPosition));
        // One in eight is a move of up to 200 pixels each way, two in eight a move onto the
        // nearest object of the same id. Without such an object those two become taps as well,
        // making seven in eight.
        return chance.Next(8) switch
        {
            0 => Drag("move", point, point + new Vector2(chance.Next(-200, 200), chance.Next(-200, 200))) with { What = what },
            1 or 2 when like is not null => Drag("move", point, GameDoor.PointOf(like.LogicPosition)) with { What = $"{what} onto its like" },
            _ => Click("tap", what, point),
        };

        // The state is part of the name, so an object type that bores him in one scene is still
        // fresh in another.
        static string KindOf(MapObject thing) => $"{GameMgr.CurrentState} {thing.Data.ObjectType}";
    }

    /// <summary>
    /// Takes the first widget, in order of curiosity, that has a point to press, and returns null
    /// if none has. Act relies on that null to tell that the game is stuck.
    /// </summary>
    Deed? Press(Func<SceneObject, bool> wanted)
    {
        // Trying every widget of a covered window would cost more time than the whole game takes.
        const int triesBelowTop = 3;
        Dictionary<UIBase, int> tries = [];
        foreach (SceneObject widget in memory.ByCuriosity(Widgets().Where(wanted), NameOf, chance))
        {
            UIBase? owner = widget.GetAbove<UIBase>();
            // Widgets of the current window, or of none, are tried without limit; each other
            // window gets three tries.
            if (owner is not null && owner != UIMgr.CurrentUI && (tries[owner] = tries.GetValueOrDefault(owner) + 1) > triesBelowTop) continue;
            if (PointerRouter.PointOf(widget) is not { } point) continue;
            lastFree = Clock.RealTime;
            // Comes before the click, so that a window it opens is noted with this widget as its
            // door.
            Touch(NameOf(widget));
            return chance.Next(30) == 0 ? Drag("pull", point, Anywhere()) with { What = widget.Name } : Click("press", widget.Name, point);
        }

        return null;

        // Window and parent keep equally named buttons apart, so each has a boredom of its own.
        static string NameOf(SceneObject widget) => $"{widget.GetAbove<UIBase>()?.Name}/{widget.Transform.Parent?.Object.Name}/{widget.Name}";
    }

    static IEnumerable<SceneObject> Widgets() => Scenes.FindComponents<IPointerClick>().Cast<Component>()
        .Where(part => part is { ActiveAndEnabled: true } and not (Label or Control { Interactable: false })).Select(part => part.Object);

    Deed? FollowHand()
    {
        // Null unless a guide is showing and the villager can tell where it points.
        if (!IsConnected || !MapMgr.MapEnabled || !NoviceGuideMgr.FindHaveGuideOnCurrentTime() || Villager.Pointed() is not var (from, to)) return null;
        lastFree = Clock.RealTime;
        return from == to ? Click("obey", $"{from}", from) : Drag("obey", from, to);
    }

    /// <summary>
    /// A twin takes no roll here, so both twins draw the same numbers. Alone, he clicks twice in 2
    /// of 16 cases and holds in one, as a drag that ends where it began.
    /// </summary>
    Deed Click(string kind, string what, Vector2 point) => clicks is not null ? ClickAsTwin(kind, what, point) : chance.Next(16) switch
    {
        < 2 => new(kind, $"{what} twice", hands.ClickAt(point).Concat(hands.ClickAt(point))),
        2 => new(kind, $"{what} for long", hands.Drag(point, point)),
        _ => new(kind, what, hands.ClickAt(point)),
    };

    /// <summary>Now and then he presses Escape before he lets go.</summary>
    Deed Drag(string kind, Vector2 from, Vector2 to) =>
        new(kind, $"{from} to {to}", hands.Carry(from, to, steps: 8).Concat(chance.Next(20) == 0 ? Escape().Moments : []).Concat(hands.LetGo()));

    Deed ClickAnywhere()
    {
        Vector2 point = Anywhere();
        return Click("click", $"{point}", point);
    }

    /// <summary>
    /// Clearing the boredom keeps Choose from escaping again for the same reason before he touches
    /// something else.
    /// </summary>
    Deed Escape()
    {
        lastBoredom = 0;
        return new("escape", "", hands.Press(nameof(Key.Escape)));
    }

    Deed AnyKey()
    {
        string key = $"{keys[chance.Next(keys.Length)]}";
        return new("key", key, hands.Press(key));
    }

    Deed Scribble()
    {
        string text = scribbles[chance.Next(scribbles.Length)];
        return new("type", text, hands.Type(text));
    }
}
