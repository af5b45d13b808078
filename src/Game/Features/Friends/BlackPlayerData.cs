namespace Ravok.Game;

/// <summary>A player whom this one does not want to hear from.</summary>
public sealed class BlackPlayerData : LocalDBBase;
