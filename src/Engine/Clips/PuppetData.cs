using System.Numerics;
using System.Text.Json;

namespace Ravok.Engine;

/// <summary>A skeletal picture: parts, bones, skins and clips.</summary>
public sealed partial class PuppetData : EngineObject
{
    /// <summary>The part that stands for the whole puppet; its zero point is the ground below the middle.</summary>
    public const string Root = "root";

    /// <summary>A part is a bone, with or without a picture.</summary>
    internal sealed class Part
    {
        public string Name = "", Sprite = "";
        public int Parent = -1;
        public Vector2 Place, Scale = Vector2.One;
        public float Turn, Alpha = 1;
        public Vector2? Pivot;

        /// <summary>The part that this one points at, or -1, and the angle at which it stands at rest.</summary>
        public int Aim = -1;
        public float RestAim;

        /// <summary>The part to whose side this one turns, or -1. It is drawn looking to the left, and mirrored while that part is to its right.</summary>
        public int Faces = -1;

        public static Matrix3x2 Matrix(Vector2 place, Vector2 scale, float turn) =>
            Matrix3x2.CreateScale(scale) * Matrix3x2.CreateRotation(turn * (MathF.PI / 180)) * Matrix3x2.CreateTranslation(place);

        /// <summary>Degrees from the part's place to its aim, in the space of the part above.</summary>
        public static float AngleTo(Vector2 aim, Vector2 place, in Matrix3x2 above)
        {
            if (!Matrix3x2.Invert(above, out Matrix3x2 inverse)) return 0;
            Vector2 way = Vector2.Transform(aim, inverse) - place;
            return MathF.Atan2(way.Y, way.X) * (180 / MathF.PI);
        }
    }

    readonly Dictionary<string, PuppetClip> clips = [];
    readonly Dictionary<string, BoundClip> bound = [];
    internal readonly Dictionary<string, Sprite?> sprites = [];
    readonly Dictionary<string, Dictionary<string, string>> skins = [];
    readonly List<Part> parts = [new() { Name = Root }];
    readonly List<string> shared = [];
    PuppetData[]? sharedData;
    int[] drawOrder = [];

    public float Width { get; private set; } = 100;
    public float Height { get; private set; } = 100;

    public bool HasClip(string name) => Find(name) is not null;

    /// <summary>Seconds; 0 for a clip that does not exist.</summary>
    public float DurationOf(string clip) => Find(clip)?.Length ?? 0;

    public IReadOnlyList<PuppetEvent> EventsOf(string clip) => Find(clip)?.Events ?? [];

    /// <summary>Its own clips, then those that it shares with other puppets.</summary>
    public IReadOnlyList<string> ClipNames => [.. clips.Keys.Concat(Shared.SelectMany(s => s.ClipNames)).Distinct()];

    /// <summary>Names of all pictures, of every skin and clip.</summary>
    public IEnumerable<string> SpriteNames => parts.Select(p => p.Sprite)
        .Concat(skins.Values.SelectMany(s => s.Values))
        .Concat(clips.Values.SelectMany(c => c.Tracks).SelectMany(t => t.Keys).Select(k => k.Sprite))
        .Where(n => n.Length > 0).Distinct();

    /// <summary>Puppets whose clips this one takes over.</summary>
    public IReadOnlyList<string> SharedNames => shared;

    internal List<Part> Parts => parts;

    /// <summary>Back to front.</summary>
    internal int[] DrawOrder => drawOrder;

    internal int IndexOf(string part) => parts.FindIndex(p => p.Name == part);

    internal string SkinSprite(string skin, Part part) =>
        skins.TryGetValue(skin, out Dictionary<string, string>? own) && own.TryGetValue(part.Name, out string? sprite) ? sprite
        : part.Name == "body" && IsPicture(skin) ? skin
        : part.Sprite;

    /// <summary>The name of a picture is a skin too, so that one clip file serves everything that is of one piece.</summary>
    static bool IsPicture(string skin) => skin.Contains('/');

    internal Vector2 SizeOf(string skin) => IsPicture(skin) && SpriteOf(skin) is { } sprite ? sprite.Size : new(Width, Height);

    internal Sprite? SpriteOf(string name)
    {
        if (name.Length == 0) return null;
        if (!sprites.TryGetValue(name, out Sprite? sprite) || sprite is { IsDestroyed: true }) sprites[name] = sprite = Assets.Load<Sprite>(name);
        return sprite;
    }

    /// <summary>The clip with its tracks tied to this puppet's parts, or null.</summary>
    internal BoundClip? Bind(string name)
    {
        if (bound.TryGetValue(name, out BoundClip? known)) return known;
        return Find(name) is { } clip ? bound[name] = new(this, clip) : null;
    }

    PuppetClip? Find(string name)
    {
        if (clips.TryGetValue(name, out PuppetClip? own)) return own;
        foreach (PuppetData other in Shared)
            if (other.Find(name) is { } clip) return clip;
        return null;
    }

    PuppetData[] Shared => sharedData ??= [.. shared.Select(Assets.Load<PuppetData>).OfType<PuppetData>()];

    /// <summary>Reads a clip file of the content folder.</summary>
    /// <exception cref="FormatException">The text is no clip file; the message names the place.</exception>
    public static PuppetData Parse(string name, string text)
    {
        PuppetData data = new() { Name = name };
        try
        {
            using JsonDocument file = JsonDocument.Parse(text, new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
            data.Read(file.RootElement);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or KeyNotFoundException or IndexOutOfRangeException)
        {
            throw new FormatException($"Puppet {name}: {e.Message}", e);
        }
        return data;
    }
}

/// <summary>A named moment in a clip.</summary>
public readonly record struct PuppetEvent(string Name, float Time);

/// <summary>A clip's tracks, sorted by what they move: tracks of the same value add up.</summary>
sealed class BoundClip
{
    public readonly record struct Step(int Part, PuppetChannel Channel, PuppetTrack Track, float Factor);

    public PuppetClip Clip { get; }
    public Step[] Steps { get; }

    public BoundClip(PuppetData data, PuppetClip clip)
    {
        Clip = clip;
        // Sorting the steps themselves, which are no objects, would have the runtime compile the whole of a sort.
        PuppetTrack[] tracks = [.. clip.Tracks.Where(t => data.IndexOf(t.Part) >= 0).OrderBy(t => data.IndexOf(t.Part)).ThenBy(t => (int)t.Channel)];
        Steps = Array.ConvertAll(tracks, t => new Step(data.IndexOf(t.Part), t.Channel, t, t.IsShare ? data.Height : 1));
    }
}
