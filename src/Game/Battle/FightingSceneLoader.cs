namespace Ravok.Game;

/// <summary>The base under attack.</summary>
public sealed partial class FightingSceneLoader : SceneLoaderBase
{
    public override GameState CurrentState => GameState.FightingScene;
}
