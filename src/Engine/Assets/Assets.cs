using System.Diagnostics.CodeAnalysis;

namespace Ravok.Engine;

/// <summary>
/// Typed assets by bare name, loaded once and kept. T is a text, sprite, texture, material, sound clip, puppet, template
/// (<see cref="SceneObject"/>) or a component type, which means that component on the template's root.
/// </summary>
public static class Assets
{
    /// <summary>The asset; null and one error line when there is none.</summary>
    public static T? Load<T>(string name) where T : class => throw new NotImplementedException();

    public static bool TryLoad<T>(string name, [NotNullWhen(true)] out T? asset) where T : class => throw new NotImplementedException();

    public static bool Have(string name) => throw new NotImplementedException();

    /// <summary>The names in exactly this folder of the index, in index order.</summary>
    public static IReadOnlyList<string> NamesIn(string folder) => throw new NotImplementedException();

    /// <summary>Adds a packed archive; its assets win over those added before it.</summary>
    public static AssetArchive Open(string path) => throw new NotImplementedException();

    public static IReadOnlyList<AssetArchive> Archives => throw new NotImplementedException();
}

/// <summary>One packed archive of assets.</summary>
public sealed class AssetArchive
{
    public string Path => throw new NotImplementedException();
    public IReadOnlyCollection<string> Names => throw new NotImplementedException();

    /// <summary>Forgets the archive; with <paramref name="andObjects"/> the assets loaded from it read as null from now on.</summary>
    public void Close(bool andObjects) => throw new NotImplementedException();
}

public sealed class TextAsset(string name, string text) : EngineObject
{
    public override string Name { get; set; } = name;
    public string Text { get; } = text;
}
