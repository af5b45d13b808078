namespace Ravok.Rules;

/// <summary>What a unit is in battle; rows combine the bits to say what they aim at.</summary>
[Flags]
public enum CombatUnitEnum
{
    None = 0,
    Tower = 1,
    Resource = 2,
    Basecamp = 4,
    Trap = 8,
    Sentry = 16,
    Hero = 32,
    Leaguage = 64,
    Shop = 128,
    Laboratory = 256,
    Wall = 512,
}
