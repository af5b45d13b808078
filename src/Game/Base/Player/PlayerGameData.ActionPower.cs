namespace Ravok.Game;

// Action points and their recovery: one point a period while they are below the ceiling.
public sealed partial class PlayerGameData
{
    public readonly TimeFormData actionPowerTimeFormData = new();

    /// <summary>After every change of action points.</summary>
    public Action? Event_StrenghtChange;

    /// <summary>Purchases and rewards may pass the ceiling.</summary>
    public int ActionPower { get; private set; }

    public int ActionPowerCeiling => LevelRules.ActionPowerCeiling(TableDataMgr.Tables, Level, CrownLevel, MonthCardModel.HasMonthCard);

    /// <summary>What the crown adds to the ceiling.</summary>
    public int ApLimitAdd => GetApLimitAddByLv(CrownLevel);

    /// <summary>Milliseconds for one point.</summary>
    public long StrengthRecoverTime => (CurrentLevelTableData?.strengthRecoveryTime ?? 0) * 1000L;

    public static int GetApLimitAddByLv(int lv) => LevelRules.CrownActionPower(TableDataMgr.Tables, lv);

    public void InitStrengthDataFromServer(Data.LimitData apData)
    {
        ActionPower = (int)(apData.Count + apData.Overflow);
        MonthCardModel.InitMonthCardData();
        Debug.Log($"最新体力{apData.Count}体力恢复时间戳{apData.RestoreTime}");
        if (apData.RestoreTime == 0)
        {
            StopStrengthTimer();
            return;
        }

        if (ActionPower >= ActionPowerCeiling)
        {
            Debug.LogError("服务端给的体力到达上限");
            return;
        }

        Debug.Log("服务端给的体力不满，需要开启计时器");
        long now = TimerMgr.TimestampMillisecond, restored = apData.RestoreTime * 1000, period = StrengthRecoverTime;
        if (now - restored < 1 || period == 0)
        {
            Debug.Log("未到下次恢复计时");
            TurnOnStrengthTimerByTimeStamp(restored + period);
        }
        else
        {
            Debug.Log("体力没有恢复满开启计时,在恢复时间戳之后");
            TurnOnStrengthTimerByTimeStamp(now + period - (now - restored) % period);
        }
    }

    /// <summary>Adds or spends action points. With <paramref name="limit"/> an addition stops at the ceiling.</summary>
    public void ModifySupplies_Strength(int count, bool limit)
    {
        int ceiling = ActionPowerCeiling;
        Debug.Log($"修改体力, 修改值为：{count}, limit:{limit}, 修改前：ActionPower:{ActionPower}, ActionPowerCeiling:{ceiling}");
        bool restart = false;
        if (count < 1)
        {
            restart = ActionPower >= ceiling && ActionPower + count < ceiling;
            ActionPower = Math.Max(0, ActionPower + count);
        }
        else if (!limit)
        {
            ActionPower += count;
        }
        else if (ActionPower < ceiling)
        {
            ActionPower = Math.Clamp(ActionPower + count, 0, ceiling);
        }
        else
        {
            Debug.Log("体力到达上限，不能再增加");
        }

        if (ActionPower >= ceiling) StopStrengthTimer();
        else if (restart) TurnOnStrengthTimer(StrengthRecoverTime / 1000);
        Event_StrenghtChange?.Invoke();
    }

    /// <summary>One recovery so many seconds from now.</summary>
    public void TurnOnStrengthTimer(long timePeriod)
    {
        actionPowerTimeFormData.Init(timePeriod);
        actionPowerTimeFormData.StartTiming(StrengthTimeCallBack);
    }

    /// <summary>One recovery at a millisecond of server time.</summary>
    public void TurnOnStrengthTimerByTimeStamp(long timeStamp)
    {
        actionPowerTimeFormData.overTimeStamp = timeStamp;
        actionPowerTimeFormData.StartTiming(StrengthTimeCallBack);
    }

    public void StopStrengthTimer()
    {
        if (actionPowerTimeFormData.IsOpen)
        {
            actionPowerTimeFormData.StopTiming();
            Debug.Log("关闭体力恢复计时器");
        }
        else
        {
            Debug.Log("体力计时器已关闭");
        }
    }

    /// <summary>
    /// A point has recovered, or as many as were due while the machine slept; the next one is on its way since then. A month card that ended
    /// in that sleep made room only until its end: what came later waits until the card has left the ceiling.
    /// </summary>
    public void StrengthTimeCallBack(object? param)
    {
        long due = actionPowerTimeFormData.overTimeStamp, period = Math.Max(1, StrengthRecoverTime), until = TimerMgr.TimestampMillisecond;
        if (MonthCardModel.HasMonthCard) until = Math.Min(until, MonthCardModel.EndTimestamp * 1000);
        int count = until < due ? 0 : (int)Math.Min(ActionPowerCeiling - ActionPower, 1 + (until - due) / period);
        if (count > 0)
        {
            due = actionPowerTimeFormData.overTimeStamp += count * period;
            ComUtil.ModifySupplies(Data.Variable.Ap, count, true);
            Server_PlayerGameDataSingleApRecovery(count);
        }

        if (ActionPower < ActionPowerCeiling) TurnOnStrengthTimerByTimeStamp(due);
    }

    /// <summary>Counts what is due and has not been counted yet, because the month card is about to leave the ceiling.</summary>
    public void RecoverBeforeMonthCardEnds()
    {
        if (TimerMgr.IsRunning(actionPowerTimeFormData.needTimer) && actionPowerTimeFormData.TimeArrive) StrengthTimeCallBack(null);
    }

    /// <summary>Tells the server that points have recovered, and when the last of them did.</summary>
    public void Server_PlayerGameDataSingleApRecovery(int count) =>
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.RestoreAp, new Network.RestoreApEvent
        {
            Output = new() { Variable = Data.Variable.Ap, Count = (uint)count },
            RestoreTime = ActionPower >= ActionPowerCeiling ? 0 : (actionPowerTimeFormData.overTimeStamp - StrengthRecoverTime) / 1000,
        }, tag: "恢复体力");

    /// <summary>A new level may have raised the ceiling: recovery starts again.</summary>
    public void PlayerLevelChangeOnceHander()
    {
        if (actionPowerTimeFormData.IsOpen || ActionPower >= ActionPowerCeiling) return;
        TurnOnStrengthTimer(StrengthRecoverTime / 1000);
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.UpgradeLevelRestoreAp, new Network.UpgradeLevelRestoreApEvent
        {
            Level = (uint)Level,
            Limit = (uint)ActionPowerCeiling,
            RestoreTime = TimerMgr.TimestampSecond,
            Type = Data.UserLevelType.Normal,
        }, tag: "玩家升级恢复体力");
    }

    /// <summary>A month card or a crown level has raised the ceiling: recovery starts from that second, unless it goes on already.</summary>
    public void OnPurchaseCompleteHandler(long nextRecoverTimeStamp)
    {
        if (actionPowerTimeFormData.IsOpen || ActionPower >= ActionPowerCeiling) return;
        TurnOnStrengthTimerByTimeStamp(nextRecoverTimeStamp * 1000 + StrengthRecoverTime);
    }

    /// <summary>The card's bonus has left the ceiling.</summary>
    public void MonthCardExpirationHandler()
    {
        if (ActionPower >= ActionPowerCeiling && actionPowerTimeFormData.IsOpen) StopStrengthTimer();
    }
}
