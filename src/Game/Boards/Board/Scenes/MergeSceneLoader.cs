namespace Ravok.Game;

/// <summary>The player's village.</summary>
public sealed class MergeSceneLoader : SceneLoaderBase
{
    /// <summary>The water around the village, and whatever else frames it.</summary>
    [Authored] public SceneObject background = null!;

    public override GameState CurrentState => GameState.MergeScene;

    protected override void BindToMapMgr_Finish()
    {
        base.BindToMapMgr_Finish();
        background.Active = true;
        UIMgr.HideUI<AgeTipUICtrl>();
        TaskModel.CheckTaskData();
        // The tasks that count new land are listed only now.
        MapMgr.CheckAdvancedland();
        BranchMiracleModle.InitBranchMiracleOutputData();
        ExploreModel.UnlockMissingExploreTasks();
        UIMgr.ShowUI<BaseCampUICtrl>();
        bool attacked = BattleModel.GetUnwatchedCombatRecord().Count > 0;
        if (attacked) UIMgr.ShowUI<BeAttackedShowUICtrl>();
        if (IsAttackWindowDue()) UIMgr.ShowUI<AttackUICtrl>(AttackUIType.PVP);
        if (IsBattleChestDue()) BattleChestModel.SelectChestReward();
        CustomizeActivityModel.TryOpenDisposablePackageUI(!ReportGoodNewsModel.CheckOpenReportGoodNewsUI() && !attacked);
        MergeSceneModel.RefreshFlyWillowData();
        QZEngineCallNative.CheckUnfinishedTickets();
    }

    protected override void UnbindFromMapMgr_Finish()
    {
        base.UnbindFromMapMgr_Finish();
        background.Active = false;
        MergeSceneModel.SaveFlyWillowCacheData();
        SaveTrophyBalls();
    }

    /// <summary>The player goes on with what he was doing before he came home.</summary>
    static bool IsAttackWindowDue()
    {
        bool afterBattle = GameMgr.LastState == GameState.FightingScene && BattleSystem.IsOpenAttackUI;
        bool lesson = NoviceGuideMgr.GetCurrentTimeGuideData()?.nextId == NoviceGuideMgr.MatchFighting_240088;
        if (lesson) Log.Info("下一步为战斗宝箱引导 ，需要打开AttackUI");
        return afterBattle || lesson;
    }

    /// <summary>The player has opened it in the base, and chests land here.</summary>
    static bool IsBattleChestDue()
    {
        bool due = GameMgr.LastState == GameState.DefensiveScene && BattleModel.enableAttackUI;
        if (due) BattleModel.enableAttackUI = false;
        return due;
    }
}
