using System.Numerics;

namespace Ravok.Rules;

/// <summary>A card that is put down.</summary>
/// <param name="Time">Milliseconds of battle time; it happens in the first step that is not earlier.</param>
/// <param name="Place">In the battle's space.</param>
public readonly record struct Deployment(int Time, int Card, Vector2 Place);
