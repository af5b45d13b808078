namespace Ravok.Game;

/// <summary>The player's merge scene.</summary>
public sealed partial class MergeSceneLoader : SceneLoaderBase
{
    public override GameState CurrentState => GameState.MergeScene;
}
