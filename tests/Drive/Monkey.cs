using System.Numerics;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

/// <summary>Somebody who clicks, drags and types without knowing what he does. He likes best what he has not tried yet.</summary>
sealed partial class Monkey : IDisposable
{
    const int FrameRate = 20, WaitingRate = 10, DeedsRemembered = 16;

    /// <summary>In frames.</summary>
    const int LongestLag = 30;

    /// <summary>Seconds for which nothing may answer the mouse, and for which game and server may differ on a main screen.</summary>
    const float LongestBlock = 90, LongestDifference = 10;

    /// <summary>Their buttons end the program or the account; he only closes them.</summary>
    static readonly string[] finalWindows = ["QuitGameUI", "LogoutAccountUI", "RepairUI", "RestartGameUI"];

    readonly Player hands;
    readonly Villager villager;
    readonly Turns? turns;
    readonly Random chance;

    /// <summary>Nothing falls into his lap, and no window opens that he has not opened himself.</summary>
    readonly bool isNewcomer;

    readonly MonkeyMemory memory = MonkeyMemory.Load();
    readonly Queue<string> last = [];

    /// <summary>What he touched last, and in which window.</summary>
    string[]? door;

    float lastFree = Clock.RealTime, lastBoredom, apartFor;

    /// <summary>The deeds after which game and server began to differ; null while they agree.</summary>
    string? beforeDifference;

    public Monkey(Player hands, Villager villager, Turns? turns, int seed, bool isNewcomer = false)
    {
        (this.hands, this.villager, this.turns, chance, this.isNewcomer) = (hands, villager, turns, new(seed), isNewcomer);
        for (UIBase? open = UIMgr.CurrentUI; open is not null; open = open.PreviousUI) NoteWindow(open);
        UIMgr.Event_UIShow += NoteWindow;
    }

    public string LastDeeds => string.Join('\n', last);

    public uint Digest => memory.Digest;

    static string Window => UIMgr.CurrentUI?.Name ?? "";

    static bool IsConnected => GameNetMgr.GameNetwork?.client.State == SocketState.Connected && LaunchMgr.CurrentProgress == LaunchProgress.LaunchCompleted;

    static bool IsOnOwnBoard => IsConnected && MapMgr.MapEnabled && !MapMgr.IsBoardLeft && UIMgr.CurrentUI is BaseCampUICtrl or DefensiveSceneUICtrl;

    /// <summary>One deed and a pause after it.</summary>
    public void Act()
    {
        float began = Clock.RealTime;
        if (turns is not null && chance.Next(12) == 0) turns.Lag = chance.Next(LongestLag);
        Do(Choose());
        Pass(chance.Next(12) switch { < 2 => 0.05f, 2 => 3, _ => 0.5f });
        // He may just have played on the board all the time.
        if (Clock.RealTime > lastFree + LongestBlock && Press(_ => true) is null)
            throw new LineFailed($"nothing can be pressed in {GameMgr.CurrentState} after:\n{LastDeeds}");
        Compare(Clock.RealTime - began);
    }

    /// <summary>One try to get back to the village.</summary>
    public void SeekWayOut()
    {
        string[] waysOut = ["surrenderButton", "confimButton", "okButton", "reconnectButton", "backButton", "returnButton", "baseCampEntranceButton"];
        Do(finalWindows.Any(Player.IsOpen) ? Escape() : FollowHand() ?? (chance.Next(3) == 0 ? Escape()
            : Press(widget => waysOut.Contains(widget.Name)) ?? Press(_ => true) ?? ClickAnywhere()));
        Pass(1);
    }

    public void Dispose()
    {
        UIMgr.Event_UIShow -= NoteWindow;
        memory.Save();
    }

    static void Pass(float seconds) =>
        Loop.FastForward(seconds, seconds < 0.2f ? FrameRate : WaitingRate, draw: false, yields: Desktop.OwnServer.Seed is null);

    void Do(Deed deed)
    {
        last.Enqueue($"    {Clock.UtcNow.ToLocalTime():HH:mm:ss} {Window}: {deed.Kind} {deed.What}{(turns?.Lag > 0 ? ", on a slow line" : "")}");
        if (last.Count > DeedsRemembered) last.Dequeue();
        memory.Did(deed.Kind, deed.What);
        foreach (string _ in deed.Moments) Pass(1f / FrameRate);
    }

    /// <summary>After every deed, since the next login would wipe a difference out. A window may hold back a reward until it is closed.</summary>
    void Compare(float passed)
    {
        if (!IsConnected || !MapMgr.MapEnabled || GameNetMgr.Unhandled > 0) return;
        string differences = Agreement.Differences();
        if (differences == "")
        {
            (beforeDifference, apartFor) = (null, 0);
            return;
        }

        beforeDifference ??= $"{LastDeeds}\n    {differences}";
        if (IsOnOwnBoard && (apartFor += passed) > LongestDifference) throw new LineFailed($"{differences}\n  It began after:\n{beforeDifference}");
    }

    void NoteWindow(UIBase window)
    {
        memory.Windows.Add(window.GetType().Name);
        if (door is not null && door[1] != window.Name && window is not BaseCampUICtrl) memory.Doors[window.Name] = door;
    }

    void Touch(string name)
    {
        lastBoredom = memory.Boredom.GetValueOrDefault(name);
        memory.Touched(name, Window);
        door = [name, Window];
    }

    Vector2 Anywhere() => new(chance.Next(Devices.Window.Width), chance.Next(Devices.Window.Height));

    /// <summary>A kind of deed, its details for a report, and what the hands do frame by frame.</summary>
    sealed record Deed(string Kind, string What, IEnumerable<string> Moments);
}
