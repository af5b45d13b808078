namespace Ravok.Engine;

/// <summary>One clip set on a track. A clip that does not exist has length 0 and completes on the next update.</summary>
public sealed class PuppetEntry
{
    public int Track { get; internal init; }
    public string Clip { get; internal init; } = "";
    public bool Loop { get; internal init; }
    public float Start { get; set; }
    public float End { get; set; }
    public float Time { get; set; }
    public float Speed { get; set; } = 1;

    /// <summary>Raised at the end, and after each round of a loop.</summary>
    public Action<PuppetEntry>? Complete;

    /// <summary>Raised the last end: nothing more will come of it.</summary>
    internal bool IsOver;

    /// <summary>Seconds to wait after the clip before it.</summary>
    internal float Delay;

    internal PuppetEntry? Next;

    /// <summary>Nothing was passed yet: events at the very beginning are still to come.</summary>
    internal bool IsFresh = true;
}
