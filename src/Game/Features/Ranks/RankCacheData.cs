namespace Ravok.Game;

/// <summary>What a leaderboard showed last.</summary>
public sealed class RankCacheData : LocalDBBase;
