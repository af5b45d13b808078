using System.Numerics;

namespace Ravok.Engine;

/// <summary>The one runtime of puppets; the world component and the widget both show one and offer the same calls.</summary>
public sealed partial class Puppet
{
    const int TrackCount = 4;

    readonly IPuppetHost host;
    readonly PuppetEntry?[] tracks = new PuppetEntry?[TrackCount];
    PuppetData? data;
    string skin = "";
    bool initialized;

    internal Puppet(IPuppetHost host) => this.host = host;

    public PuppetData? Data
    {
        get => data;
        set
        {
            if (ReferenceEquals(data, value)) return;
            data = value;
            Initialize(overwrite: true);
        }
    }

    /// <summary>Builds the pose from the data; without <paramref name="overwrite"/> only if that has not happened yet.</summary>
    public void Initialize(bool overwrite = false)
    {
        if (initialized && !overwrite) return;
        initialized = true;
        Array.Clear(tracks);
        SetupPose();
    }

    public PuppetEntry Play(int track, string clip, bool loop)
    {
        Initialize();
        MarkPose();
        return tracks[track] = NewEntry(track, clip, loop);
    }

    /// <summary>Starts the clip when the track's last one has ended, plus a delay.</summary>
    public PuppetEntry Queue(int track, string clip, bool loop, float delay = 0)
    {
        Initialize();
        PuppetEntry entry = NewEntry(track, clip, loop);
        entry.Delay = delay;
        // When nothing plays, an empty clip stands in for the one to wait for.
        PuppetEntry last = tracks[track] ??= new() { Track = track, IsOver = true };
        while (last.Next is { } next) last = next;
        last.Next = entry;
        return entry;
    }

    public PuppetEntry? Current(int track) => tracks[track] is { Clip.Length: > 0 } entry ? entry : null;

    public void ClearTrack(int track) => tracks[track] = null;

    public void ClearTracks() => Array.Clear(tracks);

    public string Skin
    {
        get => skin;
        set
        {
            skin = value;
            MarkPose();
        }
    }

    /// <summary>Moves all tracks on; 0 shows the pose in this frame.</summary>
    public void Advance(float seconds)
    {
        Initialize();
        float passed = seconds * TimeScale;
        bool moves = seconds == 0;
        for (int i = 0; i < TrackCount && passed > 0; i++)
            if (tracks[i] is { } entry && (!entry.IsOver || entry.Next is not null))
            {
                AdvanceTrack(entry, passed);
                moves = true;
            }
        if (moves) MarkPose();
        if (WorldUpdated is null) return;
        Settle();
        Listeners.Call(WorldUpdated);
    }

    /// <summary>0 freezes the puppet.</summary>
    public float TimeScale { get; set; } = 1;

    public Color Tint
    {
        get;
        set
        {
            field = value;
            host.PuppetChanged();
        }
    } = Color.White;

    public float ScaleX
    {
        get;
        set
        {
            field = value;
            MarkPose();
        }
    } = 1;

    public float ScaleY
    {
        get;
        set
        {
            field = value;
            MarkPose();
        }
    } = 1;

    /// <summary>At the end of a clip, and after each round of a loop, on any track.</summary>
    public Action<PuppetEntry>? Complete;

    /// <summary>A clip passed one of its named moments.</summary>
    public Action<PuppetEntry, string>? Event;

    /// <summary>The pose stands in the world, before it is drawn.</summary>
    public Action? WorldUpdated;

    /// <summary>The clip that loops from activation on, unless code has set another.</summary>
    internal void Begin(string startClip)
    {
        Initialize();
        if (startClip.Length > 0 && tracks[0] is null) Play(0, startClip, loop: true);
    }

    PuppetEntry NewEntry(int track, string clip, bool loop) => new() { Track = track, Clip = clip, Loop = loop, End = data.OrNull()?.DurationOf(clip) ?? 0 };

    void AdvanceTrack(PuppetEntry entry, float passed)
    {
        if (entry.IsOver)
        {
            StartNext(entry, passed);
            return;
        }
        float left = passed * entry.Speed, length = entry.End - entry.Start;
        // Handlers may set another clip, which ends this one's turn.
        bool current() => ReferenceEquals(tracks[entry.Track], entry);
        while (true)
        {
            float from = entry.Time, to = Math.Min(length, from + left);
            left -= to - from;
            entry.Time = to;
            RaiseEvents(entry, from, to);
            if (!current() || to < length) return;

            // A clip without length ends once: as a loop it would never stop ending.
            entry.IsOver = !entry.Loop || length <= 0;
            if (!entry.IsOver)
            {
                entry.Time = 0;
                entry.IsFresh = true;
            }
            Listeners.Call(entry.Complete, entry);
            Listeners.Call(Complete, entry);
            if (!current()) return;
            if (entry.Next is not null && !entry.IsOver)
            {
                entry.IsOver = true;
                entry.Time = length;
            }
            if (!entry.IsOver && left > 0) continue;
            if (entry.IsOver && entry.Next is not null) StartNext(entry, Math.Max(0, left / Math.Max(0.0001f, entry.Speed)));
            return;
        }
    }

    void StartNext(PuppetEntry entry, float passed)
    {
        if (entry.Next is not { } next) return;
        next.Delay -= passed;
        if (next.Delay > 0) return;
        tracks[entry.Track] = next;
        if (next.Delay < 0) AdvanceTrack(next, -next.Delay);
    }

    void RaiseEvents(PuppetEntry entry, float from, float to)
    {
        if (data.OrNull() is not { } puppet) return;
        bool first = entry.IsFresh;
        entry.IsFresh = false;
        foreach (PuppetEvent moment in puppet.EventsOf(entry.Clip))
        {
            float time = moment.Time - entry.Start;
            if (time > to || time < from || time == from && !first) continue;
            Tell(entry, moment.Name);
            if (!ReferenceEquals(tracks[entry.Track], entry)) return;
        }
    }

    /// <summary>By itself, because what it captures would otherwise be garbage of every frame.</summary>
    void Tell(PuppetEntry entry, string moment)
    {
        foreach (Action<PuppetEntry, string> listener in Delegate.EnumerateInvocationList(Event)) Guard.Run(() => listener(entry, moment));
    }
}

/// <summary>What shows a puppet: an object on the board or a widget.</summary>
interface IPuppetHost : IAnimated
{
    Transform Transform { get; }
    Puppet Puppet { get; }

    /// <summary>Length of one of the puppet's pixels in the host's own space.</summary>
    float PuppetUnit { get; }

    /// <summary>Draw the puppet anew.</summary>
    void PuppetChanged();

    void IAnimated.Advance(float seconds) => Puppet.Advance(seconds);
}
