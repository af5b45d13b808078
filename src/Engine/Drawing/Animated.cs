using System.Runtime.CompilerServices;

namespace Ravok.Engine;

/// <summary>A picture that moves by itself.</summary>
interface IAnimated
{
    void Advance(float seconds);
}

/// <summary>Pictures that are on and move by themselves: once a frame they go on.</summary>
sealed class Animated
{
    public static readonly Animated Puppets = new(), Particles = new();

    readonly ComponentRoster<Component> components = new();

    public void Add<T>(T component) where T : Component, IAnimated => components.Add(component);

    public void Remove<T>(T component) where T : Component, IAnimated => components.Remove(component);

    public void Advance(float seconds)
    {
        foreach (Component? component in components.Current())
            Unsafe.As<IAnimated?>(component)?.Advance(seconds);
    }
}
