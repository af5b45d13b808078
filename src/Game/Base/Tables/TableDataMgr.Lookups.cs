/*
 * Gives the rest of the game typed access to its data tables, with one group of methods for each
 * row type. A method hands its work to Of<T>(), where the row type T alone decides which table is
 * meant, and then to TryGetDataByID, GetDataByID or GetAllData on the result. Nothing is stored,
 * checked or converted at this level: an id goes on just as the caller gave it, and the answer
 * comes back untouched. The methods don't call one another and need no order among themselves.
 * L10Mgr and Literal use the language group to learn the names under which texts are kept.
 */
using System.Diagnostics.CodeAnalysis;

namespace Ravok.Game;

/// <summary>Three lookups a table: by id with a flag, by id or nothing, all rows in file order. Each loads its table on first use.</summary>
public static partial class TableDataMgr
{
    /// <summary>
    /// NotNullWhen(true) is a promise to the compiler: after a true result the caller may use row
    /// without a null check, while after false it still counts as nullable. A caller that returns
    /// at once on false can use row freely in the rest of its method.
    /// </summary>
    public static bool TryGetSingleMainTaskTableData(int id, [NotNullWhen(true)] out MainTaskTableData? row) =>
        Of<MainTaskTableData>().TryGetDataByID(id, out row);
    /// <summary>
    /// The question mark on the return type stands for the unknown id: the caller gets null and has
    /// to decide what a missing row means. This form suits a call followed by ?. or an "is { } row"
    /// pattern, as L10Mgr.GetText does with the text table.
    /// </summary>
    public static MainTaskTableData? GetSingleMainTaskTableData(int id) => Of<MainTaskTableData>().GetDataByID(id);
    /// <summary>
    /// A position in this list is not an id. If the first two rows of the file have the ids 10 and
    /// 20, element 1 is the row with id 20, while a lookup by id 1 finds nothing.
    /// </summary>
    public static IReadOnlyList<MainTaskTableData> GetAllMainTaskTableData() => Of<MainTaskTableData>().GetAllData();

    /// <summary>
    /// The id gets no range check here. 0 and negative numbers are looked up like any other and
    /// give false unless the table has such a row.
    /// </summary>
    public static bool TryGetSingleMarketTableData(int id, [NotNullWhen(true)] out MarketTableData? row) => Of<MarketTableData>().TryGetDataByID(id, out row);
    public static MarketTableData? GetSingleMarketTableData(int id) => Of<MarketTableData>().GetDataByID(id);
    /// <summary>
    /// The return type offers Count, an index and enumeration, but no way to add, remove or sort. A
    /// caller that needs another order should build its own list, for example with OrderBy, which
    /// leaves its source as it is.
    /// </summary>
    public static IReadOnlyList<MarketTableData> GetAllMarketTableData() => Of<MarketTableData>().GetAllData();

    /// <summary>
    /// MarketTableData, MarketMaterialWeightTableData, FixedMarketTableData and
    /// RandomMarketTableData are four row types with a group each. The same number asks four
    /// different questions: id 5 may be found by one group and be unknown to the next.
    /// </summary>
    public static bool TryGetSingleMarketMaterialWeightTableData(int id, [NotNullWhen(true)] out MarketMaterialWeightTableData? row) =>
        Of<MarketMaterialWeightTableData>().TryGetDataByID(id, out row);
    /// <summary>
    /// No field here remembers the row, so asking again for the same id goes through Of and the
    /// search again. Code that needs one row several times should keep it in a local variable.
    /// </summary>
    public static MarketMaterialWeightTableData? GetSingleMarketMaterialWeightTableData(int id) => Of<MarketMaterialWeightTableData>().GetDataByID(id);
    public static IReadOnlyList<MarketMaterialWeightTableData> GetAllMarketMaterialWeightTableData() => Of<MarketMaterialWeightTableData>().GetAllData();

    /// <summary>
    /// The row type stands in the out parameter, in the type argument and in the return types of
    /// the group, and these have to agree. An out argument must match its parameter exactly, so the
    /// compiler refuses a type argument that differs from the type of row.
    /// </summary>
    public static bool TryGetSingleLootConvertTableData(int id, [NotNullWhen(true)] out LootConvertTableData? row) =>
        Of<LootConvertTableData>().TryGetDataByID(id, out row);
    /// <summary>
    /// The compiler does not compare the method's name with the row type. A group copied from
    /// another table and renamed only in its method names still compiles, and then answers from the
    /// table it was copied from.
    /// </summary>
    public static LootConvertTableData? GetSingleLootConvertTableData(int id) => Of<LootConvertTableData>().GetDataByID(id);
    public static IReadOnlyList<LootConvertTableData> GetAllLootConvertTableData() => Of<LootConvertTableData>().GetAllData();

    /// <summary>
    /// LootTableData, LootConvertTableData and DynamicLootTableData are separate row types. A
    /// failed lookup in one is not tried in the others; a caller that wants such a fallback has to
    /// make the second call itself.
    /// </summary>
    public static bool TryGetSingleLootTableData(int id, [NotNullWhen(true)] out LootTableData? row) => Of<LootTableData>().TryGetDataByID(id, out row);
    public static LootTableData? GetSingleLootTableData(int id) => Of<LootTableData>().GetDataByID(id);
    public static IReadOnlyList<LootTableData> GetAllLootTableData() => Of<LootTableData>().GetAllData();

    /// <summary>
    /// True says only that a row with this id exists. Whether the values in it make sense for the
    /// caller is not looked at.
    /// </summary>
    public static bool TryGetSingleStrengthPurchaseTableData(int id, [NotNullWhen(true)] out StrengthPurchaseTableData? row) =>
        Of<StrengthPurchaseTableData>().TryGetDataByID(id, out row);
    public static StrengthPurchaseTableData? GetSingleStrengthPurchaseTableData(int id) => Of<StrengthPurchaseTableData>().GetDataByID(id);
    /// <summary>
    /// The order matters to a caller that stops at the first match: when two rows fit its
    /// condition, FirstOrDefault takes the one that stands earlier in the file.
    /// </summary>
    public static IReadOnlyList<StrengthPurchaseTableData> GetAllStrengthPurchaseTableData() => Of<StrengthPurchaseTableData>().GetAllData();

    public static bool TryGetSingleProductIdTableData(int id, [NotNullWhen(true)] out ProductIdTableData? row) =>
        Of<ProductIdTableData>().TryGetDataByID(id, out row);
    public static ProductIdTableData? GetSingleProductIdTableData(int id) => Of<ProductIdTableData>().GetDataByID(id);
    /// <summary>
    /// The lookups above search by the integer id alone. To find a row by another of its fields, go
    /// through this list and compare; that can visit every row, so an index of one's own pays off
    /// when it happens often.
    /// </summary>
    public static IReadOnlyList<ProductIdTableData> GetAllProductIdTableData() => Of<ProductIdTableData>().GetAllData();

    /// <summary>
    /// Four row types begin with GuildTask: the task itself and its individual, ranking and
    /// collective rewards. Nothing here links them. Code that needs a task and its reward makes two
    /// lookups, and either can fail alone.
    /// </summary>
    public static bool TryGetSingleGuildTaskIndividualRewardsTableData(int id, [NotNullWhen(true)] out GuildTaskIndividualRewardsTableData? row) =>
        Of<GuildTaskIndividualRewardsTableData>().TryGetDataByID(id, out row);
    public static GuildTaskIndividualRewardsTableData? GetSingleGuildTaskIndividualRewardsTableData(int id) =>
        Of<GuildTaskIndividualRewardsTableData>().GetDataByID(id);
    public static IReadOnlyList<GuildTaskIndividualRewardsTableData> GetAllGuildTaskIndividualRewardsTableData() =>
        Of<GuildTaskIndividualRewardsTableData>().GetAllData();

    /// <summary>
    /// The number is taken as a row id, not as a place in a ranking. Whether a place can serve as
    /// an id is up to the data; no translation from one to the other happens here.
    /// </summary>
    public static bool TryGetSingleGuildTaskRankingRewardsTableData(int id, [NotNullWhen(true)] out GuildTaskRankingRewardsTableData? row) =>
        Of<GuildTaskRankingRewardsTableData>().TryGetDataByID(id, out row);
    public static GuildTaskRankingRewardsTableData? GetSingleGuildTaskRankingRewardsTableData(int id) => Of<GuildTaskRankingRewardsTableData>().GetDataByID(id);
    public static IReadOnlyList<GuildTaskRankingRewardsTableData> GetAllGuildTaskRankingRewardsTableData() =>
        Of<GuildTaskRankingRewardsTableData>().GetAllData();

    /// <summary>
    /// With "out var" at the call, the variable takes its type from this signature. Picking one of
    /// the reward groups by mistake therefore shows up when a field is used that only the other row
    /// type has.
    /// </summary>
    public static bool TryGetSingleGuildTaskTableData(int id, [NotNullWhen(true)] out GuildTaskTableData? row) =>
        Of<GuildTaskTableData>().TryGetDataByID(id, out row);
    public static GuildTaskTableData? GetSingleGuildTaskTableData(int id) => Of<GuildTaskTableData>().GetDataByID(id);
    public static IReadOnlyList<GuildTaskTableData> GetAllGuildTaskTableData() => Of<GuildTaskTableData>().GetAllData();

    /// <summary>
    /// After false, don't read row for a substitute value: the signature promises nothing about it
    /// but that it may be null.
    /// </summary>
    public static bool TryGetSingleGuildTaskCollectiveRewardsTableData(int id, [NotNullWhen(true)] out GuildTaskCollectiveRewardsTableData? row) =>
        Of<GuildTaskCollectiveRewardsTableData>().TryGetDataByID(id, out row);
    public static GuildTaskCollectiveRewardsTableData? GetSingleGuildTaskCollectiveRewardsTableData(int id) =>
        Of<GuildTaskCollectiveRewardsTableData>().GetDataByID(id);
    public static IReadOnlyList<GuildTaskCollectiveRewardsTableData> GetAllGuildTaskCollectiveRewardsTableData() =>
        Of<GuildTaskCollectiveRewardsTableData>().GetAllData();

    /// <summary>
    /// Five row types end in ShopTableData: Shop, GuildShop, DefensiveShop, RecruitPointsShop and
    /// RandomShop. An id kept or passed on without the kind of shop it belongs to is not enough to
    /// find its row again.
    /// </summary>
    public static bool TryGetSingleGuildShopTableData(int id, [NotNullWhen(true)] out GuildShopTableData? row) =>
        Of<GuildShopTableData>().TryGetDataByID(id, out row);
    public static GuildShopTableData? GetSingleGuildShopTableData(int id) => Of<GuildShopTableData>().GetDataByID(id);
    public static IReadOnlyList<GuildShopTableData> GetAllGuildShopTableData() => Of<GuildShopTableData>().GetAllData();

    /// <summary>
    /// GuildRankTableData and RankTableData are different types. Id 3 given to this group and id 3
    /// given to the rank group lead to two separate tables, whatever the resemblance of the names.
    /// </summary>
    public static bool TryGetSingleGuildRankTableData(int id, [NotNullWhen(true)] out GuildRankTableData? row) =>
        Of<GuildRankTableData>().TryGetDataByID(id, out row);
    public static GuildRankTableData? GetSingleGuildRankTableData(int id) => Of<GuildRankTableData>().GetDataByID(id);
    public static IReadOnlyList<GuildRankTableData> GetAllGuildRankTableData() => Of<GuildRankTableData>().GetAllData();

    /// <summary>
    /// One call both tests for the row and delivers it. Testing with one lookup and reading with a
    /// second would do the same search twice.
    /// </summary>
    public static bool TryGetSingleGuildPositionTableData(int id, [NotNullWhen(true)] out GuildPositionTableData? row) =>
        Of<GuildPositionTableData>().TryGetDataByID(id, out row);
    public static GuildPositionTableData? GetSingleGuildPositionTableData(int id) => Of<GuildPositionTableData>().GetDataByID(id);
    public static IReadOnlyList<GuildPositionTableData> GetAllGuildPositionTableData() => Of<GuildPositionTableData>().GetAllData();

    public static bool TryGetSingleGuildLimitTableData(int id, [NotNullWhen(true)] out GuildLimitTableData? row) =>
        Of<GuildLimitTableData>().TryGetDataByID(id, out row);
    /// <summary>
    /// In a chain with ?. a missing row and a row whose field is null look the same, because both
    /// end in null. Use the flag form where the two have to be told apart.
    /// </summary>
    public static GuildLimitTableData? GetSingleGuildLimitTableData(int id) => Of<GuildLimitTableData>().GetDataByID(id);
    public static IReadOnlyList<GuildLimitTableData> GetAllGuildLimitTableData() => Of<GuildLimitTableData>().GetAllData();

    public static bool TryGetSingleGuildRandomNameTableData(int id, [NotNullWhen(true)] out GuildRandomNameTableData? row) =>
        Of<GuildRandomNameTableData>().TryGetDataByID(id, out row);
    public static GuildRandomNameTableData? GetSingleGuildRandomNameTableData(int id) => Of<GuildRandomNameTableData>().GetDataByID(id);
    public static IReadOnlyList<GuildRandomNameTableData> GetAllGuildRandomNameTableData() => Of<GuildRandomNameTableData>().GetAllData();

    /// <summary>
    /// PurchaseTableData, StrengthPurchaseTableData and LimitedPurchaseTableData are three separate
    /// row types. The shared word in their names has no effect on the search, which goes by the
    /// exact type.
    /// </summary>
    public static bool TryGetSinglePurchaseTableData(int id, [NotNullWhen(true)] out PurchaseTableData? row) =>
        Of<PurchaseTableData>().TryGetDataByID(id, out row);
    public static PurchaseTableData? GetSinglePurchaseTableData(int id) => Of<PurchaseTableData>().GetDataByID(id);
    public static IReadOnlyList<PurchaseTableData> GetAllPurchaseTableData() => Of<PurchaseTableData>().GetAllData();

    public static bool TryGetSingleRebirthBlockTableData(int id, [NotNullWhen(true)] out RebirthBlockTableData? row) =>
        Of<RebirthBlockTableData>().TryGetDataByID(id, out row);
    public static RebirthBlockTableData? GetSingleRebirthBlockTableData(int id) => Of<RebirthBlockTableData>().GetDataByID(id);
    public static IReadOnlyList<RebirthBlockTableData> GetAllRebirthBlockTableData() => Of<RebirthBlockTableData>().GetAllData();

    public static bool TryGetSingleDynamicAssistTableData(int id, [NotNullWhen(true)] out DynamicAssistTableData? row) =>
        Of<DynamicAssistTableData>().TryGetDataByID(id, out row);
    public static DynamicAssistTableData? GetSingleDynamicAssistTableData(int id) => Of<DynamicAssistTableData>().GetDataByID(id);
    /// <summary>
    /// If no one has asked for this table before, this call is the one that loads it and can take
    /// far longer than later calls. Where that would be felt, as in code that runs every frame, ask
    /// once beforehand.
    /// </summary>
    public static IReadOnlyList<DynamicAssistTableData> GetAllDynamicAssistTableData() => Of<DynamicAssistTableData>().GetAllData();

    public static bool TryGetSingleDynamicLootTableData(int id, [NotNullWhen(true)] out DynamicLootTableData? row) =>
        Of<DynamicLootTableData>().TryGetDataByID(id, out row);
    public static DynamicLootTableData? GetSingleDynamicLootTableData(int id) => Of<DynamicLootTableData>().GetDataByID(id);
    public static IReadOnlyList<DynamicLootTableData> GetAllDynamicLootTableData() => Of<DynamicLootTableData>().GetAllData();

    /// <summary>
    /// To this class VariableTableData and ConstValueTableData differ in their type alone. An id
    /// looked up in the wrong one of the two brings no error: it comes back as missing, or as
    /// another row that happens to have the same number.
    /// </summary>
    public static bool TryGetSingleVariableTableData(int id, [NotNullWhen(true)] out VariableTableData? row) =>
        Of<VariableTableData>().TryGetDataByID(id, out row);
    public static VariableTableData? GetSingleVariableTableData(int id) => Of<VariableTableData>().GetDataByID(id);
    public static IReadOnlyList<VariableTableData> GetAllVariableTableData() => Of<VariableTableData>().GetAllData();

    /// <summary>
    /// Four row types end in EventTableData: MergeEvent, TapEvent, HarvestEvent and TimeEvent. No
    /// method covers them together, so code that handles several kinds has to keep the kind beside
    /// the id and choose the method by it.
    /// </summary>
    public static bool TryGetSingleMergeEventTableData(int id, [NotNullWhen(true)] out MergeEventTableData? row) =>
        Of<MergeEventTableData>().TryGetDataByID(id, out row);
    public static MergeEventTableData? GetSingleMergeEventTableData(int id) => Of<MergeEventTableData>().GetDataByID(id);
    public static IReadOnlyList<MergeEventTableData> GetAllMergeEventTableData() => Of<MergeEventTableData>().GetAllData();

    public static bool TryGetSingleMergeCompetitionRewardTableData(int id, [NotNullWhen(true)] out MergeCompetitionRewardTableData? row) =>
        Of<MergeCompetitionRewardTableData>().TryGetDataByID(id, out row);
    public static MergeCompetitionRewardTableData? GetSingleMergeCompetitionRewardTableData(int id) => Of<MergeCompetitionRewardTableData>().GetDataByID(id);
    public static IReadOnlyList<MergeCompetitionRewardTableData> GetAllMergeCompetitionRewardTableData() => Of<MergeCompetitionRewardTableData>().GetAllData();

    public static bool TryGetSingleMergeCompetitionStageRewardTableData(int id, [NotNullWhen(true)] out MergeCompetitionStageRewardTableData? row) =>
        Of<MergeCompetitionStageRewardTableData>().TryGetDataByID(id, out row);
    /// <summary>
    /// A ! after the call only quiets the compiler. With an id that has no row, the next member
    /// access throws a NullReferenceException, so keep ! for ids whose row is certain to be there.
    /// </summary>
    public static MergeCompetitionStageRewardTableData? GetSingleMergeCompetitionStageRewardTableData(int id) =>
        Of<MergeCompetitionStageRewardTableData>().GetDataByID(id);
    public static IReadOnlyList<MergeCompetitionStageRewardTableData> GetAllMergeCompetitionStageRewardTableData() =>
        Of<MergeCompetitionStageRewardTableData>().GetAllData();

    public static bool TryGetSingleShopTableData(int id, [NotNullWhen(true)] out ShopTableData? row) => Of<ShopTableData>().TryGetDataByID(id, out row);
    public static ShopTableData? GetSingleShopTableData(int id) => Of<ShopTableData>().GetDataByID(id);
    public static IReadOnlyList<ShopTableData> GetAllShopTableData() => Of<ShopTableData>().GetAllData();

    /// <summary>
    /// FixedMarket, Fixedoutput, FixedLottery and FixedRecruit each have a row type and a group
    /// here. The common beginning of the names stands for no common base that these signatures
    /// show, so code for one does not serve another.
    /// </summary>
    public static bool TryGetSingleFixedMarketTableData(int id, [NotNullWhen(true)] out FixedMarketTableData? row) =>
        Of<FixedMarketTableData>().TryGetDataByID(id, out row);
    public static FixedMarketTableData? GetSingleFixedMarketTableData(int id) => Of<FixedMarketTableData>().GetDataByID(id);
    public static IReadOnlyList<FixedMarketTableData> GetAllFixedMarketTableData() => Of<FixedMarketTableData>().GetAllData();

    /// <summary>
    /// Fixedoutput is written with a small o, unlike FixedMarket and FixedLottery. C# tells the two
    /// letters apart, so type, methods and text searches need exactly this spelling.
    /// </summary>
    public static bool TryGetSingleFixedoutputTableData(int id, [NotNullWhen(true)] out FixedoutputTableData? row) =>
        Of<FixedoutputTableData>().TryGetDataByID(id, out row);
    public static FixedoutputTableData? GetSingleFixedoutputTableData(int id) => Of<FixedoutputTableData>().GetDataByID(id);
    public static IReadOnlyList<FixedoutputTableData> GetAllFixedoutputTableData() => Of<FixedoutputTableData>().GetAllData();

    public static bool TryGetSingleFixedLotteryTableData(int id, [NotNullWhen(true)] out FixedLotteryTableData? row) =>
        Of<FixedLotteryTableData>().TryGetDataByID(id, out row);
    public static FixedLotteryTableData? GetSingleFixedLotteryTableData(int id) => Of<FixedLotteryTableData>().GetDataByID(id);
    public static IReadOnlyList<FixedLotteryTableData> GetAllFixedLotteryTableData() => Of<FixedLotteryTableData>().GetAllData();

    public static bool TryGetSingleFixedRecruitTableData(int id, [NotNullWhen(true)] out FixedRecruitTableData? row) =>
        Of<FixedRecruitTableData>().TryGetDataByID(id, out row);
    public static FixedRecruitTableData? GetSingleFixedRecruitTableData(int id) => Of<FixedRecruitTableData>().GetDataByID(id);
    public static IReadOnlyList<FixedRecruitTableData> GetAllFixedRecruitTableData() => Of<FixedRecruitTableData>().GetAllData();

    /// <summary>
    /// MapRuins, MapUnlock and MapObject are separate tables. An id read from some map data needs
    /// its kind beside it before one of the three groups can be chosen.
    /// </summary>
    public static bool TryGetSingleMapRuinsTableData(int id, [NotNullWhen(true)] out MapRuinsTableData? row) =>
        Of<MapRuinsTableData>().TryGetDataByID(id, out row);
    public static MapRuinsTableData? GetSingleMapRuinsTableData(int id) => Of<MapRuinsTableData>().GetDataByID(id);
    public static IReadOnlyList<MapRuinsTableData> GetAllMapRuinsTableData() => Of<MapRuinsTableData>().GetAllData();

    public static bool TryGetSingleMapUnlockTableData(int id, [NotNullWhen(true)] out MapUnlockTableData? row) =>
        Of<MapUnlockTableData>().TryGetDataByID(id, out row);
    public static MapUnlockTableData? GetSingleMapUnlockTableData(int id) => Of<MapUnlockTableData>().GetDataByID(id);
    /// <summary>
    /// Scanning this list for one id gives the same row as the lookups above, if ids are unique,
    /// but walks the rows to get there. Keep it for work that really concerns the whole table.
    /// </summary>
    public static IReadOnlyList<MapUnlockTableData> GetAllMapUnlockTableData() => Of<MapUnlockTableData>().GetAllData();

    public static bool TryGetSingleTowerTableData(int id, [NotNullWhen(true)] out TowerTableData? row) => Of<TowerTableData>().TryGetDataByID(id, out row);
    public static TowerTableData? GetSingleTowerTableData(int id) => Of<TowerTableData>().GetDataByID(id);
    /// <summary>
    /// Count is the number of rows and says nothing about the highest id: a table with the ids 1, 2
    /// and 7 has a Count of 3. A loop from 1 to Count would miss row 7 and ask for a row 3 that
    /// does not exist.
    /// </summary>
    public static IReadOnlyList<TowerTableData> GetAllTowerTableData() => Of<TowerTableData>().GetAllData();

    public static bool TryGetSingleHouseTableData(int id, [NotNullWhen(true)] out HouseTableData? row) => Of<HouseTableData>().TryGetDataByID(id, out row);
    public static HouseTableData? GetSingleHouseTableData(int id) => Of<HouseTableData>().GetDataByID(id);
    public static IReadOnlyList<HouseTableData> GetAllHouseTableData() => Of<HouseTableData>().GetAllData();

    public static bool TryGetSingleHeadIconTableData(int id, [NotNullWhen(true)] out HeadIconTableData? row) =>
        Of<HeadIconTableData>().TryGetDataByID(id, out row);
    /// <summary>
    /// An id that comes from outside the tables, such as a saved value, may name a row that the
    /// loaded table lacks. Null is then an ordinary answer, and the caller should have something to
    /// show in its place.
    /// </summary>
    public static HeadIconTableData? GetSingleHeadIconTableData(int id) => Of<HeadIconTableData>().GetDataByID(id);
    public static IReadOnlyList<HeadIconTableData> GetAllHeadIconTableData() => Of<HeadIconTableData>().GetAllData();

    public static bool TryGetSingleBulletTableData(int id, [NotNullWhen(true)] out BulletTableData? row) => Of<BulletTableData>().TryGetDataByID(id, out row);
    public static BulletTableData? GetSingleBulletTableData(int id) => Of<BulletTableData>().GetDataByID(id);
    public static IReadOnlyList<BulletTableData> GetAllBulletTableData() => Of<BulletTableData>().GetAllData();

    public static bool TryGetSingleCustomActivityTableData(int id, [NotNullWhen(true)] out CustomActivityTableData? row) =>
        Of<CustomActivityTableData>().TryGetDataByID(id, out row);
    public static CustomActivityTableData? GetSingleCustomActivityTableData(int id) => Of<CustomActivityTableData>().GetDataByID(id);
    public static IReadOnlyList<CustomActivityTableData> GetAllCustomActivityTableData() => Of<CustomActivityTableData>().GetAllData();

    /// <summary>
    /// Finding a row here does not mean that an event is still to be sent. Which once-only events
    /// an account has already sent is kept apart from the tables, in the list that
    /// PlayerProfile.LoadFirstGameAnlysis returns.
    /// </summary>
    public static bool TryGetSingleGameAnlysisTableData(int id, [NotNullWhen(true)] out GameAnlysisTableData? row) =>
        Of<GameAnlysisTableData>().TryGetDataByID(id, out row);
    public static GameAnlysisTableData? GetSingleGameAnlysisTableData(int id) => Of<GameAnlysisTableData>().GetDataByID(id);
    public static IReadOnlyList<GameAnlysisTableData> GetAllGameAnlysisTableData() => Of<GameAnlysisTableData>().GetAllData();

    public static bool TryGetSingleWordBlockListTableData(int id, [NotNullWhen(true)] out WordBlockListTableData? row) =>
        Of<WordBlockListTableData>().TryGetDataByID(id, out row);
    public static WordBlockListTableData? GetSingleWordBlockListTableData(int id) => Of<WordBlockListTableData>().GetDataByID(id);
    /// <summary>
    /// Comparing a text with the contents of the rows has to start from this list, because the
    /// lookups by id look at no other field.
    /// </summary>
    public static IReadOnlyList<WordBlockListTableData> GetAllWordBlockListTableData() => Of<WordBlockListTableData>().GetAllData();

    public static bool TryGetSingleConstValueTableData(int id, [NotNullWhen(true)] out ConstValueTableData? row) =>
        Of<ConstValueTableData>().TryGetDataByID(id, out row);
    /// <summary>
    /// An unknown id gives null and not a zero or an empty value. A caller that wants to carry on
    /// has to name its own default, for example with ?? after the field it reads.
    /// </summary>
    public static ConstValueTableData? GetSingleConstValueTableData(int id) => Of<ConstValueTableData>().GetDataByID(id);
    public static IReadOnlyList<ConstValueTableData> GetAllConstValueTableData() => Of<ConstValueTableData>().GetAllData();

    public static bool TryGetSingleTutorialTableData(int id, [NotNullWhen(true)] out TutorialTableData? row) =>
        Of<TutorialTableData>().TryGetDataByID(id, out row);
    public static TutorialTableData? GetSingleTutorialTableData(int id) => Of<TutorialTableData>().GetDataByID(id);
    public static IReadOnlyList<TutorialTableData> GetAllTutorialTableData() => Of<TutorialTableData>().GetAllData();

    /// <summary>
    /// MonsterTableData and MonsterBreakthroughTableData are fetched by separate calls. This group
    /// returns the monster row alone and does not bring in rows of the other type.
    /// </summary>
    public static bool TryGetSingleMonsterTableData(int id, [NotNullWhen(true)] out MonsterTableData? row) =>
        Of<MonsterTableData>().TryGetDataByID(id, out row);
    public static MonsterTableData? GetSingleMonsterTableData(int id) => Of<MonsterTableData>().GetDataByID(id);
    public static IReadOnlyList<MonsterTableData> GetAllMonsterTableData() => Of<MonsterTableData>().GetAllData();

    public static bool TryGetSingleDefensiveShopTableData(int id, [NotNullWhen(true)] out DefensiveShopTableData? row) =>
        Of<DefensiveShopTableData>().TryGetDataByID(id, out row);
    public static DefensiveShopTableData? GetSingleDefensiveShopTableData(int id) => Of<DefensiveShopTableData>().GetDataByID(id);
    public static IReadOnlyList<DefensiveShopTableData> GetAllDefensiveShopTableData() => Of<DefensiveShopTableData>().GetAllData();

    /// <summary>
    /// The answer is whether the table has a row with this id, not whether the player has unlocked
    /// anything. No method here takes or reads a player's state, so that test belongs to the
    /// caller.
    /// </summary>
    public static bool TryGetSingleDefensiveUnlockTableData(int id, [NotNullWhen(true)] out DefensiveUnlockTableData? row) =>
        Of<DefensiveUnlockTableData>().TryGetDataByID(id, out row);
    public static DefensiveUnlockTableData? GetSingleDefensiveUnlockTableData(int id) => Of<DefensiveUnlockTableData>().GetDataByID(id);
    public static IReadOnlyList<DefensiveUnlockTableData> GetAllDefensiveUnlockTableData() => Of<DefensiveUnlockTableData>().GetAllData();

    public static bool TryGetSingleSkillTableData(int id, [NotNullWhen(true)] out SkillTableData? row) => Of<SkillTableData>().TryGetDataByID(id, out row);
    public static SkillTableData? GetSingleSkillTableData(int id) => Of<SkillTableData>().GetDataByID(id);
    public static IReadOnlyList<SkillTableData> GetAllSkillTableData() => Of<SkillTableData>().GetAllData();

    public static bool TryGetSingleShieldTableData(int id, [NotNullWhen(true)] out ShieldTableData? row) => Of<ShieldTableData>().TryGetDataByID(id, out row);
    public static ShieldTableData? GetSingleShieldTableData(int id) => Of<ShieldTableData>().GetDataByID(id);
    public static IReadOnlyList<ShieldTableData> GetAllShieldTableData() => Of<ShieldTableData>().GetAllData();

    public static bool TryGetSingleLotteryTableData(int id, [NotNullWhen(true)] out LotteryTableData? row) =>
        Of<LotteryTableData>().TryGetDataByID(id, out row);
    public static LotteryTableData? GetSingleLotteryTableData(int id) => Of<LotteryTableData>().GetDataByID(id);
    public static IReadOnlyList<LotteryTableData> GetAllLotteryTableData() => Of<LotteryTableData>().GetAllData();

    /// <summary>
    /// Of the row types with Recruit in their names, this one belongs to a shop:
    /// RecruitPointsShopTableData is what the type argument must say, as RecruitTableData would
    /// search the recruit table and not compile with this parameter.
    /// </summary>
    public static bool TryGetSingleRecruitPointsShopTableData(int id, [NotNullWhen(true)] out RecruitPointsShopTableData? row) =>
        Of<RecruitPointsShopTableData>().TryGetDataByID(id, out row);
    public static RecruitPointsShopTableData? GetSingleRecruitPointsShopTableData(int id) => Of<RecruitPointsShopTableData>().GetDataByID(id);
    public static IReadOnlyList<RecruitPointsShopTableData> GetAllRecruitPointsShopTableData() => Of<RecruitPointsShopTableData>().GetAllData();

    public static bool TryGetSingleRecruitTableData(int id, [NotNullWhen(true)] out RecruitTableData? row) =>
        Of<RecruitTableData>().TryGetDataByID(id, out row);
    public static RecruitTableData? GetSingleRecruitTableData(int id) => Of<RecruitTableData>().GetDataByID(id);
    public static IReadOnlyList<RecruitTableData> GetAllRecruitTableData() => Of<RecruitTableData>().GetAllData();

    /// <summary>
    /// RankingRewardsTableData and GuildTaskRankingRewardsTableData are two tables. The type of row
    /// is the quickest check that a caller has taken the right one, since both calls accept the
    /// same plain int.
    /// </summary>
    public static bool TryGetSingleRankingRewardsTableData(int id, [NotNullWhen(true)] out RankingRewardsTableData? row) =>
        Of<RankingRewardsTableData>().TryGetDataByID(id, out row);
    public static RankingRewardsTableData? GetSingleRankingRewardsTableData(int id) => Of<RankingRewardsTableData>().GetDataByID(id);
    public static IReadOnlyList<RankingRewardsTableData> GetAllRankingRewardsTableData() => Of<RankingRewardsTableData>().GetAllData();

    public static bool TryGetSingleExploreTaskTableData(int id, [NotNullWhen(true)] out ExploreTaskTableData? row) =>
        Of<ExploreTaskTableData>().TryGetDataByID(id, out row);
    public static ExploreTaskTableData? GetSingleExploreTaskTableData(int id) => Of<ExploreTaskTableData>().GetDataByID(id);
    public static IReadOnlyList<ExploreTaskTableData> GetAllExploreTaskTableData() => Of<ExploreTaskTableData>().GetAllData();

    /// <summary>
    /// A task row and a factor row are not joined here. If a calculation needs both, test both
    /// lookups before using either, because a task can be found while its factor is not.
    /// </summary>
    public static bool TryGetSingleExploreTaskFactorTableData(int id, [NotNullWhen(true)] out ExploreTaskFactorTableData? row) =>
        Of<ExploreTaskFactorTableData>().TryGetDataByID(id, out row);
    public static ExploreTaskFactorTableData? GetSingleExploreTaskFactorTableData(int id) => Of<ExploreTaskFactorTableData>().GetDataByID(id);
    public static IReadOnlyList<ExploreTaskFactorTableData> GetAllExploreTaskFactorTableData() => Of<ExploreTaskFactorTableData>().GetAllData();

    public static bool TryGetSingleExploreTaskFirstRefreshTableData(int id, [NotNullWhen(true)] out ExploreTaskFirstRefreshTableData? row) =>
        Of<ExploreTaskFirstRefreshTableData>().TryGetDataByID(id, out row);
    public static ExploreTaskFirstRefreshTableData? GetSingleExploreTaskFirstRefreshTableData(int id) => Of<ExploreTaskFirstRefreshTableData>().GetDataByID(id);
    public static IReadOnlyList<ExploreTaskFirstRefreshTableData> GetAllExploreTaskFirstRefreshTableData() =>
        Of<ExploreTaskFirstRefreshTableData>().GetAllData();

    /// <summary>
    /// The id is a row number. PlayerProfile.LoadVersion returns a version as text, so its result
    /// cannot be passed in here; matching that text to a row means comparing it with a field of the
    /// rows.
    /// </summary>
    public static bool TryGetSingleVersionTableData(int id, [NotNullWhen(true)] out VersionTableData? row) =>
        Of<VersionTableData>().TryGetDataByID(id, out row);
    public static VersionTableData? GetSingleVersionTableData(int id) => Of<VersionTableData>().GetDataByID(id);
    public static IReadOnlyList<VersionTableData> GetAllVersionTableData() => Of<VersionTableData>().GetAllData();

    /// <summary>
    /// This group reads rewards and the next one reads the novice tasks themselves. A task's id
    /// leads to its reward only if the data gives both rows the same number, which nothing here
    /// makes sure of.
    /// </summary>
    public static bool TryGetSingleNoviceTaskRewardTableData(int id, [NotNullWhen(true)] out NoviceTaskRewardTableData? row) =>
        Of<NoviceTaskRewardTableData>().TryGetDataByID(id, out row);
    public static NoviceTaskRewardTableData? GetSingleNoviceTaskRewardTableData(int id) => Of<NoviceTaskRewardTableData>().GetDataByID(id);
    public static IReadOnlyList<NoviceTaskRewardTableData> GetAllNoviceTaskRewardTableData() => Of<NoviceTaskRewardTableData>().GetAllData();

    public static bool TryGetSingleNoviceTaskTableData(int id, [NotNullWhen(true)] out NoviceTaskTableData? row) =>
        Of<NoviceTaskTableData>().TryGetDataByID(id, out row);
    public static NoviceTaskTableData? GetSingleNoviceTaskTableData(int id) => Of<NoviceTaskTableData>().GetDataByID(id);
    public static IReadOnlyList<NoviceTaskTableData> GetAllNoviceTaskTableData() => Of<NoviceTaskTableData>().GetAllData();

    /// <summary>
    /// RechargeSignInReward, HotSignIn and SignInTemplate are three sign-in tables with ids of
    /// their own. A day or an activity number has to be turned into the id of the right table
    /// before the call.
    /// </summary>
    public static bool TryGetSingleRechargeSignInRewardTableData(int id, [NotNullWhen(true)] out RechargeSignInRewardTableData? row) =>
        Of<RechargeSignInRewardTableData>().TryGetDataByID(id, out row);
    public static RechargeSignInRewardTableData? GetSingleRechargeSignInRewardTableData(int id) => Of<RechargeSignInRewardTableData>().GetDataByID(id);
    public static IReadOnlyList<RechargeSignInRewardTableData> GetAllRechargeSignInRewardTableData() => Of<RechargeSignInRewardTableData>().GetAllData();

    public static bool TryGetSingleNormalRecruitWeightTableData(int id, [NotNullWhen(true)] out NormalRecruitWeightTableData? row) =>
        Of<NormalRecruitWeightTableData>().TryGetDataByID(id, out row);
    public static NormalRecruitWeightTableData? GetSingleNormalRecruitWeightTableData(int id) => Of<NormalRecruitWeightTableData>().GetDataByID(id);
    public static IReadOnlyList<NormalRecruitWeightTableData> GetAllNormalRecruitWeightTableData() => Of<NormalRecruitWeightTableData>().GetAllData();

    public static bool TryGetSingleTemplateRewardTableData(int id, [NotNullWhen(true)] out TemplateRewardTableData? row) =>
        Of<TemplateRewardTableData>().TryGetDataByID(id, out row);
    public static TemplateRewardTableData? GetSingleTemplateRewardTableData(int id) => Of<TemplateRewardTableData>().GetDataByID(id);
    public static IReadOnlyList<TemplateRewardTableData> GetAllTemplateRewardTableData() => Of<TemplateRewardTableData>().GetAllData();

    public static bool TryGetSingleRankTableData(int id, [NotNullWhen(true)] out RankTableData? row) => Of<RankTableData>().TryGetDataByID(id, out row);
    public static RankTableData? GetSingleRankTableData(int id) => Of<RankTableData>().GetDataByID(id);
    public static IReadOnlyList<RankTableData> GetAllRankTableData() => Of<RankTableData>().GetAllData();

    /// <summary>
    /// A task id alone does not say whether it belongs to MainTask, GuildTask, ExploreTask,
    /// NoviceTask or DailyTask. The caller must know the kind first, since no lookup tries the five
    /// in turn.
    /// </summary>
    public static bool TryGetSingleDailyTaskTableData(int id, [NotNullWhen(true)] out DailyTaskTableData? row) =>
        Of<DailyTaskTableData>().TryGetDataByID(id, out row);
    public static DailyTaskTableData? GetSingleDailyTaskTableData(int id) => Of<DailyTaskTableData>().GetDataByID(id);
    public static IReadOnlyList<DailyTaskTableData> GetAllDailyTaskTableData() => Of<DailyTaskTableData>().GetAllData();

    public static bool TryGetSingleNaturalDeathTableData(int id, [NotNullWhen(true)] out NaturalDeathTableData? row) =>
        Of<NaturalDeathTableData>().TryGetDataByID(id, out row);
    public static NaturalDeathTableData? GetSingleNaturalDeathTableData(int id) => Of<NaturalDeathTableData>().GetDataByID(id);
    public static IReadOnlyList<NaturalDeathTableData> GetAllNaturalDeathTableData() => Of<NaturalDeathTableData>().GetAllData();

    public static bool TryGetSingleTapEventTableData(int id, [NotNullWhen(true)] out TapEventTableData? row) =>
        Of<TapEventTableData>().TryGetDataByID(id, out row);
    public static TapEventTableData? GetSingleTapEventTableData(int id) => Of<TapEventTableData>().GetDataByID(id);
    public static IReadOnlyList<TapEventTableData> GetAllTapEventTableData() => Of<TapEventTableData>().GetAllData();

    public static bool TryGetSingleHotSignInTableData(int id, [NotNullWhen(true)] out HotSignInTableData? row) =>
        Of<HotSignInTableData>().TryGetDataByID(id, out row);
    public static HotSignInTableData? GetSingleHotSignInTableData(int id) => Of<HotSignInTableData>().GetDataByID(id);
    public static IReadOnlyList<HotSignInTableData> GetAllHotSignInTableData() => Of<HotSignInTableData>().GetAllData();

    /// <summary>
    /// MapObjectTableData and NonObjectTableData have separate groups. When an id may belong to
    /// either, the order in which the caller asks decides the result if both tables use that
    /// number.
    /// </summary>
    public static bool TryGetSingleMapObjectTableData(int id, [NotNullWhen(true)] out MapObjectTableData? row) =>
        Of<MapObjectTableData>().TryGetDataByID(id, out row);
    public static MapObjectTableData? GetSingleMapObjectTableData(int id) => Of<MapObjectTableData>().GetDataByID(id);
    public static IReadOnlyList<MapObjectTableData> GetAllMapObjectTableData() => Of<MapObjectTableData>().GetAllData();

    public static bool TryGetSingleItemUpgradeTableData(int id, [NotNullWhen(true)] out ItemUpgradeTableData? row) =>
        Of<ItemUpgradeTableData>().TryGetDataByID(id, out row);
    /// <summary>
    /// Stepping to the next row with id + 1 works only where the ids run without a gap. With the
    /// ids 1, 2 and 4, the step from 2 gives null although row 4 exists, so null is not by itself
    /// proof that the table has ended.
    /// </summary>
    public static ItemUpgradeTableData? GetSingleItemUpgradeTableData(int id) => Of<ItemUpgradeTableData>().GetDataByID(id);
    public static IReadOnlyList<ItemUpgradeTableData> GetAllItemUpgradeTableData() => Of<ItemUpgradeTableData>().GetAllData();

    public static bool TryGetSingleItemTypeTableData(int id, [NotNullWhen(true)] out ItemTypeTableData? row) =>
        Of<ItemTypeTableData>().TryGetDataByID(id, out row);
    public static ItemTypeTableData? GetSingleItemTypeTableData(int id) => Of<ItemTypeTableData>().GetDataByID(id);
    public static IReadOnlyList<ItemTypeTableData> GetAllItemTypeTableData() => Of<ItemTypeTableData>().GetAllData();

    public static bool TryGetSingleProductionTableData(int id, [NotNullWhen(true)] out ProductionTableData? row) =>
        Of<ProductionTableData>().TryGetDataByID(id, out row);
    public static ProductionTableData? GetSingleProductionTableData(int id) => Of<ProductionTableData>().GetDataByID(id);
    public static IReadOnlyList<ProductionTableData> GetAllProductionTableData() => Of<ProductionTableData>().GetAllData();

    public static bool TryGetSingleMonsterBreakthroughTableData(int id, [NotNullWhen(true)] out MonsterBreakthroughTableData? row) =>
        Of<MonsterBreakthroughTableData>().TryGetDataByID(id, out row);
    public static MonsterBreakthroughTableData? GetSingleMonsterBreakthroughTableData(int id) => Of<MonsterBreakthroughTableData>().GetDataByID(id);
    public static IReadOnlyList<MonsterBreakthroughTableData> GetAllMonsterBreakthroughTableData() => Of<MonsterBreakthroughTableData>().GetAllData();

    public static bool TryGetSingleCrownTableData(int id, [NotNullWhen(true)] out CrownTableData? row) => Of<CrownTableData>().TryGetDataByID(id, out row);
    public static CrownTableData? GetSingleCrownTableData(int id) => Of<CrownTableData>().GetDataByID(id);
    /// <summary>
    /// Literal.Rows shows how to index a full list by another field: it builds a dictionary once
    /// and builds it again when the list object is no longer the same. ToDictionary throws when two
    /// rows have the same key, so the chosen field must be unique.
    /// </summary>
    public static IReadOnlyList<CrownTableData> GetAllCrownTableData() => Of<CrownTableData>().GetAllData();

    public static bool TryGetSingleBlindBoxTableData(int id, [NotNullWhen(true)] out BlindBoxTableData? row) =>
        Of<BlindBoxTableData>().TryGetDataByID(id, out row);
    public static BlindBoxTableData? GetSingleBlindBoxTableData(int id) => Of<BlindBoxTableData>().GetDataByID(id);
    public static IReadOnlyList<BlindBoxTableData> GetAllBlindBoxTableData() => Of<BlindBoxTableData>().GetAllData();

    public static bool TryGetSingleLevelGloryRewardTableData(int id, [NotNullWhen(true)] out LevelGloryRewardTableData? row) =>
        Of<LevelGloryRewardTableData>().TryGetDataByID(id, out row);
    /// <summary>
    /// Reading a row leaves the account as it was. Granting the reward, and remembering that it was
    /// taken, are up to the caller.
    /// </summary>
    public static LevelGloryRewardTableData? GetSingleLevelGloryRewardTableData(int id) => Of<LevelGloryRewardTableData>().GetDataByID(id);
    public static IReadOnlyList<LevelGloryRewardTableData> GetAllLevelGloryRewardTableData() => Of<LevelGloryRewardTableData>().GetAllData();

    public static bool TryGetSingleRoleLevelTableData(int id, [NotNullWhen(true)] out RoleLevelTableData? row) =>
        Of<RoleLevelTableData>().TryGetDataByID(id, out row);
    /// <summary>
    /// A level number is a correct argument only if the table numbers its rows by level. That is a
    /// matter of the data; a number that is no row id comes back as null.
    /// </summary>
    public static RoleLevelTableData? GetSingleRoleLevelTableData(int id) => Of<RoleLevelTableData>().GetDataByID(id);
    public static IReadOnlyList<RoleLevelTableData> GetAllRoleLevelTableData() => Of<RoleLevelTableData>().GetAllData();

    public static bool TryGetSingleSignInTemplateTableData(int id, [NotNullWhen(true)] out SignInTemplateTableData? row) =>
        Of<SignInTemplateTableData>().TryGetDataByID(id, out row);
    public static SignInTemplateTableData? GetSingleSignInTemplateTableData(int id) => Of<SignInTemplateTableData>().GetDataByID(id);
    public static IReadOnlyList<SignInTemplateTableData> GetAllSignInTemplateTableData() => Of<SignInTemplateTableData>().GetAllData();

    public static bool TryGetSingleChatEmojiTableData(int id, [NotNullWhen(true)] out ChatEmojiTableData? row) =>
        Of<ChatEmojiTableData>().TryGetDataByID(id, out row);
    public static ChatEmojiTableData? GetSingleChatEmojiTableData(int id) => Of<ChatEmojiTableData>().GetDataByID(id);
    /// <summary>
    /// A caller that shows the rows as they come shows them in file order. Moving a row in the file
    /// then changes what the player sees, without any change in code.
    /// </summary>
    public static IReadOnlyList<ChatEmojiTableData> GetAllChatEmojiTableData() => Of<ChatEmojiTableData>().GetAllData();

    public static bool TryGetSingleBackpackTableData(int id, [NotNullWhen(true)] out BackpackTableData? row) =>
        Of<BackpackTableData>().TryGetDataByID(id, out row);
    public static BackpackTableData? GetSingleBackpackTableData(int id) => Of<BackpackTableData>().GetDataByID(id);
    public static IReadOnlyList<BackpackTableData> GetAllBackpackTableData() => Of<BackpackTableData>().GetAllData();

    /// <summary>
    /// This lookup goes by id. L10Mgr.Initialize has only the language names from a text row to go
    /// by, and therefore calls GetSingleLanguageTableDataByLanguage instead.
    /// </summary>
    public static bool TryGetSingleLanguageTableData(int id, [NotNullWhen(true)] out LanguageTableData? row) =>
        Of<LanguageTableData>().TryGetDataByID(id, out row);
    /// <summary>
    /// The row's name is what L10Mgr.In and Literal.Rows are after, because it is the key of that
    /// language in a text row's dataDic. They treat null differently: In asks for English with ?.
    /// and ends in an empty text when nothing is found, while Rows asks for Chinese with ! and so
    /// depends on that row being in the table.
    /// </summary>
    public static LanguageTableData? GetSingleLanguageTableData(int id) => Of<LanguageTableData>().GetDataByID(id);
    /// <summary>
    /// These are the rows of the language table, with or without texts to go with them. For the
    /// languages on offer use L10Mgr.effectiveList, which leaves out a language that has no text in
    /// the first text row.
    /// </summary>
    public static IReadOnlyList<LanguageTableData> GetAllLanguageTableData() => Of<LanguageTableData>().GetAllData();

    public static bool TryGetSingleHarvestEventTableData(int id, [NotNullWhen(true)] out HarvestEventTableData? row) =>
        Of<HarvestEventTableData>().TryGetDataByID(id, out row);
    public static HarvestEventTableData? GetSingleHarvestEventTableData(int id) => Of<HarvestEventTableData>().GetDataByID(id);
    public static IReadOnlyList<HarvestEventTableData> GetAllHarvestEventTableData() => Of<HarvestEventTableData>().GetAllData();

    /// <summary>
    /// DefendItemUpgradeTableData is a type apart from ItemUpgradeTableData. Code that upgrades
    /// both sorts of item needs to know which sort it has before it looks for the row.
    /// </summary>
    public static bool TryGetSingleDefendItemUpgradeTableData(int id, [NotNullWhen(true)] out DefendItemUpgradeTableData? row) =>
        Of<DefendItemUpgradeTableData>().TryGetDataByID(id, out row);
    public static DefendItemUpgradeTableData? GetSingleDefendItemUpgradeTableData(int id) => Of<DefendItemUpgradeTableData>().GetDataByID(id);
    public static IReadOnlyList<DefendItemUpgradeTableData> GetAllDefendItemUpgradeTableData() => Of<DefendItemUpgradeTableData>().GetAllData();

    /// <summary>
    /// No clock is read here. A row is found at any hour, and whether its event is running has to
    /// be worked out by the caller.
    /// </summary>
    public static bool TryGetSingleTimeEventTableData(int id, [NotNullWhen(true)] out TimeEventTableData? row) =>
        Of<TimeEventTableData>().TryGetDataByID(id, out row);
    public static TimeEventTableData? GetSingleTimeEventTableData(int id) => Of<TimeEventTableData>().GetDataByID(id);
    public static IReadOnlyList<TimeEventTableData> GetAllTimeEventTableData() => Of<TimeEventTableData>().GetAllData();

    public static bool TryGetSingleLimitedPurchaseTableData(int id, [NotNullWhen(true)] out LimitedPurchaseTableData? row) =>
        Of<LimitedPurchaseTableData>().TryGetDataByID(id, out row);
    /// <summary>
    /// The row comes back however often it is asked for and whatever the player has already bought.
    /// Keeping to a limit is the caller's work.
    /// </summary>
    public static LimitedPurchaseTableData? GetSingleLimitedPurchaseTableData(int id) => Of<LimitedPurchaseTableData>().GetDataByID(id);
    public static IReadOnlyList<LimitedPurchaseTableData> GetAllLimitedPurchaseTableData() => Of<LimitedPurchaseTableData>().GetAllData();

    public static bool TryGetSingleTrapTableData(int id, [NotNullWhen(true)] out TrapTableData? row) => Of<TrapTableData>().TryGetDataByID(id, out row);
    public static TrapTableData? GetSingleTrapTableData(int id) => Of<TrapTableData>().GetDataByID(id);
    public static IReadOnlyList<TrapTableData> GetAllTrapTableData() => Of<TrapTableData>().GetAllData();

    /// <summary>
    /// Nothing is drawn at random in this group or in those of RandomName and RandomShop: the id
    /// names the row, as in the rest of the class.
    /// </summary>
    public static bool TryGetSingleRandomMarketTableData(int id, [NotNullWhen(true)] out RandomMarketTableData? row) =>
        Of<RandomMarketTableData>().TryGetDataByID(id, out row);
    public static RandomMarketTableData? GetSingleRandomMarketTableData(int id) => Of<RandomMarketTableData>().GetDataByID(id);
    public static IReadOnlyList<RandomMarketTableData> GetAllRandomMarketTableData() => Of<RandomMarketTableData>().GetAllData();

    public static bool TryGetSingleRandomNameTableData(int id, [NotNullWhen(true)] out RandomNameTableData? row) =>
        Of<RandomNameTableData>().TryGetDataByID(id, out row);
    public static RandomNameTableData? GetSingleRandomNameTableData(int id) => Of<RandomNameTableData>().GetDataByID(id);
    /// <summary>
    /// To pick any row, draw a position from 0 to Count - 1 and not an id, since ids may have gaps.
    /// An empty list has no valid position, so test Count before drawing.
    /// </summary>
    public static IReadOnlyList<RandomNameTableData> GetAllRandomNameTableData() => Of<RandomNameTableData>().GetAllData();

    public static bool TryGetSingleRandomShopTableData(int id, [NotNullWhen(true)] out RandomShopTableData? row) =>
        Of<RandomShopTableData>().TryGetDataByID(id, out row);
    public static RandomShopTableData? GetSingleRandomShopTableData(int id) => Of<RandomShopTableData>().GetDataByID(id);
    public static IReadOnlyList<RandomShopTableData> GetAllRandomShopTableData() => Of<RandomShopTableData>().GetAllData();

    public static bool TryGetSingleNonObjectTableData(int id, [NotNullWhen(true)] out NonObjectTableData? row) =>
        Of<NonObjectTableData>().TryGetDataByID(id, out row);
    public static NonObjectTableData? GetSingleNonObjectTableData(int id) => Of<NonObjectTableData>().GetDataByID(id);
    public static IReadOnlyList<NonObjectTableData> GetAllNonObjectTableData() => Of<NonObjectTableData>().GetAllData();

    public static bool TryGetSingleSoundTableData(int id, [NotNullWhen(true)] out SoundTableData? row) => Of<SoundTableData>().TryGetDataByID(id, out row);
    public static SoundTableData? GetSingleSoundTableData(int id) => Of<SoundTableData>().GetDataByID(id);
    public static IReadOnlyList<SoundTableData> GetAllSoundTableData() => Of<SoundTableData>().GetAllData();

    public static bool TryGetSingleFlyingOutputTableData(int id, [NotNullWhen(true)] out FlyingOutputTableData? row) =>
        Of<FlyingOutputTableData>().TryGetDataByID(id, out row);
    public static FlyingOutputTableData? GetSingleFlyingOutputTableData(int id) => Of<FlyingOutputTableData>().GetDataByID(id);
    public static IReadOnlyList<FlyingOutputTableData> GetAllFlyingOutputTableData() => Of<FlyingOutputTableData>().GetAllData();

    /// <summary>
    /// This group has the same shape as that of NormalRecruitWeightTableData but another row type.
    /// Code that serves both sorts of recruiting has to choose between the two calls, because the
    /// int says nothing about which table it belongs to.
    /// </summary>
    public static bool TryGetSingleAdvancedRecruitWeightTableData(int id, [NotNullWhen(true)] out AdvancedRecruitWeightTableData? row) =>
        Of<AdvancedRecruitWeightTableData>().TryGetDataByID(id, out row);
    public static AdvancedRecruitWeightTableData? GetSingleAdvancedRecruitWeightTableData(int id) => Of<AdvancedRecruitWeightTableData>().GetDataByID(id);
    /// <summary>
    /// To offer another table, add the same three forms with its row type in the parameter, the
    /// type argument and the results. They are independent of each other, so a change to one does
    /// not carry over to the other two.
    /// </summary>
    public static IReadOnlyList<AdvancedRecruitWeightTableData> GetAllAdvancedRecruitWeightTableData() => Of<AdvancedRecruitWeightTableData>().GetAllData();
}
