using System.Numerics;

namespace Ravok.Engine;

/// <summary>A skeletal picture: parts, bones, skins and clips.</summary>
public sealed partial class PuppetData : EngineObject
{
    public float Width { get; init; }
    public float Height { get; init; }

    /// <summary>Reads a clip file of the content folder.</summary>
    internal static PuppetData Parse(string name, string text) => throw new NotImplementedException();

    public bool HasClip(string name) => throw new NotImplementedException();

    /// <summary>Seconds; 0 for a clip that does not exist.</summary>
    public float DurationOf(string clip) => throw new NotImplementedException();

    public IReadOnlyList<PuppetEvent> EventsOf(string clip) => throw new NotImplementedException();

    public IReadOnlyList<string> ClipNames => throw new NotImplementedException();
}

/// <summary>A named moment in a clip.</summary>
public readonly record struct PuppetEvent(string Name, float Time);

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
}

/// <summary>The one runtime of puppets; the world component and the widget both show one and offer the same calls.</summary>
public sealed partial class Puppet
{
    public PuppetData? Data { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Builds the pose from the data; without <paramref name="overwrite"/> only if that has not happened yet.</summary>
    public void Initialize(bool overwrite = false) => throw new NotImplementedException();

    public PuppetEntry Play(int track, string clip, bool loop) => throw new NotImplementedException();

    /// <summary>Starts the clip when the track's last one has ended, plus a delay.</summary>
    public PuppetEntry Queue(int track, string clip, bool loop, float delay = 0) => throw new NotImplementedException();

    public PuppetEntry? Current(int track) => throw new NotImplementedException();

    public void ClearTrack(int track) => throw new NotImplementedException();

    public void ClearTracks() => throw new NotImplementedException();

    public void SetupPose() => throw new NotImplementedException();

    public string Skin { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Moves all tracks on; 0 shows the pose in this frame.</summary>
    public void Advance(float seconds) => throw new NotImplementedException();

    /// <summary>0 freezes the puppet.</summary>
    public float TimeScale { get; set; } = 1;

    public Color Tint { get; set; } = Color.White;

    public float ScaleX { get; set; } = 1;

    public float ScaleY { get; set; } = 1;

    /// <summary>At the end of a clip, and after each round of a loop, on any track.</summary>
    public Action<PuppetEntry>? Complete;

    /// <summary>A clip passed one of its named moments.</summary>
    public Action<PuppetEntry, string>? Event;

    /// <summary>The pose stands in the world, before it is drawn.</summary>
    public Action? WorldUpdated;

    public PuppetBone? Bone(string name) => throw new NotImplementedException();
}

/// <summary>A bone that code reads or moves.</summary>
public sealed class PuppetBone
{
    public string Name { get; internal init; } = "";
    public Vector2 LocalPosition { get; set; }
    public Vector3 WorldPosition => throw new NotImplementedException();
}

/// <summary>A puppet on the board.</summary>
public sealed class PuppetRenderer : Renderer
{
    [Authored] public PuppetData? Data;
    /// <summary>A clip that loops from activation on.</summary>
    [Authored] public string StartClip = "";
    [Authored] public string StartSkin = "";

    public Puppet Puppet => throw new NotImplementedException();

    public override Rect Bounds => throw new NotImplementedException();

    protected internal override void Draw(DrawBatch batch) => throw new NotImplementedException();
}
