namespace Ravok.Game;

/// <summary>The rows of the paid sign-in. The server's progress knows each by its value plus one.</summary>
public enum SignRewardLevel
{
    Free,
    Pay1,
    Pay2,
}
