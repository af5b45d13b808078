using Ravok.Engine;

namespace Ravok.Game;

/// <summary>The earlier leaderboards' page for leagues, which has nothing to show.</summary>
public sealed class LeagueRankPanel : Component;
