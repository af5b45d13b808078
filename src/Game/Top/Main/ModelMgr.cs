/*
 * Owns the list of models and runs each phase of their life over it in list order. Initialize
 * fills the list and must come first, since the other passes only walk what it holds.
 * InitializeGameData and InitializeDependentData are separate passes, so that in the second a
 * model can rely on what the others loaded in the first. Clear empties the models but keeps them
 * in the list for the next login; only a reset of the static state drops them.
 */
namespace Ravok.Game;

/// <summary>Creates every model once and leads all of them, in a fixed order, through the logins of the run.</summary>
public static class ModelMgr
{
    static readonly List<IModel> modelList = [];

    static ModelMgr() => StaticState.OnReset(modelList.Clear);

    public static void Initialize()
    {
        // The whole list is built before the first model is initialized. AddRange appends, so a
        // second call without a reset in between would add a second set.
        modelList.AddRange(
        [
            new PlayerModel(),
            new DefensiveSceneModel(),
            new MergeSceneModel(),
            new ChatNetModel(),
            new MonthCardModel(),
            new TextColorMgr(),
            new PurchaseModel(),
            new BagModel(),
            new VisitOthersModel(),
            new BattleChestModel(),
            new BattleModel(),
            new BranchMiracleModle(),
            new ChatModel(),
            new CommodityExchangeModel(),
            new CustomizeActivityModel(),
            new ExploreModel(),
            new FriendModel(),
            new ReportGoodNewsModel(),
            new HotSignInModel(),
            new LeaderboardModel(),
            new MailModel(),
            new MergeAPShopModel(),
            new MergeContestModel(),
            new MuseumModel(),
            new MyMonsterModel(),
            new GameFeatureModel(),
            new RaffleModel(),
            new RankModel(),
            new RecruitmentSystemModel(),
            new RedeployChecklistModel(),
            new SettingModel(),
            new ShopBuildingModel(),
            new ShopModel(),
            new TaskModel(),
            new TowerLineupModel(),
            new UnionModel(),
            new NoviceGuideMgr(),
        ]);
        foreach (IModel model in modelList) model.Initialize();
    }

    public static void InitializeGameData()
    {
        foreach (IModel model in modelList) model.InitializeGameData();
    }

    public static void InitializeDependentData()
    {
        foreach (IModel model in modelList) model.InitializeDependentData();
    }

    /// <summary>All of them, also when one fails: the next login must not find the last one's state.</summary>
    public static void Clear()
    {
        foreach (IModel model in modelList) Guard.Run(model.Clear);
    }
}
