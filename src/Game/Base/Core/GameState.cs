namespace Ravok.Game;

/// <summary>The scene that the player is in; exactly one bit at a time.</summary>
[Flags]
public enum GameState
{
    Login = 1,
    MergeScene = 2,
    DefensiveScene = 4,
    FightingScene = 8,
    VisitOthersMergeScene = 16,
    VisitOthersDefensiveScene = 32,
    MapEditor = 64,
}

/// <summary>Why the launch chain is running; <see cref="None"/> once the launch has completed.</summary>
public enum LaunchTypeEnum
{
    None = 0,
    NormalLogin = 1,
    ManualReconnection = 2,
    Logout = 3,
    RepairData = 4,
}
