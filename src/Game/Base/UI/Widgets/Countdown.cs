namespace Ravok.Game;

/// <summary>
/// Makes its label count down to a moment of server time. It needs no timer, so it survives a lost connection and costs nothing while hidden.
/// </summary>
public sealed class Countdown : BindableComponent
{
    long end, shownSeconds;
    Func<long, string>? words;
    Action? ended;

    /// <param name="words">The label's text for the seconds that are left.</param>
    /// <param name="ended">Called once, in the first frame in which the label is in view and the time is over.</param>
    public void RunTo(long endMillisecond, Func<long, string> words, Action? ended = null)
    {
        (end, shownSeconds, this.words, this.ended) = (endMillisecond, -1, words, ended);
        Write();
    }

    /// <summary>Leaves the label to its owner.</summary>
    public void Stop() => (words, ended) = (null, null);

    protected override void Update()
    {
        if (words is null) return;
        Write();
        if (shownSeconds > 0) return;
        Action? call = ended;
        Stop();
        call?.Invoke();
    }

    void Write()
    {
        long seconds = Math.Max(0, (end - TimerMgr.TimestampMillisecond + 999) / 1000);
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        Object.Get<Label>()!.Text = words!(seconds);
    }
}
