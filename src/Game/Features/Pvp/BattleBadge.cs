namespace Ravok.Game;

/// <summary>The badge on the attack button of both main screens.</summary>
public static class BattleBadge
{
    /// <summary>It shows while an army has room for more or a reward waits.</summary>
    public static void FollowBattles(this RedDot badge)
    {
        badge.RegisterShowText(false);
        badge.RegisterCalculator(BattleModel.CheckLineupHasFull, BattleModel.IsThereRewardCanClaim);
        badge.RegisterTrigger(ref BattleModel.Event_OnLineupChanged);
        badge.RegisterTrigger(ref PlayerModel.GameData.Event_OnLevelChanged);
        badge.RegisterTrigger(ref MyMonsterModel.Event_MonsterCountChange);
        badge.RegisterTrigger(ref BattleModel.RewardStarChangeEvent);
    }
}
