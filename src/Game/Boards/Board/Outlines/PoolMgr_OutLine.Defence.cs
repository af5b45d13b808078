namespace Ravok.Game;

// Outlines of the defence base and of battles: how far something reaches, and cells that are marked one by one.
public static partial class PoolMgr_OutLine
{
    /// <summary>Below what an explosion reaches.</summary>
    public static MapObjectOutline GetBombOutline() => bombLine.Get();

    /// <summary>Around walls that are being worked on.</summary>
    public static MapObjectOutline GetOperationWall() => operationWall.Get();

    /// <summary>On cells where no attacker may be set down.</summary>
    public static MapObjectOutline GetBattleIgnoreOutline() => battleLine.Get();

    public static MapObjectOutline GetSentryTowerOutline() => sentryTowerOutLine.Get();

    public static MapObjectOutline GetTowerOutline() => towerOutLine.Get();

    public static MapObjectOutline GetTrapOutline() => trapOutLine.Get();

    public static void RecycleBombLine() => bombLine.RecycleAll();

    public static void RecycleOperationWall() => operationWall.RecycleAll();

    public static void RecycleBattleIgnoreOutLine() => battleLine.RecycleAll();

    public static void RecycleSentryTowerOutLine() => sentryTowerOutLine.RecycleAll();

    public static void RecycleTowerOutLine() => towerOutLine.RecycleAll();

    public static void RecycleTrapOutLine() => trapOutLine.RecycleAll();

    public static void RecycleAllDefenceOutLine()
    {
        RecycleSentryTowerOutLine();
        RecycleTowerOutLine();
        RecycleBombLine();
        RecycleTrapOutLine();
    }

    /// <summary>How far a defence reaches, as coloured ground. <see cref="PoolMgr_RangeOutline.GetDefenceRangeOutLine"/> shows the same as lines.</summary>
    public static void GetDefenceOutLine(MapObject mapObject)
    {
        switch (DefenceRange.Of(mapObject))
        {
            case { Kind: DefenceRangeKind.Patrol } guard:
                Below(mapObject, GetSentryTowerOutline()).InitPatrolRange(0, guard.Outer);
                break;
            case { Kind: DefenceRangeKind.Trap } trap:
                Below(mapObject, GetTrapOutline()).InitTrapRange(0, trap.Outer, trap.Inner);
                break;
            case { Kind: DefenceRangeKind.Tower } tower:
                Below(mapObject, GetTowerOutline()).InitTowerRange(0, tower.Outer, "");
                if (tower.HasBlindSpot) Below(mapObject, GetTowerOutline()).InitTowerRange(0, tower.Inner, MapObjectOutline.SELECT_ATTACK_RANGE2);
                break;
            case { Kind: DefenceRangeKind.Monster } monster:
                Below(mapObject, GetSentryTowerOutline()).InitMonsterBattleRange(0, monster.Outer, monster.Inner);
                break;
        }
    }

    /// <summary>Marks a cell until <see cref="RecycleEditorClickOutLine"/>; one that has a mark already must not get a second.</summary>
    public static MapObjectOutline GetEditorOutline(Point point)
    {
        MapObjectOutline outline = editorPool.Get();
        editorOutLine.Add(point, outline);
        return outline;
    }

    /// <summary>Marks a cell for some seconds, in place of the mark that it has.</summary>
    public static MapObjectOutline HideEditorOutlineAfterDelay(Point point, float hideTime)
    {
        HideTimerFinish(point);
        MapObjectOutline outline = GetEditorOutline(point);
        outline.PlayFadeAnimation(hideTime);
        editorTimer.Add(point, TimerMgr.StartTimerWithTimeInterval(hideTime, HideTimerFinish, point));
        return outline;
    }

    /// <param name="param">The cell.</param>
    public static void HideTimerFinish(object? param)
    {
        Point point = (Point)param!;
        if (editorOutLine.Remove(point, out MapObjectOutline? outline)) editorPool.Recycle(outline);
        if (editorTimer.Remove(point, out int timer)) TimerMgr.Close(timer);
    }

    public static void RecycleEditorClickOutLine()
    {
        editorPool.RecycleAll();
        editorOutLine.Clear();
    }

    static MapObjectOutline Below(MapObject mapObject, MapObjectOutline outline)
    {
        DefenceRange.Place(outline.Transform, mapObject);
        outline.parentMapObject = mapObject;
        return outline;
    }
}
