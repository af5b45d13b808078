/*
 * Runs script lines inside the game's process. A background thread reads them as JSON from one
 * pipe into a queue; BetweenFrames takes one at a time, advances its routine by one step per call
 * and writes the result to the other pipe as an Answer. The routines leave pointer, buttons, keys
 * and text in fields, which Feed hands to the game as device input. Run builds the player and sets
 * either a seed or a shifted clock before the game begins.
 */
using System.Collections.Concurrent;
using System.IO.Pipes;
using System.Numerics;
using System.Text.Json;
using Ravok.Desktop;
using Ravok.Engine;

namespace Ravok.Drive;

/// <summary>A line that did not go well, with the reason.</summary>
public sealed class LineFailed(string reason) : Exception(reason);

/// <summary>Sits inside the game's process with its hands on mouse and keyboard, and does one line after the other.</summary>
sealed partial class Player : ILoopDriver
{
    const int FramesAPicture = 60;

    readonly ConcurrentQueue<Line> lines = new();
    readonly StreamWriter answers;
    readonly Mishaps log = new();
    readonly Villager villager;

    /// <summary>Null unless the script has a seed.</summary>
    readonly Turns? turns;

    readonly Lead lead = new();
    readonly Surveyor surveyor = new();
    readonly Ledger ledger = new();

    /// <summary>
    /// Set by the reading thread once the command pipe has ended and polled by the game's loop,
    /// hence volatile.
    /// </summary>
    volatile bool over;
    IEnumerator<string>? running;
    string answer = "";

    Vector2 pointer = new(1, 1);
    int buttons;
    float wheel;
    Key key, heldKey;
    string typed = "";

    Player(Stream commands, Stream answers, Turns? turns)
    {
        this.turns = turns;
        this.answers = new(answers) { AutoFlush = true };
        villager = new(this);
        Ravok.Game.UIMgr.Event_UICreated += ShownWindows.Note;
        new Thread(() =>
        {
            using StreamReader reader = new(commands);
            while (reader.ReadLine() is { } line) lines.Enqueue(JsonSerializer.Deserialize<Line>(line)!);
            over = true;
        })
        { IsBackground = true }.Start();
    }

    /// <summary>Without a GPU pictures cost more than all the rest, and nobody sees them.</summary>
    public bool WantsPicture => Clock.FrameCount % FramesAPicture == 0;

    public static int Run(string commands, string answers, DateTime now, string[] game)
    {
        Turns? turns = null;
        // With a seed, the start time goes to Turns; without one, the clock is shifted by a fixed
        // amount, so it begins near the given time and runs on from there.
        if (game is ["--seed", var seed, .. var others]) (turns, game) = (new(int.Parse(seed), now), others);
        else Clock.Shift = now - DateTime.UtcNow;
        return DesktopGame.Run(game,
            new Player(new AnonymousPipeClientStream(PipeDirection.In, commands), new AnonymousPipeClientStream(PipeDirection.Out, answers), turns));
    }

    public void Feed(DeviceInput input)
    {
        if (turns is null) lead.Keep();
        else turns.LetServerWork();
        surveyor.Look();
        ledger.Look();
        if (handsOff) return;
        input.Pointer = pointer;
        input.Buttons = buttons;
        input.Wheel = wheel;
        // A shift count wraps at 64, so a key numbered 64 or higher would set the bit of another
        // key.
        input.Keys = 1ul << (int)key | 1ul << (int)heldKey;
        input.Strokes.Clear();
        if (typed != "") input.Strokes.Add(new(Key.None, typed));
        if (key != Key.None) input.Strokes.Add(new(key));
        // Wheel, key and text count for a single feed, or they would repeat each frame; pointer,
        // buttons and heldKey stay as they are.
        wheel = 0;
        key = Key.None;
        typed = "";
    }

    public void BetweenFrames()
    {
        if ((film is not null || turns is not null) && running is null && lines.IsEmpty && !over)
        {
            // Nothing happens on a film or with a seed while the next line is on its way.
            SpinWait.SpinUntil(() => !lines.IsEmpty || over);
        }

        Expose();
        WaveTasksAway();
        if (running is null)
        {
            if (lines.TryDequeue(out Line? line))
            {
                answer = "";
                running = Do(line).GetEnumerator();
            }
            else if (over)
            {
                turns?.End();
                Loop.Quit();
            }

            return;
        }
        try
        {
            // One step per call; when the routine has ended, the text sent is whatever the command
            // left in answer, which was emptied before it began.
            if (running.MoveNext()) return;
            Answer(new(true, answer));
        }
        catch (LineFailed e)
        {
            Answer(new(false, e.Message));
        }
        catch (Exception e)
        {
            Answer(new(false, e.ToString()));
        }
    }

    void Answer(Answer a)
    {
        running = null;
        // A failed routine may have stopped between press and release, and the next line must not
        // begin with a button down.
        if (!a.Good) buttons = 0;
        answers.WriteLine(JsonSerializer.Serialize(a with { Now = Clock.UtcNow, Errors = log.TakeErrors() }));
    }
}
