using System.Numerics;

namespace Ravok.Engine;

/// <summary>How a surface is drawn: one of the engine's kinds and its parameters. Shared by name; clone it before changing one user's look.</summary>
public sealed class Material : EngineObject
{
    /// <summary>Parameters that the engine's kinds read: a multiplied colour, an added one, and the rectangle that "Highlight" leaves open.</summary>
    public const string ColorName = "_Color", BlackName = "_Black", MaskRect = "_MaskRect";

    readonly Dictionary<string, Vector4> parameters = [];
    string shader = "Default";

    /// <summary>
    /// "Default", "Gray", "Silhouette" (the shape in one colour), "Additive" (light added to what is behind), "Lifted" (without the pale
    /// shadow that pictures throw on the ground) or "Highlight" (dims all but a rectangle).
    /// </summary>
    public string Shader
    {
        get => shader;
        init
        {
            shader = value;
            Look = value switch
            {
                "Gray" => BatchVertex.Gray,
                "Silhouette" => BatchVertex.Silhouette,
                "Additive" => BatchVertex.Glow,
                "Lifted" => BatchVertex.Lifted,
                _ => 0,
            };
            IsHole = value == "Highlight";
            if (value == "Silhouette") Multiply = new(0.27f, 0.18f, 0.13f);
        }
    }

    internal uint Look { get; private init; }
    internal bool IsHole { get; private init; }
    internal Color Multiply { get; private set; } = Color.White;
    internal Color Add { get; private set; }

    public Material Clone()
    {
        Material copy = new() { Name = Name, Shader = shader };
        foreach ((string name, Vector4 value) in parameters) copy.Set(name, value);
        return copy;
    }

    public void Set(string parameter, Vector4 value)
    {
        parameters[parameter] = value;
        if (parameter == ColorName) Multiply = new(value.X, value.Y, value.Z, value.W);
        if (parameter == BlackName) Add = new(value.X, value.Y, value.Z, 0);
    }

    /// <summary>The parameter's value, or zero.</summary>
    public Vector4 Get(string parameter) => parameters.GetValueOrDefault(parameter);
}
