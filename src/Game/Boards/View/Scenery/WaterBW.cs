namespace Ravok.Game;

/// <summary>A wave on open water. It shows for the length of its clip, then somewhere else nearby; far out it is fainter.</summary>
public sealed class WaterBW : Component
{
    /// <summary>A wave stands on every so manieth cell of the board, and on these columns beyond it.</summary>
    const int StepX = 8, StepY = 6, OuterStepX = 7, OuterStepY = 5, OuterFrom = -5, OuterTo = 42, Edge = 40;

    const float Clear = 30, Fading = 0.01f;
    const int EarliestStart = 1, LatestStart = 5;

    static readonly Dictionary<Point, WaterBW> dict = [];

    /// <summary>The middle of the board, and the wave's own cell.</summary>
    Vector3 contentPos, basePos;

    /// <summary>Seconds until it moves.</summary>
    float left;

    /// <summary>Hidden until the wave's first start.</summary>
    [Authored] public PuppetRenderer loadAnimation = null!;

    static WaterBW() => StaticState.OnReset(dict.Clear);

    /// <summary>Waves for the board that has just been bound.</summary>
    public static void CreateBaseCampBW()
    {
        dict.Clear();
        SceneLoaderBase board = MapMgr.currentSceneMapLoad;
        for (int x = 0; x < board.Width; x += StepX)
            for (int y = 0; y < board.Height; y += StepY)
                if (MapMgr.GetMapGrid(x, y) is { Land: null }) Place(new(x, y));
        for (int x = OuterFrom; x <= OuterTo; x++)
            for (int y = OuterFrom; y <= OuterTo; y++)
                if ((x > Edge || y > Edge) && x % OuterStepX == 0 && y % OuterStepY == 0) Place(new(x, y));
    }

    /// <summary>Reads the template ahead: the first board with water needn't wait for it.</summary>
    public static void CreateChapterBW() => ResMgr.Load<WaterBW>(nameof(WaterBW));

    public static void RecycleBW()
    {
        foreach (WaterBW wave in dict.Values) PoolMgr_WaterBW.RecycleOneWaterBW(wave);
        dict.Clear();
    }

    protected override void Update()
    {
        left -= Clock.Delta;
        if (left <= 0) RefreshBW();
    }

    static void Place(Point cell)
    {
        WaterBW wave = PoolMgr_WaterBW.GetWaterBW();
        dict.Add(cell, wave);
        SceneLoaderBase board = MapMgr.currentSceneMapLoad;
        wave.Transform.SetParent(board.poolTransParent, keepWorld: false);
        wave.basePos = board.poolTransParent.ToLocal(MapMgr.GetWorld(cell));
        wave.contentPos = board.poolTransParent.ToLocal(MapMgr.GetWorld(new(board.Width / 2, board.Height / 2)));
        wave.Show();
    }

    /// <summary>Not all come at once.</summary>
    void Show()
    {
        loadAnimation.Object.Active = false;
        left = Chance.Range(EarliestStart, LatestStart + 1);
    }

    /// <summary>Rolls away from the middle.</summary>
    void RefreshBW()
    {
        Vector3 place = basePos + new Vector3(Chance.Range(-8f, 9f), Chance.Range(-8f, 9f), 0);
        Transform.LocalPosition = place;
        float distance = Vector2.Distance(new(place.X, place.Y), new(contentPos.X, contentPos.Y));
        loadAnimation.Object.Active = true;
        Puppet puppet = loadAnimation.Puppet;
        puppet.Tint = Color.White with { A = distance <= Clear ? 1 : MathF.Max(0, 1 - Fading * distance) };
        string clip = contentPos.X > place.X
            ? contentPos.Y < place.Y ? "zuoshang" : "zuoxia"
            : contentPos.Y > place.Y ? "youxia" : "youshang";
        // The same clip from its start: a new one each time would be garbage.
        PuppetEntry entry = puppet.Current(0) is { } last && last.Clip == clip ? last : puppet.Play(0, clip, loop: true);
        entry.Time = 0;
        left = entry.End;
    }
}

/// <summary>Keeps the waves that no board shows.</summary>
public static class PoolMgr_WaterBW
{
    static readonly TemplatePool<WaterBW> waves = new(() => PoolMgr.PoolRoot);

    public static WaterBW GetWaterBW() => waves.Get();

    public static void RecycleOneWaterBW(WaterBW wave) => waves.Recycle(wave);

    public static void RecycleAllWaterBW() => waves.RecycleAll();
}
