namespace Ravok.Game;

// The base opens area by area: a sign stands over the next one, and its trees and rocks give way one after the other.
public sealed partial class MapMgr
{
    const int StoneCover = 256;
    const float LatestCell = 2, CellOpeningTime = 1.2f;

    static readonly TemplatePool<FightSeallockTipComponent> defendForestPool = new(() => PoolMgr.PoolRoot);

    /// <summary>Cells of the opening area that are still covered.</summary>
    static readonly List<MapGrid> openingCells = [];

    static Sequence? areaOpening;

    /// <summary>The sign over the next area, while there is one.</summary>
    public static FightSeallockTipComponent? defendForestSeallockTipComponent;

    public static void RefreshDefendForestTip()
    {
        if (DefensiveSceneModel.GetCurrentDefensiveForest() is not [int next, ..]) return;
        defendForestSeallockTipComponent ??= GetDefendForestTipComponent();
        defendForestSeallockTipComponent.Initialize(next);
        defendForestSeallockTipComponent.Object.Active = true;
    }

    public static FightSeallockTipComponent GetDefendForestTipComponent() => defendForestPool.Get();

    public static void RecycleDefendForestTip()
    {
        defendForestSeallockTipComponent?.StopBreathing();
        defendForestPool.Recycle(defendForestSeallockTipComponent);
        defendForestSeallockTipComponent = null;
    }

    public static List<MapGrid> GetDefendForestsByDefendForestId(int id) =>
        [.. DefensiveSceneModel.CellsOf(TableDataMgr.GetSingleDefensiveUnlockTableData(id)!).Select(cell => GetMapGrid(cell)).OfType<MapGrid>()];

    /// <summary>What stands in an area, by table id.</summary>
    public static Dictionary<int, List<MapObject>> GetUnlockCanGetMapObjectList(DefensiveUnlockTableData row) =>
        GetDefendForestsByDefendForestId(row.id).Select(cell => cell.Entity).OfType<MapObject>().Distinct()
            .GroupBy(entity => entity.Data.Id).ToDictionary(kind => kind.Key, kind => kind.ToList());

    public static void UnlockTheDefendForest(DefensiveUnlockTableData row)
    {
        if (IsBoardLeft || DefensiveSceneModel.defensiveForestProgressList.Contains(row.id)) return;
        Log.Info($"解锁{row.id}号荒地");
        DefensiveSceneModel.UnlockBlockEvent_Server(row.id);
        DefensiveSceneModel.UnlockTheDefensiveland(row.id);
        CanSwitch = false;

        areaOpening = Tweens.Sequence();
        foreach (MapGrid cell in GetDefendForestsByDefendForestId(row.id))
        {
            float delay = Chance.Range(0f, LatestCell);
            openingCells.Add(cell);
            areaOpening.Insert(delay, Tweens.Sequence().AppendCallback(() => ClearCover(cell)).AppendInterval(CellOpeningTime)
                .AppendCallback(() => Reveal(cell)));
        }

        areaOpening.OnComplete(() =>
        {
            areaOpening = null;
            RecycleDefendForestTip();
            PoolMgr_ObjectTip.FindDefensiveSceneBuildingRuinsReapirTip(row);
            RefreshDefendForestTip();
            // A building at the old edge gets the rest of its ring; a lifted one gets all of it when it is put down.
            if (DragObjectMgr.Instance.OrNull()?.dragObject is null) RefreshAllObjectRoundWall();
            CanSwitch = true;
        });

        static void ClearCover(MapGrid cell)
        {
            bool isStone = cell.Clound?.Data.BasicTableData?.objectIdentification == StoneCover;
            UncoverCell(cell);
            if (cell.Land is { } land) DefensiveForestUnlock.ShowUnlockAnime(land.Transform, isStone);
        }

        static void Reveal(MapGrid cell)
        {
            AddMapObjectReference(cell.Entity, false);
            cell.Entity?.Object.Active = true;
        }
    }

    /// <summary>The base is left while an area opens: all of it is open at once.</summary>
    public static void UncoverOpeningCells()
    {
        while (openingCells is [.., var cell]) UncoverCell(cell);
    }

    public static void ClearDefendForestUnlockAnime()
    {
        CanSwitch = true;
        areaOpening?.Kill();
        areaOpening = null;
        RecycleDefendForestTip();
        DefensiveForestUnlock.RecycleAllDefensiveForest();
    }

    static void UncoverCell(MapGrid cell)
    {
        openingCells.Remove(cell);
        currentSceneMapLoad.RemoveClound(cell.Data.Point.x, cell.Data.Point.y);
        currentSceneMapLoad.RemoveForest(cell);
    }

    static void ResetDefenceAreas()
    {
        openingCells.Clear();
        areaOpening = null;
        defendForestSeallockTipComponent = null;
    }
}
