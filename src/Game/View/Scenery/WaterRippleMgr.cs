/*
 * Scans the board once for places where ponds touch, then plays ripples there in endless rounds.
 * StartWaterRipple fills the two place lists; each round draws some places, gives each a random
 * delay and books the next round through timer1. When a delay ends, Play checks the lists again,
 * takes a ripple from the pool and returns it once its clip is over. ClearAnimation stops the
 * rounds and empties the lists.
 */
namespace Ravok.Game;

/// <summary>Now and then a ripple runs where two ponds of a visited village touch.</summary>
public static class WaterRippleMgr
{
    /// <summary>Seconds of a ripple and of the pause after it: the length of a round.</summary>
    const float WATER_RIPPLE_ANIMATION_TIME = 2.667f, WAIT_TIME = 3;

    /// <summary>Of so many places, so many ripple in a round.</summary>
    static readonly (int Places, int Ripples)[] smallShares = [(2, 1), (4, 2), (8, 4), (16, 6), (int.MaxValue, 8)], largeShares = [(2, 1), (4, 2), (12, 3), (int.MaxValue, 4)];

    static readonly List<WaterRippleData> smallWaterRipplePosList = [], largeWaterRipplePosList = [];
    /// <summary>
    /// Places whose ripple still runs; it stops a second one from starting on top.
    /// </summary>
    static readonly HashSet<WaterRippleData> isPlayingPosDict = [];
    static readonly TemplatePool<WaterRipple> ripples = new(() => PoolMgr.PoolRoot);
    static int timer1;

    static WaterRippleMgr() => StaticState.OnReset(Forget);

    /// <summary>A visited village has been bound.</summary>
    public static void StartWaterRipple()
    {
        ClearAnimation();
        SceneLoaderBase board = MapMgr.currentSceneMapLoad;
        for (int x = 0; x < board.Width; x++)
            for (int y = 0; y < board.Height; y++) GetWaterRipple(new(x, y));
        if (smallWaterRipplePosList.Count + largeWaterRipplePosList.Count > 0) ShowWaterRippleAnimation();
    }

    public static void ClearAnimation()
    {
        // Must come before Forget, which sets timer1 to 0 and closes no timer itself.
        TimerMgr.Close(timer1);
        ripples.RecycleAll();
        Forget();
    }

    /// <summary>Finds where the water on a cell touches other water to its right and above, and the block to its lower left.</summary>
    static void GetWaterRipple(Point cell)
    {
        if (WaterOn(cell) is not { } own) return;
        // Looking only right and up meets each pair of neighbours once.
        foreach (Point next in new[] { cell.Right, cell.Up })
            if (own.StaticMapGridList.Count == 1 && WaterOn(next) is { StaticMapGridList.Count: 1 } other && other != own) smallWaterRipplePosList.Add(new([cell, next]));

        Point[] block = [cell.Left, cell.DownLeft, cell.Down];
        if (own.StaticMapGridList.Count != 4 || !Array.TrueForAll(block, c => WaterOn(c) is { StaticMapGridList.Count: 4 })) return;
        // The pond must hold the cell and just one of its left and lower neighbours, so the block
        // straddles a border. A count of 3 lies inside one pond; 0 is a corner where the pond has
        // a single cell.
        if (block.Count(c => WaterOn(c) == own) == 1 && WaterOn(cell.DownLeft) != own) largeWaterRipplePosList.Add(new([cell, .. block]));
    }

    static void ShowWaterRippleAnimation()
    {
        // The ids of these timers are not kept, so they still fire after ClearAnimation; Play
        // turns them away.
        foreach (WaterRippleData place in Pick(smallWaterRipplePosList, smallShares).Concat(Pick(largeWaterRipplePosList, largeShares)))
            TimerMgr.StartTimerWithTimeInterval(Chance.Range(0.01f, WATER_RIPPLE_ANIMATION_TIME + WAIT_TIME), _ => Play(place));
        timer1 = TimerMgr.StartTimerWithTimeInterval(WATER_RIPPLE_ANIMATION_TIME + WAIT_TIME, static _ => ShowWaterRippleAnimation());
    }

    static IEnumerable<WaterRippleData> Pick(List<WaterRippleData> places, (int Places, int Ripples)[] shares)
    {
        if (places.Count == 0) return [];
        WaterRippleData[] mixed = [.. places];
        // The first row that is large enough wins, so rows must ascend: 5 small places match (8,
        // 4) and give 4 ripples. The int.MaxValue row makes sure that one matches.
        int wanted = Math.Min(shares.First(s => places.Count <= s.Places).Ripples, mixed.Length);
        // Shuffles only the front of the copy; drawing from i onwards never picks a place twice.
        for (int i = 0; i < wanted; i++)
        {
            int other = Chance.Range(i, mixed.Length);
            (mixed[i], mixed[other]) = (mixed[other], mixed[i]);
        }

        return mixed.Take(wanted);
    }

    static void Play(WaterRippleData place)
    {
        // The board may have been left meanwhile.
        if (!(place.IsLarge ? largeWaterRipplePosList : smallWaterRipplePosList).Contains(place) || !isPlayingPosDict.Add(place)) return;
        WaterRipple ripple = ripples.Get();
        Vector3 middle = default;
        // The average of the centres: the shared edge for two cells, the common corner for four.
        foreach (Point cell in place.Cells) middle += MapMgr.GetGridPostion_Center(cell) / place.Cells.Length;
        ripple.Transform.Position = middle with { Z = 0 };
        ripple.skeletonAnimation.Puppet.Play(0, place.IsLarge ? "idle2" : "idle", loop: false).Complete += _ =>
        {
            isPlayingPosDict.Remove(place);
            ripples.Recycle(ripple);
        };
    }

    /// <summary>
    /// Null for a cell that is missing, not unlocked or without water.
    /// </summary>
    static MapObject? WaterOn(Point cell) =>
        MapMgr.GetMapGrid(cell) is { Data.state: MapGridState.Unlocked, Entity: { Data.BasicTableData.specialTerrain: 1 } water } ? water : null;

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
