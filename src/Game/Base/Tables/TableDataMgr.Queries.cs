namespace Ravok.Game;

public static partial class TableDataMgr
{
    /// <summary>Id of the Chinese language row, the fallback for devices.</summary>
    public const int LanguageID_CN = LanguageTableData.Chinese;

    /// <summary>Id of the English language row, the fallback for columns of the text table.</summary>
    public const int LanGuageID_EN = LanguageTableData.English;

    static MapObjectIndex objects = new([]);

    /// <summary>Indexes the map objects anew; to be called once the tables are loaded.</summary>
    public static void Initialize()
    {
        objects = new MapObjectIndex(GetAllMapObjectTableData());
        outputs = null;
    }

    public static IReadOnlyList<MapObjectTableData> GetObjectsByType(int objectType) => objects.OfType(objectType);

    public static IReadOnlyList<MapObjectTableData> GetObjectsByIdentification(int objectIdentification) =>
        objects.OfIdentification(objectIdentification);

    /// <summary>An empty list, and a report, for a tag that no object carries.</summary>
    public static IReadOnlyList<MapObjectTableData> GetObjectsByTaskTag(int taskTag)
    {
        IReadOnlyList<MapObjectTableData> rows = objects.OfTaskTag(taskTag);
        if (rows.Count == 0) Log.Error($"任务对象标签为{taskTag}的物品不存在，需要找数值核对数据");
        return rows;
    }

    public static MapObjectTableData GetMaxLevelObjectByType(int objectType) => objects.Top(objectType);

    public static int GetFirstMiracleObjectByType(int objectType) => objects.FirstMiracle(objectType);

    /// <summary>The miracle families of one kind whose first miracle the handbook holds.</summary>
    public static List<int> GetAllUnlockedMiracleType(MapObjectTag mapObjectTag) =>
        [.. objects.OfIdentification((int)mapObjectTag).Select(row => row.objectType).Distinct()
            .Where(type => progress.IsUnlocked(GetFirstMiracleObjectByType(type)))];

    public static List<int> GetAllGreatRuinsId() => [.. objects.OfIdentification(MapObjectIndex.GreatRuinIdentification).Select(row => row.id)];

    public static int GetFirstRuinsMiracleObjectByType(int objectType) => objects.GreatRuin(objectType);

    public static bool CheckIsGreatMiracle(int objectType, int id) =>
        objects.OfType(objectType).Any(row => row.id == id && row.objectIdentification == MapObjectIndex.GreatRuinIdentification);

    /// <summary>Whether the next id is the first step of an upgrade line.</summary>
    public static bool CheckIsSecondaryMiracle(int id) =>
        GetAllItemUpgradeTableData().FirstOrDefault(row => row.id == id || row.id == id + 1)?.id == id + 1;

    /// <summary>Whether the object stands just below its family's great ruin.</summary>
    public static bool CheckIsSecondaryRuinsMiracle(int objectType, int id) => GetFirstRuinsMiracleObjectByType(objectType) == id + 1;

    public static int GetContestPoints(int id, int count) => ContestRules.Points(tables, objects, id, count);

    public static MergeCompetitionRewardTableData? GetContestReward(int place) => ContestRules.RewardOf(tables, place);

    public static List<int> GetAllMineMapObjectId() => tables.Mines();

    public static int GetSuppliesType(int supplies) => tables.Need<VariableTableData>(supplies).supplyType;

    /// <summary>One that the player can read: rows for another language are passed over.</summary>
    public static string RandomNickName()
    {
        List<RandomNameTableData> names =
            [.. GetAllRandomNameTableData().Where(static row => L10Mgr.Speaks(row.type) || GetSingleLanguageTableData(row.type) is null)];
        RandomNameTableData first = names[Chance.Source.Next(names.Count)];
        return first.firstName + names[Chance.Source.Next(names.Count)].lastName;
    }

    public static RankTableData? GetSingleRankTableDataByTrophy(int trophy) => tables.RankOf(trophy);

    public static RankingRewardsTableData? GetSingleRankingRewardsTableDataByPlayerRank(int playerRank) => tables.RankingRewardOf(playerRank);

    public static TowerTableData? GetTopTowerForType(int type) => tables.TopOfType<TowerTableData>(type);

    public static TimeEventTableData? GetTopTimeEventForType(int type) => tables.TopOfType<TimeEventTableData>(type);

    public static TrapTableData? GetTopTrapForType(int type) => tables.TopOfType<TrapTableData>(type);

    public static SkillTableData? GetTopSkillForType(int type) => tables.TopOfType<SkillTableData>(type);

    public static List<MapUnlockTableData> GetCurrentMapUnlockTableDataById(int currentProgress) => tables.LandsBefore(currentProgress);

    /// <summary>The language whose texts stand under this name, else English.</summary>
    public static LanguageTableData GetSingleLanguageTableDataByLanguage(string language) =>
        GetAllLanguageTableData().FirstOrDefault(row => row.name == language) ?? tables.Need<LanguageTableData>(LanGuageID_EN);

    /// <summary>The language for what a device calls its own, else Chinese.</summary>
    public static LanguageTableData GetSingleLanguageTableDataByDeviceLanguage(string deviceLanguage) =>
        GetAllLanguageTableData().FirstOrDefault(row => row.name == deviceLanguage || row.gamerLevel?.Contains(deviceLanguage) == true)
        ?? tables.Need<LanguageTableData>(LanguageID_CN);

    /// <summary>Whether the trading post is at its top level.</summary>
    public static bool IsMaxCommodityExchange(int exchangeId) =>
        GetSingleMarketTableData(tables.Need<MapObjectTableData>(exchangeId).level) is not null
        && GetAllMarketTableData()[^1].marketId == exchangeId;

    public static (long Total, List<long> Steps) GetUpGradeProgress(int tagertId) => tables.UpgradeProgress(tagertId);

    public static string GetTableDataVersion() => tables.Need<VersionTableData>(1).version.ToString();

    public static int GetConstById(Config.Define constEnum) => tables.Constant(constEnum);
}
