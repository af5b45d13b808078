namespace Ravok.Game;

// One board takes the other's place.
public sealed partial class MapMgr
{
    public static void BindScene(SceneLoaderBase sceneLoader, MapGrid[,] mapGrids, EntityMap entitys, EntityMap heros, EntityMap skys) { }

    public static void UnbindScene() { }

    /// <summary>Places the guild's building beside the village.</summary>
    public static void GenerateMergeSceneGuildObject() { }
}
