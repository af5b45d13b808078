namespace Ravok.Rules;

/// <summary>Rarity of objects and monsters, lowest first.</summary>
public enum RarityEnum
{
    None = 0,
    D = 1,
    C = 2,
    B = 3,
    A = 4,
    S = 5,
}
