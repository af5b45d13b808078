namespace Ravok.Game;

/// <summary>The player's defence base.</summary>
public sealed partial class DefensiveSceneLoader : SceneLoaderBase
{
    public override GameState CurrentState => GameState.DefensiveScene;

    public override int ObjectID_Land => 620502;
    public override int ObjectID_Water => 620504;
}
