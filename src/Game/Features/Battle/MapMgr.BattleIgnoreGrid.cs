namespace Ravok.Game;

// Attackers land at some distance from whatever they could strike.
public sealed partial class MapMgr
{
    /// <summary>Cells where no attacker may be set down.</summary>
    public static readonly List<Point> battleIgnoreGridList = [];

    /// <summary>Works out anew where attackers may not land: on objects and right beside them. Traps give nothing away.</summary>
    public static void ShowAllTerrain()
    {
        HashSet<Point> found = [];
        foreach (MapObject there in entityDict.Values.SelectMany(ofOneId => ofOneId.Values))
        {
            if (!there.IsPurified || there.Data is { CombatUnitType: CombatUnitEnum.Trap }
                or { ObjectType: MapObjectGameData.ObjectType_ObstacleRuins } or { IsRuins: true }) continue;
            foreach (MapGrid grid in there.StaticMapGridList)
                for (int x = -1; x <= 1; x++)
                    for (int y = -1; y <= 1; y++)
                        if (GetMapGrid(grid.Data.Point.x + x,
                            grid.Data.Point.y + y) is { Land: not null, Data: { state: MapGridState.Unlocked, Point: var point } }) found.Add(point);
        }

        battleIgnoreGridList.Clear();
        battleIgnoreGridList.AddRange(found);
    }

    public static void ClearTowerLandObjectEntity() => battleIgnoreGridList.Clear();

    /// <param name="showTime">Seconds; 0 until <see cref="HideBattleIgnoreGrid"/>.</param>
    public static void ShowBattleIgnoreGrid(float showTime)
    {
        HideBattleIgnoreGrid();
        foreach (Point point in battleIgnoreGridList)
        {
            BattleIgnoreOutline outline = PoolMgr_BattleIgnoreOutline.GetBattleIgnoreOutline();
            if (showTime > 0) outline.DelayHide(showTime);
            outline.ShowSelf(point);
            outline.Transform.Position = GetWorld(point);
        }
    }

    public static void HideBattleIgnoreGrid() => PoolMgr_BattleIgnoreOutline.RecycleAllBattleIgnoreOutline();

    public static void PlayBattleIgnoreGridAnimation() => PoolMgr_BattleIgnoreOutline.PlayFlashingAnimation();
}
