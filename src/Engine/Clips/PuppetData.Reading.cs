/*
 * Fills a PuppetData from the root element of a parsed clip file; Parse calls Read once on a new
 * object. Parts are taken in file order and may name only parts that stand before them, so one
 * forward pass can then compute all rest matrices. Draw order, skins and clips follow, and each
 * clip gathers its ready-made moves and its hand-written keys into one list of tracks. Bad content
 * ends in an exception, and Parse wraps the kinds it lists in a FormatException that carries the
 * puppet's name.
 */
using System.Numerics;
using System.Text.Json;

namespace Ravok.Engine;

// The format is described in docs/looks.md.
public sealed partial class PuppetData
{
    void Read(JsonElement file)
    {
        if (file.TryGetProperty("size", out JsonElement size)) (Width, Height) = (size[0].GetSingle(), size[1].GetSingle());
        // Only the names are kept here; the Shared property loads those puppets when a clip lookup
        // first needs them.
        if (file.TryGetProperty("use", out JsonElement use))
            shared.AddRange(use.ValueKind == JsonValueKind.String ? [use.GetString()!] : use.EnumerateArray().Select(u => u.GetString()!));
        // SkinSprite looks for the name "body" when a skin is itself a picture, so this short form
        // must use that name.
        if (file.TryGetProperty("sprite", out JsonElement single)) parts.Add(new() { Name = "body", Parent = 0, Sprite = single.GetString()! });
        List<(int Z, int Part)> order = [(0, 0)];
        // Two parts at this point mean the root and the body from "sprite", so the body has index
        // 1.
        if (parts.Count == 2) order.Add((0, 1));
        if (file.TryGetProperty("parts", out JsonElement list))
            foreach (JsonElement part in list.EnumerateArray())
            {
                // The count is read before the part is added, so it is the index that the part is
                // about to get.
                order.Add((part.TryGetProperty("z", out JsonElement z) ? z.GetInt32() : 0, parts.Count));
                parts.Add(ReadPart(part));
            }
        MeasureAims();
        // The sort is stable, so parts of equal z keep their file order: z values 0, 0, -1 for
        // parts 0, 1, 2 give the order 2, 0, 1.
        drawOrder = [.. order.OrderBy(o => o.Z).Select(o => o.Part)];
        if (file.TryGetProperty("skins", out JsonElement looks))
            foreach (JsonProperty skin in looks.EnumerateObject())
                skins[skin.Name] = skin.Value.EnumerateObject().ToDictionary(p => p.Name, p => p.Value.GetString()!);
        if (file.TryGetProperty("clips", out JsonElement all))
            foreach (JsonProperty clip in all.EnumerateObject()) clips[clip.Name] = ReadClip(clip.Name, clip.Value);
    }

    /// <summary>
    /// Places each part as it stands at rest and notes the angle to its aim. Parents and aims have
    /// smaller indices than the part itself, so their matrices are ready when they are needed. A
    /// part at (0, 0) under an unturned root that aims at (0, 10) gets a RestAim of 90.
    /// </summary>
    void MeasureAims()
    {
        Matrix3x2[] places = new Matrix3x2[parts.Count];
        for (int i = 0; i < parts.Count; i++)
        {
            Part part = parts[i];
            Matrix3x2 above = part.Parent < 0 ? Matrix3x2.Identity : places[part.Parent];
            places[i] = Part.Matrix(part.Place, part.Scale, part.Turn) * above;
            if (part.Aim >= 0) part.RestAim = Part.AngleTo(places[part.Aim].Translation, part.Place, above);
        }
    }

    Part ReadPart(JsonElement part)
    {
        string name = part.GetProperty("name").GetString()!;
        return new()
        {
            Name = name,
            Sprite = Text(part, "sprite", ""),
            Parent = Earlier(Text(part, "parent", Root), "hangs on"),
            Aim = Earlier(Text(part, "aim", ""), "points at"),
            Faces = Earlier(Text(part, "faces", ""), "faces"),
            Place = Pair(part, "at", Vector2.Zero),
            Turn = Number(part, "turn", 0),
            Alpha = Number(part, "alpha", 1),
            Scale = Pair(part, "scale", Vector2.One),
            Pivot = part.TryGetProperty("pivot", out _) ? Pair(part, "pivot", default) : null,
        };

        // The part being read is not in the list yet, so naming itself fails just like naming a
        // later part. An empty name means no relation and gives -1.
        int Earlier(string other, string relation) => other.Length == 0 ? -1
            : IndexOf(other) is >= 0 and int index ? index
            : throw new InvalidOperationException($"part \"{name}\" {relation} \"{other}\", which does not stand before it");
    }

    static PuppetClip ReadClip(string name, JsonElement clip)
    {
        float length = clip.GetProperty("length").GetSingle();
        List<PuppetTrack> tracks = [];
        if (clip.TryGetProperty("moves", out JsonElement moves))
            foreach (JsonElement move in moves.EnumerateArray())
            {
                // A bare string plays the move once on the root over the whole clip. An object can
                // narrow it: "from" 0.5 and "count" 2 in a clip of 2 seconds give two rounds of
                // 0.75 seconds.
                bool plain = move.ValueKind == JsonValueKind.String;
                string kind = plain ? move.GetString()! : move.GetProperty("do").GetString()!;
                // Make yields no tracks for an unknown name, so without this check a misspelt move
                // would silently do nothing.
                if (!PuppetMoves.Names.Contains(kind)) throw new InvalidOperationException($"clip \"{name}\" asks for the unknown move \"{kind}\"");
                tracks.AddRange(plain
                    ? PuppetMoves.Make(kind, Root, 0, length, 1, 1)
                    : PuppetMoves.Make(kind, Text(move, "part", Root), Number(move, "from", 0),
                        Number(move, "to", length), (int)Number(move, "count", 1), Number(move, "amount", 1)));
            }
        // Part names are not checked here: BoundClip leaves out tracks whose part the puppet
        // lacks, which lets puppets with different parts share a clip.
        if (clip.TryGetProperty("keys", out JsonElement keyed))
            foreach (JsonProperty part in keyed.EnumerateObject())
                foreach (JsonProperty channel in part.Value.EnumerateObject())
                    foreach (PuppetChannel target in Channels(name, channel.Name))
                        tracks.Add(new(part.Name, target, [.. channel.Value.EnumerateArray().Select(ReadKey)]));
        // An event has one time or an array of them; "step" at [0.2, 0.6] and "hit" at 0.4 become
        // step, hit, step.
        PuppetEvent[] events = clip.TryGetProperty("events", out JsonElement named)
            ? [.. named.EnumerateObject().SelectMany(e => e.Value.ValueKind == JsonValueKind.Array
                ? e.Value.EnumerateArray().Select(t => new PuppetEvent(e.Name, t.GetSingle()))
                : [new(e.Name, e.Value.GetSingle())]).OrderBy(e => e.Time)]
            : [];
        // PuppetTrack.At and SpriteAt read a key without checking that there is one, so tracks
        // without keys must not get through.
        return new(name, length, events, [.. tracks.Where(t => t.Keys.Length > 0)]);
    }

    static PuppetChannel[] Channels(string clip, string name) => name switch
    {
        "x" => [PuppetChannel.X],
        "y" => [PuppetChannel.Y],
        "turn" => [PuppetChannel.Turn],
        "scale" => [PuppetChannel.ScaleX, PuppetChannel.ScaleY],
        "scaleX" => [PuppetChannel.ScaleX],
        "scaleY" => [PuppetChannel.ScaleY],
        "alpha" => [PuppetChannel.Alpha],
        "sprite" => [PuppetChannel.Sprite],
        _ => throw new InvalidOperationException($"clip \"{clip}\" moves the unknown value \"{name}\""),
    };

    /// <summary>
    /// A key is an array of time, value and an optional ease, which shapes the way from this key to
    /// the next. A text as value is a picture name, and the number then stays 0.
    /// </summary>
    static PuppetKey ReadKey(JsonElement key)
    {
        float time = key[0].GetSingle();
        if (key[1].ValueKind == JsonValueKind.String) return new(time, 0, Sprite: key[1].GetString()!);
        return new(time, key[1].GetSingle(), key.GetArrayLength() > 2 ? Enum.Parse<KeyEase>(key[2].GetString()!, ignoreCase: true) : KeyEase.Smooth);
    }

    static string Text(JsonElement owner, string name, string otherwise) => owner.TryGetProperty(name, out JsonElement value) ? value.GetString()! : otherwise;

    /// <summary>
    /// The fallback serves only a missing property; a value that is no number throws.
    /// </summary>
    static float Number(JsonElement owner, string name, float otherwise) => owner.TryGetProperty(name, out JsonElement value) ? value.GetSingle() : otherwise;

    /// <summary>
    /// A single number fills both halves, so a "scale" of 2 means (2, 2).
    /// </summary>
    static Vector2 Pair(JsonElement owner, string name, Vector2 otherwise) =>
        !owner.TryGetProperty(name, out JsonElement value) ? otherwise
        : value.ValueKind == JsonValueKind.Number ? new(value.GetSingle())
        : new(value[0].GetSingle(), value[1].GetSingle());
}
