namespace Ravok.Rules;

/// <summary>Groups that board objects fall into.</summary>
public enum MapobjectGroupEnum
{
    None = 0,
    Resources = 1,
    Miracle = 2,
    MiracleReleated = 3,
    Defensive = 4,
    Monster = 5,
    Sundries = 6,
    Other = 7,
}
