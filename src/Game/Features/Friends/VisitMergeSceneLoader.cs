namespace Ravok.Game;

/// <summary>The visited player's merge scene.</summary>
public sealed partial class VisitMergeSceneLoader : SceneLoaderBase
{
    public override GameState CurrentState => GameState.VisitOthersMergeScene;
}
