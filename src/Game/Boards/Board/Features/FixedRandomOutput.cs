namespace Ravok.Game;

/// <summary>
/// The rolls that the server repeats, with this player's progress, level and gold ceiling unless the caller names others. The seed is the
/// flow number of the request that reports the roll.
/// </summary>
public static class FixedRandomOutput
{
    static LootBook? book;
    static Dictionary<int, int> fixedOutputIndex = [];

    /// <summary>Where the cycles stood before the last roll that moved them on.</summary>
    static readonly Dictionary<int, int> indexBefore = [];

    static FixedRandomOutput() => StaticState.OnReset(() =>
    {
        book = null;
        fixedOutputIndex = [];
        indexBefore.Clear();
    });

    /// <summary>The next place in each fixed cycle, as the server keeps it too.</summary>
    public static IReadOnlyDictionary<int, int> FixedOutputIndex => fixedOutputIndex;

    static LootBook Book => book ??= new LootBook(TableDataMgr.Tables) { Fault = Log.Error, Note = text => Debug.Log(text) };

    /// <summary>After every load of the tables: works out anew what the rolls look up.</summary>
    public static void InitDynamicOutputConfig() => book = null;

    /// <summary>As <see cref="InitDynamicOutputConfig"/>, for the fixed cycles.</summary>
    public static void InitFixedOutputConfig() => book = null;

    /// <summary>Takes over where the server stands in each fixed cycle.</summary>
    public static void InitFixedOutputItemsIndex(IDictionary<int, int> config)
    {
        fixedOutputIndex = new Dictionary<int, int>(config);
        Debug.Log("初始获得固定产出索引：" + JsonHelper.ToJson(fixedOutputIndex));
    }

    public static List<Article> GetMergeOutput(
        int id, int count, long seed, Func<int, bool>? isUnlockHandler = null, Func<int, bool>? mapIsUnlockHandler = null, int goldCeiling = -1,
        int playerLevel = 0, bool isVerifyCompute = true) =>
        Roller(GoRandom.Random.New(seed), isUnlockHandler, mapIsUnlockHandler, goldCeiling, playerLevel, isVerifyCompute).MergeOutput(id, count);

    /// <summary>Goes on with a generator that earlier merges of the same request have drawn from.</summary>
    public static List<Article> GetMergeOutput(int id, int count, GoRandom.Random generator, bool isVerifyCompute = true) =>
        Roller(generator, isVerifyCompute: isVerifyCompute).MergeOutput(id, count);

    public static List<Article> GetTapEventTableData_ClickOutput(
        int id, long seed, Func<int, bool>? isUnlockHandler = null, Func<int, bool>? mapIsUnlockHandler = null, int goldCeiling = -1,
        int playerLevel = 0, bool isVerifyCompute = true) =>
        Roller(GoRandom.Random.New(seed), isUnlockHandler, mapIsUnlockHandler, goldCeiling, playerLevel, isVerifyCompute)
            .TapEventTableData_ClickOutput(id);

    /// <summary>The harvest and what takes the object's place should this be its end, -1 for nothing.</summary>
    public static (List<Article> Output, int DestroyOutput) GetNormalCollectOutput(
        int id, long seed, int reminTimes, Func<int, bool>? isUnlockHandler = null, Func<int, bool>? mapIsUnlockHandler = null, int goldCeiling = -1,
        int playerLevel = 0, bool isVerifyCompute = true) =>
        Roller(GoRandom.Random.New(seed), isUnlockHandler, mapIsUnlockHandler, goldCeiling, playerLevel, isVerifyCompute)
            .NormalCollectOutput(id, reminTimes);

    public static int GetDynamicOutputResult(
        int id, long seed, Func<int, bool>? isUnlockHandler = null, Func<int, bool>? mapIsUnlockHandler = null, int goldCeiling = -1,
        int playerLevel = 0, bool isVerifyCompute = true) =>
        Roller(GoRandom.Random.New(seed), isUnlockHandler, mapIsUnlockHandler, goldCeiling, playerLevel, isVerifyCompute)
            .GetDynamicLootTableData_Output(id);

    /// <summary>For show only: fixed cycles stay where they are.</summary>
    public static int GetLootTableDataResult(int id, long seed) =>
        Roller(GoRandom.Random.New(seed), isVerifyCompute: false).GetLootTableData_Output(id);

    public static int GetFixedOutputTableData_Output(int id, bool isVerifyCompute = true) =>
        Roller(new GoRandom.Random(new GoRandom.RngSource()), isVerifyCompute: isVerifyCompute).GetFixedOutputTableDataResult(id);

    /// <summary>
    /// For a roll that found no room: the server will not hear of it, so the cycles must stand where they stood. Nothing else may have been
    /// rolled since.
    /// </summary>
    public static void TakeBackLastRoll()
    {
        fixedOutputIndex.Clear();
        foreach ((int id, int index) in indexBefore) fixedOutputIndex.Add(id, index);
    }

    static LootRoller Roller(
        GoRandom.Random random, Func<int, bool>? isUnlocked = null, Func<int, bool>? mapIsUnlocked = null, int goldCeiling = -1, int playerLevel = 0,
        bool isVerifyCompute = true)
    {
        if (isVerifyCompute)
        {
            indexBefore.Clear();
            foreach ((int id, int index) in fixedOutputIndex) indexBefore.Add(id, index);
        }

        return new(Book, new Progress(isUnlocked, mapIsUnlocked), random, fixedOutputIndex)
        {
            GoldCeiling = goldCeiling == -1 ? PlayerModel.GameData.GoldCeiling : goldCeiling,
            PlayerLevel = playerLevel == 0 ? PlayerModel.GameData.Level : playerLevel,
            IsVerifyCompute = isVerifyCompute,
        };
    }

    sealed class Progress(Func<int, bool>? isUnlocked, Func<int, bool>? mapIsUnlocked) : IOutputProgress
    {
        public bool IsUnlocked(int objectId) => (isUnlocked ?? MuseumModel.IsUnlocked)(objectId);

        public bool MapIsUnlock(int mapId) => (mapIsUnlocked ?? MuseumModel.MapIsUnlock)(mapId);
    }
}
