using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

// Game and server take turns, so that a seed repeats its life however busy the machine is: the server does nothing during a frame, and no
// frame begins before it has answered all that was asked.
sealed partial class RandomVillager
{
    /// <summary>Seconds of game time, and of real time for a single answer.</summary>
    const int Patience = 60;

    readonly GameTime time = new();
    bool isServerSlow;

    /// <summary>One frame; operations never step the loop in another way.</summary>
    void Step(float seconds = 1f / 60)
    {
        if (!isServerSlow) AwaitAnswers();
        lock (server.World) Loop.Step(seconds);
        server.World.Tick();
    }

    void Pass(float seconds, float frame = 0.04f)
    {
        for (; seconds > 0.001f; seconds -= frame) Step(frame);
    }

    /// <summary>The computer sleeps between two frames.</summary>
    public void Sleep(int hours) => Step(hours * 3600);

    void Until(Func<bool> condition)
    {
        for (float end = Clock.RealTime + Patience; !condition(); Step())
            if (Clock.RealTime > end) throw Stuck();
    }

    /// <summary>Until the game has heard and handled the answers to all that it has sent.</summary>
    void Settle() => Until(() => GameNetMgr.Unhandled == 0);

    /// <summary>He plays on for a moment while the server answers nothing.</summary>
    [Operation(10)]
    string Hurry()
    {
        Func<string>[] quick = [TapAny, Harvest, OpenBall, Merge, Feed, Sell, Buy, SufferRaid];
        AwaitAnswers();
        lock (server.World)
        {
            isServerSlow = true;
            for (int i = 0; i < 4; i++, Pass(chance.Next(3) * 0.04f)) quick[chance.Next(quick.Length)]();
            isServerSlow = false;
        }

        return "hurry";
    }

    void AwaitAnswers() => Await(() => Http.Unanswered == 0 && !GameNetMgr.AwaitsServer);

    void Await(Func<bool> condition)
    {
        if (!SpinWait.SpinUntil(condition, TimeSpan.FromSeconds(Patience))) throw Stuck();
    }

    TimeoutException Stuck() => new($"Still at {LaunchMgr.CurrentProgress}, in {UIMgr.CurrentUI?.Name}\n{string.Join("\n", Faults)}");

    /// <summary>The server lives in the game's time, which stands still while the game starts again.</summary>
    sealed class GameTime : TimeProvider
    {
        long stopped;

        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        public void Stop() => Volatile.Write(ref stopped, Clock.UtcNow.Ticks);

        public void GoOn() => Volatile.Write(ref stopped, 0);

        public override DateTimeOffset GetUtcNow() => Volatile.Read(ref stopped) is > 0 and var ticks ? new(ticks, TimeSpan.Zero) : new(Clock.UtcNow);

        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override long GetTimestamp() => GetUtcNow().Ticks;

        /// <summary>Never rings: the server's routines get their turn after each frame.</summary>
        public override ITimer CreateTimer(System.Threading.TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
            base.CreateTimer(callback, state, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
    }
}
