namespace Ravok.Game;

// What only the defence base and battles do with the board.
public sealed partial class MapMgr
{
    /// <summary>The base camp was replaced by its next level; carries the new object's table id.</summary>
    public static Action<int>? Event_BaseCampLevelUp;
    public static Action<int>? Event_BuildShopLevelUp;

    /// <summary>A mine is ready; carries what it gives.</summary>
    public static Action<int>? Event_FixedOutPutRefreshTimerOver;

    public static readonly List<MapObject> ruinsEntityList = [], fixedOutPutEntityList = [], showCollectTipList = [], showAttackRangeEntityList = [];

    /// <summary>A repair is on its way to the server.</summary>
    public static bool ruinsServerRepairing;
    public static bool showAttackRange;

    static void ResetDefence()
    {
        Event_BaseCampLevelUp = Event_BuildShopLevelUp = Event_FixedOutPutRefreshTimerOver = null;
        ruinsEntityList.Clear();
        fixedOutPutEntityList.Clear();
        showCollectTipList.Clear();
        showAttackRangeEntityList.Clear();
        battleIgnoreGridList.Clear();
        ruinsServerRepairing = showAttackRange = false;
    }

    public static void CheckOutPutRegenerateObstacle() { }

    public static void RefreshDefendForestTip() { }

    public static void ClearDefendForestUnlockAnime() { }

    /// <summary>After an attack that the player has not seen the marks of, his buildings burn for a moment.</summary>
    public static void ShowBeAttackedFire() { }

    /// <summary>The next touch ends the countdowns that the last one has shown.</summary>
    public static void HideFixedOutPutObjectTip()
    {
        foreach (MapObject mine in showCollectTipList) mine.HideCollectResourcesTimerTip();
        showCollectTipList.Clear();
    }

    /// <summary>A mine is ready.</summary>
    public static void Event_FixedOutPutTimerOverHandler(MapObjectGameData data)
    {
        if (GetMapObjectByIdAndOnlyId(data.Id, data.OnlyID) is not { } mine) return;
        mine.RefreshFixedOutPut();
        Event_FixedOutPutRefreshTimerOver?.Invoke(data.FixedOutPutArticle.id);
    }

    public static void Event_OnReceiveButtonClickHandler(MapObject mapObject) { }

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

    /// <summary>On which sides walls and links adjoin: up 1, down 2, left 4, right 8. One in the player's hand counts as gone.</summary>
    public static int GetWallShowValue(MapObject wall) => Neighbours(wall, static data => data.IsWall || data.IsWallLink);

    /// <summary>As <see cref="GetWallShowValue"/>, for walls alone.</summary>
    public static int GetWallNearbyWallValue(MapObject wall) => Neighbours(wall, static data => data.IsWall);

    static int Neighbours(MapObject wall, Predicate<MapObjectGameData> counts)
    {
        Point cell = wall.StaticPos;
        return Side(cell.Up, Up) | Side(cell.Down, Down) | Side(cell.Left, Left) | Side(cell.Right, Right);

        int Side(Point at, int bit) => GetEntity(at) is { Data: { } data } other && other != DragObjectMgr.Instance.OrNull()?.dragEndObject && counts(data) ? bit : 0;
    }
}
