namespace Ravok.Game;

/// <summary>The hub of the game's life: start-up order, frame work that belongs to no scene, game states, reconnection, quit.</summary>
[UpdateOrder(-400)]
public sealed partial class GameMgr : Component
{
    /// <summary>The last state and the new current one, after the scene has been changed.</summary>
    public static Action<GameState, GameState>? Event_OnGameStateEnter;

    /// <summary>The state being left and the state being entered.</summary>
    public static Action<GameState, GameState>? Event_OnGameStateLeave;

    static readonly List<GameState> stateLinkList = [];

    static GameMgr() => StaticState.OnReset(() =>
    {
        Event_OnGameStateEnter = null;
        Event_OnGameStateLeave = null;
        LaunchType = LaunchTypeEnum.None;
        CurrentState = GameState.Login;
        stateLinkList.Clear();
    });

    public static LaunchTypeEnum LaunchType { get; set; }

    public static GameState CurrentState { get; private set; } = GameState.Login;

    /// <summary>The state before the current one; the current one while there was no other.</summary>
    public static GameState LastState => stateLinkList.Count > 1 ? stateLinkList[^2] : CurrentState;

    /// <summary>The merge or defensive scene, whichever was entered last.</summary>
    public static GameState LastMainState => stateLinkList.FindLast(s => s is GameState.MergeScene or GameState.DefensiveScene) is var state && state != 0 ? state : GameState.MergeScene;
}
