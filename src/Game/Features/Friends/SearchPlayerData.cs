namespace Ravok.Game;

/// <summary>A player who was found, and whether he has been asked to be a friend. The search page does without it.</summary>
public sealed class SearchPlayerData
{
    public Data.PlayerData? playerData;
    public bool apply;
}
