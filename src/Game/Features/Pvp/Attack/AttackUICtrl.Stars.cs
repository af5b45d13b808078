/*
 * Shows the day's stars, the rewards still to be had, and the claim. ShowStarReward writes the row
 * at once unless an animation is due; then LightStars has the row to itself until it clears that
 * flag. A claim goes to the server, and its answer is put into BattleModel before the window is
 * redrawn from there.
 */
namespace Ravok.Game;

// The row of stars and its reward.
public sealed partial class AttackUICtrl
{
    const int MAX_STAR_COUNT = 6, MillisecondsBetweenStars = 300, EventStarsClaimed = 12314;

    [Authored] public List<SceneObject> stars6List = [];
    [Authored] public Transform rewardParent = null!;
    [Authored] public SceneObject haveRewadObj = null!, noRewadObj = null!, canClaimEffect = null!;
    [Authored] public Button btnClaim = null!;

    /// <summary>Counts the animations, so that one that was overtaken ends.</summary>
    int starRun;

    /// <summary>
    /// A higher number makes a run that is still waiting stop at its next check, so two runs don't
    /// light the same row.
    /// </summary>
    public void PlayStarAnimation() => LightStars(++starRun).Forget();

    void ShowStarReward()
    {
        uint left = BattleModel.RewardData?.Count ?? 0;
        canClaimEffect.Active = false;
        Debug.Log($"当前剩余可领取奖励次数：{left}， 总次数：{BattleModel.GetTheRewardConfig().Claims}");
        rewardParent.Object.Active = haveRewadObj.Active = left != 0;
        noRewadObj.Active = left == 0;
        if (left != 0) ShowDailyRewards();
        Debug.Log($"显示领取奖励的星级进度:{BattleModel.TotalStars}/{BattleModel.StarUpLimit}, 显示星星动画：{BattleModel.NeedShowStarAnimation}");
        // Writing the final count here would light the new stars before the animation gets to
        // them.
        if (BattleModel.NeedShowStarAnimation) return;
        SetStarByCount(BattleModel.TotalStars);
        ShowCanClaimEffect(true);
    }

    void ShowDailyRewards() => AttackUIRewardContentTip.Fill(rewardParent, BattleModel.Rank.starAward, 50);

    void SetStarByCount(int count)
    {
        Debug.Log($"直接设置星星数为：{count}");
        for (int index = 0; index < stars6List.Count; index++) LightStar(index).Active = index < count;
    }

    void ShowCanClaimEffect(bool show) => canClaimEffect.Active = show && BattleModel.CheckCanReceiveReward();

    /// <summary>
    /// The child is looked up by this method's own name, so renaming the method also changes which
    /// child is sought.
    /// </summary>
    SceneObject LightStar(int index) => stars6List[index].Child(nameof(LightStar))!;

    /// <summary>
    /// Lights the stars won since the last look one by one. With 2 before and 7 now, after is
    /// capped at 6 and indices 2 to 5 light up, 300 milliseconds apart.
    /// </summary>
    async Task LightStars(int run)
    {
        int before = BattleModel.beforeFightStar, after = Math.Min(BattleModel.TotalStars, MAX_STAR_COUNT);
        Debug.Log($"战斗前星星数：{before}, 战斗后星星数：{after}");
        if (before >= after)
        {
            BattleModel.ShowStarAnimation(false);
            return;
        }

        SetStarByCount(before);
        Debug.Log($"beginIdx：{before}, endIdx:{after}");
        for (int index = before; index < after; index++)
        {
            await Wait.Milliseconds(MillisecondsBetweenStars);
            // Checked after each wait, since a newer run may have started or the window may have
            // been destroyed meanwhile. A window that is merely hidden goes on, but without sound.
            if (run != starRun || !this.Alive()) return;
            Debug.Log($"当前星星序号：{index}");
            SceneObject star = LightStar(index);
            star.Active = true;
            Tweens.Sequence().Append(star.Transform.ScaleTo(1.5f, 0.2f)).Append(star.Transform.ScaleTo(1, 0.1f));
            if (Object.Active) SoundMgr.Instance?.Play(SoundDataEnum.sfx_ui_get_coin);
        }

        // Cleared only at the end, so a refresh during the run leaves the row alone, and a run
        // that was overtaken doesn't clear it for its successor.
        BattleModel.Set2NoShowStarAnimation();
        // The day may have ended meanwhile.
        SetStarByCount(BattleModel.TotalStars);
        ShowCanClaimEffect(true);
    }

    void OnBtnClaimClickHandler()
    {
        Debug.Log("领取奖励按钮点击事件");
        if (!BattleModel.CheckCanReceiveReward()) return;
        // Stays off until the answer comes, so one reward isn't asked for twice; OnShow turns it
        // on again if none came.
        btnClaim.Interactable = false;
        GameNetMgr.Send<Network.ObtainPVPStarRewardResponse>((int)Cmd.PoolCmd.ObtainPvpstarReward, null, ServerCallback_ReceiveReward, canRepeated: true);
    }

    void ServerCallback_ReceiveReward(InteractiveData<Network.ObtainPVPStarRewardResponse> exchange)
    {
        btnClaim.Interactable = true;
        if (!exchange.successful || exchange.responseData is not { Data: { } state } reply) return;
        // The server's state is taken over even when no reward came with it, so the window shows
        // the new day.
        BattleModel.ReceiveDailyReward(state);
        SetUI_Partial();
        // Without a reward the server's day had ended before the claim.
        if (reply.Reward is null) return;
        ComUtil.ReceiveServerReward(reply.Reward);
        ComUtil.ShowGainNewObjectUI([.. state.Reward.Select(item => new Article((int)item.Id, (int)item.Count))], null);
        GameAnalysisMgr.GameAnalysisMethod(EventStarsClaimed, ComUtil.GetLittleSegmentByScore(PlayerModel.GameData.PvpScore));
        TaskMgr.UpdateTask(Config.TaskType.GetFiveStarReward, 1);
    }
}
