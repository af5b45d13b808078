namespace Ravok.Game;

/// <summary>Now and then a ripple runs where pieces of water on the board touch.</summary>
public sealed class WaterRippleMgr : Component, IManualDisconnected
{
    /// <summary>Seconds of a ripple and of the pause after it: the length of a round.</summary>
    const float WATER_RIPPLE_ANIMATION_TIME = 2.667f, WAIT_TIME = 3;

    const float waitTime = WATER_RIPPLE_ANIMATION_TIME + WAIT_TIME;

    /// <summary>Water has gone from a cell of the board in view, or come to one.</summary>
    public static Action<Point>? Event_ChangeVector, Event_BirthNewWater;

    /// <summary>Of so many places, so many ripple in a round.</summary>
    static readonly (int Places, int Ripples)[] smallShares = [(2, 1), (4, 2), (8, 4), (16, 6),
        (int.MaxValue, 8)], largeShares = [(2, 1), (4, 2), (12, 3), (int.MaxValue, 4)];

    static readonly List<WaterRippleData> smallWaterRipplePosList = [], largeWaterRipplePosList = [];
    static readonly Dictionary<WaterRippleData, WaterRipple> isPlayingPosDict = [];
    static int timer1;

    static WaterRippleMgr() => StaticState.OnReset(() =>
    {
        Event_ChangeVector = Event_BirthNewWater = null;
        Forget();
    });

    /// <summary>A village has been bound.</summary>
    public static void StartWaterRipple()
    {
        ClearAnimation();
        SceneLoaderBase board = MapMgr.currentSceneMapLoad;
        for (int x = 0; x < board.Width; x++)
            for (int y = 0; y < board.Height; y++) GetWaterRipple(new(x, y));
        ShowWaterRippleAnimation();
    }

    public static void ClearAnimation()
    {
        TimerMgr.Close(timer1);
        PoolMgr_ShowWaterRippleAnimation.RecycleAllShowWaterRippleAnimation();
        Forget();
    }

    /// <summary>Finds where the water on a cell touches other water, looking one way only: the whole board is searched.</summary>
    public static void GetWaterRipple(Point cell)
    {
        Find(cell, cell.Right);
        Find(cell, cell.Up);
        Find(cell, -1, -1);
    }

    /// <summary>Finds all that is new around a cell.</summary>
    public static void GetChangeWaterRipple(Point cell)
    {
        foreach (Point next in cell.Surrounded4List) Find(cell, next);
        foreach ((int x, int y) in ((int, int)[])[(-1, -1), (-1, 1), (1, 1), (1, -1)]) Find(cell, x, y);
    }

    /// <summary>The places of the next round: different ones, and not all.</summary>
    public static (List<WaterRippleData> Small, List<WaterRippleData> Large) CheckPosToShow() =>
        (Pick(smallWaterRipplePosList, smallShares), Pick(largeWaterRipplePosList, largeShares));

    void IManualDisconnected.OnManualDisconnected() { }

    void IManualDisconnected.OnManualStarReconnection() => ClearAnimation();

    void IManualDisconnected.OnManualFinishReconnection() => ShowWaterRippleAnimation();

    protected override void OnCreated()
    {
        DisconnectMgr.RegisterManualDisconnect(this);
        Event_ChangeVector += EventChangeVectorHandler;
        Event_BirthNewWater += GetChangeWaterRipple;
    }

    /// <summary>Forgets whatever touched the cell.</summary>
    public static void EventChangeVectorHandler(Point cell)
    {
        foreach ((WaterRippleData place, WaterRipple ripple) in isPlayingPosDict)
        {
            if (!place.Touches(cell)) continue;
            isPlayingPosDict.Remove(place);
            PoolMgr_ShowWaterRippleAnimation.RecycleOneShowWaterRippleAnimation(ripple);
        }

        smallWaterRipplePosList.RemoveAll(place => place.Touches(cell));
        largeWaterRipplePosList.RemoveAll(place => place.Touches(cell));
    }

    static void Find(Point cell, Point next)
    {
        if (WaterOn(cell) is { StaticMapGridList.Count: 1 } own && WaterOn(next) is { StaticMapGridList.Count: 1 } other && other != own)
            Add(smallWaterRipplePosList, cell, next);
    }

    /// <summary>In a block of four cells meet three pieces of water, each as large as the block.</summary>
    static void Find(Point cell, int x, int y)
    {
        Point side = cell + new Point(x, 0), across = cell + new Point(x, y), end = cell + new Point(0, y);
        if (LargeWaterOn(cell) is not { } own || LargeWaterOn(side) is not { } first
            || LargeWaterOn(across) is not { } second || LargeWaterOn(end) is not { } third) return;
        if (second != own && (first == own) != (third == own)) Add(largeWaterRipplePosList, cell, side, across, end);
    }

    static void Add(List<WaterRippleData> places, params Point[] cells)
    {
        // New water finds the same place from each of its cells.
        if (!places.Exists(place => Array.TrueForAll(cells, place.Touches))) places.Add(new(cells));
    }

    /// <summary>One round, and all that follow it.</summary>
    public static void ShowWaterRippleAnimation()
    {
        (List<WaterRippleData> small, List<WaterRippleData> large) = CheckPosToShow();
        foreach (WaterRippleData place in small.Concat(large)) TimerMgr.StartTimerWithTimeInterval(Chance.Range(0.01f, waitTime), _ => Play(place));
        TimerMgr.Close(timer1);
        timer1 = TimerMgr.StartTimerWithTimeInterval(waitTime, static _ => ShowWaterRippleAnimation());
    }

    static List<WaterRippleData> Pick(List<WaterRippleData> places, (int Places, int Ripples)[] shares)
    {
        List<WaterRippleData> left = [.. places], picked = [];
        int wanted = places.Count == 0 ? 0 : Array.Find(shares, share => places.Count <= share.Places).Ripples;
        while (picked.Count < wanted)
        {
            int next = Chance.Range(0, left.Count);
            picked.Add(left[next]);
            left.RemoveAt(next);
        }

        return picked;
    }

    static void Play(WaterRippleData place)
    {
        // The water may have gone meanwhile, or the whole board.
        if (!(place.IsLarge ? largeWaterRipplePosList : smallWaterRipplePosList).Contains(place) || isPlayingPosDict.ContainsKey(place)) return;
        WaterRipple ripple = isPlayingPosDict[place] = PoolMgr_ShowWaterRippleAnimation.GetShowWaterRippleAnimation();
        Vector3 middle = default;
        foreach (Point cell in place.Cells) middle += MapMgr.GetGridPostion_Center(cell) / place.Cells.Length;
        ripple.Transform.Position = middle with { Z = 0 };
        ripple.skeletonAnimation.Puppet.Play(0, place.IsLarge ? "idle2" : "idle", loop: false).Complete += _ =>
        {
            if (isPlayingPosDict.GetValueOrDefault(place) != ripple) return;
            isPlayingPosDict.Remove(place);
            PoolMgr_ShowWaterRippleAnimation.RecycleOneShowWaterRippleAnimation(ripple);
        };
    }

    static MapObject? WaterOn(Point cell) =>
        MapMgr.GetMapGrid(cell) is { Data.state: MapGridState.Unlocked, Entity: { Data.BasicTableData.specialTerrain: 1 } water } ? water : null;

    static MapObject? LargeWaterOn(Point cell) => WaterOn(cell) is { StaticMapGridList.Count: 4 } water ? water : null;

    static void Forget()
    {
        smallWaterRipplePosList.Clear();
        largeWaterRipplePosList.Clear();
        isPlayingPosDict.Clear();
        timer1 = 0;
    }
}

/// <summary>One ripple.</summary>
public sealed class WaterRipple : Component
{
    [Authored] public PuppetRenderer skeletonAnimation = null!;
}

/// <summary>Keeps the ripples that don't run.</summary>
public static class PoolMgr_ShowWaterRippleAnimation
{
    static readonly TemplatePool<WaterRipple> ripples = new(() => PoolMgr.PoolRoot);

    public static WaterRipple GetShowWaterRippleAnimation() => ripples.Get();

    public static void RecycleOneShowWaterRippleAnimation(WaterRipple ripple) => ripples.Recycle(ripple);

    public static void RecycleAllShowWaterRippleAnimation() => ripples.RecycleAll();
}
