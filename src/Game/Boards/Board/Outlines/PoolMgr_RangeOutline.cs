/*
 * Lends out rings that show a range, from one general pool and one pool for each defence role.
 * GetDefenceRangeOutLine picks the pool by the kind of range, places a ring on the object, then
 * sizes and colours it. RecycleAllRangeOutline takes back the general rings every time, but those
 * of the defence roles only while MapMgr.showAttackRange is off.
 */
namespace Ravok.Game;

/// <summary>Shows how far towers, traps and guards reach.</summary>
public static class PoolMgr_RangeOutline
{
    /// <summary>
    /// Static fields are set from top to bottom: this pool must stay above those that take it as an
    /// argument, or they would be given null.
    /// </summary>
    static readonly TemplatePool<RangeOutLine> rangeOutlineList = new(() => PoolMgr.PoolRoot);
    static readonly TemplatePool<RangeOutLine> sentryTowerOutLine = new(rangeOutlineList),
        towerOutLine = new(rangeOutlineList), trapOutLine = new(rangeOutlineList), bombLine = new(rangeOutlineList);

    /// <summary>For whatever is no defence; goes with the next touch.</summary>
    public static RangeOutLine GetRangeOutline() => rangeOutlineList.Get();

    public static RangeOutLine GetSentryTowerRangeOutline() => sentryTowerOutLine.Get();

    public static RangeOutLine GetTowerRangeOutline() => towerOutLine.Get();

    public static RangeOutLine GetTrapRangeOutline() => trapOutLine.Get();

    public static RangeOutLine GetBombRangeOutline() => bombLine.Get();

    public static void RecycleOneRangeOutline(RangeOutLine rangeOutline) => rangeOutlineList.Recycle(rangeOutline);

    public static void RecycleSentryTowerRangeOutLine() => sentryTowerOutLine.RecycleAll();

    public static void RecycleTowerRangeOutLine() => towerOutLine.RecycleAll();

    public static void RecycleTrapRangeOutLine() => trapOutLine.RecycleAll();

    public static void RecycleBombLine() => bombLine.RecycleAll();

    /// <summary>Those of defences stay while the player has them shown for the whole base.</summary>
    public static void RecycleAllRangeOutline()
    {
        rangeOutlineList.RecycleAll();
        if (MapMgr.showAttackRange) return;
        RecycleSentryTowerRangeOutLine();
        RecycleTowerRangeOutLine();
        RecycleBombLine();
        RecycleTrapRangeOutLine();
    }

    public static void GetDefenceRangeOutLine(MapObject mapObject)
    {
        if (DefenceRange.Of(mapObject) is not { } range) return;
        // Patrol and Monster both fall to the sentry tower pool, so RecycleSentryTowerRangeOutLine
        // clears the rings of both.
        TemplatePool<RangeOutLine> role = range.Kind switch
        {
            DefenceRangeKind.Trap =>
            trapOutLine,
            DefenceRangeKind.Tower => towerOutLine,
            _ => sentryTowerOutLine
        };
        // While all rings are shown the object has its own already.
        if (role.Shown.Any(shown => shown.Transform.Parent == mapObject.Transform)) return;
        RangeOutLine ring = role.Get();
        DefenceRange.Place(ring.Transform, mapObject);
        // The last argument is true when the range has no blind spot, that is, when there is no
        // inner limit to show.
        ring.Init(range.Outer, range.Inner, !range.HasBlindSpot);
        switch (range.Kind)
        {
            case DefenceRangeKind.Patrol: ring.InitPatrolRangeColor(); break;
            case DefenceRangeKind.Trap: ring.InitTrapRangeColor(); break;
            case DefenceRangeKind.Tower: ring.InitTowerRangeColor(); break;
            case DefenceRangeKind.Monster: ring.InitMonsterBattleRangeColor(); break;
        }
    }
}
