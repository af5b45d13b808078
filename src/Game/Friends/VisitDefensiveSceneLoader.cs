namespace Ravok.Game;

/// <summary>The visited player's defence base.</summary>
public sealed partial class VisitDefensiveSceneLoader : SceneLoaderBase
{
    public override GameState CurrentState => GameState.VisitOthersDefensiveScene;
}
