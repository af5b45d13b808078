namespace Ravok.Game;

// Experience and crown experience. The server repeats the rules in LevelRules: what a level gives is decided there.
public sealed partial class PlayerGameData
{
    /// <summary>Adds crown experience and raises crown levels.</summary>
    public void AddExp(int exp)
    {
        Debug.Log($"获得皇冠经验：{exp}, 变更前：{CrownExp} 变更后：{CrownExp + exp}");
        (int oldCrown, int left) = (CrownLevel, CrownExp + exp);
        (CrownLevel, CrownExp) = LevelRules.AddCrownExp(TableDataMgr.Tables, new(CrownLevel, CrownExp), exp);
        for (int level = oldCrown; level < CrownLevel; level++)
        {
            left -= TableDataMgr.GetAllCrownTableData()[level].needcrownExp;
            Debug.Log($"皇冠经验 等级 + 1, {level} --> {level + 1}, ext:{left}");
        }

        Debug.Log(CrownLevel >= CrownMaxLv ? $"皇冠经验 已达满级：{CrownMaxLv}" : "皇冠经验 不足以升到下一级");
        // The crown raises the ceiling of the action points.
        if (CrownLevel != oldCrown) OnPurchaseCompleteHandler(TimerMgr.TimestampSecond);
        if (CrownLevel != oldCrown && ComUtil.CurrentApBar.Alive()) ComUtil.CurrentApBar.Refresh(true);
        if (CrownLevel > oldCrown) Debug.Log($"皇冠等级提升{CrownLevel - oldCrown}");
        Debug.Log($"本次升级总变更： 皇冠经验 变更前等级：{oldCrown}, 变更后等级：{CrownLevel}");
    }

    /// <summary>Grants the supplies among the rewards of the levels reached, each kind in one sum.</summary>
    public static void OnLevelChangeReceiveRewardHandler(int oldLevel, int upgradeLevel)
    {
        foreach (Article reward in LevelRules.LevelRewards(TableDataMgr.Tables, oldLevel, upgradeLevel)) ComUtil.ModifySupplies(reward, false);
    }

    void AddPlayerExp(int count)
    {
        int oldLevel = Level;
        LevelState reached = LevelRules.AddExp(TableDataMgr.Tables, new(Level, Exp), count);
        Exp += count;
        while (Level < reached.Level)
        {
            Exp -= CurrentLevelTableData?.needExp ?? 0;
            Level++;
            CurrentLevelTableData = TableDataMgr.GetSingleRoleLevelTableData(Level);
            Event_OnLevelChanged?.Invoke(1);
            TaskMgr.UpdateTask(Config.TaskType.Level, 1);
        }

        Exp = reached.Exp;
        Event_OnExpChanged?.Invoke(count);
        if (Level == oldLevel) return;
        Event_OnLevelChangedOnce?.Invoke(Level - oldLevel);
        OnLevelChangeReceiveRewardHandler(oldLevel, Level);
        PlayerLevelChangeOnceHander();
    }
}
