namespace Ravok.Game;

/// <summary>The player's defence base.</summary>
public sealed partial class DefensiveSceneLoader : SceneLoaderBase
{
    public override GameState CurrentState => GameState.DefensiveScene;
}
