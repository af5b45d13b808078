/*
 * Ties the scene of battles to its game state and to the ids of its land and water objects.
 */
namespace Ravok.Game;

/// <summary>The base under attack.</summary>
public sealed partial class FightingSceneLoader : SceneLoaderBase
{
    public override GameState CurrentState => GameState.FightingScene;

    public override int ObjectID_Land => 620502;
    public override int ObjectID_Water => 620504;
}
