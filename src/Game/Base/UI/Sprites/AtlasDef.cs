/*
 * Names the atlases that callers hand to CanvasSpriteAtlasMgr.LoadSprite, in this folder mostly
 * through SpriteAtlasUtil. The value of a constant, not its identifier, becomes the first part of
 * the asset path, so it has to match the packed atlas to the letter.
 */
namespace Ravok.Game;

/// <summary>Names of the atlases. One that ends in an underscore stands for all whose names contain it.</summary>
public static class AtlasDef
{
    public const string BaseCamp = "BaseCamp";
    public const string HighArea = "HighAreaAtlas";
    public const string Login = "Login";
    /// <summary>
    /// The underscore makes LoadSprite search a whole family: a sprite may lie in MapObject_1 or
    /// MapObject_2, and the first atlas in index order that has it is used. GetOneSpriteAtlas does
    /// no such search and takes the text as one exact name.
    /// </summary>
    public const string MapObject = "MapObject_";
    public const string Share = "Share";
    public const string DefensiveScene = "DefensiveScene";
    public const string MonsterAvatar = "MonsterAvatar";
    public const string MyMonster = "MyMonster";
    public const string Museum = "Museum";
    public const string BiologicalNest = "BiologicalNest";
    public const string NoviceGuide = "NoviceGuide";
    public const string Explore = "Explore";
    public const string Avatar = "Avatar";
    public const string MergeAPShop = "MergeAPShop";
    public const string Tower = "Tower";
    public const string ShopBuilding = "ShopBuilding";
    public const string Task = "Task";
    public const string Leaderboard = "Leaderboard";
    public const string TerrainEditor1 = "TerrainEditor1";
    public const string DefensiveEditor1 = "DefensiveEditor1";
    public const string CustomMadeActivity = "CustomMadeActivity";
    public const string CustomMadeActivityExtra = "CustomMadeActivityExtra";
    public const string Chat = "Chat";
    public const string Shop = "Shop";
    public const string HotSignIn = "HotSignIn";
    public const string CommodityExchange = "CommodityExchange";
    public const string Union = "Union";
    public const string MergeContest = "MergeContest";
    public const string BattleChest = "BattleChest";
    public const string MiracleUpgradeTip = "MiracleUpgradeTip";
    public const string Friend = "Friend";
    public const string Raffle = "Raffle";
}
