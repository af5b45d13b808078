/*
 * Gives the game state of a visited defence base and the object ids of its land and water.
 */
namespace Ravok.Game;

/// <summary>The visited player's defence base.</summary>
public sealed partial class VisitDefensiveSceneLoader : SceneLoaderBase
{
    public override GameState CurrentState => GameState.VisitOthersDefensiveScene;

    public override int ObjectID_Land => 620502;
    public override int ObjectID_Water => 620504;
}
