using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Ravok.Engine;

/// <summary>
/// Typed assets by bare name, loaded once and kept. T is a text, sprite ("Atlas/name"), texture, material, sound clip, puppet, template
/// (<see cref="SceneObject"/>) or a component type, which means that component on the template's root.
/// </summary>
public static class Assets
{
    /// <summary>Folder of the packed content beside the program.</summary>
    public const string BuiltInFolder = "content";

    static readonly List<AssetArchive> archives = [];
    static readonly Dictionary<(AssetKind, string), (AssetArchive Archive, AssetEntry Entry)> index = [];
    static readonly Dictionary<(AssetKind, string), EngineObject> loaded = [];
    static readonly Dictionary<string, Sprite> sprites = [];
    static readonly Dictionary<string, Texture[]> atlasPages = [];

    /// <summary>Some windows ask for a picture of their own at each opening, and take the common one where there is none.</summary>
    static readonly HashSet<string> absentSprites = [];
    static readonly Dictionary<string, TemplateNode> files = [];
    static bool builtInOpen;

    static Assets() => StaticState.OnReset(() =>
    {
        ForgetTemplates();
        foreach (AssetArchive archive in archives.Where(a => !IsBuiltIn(a)).ToList()) archive.Close(andObjects: true);
        ProblemFound = null;
    });

    /// <summary>A fault in a template file; without a listener it becomes an error in the log.</summary>
    public static Action<TemplateProblem>? ProblemFound { get; set; }

    /// <summary>In the order of opening, those of the program first.</summary>
    public static IReadOnlyList<AssetArchive> Archives
    {
        get
        {
            OpenBuiltIn();
            return archives;
        }
    }

    /// <summary>Reads the index and the fonts, on any thread as long as no other one asks for assets: while the window opens, say.</summary>
    public static void WarmUp()
    {
        OpenBuiltIn();
        Font.WarmUp();
    }

    /// <summary>The asset; null and one error line when there is none.</summary>
    public static T? Load<T>(string name) where T : class
    {
        if (TryLoad(name, out T? asset)) return asset;
        Log.Error($"There is no {typeof(T).Name} named \"{name}\".");
        return null;
    }

    public static bool TryLoad<T>(string name, [NotNullWhen(true)] out T? asset) where T : class => (asset = Find(typeof(T), name) as T) is not null;

    public static bool Have(string name)
    {
        OpenBuiltIn();
        foreach (AssetKind kind in Enum.GetValues<AssetKind>())
            if (kind != AssetKind.Archetype && index.ContainsKey((kind, name))) return true;
        return false;
    }

    public static bool Have(AssetKind kind, string name)
    {
        OpenBuiltIn();
        return index.ContainsKey((kind, name));
    }

    /// <summary>The names in exactly this folder of the index, in index order.</summary>
    public static IReadOnlyList<string> NamesIn(string folder) =>
        [.. Archives.SelectMany(a => a.Entries).Where(e => e.Folder == folder && e.Kind != AssetKind.Archetype).Select(e => e.Name).Distinct()];

    /// <summary>All sprites of an atlas, in the order of the atlas.</summary>
    public static IReadOnlyList<Sprite> SpritesOf(string atlas)
    {
        OpenBuiltIn();
        if (!index.TryGetValue((AssetKind.Atlas, atlas), out var found)) return [];
        return [.. found.Entry.Sprites.Select(s => (Sprite)Find(typeof(Sprite), $"{atlas}/{s.Name}")!)];
    }

    /// <summary>Adds a packed archive; its assets win over those added before it.</summary>
    public static AssetArchive Open(string path)
    {
        OpenBuiltIn();
        return Add(AssetArchive.Read(path));
    }

    /// <inheritdoc cref="Open"/>
    public static AssetArchive Add(AssetArchive archive)
    {
        archives.Add(archive);
        foreach (AssetEntry entry in archive.Entries)
        {
            index[(entry.Kind, entry.Name)] = (archive, entry);
            Forget(entry);
        }
        ForgetTemplates();
        return archive;
    }

    /// <summary>The next load reads the asset from whichever archive has it then; who holds the old one keeps it.</summary>
    static void Forget(AssetEntry entry)
    {
        loaded.Remove((entry.Kind, entry.Name));
        if (entry.Kind == AssetKind.Picture) sprites.Remove(entry.Name);
        if (entry.Kind == AssetKind.Atlas && atlasPages.Remove(entry.Name))
            foreach (string sprite in sprites.Keys.Where(k => k.StartsWith(entry.Name + "/")).ToList()) sprites.Remove(sprite);
    }

    /// <summary>Any of them may have been built with a part, a picture or another template that has changed, or for want of one.</summary>
    static void ForgetTemplates()
    {
        absentSprites.Clear();
        foreach ((AssetKind, string) key in loaded.Keys.Where(k => k.Item1 == AssetKind.Template).ToList()) loaded.Remove(key);
    }

    /// <summary>Frees an asset: whoever still holds it reads null, the next load reads it anew.</summary>
    public static void Unload(EngineObject? asset)
    {
        if (asset is null) return;
        foreach (var pair in loaded.Where(p => ReferenceEquals(p.Value, asset)).ToList()) loaded.Remove(pair.Key);
        foreach (AssetArchive archive in archives) archive.Loaded.Remove(asset);
        if (asset is Texture texture) texture.Unload();
        else if (asset is SceneObject template) Scenes.Destroy(template);
        else asset.IsDestroyed = true;
    }

    /// <summary>For callers that know the type only at run time; null when there is no such asset.</summary>
    public static object? Find(Type type, string name)
    {
        OpenBuiltIn();
        if (type == typeof(Sprite)) return FindSprite(name);
        if (type.IsSubclassOf(typeof(Component)))
            return (Find(typeof(SceneObject), name) as SceneObject)?.Components.FirstOrDefault(type.IsInstanceOfType);
        if (KindOf(type) is not { } kind) return null;
        if (loaded.TryGetValue((kind, name), out EngineObject? kept) && kept.Alive()) return kept;
        if (!index.TryGetValue((kind, name), out var found)) return null;
        if (Read(found.Archive, found.Entry) is not { } asset) return null;
        found.Archive.Loaded.Add(asset);
        return loaded[(kind, name)] = asset;
    }

    /// <summary>Where the bytes of an asset lie on the disk as they are; null for a packed one, and for a download, which may be replaced.</summary>
    internal static (string Path, long Offset, long Length)? PlaceOf(string name)
    {
        OpenBuiltIn();
        return index.TryGetValue((AssetKind.Bytes, name), out var found) && IsBuiltIn(found.Archive) ? found.Archive.PlaceOf(found.Entry.Files[0]) : null;
    }

    internal static T? LoadFrom<T>(AssetArchive archive, string name) where T : class
    {
        bool component = typeof(T).IsSubclassOf(typeof(Component));
        AssetKind? kind = component ? AssetKind.Template : KindOf(typeof(T));
        if (archive.Entries.FirstOrDefault(e => e.Kind == kind && e.Name == name) is not { } entry) return null;
        if (index.GetValueOrDefault((entry.Kind, name)).Archive == archive) return Find(typeof(T), name) as T;
        EngineObject? asset = Read(archive, entry);
        if (asset is not null) archive.Loaded.Add(asset);
        return component ? (asset as SceneObject)?.Get<T>() : asset as T;
    }

    internal static void Remove(AssetArchive archive, bool andObjects)
    {
        archives.Remove(archive);
        foreach (AssetEntry entry in archive.Entries)
            if (index.GetValueOrDefault((entry.Kind, entry.Name)).Archive == archive)
            {
                index.Remove((entry.Kind, entry.Name));
                Forget(entry);
                for (int i = archives.Count - 1; i >= 0; i--)
                    if (archives[i].Entries.FirstOrDefault(e => e.Kind == entry.Kind && e.Name == entry.Name) is { } older)
                    {
                        index[(entry.Kind, entry.Name)] = (archives[i], older);
                        break;
                    }
            }
        ForgetTemplates();
        foreach (string key in files.Keys.Where(k => k.StartsWith(archive.Path + "|")).ToList()) files.Remove(key);
        if (!andObjects) return;
        foreach (EngineObject asset in archive.Loaded) Unload(asset);
        archive.Loaded.Clear();
    }

    /// <summary>The element that a template or archetype is made from, placeholders filled; null for other assets.</summary>
    public static TemplateNode? NodeOf(AssetEntry entry) => entry.Kind is AssetKind.Template or AssetKind.Archetype ? NodeOf(entry.Kind, entry.Name) : null;

    internal static TemplateNode? TemplateNodeOf(string name) => NodeOf(AssetKind.Template, name);

    internal static TemplateNode? ArchetypeOf(string name) => NodeOf(AssetKind.Archetype, name);

    static TemplateNode? NodeOf(AssetKind kind, string name)
    {
        OpenBuiltIn();
        return index.TryGetValue((kind, name), out var found) ? NodeOf(found.Archive, found.Entry) : null;
    }

    /// <summary>The element of a template file, parsed once; a family's is filled with the values of its row.</summary>
    static TemplateNode NodeOf(AssetArchive archive, AssetEntry entry)
    {
        string key = $"{archive.Path}|{entry.Files[0]}";
        if (!files.TryGetValue(key, out TemplateNode? node)) files[key] = node = TemplateNode.Parse(archive.Text(entry.Files[0]), entry.Source);
        if (entry.Part >= 0) node = node.Children[entry.Part];
        return entry.Values is null ? node : node.Children[0].Filled(entry.Values)!;
    }

    static AssetKind? KindOf(Type type) =>
        type == typeof(SceneObject) ? AssetKind.Template
        : type == typeof(TextAsset) ? AssetKind.Text
        : type == typeof(BytesAsset) ? AssetKind.Bytes
        : type == typeof(Texture) ? AssetKind.Picture
        : type == typeof(SoundClip) ? AssetKind.Sound
        : type == typeof(PuppetData) ? AssetKind.Puppet
        : type == typeof(Material) ? AssetKind.Material
        : null;

    static EngineObject? Read(AssetArchive archive, AssetEntry entry)
    {
        switch (entry.Kind)
        {
            case AssetKind.Text: return new TextAsset(entry.Name, archive.Text(entry.Files[0]));
            case AssetKind.Bytes: return new BytesAsset(entry.Name, archive.Bytes(entry.Files[0]));
            case AssetKind.Picture: return ReadTexture(archive, entry.Files[0], entry.Name);
            case AssetKind.Sound: return SoundClip.FromAsset(entry.Name, Path.GetExtension(entry.Files[0]), entry.Seconds, () => archive.Bytes(entry.Files[0]));
            case AssetKind.Puppet: return ReadPuppet(entry.Name, archive.Text(entry.Files[0]));
            case AssetKind.Material: return ReadMaterial(entry.Name, NodeOf(archive, entry));
            case AssetKind.Template: return TemplateBuilder.Build(entry.Name, NodeOf(archive, entry), Report);
            default: return null;
        }
    }

    static void Report(TemplateProblem problem)
    {
        if (ProblemFound is { } listener) listener(problem);
        else if (problem.IsGap) Log.Info(problem.ToString());
        else Log.Error(problem.ToString());
    }

    static PuppetData? ReadPuppet(string name, string text)
    {
        try
        {
            return PuppetData.Parse(name, text);
        }
        catch (FormatException e)
        {
            Log.Error(e.Message);
            return null;
        }
    }

    static Texture? ReadTexture(AssetArchive archive, string file, string name)
    {
        Texture? texture = archive.PictureSize(file) is var (width, height)
            ? Texture.FromFile(width, height, () => archive.Bytes(file))
            : Texture.Decode(archive.Bytes(file));
        if (texture is not null) texture.Name = name;
        return texture;
    }

    static Material ReadMaterial(string name, TemplateNode node)
    {
        Material material = new() { Name = name, Shader = node["shader"] ?? "Default" };
        foreach ((string parameter, string text) in node.Attributes)
            if (parameter is not ("name" or "shader"))
                if (ValueText.TryRead(typeof(Color), text, out object? color))
                    material.Set(parameter, new(((Color)color!).R, ((Color)color).G, ((Color)color).B, ((Color)color).A));
                else if (ValueText.TryRead(typeof(Vector4), text, out object? vector)) material.Set(parameter, (Vector4)vector!);
        return material;
    }

    /// <summary>"Atlas/name", or a picture that stands by itself.</summary>
    static Sprite? FindSprite(string name)
    {
        if (sprites.TryGetValue(name, out Sprite? kept) && kept.Alive() && kept.Texture.Alive()) return kept;
        if (absentSprites.Contains(name)) return null;
        int slash = name.IndexOf('/');
        if (slash >= 0)
        {
            Sprite? found = index.TryGetValue((AssetKind.Atlas, name[..slash]), out var atlas)
                ? ReadAtlas(atlas.Archive, atlas.Entry, name) ?? ReadFromOlderAtlas(atlas.Entry.Name, name[(slash + 1)..]) : null;
            if (found is null) absentSprites.Add(name);
            return found;
        }

        if (Find(typeof(Texture), name) is not Texture texture) return null;
        float density = index[(AssetKind.Picture, name)].Entry.Density;
        return sprites[name] = new() { Name = name, Texture = texture, TextureRect = new(0, 0, texture.Width, texture.Height), Density = density };
    }

    /// <summary>A downloaded atlas may lack a picture that the program's own has.</summary>
    static Sprite? ReadFromOlderAtlas(string atlasName, string picture)
    {
        foreach (AssetArchive archive in Enumerable.Reverse(archives))
        {
            if (archive.Entries.FirstOrDefault(entry => entry.Kind == AssetKind.Atlas && entry.Name == atlasName) is not { } atlas) continue;
            foreach (SpriteEntry found in atlas.Sprites)
                if (found.Name == picture) return sprites[$"{atlasName}/{picture}"] = SpriteOf(found, atlas, ReadPage(archive, atlas, found.Page));
        }

        return null;
    }

    static Texture ReadPage(AssetArchive archive, AssetEntry atlas, int index)
    {
        Texture page = Texture.FromFile(atlas.Pages[index].Width, atlas.Pages[index].Height, () => archive.Bytes(atlas.Files[index]));
        page.Name = atlas.Name;
        archive.Loaded.Add(page);
        return page;
    }

    static Sprite SpriteOf(SpriteEntry s, AssetEntry atlas, Texture page) =>
        new() { Name = s.Name, Texture = page, TextureRect = s.Area, Density = atlas.Density, Border = s.Border, Pivot = s.Pivot };

    static Sprite? ReadAtlas(AssetArchive archive, AssetEntry atlas, string name)
    {
        if (atlasPages.TryGetValue(atlas.Name, out Texture[]? read) && Array.TrueForAll(read, p => p.Alive())) return sprites.GetValueOrDefault(name);
        Texture[] pages = atlasPages[atlas.Name] = new Texture[atlas.Files.Length];
        for (int i = 0; i < pages.Length; i++) pages[i] = ReadPage(archive, atlas, i);
        foreach (SpriteEntry s in atlas.Sprites) sprites[$"{atlas.Name}/{s.Name}"] = SpriteOf(s, atlas, pages[s.Page]);
        return sprites.GetValueOrDefault(name);
    }

    static bool IsBuiltIn(AssetArchive archive) => Path.GetDirectoryName(archive.Path) == Path.Combine(AppContext.BaseDirectory, BuiltInFolder);

    /// <summary>At the first question, so that tests and tools need no start of their own.</summary>
    static void OpenBuiltIn()
    {
        if (builtInOpen) return;
        builtInOpen = true;
        string folder = Path.Combine(AppContext.BaseDirectory, BuiltInFolder);
        if (!Directory.Exists(folder)) return;
        List<Task<AssetArchive>> reading = [];
        foreach (string path in Directory.GetFiles(folder, "*.zip").Order(StringComparer.Ordinal)) reading.Add(Task.Run(() => AssetArchive.Read(path)));
        foreach (Task<AssetArchive> archive in reading) Add(archive.GetAwaiter().GetResult());
    }
}

public sealed class TextAsset(string name, string text) : EngineObject
{
    public override string Name { get; set; } = name;
    public string Text { get; } = text;
}

/// <summary>A file as it is: a font, say.</summary>
public sealed class BytesAsset(string name, byte[] bytes) : EngineObject
{
    public override string Name { get; set; } = name;
    public byte[] Bytes { get; } = bytes;
}
