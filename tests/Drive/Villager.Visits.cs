using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

// A visit: the round of all features, the village in between, and the way through windows that all errands share.
sealed partial class Villager
{
    /// <summary>Seconds between two rounds of a long visit, and between two deeds of somebody who knows his village.</summary>
    const float Round = 20 * 60, Glance = 1;

    float visitBegan;

    static int Level => PlayerModel.GameData.Level;

    static bool IsOnBoard => UIMgr.CurrentUI is BaseCampUICtrl or DefensiveSceneUICtrl;

    public IEnumerable<string> Visit(float seconds)
    {
        diary.Arrive();
        visitBegan = Diary.Now;
        Action[] errands = [TakeGifts, ReadMail, TendBase, Raid, BuyEggs, DrawRaffle, MergeCreatures, Trade, GreetFriends, EnterContest];
        for (float end = visitBegan + seconds; Diary.Now < end;)
        {
            foreach (Action errand in errands.Append(CollectTasks))
            {
                GoHome();
                errand();
                diary.Look();
                yield return "errand";
            }

            GoHome();
            float next = Math.Min(end, Diary.Now + Round);
            for (int rests = 0; rests < 6 && Diary.Now < next;)
            {
                string? deed = Act();
                if (deed is null) diary.Waited(Glance, WhatIsMissing());
                else diary.Did(deed);
                rests = deed is null ? rests + 1 : 0;
                AwaitServer();
                Loop.FastForward(Glance, IdleRate, draw: false);
                diary.Look();
                yield return "live";
            }

            // Nobody sits through a pause of a short visit; on a long one he comes back to the table.
            if (end - Diary.Now < Round) break;
            Loop.FastForward(Math.Max(0, next - Diary.Now), IdleRate, draw: false);
        }

        foreach (Action errand in (Action[])[MergeCreatures, CollectTasks])
        {
            GoHome();
            errand();
        }

        GoHome();
        diary.Look();
    }

    public string TellVisit()
    {
        PlayerGameData player = PlayerModel.GameData;
        return $"{diary.Tell()}\nvisit {Clock.UtcNow.ToLocalTime():MM-dd HH:mm}, {(Diary.Now - visitBegan) / 60:0} min: level {Level}, "
            + $"{player.Exp} exp, {diary.NewsCount} new, forest {MergeSceneModel.ForestProgress}, power {MyMonsterModel.monsterPower}, room {Room}, "
            + $"gold {player.Gold}/{player.GoldCeiling}, diamonds {player.Diamond}, stamina {player.ActionPower}, tickets {player.FightTicket}, "
            + $"trophies {player.PvpScore}";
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
        Pass(1);
        return true;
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
        for (float end = Clock.RealTime + 60; !answered.IsCompleted; Loop.FastForward(blink, (int)(1 / blink), draw: false))
        {
            if (Clock.RealTime > end) throw new LineFailed("the server did not answer");
            Thread.Sleep(2);
        }
    }
}
