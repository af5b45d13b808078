using System.Numerics;
using System.Text.Json;

namespace Ravok.Engine;

/// <summary>What an asset is made of. Names are unique among assets of one kind.</summary>
public enum AssetKind { Text, Bytes, Template, Archetype, Atlas, Picture, Sound, Puppet, Material }

/// <summary>Where a sprite lies in its atlas, in texture pixels from the top left.</summary>
public readonly record struct SpriteEntry(string Name, int Page, Rect Area, Vector4 Border, Vector2 Pivot);

/// <summary>One line of an archive's manifest.</summary>
public sealed record AssetEntry
{
    public required string Name { get; init; }
    public required AssetKind Kind { get; init; }

    /// <summary>The folder that the index gives for the asset.</summary>
    public string Folder { get; init; } = "";

    /// <summary>The file inside the archive; several for an atlas of several pages.</summary>
    public required string[] Files { get; init; }

    /// <summary>Where a designer finds it, for messages.</summary>
    public string Source { get; init; } = "";

    /// <summary>Which element of the file it is, when the file holds several; -1 for the whole file.</summary>
    public int Part { get; init; } = -1;

    /// <summary>What a family of templates fills into its placeholders for this one.</summary>
    public IReadOnlyDictionary<string, string>? Values { get; init; }

    public SpriteEntry[] Sprites { get; init; } = [];

    /// <summary>Width and height of each page of an atlas.</summary>
    public (int Width, int Height)[] Pages { get; init; } = [];

    /// <summary>Texture pixels for one pixel of the picture.</summary>
    public float Density { get; init; } = 1;

    /// <summary>Length of a sound.</summary>
    public float Seconds { get; init; }

    public void Write(Utf8JsonWriter to)
    {
        to.WriteStartObject();
        to.WriteString("name", Name);
        to.WriteString("kind", Kind.ToString());
        if (Folder.Length > 0) to.WriteString("folder", Folder);
        to.WriteStartArray("files");
        foreach (string file in Files) to.WriteStringValue(file);
        to.WriteEndArray();
        if (Source.Length > 0) to.WriteString("source", Source);
        if (Part >= 0) to.WriteNumber("part", Part);
        if (Density != 1) to.WriteNumber("density", Density);
        if (Seconds > 0) to.WriteNumber("seconds", Seconds);
        if (Values is not null)
        {
            to.WriteStartObject("values");
            foreach ((string name, string value) in Values) to.WriteString(name, value);
            to.WriteEndObject();
        }
        if (Pages.Length > 0)
        {
            to.WriteStartArray("pages");
            foreach ((int width, int height) in Pages)
            {
                to.WriteNumberValue(width);
                to.WriteNumberValue(height);
            }
            to.WriteEndArray();
        }
        if (Sprites.Length > 0)
        {
            to.WriteStartArray("sprites");
            foreach (SpriteEntry s in Sprites)
            {
                to.WriteStartArray();
                to.WriteStringValue(s.Name);
                to.WriteNumberValue(s.Page);
                foreach (float f in (ReadOnlySpan<float>)[s.Area.X, s.Area.Y, s.Area.Width, s.Area.Height, s.Pivot.X, s.Pivot.Y]) to.WriteNumberValue(f);
                if (s.Border != default)
                    foreach (float f in (ReadOnlySpan<float>)[s.Border.X, s.Border.Y, s.Border.Z, s.Border.W]) to.WriteNumberValue(f);
                to.WriteEndArray();
            }
            to.WriteEndArray();
        }
        to.WriteEndObject();
    }

    public static AssetEntry Read(JsonElement from)
    {
        SpriteEntry[] sprites = [];
        if (from.TryGetProperty("sprites", out JsonElement list))
        {
            sprites = new SpriteEntry[list.GetArrayLength()];
            int i = 0;
            foreach (JsonElement s in list.EnumerateArray())
            {
                float At(int index) => s[index].GetSingle();
                sprites[i++] = new(s[0].GetString()!, s[1].GetInt32(), new(At(2), At(3), At(4), At(5)),
                    s.GetArrayLength() > 8 ? new(At(8), At(9), At(10), At(11)) : default, new(At(6), At(7)));
            }
        }
        return new()
        {
            Name = from.GetProperty("name").GetString()!,
            Kind = Enum.Parse<AssetKind>(from.GetProperty("kind").GetString()!),
            Folder = Text("folder"),
            Files = [.. from.GetProperty("files").EnumerateArray().Select(f => f.GetString()!)],
            Source = Text("source"),
            Part = from.TryGetProperty("part", out JsonElement part) ? part.GetInt32() : -1,
            Density = Number("density", 1),
            Seconds = Number("seconds", 0),
            Values = from.TryGetProperty("values", out JsonElement values)
                ? values.EnumerateObject().ToDictionary(v => v.Name, v => v.Value.GetString()!)
                : null,
            Sprites = sprites,
            // An archive without them is none of ours.
            Pages = sprites.Length > 0 ? [.. from.GetProperty("pages").EnumerateArray().Select(n => n.GetInt32()).Chunk(2).Select(n => (n[0], n[1]))] : [],
        };

        string Text(string name) => from.TryGetProperty(name, out JsonElement e) ? e.GetString()! : "";
        float Number(string name, float otherwise) => from.TryGetProperty(name, out JsonElement e) ? e.GetSingle() : otherwise;
    }
}
