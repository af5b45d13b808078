/*
 * Names numbers from the object tables, which InitializeKind turns into the object's flags. There
 * the six-digit constants are compared with the object's Id and the four-digit ones with its
 * objectType, so the two sorts must not be mixed. Some names share one value, so a change to one
 * of them has to be made to its twins too.
 */
namespace Ravok.Game;

// Rows and object types of the tables that the game knows by name.
public sealed partial class MapObjectGameData
{
    public const int OBJECT_TYPE_DRAG_EGG_NEST_SMALL = 718;
    public const int OBJECT_TYPE_DRAG_EGG_NEST_BIG = 719;
    public const int PVE_REWARD_STORAGE = 600114;
    /// <summary>
    /// The same type as ObjectType_DefensiveGuild and Guild_Build.
    /// </summary>
    public const int ObjectType_Union = 4601;
    public const int Egg_Nest = 700;
    public const int Diamond_Chest = 701;
    public const int ObjectType_Land = 6205;
    public const int ObjectID_AdsBox = 600106;
    public const int ObjectID_AdsBalloon = 600105;
    public const int ObjectId_FreeTreasureChest = 302301;
    public const int ObjectId_GuildId = 460101;
    public const int ObjectId_SpecialBall = 600102;
    public const int ObjectId_GoldOverFlow = 600115;
    public const int ObjectId_CommodityExchangeRuins = 600300;
    public const int ObjectID_MS_SyntheticStone = 600504;
    public const int ObjectId_TrophyBall = 600601;
    public const int ObjectId_Meteor = 601301;
    public const int ObjectId_PurpleMeteor = 601302;
    public const int ObjectId_MergeSceneForest = 620401;
    public const int ObjectId_PrimaryBiologicalNest = 600401;

    public const int ApType = 1001;
    public const int WoodType = 1005;
    /// <summary>
    /// The type alone does not make a gold coin prop; IsGoldCoinProps also asks for a level above
    /// 1.
    /// </summary>
    public const int GoldType = 1006;
    public const int ObjectType_RuinedFactory = 2030;
    public const int RuinsMarvel = 3020;
    public const int FreeTreasureChest = 3023;
    public const int ObjectType_BaseCamp = 4001;
    /// <summary>
    /// The same value as RUIN_NON_DEFENSIVE_BUILDING.
    /// </summary>
    public const int ObjectType_ObstacleRuins = 4401;
    public const int RUIN_NON_DEFENSIVE_BUILDING = 4401;
    public const int WALL_TYPE = 4501;
    public const int ISWALLLINK_TYPE_X = 4502;
    public const int ISWALLLINK_TYPE_Y = 4503;
    public const int ObjectType_DefensiveGuild = 4601;
    public const int Guild_Build = 4601;
    public const int ObjectType_LittleGoldMine = 4701;
    public const int ObjectType_MiddleGoldMine = 4702;
    public const int ObjectType_DiamondMine = 4710;
    public const int ObjectType_LotteryMine = 4720;
    /// <summary>
    /// A ruin can have this type too, so IsShop also checks that the object is not one.
    /// </summary>
    public const int ObjectType_Shop = 4801;
    public const int DEFFIGHT_SCRENE_DES = 4803;
    public const int ObjectType_MergeSceneGuild = 6002;
    /// <summary>
    /// Shared by the ruin and the repaired post; the Id 600300 marks the ruin.
    /// </summary>
    public const int ObjectType_CommodityExchange = 6003;
    public const int ObjectType_BiologicalNest = 6004;
    public const int ObjectType_SyntheticStone = 6005;
    public const int ObjectType_MysteryEgg = 6009;
    public const int ObjectType_FlyingObject = 6013;
    public const int ObjectType_Clound = 6203;
    /// <summary>
    /// The first of a range: IsEggNest accepts the types 7000 to 7009.
    /// </summary>
    public const int ObjectType_MysteriousEggNest = 7000;
    /// <summary>
    /// Also the end of the egg nest range, itself left out, so changing it changes what IsEggNest
    /// accepts.
    /// </summary>
    public const int ObjecyType_MysteriousTreasureChest = 7010;
    public const int ObjectType_BlessedStatue = 7020;

    /// <summary>The bit of a row's unit types that makes it a sentry tower.</summary>
    public const int SENTRY_TOWER_TYPE = 16;

    /// <summary>The identification of the defence base's ruins.</summary>
    public const int ObjectIdentification_Ruins = 1;

    /// <summary>
    /// 6203 is not among them: that is ObjectType_Clound, which has a flag of its own.
    /// </summary>
    public static readonly IReadOnlySet<int> ObjectType_Forest = new HashSet<int> { 6201, 6202, 6204 };
    /// <summary>
    /// Diamond and lottery mines are kept out, as they have their own flags; IsResourceMine joins
    /// all three.
    /// </summary>
    public static readonly IReadOnlySet<int> ObjectType_GoldMine = new HashSet<int> { ObjectType_LittleGoldMine, ObjectType_MiddleGoldMine };
}
