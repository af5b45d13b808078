namespace Ravok.Game;

// What attacks leave to be seen in the base, and how far its defences reach.
public sealed partial class MapMgr
{
    public static readonly List<MapObject> showAttackRangeEntityList = [];
    public static bool showAttackRange;

    /// <summary>After an attack that the player has not seen the marks of, his buildings burn for a moment.</summary>
    public static void ShowBeAttackedFire()
    {
        if (BattleModel.GetTheMostRecentDefensiveRecord() is { } newest) ShowBeAttackedFire(newest.recoedData.FinishTimestamp);
    }

    /// <param name="attackEnd">Server time in seconds.</param>
    public static void ShowBeAttackedFire(long attackEnd)
    {
        string key = PlayerProfile.GetHaveAccountKey(HaveAccountKey.BeAttackTip);
        if (PlayerProfile.LoadLongValue(key, 0) < attackEnd)
        {
            foreach (MapObject building in entityDict.Values.SelectMany(ofOneId => ofOneId.Values))
                if (building is { IsPurified: true, Data: { IsRuins: false, CombatUnitType: not CombatUnitEnum.Trap } }) building.ShowBeAttackedFire();
        }

        PlayerProfile.SaveLongValue(key, TimerMgr.TimestampSecond);
    }

    /// <summary>For developers: how far everything reaches, until it is switched off.</summary>
    public static void ShowOrHideAllAttackRangeOutLine(bool showOrHide)
    {
        showAttackRange = showOrHide;
        if (!showOrHide) PoolMgr_OutLine.RecycleAllOutline();
        else foreach (MapObject defence in showAttackRangeEntityList) PoolMgr_RangeOutline.GetDefenceRangeOutLine(defence);
    }

    /// <summary>For developers.</summary>
    public static void ShowOrHideAllTrap(bool showOrHide)
    {
        foreach (MapObject defence in showAttackRangeEntityList)
            if (defence.Data.CombatUnitType == CombatUnitEnum.Trap) defence.Object.Active = showOrHide;
    }
}
