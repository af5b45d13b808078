namespace Ravok.Rules;

/// <summary>The special role of a board object.</summary>
public enum MapObjectTag
{
    DefensiveSceneRuins = 1,
    Egg = 2,
    BlindBox = 4,
    EggNest = 8,
    TreasureChest = 16,
    MainMiracle = 32,
    MergeSceneNormalRuins = 64,
    MergeSceneMiracleRuins = 128,
    DefensiveSceneCloudStone = 256,
    BranchMiracle = 1024,
}
