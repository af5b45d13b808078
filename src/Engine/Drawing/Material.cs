using System.Numerics;

namespace Ravok.Engine;

/// <summary>How a surface is drawn: one of the engine's shaders and its parameters. Shared by name; clone it before changing one user's look.</summary>
public sealed class Material : EngineObject
{
    /// <summary>"Default", "Gray", "Silhouette" or "Highlight" (dims all but a rectangle).</summary>
    public string Shader { get; init; } = "Default";

    public Material Clone() => throw new NotImplementedException();

    public void Set(string parameter, Vector4 value) => throw new NotImplementedException();

    public Vector4 Get(string parameter) => throw new NotImplementedException();
}
