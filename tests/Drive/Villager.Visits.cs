using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

// A visit: the round of all features, the village in between, and the way through windows that all errands share.
sealed partial class Villager
{
    /// <summary>Seconds between two rounds of a long visit, and between two deeds of somebody who knows his village.</summary>
    const float Round = 20 * 60, Glance = 0.5f;

    /// <summary>On a visit he waits for the server's answers himself.</summary>
    static bool isVisiting;

    /// <summary>When he wants to be done with the village.</summary>
    float leaving = float.PositiveInfinity;

    static int Gold => PlayerModel.GameData.Gold;

    static bool IsOnBoard => UIMgr.CurrentUI is BaseCampUICtrl or DefensiveSceneUICtrl;

    Action[] Arriving => [TakeGifts, ReadMail, GreetFriends, TendBase, Raid, Produce, Trade, Explore, GoShopping, BuyChest, DrawRaffle, TakePartInContest];

    Action[] Leaving => [MergeCreatures, LendToGuild, Produce, Explore, ReadHandbook, CollectTasks];

    /// <summary>Plays for so long, and writes the visit into the chronicle.</summary>
    public IEnumerable<string> Visit(float seconds)
    {
        const float farewell = 45;
        using Purse purse = new();
        DateTime began = Clock.UtcNow;
        isVisiting = true;
        diary.Arrive();
        CountRaids();
        for (float end = Diary.Now + seconds; ;)
        {
            float next = Math.Min(end, Diary.Now + Round);
            foreach (string moment in Run(Arriving).Concat(TendVillage(next - farewell)).Concat(Run(Leaving))) yield return moment;
            // Nobody sits through a pause of a short visit; on a long one he comes back to the table.
            if (end - next < Round / 4) break;
            for (; Diary.Now < next; AwaitServer()) Loop.FastForward(5, IdleRate, draw: false, yields: false);
        }

        OpenForest();
        GoHome();
        Chronicle.Add(began, purse, diary.Deeds, [.. Wishes()]);
        isVisiting = false;
    }

    /// <summary>Those of his absence: older ones stand in the chronicle already.</summary>
    void CountRaids()
    {
        int told = Chronicle.Read().Sum(visit => visit.Deeds.GetValueOrDefault(VisitRecord.Held) + visit.Deeds.GetValueOrDefault(VisitRecord.Overrun));
        foreach (CombatRecordItemData raid in BattleModel.combatRecord.Where(record => !record.IsAttacker)
            .OrderBy(record => record.recoedData.FinishTimestamp).Skip(told))
            diary.Did(raid.recoedData.Stars == 0 ? VisitRecord.Held : VisitRecord.Overrun);
    }

    public string TellVisit() => $"{diary.Tell()}\n{Chronicle.Read()[^1]}";

    IEnumerable<string> Run(Action[] errands)
    {
        foreach (Action errand in errands)
        {
            GoHome();
            errand();
            GoHome();
            diary.Look();
            yield return "errand";
        }
    }

    IEnumerable<string> TendVillage(float until)
    {
        const int restless = 6;
        leaving = until;
        for (int rests = 0; rests < restless && Diary.Now < until;)
        {
            string? deed = Act() ?? UseMergeStone() ?? Refresh(until - Diary.Now);
            if (deed is null) diary.Waited(Glance, WhatIsMissing());
            else diary.Did(deed);
            rests = deed is null ? rests + 1 : 0;
            AwaitServer();
            Pass(Glance);
            diary.Look();
            yield return "live";
        }
    }

    /// <summary>Through lessons and windows, back to the village.</summary>
    void GoHome()
    {
        for (int tries = 0; (FollowGuide() ?? StepBack() ?? LeaveBase()) is not null; tries++)
        {
            if (tries == 600) throw new LineFailed($"stuck in {GameMgr.CurrentState} behind {UIMgr.CurrentUI?.Name}\n{diary.Tell()}");
            AwaitServer();
            Pass(0.5f);
        }
    }

    /// <summary>Out of the window in front, without agreeing to anything.</summary>
    string? StepBack()
    {
        if (IsOnBoard || UIMgr.CurrentUI is not { } window) return null;
        if (window is PaymentSheetUICtrl) throw new LineFailed("the payment sheet has opened");
        Play(hands.Press(nameof(Key.Escape)));
        Pass(1);
        return UIMgr.CurrentUI == window ? CloseWindow() : "step back";
    }

    /// <summary>Takes rewards and declines offers until that window, or the board, is in front again.</summary>
    bool BackTo(string window)
    {
        for (int tries = 0; tries < 20 && UIMgr.CurrentUI?.Name != window && Pointed() is null && StepBack() is not null; tries++) Pass(0.3f);
        return UIMgr.CurrentUI?.Name == window;
    }

    /// <summary>False where the widget is hidden, covered or not there, and while a lesson points at something.</summary>
    bool Press(string path) => Press(Player.Find(path));

    bool Press(SceneObject? widget)
    {
        for (int taps = 0; taps < 10 && Player.IsTaskBannerUp; taps++) StepBack();
        if (widget is not { ActiveInHierarchy: true } || Pointed() is not null || PointerRouter.PointOf(widget) is not { } point) return false;
        Play(hands.ClickAt(point));
        AwaitServer();
        Pass(0.7f);
        return true;
    }

    /// <summary>The same for a widget that a list of the window in front shows only after some scrolling.</summary>
    bool Seek(Func<SceneObject?> widget)
    {
        if (Press(widget())) return true;
        foreach (APScrollView list in UIMgr.CurrentUI?.Object.AllBelow<APScrollView>(false).FindAll(list => list.ItemList.Count > 0) ?? [])
        {
            for (int index = 0; index == 0 || list.GetItem(index) is not null; index++)
            {
                list.MoveTargetToCenter(index);
                Pass(0.1f);
                if (Press(widget())) return true;
            }
        }

        return false;
    }

    bool Seek(string path) => Seek(() => Player.Find(path));

    /// <summary>Taps an object until its window is open: the first taps may only let out what it holds.</summary>
    bool Enter(MapObject building, string window)
    {
        for (int taps = 0; taps < 4 && IsOnBoard && Pointed() is null && building.Data is not null && Touch(building); taps++)
        {
            AwaitServer();
            Pass(1);
        }

        return BackTo(window);
    }

    /// <summary>Presses the button of that name in the window in front, as long as there is one and it brings something.</summary>
    void Collect(string name, string deed)
    {
        if (UIMgr.CurrentUI is not { } window) return;
        string title = window.Name;
        for (int times = 0; times < 12 && window.Object.AllBelow<Button>(false).Any(button => button.Name == name && Press(button.Object)); times++)
        {
            Pass(1);
            if (UIMgr.CurrentUI == window) return;
            diary.Did(deed);
            if (!BackTo(title)) return;
        }
    }

    /// <summary>Hurried time does not wait for the server; a request behind all that are under way does.</summary>
    static void AwaitServer()
    {
        const float blink = 0.01f;
        Task answered = GameNetMgr.SendAsync((int)Cmd.AccessCmd.GetTimeRequest, null, canRepeated: true);
        for (float end = Clock.RealTime + 60; !answered.IsCompleted; Loop.FastForward(blink, (int)(1 / blink), draw: false, yields: false))
        {
            if (Clock.RealTime > end) throw new LineFailed("the server did not answer");
            Thread.Sleep(1);
        }
    }
}
