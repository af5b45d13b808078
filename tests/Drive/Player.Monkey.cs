using System.Text.Json;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

// The monkey's commands.
sealed partial class Player
{
    /// <summary>Fails at the first error in the log, when nothing can be pressed any more, or when game and server stay apart.</summary>
    [Command("monkey")]
    IEnumerable<string> PlayMonkey(float minutes, int seed) => Fumble(minutes, seed, isNewcomer: false);

    /// <summary>The same as a newcomer plays it, who has only what the game gives him.</summary>
    [Command("stray")]
    IEnumerable<string> Stray(float minutes, int seed) => Fumble(minutes, seed, isNewcomer: true);

    IEnumerable<string> Fumble(float minutes, int seed, bool isNewcomer)
    {
        // What he opens by chance today he may miss tomorrow.
        UIMgr.Event_UICreated -= ShownWindows.Note;
        using Monkey monkey = new(this, villager, turns, seed, isNewcomer);
        for (float end = Clock.RealTime + minutes * 60; Clock.RealTime < end;)
        {
            monkey.Act();
            if (log.HasNewErrors) throw new LineFailed($"after:\n{monkey.LastDeeds}");
            yield return "fumble";
        }

        answer = $"level {PlayerModel.GameData.Level}, digest {monkey.Digest:x8}";
    }

    /// <summary>One deed of the monkey, with one click or two.</summary>
    [Command("do-as-twin")]
    IEnumerable<string> DoAsTwin(int seed, int clicks)
    {
        UIMgr.Event_UICreated -= ShownWindows.Note;
        Chance.Seed(seed);
        using Monkey monkey = new(this, villager, turns, seed);
        answer = JsonSerializer.Serialize(monkey.ActAsTwin(clicks));
        yield return "told";
    }

    [Command("look-as-twin")]
    void LookAsTwin(int _) => answer = JsonSerializer.Serialize(Told.Now());

    /// <summary>From wherever he is, by escape and by whatever can be pressed, back to a village that answers the mouse.</summary>
    [Command("find-home")]
    IEnumerable<string> FindHome()
    {
        const int mostTries = 600;
        using Monkey monkey = new(this, villager, turns, seed: 1);
        for (int tries = 0; !IsAtHome(); tries++)
        {
            if (tries == mostTries) throw new LineFailed($"stuck in {GameMgr.CurrentState} behind {string.Join(", ", Windows())} after:\n{monkey.LastDeeds}");
            monkey.SeekWayOut();
            if (log.HasNewErrors) throw new LineFailed($"after:\n{monkey.LastDeeds}");
            yield return "look";
        }

        static bool IsAtHome() => GameMgr.CurrentState == GameState.MergeScene && MapMgr.MapEnabled && UIMgr.CurrentUI is BaseCampUICtrl
            && Find("BaseCampUI/avatarButton") is { } button && PointerRouter.PointOf(button) is not null;
    }

    /// <summary>What the game owns against what the server keeps, once everything on its way has arrived.</summary>
    [Command("expect-agreement")]
    static IEnumerable<string> ExpectAgreement()
    {
        for (float end = Clock.RealTime + Patience; Agreement.Differences() is { Length: > 0 } differences;)
        {
            if (Clock.RealTime > end) throw new LineFailed(differences);
            Loop.FastForward(0.1f, draw: false);
            yield return "compare";
        }
    }

    [Command("tell-reach")]
    void TellReach() => answer = MonkeyMemory.Load().TellReach();
}
