using Ravok.Engine;
using Ravok.Game;
using Ravok.GameTests;

namespace Ravok.Bench;

// What the system counts as the process's memory, with a real window. Nothing is collected or freed for the measurement's sake.
sealed partial class MeasuredGame
{
    /// <summary>The same few battles come again and again: after the first round there is nothing new to load.</summary>
    const int BattlesARound = 5, Rounds = 10;

    /// <summary>By so many megabytes two readings differ anyway, with the moment at which the garbage was last collected.</summary>
    const int Unsteady = 10;

    static long Megabytes => Environment.WorkingSet >> 20;

    IEnumerable<int> Memory()
    {
        UIMgr.BackwardToUI<BaseCampUICtrl>();
        // Whoever rests for some seconds has all windows prepared. Here nobody does, and they would come in the middle of the battles.
        while (WindowTemplates.BuildNext()) { }
        foreach (int frame in Linger(3).Concat(GoTo(GameState.DefensiveScene)).Concat(Linger(3)).Concat(GoTo(GameState.MergeScene)).Concat(Linger(8)))
            yield return frame;
        TellMemory("memory when both boards have been seen", 400);
        foreach (int frame in Fight(HighestLevel, seed: 1, halfway: () => TellMemory("memory in the largest battle", 450), look: 10)) yield return frame;

        List<long> means = [];
        for (int round = 0; round <= 1 + Rounds; round++)
        {
            long sum = 0;
            for (int i = 1; i <= BattlesARound; i++)
                foreach (int frame in Fight(i * HighestLevel / BattlesARound, seed: i, halfway: () => sum += Megabytes)) yield return frame;
            means.Add(sum / BattlesARound);
            Console.WriteLine($"Round {round}: {means[^1]} MB, {GC.GetTotalMemory(false) >> 20} of them managed, {GC.CollectionCount(2)} full collections");
        }

        new Row($"memory in {BattlesARound} different battles, and {Rounds * BattlesARound} battles later", $"{means[1]} MB, {means[^1]} MB",
            "450 MB, no growth", means[^1] <= Math.Min(450, means[1] + Unsteady)).Tell();
    }

    /// <summary>Only a frame of each of its first seconds is drawn, or a processor that draws would need minutes.</summary>
    /// <param name="look">Seconds for which the base is looked at first.</param>
    IEnumerable<int> Fight(int level, int seed, Action halfway, float look = 0)
    {
        const int drawnSeconds = 8;
        StagedBattle battle = Attack(level, seed);
        foreach (int frame in Hurry(() => StagedBattle.IsShown).Concat(Linger(look))) yield return frame;
        battle.DealCards();
        bool IsOver()
        {
            if (BattleSystem.CurrentProgress <= BattleProgress.Battle) battle.PlayDueCards();
            return BattleSystem.CurrentProgress == BattleProgress.Completed;
        }

        for (int second = 0; second < drawnSeconds && !IsOver(); second++)
        {
            Loop.FastForward(1, frameRate: 10, draw: false);
            yield return 0;
        }

        foreach (int frame in Until(() => !Texture.AreOnTheirWay)) yield return frame;
        halfway();
        foreach (int frame in Hurry(IsOver)) yield return frame;
        GameMgr.InMergeScene();
        foreach (int frame in Hurry(() => IsPlayable)) yield return frame;
        yield return 0;
    }

    IEnumerable<int> Hurry(Func<bool> until)
    {
        WantsPicture = false;
        foreach (int frame in Until(until))
        {
            // The server answers in real time, and the game gives up on one that takes too long.
            for (int i = 0; i < (BattleSystem.CurrentProgress == BattleProgress.Battle ? 20 : 2) && !until(); i++)
                Loop.FastForward(0.1f, frameRate: 10, draw: false);
            yield return frame;
        }

        WantsPicture = true;
    }

    static void TellMemory(string what, int budget) =>
        new Row(what, $"{Megabytes} MB, {GC.GetTotalMemory(false) >> 20} of them managed", $"{budget} MB", Megabytes <= budget).Tell();
}
